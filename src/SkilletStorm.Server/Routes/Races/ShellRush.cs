/*
 * Runs races of one hour among ten seats, with all groups in one ShellBook that the server holds
 * as state. A search seats the player through Open; Live, handed to router.Often, then adds
 * made-up players, sets Start when the group is full, sends out changed scores and at last sets
 * IsOver. Points are taken only between those two moments, and a claim only after the second.
 * Points of real players are stored in their seats, while those of made-up ones are worked out
 * from the time whenever they are asked for.
 */
using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>Ten players and their hour.</summary>
public sealed class ShellGroup
{
    public const int Seconds = 3600;
    /// <summary>
    /// Times 24 this is 432, which Crowd.Score gets scaled by Crowd.Pace of the seat's index over
    /// the number of seats: 0.0 for the first of ten, 0.9 for the last.
    /// </summary>
    const int MostPerHour = 18; // levels of the keenest rival

    public string Id { get; set; } = "";
    public int Race { get; set; }

    /// <summary>None until all are there.</summary>
    public DateTime? Start { get; set; }

    public bool IsOver { get; set; }
    public List<Seat> Seats { get; set; } = [];

    /// <summary>All points when the players last heard of them.</summary>
    public int Told { get; set; }

    public sealed class Seat
    {
        public int Player { get; set; }
        /// <summary>
        /// Stays 0 for a made-up player, whose points ShellGroup.Score computes instead.
        /// </summary>
        public int Score { get; set; }

        /// <summary>The player has seen how it ended.</summary>
        public bool IsDone { get; set; }

        /// <summary>
        /// A seat without points is owed nothing, so made-up and idle players do not keep a group
        /// from being settled.
        /// </summary>
        internal bool IsOwed => Score > 0 && !IsDone;
    }

    /// <summary>
    /// Without a start the hour is taken off MaxValue and put back, which gives MaxValue itself and
    /// no overflow.
    /// </summary>
    public DateTime End => (Start ?? DateTime.MaxValue.AddSeconds(-Seconds)).AddSeconds(Seconds);
    internal bool IsSettled => IsOver && !Seats.Exists(seat => seat.IsOwed);
    public Seat? Of(int player) => Seats.Find(seat => seat.Player == player);

    /// <summary>The later a made-up player came, the keener he is.</summary>
    public int Score(Seat seat, DateTime now) => Crowd.Find(seat.Player) is not { } cook ? seat.Score
        : Start is { } start ? Crowd.Score(cook, Id, start, now < End ? now : End, MostPerHour * 24 * Crowd.Pace((double)Seats.IndexOf(seat) / Seats.Count)) : 0;

    /// <summary>Of two equal scores a real player's is ahead.</summary>
    public List<Seat> Places(DateTime now) => [.. Seats.OrderByDescending(seat => Score(seat, now)).ThenBy(seat => Crowd.Find(seat.Player) != null)];
}

public sealed class ShellBook
{
    public int LastId { get; set; }
    public List<ShellGroup> Groups { get; set; } = [];
}

/// <summary>
/// The race of the hour. There is one each day, and everybody has two hours in it. Who joins waits some seconds until made-up players have
/// filled the group.
/// </summary>
sealed class ShellRush : IRoutes
{
    /// <summary>
    /// Kept is not a hard limit: Open removes at most one settled group for each that it adds, and
    /// none while all are unfinished or owed.
    /// </summary>
    const int Size = 10, HoursEach = 2, Kept = 300;
    const string Path = "event_race_1hour/", Stamp = "yyyy/MM/dd HH:mm:ss";

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Map(Router router)
    {
        router.Post(Path + "event_get_current_config", call => Reply.Ok(new[]
        {
            new { id = Race(call.Now), time_to = first.AddDays(Race(call.Now)).ToString(Stamp, CultureInfo.InvariantCulture) },
        }));
        router.Post(Path + "event_1hour_get_reward_config", _ => Reply.Ok(new[]
        {
            Pay(1, 1, """[{"type":1,"quantity":20},{"type":17,"quantity":2},{"type":5,"quantity":2}]"""),
            Pay(2, 2, """[{"type":1,"quantity":12},{"type":5,"quantity":2}]"""),
            Pay(3, 3, """[{"type":1,"quantity":8},{"type":5,"quantity":1}]"""),
            Pay(4, 6, """[{"type":1,"quantity":4}]"""),
        }));
        router.Post(Path + "event_add_score", call =>
        {
            // Points for an hour that is over are lost, and not worth another try.
            if (Find(call) is { IsOver: false, Start: not null } group && group.Of(call.Account.Id) is { } seat) seat.Score = Points.Add(seat.Score, call.Int("score"));
            return Reply.Ok();
        });
        router.Post(Path + "user_get_join", call => Reply.Ok(State(call.Server, call.Account.Id)));
        router.Post(Path + "event_get_leaderboard", call => Find(call) is { } group ? Reply.Ok(Rows(call.Server, group)) : Reply.Refuse(404));
        router.Post(Path + "event_get_reward_events", call => Reply.Ok(Book(call.Server).Groups
            .Where(group => group.IsOver && group.Of(call.Account.Id) is { IsOwed: true }).Select(group => group.Id).ToList()));
        router.Post(Path + "event_1hour_claim_reward_event", call =>
        {
            // Find gives only groups where the caller has a seat, so Of cannot be null below. An
            // unknown group and one still running both get 404.
            if (Find(call) is not { IsOver: true } group) return Reply.Refuse(404);
            if (group.Of(call.Account.Id)!.IsDone) return Reply.Refuse(409);
            group.Of(call.Account.Id)!.IsDone = true;
            return Reply.Ok();
        });

        router.On("user_get_join_event_1hour", call => Reply.Ok(State(call.Server, call.Account.Id)));
        router.On("user_search_event_1hour", call =>
        {
            var book = Book(call.Server);
            if (!book.Groups.Exists(group => !group.IsOver && group.Of(call.Account.Id) != null))
            {
                // Finished hours of the day count too: after one, 1 is below 2 and he may join;
                // after two he is refused.
                if (HoursOf(book, call.Account.Id, Race(call.Now)) >= HoursEach) return Reply.Refuse(409);
                // The check above leaves no unfinished group with this player, so he cannot get
                // two seats in one.
                Open(book, call.Now).Seats.Add(new() { Player = call.Account.Id });
            }
            return Reply.Ok(State(call.Server, call.Account.Id));
        });
        router.Often(Live);
    }

    /// <summary>All gifts come in the same chest.</summary>
    static object Pay(int from, int to, string gifts) => new { id = from, rank_from = from, rank_to = to, reward_gift = gifts };

    static ShellBook Book(GameServer server) => server.State<ShellBook>();
    /// <summary>
    /// Counts days from 1: a time 1.2 days after first is floored to 1 and gives race 2, whose
    /// time_to is first plus 2 days, when race 3 begins.
    /// </summary>
    static int Race(DateTime now) => (int)Math.Floor((now - first).TotalDays) + 1;
    static int HoursOf(ShellBook book, int player, int race) => book.Groups.Count(group => group.Race == race && group.Of(player) != null);

    static ShellGroup? Find(Call call) => Book(call.Server).Groups.Find(group => group.Id == call.Text("group_id") && group.Of(call.Account.Id) != null);

    static ShellGroup Open(ShellBook book, DateTime now)
    {
        // A group still waiting from the day before is not joined, as its Race differs; Live goes
        // on filling it.
        if (book.Groups.Find(group => group.Race == Race(now) && group.Start == null && group.Seats.Count < Size) is { } waiting) return waiting;
        book.LastId = Numbers.After(book.LastId, now);
        var opened = new ShellGroup { Id = $"shells{book.LastId}", Race = Race(now) };
        book.Groups.Add(opened);
        // New groups go to the end, so this finds the oldest settled one. The group just added is
        // not over and cannot be chosen.
        if (book.Groups.Count > Kept && book.Groups.Find(group => group.IsSettled) is { } settled) book.Groups.Remove(settled);
        return opened;
    }

    /// <summary>The player's hour; without one he may look for it, if he has any left.</summary>
    static object State(GameServer server, int player)
    {
        var book = Book(server);
        if (book.Groups.FindLast(group => !group.IsOver && group.Of(player) != null) is { } running) return Match(server, running);
        // Here is_finished speaks of the day, while in Match it speaks of the group: 0 means that
        // he may still search today.
        return new { is_finished = HoursOf(book, player, Race(server.Now)) < HoursEach ? 0 : 1 };
    }

    static object Match(GameServer server, ShellGroup group) => new
    {
        is_join = 1, is_ready = group.Start == null ? 0 : 1, is_finished = group.IsOver ? 1 : 0, group_id = group.Id, match_duration = ShellGroup.Seconds,
        time_end = group.Start == null ? "" : group.End.ToString(Stamp, CultureInfo.InvariantCulture), list_members = Json.Write(Rows(server, group)),
    };

    static List<object> Rows(GameServer server, ShellGroup group) => [.. group.Places(server.Now).Select((seat, place) => new
    {
        user_id = seat.Player, score = group.Score(seat, server.Now), rank = place + 1,
        can_play_new_match = HoursOf(Book(server), seat.Player, Race(server.Now)) < HoursEach ? 1 : 0,
    })];

    static void Tell(GameServer server, ShellGroup group, string name)
    {
        foreach (var seat in group.Seats)
            if (Crowd.Find(seat.Player) == null && server.Accounts.Find(seat.Player) is { } player) server.Sockets.Emit(player, name, Match(server, group));
    }

    // What happens by itself.

    static void Live(GameServer server)
    {
        foreach (var group in Book(server).Groups.FindAll(group => !group.IsOver))
        {
            if (group.Start == null) Fill(server, group);
            else if (!server.IsWaiting(group.End, TimeSpan.FromSeconds(ShellGroup.Seconds)))
            {
                // Set before Tell, so that the message already carries is_finished = 1.
                group.IsOver = true;
                Tell(server, group, "event_1hour_finished_result");
            }
            else if (group.Seats.Sum(seat => group.Score(seat, server.Now)) is var all && all != group.Told)
            {
                // Points of made-up players can change with the clock alone, so the sum is
                // compared on each pass; Told keeps an unchanged one from being sent again.
                group.Told = all;
                Tell(server, group, "event_1hour_add_score_result");
            }
        }
    }

    /// <summary>Somebody comes every second. With the last one the hour begins.</summary>
    static void Fill(GameServer server, ShellGroup group)
    {
        if (group.Seats.Count < Size)
            group.Seats.Add(new() { Player = Crowd.For(group.Id, Size).First(cook => group.Of(cook.Id) == null).Id });
        // Not an else: the ninth made-up player beside a lone real one starts the hour in the same
        // pass, and a group that a real player filled to ten starts without a new seat.
        if (group.Seats.Count >= Size) group.Start = server.Now;
        Tell(server, group, "event_1hour_new_player_found_result");
    }
}
