/*
 * Loads interstitial and rewarded ads ahead of time, shows them one at a time and reports how they
 * ended and what they earned. Initialize attaches the income handlers and starts the first loads.
 * The public methods check their conditions and then go through the private Show, which waits
 * briefly, mutes the game, hands the ad to Services.Ads and, once it ends, preloads that kind
 * again before the caller hears the result. Both kinds share isShowing, so a running ad of one
 * kind blocks the other.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>Ads through the machine's ads service. The game is silent meanwhile.</summary>
public sealed partial class MaxSdkController : SingletonTiny<MaxSdkController>, AdsService
{
    const string Warned = "ads_warning";
    const int LittleMemory = 2048;
    const float BeforeVideo = 0.5f, BeforeInterstitial = 1;

    /// <summary>Seconds before an ad that did not come is asked for again.</summary>
    static readonly float[] TIME_TO_RETRY_PRELOAD = [1, 3, 5, 10, 15, 20, 30];

    /// <summary>
    /// Failed loads in a row for each kind; one success removes the entry, so the waits start again
    /// from the shortest.
    /// </summary>
    readonly Dictionary<AdKind, int> failures = [];
    readonly HashSet<AdKind> loading = [];
    /// <summary>
    /// isShowing holds from the call of Show, its delay included, until the service answers.
    /// Nothing else clears it, so Services.Ads.Show has to answer in every case.
    /// </summary>
    bool initialized, isShowing;
    /// <summary>
    /// Kept after the ad ends: AdIncome names no place, so TrackAdImpression reads it here.
    /// </summary>
    string currentAdPlacement = "";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public void Initialize()
    {
        // A second run would attach both handlers again and credit the same gems twice.
        if (initialized) return;
        initialized = true;
        Services.Ads.SetUser(DataUtils.Key(DataLoginUtils.SyncUserId));
        Services.Ads.Earned += TrackAdImpression;
        Services.Ads.Credited += static gems =>
        {
            // Stored before the popup is asked for, so the gems stay when there is no map. Two
            // credits of 5 before the map is free make one gift of 10; the second popup then finds
            // 0 and does nothing.
            IronSourceOfferWallManager.AddUnClaimCredit(gems);
            // What the video itself pays comes first.
            Tween.Delay(0, static () => MapController.Instance?.WhenFree(IronSourceOfferWallManager.CanAutoPopup(null))).InRealTime();
        };
        Preload(AdKind.Rewarded);
        Preload(AdKind.Interstitial);
    }

    public void ShowInterstitial(string placement, Action<bool>? onSuccess = null)
    {
        var isWanted = !isShowing && AdsServiceCommon.CheckShowInterstitialByAdsPlace2(placement);
        if (!isWanted || !Services.Ads.IsReady(AdKind.Interstitial))
        {
            // Only an ad that was allowed but missing is asked for; a refusal by the rules loads
            // nothing.
            if (isWanted) Preload(AdKind.Interstitial);
            if (onSuccess != null) Tween.Delay(0, () => onSuccess(false)).InRealTime();
            return;
        }
        if (Table.enable_inter_tracking_group_event == 1)
            GameAnalyticManager.TrackEventWithBB("WATCH_ADS_EVENT", new() { ["location"] = "ShowInterstitialSuccess", ["detail"] = placement });
        Show(AdKind.Interstitial, placement, BeforeInterstitial, end =>
        {
            // An ad that did not come leaves the break count and the place's mark untouched. This
            // runs before onSuccess, so the callback already meets the new counts.
            if (end != AdEnd.NotShown) AdsServiceCommon.CountInterstitial(placement);
            if (end != AdEnd.NotShown) TrackingInterstitialEvent("ShowInterstitialSuccess", new() { ["location"] = placement });
            else TrackingInterstitialEvent("ShowInterstitialFail", new() { ["location"] = placement, ["detail"] = Services.Ads.LastError });
            onSuccess?.Invoke(end != AdEnd.NotShown);
        });
    }

    public void ShowRewardedVideo2(string placement, Action<bool>? onFinish, Action<bool>? canShow = null)
    {
        var common = DataManager.GetDataModel().common;
        // The warning needs all four: switched on, 2048 MB or less, not yet warned, and a video
        // ready. Without the last, the only warning could be spent on a video that never plays.
        if (Table.enable_warning_watch_ads != 1 || App.MemoryMb > LittleMemory || common.GetInt(Warned) != 0 || !IsRewardVideoAvailable(placement))
        {
            ShowRewardedVideo(placement, onFinish, canShow);
            return;
        }
        common.SetInt(Warned, 1);
        // On this path canShow is not called until the player presses the button, and
        // ShowRewardedVideo then checks again whether a video is ready.
        UIUtils.ShowMsgBox(new()
        {
            title = "warning_ads_popup_title", message = "warning_ads_popup_content", yesText = "warning_ads_popup_button", hideCloseBtn = true,
            hideOutSideBtn = true, chooseYes = () => ShowRewardedVideo(placement, onFinish, canShow),
        });
    }

    public void ShowRewardedVideo(string placement, Action<bool>? onFinish, Action<bool>? canShow = null)
    {
        if (isShowing || !IsRewardVideoAvailable(placement))
        {
            // onFinish is not called on this path, so a caller who must react to a refusal needs
            // canShow.
            canShow?.Invoke(false);
            Preload(AdKind.Rewarded);
            return;
        }
        Show(AdKind.Rewarded, placement, BeforeVideo, end =>
        {
            if (end == AdEnd.Rewarded)
            {
                AchievementManager.WatchAdsEvent();
                NoAdsManager.ResetAdBreakCount();
                UpdateSegment();
            }
            onFinish?.Invoke(end == AdEnd.Rewarded);
        });
        // Show has only started its delay, so this comes before the video. It promises no reward:
        // onFinish still gets false if the ad ends in any way but Rewarded.
        canShow?.Invoke(true);
    }

    /// <summary>The player sees for a moment that something comes, and hears the end of the click. A second tap meanwhile changes nothing.</summary>
    void Show(AdKind kind, string placement, float after, Action<AdEnd> onEnd)
    {
        (isShowing, currentAdPlacement) = (true, placement);
        if (PopupManager.IsInstanced) UIUtils.ShowLoadIndicator(after, hideCanvas: kind == AdKind.Rewarded, suffix: kind == AdKind.Interstitial ? "Ads" : null);
        Tween.Delay(after, () =>
        {
            var unmute = Mute();
            Services.Ads.Show(kind, placement, end =>
            {
                // Cleared before onEnd, so that the callback can start another ad.
                isShowing = false;
                unmute?.Invoke();
                Preload(kind);
                onEnd(end);
            });
        }).InRealTime();
    }

    /// <summary>
    /// The place plays no part: one loaded video serves them all.
    /// </summary>
    public bool IsRewardVideoAvailable(string placement) => Services.Ads.IsReady(AdKind.Rewarded);

    public void SetConsent(bool consent) => Services.Ads.SetConsent(consent);

    /// <summary>What the ads service may know about the player.</summary>
    public void UpdateSegment()
    {
        const int UserType = 1, UserHighestLevel = 2, UserHighestRestaurant = 3, TotalBuyInApp = 4, TotalStars = 5, TotalWatchedAds = 6;
        var currency = DataManager.GetDataModel().currency;
        // Spending of 32 or more gives 3, 10 gives 2 and 0 gives 1.
        var type = currency.TotalMoneySpent switch { >= 32 => 3, > 0 => 2, _ => 1 };
        Services.Ads.SetSegments(new Dictionary<int, int>
        {
            [UserType] = type, [TotalStars] = currency.TotalStars, [TotalWatchedAds] = currency.WatchAdsCount, [TotalBuyInApp] = currency.BuyInAppCount,
            [UserHighestRestaurant] = currency.NewestRestId, [UserHighestLevel] = currency.NewestLevel,
        });
    }

    /// <summary>One of each kind waits, so that it shows at once.</summary>
    void Preload(AdKind kind)
    {
        // Add returns false while this kind is loading, so a retry timer and a refused ad that
        // both call here start one load between them.
        if (!Services.HasAds || Services.Ads.IsReady(kind) || !loading.Add(kind)) return;
        Services.Ads.Load(kind, isLoaded =>
        {
            // Has to come before any retry, which Add would otherwise refuse.
            loading.Remove(kind);
            if (isLoaded)
            {
                failures.Remove(kind);
                if (kind == AdKind.Rewarded) NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.ADS_LOAD);
                return;
            }
            var times = failures[kind] = failures.GetValueOrDefault(kind) + 1;
            // The first failure waits 1 second, the third 5, the seventh 30; Math.Min keeps the
            // eighth and later ones at 30 too.
            Tween.Delay(TIME_TO_RETRY_PRELOAD[Math.Min(times, TIME_TO_RETRY_PRELOAD.Length) - 1], () => Preload(kind)).InRealTime();
        });
    }

    static void TrackingInterstitialEvent(string eventName, Dictionary<string, object?> parameters)
    {
        if (Table.enable_inter_tracking != 0) GameAnalyticManager.TrackEventWithBB(eventName, parameters);
    }

    /// <summary>Every service hears what an ad has earned.</summary>
    void TrackAdImpression(AdIncome income)
    {
        var (kind, revenue, network, instanceName, adUnit) = income;
        // Whatever is not an interstitial counts as a rewarded video, in the reports below as
        // well.
        var format = kind == AdKind.Interstitial ? AdFormat.Interstitial : AdFormat.RewardedVideo;
        FirebaseController.Instance.TrackEvent("ad_impression", new()
        {
            ["ad_platform"] = "mediation", ["ad_source"] = network, ["ad_unit_name"] = instanceName, ["adUnit"] = adUnit, ["currency"] = "USD",
            ["value"] = revenue, ["ad_placement"] = currentAdPlacement, ["ad_format"] = format,
        });
        AdjustController.TrackAdsEvent(currentAdPlacement, revenue, network, adUnit);
        if (format == AdFormat.Interstitial) ByteBrewController.TrackInterstitialAds(network, instanceName, currentAdPlacement, revenue);
        else ByteBrewController.TrackAdsVideo(network, instanceName, currentAdPlacement, revenue);
        ByteBrewController.TrackAdsRevenue(format, currentAdPlacement, network, instanceName, adUnit, revenue);
        GameAnalyticManager.FbAdImpression(format, revenue);
    }

    /// <returns>What wakes the sounds again; null over a paused level, which is silent already and stays so.</returns>
    static Action? Mute()
    {
        if (!AudioManager.IsInstanced || AudioConstant.stateAudio == StateAudio.Pause) return null;
        AudioManager.Instance.PauseAllMusic();
        return static () =>
        {
            AudioManager.Instance.UnPauseAllMusic(false);
            Scenes.First<UIUpgrade>()?.PlayBGSound();
        };
    }
}
