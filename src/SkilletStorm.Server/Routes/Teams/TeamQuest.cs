namespace SkilletStorm.Server.Routes;

/// <summary>
/// What all teams do at the same time. A new quest begins every second evening. What their members do fills the treasure of each team, and
/// ranks it among nine others: the best three go up a league, the last three down.
/// </summary>
public sealed record TeamQuest(int Id)
{
    public const int Leagues = 7, TeamsInLeague = 10, TopMembers = 3;
    const int Days = 2, EndsAt = 19;

    /// <summary>What a team of made-up players does. Levels of people come on top, and the last milestone needs some.</summary>
    const double LevelsPerDay = 55;

    static readonly DateTime first = new(2024, 1, 1, EndsAt, 0, 0, DateTimeKind.Utc);

    /// <summary>What counts, and what one level brings.</summary>
    static readonly (int Counts, int Step)[] kinds = [(1, 8), (3, 1), (2, 12), (8, 1)];
    static readonly int[] milestones = [25, 70, 125];

    /// <summary>For each team that somebody has looked at.</summary>
    public sealed class Standings
    {
        public Dictionary<int, Standing> Teams { get; set; } = [];
    }

    public sealed class Standing
    {
        public Dictionary<int, int> League { get; set; } = [];
        /// <summary>How many share the work. It is settled when the team is first looked at, so that nobody's work changes afterwards.</summary>
        public Dictionary<int, int> Size { get; set; } = [];
        /// <summary>What those have done who are not in the team any more.</summary>
        public Dictionary<int, int> Left { get; set; } = [];
    }

    /// <summary>What a player has done and got.</summary>
    public sealed class Work
    {
        public Dictionary<int, Part> Quests { get; set; } = [];
    }

    public sealed class Part
    {
        public Dictionary<int, int> ScoreInTeam { get; set; } = [];
        /// <summary>The milestones, 0 for the league and -1 for the place among the members.</summary>
        public List<int> Claimed { get; set; } = [];
        /// <summary>The same, for those that went into a letter because the player left the team.</summary>
        public List<int> Sent { get; set; } = [];
        public bool IsDone { get; set; }
        public int ClaimIndex { get; set; } = -1;
    }

    public DateTime From => first.AddDays((Id - 1) * Days);
    public DateTime To => From.AddDays(Days);
    public int Counts => kinds[Id % kinds.Length].Counts;

    int Step => kinds[Id % kinds.Length].Step;

    public static TeamQuest At(DateTime now) => new((int)Math.Floor((now - first).TotalDays / Days) + 1);

    public IEnumerable<(int Id, int Goal)> Milestones => milestones.Select((levels, index) => (index + 1, levels * Step));

    public static Part PartOf(Account player, int quest)
    {
        var quests = player.State<Work>().Quests;
        if (!quests.TryGetValue(quest, out var part)) quests[quest] = part = new();
        return part;
    }

    /// <summary>The best first. Nobody brings along what he did before he came.</summary>
    public List<(Member Member, int Score)> Members(GameServer server, Team team)
    {
        var size = StandingOf(server, team).Size;
        if (!size.TryGetValue(Id, out var workers)) size[Id] = workers = Math.Max(TeamLife.SmallTeam, team.Members.Count);
        var pace = LevelsPerDay / workers * Step * (0.75 + 0.5 * Crowd.Dice($"quest {Id}", -team.Id));
        var until = server.Now < To ? server.Now : To;
        return
        [
            .. (from member in team.Members
                let player = Crowd.Find(member.Id)
                select (member, Score: player != null
                    ? Crowd.Score(player, $"quest {Id}", member.Since > From && member.Since <= server.Now ? member.Since : From, until, pace * Zeal(player), Step)
                    : server.Accounts.Find(member.Id) is { } person ? PartOf(person, Id).ScoreInTeam.GetValueOrDefault(team.Id) : 0))
            .OrderByDescending(place => place.Score).ThenBy(place => place.member.Id),
        ];
    }

    /// <summary>1 is the best.</summary>
    public int PlaceOf(GameServer server, Team team, Account player) => Members(server, team).FindIndex(place => place.Member.Id == player.Id) + 1;

    /// <summary>Each team has a few who carry it, and a few who hardly look in.</summary>
    static double Zeal(Account player) => 0.2 + 1.6 * Crowd.Dice("zeal", player.Id);

    public int Score(GameServer server, Team team) =>
        Members(server, team).Sum(place => place.Score) + StandingOf(server, team).Left.GetValueOrDefault(Id);

    /// <summary>What a member did stays with the team when he goes: the others have their gifts and their place from it. If he comes back, he begins anew.</summary>
    public static void LeaveWork(GameServer server, Team team, Account player)
    {
        var (size, left) = (StandingOf(server, team).Size, StandingOf(server, team).Left);
        foreach (var id in size.Keys.Append(At(server.Now).Id).Distinct().ToList())
            left[id] = Points.Add(left.GetValueOrDefault(id), new TeamQuest(id).Members(server, team).Find(place => place.Member.Id == player.Id).Score);
        foreach (var part in player.State<Work>().Quests.Values) part.ScoreInTeam.Remove(team.Id);
    }

    /// <summary>The team and those against which it plays, the best first.</summary>
    public List<(Team Team, int Score)> Table(GameServer server, Team team)
    {
        var others = TeamBook.In(server).Teams.Values.Where(other => other.Id != team.Id && other.Members.Count > 0)
            .OrderBy(other => Crowd.Dice($"league {Id} {team.Id}", other.Id)).Take(TeamsInLeague - 1);
        return [.. others.Append(team).Select(one => (one, Score(server, one))).OrderByDescending(place => place.Item2).ThenBy(place => place.one.Id)];
    }

    /// <summary>It follows from the last quest in which the team took part.</summary>
    public int LeagueOf(GameServer server, Team team)
    {
        var leagues = StandingOf(server, team).League;
        if (leagues.TryGetValue(Id, out var known)) return known;
        var last = leagues.Keys.Where(quest => quest < Id).DefaultIfEmpty().Max();
        return leagues[Id] = last == 0 ? 0 : Math.Clamp(leagues[last] + MoveOf(new TeamQuest(last).Table(server, team), team), 0, Leagues - 1);
    }

    static int MoveOf(List<(Team Team, int Score)> table, Team team)
    {
        var place = table.FindIndex(other => other.Team.Id == team.Id);
        return place < 3 && table[place].Score > 0 ? 1 : place >= TeamsInLeague - 3 ? -1 : 0;
    }

    static Standing StandingOf(GameServer server, Team team)
    {
        var teams = server.State<Standings>().Teams;
        if (!teams.TryGetValue(team.Id, out var standing)) teams[team.Id] = standing = new();
        return standing;
    }
}
