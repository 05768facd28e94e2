/*
 * Runs one batch of downloads and turns the callbacks of FileDownloadHelper into a caption, a
 * progress and a result for the current listener. A subclass chooses the files in Run and passes
 * them to DownloadNewFile, or calls Finish directly when there are none. The end of the batch
 * arrives in OnUpdateFileComplete, where a subclass adds its own steps and has to call Finish, or
 * the listener never hears of the end. The counters and the cached progress are shared by all
 * these steps.
 */
using Cores;

namespace RemoteFileSystem;

/// <summary>One job of the updater, run once: it finds what is outdated, downloads it, and tells of it with a caption and a progress from 0 to 1.</summary>
public abstract class UpdateFilesProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete,
    Action<Action>? onFileRequireError, Action<long, string, string>? onFileDownloadErrorOne, UpdateFilesProcessor.TypeProgress typeProgress)
{
    public enum TypeProgress
    {
        /// <summary>Of the file being downloaded.</summary>
        EachFile = 0,

        /// <summary>Files done of files to do.</summary>
        TotalFile = 1,
    }

    protected readonly FileService fileService = ServiceContainer.Instance.FileService;
    /// <summary>
    /// Starts at construction, so Milliseconds includes any wait before or inside Run.
    /// </summary>
    readonly Watch stopWatch = Started();
    /// <summary>
    /// The callbacks are held in fields, so Subscribe and Unsubscribe can change the listener while
    /// a download is running.
    /// </summary>
    Action<string>? onUpdateText = onUpdateText;
    Action<float>? onUpdatePercentProgress = onUpdatePercentProgress;
    Action<bool>? onUpdateFileComplete = onUpdateFileComplete;
    Action<Action>? onFileRequireError = onFileRequireError;
    TypeProgress typeProgress = typeProgress;
    string titlePhase = "";
    int countDownloadedFile, totalNeedDownloadFile;
    float currentProgressCached = -1;

    protected UpdateFilesProcessor(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete,
        Action<Action>? onFileRequireError, TypeProgress typeProgress)
        : this(onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, onFileRequireError, null, typeProgress)
    {
    }

    public abstract void Run();

    /// <summary>-1 before it runs.</summary>
    public float GetCurrentProgressCached() => currentProgressCached;

    /// <summary>A new screen takes over.</summary>
    public void Subscribe(Action<string>? text, Action<float>? progress, Action<bool>? complete, Action<Action>? requireError) =>
        (onUpdateText, onUpdatePercentProgress, onUpdateFileComplete, onFileRequireError) = (text, progress, complete, requireError);

    /// <param name="ignoreComplete">The end is still told.</param>
    public void Unsubscribe(bool ignoreComplete)
    {
        (onUpdateText, onUpdatePercentProgress) = (null, null);
        if (!ignoreComplete) onUpdateFileComplete = null;
    }

    /// <summary>What takes longer from here on is not told.</summary>
    protected void StopTime() => stopWatch.Stop();

    protected long Milliseconds => (long)(stopWatch.Seconds * 1000);

    /// <param name="term">Of the caption.</param>
    protected void UpdateInfoStartNewPhase(string term)
    {
        (titlePhase, countDownloadedFile, totalNeedDownloadFile) = (I18nExtension.GetTextI18n(term), 0, 0);
        RefreshText();
        if (typeProgress == TypeProgress.EachFile) onUpdatePercentProgress?.Invoke(0);
        currentProgressCached = 0;
    }

    /// <summary>
    /// With 2 of 5 files done the caption ends in "(2/5)"; with a total of 0 it is the bare title.
    /// </summary>
    public void RefreshText() =>
        onUpdateText?.Invoke(totalNeedDownloadFile < 1 ? titlePhase : $"{titlePhase} ({countDownloadedFile}/{totalNeedDownloadFile})");

    public void UpdateTextPhaseWhenDownLoading(string text)
    {
        titlePhase = text;
        RefreshText();
    }

    protected virtual void DownloadNewFile(List<RemoteFileMeta> metas)
    {
        // Comes before the new phase because a single file switches the mode to EachFile, and only
        // in that mode does the phase send a progress of 0.
        CountFiles(metas);
        UpdateInfoStartNewPhase("game_update_step_3");
        // The new phase has just cleared the total, so it is set again for later refreshes of the
        // caption.
        totalNeedDownloadFile = metas.Count;
        // The lambda reads the field when a required file fails, so a handler that Subscribe has
        // set since the start is the one called.
        StartDownload(metas, onFileRequireError != null ? retry => onFileRequireError?.Invoke(retry) : null, OnFileDownloadErrorOne);
    }

    /// <summary>A single file shows its own progress.</summary>
    protected void CountFiles(List<RemoteFileMeta> metas)
    {
        TimeMeasure.Instance.LogWithSinceTime("FileService.DownloadNewFile");
        (currentProgressCached, totalNeedDownloadFile) = (0, metas.Count);
        if (metas.Count == 1) typeProgress = TypeProgress.EachFile;
    }

    protected void StartDownload(List<RemoteFileMeta> metas, Action<Action>? onRequiredFails = null, Action<long, string, string>? onFileFails = null) =>
        FileDownloadHelper.StartDownloadListFile(metas, OnDownloadNewFileComplete, OnUpdatePercentProcess, OnDownloadCompleteOnce, onRequiredFails, onFileFails);

    void OnDownloadNewFileComplete(bool isSuccessAll)
    {
        TimeMeasure.Instance.LogWithSinceTime("FileService.OnDownloadNewFileComplete isSuccessAll=" + isSuccessAll);
        OnUpdateFileComplete(isSuccessAll);
    }

    /// <summary>What a kind does at the end of its downloads, before <see cref="Finish"/>.</summary>
    protected virtual void OnUpdateFileComplete(bool isSuccess) => Finish(isSuccess);

    protected virtual void OnFileDownloadErrorOne(long code, string message, string fileId) => onFileDownloadErrorOne?.Invoke(code, message, fileId);

    protected void Finish(bool isSuccess)
    {
        // Set before the callback, so a listener that reads the cache there sees 1. It means the
        // job is over, even after a failure, and is not sent to onUpdatePercentProgress.
        currentProgressCached = 1;
        onUpdateFileComplete?.Invoke(isSuccess);
    }

    void OnUpdatePercentProcess(float progress)
    {
        // In TotalFile mode the progress within a file is ignored; OnDownloadCompleteOnce moves
        // the bar instead.
        if (typeProgress == TypeProgress.EachFile) SetProgress(progress);
    }

    void OnDownloadCompleteOnce(int done, int total)
    {
        (countDownloadedFile, totalNeedDownloadFile) = (done, total);
        // The cast keeps the fraction: 2 of 5 gives 0.4, where integer division would give 0.
        if (typeProgress == TypeProgress.TotalFile) SetProgress((float)done / total);
        RefreshText();
    }

    void SetProgress(float progress)
    {
        currentProgressCached = progress;
        onUpdatePercentProgress?.Invoke(progress);
    }

    static Watch Started()
    {
        var watch = new Watch();
        watch.Start();
        return watch;
    }
}
