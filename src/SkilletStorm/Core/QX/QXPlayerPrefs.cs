/*
 * Extends the Settings store to types that it is not handed directly: a bool goes in as the int 1
 * or 0, while doubles, dates and objects go in as text. Each getter undoes the form that the
 * setter of its type writes, so the two must change together or saved values become unreadable.
 * Setters flush only when saveImmediately is set, whereas both deletions flush each time.
 */
using System.Globalization;

namespace QX.Tools;

/// <summary>The settings store with further types, each in a fixed form, and a flush on request.</summary>
public static class QXPlayerPrefs
{
    public static readonly string DEFAULT_STRING = "";
    public static readonly DateTime DEFAULT_DATE_TIME = DateTime.MinValue;

    public static int GetInt(string key, int defaultValue = 0) => Settings.GetInt(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Settings.GetFloat(key, defaultValue);
    /// <summary>
    /// Only a stored 1 counts as true: a stored 2 reads as false, even when the default is true.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;
    public static string GetString(string key) => GetString(key, DEFAULT_STRING);
    public static string GetString(string key, string defaultValue) => Settings.GetText(key, defaultValue);

    /// <summary>
    /// Text that does not parse gives the default instead of an exception.
    /// </summary>
    public static double GetDouble(string key, double defaultValue = 0) =>
        double.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static DateTime GetDateTime(string key) => GetDateTime(key, DEFAULT_DATE_TIME);
    /// <summary>
    /// Empty text gives the default, but any other text must be the whole number that ToBinary
    /// gave, or long.Parse throws.
    /// </summary>
    public static DateTime GetDateTime(string key, DateTime defaultValue) =>
        GetString(key) is { Length: > 0 } text ? DateTime.FromBinary(long.Parse(text, CultureInfo.InvariantCulture)) : defaultValue;

    public static T? GetObjectValue<T>(string key) => GetString(key) is { Length: > 0 } text ? Json.Read<T>(text) : default;

    public static void SetInt(string key, int value, bool saveImmediately = false)
    {
        Settings.Set(key, value);
        if (saveImmediately) Save();
    }

    public static void SetFloat(string key, float value, bool saveImmediately = false)
    {
        Settings.Set(key, value);
        if (saveImmediately) Save();
    }

    public static void SetString(string key, string value, bool saveImmediately = false)
    {
        Settings.Set(key, value);
        if (saveImmediately) Save();
    }

    public static void SetBool(string key, bool value, bool saveImmediately = false) => SetInt(key, value ? 1 : 0, saveImmediately);
    /// <summary>
    /// Seventeen digits are enough for the very same double to come back: 0.1 is written as
    /// 0.10000000000000001.
    /// </summary>
    public static void SetDouble(string key, double value, bool saveImmediately = false) =>
        SetString(key, value.ToString("G17", CultureInfo.InvariantCulture), saveImmediately);
    /// <summary>Kept with its kind: a local time comes back as the local time of the same instant.</summary>
    public static void SetDateTime(string key, DateTime value, bool saveImmediately = false) =>
        SetString(key, value.ToBinary().ToString(CultureInfo.InvariantCulture), saveImmediately);
    /// <summary>
    /// Null goes in as empty text, which GetObjectValue turns into default without asking Json.
    /// </summary>
    public static void SetObjectValue<T>(string key, T? value, bool saveImmediately = false) =>
        SetString(key, value == null ? "" : Json.Write(value), saveImmediately);

    public static bool HasKey(string key) => Settings.Has(key);
    public static void Save() => Settings.Flush();

    public static void DeleteKey(string key)
    {
        Settings.Delete(key);
        Save();
    }

    public static void DeleteAll()
    {
        Settings.DeleteAll();
        Save();
    }
}
