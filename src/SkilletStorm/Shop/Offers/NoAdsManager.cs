namespace SkilletStorm;

/// <summary>Counts the levels between two interstitial ads, and offers to be rid of them.</summary>
public static partial class NoAdsManager
{
    const string Popup = "Prefabs/UI/Map/UINoAds2";
    const string SinceAd = "interstitial_adbreak_count", BreakLeft = "has_interstitial_adbreak_count", ShownAt = "_inter_showed";

    const string Watched = "noads_vwc", RestUntil = "noads_vwt", Offers = "noads_atpc", Unlocked = "noads_has_unlock";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    // Levels between two ads.

    public static void CountInterstitialAdBreakCount() => Common.SetInt(SinceAd, GetAdBreakCount() + 1);

    public static void ResetAdBreakCount() => Common.SetInt(SinceAd, 0);

    public static int GetAdBreakCount() => Common.GetInt(SinceAd);

    public static void SetWinBreakCount(int winBreakCount) => Common.SetInt(BreakLeft, winBreakCount);

    public static int GetWinBreakCount() => Common.GetInt(BreakLeft);

    public static void ReduceBreakCount()
    {
        if (GetWinBreakCount() > 0) SetWinBreakCount(GetWinBreakCount() - 1);
    }

    /// <summary>Enough levels were begun since the last ad; the number changes with progress.</summary>
    public static bool IsMeetAdBreakCount()
    {
        var (restaurant, index) = APIItemMapSupport.GetNewestUnlockedRestData();
        return IsMeetAdBreakCount(AdsServiceCommon.GetAdsRemoteConfigForUser().ad_break_counts_by_level, index,
            DataManager.GetInstance().GetRestaurantLevels(restaurant));
    }

    /// <param name="breaks">By the place of a restaurant on the map; the last one that the player has reached counts.</param>
    public static bool IsMeetAdBreakCount(Dictionary<int, AdsBreakCount>? breaks, int newestIndex, int newestLevel)
    {
        var needed = 0;
        foreach (var (index, row) in breaks ?? [])
            if (index < newestIndex || (index == newestIndex && newestLevel >= row.level - 1)) needed = row.threshold;
        return GetAdBreakCount() >= needed;
    }

    /// <summary>The first ad at a place needs no break before it.</summary>
    public static bool IsInterstitialAdPlacementShow(string placement) => Common.GetInt(placement + ShownAt) == 1;

    public static void SetInterstitialAdPlacementShow(string placement) => Common.SetInt(placement + ShownAt, 1);

    // Videos watched of the player's own will can earn a time without ads.

    /// <returns>Enough were watched.</returns>
    public static bool OnRewardVideoAdsFinished()
    {
        Common.SetInt(Watched, GetWatchedAdsCount() + 1);
        return GetWatchedAdsCount() >= GameConfigManager.Instance.tableGlobal.watched_ads_count_for_interstitial_cooldown;
    }

    public static void ResetWatchedAdsCount() => Common.SetInt(Watched, 0);

    public static int GetWatchedAdsCount() => Common.GetInt(Watched);

    public static void AddInterstitialCoolDownSeconds(int seconds) =>
        Common.SetTime(RestUntil, Clock.Local.AddSeconds(seconds + Math.Max(GetInterstitialAdsCoolDown(), 0)));

    /// <summary>In seconds; negative when it is over.</summary>
    public static int GetInterstitialAdsCoolDown() => (int)Common.SecondsLeft(RestUntil, 0);

    // The pack without ads.

    /// <summary>True once.</summary>
    public static bool Is_FirstTime()
    {
        if (Common.GetInt(Unlocked) == 1) return false;
        Common.SetInt(Unlocked, 1);
        return true;
    }

    public static void CountAutoPopup() => Common.SetInt(Offers, Common.GetInt(Offers) + 1);

    public static bool IsNoAdsPopupShow() => AdsServiceCommon.IsNoAdsAutoPopupFirstTime();

    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        if (GameUtils.InSceneGamePlay()) return true; // a level has begun meanwhile: the pass ends
        if (!UINoAds.CanShowUINoAds()) return false;
        Common.SetInt("KeyCoutGameWin", 0);
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UINoAds2)?.Init(POPUP_SHOW_TYPE.AUTO_POP), onHideCallBack: next);
        GameAnalyticManager.TrackEvent(nameof(IN_APP_POPUP.CLICKSHOW_UINOADS), new()
        {
            ["show_type"] = nameof(IN_APP_POPUP.AUTOSHOW_UINOADS), ["show_name"] = nameof(IN_APP_POPUP.UINOADS),
            ["rest_id"] = Gameplay.GameplayManager.CurrentRestaurant,
        });
        Common.SetInt(UINoAds.Key_ShowNoAdCout, AdsServiceCommon.GetInterstitialShowCountNoad());
        Common.SetInt(UINoAds.Key_ShowNoAd, 1);
        AdsServiceCommon.ResetInterstitialShowCountNoad();
        return true;
    });
}
