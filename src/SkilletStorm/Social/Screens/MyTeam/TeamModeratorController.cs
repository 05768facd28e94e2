namespace SkilletStorm;

/// <summary>
/// A bubble over a member of the player's team: what a leader or a moderator can do with him. A team has two moderators at most, and nobody
/// decides about those above or beside him.
/// </summary>
public sealed class TeamModeratorController : Component
{
    const int MostModerators = 2;
    const float TipWidth = 350;

    [FromTemplate] Button btnAssign = null!, btnAssignDis = null!, btnUnassign = null!, btnDelete = null!, btnDeleteDis = null!;

    readonly Errand asking = new();

    TeamData team = new();
    MemberData target = new();
    Action? finishCallBack;

    public void SetFinishCallBack(Action onChanged) => finishCallBack = onChanged;

    /// <summary>A second tap on the same member closes it.</summary>
    public void Toggle(Node row, TeamData team, MemberData member, List<MemberData> members)
    {
        var isLeader = team.owner_id == DataLoginUtils.SyncUserId;
        var isModerator = members.Exists(other => other.id == DataLoginUtils.SyncUserId && other.IsModerator());
        if (Node.Active && target.id == member.id || !isLeader && !isModerator || member.id == DataLoginUtils.SyncUserId)
        {
            Hide();
            return;
        }
        AudioManager.Instance.PlaySoundBtn();
        (this.team, target) = (team, member);
        var hasRoom = SocialHelper.CountAllModerator(members) < MostModerators;
        var maySendAway = isLeader || member.member_role == MemberRole.Member;
        btnAssign.Node.Active = isLeader && !member.IsModerator() && hasRoom;
        btnAssignDis.Node.Active = isLeader && !member.IsModerator() && !hasRoom;
        btnUnassign.Node.Active = isLeader && member.IsModerator();
        (btnDelete.Node.Active, btnDeleteDis.Node.Active) = (maySendAway, !maySendAway);
        Node.Active = true;
        Node.WorldPosition = Node.WorldPosition with { Y = row.WorldPosition.Y };
    }

    public void Hide() => Node.Active = false;

    protected override void OnCreated()
    {
        btnAssign.Clicked.Add(() => Ask("assign_moderator", Social.API.AssignModerator));
        btnUnassign.Clicked.Add(() => Ask("unassign_moderator", Social.API.UnAssignModerator));
        btnDelete.Clicked.Add(() => Ask("remove_player", Social.API.KickMember));
        btnAssignDis.Clicked.Add(() => TipText.Create(btnAssignDis.Node, TipDirection.Up, "Social/max_moderator_msg", textWidth: TipWidth));
    }

    void Ask(string what, Action<int, int, Action<Answer>?> action)
    {
        AudioManager.Instance.PlaySoundBtn();
        var member = target;
        UIUtils.ShowMsgBox(new()
        {
            title = $"Social/{what}_title", message = $"Social/{what}_confirm", msgI18n_params = new() { ["NAME"] = member.name },
            yesText = "btn_yes", noText = "btn_no", chooseYes = () => Do(member, action),
        });
        Hide();
    }

    void Do(MemberData member, Action<int, int, Action<Answer>?> action)
    {
        if (asking.Begin()) action(member.id, team.id, answer =>
        {
            if (asking.End(answer, Node.Parent)) finishCallBack?.Invoke();
        });
    }
}
