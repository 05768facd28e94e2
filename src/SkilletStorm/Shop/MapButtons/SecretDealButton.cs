namespace SkilletStorm;

/// <summary>The secret deal on the map.</summary>
public sealed partial class SecretDealButton : MapButton
{
    public void Initialize()
    {
    }

    public void Stop()
    {
    }
}
