namespace SkilletStorm.Server.Routes;

/// <summary>The restaurants of which a player's team has heard.</summary>
sealed class KnownRestaurants
{
    public HashSet<int>? Ids { get; set; }
}

/// <summary>What a change in a team means for those who are connected.</summary>
public static class TeamTalk
{
    /// <summary>Everybody in the team hears it.</summary>
    public static void Say(this GameServer server, Team team, Line line)
    {
        line.At = server.Now;
        server.Sockets.Emit(team.Room, line.Kind == Line.Chat ? "team_chat_send_message_result" : "team_has_request_change_result", team.Add(line).AsRecord(server));
    }

    public static void Changed(this GameServer server, Team team, Line line) =>
        server.Sockets.Emit(team.Room, "team_has_request_change_result", line.AsRecord(server));

    public static void Join(this GameServer server, Team team, Account player)
    {
        ForgetWishes(server, player);
        if (TeamBook.In(server).Of(player.Id) is { } before)
        {
            // He knows it: the news is for the others.
            server.Sockets.Leave(player, before.Room);
            server.Leave(before, player);
        }
        team.Invited.Remove(player.Id);
        TeamLife.CatchUp(server, team);
        if (Crowd.Find(player.Id) == null) team.NextLife = server.Now.AddSeconds(TeamLife.GreetsAfter);
        team.Members.Add(new() { Id = player.Id, Since = server.Now });
        server.Say(team, new() { Kind = Line.Joined, From = player.Id, Text = $"{player.Name} has joined the team." });
    }

    public static void Leave(this GameServer server, Team team, Account player)
    {
        if (Crowd.Find(player.Id) == null) TeamQuestRoutes.SendOn(server, team, player);
        TeamQuest.LeaveWork(server, team, player);
        var leader = team.Members.Find(member => member.Role == Member.Leader);
        TeamBook.In(server).Leave(team, player.Id);
        server.Say(team, new() { Kind = Line.Left, From = player.Id, Text = $"{player.Name} has left the team." });
        server.Sockets.Leave(player, team.Room);
        if (team.Members.Find(member => member.Role == Member.Leader) != leader) server.Sockets.Emit(team.Room, "team_has_change_owner_result");
    }

    /// <summary>No team knows the player any more, as a member or a guest. What he said goes with him: it would stand there without a name.</summary>
    public static void LeaveAll(this GameServer server, Account player)
    {
        foreach (var team in TeamBook.In(server).Teams.Values.ToList())
        {
            team.Invited.Remove(player.Id);
            if (team.Find(player.Id) != null) server.Leave(team, player);
            TakeAway(server, team, line => line.From == player.Id);
        }
    }

    /// <summary>The wish to join has been answered.</summary>
    public static void Forget(this GameServer server, Team team, int player) =>
        TakeAway(server, team, line => line.Kind == Line.AsksToJoin && line.From == player);

    static void TakeAway(GameServer server, Team team, Predicate<Line> isOver)
    {
        List<int> lines = [.. from line in team.Lines where isOver(line) select line.Id];
        if (lines.Count == 0) return;
        team.Lines.RemoveAll(isOver);
        server.Sockets.Emit(team.Room, "team_has_request_remove_result", lines);
    }

    public static void ForgetWishes(this GameServer server, Account player)
    {
        foreach (var team in TeamBook.In(server).Teams.Values) Forget(server, team, player.Id);
    }

    public static void Answer(this GameServer server, Team team, Account player, bool isAccepted)
    {
        if (isAccepted) server.Join(team, player);
        else server.Forget(team, player.Id);
        server.Sockets.Emit(player, isAccepted ? "team_accept_request_join_result" : "team_reject_request_join_result");
    }

    /// <summary>Who opens a restaurant has something for the whole team. What was open before counts as known.</summary>
    public static void TellOfRestaurants(this GameServer server, Account player, IEnumerable<int> open)
    {
        var known = player.State<KnownRestaurants>();
        List<int> added = [.. open.Where(id => known.Ids?.Contains(id) != true)];
        if (known.Ids != null && TeamBook.In(server).Of(player.Id) is { } team)
            foreach (var id in added) server.Say(team, new() { Kind = Line.Restaurant, From = player.Id, About = id });
        (known.Ids ??= []).UnionWith(added);
    }
}
