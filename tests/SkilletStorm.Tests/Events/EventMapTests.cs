/*
 * Plays the events on the world map against a simulated server and clock: tournaments, cups,
 * champions, the team treasure and the league. The constructor logs a player in and sets up the
 * managers; a test then usually calls ToMap to load the map, Clear to close what opens unasked,
 * and Click, Press, Shown and TakeBox to act and wait. Simulated time passes where a test advances
 * the stage, sets its clock or waits. Tests often write a score straight into the server's state,
 * so the client has to ask again before it can show it. Client managers are static or singletons,
 * which makes the order of setup matter.
 */
using EventCT;
using RirarerEdedu;
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;
using Social.Guild;
using Cup = EventCT.APIManager;
using Tournaments = RirarerEdedu.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>Tournaments and the teams' quests as the player goes through them: from their buttons on the map.</summary>
public sealed class EventMapTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so each case has its own stage
    /// and disposes it afterwards.
    /// </summary>
    readonly ServerStage stage = new();
    /// <summary>
    /// The player's account on the server, through which tests change or check state without the
    /// client taking part.
    /// </summary>
    readonly Account me;

    public EventMapTests()
    {
        GameStage.AddMapManagers();
        GameStage.SwitchOffersOff();
        me = stage.LogIn("Ada");
        // The right side looks the quest up by the old clock. Three hours past its end the
        // property looks itself up anew, so later reads go by the new time.
        stage.Now = Quest.To.AddHours(3);
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        // All three get the same 1. The test about the missing name sets the last of them back to
        // 0 to be asked for one.
        GameUtils.GetDataRest(1).ClaimRewardOpen = GameStage.Data.dataRoyalPass.FIRST_TIME = GameStage.Data.currency.NameChangedTimes = 1;
        Cup.firstTimeLogin = false;
        new Node("Socket").Add<GameSocketManager>();
        SocialManager.Instance.Start();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Looked up by the clock at each read. A test that moves the time past the end has to keep the
    /// old quest in a variable first.
    /// </summary>
    TeamQuest Quest => TeamQuest.At(stage.Now);
    static TeamTreasureContainer Treasure => TeamTreasureManager.ActiveEvent;
    static int Gems => GameStage.Data.currency.Gems;

    /// <summary>
    /// Unlock rules, won levels and team membership are all settled before the scene loads, so the
    /// map starts with them. With isOpen false the rules ask for level 25 while only ten are won,
    /// which leaves the buttons locked.
    /// </summary>
    void ToMap(bool isInTeam = false, bool isOpen = true)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        table.socialCfg = table.unlockEventCT = table.rirarer_ededu_unlock = table.unlockEventChampion = new() { RestID = 1, NumLevel = isOpen ? 1 : 25, Class = 1 };
        GameStage.WinFirst(10);
        if (isInTeam) stage.Server.Join(TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Open), me);
        // Comes after the join on the server, so that the answer can already contain the player's
        // team.
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.Advance(1);
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(3);
    }

    /// <summary>Closes all that the map shows unasked.</summary>
    void Clear()
    {
        // Counts calm seconds, closing at most one popup in each. Without popups it ends after
        // three; closing one sets the count to 0 and the loop raises it to 1, so two more calm
        // seconds are needed.
        for (var quiet = 0; quiet < 3; quiet++)
        {
            stage.Advance(1);
            if (Scenes.First<UIPopWindows>() is not { } popup) continue;
            popup.OnClickBtnClose();
            quiet = 0;
        }
    }

    /// <summary>
    /// Waits up to 100 steps of 0.1, ten seconds in all, for the component to be there and active
    /// in the scene. A failure lists the texts drawn at that moment, which tells what was on the
    /// screen instead.
    /// </summary>
    T Shown<T>() where T : Component
    {
        for (var waited = 0; Scenes.First<T>() is not { Node.ActiveInScene: true }; waited++)
        {
            Assert.True(waited < 100, $"No {typeof(T).Name}, but: {string.Join(" | ", stage.Drawn.Texts.Select(drawn => drawn.Text))}");
            stage.Advance(0.1);
        }
        // Lets the opening moments pass before the caller presses anything. The component is then
        // looked up again, because the scene may have changed meanwhile.
        stage.Advance(0.6);
        return Scenes.First<T>()!;
    }

    /// <summary>
    /// Needs the map to be loaded. Hidden parts are dropped, so an empty result means that no such
    /// button can be seen.
    /// </summary>
    static List<T> OnMap<T>() where T : Component
    {
        List<T> found = [];
        WorldMapUIController.Instance!.Node.AllBelow(found);
        return found.FindAll(part => part.Node.ActiveInScene);
    }

    /// <summary>
    /// Does not wait: with no visible button the index throws, so a click also checks that the
    /// button is there. It calls the button directly, whereas Press taps its node through the
    /// stage.
    /// </summary>
    static void Click<T>() where T : Component => OnMap<T>()[0].Node.Get<Button>()!.Click();

    void Press<T>(string button) where T : Component => stage.Tap(TestStage.ButtonIn(Shown<T>(), button).Node);

    /// <summary>
    /// Waits for the box to be gone, too, so that a second call in a row finds the next box and not
    /// the same one.
    /// </summary>
    void TakeBox()
    {
        var box = Shown<GameRewardController>();
        box.OnClaimDone();
        stage.Until(() => !box.IsAlive(), 10, "taken");
    }

    /// <summary>
    /// Looks for a part of any text drawn right now, with exact case and without waiting.
    /// </summary>
    bool Reads(string text) => stage.Drawn.Texts.Exists(drawn => drawn.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>
    /// The border is one hour: 3600 seconds still read as a time on the map, 3599 give way to a
    /// general text there, while an ordinary screen goes on counting.
    /// </summary>
    [Theory]
    [InlineData(3600, "01:00:00", "01:00:00")]
    [InlineData(3599, "00:59:59", "GamePlay/level_time_close_text")]
    [InlineData(0, "Finished", "Finished")]
    public void Only_the_map_keeps_the_last_hour_to_itself(int left, string onScreen, string onMap)
    {
        // Both labels read the captured parameter, so setting it to 0 below ends both countdowns.
        var (screen, button, ends) = (new Node("Screen").Add<Label>(), new Node("Button").Add<Label>(), 0);
        screen.CountDown(() => left, () => ends++);
        button.CountDownOnMap(() => left);
        // A label that shows a localised term is compared by its key, any other by its plain text.
        Assert.Equal((onScreen, onMap), (screen.Term ?? screen.Text, button.Term ?? button.Text));
        left = 0;
        stage.Advance(3);
        // Three seconds after the end the callback has still run just once, also in the case that
        // began at 0.
        Assert.Equal(("Finished", 1), (screen.Term, ends));
    }

    /// <summary>Also when the server's answer comes after the player has closed its popup.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_button_of_the_festival_goes_with_its_gift(bool isLate)
    {
        stage.Now = new(2030, 5, 17, 12, 0, 0); // a Friday
        GameStage.WinFirst(12);
        var isFetched = false;
        EventPopupManager.Instance.StartDownloadEventPopupData(_ => isFetched = true);
        stage.Until(() => isFetched, 30);
        for (var level = 0; level < 2; level++) EventPopupManager.Instance.IncreaseMapCount(SceneName.SCENE_BLANK);
        // Checked before the map loads, so that a failure here points to the download or the
        // counting and not to the button.
        Assert.NotNull(EventPopupManager.Instance.HasEventDatas());
        ToMap();
        Clear();
        Click<EventPopupMapButton>();
        var popup = Shown<EventPopupController>();
        // With two seconds of delay and the popup closed right after the press, the answer arrives
        // within the five seconds below, when its popup has been closed.
        if (isLate) stage.Server.Mischief.Delay("event-popup/event_popup_claim", 2);
        TestStage.ButtonIn(popup, "btnController0").Click();
        if (isLate) popup.OnClickBtnClose();
        stage.Advance(5);
        UIUtils.ClearAllGiftBox();
        Clear();
        Assert.Empty(OnMap<EventPopupMapButton>());
    }

    /// <summary>A gift box is no popup, but nothing may open over it. What waited for it comes once.</summary>
    [Theory]
    [InlineData("save", typeof(UIWorldTour))]
    [InlineData("book", typeof(TsmEvent.UITsmBook))]
    [InlineData("letter", typeof(EmailController))]
    [InlineData("tournament", typeof(UIKRLeaderBoard))]
    public void What_comes_unasked_waits_for_the_gift_box(string news, Type popup)
    {
        // Has to be in place before the controller's DoInit, which is where the subscription to
        // Opened is expected. Press would throw without a subscriber.
        var push = new PressedPush();
        Services.Push = push;
        OneSignalController.Instance.DoInit();
        new Node("Listener").Add<SupportListener>();
        GameConfigManager.Instance.tableGlobal.unlockWorldTour = new() { RestID = 1, NumLevel = 1, Class = 1 };
        if (news == "save") stage.Server.Files.AddFolder(Path.Combine(AppContext.BaseDirectory, "Files")); // the tour
        ToMap();
        Clear();
        var box = UIUtils.CreateGiftBox(new([new GameRewardItem { type = (int)REWARD_TYPE.GEM, quantity = 5 }], "TEST"));
        stage.Advance(3);
        switch (news)
        {
            case "save":
                WorldTourUserDataManager.Instance.AfterChooseDataEvent(false);
                break;
            case "book":
                NotificationCenter.DefaultCenter.PostNotification(NotificationCenterEvent.DOWNLOAD_TSM_EVENT_COMPLETED);
                break;
            case "letter":
                push.Press(new() { ["action"] = "OPEN_MAIL_BOX", ["data"] = "1" });
                break;
            default:
                // Enters the player with a high score on the server and moves the clock to the
                // tournament's end, so that its board has a reason to open.
                var running = Tournaments.GetAnyEventBaseAvailable()!;
                me.State<ScoreTournaments.Joined>().Tournaments[running.eventId] = new() { Score = 99999, Since = stage.Now };
                stage.Now = stage.Now.AddSeconds(running.currentEventData.GetTimeRemain());
                break;
        }
        stage.Advance(6);
        // Six seconds after the news no popup window is open, as the gift box is still there.
        Assert.Equal([], Open());
        box.OnClaimDone();
        // The pattern matches a list of exactly one, so a second window opened along with the
        // expected one would not pass.
        stage.Until(() => Open() is [var one] && one == popup, 10, popup.Name);

        static List<Type> Open()
        {
            List<UIPopWindows> open = [];
            Scenes.All(open);
            return open.ConvertAll(window => window.GetType());
        }
    }

    /// <summary>
    /// A push service without a device: it never answers Start with an id, ignores tags, and raises
    /// Opened when the test presses a message.
    /// </summary>
    sealed class PressedPush : IPush
    {
        public event Action<PushMessage>? Opened;
        public void Start(Action<PushId> answer) { }
        public void Tag(string key, string value) { }
        public void Press(Dictionary<string, string> data) => Opened!(new("1", data));
    }

    [Fact]
    public void A_countdown_makes_a_text_only_when_it_changes_and_rests_while_hidden()
    {
        // 259202 seconds are three days and two seconds, so the ten seconds below cross just one
        // change of the text, to "2d 23h".
        var (label, left, made) = (new Node("Button").Add<Label>(), 3 * 86400 + 2, 0);
        // Both counters are probes: each question takes one off the time left, and each text made
        // raises the number in front of it.
        label.CountDown(() => left--, format: TimeFormat.Plain with { Text = seconds => $"{++made}: {TimeFormat.Plain.Text(seconds)}" });
        stage.Advance(10);
        Assert.Equal("2: 2d 23h", label.Text);
        (label.Node.Active, left) = (false, 86400);
        stage.Advance(3);
        // Still the full 86400, so the hidden label has not asked once.
        Assert.Equal(86400, left);
        (label.Node.Active, left) = (true, 0);
        stage.Advance(1.1);
        // The third text is the one for the end, for which the plain format gives nothing after
        // the number.
        Assert.Equal("3: ", label.Text);
    }

    [Fact]
    public void Locked_buttons_tell_what_is_missing()
    {
        ToMap(isOpen: false);
        foreach (var click in (Action[])[Click<KRButton>, Click<BtnEventCT>, Click<GuildQuestButton>, Click<EventChampion.UIButtonChampion>])
        {
            // Removes the message of the button before, which Shown would otherwise find again.
            Clear();
            click();
            Shown<MsgBoxTextureController>();
        }
    }

    [Fact]
    public void A_tournament_from_joining_to_its_prize()
    {
        ToMap();
        Clear();
        Click<KRButton>();
        Press<UIKRQuest>("btnStart");
        Shown<LevelGoalController>();
        Clear();
        var running = Tournaments.GetAnyEventBaseAvailable()!;
        running.AddScore(9000);
        stage.Advance(1);
        Click<KRButton>();
        Press<UIKRLeaderBoard>("btnMyGift");
        Shown<MsgRewardInfor>();
        Assert.True(Reads("#1"));
        Clear();

        // Read before the clock jumps, since the prize is given after that.
        var before = Gems;
        stage.Now = stage.Now.AddSeconds(running.currentEventData.GetTimeRemain());
        var board = Shown<UIKRLeaderBoard>();
        board.OnClickBtnClose();
        // Closing is refused while the prize is pending; the board stays until the box has been
        // dealt with.
        Assert.True(board.IsAlive(), "the gift is on its way");
        TakeBox();
        Assert.Equal(before + 15, Gems);
    }

    [Fact]
    public void The_cup_leads_from_its_intro_over_the_goal_to_the_board_and_shows_that_after_a_win()
    {
        ToMap();
        Clear();
        Click<BtnEventCT>();
        Press<UIIntro>("btnContinue");
        // The hint about the reward exists below the goal but must not be open by itself.
        Assert.False(Shown<UIQuest>().Node.GetBelow<MsgRewardInfor>(true)!.Node.Active);
        Clear();

        var (before, cup) = (Gems, Cup.eventModel![0]);
        // Exactly the score needed to enter, written on the server; the client learns of it
        // through the question on the next line. Closing the goal then brings the welcome gift of
        // 5 gems and after it the board.
        me.State<HarbourCup.Cups>().Played[cup.id].Score = cup.join_require;
        Cup.GetListUserInfor(false, true);
        stage.Advance(1);
        Click<BtnEventCT>();
        Shown<UIQuest>().OnClickBtnClose();
        TakeBox();
        Shown<UILeaderBoard>();
        Assert.Equal((before + 5, false), (Gems, APIItemMapSupport.isShowingGiftBox));
        Clear();

        // Stands for coming back from a level in restaurant 1, after which the map's automatic
        // popups begin with the board.
        Cup.lastRestPlay = 1;
        MapController.Instance!.CanAutoPopLists();
        Shown<UILeaderBoard>();
    }

    [Fact]
    public void A_champion_is_invited_once_and_not_to_every_tournament()
    {
        ToMap();
        Clear();
        FinishAll();
        var first = EventChampion.EventManager.champion!.eventID;
        // The call returns an action, run at once by the second pair of brackets. Its argument is
        // what goes on when there is nothing to show; none is needed here, as the invitation is
        // expected.
        EventChampion.EventManager.CanAutoShowPopupPlayEventChampion(null)();
        Shown<EventChampion.UIIntroChampion>().OnClickBtnClose();
        stage.Now = stage.Now.AddDays(1);
        EventChampion.EventManager.FetchEvent();
        stage.Until(() => EventChampion.EventManager.champion!.eventID != first, 10, "the next one");
        var hasGoneOn = false;
        EventChampion.EventManager.CanAutoShowPopupPlayEventChampion(() => hasGoneOn = true)();
        // Holds without any time passing, so the second tournament was skipped at once.
        Assert.True(hasGoneOn);
    }

    /// <summary>
    /// Opens each restaurant of the map and sets 30 levels in it, which the champion tests do
    /// before they turn to that event.
    /// </summary>
    static void FinishAll()
    {
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameStage.Player.SetRestaurantLevels(restaurant, 30);
        }
    }

    [Fact]
    public void A_champion_joins_with_a_click_and_his_crowns_fly_to_the_button()
    {
        ToMap();
        Clear();
        FinishAll();
        Click<EventChampion.UIButtonChampion>();
        Shown<EventChampion.UILeaderChampion>().OnClickBtnClose();
        Assert.Single(me.State<Champions.Joined>().Tournaments);

        var hasArrived = false;
        EventChampion.EventManager.AddScore(EVENT_TYPE.GOLDEN_KNIFE, 2);
        EventChampion.EventManager.CanAutoPlayAnimCollect(() => hasArrived = true)();
        Shown<UIEventFlyItem>().OnClickBtnClose();
        // Closing does not cut the flight short: the crowns are still on their way, the map stays
        // visible and the gain can be read.
        Assert.Equal((false, false, true), (hasArrived, WorldMapUIController.Instance!.IsHideCanvas, Reads("+2")));
        stage.Until(() => hasArrived, 3, "arrived");
    }

    [Fact]
    public void Who_has_no_team_is_led_to_one_and_sends_no_score()
    {
        ToMap();
        Clear();
        Click<TeamTreasureButton>();
        Press<UITeamTreasureIntro>("btnContinue");
        Shown<SocialController>();
        // A look without a team does not count as having opened the event.
        Assert.False(TeamTreasureManager.IsTapEventButton(Quest.Id));
        Assert.Empty(stage.Server.Heard(APIPath.EVENT_TEAM_QUEST_TEAM_QUEST_ADD_MULTI));
    }

    [Fact]
    public void The_league_leads_to_the_teams_whoever_has_none()
    {
        ToMap();
        Clear();
        // While the treasure runs, the map shows its button and not the league's. Completing it
        // and setting the controller up again makes the league's button appear.
        Treasure.SetComplete();
        GuildQuestButtonController.Instance!.Init();
        Click<GuildQuestButton>();
        Press<UITeamQuestIntro2>("btnContinue");
        Shown<SocialController>();
    }

    [Fact]
    public void The_league_introduces_itself_once_and_leads_to_its_table()
    {
        ToMap(isInTeam: true);
        Clear();
        var wentOn = 0;
        // Puts the mark for this quest back to "not introduced", whatever the map's own popups
        // have left there.
        GameStage.Data.evtTeamQuest.SetInt($"intro{Quest.Id}", 0);
        GuildQuestPopupLogic.CanAutoPopupTeamQuestIntro(() => wentOn++)();
        Press<UITeamQuestIntro>("btnContinue");
        Shown<GuildQuestController>();
        Assert.Equal(0, wentOn);
        Clear();
        GuildQuestPopupLogic.CanAutoPopupTeamQuestIntro(() => wentOn++)();
        // One for the first call, which went on after its windows were closed, and one for the
        // second, which had nothing to introduce.
        Assert.Equal(2, wentOn);
    }

    [Fact]
    public void The_cup_asks_for_a_name_on_the_way_out()
    {
        ToMap();
        Clear();
        Click<BtnEventCT>();
        Press<UIIntro>("btnContinue");
        var goal = Shown<UIQuest>();
        (DataLoginUtils.SyncFullName, GameStage.Data.currency.NameChangedTimes) = ("", 0);
        ProfileManager.SetHaveShowPopup(false);
        goal.OnClickBtnClose();
        Shown<ProfileController>();
    }

    [Fact]
    public void The_board_of_an_ended_cup_that_cannot_be_loaded_lets_the_player_go()
    {
        ToMap();
        Clear();
        // Answers a hundred requests with an error, so that repeated attempts fail as well.
        stage.Server.Mischief.Answer(APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD, Reply.Http(503), 100);
        // The id before the running cup's stands for one that has ended with a reward still open.
        Cup.listEventReward = [Cup.eventModel![0].id - 1];
        MapController.Instance!.CanAutoPopLists();
        Shown<UILeaderBoard>();
        PopupManager.Instance.ClearAllPopWindows();
        MapController.Instance.CanAutoPopLists();
        stage.Advance(3);
        Assert.Null(Scenes.First<UILeaderBoard>());
    }

    [Fact]
    public void Who_is_sent_away_no_longer_looks_at_the_treasure()
    {
        ToMap(isInTeam: true);
        // There is no Clear before this, because the intro opens unasked for a team member and
        // Clear would close it.
        Press<UITeamTreasureIntro>("btnContinue");
        Shown<UITeamTreasure>();
        // Reports the change from the present team to none, which has to close the open treasure.
        EventManager.RaiseTeamDataEvent(SocialManager.GetMyTeamData2(), null);
        stage.Advance(1);
        Assert.Null(Scenes.First<UITeamTreasure>());
    }

    [Fact]
    public void The_treasure_from_its_intro_to_the_last_gift_and_then_the_league()
    {
        ToMap(isInTeam: true);
        Press<UITeamTreasureIntro>("btnContinue");
        Press<UITeamTreasure>("button");
        stage.Advance(0.2);
        Assert.True(Reads($"{Treasure.MileStones[0].goal - Treasure.Score} more"));
        Clear();

        // What happens while the player stays on the map shows after a look.
        var (ended, before, part) = (Quest, Gems, TeamQuest.PartOf(me, Quest.Id));
        // Ten times the highest goal puts each milestone within reach at once. The first click
        // below only lets the client fetch this; the second shows it.
        part.ScoreInTeam[SocialManager.GetMyTeamData2().id] = Treasure.HighestGoal * 10;
        Click<TeamTreasureButton>();
        Clear();
        Click<TeamTreasureButton>();
        stage.Advance(2);
        foreach (var _ in Treasure.MileStones)
        {
            Press<UITeamTreasure>("btnClaim");
            TakeBox();
        }
        // One box more than there are milestones: the last gift, for finishing the whole treasure.
        TakeBox();
        Assert.Equal((before + 6 + 15 + 9, true), (Gems, part.IsDone));
        Clear();

        Click<GuildQuestButton>();
        Shown<GuildQuestController>();
        Assert.True(TestStage.ButtonIn(Scenes.First<GuildQuestController>()!, "btnMyGift").Node.Active);
        Clear();

        stage.Now = ended.To.AddMinutes(1);
        stage.Advance(3);
        // The continuation must not run, because the prize is shown instead.
        GuildQuestPopupLogic.CanAutoPopupRewardTeamQuest(() => Assert.Fail("the map begins anew"))();
        TakeBox();
        Shown<GuildQuestFx>();
        // 30 gems came from the treasure, so the league's prize adds 8. The mark is read with the
        // ended quest's id, since Quest now goes by the new time.
        Assert.Equal((before + 38, 1), (Gems, GameStage.Data.evtTeamQuest.GetInt($"play_rank{ended.Id}")));
        SocialController.Instance!.OnClickBtnClose();
    }

    /// <param name="hasGifts">Some of the treasure's own are still waiting, too.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_prize_of_the_league_comes_also_when_it_ends_before_the_player_s_eyes(bool hasGifts)
    {
        ToMap(isInTeam: true);
        Clear();
        Assert.Equal((1, 0), (OnMap<TeamTreasureButton>().Count, OnMap<GuildQuestButton>().Count));
        // A single point stays below the first milestone, as the check for unclaimed gifts
        // confirms; the large score leaves some waiting.
        TeamQuest.PartOf(me, Quest.Id).ScoreInTeam[SocialManager.GetMyTeamData2().id] = hasGifts ? Treasure.HighestGoal * 10 : 1;
        Click<TeamTreasureButton>();
        Clear();
        Assert.Equal(hasGifts, Treasure.GetUnClaimMileStone() != null);
        // Five seconds before the end, and the client's clock is synchronised with the jump, so
        // the quest ends while the map is open.
        stage.Now = Quest.To.AddSeconds(-5);
        TimeUtils.SyncServerTime(stage.Now);
        stage.Until(() => Scenes.First<GuildQuestController>() != null, 20, "the league");
        TakeBox();
    }

    [Fact]
    public void The_player_climbs_from_far_down_the_list_and_then_may_leave()
    {
        ToMap();
        Clear();
        // Scores are 900 minus the rank: the player at rank 2 has 898, the first 899. The climb
        // starts from 18, next to 882, and so gains 16 places.
        UIGuildQuestMember.Open([.. Enumerable.Range(1, 20)
            .Select(rank => new GuildQuestRankingData { score = 900 - rank, user_id = rank == 2 ? me.Id : 5000 + rank })], 18, 7, null);
        var popup = Shown<UIGuildQuestMember>();
        // This first attempt to leave has no effect, as the climb still goes on; the same popup is
        // closed for good at the end.
        popup.OnClickBtnClose();
        Assert.True(Reads("Ada") && Reads("882") && !Reads("899"));
        stage.Until(() => Reads("+16"), 6, "landed");
        Assert.True(Reads("898") && Reads("899"));
        stage.Advance(1.3);
        popup.OnClickBtnClose();
        Assert.True(PopupManager.Instance.IsNoActivePopup());
    }
}
