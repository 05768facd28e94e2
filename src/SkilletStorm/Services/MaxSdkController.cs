using Hearthkit;

namespace SkilletStorm;

/// <summary>Rewarded videos through the machine's ads service.</summary>
public sealed partial class MaxSdkController : SingletonTiny<MaxSdkController>, AdsService
{
    bool initialized;

    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        Preload();
    }

    /// <summary>Nothing paces interstitials yet, so none interrupts the player.</summary>
    public void ShowInterstitial(string placement, Action<bool>? onSuccess = null)
    {
        if (onSuccess != null) Tween.Delay(0, () => onSuccess(false)).InRealTime();
    }

    public void ShowRewardedVideo2(string placement, Action<bool>? onFinish, Action<bool>? canShow = null) => ShowRewardedVideo(placement, onFinish, canShow);

    public void ShowRewardedVideo(string placement, Action<bool>? onFinish, Action<bool>? canShow = null)
    {
        if (!IsRewardVideoAvailable(placement))
        {
            canShow?.Invoke(false);
            Preload();
            return;
        }
        Services.Ads.Show(AdKind.Rewarded, placement, end =>
        {
            Preload();
            if (end != AdEnd.Rewarded) return;
            AchievementManager.WatchAdsEvent();
            onFinish?.Invoke(true);
        });
        canShow?.Invoke(true);
    }

    public bool IsRewardVideoAvailable(string placement) => Services.Ads.IsReady(AdKind.Rewarded);

    public void SetConsent(bool consent) => Services.Analytics.Property("ADS_CONSENT", consent ? "1" : "0");

    /// <summary>What the ads service may know about the player.</summary>
    public void UpdateSegment()
    {
        var currency = DataManager.GetDataModel().currency;
        Services.Analytics.Property("ADS_USER_TYPE", currency.TotalMoneySpent switch { >= 32 => "3", > 0 => "2", _ => "1" });
    }

    static void Preload() => Services.Ads.Load(AdKind.Rewarded, loaded =>
    {
        if (loaded) NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.ADS_LOAD);
    });
}
