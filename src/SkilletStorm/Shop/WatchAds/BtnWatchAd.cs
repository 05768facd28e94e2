/*
 * Runs the map button that plays a rewarded video. A click first asks
 * WatchAdReward.AllowOrExplain, then stills the icon and starts the video, and both of its
 * outcomes come back through Return. The flag forceHideBtn ties this to the ad service: it is set
 * when no further video is ready and cleared by the ADS_LOAD notification.
 */
namespace SkilletStorm;

/// <summary>Watching an ad for a reward, on the map.</summary>
public sealed class BtnWatchAd : Component
{
    [FromTemplate] Node animIcon = null!, icon = null!;

    /// <summary>No video was ready when the last one ended, and none has come since.</summary>
    bool forceHideBtn;

    public bool canWatchAds { get; private set; }

    protected override void OnCreated()
    {
        Node.Get<Button>()!.Clicked.Add(OnClick);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.ADS_LOAD, OnAdLoaded);
    }

    protected override void OnDestroyed() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.ADS_LOAD);

    /// <summary>
    /// Only the flag changes here; the icons follow at the next SetActive call.
    /// </summary>
    void OnAdLoaded() => forceHideBtn = false;

    void OnClick()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!WatchAdReward.AllowOrExplain()) return;
        SetActive(false);
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, isWatched =>
        {
            Return(!WatchAdReward.IsReady);
            if (isWatched) WatchAdReward.Give(GameConfigManager.Instance.tableGlobal.watch_ad_reward, "WATCH_AD_MAP", "WATCHAD_MAP", null,
                () => DailyQuestManager.CheckAutoPopupAlert());
        }, () =>
        {
            Return(false);
            UIUtils.NoAdNotice();
        });
    }

    void Return(bool isStill)
    {
        forceHideBtn = isStill;
        // The node may be gone when the video ends, so only the icons depend on it and a watched
        // video still gives its reward.
        if (this.IsAlive()) SetActive(true);
    }

    /// <summary>Lively while an ad waits.</summary>
    public void SetActive(bool active)
    {
        animIcon.Active = active && !forceHideBtn;
        icon.Active = !animIcon.Active;
    }

    public void SetState(long ticks, bool canWatchAds) => this.canWatchAds = canWatchAds;
}
