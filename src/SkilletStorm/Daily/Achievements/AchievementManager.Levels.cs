/*
 * Takes in what happens in play and passes it on as scores to the achievements, and in many cases
 * also to daily tasks, quests, guild and analytics. AddScore serves counts that grow with each
 * call, SetScore those taken afresh from a total kept elsewhere. Level results, toppings and
 * dishes are dropped during special events and the world tour; upgrades, boosters, ads and
 * purchases are not checked for that.
 */
using Gameplay;

namespace SkilletStorm;

// What the player does. The levels of events count for nothing, but boosters do everywhere.
public static partial class AchievementManager
{
    /// <summary>The restaurant whose drinks have a list of their own.</summary>
    const int TeaHouse = 15;

    static bool IsPlaySpecialEvent() => EventSP.SpecialEventManager.IsPlaySpecialEvent() || WorldTourManager.isPlaying;

    public static void LevelWinEvent(int restaurant, int level, int tier, int coins, int customers)
    {
        if (IsPlaySpecialEvent()) return;
        // Without a current row the kind is 0, and the two checks below decide on that.
        var goalKind = GameplayDataManager.Instance.CurrentGameplayDataRow?.isFinish ?? 0;
        Data.AddScore(Coins, coins);
        // The total already holds all stars, so it replaces the score; adding it would count old
        // stars again.
        Data.SetScore(Stars, DataManager.GetDataModel().currency.TotalStars);
        // Checks the counts bound to a time first, so that this star falls into the right day.
        CountStarToday();
        if (GameUtils.IsLevelNoBurnt(goalKind)) Data.AddScore(NothingBurnt, 1);
        if (GameUtils.IsLevelCustomer(goalKind)) Data.AddScore(AllGuests, 1);
        Data.AddScore(WinsInARow, 1);
        DailyTaskManager.CountServeCus(customers);
        DailyTaskManager.CountEarnCoin(coins);
        DailyTaskManager.CountEarnStar();
        DailyTaskManager.CountCompleteLevel();
        DailyTaskManager.CountCompleteArrow();
        EventCT.APIManager.CountLevel(coins, customers);
    }

    /// <summary>
    /// Breaks the row of wins, for achievements and daily tasks alike, and then looks for day
    /// counts that have run out. Leaving a level takes the same path.
    /// </summary>
    public static void LevelLoseEvent(int restaurant, int level, int mode)
    {
        if (IsPlaySpecialEvent()) return;
        ResetLevelWinArrow();
        DailyTaskManager.ResetScoreWinArrow();
        CheckResetDateTimeAchievement();
    }

    /// <summary>The player left a level.</summary>
    public static void BackMapEvent(int restaurant, int level) => LevelLoseEvent(restaurant, level, 0);

    /// <summary>Of the wins in a row only those stay that a reached step still needs.</summary>
    static void ResetLevelWinArrow()
    {
        // Claimed goals were taken off the score, so they are added back to compare with the
        // running sums. With goals 3, 5 and 10, one step claimed and a score of 6, 9 wins cover
        // the sums 3 and 8 but not 18. So 8 - 3 = 5 stays, just enough for the second step; a
        // score of 4 would fall to 0.
        var record = Data.GetAchievementData(WinsInARow);
        var goals = GoalsOf(WinsInARow);
        int claimed = goals.Take(record.Step).Sum(), reached = 0, sum = 0;
        foreach (var goal in goals)
        {
            sum += goal;
            if (sum <= record.Score + claimed) reached = sum;
        }
        Data.SetScore(WinsInARow, Math.Max(reached - claimed, 0));
    }

    /// <summary>The player upgraded a restaurant.</summary>
    public static void UpgradeEvent(int restaurant, int coins)
    {
        Data.AddScore(Upgrades, coins);
        // Counted anew over the whole map list, so a further upgrade in a full kitchen does not
        // raise it.
        Data.SetScore(FullKitchens, APIItemMapSupport.ListItemMap.Count(item => GameUtils.IsFullUpgrade(item.id_map)));
    }

    public static void CountAddTopping(int restaurant, int toppings)
    {
        if (IsPlaySpecialEvent()) return;
        Data.AddScore(Toppings, toppings);
        DailyTaskManager.CountAddTopping(toppings);
    }

    /// <param name="served">What was served of each dish.</param>
    public static void CountServeDishes(int restaurant, int level, IReadOnlyDictionary<string, ServeItemInfo> served)
    {
        if (IsPlaySpecialEvent()) return;
        var all = served.Values.Sum(dish => dish.servedCount);
        var table = GameConfigManager.Instance.tableGlobal;
        // A drink that was not served adds 0. What is not on the list counts as food: 10 served
        // with 4 drinks makes 6.
        var drinks = (restaurant == TeaHouse ? table.listDrinkTurkish : table.listDrink).Sum(drink => served.GetValueOrDefault(drink)?.servedCount ?? 0);
        DailyQuestManager.TrackServeDishes(all);
        DailyQuestManager.TrackServeDrink(drinks);
        EventCT.APIManager.CountServed(drinks, all - drinks);
        Social.Guild.GuildQuestTracking.TrackServed(drinks, all - drinks);
        // Each matching row counts just the dishes among its triggers; a row without triggers gets
        // 0.
        foreach (var row in Rows.Where(row => row.typeAchi == AchievementType.Food_Count && row.idRestaurant == restaurant))
            Data.AddScore(row.idAchi, (row.triggers ?? []).Sum(dish => served.GetValueOrDefault(dish)?.servedCount ?? 0));
    }

    /// <summary>A booster was used. Six kinds have an achievement.</summary>
    public static void CountUseBoost(BOOST_TYPE type)
    {
        // 0 stands for no achievement; daily tasks and analytics still hear of the booster.
        var achievement = type switch
        {
            BOOST_TYPE.TEFLON => 1,
            BOOST_TYPE.MONEY_MAKER => 2,
            BOOST_TYPE.FLASH_FRY => 3,
            BOOST_TYPE.LOLLIPOP => 4,
            BOOST_TYPE.HAPPY_HOUR => 5,
            BOOST_TYPE.GROCERIES => 6,
            _ => 0,
        };
        if (achievement != 0) Data.AddScore(achievement, 1);
        DailyTaskManager.CountUseBoost(type);
        GameAnalyticManager.CountUseBoostGamePlay(type);
    }

    public static void WatchAdsEvent()
    {
        Data.AddScore(Ads, 1);
        DailyTaskManager.CountWatchVideo();
    }

    public static void PurcharseEvent() => Data.AddScore(Packs, 1);

    /// <summary>The stars of a restaurant were set from outside.</summary>
    public static void ForceSetAchievementStar(int restaurant)
    {
        foreach (var row in Rows.Where(row => row.idRestaurant == restaurant
            && row.typeAchi is AchievementType.Star_Count or AchievementType.Star_Finish_Stage))
        {
            // These rows take their progress live from DataManager in GetScoreItem, so only the
            // step and the note of what the player was told go back to the start.
            Data.SetStep(row.idAchi, 0);
            Data.SetRecoment(row.idAchi, 0);
        }
        Data.SetScore(Stars, DataManager.GetDataModel().currency.TotalStars);
    }
}
