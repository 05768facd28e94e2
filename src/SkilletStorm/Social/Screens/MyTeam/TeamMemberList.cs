namespace SkilletStorm;

/// <summary>The members of a team. In the player's own team its leader and moderators can tap on one and decide about him.</summary>
public sealed class TeamMemberList : Component
{
    [FromTemplate] ListView scrollMember = null!;
    [FromTemplate] MemberItemController? pinItem;
    [FromTemplate] TeamModeratorController? moderatorPanel;

    TeamData team = new();
    List<MemberData> members = [];
    bool isSetUp;

    public int Count => members.Count;

    /// <summary>Somebody was sent away, or has another place in the team now.</summary>
    public void SetFinishCallBack(Action onChanged) => moderatorPanel?.SetFinishCallBack(onChanged);

    public void Show(TeamData team, List<MemberData> members)
    {
        var isSame = this.team.id == team.id;
        (this.team, this.members) = (team, members);
        moderatorPanel?.Hide();
        if (isSetUp)
        {
            scrollMember.SetCount(members.Count, !isSame);
            scrollMember.Redraw();
        }
        else scrollMember.Setup(members.Count, OnGetItemByIndex);
        isSetUp = true;
        var me = members.FindIndex(member => member.id == DataLoginUtils.SyncUserId);
        if (me >= 0) pinItem?.Init(members[me], me);
        Node.Get<PinnedRow>()?.Pin(me);
    }

    protected override void OnCreated() => scrollMember.Node.Get<Scroll>()!.Moved.Add(_ => moderatorPanel?.Hide());

    Node? OnGetItemByIndex(int index)
    {
        if (index < 0 || index >= members.Count) return null;
        var row = scrollMember.NewRow("member_item");
        var item = row.Get<MemberItemController>()!;
        item.Init(members[index], index);
        item.SetClickAction(moderatorPanel == null ? null : () => moderatorPanel.Toggle(row, team, item.memberData, members));
        return row;
    }
}
