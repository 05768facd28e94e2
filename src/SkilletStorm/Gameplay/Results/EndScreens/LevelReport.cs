/*
 * Gathers the figures of the level played last into dictionaries keyed by analytics names. Summary
 * reads the current row, the game managers and the given restaurant; Tour picks a subset of it and
 * swaps in the world tour's level names. Details extends CoinSources with level and serving
 * counts. Nothing is stored or sent here, so the values are those at the moment of the call.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>The level played last, as the analytics of both end screens tell it.</summary>
static class LevelReport
{
    /// <summary>
    /// Without a current row, target_type and target_value are null, while point is still read with
    /// kind 0 and is_key_lvl is "0".
    /// </summary>
    public static Dictionary<string, object?> Summary(int restaurant)
    {
        var row = GameplayDataManager.Instance.CurrentGameplayDataRow;
        var game = GameplayManager.Instance;
        return new()
        {
            ["flash_fry"] = Used(BOOST_TYPE.FLASH_FRY),
            ["double_coin"] = Used(BOOST_TYPE.MONEY_MAKER),
            ["teflon"] = Used(BOOST_TYPE.TEFLON),
            ["happy_hour"] = Used(BOOST_TYPE.HAPPY_HOUR),
            ["lollipop"] = Used(BOOST_TYPE.LOLLIPOP),
            ["groceries"] = Used(BOOST_TYPE.GROCERIES),
            ["combo"] = Used(BOOST_TYPE.COMBO),
            ["happy_hand"] = Used(BOOST_TYPE.HAPPY_HAND),
            ["needmoretime_count"] = game.WarningPopupShowTimesIndex_NMT,
            ["needmorecus_count"] = game.WarningPopupShowTimesIndex_NMC,
            ["needmore_secondchance"] = game.WarningPopupShowTimesIndex_NSC,
            ["point"] = GoalKind.Of(row?.isFinish ?? 0).Counter(),
            ["target_type"] = row?.isFinish,
            ["target_value"] = row?.winScore,
            ["rest_coin"] = GameUtils.GetDataRest(restaurant).Coins,
            ["upgrade_made"] = GameUtils.UpgradeMadeCount(restaurant),
            ["upgrade_able"] = GameUtils.GetUpgradeableCount(restaurant),
            ["is_key_lvl"] = row is { IsKey: true } ? "1" : "0",
            ["total_key"] = APIItemMapSupport.GetKeyRequireToUnlockRest(restaurant),
            ["current_key"] = APIItemMapSupport.GetCurrentKeyRest(restaurant),
            ["db_version"] = GameAnalyticManager.GetCurrentGamePlayDBVersion(),
            ["level_db"] = GameAnalyticManager.GetLevelDB(),
            ["level"] = GameAnalyticManager.GetLevelParamFormat(),
            ["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash,
        };
    }

    /// <summary>The same of a level of the world tour.</summary>
    public static Dictionary<string, object?> Tour()
    {
        var restaurant = WorldTourManager.currentRest;
        // Each name here must also be a key of Summary, because the lookup below throws on a
        // missing one. A key renamed there has to be renamed here too.
        string[] told = ["flash_fry", "double_coin", "teflon", "happy_hour", "lollipop", "groceries", "needmoretime_count", "needmorecus_count",
            "needmore_secondchance", "point", "target_type", "target_value", "rest_coin", "upgrade_made", "upgrade_able"];
        var all = Summary(restaurant);
        var values = told.ToDictionary(name => name, name => all[name]);
        // Level is left out of the list above since the tour writes it in its own format, from
        // restaurant, tier and level.
        values["level"] = GameAnalyticManager.GetLevelFormat(restaurant, WorldTourManager.currentTier, GameplayManager.CurrentLevel);
        values[WorldTourManager.worldtour_lvl] = WorldTourManager.GetLevelTrackingFormat();
        return values;
    }

    public static Dictionary<string, object?> Details()
    {
        // CoinSources builds a new dictionary on each call, so adding to it here changes nobody
        // else's values.
        var values = CoinSources();
        values["level"] = GameAnalyticManager.GetLevelParamFormat();
        values["level_db"] = GameAnalyticManager.GetLevelDB();
        values["customers_served"] = GameplayManager.ServedCusNumber;
        values["dishes_served"] = RestaurantUpgradeManager.Instance.CountServedDishes();
        values["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash;
        return values;
    }

    /// <summary>
    /// Food gets what combos and tips leave over, so the three parts add up to the total: 100 coins
    /// with 10 by combo and 15 by tips give 75 by food.
    /// </summary>
    public static Dictionary<string, object?> CoinSources() => new()
    {
        ["coin_by_food"] = GameplayManager.Coin - GameplayManager.CoinByCombo - GameplayManager.CoinByTips,
        ["coin_by_combo"] = GameplayManager.CoinByCombo,
        ["coin_by_tip"] = GameplayManager.CoinByTips,
    };

    static int Used(BOOST_TYPE type) => GameAnalyticManager.GetBoostUsing(type);
}
