using System.Globalization;

namespace SkilletStorm;

/// <summary>The one form in which dates and days are stored. A text carries no zone: the caller knows whose time it is.</summary>
public static class DateTimeUtils
{
    const string Exact = "yyyy/MM/dd HH:mm:ss", ExactDay = "yyyy/MM/dd";
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public static string ToStringFormatExact(DateTime time) => time.ToString(Exact, culture);
    public static string ToShortDateStringExact(DateTime time) => time.ToString(ExactDay, culture);
    public static string ToStringFormatExact_Now(bool localOrServer = false) =>
        ToStringFormatExact(localOrServer ? Clock.Local : TimeUtils.GetStableServerTime());

    public static bool TryParseExactFormat(string? time, out DateTime returnValue) => TryParse(time, Exact, out returnValue);
    public static bool TryParseExactShortDateFormat(string? time, out DateTime returnValue) => TryParse(time, ExactDay, out returnValue);

    /// <summary>Null for a text that is no time.</summary>
    public static DateTime? Read(string? time) => TryParseExactFormat(time, out var read) ? read : null;

    /// <summary>Only a valid text overwrites the value.</summary>
    public static void TryParseExact(string? time, ref DateTime returnValue)
    {
        if (TryParseExactFormat(time, out var parsed)) returnValue = parsed;
    }

    static bool TryParse(string? time, string format, out DateTime value) =>
        DateTime.TryParseExact(time, format, culture, DateTimeStyles.None, out value);

    /// <summary>The last second of today.</summary>
    public static DateTime GetTomorrowTimeStamp() => Clock.Local.Date.AddDays(1).AddSeconds(-1);
    public static DateTime FromBinary(long seconds) => DateTime.FromBinary(seconds);
}
