/*
 * Supplies the tour's own level goals. LoadFileData takes the stored copy or downloads a new one,
 * LoadWorldTourData parses the text into worldTourFileData, and GetLevelRow lays those goals over
 * the restaurant's row. Until a file is parsed, levels keep the restaurant's goals.
 */
using System.Collections;
using System.Text.Json;
using Gameplay;

namespace SkilletStorm;

// The tour has its own goals for its levels. They are downloaded once and stored.
public static partial class WorldTourManager
{
    const string FileVersion = "world_tour_ver";

    static DataManagerBase Versions => DataManager.GetDataModel().downloadKey;

    public static void LoadWorldTourData() => LoadFileData(text =>
    {
        if (string.IsNullOrEmpty(text))
        {
            StageLog.Info("The world tour's levels: text is EMPTY");
            return;
        }
        if (ReadLevels(text) is not { } file)
        {
            StageLog.Error("The world tour's levels cannot be read");
            return;
        }
        worldTourFileData = file;
        // Recorded only after a successful parse, so a failed download leaves the old number and a
        // newer version is asked for again.
        Versions.SetInt(FileVersion, file.file_version);
    });

    /// <summary>Enciphered, or as plain JSON. Null for what is neither.</summary>
    static WorldTourFileData? ReadLevels(string text)
    {
        // Leading blanks are ignored only for the test; text that does not start with a brace is
        // deciphered first.
        try { return Json.Read<WorldTourFileData>(text.TrimStart().StartsWith('{') ? text : EncryptUtils.DecryptStringDefault(text)); }
        catch (Exception exception) when (exception is JsonException or FormatException or System.Security.Cryptography.CryptographicException)
        {
            StageLog.Warning($"A file with the world tour's levels is damaged: {exception.Message}");
            return null;
        }
    }

    /// <summary>A copy that is old or damaged is fetched again.</summary>
    public static void LoadFileData(Action<string?> onLoaded)
    {
        if (event_data is not { } running) return;
        var path = GetFilePath(running.file_url ?? "");
        // Needs a recent enough version, an existing file and readable content, checked in that
        // order. Stored version 4 with 5 announced downloads again.
        if (Versions.GetInt(FileVersion) >= running.file_version && File.Exists(path) && File.ReadAllText(path) is var kept && ReadLevels(kept) != null) onLoaded(kept);
        else APIHandler.Instance.Run(DownloadFile(onLoaded));
    }

    /// <summary>
    /// The hash turns the address into a valid file name, and a changed address leads to a new
    /// file.
    /// </summary>
    public static string GetFilePath(string url) => Path.Combine(Files.Data, "world_tour", Md5Utils.CreateMD5Hash(url) + ".json");

    public static IEnumerator DownloadFile(Action<string?> onLoaded)
    {
        if (event_data?.file_url is not { Length: > 0 } url)
        {
            StageLog.Info("DownloadFile NULL");
            onLoaded(null);
            yield break;
        }
        using var call = WebCall.Get(url).Send();
        yield return call;
        if (call.Error != null || call.Text == "")
        {
            onLoaded(null);
            yield break;
        }
        // Handed over before it is stored, so a failed write does not withhold the levels now. The
        // text is kept as received, and ReadLevels checks it again on the next load.
        onLoaded(call.Text);
        var path = GetFilePath(url);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, call.Text);
    }

    public static GameplayDataRow? GetCustomGamePlayDataRow(int rest_id, int lvl, int tier) =>
        worldTourFileData?.data?.Find(row => row.rest_id == rest_id && row.level == lvl && row.tier == tier);

    /// <summary>A level as the tour plays it: that of the restaurant, with the tour's goal. Null where there is no such level.</summary>
    public static GameplayDataRow? GetLevelRow(int restaurant, int level, int tier)
    {
        // Works on a clone, since the goals below are written into the row.
        if (GameplayDataManager.Instance.GetNearestTier(restaurant, level, tier)?.CloneObject() is not { } row) return null;
        if (GetCustomGamePlayDataRow(restaurant, level, tier) is not { } own) return row;
        // Only -1 means "keep"; a 0 does replace. Own winScore 300 and timeLevel -1 over 200 and
        // 90 give 300 and 90.
        if (own.isFinish != -1) row.isFinish = own.isFinish;
        if (own.winScore != -1) row.winScore = own.winScore;
        if (own.timeCusWait != -1) row.timeCusWait = own.timeCusWait;
        if (own.timeLevel != -1) row.timeLevel = own.timeLevel;
        return row;
    }
}
