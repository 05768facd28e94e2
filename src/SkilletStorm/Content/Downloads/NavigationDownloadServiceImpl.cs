/*
 * Runs one restaurant download at a time and holds the rest as ids in a list. TryNext takes the
 * first id, builds its processor and starts it through a delayed call; OnDownloadComplete answers
 * the listener and turns to the next, while OnFileRequireError drops the whole queue. Listeners
 * are kept by restaurant id, apart from the queue, so a screen can be swapped without touching the
 * download. currentRestaurantId tells whether something runs, and it must be back at None before a
 * completion is told.
 */
using Cores;

namespace RemoteFileSystem;

/// <summary>The map's queue. It lives as long as the game runs, whatever screen is open.</summary>
public sealed partial class NavigationDownloadServiceImpl : NavigationDownloadService
{
    const int None = -1;

    sealed record Listener(Action? Start, Action<float>? Progress, Action<bool>? Complete);

    readonly FileService fileService = ServiceContainer.Instance.FileService;
    readonly List<int> queue = [];
    readonly Dictionary<int, Listener> callbacksCached = [];
    int currentRestaurantId = None;
    UpdateFilesRestaurantProcessor? currentProcessor;

    public bool AddRestaurantToQueue(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete)
    {
        if (IsRestaurantDownloading(restaurantId) || IsRestaurantInQueue(restaurantId)) return false;
        queue.Add(restaurantId);
        callbacksCached[restaurantId] = new(onStartDownload, onProgress, onComplete);
        // Otherwise OnDownloadComplete takes it from the queue in its turn.
        if (currentRestaurantId == None) TryNext();
        return true;
    }

    /// <summary>
    /// Without the first test, asking for -1 would give true while nothing runs.
    /// </summary>
    public bool IsRestaurantDownloading(int restaurantId) => restaurantId != None && currentRestaurantId == restaurantId;

    public bool IsRestaurantInQueue(int restaurantId) => queue.Contains(restaurantId);

    public float GetCurrentProgressCached(int restaurantId) =>
        IsRestaurantDownloading(restaurantId) && currentProcessor != null ? currentProcessor.GetCurrentProgressCached() : -1;

    public bool SubscribeRestaurantDownloadProgress(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete)
    {
        var isCurrent = IsRestaurantDownloading(restaurantId);
        if (!isCurrent && !IsRestaurantInQueue(restaurantId)) return false;
        callbacksCached[restaurantId] = new(onStartDownload, onProgress, onComplete);
        // TryNext has told the start of the current one already; a waiting one is told when its
        // turn comes.
        if (isCurrent) onStartDownload?.Invoke();
        return true;
    }

    public bool UnsubscribeRestaurantDownloadProgress(int restaurantId) => callbacksCached.Remove(restaurantId);

    void TryNext()
    {
        if (queue.Count == 0)
        {
            callbacksCached.Clear();
            return;
        }
        var restaurantId = currentRestaurantId = queue[0];
        queue.RemoveAt(0);
        // The listener is looked up at each call, so progress goes to whoever subscribed last, and
        // to nobody after an unsubscribe.
        currentProcessor = new(null, progress => callbacksCached.GetValueOrDefault(restaurantId)?.Progress?.Invoke(progress), OnDownloadComplete,
            _ => OnFileRequireError(), restaurantId, fileService.GetRestaurantVersionInRemote(restaurantId), UpdateFilesProcessor.TypeProgress.TotalFile);
        callbacksCached.GetValueOrDefault(restaurantId)?.Start?.Invoke();
        // Whoever asks for it sees it on its way before it is there.
        DownloadCoroutineRunner.After(0, () =>
        {
            // A restaurant that is ready and up to date ends well without a download.
            if (fileService.IsRestaurantNeedUpdate(restaurantId) || !fileService.IsRestaurantReadyToPlay(restaurantId)) currentProcessor.Run();
            else OnDownloadComplete(true);
        });
    }

    /// <summary>Without this file the others would fail too: the whole queue is given up.</summary>
    void OnFileRequireError()
    {
        // Copied before the callbacks are cleared, as the notice calls back later. The second copy
        // also holds the current listener, which TryNext leaves in callbacksCached.
        var (current, waiting) = (callbacksCached.GetValueOrDefault(currentRestaurantId), callbacksCached.Values.ToList());
        (currentProcessor, currentRestaurantId) = (null, None);
        queue.Clear();
        callbacksCached.Clear();
        if (!UINavigation.Instance.IsAlive()) current?.Complete?.Invoke(false);
        // An open list would go on showing downloads that no longer run, without a button to try again.
        else UIUtils.NoInternetNotice(onDestroy: () => waiting.ForEach(listener => listener.Complete?.Invoke(false)));
    }

    void OnDownloadComplete(bool isSuccess)
    {
        var restaurantId = currentRestaurantId;
        // A restaurant that nobody has is not there, though nothing failed.
        isSuccess &= fileService.IsRestaurantReadyToPlay(restaurantId);
        (currentProcessor, currentRestaurantId) = (null, None);
        if (isSuccess)
        {
            GameConfigManager.Instance.tableUpgrade.ClearDataForRest(restaurantId);
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.CheckShowBtnNextBack(); // the map can turn to it now
        }
        // Removed before the call, so that a listener that queues the same restaurant again keeps
        // its new entry.
        if (callbacksCached.Remove(restaurantId, out var listener)) listener.Complete?.Invoke(isSuccess);
        // A listener that adds a restaurant has already started the next one through
        // AddRestaurantToQueue; another TryNext would then run two at once.
        if (currentRestaurantId == None) TryNext();
    }
}
