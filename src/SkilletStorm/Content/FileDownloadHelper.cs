namespace SkilletStorm;

/// <summary>Downloads lists of files.</summary>
public static partial class FileDownloadHelper
{
    /// <summary>Answers once, whether all are there. Without a file server they are not.</summary>
    public static void StartDownloadListFile(Dictionary<string, FileConfigure> filesDownload, Action<bool>? onCompleteAll, Action<float>? onProgress = null,
        Action<int, int>? onDownloadCompleteOne = null) => Tween.Delay(0, () => onCompleteAll?.Invoke(filesDownload.Count == 0)).InRealTime();
}
