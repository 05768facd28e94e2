/*
 * Runs a daily cup over the levels of one restaurant, numbered from the clock by Current, with
 * KindOf choosing by that number what counts. Assign must come first: it creates the player's
 * entry, without which scores are skipped and the unlock is refused. Scores then gather in the
 * entry, the unlock puts him in once he has enough, and after End the reward can be claimed once.
 * Entries lie in the account's Cups, while the rivals come from Contest on each request. Table is
 * the player's own board, Best the one of the champions, and a good rank in Table makes him a
 * champion when Assign opens his next cup.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>
/// The tournament over one restaurant's levels: a new one every evening. What counts changes. It opens after every win, so whoever has scored in one
/// sits the next two out, and on Mondays only a first one begins. The best three of a table are champions in their next one.
/// </summary>
public sealed class HarbourCup : IRoutes
{
    const int EndsAt = 20, Players = 25, Champions = 60, PageSize = 20, MostChampions = 3, Kept = 10, Rests = 2, NotFound = 404;

    static readonly DateTime first = new(2024, 1, 1, EndsAt, 0, 0, DateTimeKind.Utc);

    /// <summary>What counts, what it takes to enter, and what the keenest rival does in a day and in one level.</summary>
    static readonly (int Counts, int Enter, double PerDay, int Step)[] kinds = [(5, 40, 300, 17), (1, 35, 250, 14), (2, 60, 430, 24), (3, 1800, 16000, 900)];

    public sealed class Cups
    {
        /// <summary>
        /// The key is the number of the cup, which also decides its kind and its times.
        /// </summary>
        public Dictionary<int, Entry> Played { get; set; } = [];
    }

    /// <summary>
    /// IsIn is set by the unlock or at once for a champion. IsChampion is settled when the entry is
    /// made and does not change afterwards.
    /// </summary>
    public sealed class Entry
    {
        public int Restaurant { get; set; }
        public int Score { get; set; }
        public DateTime Since { get; set; }
        public bool IsIn { get; set; }
        public bool IsChampion { get; set; }
        public bool IsClaimed { get; set; }
    }

    public sealed record Score(int event_id, int score);

    public void Map(Router router)
    {
        // A resting player gets an empty list, not a refusal.
        router.Post("event-ct/event_ct_get_current", call => Reply.Ok(IsResting(call) ? [] : new[] { Event(Current(call.Now)) }));
        router.Post("event-ct/event_ct_get_event_info", call => Reply.Ok(Event(call.Int("event_id"))));
        router.Post("event-ct/event_ct_set_get_user_rest", Assign);
        router.Post("event-ct/event_ct_add_multi", call =>
        {
            // Scores that are not positive, belong to another cup or have no entry are skipped,
            // and the rest of the list still counts. Since moves to the time of the latest score,
            // and at equal scores the earlier one ranks higher.
            foreach (var score in call.Read<List<Score>>("list_score"))
                if (score.score > 0 && score.event_id == Current(call.Now) && All(call).GetValueOrDefault(score.event_id) is { } entry)
                    (entry.Score, entry.Since) = (Points.Add(entry.Score, score.score), call.Now);
            return Reply.Ok();
        });
        router.Post("event-ct/event_ct_set_claim_unlock", call =>
        {
            var id = call.Int("event_id");
            // The score needed depends on the kind: 40 points for cup 4, 1800 for cup 3.
            if (All(call).GetValueOrDefault(id) is not { } entry || entry.Score < KindOf(id).Enter) return Reply.Refuse(404);
            if (entry.IsIn) return Reply.Refuse(409);
            entry.IsIn = true;
            return Reply.Ok();
        });
        router.Post("event-ct/event_ct_get_leaderboard", call => Reply.Ok(Table(call, call.Int("event_id"))));
        // Ranks are given before the page is cut, so page 1 starts with rank 21 and not with 1
        // again.
        router.Post("event-ct/event_ct_get_leaderboard_champions", call =>
            Reply.Ok(Best(call, call.Int("event_id")).Skip(call.Int("page") * PageSize).Take(PageSize).ToList()));
        // Finds nothing unless the player is a champion in this cup, as Best leaves others out.
        router.Post("event-ct/event_ct_get_leaderboard_champion_me", call =>
            Reply.Ok(Best(call, call.Int("event_id")).Find(place => place.user_id == call.Account.Id)));
        router.Post("event-ct/event_ct_get_reward_config", _ => Reply.Ok(Rewards().ToList()));
        // Offers what the claim below accepts: cups that have ended, where the player is on the
        // board and has not claimed yet.
        router.Post("event-ct/event_ct_get_reward_events", call => Reply.Ok(
            (from cup in All(call) where IsOnBoard(cup.Key, cup.Value) && !cup.Value.IsClaimed && End(cup.Key) <= call.Now select cup.Key).ToList()));
        router.Post("event-ct/event_ct_claim_reward_event", call =>
        {
            var id = call.Int("event_id");
            // A cup still running is refused like an unknown one, since ranks can change until its
            // end.
            if (All(call).GetValueOrDefault(id) is not { } entry || !IsOnBoard(id, entry) || End(id) > call.Now) return Reply.Refuse(404);
            if (entry.IsClaimed) return Reply.Refuse(409);
            entry.IsClaimed = true;
            return Reply.Ok();
        });
    }

    static Dictionary<int, Entry> All(Call call) => call.Account.State<Cups>().Played;

    /// <summary>
    /// At noon on 3 January 2024, 1.67 days have passed, so cup 2 is running; it began on the 2nd
    /// at 20:00.
    /// </summary>
    static int Current(DateTime now) => (int)Math.Floor((now - first).TotalDays) + 1;

    /// <summary>Whether a player who has reached the cups is invited elsewhere today: to a cup, or on Mondays to the events that begin with the week.</summary>
    internal static bool IsBusyDay(Call call) => All(call).Count > 0 && (IsMonday(call) || !IsResting(call));

    static bool IsMonday(Call call) => call.Now.DayOfWeek == DayOfWeek.Monday;

    static bool IsResting(Call call) => SkipsMonday(call) || HasJustScored(call);

    /// <summary>
    /// The cup changes at 20:00 but the day at midnight. Until 20:00 on Monday, whoever entered
    /// Sunday's cup still finds it; after that the new cup stays hidden from him until Tuesday,
    /// unless he has an entry in it. A player without any cup is let in on Monday too.
    /// </summary>
    static bool SkipsMonday(Call call) => IsMonday(call) && All(call).Count > 0 && !All(call).ContainsKey(Current(call.Now));

    /// <summary>
    /// After a score in cup 10, cups 11 and 12 are rested and 13 is open again. The cup he plays
    /// now has distance 0 and does not count, nor does one that he entered without scoring.
    /// </summary>
    static bool HasJustScored(Call call) => All(call).Any(cup => cup.Value.Score > 0 && Current(call.Now) - cup.Key is > 0 and <= Rests);

    static DateTime End(int id) => first.AddDays(id);

    /// <summary>
    /// The kinds take turns: cup 4 has the first, cup 5 the second, cup 8 the first again. The
    /// number may come from the call, and in C# -3 % 4 is -3, so Abs keeps the index within the
    /// array.
    /// </summary>
    static (int Counts, int Enter, double PerDay, int Step) KindOf(int id) => kinds[Math.Abs(id % kinds.Length)];

    /// <summary>Who has the score is, also if he left before the gift for it came.</summary>
    static bool IsOnBoard(int id, Entry entry) => entry.IsIn || entry.Score >= KindOf(id).Enter;

    static object Event(int id) => new
    {
        id, time_from = SavedGame.Time(End(id - 1)), time_to = SavedGame.Time(End(id)), count_by = KindOf(id).Counts, join_require = KindOf(id).Enter,
        join_reward = """[{"type":1,"quantity":5},{"type":4,"quantity":1}]""",
    };

    /// <summary>The levels of the newest restaurant count: the others may have none left.</summary>
    static Reply Assign(Call call)
    {
        var id = call.Int("event_id");
        var all = All(call);
        if (!all.TryGetValue(id, out var entry))
        {
            // An entry is made only for the running cup; older ones can be read if the player has
            // them.
            if (id != Current(call.Now)) return Reply.Refuse(NotFound);
            // His last cup, however long ago, not just yesterday's. Without one this is 0, which
            // finds no entry.
            var last = all.Keys.Where(cup => cup < id).DefaultIfEmpty().Max();
            // That cup has ended, so its ranks are final. Contest puts the player in the table
            // whatever his score, and therefore Find does not come back empty.
            var wasBest = all.GetValueOrDefault(last) is { } before && IsOnBoard(last, before)
                && Table(call, last).Find(place => place.user_id == call.Account.Id)!.rank <= MostChampions;
            // A champion is in from the start and need not reach the score for entering.
            all[id] = entry = new() { Since = call.Now, IsChampion = wasBest, IsIn = wasBest };
            all.KeepNewest(Kept, id);
        }
        // The restaurant can change with each call while the cup runs, and stays as it was after
        // the end.
        if (End(id) > call.Now) entry.Restaurant = call.Int("rest_id");
        return Reply.Ok(new
        {
            rest_id = entry.Restaurant, event_id = id, score = entry.Score, unlocked = entry.IsIn ? 1 : 0, is_champions = entry.IsChampion ? 1 : 0,
            champion_rest = entry.Restaurant,
        });
    }

    /// <summary>
    /// The number in the name gives each cup other rivals, and the name keeps those of the table
    /// and of the champions apart.
    /// </summary>
    static Contest ContestOf(int id, string name, int players) => new($"{name} {id}", End(id - 1), End(id), players, KindOf(id).PerDay, KindOf(id).Step);

    static List<Place> Table(Call call, int id)
    {
        // Without an entry he is shown with 0 points as of now, and nothing is stored.
        var entry = All(call).GetValueOrDefault(id) ?? new() { Since = call.Now };
        return ContestOf(id, "cup", Players).Places(call.Now, call.Account, entry.Score, entry.Since);
    }

    /// <summary>The same champions for everybody, and the player if he is one.</summary>
    static List<Place> Best(Call call, int id)
    {
        // Champions meet rivals who are 30 percent faster: in the first kind 300 a day becomes
        // 390.
        var contest = ContestOf(id, "champions", Champions) with { PerDay = KindOf(id).PerDay * 1.3, IsForAll = true };
        var entry = All(call).GetValueOrDefault(id);
        // Contest needs somebody to rank, so others pass an empty account with -1. It sorts below
        // the rivals who have 0 or more, and taking it out leaves no gap in the ranks.
        return entry is { IsChampion: true } ? contest.Places(call.Now, call.Account, entry.Score, entry.Since)
            : contest.Places(call.Now, new Account(), -1, call.Now).FindAll(place => place.score >= 0);
    }

    /// <summary>
    /// The flag in front separates the two boards, whose ranks both start at 1. In the last band,
    /// Champions + 1 means the constant and gives 61, while band.Champions is the flag.
    /// </summary>
    static IEnumerable<object> Rewards() => from band in new (int Champions, int From, int To, int Group, string Gift)[]
    {
        (0, 1, 1, 1, """[{"type":1,"quantity":20},{"type":8,"quantity":7200},{"type":17,"quantity":2},{"type":18,"quantity":2}]"""),
        (0, 2, 3, 1, """[{"type":1,"quantity":12},{"type":8,"quantity":3600},{"type":17,"quantity":1}]"""),
        (0, 4, 10, 2, """[{"type":1,"quantity":6},{"type":4,"quantity":1}]"""),
        (0, 11, Players, 3, """[{"type":0,"quantity":300}]"""),
        (1, 1, 1, 1, """[{"type":1,"quantity":40},{"type":8,"quantity":14400},{"type":17,"quantity":3},{"type":18,"quantity":3}]"""),
        (1, 2, 3, 1, """[{"type":1,"quantity":25},{"type":8,"quantity":7200},{"type":17,"quantity":2}]"""),
        (1, 4, 10, 2, """[{"type":1,"quantity":15},{"type":8,"quantity":3600}]"""),
        (1, 11, Champions + 1, 3, """[{"type":1,"quantity":6}]"""),
    }
        select new { rank_from = band.From, rank_to = band.To, reward_gift = band.Gift, has_all_boost = 0, group_rank = band.Group, is_champions = band.Champions };
}
