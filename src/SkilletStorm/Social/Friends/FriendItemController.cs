/*
 * Fills the team part of a friend's row, showing either the invite button or the team, never both.
 * FriendList calls Init for each row it draws, and an invitation calls it again to refresh the
 * row.
 */
namespace SkilletStorm;

/// <summary>What the row of a friend shows besides: the friend's team, or a way into the player's own.</summary>
public sealed class FriendItemController : Component
{
    [FromTemplate] Node teamRoot = null!;
    [FromTemplate] Image imgTeam = null!;
    [FromTemplate] Label txtTeam = null!;
    [FromTemplate] Button btnInvite = null!;

    MemberData friend = new();
    InviteJoinTeamController? invites;

    /// <summary>
    /// Added once; the handler reads the fields when pressed, so it serves whichever friend Init
    /// set last.
    /// </summary>
    protected override void OnCreated() => btnInvite.Clicked.Add(() => invites?.Invite(friend.id, Node, () => Init(friend, invites)));

    public void Init(MemberData friend, InviteJoinTeamController invites)
    {
        (this.friend, this.invites) = (friend, invites);
        var isMember = SocialManager.Instance.HasMember(friend.id);
        var team = isMember ? SocialManager.GetMyTeamData2() : SocialManager.dictTeamDatas.GetValueOrDefault(friend.team_id);
        imgTeam.Sprite = SocialResouces.GetTeamAvatarSprite(team?.avatar_id ?? 0);
        // A team_id of 0 reads as no team, while a team that is not loaded yet shows "..." until
        // the list is redrawn.
        if (!isMember && friend.team_id <= 0) txtTeam.SetTextI18n("Social/no_team");
        else txtTeam.Text = team?.name ?? "...";
        btnInvite.Node.Active = invites.CanInvite(friend);
        teamRoot.Active = !btnInvite.Node.Active;
    }
}
