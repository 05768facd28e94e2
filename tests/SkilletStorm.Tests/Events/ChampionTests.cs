/*
 * Tests the champion tournament from the game's side and the server's. Start logs in, finishes the
 * restaurants before the last, gives the last as many levels as the test wants and waits until the
 * event is found. Scores then go through Champion.AddScore, and Entry reads what the server has
 * stored for the only account. The stage's clock and connection are changed to test expiry, late
 * scores and the claim of the reward.
 */
using EventChampion;
using RirarerEdedu;
using SkilletStorm.Server.Routes;
using Champion = EventChampion.EventManager;

namespace SkilletStorm.Tests.Events;

/// <summary>The tournament of players who won every level there is.</summary>
public sealed class ChampionTests : IDisposable
{
    readonly ServerStage stage = new();

    public void Dispose() => stage.Dispose();

    static int Last => APIItemMapSupport.GetMaxRestID();

    static void Finish(int restaurant, int levels)
    {
        APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
        DataManager.GetInstance().SetRestaurantLevels(restaurant, levels);
    }

    /// <summary>
    /// 30 levels finish a restaurant, so a test that passes 29 is one short in the last one.
    /// </summary>
    ChampionEvent Start(int levelsOfLast)
    {
        stage.LogIn("Ada");
        foreach (var restaurant in APIItemMapSupport.ListIdMap.TakeWhile(id => id != Last)) Finish(restaurant, 30);
        Finish(Last, levelsOfLast);
        Champion.FetchEvent();
        stage.Until(() => Champion.champion != null, 10, "found");
        return Champion.champion!;
    }

    /// <summary>
    /// Null as long as the server has no entry of this player for the event.
    /// </summary>
    TournamentEntry? Entry(ChampionEvent running) =>
        Assert.Single(stage.Server.Accounts.All).State<Champions.Joined>().Tournaments.GetValueOrDefault(running.eventID);

    static void Win(int score) => Champion.AddScore(EVENT_TYPE.GOLDEN_KNIFE, score);

    [Fact]
    public void Only_who_has_finished_the_last_restaurant_scores()
    {
        var running = Start(29);
        Win(2);
        stage.Advance(2);
        Assert.Null(Entry(running));

        Finish(Last, 30);
        // A score for another event must not be counted: 2 is expected and not 7. The 2 won before
        // the restaurant was finished are not made up for either.
        Champion.AddScore(EVENT_TYPE.COMBO_MANIA, 5);
        Win(2);
        stage.Advance(2);
        Assert.Equal(2, Entry(running)!.Score);
        Assert.DoesNotContain("group_id", stage.Server.Heard(APIPath.CHAMPION_TOURNAMENT_EVENT_ADD_MULTI)[0].Text("list_score"), StringComparison.Ordinal);
        Assert.False(stage.Server.Heard(APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT)[0].Has("username"));
    }

    [Fact]
    public void The_day_of_the_locked_button_counts_from_the_first_look()
    {
        var running = Start(0);
        Assert.True(running.NearlyUnLockMaxRestID());
        List<bool> isOver = [];
        // The looks come 0, 13 and 26 hours after the start.
        for (var look = 0; look < 3; look++, stage.Now += TimeSpan.FromHours(13))
        {
            // Asking comes before setting, so the first look finds no start time. Setting it again
            // at 13 hours must not restart the day, or the look at 26 hours would count only 13.
            isOver.Add(running.IsShowOffTimeBtnExpired());
            running.SetShowOffTimeBtnIfNeed();
        }
        Assert.Equal([false, false, true], isOver);
    }

    [Fact]
    public void Crowns_that_found_no_server_arrive_later_and_the_place_is_paid_once()
    {
        var running = Start(30);
        Champion.Join(running.eventData, Assert.True);
        stage.Until(() => running.eventData.is_join, 10, "joined");
        stage.IsConnected = false;
        Win(900);
        Win(100);
        stage.Advance(30);
        stage.IsConnected = true;
        // Leaves time for repeated sending; a score that arrived twice would push the sum above
        // 900 + 100.
        stage.Advance(200);
        Assert.Equal(1000, Entry(running)!.Score);
        Assert.Equal((1, 1000), (running.myRankData!.rank, running.myRankData.score));

        stage.Now = stage.Now.AddDays(1);
        stage.Step();
        Assert.False(running.IsValidate());
        // The first round finds the reward and claims it. In the second the list is empty and the
        // same claim is not accepted.
        for (var i = 0; i < 2; i++)
        {
            List<int>? ended = null;
            bool? isClaimed = null;
            APIService.GetRewardEvent(found => ended = found.Or([]));
            APIService.SetClaimRewardEvent(running.eventID, null).Send(answer => isClaimed = answer.IsAnswered);
            stage.Until(() => ended != null && isClaimed != null, 10, "answered");
            Assert.Equal(i == 0 ? [running.eventID] : [], ended!);
            Assert.Equal(i == 0, isClaimed);
        }
    }
}
