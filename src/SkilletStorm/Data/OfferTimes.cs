namespace SkilletStorm;

/// <summary>Moments and days kept among the player's data, by offers and by all else that waits. Now and today are the device's.</summary>
static class OfferTimes
{
    /// <summary>Null when none is stored, also when the text is none.</summary>
    public static DateTime? GetTime(this DataManagerBase data, string key) => DateTimeUtils.Read(data.GetString(key));

    public static void SetTime(this DataManagerBase data, string key, DateTime time) => data.SetString(key, DateTimeUtils.ToStringFormatExact(time));

    /// <summary>What is left of a stretch that began at the stored moment; 0 without one, negative when it is over.</summary>
    public static double SecondsLeft(this DataManagerBase data, string key, int length) =>
        data.GetTime(key) is { } start ? (start.AddSeconds(length) - Clock.Local).TotalSeconds : 0;

    /// <inheritdoc cref="GetTime"/>
    public static DateTime? GetDay(this DataManagerBase data, string key) =>
        DateTimeUtils.TryParseExactShortDateFormat(data.GetString(key), out var day) ? day : null;

    public static bool IsToday(this DataManagerBase data, string key) => data.GetString(key) == DateTimeUtils.ToShortDateStringExact(Clock.Local);

    public static void SetToday(this DataManagerBase data, string key) => data.SetString(key, DateTimeUtils.ToShortDateStringExact(Clock.Local));
}
