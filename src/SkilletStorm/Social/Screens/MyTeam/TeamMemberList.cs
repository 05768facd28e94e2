namespace SkilletStorm;

/// <summary>The members of a team. In the player's own team its leader and moderators can tap on one and decide about him.</summary>
public sealed class TeamMemberList : Component
{
    [FromTemplate] ListView scrollMember = null!;
    [FromTemplate] MemberItemController pinItem = null!;
    [FromTemplate] TeamModeratorController moderatorPanel = null!;

    TeamData team = new();
    List<MemberData> members = [];
    bool isSetUp, isInQuest;

    public int Count => members.Count;

    /// <summary>Somebody was sent away, or has another place in the team now.</summary>
    public void SetFinishCallBack(Action onChanged) => moderatorPanel.SetFinishCallBack(onChanged);

    /// <param name="isInQuest">The rows show what the members did for the quest, in place of their stars.</param>
    public void Show(TeamData team, List<MemberData> members, bool isInQuest = false)
    {
        var isSame = this.team.id == team.id;
        (this.team, this.members, this.isInQuest) = (team, members, isInQuest);
        moderatorPanel.Hide();
        if (isSetUp)
        {
            scrollMember.SetCount(members.Count, !isSame);
            scrollMember.Redraw();
        }
        else scrollMember.Setup(members.Count, OnGetItemByIndex);
        isSetUp = true;
        var me = members.FindIndex(member => member.id == DataLoginUtils.SyncUserId);
        if (me >= 0) pinItem.Init(members[me], me, isInQuest);
        PinnedRow.On(scrollMember, pinItem.Node).Pin(me);
    }

    protected override void OnCreated() => scrollMember.Node.Get<Scroll>()!.Moved.Add(_ => moderatorPanel.Hide());

    Node? OnGetItemByIndex(int index)
    {
        if (index < 0 || index >= members.Count) return null;
        var row = scrollMember.NewRow("member_item");
        var item = row.Get<MemberItemController>()!;
        item.Init(members[index], index, isInQuest);
        item.SetClickAction(() => moderatorPanel.Toggle(row, team, item.memberData, members));
        return row;
    }
}
