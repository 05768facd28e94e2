/*
 * Plays levels from the start to a win, a loss or a warning and checks how they end. Each test
 * enters a level through LevelStage, often with a Row of its own that replaces the level's rules,
 * and then lets a LevelPlayer work, taps by itself or just waits. The results are read from the
 * static state of GameplayManager and from the popup that is open. Since that state is shared, a
 * test that needs a second level enters again instead of making a second stage.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>Levels of the first restaurant, with other rules where a test needs them.</summary>
public sealed class WholeLevelTests : IDisposable
{
    readonly LevelStage game = new();
    public void Dispose() => game.Dispose();

    static GameplayManager Loop => GameplayManager.Instance;
    /// <summary>
    /// The defaults make a level that can be won: 5 customers, patience 60 and a goal of 10. Tests
    /// shorten the patience to bring about a loss, or give seconds where the clock is to end it.
    /// </summary>
    static GameplayDataRow Row(int rules, int goal = 10, int patience = 60, int seconds = 0, int customers = 5) => new()
    {
        isFinish = rules, winScore = goal, timeLevel = seconds, timeInit = 3, timeCusWait = patience, timeBar = 100, convertCoinRatio = 1, delayFirstCus = 1,
        numCus = customers,
    };

    LevelPlayer Player => new(game.Stage);

    [Theory]
    [InlineData(1, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS, 0, 5)] // customers leave one by one
    [InlineData(3, PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED, 1, 5)] // the first one ends it
    [InlineData(33, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_LIKE, 0, 5)]
    [InlineData(21, PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH, 0, 5)]
    public void Who_serves_nobody_loses(int rules, PREVIOUS_GAMEPLAY_STATE reason, int fewest, int most)
    {
        game.Enter(1, 1, row: Row(rules, patience: 15));
        // The player is told of no orders and so serves nobody. A patience of 15 runs out long
        // before the 200 are over.
        new LevelPlayer(game.Stage) { Orders = () => [] }.Play(200);
        Assert.False(GameplayManager.LevelStarted);
        Assert.Equal(reason, GameplayManager.PreviousGameplayState);
        // Under rule 3 a customer leaving is itself the end, so at least one must be counted. The
        // other rules allow anything up to the 5 customers of the row.
        Assert.InRange(GameplayManager.CusLeavedCount2, fewest, most);
        Assert.True(Input.Enabled);
    }

    [Fact]
    public void An_endless_run_goes_from_step_to_step_until_a_rule_is_broken()
    {
        game.Enter(1, 0);
        Player.Play(150);
        Assert.True(GameplayManager.LevelStarted && GameplayManager.CurrentLevel > 1,
            $"{GameplayManager.PreviousGameplayState} in step {GameplayManager.CurrentLevel} with {GameplayManager.Coin} coins");
        // Nobody plays any more from here on, so the run must end by a guest who leaves or by food
        // that burns.
        game.Stage.Until(() => !GameplayManager.LevelStarted, 120, "over");
        Assert.True(GameplayManager.PreviousGameplayState is PREVIOUS_GAMEPLAY_STATE.CUS_LEAVED or PREVIOUS_GAMEPLAY_STATE.BURNT);
    }

    [Fact]
    public void The_clock_ends_a_level_after_what_is_owed_was_paid()
    {
        game.Enter(1, 1, row: Row(2, seconds: 40));
        Assert.True(Player.Play());
        // No time left shows that the clock ended the level, and not the goal of 10, which may be
        // reached earlier.
        Assert.Equal(0, Loop.RemainTime);
    }

    [Theory]
    [InlineData(1, BOOST_TYPE.NMC)] // nobody is served and everybody has gone
    [InlineData(2, BOOST_TYPE.NMT)] // the time is up
    [InlineData(3, BOOST_TYPE.NSC)] // somebody waits too long
    [InlineData(8, BOOST_TYPE.NSC)] // food burns
    [InlineData(7, BOOST_TYPE.NSC)] // food is thrown away
    public void A_booster_gives_another_chance_and_the_level_can_still_be_won(int rules, BOOST_TYPE booster)
    {
        GameStage.Data.currency.SetBooster(booster, 1);
        // For rules 7 and 8 the guests wait 90, so that none is lost before the food is spoiled.
        // For the others 15 is short enough to break the rule, and rule 2 gets a clock of 20.
        game.Enter(1, 5, row: Row(rules, patience: rules is 7 or 8 ? 90 : 15, seconds: rules == 2 ? 20 : 0, customers: 9));
        if (rules is 7 or 8)
        {
            game.Stage.Advance(2);
            Press("PattyTray");
            game.Stage.Until(() => Grill.AnimationName == "cooked", 12);
            // Rule 7 needs the cooked patty pressed twice to throw it away. For rule 8 it is left
            // lying, and burns during the wait below.
            if (rules == 7) Press("Grill", 2);
        }
        game.Stage.Until(() => Loop.IsShowingGameplayPopup, 120, "asked");
        game.Stage.Advance(5); // to read why
        Assert.Equal(BOOL_EXTRA.TRUE, GameplayManager.IsPausedOrStoppedAllMotions);
        game.Stage.Tap(Screen.FromWorld(GameplayPopupBaseController.Instance!.ButtonWolrdPosition));
        game.Stage.Until(() => GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.FALSE, 5, "running again");
        // The one booster put in at the beginning must be gone: the second chance was paid for,
        // and the level goes on.
        Assert.Equal((0, true), (GameStage.Data.currency.GetBooster(booster), GameplayManager.LevelStarted));
        // A burnt patty left on the grill would mean that the rescue did not clear away its cause.
        Assert.NotEqual("burnt", Grill.AnimationName);
        Assert.True(Player.Play(), $"{GameplayManager.PreviousGameplayState} with {GameplayManager.Coin} coins");
    }

    [Fact]
    public void A_warning_waits_for_a_purchase_and_takes_the_place_of_a_pause()
    {
        game.Enter(1, 5);
        game.Stage.Advance(3);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, true, boost: BOOST_TYPE.LOLLIPOP);
        game.Stage.Advance(1);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true); // nobody asks twice for that
        // The shop stays in front although a warning and a pause were asked for meanwhile; the
        // warning shows only after it is closed.
        Assert.IsType<UIBuyBoostGameplay>(GameplayPopupBaseController.Instance);
        game.Stage.Tap(GameplayPopupBaseController.Instance!.btnClose!.Node);
        game.Stage.Until(() => GameplayPopupBaseController.Instance is NSCPopupController, 5, "warned");

        // Entering again clears the open popups, so the warning of the first half cannot be
        // mistaken for that of the second.
        game.Enter(1, 5);
        game.Stage.Advance(3);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        game.Stage.Advance(1);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_TRASH);
        Loop.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT); // one is enough
        game.Stage.Until(() => GameplayPopupBaseController.Instance is NSCPopupController, 5, "warned");
        // Of two warnings the first one counts. Turning it down must therefore lose for TRASHED
        // and not for the burnt food.
        Assert.Equal(MODE_GAMEPLAY.NO_TRASH, Loop.CurrentWarningPopupType);
        game.Stage.Advance(5);
        game.Stage.Tap(GameplayPopupBaseController.Instance!.btnClose!.Node);
        game.Stage.Until(() => !GameplayManager.LevelStarted, 5, "lost");
        Assert.Equal(PREVIOUS_GAMEPLAY_STATE.TRASHED, GameplayManager.PreviousGameplayState);
    }

    /// <summary>The second press comes while the ladle still moves.</summary>
    [Theory]
    [InlineData(2, "StockPot", "ready_3", "Bowl", "Noodles", "Soup Soup")]
    [InlineData(5, "IceCart", "ready_2", "Cone", "empty", "Gelatos empty")]
    [InlineData(3, "CocoaPot", "ready_3", "Plate", "empty", "empty empty Cocoa Cocoa")]
    public void Two_quick_presses_take_two_portions(int restaurant, string pot, string full, string into, string before, string after)
    {
        game.Enter(restaurant, 20);
        game.Stage.Advance(2);
        var kitchen = RestaurantController.Instance!;
        List<string> served = [];
        // Stands in for the customers and takes every dish, so a portion that goes straight to a
        // guest is noted as well.
        kitchen.Eater = (dish, _) =>
        {
            served.Add(dish);
            return true;
        };
        var targets = kitchen.TryGetHierachyItem(into)!.Parts.Take(2).ToList();
        foreach (var target in targets)
        {
            target.SetActive(true, true);
            target.SetState(before, false, false);
        }
        // The pot is put into its full state directly, so the test needs neither ingredients nor
        // cooking time.
        kitchen.TryGetHierachyItem(pot)!.GetPart(0).SetState(full, true, false);
        Press(pot, 2);
        // First the states of the two targets, then what was served. "Gelatos empty" means both
        // portions in the first cone and none served; "empty empty Cocoa Cocoa" means both went
        // past the plates to the guests.
        Assert.Equal(after, string.Join(' ', targets.Select(target => target.ImageCollectionState).Concat(served)));
    }

    /// <summary>
    /// Looked up at each use, because a new level may bring a new kitchen. It needs a loaded
    /// restaurant with a grill.
    /// </summary>
    static HierachyItemPart Grill => RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0);

    void Press(string item, int times = 1)
    {
        // Taps the last child of the item's first part, so with several parts the others are not
        // touched.
        for (; times > 0; times--) game.Stage.Tap(Utilities.LastChild(RestaurantController.Instance!.TryGetHierachyItem(item)!.GetPart(0).go)!);
    }
}
