namespace SkilletStorm;

/// <summary>Moments and days kept among the player's data, by offers and by all else that waits. Now and today are the device's.</summary>
static class OfferTimes
{
    /// <summary>Null when none is stored, also when the text is none.</summary>
    public static DateTime? GetTime(this DataManagerBase data, string key) => DateTimeUtils.Read(data.GetString(key));

    public static void SetTime(this DataManagerBase data, string key, DateTime time) => data.SetString(key, DateTimeUtils.ToStringFormatExact(time));

    /// <summary>
    /// What is left of a stretch that began at the stored moment; 0 without one, negative when it is over. A beginning that lies days ahead comes
    /// from a wrong clock, and counts for nothing.
    /// </summary>
    public static double SecondsLeft(this DataManagerBase data, string key, int length) =>
        data.GetTime(key) is { } start && (length == 0 || start < Clock.Local.AddDays(1)) ? (start.AddSeconds(length) - Clock.Local).TotalSeconds : 0;

    /// <summary>Whether a wait until the stored moment still runs. One that is longer than it can be was begun by a clock that ran ahead, and is over.</summary>
    public static bool IsWaiting(this DataManagerBase data, string key, double longest) => data.SecondsLeft(key, 0) is >= 1 and var left && left <= longest;

    /// <inheritdoc cref="GetTime"/>
    public static DateTime? GetDay(this DataManagerBase data, string key) =>
        DateTimeUtils.TryParseExactShortDateFormat(data.GetString(key), out var day) ? day : null;

    public static bool IsToday(this DataManagerBase data, string key) => data.GetString(key) == DateTimeUtils.ToShortDateStringExact(Clock.Local);

    public static void SetToday(this DataManagerBase data, string key) => data.SetString(key, DateTimeUtils.ToShortDateStringExact(Clock.Local));
}
