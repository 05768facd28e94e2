/*
 * Checks the panels around the map: when they hide and return, what has to wait for them, and
 * where their buttons lie. The constructor loads a map with twenty levels won, and most cases then
 * open popups over it and advance the stage's clock. Much of the code turns on order: callbacks,
 * popups and flights are held back while something covers the panels or blocks touch, and must
 * come exactly once when it is gone. The last cases measure the buttons in several window shapes.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Map;

/// <summary>The panels around the map, and what waits for them.</summary>
public sealed class MapPanelTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public MapPanelTests()
    {
        GameStage.WinFirst(20);
        // Counts the achievements lesson as seen, so the chef does not step in between.
        GameStage.Data.tutorial.SetInt("unlock_achi", 1);
        GameConfigManager.Instance.tableGlobal.ab_test_desgin_star_gift = 1; // asks for panels that only a download brings
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static WorldMapUIController Hud => WorldMapUIController.Instance;

    [Fact]
    public void Whoever_waits_for_the_panels_is_called_once_and_a_flight_when_nothing_covers_them()
    {
        const string settings = "Prefabs/UI/Map/UISetting";
        int calls = 0, flights = 0;
        Hud.HideCanvas();
        // The callback waits until the panels have slid in. The second call, with null, comes
        // before that and must neither drop the first callback nor run it twice.
        Hud.ShowCanvas(() => calls++);
        Hud.ShowCanvas(null);
        Stage.Advance(1);
        Hud.HideCanvas();
        // ShowFor asks for more than ShowCanvas: the settings are opened at once above the panels,
        // and the flight has to wait until they are closed.
        Hud.ShowFor(Hud.btnUpgrade.Node, () => flights++);
        PopupManager.Instance.OpenPopupWindows(settings);
        Stage.Advance(1);
        Assert.Equal((1, 0), (calls, flights));
        PopupManager.Instance.GetActiveUIPopup(settings)!.OnClickBtnClose();
        Stage.Advance(1);
        Assert.Equal((1, 1), (calls, flights));
    }

    /// <summary>Both let the top bar slide in.</summary>
    [Theory]
    [InlineData(0.6)]
    [InlineData(1.2)]
    public void A_gift_that_was_taken_over_the_upgrades_arrives_though_they_close(double closesAfter)
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        UIUtils.OpenUpgrade(1);
        Stage.Advance(1);
        var gems = GameStage.Data.currency.Gems;
        var box = UIUtils.CreateGiftBox(new([new GameRewardItem { type = (int)REWARD_TYPE.GEM, quantity = 5 }], "TEST"));
        Stage.Advance(3);
        box.OnClaimDone();
        // 0.6 or 1.2 seconds after the claim, so the upgrades close at two different moments of
        // the gift's flight.
        Stage.Advance(closesAfter);
        UIUpgrade.Instance!.OnClickBtnClose();
        // Waits for both, the box gone and the panels back. A hang in either fails here with the
        // word "free".
        Stage.Until(() => !UIUtils.AnyGiftBoxActive() && !Hud.IsHideCanvas, 10, "free");
        Assert.Equal(gems + 5, GameStage.Data.currency.Gems);
    }

    /// <summary>Nothing may be touched until it has arrived, and the top bar outlives the map.</summary>
    [Theory]
    [InlineData("the map is loaded anew")]
    [InlineData("another save has taken all boxes")]
    public void A_star_on_its_way_to_a_box_gives_the_map_back(string meanwhile)
    {
        while (StarGiftBoxManager.GetDueBox(1) == null) StarGiftBoxManager.AddStar(1);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Until(PopupManager.Instance.IsActivePopup<UIStarGiftBoxClaim>, 10);
        // With a star count of 99 written under the claim's feet, the box that the star was flying
        // to is no longer the one expected.
        if (meanwhile.StartsWith("another", StringComparison.Ordinal)) GameUtils.GetDataRest(1).SetInt("sg", 99);
        else
        {
            // The top bar stops taking touches when the star sets off. Loading the map only then
            // cuts the flight off in the middle.
            Stage.Until(() => !UITopbarManager.Instance.canTouchTopBar, 10);
            Scenes.Load(SceneName.SCENE_MAP);
        }
        Stage.Advance(4);
        // The top bar lives on after the map is loaded anew, so a block that was left behind would
        // stay for good.
        Assert.True(UITopbarManager.Instance.canTouchTopBar);
        if (UIUtils.AnyGiftBoxActive()) GameRewardController.Instance!.OnClaimDone();
        Stage.Until(() => !Hud.IsAway, 10, "free");
    }

    /// <summary>An offer may lie over the road first, and lead to another island.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public void The_star_of_a_won_level_comes_when_its_road_is_seen(int island, int heard)
    {
        const string sound = nameof(TypeAudio.Win_Star_Key_FX);
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        GameStage.Player.SetRestaurantLevels(2, 5);
        // The clip is put into the list by hand, so that playing it is heard by the stage and can
        // be counted.
        AudioManager.Instance.list_clip_basic[sound] = Content.Get<Sound>("sounds/" + sound)!;
        (MapController.IsBackFromRestaurantScene, UIGameWin.lvWin) = (true, 20);
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Step();
        // Opened one step after the load and so ahead of the star, which then has to wait under
        // it.
        UIBuyHeart.Open();
        Stage.Advance(4);
        var star = UISelectLevel.Instance.LastWon.Find("btnLevel/star")!;
        Assert.Equal((0f, 0), (star.LocalScale.X, Heard()));
        // The player looks at island 1, where the star belongs, or at island 2. The star is there
        // in the end both times, but its sound is played only on the island in view.
        WorldMapController.Instance.SrollToPageWorldMap(island, false);
        PopupManager.Instance.GetActivePopup<UIBuyHeart>("Prefabs/UI/Map/UIBuyHeart")!.OnClickBtnClose();
        Stage.Until(() => !Hud.IsAway, 10, "free");
        Stage.Advance(2);
        Assert.Equal((1f, heard), (star.LocalScale.X, Heard()));

        int Heard() => Stage.Heard.Names.Count(name => name == sound);
    }

    /// <summary>Neither a step of a pass nor a popup whose answer came late.</summary>
    [Fact]
    public void Nothing_opens_over_the_card_of_a_level()
    {
        const string late = "Prefabs/UI/Map/UIFreeHeart";
        var wentOn = false;
        UISelectLevel.Instance.OnClickBtnNextLevel(() => wentOn = true);
        // A day later the daily bonus is due again, so the pass below has something it would like
        // to open.
        Stage.Now = Stage.Now.AddDays(1);
        MapController.OpenOrGoOn(late, null);
        MapController.Instance.CanAutoPopLists();
        Stage.Advance(2);
        // Both were asked for while the card was open, and neither may show itself yet.
        Assert.False(PopupManager.Instance.IsActivePopup(late) || DailyBonusController.Instance.IsAlive());
        LevelGoalController.Instance!.OnClickBtnClose();
        Stage.Advance(1);
        Assert.True(wentOn);
        // The late popup has come after the card was closed. The daily bonus stands in line behind
        // it and follows when it is closed too.
        PopupManager.Instance.GetActiveUIPopup(late)!.OnClickBtnClose();
        Stage.Until(() => DailyBonusController.Instance.IsAlive(), 5);
    }

    [Fact]
    public void What_comes_unasked_cuts_off_nothing_that_takes_no_touch()
    {
        List<string> opened = [];
        Stage.Until(() => !Hud.IsAway, 10, "free");
        // The panels are in place and no popup is open, so the touch block alone has to hold both
        // callbacks back.
        Hud.ShowPreventTouch();
        MapController.Instance.WhenFree(() => opened.Add("news"));
        MapController.Instance.WhenAtRest(() => opened.Add("prize"));
        Stage.Advance(2);
        Assert.Empty(opened);
        Hud.HidePreventTouch();
        Stage.Advance(1);
        // Both come once the block is lifted, each one time and in the order in which they were
        // handed over.
        Assert.Equal(["news", "prize"], opened);
    }

    [Fact]
    public void An_offer_that_comes_first_takes_the_place_of_one_other()
    {
        var column = Hud.scrollGroupBtnLeft!.Content;
        Node[] offers = [new("A", column), new("B", column)];
        // Positions are given out in a step, so without this the places noted next would not be
        // those on the screen.
        Stage.Step();
        // ToList takes the positions down now. A lazy query would read them again after the news
        // has moved in.
        var places = offers.Select(offer => offer.LocalPosition).ToList();
        Node news = new("News", column);
        column.Get<ButtonPlaces>()!.PutFirst(news);
        Stage.Step();
        // The news gets the first place and B does not move. Only A is displaced, to a place that
        // was not used before.
        Assert.Equal(places, [news.LocalPosition, offers[1].LocalPosition]);
        Assert.DoesNotContain(offers[0].LocalPosition, places);
    }

    [Fact]
    public void The_folded_bar_tells_of_news_and_stays_folded()
    {
        var (arrow, achievements) = (GetWorldPos.FindNode("btnArrow")!, GetWorldPos.FindNode("btnAchievement")!);
        // Folds the bar, which hides the achievements button. Its news is then told by the mark on
        // the arrow.
        Stage.Tap(arrow);
        AchievementManager.SortListAchievement();
        Hud.ShowNoteIconAchi();
        Stage.Advance(1);
        Assert.Equal((false, true), (achievements.Active, arrow.Find("noteBtnArrow")!.Active));
        Stage.Tap(arrow);
        // Unfolded again, the button shows its own news, and the mark on the arrow goes.
        Assert.Equal((true, false), (achievements.Active, arrow.Find("noteBtnArrow")!.Active));
    }

    [Fact]
    public void The_menu_leads_to_the_settings()
    {
        Stage.Tap(GetWorldPos.FindNode("btnMenu")!);
        // Only a part of the menu has opened by now. The settings button must already have its
        // final place, or a quick tap would miss.
        Stage.Advance(0.12);
        var settings = TestStage.ButtonIn(Hud.menuMap, "btnSetting").Node;
        var place = settings.LocalPosition;
        Stage.Advance(1);
        Assert.Equal(place, settings.LocalPosition); // the others have come meanwhile
        Stage.Tap(settings);
        Assert.True(PopupManager.Instance.IsActivePopup("Prefabs/UI/Map/UISetting"));
    }

    [Fact]
    public void The_top_bar_is_whole_again_when_a_popup_that_came_to_the_front_twice_has_closed()
    {
        const string achievements = "Prefabs/UI/Achievement/UIAchievement";
        UIBuyHeart.Open();
        PopupManager.Instance.OpenPopupWindows(achievements);
        // The hearts are opened a second time from below the achievements. That must not count as
        // a further popup, which would keep the top bar short after both have closed.
        UIBuyHeart.Open();
        Stage.Advance(1);
        foreach (var popup in new[] { "Prefabs/UI/Map/UIBuyHeart", achievements })
        {
            // Checked before each closing: as long as one of the two is open, the bar stays short.
            Assert.False(UITopbarManager.Instance.TopBarMap!.IsFullBar);
            PopupManager.Instance.GetActiveUIPopup(popup)!.OnClickBtnClose();
            Stage.Advance(1);
        }
        Assert.True(UITopbarManager.Instance.TopBarMap!.IsFullBar);
    }

    /// <summary>The level that was played last may not even be one of this island. What still opens in the last frame finds its pictures.</summary>
    [Fact]
    public void Who_quits_on_the_map_has_lost_no_level()
    {
        // Gives the scene a gameplay with a current level, the state in which quitting could be
        // taken for a lost game.
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        (Gameplay.GameplayManager.CurrentLevel, Gameplay.GameplayManager.CurrentClass) = (30, 1);
        LoadRestaurantManager.Instance.UpgradeSprites_Load(1);
        GameManager.Instance.TryQuitApp();
        // Loads the pictures again after quitting has begun and before the app has ended.
        LoadRestaurantManager.Instance.UpgradeSprites_Load(1);
        Stage.Until(() => App.IsQuitting, 5);
        Assert.False(GameUtils.GetDataRest(1).IsContainInGameLoseData(30, 1));
    }

    [Fact]
    public void A_blocked_top_bar_takes_no_clicks()
    {
        var bar = UITopbarManager.Instance.TopBarMap!;
        // The same tap on the same button both times, so only the block can make the difference.
        // The blocked case runs first, as no popup may be open before the second.
        foreach (var (change, opens) in new (Action, bool)[] { (bar.BlockClick, false), (bar.UnBlockClick, true) })
        {
            change();
            Stage.Tap(TestStage.ButtonIn(bar, "btnSetting").Node);
            Assert.Equal(opens, !PopupManager.Instance.IsNoActivePopup());
        }
    }

    [Fact]
    public void A_flight_along_a_curve_ends_at_its_last_point()
    {
        var item = Content.Get<Node>("Prefabs/UI/Common/KRFlyItem")!.Copy(Hud.Node).Get<KRFlyItem>()!;
        var hasLanded = false;
        // Four points make one curve. The callback reports the landing, and by then the item must
        // be at the fourth point and not just near the end.
        item.PlayAnimationCollect([new(0, 0, 0), new(1, 3, 0), new(3, 3, 0), new(4, 1, 0)], () => hasLanded = true);
        Stage.Until(() => hasLanded, 4);
        Assert.True(item.Node.WorldPosition.IsNear(new(4, 1, 0)));
    }

    [Theory]
    [InlineData(16, 9), InlineData(21, 9), InlineData(4, 3)]
    public void A_button_keeps_its_place_and_covers_nothing(int width, int height)
    {
        GameUtils.FitScreen(width, height);
        // Every button is shown at once, more than a player would see, which is the hardest case
        // for the space.
        var all = ShowAll();
        var places = all.ConvertAll(AreaOf);
        string[] others = ["btnNextLevel", "levelsBefore", "levelsAfter", "btnNavigation", "btnMenu", "btnLevels", "StarGifts"];
        var (left, low) = (Screen.More.X, Screen.More.Y);
        // House and sign are fixed areas of the picture. Their offsets count from the lower left
        // of what the window shows, so they move along with its shape.
        Box house = new(left + 620, low + 170, 540, 620), roofSign = new(left + 840, low + 790, 240, 140), screen = Screen.Area;
        List<Box> taken = [house, roofSign, AreaOf(Hud.btnPrevious.Node), AreaOf(Hud.btnNext.Node), .. others.Select(name => AreaOf(GetWorldPos.FindNode(name)!))];
        foreach (var (button, place) in all.Zip(places))
        {
            Assert.True(screen.Contains(new(place.X, place.Y)) && screen.Contains(new(place.Right, place.Top)), $"{button.Name} leaves the screen");
            Assert.False(taken.Exists(other => place.X < other.Right && other.X < place.Right && place.Y < other.Top && other.Y < place.Top), $"{button.Name} covers something");
            // Each accepted button joins the taken areas, so the buttons are also compared with
            // one another.
            taken.Add(place);
        }

        // Hides and shows each button in turn. The places of all must stay as they were, the
        // hidden one's included, so no button slides under a finger.
        foreach (var button in all)
            foreach (var isThere in new[] { false, true })
            {
                button.Active = isThere;
                Stage.Step();
                Assert.Equal(places, all.ConvertAll(AreaOf));
            }

        // After a level, when the first of the offers has run out.
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Step();
        // The map is built anew with one offer missing from the start. The others must lie where
        // they lay when it was there, so the gap stays open.
        all = ShowAll("starterPackBtn");
        Assert.Equal(places.Where((_, index) => all[index].Active), all.Where(button => button.Active).Select(AreaOf));

        List<Node> ShowAll(string but = "")
        {
            var buttons = ScreenPreview.ShowAllButtons();
            // If no button has the name, Find gives null and the assignment is skipped.
            buttons.Find(button => button.Name == but)?.Active = false;
            Stage.Step();
            return buttons;
        }

        // A little less than it is, since neighbours may touch.
        static Box AreaOf(Node node)
            => new(MathF.Round(TestStage.Middle(node).X - node.Size.X / 2) + 2, MathF.Round(TestStage.Middle(node).Y - node.Size.Y / 2) + 2, node.Size.X - 4, node.Size.Y - 4);
    }

    [Fact]
    public void More_buttons_than_places_are_reached_by_scrolling()
    {
        var column = Hud.scrollGroupBtnRight;
        // Shows every button of the column, so that they need more room than it has.
        foreach (var button in column.Content.Nodes) button.Active = true;
        Stage.Advance(1.1);
        // Y grows upwards, so the smallest value belongs to the lowest button.
        var last = column.Content.Nodes.MinBy(button => TestStage.Middle(button).Y)!;
        Assert.False(IsInReach());
        for (var step = 0; step < 2; step++)
        {
            Stage.Tap(GetWorldPos.FindNode("btnDownButtonRight")!);
            Stage.Advance(0.5);
        }
        Assert.True(IsInReach());

        // In reach means that a tap on its middle would hit this very node, and not that it is
        // merely active.
        bool IsInReach() => Drawing.Hit(TestStage.Middle(last))?.Node == last;
    }
}
