/*
 * Answers a download request by checking the device. The id waits in the queue for a zero delay in
 * real time, then the callbacks learn whether FileService finds the restaurant ready to play.
 */
using Cores;

namespace RemoteFileSystem;

/// <summary>There is no file server yet: a restaurant is on the device, or its download fails in the next frame.</summary>
public sealed partial class NavigationDownloadServiceImpl : NavigationDownloadService
{
    readonly HashSet<int> queue = [];

    public bool AddRestaurantToQueue(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete)
    {
        // A second request for an id still waiting gets false, and its callbacks are dropped.
        if (!queue.Add(restaurantId)) return false;
        Tween.Delay(0, () =>
        {
            // Removed before the callbacks run, so onComplete can queue the same restaurant again.
            queue.Remove(restaurantId);
            onStartDownload?.Invoke();
            onComplete?.Invoke(ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(restaurantId));
        }).InRealTime();
        return true;
    }

    public bool IsRestaurantDownloading(int restaurantId) => false;

    public bool IsRestaurantInQueue(int restaurantId) => queue.Contains(restaurantId);

    public float GetCurrentProgressCached(int restaurantId) => -1;

    public bool SubscribeRestaurantDownloadProgress(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete) => false;

    public bool UnsubscribeRestaurantDownloadProgress(int restaurantId) => false;
}
