/*
 * Plays the season pass on the map and against a test server: stars open steps, steps open free
 * and paid gifts, and stars beyond the last step fill a bonus bank. SeasonPassTests works on a
 * stage with screens, enters the map first, and then mixes calls to the static controller with
 * taps on its windows. SeasonHistoryTests works with a server stage that can lose its connection,
 * delay answers or refuse them, and checks that the season still goes on. Both read the saved pass
 * data, which outlives the windows and controllers that are closed and opened again. A season
 * lasts 28 days, so moving the clock that far ends it.
 */
using RoyalPass;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Events;

/// <summary>A season from its first star to the next one.</summary>
public sealed class SeasonPassTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static DataRoyalPass Saved => GameStage.Data.dataRoyalPass;
    static RoyalPassGiftData Season => EventRoyalPassController.giftData!;
    /// <summary>
    /// Looked up anew on each use, because loading the map again replaces the controller and its
    /// button. It needs a loaded map.
    /// </summary>
    static UIButtonRoyalPass Button => EventRoyalPassController.instance!.UIBtnRPController!.UIButtonRoyalPass!;
    static UIRoyalPass Screen => UIRoyalPass.Instance!;

    /// <summary>A player who is far enough and whom the map has nothing else to tell.</summary>
    void Enter(bool isKnown = true)
    {
        GameStage.WinFirst(24);
        // A FIRST_TIME of 0 lets the map start its lesson, and 1 keeps it away. It must be set
        // before the map is loaded.
        Saved.FIRST_TIME = isKnown ? 1 : 0;
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    /// <summary>
    /// Set_Collect puts the stars of a level at stake and OnWin adds them, so the order matters. A
    /// hardLevel of 0, 1 or 2 is worth 1, 2 or 3 stars.
    /// </summary>
    static void Win(int times, int hardLevel = 0)
    {
        for (var i = 0; i < times; i++)
        {
            EventRoyalPassController.Set_Collect(hardLevel);
            EventRoyalPassController.OnWin();
        }
    }

    /// <summary>
    /// Collected from the open screen, so UIRoyalPass must be showing.
    /// </summary>
    static List<RoyalPassGiftItem> Gifts()
    {
        List<RoyalPassGiftItem> gifts = [];
        Screen.Node.AllBelow(gifts);
        return gifts;
    }

    /// <summary>Ids that do not rise with the steps would let a change of the file take the wrong gifts away.</summary>
    [Fact]
    public void The_season_can_be_played_to_its_end()
    {
        var season = RoyalPassGiftData.Load_Data(EventRoyalPassController.DEFAULT_FALLBACK_BUNDLE_FILE_ID);
        int[] ids = [.. season.gifts.SelectMany(step => new[] { step.freeGift.id, step.passGift.id })];
        // Sorting and removing doubles changes nothing exactly when the ids rise strictly, free
        // gift before paid gift and step after step.
        Assert.Equal(ids.Order().Distinct(), ids);
        Assert.Equal(Enumerable.Range(0, season.gifts.Count), season.gifts.Select(step => step.id));
        // The first step costs nothing, so a new season starts with one gift to take; the later
        // ones must cost something.
        Assert.All(season.gifts, step => Assert.Equal(step.id == 0, step.score == 0));
        // The bank's gift goes through the same check as those of the steps: a positive quantity
        // and an icon that can be found.
        Assert.All(season.gifts.SelectMany(step => step.freeGift.gifts.Concat(step.passGift.gifts)).Append(season.bonusBank.gift), gift =>
        {
            Assert.True(gift.quantity > 0);
            Assert.NotNull(Content.Get<Sprite>("commonAtlas/" + gift.ToReward().icon));
        });
        // The bank pays by steps, so its gift must divide evenly into them.
        Assert.Equal(0, season.bonusBank.gift.quantity % season.bonusBank.numStep);
        Assert.InRange(season.Get_MaxChefStarMilestone(), 40, 80); // so many levels fit into four weeks
    }

    /// <summary>Stars won before the visit are shown first, in the same list through which the lesson leads.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void The_first_visit_ends_with_a_gift_and_the_map_goes_on(int stars)
    {
        // Enters with the lesson still ahead.
        Enter(false);
        Win(stars);
        // The lesson has two parts: the first points at the button on the map, the second at the
        // first gift on the opened screen. Each tap has to wait until its part is showing.
        Stage.Until(() => TutorialMapManager.Instance.IsShowingTut("royal_pass"), 20);
        Stage.Advance(2);
        Stage.Tap(Button.Node);
        Stage.Until(() => TutorialMapManager.Instance.IsShowingTut("royal_pass_2"), 20);
        Stage.Advance(2);
        Stage.Tap(Gifts()[0].Node);
        Stage.Advance(2);
        // Taking the first gift has joined the season and ended the first-time state; the two taps
        // that follow belong to the rest of the lesson.
        Assert.Equal((1, 1, "[1]"), (Saved.FIRST_TIME, Saved.IS_JOIN, Saved.GIFT_CLAIMED));
        Stage.Tap(Screen.Node.GetBelow<UIProgressBar>()!.Node);
        Stage.Advance(1);
        // The lesson points at a paid gift, which opens the purchase window. Closing that window
        // without buying must end the lesson.
        Stage.Tap(GetWorldPos.FindNode("royal_pass_gift_pass")!);
        Stage.Advance(1);
        Scenes.First<UIRoyalPassIAP>()!.OnClickBtnClose();
        Stage.Advance(1);
        Assert.False(TutorialMapManager.Instance.IsShowingTut());
        Stage.Tap(Screen.btnClose!.Node);
        Stage.Advance(2);
        Assert.Null(UIRoyalPass.Instance);
    }

    [Fact]
    public void Stars_open_gifts_and_what_is_left_comes_at_the_end()
    {
        Enter();
        Win(3); // 2 for the first step, 1 of the second
        // Puts 3 stars at stake without winning them yet: the loss window shows them while the
        // saved count is still 3.
        EventRoyalPassController.Set_Collect(2);
        Assert.Equal((3, true), (DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.LOST_HEART).eventRoyalpassScore,
            EventRoyalPassController.Get_ItemCollect() != null));
        EventRoyalPassController.OnWin();
        Assert.Equal((6, 3), (Saved.CHEF_STAR, Saved.ROYAL_PASS_LEVEL));
        // Six stars reach three steps, and without the pass each step gives its free gift.
        Assert.Equal([1, 3, 5], Season.Get_GiftsUnclaimed());

        Scenes.Load(SceneName.SCENE_MAP); // back from the last level: the stars fly, and the player may touch the map again
        Stage.Advance(12);
        Assert.Equal((false, true), (EventRoyalPassController.instance!.showAnim, UITopbarManager.Instance!.canTouchTopBar));

        Stage.Tap(Button.Node);
        Stage.Advance(12);
        Assert.Equal(3, Gifts().Count(gift => gift.Has_Unclaimed()));
        var candies = GameStage.Data.currency.GetBooster(BOOST_TYPE.LOLLIPOP);
        var gift = Gifts().First(gift => gift.data.id == 3);
        // Claimed by a tap and then once more by a direct call. One candy in the assertion below
        // shows that the second claim does nothing.
        Stage.Tap(gift.Btn_Claim.Node);
        gift.Claim_Gift();
        Assert.Equal((candies + 1, "[1,5]", "[3]"), (GameStage.Data.currency.GetBooster(BOOST_TYPE.LOLLIPOP), Saved.GIFT_UNCLAIMED, Saved.GIFT_CLAIMED));
        Screen.OnClickBtnClose();
        Stage.Advance(1);

        // Both are noted before the season ends, because the change overwrites the id and the last
        // gifts raise the gems.
        var (season, gems) = (Saved.ROYAL_PASS_ID, GameStage.Data.currency.Gems);
        Stage.Now = Stage.Now.AddDays(28);
        Stage.Advance(3);
        Assert.True(EventRoyalPassController.isEarnPreviousReward);
        TakeLastGifts();
        // The gifts 1 and 5 were still waiting and are paid now. The next season begins with no
        // stars and an empty list of claims.
        Assert.Equal((gems + 3, season + 1, 0, ""), (GameStage.Data.currency.Gems, Saved.ROYAL_PASS_ID, Saved.CHEF_STAR, Saved.GIFT_CLAIMED));

        Stage.Tap(Button.Node); // the next one begins
        Stage.Advance(1);
        Stage.Tap(UIRoyalPassStage.Instance!.Node.Find("root/btn_Countinue")!);
        Stage.Advance(2);
        // The step that costs nothing is open from the start, so one gift waits although no star
        // has been won.
        Assert.Single(Gifts(), gift => gift.Has_Unclaimed());
    }

    [Fact]
    public void The_pass_brings_its_gifts_and_opens_the_bank()
    {
        Enter();
        Win(61);
        EventRoyalPassController.Set_Collect(2);
        // The last step is reached at 62 stars. With 61 won, 1 of the 3 stars at stake still
        // counts, and the loss window shows that number.
        Assert.Equal(1, DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.LOST_HEART).eventRoyalpassScore);
        Win(1, 2); // what is left of the last three stars is lost
        Assert.Equal((62, 0, 1), (Saved.CHEF_STAR, Saved.CHEF_STAR_BONUS_BANK, Saved.BONUS_BANK));
        // In the bank a win counts as one star however hard the level was: nine wins worth 3 give
        // 9, not 27.
        Win(9, 2);
        Assert.Equal((9, 40), (Saved.CHEF_STAR_BONUS_BANK, Season.Get_BonusBankPoint()));
        // Fifteen steps are open and the pass is not bought, so there are fifteen free gifts.
        Assert.Equal(15, Season.Get_GiftsUnclaimed().Count);

        // The long wait lets the screen finish showing its progress before the purchase window
        // opens over it.
        UIRoyalPass.SetShow();
        Stage.Advance(35);
        UIRoyalPassIAP.SetShow();
        Stage.Advance(1);
        Stage.Tap(UIRoyalPassIAP.Instance!.Node.Find("root/btn_buy")!);
        Stage.Advance(12);
        Assert.Null(UIRoyalPassIAP.Instance);
        // The purchase opens the paid gift of the steps already reached, so the count goes from 15
        // to 30 at once.
        Assert.Equal((1, 30), (Saved.RP_IAP, Season.Get_GiftsUnclaimed().Count));
        Assert.Equal(30, Gifts().Count(gift => gift.Has_Unclaimed()));
        Assert.False(Season.Is_ClaimedBank());

        Win(20);
        // 82 is the 62 stars of the steps and 20 in the bank, which now holds its whole gift of
        // 100.
        Assert.Equal((82, 100), (Saved.CHEF_STAR, Season.Get_BonusBankPoint()));

        Screen.OnClickBtnClose();
        Stage.Advance(2);
        // Clears the remaining windows, so that the season screen is opened afresh and not behind
        // another one.
        PopupManager.Instance.ClearAllPopWindows();
        UIRoyalPass.SetShow();
        Stage.Advance(8);
        var gems = GameStage.Data.currency.Gems;
        var claim = TestStage.ButtonIn(Screen.Node.GetBelow<BonusBank>()!, "btn_Claim");
        // Clicked twice in a row: the gems rise by 100 and not by 200, and the button is gone
        // afterwards.
        claim.Click();
        claim.Click();
        Stage.Advance(5);
        GameRewardController.Instance!.OnClaimDone();
        Stage.Advance(5);
        Assert.Equal((gems + 100, true, false), (GameStage.Data.currency.Gems, Season.Is_ClaimedBank(), claim.Node.Active));

        Stage.Tap(TestStage.ButtonIn(Screen, "btn_Back").Node); // from the bank to the gifts that still wait
        Stage.Advance(2);
        Stage.Tap(Gifts()[0].Btn_Claim.Node);
        // The unclaimed gifts stay available after the bank has been paid.
        Assert.Equal("[1]", Saved.GIFT_CLAIMED);
    }

    [Fact]
    public void What_the_bank_holds_is_paid_at_the_end_of_the_season()
    {
        Enter();
        // Set directly instead of through the purchase window; the bank pays to owners of the
        // pass.
        Saved.RP_IAP = 1;
        Win(71);
        // Without the gifts of the steps the last box can contain nothing but the bank, so the
        // difference in gems below is the bank's alone.
        Season.Get_GiftsUnclaimed().Clear();
        Season.Keep();
        var (saved, gems) = (Season.Get_BonusBankPoint(), GameStage.Data.currency.Gems);
        // With an empty bank the comparison at the end would hold even if nothing were paid.
        Assert.True(saved > 0);
        Stage.Now = Stage.Now.AddDays(28);
        Stage.Advance(3);
        TakeLastGifts();
        Assert.Equal((gems + saved, 0), (GameStage.Data.currency.Gems, Saved.CHEF_STAR));
    }

    /// <summary>What an ended season still owes comes in one box.</summary>
    void TakeLastGifts()
    {
        // The way to the box leads through the button and the window between two seasons, so the
        // old season must be over and the map open when this is called.
        Stage.Tap(Button.Node);
        Stage.Advance(1);
        Stage.Tap(UIRoyalPassStage.Instance!.Node.Find("root/btn_Countinue")!);
        Stage.Until(UIUtils.AnyGiftBoxActive, 5);
        Stage.Advance(5);
        GameRewardController.Instance!.OnClaimDone();
        Stage.Advance(5);
    }

    [Fact]
    public void A_clock_set_back_costs_nothing_of_the_season()
    {
        Enter();
        Win(3);
        var (season, gifts) = (Saved.ROYAL_PASS_ID, Saved.GIFT_UNCLAIMED);
        // The second move undoes the first, so the clock ends where it began. While it is 40 days
        // back the bundle does not count as present, but id, stars and gifts stay; once it is
        // right again the bundle is there too.
        foreach (var days in (int[])[-40, 40])
        {
            Stage.Now = Stage.Now.AddDays(days);
            EventRoyalPassController.instance!.HandleForConflictData();
            Stage.Advance(1);
            Assert.Equal((season, 3, gifts, days > 0), (Saved.ROYAL_PASS_ID, Saved.CHEF_STAR, Saved.GIFT_UNCLAIMED, EventRoyalPassController.hasDownloadCurrentBundle));
        }
    }

    /// <summary>Milestones of the season's file may change while it runs.</summary>
    [Theory]
    [InlineData(30, 0, 99, 30, 9)]
    [InlineData(80, 0, 99, 62, 15)]
    [InlineData(70, 5, 1, 67, 15)]
    public void Progress_fits_a_changed_file(int stars, int inBank, int level, int starsThen, int levelThen)
    {
        // The saved state below is made to belong to another bundle, with a level and gift ids
        // that need not fit this one. After the reload the level follows from the stars: 30 stars
        // give level 9 although 99 or 1 was saved.
        Enter();
        (Saved.IS_JOIN, Saved.CURRENT_KEY_BUNDLE, Saved.CHEF_STAR, Saved.CHEF_STAR_BONUS_BANK) = (1, "another", stars, inBank);
        (Saved.ROYAL_PASS_LEVEL, Saved.BONUS_BANK, Saved.GIFT_CLAIMED, Saved.GIFT_UNCLAIMED) = (level, inBank > 0 ? 1 : 0, "[1,3,99]", "[5,98]");
        Stage.Step();
        DataSyncUtils.ReloadGameDatas();
        Stage.Advance(1);
        // Stars are cut to what the file allows. 80 without a bank become 62, the sum of the
        // steps; 70 with 5 in the bank become 62 + 5 = 67.
        Assert.Equal((starsThen, levelThen), (Saved.CHEF_STAR, Saved.ROYAL_PASS_LEVEL));
        // Gift 99 does not exist in this file, so its claim is dropped while 1 and 3 remain.
        Assert.Equal([1, 3], Season.Get_GiftsClaimed());
        Assert.DoesNotContain(98, Season.Get_GiftsUnclaimed());
    }
}

/// <summary>
/// Covers the season's exchange with the server; each test opens its own stage with "using" and
/// needs no map screens.
/// </summary>
public sealed class SeasonHistoryTests
{
    /// <summary>The server hears every step once, in order, however bad the line is.</summary>
    [Fact]
    public void What_happened_without_a_connection_is_told_later()
    {
        using var stage = new ServerStage();
        var account = stage.LogIn();
        RoyalPassLogSystem.InitializeLogSystem();
        Say(7, "a");
        stage.IsConnected = false;
        // These two cannot be sent yet and have to wait in order behind the first one.
        Say(7, "b");
        Say(8, "c");
        stage.Advance(30);
        // Starting the log anew while still offline must not lose the waiting entries, so they
        // have to come from what was stored.
        RoyalPassLogSystem.InitializeLogSystem(); // the game was started anew
        stage.IsConnected = true;
        stage.Advance(60);
        Say(8, "d");
        stage.Advance(1);
        Assert.Equal(["7 a", "7 b", "8 c", "8 d"], Heard(account));
        Say(9, "e");
        Say(10, "f");
        stage.Advance(1);
        // The log now spans the seasons 7 to 10, and the server lets the oldest go.
        Assert.Equal(["8 c", "8 d", "9 e", "10 f"], Heard(account)); // three seasons are enough

        static void Say(int season, string what) =>
            RoyalPassLogSystem.AddLogQueue(season, RoyalPassLogSystem.ROYAL_PASS_TYPE.FREE, RoyalPassLogSystem.ROYAL_PASS_ACTION.ADD_SCORE, what, 1, 2);
    }

    /// <summary>
    /// Flattens the server's history into "season text" entries, so one comparison checks order,
    /// loss and doubling: the text "c" in season 8 becomes "8 c".
    /// </summary>
    static IEnumerable<string> Heard(Account account) =>
        account.State<SkilletStorm.Server.Routes.SeasonPass.History>().Seasons.SelectMany(season => season.Value.Select(step => $"{season.Key} {step.action_value}"));

    /// <summary>
    /// The season offered is 5, so 4 is the one just before it and -1 stands for none played. In
    /// neither case may a last reward be announced.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(4)]
    public void A_season_with_a_file_of_its_own_begins_when_that_is_there(int last)
    {
        const string file = "royal_pass_spring";
        using var stage = new ServerStage();
        stage.LogIn();
        // The bytes are those of the default bundle under another name, so the file is valid but
        // has to be fetched.
        stage.Server.Files.AddSeason(file, File.ReadAllBytes(Path.Combine(Content.FindFolder(), "bundles", EventRoyalPassController.DEFAULT_FALLBACK_BUNDLE_FILE_ID)));
        stage.Server.Mischief.Answer("event-royal-pass/get-current", Reply.Ok(new { id = 5, status = 1, time_to = "2099/01/01 00:00:00", key_bundle = file }), 2);
        // Both download addresses answer with an error at first, so the file arrives only after a
        // later attempt.
        foreach (var address in (string[])["files/a/", "files/b/"]) stage.Server.Mischief.Answer(address + file, Reply.Http(500));
        var isKnown = false;
        Cores.ServiceContainer.Instance.FileService.FetchRemoteFileMetasFirtTime(isReady => isKnown = isReady,
            Json.Write(new { version = 999_999, url = stage.Server.Url + "/files/remote_metas.txt" }));
        // The list of remote files has to be known before the controller starts to look for the
        // season's file.
        stage.Until(() => isKnown, 30);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        DataManager.GetInstance().SetRestaurantLevels(1, 24);
        DataManager.GetDataModel().dataRoyalPass.ROYAL_PASS_ID = last;
        // The map is visited twice while the file is not there, and the saved season must not be
        // closed on either visit.
        for (var visits = 0; visits < 2; visits++)
        {
            new Node("Season").Add<EventRoyalPassController>();
            stage.Advance(2);
            Assert.False(EventRoyalPassController.isEarnPreviousReward);
        }
        stage.Until(() => EventRoyalPassController.hasDownloadCurrentBundle, 60);
        EventRoyalPassController.Set_Collect(1);
        EventRoyalPassController.OnWin();
        // Stars count once the bundle is there: a hardLevel of 1 brings 2.
        Assert.Equal((file, 2), (EventRoyalPassController.key_bundle, DataManager.GetDataModel().dataRoyalPass.CHEF_STAR));
    }

    /// <summary>The player has been in a level and back before the answer came, and the second visit to the map went on to the new season, or to what is left.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("[1]")]
    public void A_late_answer_about_the_last_season_does_not_end_the_new_one(string left)
    {
        const string Stored = "event-royal-pass/get-config-info-by-id";
        using var stage = new ServerStage();
        GameStage.AddMapManagers();
        stage.LogIn();
        TimeUtils.SyncServerTime(stage.Now);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        DataManager.GetInstance().SetRestaurantLevels(1, 29);
        var (saved, now) = (DataManager.GetDataModel().dataRoyalPass, SeasonCalendar.Current.id);
        (saved.ROYAL_PASS_ID, saved.GIFT_UNCLAIMED) = (now - 1, left);
        // The answer takes 5 seconds, so it is still on its way when the first controller is
        // destroyed after 2.
        stage.Server.Mischief.Delay(Stored, 5);
        var first = new Node("Season");
        first.Add<EventRoyalPassController>();
        stage.Advance(2);
        first.Destroy();
        stage.Step();
        new Node("Season").Add<EventRoyalPassController>();
        stage.Advance(2);
        // With a gift left, the player passes through the reward window; with an empty list there
        // is nothing to show, which is also why the box below may be null.
        if (left != "") UIRoyalPassReward.SetShow();
        stage.Advance(5);
        GameRewardController.Instance?.OnClaimDone();
        stage.Advance(5);
        // The late answer arrives after the second controller has moved on, and the saved season
        // must still be the current one, with the last one kept as the previous.
        Assert.Equal((now, now - 1), (saved.ROYAL_PASS_ID, saved.PREVIOUS_ID));
    }

    [Fact]
    public void One_refusal_does_not_stop_the_stars()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        TimeUtils.SyncServerTime(stage.Now);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        DataManager.GetInstance().SetRestaurantLevels(1, 29);
        DataManager.GetDataModel().dataRoyalPass.ROYAL_PASS_ID = SeasonCalendar.Current.id;
        // The server answers with an empty list where an object with the season is expected. The
        // controller must still come to a configuration, though not to a bundle.
        stage.Server.Mischief.Answer("event-royal-pass/get-current", Reply.Ok(Array.Empty<int>()));
        var pass = new Node("Season").Add<EventRoyalPassController>();
        stage.Until(() => EventRoyalPassController.royalPassConfig != null, 30);
        Assert.False(EventRoyalPassController.hasDownloadCurrentBundle);
        // The request is made again on the next visit, and this time the bundle arrives.
        pass.ReInit(); // the next visit to the map
        stage.Until(() => EventRoyalPassController.hasDownloadCurrentBundle, 30);
    }

    /// <summary>Whoever played without a server finds the same season there.</summary>
    [Fact]
    public void The_server_names_the_season_of_a_game_without_one()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var there = stage.Post<APIGetRoyalPassResult>(new APIGetRoyalPass()).config;
        var here = SeasonCalendar.Current;
        // The local calendar and the server must agree in these four values; otherwise a player
        // who connects later would land in another season.
        Assert.Equal((here.id, here.status, here.time_to, here.key_bundle), (there.id, there.status, there.time_to, there.key_bundle));
        Assert.Equal(2, stage.Post<APIGetRpConfigResult>(new APIGetRPConfig(there.id - 1)).config.status);
    }
}
