/*
 * Asks FileService which loading files are outdated, lets packs stand in for them where possible,
 * and leaves the download to the base class, which returns through OnUpdateFileComplete.
 */
namespace RemoteFileSystem;

/// <summary>Brings the tables up to date.</summary>
public sealed class UpdateFilesInLoadingProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete,
    Action<Action>? onFileRequireError)
    : UpdateFilesProcessor(onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, onFileRequireError, TypeProgress.EachFile)
{
    const float Pause = 0.2f;

    public override void Run() => DownloadCoroutineRunner.After(Pause, () =>
    {
        UpdateInfoStartNewPhase("game_update_step_1");
        var metas = fileService.GetFileNeedDownloadInLoading();
        if (metas.Count == 0)
        {
            // Nothing to fetch counts as success, and no analytics event is sent for it.
            UpdateInfoStartNewPhase("game_update_step_2");
            Finish(true);
            return;
        }
        GameAnalyticManager.TrackEvent("UpdateFileInLoading_Start");
        DownloadNewFile(fileService.TryReplaceFilesWithPack(metas));
    });

    protected override void OnUpdateFileComplete(bool isSuccess)
    {
        // The phase must change before Finish: it sets the cached progress to 0, and Finish then
        // leaves it at 1.
        UpdateInfoStartNewPhase(isSuccess ? "game_update_step_4" : "game_update_step_5");
        GameAnalyticManager.TrackEvent("UpdateFileInLoading_Complete", new() { ["success"] = isSuccess, ["duration"] = Milliseconds });
        Finish(isSuccess);
    }
}
