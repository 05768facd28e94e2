using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace SkilletStorm;

/// <summary>The way of the player's data to the settings, for categories and for the values that stand outside them.</summary>
public static class DataUtils
{
    public static void SetInt(string k, int v) => Settings.Set(k, v);

    public static void SetFloat(string k, float v) => Settings.Set(k, v);

    public static void SetString(string k, string v) => Settings.Set(k, v);

    public static int GetInt(string k, int v = 0) => Settings.GetInt(k, v);

    public static float GetFloat(string k, float v = 0) => Settings.GetFloat(k, v);

    public static string GetString(string k, string v = "") => Settings.GetText(k, v);

    public static bool HasKey(string k) => Settings.Has(k);

    public static void DeleteKey(string k)
    {
        Settings.Delete(k);
        Settings.Flush();
    }

    public static void DeleteAll()
    {
        Settings.DeleteAll();
        Settings.Flush();
    }

    /// <summary>A number as a key of the stored maps.</summary>
    public static string Key(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static void LogException(Exception exception) => StageLog.Error(exception);

    /// <summary>For failures that should also reach the developers.</summary>
    public static void LogException(object data, Exception exception)
    {
        Services.CrashReports.Report(exception);
        StageLog.Error($"{data.GetType().Name} : {exception}");
    }

    /// <summary>Reads a stored JSON text, or the given one. What cannot be read is logged and left out.</summary>
    internal static T Load<T>(string storageKey, string? text = null) where T : class, new()
    {
        if (string.IsNullOrEmpty(text)) text = Settings.GetText(storageKey);
        if (text == "") return new T();
        try
        {
            return Json.Read<T>(text) ?? new T();
        }
        catch (Exception exception)
        {
            var readable = ReadEntries<T>(text, out var lost);
            StageLog.Error(lost > 0
                ? $"In the stored data \"{storageKey}\", {lost} entries cannot be read and are left out: {exception.Message}"
                : $"The stored data \"{storageKey}\" cannot be read and counts as empty: {exception.Message}");
            return readable;
        }
    }

    /// <summary>The entries of a map that can be read, for a map in which some cannot, as one that a newer version wrote.</summary>
    static T ReadEntries<T>(string text, out int lost) where T : class, new()
    {
        lost = 0;
        var all = new T();
        if (all is not IDictionary map) return all;
        Dictionary<string, object?> entries;
        try
        {
            entries = Json.Read<Dictionary<string, object?>>(text)!;
        }
        catch (JsonException)
        {
            return all;
        }
        foreach (var (key, value) in entries)
        {
            try
            {
                foreach (DictionaryEntry entry in (IDictionary)Json.Read<T>(Json.Write(new Dictionary<string, object?> { [key] = value }))!)
                    map[entry.Key] = entry.Value;
            }
            catch (JsonException)
            {
                lost++;
            }
        }
        return all;
    }

    internal static void Save(string storageKey, object data)
    {
        var json = ToJson(data);
        if (json != "") Settings.Set(storageKey, json);
    }

    /// <summary>The JSON text, or the empty text for what cannot be written.</summary>
    internal static string ToJson(object data)
    {
        try
        {
            return Json.Write(data);
        }
        catch (Exception exception)
        {
            LogException(exception);
            return "";
        }
    }
}
