/*
 * Runs a daily tournament whose number follows from the clock alone: Current turns a time into a
 * number, End turns a number back into its closing time, and no list of tournaments is stored.
 * What an account keeps is its entries, by number, in Joined. A player joins the running
 * tournament, adds scores and later claims what he is owed, for which TournamentEntries gets End
 * to tell when each one closes. The table is worked out by Contest on each request from made-up
 * rivals and the player's entry.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>
/// The champions' tournament: a new one each evening. Whoever takes part has finished the last restaurant; one that opens during the tournament
/// does not throw him out.
/// </summary>
public sealed class Champions : IRoutes
{
    /// <summary>
    /// Players counts the player himself, so he meets 24 rivals.
    /// </summary>
    const int Kind = 3, TheLast = -1, NoTeam = -1, Players = 25, Kept = 14, NotFound = 404, Step = 1;
    const double PerDay = 21;

    /// <summary>
    /// Tournament 1 starts here. Moving this date renumbers the tournaments, and the entries that
    /// accounts have stored would then belong to other days.
    /// </summary>
    static readonly DateTime first = new(2024, 1, 1, 19, 0, 0, DateTimeKind.Utc);

    public sealed class Joined : TournamentEntries;

    public void Map(Router router)
    {
        router.Post("champion-tournament/event_get_current", call => Reply.Ok(new[] { Event(Current(call.Now)) }));
        router.Post("champion-tournament/event_get_config_by_event_id", call => Reply.Ok(Event(call.Int("event_id"))));
        router.Post("champion-tournament/user_get_join", call =>
        {
            var entry = Find(call);
            return Reply.Ok(new { is_join_event = entry == null ? 0 : 1, max_rest_id = entry?.Restaurant ?? TheLast });
        });
        router.Post("champion-tournament/user_join_event", Join);
        router.Post("champion-tournament/event_get_leaderboard", call => Reply.Ok(Places(call).ConvertAll(place => new
        {
            place.user_id, place.score, place.rank, place.last_time_update, team_id = TeamBook.In(call.Server).Of(place.user_id)?.Id ?? NoTeam,
        })));
        // The whole table is needed even for one place, because a rank exists only once the player
        // is sorted among the rivals.
        router.Post("champion-tournament/event_get_leaderboard_me", call => Reply.Ok(Places(call).Find(place => place.user_id == call.Account.Id)));
        router.Post("champion-tournament/event_add_multi", call => All(call).Add(call, End));
        router.Post("champion-tournament/event_get_reward_config", _ => Reply.Ok(Rewards().ToList()));
        router.Post("champion-tournament/event_get_reward_events", call => All(call).Owed(call, End));
        router.Post("champion-tournament/event_claim_reward_event", call => All(call).Claim(call, End));
    }

    static Joined All(Call call) => call.Account.State<Joined>();
    /// <summary>
    /// Null means that the player has not joined the tournament named in the call.
    /// </summary>
    static TournamentEntry? Find(Call call) => All(call).Tournaments.GetValueOrDefault(call.Int("event_id"));

    static Reply Join(Call call)
    {
        var id = call.Int("event_id");
        // Only the running tournament can be joined, neither a past one nor the next.
        if (id != Current(call.Now)) return Reply.Refuse(NotFound);
        All(call).Join(id, new() { Since = call.Now, Restaurant = call.Int("max_rest_id", TheLast) }, Kept);
        return Reply.Ok();
    }

    /// <summary>
    /// On 2 January 2024 at 18:59 not quite one day has passed, which gives 0 + 1 = 1; at 19:00 it
    /// gives 2. Floor rather than a plain cast keeps this right before the first start as well,
    /// where a cast would round towards zero.
    /// </summary>
    static int Current(DateTime now) => (int)Math.Floor((now - first).TotalDays) + 1;
    static DateTime End(int id) => first.AddDays(id);

    static object Event(int id) => new { id, count_by = Kind, time_to = SavedGame.Time(End(id)), max_rest_id = TheLast };

    static List<Place> Places(Call call)
    {
        // Who has not joined is shown with a fresh entry that is not stored, so looking at the
        // table does not enter him.
        var (id, entry) = (call.Int("event_id"), Find(call) ?? new() { Since = call.Now });
        // The number in the name gives each tournament its own rivals. It begins when the one
        // before it ends.
        return new Contest($"champions {id}", End(id - 1), End(id), Players, PerDay, Step) { IsForAll = true }.Places(call.Now, call.Account, entry.Score, entry.Since);
    }

    /// <summary>
    /// Both ends of a band count. Ranks 11 to 25 fall in none and get no gift.
    /// </summary>
    static IEnumerable<object> Rewards() =>
        from band in new (int From, int To, int Look, string Gift)[]
        {
            (1, 1, 5, """[{"type":1,"quantity":30},{"type":8,"quantity":7200},{"type":17,"quantity":2}]"""),
            (2, 2, 2, """[{"type":1,"quantity":20},{"type":8,"quantity":3600},{"type":17,"quantity":1}]"""),
            (3, 3, 1, """[{"type":1,"quantity":12},{"type":8,"quantity":1800}]"""),
            (4, 10, 0, """[{"type":1,"quantity":6},{"type":0,"quantity":400}]"""),
        }
        select new { id = band.From, reward_gift = band.Gift, rank_from = band.From, rank_to = band.To, gift_id = band.Look, event_type = Kind };
}
