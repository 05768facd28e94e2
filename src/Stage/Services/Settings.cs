namespace Stage;

/// <summary>Small values that are kept between starts. All are in memory; the changes of one frame are written as one transaction.</summary>
public static class Settings
{
    static Dictionary<string, object> values = [];
    static readonly HashSet<string> changed = [];
    static bool wiped;
    static SettingsFile? file;

    /// <summary>A value of another kind reads as the fallback.</summary>
    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);
    public static float GetFloat(string key, float fallback = 0) => Get(key, fallback);
    public static string GetText(string key, string fallback = "") => Get(key, fallback);
    static T Get<T>(string key, T fallback) => values.TryGetValue(key, out var value) && value is T own ? own : fallback;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value ?? "");

    static void Put<T>(string key, T value) where T : notnull
    {
        if (values.TryGetValue(key, out var old) && old is T same && EqualityComparer<T>.Default.Equals(same, value)) return;
        values[key] = value;
        changed.Add(key);
    }

    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) { if (values.Remove(key)) changed.Add(key); }

    public static void DeleteAll()
    {
        values.Clear();
        changed.Clear();
        wiped = true;
    }

    /// <summary>Returns when everything is on disk.</summary>
    public static void Flush()
    {
        HandOver();
        file?.Write();
    }

    /// <summary>After the quit: the last changes did not reach the disk.</summary>
    public static bool IsUnsaved { get; private set; }

    internal static void Open(string folder)
    {
        changed.Clear();
        wiped = false;
        file = new SettingsFile(Path.Combine(folder, "settings.db"));
        values = file.Read();
    }

    internal static void EndFrame()
    {
        if (HandOver()) file?.WriteSoon();
    }

    internal static void Close()
    {
        Flush();
        IsUnsaved = file?.HasFailed == true;
        file?.Dispose();
        file = null;
        values.Clear();
    }

    static bool HandOver()
    {
        if (!wiped && changed.Count == 0) return false;
        file?.Add(wiped, changed, values);
        changed.Clear();
        wiped = false;
        return true;
    }
}
