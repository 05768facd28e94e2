using DownloadManager;

namespace RemoteFileSystem;

/// <summary>Downloads single files, each once at a time.</summary>
public partial interface FileDownloadService
{
    /// <summary>A screen that opens during a download takes over its callbacks. False when there is none.</summary>
    bool SubscribeDownloadProgress(string fileId, Action<float>? onProgress, Action<bool, bool>? onResult);

    /// <summary>The download goes on without anybody listening.</summary>
    bool UnsubscribeDownloadProgress(string downloadFileId);

    /// <summary>From 0 to 1; 0 for a file that is not being downloaded.</summary>
    float GetCurrentProgressCached(string fileId);

    /// <param name="onProgress">From 0 to 1.</param>
    /// <param name="onResult">Whether it worked, and whether there is no use in another try.</param>
    DownloadFileProcessor DownloadFile(RemoteFileMeta file, Action<float>? onProgress, Action<bool, bool>? onResult);

    void TryRemoveDownloadProcessorFromDict(string fileId);
}
