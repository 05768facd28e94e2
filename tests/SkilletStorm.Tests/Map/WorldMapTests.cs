/*
 * Drives the real map scene with drags, taps and clicks, and reads the outcome from its
 * singletons: MapController, WorldMapUIController, WorldMapController and PopupManager. A test
 * first prepares the save, then calls Enter, because the map decides on opening which island,
 * popup or animation comes first. Animations and delayed popups need stage time, so actions are
 * followed by Stage.Advance or Stage.Until before the result is checked. Where a check comes
 * without such a wait, the immediate state is the point.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>The map as the player sees it: the scene itself, swiped and tapped.</summary>
public sealed class WorldMapTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();
    readonly List<int> visited = [];

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    static MapController Map => MapController.Instance;
    static WorldMapUIController Panels => WorldMapUIController.Instance;

    void Enter()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(1);
        // Subscribed only after the scene has loaded and run for a second, so visited holds the
        // changes made by the player and not the opening of the map.
        WorldMapController.onMapChangeEvent += visited.Add;
    }

    /// <summary>
    /// With way 1 the finger goes from right to left, which leads to the next island; -1 leads
    /// back. The two seconds let the page settle.
    /// </summary>
    void Swipe(int way)
    {
        Stage.Drag(new(Screen.Width / 2 + way * 500, 700), new(Screen.Width / 2 - way * 500, 700));
        Stage.Advance(2);
    }

    /// <summary>
    /// Wins every level, opens the next restaurant and marks its opening gift as taken, so that the
    /// map does not start with the clearing mist. Tests that want the mist set ClaimRewardOpen back
    /// to 0. The restaurant needs a successor, since the last one has -1 for next.
    /// </summary>
    static void Finish(int restaurant)
    {
        DataManager.GetInstance().SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
        var next = APIItemMapSupport.GetRestUnlockByIdRest(restaurant);
        APIItemMapSupport.UpdateKeyUnlockForRest(next);
        GameUtils.GetDataRest(next).ClaimRewardOpen = 1;
    }

    /// <summary>A closed restaurant that becomes the current one hands out its gift and shows no way to play.</summary>
    [Fact]
    public void ASwipeShowsAClosedRestaurantButDoesNotGoThere()
    {
        Enter();
        Swipe(1);
        Assert.Empty(visited);
        // Restaurants are counted by id from 1, the shown page from 0, so restaurant 2 goes with
        // page 1 below.
        Assert.Equal((1, 0f), (GameplayManager.CurrentRestaurant, WorldMapController.Instance.Shown));

        // Finished while the scene is open: the same swipe must now succeed without a reload.
        Finish(1);
        Swipe(1);
        Assert.Equal([2], visited);
        Assert.Equal((2, 1f), (GameplayManager.CurrentRestaurant, WorldMapController.Instance.Shown));
        Assert.Distinct(WorldMapController.Instance.listItemsComponent.Select(island => island.Node.WorldPosition.X));
        Swipe(1);
        Assert.Equal(2, GameplayManager.CurrentRestaurant);
        Stage.Tap(Panels.btnPrevious.Node);
        Stage.Advance(2);
        Assert.Equal([2, 1], visited);
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(77, 1)]
    [InlineData(0, 2)]
    public void TheMapOpensWhereThePlayerWas(int saved, int shown)
    {
        Finish(1);
        // With 0 nothing is written, and the map falls back to the restaurant that was opened
        // last. An id that does not exist, such as 77, leads to the first one instead.
        if (saved != 0) DataUtils.SetInt("latest_played_restaurant", saved);
        Enter();
        Assert.Equal(shown, GameplayManager.CurrentRestaurant);
    }

    /// <summary>Back from a level that was won, the effect of the win starts the popups, not the map.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void TheMapStartsItsPopupsUnlessALevelWasWon(bool isWon, int passes)
    {
        MapController.IsBackFromRestaurantScene = isWon;
        Enter();
        // Each pass over the popups leaves this line in the log, so counting lines counts passes.
        Assert.Equal(passes, Stage.Log.Count(line => line.Text == "CanAutoPopLists"));
        Assert.False(MapController.IsBackFromRestaurantScene);
        Assert.True(PopupManager.Instance.IsNoActivePopup());
    }

    /// <summary>The panels that come back while they are still leaving must not end up frozen or away.</summary>
    [Fact]
    public void PanelsThatAreCalledBackHalfwayStay()
    {
        Enter();
        int hidden = 0, shown = 0;
        WorldMapUIController.OnHideCanvasCompleted += () => hidden++;
        Panels.HideCanvas();
        // Short enough to catch the panels on their way out, so the hiding never completes and
        // hidden stays 0.
        Stage.Advance(0.2);
        Panels.ShowCanvas(() => shown++);
        Assert.Equal(0, shown);
        Stage.Advance(1);
        Assert.Equal((0, 1, false), (hidden, shown, Panels.IsHideCanvas));
        // Panels that are already there must still run the callback, or a caller waiting for it
        // would hang.
        Panels.ShowCanvas(() => shown++);
        Stage.Advance(1);
        Assert.Equal(2, shown);
    }

    [Fact]
    public void APopupOpenedWhileAnotherClosesKeepsThePanelsAway()
    {
        Enter();
        // The second notice opens from the closing callback of the first, the moment at which the
        // panels would otherwise return.
        UIUtils.UnexpectErrorNotice(onHideCallBack: () => UIUtils.NoInternetNotice());
        Stage.Advance(0.5);
        Assert.True(Panels.IsHideCanvas);
        Close("");
        Assert.True(Panels.IsHideCanvas);
        Close("no_internet");
        Assert.False(Panels.IsHideCanvas);
    }

    /// <summary>
    /// The suffix completes the prefab path and so picks one of the two message boxes: empty for
    /// the error, "no_internet" for the other.
    /// </summary>
    void Close(string suffix)
    {
        PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox" + suffix)!.btnYes.Click();
        Stage.Advance(0.5);
    }

    [Fact]
    public void AnIslandThatOpensBehindAPopupHasNoSignAfterwards()
    {
        Enter();
        Assert.Equal(1, Signs());
        Panels.HideCanvas();
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        Panels.ShowCanvas(null);
        // Counted without advancing the stage: showing the panels has to refresh the signs at
        // once.
        Assert.Equal(0, Signs());

        static int Signs()
        {
            List<Label> texts = [];
            Scenes.All(texts);
            return texts.Count(text => text.Node.Name == "txtSign");
        }
    }

    /// <summary>The mist clears, the gift is shown, and the player has it once it was taken: not before, and not again.</summary>
    [Fact]
    public void ARestaurantThatWasJustOpenedGivesItsGiftOnce()
    {
        Finish(1);
        var opened = GameUtils.GetDataRest(2);
        // Undoes what Finish has marked, so the gift is still owed. The day's bonus is claimed
        // next, to keep the calendar from coming up as well.
        opened.ClaimRewardOpen = 0;
        DailyBonusManager.Claim();
        var coins = opened.Coins;
        Enter();
        Assert.True(Map.isPlayAnimUnlockRest && Panels.IsHideCanvas);
        Stage.Until(() => !Map.isPlayAnimUnlockRest, 10);
        Stage.Advance(1);
        var gift = PopupManager.Instance.GetActivePopup<UIUnlockNewRest>("Prefabs/UI/Map/UIUnlockNewRest")!;
        // Showing the gift must not book it; coins and mark change only after the button.
        Assert.Equal((0, coins), (opened.ClaimRewardOpen, opened.Coins));

        var take = gift.Node.Find("root/btnOk")!.Get<Button>()!;
        take.Click();
        // The second click comes before any time has passed, while the window may still be there.
        // The 1000 coins must arrive once.
        take.Click();
        Stage.Advance(3);
        Assert.Equal((1, coins + 1000), (opened.ClaimRewardOpen, opened.Coins));
        Assert.True(!gift.IsAlive() && !Panels.IsHideCanvas);
        Map.CanAutoPopLists();
        Stage.Advance(1);
        Assert.True(PopupManager.Instance.IsNoActivePopup());
    }

    /// <summary>What the server sends opens at any time; what the map itself has to show waits.</summary>
    [Fact]
    public void While_the_mist_clears_nothing_else_comes_and_the_gift_covers_no_other_window()
    {
        const string gift = "Prefabs/UI/Map/UIUnlockNewRest";
        Finish(1);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 0;
        DailyBonusManager.Claim();
        Enter();
        var others = 0;
        // Stands for anything the map wants to show by itself. The count stays 0 through the mist
        // and the notice, though the notice opens at once.
        Map.WhenAlone(() => others++);
        UIUtils.UnexpectErrorNotice();
        Stage.Until(() => !Map.isPlayAnimUnlockRest, 10);
        Stage.Advance(1);
        Assert.Equal((0, false), (others, PopupManager.Instance.IsActivePopup(gift)));
        Close("");
        Stage.Until(() => PopupManager.Instance.IsActivePopup(gift), 2);
    }

    /// <summary>Whoever closes the calendar has taken the day's gift, and the map goes on.</summary>
    [Fact]
    public void TheMapHandsOverTheGiftOfTheDay()
    {
        DataManager.GetInstance().SetRestaurantLevels(1, 7);
        var coins = GameUtils.GetDataRest(1).Coins;
        Enter();
        Stage.Advance(1);
        var calendar = PopupManager.Instance.GetActivePopup<DailyBonusController>("Prefabs/UI/Map/daily_bonus/UIDailyBonus")!;
        calendar.OnClickBtnClose();
        // Closing already hands over the 200 coins, so a claim straight after it must add nothing.
        calendar.OnClickBtnClaim();
        Assert.Equal(coins + 200, GameUtils.GetDataRest(1).Coins);
        Stage.Advance(4);
        Assert.True(!calendar.IsAlive() && !Panels.IsHideCanvas);
        Map.CanAutoPopLists();
        Stage.Advance(1);
        Assert.True(PopupManager.Instance.IsNoActivePopup());
        Assert.Equal(coins + 200, GameUtils.GetDataRest(1).Coins);
    }

    /// <summary>The lid was closed over the settings. Only what is open then is there afterwards, and the gift comes when it is closed.</summary>
    [Fact]
    public void Who_comes_back_to_the_map_on_another_day_finds_its_gift()
    {
        DataManager.GetInstance().SetRestaurantLevels(1, 7);
        DailyBonusManager.Claim();
        Enter();
        // Kept to compare with the instance after the sleep: a minute away must not rebuild the
        // map.
        var visit = Map;
        Sleep(60);
        Assert.Same(visit, Map);

        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISetting");
        Stage.Advance(1);
        Sleep(24 * 3600);
        // The new day has come, but the calendar must not open over the settings.
        Assert.Null(DailyBonusController.Instance);
        PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/UISetting")!.OnClickBtnClose();
        Stage.Until(() => DailyBonusController.Instance != null, 4, "the gift");
        DailyBonusController.Instance!.OnClickBtnClose();
        Stage.Advance(6);
        Assert.True(PopupManager.Instance.IsNoActivePopup() && !Panels.IsAway);

        void Sleep(double seconds)
        {
            // The whole absence passes in one step; the three seconds afterwards give the map time
            // to react.
            Stage.Step(seconds);
            Stage.Advance(3);
        }
    }

    /// <summary>It points at a button of the map, which nobody could press below a popup.</summary>
    [Fact]
    public void ALessonWaitsUntilThePlayerHasClosedTheSettings()
    {
        DailyBonusManager.Claim();
        Enter();
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISetting");
        Stage.Advance(1);
        // The win that makes the lesson due is set while the settings are open, so the pass that
        // follows finds it and has to hold it back.
        DataManager.GetInstance().SetRestaurantLevels(1, 3);
        Map.CanAutoPopLists();
        Stage.Advance(1);
        Assert.False(UIFocusHelper.IsActiveFocus());
        PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/UISetting")!.OnClickBtnClose();
        Stage.Until(UIFocusHelper.IsActiveFocus, 3, "teaching");
    }

    /// <summary>The delayed popups of a page end with the map.</summary>
    [Fact]
    public void NothingOfTheMapRunsAfterItWasLeft()
    {
        Finish(1);
        Enter();
        // The scene is replaced with no time in between, so whatever the scroll has delayed is
        // still pending when the map goes.
        WorldMapController.Instance.SrollToPageWorldMap(2, false);
        Scenes.Load("Elsewhere");
        Stage.Advance(2);
        Assert.False(Map.IsAlive() || Panels.IsAlive());
        // The event is static and outlives the scene. No assertion follows; the test holds if
        // neither this call nor the next second raises an error.
        WorldMapController.RaiseMapChangeEvent(1);
        Stage.Advance(1);
    }
}
