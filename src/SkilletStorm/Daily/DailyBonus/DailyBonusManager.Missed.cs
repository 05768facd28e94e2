namespace SkilletStorm;

// A missed day can be bridged for gems, or the calendar begun anew.
public static partial class DailyBonusManager
{
    const string MissedDayKept = "save_progress", LastDayKeptAt = "day7_save";

    /// <summary>As if the last gift had been taken yesterday.</summary>
    public static void SaveProgress()
    {
        Data.SetInt(MissedDayKept, 1);
        Data.SetTime(ClaimedUntil, DateTimeUtils.GetTomorrowTimeStamp().AddDays(-1));
    }

    public static void SaveProgressD7() => Data.SetTime(LastDayKeptAt, Clock.Local);

    public static DateTime GetTimeSaveD7() => Data.GetTime(LastDayKeptAt) ?? DateTime.MinValue;

    public static void ResetIndex() => Data.SetInt(LastDay, 0);
}
