/*
 * Holds the text keys by which interstitial rules are looked up and ads are tracked.
 */
namespace SkilletStorm;

/// <summary>The places where ads show. Remote tables name them.</summary>
public static class AdplaceType
{
    /// <summary>
    /// A value must match its key in list_inter_show_place exactly; without a match
    /// default_inter_show_place decides.
    /// </summary>
    public const string Map = "Map", StarterPack = "StarterPack", GameWin = "GameWin", GameLose = "GameLose", GameLoseEvent = "GameLoseEvent",
        OfferBoost = "OfferBoost", Pause = "Pause", Upgrade = "Upgrade", Shop = "Shop", Setting = "Setting", DailyQuest = "DailyQuest",
        UpgradeSpeedUp = "UpgradeSpeedUp", WatchAdsShop = "WatchAdsShop", WatchAdsMap = "WatchAdsMap", Social = "Social",
        HeartRecovery = "HeartRecovery", DailyQuestTask = "DailyQuestTask";
}
