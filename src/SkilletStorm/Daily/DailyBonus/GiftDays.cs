namespace SkilletStorm;

/// <summary>
/// The days that have brought a gift already. Whoever moves the clock comes to such a day again, but not to its gift; and a clock that was
/// wrong once closes no other day.
/// </summary>
public static class GiftDays
{
    const int Remembered = 60;

    /// <param name="around">So many days before and after a gift have none either.</param>
    public static bool Has(DataManagerBase data, string key, DateTime day, int around = 0) => Read(data, key).Exists(text =>
        DateTimeUtils.TryParseExactShortDateFormat(text, out var taken) && Math.Abs((taken.Date - day.Date).TotalDays) <= around);

    public static void Add(DataManagerBase data, string key, DateTime day)
    {
        var days = Read(data, key);
        days.Add(DateTimeUtils.ToShortDateStringExact(day));
        data.SetString(key, string.Join(' ', days.TakeLast(Remembered)));
    }

    static List<string> Read(DataManagerBase data, string key) => [.. data.GetString(key).Split(' ', StringSplitOptions.RemoveEmptyEntries)];
}
