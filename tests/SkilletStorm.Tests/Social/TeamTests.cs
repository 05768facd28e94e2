/*
 * Plays the client's team, chat and invitation code against a game server on the same stage, and
 * checks both what the client knows and what the server holds. Most tests begin with Start, which
 * logs a player in and opens the socket, and many go on with Join, which puts him in a team with
 * its chat loaded. A test then acts through the client's managers or changes the server directly,
 * and lets the stage run until the effect arrives. The client's state lives in static members and
 * singletons, so a new stage comes first. Time is the stage's own and moves only when a test moves
 * it.
 */
using SkilletStorm;
using SkilletStorm.Server.Routes;
using Line = SkilletStorm.Server.Routes.Line;

namespace SkilletStorm.Tests.Social;

public sealed class TeamTests
{
    /// <summary>A logged-in player whose game listens to the server.</summary>
    static ServerStage Start()
    {
        // The order matters: the socket manager is reached through its Instance only after its
        // node was added and the stage has made a step. InitSocket returns before the connection
        // stands, so the stage runs on until IsConnected.
        var stage = new ServerStage();
        stage.LogIn("Ada");
        new Node("Socket").Add<GameSocketManager>();
        stage.Step();
        SocialManager.Instance.Start();
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        return stage;
    }

    /// <summary>
    /// Takes the first team the server offers and returns that offer. It was made before the player
    /// came in, so its member count is without him.
    /// </summary>
    static TeamData Join(ServerStage stage)
    {
        var team = stage.Post<APITeamOfferJoinResult>(new APITeamOfferJoin()).teamDatas[0];
        // Null means no answer yet, which is what the wait below looks for. A refusal becomes
        // "False" followed by the server's message, so a failed comparison shows the reason.
        string? answer = null;
        global::Social.API.SendRequestJoin(team.id, joined => answer = joined.IsAnswered ? "True" : "False" + joined.Message);
        stage.Until(() => answer != null, 5, "joined");
        Assert.Equal("True", answer);
        // Being taken in does not yet fill the client's lists. This loads the team, and the chat
        // follows later, so callers can count on at least one line being there.
        SocialManager.Instance.LoadTeamDatas(null, true);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat");
        return team;
    }

    [Fact]
    public void A_member_talks_asks_and_helps()
    {
        using var stage = Start();
        var team = Join(stage);
        Assert.Equal((team.id, true, false), (SocialManager.GetMyTeamData()!.id, SocialHelper.HasJoinTeam(), SocialHelper.IsLeaderOrModerator()));
        // The offer counted the members before the player joined; the loaded list has him too,
        // hence one more.
        Assert.Equal(team.member + 1, SocialManager.Instance.memberDatas.Count);

        var socket = GameSocketManager.Instance.SocialSocketService;
        DateTime? heartsAgain = null;
        EventManager.onGetRequestTimeEvent += (_, heart, _, _) => heartsAgain = heart;
        socket.SendChatMsg("Hello!");
        socket.SendRequestHearts();
        stage.UntilHeard(() => heartsAgain != null, "the wait");
        // The answer carries the moment at which hearts may be asked for again, and it must lie
        // more than an hour ahead on the stage's clock.
        Assert.True(heartsAgain > stage.Now.AddHours(1));
        Assert.Contains(SocialHelper.listCurrentChatMessage, line => line is { Kind: MESSAGE_TYPE.CHAT, msg: "Hello!" });
        Assert.True(SocialHelper.HasAnyInCompleteRequest(SocialHelper.listCurrentChatMessage, MESSAGE_TYPE.HEART));
        // The player's own request is open, as the line before shows, yet it does not count here:
        // the number is of requests he could help with.
        Assert.Equal(0, SocialHelper.GetMessageRequestCount());

        // Somebody else asks. The second try to help the same one comes too late.
        var there = TeamBook.In(stage.Server).Find(team.id)!;
        // Spoken on the server in the name of the first member, so to the player it is somebody
        // else's request. It stays open for an hour of stage time.
        stage.Server.Say(there, new() { Kind = Line.Heart, From = there.Members[0].Id, Until = stage.Now.AddHours(1) });
        stage.UntilHeard(() => SocialHelper.GetMessageRequestCount() == 1, "the request");
        // Read before helping, so that the reward can be measured as a difference.
        var coins = DataManager.GetDataModel().currency.Coins;
        List<int> errors = [];
        EventManager.onAcceptItemResultEvent += message => errors.Add(message.msg_error);
        // The newest line is the request just waited for. Its id is kept because both tries must
        // name the same request.
        var request = SocialHelper.listCurrentChatMessage[^1].request_id;
        socket.AcceptRequestHeart(request);
        stage.UntilHeard(() => errors.Count == 1, "the thanks");
        socket.AcceptRequestHeart(request);
        stage.UntilHeard(() => errors.Count == 2, "the refusal");
        // 0 is the accepted help and 1 the refused one. The coins below grow by one reward, not
        // two, so the refusal pays nothing.
        Assert.Equal([0, 1], errors);
        Assert.Equal(coins + GameConfigManager.Instance.tableSocial.helpCoinRewards, DataManager.GetDataModel().currency.Coins);
        stage.UntilHeard(() => SocialHelper.GetMessageRequestCount() == 0, "the change");

        // What was open when the team met the player is no news.
        var me = stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
        // The first call only tells what is open already. The second adds restaurant 2, and just
        // that one may become a line: one line with rest_id 2, none for 1.
        stage.Server.TellOfRestaurants(me, [1]);
        stage.Server.TellOfRestaurants(me, [1, 2]);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Exists(line => line.Kind == MESSAGE_TYPE.NEW_RESTAURANT), "the restaurant");
        Assert.Equal("""{"rest_id":2}""", Assert.Single(SocialHelper.listCurrentChatMessage, line => line.Kind == MESSAGE_TYPE.NEW_RESTAURANT).dataExt);
    }

    [Fact]
    public void Only_what_came_since_the_last_look_is_news()
    {
        using var stage = Start();
        Join(stage);
        // One above the highest id in the chat, so the lines made up below are newer than what the
        // server has sent.
        var last = SocialHelper.listCurrentChatMessage.Max(line => line.request_id) + 1;
        SocialHelper.AddToListCurrentMsg(new() { request_id = last, request_type = (int)MESSAGE_TYPE.REQUEST_JOIN }); // only its leader sees it
        SocialHelper.SetLastSeenMsgOfFriend();
        Assert.False(SocialHelper.HasNewMessage());
        SocialHelper.ResetChatNewMessage();
        // The entries run from top to bottom and each builds on the one before. A join request is
        // not news to a plain member; a known line that comes again is not news; a new line last +
        // 1 is, even though last + 2 came earlier; and once that line is removed, nothing new is
        // left.
        Assert.Equal([false, false, true, false],
        [
            HasNews(() => EventManager.RaiseNewMsgRecieveEvent(new() { request_id = last + 2, request_type = (int)MESSAGE_TYPE.REQUEST_JOIN })),
            HasNews(() => EventManager.RaiseNewMsgRecieveEvent(SocialHelper.listCurrentChatMessage[0].Clone())), // somebody has helped
            HasNews(() => EventManager.RaiseNewMsgRecieveEvent(new() { request_id = last + 1 })),
            HasNews(() => EventManager.RaiseTeamHasRemoveEvent([last + 1])),
        ]);

        static bool HasNews(Action comes)
        {
            comes();
            return SocialHelper.HasNewMessage();
        }
    }

    [Fact]
    public void A_team_has_talked_before_the_player_came_greets_him_and_talks_on_while_he_is_away()
    {
        using var stage = Start();
        // This is the server's own team, not the client's copy, so its lines and LastId can be
        // read while the client is not connected.
        var team = TeamBook.In(stage.Server).Find(Join(stage).id)!;
        var before = SocialHelper.listCurrentChatMessage.Count(line => line.Kind == MESSAGE_TYPE.CHAT);
        Assert.InRange(before, 3, 20);
        stage.Advance(10);
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Exists(line => line is { msg: "Talk/WELCOME", dataExt: """{"name":"Ada"}""" }), "the greeting");
        GameSocketManager.Instance.CloseSocket();
        // Taken after the socket is closed and before the clock jumps, so a higher id belongs to
        // the time away.
        var last = team.LastId;
        stage.Now += TimeSpan.FromDays(3);
        GameSocketManager.Instance.InitSocket();
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count(line => line.request_id > last) > 3, "news");
        // Three days pass, but the talk made up for them is dated within the last 1.1 days and not
        // after now.
        Assert.All(team.Lines.Where(line => line.Id > last), line => Assert.InRange(line.At, stage.Now.AddDays(-1.1), stage.Now));
    }

    [Fact]
    public void Members_ask_for_hearts_coins_and_boosters()
    {
        using var stage = Start();
        var team = TeamBook.In(stage.Server).Find(Join(stage).id)!;
        HashSet<int> asked = [];
        // Ends as soon as three kinds were seen. Otherwise 5000 steps of 35 seconds give the
        // members about 48.6 hours of stage time to ask.
        for (var steps = 0; steps < 5000 && asked.Count < 3; steps++)
        {
            stage.Now += TimeSpan.FromSeconds(35); // so often one of them may speak
            stage.Step();
            // Only lines still open at this moment count, and the set keeps each kind once however
            // often it is asked for.
            asked.UnionWith(team.Lines.FindAll(line => line.IsOpen(stage.Now)).ConvertAll(line => line.Kind));
        }
        Assert.Equal(3, asked.Count);
    }

    [Fact]
    public void Who_is_sent_away_has_no_team_and_no_chat()
    {
        using var stage = Start();
        var team = Join(stage);
        var left = 0;
        EventManager.onTeamLeave += () => left++;
        var me = stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
        // Counted beforehand, because joining may have asked for the messages already; the wait
        // below needs one request more than this.
        var asked = stage.Server.Heard("team_get_current_message").Count;
        stage.Server.Leave(TeamBook.In(stage.Server).Find(team.id)!, me);
        GameSocketManager.Instance.SocialSocketService.EmitTeamGetCurrentMsg(); // before the news is here
        stage.UntilHeard(() => left > 0 && stage.Server.Heard("team_get_current_message").Count > asked, "the news");
        var isAnswered = false;
        EventManager.onGetRequestTimeEvent += (_, _, _, _) => isAnswered = true;
        // Sent last, as a marker: when its event is raised, the client has had the chance to
        // handle what came before, and the empty chat can be checked.
        stage.Server.Sockets.Emit(me, "team_user_request_time_result", new { data = """{"time_server":"2030/05/17 12:00:00"}""" });
        stage.UntilHeard(() => isAnswered, "what follows the answer");
        Assert.False(SocialManager.Instance.IsJoinTeam());
        Assert.Empty(SocialHelper.listCurrentChatMessage);
    }

    [Fact]
    public void Who_is_taken_in_or_sent_away_while_the_connection_is_broken_knows_it_when_it_is_back()
    {
        using var stage = Start();
        var (team, me) = (TeamBook.In(stage.Server).Teams.Values.First(), stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!);
        Miss(() => stage.Server.Join(team, me));
        stage.UntilHeard(() => SocialManager.Instance.IsJoinTeam() && SocialHelper.listCurrentChatMessage.Count > 0, "in the team");
        Miss(() => stage.Server.Leave(team, me));
        stage.UntilHeard(() => !SocialManager.Instance.IsJoinTeam(), "outside");
        Assert.Empty(SocialHelper.listCurrentChatMessage);

        // Changes the team on the server between closing and opening the socket, so the client
        // cannot hear of it as it happens and has to find out after connecting again.
        static void Miss(Action news)
        {
            GameSocketManager.Instance.CloseSocket();
            news();
            GameSocketManager.Instance.InitSocket();
        }
    }

    [Fact]
    public void Late_news_of_leaving_does_not_take_the_next_team_away()
    {
        using var stage = Start();
        var team = Join(stage);
        // Names the player himself as the one who left, while the server still has him in the
        // team. The client must come back to the same team with its chat filled again.
        EventManager.RaiseNewMsgRecieveEvent(new() { request_type = (int)MESSAGE_TYPE.MEMBER_LEFT, user_id = DataLoginUtils.SyncUserId });
        stage.UntilHeard(() => SocialHelper.listCurrentChatMessage.Count > 0, "the chat again");
        Assert.Equal(team.id, SocialManager.GetMyTeamData()!.id);
    }

    [Fact]
    public void A_late_answer_about_the_team_does_not_undo_a_newer_one()
    {
        using var stage = new ServerStage();
        var (me, answers) = (stage.LogIn("Ada"), 0);
        // Holds the answer back by 4. The first question is asked before the server takes the
        // player in, the second after it, and the last Advance is long enough for both answers.
        stage.Server.Mischief.Delay("team/team_me", 4);
        SocialManager.Instance.LoadTeamDatas(() => answers++);
        stage.Advance(1);
        stage.Server.Join(TeamBook.In(stage.Server).Teams.Values.First(), me);
        SocialManager.Instance.LoadTeamDatas(() => answers++);
        stage.Advance(6);
        // Both callbacks must run, the outdated one too, but the player has to end up in the team.
        Assert.Equal((2, true), (answers, SocialManager.Instance.IsJoinTeam()));
    }

    /// <summary>
    /// In the first two rows "Thanks.It", "Danke.es" and "schau.Info" look like addresses but pass
    /// unchanged. In the others a star stands for each character, so "pans.com" becomes eight stars
    /// and the path after "pans.de" is covered as well.
    /// </summary>
    [Theory]
    [InlineData("Thanks.It was great", "Thanks.It was great")]
    [InlineData("Danke.es geht los, schau.Info folgt", "Danke.es geht los, schau.Info folgt")]
    [InlineData("see pans.com or pans.de/today", "see ******** or *************")]
    [InlineData("www.pans.it me@pans.it", "*********** **********")]
    public void Addresses_do_not_reach_the_chat_and_a_missing_space_makes_none(string said, string heard) => Assert.Equal(heard, WordFilterManager.Replace(said));

    [Fact]
    public void An_empty_record_is_no_message_and_times_may_come_as_a_text()
    {
        using var stage = Start();
        Join(stage);
        var (me, coins, lines) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, DataManager.GetDataModel().currency.Coins, SocialHelper.listCurrentChatMessage.Count);
        (DateTime Heart, DateTime Coin)? times = null;
        EventManager.onGetRequestTimeEvent += (_, heart, coin, _) => times = (heart, coin);
        // Each of these carries an empty object. None may add a line, pay coins or stop the times
        // sent after them from being handled.
        foreach (var news in (string[])["team_has_request_change_result", "team_accept_request_heart_result", "team_has_request_remove_result"])
            stage.Server.Sockets.Emit(me, news, new { });
        stage.Server.Sockets.Emit(me, "team_user_request_time_result", new { data = """{"time_server":"2030/05/17 12:00:00","heart":"2030/05/17 15:00:00"}""" });
        stage.UntilHeard(() => times != null, "the times");
        // The heart time is read from its text. The coin time is missing, so the server's time
        // stands in for it: 12 o'clock.
        Assert.Equal((15, 12), (times!.Value.Heart.Hour, times.Value.Coin.Hour));
        Assert.Equal((coins, lines), (DataManager.GetDataModel().currency.Coins, SocialHelper.listCurrentChatMessage.Count));
    }

    [Fact]
    public void Invitations_show_a_day_after_teams_were_first_seen_and_then_once_a_week()
    {
        using var stage = Start();
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        // Notes the day from which the invitations are counted, so it comes before the days begin
        // to pass.
        SocialHelper.CheckSetDateUnLockSocial();
        global::Social.API.FetchTeamInviteData();
        stage.Until(() => global::Social.API.HasTeamInviteData(), 5, "invited");
        List<int> shown = [];
        // Day 0 is the day of the first sight and shows nothing. Day 1 shows the first invitation
        // and day 8 the next, seven days on; the loop ends before day 15 could bring a third.
        for (var day = 0; day < 12; day++, stage.Now += TimeSpan.FromDays(1))
        {
            SocialHelper.CountLevelWinAutoPopupInvite();
            if (SocialHelper.CanAutoPopupInvite()) shown.Add(day);
        }
        Assert.Equal([1, 8], shown);
        Assert.Equal((10, 0), (Reminders(false), Reminders(true)));

        // Puts a fresh recorder in place for each call, so the count holds only the reminders of
        // this one. With the flag false ten are planned, with it true none.
        static int Reminders(bool isLetterEnough)
        {
            var sent = new Features.SentNotifications();
            (Services.Notifications, global::Social.API.IsInvitationUnwanted) = (sent, isLetterEnough);
            SocialHelper.CheckPushNotificationJoinTeam();
            return sent.All.Count;
        }
    }

    /// <summary>Also one from a team in which the player was since.</summary>
    [Fact]
    public void One_more_invitation_is_news_until_the_letter_is_read()
    {
        using var stage = Start();
        DataManager.GetInstance().SetRestaurantLevels(1, 30);
        var (me, team) = (stage.Server.Accounts.Find(DataLoginUtils.SyncUserId)!, TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Closed));
        List<bool> news = [IsNews(), IsNews()];
        Invite();
        news.AddRange([IsNews(), IsNews()]);
        // The player is in the team and out again, and the client loads after each step so that it
        // notices both. Leaving alone makes no news; the invitation after it does.
        stage.Server.Join(team, me);
        Load();
        stage.Server.Leave(team, me);
        Load();
        news.Add(IsNews());
        Invite();
        news.Add(IsNews());
        // In pairs: the first look is news and the second is not, and the same holds after one
        // more invitation. Then comes the look after leaving, which is no news, and the one after
        // a new invitation, which is.
        Assert.Equal([true, false, true, false, false, true], news);

        void Invite() => team.Invited[me.Id] = "";

        void Load()
        {
            SocialManager.Instance.LoadTeamDatas(null, true);
            stage.Advance(1);
        }

        // Looking also reads the letter, so two calls in a row may differ. The view action leaves
        // this letter's is_read as it was built; its effect shows in the letter made by the next
        // call.
        bool IsNews()
        {
            global::Social.API.FetchTeamInviteData();
            stage.Advance(1);
            var letter = SocialHelper.CreateEmailDataFromInviteTeam(SocialHelper.GetInviteTeamMergeToEmail())!;
            letter.onViewAction!();
            return letter.is_read == 0;
        }
    }

    [Fact]
    public void Who_has_asked_a_closed_team_can_still_accept_its_invitation()
    {
        using var stage = new ServerStage();
        var (me, team) = (stage.LogIn("Ada"), TeamBook.In(stage.Server).Teams.Values.First(team => team.Kind == Team.Closed));
        // A closed team does not take the player in at once but lets him wait. The same request
        // sent again after the invitation makes him a member and ends the waiting.
        stage.Post<APIResultBase>(new APITeamJoin(team.Id));
        Assert.True(team.IsWaiting(me.Id));
        team.Invited[me.Id] = "";
        stage.Post<APIResultBase>(new APITeamJoin(team.Id));
        Assert.Equal((true, false), (team.Find(me.Id) != null, team.IsWaiting(me.Id)));
    }
}
