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

    /// <summary>The time left as map buttons show it: "3d 4h", or "01:02:03" below 25 hours.</summary>
    public static string GetTimeStringMapBtn(int seconds) => seconds switch
    {
        <= 0 => "",
        >= 90000 => $"{seconds / 86400}d {seconds / 3600 % 24}h",
        _ => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}",
    };
}
