namespace SkilletStorm;

/// <summary>The coin bonus from a number of wins in a row.</summary>
public sealed class WinningStreakModel
{
    public int coinBonus;
    public int winTime;
}
