using EventCT;

namespace SkilletStorm;

/// <summary>
/// The board of an event, "Prefabs/UI/Event/Parts/RankingList". The player's own line stays in sight: where it is scrolled out of the view, it
/// lies on that edge.
/// </summary>
public sealed class RankingList : Component
{
    const string Player = "item", Gap = "leaderboard_bottom", Title = "title";

    [FromTemplate] ListView list = null!;
    [FromTemplate] RankingItem pinItem = null!;

    /// <summary>A board with more rows than these loads no further page.</summary>
    [FromTemplate] int mostRows = int.MaxValue;

    [FromTemplate] Node loading = null!;
    [FromTemplate] MsgRewardInfor? msgReward;

    readonly List<ItemRanking> rows = [];
    bool isSetUp;

    /// <summary>What is counted. It stands beside every score, as soon as it is known.</summary>
    public Sprite? Icon
    {
        get;
        set
        {
            field = value;
            if (isSetUp) Redraw();
        }
    }

    /// <summary>So many of the first places have a medal in place of their number.</summary>
    public int Medals { get; set; } = 3;

    public IReadOnlyList<ItemRanking> Rows => rows;

    /// <summary>Somebody wants to know more about a place.</summary>
    public Action<ItemRanking, Node>? Tapped { get; set; }

    /// <summary>A team's leader finds new members here.</summary>
    internal InviteJoinTeamController Invites { get; } = new();

    /// <summary>False for a board on which the player's line is one like the others.</summary>
    public bool PinsMine { get; set; } = true;

    PinnedRow Pinned => field ??= PinnedRow.On(list, pinItem.Node);
    int MyIndex => rows.FindIndex(row => row.IsMe);
    public ItemRanking? Mine => MyIndex is >= 0 and var index ? rows[index] : FarMine;

    /// <summary>The player's place where it is too far down to be loaded. It lies on the lower edge.</summary>
    public ItemRanking? FarMine { get; set { field = value; Pin(); } }

    protected override void OnEnabled()
    {
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD, Redraw);
        NotificationCenter.DefaultCenter.AddObserver(this, NotificationCenterEvent.TEAM_DATA_LOAD, Redraw);
        Invites.FetchInvitingUserId(() =>
        {
            if (this.IsAlive()) Redraw();
        });
        list.Node.Get<Scroll>()!.Moved.Add(OnMoved);
        Redraw();
    }

    protected override void OnDisabled()
    {
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.MEMBER_DATA_LOAD);
        NotificationCenter.DefaultCenter.RemoveObserver(this, NotificationCenterEvent.TEAM_DATA_LOAD);
        list.Node.Get<Scroll>()!.Moved.Remove(OnMoved);
    }

    /// <summary>Turns until the board is there.</summary>
    public void ShowLoading(bool isOn) => loading.Active = isOn;

    public void Show(IEnumerable<ItemRanking> items)
    {
        ShowLoading(false);
        rows.Clear();
        rows.AddRange(items);
        list.Node.Get<PullForMore>()?.Withdraw();
        Redraw();
        SocialManager.Instance.GetMemberDataList([.. rows.Where(row => row is { userId: > 0, player: null }).Select(row => row.userId)]);
        SocialManager.Instance.GetTeamDataList([.. rows.Where(row => row.teamId > 0).Select(row => row.teamId)]);
    }

    /// <summary>What a pager has, and more when the list is pulled past its end.</summary>
    public void Show<T>(Pager<T> pager, Func<T, ItemRanking> toRow) => Show(pager, found => found.Select(toRow));

    /// <inheritdoc cref="Show{T}(Pager{T}, Func{T, ItemRanking})"/>
    public void Show<T>(Pager<T> pager, Func<List<T>, IEnumerable<ItemRanking>> toRows)
    {
        Show(toRows(pager.Rows));
        if (rows.Count <= mostRows) list.Node.Get<PullForMore>()!.Offer(pager, () => Show(pager, toRows));
    }

    public void GoToStart() => list.GoTo(0);

    /// <summary>The player's own line comes into the middle.</summary>
    public void GoToMe()
    {
        if (MyIndex is >= 0 and var index) list.GoTo(index, -list.Node.Size.Y / 3);
        Pinned.Place();
    }

    /// <summary>Where the player's own line shows now; the board itself without one.</summary>
    public Node MyPlace => pinItem.Node.Active ? pinItem.Node : list.Shown(MyIndex) ?? Node;

    public void ShowReward(Node place, ItemRanking item) =>
        msgReward?.ShowAt(place, new GameRewards(item.reward_gift_list ?? []), item.has_all_boost);

    void Redraw()
    {
        if (isSetUp) list.SetCount(rows.Count);
        else list.Setup(rows.Count, ShowRow);
        isSetUp = true;
        list.Redraw();
        Pin();
    }

    Node? ShowRow(int index)
    {
        var item = rows[index];
        if (item.is_padding_item) return list.NewRow(Gap);
        if (!item.isFirst)
        {
            var row = list.NewRow(Player);
            row.Get<RankingItem>()!.Show(item, this);
            row.GetBelow<BracketFrame>(true)?.Show(item);
            return row;
        }
        var title = list.NewRow(Title);
        title.GetBelow<Label>()!.SetTextI18n(item.title ?? "Event/ev_ct_group_" + DataUtils.Key(item.groupId));
        return title;
    }

    void OnMoved(Vector2 _) => msgReward?.Hide();

    void Pin()
    {
        var mine = PinsMine ? Mine : null;
        if (mine != null) pinItem.Show(mine, this);
        Pinned.Pin(mine == null ? PinnedRow.Nowhere : MyIndex is >= 0 and var index ? index : PinnedRow.Far);
    }
}
