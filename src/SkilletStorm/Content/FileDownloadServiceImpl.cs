using DownloadManager;

namespace RemoteFileSystem;

/// <summary>There is no file server yet: every download fails in the next frame.</summary>
public sealed partial class FileDownloadServiceImpl : FileDownloadService
{
    public DownloadFileProcessor DownloadFile(RemoteFileMeta file, Action<float>? onProgress, Action<bool, bool>? onResult)
    {
        var download = new DownloadFileProcessor { responseError = "No file server" };
        Tween.Delay(0, () => onResult?.Invoke(false, false)).InRealTime();
        return download;
    }
}
