namespace SkilletStorm;

/// <summary>The starter pack on the map.</summary>
public sealed partial class StarterPackBtn : Component
{
    public static bool IsAvailable2(int resId, out STARTERPACK_TYPE availablePack)
    {
        availablePack = STARTERPACK_TYPE.NONE;
        return false;
    }

    public bool IsAvailable(int resId) => IsAvailable2(resId, out _);

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;

    /// <summary>Writes the time that is left.</summary>
    public void CountDown(int resId)
    {
    }
}
