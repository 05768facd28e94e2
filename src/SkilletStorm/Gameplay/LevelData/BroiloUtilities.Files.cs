using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Hearthkit;

namespace Gameplay;

// The files of restaurants: how the game reads them, and where developers put their own.
public static partial class BroiloUtilities
{
    public const string GAMEPLAY_FILE_VERSION_FORMAT = "{0}/{1}/{2}v{3}";

    /// <summary>A data file of a restaurant, 0 for one that all share; null when it is missing or damaged.</summary>
    /// <param name="name">Without its extension.</param>
    public static T? ReadFile<T>(int restaurant, string name) where T : class
    {
        var id = FileId(restaurant, name);
        if (!DebugGo.IsInstanced) return Cores.ServiceContainer.Instance.FileService.LoadJsonFile<T>(id);
        // A level started by hand plays what lies in the folders of the device, whatever its version.
        var path = (restaurant > 0 ? GetRestaurantFolderPath(restaurant, true, false) : GetGeneralFolderPath(true, false)) + name + DATA_EXTENSION;
        DebugGo.CopyFromBuild(id, path);
        if (!File.Exists(path)) throw new InvalidDataException($"File not found: {path}");
        var text = File.ReadAllText(path);
        return Json.Read<T>(text.AsSpan().TrimStart() is ['{' or '[', ..] ? text : EncryptUtils.DecryptStringDefault(text));
    }

    /// <summary>The name of that file for the file service and for messages.</summary>
    public static string FileId(int restaurant, string name) =>
        (restaurant > 0 ? LoadRestaurantManager.GetFileId(restaurant, name) : name) + DATA_EXTENSION;

    // Folders on the device

    public static string GetRestaurantFolderPath(int rest, bool withSeparator, bool fromResources) =>
        Folder(fromResources, withSeparator, RESTAURANT_RESOURCES_FOLDER_NAME, RESTAURANT_RESOURCE_FOLDER_PREFIX + rest);

    public static string GetCustomerFolderPath(bool withSeparator) =>
        Folder(LoadRestaurantManager.IsInstanced && !AssetBundleGamePlay.CheckHasBundleCustomer(), withSeparator, CUSTOMER_RESOURCES_FOLDER_NAME);

    public static string GetGeneralFolderPath(bool withSeparator) =>
        GetGeneralFolderPath(withSeparator, LoadRestaurantManager.IsInstanced && !AssetBundleGamePlay.CheckHasBundleGeneral());

    public static string GetGeneralFolderPath(bool withSeparator, bool fromResources) => Folder(fromResources, withSeparator, GENERAL_RESOURCES_FOLDER_NAME);

    static string Folder(bool fromResources, bool withSeparator, params string[] names) =>
        Path.Combine([fromResources ? Utilities.GetDownloadedFolderPath_Resources() : Utilities.GetDownloadedFolderPath(), .. names])
        + (withSeparator ? Path.DirectorySeparatorChar : "");

    // Versions of files: the day and a number, as in "19/12/2026v4"

    public static string CreateVersionText(int version) =>
        string.Format(CultureInfo.InvariantCulture, GAMEPLAY_FILE_VERSION_FORMAT, Clock.Local.Day, Clock.Local.Month, Clock.Local.Year, version);

    /// <summary>The version that follows another.</summary>
    public static string CreateVersionText(string? previous)
    {
        if (string.IsNullOrEmpty(previous)) return CreateVersionText(0);
        if (previous.Split('v') is [_, var number, ..] && int.TryParse(number, CultureInfo.InvariantCulture, out var version))
            return CreateVersionText(version + 1);
        StageLog.Error($"This is no version: {previous}");
        return CreateVersionText(0);
    }

    /// <summary>The key "fileVersion" with its value, cut out of a file that need not be sound; empty without one.</summary>
    public static string ReadFileVersionRaw(string? json) => FileVersion().Match(json ?? "").Value;

    [GeneratedRegex("""fileVersion(?:[^"]*"){3}""")]
    private static partial Regex FileVersion();

    // The player's settings, to look into somebody else's trouble

    public enum TheType { None, String, Int, Float, _Count }

    public record struct PlayerPrefPair(TheType Type, string Key, JsonElement Value);

    /// <summary>Takes over the settings on the clipboard. Only for testers.</summary>
    public static void RestorePref()
    {
        if (!GameManager.IsTester) return;
        foreach (var (type, key, value) in Utilities.SafeJsonDeserializeObject<PlayerPrefPair[]>(Utilities.Clipboard) ?? [])
        {
            var text = value.ToString();
            if (type == TheType.String) Settings.Set(key, text);
            else if (type == TheType.Int) Settings.Set(key, int.Parse(text, CultureInfo.InvariantCulture));
            else if (type == TheType.Float) Settings.Set(key, float.Parse(text, CultureInfo.InvariantCulture));
            else throw new NotImplementedException($"{key} is of type {type}");
        }
    }
}
