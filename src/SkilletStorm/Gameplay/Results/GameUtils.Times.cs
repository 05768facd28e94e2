namespace SkilletStorm;

public static partial class GameUtils
{
    /// <summary>A duration as "1h 5m 20s", without the parts that are 0.</summary>
    public static string GetTimeString(int seconds)
    {
        List<string> parts = [];
        if (seconds / 3600 != 0) parts.Add($"{seconds / 3600}h");
        if (seconds / 60 % 60 != 0) parts.Add($"{seconds / 60 % 60}m");
        if (seconds % 60 != 0) parts.Add($"{seconds % 60}s");
        return string.Join(' ', parts);
    }
}
