/*
 * Checks the rules of a level by arithmetic: its delayed actions, the combo chain, the pay at the
 * end, the countdown, and the cost of boosters and second chances. TestLevel provides a level with
 * a chosen goal code and time, and Wait moves its time on. The tests call GameplayManager
 * directly, not the screen, and compare counters and stock with worked-out numbers. Those counters
 * are static and build up within a test, so later checks rest on the steps before them.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>Clocks, coins, boosters and second chances of a level.</summary>
public sealed class LevelLoopTests
{
    static GameplayManager Loop => TestLevel.Loop;

    [Fact]
    public void What_a_level_plans_waits_while_it_is_paused()
    {
        using var level = new TestLevel();
        List<string> done = [];
        // The second action is planned from inside the first, so its second starts only when the
        // first has run.
        GameplayTweenManager.Delay(1, () =>
        {
            done.Add("first");
            GameplayTweenManager.Delay(1, () => done.Add("second"), null);
        }, null);
        GameplayTweenManager.Kill(GameplayTweenManager.Delay(0.5f, () => done.Add("killed"), null));
        level.Wait(0.5);
        Loop.PauseAllMotions(false, true);
        // Pausing twice and resuming once must be enough, so pauses are not counted.
        Loop.PauseAllMotions(false, true);
        // A delay of zero does not wait for the level, so it runs even during the pause.
        GameplayTweenManager.Delay(0, () => done.Add("now"), null);
        level.Wait(3);
        Assert.Equal(["now"], done);
        Loop.PauseAllMotions(false, false);
        // Half a second passed before the pause and 0.6 after it, which makes 1.1 seconds of level
        // time. The three paused seconds do not count, and the killed action never appears.
        level.Wait(0.6);
        Assert.Equal(["now", "first"], done);
        level.Wait(1);
        Assert.Equal(["now", "first", "second"], done);

        // An action that plans itself again must not run again in the same frame, or Wait would
        // never come back. There is nothing to compare: the test passes by ending.
        void Again() => GameplayTweenManager.Delay(0.001f, Again, null);
        Again(); // once in a frame
        level.Wait(0.1);
    }

    [Fact]
    public void Quick_serves_pay_more_and_more_until_the_fifth()
    {
        using var level = new TestLevel();
        // Serves come 2.5 seconds apart, which keeps the chain alive. The fifth completes it and
        // raises Combo5Count, and the sixth starts a new chain.
        for (var serve = 0; serve < 7; serve++)
        {
            Loop.HandleCombo(default);
            Assert.Equal(serve < 4 ? 0 : 1, GameplayManager.Combo5Count);
            level.Wait(2.5);
        }
        // In a chain the first two serves pay nothing, the third pays 5, and the fourth and fifth
        // pay 25 together. Seven serves thus bring 30, and the number 3 is that of the next serve.
        Assert.Equal((30, 3), (GameplayManager.Coin, GameplayManager.ComboNumber));
        // Together with the last wait this makes 3.5 seconds, so the chain is broken and the next
        // serve counts as a first one, which pays nothing.
        level.Wait(1); // too late for the third
        Loop.HandleCombo(default);
        Assert.Equal(30, GameplayManager.CoinByCombo);

        Loop.PauseAllMotions(false, true); // a pause does not end a chain
        level.Wait(5);
        Loop.PauseAllMotions(false, false);
        Loop.HandleCombo(default);
        Loop.HandleCombo(default);
        // The two serves after the pause are the second and third of the chain, so only the third
        // adds its 5.
        Assert.Equal(35, GameplayManager.CoinByCombo);

        Loop.IsUsingBoost_Combo = true;
        Loop.HandleCombo(default);
        level.Wait(4); // too late without the booster
        Loop.HandleCombo(default);
        // With the booster a gap of four seconds still holds the chain. These were its fourth and
        // fifth serves, which add 25 to the 35.
        Assert.Equal(60, GameplayManager.CoinByCombo);
    }

    [Theory]
    [InlineData(1, 9, 9)] // coins
    [InlineData(21, 7, 52)] // dishes, 5 coins each, and the combos
    [InlineData(33, 4, 37)] // likes
    [InlineData(9, 3, 39)] // customers, 10 coins each on top
    public void The_goal_decides_what_counts_and_what_is_paid(int code, int reached, int coins)
    {
        // The goal starts one above what is reached, and is then lowered by one to show the exact
        // border between not won and won.
        using var level = new TestLevel(code, reached + 1);
        (GameplayManager.Coin, GameplayManager.ServedFoodNumber, GameplayManager.LikeNumber, GameplayManager.ServedCusNumber, GameplayManager.CoinByCombo) =
            (9, 7, 4, 3, 17);
        Assert.False(Loop.CurrentIsWin);
        GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore = reached;
        Assert.True(Loop.CurrentIsWin);
        // Dishes give 7 * 5 + 17 = 52 and likes 4 * 5 + 17 = 37, in place of the 9 coins held.
        // Customers add to them: 9 + 3 * 10 = 39. Where coins are the goal, nothing is added.
        Loop.AddCoinLevelCompleted();
        Assert.Equal(coins, GameplayManager.Coin);
    }

    [Fact]
    public void The_clock_stands_during_happy_hour_and_while_the_level_is_paused()
    {
        using var level = new TestLevel(code: 2, seconds: 60);
        Loop.SetupAndStartCountdownTimer(60);
        level.Wait(5.1);
        Assert.Equal(55, Loop.RemainTime);
        Loop.OnActiveBoosts(BOOST_TYPE.HAPPY_HOUR, false, false);
        level.Wait(4);
        // Four of the ten seconds are used up, so six are left.
        Assert.Equal("00:06", Loop.UI.BoostHappyHourCountdownText);
        Loop.PauseAllMotions(false, true);
        level.Wait(20);
        Loop.PauseAllMotions(false, false);
        // Happy hour has now run for 9.5 seconds without the 20 paused ones. It is still on, and
        // the clock has not moved from 55.
        level.Wait(5.5);
        Assert.Equal((55, true), (Loop.RemainTime, Loop.IsUsingBoost_HappyHour));
        // The first half second finishes happy hour, and the other 5.1 take the clock from 55 to
        // 50.
        level.Wait(5.6);
        Assert.Equal((50, false), (Loop.RemainTime, Loop.IsUsingBoost_HappyHour));
    }

    [Fact]
    public void Boosters_cost_one_unless_they_were_chosen_as_unlimited_and_still_are()
    {
        using var level = new TestLevel();
        var bag = GameStage.Data.currency;
        foreach (var type in new[] { BOOST_TYPE.MONEY_MAKER, BOOST_TYPE.TEFLON, BOOST_TYPE.COMBO }) bag.SetBooster(type, 5);
        // Money maker stays unlimited for two minutes and combo for three seconds, while teflon
        // has no unlimited time at all, although the flags below claim it for all three.
        bag.SetBoosterUnlimit(BOOST_TYPE.MONEY_MAKER, 120);
        bag.SetBoosterUnlimit(BOOST_TYPE.COMBO, 3);
        Loop.IsLimitTimeBoost_MoneyMaker = Loop.IsLimitTimeBoost_Teflon = Loop.IsLimitTimeBoost_Combo = true;
        Loop.OnPausePopupButtonPressed_Resume(true, true, false, true, false, false);
        // A second resume with the same choices must not charge again.
        Loop.OnPausePopupButtonPressed_Resume(true, true, false, true, false, false);
        // Only teflon is paid for, 5 to 4, because its claim to be unlimited does not hold, and
        // its flag is taken back.
        Assert.Equal((5, 4, 5), (bag.GetBooster(BOOST_TYPE.MONEY_MAKER), bag.GetBooster(BOOST_TYPE.TEFLON), bag.GetBooster(BOOST_TYPE.COMBO)));
        Assert.Equal((true, false), (Loop.IsLimitTimeBoost_MoneyMaker, Loop.IsLimitTimeBoost_Teflon));
        Assert.Equal([1, 1], new[] { 1, 2 }.Select(use => GameStage.Data.achievement.GetAchievementData(use).Score)); // both were used
        // The money maker is at work: a dish of 10 coins brings 13.
        Assert.Equal(13, Loop.GetFinalCoinByFood(new() { coins = 10 }));

        Loop.PauseAllMotions(false, true); // unlimited time goes on
        level.Wait(3.5);
        // Three and a half seconds are more than the three that combo had, although the level
        // stood still.
        Assert.False(Loop.IsUsingBoost_Combo);
    }

    [Fact]
    public void Another_chance_costs_a_booster_or_else_more_gems_each_time()
    {
        using var level = new TestLevel(code: 2, seconds: 60);
        var prices = GameConfigManager.Instance.tableGlobal.gemsToContinueWhenNMT;
        var bag = GameStage.Data.currency;
        bag.SetBooster(BOOST_TYPE.NMT, 1);
        // One gem short of two chances: enough for the first price, but not for the second after
        // it.
        bag.SetGem(prices[0] + prices[1] - 1);
        Loop.CurrentWarningPopupType = MODE_GAMEPLAY.TIME;

        Assert.True(Loop.OnWarningPopupButtonPressed_Deal(out var price, out var boosterUsed, out var goOn, false));
        // The booster is used before any gems, and int.MaxValue stands for a price that was not
        // asked.
        Assert.Equal((int.MaxValue, true, 0), (price, boosterUsed, bag.GetBooster(BOOST_TYPE.NMT)));
        goOn!();
        // The deal only takes the payment. The 30 seconds come when the returned action is called.
        Assert.Equal(30, Loop.RemainTime);

        Assert.True(Loop.OnWarningPopupButtonPressed_Deal(out price, out boosterUsed, out goOn, false));
        Assert.Equal((prices[0], false, prices[1] - 1), (price, boosterUsed, bag.Gems));
        goOn!();
        // A refusal returns no action and takes nothing, but still reports the price that was
        // missing.
        Assert.False(Loop.OnWarningPopupButtonPressed_Deal(out price, out _, out goOn, false));
        Assert.Equal((prices[1], prices[1] - 1), (price, bag.Gems));
        Assert.Null(goOn);
    }

    [Fact]
    public void Tutorials_are_seen_one_by_one_or_up_to_a_level()
    {
        using var level = new TestLevel();
        var books = APIManager.Instance;
        (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) = (3, 12, 1);
        Assert.False(books.IsFinishedTutorial());
        books.SetFinishedTutorial(TutorialEvent.None);
        Assert.True(books.IsFinishedTutorial(TutorialEvent.None, 3, 12, 1));
        // The key is built from restaurant, level and class.
        Assert.Equal(1, GameStage.Data.tutorial.GetInt("gameplay_3_12_1"));

        GameplayManager.CurrentLevel = 10;
        Assert.False(books.IsFinishedTutorial());
        // The last argument marks everything up to this level as finished: level 10 then counts as
        // done, and level 11 does not.
        books.SetFinishedTutorial(TutorialEvent.None, 3, 10, 1, true);
        Assert.True(books.IsFinishedTutorial());
        GameplayManager.CurrentLevel = 11;
        Assert.False(books.IsFinishedTutorial());
        // In an endless run lessons count as finished, whatever was saved. The flag is static, so
        // it is set back before the next check.
        GameplayManager.IsEndless = true;
        Assert.True(books.IsFinishedTutorial());
        GameplayManager.IsEndless = false;

        // A named event is saved under its own name, apart from the level, so finishing one kind
        // says nothing about the other.
        Assert.False(books.IsFinishedTutorial(TutorialEvent.ComboUnlocked));
        books.SetFinishedTutorial(TutorialEvent.ComboUnlocked);
        Assert.Equal(1, GameStage.Data.tutorial.GetInt("gameplay_ComboUnlocked"));
    }
}
