/*
 * Plays the lessons that the map's chef gives and checks which come, when, and what they leave
 * behind. xUnit builds a new instance for each case, so a case starts on its own GameStage and
 * Dispose ends it. A case usually prepares the save and TutorialMapManager.ListTutorial first and
 * loads the map afterwards, because loading is when a lesson is looked for. Follow then acts as an
 * obedient player until the map is free, and returns the keys of the lessons it met. Ask and
 * Answer lay a question over the map and take it away, and FinishFour builds a save in which four
 * islands are done.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>The chef's lessons on the map, on the game's own tables.</summary>
public sealed class LessonTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens(lessons: true);

    /// <summary>
    /// The stage in game exists already at this point, since C# runs field initializers before the
    /// constructor body.
    /// </summary>
    public LessonTests() => Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static TutorialMapManager Lessons => TutorialMapManager.Instance;

    /// <summary>Each points at something that is there, leaves the map free, and has its level to itself.</summary>
    [Fact]
    public void The_first_restaurant_teaches_one_thing_at_a_time()
    {
        // Those on the card of a level lead into the kitchen.
        TutorialMapManager.ListTutorial.FindAll(row => row.location == LocationTutorial.SelectLevel).ForEach(Lessons.SetFinishTutorial);
        // Holds one entry for each level that brought a lesson. Levels without one leave no entry,
        // so the expected text below goes from 5 straight to 7.
        List<string> road = [];
        for (var won = 1; won <= 30; won++)
        {
            // The save is carried on from level to level, so a lesson taken at level 3 counts as
            // seen at level 4. The order of the loop is therefore part of what is checked.
            ComeBackFrom(won);
            if (Follow() is { Count: > 0 } seen) road.Add($"{won} {string.Join(' ', seen)}");
        }
        // Several keys after one number came in the same visit, in that order: after level 5 first
        // daily_bonus, then daily_bonus_iap. WinInSecond runs while the actual text is being
        // built, so after all thirty visits.
        Assert.Equal("1 next_level, 2 recommend_key, 3 tut_upgrade2, 4 tut_lollipop, 5 daily_bonus daily_bonus_iap, 7 buy_flashfry, 9 buy_double_coin, "
            + "10 tut_lose_heart, 11 unlock_achi, 13 buy_teflon, 14 happiness, 16 buy_combo, 18 achievement, 19 social2, 22 buy_happy_hand, "
            + "28 upgr_reminder_machine, 30 unlock_minigame tapball_minigame finish_minigame, then start_deli", string.Join(", ", road) + ", then " + WinInSecond());
        // Holds only after WinInSecond has run, as ComeBackFrom sets the current restaurant to 1
        // on each visit.
        Assert.Equal(2, GameplayManager.CurrentRestaurant);
        // The chef has led to the chart, and not yet to the wheel.
        Assert.Equal((null, null), (Scenes.Find("redDotNavi"), Scenes.Find("objSpinNoti")));
    }

    [Fact]
    public void A_full_piggy_bank_is_pointed_at_once()
    {
        // With a single row left, no other lesson can come first or be mixed into the result.
        TutorialMapManager.ListTutorial.RemoveAll(row => row.key_tut != "piggy_full");
        // The bank is filled to its maximum once and stays so for both visits. The second visit
        // therefore shows that the lesson keeps away because it was seen, not because the bank is
        // empty.
        GameStage.Data.store.SetInt("gp_amount", GemPackManager.GetGemPackMaxAmount());
        foreach (var (won, lesson) in new[] { (21, "piggy_full"), (23, "") })
        {
            ComeBackFrom(won);
            // An empty list joins to an empty text, which is how the visit without a lesson is
            // written in the table above.
            Assert.Equal(lesson, string.Join(' ', Follow()));
        }
    }

    [Theory]
    [InlineData(0, "wheel"), InlineData(99, null)]
    public void The_chef_sends_back_to_a_wheel_that_still_turns(int spins, string? lesson)
    {
        // The spins are counted on the first island while the player stands on the second. With 0
        // spins the lesson "wheel" is chosen, with 99 none is, and _currentTut stays null.
        GameUtils.GetDataRest(1).SetInt("count_spin", spins);
        GameplayManager.CurrentRestaurant = 2;
        GameStage.Player.SetRestaurantLevels(2, 3);
        TutorialMapManager.SelectForMap();
        Assert.Equal(lesson, Lessons._currentTut?.key_tut);
    }

    /// <summary>
    /// Wins the first level of the second island and follows what the map shows. Unlike
    /// ComeBackFrom it leaves the current restaurant, level and class alone.
    /// </summary>
    string WinInSecond()
    {
        GameStage.Player.SetRestaurantLevels(2, 1);
        Scenes.Load(SceneName.SCENE_MAP);
        return string.Join(' ', Follow());
    }

    /// <summary>Such a question sends the panels away, and the lesson's light falls on one of their buttons.</summary>
    [Fact]
    public void A_question_does_not_make_a_lesson_lose_its_button()
    {
        var lesson = Lessons.GetTutDataByKey("buy_double_coin")!;
        GameStage.WinFirst(14);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        // Started directly rather than chosen by the map, so the lesson runs whatever the save
        // says about it.
        Lessons.SetDataAndActiveTut(lesson);
        Stage.Advance(0.2);
        // Only 0.2 seconds after the lesson began, so that the question falls into its start and
        // not after it.
        Ask();
        Stage.Advance(2);
        Answer();
        Stage.Advance(1);
        // The tap goes to where the button is now. The store opens only if the lesson still lets
        // this button through after the panels have gone and come back.
        Stage.Tap(GetWorldPos.FindNode("btnShop")!);
        Assert.NotNull(StoreController.Instance);
    }

    [Theory]
    [InlineData(1, "finish_minigame")]
    [InlineData(4, "unlock_rest3")]
    public void The_way_to_the_next_island_is_shown_when_no_question_is_open(int island, string key)
    {
        // Island 1 is followed by finish_minigame, island 4 by unlock_rest3. The row is fetched
        // first and added after WinFirst, so it is in the list when the map loads.
        var lesson = Lessons.GetTutDataByKey(key)!;
        GameStage.WinFirst(30);
        TutorialMapManager.ListTutorial.Add(lesson);
        if (island == 4) FinishFour();
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(3);
        MiniGameController.Instance!.FinishTutorialMini();
        // The party ends in a gift box. The claim has to wait for it, because
        // GameRewardController.Instance is used without a check for null.
        Stage.Until(UIUtils.AnyGiftBoxActive, 40);
        Stage.Advance(3);
        GameRewardController.Instance!.OnClaimDone();
        // Asked after the claim and before the party has gone, so the question is already open at
        // the moment when the way would be shown.
        Ask();
        Stage.Until(() => MiniGameController.Instance == null, 10);
        Stage.Advance(2);
        // The party is over by now, yet neither the lesson's light nor the navigation may appear
        // behind the question.
        Assert.False(UIFocusHelper.IsActiveFocus() || UINavigation.Instance != null);
        Answer();
        // The way was put off and not lost: once the question is answered, this lesson comes, and
        // no other with it.
        Assert.Equal([key], Follow());
    }

    /// <summary>
    /// The second argument becomes the end of the popup's path, which is how Answer finds it again
    /// under UIMsgBoxquestion.
    /// </summary>
    static void Ask() => UIUtils.ShowMsgBox(new MessageBoxData { message = "question", yesText = "OK" }, "question");

    static void Answer() => PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/UIMsgBoxquestion")!.OnClickBtnClose();

    [Theory]
    [InlineData("leftButton", 0)]
    [InlineData("rightButton", 1)]
    public void Either_answer_about_rating_is_thanked_once(string answer, int rated)
    {
        GameConfigManager.Instance.tableGlobal.link_app_android = "none";
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(1);
        var gems = GameStage.Data.currency.Gems;
        Lessons.SetDataAndActiveTut(Lessons.GetTutDataByKey("tut_rate"));
        Stage.Advance(1);
        // The same spot that Follow taps for a step without a marker. It moves the chef's talk on
        // until the two answers are there.
        Stage.Tap(new Vector2(100, 500));
        Stage.Tap(GetWorldPos.FindNode(answer)!);
        Stage.Advance(1);
        // The question has to be gone after one answer, so that it cannot be answered again.
        Assert.Null(GetWorldPos.FindNode(answer));
        // Two taps in quick succession on the thanks. The sum below still allows for one payment
        // of 10 gems.
        Stage.Tap(new Vector2(100, 500));
        Stage.Tap(new Vector2(100, 500));
        Follow();
        // Both answers finish the lesson and pay the same. Only is_rate tells them apart, 0 for
        // the left button and 1 for the right.
        Assert.Equal((gems + 10, 1, rated), (GameStage.Data.currency.Gems, GameStage.Data.tutorial.GetInt("tut_rate"), GameStage.Data.tutorial.GetInt("is_rate")));
    }

    /// <summary>The chest is paid at the party's end, so only then is the party over.</summary>
    [Fact]
    public void A_party_that_was_cut_short_comes_again()
    {
        GameStage.WinFirst(30);
        // The map is left twice in the middle of the party. In the second round the party must be
        // there again, since the first one was not finished.
        for (var start = 0; start < 2; start++)
        {
            PopupManager.Instance.ClearAllPopWindows();
            Scenes.Load(SceneName.SCENE_MAP);
            Stage.Advance(3);
            Assert.NotNull(MiniGameController.Instance);
        }
        // Two parties have begun, but the claim is not noted before one has reached its gift box.
        Assert.Equal(0, APIItemMapSupport.GetKeyClaimGiftUnlockRest(1));
        var gems = GameStage.Data.currency.Gems;
        MiniGameController.Instance!.FinishTutorialMini();
        Stage.Until(UIUtils.AnyGiftBoxActive, 40);
        Assert.Equal(1, APIItemMapSupport.GetKeyClaimGiftUnlockRest(1));
        // The box is thrown away unclaimed, so the gems counted next must have been booked before
        // the player took anything.
        UIUtils.ClearAllGiftBox();
        // The last entry of the reward list is the gem prize compared here. It is a lower bound,
        // so other gems that come along do no harm.
        Assert.True(GameStage.Data.currency.Gems - gems >= MiniGameController.GetRewardUnlockRest(1).config![^1].quantity);
    }

    [Fact]
    public void After_the_fourth_party_the_chef_shows_the_last_island()
    {
        // Every lesson that does not belong to island 4 is marked as finished, which leaves the
        // result to the rows of that island.
        TutorialMapManager.ListTutorial.FindAll(row => row.res_id != 4).ForEach(Lessons.SetFinishTutorial);
        FinishFour();
        Scenes.Load(SceneName.SCENE_MAP);
        Assert.Equal(["unlock_rest3"], Follow());
        Assert.Equal(5, GameplayManager.CurrentRestaurant);
    }

    /// <summary>The party on the fourth island is still to come.</summary>
    static void FinishFour()
    {
        for (var restaurant = 1; restaurant <= 4; restaurant++)
        {
            GameStage.Player.SetRestaurantLevels(restaurant, 30);
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            // Islands 1 to 3 have had their party. Island 4 is left without the mark, and so its
            // party is due on the next visit to the map.
            if (restaurant < 4) APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            // The gifts at the gates count as taken as well, so that they do not open over what a
            // case wants to see.
            foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
        }
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, 4);
    }

    /// <summary>What a downloaded table may name, with the card of a level open.</summary>
    [Theory]
    [InlineData("play_level_check_minus_no_burnt", null, 1)]
    [InlineData("open_upgrade_reminder", typeof(UIUpgrade), 0)]
    [InlineData("open_navi_download_rest2", typeof(UINavigation), 0)]
    [InlineData("open_navigation3", typeof(UINavigation), 0)]
    [InlineData("unlock_rest", typeof(UIRequireKeyRestaurant), 0)]
    [InlineData("open_buyheart", typeof(UIBuyHeart), 0)]
    [InlineData("upgrade_recommeded_item", typeof(LevelGoalController), 0)] // its screen is not open
    [InlineData("open_rest2", typeof(LevelGoalController), 0)]
    public void An_action_presses_for_the_player_and_the_cover_goes(string action, Type? opened, int boosters)
    {
        GameStage.WinFirst(14);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        // Opens the card of the next level, which is the LevelGoalController that some of the
        // cases expect to find still open.
        UISelectLevel.Instance.OnClickBtnNextLevel(null);
        Stage.Advance(1);
        var before = GameStage.Data.currency.GetBooster(BOOST_TYPE.TEFLON);
        // A lesson of one step without a bubble, which calls the action and goes on by itself. No
        // tap is needed, so whatever opens was opened by the action.
        Lessons.SetDataAndActiveTut(new() { key_tut = "new", list_step = [new() { is_bubble = 0, event_call = action, auto_next_step = 1 }] });
        Stage.Advance(2);
        List<UIPopWindows> popups = [];
        Scenes.All(popups);
        // Null stands for the action that starts the level, where the map scene itself is left.
        // Otherwise a popup of the given type has to be among those in the scene.
        Assert.True(opened == null ? Scenes.Active != SceneName.SCENE_MAP : popups.Exists(opened.IsInstanceOfType));
        // The cover must go even where the action had nothing to press, or the player would be
        // locked out of the map.
        Assert.Equal((before + boosters, false), (GameStage.Data.currency.GetBooster(BOOST_TYPE.TEFLON), UIFocusHelper.IsActiveFocus()));
    }

    /// <summary>Who has bought an ingredient needs no lesson about it. One that stayed chosen would keep upgrades from being handed over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_card_of_a_level_leads_to_ingredients_who_has_bought_none(bool hasBought)
    {
        var lesson = Lessons.GetTutDataByKey("upgr_reminder_lvlg")!;
        var island = lesson.res_id;
        FinishFour();
        GameStage.WinFirst(30);
        TutorialMapManager.ListTutorial.Add(lesson);
        GameStage.Player.SetRestaurantLevels(island, lesson.level_show);
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, island);
        // Marks two other lessons as known, so that they do not take the place of the one
        // examined.
        foreach (var known in new[] { "combo", "happy_hand" }) GameStage.Data.tutorial.SetInt(known, 1);
        // An ingredient at level 2 is the purchase that makes the lesson needless. It is saved
        // only in the case where hasBought is true.
        var bought = GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(island)!.First(row => row is { tab: (int)UpgradeTab.Ingredient, level: 2 });
        if (hasBought) GameStage.Player.GetDataRes(island).dataUpgrade.SaveUpgradeData(new(bought.id, bought.level, 0));
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        // The level after the last one won, for instance 8 if level_show were 7.
        WorldMapUIController.Instance.OnClickBtnLevel(island, lesson.level_show + 1, 1, null);
        Stage.Advance(1);
        Assert.Equal(!hasBought, Lessons.IsShowingTut(lesson.key_tut!));
        if (!hasBought)
        {
            Stage.Tap(GetWorldPos.FindNode("btnUpgrade")!);
            Stage.Advance(2);
            var marked = UIUpgrade.Instance!.GetRecommendItemByTab(UpgradeTab.Ingredient)!;
            List<UpgradeProgressController> values = [];
            marked.Node.Find("availableRoot")!.AllBelow(values);
            // Several value displays may lie under availableRoot. The last active one is the price
            // the light should fall on.
            var price = values.Last(value => value.Node.Active).Node;
            var size = price.Size;
            marked.OnClickBtnItem();
            Stage.Advance(1);
            // The light hangs below the price as its child and must not stretch it, hence the size
            // taken before the click.
            Assert.Equal((size, price), (price.Size, GetWorldPos.FindNode("focus_upgrade_food_price")!.Parent));
            Stage.Tap(new Vector2(100, 500));
            UIUpgrade.Instance.OnClickBtnClose();
            Stage.Advance(1);
        }
        // Both cases end here. With the card closed no lesson may remain chosen, whether it was
        // shown or never came.
        LevelGoalController.Instance!.OnClickBtnClose();
        Assert.False(TutorialMapManager.IsShowing);
    }

    [Theory]
    [InlineData("tut_lose_heart", BOOST_TYPE.FLASH_FRY, 2)]
    [InlineData("tut_lollipop", BOOST_TYPE.LOLLIPOP, 2)]
    public void The_gift_of_a_lesson_comes_and_leaves_room_for_more(string key, BOOST_TYPE gift, int amount)
    {
        var lesson = Lessons.GetTutDataByKey(key)!;
        GameStage.WinFirst(lesson.level_show);
        TutorialMapManager.ListTutorial.Add(lesson);
        var before = GameStage.Data.currency.GetBooster(gift);
        Scenes.Load(SceneName.SCENE_MAP);
        Assert.Equal([key], Follow());
        // The gift is exactly two pieces, and the lollipop store is not full afterwards, so the
        // cart can still hand some out.
        Assert.Equal((before + amount, false), (GameStage.Data.currency.GetBooster(gift), APILollipopSupport.IsCurrentFullCapacity()));
    }

    /// <summary>
    /// Makes the save look as if the given level of the first island had just been won, then opens
    /// the map. Each level counts one star here, so after level 12 there are 12.
    /// </summary>
    void ComeBackFrom(int won)
    {
        GameStage.Player.SetRestaurantLevels(1, won);
        GameStage.Player.SetLevelStage(1, won, 1);
        GameUtils.GetDataRest(1).Stars = won;
        (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) = (1, won, 1);
        // Has to come before the load, so that the booster lessons it prepares are known when the
        // map looks for one.
        Lessons.CheckInitTutorialBuyBoost();
        Scenes.Load(SceneName.SCENE_MAP);
    }

    /// <summary>To a wide, a high and the usual shape. A light that is already there has to stay on its button.</summary>
    static void DragWindow(int time) => GameUtils.FitScreen((time % 3) switch { 0 => 21, 1 => 12, _ => 16 }, 9);

    /// <summary>Clicks where the hand points, takes every gift and closes what stays open.</summary>
    /// <returns>The lessons that came.</returns>
    List<string> Follow()
    {
        List<string> seen = [];
        List<UIPopWindows> popups = [];
        // Each turn takes at least three seconds of stage time and handles one thing, the
        // uppermost first: gift box, lesson, party, then popup. If none is there but the panels
        // are still hidden, the turn only waits. After 40 turns the map counts as stuck.
        for (var turn = 0; turn < 40; turn++)
        {
            DragWindow(turn);
            Stage.Advance(3);
            popups.Clear();
            Scenes.All(popups);
            if (UIUtils.AnyGiftBoxActive()) GameRewardController.Instance!.OnClaimDone();
            else if (UIFocusHelper.IsActiveFocus())
            {
                var lesson = Lessons._currentTut!;
                if (!seen.Contains(lesson.key_tut!)) seen.Add(lesson.key_tut!);
                // current_step counts from 1, the list from 0.
                var step = lesson.list_step[lesson.current_step - 1];
                // The window changes its shape once more while the light is there. The place is
                // worked out after that and after the step's own delay, so a light that stayed
                // behind on its old spot would be missed by the tap.
                DragWindow(turn + 1);
                Stage.Advance(step.delay_focus + 0.3);
                var marker = step.obj_focus;
                // A step without a marker is tapped on a free spot. A marker that names nothing in
                // the scene ends the case with its name.
                var place = marker == null ? new(100, 500) : Screen.FromWorld(GetWorldPos.Find(marker) ?? throw new InvalidOperationException("No " + marker));
                Assert.True(Screen.Area.Contains(place), $"{lesson.key_tut} points at {marker} out of sight");
                Stage.Tap(place);
            }
            else if (MiniGameController.Instance is { Popped: 0 } party) party.FinishTutorialMini();
            else if (popups.Count > 0) popups[^1].OnClickBtnClose();
            else if (!WorldMapUIController.Instance.IsHideCanvas) return seen;
        }
        throw new InvalidOperationException("The map never came back after " + string.Join(' ', seen));
    }
}
