namespace RemoteFileSystem;

// Reading the data files. Each is enciphered JSON.
public sealed partial class FileServiceImpl
{
    public enum FileLocate
    {
        InBuild = 0,
        Remote = 1,
    }

    /// <summary>Where the newer copy is. A downloaded file that the manifest no longer lists is never read.</summary>
    public FileLocate CheckFileLocate(string id) =>
        remoteFileMetasDict.ContainsKey(id) && GetVersionFileDownloaded(id) is var version and > 0 && version > GetVersionInBuild(id)
            ? FileLocate.Remote
            : FileLocate.InBuild;

    public string? GetFilePath(string id)
    {
        if (CheckFileLocate(id) == FileLocate.Remote && DownloadedPath(id) is { } path) return path;
        return inBuildFileMetasDict.TryGetValue(id, out InBuildFileMeta? meta) ? GetFilePathInBuild(meta) : null;
    }

    public string GetFilePathInBuild(InBuildFileMeta meta)
    {
        var name = ResolveNewOldEcoFileName(meta.Id, meta.FileName);
        return meta.Locate == FileLocateInDevice.Resource
            ? $"{meta.InBuildPath}/{Path.GetFileNameWithoutExtension(name)}"
            : Path.Combine(Files.Build, meta.InBuildPath, name);
    }

    public InBuildFileMeta? GetInBuildFileMeta(string id) => inBuildFileMetasDict.GetValueOrDefault(id);

    public bool HasOldEcoFile(string id) => oldEcoDefines.Contains(id);

    public string GetOldNameFile(string fileName) => "old_" + fileName;

    public string GetPrefixRestaurantFile(int restaurantId) => $"Restaurant_{DataUtils.Key(restaurantId)}/";

    /// <summary>
    /// Reads a data file, the downloaded copy when it is newer. A copy that is gone or damaged gives the one of the build, and marks
    /// the configuration dirty, so that all tables come from the build together. An unknown id gives nothing.
    /// </summary>
    public T? LoadJsonFile<T>(string id)
    {
        if (CheckFileLocate(id) == FileLocate.Remote)
        {
            if (Read(id, true, () => DownloadedPath(id) is { } path ? File.ReadAllText(path) : null, out T? downloaded)) return downloaded;
            SaveVersionInDevice(id, 0); // so the next start fetches it again
            GameConfigManager.MarkDirty = true;
        }
        if (!inBuildFileMetasDict.ContainsKey(id)) return default;
        if (Read(id, false, () => LoadTextFileInBuild(id), out T? built)) return built;
        GameConfigManager.MarkDirty = true;
        return default;
    }

    public T? LoadJsonFileInBuild<T>(string id) => Read(id, false, () => LoadTextFileInBuild(id), out T? built) ? built : default;

    /// <summary>The enciphered text of the copy in the build.</summary>
    public string? LoadTextFileInBuild(string id)
    {
        if (!inBuildFileMetasDict.TryGetValue(id, out InBuildFileMeta? meta)) return null;
        var path = GetFilePathInBuild(meta);
        return meta.Locate == FileLocateInDevice.Resource ? Content.Get<string>(path) : File.ReadAllText(path);
    }

    public void TakeTestersCopy(string id, string folder, string text)
    {
        if (!remoteFileMetasDict.TryGetValue(id, out var meta))
            remoteFileMetasDict[id] = meta = new() { Id = id, FileName = Path.GetFileName(id), SavePath = folder };
        var path = RemoteFileMetaValidator.PathOf(meta, ResolveNewOldEcoFileName(id, meta.FileName ?? "")) ?? throw new IOException($"{id} would leave the data folder");
        Hearthkit.Utilities.WriteAllText(path, text, true);
        if (GetVersionFileDownloaded(id) <= GetVersionInBuild(id)) SaveVersionInDevice(id, Math.Max(2, GetVersionInBuild(id) + 1));
    }

    static bool Read<T>(string id, bool isDownloaded, Func<string?> read, out T? data)
    {
        data = default;
        string fault;
        try
        {
            var text = read();
            if (!string.IsNullOrEmpty(text))
            {
                data = Json.Read<T>(EncryptUtils.DecryptStringDefault(text));
                if (data != null) return true;
            }
            fault = "it is missing or empty";
        }
        catch (Exception exception)
        {
            fault = exception.Message;
        }
        if (isDownloaded) StageLog.Warning($"The downloaded {id} cannot be read, the one of the build is used: {fault}");
        else StageLog.Error($"{id} cannot be read from the build: {fault}");
        return false;
    }

    string? DownloadedPath(string id)
    {
        var meta = remoteFileMetasDict[id];
        return RemoteFileMetaValidator.PathOf(meta, ResolveNewOldEcoFileName(id, meta.FileName ?? "")) is { } path && File.Exists(path) ? path : null;
    }

    string ResolveNewOldEcoFileName(string id, string fileName) =>
        !GameUtils.IsNewUserEconomy() && HasOldEcoFile(id) ? GetOldNameFile(fileName) : fileName;
}
