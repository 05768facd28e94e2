namespace SkilletStorm;

/// <summary>A friend in a list to choose from. The user id is the one that the game's server knows.</summary>
public sealed record FriendToPick(string Id, string Name, int UserId);

/// <summary>A list in which some friends are chosen, or all of them.</summary>
public sealed class FriendPicker : Component
{
    const string RowTemplate = "friend_item";

    [FromTemplate] ListView listFriends = null!;
    [FromTemplate] Button btnSelectAll = null!;
    [FromTemplate] Node imgMarkAll = null!;

    /// <summary>"Everybody" stays ticked when one of them is taken out, so that the next press empties the choice.</summary>
    [FromTemplate] bool keepsMark;

    readonly HashSet<string> chosen = [];
    List<FriendToPick> friends = [];

    /// <summary>In the order of the list.</summary>
    public List<string> Chosen => [.. friends.Select(friend => friend.Id).Where(chosen.Contains)];

    protected override void OnCreated()
    {
        btnSelectAll.Clicked.Add(OnClickBtnSelectAll);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, () => listFriends.Redraw());
    }

    protected override void OnDestroyed() => NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);

    /// <summary>Who is still there stays chosen.</summary>
    public void Show(List<FriendToPick> friends)
    {
        this.friends = friends;
        chosen.IntersectWith(friends.Select(friend => friend.Id));
        btnSelectAll.Node.Active = friends.Count > 0;
        listFriends.Setup(friends.Count, ShowRow);
        imgMarkAll.Active = friends.Count > 0 && chosen.Count == friends.Count;
    }

    Node? ShowRow(int index)
    {
        var friend = friends[index];
        var row = listFriends.NewRow(RowTemplate);
        row.Find("txtName")!.Get<Label>()!.Text = friend.Name;
        row.Find("avatar")!.Get<PlayerAvatar>()!.Show(SocialManager.dictMemberDatas.GetValueOrDefault(friend.UserId));
        row.Find("box/imgMark")!.Active = chosen.Contains(friend.Id);
        var button = row.Get<Button>()!;
        button.Clicked.Clear();
        button.Clicked.Add(() => Toggle(friend));
        return row;
    }

    void Toggle(FriendToPick friend)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (chosen.Remove(friend.Id)) imgMarkAll.Active &= keepsMark;
        else
        {
            chosen.Add(friend.Id);
            imgMarkAll.Active |= chosen.Count == friends.Count;
        }
        listFriends.Redraw();
    }

    void OnClickBtnSelectAll()
    {
        AudioManager.Instance.PlaySoundBtn();
        imgMarkAll.Active = !imgMarkAll.Active;
        if (imgMarkAll.Active) chosen.UnionWith(friends.Select(friend => friend.Id));
        else chosen.Clear();
        listFriends.Redraw();
    }
}
