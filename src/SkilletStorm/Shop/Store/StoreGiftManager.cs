namespace SkilletStorm;

/// <summary>A gift of the store for levels won in a row, once a day.</summary>
public static partial class StoreGiftManager
{
    const string Wins = "level_win", ClaimedUntil = "store_gift_time";

    /// <summary>Levels that have to be won in a row.</summary>
    public const int Needed = 2;

    static DataManagerBase Store => DataManager.GetDataModel().store;

    public static int GetLevelWin() => Store.GetInt(Wins);

    /// <summary>Today's gift was not taken yet.</summary>
    public static bool IsPassDays() => Store.GetTime(ClaimedUntil)?.Date != Clock.Local.Date;

    public static bool HasReward() => IsPassDays() && GetLevelWin() >= Needed;

    public static void IncreaseLevelWin()
    {
        if (IsPassDays() && GetLevelWin() < Needed) Store.SetInt(Wins, GetLevelWin() + 1);
    }

    /// <summary>A gift that is earned stays.</summary>
    public static void ResetLevelWin()
    {
        if (GetLevelWin() is > 0 and < Needed) Store.SetInt(Wins, 0);
    }

    /// <summary>The gift, which is taken with this.</summary>
    public static GameRewards? Take()
    {
        if (!HasReward()) return null;
        Store.SetInt(Wins, 0);
        Store.SetTime(ClaimedUntil, DateTimeUtils.GetTomorrowTimeStamp());
        return GameUtils.RandomByWeight(GameConfigManager.Instance.tableStoreCommon.dailyGiftRewards);
    }
}
