using System.Globalization;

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

    /// <summary>
    /// Reads a stored JSON text, or the given one. What cannot be read is logged and counts as empty; the stored text stays
    /// until the next write.
    /// </summary>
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
            StageLog.Error($"The stored data \"{storageKey}\" cannot be read and counts as empty: {exception.Message}");
            return new T();
        }
    }

    internal static void Save(string storageKey, object data)
    {
        string json = ToJson(data);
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
