namespace SkilletStorm;

/// <summary>Which ads a player may see.</summary>
public static partial class AdsServiceCommon
{
    const string DoubleCoinDay = "RewardDoubleCoinDay", DoubleCoinCount = "RewardDoubleCoinCount", ShownSinceOffer = "interstitial_showNoad1";
    const string OfferCameOnce = "no_ads_apt", ShownForOffer = "interstitial_show_count", EverShown = "showed_inter";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>Without them, nothing promises the player to be rid of them.</summary>
    public static bool HasInterstitials => Services.HasAds && Table.enable_inter_ads != 0;

    /// <summary>Whether an interstitial may interrupt the player at this place.</summary>
    public static bool CheckShowInterstitialByAdsPlace2(string adPlace)
    {
        if (Table.enable_inter_ads == 0 || GameUtils.IsDisableInterstitial()) return false;
        if (GetAdsRemoteConfigForUser().list_inter_show_place?.GetValueOrDefault(adPlace) is not { } from) return Table.default_inter_show_place == 1;
        // Instead of this ad the player may be offered a game without any.
        if (adPlace is AdplaceType.GameLose or AdplaceType.GameWin && DynamicOfferNonPurchaser.IsAvailableForShow()) return false;
        // The first loss at that very level begins it.
        if (adPlace == AdplaceType.GameLose)
            return DataManager.GetInstance().GetRestaurantLevels(from.RestID) >= from.NumLevel
                || Common.GetInt($"lose_{DataUtils.Key(from.RestID)}_{DataUtils.Key(from.NumLevel)}") == 1;
        if (!GameUtils.IsFeatureUnlocked(from)) return false;
        return adPlace != AdplaceType.GameWin || !NoAdsManager.IsInterstitialAdPlacementShow(adPlace) || NoAdsManager.IsMeetAdBreakCount();
    }

    /// <summary>An interstitial was closed.</summary>
    internal static void CountInterstitial(string adPlace)
    {
        Common.SetInt(ShownSinceOffer, GetInterstitialShowCountNoad() + 1);
        Common.SetInt(EverShown, 1);
        NoAdsManager.SetInterstitialAdPlacementShow(adPlace);
        NoAdsManager.ResetAdBreakCount();
    }

    /// <summary>The interstitial settings for the player's country.</summary>
    public static AdsRemoteConfig GetAdsRemoteConfigForUser() => IsPlayerInTier1Country()
        ? new() { list_inter_show_place = Table.list_inter_show_place, ad_break_counts_by_level = Table.ad_break_counts_by_level,
            levelUnlockNoAds = Table.levelUnlockNoAds }
        : new()
        {
            list_inter_show_place = Table.list_inter_show_place_not_tier1, ad_break_counts_by_level = Table.ad_break_counts_by_level_not_tier1,
            levelUnlockNoAds = Table.levelUnlockNoAdsNotTier1,
        };

    /// <summary>Until the country is known the player counts as one of them.</summary>
    public static bool IsPlayerInTier1Country() =>
        DataLoginUtils.PlayerCountryCode is var country && (country == "" || Table.list_tier_1_countries.Contains(country.ToLowerInvariant()));

    /// <summary>Whether the win screen may offer its ad again today.</summary>
    public static bool IsShowDoubleCoinV2()
    {
        if (Table.limit_watch_ads_game_win == -1) return true;
        var today = DateTimeUtils.ToShortDateStringExact(TimeUtils.GetStableServerTime());
        if (Common.GetString(DoubleCoinDay, today) == today) return Common.GetInt(DoubleCoinCount) < Table.limit_watch_ads_game_win;
        Common.SetString(DoubleCoinDay, today);
        Common.SetInt(DoubleCoinCount, 0);
        return true;
    }

    /// <summary>Interstitials since the player was last offered to be rid of them.</summary>
    public static int GetInterstitialShowCountNoad() => Common.GetInt(ShownSinceOffer);

    public static void ResetInterstitialShowCountNoad()
    {
        if (Common.GetInt("Key_ShowNoAd") == 1) Common.SetInt(ShownSinceOffer, 0);
    }

    public static bool IsInterstititalShowed() => Common.GetInt(EverShown) == 1;

    public static bool IsNoAdsAutoPopupFirstTime() => Common.GetInt(OfferCameOnce) == 1;

    public static void SetKeyNoAdsAutoPopupFirstTime() => Common.SetInt(OfferCameOnce, 1);

    public static int GetInterstitialShowForNoAds() => Common.GetInt(ShownForOffer);

    public static void CountInterstitialShowForNoAds() => Common.SetInt(ShownForOffer, GetInterstitialShowForNoAds() + 1);

    public static void ResetInterstitialShowForNoAds() => Common.SetInt(ShownForOffer, 0);
}
