using System.Globalization;

namespace Hearthkit;

/// <summary>
/// Switches for developers, one a line in "cheat.txt" where the game was started. A key finds the first line with that beginning; it is off when it
/// ends with "*". A value follows a backslash. With "#", "@", "!", "$" or "%" in it, the line is logged whenever it answers.
/// </summary>
public static class Cheat
{
    /// <summary>Read once: switches are asked on the frame path.</summary>
    static string[]? lines;

    static Cheat() => StageHost.Stopped += () => lines = null;

    public static bool Get(string key)
    {
        if (Find(key) is not { } line) return false;
        Log(key, line);
        return true;
    }

    public static string Get(string key, string defaultValue) => Get(key, out string? value) ? value! : defaultValue;

    public static bool Get(string key, out string? result)
    {
        result = Find(key) is { } line && line.Split('\\') is [_, var value, ..] ? value : null;
        if (result == null) return false;
        Log(key, Find(key)!);
        return true;
    }

    public static int Get(string key, int defaultValue) => Number(key, defaultValue);

    /// <param name="result">The smallest number stands for none.</param>
    public static bool Get(string key, out int result) => (result = Number(key, int.MinValue)) != int.MinValue;

    public static float Get(string key, float defaultValue) => Number(key, defaultValue);

    /// <param name="result">The smallest number stands for none.</param>
    public static bool Get(string key, out float result) => (result = Number(key, float.MinValue)) != float.MinValue;

    static T Number<T>(string key, T fallback) where T : IParsable<T> =>
        Get(key, out string? text) && T.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    // For what is tried out only for a moment.

    public static bool TmpBool => Get("tmp");
    public static int TmpInt => Get("tmp", 0);
    public static string TmpString => Get("tmp", "");
    public static float TmpFloat => Get("tmp", 0f);

    static string? Find(string key)
    {
        lines ??= File.Exists("cheat.txt") ? File.ReadAllLines("cheat.txt") : [];
        foreach (var line in lines)
            if (line.StartsWith(key, StringComparison.Ordinal)) return line.Length == 0 || line.EndsWith('*') ? null : line;
        return null;
    }

    static void Log(string key, string line)
    {
        if (line.Contains('#')) StageLog.Info($"cheat: {key}");
        else if (line.Contains('@')) StageLog.Warning($"cheat: {key}");
        else if (line.Contains('!')) StageLog.Error($"cheat: {key}");
        else if (line.Contains('$')) StageLog.Info($"<color=blue><b>{key}</b></color>");
        else if (line.Contains('%')) StageLog.Info($"<color=orange><b>{key}</b></color>");
    }
}
