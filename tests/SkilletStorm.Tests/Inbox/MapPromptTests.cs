/*
 * Plays the map scene on a test stage and checks which popups come up: the rating question, the
 * news after an update, the farewell after the last level and the gift for a first login. A case
 * writes its saved data and table values first and then calls Enter, so that the map loads with
 * them in place. After that it taps popup buttons and compares open popups, gems and flags.
 * Tables, saved data and popups are reached through static managers, so the stage of one case has
 * to be disposed before the next case starts.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

/// <summary>What the map asks and tells unasked.</summary>
public sealed class MapPromptTests : IDisposable
{
    const string Rate = "Prefabs/UI/Map/UIRate", RateNew = "Prefabs/UI/Map/UIRateNew", WhatNew = "Prefabs/UI/Map/UIWhatNew",
        ComingSoon = "Prefabs/UI/Map/UIPopupComingSoon";

    /// <summary>
    /// xUnit creates a new instance for every InlineData row, so no gems, popups or flags are
    /// carried from one answer or status to the next.
    /// </summary>
    readonly GameStage game = GameStage.WithScreens();
    TestStage stage => game.Stage;

    public void Dispose() => game.Dispose();

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static DataManagerBase Tutorial => DataManager.GetDataModel().tutorial;
    static bool IsOpen(string popup) => PopupManager.Instance.IsActivePopup(popup);

    void Enter()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(2);
    }

    /// <summary>
    /// Finds the button by its node name below the open popup. A popup that is not open or an
    /// unknown button name ends the test with a NullReferenceException instead of a failed
    /// assertion. The final Advance gives the popup time to close, or its successor time to open,
    /// before the caller asserts.
    /// </summary>
    void Tap(string popup, string button)
    {
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(popup)!.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(found => found.Node.Name == button)!.Node);
        stage.Advance(3);
    }

    /// <summary>Whoever answers gets the gift once, and the question comes back only after enough won levels.</summary>
    [Theory]
    [InlineData("btnRate")]
    [InlineData("btnClose")]
    public void The_game_asks_for_a_rating_once_it_is_known(string answer)
    {
        Table.link_app_android = "https://store.invalid/skillet-storm";
        (Table.countLvRate, Table.lvl_rate) = ([5, 10], new(1, 1, 1));
        Tutorial.SetString("rate_ver", "0.1");
        Tutorial.SetInt("next_level", 1); // the way to the next level is known
        DataManager.GetInstance().SetRestaurantLevels(1, 1);
        // Read before the map loads, because the answer to the question adds the 10 gems that are
        // compared below.
        var gems = DataManager.GetDataModel().currency.Gems;
        Enter();
        stage.Until(() => IsOpen(Rate), 5);
        stage.Advance(1);
        Tap(Rate, answer);
        Assert.Equal((false, true, gems + 10), (IsOpen(Rate), IsOpen(RateNew), DataManager.GetDataModel().currency.Gems));
        // Both answers lead on to the second popup, so this step is the same for btnRate and
        // btnClose.
        Tap(RateNew, "btnRateNormal");
        Assert.False(IsOpen(RateNew));
        PopupManager.Instance.ClearAllPopWindows();
        stage.Advance(1);
        stage.Tap(TestStage.ButtonIn(WorldMapUIController.Instance!, "btnRate").Node);
        stage.Advance(1);
        Assert.Equal((false, true), (IsOpen(Rate), IsOpen(RateNew))); // no second promise of the gift

        // With countLvRate at [5, 10], a count of 9 is refused and 10 is accepted. A recorded
        // click then refuses the popup although the count still stands at 10.
        Tutorial.SetInt("count_show_rate", 9);
        Assert.False(APIItemMapSupport.CanShowRatePopup3());
        Tutorial.SetInt("count_show_rate", 10);
        Assert.True(APIItemMapSupport.CanShowRatePopup3());
        Tutorial.SetInt("rate_click_c", 1);
        Assert.False(APIItemMapSupport.CanShowRatePopup3());
    }

    [Theory]
    [InlineData(null, false)] // everything is new to a new player
    [InlineData("0.9", true)]
    public void News_come_once_after_an_update(string? seen, bool shows)
    {
        if (seen != null) Settings.Set("what_new", seen);
        Enter();
        Assert.Equal(shows, IsOpen(WhatNew));
        if (shows) Tap(WhatNew, "btnWhatNew");
        // Holds for both rows: the new player never saw the news, the other has just closed it,
        // and neither is due to see it again.
        Assert.Equal((false, false), (IsOpen(WhatNew), SupportWhatNew.IsShowWhatNew()));
    }

    /// <summary>The pages about the next kitchen come only while one is still to come.</summary>
    [Fact]
    public void The_last_level_is_followed_by_a_farewell_once()
    {
        // Finishes each restaurant that can be played, with its rewards, gates and unlock gift
        // already claimed, so that the farewell is what remains for the map to show.
        foreach (var restaurant in APIItemMapSupport.ListIdMap.Where(id => !APIItemMapSupport.IsStillToCome(id)))
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            DataManager.GetInstance().SetRestaurantLevels(restaurant, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
            APIItemMapSupport.SetKeyClaimGiftUnlockRest(restaurant);
            DataUtils.SetInt("latest_played_restaurant", restaurant);
        }
        Enter();
        stage.Until(() => IsOpen(ComingSoon), 5);
        stage.Advance(1);
        // Find returns 0 when no restaurant is still to come. The popup then has only pages 0 and
        // 3; otherwise it has all four, and page 1 alone names the next restaurant.
        var next = APIItemMapSupport.ListIdMap.Find(APIItemMapSupport.IsStillToCome);
        foreach (var page in next == 0 ? new[] { 0, 3 } : [0, 1, 2, 3])
        {
            Assert.Equal(page == 1, next != 0 && stage.Drawn.Texts.Exists(text => text.Text.Contains(I18nExtension.GetTextI18n("REST_NAME_" + next))));
            Tap(ComingSoon, "btnNexts");
        }
        Assert.False(IsOpen(ComingSoon));
        // Runs the automatic popups a second time by hand, to prove that the farewell is not
        // repeated.
        MapController.Instance.CanAutoPopLists();
        stage.Advance(1);
        Assert.False(IsOpen(ComingSoon));
    }

    /// <summary>Only an account that is new to the game brings the gift.</summary>
    [Theory]
    [InlineData(200, 1, 20)]
    [InlineData(200, 0, 0)]
    [InlineData(500, 1, 0)]
    public void The_first_login_brings_a_gift(int status, int isFirst, int gems)
    {
        const string Login = "Prefabs/UI/Map/UILogin";
        new Node("Routes").Add<QX.Tools.RouteController>();
        Enter();
        PopupManager.Instance.OpenPopupWindows(Login);
        stage.Advance(1);
        var before = DataManager.GetDataModel().currency.Gems;
        EventManager.RaiseAfterLoginEvent(new APILoginResult { status = status, firstLoginCloud = isFirst }, true);
        // Taps until the login popup and the gift boxes are gone. The limit of 20 keeps a popup
        // that never closes from hanging the run, and the assertion below then reports it.
        for (var taps = 0; taps < 20 && (IsOpen(Login) || UIUtils.AnyGiftBoxActive()); taps++)
        {
            stage.Advance(0.5);
            stage.Tap(new Vector2(960, 200)); // takes what lies in the box
        }
        Assert.Equal((before + gems, false), (DataManager.GetDataModel().currency.Gems, IsOpen(Login)));
    }
}
