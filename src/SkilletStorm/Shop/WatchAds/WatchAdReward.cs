namespace SkilletStorm;

/// <summary>A video, and what the player gets for it.</summary>
public static class WatchAdReward
{
    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    /// <summary>Plays a video, or tells why there is none.</summary>
    /// <param name="clickEvent">Sent when the player may watch.</param>
    /// <param name="onEnd">The video is over, or there is none.</param>
    public static void Watch(string place, string clickEvent, Action onPaid, Action? onEnd = null)
    {
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            onEnd?.Invoke();
            return;
        }
        if (clickEvent != "") GameAnalyticManager.TrackEvent(clickEvent);
        if (!WatchAdManager.CanWatchAd())
        {
            if (WatchAdManager.IsLimitAds()) TellUntilWhen();
            else UIUtils.NoAdNotice();
            onEnd?.Invoke();
            return;
        }
        Ads.ShowRewardedVideo2(place, isPaid =>
        {
            if (isPaid) onPaid();
            onEnd?.Invoke();
        }, canShow =>
        {
            if (canShow) return;
            UIUtils.NoAdNotice();
            onEnd?.Invoke();
        });
    }

    static void TellUntilWhen() => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UICountdownTime",
        popup => (popup as UICoundownTime)?.Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.Date.AddDays(1)));

    /// <summary>Counts the ad and opens the box with its reward.</summary>
    public static void Give(List<GameRewardItem> rewards, string changeType, string eventName, Node? from, Action? onClaimed = null)
    {
        UIUtils.CreateGiftBox(new(rewards, changeType) { From = RewardBox.At(from), OnTaken = onClaimed });
        WatchAdManager.OnWatchAdsSuccess();
        DailyQuestManager.TrackWatchAd();
        DataManager.GetDataModel().currency.WatchAdsCount++;
        GameAnalyticManager.TrackEventWithBB(eventName);
    }
}
