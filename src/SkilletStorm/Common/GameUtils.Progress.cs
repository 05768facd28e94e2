namespace SkilletStorm;

/// <summary>Questions about the player's progress that the whole game asks.</summary>
public static partial class GameUtils
{
    public const string GameName = "Skillet Storm";

    /// <summary>There is one economy; the tables of the former one are not part of the game.</summary>
    public static bool IsNewUserEconomy() => true;

    /// <summary>
    /// Whether the player has come to a gate. Level 0 stands for the restaurant itself; a missing gate is closed.
    /// </summary>
    public static bool IsFeatureUnlocked(LevelConfigure? cfg)
    {
        if (cfg == null) return false;
        var restaurant = GetDataRest(cfg.RestID);
        if (cfg.NumLevel == 0) return restaurant.UnlockState == 1;
        var passed = restaurant.Levels;
        return passed > 0 && passed >= cfg.NumLevel - 1;
    }

    public static bool IsRestaurantUnLocked(int resId) => GetDataRest(resId).UnlockState == 1;

    public static int GetFirstRestaurantId() => APIItemMapSupport.ListIdMap.Count == 0 ? 1 : APIItemMapSupport.ListIdMap[0];

    public static DataRestaurant GetDataRest(int restaurantId) => DataManager.GetInstance().GetDataRestaurantManagerForRest(restaurantId);

    /// <summary>The stars that the player holds in a restaurant: the stages of its levels, and one for each replay won.</summary>
    public static int CalculateMaxStarForRestaurant(int restaurantId)
    {
        var item = APIItemMapSupport.FindItemMapConfigure(restaurantId);
        if (item == null) return 0;
        var restaurant = GetDataRest(restaurantId);
        var stars = 0;
        for (var level = 1; level <= item.num_level; level++) stars += restaurant.dataLevelStage.GetInt(DataUtils.Key(level));
        return stars + Math.Max(restaurant.ReplayLevels - item.num_level - 1, 0);
    }

    public static int CalculateMaxStarForAllRestaurant()
    {
        var stars = 0;
        foreach (var restaurant in APIItemMapSupport.ListIdMap) stars += CalculateMaxStarForRestaurant(restaurant);
        return stars;
    }

    // What the player pays.

    public static bool IsPurchasePlayer() => DataManager.GetDataModel().currency is { BuyInAppCount: >= 1 } or { TotalMoneySpent: > 0 };

    public static string GetUserType() => DataManager.GetDataModel().currency switch
    {
        { TotalMoneySpent: >= 32 } => "UNICORN",
        { BuyInAppCount: > 0 } => "PURCHASER",
        _ => "FREE",
    };

    /// <summary>Those who pay for more than deliveries see no ads between levels.</summary>
    public static bool IsDisableInterstitial() => !CheatRestaurantManager.HasShowAdInter()
        || DataManager.GetDataModel().currency.DisableInterstitialAds == 1
        || DeliveryOfferManager.HasDeliveryOffer()
        || DataManager.GetDataModel().currency.BuyInAppCount > DeliveryOfferManager.GetNumberBuyOffer();
}
