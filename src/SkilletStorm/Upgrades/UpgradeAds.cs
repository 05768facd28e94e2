/*
 * Limits how many rewarded ads a day may end deliveries, with a counter and the day of its last
 * write kept in the player's common data. CanWatch joins that limit with the ad service having a
 * video for Place. Report only sends tracking and leaves this counter alone, so Count must be
 * called as well.
 */
namespace SkilletStorm;

/// <summary>Ads end deliveries too, a few times a day.</summary>
public static class UpgradeAds
{
    public const string Place = "UpgradeSpeedUp";
    const string WATCH_ADS_UPGRADE_COUNT_KEY = "watch_ads_upgrade_count", WATCH_ADS_UPGRADE_COUNT_CHECKED_DATE_KEY = "watch_ads_upgrade_count_checked_date";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsLimit()
    {
        if (GameConfigManager.Instance.tableGlobal.disableLimitAdsUpgrade) return false;
        // Asking can write: a count stamped on another day goes back to 0 first. With a limit of
        // 3, counts 0 to 2 pass.
        if (Common.GetString(WATCH_ADS_UPGRADE_COUNT_CHECKED_DATE_KEY) != "" && !Common.IsToday(WATCH_ADS_UPGRADE_COUNT_CHECKED_DATE_KEY)) Store(0);
        return Common.GetInt(WATCH_ADS_UPGRADE_COUNT_KEY) >= WatchAdManager.GetNumLimitAdUpgrade();
    }

    /// <summary>
    /// Does not check the day, so call IsLimit before it, or an older count carries on under
    /// today's date.
    /// </summary>
    public static void Count() => Store(Common.GetInt(WATCH_ADS_UPGRADE_COUNT_KEY) + 1);

    static void Store(int count)
    {
        Common.SetInt(WATCH_ADS_UPGRADE_COUNT_KEY, count);
        Common.SetToday(WATCH_ADS_UPGRADE_COUNT_CHECKED_DATE_KEY);
    }

    public static bool IsReady() => Cores.ServiceContainer.Instance.AdsService.IsRewardVideoAvailable(Place);

    public static bool CanWatch() => !IsLimit() && IsReady();

    /// <summary>One was watched to the end.</summary>
    public static void Report(int restId, UpgradeData coming)
    {
        GameAnalyticManager.TrackEvent("SPEED_UP_ADS_DELIVERY", UpgradeTill.DescribeDelivery(restId, coming));
        GameAnalyticManager.CountAds();
        DailyQuestManager.TrackWatchAd();
        GameAnalyticManager.TrackWatchAdsEvent("SPEEDUP_UPGRADE");
    }
}
