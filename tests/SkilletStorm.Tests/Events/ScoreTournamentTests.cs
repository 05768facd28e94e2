/*
 * Runs score tournaments against a test server: the player logs in, joins, wins scores, reads the
 * board and claims the gift. Start finds the running tournament and Join builds on it, so a test
 * calls one of them before Win or Board. Scores do not reach the server at once, which is why the
 * tests advance the clock after Win and before they look at the result. The last test needs no
 * answers from the server and feeds rows straight into the code that merges and ranks the board.
 */
using RirarerEdedu;
using SkilletStorm.Server.Routes;
using Tournaments = RirarerEdedu.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>Tournaments over combos, likes and golden stars, from joining to the gift.</summary>
public sealed class ScoreTournamentTests : IDisposable
{
    readonly ServerStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The tournament is looked up by polling after SetupData, since it is not there at once; login
    /// and restaurant levels come first.
    /// </summary>
    EventBase Start()
    {
        stage.LogIn("Ada");
        DataManager.GetInstance().SetRestaurantLevels(1, 20);
        Tournaments.SetupData();
        EventBase? running = null;
        stage.Until(() => (running = Tournaments.GetAnyEventBaseAvailable()) != null, 10, "found");
        return running!;
    }

    /// <summary>
    /// The callback asserts that the server agreed, and the wait then covers the time until the
    /// tournament itself counts as joined.
    /// </summary>
    EventBase Join()
    {
        var running = Start();
        Tournaments.Join(running.currentEventData, Assert.True);
        stage.Until(running.IsJoinEvent, 10, "joined");
        return running;
    }

    /// <summary>
    /// Reports to the three trackers, with the score for the kind that runs and 0 for the others,
    /// so a test need not know the kind. With 400 in a JOYOUS_JAMBOREE the calls are 0, 400, 0.
    /// </summary>
    static void Win(EventBase running, int score)
    {
        Tournaments.TrackScoreMaxCombo(running.GetEventType() == EVENT_TYPE.COMBO_MANIA ? score : 0);
        Tournaments.TrackScoreLike(running.GetEventType() == EVENT_TYPE.JOYOUS_JAMBOREE ? score : 0);
        Tournaments.TrackScoreGoldenStar(running.GetEventType() == EVENT_TYPE.GOLDEN_STAR_GALA ? score : 0);
    }

    /// <summary>
    /// Null stands for "no answer yet". An answer without rows becomes an empty list, so that it
    /// ends the wait too.
    /// </summary>
    List<EventRankData> Board(EventBase running)
    {
        List<EventRankData>? board = null;
        Tournaments.LoadBoard(running, true, rows => board = rows.Or([]));
        stage.Until(() => board != null, 10, "loaded");
        return board!;
    }

    [Fact]
    public void Levels_count_from_joining_to_the_end_and_the_place_is_paid_once()
    {
        var running = Start();
        // Won before joining, so these 500 must not count: the player's row below still shows 0.
        Win(running, 500);
        stage.Advance(1);
        Assert.Equal(0, Board(running).Find(row => row.user_id == DataLoginUtils.SyncUserId)!.score);

        running = Join();
        Win(running, 400);
        stage.Advance(1);
        var board = Board(running);
        Assert.Equal((400, 1), (board[0].score, board[0].rank));
        Assert.True(board[0].HasReward());
        // OrderByDescending is stable, so the sorted copy equals the board exactly when the scores
        // already fall from row to row, ties included.
        Assert.Equal(board.OrderByDescending(row => row.score), board);

        // Five seconds past the end, because the reward is offered for tournaments that are over.
        stage.Advance(running.currentEventData.GetTimeRemain() + 5);
        Assert.False(running.IsAvailable());
        var ended = stage.Post<APIGetRewardEventsResult>(new APIGetRewardEvents());
        Assert.Equal([running.eventId], ended.event_ids!);
        Assert.True(stage.Post<APIResultBase>(new APISetClaimRewardEvent(running.eventId)).IsSucessRequest());
        // The same claim again is refused, and the ended tournament is gone from the list of open
        // rewards.
        Assert.False(stage.Post<APIResultBase>(new APISetClaimRewardEvent(running.eventId)).IsSucessRequest());
        Assert.Empty(stage.Post<APIGetRewardEventsResult>(new APIGetRewardEvents()).event_ids!);
    }

    [Fact]
    public void A_tournament_that_the_map_shows_can_be_joined_until_its_end()
    {
        var running = Start();
        // One minute before the end joining must still work and the score must still arrive.
        stage.Now = stage.Now.AddSeconds(running.currentEventData.GetTimeRemain() - 60);
        Tournaments.Join(running.currentEventData, Assert.True);
        stage.Until(running.IsJoinEvent, 10, "joined");
        Win(running, 400);
        stage.Advance(1);
        Assert.Equal(400, Board(running)[0].score);
    }

    /// <summary>After so many tournaments the same kind comes at the same hour.</summary>
    const int Turn = 18;

    [Fact]
    public void Who_plays_at_the_same_hour_meets_every_kind_and_can_win_it_in_an_evening()
    {
        // The score that one level brings in each kind. Dividing by it turns scores into levels,
        // so the same limits fit the three kinds: 140 likes at 14 a level are 10 levels.
        Dictionary<EVENT_TYPE, double> aLevelBrings = new() { [EVENT_TYPE.COMBO_MANIA] = 0.22, [EVENT_TYPE.JOYOUS_JAMBOREE] = 14, [EVENT_TYPE.GOLDEN_STAR_GALA] = 0.9 };
        while (aLevelBrings.Count > 0)
        {
            // The clock goes to 19:00 of the next day on each round, so the player meets the
            // tournaments at one fixed hour.
            stage.Now = stage.Now.Date.AddDays(1).AddHours(19);
            var running = Join();
            // Remove fails for a kind that was met before, so the loop ends after exactly three
            // evenings with three different kinds.
            Assert.True(aLevelBrings.Remove(running.GetEventType(), out var level), "The same kind again");
            stage.Now = stage.Now.AddHours(1);
            var rivals = Board(running).FindAll(row => row.user_id != DataLoginUtils.SyncUserId).ConvertAll(row => row.score / level);
            // An hour after joining, the best rival stands at 8 to 25 levels and the last at no
            // more than 2, so a player can both climb early and still be beaten.
            Assert.InRange(rivals[0], 8, 25);
            Assert.InRange(rivals[^1], 0, 2);

            // Five levels are often paid, and eighteen are not always the first.
            var earlier = Enumerable.Range(1, 20)
                .Select(ago => stage.Post<RirarerEdedu.APIGetLeaderBoardResult>(new RirarerEdedu.APIGetLeaderBoard(running.eventId - ago * Turn)).datas).ToList();
            // Index 9 is the tenth place. In at least 10 of the 20 earlier boards of this kind its
            // score is worth less than 5 levels; with 0.22 a level that is below 1.1.
            Assert.InRange(earlier.Count(board => board[9].score < 5 * level), 10, 20);
            Assert.InRange(earlier.Count(board => board[0].score < 18 * level), 1, 15);
        }
    }

    [Fact]
    public void A_score_can_go_alone_or_in_a_list_and_what_waits_can_be_forgotten()
    {
        var running = Join();
        // The 4 goes in a request of its own, while the 3 goes through the list. The list heard by
        // the server holds one entry, so the zeros that Win reports for the other kinds are not
        // sent.
        RirarerEdedu.APIManager.AddScore(running.eventId, 4, null);
        Win(running, 3);
        stage.Advance(1);
        Assert.Equal($$"""[{"event_id":{{running.eventId}},"score":3,"group_id":null}]""", stage.Server.Heard(APIPath.RIRAREREDEDU_EVENT_KR_ADD_MULTI)[0].Text("list_score"));
        stage.IsConnected = false;
        Win(running, 50);
        stage.Advance(1);
        // The 50 were won without a connection and wait to be sent again. Clearing the list before
        // the connection returns drops them, so the board shows 4 + 3 = 7 and not 57.
        Tournaments.ClearRetryList();
        stage.IsConnected = true;
        stage.Advance(20);
        Assert.Equal(7, Board(running).Single(row => row.user_id == DataLoginUtils.SyncUserId).score);
    }

    [Fact]
    public void What_is_won_without_a_connection_arrives_later_and_once()
    {
        var running = Join();
        stage.IsConnected = false;
        Win(running, 5);
        Win(running, 3);
        stage.Advance(1);
        stage.IsConnected = true;
        stage.Advance(30);
        // Read from the server's own state: exactly 5 + 3 = 8 shows that nothing was lost and
        // nothing was added twice.
        var entry = Assert.Single(stage.Server.Accounts.All).State<ScoreTournaments.Joined>().Tournaments[running.eventId];
        Assert.Equal(8, entry.Score);
    }

    static EventRankData Row(int user, int score, int rank, string time = "2024/01/01 10:00:00") =>
        new() { user_id = user, score = score, rank = rank, last_time_update = time };

    [Fact]
    public void The_newer_score_of_the_player_finds_its_place()
    {
        // Makes user 7 the player, whose row is merged into the board below.
        DataLoginUtils.SyncUserId = 7;
        List<EventRewardConfig> rewards =
        [
            new() { rank_from = 1, rank_to = 1, event_type = 1, reward_group = 2, reward_gift = """[{"type":1,"quantity":9}]""" },
            new() { rank_from = 1, rank_to = 9, event_type = 0, reward_group = 2, reward_gift = "broken" },
        ];
        // The player's own row says 20 where the board still says 5. That ties with user 2, who
        // reached 20 at 09:00 and not at 10:00, so user 2 keeps rank 2 and the player gets rank 3.
        var rows = Tournaments.CreateListEventRankData(2, EVENT_TYPE.JOYOUS_JAMBOREE, [Row(1, 30, 1), Row(2, 20, 2, "2024/01/01 09:00:00"), Row(7, 5, 3)],
            Row(7, 20, 0), rewards);
        Assert.Equal([(1, 1), (2, 2), (7, 3)], rows.Select(row => (row.user_id, row.rank)));
        // The second reward covers ranks 1 to 9, but it has another event_type and a gift that is
        // not JSON; ranks 2 and 3 get nothing.
        Assert.Equal([true, false, false], rows.Select(row => row.HasReward()));

        // The board is as new as the player's own place, which is wrong then.
        rows = Tournaments.CreateListEventRankData(2, EVENT_TYPE.JOYOUS_JAMBOREE, [Row(7, 40, 1), Row(1, 30, 2)], Row(7, 3, 9), null);
        Assert.Equal([(7, 40), (1, 30)], rows.Select(row => (row.user_id, row.score)));
        // Without a board and without an own row the list still holds the player.
        Assert.Equal(7, Assert.Single(Tournaments.CreateListEventRankData(2, EVENT_TYPE.JOYOUS_JAMBOREE, null, null, null)).user_id);
    }
}
