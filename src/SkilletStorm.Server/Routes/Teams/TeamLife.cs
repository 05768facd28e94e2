namespace SkilletStorm.Server.Routes;

/// <summary>Made-up players in the teams of people: they greet, help, ask for help, and come to a new team one by one.</summary>
sealed class TeamLife : IRoutes
{
    /// <summary>One with fewer members grows to so many while a person is there.</summary>
    public const int SmallTeam = 12;
    public const int GreetsAfter = 6;
    const int MostRequests = 4;
    const double Silence = 1.5;

    /// <summary>Whoever may be in a team has met the first boosters.</summary>
    const int KnownBoosters = 5;

    /// <summary>So long a made-up leader thinks about who asks to come in.</summary>
    static readonly TimeSpan thinking = TimeSpan.FromSeconds(15);

    /// <summary>Nobody was there to hear them for longer than this.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    static readonly string[] talk =
    [
        "Talk/BUNS", "Talk/THREE_STARS", "Talk/THANKS", "Talk/NOON", "Talk/KEYS", "Talk/PAN", "Talk/EVENING", "Talk/PLATES", "Talk/ONE_MORE",
        "Talk/DRINKS", "Talk/HOLIDAY", "Talk/COMBO", "Talk/HEARTS_LEFT", "Talk/SOUP", "Talk/GUESTS", "Talk/STORM", "Talk/CHEESE", "Talk/CLOSE",
        "Talk/ISLAND", "Talk/RAINCOAT", "Talk/KNIFE", "Talk/BETTER", "Talk/COFFEE", "Talk/AWAY", "Talk/EVERYTHING", "Talk/NIGHT",
    ];
    static readonly string[] greetings = ["hi", "hello", "hey", "hallo", "moin", "servus", "salut", "hola", "ciao"];

    public void Map(Router router) => router.Often(server =>
    {
        foreach (var player in server.Sockets.Players)
        {
            var book = TeamBook.In(server);
            if (book.Of(player.Id) is { } mine) Live(server, mine);
            if (book.Teams.Values.FirstOrDefault(team => team.IsWaiting(player.Id)) is { } asked && !asked.IsLedByPerson()
                && !server.IsWaiting(asked.Lines.Last(line => line.From == player.Id).At + thinking, thinking)) server.Answer(asked, player, true);
        }
    });

    static void Live(GameServer server, Team team)
    {
        if (server.IsWaiting(team.NextLife, pause)) return;
        var dice = Crowd.Dice(team.Name, team.LastLine * 31 + server.Now.Minute);
        var wasAlone = server.Now - team.NextLife > pause;
        team.NextLife = server.Now.AddSeconds(10 + dice * 25);
        if (wasAlone)
        {
            CatchUp(server, team);
            AskForHearts(server, team);
            return;
        }
        List<Member> others = [.. team.Members.Where(member => Crowd.Find(member.Id) != null)];
        if (others.Count > 0 && (Greet(server, team, others, dice) || Help(server, team, others, dice, line => Crowd.Find(line.From) == null))) return;
        if (dice < 0.5 && Come(server, team) || others.Count == 0) return;
        if (dice > 0.85) Speak(server, team, others[(int)(dice * 997) % others.Count].Id);
        else Help(server, team, others, dice, line => Crowd.Find(line.From) != null && !IsKept(server, team, line));
    }

    static bool Greet(GameServer server, Team team, List<Member> others, double dice)
    {
        if (team.Lines.LastOrDefault() is not { Kind: Line.Chat or Line.Joined } last || server.Accounts.Find(last.From) is not { } player || Crowd.Find(player.Id) != null
            || last.Kind == Line.Chat && !greetings.Contains(last.Text.Split(' ', ',', '!', '.')[0].ToLowerInvariant())) return false;
        server.Say(team, new() { From = others[(int)(dice * 991) % others.Count].Id, Text = last.Kind == Line.Chat ? "Talk/HELLO" : "Talk/WELCOME", Greeted = player.Name });
        return true;
    }

    /// <summary>What they said to each other in the last day, while no person was there to hear it.</summary>
    public static void CatchUp(GameServer server, Team team)
    {
        var at = server.Now.AddDays(-1);
        if (team.Lines.LastOrDefault()?.At is { } last && last > at) at = last;
        while ((at += TimeSpan.FromHours(Silence * (1 + 2 * Crowd.Dice(team.Name, team.LastLine)))) < server.Now)
        {
            var there = team.Members.FindAll(member => member.Since < at && Crowd.Find(member.Id) != null);
            if (there.Count > 0) team.Add(new() { From = there[(int)(Crowd.Dice("talks", team.LastLine) * there.Count)].Id, Text = Chat(team), At = at });
        }
    }

    /// <summary>Whoever comes back finds somebody to help.</summary>
    static void AskForHearts(GameServer server, Team team)
    {
        var open = team.Lines.FindAll(line => line.IsOpen(server.Now) && Crowd.Find(line.From) != null);
        if (open.Exists(line => line.Kind == Line.Heart && line.Helpers.TrueForAll(helper => Crowd.Find(helper) != null))) return;
        var asking = team.Members.Where(member => Crowd.Find(member.Id) != null && !open.Exists(line => line.From == member.Id))
            .MinBy(member => Crowd.Dice("asks", member.Id + team.LastLine));
        if (asking != null) server.Say(team, new() { Kind = Line.Heart, From = asking.Id, Until = server.Now.AddHours(8) });
    }

    /// <summary>Each team begins somewhere else.</summary>
    static string Chat(Team team) => talk[(team.LastLine + team.Id * 7) % talk.Length];

    static bool Help(GameServer server, Team team, List<Member> others, double dice, Func<Line, bool> isMeant)
    {
        // One that only a newcomer can still help with holds up no other.
        var (line, helper) = team.Lines.Where(line => line.IsOpen(server.Now) && isMeant(line))
            .Select(line => (line, Helper: others.Where(member => member.Id != line.From && !line.Helpers.Contains(member.Id))
                .MinBy(member => Crowd.Dice(team.Name, member.Id + team.LastLine))))
            .FirstOrDefault(found => found.Helper != null);
        if (helper == null || dice < 0.3) return false;
        TeamChat.Take(server, team, line, helper.Id);
        return true;
    }

    /// <summary>The last place is for people: until all of them have helped, or one has and an hour has passed.</summary>
    static bool IsKept(GameServer server, Team team, Line line)
    {
        var people = team.Members.FindAll(member => Crowd.Find(member.Id) == null);
        var helped = people.Count(member => line.Helpers.Contains(member.Id));
        return line.Helpers.Count == line.HelpsWanted - 1 && helped < people.Count && (helped == 0 || server.Now < line.At.AddHours(1));
    }

    /// <summary>
    /// Whom the team invited comes first, as long as there is room. Strangers with enough stars come into a small team. They ask a person who leads a
    /// closed one, unless enough of them wait for an answer there.
    /// </summary>
    static bool Come(GameServer server, Team team)
    {
        if (team.Members.Count >= Team.Largest) return false;
        var book = TeamBook.In(server);
        var strangers = Crowd.For(team.Name, team.Members.Count < SmallTeam ? Crowd.Size : 0)
            .Where(player => player.Stars >= team.RequiredStars && !team.Unwanted.Contains(player.Id));
        var next = team.Invited.Keys.Select(Crowd.Find).Concat(strangers)
            .FirstOrDefault(player => player != null && book.Of(player.Id) == null && !(Asks(player) && team.IsWaiting(player.Id)));
        if (next == null) return false;
        if (!Asks(next)) server.Join(team, next);
        else if (team.Lines.Count(line => line.Kind == Line.AsksToJoin) < MostRequests) server.Say(team, new() { Kind = Line.AsksToJoin, From = next.Id });
        return true;

        bool Asks(Account player) => team.Kind == Team.Closed && team.IsLedByPerson() && !team.Invited.ContainsKey(player.Id);
    }

    /// <summary>Says something, asks for help, or tells what is new in the own kitchen.</summary>
    static void Speak(GameServer server, Team team, int player)
    {
        var dice = Crowd.Dice($"speaks {team.Name}", team.LastLine);
        var isHelpWanted = team.Lines.Count(line => line.IsOpen(server.Now)) < MostRequests && !team.Lines.Exists(line => line.From == player && line.IsOpen(server.Now));
        server.Say(team, dice switch
        {
            < 0.3 when isHelpWanted => new() { Kind = Line.Heart, From = player, Until = server.Now.AddHours(8) },
            < 0.4 when isHelpWanted => new() { Kind = Line.Coin, From = player, About = 1, Until = server.Now.AddHours(8) },
            < 0.5 when isHelpWanted => new() { Kind = Line.Boost, From = player, About = (int)(dice * 1000) % KnownBoosters, Until = server.Now.AddHours(8) },
            > 0.95 => new() { Kind = Line.Restaurant, From = player, About = 2 },
            > 0.9 => new() { Kind = Line.Upgraded, From = player, About = 1 },
            _ => new() { From = player, Text = Chat(team) },
        });
    }
}
