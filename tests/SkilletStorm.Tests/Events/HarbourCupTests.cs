/*
 * Tests the cup at the level of its manager and the server's routes, mostly without the map:
 * counting scores, entering the board, rewards, champions and the calendar. Start logs a player in
 * and waits for the running cup, Win reports a level, and Entry reads what the server has noted,
 * to be compared with what the client believes. Answers arrive only as the stage's time passes, so
 * each request is followed by a wait or an advance. Several tests cut or delay the connection to
 * check that scores and states survive it.
 */
using EventCT;
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;
using Cup = EventCT.APIManager;

namespace SkilletStorm.Tests.Events;

/// <summary>The tournament over one restaurant's levels.</summary>
public sealed class HarbourCupTests : IDisposable
{
    readonly ServerStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Has 28 levels won where 24 are required, then asks for the cup. It returns when exactly one
    /// cup is known and the player's record for it has arrived, as the tests read that record
    /// without a null check.
    /// </summary>
    EventCT.ModelEvent Start()
    {
        stage.LogIn("Ada");
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        DataManager.GetInstance().SetRestaurantLevels(1, 28);
        GameConfigManager.Instance.tableGlobal.unlockEventCT = new(1, 24, 1);
        Cup.GetCurrentEvent();
        stage.Until(() => Cup.eventModel is [var running] && Cup.GetUser(running.id) != null, 10, "found");
        return Cup.eventModel![0];
    }

    /// <summary>A level in which everything was served in good time.</summary>
    static void Win(int restaurant, int amount)
    {
        // The restaurant decides whether the level counts for the cup. Although the amount goes
        // into both calls below, the score rises by it once: Win(1, 9000) is expected to give
        // 9000.
        Gameplay.GameplayManager.CurrentRestaurant = restaurant;
        Gameplay.GameplayManager.OrderCompleted50PercentBarCount = amount;
        Cup.CountLevel(amount, amount);
        Cup.CountServed(amount, amount);
    }

    /// <summary>
    /// Works only while the server has a single account, so it does not fit a test that adds a
    /// friend.
    /// </summary>
    HarbourCup.Entry Entry(int id) => Assert.Single(stage.Server.Accounts.All).State<HarbourCup.Cups>().Played[id];

    /// <param name="daysAhead">So far ahead was the clock once, for ten evenings with other cups.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(365)]
    public void Levels_of_the_restaurant_lead_to_the_board_and_its_best_become_champions(int daysAhead)
    {
        var cup = Start();
        // Ids grow by one a day, so 365 days ahead gives ten entries with far higher ids than the
        // present cup's. They must not disturb what follows; with 0 the loop is skipped.
        for (var day = 0; daysAhead > 0 && day < 10; day++)
            stage.Server.Accounts.All.Single().State<HarbourCup.Cups>().Played.Add(cup.id + daysAhead + day, new());
        Win(2, 5000);
        stage.Advance(1);
        // Restaurant 2 is not the cup's, so its 5000 leave the score at 0, and the attempt to
        // enter below is refused.
        Assert.Equal(0, Entry(cup.id).Score);
        stage.Post<APIResultBase>(new APISetClaimUnlock(cup.id));
        Assert.False(Entry(cup.id).IsIn);

        Win(1, 9000);
        stage.Until(() => Cup.GetUser(cup.id)!.score == 9000, 10, "counted");
        Assert.Equal(cup.id, Cup.CheckHasRestPlayInEvent()!.event_id);
        var isIn = false;
        Cup.SetClaimUnlock(cup).Send(answer => isIn = answer.IsAnswered);
        stage.Until(() => isIn, 10, "entered");
        Assert.Equal((cup.id, 1), (Cup.CheckHasRestPlayInEvent()!.event_id, Cup.GetUser(cup.id)!.unlocked));

        stage.Now = stage.Now.AddDays(1);
        stage.Advance(1);
        // The cup is over by now, and the time left stops at 0 instead of turning negative.
        Assert.Equal(0, Cup.GetTimeRemainingEvent(cup.id));
        Cup.GetRewardEndEvent();
        stage.Until(() => Cup.listEventReward is { Count: 1 }, 10, "a reward");
        Cup.GetCurrentEvent();
        stage.Until(() => !Cup.CheckHasEventNow(), 10, "resting");
        stage.Now = stage.Now.AddDays(3); // past a Monday
        Cup.GetCurrentEvent();
        // One day and three more make four, hence the id plus 4. The reward of the first cup has
        // been listed before, and the place among the champions shows in the next one.
        stage.Until(() => Cup.eventModel is [var next] && next.id == cup.id + 4 && Cup.IsInChampion(next.id), 10, "a champion");
        Assert.True(Entry(cup.id + 4).IsChampion);
    }

    /// <summary>The goal was reached in the last level, and the game closed before the map could show it.</summary>
    [Fact]
    public void Who_left_before_the_board_opened_is_on_it()
    {
        var cup = Start();
        GameStage.AddMapManagers();
        Win(1, 9000);
        // Only the score reaches the server; the entry to the board is never sent.
        stage.Until(() => Entry(cup.id).Score == 9000, 10, "counted");
        stage.Now = stage.Now.AddDays(4);
        Cup.GetCurrentEvent();
        stage.Until(() => Cup.eventModel is [var next] && next.id != cup.id && Cup.IsInChampion(next.id), 10, "a champion");
        Cup.GetRewardEndEvent();
        stage.Until(() => Cup.listEventReward is { Count: 1 }, 10, "a reward");
        var gems = GameStage.Data.currency.Gems;
        Cup.currentEventId = cup.id;
        PopupManager.Instance.OpenPopupWindows(UILeaderBoard.Template, board => (board as UILeaderBoard)?.ShowEnded(cup.id));
        // Both sums count from the same starting amount: 5 for the welcome, then 25 in all, so the
        // prize itself is 20.
        foreach (var (title, sum) in new[] { ("Welcome to the Harbour Cup", 5), ("Your Harbour Cup prize", 25) })
        {
            stage.Until(() => UIUtils.AnyGiftBoxActive(), 10, "given");
            stage.Advance(5);
            // Exactly one title may be on the screen, so the two boxes come one after the other
            // and do not overlap.
            Assert.Equal([title], stage.Drawn.Texts.Select(text => text.Text).Where(text => text.Contains(" Harbour Cup", StringComparison.Ordinal)).Distinct());
            GameRewardController.Instance!.OnClaimDone();
            stage.Until(() => !UIUtils.AnyGiftBoxActive(), 10, "taken");
            Assert.Equal(gems + sum, GameStage.Data.currency.Gems);
        }
        stage.Advance(1);
        Scenes.First<UILeaderBoard>()!.OnClickBtnClose();
        stage.Advance(1);
        Assert.Null(Scenes.First<UILeaderBoard>());
    }

    /// <param name="isFriendThere">Two who play at the same time can duel on each of their evenings.</param>
    [Theory]
    [InlineData(false, "Friday 1 0", "Saturday 0 1", "Sunday 0 1", "Monday 0 0", "Tuesday 1 0")]
    [InlineData(true, "Friday 1 1", "Saturday 0 1", "Sunday 0 1", "Monday 0 1", "Tuesday 1 1")]
    public void Cups_and_duels_take_turns_and_leave_Monday_free(bool isFriendThere, params string[] calendar)
    {
        Start();
        if (isFriendThere) stage.Connect(stage.Server.Accounts.Add(stage.Now, name: "Ben"));
        Win(1, 10);
        stage.Advance(1);
        List<string> days = [];
        // Asks the server directly on five days in a row. "Friday 1 0" means one cup and no duel
        // on that day.
        for (var day = 0; day < 5; day++, stage.Now = stage.Now.AddDays(1))
        {
            var cups = stage.Post<EventCT.APIGetCurrentResult>(new EventCT.APIGetCurrent()).modelEvent!.Count;
            var duels = stage.Post<EventRace1vs1.APIGetEventResult>(new EventRace1vs1.APIGetEvent()).listModelEvent.Count;
            days.Add($"{stage.Now.DayOfWeek} {cups} {duels}");
        }
        Assert.Equal(calendar, days);
    }

    /// <summary>The player enters the board, and then opens a restaurant, while the answer to an older question is on its way.</summary>
    [Fact]
    public void A_late_answer_takes_nothing_back()
    {
        const string Ask = "event-ct/event_ct_set_get_user_rest";
        var cup = Start();
        Win(1, 9000);
        stage.Until(() => Cup.GetUser(cup.id)!.score == 9000, 10, "counted");
        // Five seconds of delay let the entry, sent after the question, be answered first. The six
        // seconds below outlast it, so the old answer has arrived when the state is checked.
        stage.Server.Mischief.Delay(Ask, 5, 2);
        Cup.GetListUserInfor(false, true);
        Cup.SetClaimUnlock(cup).Send();
        stage.Advance(6);
        Assert.Equal(1, Cup.GetUser(cup.id)!.unlocked);
        Cup.GetListUserInfor(false, true);
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        Cup.GetListUserInfor(false, true);
        stage.Advance(6);
        // The question asked after restaurant 2 was opened decides, even though an older one was
        // still under way.
        Assert.Equal(2, Cup.GetUser(cup.id)!.rest_id);
    }

    [Fact]
    public void What_is_won_without_a_connection_is_kept()
    {
        var cup = Start();
        stage.IsConnected = false;
        Win(1, 10);
        stage.Advance(1);
        Win(1, 7);
        stage.Advance(1);
        stage.IsConnected = true;
        // Two retries in a row must not send the same points twice: 10 and 7 make 17, also after a
        // third retry.
        Cup.RetrySendScore();
        Cup.RetrySendScore();
        stage.Advance(1);
        Assert.Equal(17, Entry(cup.id).Score);
        Cup.RetrySendScore();
        stage.Advance(1);
        Assert.Equal(17, Entry(cup.id).Score);
    }

    [Theory]
    [InlineData(1, 10, 1)]
    [InlineData(1, 0, 0)]
    [InlineData(2, 10, 0)]
    public void Who_has_scored_and_cooks_there_hears_of_the_end(int restaurant, int score, int reminders)
    {
        var cup = Start();
        // Leaves 7200 seconds until the end. A reminder needs both a score above zero and the
        // cup's restaurant: 10 points in restaurant 2 bring none.
        stage.Now = stage.Now.AddSeconds(cup.GetTimeRemain() - 7200);
        var sent = new Features.SentNotifications();
        Services.Notifications = sent;
        (Gameplay.GameplayManager.CurrentRestaurant, Cup.GetUser(cup.id)!.score) = (restaurant, score);
        Cup.CheckPushNoti();
        Assert.Equal(reminders, sent.All.Count);
    }

    [Fact]
    public void What_was_known_stands_in_while_it_runs_and_decides_no_prize()
    {
        var cup = Start();
        List<bool> boards = [];
        Look();
        stage.IsConnected = false;
        Look();
        stage.Now = stage.Now.AddDays(1);
        Look();
        // Online, the board is answered; offline, the known one stands in while the cup runs; a
        // day later it no longer does.
        Assert.Equal([true, true, false], boards);

        // Starts with the known record, so that null can only come from the callback.
        var record = Cup.GetUser(cup.id);
        Cup.GetFinalRecord(cup.id, final => record = final);
        stage.Until(() => record == null, 10, "forgotten");

        void Look()
        {
            Cup.GetDataLeaderBoard(cup.id, board => boards.Add(board.IsAnswered));
            stage.Advance(1);
        }
    }

    [Fact]
    public void The_board_has_a_title_for_each_group_and_the_newest_score_of_the_player()
    {
        DataLoginUtils.SyncUserId = 7;
        // The negative quantity is dropped from the gifts, and the row for champions adds no title
        // to the normal board.
        List<ModelReward> rewards =
        [
            new() { rank_from = 1, rank_to = 2, group_rank = 1, reward_gift = """[{"type":1,"quantity":9},{"type":1,"quantity":-9}]""" },
            new() { rank_from = 1, rank_to = 9, group_rank = 1, is_champions = 1, reward_gift = "[]" },
            new() { rank_from = 3, rank_to = 3, group_rank = 2 },
        ];
        // The list still has the player, id 7, at 5 points. The newer 25 lie between 30 and 20, so
        // the player moves to rank 2 and user 2 falls to 3, below the title of the second group.
        var rows = UILeaderBoard.CreatListViewNormal(
            [new() { user_id = 1, score = 30, rank = 1 }, new() { user_id = 2, score = 20, rank = 2 }, new() { user_id = 7, score = 5, rank = 3 }], rewards, 25);
        Assert.Equal([(true, 0, 0), (false, 1, 1), (false, 7, 2), (true, 0, 0), (false, 2, 3)], rows.Select(row => (row.isFirst, row.userId, row.rank)));
        Assert.Equal(9, Assert.Single(rows[2].reward_gift_list!).quantity);
        Assert.Equal(["box3", "box3", "box2"], rows.Where(row => !row.isFirst).Select(row => row.gift?.Name));
        // On an empty board the player stands alone and is first.
        Assert.Equal(1, UILeaderBoard.CreatListViewNormal([], rewards, 4).Single(row => !row.isFirst).rank);
    }
}
