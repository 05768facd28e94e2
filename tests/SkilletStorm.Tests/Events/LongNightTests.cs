/*
 * Plays the weekly night event against a ServerStage: scores, leaderboards, rewards, the turn of
 * the week and the popups that lead through them. Most tests log in, call Load to fetch the week
 * into the static APIEventManager.eventModel, then move stage.Now or write scores straight into
 * the account's LongNights.Nights state. Click works the popups by button name. Setting stage.Now
 * only changes the clock; the game reacts when the stage is stepped or advanced, or when the week
 * is loaded again.
 */
using SkilletStorm;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Events;

public sealed class LongNightTests
{
    /// <summary>A week: two nights count, the places show them, and after its end there are gifts and a new week.</summary>
    [Fact]
    public void What_a_player_earns_at_night_is_compared_and_rewarded()
    {
        using var stage = new ServerStage();
        stage.Now = new DateTime(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc); // a Monday
        var account = stage.LogIn();
        var week = Load(stage);
        Assert.Equal(ModelEvent.Runs, week.status);
        APIEventManager.HighScoreSend(1, 6000);
        stage.Advance(90);
        APIEventManager.HighScoreSend(1, 5000);
        stage.Advance(1);
        Load(stage);
        var mine = APIEventManager.GetScoreMe(1);
        // The second score is lower, so the best stays at 6000, while the total adds both: 6000 +
        // 5000 = 11000.
        Assert.Equal((1, 6000, 11000), (mine.rank_best, mine.best_score, mine.total_score));
        // The scores belong to restaurant 1 alone; restaurant 2 still has 0.
        Assert.Equal((6000, 0), (APIEventManager.GetBestScore(1), APIEventManager.GetScoreMe(2).best_score));

        // This local best must not survive the week: after the new one has begun, GetBestScore has
        // to give 0 again.
        APIEventManager.CacheLocalBestScore(1, 6000);
        stage.Now = stage.Now.AddDays(7);
        stage.Step();
        var ended = Load(stage);
        // Seven days later the same week comes back, now as ended, because the player has scored
        // in it and has not seen its final places.
        Assert.Equal((week.id, ModelEvent.Ended), (ended.id, ended.status));
        Assert.Equal(0, APIEventManager.GetTimeRemainingEvent(out _));
        Assert.Equal(new(WeeklyBoard.Best, 0), DataLeaderEvent.GetTabShowLeader());
        List<DataItemEvent>? places = null;
        APIEventManager.GetHighScore(WeeklyBoard.Best, 1, 0, found => places = found.Or([]));
        stage.Advance(1);
        Assert.Equal(account.Id, places![0].user_id);
        // After the board has been fetched, the next load goes on to the following week. The tuple
        // is evaluated from left to right, so Load replaces eventModel before its status is read.
        Assert.Equal((week.id + 1, ModelEvent.Runs), (Load(stage).id, APIEventManager.eventModel!.status));
        Assert.Equal(0, APIEventManager.GetBestScore(1));
        // Each of the two nights leaves its own letter in the mailbox, in this order.
        Assert.Equal(["Letters/NIGHT0", "Letters/NIGHT1"], account.State<Mailbag>().Own.Select(letter => letter.Text));
    }

    [Fact]
    public void A_night_that_ends_with_the_game_counts_once()
    {
        // Server and folder outlive both rounds of the loop, so the second round is the same
        // player starting the game again an hour later.
        using var server = new Server.GameServer();
        var folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        for (var start = 0; start < 2; start++)
        {
            using var stage = new ServerStage(data: folder, server: server, now: new DateTime(2026, 3, 2, 9 + start, 0, 0, DateTimeKind.Utc));
            var account = stage.LogIn();
            var week = Load(stage).id;
            APIEventManager.HighScoreSendLater();
            stage.Advance(15);
            // The 700 coins left by the first round must have been sent once by now. Sent twice,
            // they would still give a best of 700, but a total of 1400. The pattern with var
            // matches whatever it gets and only names the value.
            if (start == 1) Assert.Equal((700, 700), account.State<LongNights.Nights>().Weeks[week][1] is var night ? (night.Best, night.Total) : default);
            // The first round ends in the middle of an endless level with 700 coins, and the stage
            // is disposed without finishing it. In the second round LevelStarted is false, so that
            // no further night is left open.
            new Node("Level").Add<Gameplay.GameplayManager>();
            (Gameplay.GameplayManager.LevelStarted, Gameplay.GameplayManager.IsEndless, Gameplay.GameplayManager.Coin) = (start == 0, true, 700);
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_fair_night_wins_gems_and_only_a_great_one_the_first_place()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        var now = Load(stage).id;
        // Covers the eight weeks before the current one, so that the ranges hold for more than one
        // lucky board.
        for (var week = now - 8; week < now; week++)
        {
            var board = stage.Post<APIGetHighScoreEventResult>(new APIGetHighScoreEvent(week, WeeklyBoard.Best, 1, 0)).listDataResult!;
            // Index 0 is the first place and index 29 the thirtieth: 6000 coins are at least level
            // with any leader here, and 1000 with any thirtieth place.
            Assert.InRange(board[0].score, 2500, 6000);
            Assert.InRange(board[29].score, 300, 1000);
        }
    }

    /// <summary>
    /// Without a score there is nothing to show of last week, so the current one comes at once.
    /// With 50 coins last week is still given a minute after it was first loaded, but half an hour
    /// later it gives way, although nobody has opened its board.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false), InlineData(50, 1, true), InlineData(50, 30, false)]
    public void A_week_whose_board_is_never_opened_does_not_hide_the_next(int earned, int minutesLater, bool isLastWeek)
    {
        using var stage = new ServerStage();
        var account = stage.LogIn();
        var week = Load(stage).id;
        // The score is written straight into the server's state for last week, as if the player
        // had earned it before that week ended.
        account.State<LongNights.Nights>().Weeks[week - 1] = new() { [1] = new() { Best = earned, Total = earned } };
        // This load hands out the week for the first time; the minutes added below count from
        // here.
        Load(stage);
        stage.Now = stage.Now.AddMinutes(minutesLater);
        Assert.Equal(isLastWeek ? week - 1 : week, Load(stage).id);
    }

    /// <summary>
    /// IDs may come as text or as numbers. An empty avatar leaves the score readable but yields no
    /// member, and broken JSON yields no leader at all. In each case the second restaurant must
    /// still get its leader with 9.
    /// </summary>
    [Theory]
    [InlineData("""{"score":5,"user_id":"7","avatar_id":"2"}""", 5, 7)]
    [InlineData("""{"score":5,"user_id":7,"avatar_id":2}""", 5, 7)]
    [InlineData("""{"score":5,"user_id":"7","avatar_id":""}""", 5, null)]
    [InlineData("{", null, null)]
    public void An_odd_leader_costs_no_restaurant(string lead, int? score, int? player)
    {
        using var stage = new ServerStage();
        ModelEvent week = new() { rest_ids = "[1,2]", lead_0 = lead, lead_1 = """{"score":9}""" };
        // Complete turns the raw text fields into list_res and best_player, which are checked
        // below.
        week.Complete();
        Assert.Equal([1, 2], week.list_res);
        Assert.Equal((score, player, 9), (week.best_player[0]?.score, week.best_player[0]?.ToMember()?.id, week.best_player[1]!.score));
    }

    [Fact]
    public void Places_that_share_a_gift_stand_in_one_frame()
    {
        using var stage = new ServerStage();
        const string Gift = """[{"type":1,"quantity":1}]""";
        DataPageEvent board = new(default, [new() { rank_from = 1, rank_to = 1, reward_gift = Gift }, new() { rank_from = 2, rank_to = 9, reward_gift = Gift }],
            [.. new[] { (1, 9), (2, 8), (3, 7), (4, 0), (10, 0) }.Select(place => new DataItemEvent { rank = place.Item1, score = place.Item2 })]);
        // Each row becomes a piece of text: "-" is padding, "[" and "]" are the top and bottom of
        // a frame, "*" is a reward. Place 1 has a frame of its own, and 2 to 4 share that of the
        // gift for 2 to 9. Place 4 has no star because its score is 0, and place 10, with no score
        // and no gift, has no row.
        Assert.Equal("- [1*] - [2* 3* 4] -", string.Join(' ', board.CreateListItemRanking().Select(row => row.is_padding_item ? "-"
            : $"{(row.frame.HasFlag(FramePiece.Top) ? "[" : "")}{row.rank}{(row.HasReward ? "*" : "")}{(row.frame.HasFlag(FramePiece.Bottom) ? "]" : "")}")));
    }

    [Fact]
    public void The_popup_gives_way_to_its_board_only_when_that_has_come()
    {
        const string Places = "event-vxk/event_rank_get_global_best_score_lite";
        using var stage = new ServerStage();
        var account = stage.LogIn("Ada");
        // A score in the running week gives the player a place of his own on the board.
        account.State<LongNights.Nights>().Weeks[Load(stage).id] = new() { [1] = new() { Best = 1, Total = 1 } };
        // Without this key the help of the first visit would open over the popup.
        APIEventManager.SetKeyTutorial();
        var closings = 0;
        UIEvent.Open(() => closings++);
        // The first request for the places is refused. The popup has to stay then, and after its
        // message is closed with btnYes, a second click on btnLeader asks again and succeeds.
        stage.Server.Mischief.Answer(Places, Server.Reply.Refuse(404));
        Click(stage, "btnLeader");
        Assert.Null(Scenes.First<UIEventLeaderBoard>());
        Click(stage, "btnYes");
        Click(stage, "btnLeader");
        // The popup has gone, but its closing callback has not run yet: the board has taken it
        // over and calls it when it is closed itself, as the last assertion shows.
        Assert.Equal((null, 0, 2), (Scenes.First<UIEvent>(), closings, stage.Server.Heard(Places).Count));
        Assert.NotEmpty(Scenes.First<RankingList>()!.Rows);

        Click(stage, "btnReward");
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "31 - ∞");
        Scenes.First<UIRewardEvent>()!.OnClickBtnClose();
        Scenes.First<UIEventLeaderBoard>()!.OnClickBtnClose();
        Assert.Equal(1, closings);
    }

    [Fact]
    public void A_tab_is_asked_for_once_while_it_loads_and_again_after_a_failure()
    {
        const string Totals = APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_TOTAL_SCORE_LITE;
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        Load(stage);
        // The request made on opening fails, and btnYes closes its message. The loop then asks a
        // second time, leaves the tab and is back a second later, while the delay of three seconds
        // still holds the answer. That return must not send a third request.
        stage.Server.Mischief.Answer(Totals, Server.Reply.Refuse(404));
        stage.Server.Mischief.Delay(Totals, 3);
        UIEventLeaderBoard.Open(board => board.ShowTabWithIndex(new(WeeklyBoard.Total, 0)));
        Click(stage, "btnYes");
        foreach (var kind in (WeeklyBoard[])[WeeklyBoard.Total, WeeklyBoard.Best, WeeklyBoard.Total])
        {
            Scenes.First<UIEventLeaderBoard>()!.ShowTabWithIndex(new(kind, 0));
            stage.Advance(0.5);
        }
        // Long enough for the delayed answer to arrive, as only 1.5 seconds have passed in the
        // loop.
        stage.Advance(4);
        Assert.Equal(2, stage.Server.Heard(Totals).Count);
        // The padding rows carry no place, so they are left out before the ranks are compared.
        Assert.Equal(Enumerable.Range(1, 30), Scenes.First<RankingList>()!.Rows.Where(row => !row.is_padding_item).Select(row => row.rank));
    }

    [Fact]
    public void The_week_turns_while_the_map_is_open()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        GameStage.AddMapManagers();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        var week = Load(stage).id;
        // The map is loaded 5.5 seconds before the week ends, so the ten seconds below carry the
        // open map and popup across the turn.
        stage.Now = LongNights.NextStart(stage.Now).AddSeconds(-5.5);
        TimeUtils.SyncServerTime(stage.Now);
        Scenes.Load(SceneName.SCENE_MAP);
        APIEventManager.eventModel!.list_res.Reverse(); // weeks differ in their restaurants
        UIEvent.Open();
        Assert.Equal([3, 2, 1], Nights());
        stage.Advance(10);
        // The old list was reversed by hand, so this order can only come from the newly loaded
        // week. The popup has to rebuild its items without being opened again.
        Assert.Equal([1, 2, 3], Nights());
        var clock = WorldMapUIController.Instance!.WeeklyEventButton!.Node.Find("timeBar")!.GetBelow<Label>()!;
        // The button's clock must already count down to the end of the new week.
        Assert.Equal((week + 1, GameUtils.GetTimeStringMapBtn(APIEventManager.GetTimeRemainingEvent(out _))), (APIEventManager.eventModel!.id, clock.Text));

        static List<int> Nights()
        {
            List<ItemRestaurant> nights = [];
            Scenes.First<UIEvent>()!.Node.AllBelow(nights);
            return [.. nights.Select(night => night.resID)];
        }
    }

    /// <summary>
    /// Five seconds before the end the player may still start. One second after it he is told that
    /// the week is over, and the popup of the kitchen closes with that message.
    /// </summary>
    [Theory]
    [InlineData(-5, false)]
    [InlineData(1, true)]
    public void Nobody_starts_a_night_that_does_not_count_any_more(int secondsLate, bool isTold)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        var kitchen = Load(stage).list_res[0];
        LevelGoalEventController.Open(kitchen);
        // The popup was opened while the week ran; only now does the time move on beneath it.
        stage.Now = LongNights.NextStart(stage.Now).AddSeconds(secondsLate);
        TimeUtils.SyncServerTime(stage.Now);
        Click(stage, "btnPlay");
        Assert.Equal(isTold, stage.Drawn.Texts.Any(text => text.Text.StartsWith("The week is over", StringComparison.Ordinal)));
        if (!isTold) return;
        Click(stage, "btnYes");
        Assert.Null(Scenes.First<LevelGoalEventController>());
    }

    [Fact]
    public void The_map_shows_the_final_places_and_then_the_next_week()
    {
        using var stage = new ServerStage();
        var account = stage.LogIn("Ada");
        GameStage.AddMapManagers();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        GameStage.WinFirst(6);
        GameConfigManager.Instance.tableGlobal.unlockEvent = new(1, 5, 1);
        var week = Load(stage).id;
        // A score in last week makes its final places due when the map opens.
        account.State<LongNights.Nights>().Weeks[week - 1] = new() { [1] = new() { Best = 50, Total = 50 } };
        Load(stage);
        Scenes.Load(SceneName.SCENE_MAP);
        // The map tells its news one popup at a time, so up to ten of them are closed until the
        // board shows.
        for (var news = 0; news < 10 && Scenes.First<UIEventLeaderBoard>() == null; news++)
        {
            Scenes.First<UIPopWindows>()?.OnClickBtnClose();
            stage.Advance(3);
        }
        // Losing and regaining the connection must not load the new week under the open board,
        // which still shows the old one.
        App.SetOnline(false);
        stage.Advance(3);
        App.SetOnline(true);
        stage.Advance(5);
        Assert.Equal(week - 1, APIEventManager.eventModel!.id);
        // IsType demands the exact type, so the foremost popup must be the board itself. Closing
        // it is what lets the map go on to the current week.
        Assert.IsType<UIEventLeaderBoard>(Scenes.First<UIPopWindows>()).OnClickBtnClose();
        stage.Advance(2);
        Assert.Equal((week, true), (APIEventManager.eventModel!.id, WorldMapUIController.Instance!.WeeklyEventButton!.Node.Active));
    }

    /// <summary>
    /// Waits a second before and after the tap, so that popups can open and answers arrive. Of
    /// several buttons with the same name it takes the last one in the canvas, which belongs to the
    /// popup opened most recently. It throws if there is none.
    /// </summary>
    static void Click(TestStage stage, string name)
    {
        stage.Advance(1);
        List<Button> buttons = [];
        PopupManager.Instance.uiCanvas!.Node.AllBelow(buttons);
        stage.Tap(buttons.Last(button => button.Node.Name == name).Node);
        stage.Advance(1);
    }

    [Fact]
    public void The_help_of_the_first_visit_stays_until_its_last_picture_comes()
    {
        using var stage = new ServerStage();
        UIEvent.Open();
        stage.Advance(0.5);
        var help = Scenes.First<KD.Event.Common.UIHelpInfor>()!;
        var close = help.Node.GetBelow<Button>()!.Node;
        // Half a second after opening, the tap must do nothing; the same button closes the help
        // two seconds later.
        stage.Tap(close);
        Assert.True(help.Node.Active);
        stage.Advance(2);
        stage.Tap(close);
        Assert.Equal((false, true), (help.Node.Active, EventControler.IsShowEventBtn())); // below the gate, too
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_floating_button_goes_when_its_invitation_is_sent(bool isSent)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        UIEventLeaderBoard.Open(_ => { });
        var invite = Scenes.First<UIEventLeaderBoard>()!.Node.GetBelow<UIInviteJoinTeam>(true)!;
        invite.Init(4);
        invite.Show();
        stage.Server.Mischief.Answer(APIPath.TEAM_TEAM_INVITE_MEMBER_WITH_MSG, isSent ? Server.Reply.Ok() : Server.Reply.Refuse(404));
        Click(stage, "btnInvite");
        Click(stage, "btnInvite"); // that of the popup
        // A sent invitation marks user 4 as invited, hides the floating button and thanks the
        // player. A refused one does none of this, so he can try again.
        Assert.Equal((isSent, !isSent, isSent),
            (invite.Invites.IsInvitedUser(4), invite.Node.Active, stage.Drawn.Texts.Any(text => text.Text == "Your invitation is on its way!")));
    }

    [Fact]
    public void A_run_that_failed_can_be_a_record()
    {
        // Needs no server: the screen is shown by the preview, straight from the game's content.
        using var stage = new TestStage(content: Content.FindFolder(), game: typeof(GameManager).Assembly);
        ScreenPreview.Show("UIGameLoseEndless");
        stage.Until(() => Scenes.First<UIGameLoseEndless>() != null, 30, "over");
        stage.Advance(1);
        Click(stage, "btnNextFail");
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "New record!");
    }

    /// <summary>
    /// Fetches the week and waits up to five seconds for it. Only the success callback is given, so
    /// a failed request shows as a timeout here. The result is the shared static model, which a
    /// later load replaces; keep its id if you need to compare weeks.
    /// </summary>
    static ModelEvent Load(ServerStage stage)
    {
        var isLoaded = false;
        APIEventManager.GetEventData(() => isLoaded = true);
        stage.Until(() => isLoaded, 5, "loaded");
        return APIEventManager.eventModel!;
    }

    [Fact]
    public void An_event_without_a_server_or_a_score_holds_nothing_up()
    {
        using var stage = new ServerStage();
        var answers = "";
        // Nobody has logged in, so this request must fail, and the next one has no connection
        // either. Each has to call its failure callback exactly once, or a caller that waits for
        // an answer would hang or go on twice.
        APIEventManager.GetEventData(() => answers += "loaded ", () => answers += "failed ");
        stage.IsConnected = false;
        APIEventManager.GetEventData(() => answers += "loaded ", () => answers += "failed ");
        stage.Advance(60);
        Assert.Equal("failed failed ", answers);
        Assert.DoesNotContain(APIEventManager.dicScoreMe.Values, mine => mine.total_score > 0);
    }

    /// <summary>From the map's button to the kitchen that the player chose.</summary>
    [Fact]
    public void The_map_leads_to_the_night()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        GameStage.AddMapManagers();
        foreach (var (restaurant, levels) in new[] { (1, 30), (2, 10) })
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            DataManager.GetInstance().SetRestaurantLevels(restaurant, levels);
        }
        APIEventManager.SetKeyTutorial();
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(2);
        var button = WorldMapUIController.Instance!.WeeklyEventButton!;
        stage.Until(() => button.Node.Active, 10, "shown");
        // Waits until the map has opened its own popup and then clears it, so that it cannot cover
        // the event popup opened next.
        stage.Until(() => !PopupManager.Instance.IsNoActivePopup(), 30, "telling its news");
        PopupManager.Instance.ClearAllPopWindows();
        UIEvent.Open();
        stage.Advance(1);
        List<ItemRestaurant> nights = [];
        PopupManager.Instance.uiCanvas!.Node.AllBelow(nights);
        // Tapping the night of restaurant 1 selects it; btnPlay then hands that choice on as
        // currentRestPlay.
        stage.Tap(nights.Single(night => night.resID == 1).Node);
        List<Button> buttons = [];
        Scenes.First<UIEvent>()!.Node.AllBelow(buttons);
        stage.Tap(buttons.Single(found => found.Node.Name == "btnPlay").Node);
        stage.Advance(1);
        Assert.Equal(1, EventControler.currentRestPlay);
        Assert.NotNull(LevelGoalEventController.Instance);
        List<DescriptionIcon> rules = [];
        LevelGoalEventController.Instance!.Node.AllBelow(rules);
        // A tap on the second rule has to show its explanation almost at once.
        stage.Tap(rules[1].Node);
        stage.Advance(0.2);
        Assert.Contains(stage.Drawn.Texts, text => text.Text.Contains("burns", StringComparison.Ordinal));
    }
}
