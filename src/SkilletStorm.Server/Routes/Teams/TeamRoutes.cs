/*
 * Serves the requests about teams: looking them up, listing and ranking them, founding, editing,
 * joining and leaving. The handlers share the server's TeamBook, which Book fetches anew for each
 * use. Whoever comes or goes does so through the extensions in TeamTalk (Join, Leave, Forget,
 * Say), which change the team and also tell those connected to its room, so the handlers here
 * don't touch Members directly, but for the founder's role. Lists of teams go out through List, a
 * single team through Details, and both creating and editing let Describe check and write the
 * fields.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>Finding a team, joining it and leaving it.</summary>
sealed class TeamRoutes : IRoutes
{
    const int NotFound = 404, Conflict = 409, Broken = 400, PageSize = 20, LongestName = 20, LongestDescription = 200;

    public void Map(Router router)
    {
        // A player's own team comes first; only without one is it a team that he waits for. If
        // there is neither, Details gets null and still answers Ok.
        router.Post("team/team_me", call => Details(call, Book(call).Of(call.Account.Id) ?? Book(call).Teams.Values.FirstOrDefault(team => team.IsWaiting(call.Account.Id))));
        router.Post("team/team_get_info", call => Book(call).Find(call.Int("team_id")) is { } team ? Details(call, team) : Reply.Refuse(NotFound));
        // Unknown ids are left out rather than refused. DistinctBy is needed because ToDictionary
        // throws on a repeated key, as it would for the ids 7, 7.
        router.Post("team/team_info_get_list", call => Reply.Ok(
            (from id in call.Read<List<int>>("team_ids") let team = Book(call).Find(id) where team != null select (id, team)).DistinctBy(found => found.id)
            .ToDictionary(found => $"{found.id}", found => Json.Write(found.team.AsRecord(call.Server, call.Account.Id)))));

        router.Post("team/team_search", call => List(call, Book(call).Teams.Values
            .Where(team => team.Name.Contains(call.Text("name").Trim(), StringComparison.OrdinalIgnoreCase)).OrderByDescending(team => team.Members.Count)));
        // Twenty teams are drawn by the dice first and only then sorted by score, so a high score
        // does not help a team to be offered. As at most one page is left, List returns nothing
        // for page 1 and beyond.
        router.Post("team/team_offer_join_v2", call => List(call, Book(call).Teams.Values
            .Where(team => team.Members.Count < Team.Largest && team.Kind == Team.Open && team.RequiredStars <= Math.Max(call.Int("total_stars"), call.Account.Stars))
            .OrderBy(team => Crowd.Dice(team.Name, call.Now.DayOfYear + call.Account.Id)).Take(PageSize).OrderByDescending(team => team.Score(call.Server))));
        router.Post("team/team_top_global", call => List(call, Best(call)));
        // The player's own team stays in even if it is not near. Filtering keeps the order of
        // Best.
        router.Post("team/team_top_country", call => List(call, Best(call).Where(team => StarBoards.IsNear("team", team.Id) || team.Find(call.Account.Id) != null)));
        router.Post("team/team_offer_join_invite_with_msg", call => Reply.Ok(
            Invitations(call).Select(found => found.Team.AsRecord(call.Server, call.Account.Id, found.Words)).ToList()));

        router.Post("team/team_create", call =>
        {
            // Founding twice under the same name is told apart from founding a second team. For a
            // member of "Reef", "Reef" gives 409 and "reef" gives 400, since this comparison minds
            // the case.
            if (Book(call).Of(call.Account.Id) is { } mine) return Reply.Refuse(mine.Name == call.Text("team_name").Trim() ? Conflict : Broken);
            var team = new Team();
            if (!Describe(call, team)) return Reply.Refuse(Broken);
            if (Book(call).Teams.Values.Any(other => other.Name.Equals(team.Name, StringComparison.OrdinalIgnoreCase)))
                return Reply.Refuse(Broken, msg: "A team with this name existed before");
            Book(call).Add(team);
            call.Server.Join(team, call.Account);
            // Join appends the player without setting a role, so the leader is named afterwards.
            // The index relies on the founder being the first in a new team.
            team.Members[0].Role = Member.Leader;
            return Reply.Ok();
        });
        router.Post("team/team_edit", call =>
        {
            // An unknown team, a stranger and a plain member get the same answer.
            if (Book(call).Find(call.Int("team_id")) is not { } team || team.Find(call.Account.Id)?.Role is null or Member.Plain) return Reply.Refuse(NotFound);
            // Describe writes nothing when it refuses, so a bad edit leaves the team as it was and
            // the room hears nothing.
            if (!Describe(call, team)) return Reply.Refuse(Broken);
            call.Server.Sockets.Emit(team.Room, "team_edit_result");
            return Reply.Ok();
        });
        router.Post("team/team_join", Join);
        router.Post("team/team_request_cancel", call =>
        {
            // Forget does nothing if no wish is there, so cancelling twice also ends in Ok.
            if (Book(call).Find(call.Int("team_id")) is { } team) call.Server.Forget(team, call.Account.Id);
            return Reply.Ok();
        });
        router.Post("team/team_leave", call =>
        {
            // Without the test for membership, Leave would announce the departure of somebody who
            // was never in the team.
            if (Book(call).Find(call.Int("team_id")) is { } team && team.Find(call.Account.Id) != null) call.Server.Leave(team, call.Account);
            return Reply.Ok();
        });
    }

    static TeamBook Book(Call call) => TeamBook.In(call.Server);

    static Reply Join(Call call)
    {
        if (Book(call).Find(call.Int("team_id")) is not { } team) return Reply.Refuse(NotFound);
        var isInvited = team.Invited.ContainsKey(call.Account.Id);
        // Repeating a request changes nothing. A player who waits and has been invited meanwhile
        // goes on, because the invitation lets him in at once.
        if (team.Find(call.Account.Id) != null || team.IsWaiting(call.Account.Id) && !isInvited) return Reply.Ok();
        // The game asks before it sends a member to another team, and says so.
        if (Book(call).Of(call.Account.Id) != null && call.Int("confirmed") == 0 || team.Members.Count >= Team.Largest) return Reply.Refuse(Conflict);
        // An invitation opens a closed team too. Join itself takes the player out of his former
        // team and drops his open wishes.
        if (team.Kind == Team.Open || isInvited) call.Server.Join(team, call.Account);
        else
        {
            // This has to come before Say: it goes through all teams, this one included, and would
            // take away the new wish as well.
            call.Server.ForgetWishes(call.Account); // the game shows one, and only that can be taken back
            call.Server.Say(team, new() { Kind = Line.AsksToJoin, From = call.Account.Id });
        }
        return Reply.Ok();
    }

    /// <summary>
    /// Both fields are JSON written into a string, not nested objects; without a team they are
    /// empty strings.
    /// </summary>
    static Reply Details(Call call, Team? team) => Reply.Ok(new
    {
        team_info = team == null ? "" : Json.Write(team.AsRecord(call.Server, call.Account.Id)),
        mem = team == null ? "" : Json.Write(team.MemberRecords(call.Server)),
    });

    /// <summary>
    /// Pages count from 0, and a negative one is taken as 0. Page 2 skips 40 teams and gives the
    /// 41st to the 60th.
    /// </summary>
    static Reply List(Call call, IEnumerable<Team> teams) =>
        Reply.Ok(teams.Skip(Math.Max(0, call.Int("page")) * PageSize).Take(PageSize).Select(team => team.AsRecord(call.Server, call.Account.Id)).ToList());

    static IEnumerable<Team> Best(Call call) => Book(call).Teams.Values.OrderByDescending(team => team.Score(call.Server));

    /// <summary>People invite by name; besides, two teams ask whoever has none.</summary>
    static IEnumerable<(Team Team, string Words)> Invitations(Call call)
    {
        // Members get no invitations, and none are made for them.
        if (Book(call).Of(call.Account.Id) != null) return [];
        // Counted before any are added, since the loop only fills up to two: with one invitation
        // it takes one team, with three Take(-1) takes none. What it adds is stored in the team,
        // because Join looks there to let the player in.
        var asked = Book(call).Teams.Values.Where(team => team.Invited.ContainsKey(call.Account.Id)).ToList();
        foreach (var team in Book(call).Teams.Values.Where(team => team.Kind == Team.Open && team.RequiredStars == 0 && team.Members.Count < Team.Largest)
                     .OrderBy(team => Crowd.Dice(team.Name, call.Account.Id)).Take(2 - asked.Count)) team.Invited[call.Account.Id] = "";
        // Read again from the book, so that the invitations just added are in the answer.
        return Book(call).Teams.Values.Where(team => team.Invited.ContainsKey(call.Account.Id)).Select(team => (team, team.Invited[call.Account.Id]));
    }

    /// <summary>
    /// Checks everything before the first field is set. Lengths count after trimming: a name of 20
    /// characters passes, one of 21 does not. A team type other than Closed becomes Open, and a
    /// negative star requirement becomes 0.
    /// </summary>
    static bool Describe(Call call, Team team)
    {
        var (name, description) = (call.Text("team_name").Trim(), call.Text("team_description").Trim());
        if (name is "" or { Length: > LongestName } || description.Length > LongestDescription || (name + description).Any(char.IsControl)) return false;
        (team.Name, team.Description, team.Motto, team.AvatarId) = (name, description, "", call.Int("team_avatar_id"));
        (team.Kind, team.RequiredStars) = (call.Int("team_type") == Team.Closed ? Team.Closed : Team.Open, Math.Max(0, call.Int("require_star")));
        return true;
    }
}
