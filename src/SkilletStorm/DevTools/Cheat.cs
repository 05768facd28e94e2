namespace Hearthkit;

/// <summary>
/// Developer switches: the lines of "cheat.txt" in the working directory. A line that ends with "*" is off. A value follows a backslash.
/// </summary>
public static class Cheat
{
    static string[]? lines;

    /// <summary>The first line that begins with the key answers. Asked on the frame path, so the file is read once.</summary>
    public static bool Get(string key) => Find(key) != null;

    public static int Get(string key, int defaultValue) =>
        Find(key)?.Split('\\') is [_, var value, ..] && int.TryParse(value, out var number) ? number : defaultValue;

    static string? Find(string key)
    {
        lines ??= File.Exists("cheat.txt") ? File.ReadAllLines("cheat.txt") : [];
        foreach (var line in lines)
            if (line.StartsWith(key, StringComparison.Ordinal)) return line.EndsWith('*') ? null : line;
        return null;
    }
}
