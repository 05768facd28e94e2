namespace SkilletStorm;

/// <summary>A button that floats beside a player on a board and invites him into the team. It goes with a click anywhere else.</summary>
public sealed class UIInviteJoinTeam : Component
{
    const int Nobody = -1;
    const float Beside = 4;

    [FromTemplate] Button btnInvite = null!;

    public int inviteUserId { get; private set; } = Nobody;

    /// <summary>Who has an invitation already.</summary>
    public InviteJoinTeamController Invites { get; } = new();

    public void Init(int inviteUserId) => this.inviteUserId = inviteUserId;

    public void SetPosition(Vector3 worldPosition) => Node.WorldPosition = new(worldPosition.X + Beside, worldPosition.Y, 0);

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;

    protected override void OnCreated() => btnInvite.Clicked.Add(OnClickBtnInvite);

    protected override void OnDisabled() => inviteUserId = Nobody;

    protected override void OnFrame()
    {
        // The popup of the invitation may lie over it.
        if (Input.Pressed && !EventCT.MsgRewardInfor.IsOver(Node) && Scenes.First<UIInviteJoinTeamMsg>() == null) Hide();
    }

    public void OnClickBtnInvite()
    {
        if (GameUtils.HasInternet()) Invites.Invite(inviteUserId, Node.Parent!, Hide);
        else TipText.Create(btnInvite.Node, TipDirection.Up, "no_network_connection_msg");
    }
}
