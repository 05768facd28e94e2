namespace SkilletStorm;

/// <summary>Levels won in a row pay more and more coins.</summary>
public static partial class WinningStreakManager
{
    const string Wins = "cw", ShownBonus = "cpa";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>Not in an encore: it pays no coins.</summary>
    public static bool EnableFeature() => Table.enableWinningStreak == 1 && !APILevelSupport.IsLevelReplay();

    public static int GetNumTimeWinning() => EnableFeature() ? Common.GetInt(Wins) : 0;

    public static void CountWinning()
    {
        if (EnableFeature()) Common.SetInt(Wins, GetNumTimeWinning() + 1);
    }

    public static void ResetStreak()
    {
        Common.SetInt(Wins, 0);
        Common.SetInt(ShownBonus, 0);
    }

    /// <summary>What this streak adds to a level's coins, in per cent.</summary>
    public static int GetCurrentCoinBonus() => BonusFor(GetNumTimeWinning());

    public static int GetNextCoinBonus() => BonusFor(GetNumTimeWinning() + 1);

    public static int GetNumCoinBonus(int coins) => coins * GetCurrentCoinBonus() / 100;

    /// <summary>The bonus that the player saw last.</summary>
    public static int GetCoinBonusBefore() => Common.GetInt(ShownBonus);

    public static bool HasKeyCountAnim(int percent) => percent == GetCoinBonusBefore();

    public static void SetKeyCountAnim(int percent) => Common.SetInt(ShownBonus, percent);

    /// <summary>Past the last row its bonus goes on.</summary>
    static int BonusFor(int wins)
    {
        var rows = Table.winningStreakData;
        if (!EnableFeature() || rows.Count == 0) return 0;
        return wins > rows[^1].winTime ? rows[^1].coinBonus : rows.Find(row => row.winTime == wins)?.coinBonus ?? 0;
    }
}
