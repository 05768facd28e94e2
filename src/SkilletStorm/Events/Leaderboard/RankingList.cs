using EventCT;

namespace SkilletStorm;

/// <summary>
/// The board of an event, "Prefabs/UI/Event/Parts/RankingList". The player's own line stays in sight: where it is scrolled out of the view, it
/// lies on that edge.
/// </summary>
public sealed class RankingList : Component
{
    const string Player = "item", Title = "title", More = "more";

    [FromTemplate] ListView list = null!;
    [FromTemplate] RankingItem pinItem = null!;
    [FromTemplate] Node? loading;
    [FromTemplate] MsgRewardInfor? msgReward;

    readonly List<ItemRanking> rows = [];
    Action? askForMore;
    bool isAsked, hasFailed, isSetUp;

    /// <summary>What is counted. It stands beside every score.</summary>
    public Sprite? Icon { get; set; }

    public IReadOnlyList<ItemRanking> Rows => rows;

    /// <summary>Somebody wants to know more about a place.</summary>
    public Action<ItemRanking, Node>? Tapped { get; set; }

    /// <summary>A team's leader finds new members here.</summary>
    internal InviteJoinTeamController Invites { get; } = new();

    int MyIndex => rows.FindIndex(row => row.IsMe);
    public ItemRanking? Mine => MyIndex is >= 0 and var index ? rows[index] : FarMine;

    /// <summary>The player's place where it is too far down to be loaded. It lies on the lower edge.</summary>
    public ItemRanking? FarMine { get; set { field = value; PlacePin(); } }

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
    public void ShowLoading(bool isOn) => loading?.Active = isOn;

    public void Show(IEnumerable<ItemRanking> items) => Show(items, null);

    /// <summary>What a pager has, and more when the end comes into view. After a failed page that happens again with the next scroll.</summary>
    public void Show<T>(Pager<T> pager, Func<T, ItemRanking> toRow) => Show(pager, found => found.Select(toRow));

    /// <inheritdoc cref="Show{T}(Pager{T}, Func{T, ItemRanking})"/>
    public void Show<T>(Pager<T> pager, Func<List<T>, IEnumerable<ItemRanking>> toRows)
    {
        Action? ask = null;
        ask = () => pager.LoadNext(page =>
        {
            if (!this.IsAlive() || askForMore != ask) return;
            if (page.IsAnswered) Show(pager, toRows);
            else hasFailed = true;
        });
        Show(toRows(pager.Rows), pager.HasMore ? ask : null);
    }

    void Show(IEnumerable<ItemRanking> items, Action? askForMore)
    {
        ShowLoading(false);
        rows.Clear();
        rows.AddRange(items);
        (this.askForMore, isAsked, hasFailed) = (askForMore, false, false);
        Redraw();
        SocialManager.Instance.GetMemberDataList([.. rows.Where(row => row.userId > 0).Select(row => row.userId).Distinct()]);
        SocialManager.Instance.GetTeamDataList([.. rows.Where(row => row.teamId > 0).Select(row => row.teamId)]);
    }

    public void GoToStart() => list.GoTo(0);

    /// <summary>The player's own line comes into the middle.</summary>
    public void GoToMe()
    {
        if (MyIndex is >= 0 and var index) list.GoTo(index, -list.Node.Size.Y / 3);
        PlacePin();
    }

    /// <summary>Where the player's own line shows now; the board itself without one.</summary>
    public Node MyPlace => pinItem.Node.Active ? pinItem.Node : list.Shown(MyIndex) ?? Node;

    public void ShowReward(Node place, ItemRanking item) =>
        msgReward?.ShowAt(place, new GameRewards(item.reward_gift_list ?? []), item.has_all_boost);

    void Redraw()
    {
        var count = rows.Count + (askForMore != null ? 1 : 0);
        if (isSetUp) list.SetCount(count);
        else list.Setup(count, ShowRow);
        isSetUp = true;
        list.Redraw();
        PlacePin();
    }

    Node? ShowRow(int index)
    {
        if (index >= rows.Count)
        {
            // The list is being drawn: an answer that is there at once has to wait.
            if (!isAsked) Tween.Delay(0, Ask).For(this).InRealTime();
            return list.NewRow(More);
        }
        var item = rows[index];
        if (!item.isFirst)
        {
            var row = list.NewRow(Player);
            row.Get<RankingItem>()!.Show(item, this);
            return row;
        }
        var title = list.NewRow(Title);
        title.GetBelow<Label>()!.SetTextI18n(item.title ?? "Event/ev_ct_group_" + DataUtils.Key(item.groupId));
        return title;
    }

    void Ask()
    {
        if (isAsked) return;
        isAsked = true;
        askForMore?.Invoke();
    }

    void OnMoved(Vector2 _)
    {
        msgReward?.Hide();
        if (hasFailed && list.Shown(rows.Count) != null)
        {
            (isAsked, hasFailed) = (false, false);
            Ask();
        }
        PlacePin();
    }

    void PlacePin()
    {
        var index = MyIndex;
        var row = index < 0 ? null : list.Shown(index);
        bool isAbove = false, isBelow = false;
        if (row != null)
        {
            var top = -row.AnchorOffset.Y - row.Size.Y * (1 - row.Pivot.Y) - row.Parent!.AnchorOffset.Y;
            (isAbove, isBelow) = (top < -1, top + row.Size.Y > list.Node.Size.Y + 1);
        }
        else if (index < 0) isBelow = FarMine != null;
        else
        {
            isAbove = Enumerable.Range(index + 1, rows.Count - index - 1).Any(other => list.Shown(other) != null);
            isBelow = !isAbove;
        }
        var pin = pinItem.Node;
        pin.Active = isAbove || isBelow;
        if (!pin.Active) return;
        var edge = isAbove ? 1 : 0;
        (pin.LowerAnchor, pin.UpperAnchor, pin.Pivot, pin.AnchorOffset) = (new(0, edge), new(1, edge), new(0.5f, edge), Vector2.Zero);
        pinItem.Show(Mine!, this);
    }
}
