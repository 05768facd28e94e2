/*
 * Checks how a level ends: by its clock, by a failure, by the player giving up, or by its kitchen
 * being unloaded. A test enters a level, forces the situation through GameplayManager, lets time
 * pass and then looks at the popup in front and at the static state of the level. Press and Warn
 * move through the popups as a player would, and Front names the popup that is showing. OpenBook
 * sets up the event that makes giving up cost something, which changes the path through the
 * popups.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>The last seconds of a level, the ways to give it up, and what it must not leave to the next.</summary>
public sealed class LevelEndTests : IDisposable
{
    const string Path = "Prefabs/UI/GamePlay/";
    /// <summary>
    /// xUnit creates a new instance of the class for each case, so no two cases share a stage, and
    /// Dispose closes it even after a failed check.
    /// </summary>
    readonly LevelStage game = new();

    static GameplayManager Level => GameplayManager.Instance;
    static List<OrderFoodPanel> Orders => CustomersManager.Instance.CurrentActiveBubbles();
    /// <summary>
    /// The type name of the popup that is showing, or null when there is none, so a missing popup
    /// is a normal value to compare and not an exception.
    /// </summary>
    static string? Front => Level.IsShowingGameplayPopup ? GameplayPopupBaseController.Instance!.GetType().Name : null;

    public void Dispose() => game.Dispose();

    void Press(string button)
    {
        // A popup needs a moment to come in before it can be pressed, and another half second
        // afterwards to react.
        game.Stage.Advance(1);
        List<Button> buttons = [];
        GameplayPopupBaseController.Instance!.Node.AllBelow(buttons);
        // Single fails when no button or more than one has this name, so a press can never land on
        // the wrong one unnoticed.
        game.Stage.Tap(buttons.Single(one => one.Node.Name == button).Node);
        game.Stage.Advance(0.5);
    }

    void Warn()
    {
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT, hideFocus: true);
        game.Stage.Advance(0.1);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void After_the_clock_only_a_missed_goal_can_lose_the_level(bool burns, bool isGoalReached)
    {
        game.Enter(1, 30);
        game.Stage.Until(() => Orders.Count > 0, 20);
        if (isGoalReached) GameplayManager.Coin = 5000;
        // The real clock is replaced by one of a single second, so the closing phase begins soon.
        Countdown.StopAll(COUNTDOWN_TAG.GAMEPLAY);
        Level.SetupAndStartCountdownTimer(1);
        game.Stage.Until(() => Level.IsEnding, 3);
        // Taken once the level is ending: from here on patience must stand still, whatever goes
        // wrong.
        var patience = Orders[0].BarFillAmount;
        // Both kinds of failure come after the clock has run out, where neither may lose the level
        // by itself.
        if (burns) Level.OnBurnt(RestaurantController.Instance!.TryGetHierachyItem("Grill")!.GetPart(0));
        else Level.OnOrderTimeOver(Orders[0].Name);
        game.Stage.Advance(1);
        Assert.Equal(patience, Orders[0].BarFillAmount);
        game.Stage.Advance(3);
        if (!isGoalReached) Assert.Equal(MODE_GAMEPLAY.TIME, Level.CurrentWarningPopupType); // and no other payment before it
        // With the goal reached the level is won and no popup is in the way. With the goal missed
        // it is not won, and an offer is showing.
        Assert.Equal((isGoalReached, !isGoalReached), (GameplayManager.PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE.WON, Front != null));
    }

    /// <summary>The kitchen may still be jumping up.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(1)]
    public void What_a_kitchen_has_planned_goes_with_it(double seconds)
    {
        game.Enter(1, 30);
        game.Stage.Until(() => GameplayManager.LevelStarted, 5);
        game.Stage.Advance(seconds);
        var isLate = false;
        // Due in half a second, but the kitchen is unloaded at once. After a whole second the
        // callback must still not have run.
        GameplayTweenManager.Delay(0.5f, () => isLate = true, null);
        LoadRestaurantManager.Instance.CheckAndUnloadPreviousRest(true);
        game.Stage.Advance(1);
        Assert.False(isLate);
    }

    [Fact]
    public void No_pause_lies_under_an_end_screen()
    {
        Scenes.Load(SceneName.SCENE_BLANK);
        game.Enter(1, 9);
        Warn();
        Press("btnClose");
        // The same call opens the pause in a running level, as the second half of the test shows.
        // Here the player has already turned down the warning, so it must open nothing.
        Level.UI.OnGameFocus(true);
        Assert.Null(Front);

        game.Enter(1, 9);
        Level.UI.OnGameFocus(true);
        Assert.Equal(nameof(PauseController), Front);
        // The other order: the pause is there first, and the end of the level has to take it away.
        Level.OnLevelCompleted(true);
        Assert.Null(Front);
    }

    [Fact]
    public void Coins_of_a_half_served_order_and_boosters_in_flight_end_with_the_level()
    {
        game.Enter(1, 9);
        game.Stage.Until(() => Orders.Count > 0, 20);
        var order = Orders[0];
        order.CurrentCoin = 5;
        Level.OnActiveBoosts(BOOST_TYPE.LOLLIPOP, false, false);
        // After 0.2 seconds the lollipop is still flying. Finding its image first makes sure that
        // its absence later means something.
        game.Stage.Advance(0.2);
        var flying = Level.UI.configs!.boostEffectFather;
        Assert.NotNull(flying.GetBelow<Image>());
        Level.OnBreak(false, false, false);
        Assert.Equal(0, order.CurrentCoin);
        Assert.Null(flying.GetBelow<Image>());
    }

    /// <summary>The book of secret meals counts the level, or nothing does.</summary>
    [Theory]
    [InlineData("leave", false, "btnYes", "goes on")]
    [InlineData("leave", false, "btnNo", "left")]
    [InlineData("leave", true, "continueButton", "goes on")]
    [InlineData("leave", true, "btnClose", "left", 9)]
    [InlineData("warning", true, "continueButton", nameof(NSCPopupController))]
    [InlineData("warning", true, "btnClose", "lost", 4)] // the rest is paid all the same
    [InlineData("key", true, "continueButton", "goes on")]
    [InlineData("key", true, "btnClose", "quits")]
    [InlineData("key", false, "", "quits")]
    [InlineData("key over a warning", true, "", "quits")]
    [InlineData("notice", false, "btnKeep", "goes on")]
    [InlineData("notice", false, "btnClose", "quits")]
    public void Who_gives_up_is_shown_what_is_at_stake(string way, bool isCounted, string answer, string end, int coins = 0)
    {
        game.Enter(1, 9);
        GameplayManager.Coin = 9;
        // With the book open, giving up leads to one more question by DontGiveUpController.
        // Without it the usual popups decide.
        if (isCounted) OpenBook();
        if (way is "leave" or "key") Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        else if (way == "notice") Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.NOTICE_LOSE, true);
        else Warn();
        // The key cases use the back key instead of a button, and "key over a warning" has come
        // through Warn above. The notice is itself the question, so nothing is pressed to reach
        // it.
        if (way.StartsWith("key", StringComparison.Ordinal)) GameManager.Instance.OnPressClosed();
        else if (way != "notice") Press(way == "leave" ? "pausePopupBackButton" : "btnClose");
        // The usual question about leaving is answered first, and only then comes the one about
        // what is at stake.
        if (way == "leave" && isCounted) Press("btnNo");
        // An empty answer means that the game must quit without asking anything.
        if (answer != "")
        {
            // The level has to stay paused while the question is open, whichever popup asks it.
            Assert.Equal((isCounted, BOOL_EXTRA.TRUE), (Front == nameof(DontGiveUpController), GameplayManager.IsPausedOrStoppedAllMotions));
            List<Label> texts = [];
            GameplayPopupBaseController.Instance!.Node.AllBelow(texts);
            // The first number is what the player would take along: all 9 coins when leaving, but
            // only 4 after a warning. Rows without an amount skip this check.
            if (coins > 0) Assert.Equal($"{coins}", texts.First(text => text.Node.Name == "number").Text);
            Press(answer);
        }
        game.Stage.Advance(2.5);
        // The order of the tests decides the word: quitting comes first, then the lose screen,
        // then a level that is no longer started. A level still started but not running is named
        // by its popup, such as NSCPopupController.
        Assert.Equal(end, App.IsQuitting ? "quits" : PopupManager.Instance.IsActivePopup(Path + "UIGameLose") ? "lost" : !GameplayManager.LevelStarted ? "left"
            : GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.FALSE ? "goes on" : Front);
    }

    [Theory]
    [InlineData("new", 2)]
    [InlineData("lost", 1)]
    [InlineData("won", 1)]
    public void Only_a_golden_star_that_would_come_is_at_stake(string level, int things)
    {
        game.Enter(1, 9);
        if (level == "lost") GameUtils.GetDataRest(1).AddToGameLoseData("9_1");
        if (level == "won") GameStage.Player.SetLevelStage(1, 9, 1);
        const RirarerEdedu.EVENT_TYPE Gala = RirarerEdedu.EVENT_TYPE.GOLDEN_STAR_GALA;
        // The star's score comes from the level itself, while championScore is fixed at 1. A new
        // level therefore shows two numbers, and one lost or won before shows only the champion's.
        DontGiveUpController.Ask(GAMEPLAY_POPUP_TYPE.LOST_HEART, new() { krEventType = Gala, krScore = Level.GetCurrentEventKRScore(Gala), championScore = 1 });
        List<Label> texts = [];
        GameplayPopupBaseController.Instance!.Node.AllBelow(texts);
        Assert.Equal(things, texts.Count(text => text.Node.Name == "number"));
    }

    /// <summary>
    /// Prepares the event in the order it needs: renew it, set its unlock level to 28, win that
    /// many levels, save the record as joined, and only then initialize its data.
    /// </summary>
    static void OpenBook()
    {
        TsmEvent.EventManager.Renew();
        GameConfigManager.Instance.tableTsmEvent.unlock_at = new(1, 28, 1);
        GameStage.WinFirst(28);
        var record = GameStage.Data.dataTsmEvent.GetModelData(TsmEvent.EventManager.eventID);
        record.join = 1;
        GameStage.Data.dataTsmEvent.SaveModelData(record);
        TsmEvent.EventManager.InitializeDataIfNeed();
    }
}
