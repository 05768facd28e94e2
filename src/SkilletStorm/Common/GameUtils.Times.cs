using System.Globalization;

namespace SkilletStorm;

// Durations and times as texts.
public static partial class GameUtils
{
    /// <summary>From 25 hours on, a time reads in days.</summary>
    public const int MapDaySeconds = 90000;

    static readonly (string Token, int Seconds)[] units = [("d", 86400), ("h", 3600), ("m", 60), ("s", 1)];

    /// <summary>
    /// Fills "%dd %hh:%mm:%ss" with a duration: "%hh" has two digits at least, "%h" as many as it needs. A part counts what the next
    /// larger one in the format leaves, or the whole duration without that one.
    /// </summary>
    public static string GetTimeString(string format, int seconds) => Fill(format, seconds, (_, value) => Two(value));

    /// <summary>The same for the buttons of the map, where days never have a leading zero and hours none beside days.</summary>
    public static string GetTimeStringMapBtn(string format, int seconds) =>
        Fill(format, seconds, (unit, value) => unit == "d" || (unit == "h" && seconds >= 86400) ? $"{value}" : Two(value));

    static string Fill(string format, int seconds, Func<string, int, string> twoDigits)
    {
        // First, so that it is not taken for minutes.
        var text = format = format.Replace("%ms", (format.Contains("%s", StringComparison.Ordinal) ? 0 : seconds * 1000).ToString(CultureInfo.InvariantCulture),
            StringComparison.Ordinal);
        for (var i = 0; i < units.Length; i++)
        {
            var (unit, length) = units[i];
            var isRest = i > 0 && format.Contains('%' + units[i - 1].Token, StringComparison.Ordinal);
            var value = (isRest ? seconds % units[i - 1].Seconds : seconds) / length;
            var two = $"%{unit}{unit}";
            text = text.Contains(two, StringComparison.Ordinal)
                ? text.Replace(two, twoDigits(unit, value), StringComparison.Ordinal)
                : text.Replace('%' + unit, $"{value}", StringComparison.Ordinal);
        }
        return text;
    }

    /// <summary>The time left as map buttons show it: "3d 4h", or "01:02:03" below 25 hours.</summary>
    public static string GetTimeStringMapBtn(int seconds) => seconds switch
    {
        <= 0 => "",
        >= MapDaySeconds => GetTimeStringMapBtn("%ddd %hhh", seconds),
        _ => GetTimeStringMapBtn("%hh:%mm:%ss", seconds),
    };

    public static string GetTimeString2(int seconds) => TwoLargest(seconds, seconds >= MapDaySeconds);

    public static string GetTimeStringByTimeSpan(TimeSpan timeSpan) => TwoLargest((int)timeSpan.TotalSeconds, timeSpan.TotalHours > 24);

    public static string GetTimeStringByTimeSpan2(TimeSpan timeSpan)
    {
        var seconds = (int)timeSpan.TotalSeconds;
        if (timeSpan.TotalHours > 24) return GetTimeString("%ddd. %hhh.", seconds);
        return seconds switch
        {
            >= 3600 => GetTimeString("%hhh. %mmm.", seconds),
            >= 60 => GetTimeString("%mmm. %sss. ", seconds),
            >= 1 => GetTimeString("%sss", seconds),
            _ => "",
        };
    }

    static string TwoLargest(int seconds, bool inDays) => seconds switch
    {
        _ when inDays => GetTimeString("%ddd %hhh", seconds),
        >= 3600 => GetTimeString("%hhh %mmm", seconds),
        >= 60 => GetTimeString("%mmm %sss", seconds),
        >= 1 => GetTimeString("%sss", seconds),
        _ => "",
    };

    /// <summary>A duration as "1h 5m 20s", without the parts that are 0.</summary>
    public static string GetTimeString(int seconds)
    {
        List<string> parts = [];
        if (seconds / 3600 != 0) parts.Add($"{seconds / 3600}h");
        if (seconds / 60 % 60 != 0) parts.Add($"{seconds / 60 % 60}m");
        if (seconds % 60 != 0) parts.Add($"{seconds % 60}s");
        return string.Join(' ', parts);
    }

    /// <summary>Whether a text about this duration needs the plural.</summary>
    public static bool IsTimeMod(int numberSeconds) => numberSeconds is not (0 or 1 or 60 or 3600);

    public static string TimeAgo(DateTime dateTime) => Ago(Clock.Local - dateTime);

    /// <summary>By the server's clock.</summary>
    public static string TimeAgo2(DateTime dateTime) => Ago(TimeUtils.GetStableServerTime() - dateTime);

    /// <summary>In the largest unit that fits. What is just said, or lies in the future, was a second ago.</summary>
    static string Ago(TimeSpan span)
    {
        var (unit, number) = span.TotalSeconds switch
        {
            < 1 => ("second", 1),
            < 60 => ("second", span.TotalSeconds),
            < 3600 => ("minute", span.TotalMinutes),
            < 86400 => ("hour", span.TotalHours),
            < 30 * 86400 => ("day", span.TotalDays),
            < 365 * 86400 => ("month", span.TotalDays / 30),
            _ => ("year", span.TotalDays / 365),
        };
        var whole = (int)number;
        return I18nExtension.GetTextI18n($"ago_{unit}{(whole == 1 ? "" : "s")}", new Dictionary<string, string> { ["NUM"] = whole.ToString(CultureInfo.InvariantCulture) });
    }

    static string Two(int value) => value.ToString("00", CultureInfo.InvariantCulture);
}
