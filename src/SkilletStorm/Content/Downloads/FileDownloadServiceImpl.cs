/*
 * Keeps the running downloads by file id, so that a second request joins the first. DownloadFile
 * builds a processor for the file's first address. At its end the processor saves the version if
 * all went well, takes itself out of the dictionary and then tells the listener.
 */
using Cores;
using DownloadManager;

namespace RemoteFileSystem;

public sealed partial class FileDownloadServiceImpl : FileDownloadService
{
    readonly Dictionary<string, DownloadFileProcessor> downloadFileProcessors = [];

    public DownloadFileProcessor DownloadFile(RemoteFileMeta file, Action<float>? onProgress, Action<bool, bool>? onResult)
    {
        if (downloadFileProcessors.TryGetValue(file.Id, out var running))
        {
            // Only the id is compared: the version and addresses of the new request are not used,
            // and its callbacks replace the earlier ones.
            running.Subscribe(onProgress, onResult);
            return running;
        }
        // A path that leaves the data folder is none, and saving there fails.
        var job = new DownloadFileMeta(file.DownloadUrls?.FirstOrDefault() ?? "", RemoteFileMetaValidator.PathOf(file) ?? "", RemoteFileMetaValidator.HashOf(file));
        var download = new DownloadFileSaveFileVersionProcessor(job, file, onProgress, onResult);
        // Stored before Run, so that a download that ends at once finds its entry to remove;
        // stored later, the ended one would stay and hold the id.
        downloadFileProcessors[file.Id] = download;
        download.Run();
        return download;
    }

    public bool SubscribeDownloadProgress(string fileId, Action<float>? onProgress, Action<bool, bool>? onResult)
    {
        if (!downloadFileProcessors.TryGetValue(fileId, out var running)) return false;
        running.Subscribe(onProgress, onResult);
        return true;
    }

    public bool UnsubscribeDownloadProgress(string downloadFileId) => SubscribeDownloadProgress(downloadFileId, null, null);

    public float GetCurrentProgressCached(string fileId) => downloadFileProcessors.GetValueOrDefault(fileId)?.GetCurrentProgressCached() ?? 0;

    public void TryRemoveDownloadProcessorFromDict(string fileId) => downloadFileProcessors.Remove(fileId);
}

/// <summary>Remembers the version of the file when it is there, and tells of it.</summary>
sealed class DownloadFileSaveFileVersionProcessor(DownloadFileMeta meta, RemoteFileMeta file, Action<float>? onProgress, Action<bool, bool>? onResult)
    : DownloadFileProcessor(meta, onProgress, onResult)
{
    protected override void OnResultDownload(bool isSuccess, bool dontTryAgain)
    {
        var services = ServiceContainer.Instance;
        if (isSuccess)
        {
            services.FileService.SaveVersionInDevice(file.Id, file.Version);
            NotificationCenter.DefaultCenter.PostNotification("DOWNLOAD_FILE_COMPLETED" + file.Id);
        }
        // Goes before the listener is told, so that a DownloadFile call from its callback starts a
        // new download and does not join the ended one.
        services.FileDownloadService.TryRemoveDownloadProcessorFromDict(file.Id);
        base.OnResultDownload(isSuccess, dontTryAgain);
    }
}
