namespace SkilletStorm;

/// <summary>Some times a day a video stands in for the gems that another quest costs.</summary>
public static class DailyQuestCategory
{
    const string WatchedAt = "ad_time_new", Watched = "ad_count_new";

    static DataDailyQuest Data => DataManager.GetDataModel().dataDailyQuest;

    public static bool IsWatchAdsRefreshAvailableButton() => Services.HasAds && GetWatchedToday() < GameConfigManager.Instance.tableDailyQuest.watchAdTimes
        && Cores.ServiceContainer.Instance.AdsService.IsRewardVideoAvailable(AdplaceType.DailyQuest);

    static int GetWatchedToday() =>
        DateTimeUtils.TryParseExactFormat(Data.GetString(WatchedAt), out var at) && at.Date == Clock.Local.Date ? Data.GetInt(Watched) : 0;

    public static void CountAdTimeV2()
    {
        Data.SetInt(Watched, GetWatchedToday() + 1);
        Data.SetString(WatchedAt, DateTimeUtils.ToStringFormatExact(Clock.Local));
    }
}
