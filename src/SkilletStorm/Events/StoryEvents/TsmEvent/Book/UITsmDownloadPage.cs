/*
 * Fetches the pictures of one meal by its file id. Init stores the callbacks and subscribes to the
 * progress of that id before any tap. A tap checks the connection, looks up the file and starts
 * the download, whose end arrives in OnDownloadComplete and is passed on to the page's owner.
 */
using Cores;
using RemoteFileSystem;

namespace TsmEvent;

/// <summary>Stands on the page of a meal whose pictures could not be had when the book was opened.</summary>
public sealed class UITsmDownloadPage : DownloadPage
{
    string downloadFileId = "";
    Action? onStartDownload;
    Action<bool, bool>? downloadCompleteCallBack;

    static FileDownloadService fileDownloadService => ServiceContainer.Instance.FileDownloadService;

    /// <param name="downloadCompleteCallBack">With whether it has come, and whether it is of no use to try again.</param>
    public void Init(string downloadFileId, Action? onStartDownload, Action<bool, bool>? downloadCompleteCallBack)
    {
        (this.downloadFileId, this.onStartDownload, this.downloadCompleteCallBack) = (downloadFileId, onStartDownload, downloadCompleteCallBack);
        EnterState(DownloadState.None);
        fileDownloadService.SubscribeDownloadProgress(downloadFileId, OnProgress, OnDownloadComplete);
    }

    protected override void OnClickBtnDownload()
    {
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        // Without data for this id there is nothing to download; the page keeps its state and can
        // be tapped again.
        if (ServiceContainer.Instance.FileService.GetRemoteMetaTsmEvent(downloadFileId) is not { } file)
        {
            UIUtils.UnexpectErrorNotice();
            return;
        }
        Begin();
        onStartDownload?.Invoke();
        txtDownloadContent.SetTextI18n(UpdateEventFilesProcessor.DownloadingContent);
        fileDownloadService.DownloadFile(file, OnProgress, OnDownloadComplete);
    }

    void OnDownloadComplete(bool isSuccess, bool dontTryAgain)
    {
        // The state is set before the callback, because on success the intro page's callback
        // rebuilds the book and destroys this page.
        EnterState(isSuccess ? DownloadState.Downloaded : DownloadState.Error);
        downloadCompleteCallBack?.Invoke(isSuccess, dontTryAgain);
        if (!isSuccess) UIUtils.NoInternetNotice();
    }

    protected override void OnDestroyed()
    {
        // The intro page calls Init only when pictures are missing; otherwise there is no
        // subscription to end.
        if (downloadFileId != "") fileDownloadService.UnsubscribeDownloadProgress(downloadFileId);
    }
}
