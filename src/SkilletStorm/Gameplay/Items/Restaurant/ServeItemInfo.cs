namespace Gameplay;

/// <summary>What a dish pays, and how often it was served in this level.</summary>
public sealed class ServeItemInfo
{
    public int coins;
    public int toppingsNumber;
    public int servedCount;
}
