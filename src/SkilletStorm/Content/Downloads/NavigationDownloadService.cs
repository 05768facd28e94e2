namespace RemoteFileSystem;

/// <summary>Downloads restaurants from the map, one after another. Each request is answered by the end of its download.</summary>
public partial interface NavigationDownloadService
{
    /// <summary>False for a restaurant that is on its way already.</summary>
    bool AddRestaurantToQueue(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete);

    bool IsRestaurantDownloading(int restaurantId);
    bool IsRestaurantInQueue(int restaurantId);

    /// <summary>From 0 to 1; -1 for a restaurant that is not being downloaded.</summary>
    float GetCurrentProgressCached(int restaurantId);

    /// <summary>A screen that opens during a download takes over its callbacks. False when there is none.</summary>
    bool SubscribeRestaurantDownloadProgress(int restaurantId, Action? onStartDownload, Action<float>? onProgress, Action<bool>? onComplete);

    /// <summary>The download goes on without anybody listening.</summary>
    bool UnsubscribeRestaurantDownloadProgress(int restaurantId);
}
