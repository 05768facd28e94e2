/*
 * Follows four kinds of events on the map: score tournaments, cups, weeks of nights and the
 * champions' crown. The constructor unlocks them, fetches the tournament and the cup and joins the
 * tournament. To get an event that has ended, a test writes an entry into the account's state on
 * the server, mostly under the id before the current one, and then loads the map and waits for
 * windows or gems. The Until of this class also closes what is in the way, while stage.Until only
 * waits.
 */
using EventCT;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server.Routes;
using Cup = EventCT.APIManager;
using Tournaments = RirarerEdedu.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>What the map shows unasked of tournaments: scores that come in, and the gifts at the end.</summary>
public sealed class TournamentMapTests : IDisposable
{
    readonly ServerStage stage = new();

    /// <summary>
    /// Levels and unlock settings are put in place before the events are asked for. Only the
    /// tournament is joined; the cup is merely found, so a test that needs an entry in a cup writes
    /// it on the server.
    /// </summary>
    public TournamentMapTests()
    {
        GameStage.AddMapManagers();
        stage.LogIn("Ada");
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        GameStage.Data.dataRoyalPass.FIRST_TIME = 1;
        GameStage.WinFirst(28);
        GameConfigManager.Instance.tableGlobal.unlockEventCT = GameConfigManager.Instance.tableGlobal.unlockEvent = new(1, 24, 1);
        Cup.firstTimeLogin = false;
        Tournaments.SetupData();
        Cup.GetCurrentEvent();
        // The list pattern matches exactly one cup, so eventModel![0] in the tests is that cup.
        // The tournament and the cup are fetched side by side, and the player's own record of the
        // cup must have come too.
        stage.Until(() => Tournaments.GetAnyEventBaseAvailable() != null && Cup.eventModel is [var cup] && Cup.GetUser(cup.id) != null, 10, "found");
        Tournaments.Join(Tournaments.GetAnyEventBaseAvailable()!.currentEventData, Assert.True);
        stage.Until(() => Tournaments.GetAnyEventBaseAvailable()!.IsJoinEvent(), 10, "joined");
        stage.Advance(1);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Read anew at each use: a test keeps the old amount in a local variable and compares it with
    /// this one while it waits.
    /// </summary>
    static int Gems => GameStage.Data.currency.Gems;

    /// <summary>Closes whatever is in the way, as a player does.</summary>
    void Until(Func<bool> done, string what)
    {
        // Checks the condition before each step and gives up after 60 steps, naming what did not
        // happen.
        for (var tries = 0; !done(); tries++)
        {
            Assert.True(tries < 60, what);
            stage.Advance(1);
            // Claims a gift box first, otherwise closes one window. The condition is checked again
            // because the Advance above may have opened the very window that is awaited. The three
            // kinds of boards named here are left open, so a test that must get past one closes it
            // itself.
            if (GameRewardController.Instance is { } box && box.IsAlive()) box.OnClaimDone();
            else if (!done() && Scenes.First<UIPopWindows>() is { } popup && popup is not (UILeaderBoard or UITournamentBoard or UIEventLeaderBoard)) popup.OnClickBtnClose();
        }
    }

    /// <summary>The server was away when the map opened.</summary>
    [Fact]
    public void Encores_wait_for_the_tournament_of_the_champions()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        stage.IsConnected = false;
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(60);
        stage.IsConnected = true;
        // The first round expects a message box and no level, because the map opened offline and
        // knows no champion. The wait at the end of that round lets the client ask again, now
        // online, until the champion button shows. The second round then expects the same click to
        // open the level and no message.
        foreach (var runs in (bool[])[false, true])
        {
            // Removes the message box or level window of the round before, which would otherwise
            // be counted in the next check.
            PopupManager.Instance.ClearAllPopWindows();
            stage.Step();
            UISelectLevel.Instance.OnClickBtnReplayNextLevel();
            Assert.Equal((runs, !runs), (LevelGoalController.Instance != null, Scenes.First<MsgBoxController>() != null));
            stage.Until(() => WorldMapUIController.Instance.eventChampionController!.ButtonChampion.Node.Active, 5, "asked again");
        }
    }

    [Fact]
    public void Who_chooses_to_play_sees_the_level_and_no_other_window()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        // The map's own windows must be over first, or one of them could be taken for the next
        // window of the quest.
        Until(() => MapController.Instance is { IsAtRest: true }, "at rest");
        var cup = Cup.eventModel![0];
        // The last argument continues the chain of popups. Choosing to play has to end that chain,
        // so the test fails if it is called.
        UIQuest.Open(cup, Cup.GetUser(cup.id)!, () => Assert.Fail("the next window came"));
        stage.Advance(1);
        TestStage.ButtonIn(Scenes.First<UIQuest>()!, "btnPlay").Click();
        stage.Advance(1);
        // IsType accepts the exact type only, so the first window found must be the level's goals.
        Assert.IsType<LevelGoalController>(Scenes.First<UIPopWindows>());
    }

    [Fact]
    public void What_a_level_brought_flies_into_the_button()
    {
        // The scores are tracked before the map loads, as after a level. Three kinds are used, so
        // the test does not depend on which of them the running tournament counts.
        foreach (var track in (Action<int>[])[Tournaments.TrackScoreMaxCombo, Tournaments.TrackScoreLike, Tournaments.TrackScoreGoldenStar]) track(3);
        Scenes.Load(SceneName.SCENE_MAP);
        // Waiting for the item to appear comes first: the wait for its absence would be satisfied
        // at once if nothing had flown yet.
        Until(() => Scenes.First<KRFlyItem>() != null, "flies");
        Until(() => Scenes.First<KRFlyItem>() == null, "has arrived");
    }

    [Fact]
    public void Tournaments_that_ended_show_their_places_and_pay()
    {
        // Assert.Single also returns the account it finds, the one logged in by the constructor.
        var account = Assert.Single(stage.Server.Accounts.All);
        var tournament = new TournamentEntry { Score = 99999, Since = stage.Now };
        var cup = new HarbourCup.Entry { Score = 99999, Since = stage.Now, Restaurant = 1, IsIn = true };
        // An entry under the id just before the current one belongs to a tournament that is over:
        // with a current id of 12 it would be stored under 11. The cup below follows the same
        // rule.
        account.State<ScoreTournaments.Joined>().Tournaments[Tournaments.GetAnyEventBaseAvailable()!.eventId - 1] = tournament;
        account.State<HarbourCup.Cups>().Played[Cup.eventModel![0].id - 1] = cup;
        Tournaments.GetRewardEvent(null);
        Cup.GetRewardEndEvent();
        stage.Advance(1);

        var before = Gems;
        Scenes.Load(SceneName.SCENE_MAP);
        // The tournament pays 15 first and the cup 20 after it, hence 15 and then 35 above the
        // amount at the start. Both amounts are counted from the same before.
        Until(() => Gems == before + 15, "paid for the tournament");
        stage.Advance(2);
        // The tournament's places stay in front until they are closed; the cup has its turn only
        // after that.
        Scenes.First<RirarerEdedu.UIKRLeaderBoard>()!.OnClickBtnClose();
        Until(() => Gems == before + 35, "paid for the cup");
        // These are the very objects that were put into the server's state, so the flags show that
        // the server has booked both claims.
        Assert.True(tournament.IsClaimed && cup.IsClaimed);
    }

    [Fact]
    public void What_an_ended_cup_counted_shows_as_soon_as_the_server_has_told_it()
    {
        Assert.Single(stage.Server.Accounts.All).State<HarbourCup.Cups>().Played[Cup.eventModel![0].id - 1] =
            new() { Score = 99999, Since = stage.Now, Restaurant = 1, IsIn = true };
        // Holds back the answer that describes the cup, so the board opens before the client knows
        // what was counted.
        stage.Server.Mischief.Delay(APIPath.EVENT_CT_EVENT_CT_GET_EVENT_INFO, 5);
        Scenes.Load(SceneName.SCENE_MAP);
        Until(() => Scenes.First<UILeaderBoard>() != null, "shown");
        stage.Advance(1);
        Assert.Empty(Icons());
        // By now the delay of 5 has surely passed. The icons must appear on the board that is
        // already open, all with one and the same sprite, which must not be null.
        stage.Advance(6);
        Assert.True(Icons().Count > 5);
        Assert.NotNull(Assert.Single(Icons().Distinct()));

        // Collects only icons that are active in the scene, so the list stays empty while they are
        // hidden, even if their nodes exist.
        static List<Sprite?> Icons()
        {
            List<Image> images = [];
            Scenes.First<UILeaderBoard>()!.Node.AllBelow(images);
            return [.. images.Where(image => image.Node is { Name: "iconTarget", ActiveInScene: true }).Select(image => image.Sprite)];
        }
    }

    [Fact]
    public void Who_has_left_the_map_meanwhile_is_not_shown_the_places()
    {
        var tournament = new TournamentEntry { Score = 99999, Since = stage.Now };
        Assert.Single(stage.Server.Accounts.All).State<ScoreTournaments.Joined>().Tournaments[Tournaments.GetAnyEventBaseAvailable()!.eventId - 1] = tournament;
        // The map is never loaded here, so the answer finds no map to show the places on. The
        // inner callback would run if the answer held no ended tournament; its failure keeps the
        // test from passing for that reason.
        Tournaments.GetRewardEvent(Tournaments.CanAutoPopupRewardEvents(() => Assert.Fail("nothing has ended")));
        stage.Advance(3);
        Assert.Equal((true, false), (PopupManager.Instance.IsNoActivePopup(), tournament.IsClaimed));
    }

    /// <summary>With nothing else to show, the chain of popups is over before the server can answer.</summary>
    [Theory]
    [InlineData("points")]
    [InlineData("cup")]
    [InlineData("crowns")]
    public void The_prize_of_a_tournament_that_ended_during_a_level_comes_on_an_idle_map_too(string what)
    {
        // The second restaurant is needed for the crown. All three events are made ready in each
        // case, and what decides only which of them gets an ended entry.
        GoToSecondRestaurant();
        EventChampion.EventManager.FetchEvent();
        stage.Until(() => EventChampion.EventManager.champion != null, 10, "found");
        Scenes.Load(SceneName.SCENE_MAP);
        // The entry is written only after the map has come to rest, so the client cannot have
        // heard of it. The second loading of the map has to find it, with no other window to
        // prolong the chain of popups.
        Until(() => MapController.Instance is { IsAtRest: true }, "at rest");

        var account = Assert.Single(stage.Server.Accounts.All);
        var entry = new TournamentEntry { Score = 99999, Since = stage.Now };
        if (what == "points") account.State<ScoreTournaments.Joined>().Tournaments[Tournaments.GetAnyEventBaseAvailable()!.eventId - 1] = entry;
        else if (what == "crowns") account.State<Champions.Joined>().Tournaments[EventChampion.EventManager.champion!.eventID - 1] = entry;
        else account.State<HarbourCup.Cups>().Played[Cup.eventModel![0].id - 1] = new() { Score = 99999, Since = stage.Now, Restaurant = 1, IsIn = true };
        var before = Gems;
        Scenes.Load(SceneName.SCENE_MAP);
        // Any gain will do, because the prize differs by kind: 15 for points, 20 for the cup and
        // 30 for the crown in the other tests.
        Until(() => Gems > before, "paid");
    }

    [Fact]
    public void The_prize_of_a_cup_comes_also_when_it_ends_before_the_player_s_eyes()
    {
        GoToSecondRestaurant();
        Scenes.Load(SceneName.SCENE_MAP);
        Until(() => MapController.Instance is { IsAtRest: true }, "at rest");
        var cup = Cup.eventModel![0];
        // Stored under the current id, without subtracting one, because this cup is still running
        // and is to end while the map is open.
        Assert.Single(stage.Server.Accounts.All).State<HarbourCup.Cups>().Played[cup.id] = new() { Score = 99999, Since = stage.Now, Restaurant = 1, IsIn = true };
        // Moves the clock to 5 seconds before the end and gives the client the same time. The
        // waiting below then carries the game past the end without loading the map again.
        stage.Now = stage.Now.AddSeconds(cup.GetTimeRemain() - 5);
        TimeUtils.SyncServerTime(stage.Now);
        var before = Gems;
        Until(() => Gems > before, "paid");
    }

    /// <summary>
    /// Opens each restaurant and fills its 30 levels before asking for the event, then brings the
    /// map to rest. Clearing is_join changes only what the client holds, and makes a click on the
    /// champion button ask to join.
    /// </summary>
    EventChampion.ChampionEvent FindCrown()
    {
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameStage.Player.SetRestaurantLevels(restaurant, 30);
        }
        EventChampion.EventManager.FetchEvent();
        stage.Until(() => EventChampion.EventManager.champion != null, 10, "found");
        Scenes.Load(SceneName.SCENE_MAP);
        Until(() => MapController.Instance is { IsAtRest: true }, "at rest");
        var champion = EventChampion.EventManager.champion!;
        champion.eventData.is_join = false;
        return champion;
    }

    [Fact]
    public void A_champion_whom_the_server_refuses_hears_of_it_and_has_his_map_back()
    {
        FindCrown();
        stage.Server.Mischief.Answer(APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT, SkilletStorm.Server.Reply.Http(500), 9);
        WorldMapUIController.Instance!.eventChampionController!.ButtonChampion.Button.Click();
        stage.Until(() => Scenes.First<MsgBoxController>() != null, 30, "told");
        Scenes.First<MsgBoxController>()!.OnClickBtnClose();
        stage.Advance(2);
        // The map's canvas must not stay hidden after the refusal, or the player would be left
        // without his buttons.
        Assert.False(WorldMapUIController.Instance.IsHideCanvas);
    }

    /// <summary>The player has waited for it, and then gone to a level.</summary>
    [Theory]
    [InlineData("points", true), InlineData("points", false)]
    [InlineData("nights", false)]
    [InlineData("crown", true), InlineData("crown", false)]
    [InlineData("crown's end", false)]
    [InlineData("crown's invitation", true), InlineData("crown's invitation", false)]
    public void A_late_answer_opens_nothing_over_a_level(string about, bool isYes)
    {
        // Needed in each case, as it also brings the map to rest. The switch below pairs the path
        // whose answer is held back with the action that sends the request, so both must be
        // changed together.
        var champion = FindCrown();
        if (about == "crown's end") champion.eventData.time_to = "";
        (string Path, Action Ask) question = about switch
        {
            "points" => (APIPath.RIRAREREDEDU_USER_JOIN_EVENT_KR, () =>
            {
                RirarerEdedu.UIKRQuest.Open(Tournaments.GetAnyEventBaseAvailable()!.currentEventData);
                TestStage.ButtonIn(Scenes.First<RirarerEdedu.UIKRQuest>()!, "btnStart").Click();
            }),
            "nights" => (APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_BEST_SCORE_LITE, () => UIEventLeaderBoard.Load(0, new(), _ => { })),
            "crown's invitation" => (APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT, () =>
            {
                EventChampion.UIIntroChampion.Open(champion);
                TestStage.ButtonIn(Scenes.First<EventChampion.UIIntroChampion>()!, "btnContinue").Click();
            }),
            _ => (about == "crown" ? APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT : APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_EVENTS,
                WorldMapUIController.Instance!.eventChampionController!.ButtonChampion.Button.Click),
        };
        // The refusal waits as long as the delayed yes, so both kinds of answer arrive at the same
        // moment.
        var no = SkilletStorm.Server.Reply.Refuse(404);
        no.Wait = 8;
        if (isYes) stage.Server.Mischief.Delay(question.Path, 8);
        else stage.Server.Mischief.Answer(question.Path, no, 2);
        question.Ask();
        // The answer is due at 8. At 6 the windows are cleared and the level starts loading, and
        // at 12 the answer has come, so a window it opened would be found by the assertion.
        stage.Advance(6);
        PopupManager.Instance.ClearAllPopWindows();
        PopupManager.Instance.CreatLoadingGamePlay();
        stage.Advance(6);
        Assert.Null(Scenes.First<UIPopWindows>());
    }

    /// <summary>
    /// The constructor wins 28 levels, short of the 30 that fill the first restaurant, so the
    /// progress is written directly. Callers do this before they fetch events or load the map.
    /// </summary>
    static void GoToSecondRestaurant()
    {
        GameStage.Player.SetRestaurantLevels(1, 30);
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(1);
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        GameStage.Player.SetRestaurantLevels(2, 9);
    }

    [Fact]
    public void The_crown_of_last_night_is_paid()
    {
        GoToSecondRestaurant();
        EventChampion.EventManager.FetchEvent();
        stage.Until(() => EventChampion.EventManager.champion != null, 10, "found");
        var last = new TournamentEntry { Score = 99999, Since = stage.Now };
        Assert.Single(stage.Server.Accounts.All).State<Champions.Joined>().Tournaments[EventChampion.EventManager.champion!.eventID - 1] = last;

        // Fetches again now that the entry is in place; the first fetch was needed only to learn
        // the current id.
        EventChampion.EventManager.FetchEventAndRewardEventIfNeed();
        stage.Advance(1);

        var before = Gems;
        Scenes.Load(SceneName.SCENE_MAP);
        Until(() => Gems == before + 30, "paid");
        Assert.True(last.IsClaimed);
    }

    /// <summary>First the places of last week, then the nights of this one.</summary>
    [Fact]
    public void A_week_of_long_nights_ends_with_its_places()
    {
        GoToSecondRestaurant();
        APIEventManager.GetEventData();
        stage.Until(() => APIEventManager.eventModel != null, 10, "found");
        var week = APIEventManager.eventModel!.id;
        // The week before the current one gets a score of 9000, which makes it a finished week
        // whose places are still to be shown.
        Assert.Single(stage.Server.Accounts.All).State<LongNights.Nights>().Weeks[week - 1] = new() { [2] = new() { Best = 9000, Total = 9000 } };
        APIEventManager.GetEventData();
        // The same call now gives the ended week instead of the running one. The scores are
        // awaited as well, since the board needs the player's total.
        stage.Until(() => APIEventManager.eventModel.id == week - 1 && APIEventManager.dicScoreMe.Values.Any(mine => mine.total_score > 0), 10, "found its end");

        Scenes.Load(SceneName.SCENE_MAP);
        Until(() => Scenes.First<UIEventLeaderBoard>() != null, "shown");
        stage.Advance(2);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == 9000.ToShown());
        // The board has to be closed by hand, because Until leaves it open. Closing it lets the
        // client go on to the current week, whose button must then be on the map.
        Scenes.First<UIEventLeaderBoard>()!.OnClickBtnClose();
        Until(() => APIEventManager.eventModel!.id == week, "this week");
        Assert.True(WorldMapUIController.Instance!.WeeklyEventButton!.Node.Active);
    }
}
