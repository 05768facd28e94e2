/*
 * Checks the player's own data: balances, timed boosters, stars, lost levels, upgrades and the
 * counting of daily quests. The tests act through GameStage.Player and GameStage.Data, which are
 * static and lead to the data of the current stage. Each test gets a new GameStage, as xUnit makes
 * a new instance of the class for every test. Those that care about storage load the data again
 * before they look, because an object in memory would prove nothing about it.
 */
namespace SkilletStorm.Tests.Data;

public sealed class ProgressTests : IDisposable
{
    readonly GameStage game = new();

    static DataCurrency Purse => GameStage.Data.currency;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_new_player_has_hearts_and_some_boosters()
    {
        Assert.Equal((0, 0, 5), (Purse.Coins, Purse.Gems, Purse.Heart));
        // The counts stand in the order of the enum's values, so a value added to or moved within
        // BOOST_TYPE changes this list.
        Assert.Equal([1, 1, 1, 3, 3, 3, 0, 0, 1, 1, 0, 0], Enum.GetValues<BOOST_TYPE>().Select(Purse.GetBooster));
    }

    [Fact]
    public void No_balance_falls_below_nothing()
    {
        // Listeners hear the amount that was asked for, not what was really taken: 30 gems less 50
        // leaves 0 but tells 50. The first AddGem and the MinusBooster pass no true at the end and
        // are not told. Coins are one purse for all restaurants, so the 30 from restaurant 2 are
        // spent in restaurant 1.
        List<(DATA_CURRENCY, int)> told = [];
        DataManagerEvent.onCurrencyChange += (type, delta) => told.Add((type, delta));
        Purse.AddGem(30);
        Purse.CostGem(50, null, true);
        GameStage.Player.AddRestaurantCoins(2, 30, null, true);
        GameStage.Player.MinusRestaurantCoins(1, 50, new() { ["change_type"] = "BUY_UPGRADE" }, true);
        Purse.MinusBooster(BOOST_TYPE.COMBO, 4, new() { ["change_type"] = "x" });
        Assert.Equal((0, 0, 0), (Purse.Gems, Purse.Coins, Purse.ComboBooster));
        Assert.Equal([(DATA_CURRENCY.GEMS, 50), (DATA_CURRENCY.COINS, 30), (DATA_CURRENCY.COINS, 50)], told);
    }

    [Fact]
    public void Unlimited_boosters_add_up_and_run_out()
    {
        Purse.AddBoosterUnlimit(BOOST_TYPE.TEFLON, 600);
        Purse.AddBoosterUnlimit(BOOST_TYPE.TEFLON, 3600);
        Purse.AddBoosterUnlimit(BOOST_TYPE.LOLLIPOP, 3600);
        // The times for TEFLON add up, 600 + 3600 = 4200 seconds, while LOLLIPOP takes no
        // unlimited time and stays at 0.
        Assert.Equal((4200, 0), (Purse.GetBoosterUnlimit(BOOST_TYPE.TEFLON), Purse.GetBoosterUnlimit(BOOST_TYPE.LOLLIPOP)));
        // Setting the clock back ten hours must not lengthen the time left, which stays at 4200.
        game.Stage.Now -= TimeSpan.FromHours(10);
        Assert.Equal(4200, Purse.GetBoosterUnlimit(BOOST_TYPE.TEFLON));
        game.Stage.Step(7200);
        Assert.False(Purse.IsBoosterUnlimit(BOOST_TYPE.TEFLON));
        // The 7200 seconds of the step are more than the 4200 left. New time then counts from now,
        // so the result is 60, with nothing carried over from the time that ran out.
        Purse.AddBoosterUnlimit(BOOST_TYPE.TEFLON, 60);
        Assert.Equal(60, Purse.GetBoosterUnlimit(BOOST_TYPE.TEFLON));
    }

    [Fact]
    public void Stars_follow_the_levels_won()
    {
        var player = GameStage.Player;
        for (var level = 1; level <= 3; level++)
        {
            player.SetLevelStage(1, level, 1);
            player.SetRestaurantLevels(1, level);
        }
        // All four writes must be without effect. Levels won do not go down from 3 to 2, a stage
        // once reached does not return to 0, and stars are counted from the levels, so a 10
        // written straight into them still reads as 3.
        player.SetRestaurantLevels(1, 2);
        player.SetLevelStage(1, 3, 0);
        player.GetDataRes(1).Stars = 10;
        Purse.TotalStars = 10;
        Assert.Equal((3, 3, 3, 3), (player.GetStarInRest(1), Purse.TotalStars, player.GetRestaurantLevels(1), player.GetMaxLevelByStage(1, 1)));
        Assert.Equal(31, player.GetRestaurantReplayLevelsWithCheck(1));

        Assert.Equal(1, player.GetNewestResId());
        // Restaurant 2 is not opened here, so the newest is the highest open one and not the end
        // of an unbroken row.
        player.GetDataRes(3).UnlockState = 1;
        Assert.Equal(3, player.GetNewestResId());

        // A gate stands before its level; level 0 is the restaurant itself.
        Assert.Equal([true, false, true, false, false],
            new[] { new LevelConfigure(1, 4, 1), new(1, 5, 1), new(3, 0, 1), new(3, 1, 1), null }.Select(GameUtils.IsFeatureUnlocked));
    }

    [Fact]
    public void Lost_levels_are_remembered()
    {
        var restaurant = GameStage.Player.GetDataRes(1);
        restaurant.SetLastLevelClick("12_1");
        restaurant.SetLastClickLevelToLoseLevelIfNeeded();
        restaurant.SetNumLoseData("13_1", 2);
        GameStage.Data.LoadAllDatas();
        // The restaurant is fetched again after the load, so that the checks read what was stored
        // and not the object that was just changed.
        restaurant = GameStage.Player.GetDataRes(1);
        Assert.Equal((true, true, 2, ""),
            (restaurant.IsContainInGameLoseData(12, 1), restaurant.IsContainInGameLoseData(13, 1), restaurant.GetNumLoseData("13_1"),
                restaurant.GetLastLevelClick()));
    }

    [Fact]
    public void A_huge_gift_fills_the_purse_and_does_not_empty_it()
    {
        // The 100 comes first so that the second gift overflows: 100 + int.MaxValue would wrap to
        // -2147483549. Each balance must stop at int.MaxValue instead.
        foreach (var amount in new[] { 100, int.MaxValue })
        {
            Purse.AddGem(amount);
            Purse.AddHeart(amount);
            Purse.AddBooster(BOOST_TYPE.COMBO, amount);
            GameStage.Player.AddRestaurantCoins(1, amount);
        }
        Assert.All([Purse.Gems, Purse.Heart, Purse.ComboBooster, Purse.Coins], balance => Assert.Equal(int.MaxValue, balance));
    }

    [Fact]
    public void A_stored_null_is_no_upgrade()
    {
        var upgrades = GameStage.Player.GetDataRes(1).dataUpgrade;
        // The text goes straight into the settings, past the model, which is how an entry without
        // a value gets there. It must be dropped on reading and not written out again.
        Settings.Set(upgrades.GetStorageKey(), """{"9":null}""");
        Assert.Equal("{}", upgrades.UpgradeDataToJson());
    }

    [Fact]
    public void Forgotten_progress_stays_stored()
    {
        Purse.AddGem(30);
        // Level 5 with tier 1 stays the highest. The same level with tier 2 does not replace it,
        // nor does level 4 with tier 3, so the tier belongs to the first play of the highest
        // level.
        foreach (var (level, tier) in new[] { (5, 1), (5, 2), (4, 3) }) GameStage.Player.GetDataRes(1).SetHighestLevelPlayed(level, tier);
        // ReloadDatas clears what is in memory and leaves the storage alone; LoadAllDatas then
        // brings the 30 gems back.
        GameStage.Data.ReloadDatas();
        Assert.Equal(0, Purse.Gems);
        GameStage.Data.LoadAllDatas();
        Assert.Equal((30, 5, 1), (Purse.Gems, GameStage.Player.GetDataRes(1).HighestLevelPlayed, GameStage.Player.GetDataRes(1).HighestTierPlayed));
    }

    [Theory]
    [InlineData(CURRENCY_CHANGE_TYPE.PURCHASE, true)]
    [InlineData(CURRENCY_CHANGE_TYPE.EARNED, false)]
    [InlineData(CURRENCY_CHANGE_TYPE.EMAIL_GIFT, false)]
    public void A_booster_in_a_pack_counts_for_the_quest_only_when_it_was_bought(CURRENCY_CHANGE_TYPE how, bool counts)
    {
        GameStage.WinFirst(20);
        // Every row gets the same action, so the test does not depend on which quests the day
        // picks.
        GameConfigManager.Instance.tableDailyQuest.config.ForEach(row => row.action = DailyQuestAction.PURCHASE_BOOSTER);
        GameUtils.SaveGameRewardItem(new() { type = (int)REWARD_TYPE.LOLLIPOP, quantity = 1 }, false, new() { ["change_type"] = "PACK" }, how);
        Assert.Equal(counts, DailyQuestManager.GetCurrentDailyQuests().Any(row => DailyQuestManager.GetModel(row).score > 0));
    }

    [Theory]
    [InlineData(1, "Soda", "Fries")]
    [InlineData(2, "Tea", "Dumplings")]
    [InlineData(3, "Cocoa", "Waffle")]
    [InlineData(4, "Lemonade", "Mussels")]
    [InlineData(5, "Espresso", "Bread")]
    public void Every_restaurant_has_a_drink_for_the_quest(int restaurant, string drink, string dish)
    {
        GameStage.WinFirst(20);
        GameConfigManager.Instance.tableDailyQuest.config.ForEach(row => row.action = DailyQuestAction.SERVER_DRINK);
        // One drink and two dishes are served. A score of 1 shows that the drink was recognised; a
        // dish taken for a drink would make it 2 or 3.
        AchievementManager.CountServeDishes(restaurant, 1,
            new Dictionary<string, Gameplay.ServeItemInfo> { [drink] = new() { servedCount = 1 }, [dish] = new() { servedCount = 2 } });
        Assert.Equal(1, DailyQuestManager.GetCurrentDailyQuests().Max(row => DailyQuestManager.GetModel(row).score));
    }
}
