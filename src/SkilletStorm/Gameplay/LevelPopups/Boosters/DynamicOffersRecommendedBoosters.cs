using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// Offers a booster to who loses the same level again and again: first as a gift, then for an ad, then as a pack. After three rounds
/// only packs are left.
/// </summary>
public static partial class DynamicOffersRecommendedBoosters
{
    const string ShowedFreePopupCountKey = "ShowedOfferBoosterFreePopupCount", LoopCountKey = "OffersBoosters_LoopCount",
        TotalGotBoostCountKey = "boost_offer_got_count", BoostOfferKey = "boost_offer";
    const int LoopCanShowFreeOrAds = 3, Enough = 2;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>How many offers of this round there were.</summary>
    public static int ShowedFreePopupCount { get => Common.GetInt(ShowedFreePopupCountKey, 0); set => Common.SetInt(ShowedFreePopupCountKey, value); }
    public static int LoopCount { get => Common.GetInt(LoopCountKey, 1); set => Common.SetInt(LoopCountKey, value); }
    public static int TotalGotBoostCount { get => Common.GetInt(TotalGotBoostCountKey, 0); set => Common.SetInt(TotalGotBoostCountKey, value); }

    public static void OnGameLose() => SetLoseCountCurrentLevel(GetLoseCountCurrentLevel() + 1);

    /// <summary>The offers begin anew, with the gift.</summary>
    public static void ResetData()
    {
        (ShowedFreePopupCount, LoopCount) = (0, 1);
        foreach (var restaurant in APIItemMapSupport.ListIdMap) GameUtils.GetDataRest(restaurant).Delete(BoostOfferKey);
    }

    // How often a level was lost stands in its restaurant's data, as "12-1-[2]|13-1-[1]": level, tier and losses.

    static string Level => string.Create(CultureInfo.InvariantCulture, $"{GameplayManager.CurrentLevel}-{GameplayManager.CurrentClass}-");

    static List<string> Losses =>
        [.. GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).GetString(BoostOfferKey).Split('|', StringSplitOptions.RemoveEmptyEntries)];

    public static int GetLoseCountCurrentLevel() =>
        Losses.Find(static entry => entry.StartsWith(Level, StringComparison.Ordinal)) is { } entry
        && int.TryParse(entry[Level.Length..].Trim('[', ']'), NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : 0;

    public static void SetLoseCountCurrentLevel(int value)
    {
        var losses = Losses;
        var index = losses.FindIndex(static entry => entry.StartsWith(Level, StringComparison.Ordinal));
        var text = string.Create(CultureInfo.InvariantCulture, $"{Level}[{value}]");
        if (index < 0) losses.Add(text);
        else losses[index] = text;
        GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).SetString(BoostOfferKey, string.Join('|', losses));
    }

    /// <summary>What would have helped; BOOST_TYPE_COUNT for nothing.</summary>
    public static List<BOOST_TYPE> PickBoostToOffer()
    {
        var booster = GameplayManager.PreviousGameplayState switch
        {
            PREVIOUS_GAMEPLAY_STATE.BURNT or PREVIOUS_GAMEPLAY_STATE.TRASHED or PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY => BOOST_TYPE.TEFLON,
            PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED or PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_LIKE or PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH => BOOST_TYPE.FLASH_FRY,
            PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS => BOOST_TYPE.MONEY_MAKER,
            _ => BOOST_TYPE.BOOST_TYPE_COUNT,
        };
        var isNeeded = booster != BOOST_TYPE.BOOST_TYPE_COUNT && APIManager.Instance.IsUnlockedBoost(booster) && APIManager.Instance.GetBoost(booster) < Enough;
        return [isNeeded ? booster : BOOST_TYPE.BOOST_TYPE_COUNT];
    }

    /// <summary>A developer wants to see it, for an ad.</summary>
    static bool IsForced => Hero.IsInstanced && Hero.Instance.forceAdsMode_DynamicOffersRecommendedBoosters;

    /// <summary>What to offer now; BOOST_TYPE_COUNT alone for nothing.</summary>
    public static List<BOOST_TYPE> IsMeetCondition() => IsForced ? [BOOST_TYPE.FLASH_FRY]
        : GameUtils.IsRestaurantUnLocked(GameConfigManager.Instance.tableGlobal.restIdUnlockOfferBoost) && GetLoseCountCurrentLevel() > 1
            ? PickBoostToOffer() : [BOOST_TYPE.BOOST_TYPE_COUNT];

    /// <summary>Whether the offer has opened.</summary>
    public static bool CheckAndShowPopup()
    {
        if (IsMeetCondition() is not [not BOOST_TYPE.BOOST_TYPE_COUNT, ..] boosters) return false;
        var isGiven = ShowedFreePopupCount <= 1 && LoopCount <= LoopCanShowFreeOrAds;
        var isAd = isGiven && ShowedFreePopupCount == 1;
        SetLoseCountCurrentLevel(0);
        if (isGiven) ShowedFreePopupCount++;
        else
        {
            LoopCount++;
            ShowedFreePopupCount = 0;
        }
        // Where there are no ads it stays a gift.
        isAd |= IsForced;
        isAd &= Cores.ServiceContainer.Instance.AdsService.IsRewardVideoAvailable(UIDynamicOffersRecommendedBoost.adPlace);
        UIDynamicOffersRecommendedBoost.ShowPopup(boosters, isGiven && !isAd, isAd);
        return true;
    }
}
