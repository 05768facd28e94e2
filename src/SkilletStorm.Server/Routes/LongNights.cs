/*
 * Runs a weekly contest in three restaurants. Take records each player's earnings by week and
 * restaurant; the boards are not stored, but worked out by Places at each request, from these
 * records and from computed results of made-up players. No timer pays the prizes: when a player
 * asks for this week's event, Shown has Pay settle the ended weeks in which he has takings, and
 * then picks the week to show. Opening the board of an ended week marks it as seen, which changes
 * what Shown picks next.
 */
using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// The endless event: from Monday to Sunday, in the first two restaurants and one of the others. Each has a board for the best night, one for all
/// nights together, and one for teams. What a player has won comes as a letter, and as trophies on the player's card.
/// </summary>
public sealed class LongNights : IRoutes
{
    /// <summary>
    /// Best, 1 (all nights together) and Team number the boards. They are also positions in letters
    /// and in the list of board routes in Map, so all must keep the same order.
    /// </summary>
    const int Best = 0, Team = 2, Runs = 1, Ended = 2, NotFound = 404, Week = 7, Players = 90, Page = 30, Gift = 1, DaysToTake = 14, KeptWeeks = 4;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc); // a Monday

    static readonly (int From, int To, int Trophy, string Gift)[] brackets =
    [
        (1, 1, 3, """[{"type":1,"quantity":40},{"type":8,"quantity":7200},{"type":2,"quantity":2},{"type":17,"quantity":2}]"""),
        (2, 2, 2, """[{"type":1,"quantity":25},{"type":8,"quantity":3600},{"type":2,"quantity":1},{"type":17,"quantity":1}]"""),
        (3, 3, 1, """[{"type":1,"quantity":15},{"type":8,"quantity":1800},{"type":17,"quantity":1}]"""),
        (4, 10, 0, """[{"type":1,"quantity":8},{"type":4,"quantity":1}]"""),
        (11, 30, 0, """[{"type":1,"quantity":3},{"type":0,"quantity":300}]"""),
        (31, 99999, 0, """[{"type":0,"quantity":100}]"""),
    ];

    /// <summary>One for each board.</summary>
    static readonly (string Title, string Text)[] letters =
        [("Letters/NIGHT_TITLE0", "Letters/NIGHT0"), ("Letters/NIGHT_TITLE1", "Letters/NIGHT1"), ("Letters/NIGHT_TITLE2", "Letters/NIGHT2")];

    /// <summary>An answer that was lost on the way brings the same night again.</summary>
    static readonly TimeSpan again = TimeSpan.FromMinutes(1);

    /// <summary>So long a week that is over waits for its board to be opened. A game that never does must not miss the next one.</summary>
    static readonly TimeSpan lookBack = TimeSpan.FromMinutes(10);

    /// <summary>What a player earned, by week and restaurant.</summary>
    public sealed class Nights
    {
        public Dictionary<int, Dictionary<int, Takings>> Weeks { get; set; } = [];
        /// <summary>Weeks whose final places the player has seen.</summary>
        public HashSet<int> Seen { get; set; } = [];
        /// <summary>When the player was first told that a week is over.</summary>
        public Dictionary<int, DateTime> Told { get; set; } = [];
        public HashSet<int> Paid { get; set; } = [];
        /// <summary>How often each trophy was won, by restaurant.</summary>
        public Dictionary<int, Dictionary<string, int>> Trophies { get; set; } = [];
    }

    public sealed class Takings
    {
        public int Best { get; set; }
        public int Total { get; set; }
        public HashSet<int> Sessions { get; set; } = [];
        /// <summary>
        /// The last score that counted, with its time. A repeat changes neither, so it does not
        /// lengthen the minute in which repeats are dropped.
        /// </summary>
        public int Last { get; set; }
        public DateTime LastAt { get; set; }
    }

    public sealed record Score(int id_session, int event_id, int rest_id, int score);

    sealed record Place(int rank, int score, int user_id, int team_id);

    public void Map(Router router)
    {
        router.Post("event-vxk/event_get_event_this_week", call => Reply.Ok(Event(call, Shown(call))));
        router.Post("event-vxk/event_rank_get_me", call => Reply.Ok(Restaurants(call, call.Int("event_id"))
            .ToDictionary(id => $"{id}", id => Json.Write(Standing(call, call.Int("event_id"), id)))));
        router.Post("event-vxk/event_get_reward", _ => Reply.Ok(brackets.Select(bracket => new
        {
            rank_from = bracket.From, rank_to = bracket.To, trophy_type = bracket.Trophy, reward_gift = bracket.Gift,
        }).ToList()));
        foreach (var (board, name) in new[] { "event_rank_get_global_best_score_lite", "event_rank_get_global_total_score_lite", "event_rank_get_team_total_score_lite" }.Index())
            router.Post("event-vxk/" + name, call =>
            {
                // Once an ended week is seen, Shown moves on to the current one, even before
                // lookBack has passed.
                if (End(call.Int("event_id")) <= call.Now) Own(call).Seen.Add(call.Int("event_id"));
                return Reply.Ok(Places(call, call.Int("event_id"), call.Int("rest_id"), board).Skip(call.Int("page") * Page).Take(Page).ToList());
            });
        router.Post("event-vxk/event_user_send_score", call => Take(call, new(0, call.Int("event_id"), call.Int("rest_id"), call.Int("score")))
            ? Reply.Ok() : Reply.Refuse(NotFound));
        router.Post("event-vxk/event_user_send_score_multi", call =>
        {
            var scores = call.Read<List<Score>>("scores");
            foreach (var score in scores) Take(call, score);
            // Whatever came too late does not have to come again.
            return Reply.Ok(scores);
        });
        // Each row is a copy of the counts, so rest_id does not get into the stored trophies.
        router.Post("user/user_trophy_get", call => Reply.Ok(Own(call).Trophies
            .Select(won => new Dictionary<string, int>(won.Value) { ["rest_id"] = won.Key }).ToList()));
    }

    static Nights Own(Call call) => call.Account.State<Nights>();

    public static DateTime NextStart(DateTime now) => End(Current(now));

    /// <summary>
    /// Weeks count from 1, and End(id - 1) is the start of week id. Ten days after first, 10 / 7
    /// gives 1, plus 1 is week 2, which ends on day 14. The very moment a week ends belongs to the
    /// next.
    /// </summary>
    static int Current(DateTime now) => (int)((now - first).TotalDays / Week) + 1;
    static DateTime End(int id) => first.AddDays(id * Week);

    /// <summary>
    /// The third restaurant changes with the week: with 4 others, week 6 takes index 2 and week 7
    /// index 3. The three always differ, which the dictionary in Map needs for its keys.
    /// </summary>
    static int[] Restaurants(Call call, int id)
    {
        var others = call.Server.Files.Restaurants.Where(restaurant => restaurant > 2).ToList();
        return [1, 2, others.Count > 0 ? others[id % others.Count] : 3];
    }

    /// <summary>Whoever earned something last week sees first how it ended.</summary>
    static int Shown(Call call)
    {
        var (own, now) = (Own(call), Current(call.Now));
        // Paying must come before old weeks are dropped, since Pay finds restaurants and places
        // through these takings. In week 10, weeks up to 9 are paid and those up to 5 dropped.
        foreach (var ended in own.Weeks.Keys.Where(id => id < now).Order()) Pay(call, ended);
        foreach (var old in own.Weeks.Keys.Where(id => id < now - KeptWeeks).ToList()) own.Weeks.Remove(old);
        var last = now - 1;
        if (own.Seen.Contains(last) || own.Weeks.GetValueOrDefault(last)?.Values.Any(takings => takings.Total > 0) != true) return now;
        // TryAdd keeps the first time, so asking again does not start the ten minutes anew.
        own.Told.TryAdd(last, call.Now);
        return call.Now - own.Told[last] < lookBack ? last : now;
    }

    static object Event(Call call, int id)
    {
        var restaurants = Restaurants(call, id);
        List<string> leaders = [.. restaurants.Select(restaurant =>
            Places(call, id, restaurant, Best) is [var best, ..] && call.Server.Accounts.Find(best.user_id) is { } player
                ? Json.Write(new { best.rank, best.score, user_id = $"{player.Id}", fullname = player.Name, avatar_id = $"{player.AvatarId}", avatar_url = player.AvatarUrl })
                : "")];
        return new
        {
            id, time_from = Text(End(id - 1)), time_to = Text(End(id)), status = End(id) > call.Now ? Runs : Ended, rest_ids = Json.Write(restaurants),
            lead_0 = leaders[0], lead_1 = leaders[1], lead_2 = leaders[2],
        };
    }

    static string Text(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>
    /// False means refused: not the current week, a restaurant that is not in it, or a score below
    /// 0. A repeat gives true, like a score that counted, but adds nothing.
    /// </summary>
    static bool Take(Call call, Score score)
    {
        if (score.event_id != Current(call.Now) || !Restaurants(call, score.event_id).Contains(score.rest_id) || score.score < 0) return false;
        var weeks = Own(call).Weeks;
        if (!weeks.TryGetValue(score.event_id, out var week)) weeks[score.event_id] = week = [];
        if (!week.TryGetValue(score.rest_id, out var takings)) week[score.rest_id] = takings = new();
        // A repeat is a session already counted here, or the same score within a minute of the
        // last. Scores sent alone have session 0, so only the second test can catch them. A first
        // score of 0 still passes, though Last starts at 0, because LastAt starts at the earliest
        // possible time.
        if (score.id_session != 0 && !takings.Sessions.Add(score.id_session) || score.score == takings.Last && call.Now - takings.LastAt < again) return true;
        (takings.Best, takings.Total) = (Math.Max(takings.Best, score.score), Points.Add(takings.Total, score.score));
        (takings.Last, takings.LastAt) = (score.score, call.Now);
        return true;
    }

    static object Standing(Call call, int id, int restaurant)
    {
        Place? Mine(int board) => Places(call, id, restaurant, board).Find(place => IsMine(call, place));
        var (best, total, team) = (Mine(Best), Mine(1), Mine(Team));
        return new
        {
            idRes = restaurant, rank_best = best?.rank ?? 0, best_score = best?.score ?? 0, rank_total = total?.rank ?? 0, total_score = total?.score ?? 0,
            team_rank = team?.rank ?? 0, team_score = team?.score ?? 0,
        };
    }

    /// <summary>
    /// Only places on the team board have a team_id above 0. Membership is looked up at the time of
    /// asking, so it is the present members who share a team's place and prize.
    /// </summary>
    static bool IsMine(Call call, Place place) =>
        place.team_id > 0 ? TeamBook.In(call.Server).Find(place.team_id)?.Find(call.Account.Id) != null : place.user_id == call.Account.Id;

    /// <summary>Whoever has earned nothing has no place.</summary>
    static List<Place> Places(Call call, int id, int restaurant, int board)
    {
        // For an ended week, made-up players are reckoned up to its end and no further, so its
        // board does not go on growing.
        var until = End(id) < call.Now ? End(id) : call.Now;
        (int Best, int Total) Of(Account player) => player.Id >= Accounts.FirstId
            ? player.State<Nights>().Weeks.GetValueOrDefault(id)?.GetValueOrDefault(restaurant) is { } own ? (own.Best, own.Total) : (0, 0)
            : MadeUp(player, id, restaurant, until);
        var places = board == Team
            ? TeamBook.In(call.Server).Teams.Values.Select(team => (Player: 0, Team: team.Id,
                Score: team.Members.Sum(member => call.Server.Accounts.Find(member.Id) is { } player ? Of(player).Total : 0)))
            : Crowd.For($"nights {restaurant}", Players).Concat(call.Server.Accounts.All).Select(player => (Player: player.Id, Team: 0,
                Score: board == Best ? Of(player).Best : Of(player).Total));
        // Equal scores get different ranks, and the stable sort puts first whoever was listed
        // first: 500, 500 and 300 become ranks 1, 2 and 3.
        return [.. places.Where(place => place.Score > 0).OrderByDescending(place => place.Score)
            .Select((place, index) => new Place(index + 1, place.Score, place.Player, place.Team))];
    }

    /// <summary>A night or two a day. Few cooks are good, and few of their nights: a fair one of a person wins gems, and only a great one the first place.</summary>
    static (int Best, int Total) MadeUp(Account player, int id, int restaurant, DateTime until)
    {
        const double NightsADay = 1.2, Beginner = 0.05, RareCooks = 4, RareNights = 6;
        const int Poor = 40, Great = 5000;
        // The powers push most results down. With 0.5 on both dice, skill is 0.05 + 0.0625 =
        // 0.1125, and the night earns 40 + (int)(5000 * 0.1125 / 64) = 48.
        var (occasion, skill) = ($"night {id} {restaurant}", Beginner + Math.Pow(Crowd.Dice("night skill", player.Id), RareCooks));
        int best = 0, total = 0;
        // Each night has its number in the name of its dice. As nothing is stored, a steady board
        // depends on these names staying the same.
        for (var night = Crowd.Score(player, occasion, End(id - 1), until, NightsADay); night > 0; night--)
        {
            var earned = Poor + (int)(Great * skill * Math.Pow(Crowd.Dice($"{occasion} {night}", player.Id), RareNights));
            (best, total) = (Math.Max(best, earned), total + earned);
        }
        return (best, total);
    }

    /// <summary>A letter for every place that wins something.</summary>
    static void Pay(Call call, int id)
    {
        var own = Own(call);
        // Add is false for a week already entered, so it pays once, however often the event is
        // asked for.
        if (!own.Paid.Add(id)) return;
        // The week must be in Weeks, which Shown ensures by going through its keys. Even a team
        // prize needs takings of the player's own in that restaurant.
        foreach (var restaurant in own.Weeks[id].Keys)
            foreach (var board in new[] { Best, 1, Team })
            {
                if (Places(call, id, restaurant, board).Find(place => IsMine(call, place)) is not { } mine) continue;
                // Without a match Find gives a default tuple, whose Gift is null. Rank 12 finds
                // the bracket from 11 to 30: a letter, but no trophy.
                var won = Array.Find(brackets, bracket => mine.rank >= bracket.From && mine.rank <= bracket.To);
                if (won.Gift == null) continue;
                // Send replaces the 0 with a new number and sets the time, so the days to take the
                // gift run from paying, not from the week's end.
                call.Account.State<Mailbag>().Send(new(0, letters[board].Title, letters[board].Text, won.Gift, Gift, DaysToTake: DaysToTake), call.Now);
                if (won.Trophy == 0) continue;
                if (!own.Trophies.TryGetValue(restaurant, out var trophies)) own.Trophies[restaurant] = trophies = [];
                // First place has Trophy 3 and counts under t3. The three boards of a restaurant
                // share these counts.
                trophies[$"t{won.Trophy}"] = trophies.GetValueOrDefault($"t{won.Trophy}") + 1;
            }
    }
}
