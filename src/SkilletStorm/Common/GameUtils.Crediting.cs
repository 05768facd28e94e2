/*
 * Turns reward items into changes of the player's data. SaveGameRewardItem adds to what the player
 * has, while SaveForceGameRewardItem is the path for setting values; the list methods filter items
 * by quantity and hand them on one by one. Both switch on the kind: coins go to a restaurant, gems
 * and boosters to the currency data, hearts to the heart controllers. The table boosterRewards
 * serves the booster kinds in both switches, in IsCredited and in the translation between boosters
 * and rewards.
 */
namespace SkilletStorm;

// Giving rewards to the player. What belongs to a feature of its own (keys, stars, restaurants, decorations) that feature gives.
public static partial class GameUtils
{
    /// <summary>
    /// Markers that stand in place of a restaurant id. OrNewest resolves -1 for the coin methods,
    /// but -2 is resolved only where SaveGameRewardItem adds coins.
    /// </summary>
    const int NewestRestaurant = -1, LevelRestaurant = -2;

    /// <summary>Which booster a kind of reward adds to, and whether for a time.</summary>
    static readonly Dictionary<REWARD_TYPE, (BOOST_TYPE Booster, bool IsTime)> boosterRewards = new()
    {
        [REWARD_TYPE.MONEY_MAKER] = (BOOST_TYPE.MONEY_MAKER, false),
        [REWARD_TYPE.TELFON] = (BOOST_TYPE.TEFLON, false),
        [REWARD_TYPE.FLASH_FRY] = (BOOST_TYPE.FLASH_FRY, false),
        [REWARD_TYPE.LOLLIPOP] = (BOOST_TYPE.LOLLIPOP, false),
        [REWARD_TYPE.HAPPY_HOUR] = (BOOST_TYPE.HAPPY_HOUR, false),
        [REWARD_TYPE.GROCERIES] = (BOOST_TYPE.GROCERIES, false),
        [REWARD_TYPE.NMT] = (BOOST_TYPE.NMT, false),
        [REWARD_TYPE.NMC] = (BOOST_TYPE.NMC, false),
        [REWARD_TYPE.COMBO] = (BOOST_TYPE.COMBO, false),
        [REWARD_TYPE.HAPPY_HAND] = (BOOST_TYPE.HAPPY_HAND, false),
        [REWARD_TYPE.NSC] = (BOOST_TYPE.NSC, false),
        [REWARD_TYPE.MONEY_MAKER_UNLIMIT] = (BOOST_TYPE.MONEY_MAKER, true),
        [REWARD_TYPE.TELFON_UNLIMIT] = (BOOST_TYPE.TEFLON, true),
        [REWARD_TYPE.FLASH_FRY_UNLIMIT] = (BOOST_TYPE.FLASH_FRY, true),
        [REWARD_TYPE.COMBO_UNLIMIT] = (BOOST_TYPE.COMBO, true),
        [REWARD_TYPE.HELPING_HAND_UNLIMIT] = (BOOST_TYPE.HAPPY_HAND, true),
    };

    /// <summary>Whether a reward of this kind reaches the player by <see cref="SaveGameRewardItem"/>.</summary>
    public static bool IsCredited(REWARD_TYPE type) => boosterRewards.ContainsKey(type)
        || type is REWARD_TYPE.COIN or REWARD_TYPE.GEM or REWARD_TYPE.HEART or REWARD_TYPE.HEART_ONE or REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART;

    /// <summary>Adds one reward, whatever its quantity.</summary>
    /// <param name="updateImmediately">The displays of coins and gems follow at once.</param>
    public static void SaveGameRewardItem(GameRewardItem rewards, bool updateImmediately, Dictionary<string, object?>? analyticDatas,
        CURRENCY_CHANGE_TYPE currencyChangeType)
    {
        var currency = DataManager.GetDataModel().currency;
        var type = (REWARD_TYPE)rewards.type;
        // The kinds handled here have to match IsCredited, by which GameRewards.OnlyKnown filters
        // what servers give. A kind listed only there would be let through and then add nothing.
        switch (type)
        {
            case REWARD_TYPE.COIN:
                // The marker -2 becomes the restaurant being played. A -1 passes through unchanged
                // and is resolved by OrNewest inside AddResCoins.
                AddResCoins(rewards.resId == LevelRestaurant ? Gameplay.GameplayManager.CurrentRestaurant : rewards.resId, rewards.quantity, analyticDatas,
                    updateImmediately);
                break;
            case REWARD_TYPE.GEM:
                currency.AddGem(rewards.quantity, analyticDatas, updateImmediately);
                break;
            case REWARD_TYPE.HEART:
                // The quantity is a time in seconds here, whereas HEART_ONE below takes it as a
                // number of hearts.
                HeartController.AddTimeSecondsInfinity(rewards.quantity);
                EventManager.RaiseOnUnlimitHeartChangeEvent();
                break;
            case REWARD_TYPE.HEART_ONE:
                HeartController.AddHeart(rewards.quantity);
                break;
            case REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART:
                WorldTourHeartController.AddTimeSecondsInfinity(rewards.quantity);
                break;
            default:
                // A kind that is not in the table, such as KEY or STAR, ends here without any
                // effect or message.
                if (!boosterRewards.TryGetValue(type, out var booster)) break;
                if (!booster.IsTime)
                {
                    currency.AddBooster(booster.Booster, rewards.quantity, analyticDatas, currencyChangeType);
                    break;
                }
                // For timed boosters the quantity is seconds. Only this branch raises the event
                // for unlimited boosters; counted ones have left the switch above.
                currency.AddBoosterUnlimit(booster.Booster, rewards.quantity, analyticDatas, currencyChangeType);
                EventManager.RaiseOnBoosterUnlimitChange();
                break;
        }
    }

    /// <summary>Adds all rewards that have a quantity. The callback is not called: everything is done when this returns.</summary>
    public static void SaveGameRewards(GameRewards? rewards, Action? callBack, bool updateImmediately, Dictionary<string, object?>? analyticDatas,
        CURRENCY_CHANGE_TYPE currencyChangeType) => SaveListGameRewardItem(rewards?.config, callBack, updateImmediately, analyticDatas, currencyChangeType);

    public static void SaveListGameRewardItem(List<GameRewardItem>? rewards, Action? callBack, bool updateImmediately,
        Dictionary<string, object?>? analyticDatas,
        CURRENCY_CHANGE_TYPE currencyChangeType)
    {
        // A null list ends before the closing event, while an empty list still raises it.
        if (rewards == null) return;
        foreach (var item in rewards)
            if (item is { quantity: > 0 }) SaveGameRewardItem(item, updateImmediately, analyticDatas, currencyChangeType);
        // Raised once after the loop, so listeners run when every item has been added.
        if (updateImmediately) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
    }

    /// <summary>Sets what the player has of one kind.</summary>
    public static void SaveForceGameRewardItem(GameRewardItem rewards, bool updateImmediately, Dictionary<string, object?>? analyticDatas)
    {
        var currency = DataManager.GetDataModel().currency;
        var type = (REWARD_TYPE)rewards.type;
        switch (type)
        {
            case REWARD_TYPE.COIN:
                // Only -1 is translated here, so the marker -2 must not be passed on this path.
                GetDataRest(OrNewest(rewards.resId)).SetCoin(rewards.quantity, analyticDatas, updateImmediately);
                break;
            case REWARD_TYPE.GEM:
                // SetGem is not given updateImmediately; for a list, SaveForceGameRewards raises
                // the gem event after its loop.
                currency.SetGem(rewards.quantity, analyticDatas);
                break;
            case REWARD_TYPE.HEART:
                HeartController.SetTimeInfinity(rewards.quantity);
                break;
            case REWARD_TYPE.HEART_ONE:
                HeartController.SetNumHeart(rewards.quantity);
                break;
            case REWARD_TYPE.WORLD_TOUR_UNLIMIT_HEART:
                WorldTourHeartController.AddTimeSecondsInfinity(rewards.quantity);
                break;
            default:
                if (!boosterRewards.TryGetValue(type, out var booster)) break;
                if (booster.IsTime) currency.SetBoosterUnlimit(booster.Booster, rewards.quantity, analyticDatas);
                else currency.SetBooster(booster.Booster, rewards.quantity, analyticDatas, updateImmediately);
                break;
        }
    }

    public static void SaveForceGameRewards(GameRewards? rewards, Action? callBack, bool updateImmediately, Dictionary<string, object?>? analyticDatas)
    {
        if (rewards?.config == null) return;
        // Zero is let through, unlike in SaveListGameRewardItem, because setting an amount to 0 is
        // a real change while adding 0 is not. Negative quantities are skipped.
        foreach (var item in rewards.config)
            if (item is { quantity: >= 0 }) SaveForceGameRewardItem(item, updateImmediately, analyticDatas);
        if (updateImmediately) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
    }

    public static GameRewardItem? FindGameRewardItem(List<GameRewardItem> listGameRewardItem, int type) => listGameRewardItem.Find(item => item.type == type);

    /// <summary>Draws one reward. The weights are per cent; what is missing to 100 is the chance of nothing.</summary>
    public static GameRewards RandomByWeight(GameRewards? rewards)
    {
        var drawn = new GameRewards();
        // An item is drawn when the running sum first exceeds the draw. With weights 30 and 20, a
        // draw of 0 to 29 gives the first item, 30 to 49 the second, and from 50 on the result
        // stays empty. An item of weight 0 is never drawn.
        int draw = Chance.Int(0, 100), sum = 0;
        foreach (var item in rewards?.config ?? [])
        {
            sum += item.weight;
            if (sum <= draw) continue;
            // The result holds the very object from the given list, not a clone, so changing its
            // quantity later changes the source too.
            drawn.config!.Add(item);
            break;
        }
        return drawn;
    }

    /// <summary>
    /// Searches the table backwards. Only counted entries can match, so COMBO gives
    /// REWARD_TYPE.COMBO and not COMBO_UNLIMIT.
    /// </summary>
    public static REWARD_TYPE ConvertBoostTypeToRewardType(BOOST_TYPE type)
    {
        foreach (var (reward, booster) in boosterRewards)
        {
            if (booster == (type, false)) return reward;
        }
        // A value without an entry, such as BOOST_TYPE_COUNT, comes out as GEM, so callers have to
        // rule it out beforehand, as GetBoostImg does.
        return REWARD_TYPE.GEM;
    }

    /// <summary>The name of a booster as the shop has it; other kinds go by their own.</summary>
    public static string GetBoostMultiKeyFromRewardType(REWARD_TYPE type) =>
        boosterRewards.TryGetValue(type, out var booster) && !booster.IsTime && GetBoosterItemCfg(booster.Booster)?.name is { } name ? name : type.ToString();

    // Coins belong to a restaurant; -1 stands for the newest.

    public static void AddCoinToResId(int quantity, Dictionary<string, object?>? analyticDatas, bool updateImmediately) =>
        AddResCoins(NewestRestaurant, quantity, analyticDatas, updateImmediately);

    public static void AddResCoins(int resId, int delta, Dictionary<string, object?>? analyticDatas, bool raiseEvent) =>
        GetDataRest(OrNewest(resId)).AddCoin(delta, analyticDatas, raiseEvent);

    /// <summary>
    /// The balance is not checked at this point. IsEnoughCoins answers that for the same id, with
    /// -1 resolved in the same way.
    /// </summary>
    public static void MinusCoinRes(int resId, int delta, Dictionary<string, object?>? analyticDatas, bool raiseEvent) =>
        GetDataRest(OrNewest(resId)).CostCoin(delta, analyticDatas, raiseEvent);

    public static bool IsEnoughCoins(int resId, int quantity) => GetDataRest(OrNewest(resId)).Coins >= quantity;

    /// <summary>
    /// Resolved anew at each call, so -1 can mean another restaurant once the player's newest one
    /// changes.
    /// </summary>
    static int OrNewest(int resId) => resId == NewestRestaurant ? DataManager.GetInstance().GetNewestResId() : resId;
}
