namespace SkilletStorm;

/// <summary>Hangs below the last row of a list while more is wanted: the template "Prefabs/UI/Common/LoadMoreItem".</summary>
public sealed class LoadMoreItem : Component
{
    [FromTemplate] Label mText = null!;
    [FromTemplate] Node mArrow = null!, mWaitingIcon = null!;

    public void Show(LoadingTipStatus status, ListView list, float height)
    {
        var isLoading = status == LoadingTipStatus.WaitLoad;
        Node.SetParent(list.Node.Get<Scroll>()!.Content);
        (Node.ExtraSize, Node.AnchorOffset) = (new(0, height), new(0, list.Padding.Bottom));
        Node.Active = status != LoadingTipStatus.None;
        (mArrow.Active, mWaitingIcon.Active) = (!isLoading, isLoading);
        mText.SetTextI18n(isLoading ? "Loading" : "Release to Load More");
    }
}
