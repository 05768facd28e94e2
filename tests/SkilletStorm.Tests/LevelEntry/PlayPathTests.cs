/*
 * Plays the way from the map into a level and back through the game's own scenes and static
 * managers, and checks hearts, gems, popups and scenes as it goes. xUnit builds a new instance for
 * each case, so each one has a GameStage of its own, which Dispose ends. What the map has to find
 * at its start, such as levels won, lessons seen or gifts taken, is written to the save before
 * OpenMap loads the scene. From there a test taps nodes or calls a handler directly, lets time
 * pass with Advance, Step or Until, and then asserts.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.LevelEntry;

/// <summary>From the map into a level, as the player taps.</summary>
public sealed class PlayPathTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor body, so the stage is already there when the
    /// constructor asks Content for the kitchen.
    /// </summary>
    readonly GameStage game = GameStage.WithScreens();

    /// <summary>
    /// Gets the kitchen and copies it once before the test body runs, so that this work is done
    /// before a test counts frames. The copy is not kept; the tests reach the running kitchen
    /// through GameplayManager.Instance.
    /// </summary>
    public PlayPathTests()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    /// <summary>
    /// Single throws unless exactly one button bears the name, so a missing or doubled button stops
    /// the test here. The lookup covers only what is loaded now: call it after the screen has had
    /// time to open.
    /// </summary>
    static Node Find(string name)
    {
        List<Button> buttons = [];
        Scenes.All(buttons);
        return buttons.Single(button => button.Node.Name == name).Node;
    }

    /// <summary>
    /// Won is the number of levels finished in restaurant 1, so the next button leads to level won
    /// + 1: OpenMap(1) leads to level 2. The count has to be set before the scene loads. A second
    /// call in one test stands for leaving the map and coming back.
    /// </summary>
    void OpenMap(int won)
    {
        GameStage.Player.SetRestaurantLevels(1, won);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    /// <summary>
    /// Hearts go from 5 to 4 at the tap on play, before the kitchen has opened, and back to 5 with
    /// the win.
    /// </summary>
    [Fact]
    public void Two_taps_lead_from_the_map_to_the_first_guest_and_the_heart_comes_back_with_a_win()
    {
        OpenMap(1);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        Stage.Tap(Find("btnPlay"));
        Assert.Equal(4, HeartController.GetCurrentHeart());
        // The banner with the goal comes while LevelStarted is still false; a bubble in the
        // customers' list is the sign that guests are being served. Until fails with the given
        // words if the time runs out.
        Stage.Until(() => Scenes.First<UIGoal>() != null, 20, "at the goal banner");
        Assert.False(GameplayManager.LevelStarted);
        Stage.Until(() => CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Count > 0, 20, "serving the first guest");
        Assert.Equal((1, 2, SceneName.SCENE_BLANK), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, Scenes.Active));
        // The win is reported directly instead of being cooked for. The first three arguments are
        // restaurant, level and class, here level 2 of restaurant 1 in class 1.
        GameUtils.OnGameWin(1, 2, 1, 100, 5, out _);
        Assert.Equal(5, HeartController.GetCurrentHeart());
        GameUtils.GetDataRest(1).SetLastClickLevelToLoseLevelIfNeeded(); // as the next map does
        // The step above turns a click that is still open into a lost level, so this holds only if
        // the win has cleared the click. The arguments are level, then class, without the
        // restaurant.
        Assert.False(GameUtils.GetDataRest(1).IsContainInGameLoseData(2, 1));
    }

    /// <summary>The kitchen's sounds are read between the click and the loading screen.</summary>
    [Fact]
    public void A_save_that_arrives_with_the_click_on_play_leads_to_its_map()
    {
        OpenMap(1);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        Find("btnPlay").Get<Button>()!.Click();
        // No frame passes between the click and this call, so the request for the map arrives when
        // the one for the kitchen has only just been made. The later request has to win, and the
        // player must end on the map.
        PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_MAP, loadAllAssetCommon: true);
        Stage.Until(() => !LoadingController.Instance.IsAlive(), 20, "arrived");
        Assert.Equal(SceneName.SCENE_MAP, Scenes.Active);
    }

    /// <summary>It takes all clicks before it is quite there, and none when only its picture is left.</summary>
    [Fact]
    public void The_loading_screen_fades_over_the_card_and_away_from_the_map()
    {
        OpenMap(1);
        // OpenCard returns the text of the first label on the card. Seen looks for that text among
        // what is drawn, so it can still measure the card after the popups have been cleared.
        var card = OpenCard();
        PopupManager.Instance.ClearAllPopWindows();
        PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_MAP, showTips: true);
        var tip = LoadingController.Instance.Node.Find("tipRoot/txtTips")!.Get<Label>()!.Text;
        // Two frames into the fade, the card must still be at least half visible while the tip has
        // only begun to appear: the one fades as the other comes.
        Stage.Step();
        Stage.Step();
        Assert.InRange(Seen(card), 0.5f, 0.99f);
        Assert.InRange(Seen(tip), 0.01f, 0.5f);
        // The loading screen is still mostly transparent here but has to swallow the tap: if it
        // reached the button, the level's card would open and the next line would fail.
        Stage.Tap(Find("btnNextLevel"));
        Assert.True(PopupManager.Instance.IsNoActivePopup());

        Stage.Until(() => !LoadingController.Instance.IsAlive(), 20, "arrived");
        Stage.Advance(0.05);
        // The opposite case: the controller is gone but its tip is still drawn, and the tap has to
        // get through. If it were blocked, OpenCard would find no card and throw.
        OpenCard();
        Assert.InRange(Seen(tip), 0.3f, 0.99f);
        Stage.Advance(0.3);
        Assert.Equal(0, Seen(tip));

        string OpenCard()
        {
            Stage.Tap(Find("btnNextLevel"));
            return Scenes.First<LevelGoalController>()!.Node.GetBelow<Label>()!.Text;
        }

        // Gives the strongest alpha among the drawn texts equal to this one. DefaultIfEmpty turns
        // "not drawn at all" into 0, so the last check accepts both a vanished tip and a fully
        // transparent one.
        float Seen(string text) => Stage.Drawn.Texts.Where(drawn => drawn.Text == text).Select(drawn => drawn.Color.A).DefaultIfEmpty().Max();
    }

    /// <summary>The heart was paid at the start, or nothing was. Endless hearts may be over since then, and those that began later gave it back.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(3600, 0, false)]
    [InlineData(5, 0, false)]
    [InlineData(0, 3, false)]
    public void Who_leaves_a_level_is_told_what_it_costs(int endlessSeconds, int endlessLater, bool costsHeart)
    {
        OpenMap(1);
        // Endless time has to run before play is tapped, for that is when a heart would be paid.
        // With 3600 seconds it still runs at the end; with 5 it is over by then, but nothing was
        // paid, so leaving is free too.
        if (endlessSeconds > 0) HeartController.AddTimeSecondsInfinity(endlessSeconds);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        Stage.Tap(Find("btnPlay"));
        Stage.Until(() => CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Count > 0, 20, "serving the first guest");
        // In the case (0, 3) one heart was paid at the start, 5 to 4, and endless time that begins
        // in the kitchen returns it. The five seconds that follow outlast those three, so the
        // result doesn't depend on endless time still running.
        if (endlessLater > 0) HeartController.AddTimeSecondsInfinity(endlessLater);
        Stage.Advance(5);
        GameplayManager.Instance.OnPausePopupButtonPressed_Back();
        Stage.Advance(1);
        var root = Scenes.First<LostHeartController>()!.Node.Find("root")!;
        // The heart's number, the text and the count have to agree. When leaving costs a heart the
        // count is 4, the one taken at the start: opening this popup takes no second one.
        Assert.Equal((costsHeart, I18nExtension.GetTextI18n(costsHeart ? "GamePlay/LEAVE_TEXT" : "GamePlay/LEAVE_TEXT_FREE"), costsHeart ? 4 : 5),
            (root.Find("heart/numberText")!.Active, root.Find("txtLeave")!.Get<Label>()!.Text, HeartController.GetCurrentHeart()));
    }

    /// <summary>The pack is taken on the level's card, and its rewards still fly when the player goes.</summary>
    [Fact]
    public void Nobody_is_asked_about_a_pack_while_guests_wait()
    {
        OpenMap(4);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        var play = Find("btnPlay");
        PurchaseManager.Buy(new(PurchasePack.IAP_Pack, "gems", new([new() { type = (int)REWARD_TYPE.GEM, quantity = 50 }])), play.Get<Button>()!);
        Stage.Advance(3);
        // The reward is claimed and play is clicked with no frame in between, so the gems are
        // still on their way when the card closes.
        GameRewardController.Instance!.OnClaimDone();
        play.Get<Button>()!.Click();
        // Steps frame by frame instead of using Until, so that a question shown for a single frame
        // is caught as well. The check after the loop is needed too: without a started level, 600
        // quiet frames would prove nothing about waiting guests.
        for (var frames = 0; frames < 600; frames++)
        {
            Stage.Step();
            Assert.Null(Scenes.First<UIBuyFeedBack>());
        }
        Assert.True(GameplayManager.LevelStarted);
    }

    /// <summary>The server's answer comes when the player has just gone.</summary>
    [Fact]
    public void Gifts_that_come_late_are_paid_and_hold_up_no_guests()
    {
        OpenMap(4);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        Stage.Tap(Find("btnPlay"));
        // Waits for the loading screen, so that the rewards below arrive after the player has left
        // the card.
        Stage.Until(() => LoadingController.Instance.IsAlive(), 2, "on the way");
        var gems = GameStage.Data.currency.Gems;
        DataLoginUtils.ShowLoginReward(Vector2.Zero, null);
        // Settle is called by hand with a bare result in place of the server's answer. This claim
        // brings 5 gems and the two rewards together 25, so the login reward accounts for 20. No
        // gift box may open, as it would stand between the player and the kitchen.
        new EventPopupClaim { rewards = [new() { type = (int)REWARD_TYPE.GEM, quantity = 5 }] }.Settle(new APIResultBase());
        Assert.Equal((gems + 25, false), (GameStage.Data.currency.Gems, UIUtils.AnyGiftBoxActive()));
    }

    [Fact]
    public void A_won_level_is_played_again_from_the_list_of_levels()
    {
        // Marks the lesson about the next level as seen, so that it doesn't lie over the map and
        // catch the taps.
        GameStage.Data.tutorial.SetInt("next_level", 1);
        GameStage.Player.SetLevelStage(1, 2, 1);
        OpenMap(2);
        // A tap on a won level on the road itself opens nothing; the replay goes through the list
        // opened below.
        Stage.Tap(UISelectLevel.Instance.GetItemWithLevel(2).Node);
        Stage.Advance(1);
        Assert.True(PopupManager.Instance.IsNoActivePopup());

        PopupSelectLevel.Open();
        Stage.Advance(1);
        var strip = Scenes.First<ScrollPopupSelectLevel>()!;
        // Each pair is a press and the level that must then be in the middle. The third press
        // changes nothing, because level 1 is the first. Nearest runs one ahead of the level's
        // number, so level 2 is expected at Nearest 3.
        foreach (var (step, middle) in new (Action, int)[]
            { (strip.OnClickButtonPrevious, 2), (strip.OnClickButtonPrevious, 1), (strip.OnClickButtonPrevious, 1), (strip.OnClickButtonNext, 2) })
        {
            step();
            Stage.Advance(1);
            Assert.Equal(middle, strip.Nearest - 1);
        }
        // The strip stands at level 2 after the last press, so a tap on its middle picks that
        // level. The card at the end has to show 2 and not level 3, which would be next.
        Stage.Tap(strip.Node);
        Stage.Advance(1);
        Stage.Tap(Scenes.First<ScrollPopupReplayLevel>()!.Node);
        Stage.Until(() => Scenes.First<LevelGoalController>() != null, 5);
        Assert.Equal(2, GameplayManager.CurrentLevelDisplayText);
    }

    [Fact]
    public void The_lesson_about_a_booster_waits_until_it_is_chosen()
    {
        GameStage.Data.tutorial.SetInt("next_level", 1);
        OpenMap(6);
        UISelectLevel.Instance.OnClickBtnNextLevel(null);
        Stage.Until(() => TutorialMapManager.Instance.IsShowingTut("flash_fry"), 5);
        Stage.Advance(1);
        List<UsingPrePlayBoost> boosters = [];
        Scenes.All(boosters);
        var booster = boosters.Find(found => found.BoostType == BOOST_TYPE.FLASH_FRY)!;
        // Three points away from the booster. Taps there must neither choose it nor spoil the
        // lesson: afterwards a tap on the booster still has to work.
        foreach (var beside in new Vector2[] { new(100, 900), new(960, 700), new(1800, 100) })
        {
            Stage.Tap(beside);
            Stage.Advance(0.5);
        }
        Assert.False(booster.isUseBoost);
        Stage.Tap(booster.Node);
        Stage.Advance(0.5);
        Assert.True(booster.isUseBoost);
        // Choosing the booster does not close the lesson by itself; half a second later it is
        // still on show.
        Assert.True(TutorialMapManager.Instance.IsShowingTut("flash_fry"));
    }

    [Fact]
    public void Without_a_heart_the_next_level_offers_hearts()
    {
        OpenMap(1);
        // The hearts are taken away once the map is open, so it is the tap that finds none left.
        // The offer has to come instead of the level's card, not on top of it, hence the check
        // that no card exists.
        HeartController.SetNumHeart(0);
        Stage.Tap(Find("btnNextLevel"));
        Stage.Advance(1);
        Assert.NotNull(Scenes.First<UIBuyHeart>());
        Assert.Null(LevelGoalController.Instance);
    }

    [Fact]
    public void A_kitchen_that_cannot_be_built_gives_the_heart_back_and_the_map()
    {
        OpenMap(1);
        UISelectLevel.Instance.OnClickBtnNextLevel(null);
        Stage.Advance(1);
        // Set just before the step that is meant to fail, so that opening the map and the card is
        // not covered by it.
        Stage.ExpectsErrors = true;
        // The card was opened for level 2 of restaurant 1. Only the restaurant is exchanged, so
        // play asks for level 2 in a kitchen that cannot be loaded.
        GameplayManager.CurrentRestaurant = 6; // nobody has built its kitchen
        LevelGoalController.Instance!.OnClickBtnPlay();
        // The heart is paid at once, 5 to 4, before anything has failed. It must be back by the
        // time the message is shown.
        Assert.Equal(4, HeartController.GetCurrentHeart());
        Stage.Until(() => Scenes.First<MsgBoxController>() != null, 20, "told");
        Assert.Equal((5, SceneName.SCENE_MAP), (HeartController.GetCurrentHeart(), Scenes.Active));
        // Neither the click nor a loss may stay behind for restaurant 6: an open click would be
        // turned into a lost level later, although the player never got to play.
        Assert.Equal("", GameUtils.GetDataRest(6).GetLastLevelClick());
        Assert.False(GameUtils.GetDataRest(6).IsContainInGameLoseData(2, 1));
    }

    [Fact]
    public void Free_time_for_one_booster_opens_no_other()
    {
        OpenMap(7);
        WorldMapUIController.Instance.OnClickBtnLevel(1, 8, 1, null);
        Stage.Advance(1);
        GameStage.Data.currency.AddBoosterUnlimit(BOOST_TYPE.COMBO, 600);
        // Raised by hand while the card is open, so that the shelf takes up the new free time
        // without being opened again.
        EventManager.RaiseOnBoosterUnlimitChange();
        Stage.Advance(1);
        var shelf = LevelGoalController.Instance!.boosters;
        // Free time for COMBO makes the shelf choose it without a tap. The happy hand has no free
        // time and is still locked at level 8, so its lock must stay visible.
        Assert.Equal((true, true), (shelf.IsChosen(BOOST_TYPE.COMBO), shelf.boostHappyHand.Node.Find("imgLock")!.Active));
    }

    [Fact]
    public void Every_open_booster_that_helps_is_recommended_and_the_golden_box_tells_of_itself_for_a_while()
    {
        // Lessons about these boosters would otherwise come up over the card and take the taps.
        foreach (var seen in new[] { "flash_fry", "double_coin", "no_burn2", "combo", "happy_hand" }) GameStage.Data.tutorial.SetInt(seen, 1);
        GameConfigManager.Instance.tableGlobal.enable_golden_box = 1;
        var row = GameplayDataManager.Instance.GetGameplayData(1, 26, 1)!;
        // Replaces the whole table with a single row for the goal of level 26, so the outcome does
        // not depend on the shipped recommendations.
        GameConfigManager.Instance.tableRecommendBoost!.config = [new() { type = row.isFinish, recommend = [BOOST_TYPE.TEFLON, BOOST_TYPE.COMBO, BOOST_TYPE.FLASH_FRY] }];
        GameStage.Player.SetRestaurantLevels(1, 25);
        // Opens the card straight from its prefab, with no map loaded; SetData gets the row and
        // level that the map would otherwise pass on.
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UILevelGoal",
            popup => ((LevelGoalController)popup!).SetData(row, 26, 1, -1, null));
        Stage.Advance(1);
        // COMBO is named in the row above but must not appear. The sequences are compared in
        // order, so TEFLON has to stay ahead of FLASH_FRY as in the row.
        Assert.Equal([BOOST_TYPE.TEFLON, BOOST_TYPE.FLASH_FRY], LevelGoalController.Instance!.boosters.lstBoostControll.Select(booster => booster.BoostType));
        var box = Find("btnGoldenBox");
        Stage.Tap(box);
        Assert.True(box.Parent!.Find("objGoldenBox")!.Active);
        Stage.Advance(3.1);
        Assert.False(box.Parent.Find("objGoldenBox")!.Active);
    }

    /// <summary>The last level opens the next island: with a party, whose chest holds a little of everything, and then the player is taken there.</summary>
    [Fact]
    public void A_finished_restaurant_opens_the_next_one_once()
    {
        // Marks the gifts along the road as taken. Otherwise the box of the last gate would come
        // before the party, as it does in the test of the road's gifts.
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        var gems = GameStage.Data.currency.Gems;
        OpenMap(APIItemMapSupport.GetMaxLevelRestaurant(1));
        Stage.Until(() => MiniGameController.Instance != null, 5, "at the party");
        Stage.Advance(1);
        MiniGameController.Instance!.OnClickBtnClose();
        MiniGameController.Instance.FinishTutorialMini();
        Stage.Until(UIUtils.AnyGiftBoxActive, 30, "at the chest");
        Stage.Advance(4);
        GameRewardController.Instance!.OnClaimDone();
        Stage.Until(() => UINavigation.Instance != null, 15, "at the list of islands");
        // Both bounds count. The gems are compared with the number from before the map was loaded,
        // so whatever the way to this point paid is included.
        Assert.InRange(GameStage.Data.currency.Gems - gems, 3, 10);
        // The list is there before the next island has changed its state, so the opening gets a
        // wait of its own.
        Stage.Until(() => UINavigation.Instance!.GetNaviItemByIndexRest(2)!.State == NaviItemState.UnlockDownloaded, 5, "open");
        Stage.Advance(1);
        UINavigation.Instance!.OnClickBtnClose();
        Stage.Advance(3);
        // Closing the list is what takes the player to restaurant 2. Afterwards nothing may be
        // left to claim in the last stage, or the party would come again on the next visit.
        Assert.Equal((2, 1), (GameplayManager.CurrentRestaurant, GameUtils.GetDataRest(2).UnlockState));
        Assert.False(UISelectLevel.Instance.CheckClaimLastStage());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)] // that of the last level comes before the party
    public void A_gift_on_the_road_is_given_once(int index)
    {
        var gates = APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data;
        // Only the gate under test may still have a gift. For index 0 the slice is empty; for
        // index 2 the first two gates are marked as taken.
        foreach (var earlier in gates[..index]) APILevelSupport.SetKeyClaimGiftState(1, earlier.level);
        var gate = gates[index];
        var gems = GameStage.Data.currency.Gems;
        OpenMap(gate.level);
        Assert.True(UIUtils.AnyGiftBoxActive());
        // Nothing is claimed here, yet the gems must have arrived in the end, and only once: the
        // second visit opens no box.
        Scenes.First<GameRewardController>()!.Node.Destroy(); // the player leaves before taking it
        OpenMap(gate.level);
        Assert.False(UIUtils.AnyGiftBoxActive());
        Assert.Equal(gems + gate.reward!.config!.Find(item => item.IsGem())!.quantity, GameStage.Data.currency.Gems);
    }

    /// <summary>A finished kitchen stays open: a run lasts until something goes wrong, costs no heart and leaves a record.</summary>
    [Fact]
    public void A_long_night_ends_with_a_score_and_leads_back_to_the_map()
    {
        // The finished kitchen would otherwise greet the player with gifts and the opening of the
        // next island, and these would stand before the event's card.
        foreach (var gate in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gate.level);
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(1);
        OpenMap(APIItemMapSupport.GetMaxLevelRestaurant(1));
        // The event is made by hand. It names restaurant 1 and ends a day after the server's time,
        // so it is running whatever the date.
        APIEventManager.eventModel = new() { id = 1, list_res = { 1 }, time_to = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddDays(1)) };
        LevelGoalEventController.Open(1);
        Stage.Advance(1);
        LevelGoalEventController.Instance!.OnClickBtnPlay();
        Stage.Advance(1);
        Stage.Tap(Find("btnYes")); // not yet everything upgraded
        Stage.Until(() => CustomersManager.Instance.CurrentSortedTimeBarActiveBubbles().Count > 0, 30, "serving the first guest");
        Assert.Equal((true, 5), (GameplayManager.IsEndless, HeartController.GetCurrentHeart()));
        // Of all kinds of goal, only the one for coins may be active in an endless run.
        Assert.Equal([MODE_GAMEPLAY.COIN], GoalKind.All.Select(goal => goal.Mode).Where(GameplayManager.Instance.IsMode));

        Assert.True(EventPopupUtils.isPlayAnyEndlessLevel);

        // The coins are the score: 70 are added, the player leaves, and 70 is the best score
        // before the result is even confirmed.
        GameplayManager.Instance.OnAddCoin(70);
        GameplayManager.Instance.OnPausePopupButtonPressed_Back();
        Stage.Advance(2);
        Assert.Equal(70, APIEventManager.GetBestScore(1));
        Stage.Tap(Find("btnGreat"));
        // The scene alone is not enough, since the map's controller has to be alive as well.
        // IsEndless is static, so the way back must reset it or the next level would be endless
        // too.
        Stage.Until(() => Scenes.Active == SceneName.SCENE_MAP && MapController.Instance.IsAlive(), 20, "back");
        Stage.Advance(2);
        Assert.False(GameplayManager.IsEndless);
    }

    /// <summary>Whoever plays an old level again risks nothing that they have, and gets nothing twice that is given once.</summary>
    [Fact]
    public void A_level_played_again_keeps_its_star_and_gives_no_second_key()
    {
        // Takes the first level that holds a key instead of a fixed number. First throws if none
        // of the levels 1 to 30 has one.
        var level = Enumerable.Range(1, 30).First(number => APIItemMapSupport.CheckLevelHasKey(1, number, 1));
        OpenMap(level - 1);
        // The first win, with level - 1 levels won before, brings the key and the star. What
        // stands after it is the measure for the replay.
        GameUtils.OnGameWin(1, level, 1, 100, 5, out _);
        var (keys, stars) = (GameStage.Player.GetRestaurantKeys(1), GameUtils.GetDataRest(1).Stars);
        WorldMapUIController.Instance.OnClickBtnLevel(1, level, 1, null);
        Stage.Advance(1);
        Stage.Tap(Find("btnPlay"));
        GameUtils.GetDataRest(1).SetLastClickLevelToLoseLevelIfNeeded(); // the game was closed in the middle
        GameUtils.OnGameWin(1, level, 1, 100, 5, out _);
        // A level won earlier must not become a lost one because its replay was broken off.
        Assert.False(GameUtils.GetDataRest(1).IsContainInGameLoseData(level, 1));
        Assert.Equal((keys, stars, level), (GameStage.Player.GetRestaurantKeys(1), GameUtils.GetDataRest(1).Stars, GameStage.Player.GetRestaurantLevels(1)));
    }

    /// <summary>After the last kitchen that there is the journey goes on with encores. Only old levels still pay for wins in a row.</summary>
    [Fact]
    public void The_last_kitchen_goes_on_with_encores()
    {
        // Counts up from 1 and stops at the first restaurant that is not ready to play, so the
        // test follows the number of kitchens shipped.
        var last = 1;
        while (Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(last + 1)) last++;
        for (var restaurant = 1; restaurant <= last; restaurant++)
        {
            GameStage.Player.SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
        }
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, last);
        foreach (var seen in new[] { "final_rest" + last, "double_coin", "no_burn2", "combo", "happy_hand" }) GameStage.Data.tutorial.SetInt(seen, 1);
        // Claims the daily bonus beforehand, so that it does not come up on the map. The win
        // counted next starts a row of wins, and the encore must then ignore its bonus.
        DailyBonusManager.Claim();
        WinningStreakManager.CountWinning();
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        Stage.Tap(Find("btnNoteEndless"));
        Stage.Advance(1);
        Scenes.First<UINoticeEndless>()!.OnClickBtnClose();
        Stage.Advance(1);
        Stage.Tap(Find("btnReplayNextLevel"));
        Stage.Advance(1);
        Assert.Null(Scenes.Find("txtCoinBonus")); // wins in a row pay nothing here
        Stage.Tap(Find("btnPlay"));
        Stage.Until(() => GameplayManager.LevelStarted, 30, "open");
        Assert.True(APILevelSupport.IsLevelReplay());
        GameUtils.OnGameWin(last, GameplayManager.CurrentLevel, GameplayManager.CurrentClass, 100, 5, out _);
        // After one encore won, the counter stands two above the number of regular levels, not
        // one.
        Assert.Equal(APIItemMapSupport.GetMaxLevelRestaurant(last) + 2, GameStage.Player.GetRestaurantReplayLevels(last));

        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        WorldMapUIController.Instance.OnClickBtnLevel(1, 3, 1, null);
        Stage.Advance(1);
        // An old level shows the bonus for the row of wins. The win is then worked out at the rate
        // shown: 10 percent of 150 coins are 15.
        Assert.Equal(("+10%", 10), (Scenes.Find("txtCoinBonus")?.Get<Label>()!.Text, WinningStreakManager.GetCoinBonusBefore()));
        GameUtils.OnGameWin(1, 3, 1, 100, 5, out _);
        Assert.Equal(15, WinningStreakManager.GetNumCoinBonus(150));
    }
}
