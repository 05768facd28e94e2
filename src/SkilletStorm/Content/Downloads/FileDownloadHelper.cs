/*
 * Builds the trigger that fits the kind of list and runs it. The answer comes through the
 * callback; for a refused list that is before the call returns.
 */
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>Downloads lists of files. Each answers once at the end, whether all of them are there; a list with a faulty entry is refused.</summary>
public static partial class FileDownloadHelper
{
    /// <inheritdoc cref="DownloadTrigger"/>
    public static void StartDownloadListFile(List<RemoteFileMeta> metas, Action<bool>? onCompleteAll, Action<float>? onProgress = null,
        Action<int, int>? onDownloadCompleteOne = null, Action<Action>? onFileRequireError = null, Action<long, string, string>? onFileDownloadErrorOne = null) =>
        new DownloadTrigger(metas, onCompleteAll, onProgress, onDownloadCompleteOne, onFileRequireError, onFileDownloadErrorOne).Run();

    /// <summary>
    /// The list of one is made here, as DownloadTrigger removes a file that it gives up from the
    /// list it was given.
    /// </summary>
    public static void StartDownloadFile(RemoteFileMeta metaFile, Action<float>? onProgress, Action<bool>? onDownloadComplete,
        Action<Action>? onFileRequireError = null) => StartDownloadListFile([metaFile], onDownloadComplete, onProgress, null, onFileRequireError);

    public static void StartDownloadListFile(Dictionary<string, FileConfigure> filesDownload, Action<bool>? onCompleteAll, Action<float>? onProgress = null,
        Action<int, int>? onDownloadCompleteOne = null)
    {
        // Checked here, while DownloadTrigger checks its own list in Run.
        if (!FileConfigureValidator.ValidateFileConfigures(filesDownload)) onCompleteAll?.Invoke(false);
        else new DeprecatedDownloadTrigger(filesDownload, onCompleteAll, onProgress, onDownloadCompleteOne).Run();
    }
}
