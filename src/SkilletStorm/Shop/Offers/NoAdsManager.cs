namespace SkilletStorm;

/// <summary>Counts the levels between two interstitial ads, and offers to be rid of them.</summary>
public static partial class NoAdsManager
{
    const string Popup = "Prefabs/UI/Map/UINoAds2";
    const string SinceAd = "interstitial_adbreak_count", BreakLeft = "has_interstitial_adbreak_count", ShownAt = "_inter_showed";
    const string EverShown = "showed_inter", IsOffered = "Key_ShowNoAd", AdsAtOffer = "Key_ShowNoAdCout";

    static DataManagerBase Common => DataManager.GetDataModel().common;

    // Levels between two ads.

    public static void CountInterstitialAdBreakCount() => Common.SetInt(SinceAd, GetAdBreakCount() + 1);

    public static void ResetAdBreakCount() => Common.SetInt(SinceAd, 0);

    public static int GetAdBreakCount() => Common.GetInt(SinceAd);

    public static void ReduceBreakCount()
    {
        if (Common.GetInt(BreakLeft) > 0) Common.SetInt(BreakLeft, Common.GetInt(BreakLeft) - 1);
    }

    /// <summary>Enough levels were begun since the last ad. How many that are depends on how far the player has come.</summary>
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

    // The pack without ads.

    /// <summary>Only players who see ads are offered to be rid of them.</summary>
    static bool IsOpen => !GameUtils.IsDisableInterstitial()
        && GameConfigManager.Instance.tableGlobal.enable_no_ads_pack == 1 && Common.GetInt(EverShown) == 1;

    /// <summary>Once it was offered, the map has a button for it.</summary>
    public static bool CanShowBtn() => IsOpen && Common.GetInt(IsOffered) == 1;

    /// <summary>A step of the map's chain of popups: after the first ad, and again after every few.</summary>
    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        if (!CanShowUINoAds()) return false;
        Common.SetInt(AdsAtOffer, AdsServiceCommon.GetInterstitialShowCountNoad());
        Common.SetInt(IsOffered, 1);
        AdsServiceCommon.ResetInterstitialShowCountNoad();
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UINoAds2)?.Init(POPUP_SHOW_TYPE.AUTO_POP), onHideCallBack: next);
        return true;
    });

    public static bool CanShowUINoAds()
    {
        var table = GameConfigManager.Instance.tableStoreCommon;
        var ads = AdsServiceCommon.GetInterstitialShowCountNoad();
        return IsOpen && ads >= Math.Max(Common.GetInt(IsOffered) == 1 ? table.countForceAdShowNoadAfter : table.countForceAdShowNoad, 1);
    }
}
