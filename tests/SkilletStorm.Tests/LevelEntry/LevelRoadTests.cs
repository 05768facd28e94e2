/*
 * Checks the level buttons around the current level, the chests and keys at the gates, the
 * recommended levels and the way to other islands. Most tests begin with Reach, which loads the
 * map, silences its lessons, sets the won levels and keys and redraws the panel. They then tap
 * parts of the panel or call its handlers and look at the popup or state that follows. Part finds
 * a named graphic below a screen, also when it is hidden.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.LevelEntry;

/// <summary>The levels beside the large button, the chests at the gates, and the ways to the next island.</summary>
public sealed class LevelRoadTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public LevelRoadTests() => Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    static UISelectLevel Panel => UISelectLevel.Instance;

    /// <summary>On a map that has nothing of its own to show.</summary>
    void Reach(int won, int keys = 0)
    {
        // Set before the map loads, while the lessons of the table follow after it. A lesson left
        // open could cover the buttons that the tests tap.
        GameStage.Data.tutorial.SetInt("next_level", 1);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        foreach (var lesson in GameConfigManager.Instance.tableTutorialMap.datas!) GameStage.Data.tutorial.SetInt(lesson.key_tut!, 1);
        Win(won);
        GameStage.Player.SetRestaurantKeys(1, keys);
        // The panel was drawn before the progress was set, so it has to be built again.
        Panel.ResetLevel();
        Stage.Step();
    }

    static void Win(int levels)
    {
        GameStage.Player.SetRestaurantLevels(1, levels);
        // Each won level gets one stage, and the restaurant one star per level, so that the three
        // records of progress agree.
        for (var level = 1; level <= levels; level++) GameStage.Player.SetLevelStage(1, level, 1);
        GameUtils.GetDataRest(1).Stars = levels;
    }

    static Node Part(Component screen, string name)
    {
        List<Graphic> all = [];
        // Collects hidden graphics as well, because several tests check that a part is not active.
        // First throws if the name is missing.
        screen.Node.AllBelow(all, true);
        return all.First(graphic => graphic.Node.Name == name).Node;
    }

    /// <summary>
    /// With 7 won, level 8 is next and 9 has to wait, which a popup says. With 9 won, level 11 lies
    /// behind the gate at 10 and no popup opens.
    /// </summary>
    [Theory]
    [InlineData(7, 9, true)]
    [InlineData(9, 11, false)] // behind the gate
    public void A_level_that_has_to_wait_says_so(int won, int level, bool isTold)
    {
        Reach(won);
        Stage.Tap(Panel.GetItemWithLevel(level).Node);
        Stage.Advance(1);
        Assert.Equal((isTold, !isTold), (Scenes.First<UILevelLock>() != null, PopupManager.Instance.IsNoActivePopup()));
    }

    [Fact]
    public void A_chest_ahead_shows_what_it_holds_and_leads_to_the_next_level()
    {
        Reach(7);
        Stage.Tap(Panel.GetItemWithLevel(10).btnGiftBox.Node);
        Stage.Advance(1);
        var popup = Scenes.First<UIRequireKeyLevel>()!;
        var preview = popup.Node.GetBelow<EventCT.MsgRewardInfor>(true)!.Node;
        Assert.Equal(("7/10", true), (Part(popup, "txtNumKey").Get<Label>()!.Text, preview.Active));
        // The preview is open at first and closes by itself within this time.
        Stage.Advance(2);
        Assert.False(preview.Active);
        // The order matters: tapping the chest opens and closes the preview in turn, and a tap
        // elsewhere closes it.
        foreach (var (part, isShown) in new[] { ("btnChest", true), ("btnChest", false), ("btnChest", true), ("txtNumKey", false) })
        {
            Stage.Tap(Part(popup, part));
            Assert.Equal(isShown, preview.Active);
        }
        Stage.Tap(Part(popup, "btnFind"));
        Stage.Until(() => LevelGoalController.Instance != null, 5);
    }

    /// <summary>
    /// A level lost in this restaurant is chosen again, here 6. A win, or a loss in restaurant 2,
    /// chooses nothing, and a click on 7 wins over the lost 6.
    /// </summary>
    [Theory]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.BURNT, 1, 0, 6)]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.BURNT, 2, 0, null)]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.WON, 1, 0, null)]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.BURNT, 1, 7, 7)]
    public void The_level_that_was_clicked_or_else_lost_here_is_the_chosen_one(PREVIOUS_GAMEPLAY_STATE end, int restaurant, int clicked, int? chosen)
    {
        Reach(7, 1);
        (GameplayManager.PreviousGameplayState, GameplayManager.LastPlayRestaurant, GameplayManager.CurrentLevel) = (end, restaurant, 6);
        // Needed again, because the lost level was set after Reach had already drawn the panel.
        Panel.ResetLevel();
        if (clicked != 0) Stage.Tap(Part(Panel.GetItemWithLevel(clicked), "btnLevel"));
        // The numbers are nullable so that no chosen level gives null and not 0. Two chosen levels
        // throw.
        Assert.Equal(chosen, new int?[] { 6, 7, 9, 10 }.SingleOrDefault(level => Part(Panel.GetItemWithLevel(level!.Value), "bgChoose").Active));
    }

    static LevelItem ShowKeyItem()
    {
        var key = Panel.itemLevelKey;
        (key.Node.Active, key.level) = (true, Panel.NumLevelShow + 1);
        key.CheckShowIconGiftBox2();
        return key;
    }

    /// <summary>
    /// After 5 levels the next gate is inside the restaurant and asks for 3 keys; after 24 it is
    /// the one to the next restaurant and asks for 9.
    /// </summary>
    [Theory]
    [InlineData(5, 1, "1/3", typeof(UIRequireKeyLevel))]
    [InlineData(24, 7, "7/9", typeof(UIRequireKeyRestaurant))]
    public void The_key_item_tells_what_the_next_gate_asks_for(int won, int keys, string counted, Type popup)
    {
        Reach(won, keys);
        var key = ShowKeyItem();
        key.SetKeyRequireBox();
        Assert.Equal(counted, Part(key, "txtKeyRequire").Get<Label>()!.Text);
        key.OnClickBtnGift();
        Assert.IsType(popup, Scenes.First<UIPopWindows>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_chest_of_a_finished_restaurant_is_given_once(bool byButton)
    {
        Reach(30, 9);
        var gems = GameStage.Data.currency.Gems;
        Action press = byButton ? Panel.OnClickBtnUnlock : ShowKeyItem().OnClickBtnGift;
        press();
        // The second press comes before the reward is claimed and must not give another one: the
        // gems rise by 10 only once.
        press();
        Stage.Advance(4);
        GameRewardController.Instance!.OnClaimDone();
        Stage.Advance(4);
        Assert.Equal((gems + 10, 1), (GameStage.Data.currency.Gems, APIItemMapSupport.GetKeyClaimGiftUnlockRest(1)));
        // Only the key item goes on to the island overview; the button stays on the map.
        Assert.Equal(!byButton, UINavigation.Instance != null);
    }

    /// <summary>The third level has the first key.</summary>
    [Theory]
    [InlineData(1, 2, 1, 3, 1)]
    [InlineData(29, 30, 1, 30, 1)]
    [InlineData(30, 30, 2, 31, 99)]
    public void Levels_are_recommended_in_their_order_or_for_their_keys(int won, int inOrder, int tier, int forKeys, int tierForKeys)
    {
        Win(won);
        APILevelSupport.GetListLevelRecomentOld();
        // Both lists are read through the same two getters, so the first has to be checked before
        // the second is made.
        Assert.Equal((inOrder, tier), (APILevelSupport.GetLevelRecoment(1).NumLevel, APILevelSupport.GetClassRecoment(1)));
        APILevelSupport.GetListLevelRecomentOld2();
        // After 1 level the order gives 2 and the keys give 3. With all 30 won the order starts
        // again at 30 in tier 2, while the keys give 31 and 99, past the last level.
        Assert.Equal((forKeys, tierForKeys), (APILevelSupport.GetLevelRecoment(1).NumLevel, APILevelSupport.GetClassRecoment(1)));
    }

    [Fact]
    public void A_direct_download_waits_for_the_one_that_runs_and_then_opens_its_restaurant()
    {
        Reach(30);
        Panel.OpenNavigation();
        Stage.Advance(1);
        var island = UINavigation.Instance!.GetNaviItemByIndexRest(2)!;
        // Restaurant 3 counts as the running download, so the click on 2 only puts it in the queue
        // and leaves it locked.
        DownloadDefine.AddRestaurantToList(3);
        island.OnClickDownloadRestaurant(null, null, null);
        Assert.Equal((true, 0), (DownloadDefine.IsQueueDownload(2), GameUtils.GetDataRest(2).UnlockState));
        DownloadDefine.RemoveCurrentIndex();
        // Once the running download is removed, setting up the button takes 2 out of the queue and
        // opens it.
        island.OnSetupButton();
        Assert.Equal((false, NaviItemState.UnlockDownloaded), (DownloadDefine.IsQueueDownload(2), island.State));
    }

    [Fact]
    public void The_last_key_of_an_island_turns_into_a_star()
    {
        Reach(30, 9);
        Panel.OpenNavigation();
        Stage.Advance(1);
        var island = UINavigation.Instance!.GetNaviItemByIndexRest(1)!;
        island.isPlayAnimKey = true;
        // Shows one key fewer than the 9 held, so that the animation can bring in the last one.
        island.SetFakeKey();
        Assert.Equal("8/9", Part(island, "txtKeys").Get<Label>()!.Text);
        island.OnPlayAnimKeyComplete();
        Stage.Advance(1);
        // The star takes the place of the key count, and the cleared flag keeps the animation from
        // counting as still due.
        Assert.Equal((false, true, false), (Part(island, "txtKeys").ActiveInScene, Part(island, "imgStar").ActiveInScene, island.isPlayAnimKey));
    }
}
