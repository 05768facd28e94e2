/*
 * Finds out which keyed files have to be downloaded. The remote configuration tells where the list
 * lies on the device; that list is read, or the build's one in its place, and FileConfiguresFilter
 * keeps what is newer than the stored versions and within the player's reach.
 * TryLoadRemoteFileConfigureFromDisk runs the last steps and reports through one of two callbacks.
 * Reading goes through ReadList, which turns missing text and the expected failures into null.
 */
namespace SkilletStorm;

// The list in which the older downloads describe their files, by key.
public static partial class DownloadDefine
{
    public const string REMOTE_KEY = "RemoteConfigure", REMOTE_FILE_NAME = "remote_configure.json";
    const string LIVE_REMOTE_KEY_ANDROID_OLD = "configure_db_version_android_LIVE", LIVE_REMOTE_KEY_ANDROID_NEW = "configure_db_version_android_LIVE_NEW_USER";

    public static string GetRemoteNameByEnvironment() => GameUtils.IsNewUserEconomy() ? LIVE_REMOTE_KEY_ANDROID_NEW : LIVE_REMOTE_KEY_ANDROID_OLD;

    /// <summary>Where the list itself lies on the device; null when the remote configuration does not say.</summary>
    public static FileConfigure? TryGetRemoteConfigureMetaFromRemoteConfig() =>
        ReadList(() => FirebaseController.GetRemoteConfigValue(GetRemoteNameByEnvironment()))?.GetValueOrDefault(REMOTE_KEY);

    /// <summary>The list on the device if it is sound, else that of the build.</summary>
    public static Dictionary<string, FileConfigure>? TryLoadFileRemoteConfigure(FileConfigure? fileRemoteConfigureMeta) =>
        FileConfigureValidator.ValidateFileConfigure(fileRemoteConfigureMeta)
        && Files.Inside(Files.Data, $"{fileRemoteConfigureMeta!.save_path}/{fileRemoteConfigureMeta.name_file}") is { } path && File.Exists(path)
        && LoadFileRemoteConfigureFromPath(path) is { } list ? list : LoadFileRemoteConfigureFromLocal();

    /// <summary>
    /// Null for an unreadable list as well as an invalid one, so that TryLoadFileRemoteConfigure
    /// can fall back on one test.
    /// </summary>
    public static Dictionary<string, FileConfigure>? LoadFileRemoteConfigureFromPath(string pathRead) =>
        ReadList(() => File.ReadAllText(pathRead)) is var list && FileConfigureValidator.ValidateFileConfigures(list) ? list : null;

    /// <summary>
    /// The resource is named without its extension, as in "JsonConfigureV2/remote_configure".
    /// Validation is left to the caller.
    /// </summary>
    public static Dictionary<string, FileConfigure>? LoadFileRemoteConfigureFromLocal() => ReadList(() =>
        Content.Get<string>($"{(GameUtils.IsNewUserEconomy() ? "JsonConfigureV2" : "JsonConfigure")}/{Path.GetFileNameWithoutExtension(REMOTE_FILE_NAME)}"));

    /// <summary>The files that are newer than those here, and that the player has come far enough to need. Null for a faulty list.</summary>
    public static Dictionary<string, FileConfigure>? FileConfiguresFilter(Dictionary<string, FileConfigure>? fileConfigures)
    {
        // Has to come first: the query below relies on a list that isn't null.
        if (!FileConfigureValidator.ValidateFileConfigures(fileConfigures)) return null;
        var (current, isNew) = (GetCurrentRestaurantId(), GameStartPoint.IsInstanced && GameStartPoint.Instance.IsFirstTimeUser);
        // A file without a record counts as FirstVersion, 200010200, so version 200010200 is left
        // out and 200010201 is taken. With restaurant 2 as the newest, an entry whose res is 3
        // waits. A first-time user gets only entries marked for him.
        return fileConfigures!.Where(entry => (!isNew || entry.Value.is_apply_firstime_user) && GetFileVersionInDevice(entry.Key) < entry.Value.version
            && current >= entry.Value.res).ToDictionary();
    }

    public static void TryLoadRemoteFileConfigureFromDisk(FileConfigure? fileRemoteConfigureMeta, Action<Dictionary<string, FileConfigure>>? onCompleteNeedDownload,
        Action? onCompleteNoDownload)
    {
        // A faulty list (null) and one with nothing to fetch both end in onCompleteNoDownload.
        if (FileConfiguresFilter(TryLoadFileRemoteConfigure(fileRemoteConfigureMeta)) is { Count: > 0 } needed) onCompleteNeedDownload?.Invoke(needed);
        else onCompleteNoDownload?.Invoke();
    }

    /// <summary>
    /// Without a DataManager the answer is 1, so the filter passes no file whose res is higher.
    /// </summary>
    public static int GetCurrentRestaurantId() => DataManager.IsInstanced ? DataManager.GetInstance().GetNewestResId() : 1;

    /// <summary>Everything of the list counts as never downloaded.</summary>
    public static void ClearListFileConfigureVersion()
    {
        if (TryLoadFileRemoteConfigure(TryGetRemoteConfigureMetaFromRemoteConfig()) is not { } list)
        {
            StageLog.Info("[DownloadDefine] ClearListFileConfigureVersion 1");
            return;
        }
        // Asks for the raw record, because GetFileVersionInDevice never gives 0. The two added
        // keys are reset whether or not the list has them.
        foreach (var key in list.Keys.Where(key => GetFileVersionDownloaded(key) != 0).Concat([REMOTE_KEY, "GameConfigure"])) SetFileVersionInLocal(key, 0);
    }

    static Dictionary<string, FileConfigure>? ReadList(Func<string?> read)
    {
        // The delegate is called inside the try, so that failures of reading are caught along with
        // those of parsing. Other kinds of exception reach the caller.
        try { return read() is { Length: > 0 } text ? Json.Read<Dictionary<string, FileConfigure>>(text) : null; }
        catch (Exception e) when (e is System.Text.Json.JsonException or IOException or UnauthorizedAccessException)
        {
            StageLog.Warning("A list of files cannot be read: " + e.Message);
            return null;
        }
    }
}
