/*
 * Lets members run their team: answer requests to join, put members out, change moderators and
 * invite players. Find gives the team only if the sender's role is high enough, and a refusal
 * follows when it gives none. Calls about another member go through WithMember, which also
 * compares the two roles before it runs the action. Answer and Promote then change the team and
 * pass the news on through the server.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>What leaders and moderators decide. Who may do what goes by the sender's own place in the team.</summary>
sealed class TeamLeaderRoutes : IRoutes
{
    const int Forbidden = 403, LongestInvitation = 200;

    public void Map(Router router)
    {
        router.Post("team/team_request_accept", call => Answer(call, true));
        router.Post("team/team_request_reject", call => Answer(call, false));
        router.Post("team/team_kick_member", call => WithMember(call, Member.Moderator, (team, member) =>
        {
            // TeamLife.Come leaves out strangers in Unwanted, so a made-up player who was put out
            // does not walk in again uninvited.
            team.Unwanted.Add(member.Id);
            if (call.Server.Accounts.Find(member.Id) is { } player) call.Server.Leave(team, player);
        }));
        router.Post("team/team_assign_moderator", call => WithMember(call, Member.Leader, (team, member) => Promote(call, team, member, Member.Moderator)));
        router.Post("team/team_unassign_moderator", call => WithMember(call, Member.Leader, (team, member) => Promote(call, team, member, Member.Plain)));
        router.Post("team/team_invite_get_inviting", call =>
            Find(call, Member.Plain) is { } team ? Reply.Ok(team.Invited.Keys.ToList()) : Reply.Refuse(Forbidden));
        router.Post("team/team_invite_member_with_msg", call =>
        {
            var words = call.Text("msg").Trim();
            if (Find(call, Member.Plain) is not { } team || call.Server.Accounts.Find(call.Int("invite_user_id")) is not { } player
                || words.Length > LongestInvitation) return Reply.Refuse(Forbidden);
            // A second invitation replaces the words of the first. For somebody already in the
            // team nothing changes, and the answer is still Ok.
            if (team.Find(player.Id) == null) team.Invited[player.Id] = words;
            return Reply.Ok();
        });
    }

    /// <summary>The team, if the sender has this place in it.</summary>
    static Team? Find(Call call, int role) =>
        TeamBook.In(call.Server).Find(call.Int("team_id")) is { } team && team.Find(call.Account.Id)?.Role >= role ? team : null;

    static Reply Answer(Call call, bool isAccepted)
    {
        if (Find(call, Member.Moderator) is not { } team) return Reply.Refuse(Forbidden);
        // When no request is waiting, for example because another moderator was quicker, nothing
        // happens and the answer is Ok.
        if (team.IsWaiting(call.Int("user_id_request")) && call.Server.Accounts.Find(call.Int("user_id_request")) is { } player)
        {
            if (!isAccepted) team.Unwanted.Add(player.Id);
            // Accepting somebody into a full team counts as a no, but unlike a real rejection it
            // does not put him among the Unwanted.
            call.Server.Answer(team, player, isAccepted && team.Members.Count < Team.Largest);
        }
        return Reply.Ok();
    }

    /// <summary>Nobody decides about those above or beside him.</summary>
    static Reply WithMember(Call call, int role, Action<Team, Member> action)
    {
        if (Find(call, role) is not { } team) return Reply.Refuse(Forbidden);
        if (team.Find(call.Int("moderator_user_id")) is not { } member) return Reply.Ok();
        // Equal roles are refused too, so a moderator cannot put out another moderator, nor a
        // leader demote himself. The sender is surely a member here, for Find has looked at his
        // role.
        if (member.Role >= team.Find(call.Account.Id)!.Role) return Reply.Refuse(Forbidden);
        action(team, member);
        return Reply.Ok();
    }

    static void Promote(Call call, Team team, Member member, int role)
    {
        // Asking for the role he already has causes no second chat line and no event.
        if (member.Role == role) return;
        member.Role = role;
        if (role == Member.Moderator) call.Server.Say(team, new() { Kind = Line.NewModerator, From = member.Id });
        call.Server.Sockets.Emit(team.Room, "team_moderator_change_result");
    }
}
