/*
 * Runs the start of the game from the title through the loading scene into the first level, and
 * checks two rules used on the way, the comparison of versions and the reading of links. Start
 * builds a stage on the StartGame scene, taps play and hands the stage to the test, which disposes
 * it. The other tests build their own stage or need none.
 */
using Gameplay;

namespace SkilletStorm.Tests.Shell;

public sealed class StartUpTests
{
    static TestStage Start(string? data = null)
    {
        var stage = new TestStage("StartGame", data, Content.FindFolder(), typeof(GameManager).Assembly);
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        // Play is visible before the title takes taps. Without this wait the tap would be lost, as
        // Play_waits_for_the_title_to_clear shows.
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        return stage;
    }

    [Fact]
    public void A_new_player_comes_from_the_title_into_the_first_level()
    {
        using var stage = Start();
        stage.Until(() => Scenes.Active == SceneName.SCENE_DOWNLOAD_DATA, 5, "in the loading scene");
        Assert.NotNull(Scenes.First<Afterimage>()); // the title fades over it
        stage.Advance(0.3);
        Assert.Null(Scenes.First<Afterimage>());
        stage.Until(() => Scenes.Active == SceneName.SCENE_BLANK, 40, "in the level's scene");
        Assert.NotNull(Scenes.First<Afterimage>());
        Assert.False(GameStartPoint.Instance.IsFirstTimeUser);
        stage.Advance(3);
        Assert.Equal((1, 1), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel));
        Assert.Equal(Screen.Width, GameManager.Instance.Node.Find("uiCheatCanvasParent")!.Size.X); // the testers' tabs hang on its edge
        Assert.Single(stage.Log, line => line.Text.StartsWith("Event GamePlayStart", StringComparison.Ordinal));
        Assert.DoesNotContain(stage.Log, line => line.Text.StartsWith("Event ", StringComparison.Ordinal) && line.Text.Contains("_Error", StringComparison.Ordinal));
    }

    [Fact]
    public void A_link_reaches_the_game_at_the_title_and_later()
    {
        using var stage = Start();
        // This link comes just after the tap on play, and its action must survive the scene
        // changes that follow; the later one replaces it at once.
        stage.Host.OpenLink("skilletstorm://open?evt_wt=1");
        stage.Until(() => Scenes.Active == SceneName.SCENE_BLANK, 40, "in the level's scene");
        Assert.Equal(DEEP_LINK_ACTION.EVENT_WORLD_TOUR, GameManager.Instance.deepLinkAction);
        stage.Host.OpenLink("skilletstorm://open?evt_ct=1");
        Assert.Equal(DEEP_LINK_ACTION.EVENT_CT, GameManager.Instance.deepLinkAction);
    }

    [Fact]
    public void Play_waits_for_the_title_to_clear()
    {
        using var stage = new TestStage("StartGame", null, Content.FindFolder(), typeof(GameManager).Assembly);
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        stage.Advance(4);
        Assert.Equal(SceneName.SCENE_START_GAME, Scenes.Active);
    }

    /// <summary>
    /// True means that other is newer than old. Parts are compared as numbers, so 1.10 beats 1.9;
    /// an extra part counts even when it is zero, so 1.2.0 beats 1.2. Text that is no version gives
    /// false.
    /// </summary>
    [Theory]
    [InlineData("1.2", "1.2.0", true)]
    [InlineData("1.10", "1.9", false)]
    [InlineData("1.2.3", "1.3", true)]
    [InlineData("1.2", "1.2", false)]
    [InlineData("1.2", "new", false)]
    public void The_newer_version(string old, string other, bool newer) => Assert.Equal(newer, UpdateVersionController.compareString(old, other));

    [Theory]
    [InlineData("storm://open?evt_wt=1", DEEP_LINK_ACTION.EVENT_WORLD_TOUR)]
    [InlineData("storm://open?other=1", DEEP_LINK_ACTION.NONE)]
    [InlineData("storm://open", DEEP_LINK_ACTION.EVENT_CT)]
    [InlineData("storm://open?gift_code=1", DEEP_LINK_ACTION.GIFT_CODE)]
    public void Links_ask_for_an_event(string url, DEEP_LINK_ACTION action)
    {
        using var stage = new TestStage();
        var manager = new Node("GameManager") { Active = false }.Add<GameManager>();
        // The start value tells keeping from clearing: a link without a query leaves EVENT_CT
        // alone, while an unknown query sets NONE.
        manager.deepLinkAction = DEEP_LINK_ACTION.EVENT_CT;
        manager.onDeepLinkActivated(url);
        Assert.Equal(action, manager.deepLinkAction);
    }
}
