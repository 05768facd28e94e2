/*
 * Tells whether a booster is open to the player, and where it opens, from its row in the booster
 * table and the player's progress. A booster without a row counts as locked.
 */
namespace SkilletStorm;

// Where boosters open.
public static partial class GameUtils
{
    /// <summary>A tutorial, a later restaurant or the booster's own level unlocks it.</summary>
    public static bool IsBoostUnlocked(BOOST_TYPE type)
    {
        if (GetBoosterItemCfg(type) is not { } booster) return false;
        if (!string.IsNullOrEmpty(booster.unlockKeyTut) && DataManager.GetDataModel().tutorial.GetInt(booster.unlockKeyTut) == 1) return true;
        var player = DataManager.GetInstance();
        // Restaurants are compared by their index, not by their id. With unlockLvl 5, a level
        // count of 4 in the booster's own restaurant is enough.
        return APIItemMapSupport.GetIndexResById(booster.unlockRes) < APIItemMapSupport.GetIndexResById(player.GetNewestResId())
            || player.GetRestaurantLevels(booster.unlockRes) >= booster.unlockLvl - 1;
    }

    public static bool HasBoosterUnlocked()
    {
        for (BOOST_TYPE type = 0; type < BOOST_TYPE.BOOST_TYPE_COUNT; type++)
            if (IsBoostUnlocked(type)) return true;
        return false;
    }

    public static BoosterItemCfg? GetBoosterItemCfg(BOOST_TYPE type) => GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(type);

    /// <summary>
    /// Without a table row the answer is restaurant 1, level 0. The stage is 1 either way.
    /// </summary>
    public static void GetBoosterUnlockLevel(BOOST_TYPE type, out int resId, out int level, out int stage) =>
        (resId, level, stage) = GetBoosterItemCfg(type) is { } booster ? (booster.unlockRes, booster.unlockLvl, 1) : (1, 0, 1);
}
