/*
 * Keeps the newest download of each service and lets screens come and go while it runs.
 * StartDownload has the subclass build its own kind of processor, stores it and runs it;
 * subscribing and unsubscribing only swap the callbacks on that processor. The processor's answer
 * passes through Ended, which notes the result for IsDownloadCompleted before it tells the screen.
 * The season pass can also start from a file id, which it first looks up in the file service.
 */
using Cores;

namespace RemoteFileSystem;

/// <summary>Downloads the files of an event from its own screen. A screen that opens later can follow the newest download.</summary>
public interface EventDownloadService
{
    void StartDownload(List<RemoteFileMeta> remoteFileMetas, Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress,
        Action<bool>? onUpdateFileComplete);

    /// <summary>Takes the place of those who follow it, and gets the caption at once.</summary>
    void SubscribeDownloadProgress(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete);

    /// <summary>The download goes on.</summary>
    void UnSubscribeDownloadProgress();

    /// <summary>The newest download has ended well.</summary>
    bool IsDownloadCompleted();
}

/// <summary>For the secret-meal book.</summary>
public interface TopSecretMealDownloadService : EventDownloadService;

/// <summary>For the season pass.</summary>
public interface RoyalPassEventDownloadService : EventDownloadService
{
    /// <summary>Fails at once for a file that the manifest does not list.</summary>
    void StartDownload(string fileId, Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete);

    /// <summary>True with any version of it, also an old one.</summary>
    bool IsReadyToPlay(string fileId);
}

public abstract class EventDownloadServiceImpl : EventDownloadService
{
    UpdateEventFilesProcessor? currentProcessor;
    bool downloadCompleted;

    /// <summary>
    /// Only builds the processor; StartDownload runs it.
    /// </summary>
    protected abstract UpdateEventFilesProcessor NewProcessor(List<RemoteFileMeta> metas, Action<string>? text, Action<float>? progress, Action<bool>? complete);

    public void StartDownload(List<RemoteFileMeta> remoteFileMetas, Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress,
        Action<bool>? onUpdateFileComplete)
    {
        // A success of the download before must not be seen while the new one runs.
        downloadCompleted = false;
        // Stored before it runs, so that a callback that subscribes during Run reaches this
        // download and not the last one.
        currentProcessor = NewProcessor(remoteFileMetas, onUpdateText, onUpdatePercentProgress, Ended(onUpdateFileComplete));
        currentProcessor.Run();
    }

    public void SubscribeDownloadProgress(Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete)
    {
        // Before the first StartDownload there is no processor, and both calls do nothing.
        currentProcessor?.Subscribe(onUpdateText, onUpdatePercentProgress, Ended(onUpdateFileComplete), null);
        currentProcessor?.UpdateTextPhaseWhenDownLoading(I18nExtension.GetTextI18n(UpdateEventFilesProcessor.DownloadingContent));
    }

    /// <summary>
    /// Ended(null) and not null, as downloadCompleted must still be set when nobody listens.
    /// </summary>
    public void UnSubscribeDownloadProgress() => currentProcessor?.Subscribe(null, null, Ended(null), null);

    public bool IsDownloadCompleted() => downloadCompleted;

    /// <summary>
    /// The flag comes first, so that a screen that asks IsDownloadCompleted from its callback gets
    /// the new result.
    /// </summary>
    Action<bool> Ended(Action<bool>? tell) => isSuccess =>
    {
        downloadCompleted = isSuccess;
        tell?.Invoke(isSuccess);
    };
}

public sealed class TopSecretMealDownloadServiceImpl : EventDownloadServiceImpl, TopSecretMealDownloadService
{
    protected override UpdateEventFilesProcessor NewProcessor(List<RemoteFileMeta> metas, Action<string>? text, Action<float>? progress, Action<bool>? complete) =>
        new UpdateFilesTopSecretMealProcessor(metas, text, progress, complete);
}

public sealed class RoyalPassEventDownloadServiceImpl : EventDownloadServiceImpl, RoyalPassEventDownloadService
{
    static FileService Files => ServiceContainer.Instance.FileService;

    public void StartDownload(string fileId, Action<string>? onUpdateText, Action<float>? onUpdatePercentProgress, Action<bool>? onUpdateFileComplete)
    {
        // An unlisted file leaves currentProcessor and downloadCompleted as an earlier download
        // set them.
        if (Files.GetRemoteFileMetaRoyalPassEvent(fileId) is { } file) StartDownload([file], onUpdateText, onUpdatePercentProgress, onUpdateFileComplete);
        else onUpdateFileComplete?.Invoke(false);
    }

    /// <summary>
    /// A file without a saved version still counts if the asset bundle loader has a bundle of that
    /// id.
    /// </summary>
    public bool IsReadyToPlay(string fileId) => Files.GetVersionInDevice(fileId) > 0 || SkilletStorm.AssetBundleLoader.Instance.HasBundle(fileId);

    protected override UpdateEventFilesProcessor NewProcessor(List<RemoteFileMeta> metas, Action<string>? text, Action<float>? progress, Action<bool>? complete) =>
        new UpdateFilesRoyalPassEventProcessor(metas, text, progress, complete);
}
