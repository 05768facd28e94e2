namespace SkilletStorm;

/// <summary>Some times a day a video stands in for the gems that another quest costs.</summary>
public static class DailyQuestCategory
{
    const string WatchedAt = "ad_time_new", Watched = "ad_count_new", SlotUntil = "ad_time", SlotWatched = "ad_count";

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;
    static TableDailyQuest Table => GameConfigManager.Instance.tableDailyQuest;

    public static bool IsWatchAdsRefreshAvailableButton() =>
        GetWatchedToday() < Table.watchAdTimes && Cores.ServiceContainer.Instance.AdsService.IsRewardVideoAvailable(AdplaceType.DailyQuest);

    static int GetWatchedToday() =>
        Data.GetTime(WatchedAt) is { } at && at.Date == Clock.Local.Date ? Data.GetInt(Watched) : 0;

    public static void CountAdTimeV2()
    {
        Data.SetInt(Watched, GetWatchedToday() + 1);
        Data.SetTime(WatchedAt, Clock.Local);
    }

    // Each slot also counts its own videos, for a while from the first. Only the count of the day limits the button.

    public static void CountWatchAdTimes(DailyQuestType type)
    {
        var watched = GetWatched(type);
        if (watched == 0) Data.SetTime(KeyOf(SlotUntil, type), Clock.Local.AddSeconds(Table.watchAdResetInterval));
        Data.SetInt(KeyOf(SlotWatched, type), watched + 1);
    }

    public static int GetWatchAdsTimesAvailable(DailyQuestType type) => Table.watchAdTimes - GetWatched(type);

    static int GetWatched(DailyQuestType type) =>
        Data.GetTime(KeyOf(SlotUntil, type)) is { } end && end > Clock.Local ? Data.GetInt(KeyOf(SlotWatched, type)) : 0;

    static string KeyOf(string name, DailyQuestType type) => name + DataUtils.Key((int)type);
}
