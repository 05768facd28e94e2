using Gameplay;

namespace SkilletStorm;

// How events name a level: restaurant, tier and the level with three digits. Tier 99 marks a replay.
public static partial class GameAnalyticManager
{
    const int ReplayTier = 99;

    public static string GetLevelFormat(int level) => level.ToString("000", System.Globalization.CultureInfo.InvariantCulture);

    public static string GetLevelFormat(int restaurant, int tier, int level) => $"{restaurant}_{tier}_{GetLevelFormat(level)}";

    /// <summary>How far the player is in this restaurant.</summary>
    public static string GetTrackLastLvlFormat()
    {
        var restaurant = GameUtils.GetDataRest(GameplayManager.CurrentRestaurant);
        return GetLevelFormat(GameplayManager.CurrentRestaurant, restaurant.LastLevelStage, restaurant.LastLevel);
    }

    /// <summary>How far the player has come in the newest restaurant.</summary>
    public static string GetCurrentLvlFormat()
    {
        var newest = DataManager.GetInstance().GetNewestResId();
        var restaurant = GameUtils.GetDataRest(newest);
        return GetLevelFormat(newest, restaurant.LastLevelStage, restaurant.Levels);
    }

    /// <summary>The level being played.</summary>
    public static string GetPlayedLevelFormat() =>
        GetLevelFormat(GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass, GameplayManager.CurrentLevel);

    public static string GetLevelParamFormat() => APILevelSupport.IsLevelReplay()
        ? GetLevelFormat(GameplayManager.CurrentRestaurant, ReplayTier, APILevelSupport.levelReplay)
        : GetPlayedLevelFormat();

    public static string GetLevelDB() => APILevelSupport.IsLevelReplay()
        ? GetLevelFormat(GameplayManager.CurrentRestaurant, ReplayTier, replayLevelData) + "_EL"
        : GetPlayedLevelFormat();
}
