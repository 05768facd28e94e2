namespace RemoteFileSystem;

/// <summary>Fetches the files of an event, without which the game goes on.</summary>
/// <param name="tracked">How its analytics events begin.</param>
/// <param name="phase">The term of its caption, if it has one.</param>
public abstract class UpdateEventFilesProcessor(List<RemoteFileMeta> metas, Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress,
    Action<bool>? onUpdateFileComplete, string tracked, string? phase)
    : UpdateFilesProcessor(onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, null, TypeProgress.EachFile)
{
    public const string DownloadingContent = "TSMEvent/downloading_content";

    public override void Run()
    {
        if (phase != null) UpdateInfoStartNewPhase(phase);
        if (metas.Count == 0)
        {
            Finish(true);
            return;
        }
        GameAnalyticManager.TrackEvent(tracked + "_Start");
        DownloadNewFile(fileService.TryReplaceFilesWithPack(metas));
    }

    /// <summary>Nobody is asked about a file that fails, and the caption counts only once the first is there.</summary>
    protected override void DownloadNewFile(List<RemoteFileMeta> files)
    {
        CountFiles(files);
        if (phase != null) UpdateInfoStartNewPhase(phase);
        StartDownload(files);
    }

    protected override void OnUpdateFileComplete(bool isSuccess)
    {
        GameAnalyticManager.TrackEvent(tracked + "_Complete", new() { ["success"] = isSuccess, ["duration"] = Milliseconds });
        Finish(isSuccess);
    }
}

/// <summary>The files of the secret-meal book.</summary>
public sealed class UpdateFilesTopSecretMealProcessor(List<RemoteFileMeta> metas, Action<string>? onUpdateText = null,
    Action<float>? onUpdatePercentProgress = null, Action<bool>? onUpdateFileComplete = null)
    : UpdateEventFilesProcessor(metas, onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, "UpdateTsmFileInLoading", DownloadingContent)
{
    protected override void OnUpdateFileComplete(bool isSuccess)
    {
        base.OnUpdateFileComplete(isSuccess);
        if (isSuccess) NotificationCenter.DefaultCenter.PostNotification("DOWNLOAD_TSM_EVENT_COMPLETED");
    }
}

/// <summary>The files of a season pass.</summary>
public sealed class UpdateFilesRoyalPassEventProcessor(List<RemoteFileMeta> metas, Action<string>? onUpdateText = null,
    Action<float>? onUpdatePercentProgress = null, Action<bool>? onUpdateFileComplete = null)
    : UpdateEventFilesProcessor(metas, onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, "UpdateTsmFileInLoading", DownloadingContent);

/// <summary>The files of a holiday.</summary>
public sealed class UpdateHolidayEventProcessor(List<RemoteFileMeta> metas, Action<string>? onUpdateText = null,
    Action<float>? onUpdatePercentProgress = null, Action<bool>? onUpdateFileComplete = null)
    : UpdateEventFilesProcessor(metas, onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, "UpdateHolidayFileInLoading", null);
