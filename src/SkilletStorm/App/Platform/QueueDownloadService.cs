using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Downloads files whose callers may come and go.</summary>
public interface QueueDownloadService
{
    /// <param name="resultDownloadCallBack">Whether it worked, and whether there is no use in another try.</param>
    void AddFileToQueue(RemoteFileMeta meta, Action<float>? onProgress, Action<bool, bool>? resultDownloadCallBack);

    /// <summary>Takes the place of those who asked for the file.</summary>
    void SubscribeDownloadProgress(string fileId, Action<float>? onProgress, Action<bool, bool>? resultDownloadCallback);
}
