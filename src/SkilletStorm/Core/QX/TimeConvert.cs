namespace QX.Utilities;

/// <summary>Amounts of time in other units, and in the forms that servers and screens want.</summary>
public static class TimeConvert
{
    public static int DayOnYear => DateTime.IsLeapYear(Clock.Utc.Year) ? 366 : 365;

    /// <summary>Noon of that day of the present week, which ends with Sunday, or noon of the day before.</summary>
    public static DateTime GetDayOnWeek(DayOfWeek dayOfWeek, bool startDay)
    {
        var today = Clock.Local.Date;
        var target = dayOfWeek == DayOfWeek.Sunday ? 7 : (int)dayOfWeek;
        return today.AddDays(target - (int)today.DayOfWeek).AddHours(startDay ? -12 : 12);
    }

    /// <summary>Milliseconds since 1970. A time without a zone is local.</summary>
    public static long ConvertToUnixTime(DateTime time) => new DateTimeOffset(time).ToUnixTimeMilliseconds();
    public static DateTime ConvertFromUnixTime(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).LocalDateTime;

    /// <summary>"1d 1h 5m", without the parts that are 0.</summary>
    public static string MinutesConvertDateTimeString(double minutes)
    {
        var time = TimeSpan.FromMinutes((long)minutes);
        (int Count, char Unit)[] parts = [(time.Days, 'd'), (time.Hours, 'h'), (time.Minutes, 'm')];
        return string.Join(' ', parts.Where(p => p.Count >= 1).Select(p => $"{p.Count}{p.Unit}"));
    }

    /// <summary>-1 for a unit that is none. A month is 30 days, yet a year has 12 of them and a month 4 weeks.</summary>
    public static double Convert(double time, TimeType type, TimeType convertType) => (type, convertType) switch
    {
        (TimeType.Year, TimeType.Month) => time * 12,
        (TimeType.Month, TimeType.Year) => time / 12,
        (TimeType.Month, TimeType.Week) => time * 4,
        (TimeType.Week, TimeType.Month) => time / 4,
        _ when Seconds(type) == 0 || Seconds(convertType) == 0 => -1,
        _ => time * Seconds(type) / Seconds(convertType),
    };

    /// <summary>How long one unit is; 0 for none.</summary>
    public static double Seconds(TimeType type) => type switch
    {
        TimeType.Year => DayOnYear * 86400.0,
        TimeType.Month => 30 * 86400,
        TimeType.Week => 7 * 86400,
        TimeType.Day => 86400,
        TimeType.Hours => 3600,
        TimeType.Minutes => 60,
        TimeType.Seconds => 1,
        TimeType.Miniseconds => 0.001,
        _ => 0,
    };

    public static double TimeYearConvert(double time, TimeType convertType) => Convert(time, TimeType.Year, convertType);
    public static double TimeMonthConvert(double time, TimeType convertType) => Convert(time, TimeType.Month, convertType);
    public static double TimeWeekConvert(double time, TimeType convertType) => Convert(time, TimeType.Week, convertType);
    public static double TimeDayConvert(double time, TimeType convertType) => Convert(time, TimeType.Day, convertType);
    public static double TimeHoursConvert(double time, TimeType convertType) => Convert(time, TimeType.Hours, convertType);
    public static double TimeMinutesConvert(double time, TimeType convertType) => Convert(time, TimeType.Minutes, convertType);
    public static double TimeSecondsConvert(double time, TimeType convertType) => Convert(time, TimeType.Seconds, convertType);
    public static double TimeMinisecondsConvert(double time, TimeType convertType) => Convert(time, TimeType.Miniseconds, convertType);
}
