/*
 * Holds the shared state of restaurant downloads and the stored versions of keyed files. The map's
 * list has its running download in front, and RemoveCurrentIndex lets the next one move up; the
 * queue instead keeps its running restaurant apart, in currentRestIdDownloading. The methods here
 * only do the bookkeeping: callers start the downloads and must keep the queue and that field in
 * step.
 */
namespace SkilletStorm;

/// <summary>The restaurants that the map downloads outside the queue: one runs, the others wait. And what the older downloads remember.</summary>
public static partial class DownloadDefine
{
    /// <summary>The first is the one that runs.</summary>
    public static readonly List<int> ListIDDownloadMapRestaurant = [];

    public static List<int> listDownloadQueueRest { get; } = [];

    /// <summary>-1 when none is.</summary>
    public static int currentRestIdDownloading = -1;

    /// <summary>
    /// Static lists would otherwise outlive the stage. The versions belong to the data model and
    /// are left alone.
    /// </summary>
    static DownloadDefine() => StageHost.Stopped += () =>
    {
        ListIDDownloadMapRestaurant.Clear();
        listDownloadQueueRest.Clear();
        currentRestIdDownloading = -1;
    };

    /// <summary>The one that runs, or -1.</summary>
    public static int GetCurrentIndex() => ListIDDownloadMapRestaurant.Count == 0 ? -1 : ListIDDownloadMapRestaurant[0];

    public static bool CheckHasDownloadCurrentRes(int idRes) => ListIDDownloadMapRestaurant.Contains(idRes);

    public static void AddRestaurantToList(int idRes) => AddOnce(ListIDDownloadMapRestaurant, idRes, ListIDDownloadMapRestaurant.Count);

    /// <summary>
    /// With [5, 7] this leaves [7], and GetCurrentIndex then answers 7. An empty list stays as it
    /// is.
    /// </summary>
    public static void RemoveCurrentIndex()
    {
        if (ListIDDownloadMapRestaurant.Count > 0) ListIDDownloadMapRestaurant.RemoveAt(0);
    }

    public static void ClearListRestaurantDownload() => ListIDDownloadMapRestaurant.Clear();

    public static bool IsQueueDownload(int restId) => listDownloadQueueRest.Contains(restId);

    public static void AddToListQueueDownload(int restId) => AddOnce(listDownloadQueueRest, restId, listDownloadQueueRest.Count);

    /// <summary>
    /// One that already waits keeps its place: [3, 4] stays the same for 4, but becomes [5, 3, 4]
    /// for 5.
    /// </summary>
    public static void AddFirstQueueDownload(int restId) => AddOnce(listDownloadQueueRest, restId, 0);

    public static void RemoveFromListQueueDownload(int restId) => listDownloadQueueRest.Remove(restId);

    public static void ClearListQueueDownload() => listDownloadQueueRest.Clear();

    public static void SetCurrentRestDownloading(int restId) => currentRestIdDownloading = restId;

    public static void ResetCurrentRestDownloading() => currentRestIdDownloading = -1;

    // The versions of files by their keys.

    /// <summary>What a file without a record counts as.</summary>
    const int FirstVersion = 200010200;

    public static int GetFileVersionDownloaded(string nameKey) => DataManager.GetDataModel().downloadKey.GetInt(nameKey);

    /// <summary>
    /// A record of 0 is treated as none, so writing 0 brings a file back to FirstVersion.
    /// </summary>
    public static int GetFileVersionInDevice(string nameKey) => GetFileVersionDownloaded(nameKey) is var version and not 0 ? version : FirstVersion;

    /// <summary>
    /// Looks at the raw record, since the version in the device is above 0 even for a file never
    /// downloaded.
    /// </summary>
    public static bool IsHaveDownloadedFile(string nameKey) => GetFileVersionDownloaded(nameKey) > 0;

    public static void SetFileVersionInLocal(string keyName, int version) => DataManager.GetDataModel().downloadKey.SetInt(keyName, version);

    static void AddOnce(List<int> list, int restaurant, int at)
    {
        if (!list.Contains(restaurant)) list.Insert(at, restaurant);
    }
}
