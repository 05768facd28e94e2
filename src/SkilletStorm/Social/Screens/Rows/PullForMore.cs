namespace SkilletStorm;

public enum LoadingTipStatus
{
    None = 0,
    WaitRelease = 1,
    WaitLoad = 2,
    Loaded = 3,
}

/// <summary>
/// Loads the next page of a list that is pulled past its end and let go, or whose wheel is turned on there. It stands on the list, which has
/// a <see cref="LoadMoreItem"/> among its children.
/// </summary>
public sealed class PullForMore : Component
{
    /// <summary>How far the list has to be pulled.</summary>
    [FromTemplate] float mLoadingTipItemHeight = 100;

    [FromTemplate] LoadMoreItem more = null!;

    Action? load;

    public LoadingTipStatus mLoadingTipStatus { get; private set; }

    ListView List => Node.Get<ListView>()!;

    /// <summary>The list has its rows anew, and goes on with the pager's next page. One that fails is asked for again by the next pull.</summary>
    /// <param name="onMore">The pager has more rows: show them, and offer it again.</param>
    public void Offer<T>(Pager<T> pager, Action onMore)
    {
        Withdraw();
        if (!pager.HasMore) return;
        Action? offered = null;
        load = offered = () => pager.LoadNext(page =>
        {
            if (!this.IsAlive() || load != offered) return;
            if (page.IsAnswered) onMore();
            else Become(LoadingTipStatus.None);
        });
    }

    /// <summary>There is no more, or the list shows something else now.</summary>
    public void Withdraw()
    {
        load = null;
        Become(LoadingTipStatus.None);
    }

    protected override void OnCreated() => Node.Get<Scroll>()!.TurnedPastEnd.Add(LoadMore);

    protected override void OnDrag(in Pointer p)
    {
        if (load != null && mLoadingTipStatus != LoadingTipStatus.WaitLoad)
            Become(List.PastEnd >= mLoadingTipItemHeight ? LoadingTipStatus.WaitRelease : LoadingTipStatus.None);
    }

    protected override void OnDragEnd(in Pointer p)
    {
        if (mLoadingTipStatus == LoadingTipStatus.WaitRelease) LoadMore();
    }

    void LoadMore()
    {
        if (load == null || mLoadingTipStatus == LoadingTipStatus.WaitLoad) return;
        Become(LoadingTipStatus.WaitLoad);
        load();
    }

    void Become(LoadingTipStatus status)
    {
        if (status == mLoadingTipStatus) return;
        List.Lengthen(RoomFor(status) - RoomFor(mLoadingTipStatus));
        mLoadingTipStatus = status;
        more.Show(status, List, mLoadingTipItemHeight);
    }

    float RoomFor(LoadingTipStatus status) => status == LoadingTipStatus.WaitLoad ? mLoadingTipItemHeight : 0;
}
