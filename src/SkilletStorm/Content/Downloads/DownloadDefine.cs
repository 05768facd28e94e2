namespace SkilletStorm;

/// <summary>The restaurants that the map downloads outside the queue: one runs, the others wait. And what the older downloads remember.</summary>
public static partial class DownloadDefine
{
    static readonly List<int> running = [], waiting = [];

    /// <summary>-1 when none is.</summary>
    public static int currentRestIdDownloading = -1;

    static DownloadDefine() => StageHost.Stopped += () =>
    {
        running.Clear();
        waiting.Clear();
        currentRestIdDownloading = -1;
    };

    /// <summary>The one that runs, or -1.</summary>
    public static int GetCurrentIndex() => running.Count == 0 ? -1 : running[0];

    public static bool CheckHasDownloadCurrentRes(int idRes) => running.Contains(idRes);

    public static void AddRestaurantToList(int idRes) => AddOnce(running, idRes, running.Count);

    public static void RemoveCurrentIndex()
    {
        if (running.Count > 0) running.RemoveAt(0);
    }

    public static void ClearListRestaurantDownload() => running.Clear();

    public static bool IsQueueDownload(int restId) => waiting.Contains(restId);

    public static void AddToListQueueDownload(int restId) => AddOnce(waiting, restId, waiting.Count);

    public static void AddFirstQueueDownload(int restId) => AddOnce(waiting, restId, 0);

    public static void RemoveFromListQueueDownload(int restId) => waiting.Remove(restId);

    public static void ResetCurrentRestDownloading() => currentRestIdDownloading = -1;

    // The versions of files by their keys.

    /// <summary>What a file without a record counts as.</summary>
    const int FirstVersion = 200010200;

    public static int GetFileVersionDownloaded(string nameKey) => DataManager.GetDataModel().downloadKey.GetInt(nameKey);

    public static int GetFileVersionInDevice(string nameKey) => GetFileVersionDownloaded(nameKey) is var version and not 0 ? version : FirstVersion;

    public static bool IsHaveDownloadedFile(string nameKey) => GetFileVersionDownloaded(nameKey) > 0;

    public static void SetFileVersionInLocal(string keyName, int version) => DataManager.GetDataModel().downloadKey.SetInt(keyName, version);

    static void AddOnce(List<int> list, int restaurant, int at)
    {
        if (!list.Contains(restaurant)) list.Insert(at, restaurant);
    }
}
