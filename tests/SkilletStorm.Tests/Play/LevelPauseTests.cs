/*
 * Checks that a level stands still while the player is away, in a popup or in a lesson, and that
 * it goes on afterwards. Runs is the common test for that, and RemainTime shows whether the clock
 * agrees. LookAway and LookAgain are a pair for the quit box, a lost window and a sleeping
 * computer, and PayForTime buys a second chance that is still on its way when it returns. The
 * other tests use these states to see what a popup may leave behind, and when a chance or a lesson
 * may appear.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>When a level must not run.</summary>
public sealed class LevelPauseTests : IDisposable
{
    readonly LevelStage game = new();

    static GameplayManager Level => GameplayManager.Instance;
    /// <summary>
    /// True only for FALSE. The state has a third value, USELESS, for a level that has ended, and
    /// that does not count as running either.
    /// </summary>
    static bool Runs => GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.FALSE;

    public void Dispose() => game.Dispose();

    void LookAway(string where)
    {
        if (where == "quit") game.Stage.Press(Key.Escape);
        else if (where == "window") game.Stage.Host.SetFocus(false);
        else game.Stage.Step(3600);
    }

    void LookAgain(string where)
    {
        // Comes first in all cases, since no resume is expected to work without the focus. Where
        // it was never lost, the call changes nothing for the test.
        game.Stage.Host.SetFocus(true);
        if (where == "quit")
        {
            Level.OnPressedEscape("resume");
            return;
        }
        game.Stage.Advance(0.5);
        // After a lost window or a sleep the pause must be the popup in front, otherwise the type
        // check fails before anything is resumed.
        Assert.IsType<PauseController>(GameplayPopupBaseController.Instance).OnPressed_Resume();
    }

    /// <summary>The quit box, another window or a computer that sleeps: before the first guest, in the middle, and while a paid chance flies in.</summary>
    [Theory]
    [InlineData("quit", "begins")]
    [InlineData("window", "begins")]
    [InlineData("quit", "runs")]
    [InlineData("window", "runs")]
    [InlineData("sleep", "runs")]
    [InlineData("quit", "goes on")]
    [InlineData("window", "goes on")]
    public void A_level_waits_for_who_looks_elsewhere(string where, string when)
    {
        Scenes.Load(SceneName.SCENE_BLANK);
        game.Enter(1, 30);
        game.Stage.Advance(2);
        if (when == "begins")
        {
            // The player looks away between the setup and the start, so the start itself comes
            // while nobody is watching and must not set the level going.
            Level.OnSetupLevel(true);
            LookAway(where);
            Level.OnStartGameplay(true);
        }
        else if (when == "runs") LookAway(where);
        else
        {
            // The chance is paid for but has not arrived. It may land during the two seconds that
            // follow, and even then the level has to wait.
            PayForTime();
            LookAway(where);
            game.Stage.Advance(2);
        }
        var left = Level.RemainTime;
        game.Stage.Advance(5);
        Assert.Equal((false, left), (Runs, Level.RemainTime));
        // Shows that the clock had been set and that the hour of sleep was not taken from it.
        Assert.InRange(left, 20, 500);
        LookAgain(where);
        game.Stage.Advance(2);
        // Both are needed: a level could claim to run while its clock is still stopped.
        Assert.True(Runs && Level.RemainTime < left);
    }

    void PayForTime()
    {
        GameStage.Data.currency.SetBooster(BOOST_TYPE.NMT, 1);
        // One coin short of the goal, because a chance that cannot help is not offered at all.
        GameplayManager.Coin = GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore - 1; // a little more time can help
        // The level's own clock is stopped, so that it cannot run out and bring a warning of its
        // own beside this one.
        Countdown.StopAll(COUNTDOWN_TAG.GAMEPLAY);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.TIME, hideFocus: true);
        game.Stage.Advance(1);
        game.Stage.Tap(Screen.FromWorld(GameplayPopupBaseController.Instance!.ButtonWolrdPosition));
        // The booster is gone at once, before the extra time arrives. Callers rely on this gap.
        Assert.Equal(0, GameStage.Data.currency.GetBooster(BOOST_TYPE.NMT));
    }

    [Fact]
    public void A_paid_chance_comes_also_when_its_popup_goes_too_soon()
    {
        game.Enter(1, 30);
        game.Stage.Advance(2);
        PayForTime();
        // Clears the popup right after the payment. The level must still go on, and the chance
        // must be counted once.
        PopupManager.Instance.ClearAllPopWindows();
        game.Stage.Advance(1);
        Assert.Equal((true, 1), (Runs, Level.WarningPopupShowTimesIndex_NMT));
    }

    /// <param name="missing">For the goal. Three more guests bring three likes, and of a level that has just begun all dishes are still to come.</param>
    [Theory]
    [InlineData(13, MODE_GAMEPLAY.RUSH_HOUR, 3, true)]
    [InlineData(13, MODE_GAMEPLAY.RUSH_HOUR, 4, false)]
    [InlineData(28, MODE_GAMEPLAY.CUSTOMER_NO_LEAVES, 29, true)]
    [InlineData(28, MODE_GAMEPLAY.CUSTOMER_NO_LEAVES, 30, false)]
    [InlineData(15, MODE_GAMEPLAY.TIME, 4, true)]
    [InlineData(15, MODE_GAMEPLAY.TIME, 12, false)]
    [InlineData(6, MODE_GAMEPLAY.TIME, 100, true)]
    [InlineData(6, MODE_GAMEPLAY.TIME, 189, false)] // so much is ordered, but no kitchen is so fast
    public void No_chance_is_sold_that_cannot_help(int level, MODE_GAMEPLAY warning, int missing, bool isOffered)
    {
        game.Enter(1, level);
        game.Stage.Advance(20);
        var row = GameplayDataManager.Instance.CurrentGameplayDataRow!;
        // The goal is raised where it is smaller than what is to be missing, so the counters below
        // never become negative.
        row.winScore = Math.Max(row.winScore, missing);
        // The four counters get the same value, so the gap is right whichever of them the level's
        // goal uses.
        GameplayManager.Coin = GameplayManager.LikeNumber = GameplayManager.ServedFoodNumber = GameplayManager.ServedCusNumber = row.winScore - missing;
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, warning);
        game.Stage.Advance(6);
        // Without an offer the level must be over, not stuck behind an empty screen.
        Assert.Equal((isOffered, isOffered), (GameplayPopupBaseController.Instance is WarningPopupBaseController, GameplayManager.LevelStarted));
    }

    /// <summary>The back key makes the pause go, and what the player read there must not stay over the guests.</summary>
    [Fact]
    public void Nothing_of_a_pause_covers_the_level_that_goes_on()
    {
        GameStage.Player.SetRestaurantLevels(1, 29);
        game.Enter(1, 30);
        game.Stage.Advance(2);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        game.Stage.Advance(1);
        // Opens a note on top of the pause, which is what could be left behind.
        TestStage.ButtonIn(GameplayPopupBaseController.Instance!, "btnNoteBoost").Click();
        game.Stage.Advance(1);
        // Puts the question of the back key in place of the pause. Continuing from there skips the
        // usual way out of the pause, so the note has to be cleared too.
        DontGiveUpController.Ask(DontGiveUpController.BackKey, new() { championScore = 1 });
        game.Stage.Advance(1);
        TestStage.ButtonIn(GameplayPopupBaseController.Instance!, "continueButton").Click();
        game.Stage.Advance(1);
        Assert.Equal((true, true), (Runs, PopupManager.Instance.IsNoActivePopup()));
    }

    /// <summary>The first order opens just when the player pauses, and with it the lesson about it.</summary>
    [Fact]
    public void A_lesson_does_not_end_a_pause()
    {
        game.Enter(1, 12, withLesson: true);
        // Waits for the moment when the first order starts to grow, because the lesson about it is
        // triggered by that and follows shortly after.
        game.Stage.Until(() => CustomersManager.customers_s.Values.Any(guest => guest.Panel.FatherTransform is { Active: true, LocalScale.X: > 0 }), 20);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        // The lesson comes although the level is already paused. If it did not, there would be
        // nothing to test, so the wait fails by name.
        game.Stage.Until(TutorialManager.IsBubbleActive, 3, "explained");
        game.Stage.Advance(1);
        TutorialManager.OnClickBtnOk();
        game.Stage.Advance(1);
        // Closing the lesson ends only the lesson. The pause belongs to the player and lasts until
        // it is resumed.
        Assert.Equal((false, false), (TutorialManager.HasTutorial(), Runs));
        ((PauseController)GameplayPopupBaseController.Instance!).OnPressed_Resume();
        Assert.True(Runs);
    }

    [Theory]
    [InlineData(8, true)]
    [InlineData(1, false)]
    public void The_lesson_about_burnt_food_excuses_it_only_where_it_may_burn(int rules, bool isWarned)
    {
        // The row replaces the rules of level 9. With rule 8 burnt food loses the level, and with
        // rule 1 it does not. Long patience and few demands keep other failures out of the way.
        game.Enter(1, 9, row: new() { isFinish = rules, winScore = 10, timeCusWait = 90, timeBar = 100, numCus = 11, timeInit = 3 }, withLesson: true);
        var grill = RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0);
        // The burnt state is set directly, which saves cooking and brings the lesson at once.
        grill.SetState("burnt", false, false);
        game.Stage.Advance(1);
        Assert.Equal((true, false), (TutorialManager.IsBubbleActive(), Runs));
        game.Stage.Tap(grill.go); // as the chef says
        game.Stage.Advance(2);
        // The grill is emptied in both cases. Where burning is forbidden the warning follows the
        // lesson, and elsewhere the level simply runs on.
        Assert.Equal(("empty", isWarned, !isWarned), (grill.AnimationName, GameplayPopupBaseController.Instance is NSCPopupController, Runs));
    }

    [Fact]
    public void An_umbrella_also_saves_what_is_about_to_burn()
    {
        game.Enter(1, 9);
        game.Stage.Advance(2);
        var grill = RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0);
        // A tap on the topmost patty of the tray puts it on the grill.
        game.Stage.Tap(Utilities.LastChild(RestaurantController.Instance.TryGetHierachyItem("PattyTray")!.GetPart(0).go)!);
        // Waits until the cooked animation has played to its end, the last moment before the food
        // turns burnt.
        game.Stage.Until(() => grill is { AnimationName: "cooked", IsAnimationComplete: true }, 40);
        Level.OnActiveBoosts(BOOST_TYPE.TEFLON, true, false);
        game.Stage.Advance(2);
        // Without the booster two more seconds would be enough to burn it.
        Assert.Equal("cooked", grill.AnimationName);
    }
}
