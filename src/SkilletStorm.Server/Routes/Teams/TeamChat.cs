/*
 * Answers the chat calls of a team: entering its room, reading and sending lines, asking for help
 * and giving it. Most calls go through InTeam, which lets in only members of the team they name.
 * Ask checks and sets the player's wait and puts a line into the chat; Help finds that line by its
 * number and hands it to Take, which TeamLife also uses for made-up helpers. Take counts the help
 * and, when a person asked, has Send put the gift into a letter. The waits are kept for each
 * player and kind in HelpWaits.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>When a player may ask the team for help again.</summary>
public sealed class HelpWaits
{
    public DateTime Heart { get; set; }
    public DateTime Boost { get; set; }
    public DateTime Coin { get; set; }
}

/// <summary>The chat of a team: lines, stickers, and help that members ask of each other.</summary>
sealed class TeamChat : IRoutes
{
    const int Refused = 409, NotFound = 404, LongestLine = 300;
    const string Late = "Social/request_is_expried", HelpTitle = "Letters/TEAM_HELP_TITLE";

    /// <summary>A booster as a gift has another number.</summary>
    static readonly int[] boosterGifts = [2, 3, 4, 5, 6, 7, 12, 13, 17, 18, 22];

    /// <summary>
    /// A request stays open longer than its wait: who asks at 12:00 may ask again from 16:00, while
    /// the first line can be helped with until 20:00.
    /// </summary>
    static readonly TimeSpan open = TimeSpan.FromHours(8), wait = TimeSpan.FromHours(4), speedUp = TimeSpan.FromHours(1);

    public void Map(Router router)
    {
        router.On("team_join_topic", call => InTeam(call, team =>
        {
            call.Enter(team.Room);
            return Reply.Ok();
        }));
        // The room is named from the number alone, without InTeam, so that a player can still get
        // out when he is no longer a member or the team is gone.
        router.On("team_leave_topic", call =>
        {
            call.Leave($"team {call.Int("team_id")}");
            return Reply.Ok();
        });
        router.On("team_get_current_message", call => InTeam(call, team =>
        {
            // Must come before the lines are read, for it adds what the made-up members said in
            // the meantime.
            TeamLife.CatchUp(call.Server, team);
            return Reply.Ok(team.Lines.Select(line => line.AsRecord(call.Server)).ToList());
        }));
        router.On("team_chat_send_message", call => InTeam(call, team =>
        {
            var text = call.Text("msg").Trim();
            // An empty line passes only with a sticker. One that is too long is refused with or
            // without one.
            if (text is "" && call.Int("sticker_id") == 0 || text.Length > LongestLine) return Reply.Refuse(Refused);
            call.Server.Say(team, new() { From = call.Account.Id, Text = text, Sticker = call.Int("sticker_id"), StickerPage = call.Int("sticker_cate") });
            return null;
        }));
        router.On("team_user_request_time", call => Reply.Ok(new { data = Waits(call) }));

        router.On("team_send_request_heart", call => Ask(call, Line.Heart, 0));
        // The default of -1 has a missing boost_id refused instead of taken as booster 0. Send
        // later uses the number as an index into boosterGifts, so it must be in range here.
        router.On("team_send_request_boost", call =>
            call.Int("boost_id", -1) >= 0 && call.Int("boost_id") < boosterGifts.Length ? Ask(call, Line.Boost, call.Int("boost_id")) : Reply.Refuse(Refused));
        router.On("team_send_request_coin", call => Ask(call, Line.Coin, call.Int("rest_id")));
        router.On("team_accept_request_heart", call => Help(call, Line.Heart));
        router.On("team_accept_request_boost", call => Help(call, Line.Boost));
        router.On("team_accept_request_coin", call => Help(call, Line.Coin));

        router.Post("team/team_request_wait_speedup", call =>
        {
            var until = WaitOf(call, call.Int("type"));
            // With three hours left, two remain. With half an hour left, the result lies in the
            // past, and Ask lets the player through. WaitOf gives the present for somebody who
            // does not wait, which clears the field.
            SetWait(call.Account, call.Int("type"), call.Text("is_reset") == "1" || until <= call.Now ? DateTime.MinValue : until - speedUp);
            return Reply.Ok();
        });
        router.Post("apix/team_claim_system_gift", call =>
        {
            var team = TeamBook.In(call.Server).Find(call.Int("team_id"));
            var line = team?.Lines.Find(line => line.Id == call.Int("request_id") && line.Kind == Line.Restaurant);
            if (line?.Helpers.Contains(call.Account.Id) == true) return Reply.Refuse(Refused); // also when he has left the team since
            if (line == null || line.From == call.Account.Id || team?.Find(call.Account.Id) == null) return Reply.Refuse(NotFound, msg: Late);
            // On a restaurant line, Helpers lists those who took the gift, and the check above
            // finds a second try by it.
            line.Helpers.Add(call.Account.Id);
            return Reply.Ok();
        });
    }

    static Reply? InTeam(Call call, Func<Team, Reply?> answer) =>
        TeamBook.In(call.Server).Find(call.Int("team_id")) is { } team && team.Find(call.Account.Id) != null ? answer(team) : Reply.Refuse(NotFound);

    static object Waits(Call call)
    {
        string Until(int kind) => Team.Time(WaitOf(call, kind));
        return new { time_server = Team.Time(call.Now), heart = Until(Line.Heart), boost = Until(Line.Boost), coin = Until(Line.Coin) };
    }

    static Reply? Ask(Call call, int kind, int about) => InTeam(call, team =>
    {
        // Each kind has its own wait, so asking for a heart does not hold up asking for coins.
        if (WaitOf(call, kind) > call.Now) return Reply.Refuse(Refused);
        SetWait(call.Account, kind, call.Now + wait);
        call.Server.Say(team, new() { Kind = kind, From = call.Account.Id, About = about, Until = call.Now + open });
        return Reply.Ok();
    });

    static Reply? Help(Call call, int kind) => InTeam(call, team =>
    {
        // The kind must fit as well: the number of a coin request sent to the call for hearts
        // finds nothing.
        var line = team.Lines.Find(line => line.Id == call.Int("request_id") && line.Kind == kind);
        if (line == null) return Reply.Refuse(NotFound, new { request_id = call.Int("request_id"), msg = Late });
        // Nobody helps himself, helps twice, or helps with a closed line. The refusal carries the
        // line as it stands now.
        if (line.From == call.Account.Id || line.Helpers.Contains(call.Account.Id) || !line.IsOpen(call.Now))
            return Reply.Refuse(Refused, line.AsRecord(call.Server, Late));
        Take(call.Server, team, line, call.Account.Id);
        return Reply.Ok(line.AsRecord(call.Server));
    });

    /// <summary>Somebody helps. Who asked finds it in the letters.</summary>
    public static void Take(GameServer server, Team team, Line line, int helper)
    {
        // Take does not check for a repeated helper; its callers do that first. The helper is
        // added before Changed, so that the line is passed on with him in it.
        line.Helpers.Add(helper);
        if (team.Find(helper) is { } member)
        {
            if (line.Kind == Line.Heart) member.Hearts++;
            else if (line.Kind == Line.Boost) member.Boosts++;
            else member.Coins++;
        }
        server.Changed(team, line);
        // Made-up players who ask get no letter; for them only the line and the helper's count
        // change.
        if (Crowd.Find(line.From) == null && server.Accounts.Find(line.From) is { } asking) Send(server, asking, line, helper);
    }

    /// <summary>While the server runs, help that was not fetched yet lies in one letter, from the last one who helped.</summary>
    static void Send(GameServer server, Account player, Line line, int helper)
    {
        const int Gift = 1, HeartGift = 10, CoinGift = 0, CoinsAtOnce = 200;
        // Booster 6 becomes gift 12, one piece; help with coins is 200 of gift 0. A line of the
        // Boost kind must therefore carry an About within boosterGifts.
        var (type, amount) = line.Kind switch { Line.Heart => (HeartGift, 1), Line.Coin => (CoinGift, CoinsAtOnce), _ => (boosterGifts[line.About], 1) };
        var bag = player.State<Mailbag>();
        // Title and About together tell which letter to add to, so hearts and coins lie in
        // separate letters. A second help with coins makes 200 + 200 = 400.
        var waiting = bag.Own.FindIndex(letter => letter.Title == HelpTitle && letter.About == type && bag.IsOpen(letter));
        if (waiting >= 0) amount += bag.Own[waiting].Amount;
        var letter = new Letter(0, HelpTitle, "Letters/TEAM_HELP", Json.Write(new[] { new { type, quantity = amount } }), Gift)
        {
            Sender = server.Accounts.Find(helper)!.Name, About = type, Amount = amount, DaysKept = 1,
        };
        // The letter keeps its number and its place in the bag, but takes the new time, sender and
        // amount.
        if (waiting >= 0) bag.Own[waiting] = letter with { Id = bag.Own[waiting].Id, SentAt = server.Now };
        else bag.Send(letter, server.Now);
    }

    /// <summary>Until when the player has to wait; now, if he has not.</summary>
    static DateTime WaitOf(Call call, int kind)
    {
        var waits = call.Account.State<HelpWaits>();
        // Any other number counts as coins. SetWait must sort the kinds in the same way, or a wait
        // would be written to one field and read from another.
        var until = kind == Line.Heart ? waits.Heart : kind == Line.Boost ? waits.Boost : waits.Coin;
        return call.Server.IsWaiting(until, wait) ? until : call.Now;
    }

    static void SetWait(Account player, int kind, DateTime until)
    {
        var waits = player.State<HelpWaits>();
        if (kind == Line.Heart) waits.Heart = until;
        else if (kind == Line.Boost) waits.Boost = until;
        else waits.Coin = until;
    }
}
