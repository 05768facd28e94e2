namespace RemoteFileSystem;

/// <summary>
/// Knows every data file of the game: the copy in the build, the downloaded copy and which of them is newer.
/// A file's id is its name ("table_global.json"), for a restaurant's file with "Restaurant_3/" before it.
/// </summary>
public partial interface FileService
{
    bool LoadOldEcoDefines();
    bool LoadInBuildFileMetas();
    void TryGetRemoteFileMetasInBuild(Action<bool>? onFinish);

    int GetVersionInDevice(string id);
    int GetVersionFileDownloaded(string id);
    int GetVersionInBuild(string id);
    bool IsFileDownloaded(string id);
    bool IsFileExistInDevice(string id);
    void SaveVersionInDevice(string id, int version);

    string? GetFilePath(string id);
    string GetFilePathInBuild(InBuildFileMeta meta);
    FileServiceImpl.FileLocate CheckFileLocate(string id);
    InBuildFileMeta? GetInBuildFileMeta(string id);
    T? LoadJsonFile<T>(string id);
    T? LoadJsonFileInBuild<T>(string id);

    /// <summary>The enciphered text of the copy in the build.</summary>
    string? LoadTextFileInBuild(string id);

    /// <summary>Puts a tester's file in the place of the one of the build. What the manifest does not list holds until the game ends.</summary>
    /// <param name="folder">Where it is kept, seen from the data folder.</param>
    void TakeTestersCopy(string id, string folder, string text);
    bool HasOldEcoFile(string id);
    string GetOldNameFile(string fileName);
    string GetPrefixRestaurantFile(int restaurantId);

    bool IsRestaurantNeedUpdate(int restaurantId);
    bool IsRestaurantReadyToPlay(int restaurantId);
    int GetRestaurantVersionInDevice(int restaurantId);
    int GetRestaurantVersionInRemote(int restaurantId);
    void SaveRestaurantVersionInDevice(int restaurantId, int version);
    RemoteRestaurantMeta[] GetRestaurantMetas();
    List<RestaurantRemoteFileMeta> GetRestaurantFileMetasNeedDownload(int restaurantId);
    List<RestaurantRemoteFileMeta> GetRestaurantFileMetasNeedDownload(RemoteRestaurantMeta? remoteRestaurantMeta);
    void ClearVersionAllRestaurants();
    void ClearVersionAllFileInLoading();

    List<RemoteFileMeta> GetFileNeedDownloadInLoading();
    List<RemoteRestaurantMeta> GetRestaurantsNeedDownloadInLoading();
    List<RemoteFileMeta> GetTsmFileNeedDownloadInLoading();
    List<RemoteFileMeta> GetHolidayFileNeedDownloadInLoading(string id);
    List<RemoteFileMeta> GetRoyalPassEventNeedDownloadInLoading();
    List<RemoteFileMeta> TryReplaceFilesWithPack(List<RemoteFileMeta> files);
    PackFileMeta? FindPackForAllFiles(List<RemoteFileMeta> files);

    RemoteFileMeta? GetRemoteMetaTsmEvent(string id);
    RemoteFileMeta? GetRemoteFileMetaHolidayEvent(string id);
    int GetRemoteHolidayEventFileVersion(string id);
    bool IsHolidayEventFileLatestVersionDownloaded(string id);
    RemoteFileMeta? GetRemoteFileMetaRoyalPassEvent(string id);
    bool IsRemoteFileMetaRoyalPassEventExist(string id);
}
