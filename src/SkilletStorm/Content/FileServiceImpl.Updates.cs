/*
 * Compares the versions in the current manifest with those on this device and picks what has to be
 * downloaded. For loading and restaurant files the build's copy counts as a version; for a holiday
 * only a downloaded one does; the files of the other two kinds of events are picked only when an
 * older version was downloaded before. The pack methods then look for archives that can stand for
 * such a list. Nothing here downloads a file or saves a version, and without a manifest the lists
 * of needed files are empty.
 */
namespace RemoteFileSystem;

// Which files of the manifest are newer than those here.
public sealed partial class FileServiceImpl
{
    public RemoteRestaurantMeta[] GetRestaurantMetas() => remoteFileMetas?.Restaurants ?? [];

    public List<RemoteFileMeta> GetFileNeedDownloadInLoading() =>
        [.. (remoteFileMetas?.Loadings ?? []).Where(file => RemoteFileMetaValidator.Validate(file) && IsOutdated(file))];

    public List<RestaurantRemoteFileMeta> GetRestaurantFileMetasNeedDownload(int restaurantId) =>
        GetRestaurantFileMetasNeedDownload(remoteFileMetas?.GetRestaurantMeta(restaurantId));

    /// <summary>
    /// A null restaurant gives an empty list. The files' own versions decide here, not the
    /// restaurant's.
    /// </summary>
    public List<RestaurantRemoteFileMeta> GetRestaurantFileMetasNeedDownload(RemoteRestaurantMeta? remoteRestaurantMeta) =>
        [.. (remoteRestaurantMeta?.FileMetas ?? []).Where(IsOutdated)];

    /// <summary>
    /// The restaurants to bring up to date before the map shows: the one played last, and those whose pictures stay as they are.
    /// </summary>
    public List<RemoteRestaurantMeta> GetRestaurantsNeedDownloadInLoading()
    {
        var lastPlayed = Settings.GetInt(DataKey.LatestPlayedRestaurant);
        List<RemoteRestaurantMeta> restaurants = [];
        foreach (var restaurant in GetRestaurantMetas())
        {
            // A restaurant that is not on the device yet is left out, since this step only renews
            // what can be played already.
            if (!IsRestaurantReadyToPlay(restaurant.Id)) continue;
            var files = GetRestaurantFileMetasNeedDownload(restaurant);
            // With restaurant 3 played last, any outdated file is enough to take it, while
            // restaurant 5 is taken only if none of its outdated files has IsAssets set.
            if (files.Count > 0 && (restaurant.Id == lastPlayed || !files.Exists(file => file.IsAssets))) restaurants.Add(restaurant);
        }
        return restaurants;
    }

    public List<RemoteFileMeta> GetTsmFileNeedDownloadInLoading() => DownloadedAndOutdated(remoteFileMetas?.TsmEvents);

    public List<RemoteFileMeta> GetRoyalPassEventNeedDownloadInLoading() => DownloadedAndOutdated(remoteFileMetas?.RoyalPassEvents);

    /// <summary>A holiday's file comes at the first start already.</summary>
    public List<RemoteFileMeta> GetHolidayFileNeedDownloadInLoading(string id) =>
        Array.Find(remoteFileMetas?.HolidayEvents ?? [], file => file.Id == id && RemoteFileMetaValidator.Validate(file)) is { } file
        && GetVersionFileDownloaded(id) < file.Version ? [file] : [];

    public RemoteFileMeta? GetRemoteMetaTsmEvent(string id) => Array.Find(remoteFileMetas?.TsmEvents ?? [], file => file.Id == id);

    public RemoteFileMeta? GetRemoteFileMetaHolidayEvent(string id) => Array.Find(remoteFileMetas?.HolidayEvents ?? [], file => file.Id == id);

    public int GetRemoteHolidayEventFileVersion(string id) => GetRemoteFileMetaHolidayEvent(id)?.Version ?? 0;

    /// <summary>
    /// An id that the manifest does not list gives false, even if a copy was downloaded earlier.
    /// </summary>
    public bool IsHolidayEventFileLatestVersionDownloaded(string id) =>
        GetRemoteFileMetaHolidayEvent(id) is { } file && GetVersionFileDownloaded(id) >= file.Version;

    /// <summary>
    /// Validation is part of the search, so an entry that fails it counts as absent, for the
    /// existence check below too.
    /// </summary>
    public RemoteFileMeta? GetRemoteFileMetaRoyalPassEvent(string id) =>
        Array.Find(remoteFileMetas?.RoyalPassEvents ?? [], file => file.Id == id && RemoteFileMetaValidator.Validate(file));

    public bool IsRemoteFileMetaRoyalPassEventExist(string id) => GetRemoteFileMetaRoyalPassEvent(id) != null;

    /// <summary>Puts an archive in the place of the files that it carries, when all of them are needed in just those versions.</summary>
    public List<RemoteFileMeta> TryReplaceFilesWithPack(List<RemoteFileMeta> files)
    {
        if (remoteFileMetas == null) return files;
        // ToDictionary throws on a repeated id, so the list must name each file once.
        var needed = files.ToDictionary(file => file.Id);
        foreach (var pack in remoteFileMetas.Packs)
        {
            // Packs are tried in manifest order, each against what the earlier ones left. If A, B
            // and C are needed and a pack carries A and B, C and the pack remain, and a later pack
            // with A no longer fits. The count is checked because TrueForAll is true for an empty
            // list, which would add an empty pack.
            if (pack.Contents.Count == 0 || !pack.Contents.TrueForAll(item => IsIn(needed, item))) continue;
            foreach (var item in pack.Contents) needed.Remove(item.Id);
            needed[pack.Id] = pack;
        }
        return [.. needed.Values];
    }

    /// <summary>The archive that carries exactly these files.</summary>
    public PackFileMeta? FindPackForAllFiles(List<RemoteFileMeta> files)
    {
        var needed = files.ToDictionary(file => file.Id);
        // Equal counts are needed besides the matches: for three needed files, a pack with two of
        // them would otherwise pass.
        return Array.Find(remoteFileMetas?.Packs ?? [], pack => pack.Contents.Count == files.Count && pack.Contents.TrueForAll(item => IsIn(needed, item)));
    }

    /// <summary>
    /// Versions must be equal; a pack with a newer or older version of the file does not count.
    /// </summary>
    static bool IsIn(Dictionary<string, RemoteFileMeta> needed, PackFileContentItemMeta item) =>
        needed.TryGetValue(item.Id, out var file) && file.Version == item.Version;

    /// <summary>
    /// A file with no copy here has version 0, so any positive version in the manifest makes it
    /// outdated.
    /// </summary>
    bool IsOutdated(RemoteFileMeta file) => GetVersionInDevice(file.Id) < file.Version;

    /// <summary>An event's files are first downloaded from its own screen.</summary>
    List<RemoteFileMeta> DownloadedAndOutdated(RemoteFileMeta[]? files) =>
        [.. (files ?? []).Where(file => RemoteFileMetaValidator.Validate(file) && GetVersionFileDownloaded(file.Id) is var version and > 0
            && version < file.Version)];
}
