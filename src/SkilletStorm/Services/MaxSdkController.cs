/*
 * Shows interstitial and rewarded ads and keeps one of each loaded. Initialize starts the first
 * loads, and the end of each ad starts the next one, while Preload repeats failed loads after
 * growing pauses. Music is paused before an ad is shown and resumed first thing in its end
 * callback, before any caller's code runs.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>Ads through the machine's ads service. The game is silent meanwhile.</summary>
public sealed partial class MaxSdkController : SingletonTiny<MaxSdkController>, AdsService
{
    /// <summary>Seconds before an ad that did not come is asked for again.</summary>
    static readonly float[] TIME_TO_RETRY_PRELOAD = [1, 3, 5, 10, 15, 20, 30];

    /// <summary>
    /// Failures in a row for each kind; a successful load removes the entry, so the pauses start
    /// again from the shortest.
    /// </summary>
    readonly Dictionary<AdKind, int> failures = [];
    readonly HashSet<AdKind> loading = [];
    bool initialized;

    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        Preload(AdKind.Rewarded);
        Preload(AdKind.Interstitial);
    }

    public void ShowInterstitial(string placement, Action<bool>? onSuccess = null)
    {
        var isWanted = AdsServiceCommon.CheckShowInterstitialByAdsPlace2(placement);
        if (!isWanted || !Services.Ads.IsReady(AdKind.Interstitial))
        {
            if (isWanted) Preload(AdKind.Interstitial);
            // Answers a moment later, not inside the call, and in real time so that a paused game
            // does not hold it up.
            if (onSuccess != null) Tween.Delay(0, () => onSuccess(false)).InRealTime();
            return;
        }
        Mute(true);
        Services.Ads.Show(AdKind.Interstitial, placement, end =>
        {
            Mute(false);
            Preload(AdKind.Interstitial);
            // An ad that was not shown does not count, and the caller gets false for it.
            if (end != AdEnd.NotShown) AdsServiceCommon.CountInterstitial(placement);
            if (GameConfigManager.Instance.tableGlobal.enable_inter_tracking != 0)
                GameAnalyticManager.TrackEventWithBB(end == AdEnd.NotShown ? "ShowInterstitialFail" : "ShowInterstitialSuccess", new() { ["location"] = placement });
            onSuccess?.Invoke(end != AdEnd.NotShown);
        });
    }

    public void ShowRewardedVideo2(string placement, Action<bool>? onFinish, Action<bool>? canShow = null) => ShowRewardedVideo(placement, onFinish, canShow);

    public void ShowRewardedVideo(string placement, Action<bool>? onFinish, Action<bool>? canShow = null)
    {
        if (!IsRewardVideoAvailable(placement))
        {
            // A caller without an ad hears of it through canShow alone; onFinish is not called.
            canShow?.Invoke(false);
            Preload(AdKind.Rewarded);
            return;
        }
        Mute(true);
        Services.Ads.Show(AdKind.Rewarded, placement, end =>
        {
            Mute(false);
            Preload(AdKind.Rewarded);
            // An ad that ends without the reward stops here, so onFinish is never called with
            // false.
            if (end != AdEnd.Rewarded) return;
            AchievementManager.WatchAdsEvent();
            NoAdsManager.ResetAdBreakCount();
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
        // A total of 32 or more gives 3, anything above 0 gives 2, and the rest gives 1.
        Services.Analytics.Property("ADS_USER_TYPE", currency.TotalMoneySpent switch { >= 32 => "3", > 0 => "2", _ => "1" });
    }

    /// <summary>One of each kind waits, so that it shows at once.</summary>
    void Preload(AdKind kind)
    {
        // Add comes last because it also marks the kind as loading; marked earlier, a kind that
        // returns here would stay blocked.
        if (!Services.HasAds || Services.Ads.IsReady(kind) || !loading.Add(kind)) return;
        Services.Ads.Load(kind, isLoaded =>
        {
            loading.Remove(kind);
            if (isLoaded)
            {
                failures.Remove(kind);
                if (kind == AdKind.Rewarded) NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.ADS_LOAD);
                return;
            }
            var times = failures[kind] = failures.GetValueOrDefault(kind) + 1;
            // The first failure waits 1 second, the third 5, and the seventh and later ones 30, as
            // Math.Min holds the index at the last entry.
            Tween.Delay(TIME_TO_RETRY_PRELOAD[Math.Min(times, TIME_TO_RETRY_PRELOAD.Length) - 1], () => Preload(kind)).InRealTime();
        });
    }

    static void Mute(bool isMuted)
    {
        if (!AudioManager.IsInstanced) return;
        if (isMuted) AudioManager.Instance.PauseAllMusic();
        else AudioManager.Instance.UnPauseAllMusic(false);
    }
}
