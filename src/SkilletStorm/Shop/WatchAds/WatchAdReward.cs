namespace SkilletStorm;

/// <summary>A video, and what the player gets for it.</summary>
public static class WatchAdReward
{
    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    public static bool IsReady => Ads.IsRewardVideoAvailable(AdplaceType.WatchAdsMap);

    /// <summary>Whether one may be watched now. If not, the player is told why.</summary>
    public static bool AllowOrExplain()
    {
        if (WatchAdManager.CanWatchAd()) return true;
        if (!WatchAdManager.IsLimitAds()) UIUtils.NoAdNotice();
        else PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINoAdAvaiLable",
            popup => (popup as UICoundownTime)?.Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.Date.AddDays(1)));
        return false;
    }

    /// <param name="onEnd">With whether it was seen to its end.</param>
    /// <param name="onNone">No video can be shown.</param>
    public static void Watch(string place, Action<bool> onEnd, Action onNone) => Ads.ShowRewardedVideo2(place, onEnd, canShow =>
    {
        if (!canShow) onNone();
    });

    /// <summary>Counts the ad and opens the box with its reward.</summary>
    /// <param name="changeType">Without one, nothing is told of the rewards.</param>
    public static void Give(List<GameRewardItem> rewards, string? changeType, string eventName, Node? from, Action onClaimed)
    {
        Dictionary<string, object?> analytics = changeType == null ? [] : new() { ["change_type"] = changeType, ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) };
        UIUtils.CreateGiftBox(new(rewards, analytics) { Title = "BoxTitle/WATCH_AD_MAP", From = RewardBox.At(from), OnTaken = onClaimed });
        WatchAdManager.OnWatchAdsSuccess();
        DailyQuestManager.TrackWatchAd();
        GameAnalyticManager.CountAds();
        GameAnalyticManager.TrackEventWithBB(eventName);
        GameAnalyticManager.TrackWatchAdsEvent(eventName);
    }
}
