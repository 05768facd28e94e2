using Cores;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>The closed book. Opening it begins the event, and fetches what is missing.</summary>
public sealed class UITsmDownloadAllPage : DownloadPage
{
    Func<List<RemoteFileMeta>> startDownloadCallBack = null!;
    Action<bool> downloadCompleteCallBack = null!;
    int currentEventId;

    static TopSecretMealDownloadService topSecretMealDownloadService => ServiceContainer.Instance.TopSecretMealDownloadService;

    /// <param name="onStart">Begins the event and tells which files are missing. Without any the book is open already.</param>
    /// <param name="onComplete">With whether the files have come.</param>
    public void Init(Func<List<RemoteFileMeta>> onStart, Action<bool> onComplete, int eventId)
    {
        (startDownloadCallBack, downloadCompleteCallBack, currentEventId) = (onStart, onComplete, eventId);
        EnterState(DownloadState.None);
        topSecretMealDownloadService.SubscribeDownloadProgress(OnUpdateText, OnProgress, OnUpdateFileComplete);
    }

    protected override void OnClickBtnDownload()
    {
        // What came with the game needs no connection.
        if (!GameUtils.HasInternet() && !EventManager.listEventData.TrueForAll(meal => ResourceManager.IsDownloaded(meal.bundle_id)))
        {
            UIUtils.NoInternetNotice();
            return;
        }
        var missing = startDownloadCallBack();
        if (missing.Count > 0)
        {
            Begin();
            topSecretMealDownloadService.StartDownload(missing, OnUpdateText, OnProgress, OnUpdateFileComplete);
        }
        GameAnalyticManager.TrackJoinedEvent(JoinedEventType.TsmEvent, currentEventId);
    }

    void OnUpdateText(string text) => txtDownloadContent.Text = text;

    void OnUpdateFileComplete(bool isSuccess)
    {
        EnterState(isSuccess ? DownloadState.Downloaded : DownloadState.Error);
        downloadCompleteCallBack(isSuccess);
        if (!isSuccess) UIUtils.NoInternetNotice();
    }

    /// <summary>The download goes on.</summary>
    protected override void OnDestroyed() => topSecretMealDownloadService.UnSubscribeDownloadProgress();
}
