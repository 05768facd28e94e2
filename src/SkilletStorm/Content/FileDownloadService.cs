namespace RemoteFileSystem;

/// <summary>Downloads single files.</summary>
public partial interface FileDownloadService
{
    /// <param name="onProgress">From 0 to 1.</param>
    /// <param name="onResult">Whether it worked, and whether there is no use in another try.</param>
    DownloadManager.DownloadFileProcessor DownloadFile(RemoteFileMeta file, Action<float>? onProgress, Action<bool, bool>? onResult);
}
