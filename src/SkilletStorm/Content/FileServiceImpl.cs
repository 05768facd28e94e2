namespace RemoteFileSystem;

/// <summary>The manifests of the files in the build and of those to download.</summary>
public sealed partial class FileServiceImpl : FileService
{
    /// <summary>The version of the manifest in the build. Only a newer one is fetched, or read from the device.</summary>
    public const int INBUILD_REMOTE_METAS_VERSION = 140000;
    const string PATH_LOCAL_REMOTE_METAS_FILE = "remote_metas.txt", PATH_RESOURCE_REMOTE_METAS_FILE = "remote_metas";

    RemoteFileMetas? remoteFileMetas;
    Dictionary<string, RemoteFileMeta> remoteFileMetasDict = [];
    InBuildFileMetas? inBuildFileMetas;
    Dictionary<string, InBuildFileMeta> inBuildFileMetasDict = [];
    HashSet<string> oldEcoDefines = [];

    /// <summary>Reads which files came with the game. Without them nothing else can be read.</summary>
    public bool LoadInBuildFileMetas()
    {
        if (ReadResource<InBuildFileMetas>("metas") is not { } metas) return false;
        Dictionary<string, InBuildFileMeta> index = [];
        foreach (var file in metas.Loadings.Concat(metas.Restaurants.SelectMany(restaurant => restaurant.FileMetas)))
        {
            if (index.TryAdd(file.Id, file)) continue;
            StageLog.Error($"The build lists the file {file.Id} twice");
            return false;
        }
        inBuildFileMetas = metas;
        inBuildFileMetasDict = index;
        return true;
    }

    public bool LoadOldEcoDefines()
    {
        if (ReadResource<HashSet<string>>("old_eco_defines") is not { } defines) return false;
        oldEcoDefines = defines;
        return true;
    }

    /// <summary>Works with the manifest that came with the game.</summary>
    public void TryGetRemoteFileMetasInBuild(Action<bool>? onFinish) => onFinish?.Invoke(Use(ReadResource<RemoteFileMetas>(PATH_RESOURCE_REMOTE_METAS_FILE)));

    /// <summary>Works with the manifest downloaded last, or with that of the build when there is none or it is damaged.</summary>
    public bool UseRemoteFileMetasFromDevice() => Use(ReadRemoteFileMetasFromDevice());

    public int GetVersionRootRemoteFileMeta() => Versions.GetInt(PATH_LOCAL_REMOTE_METAS_FILE, 0);

    public void SaveVersionRootRemoteFileMeta(int version) => Versions.SetInt(PATH_LOCAL_REMOTE_METAS_FILE, version);

    RemoteFileMetas? ReadRemoteFileMetasFromDevice()
    {
        var path = Path.Combine(Files.Data, PATH_LOCAL_REMOTE_METAS_FILE);
        if (GetVersionRootRemoteFileMeta() > INBUILD_REMOTE_METAS_VERSION && File.Exists(path))
        {
            try
            {
                if (Json.Read<RemoteFileMetas>(File.ReadAllText(path)) is { } metas && IndexOf(metas) != null) return metas;
            }
            catch (Exception exception)
            {
                StageLog.Warning($"The downloaded manifest cannot be read: {exception.Message}");
            }
            // Forget its version, so that the next start fetches it again.
            SaveVersionRootRemoteFileMeta(0);
        }
        return ReadResource<RemoteFileMetas>(PATH_RESOURCE_REMOTE_METAS_FILE);
    }

    /// <summary>Makes a manifest the current one. Nothing, or one that repeats a file, leaves the previous one in use.</summary>
    bool Use(RemoteFileMetas? metas)
    {
        if (metas == null || IndexOf(metas) is not { } index) return false;
        remoteFileMetas = metas;
        remoteFileMetasDict = index;
        return true;
    }

    static Dictionary<string, RemoteFileMeta>? IndexOf(RemoteFileMetas metas)
    {
        Dictionary<string, RemoteFileMeta> index = [];
        foreach (var file in metas.Loadings.Concat(metas.Restaurants.SelectMany(restaurant => restaurant.FileMetas)).Concat(metas.TsmEvents))
        {
            if (index.TryAdd(file.Id, file)) continue;
            StageLog.Warning($"The manifest lists the file {file.Id} twice and is not used");
            return null;
        }
        foreach (var file in metas.HolidayEvents.Concat(metas.RoyalPassEvents)) index[file.Id] = file;
        return index;
    }

    internal static T? ReadResource<T>(string name) where T : class
    {
        if (Content.Get<string>(name) is not { } text)
        {
            StageLog.Error($"\"{name}\" is missing in the build");
            return null;
        }
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception exception)
        {
            StageLog.Error($"\"{name}\" in the build cannot be read: {exception.Message}");
            return null;
        }
    }
}
