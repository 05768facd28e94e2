using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// Races of one against one. There is always one, for three days, but whoever plays alone is left in peace on his busy days. Whoever finds no
/// other player after some seconds gets a made-up one, who cooks only while his rival is there.
/// </summary>
sealed class DuelRoutes : IRoutes
{
    const int Days = 3, ToWin = 5, MostWins = 5, Kept = 500;
    const int Slowest = 300, Fastest = 90, Easier = 25, Harder = 20, Grace = 45;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Map(Router router)
    {
        const string Path = "event_race_1vs1/";
        router.Post(Path + "event_get_current_config", call => Reply.Ok(IsResting(call) ? [] : new[]
        {
            new
            {
                id = Race(call.Now), time_to = End(Race(call.Now)).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture), max_score = ToWin, max_win = MostWins,
                time_random_score_min_config = Fastest, time_random_score_max_config = Slowest,
            },
        }));
        router.Post(Path + "event_1vs1_get_reward_config", _ => Reply.Ok(new[]
        {
            new { id = 1, reward_gift = """[{"type":1,"quantity":8},{"type":0,"quantity":300}]""", gift_id = 1 },
        }));
        router.Post(Path + "user_get_join", call => Reply.Ok(State(call)));
        router.Post(Path + "event_get_leaderboard", call => Find(call) is { } duel ? Reply.Ok(duel.Rows()) : Reply.Refuse(404));
        router.Post(Path + "event_add_score", call => Add(call, call.Int("score")));
        router.Post(Path + "event_add_multi", call =>
            Add(call, call.Read<List<Won>>("list_score").Where(won => won.group_id == call.Text("group_id")).Aggregate(0, (sum, won) => Points.Add(sum, won.score))));
        router.Post(Path + "event_get_reward_events", call => Reply.Ok(DuelBook.In(call.Server).Duels
            .Where(duel => duel.Of(call.Account.Id) is { } me && duel.Owes(me)).Select(duel => duel.Id).ToList()));
        router.Post(Path + "event_1vs1_claim_reward_event", call =>
        {
            if (Find(call) is not { } duel || !duel.IsWonBy(duel.Of(call.Account.Id)!)) return Reply.Refuse(404);
            if (duel.Of(call.Account.Id)!.IsDone) return Reply.Refuse(409);
            duel.Of(call.Account.Id)!.IsDone = true;
            return Reply.Ok();
        });

        router.On("user_get_join_event_1vs1", call => Reply.Ok(State(call)));
        router.On("user_search_event_1vs1", call =>
        {
            var book = DuelBook.In(call.Server);
            if (book.Of(call.Account.Id) is { IsOver: false } running) return Reply.Ok(Found(running));
            if (Wins(book, call) >= MostWins) return Reply.Ok(new { msg = "PLAYER_WON_5_TIMES" });
            book.Searching[call.Account.Id] = call.Now;
            return Reply.Ok(new { msg = "SEARCHING", list_members = new[] { call.Account.Id }, group_id = "" });
        });
        router.Often(Live);
    }

    sealed record Won(string? group_id, int score);

    static int Race(DateTime now) => (int)Math.Floor((now - first).TotalDays / Days) + 1;
    static DateTime End(int race) => first.AddDays(race * Days);

    /// <summary>
    /// A race invites at every start, as the cup does. A match that has begun is played to its end, and two who are here can always duel: their
    /// busy days are not the same.
    /// </summary>
    static bool IsResting(Call call) => HarbourCup.IsBusyDay(call) && DuelBook.In(call.Server).Of(call.Account.Id) == null
        && call.Server.Sockets.Players.TrueForAll(player => player.Id == call.Account.Id);

    static Duel? Find(Call call) =>
        DuelBook.In(call.Server).Duels.Find(duel => duel.Id == call.Text("group_id") && duel.Of(call.Account.Id) != null);

    static int Wins(DuelBook book, Call call) =>
        book.Duels.Count(duel => duel.Race == Race(call.Now) && duel.Of(call.Account.Id) is { } me && duel.IsWonBy(me));

    static object Found(Duel duel) => new { msg = "OK", list_members = duel.Sides.ConvertAll(side => side.Player), group_id = duel.Id };

    /// <summary>A lost match is over for the player when he has heard of it; one that he won, when he has the reward.</summary>
    static object State(Call call)
    {
        var book = DuelBook.In(call.Server);
        var duel = book.Of(call.Account.Id);
        if (duel is { IsOver: true } && duel.Of(call.Account.Id) is { } me)
        {
            if (me.IsTold && !duel.IsWonBy(me) && call.Text("group_id") != duel.Id)
            {
                me.IsDone = true;
                duel = null;
            }
            me.IsTold = true;
        }
        return new
        {
            group_id = duel?.Id, is_join = duel == null ? 0 : 1, is_finished = duel is { IsOver: true } ? 1 : 0, is_show = Wins(book, call) < MostWins ? 1 : 0,
        };
    }

    /// <summary>Points for a match that is over are lost, and not worth another try.</summary>
    static Reply Add(Call call, int points)
    {
        if (Find(call) is { IsOver: false } duel) Add(call.Server, duel, duel.Of(call.Account.Id)!, points);
        return Reply.Ok();
    }

    static void Add(GameServer server, Duel duel, Duel.Side side, int points)
    {
        if (points <= 0) return;
        (side.Score, side.Last) = (Math.Min(ToWin, side.Score + points), server.Now);
        Tell(server, duel, "event_1vs1_add_score_result", new { list_leaderboards = duel.Rows() });
        if (side.Score == ToWin) Finish(server, duel);
    }

    static void Finish(GameServer server, Duel duel)
    {
        duel.IsOver = true;
        foreach (var side in duel.Sides)
        {
            if (server.Accounts.Find(side.Player) is not { } player || Crowd.Find(side.Player) != null) continue;
            side.IsTold = server.Sockets.Players.Contains(player);
            var form = player.State<DuelForm>();
            form.Seconds = Math.Clamp(form.Seconds + (duel.IsWonBy(side) ? -Harder : Easier), Fastest, Slowest);
        }
        Tell(server, duel, "event_1vs1_player_win_result", new { group_id = duel.Id });
    }

    static void Tell(GameServer server, Duel duel, string name, object data)
    {
        foreach (var side in duel.Sides)
            if (server.Accounts.Find(side.Player) is { } player) server.Sockets.Emit(player, name, data, "OK");
    }

    // What happens by itself.

    static void Live(GameServer server)
    {
        var book = DuelBook.In(server);
        var there = server.Sockets.Players.ConvertAll(player => player.Id);
        foreach (var gone in book.Searching.Keys.Except(there).ToList()) book.Searching.Remove(gone);
        foreach (var (player, since) in book.Searching.OrderBy(search => search.Value).ToList())
        {
            if (!book.Searching.ContainsKey(player)) continue;
            if (book.Searching.Keys.FirstOrDefault(other => other != player) is > 0 and var rival) Begin(server, book, player, rival);
            else if (server.Now - since > TimeSpan.FromSeconds(3 + 4 * Crowd.Dice("search", player + book.LastId)))
                Begin(server, book, player, MadeUpRival(server, player, book.LastId));
        }
        foreach (var duel in book.Duels.FindAll(duel => !duel.IsOver))
        {
            if (duel.Race != Race(server.Now)) Finish(server, duel);
            else if (duel.Sides.Find(side => Crowd.Find(side.Player) != null) is { } cook) Cook(server, duel, cook, there.Contains(duel.Other(cook).Player));
        }
    }

    /// <summary>Not one with the player's own face.</summary>
    static int MadeUpRival(GameServer server, int player, int lastDuel) =>
        Crowd.For($"duel {player} {lastDuel}", Crowd.Size).First(rival => rival.AvatarId != server.Accounts.Find(player)?.AvatarId).Id;

    /// <summary>He finishes no level that he began alone: else a rival who comes back would have lost before he sees the map.</summary>
    static void Cook(GameServer server, Duel duel, Duel.Side cook, bool isRivalThere)
    {
        if (server.Now.AddSeconds(isRivalThere ? 0 : Grace) < duel.Next) return;
        Rest(server, duel);
        if (isRivalThere) Add(server, duel, cook, 1);
    }

    static void Begin(GameServer server, DuelBook book, int player, int rival)
    {
        book.Searching.Remove(player);
        book.Searching.Remove(rival);
        book.LastId = Numbers.After(book.LastId, server.Now);
        var duel = new Duel { Id = $"d{book.LastId}", Race = Race(server.Now), Sides = [new() { Player = player }, new() { Player = rival }] };
        book.Duels.Add(duel);
        if (book.Duels.Count > Kept && book.Duels.Find(old => old.IsSettled) is { } settled) book.Duels.Remove(settled);
        Rest(server, duel);
        Tell(server, duel, "event_1vs1_new_player_found_result", Found(duel));
    }

    /// <summary>The next level takes a made-up player as long as suits his rival, now more, now less.</summary>
    static void Rest(GameServer server, Duel duel)
    {
        var form = server.Accounts.Find(duel.Sides[0].Player)?.State<DuelForm>() ?? new();
        duel.Next = server.Now.AddSeconds(form.Seconds * (0.7 + 0.6 * Crowd.Dice(duel.Id, duel.Sides.Sum(side => side.Score))));
    }
}
