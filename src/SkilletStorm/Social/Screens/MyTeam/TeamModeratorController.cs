/*
 * Toggle works out from the two roles which buttons the bubble offers and moves it to the tapped
 * row. A button leads through Ask, which wants a confirmation, to Do, which sends the request.
 * Success runs the callback given by SetFinishCallBack, with which the team window fetches the
 * team again. The target field follows the latest tap, so a question that is already open holds
 * its own member.
 */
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
        // Three cases end here: the bubble is already open on this member, the player is neither
        // leader nor moderator, or he tapped himself.
        if (Node.Active && target.id == member.id || !isLeader && !isModerator || member.id == DataLoginUtils.SyncUserId)
        {
            Hide();
            return;
        }
        AudioManager.Instance.PlaySoundBtn();
        // With two moderators 2 < 2 fails, so a leader who taps a plain member gets btnAssignDis
        // in place of btnAssign, together with btnDelete. A moderator who taps another moderator
        // gets btnDeleteDis alone.
        var hasRoom = SocialHelper.CountAllModerator(members) < MostModerators;
        var (mayPromote, maySendAway) = (isLeader && !member.IsModerator(), isLeader || member.member_role == MemberRole.Member);
        Node.Active = true;
        Init(team, member);
        SetPos(row.WorldPosition);
        SetUi(mayPromote && hasRoom, mayPromote && !hasRoom, isLeader && member.IsModerator(), maySendAway, !maySendAway);
    }

    void Init(TeamData team, MemberData member) => (this.team, target) = (team, member);

    /// <summary>
    /// Only the height follows the row; X and Z stay as they were.
    /// </summary>
    void SetPos(Vector3 worldPos) => Node.WorldPosition = Node.WorldPosition with { Y = worldPos.Y };

    void SetUi(bool assign, bool assignDis, bool unassign, bool delete, bool deleteDis) =>
        (btnAssign.Node.Active, btnAssignDis.Node.Active, btnUnassign.Node.Active, btnDelete.Node.Active, btnDeleteDis.Node.Active)
            = (assign, assignDis, unassign, delete, deleteDis);

    public void Hide() => Node.Active = false;

    protected override void OnCreated()
    {
        btnAssign.Clicked.Add(() => Ask("Social/assign_moderator_title", "Social/assign_moderator_confirm", Social.API.AssignModerator));
        btnUnassign.Clicked.Add(() => Ask("Social/unassign_moderator_title", "Social/unassign_moderator_confirm", Social.API.UnAssignModerator));
        btnDelete.Clicked.Add(() => Ask("Social/remove_player_title", "Social/kick_member_confirm_msg", Social.API.KickMember));
        btnAssignDis.Clicked.Add(() => TipText.Create(btnAssignDis.Node, TipDirection.Up, "Social/max_moderator_msg", textWidth: TipWidth));
    }

    void Ask(string title, string question, Action<int, int, Action<Answer>?> action)
    {
        AudioManager.Instance.PlaySoundBtn();
        // Held in a local because another row may be tapped, and target replaced, before the
        // question is answered.
        var member = target;
        UIUtils.ShowMsgBox(new()
        {
            title = title, message = question, msgI18n_params = new() { ["NAME"] = member.name },
            yesText = "btn_yes", noText = "btn_no", chooseYes = () => Do(member, action),
        });
        Hide();
    }

    void Do(MemberData member, Action<int, int, Action<Answer>?> action)
    {
        // Both ids are plain ints, member first and team second; the compiler would not notice a
        // swap.
        if (asking.Begin()) action(member.id, team.id, answer =>
        {
            if (asking.End(answer, Node.Parent)) finishCallBack?.Invoke();
        });
    }
}
