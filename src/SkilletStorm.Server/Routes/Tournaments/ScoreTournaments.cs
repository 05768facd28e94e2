/*
 * Each tournament is worked out from the clock: ids count four-hour turns from a fixed start, and
 * the end, kind and pace follow from the id, so no timetable is stored. A player has to join
 * first, because the shared TournamentEntries takes points only for entries it holds. Map hands it
 * End, so that scores, owed rewards and claims go by the same schedule.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>
/// Tournaments over combos, likes and golden stars. They take turns, a few hours each, so that an evening sees one end. Whoever comes too late
/// for one is shown the next.
/// </summary>
public sealed class ScoreTournaments : IRoutes
{
    const int Hours = 4, LateMinutes = 40, Kinds = 3, Players = 20, RewardGroup = 1, NotFound = 404, Kept = 30;

    /// <summary>
    /// Ids count from here, so moving it, or changing Hours, would make the ids in saved entries
    /// mean other tournaments.
    /// </summary>
    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>What the keenest rival does in a day, and in one level.</summary>
    static readonly (double PerDay, int Step)[] pace = [(16, 1), (1100, 14), (80, 1)];

    public sealed class Joined : TournamentEntries;

    public void Map(Router router)
    {
        router.Post("RirarerEdedu/event_kr_get_current", call => Reply.Ok(new[] { Event(Current(call)) }));
        router.Post("RirarerEdedu/event_kr_get_config_by_event_id", call => Reply.Ok(Event(call.Int("event_id"))));
        router.Post("RirarerEdedu/event_kr_get_reward_config_v2", _ => Reply.Ok(Rewards().ToList()));
        router.Post("RirarerEdedu/event_kr_get_reward_events", call => All(call).Owed(call, End));
        router.Post("RirarerEdedu/user_get_join_event_kr", call =>
            Reply.Ok(new { is_join_event = All(call).Tournaments.ContainsKey(call.Int("event_id")) ? 1 : 0, reward_group = RewardGroup }));
        router.Post("RirarerEdedu/user_join_event_kr", Join);
        router.Post("RirarerEdedu/event_kr_get_leaderboard", call => Reply.Ok(Places(call)));
        router.Post("RirarerEdedu/event_kr_get_leaderboard_me", call => Reply.Ok(Places(call).Find(place => place.user_id == call.Account.Id)));
        router.Post("RirarerEdedu/event_kr_add_score", call => All(call).Add(call, End, [new(call.Int("event_id"), call.Int("score"))]));
        router.Post("RirarerEdedu/event_kr_add_multi", call => All(call).Add(call, End));
        router.Post("RirarerEdedu/event_kr_claim_reward_event", call => All(call).Claim(call, End));
    }

    static Joined All(Call call) => call.Account.State<Joined>();

    static Reply Join(Call call)
    {
        var id = call.Int("event_id");
        // Within the last 40 minutes these two ids differ, and both are accepted.
        if (id != Current(call) && id != At(call.Now)) return Reply.Refuse(NotFound); // the map may still show the one that runs
        // Joining again keeps the first entry and its score.
        All(call).Join(id, new() { Since = call.Now }, Kept);
        return Reply.Ok(new { reward_group = RewardGroup });
    }

    public static DateTime NextStart(DateTime now) => End(At(now));

    /// <summary>
    /// At 05:00 on the first day 5 / 4 is cut to 1, plus 1 gives tournament 2, which ends at 08:00.
    /// At 04:00 sharp tournament 1 is over and 2 runs.
    /// </summary>
    static int At(DateTime now) => (int)((now - first).TotalHours / Hours) + 1;

    static int Current(Call call)
    {
        var id = At(call.Now);
        // Whoever joined stays with the running one to its end. At 03:30, half an hour before
        // tournament 1 ends, the others are shown 2.
        return All(call).Tournaments.ContainsKey(id) || End(id) > call.Now.AddMinutes(LateMinutes) ? id : id + 1;
    }

    /// <summary>
    /// The double keeps id * Hours from overflowing an int when a request names a large id.
    /// </summary>
    static DateTime End(int id) => first.AddHours((double)id * Hours);

    /// <summary>Each day begins with another kind, so that who always plays at the same hour meets all three.</summary>
    static int KindOf(int id) => Math.Abs((id + (id - 1) * Hours / 24) % Kinds);

    static object Event(int id) => new { id, count_by = KindOf(id), time_to = SavedGame.Time(End(id)), reward_group = RewardGroup };

    static List<Place> Places(Call call)
    {
        var id = call.Int("event_id");
        var (perDay, step) = pace[KindOf(id)];
        // A player who has not joined gets a score of 0 here, and this entry is not stored.
        var entry = All(call).Tournaments.GetValueOrDefault(id) ?? new() { Since = call.Now };
        // The contest begins 40 minutes before the turn, when Current starts to show it:
        // tournament 2 goes from 03:20 to 08:00.
        return new Contest($"tournament {id}", End(id - 1).AddMinutes(-LateMinutes), End(id), Players, perDay, step)
            .Places(call.Now, call.Account, entry.Score, entry.Since);
    }

    static IEnumerable<object> Rewards() =>
        from kind in Enumerable.Range(0, Kinds)
        from band in new (int From, int To, int Look, string Gift)[]
        {
            (1, 1, 5, """[{"type":1,"quantity":15},{"type":8,"quantity":3600},{"type":17,"quantity":2}]"""),
            (2, 2, 2, """[{"type":1,"quantity":10},{"type":8,"quantity":1800},{"type":4,"quantity":1}]"""),
            (3, 3, 1, """[{"type":1,"quantity":7},{"type":4,"quantity":1}]"""),
            (4, 10, 0, """[{"type":1,"quantity":3},{"type":0,"quantity":200}]"""),
        }
        select new
        {
            // Kind 2 from rank 4 becomes 204; the ids stay distinct as long as ranks begin below
            // 100.
            id = kind * 100 + band.From, reward_gift = band.Gift, rank_from = band.From, rank_to = band.To, gift_id = band.Look, event_type = kind,
            reward_group = RewardGroup,
        };
}
