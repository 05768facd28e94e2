/*
 * Turns what the player does into progress of the quests he holds. The Track methods give Count an
 * action, a number and, where a quest is tied to a place or level, a test on the row and its
 * model. Count brings the quests up to date, adds the number to those that fit and passes the sum
 * to SetScore, which stores it and tells the listeners. A won level feeds several actions at once,
 * and a lost one sets an unfinished row of wins back to zero.
 */
using Gameplay;

namespace SkilletStorm;

// What the player does. It counts for the quests that he holds.
public static partial class DailyQuestManager
{
    static void Count(DailyQuestAction action, int number, Func<DailyQuestData, DailyQuestModel, bool>? fits = null)
    {
        // A level without drinks or combos may report 0, which ends here without touching the
        // quests or raising an event.
        if (number <= 0) return;
        // Quests whose time is over are replaced first, so that what is done after midnight counts
        // for the new quest and not for the old one.
        CheckExpriedTasks();
        // A missing test gives null, and null != false is true, so the quest counts. A quest that
        // is done is passed over. For the rest the number is added without a cap here: 4 and then
        // 3 give 7, even with a goal of 5.
        foreach (var row in GetCurrentDailyQuests())
            if (row.action == action && !IsDone(row) && fits?.Invoke(row, GetModel(row)) != false) SetScore(row, GetModel(row).score + number);
    }

    static void SetScore(DailyQuestData row, int score)
    {
        // Stored before the event, because listeners such as DailyQuestItem read the model again
        // to draw the new score.
        Data.SetScore(row.id, score);
        onUpdateScoreEvent?.Invoke(row.id);
    }

    /// <summary>What has no number to it.</summary>
    public static void TrackByAction(DailyQuestAction action) => Count(action, 1);

    public static void TrackWatchAd() => Count(DailyQuestAction.WATCH_ADS, 1);

    /// <summary>
    /// An action_params of -1 takes any booster. Any other value must equal the number of the type,
    /// so a quest with 2 does not count a booster of type 3.
    /// </summary>
    public static void TrackUseBoosterType(BOOST_TYPE type) =>
        Count(DailyQuestAction.USE_BOOSTER, 1, (row, _) => row.action_params == -1 || row.action_params == (int)type);

    public static void TrackConnectFacebook() => Count(DailyQuestAction.CONNECT_FB, 1);
    public static void TrackPurchaseBoosterPack() => Count(DailyQuestAction.PURCHASE_BOOSTER, 1);
    public static void TrackCollectLollipop(int quantity) => Count(DailyQuestAction.COLLECT_LOLLIPOP, quantity);
    public static void TrackEarnStars() => Count(DailyQuestAction.EARN_STARS, 1);
    public static void TrackServeCustomer(int num) => Count(DailyQuestAction.SERVE_CUSTOMERS, num);
    public static void TrackEarnCoins(int num) => Count(DailyQuestAction.EARN_COINS, num);
    public static void TrackAddTopping(int num) => Count(DailyQuestAction.ADD_TOPPING, num);
    /// <summary>
    /// The number is how often the combo was reached, so one call with 3 moves the quest by three.
    /// </summary>
    public static void TrackMakeCombo5(int reachedTimes) => Count(DailyQuestAction.MAKE_COMBO_5, reachedTimes);
    public static void TrackCollectKeys() => Count(DailyQuestAction.COLLECT_KEYS, 1);
    public static void TrackServeDishes(int servedDishes) => Count(DailyQuestAction.SERVE_DISHES, servedDishes);
    public static void TrackCompleteHappines() => Count(DailyQuestAction.COMPLETE_HAPPINESS, 1);
    public static void TrackCompleteAllHappinesTasks() => Count(DailyQuestAction.COMPLETE_ALL_HAPPINESS_TASK, 1);
    public static void TrackInviteFriend() => Count(DailyQuestAction.INVITE_FRIEND, 1);
    public static void TrackJoinATeam() => Count(DailyQuestAction.JOIN_TEAM, 1);
    public static void TrackRequestHeart() => Count(DailyQuestAction.REQUEST_HEART, 1);
    public static void TrackRequestCoin() => Count(DailyQuestAction.REQUEST_COIN, 1);
    public static void TrackSendHeart() => Count(DailyQuestAction.SEND_HEART, 1);
    public static void TrackSendCoin() => Count(DailyQuestAction.SEND_COIN, 1);
    public static void TrackServeDrink(int number) => Count(DailyQuestAction.SERVER_DRINK, number);

    // Only in the restaurant that the quest names.
    public static void TrackAddToppingInRest(int resId, int num) => Count(DailyQuestAction.ADD_TOPPING_IN_REST, num, (_, model) => model.res_id == resId);
    public static void TrackServeCustomersInRest(int resId, int num) =>
        Count(DailyQuestAction.SERVE_CUSTOMERS_IN_REST, num, (_, model) => model.res_id == resId);
    public static void TrackEarnStarsInRest(int resId) => Count(DailyQuestAction.EARN_STARS_IN_REST, 1, (_, model) => model.res_id == resId);
    public static void TrackEarnCoinInRest(int resId, int num) => Count(DailyQuestAction.EARN_COINS_IN_REST, num, (_, model) => model.res_id == resId);

    /// <summary>
    /// One upgrade may move quests of four actions. For UPGRADE the item must match and the level
    /// must be reached: with an action_params of 3, going to level 2 adds nothing and going to
    /// level 3 adds one.
    /// </summary>
    public static void TrackUpgrade(int resId, int itemId, int level)
    {
        Count(DailyQuestAction.UPGRADE, 1, (row, model) => model.res_id == resId && model.task_param == itemId && level >= row.action_params);
        Count(DailyQuestAction.UPGRADE_ANY_ITEM_IN_REST, 1, (_, model) => model.res_id == resId);
        Count(DailyQuestAction.UPGRADE_ANY_ITEM_ANY_REST, 1);
        // IsFullUpgrade is asked only when such a quest is held for this restaurant. It gets no
        // level, so the new one must already be stored when TrackUpgrade is called.
        Count(DailyQuestAction.UPGRADE_FULL, 1, (_, model) => model.res_id == resId && GameUtils.IsFullUpgrade(resId));
    }

    /// <summary>A level was won with so many stars.</summary>
    public static void TrackReachXStarLevel(int resId, int levelId, int tier) => CountLevel(DailyQuestAction.REACH_STARS, resId, levelId, tier);

    public static void TrackReachXStarLevelNew(int resId, int levelId, int tier) => CountLevel(DailyQuestAction.REACH_STARS_IN_REST, resId, levelId, tier);

    /// <summary>
    /// Here task_param is a level, while TrackUpgrade reads an item from the same field. With an
    /// action_params of 2, a win with three stars counts once, and one with a single star does not.
    /// </summary>
    static void CountLevel(DailyQuestAction action, int resId, int level, int stars) =>
        Count(action, 1, (row, model) => model.res_id == resId && model.task_param == level && stars >= row.action_params);

    public static void TrackGetKeyForXLevel(int resId, int level) =>
        Count(DailyQuestAction.GET_KEY, 1, (_, model) => model.res_id == resId && model.task_param == level);

    public static void TrackSpendGem(int gems) => Count(DailyQuestAction.SPEND_GEMS, gems);

    public static void OnGameWinEvent()
    {
        Count(DailyQuestAction.COMPLETE_LEVELS, 1);
        // Goes up by one like COMPLETE_LEVELS. What makes it a row is the reset in
        // OnGameLoseEvent.
        Count(DailyQuestAction.WIN_LEVEL_IN_A_ROW, 1);
        // This and the next checks read the counters of the level just won, so the call must come
        // before they are cleared for another level.
        if (GameplayManager.BurntCount == 0) Count(DailyQuestAction.WIN_LEVEL_WITHOUT_BURNING_FOOD, 1);
        if (GameplayManager.TrashedCount == 0) Count(DailyQuestAction.WIN_LEVEL_WITHOUT_TRASHING_FOOD, 1);
        if (GameplayManager.CusLeavedCount2 == 0) Count(DailyQuestAction.WIN_LEVEL_WITHOUT_CUSTOMER_LEAVING, 1);
        // Counts do not go below zero, so the sum is 0 only when nothing was burnt, nothing
        // trashed and no customer left. One burnt dish already makes it 1.
        if (GameplayManager.BurntCount + GameplayManager.TrashedCount + GameplayManager.CusLeavedCount2 == 0)
            Count(DailyQuestAction.WIN_LEVEL_WITHOUT_VIOLATING_CONSTRAINT, 1);
    }

    /// <summary>A row of wins that was long enough stays.</summary>
    public static void OnGameLoseEvent()
    {
        // With a goal of 3, two wins and a loss go back to 0, while after three wins the reward
        // can be claimed and a loss changes nothing. The reset goes through SetScore and not
        // Count, which only adds.
        foreach (var row in GetCurrentDailyQuests())
            if (row.action == DailyQuestAction.WIN_LEVEL_IN_A_ROW && !CanClaim(row) && !IsDone(row)) SetScore(row, 0);
    }
}
