namespace SkilletStorm.Server.Routes;

/// <summary>Made-up players in the teams of people: they greet, help, ask for help, and come to a new team one by one.</summary>
sealed class TeamLife : IRoutes
{
    const int SmallTeam = 12, MostRequests = 4;

    /// <summary>So long a closed team thinks about who asks to come in.</summary>
    static readonly TimeSpan thinking = TimeSpan.FromSeconds(15);

    static readonly string[] talk =
    [
        "Anybody else burnt the buns today?", "Three stars at last!", "Thanks for the hearts, you are the best.", "The rush at noon is too much for me.",
        "I only need two more keys.", "Upgrade the pan first, it is worth it.", "Good evening, kitchen!", "Who left all those plates?",
        "One more level, then I go to bed. Really.", "The new drinks machine is so fast.", "Back from holiday. What did I miss?", "Combo of five!",
    ];
    static readonly string[] greetings = ["hi", "hello", "hey", "hallo", "moin", "servus", "salut", "hola", "ciao"];

    public void Map(Router router) => router.Often(server =>
    {
        foreach (var player in server.Sockets.Players)
        {
            var book = TeamBook.In(server);
            if (book.Of(player.Id) is { } mine) Live(server, mine);
            else if (book.Teams.Values.FirstOrDefault(team => team.IsWaiting(player.Id)) is { } asked
                && !server.IsWaiting(asked.Lines.Last(line => line.From == player.Id).At + thinking, thinking)) server.Answer(asked, player, true);
        }
    });

    static void Live(GameServer server, Team team)
    {
        if (server.IsWaiting(team.NextLife, TimeSpan.FromMinutes(1))) return;
        var dice = Crowd.Dice(team.Name, team.LastLine * 31 + server.Now.Minute);
        var isFirst = team.NextLife == default;
        team.NextLife = server.Now.AddSeconds(10 + dice * 25);
        if (isFirst) return;
        List<Member> others = [.. team.Members.Where(member => Crowd.Find(member.Id) != null)];
        if (others.Count > 0 && (Greet(server, team, others, dice) || Help(server, team, others, dice))) return;
        if (team.Members.Count < SmallTeam && dice < 0.5) Come(server, team);
        else if (others.Count > 0 && dice > 0.85) Speak(server, team, others[(int)(dice * 997) % others.Count].Id);
    }

    static bool Greet(GameServer server, Team team, List<Member> others, double dice)
    {
        if (team.Lines.LastOrDefault() is not { Kind: Line.Chat } last || server.Accounts.Find(last.From) is not { } player || Crowd.Find(player.Id) != null
            || !greetings.Contains(last.Text.Split(' ', ',', '!', '.')[0].ToLowerInvariant())) return false;
        server.Say(team, new() { From = others[(int)(dice * 991) % others.Count].Id, Text = $"Hi {player.Name}!" });
        return true;
    }

    static bool Help(GameServer server, Team team, List<Member> others, double dice)
    {
        var line = team.Lines.Find(line => line.IsOpen(server.Now) && Crowd.Find(line.From) == null);
        var helper = others.Where(member => line?.Helpers.Contains(member.Id) == false).OrderBy(member => Crowd.Dice(team.Name, member.Id + team.LastLine)).FirstOrDefault();
        if (line == null || helper == null || dice < 0.3) return false;
        TeamChat.Take(server, team, line, helper.Id);
        return true;
    }

    /// <summary>Whom the team invited comes first. A closed team is asked.</summary>
    static void Come(GameServer server, Team team)
    {
        var book = TeamBook.In(server);
        var next = team.Invited.Keys.Select(Crowd.Find).Concat(Crowd.For(team.Name, 60)).FirstOrDefault(player => player != null && book.Of(player.Id) == null && !team.IsWaiting(player.Id));
        if (next == null) return;
        if (team.Kind == Team.Open || team.Invited.ContainsKey(next.Id)) server.Join(team, next);
        else server.Say(team, new() { Kind = Line.AsksToJoin, From = next.Id });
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
            > 0.95 => new() { Kind = Line.Restaurant, From = player, About = 2 },
            > 0.9 => new() { Kind = Line.Upgraded, From = player, About = 1 },
            _ => new() { From = player, Text = talk[team.LastLine % talk.Length] },
        });
    }
}
