/*
 * Tests the race of one against one in two ways: DuelTests plays it against the test server and
 * its duel book, DuelScreenTests goes through the windows with a bot as rival. Points enter
 * through Races.AddScore or a won level. The state goes from Init to Battling to Finished, and a
 * claimed or dropped match leads back to Init. The server tests change the connection, the answers
 * and the clock through the stage, and edit the duel book inside Server.Do. Races keeps static
 * state, so a test first brings it to a known point, mostly with Start or Enter.
 */
using EventRace1vs1;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server.Routes;
using Races = EventRace1vs1.EventManager;

namespace SkilletStorm.Tests.Events;

public sealed class DuelTests
{
    /// <summary>A player whose game has found a rival at the server.</summary>
    static (ServerStage Stage, SkilletStorm.Server.Account Me) Start()
    {
        var stage = new ServerStage();
        var me = stage.LogIn("Ada");
        new Node("Socket").Add<GameSocketManager>();
        stage.Step();
        // Lifts the level requirement, as this new account has won nothing.
        Races.IsCheatedUnlockedReachLevel = true;
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        Races.FetchEvent();
        stage.UntilHeard(() => Races.HasAnswer, "whether there is a match");
        // Pins the state before the search, so that Battling below can only come from the search.
        Assert.Equal((Race1vs1State.Init, false), (Races.State, Races.GetRaceEvent().IsJoin));
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 0);
        // The search needs some time before there is a rival; the later searches allow it the same
        // 9 seconds.
        stage.Advance(9);
        stage.UntilHeard(() => Races.State == Race1vs1State.Battling, "a rival");
        return (stage, me);
    }

    /// <summary>
    /// Null when the book has no current duel for the player, as after the claim of a prize.
    /// </summary>
    static Duel Match(ServerStage stage, SkilletStorm.Server.Account me) => DuelBook.In(stage.Server).Of(me.Id)!;

    /// <summary>
    /// The player's score comes first and the rival's second; each is null while there is no
    /// ranking for that side.
    /// </summary>
    static (int?, int?) Scores => (Races.GetRankData(true)?.score, Races.GetRankData(false)?.score);

    [Fact]
    public void Levels_count_also_when_the_server_hears_of_them_later()
    {
        var (stage, me) = Start();
        // Start returns a tuple, which is not disposed by itself, so the stage is bound once more
        // to end with the test.
        using var _ = stage;
        Races.AddScore(1);
        stage.UntilHeard(() => Scores.Item1 == 1, "the first point");
        stage.IsConnected = false;
        // Both points are won offline, so the server can reach 1 + 2 = 3 only after the connection
        // is back.
        Races.AddScore(1);
        Races.AddScore(1);
        stage.Advance(1);
        stage.IsConnected = true;
        stage.Advance(25);
        stage.UntilHeard(() => Scores.Item1 == 3, "the points of later");
        // Leaves time for repeated sending; a point that was counted twice would show as more than
        // 3.
        stage.Advance(200);
        Assert.Equal(3, Match(stage, me).Of(me.Id)!.Score); // and once only

        // These two make 3 + 2 = 5 points, which end the duel.
        Races.AddScore(1);
        Races.AddScore(1);
        stage.UntilHeard(() => Races.State == Race1vs1State.Finished, "the end");
        stage.UntilHeard(() => Scores.Item1 == 5, "the last points");
        Assert.True(Races.IsFinishedAndMeWin);

        // With the prize the match is over.
        Races.GetListRewardToClaim(null);
        // The list stays null until the answer has come, which tells "not known yet" from "nothing
        // to claim".
        stage.Until(() => Races.ListRewardEventNotClaimedIDs != null, 5);
        var group = Assert.Single(Races.ListRewardEventNotClaimedIDs!);
        APIService.SetClaimRewardEvent(group, []).Send();
        stage.UntilHeard(() => Match(stage, me) == null, "the claim");
        stage.Advance(1);
        Assert.Equal(Race1vs1State.Init, Races.State);

        // After five wins the race has no rival left for him.
        stage.Server.Do(() =>
        {
            var duels = DuelBook.In(stage.Server).Duels;
            // Four copies join the duel just won and share its sides, which makes five wins in the
            // book.
            for (var wins = 1; wins < 5; wins++) duels.Add(new() { Race = duels[0].Race, Sides = duels[0].Sides, IsOver = true });
        });
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 1);
        stage.Advance(9);
        // The search was heard and had its usual time, so null means that no rival was given.
        Assert.Null(Match(stage, me));
    }

    /// <summary>After a break the game asks how the duel stands, and sends what was won meanwhile.</summary>
    [Fact]
    public void A_duel_that_ends_while_older_scores_are_on_their_way_is_over()
    {
        using var stage = Start().Stage;
        // Holds back the standing that is asked for on the next line, so that the winning points
        // overtake it.
        stage.Server.Mischief.Delay(APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD, 5);
        BattlingHandler.CheckAndResubcribeBattlingIfReconnect();
        stage.UntilHeard(() => stage.Server.Heard(APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD).Count > 0);
        Races.AddScore(5);
        stage.UntilHeard(() => Races.IsFinishedAndMeWin, "the end");
        // 6 seconds outlast the delay of 5. The older standing has arrived by then and must not
        // undo the win.
        stage.Advance(6);
        Assert.True(Races.IsFinishedAndMeWin);
    }

    /// <summary>It is asked about more than once until the map is there, and for the server a lost duel is over when it has told of it.</summary>
    [Fact]
    public void The_next_start_tells_of_a_duel_that_was_lost_meanwhile()
    {
        // The server and the data folder outlive both stages, so the second stage is the same
        // player starting the game again.
        using var server = new SkilletStorm.Server.GameServer();
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        using (var first = new ServerStage(data: folder, server: server))
        {
            var (me, rival) = (first.LogIn("Ada"), SkilletStorm.Server.Crowd.For("rival", 1)[0]);
            // The duel is already over when it enters the book, with 5 points for the rival and no
            // score set for Ada.
            server.Do(() => DuelBook.In(server).Duels.Add(new() { Id = "d1", IsOver = true, Sides = [new() { Player = me.Id }, new() { Player = rival.Id, Score = 5 }] }));
            // Progress and a finished tutorial go into the save, so that the second start can lead
            // to the map and the race.
            GameStage.Player.SetRestaurantLevels(1, 20);
            Gameplay.APIManager.Instance.SetFinishedTutorial(Gameplay.TutorialEvent.None, 1, 1, 1);
        }
        using (var second = new ServerStage("StartGame", folder, server: server) { HearsAtOnce = true })
        {
            second.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
            second.Advance(1.1);
            second.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
            second.Until(GameUtils.InSceneMap, 60, "on the map");
            second.Advance(1);
            Assert.Equal((Race1vs1State.Finished, 5), (Races.State, Scores.Item2));
        }
        Directory.Delete(folder, true);
    }

    /// <summary>This device never had its scores, so it has nothing to tell.</summary>
    [Fact]
    public void A_duel_that_another_device_has_dealt_with_is_over_here_too()
    {
        var (stage, me) = Start();
        using var _ = stage;
        stage.Server.Do(() => (Match(stage, me).IsOver, Match(stage, me).Of(me.Id)!.IsTold) = (true, true));
        BattlingHandler.OnWinResulted(); // the time is up
        Assert.Equal(Race1vs1State.Finished, Races.State);
        stage.Server.Do(() => Match(stage, me).Of(me.Id)!.IsDone = true);
        // The news of IsDone comes only with the answer to this question; until then the game
        // stays at Finished.
        SocketService.Instance.EmitGetUserJoin(Races.GetRaceEvent().eventID, Races.GroupID);
        stage.UntilHeard(() => Races.State == Race1vs1State.Init, "over");
    }

    /// <summary>The answer about the last duel finds the player between the two, or in the next one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_duel_that_is_done_with_stays_away_however_late_its_scores_come(bool isReset)
    {
        var (stage, me) = Start();
        using var _ = stage;
        Races.AddScore(5);
        stage.UntilHeard(() => Races.IsFinishedAndMeWin, "the end");
        // After 5 seconds the old scores arrive while no duel is running. With 25 they arrive
        // after the 9 seconds of the search, in the middle of the next duel.
        stage.Server.Mischief.Delay(APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD, isReset ? 5 : 25);
        SocketService.Instance.EmitGetUserJoin(Races.GetRaceEvent().eventID, Races.GroupID);
        // One request of this kind was heard before, so the delayed one is the second.
        stage.UntilHeard(() => stage.Server.Heard(APIPath.EVENT_RACE_1VS1_EVENT_GET_LEADERBOARD).Count > 1);
        stage.Server.Do(() => Match(stage, me).Of(me.Id)!.IsDone = true);
        if (isReset)
        {
            Races.ResetMatch();
            // Waits past the delay of 5, so the late scores have had their chance to bring the old
            // duel back.
            stage.Advance(6);
            Assert.Equal(Race1vs1State.Init, Races.State);
        }
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 1);
        stage.Advance(9);
        stage.UntilHeard(() => Races.State == Race1vs1State.Battling, "the next rival");
        Races.AddScore(1);
        stage.UntilHeard(() => Scores.Item1 == 1, "the first point");
        // 9 + 20 seconds outlast the delay of 25. Had the old 5 points been taken over, this duel
        // would show them or be finished.
        stage.Advance(20);
        Assert.Equal((Race1vs1State.Battling, 1), (Races.State, Scores.Item1));
    }

    [Fact]
    public void An_unsent_point_of_a_lost_duel_does_not_swallow_one_of_the_next()
    {
        var (stage, me) = Start();
        using var _ = stage;
        stage.IsConnected = false;
        // This point cannot be sent and belongs to the first duel, which the server closes on the
        // next line.
        Races.AddScore(1);
        stage.Server.Do(() => (Match(stage, me).IsOver, Match(stage, me).Of(me.Id)!.IsDone) = (true, true));
        Races.ResetMatch();
        UIEventRace1vs1Searching.SetupSearching();
        // The search is heard although IsConnected is off, so it does not wait for the connection
        // as the points do.
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 1);
        stage.Advance(9);
        stage.UntilHeard(() => Races.State == Race1vs1State.Battling, "the next rival");
        Races.AddScore(1);
        stage.Advance(1);
        stage.IsConnected = true;
        stage.Advance(160);
        // 0 would mean that the old point had taken the place of the new one, and 2 that both were
        // counted.
        Assert.Equal(1, Match(stage, me).Of(me.Id)!.Score);
    }

    [Fact]
    public void A_duel_that_is_found_when_the_race_is_over_counts_from_the_first_level()
    {
        using var stage = Start().Stage;
        // Moves the clock on by exactly the time that the race has left, which finishes the match
        // without any points.
        stage.Now = stage.Now.AddSeconds(Races.GetRaceEvent().GetTimeRemain());
        stage.UntilHeard(() => Races.State == Race1vs1State.Finished, "the end of the race");
        Races.ResetMatch();
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 1);
        stage.Advance(9);
        // A rival alone is not enough here: the player must have joined a race that is within its
        // time before the point is given.
        stage.UntilHeard(() => Races.GetRaceEvent() is { IsJoin: true } race && race.IsTimeValidate(), "the race of the next rival");
        Races.AddScore(1);
        stage.UntilHeard(() => Scores.Item1 == 1, "the first point");
    }

    [Fact]
    public void A_prize_waits_when_the_list_of_prizes_does_not_come()
    {
        var (stage, me) = Start();
        using var _ = stage;
        Races.AddScore(5);
        stage.UntilHeard(() => Races.IsFinishedAndMeWin, "the end");
        var gems = GameStage.Data.currency.Gems;
        stage.Server.Mischief.Answer(APIPath.EVENT_RACE_1VS1_EVENT_GET_REWARD_EVENTS, SkilletStorm.Server.Reply.Refuse(500));
        // The refusal serves one request only. In the first round the match stays Finished, the
        // error is shown and nothing is paid; the second gets the real list, pays 8 gems and leads
        // to Init.
        foreach (var after in new[] { (Race1vs1State.Finished, true, gems), (Race1vs1State.Init, false, gems + 8) })
        {
            // A claim window left over from the first round could otherwise be the one that First
            // finds.
            PopupManager.Instance.ClearAllPopWindows();
            PopupManager.Instance.OpenPopupWindows(Races.ClaimReward);
            stage.Advance(1);
            TestStage.ButtonIn(Scenes.First<UIEventRace1vs1ClaimReward>()!, "btnClaim").Click();
            stage.Advance(1);
            var isTold = stage.Drawn.Texts.Any(text => text.Text == I18nExtension.GetTextI18n("unexpected_error_msg"));
            Assert.Equal(after, (Races.State, isTold, GameStage.Data.currency.Gems));
        }
    }

    [Fact]
    public void A_late_list_of_prizes_does_not_offer_one_again()
    {
        using var stage = Start().Stage;
        Races.AddScore(5);
        stage.UntilHeard(() => Races.IsFinishedAndMeWin, "the end");
        stage.Server.Mischief.Delay(APIPath.EVENT_RACE_1VS1_EVENT_GET_REWARD_EVENTS, 9);
        Races.GetListRewardToClaim(null);
        // Claims the prize as soon as this second list is there, while the answer to the first
        // request is still held back.
        Races.GetListRewardToClaim(waiting => APIService.SetClaimRewardEvent(waiting.Or([]).Single(), []).Send());
        stage.UntilHeard(() => Races.State == Race1vs1State.Init, "the claim");
        // 12 seconds outlast the delay of 9. The first list has come by then and must not put the
        // claimed prize back.
        stage.Advance(12);
        Assert.Empty(Races.ListRewardEventNotClaimedIDs!);
    }

    [Fact]
    public void A_prize_waits_however_many_duels_begin()
    {
        var (stage, me) = Start();
        using var _ = stage;
        stage.Server.Do(() =>
        {
            Match(stage, me).Of(me.Id)!.Score = 5;
            Match(stage, me).IsOver = true;
            // The many finished duels must not crowd the unpaid one out of the book.
            DuelBook.In(stage.Server).Duels.AddRange(Enumerable.Range(1, 500).Select(_ => new Duel { IsOver = true }));
        });
        // Read before the search, because afterwards Match gives the new duel.
        var prize = Match(stage, me).Id;
        UIEventRace1vs1Searching.SetupSearching();
        stage.UntilHeard(() => stage.Server.Heard("user_search_event_1vs1").Count > 1);
        stage.Advance(9);
        Assert.NotEqual(prize, Match(stage, me).Id);
        // Only the unpaid win is listed, neither the new duel nor any of the 500 others.
        Assert.Equal([prize], stage.Post<APIGetRewardListEventResult>(new APIGetRewardListEvent()).group_ids);
    }

    [Fact]
    public void Requests_that_the_socket_stands_in_for_have_their_fields_in_order()
    {
        using var stage = new ServerStage();
        // The keys are compared as one joined string, so a swapped pair fails just as a missing
        // one does.
        foreach (var (request, fields) in new (APIBase, string)[]
        {
            (new APIGetJoinEvent(4), "event_id user_id"), (new APISetJoinEvent(4), "event_id user_id max_rest_id"),
            (new AnHourEvent.APIGetEventInfo(4), "user_id username login_type event_id"), (new AnHourEvent.APISetJoinEvent(4), "user_id username login_type event_id"),
        })
            Assert.Equal("device_id app_ver " + fields, string.Join(' ', request.data.Select(field => field.Key)));
    }

    [Fact]
    public void Each_race_has_its_own_red_dot_also_a_developers()
    {
        using var stage = new ServerStage();
        Races.IsCheatedForceEventData = true;
        var race = Races.GetRaceEvent();
        // This call marks the dot as seen: the check below expects it to be off afterwards.
        race.SetShowRedDot();
        Assert.Equal((true, false), (race.IsTimeValidate(), race.IsShowRedDotBtn()));
        // Another id is another race, whose dot has not been seen yet.
        race.SetEventData(new() { id = 2 });
        Assert.True(race.IsShowRedDotBtn());
    }

    [Fact]
    public void A_rival_gains_nothing_by_the_players_absence()
    {
        var (stage, me) = Start();
        using var _ = stage;
        GameSocketManager.Instance.CloseSocket();
        // The connection is cut at both ends, and the next line waits until the server has
        // noticed, so that the hour falls wholly into the absence.
        stage.Server.Do(stage.Server.Sockets.Cut);
        stage.UntilHeard(() => stage.Server.Sockets.Players.Count == 0, "the leave");
        stage.Now = stage.Now.AddHours(1);
        stage.Advance(2);
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => stage.Server.Sockets.Players.Count == 1, "the return");
        // Gives the server time after the return to make up for the missed hour, which it must not
        // do.
        stage.Advance(30);
        Assert.All(Match(stage, me).Sides, side => Assert.Equal(0, side.Score));
    }

    [Fact]
    public void A_rival_cooks_while_the_player_does_and_a_match_survives_a_bad_line()
    {
        var (stage, me) = Start();
        using var _ = stage;
        // The player scores nothing here; his presence is enough for the rival to gain points.
        stage.Advance(260);
        stage.UntilHeard(() => Scores.Item2 > 0, "a point of the rival");
        Races.CheckAndGetOpponentMemberDataAndSprite(null);
        stage.Until(() => Races.OpponentMemberData?.id == Races.OpponentID, 5);

        // The end comes while nobody listens.
        stage.Server.Do(() =>
        {
            // The sockets are cut before the duel is changed, so the end reaches no one and the
            // game must learn of it after it has connected again.
            stage.Server.Sockets.Cut();
            (Match(stage, me).IsOver, Match(stage, me).Sides.Find(side => side.Player != me.Id)!.Score) = (true, 5);
        });
        stage.UntilHeard(() => Races.State == Race1vs1State.Finished, "the end");
        Assert.False(Races.IsFinishedAndMeWin);
        Races.ResetMatch();
        // The reset was local. This question makes the server say that the match is over, which
        // also takes back the join.
        SocketService.Instance.EmitGetUserJoin(Races.GetRaceEvent().eventID, Races.GroupID);
        stage.UntilHeard(() => !Races.GetRaceEvent().IsJoin, "the server's leave");
        Assert.Equal(Race1vs1State.Init, Races.State);
    }
}

/// <summary>The road through the screens, against an opponent that the game plays itself.</summary>
public sealed class DuelScreenTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    /// <summary>
    /// The race and its reward are set by hand before the map loads. A duel goes to 3 points unless
    /// the test says otherwise, and the bot's interval is configured between 30 and 60 seconds.
    /// </summary>
    void Enter(int mostPoints = 3)
    {
        GameStage.WinFirst(14);
        DataLoginUtils.SyncFullName = "Marisol";
        (Races.IsBotMode, Races.IsCheatedUnlockedReachLevel) = (true, true);
        Races.GetRaceEvent().SetEventData(new() { id = 4, max_score = mostPoints, time_random_score_min_config = 30, time_random_score_max_config = 60 });
        Races.FetchedConfigRewards = [new() { reward_gift = """[{"type":1,"quantity":7}]""" }];
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
    }

    /// <summary>
    /// Waits for the window to exist and then 2 seconds more before it taps. The button is a path
    /// below the window's root node.
    /// </summary>
    void TapIn<T>(string button) where T : UIPopWindows
    {
        Stage.Until(() => Scenes.First<T>() != null, 10, typeof(T).Name);
        Stage.Advance(2);
        Stage.Tap(Scenes.First<T>()!.Node.Find("root/" + button)!);
        Stage.Advance(0.5f);
    }

    void FindRival()
    {
        Stage.Tap(WorldMapUIController.Instance!.eventRaceController!.button!.Node);
        // This must be true once the race button was tapped. The window with the explanation need
        // not be there, as a second duel in one test goes without it, so the next line looks
        // first.
        if (!Races.GetRaceEvent().IsShowIntro()) Assert.Fail("the race was not explained");
        if (Scenes.First<UIIntroRace1vs1>() != null) TapIn<UIIntroRace1vs1>("btnContinue");
        TapIn<UIEventRace1vs1>("startBtn");
        TapIn<UIEventRace1vs1Battling>("btnClose");
        Assert.Equal(Race1vs1State.Battling, Races.State);
    }

    [Fact]
    public void A_duel_is_won_and_paid()
    {
        Enter();
        FindRival();
        Assert.NotEqual("", Races.OpponentMemberData!.name);
        Races.AddScore(1);
        Races.AddScore(1);
        Scenes.Load(SceneName.SCENE_MAP); // back from a level, whose flag flies to the button
        Stage.Until(() => Scenes.First<UIRace1vs1FlyItem>() != null, 10, "the flag");
        Stage.Until(() => Scenes.First<UIRace1vs1FlyItem>() == null, 10);
        Stage.Advance(1);
        // The third point reaches max_score and ends the duel.
        Races.AddScore(1);
        TapIn<UIEventRace1vs1MatchOver>("btnContinue");
        // Read between the two windows, so the difference below is the prize alone.
        var gems = GameStage.Data.currency.Gems;
        TapIn<UIEventRace1vs1ClaimReward>("btnClaim");
        Stage.Until(UIUtils.AnyGiftBoxActive, 5);
        Assert.Null(Scenes.First<UIEventRace1vs1ClaimReward>());
        Stage.Advance(5);
        // Ends the gift box in place of the player; the gems and the state are compared only after
        // that.
        GameRewardController.Instance!.OnClaimDone();
        Stage.Advance(5);
        Assert.Equal((gems + 7, Race1vs1State.Init), (GameStage.Data.currency.Gems, Races.State));
        FindRival(); // and another one
        // The 3 points of the duel just paid must not be carried over.
        Assert.Equal((0, 0), (Races.GetRankData(true)!.score, Races.GetRankData(false)!.score));
    }

    [Fact]
    public void A_golden_star_is_a_flag()
    {
        Enter();
        FindRival();
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        // Level 15 follows the 14 that Enter has won, so its star is still to be had.
        Gameplay.GameplayManager.CurrentLevel = 15;
        for (var wins = 0; wins < 2; wins++)
        {
            // Before the first win 1 - 0 = 1 flag is at stake, before the second 1 - 1 = 0, as the
            // star is already won.
            Assert.Equal(1 - wins, DontGiveUpController.DontGiveUpData.AtStake(GAMEPLAY_POPUP_TYPE.LOST_HEART).eventRace1vs1Score);
            GameUtils.OnGameWin(1, 15, 1, 100, 5, out _); // the second win is no new star
        }
        Assert.Equal(1, Races.GetRankData(true)!.score);
    }

    /// <summary>
    /// With known scores the window shows 3 flags and a crown, and its button leads to Init.
    /// Without a ranking neither is drawn and the match stays Finished, so it is not given up as
    /// lost.
    /// </summary>
    [Theory]
    [InlineData(true, Race1vs1State.Init, 3)] // lost on time
    [InlineData(false, Race1vs1State.Finished, 0)]
    public void Only_a_duel_whose_scores_are_known_is_lost(bool hasScores, Race1vs1State after, int flags)
    {
        Enter();
        FindRival();
        if (!hasScores) Races.SetListRank(null);
        MatchFinishedHandler.TriggerFinish();
        Stage.Advance(3);
        List<Image> shown = [];
        Scenes.First<UIEventRace1vs1MatchOver>()!.Node.AllBelow(shown);
        Assert.Equal((flags, hasScores), (shown.Count(image => image.Node.Name == "flag"), shown.Exists(image => image.Node.Name == "crown")));
        TapIn<UIEventRace1vs1MatchOver>("btnContinue");
        Assert.Equal(after, Races.State);
    }

    [Fact]
    public void A_rival_who_wins_is_slower_next_time()
    {
        Enter();
        FindRival();
        var interval = BotHandler.GetIntervalInSecondsToIncreaseBotScore();
        // Two intervals and a little more give the bot two points, one short of the 3 that win.
        Stage.Advance(interval * 2 + 5);
        Assert.Equal(2, Races.GetRankData(false)!.score);
        // Must have no effect now, or the single interval on the next line might be too short for
        // the third point.
        BotHandler.IncreaseTimeInterverBotScore(false); // not in the middle of a match
        Stage.Advance(interval);
        TapIn<UIEventRace1vs1MatchOver>("btnContinue");
        Stage.Advance(1);
        // 60 is the upper bound that Enter has configured, so the losing player gets the slowest
        // rival.
        Assert.Equal((Race1vs1State.Init, 60), (Races.State, BotHandler.GetIntervalInSecondsToIncreaseBotScore()));
    }
}
