namespace SkilletStorm;

/// <summary>A popup about what friends have sent or asked for. It fetches that as it opens.</summary>
public abstract class HeartRequestsPopup : UIPopWindows
{
    protected readonly Errand asking = new(hidesMap: false);

    /// <summary>One friend may have several.</summary>
    protected List<FBAppRequestData> fBAppRequestDatas = [];

    /// <summary>One of <see cref="FBAppRequestInfo"/>.</summary>
    protected abstract string Kind { get; }

    public override void OnShow()
    {
        base.OnShow();
        if (asking.Begin()) FacebookManager.GetAppRequests(Kind, requests =>
        {
            asking.End();
            if (!this.IsAlive()) return;
            if (requests == null)
            {
                TipText.Create(root, TipDirection.Up, "Social/UNEXPECTED_ERROR_MSG");
                return;
            }
            fBAppRequestDatas = requests;
            OnRequestsLoaded();
        });
    }

    protected abstract void OnRequestsLoaded();
}
