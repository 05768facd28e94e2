/*
 * Passes each file to the download service at once and keeps one pair of callbacks per file id,
 * which later subscribers may replace until the download ends.
 */
using Cores;
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Starts each file as it comes and answers whoever listens when it ends.</summary>
public sealed class QueueDownloadServiceImp : QueueDownloadService
{
    readonly FileDownloadService fileDownloadService = ServiceContainer.Instance.FileDownloadService;
    readonly Dictionary<string, (Action<float>? Progress, Action<bool, bool>? Result)> callbacksCached = [];

    public void AddFileToQueue(RemoteFileMeta meta, Action<float>? onProgress, Action<bool, bool>? resultDownloadCallBack)
    {
        // Stored before the download starts, so that even an immediate result finds it. Asking
        // again for the same id replaces the earlier callbacks.
        callbacksCached[meta.Id] = (onProgress, resultDownloadCallBack);
        // Looked up at each report, so progress reaches whoever subscribed last.
        fileDownloadService.DownloadFile(meta, progress => callbacksCached.GetValueOrDefault(meta.Id).Progress?.Invoke(progress),
            (isSuccess, dontTryAgain) => OnDownloadFileComplete(meta.Id, isSuccess, dontTryAgain));
    }

    public void SubscribeDownloadProgress(string fileId, Action<float>? onProgress, Action<bool, bool>? resultDownloadCallback)
    {
        if (callbacksCached.ContainsKey(fileId)) callbacksCached[fileId] = (onProgress, resultDownloadCallback);
    }

    void OnDownloadFileComplete(string fileId, bool isSuccess, bool dontTryAgain)
    {
        // Removed before the call, so a callback may queue the same file again without losing its
        // new entry.
        if (callbacksCached.Remove(fileId, out var callbacks)) callbacks.Result?.Invoke(isSuccess, dontTryAgain);
    }
}
