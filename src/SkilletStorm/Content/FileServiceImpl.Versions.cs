/*
 * Keeps the version numbers of downloads in one store, under the file's id or a restaurant's key.
 * A number of 0 means that nothing was downloaded, and the device version then comes from the
 * build's manifest. A restaurant has a number of its own besides those of its files, so the two
 * are saved separately. Only numbers change here; the files on disk are not touched.
 */
namespace RemoteFileSystem;

// The versions of what is on this device. They belong to the device and travel nowhere.
public sealed partial class FileServiceImpl
{
    static DataManagerBase Versions => DataManager.GetDataModel().downloadKey;

    public int GetVersionFileDownloaded(string id) => Versions.GetInt(id);

    public int GetVersionInBuild(string id) => inBuildFileMetasDict.GetValueOrDefault(id)?.Version ?? 0;

    /// <summary>
    /// Any downloaded number other than 0 is taken without comparing: 5 downloaded and 7 in the
    /// build give 5. CheckFileLocate does the comparing when a file is read.
    /// </summary>
    public int GetVersionInDevice(string id) => GetVersionFileDownloaded(id) is var downloaded and not 0 ? downloaded : GetVersionInBuild(id);

    public bool IsFileDownloaded(string id) => GetVersionFileDownloaded(id) > 0;

    public bool IsFileExistInDevice(string id) => inBuildFileMetasDict.ContainsKey(id) || IsFileDownloaded(id);

    public void SaveVersionInDevice(string id, int version) => Versions.SetInt(id, version);

    public int GetRestaurantVersionInDevice(int restaurantId) =>
        Versions.GetInt(KeyOf(restaurantId)) is var downloaded and not 0 ? downloaded : inBuildFileMetas?.GetRestaurantMeta(restaurantId)?.Version ?? 0;

    public int GetRestaurantVersionInRemote(int restaurantId) => remoteFileMetas?.GetRestaurantMeta(restaurantId)?.Version ?? 0;

    /// <summary>Whether the restaurant's files are here, from the build or downloaded.</summary>
    public bool IsRestaurantReadyToPlay(int restaurantId) => GetRestaurantVersionInDevice(restaurantId) > 0;

    /// <summary>
    /// Version 0 is a restaurant not here yet, which is no update. With 3 here, 4 in the manifest
    /// gives true and 3 gives false.
    /// </summary>
    public bool IsRestaurantNeedUpdate(int restaurantId) =>
        GetRestaurantVersionInDevice(restaurantId) is var version and >= 1 && version < GetRestaurantVersionInRemote(restaurantId);

    public void SaveRestaurantVersionInDevice(int restaurantId, int version) => Versions.SetInt(KeyOf(restaurantId), version);

    /// <summary>The device falls back to what came with the game.</summary>
    public void ClearVersionAllRestaurants()
    {
        // Goes by the current manifest, so a restaurant that it does not list keeps its numbers.
        foreach (var restaurant in GetRestaurantMetas())
        {
            SaveRestaurantVersionInDevice(restaurant.Id, 0);
            foreach (RemoteFileMeta file in restaurant.FileMetas) SaveVersionInDevice(file.Id, 0);
        }
    }

    public void ClearVersionAllFileInLoading()
    {
        foreach (var file in remoteFileMetas?.Loadings ?? []) SaveVersionInDevice(file.Id, 0);
    }

    static string KeyOf(int restaurantId) => "restaurant_" + DataUtils.Key(restaurantId);
}
