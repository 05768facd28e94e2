namespace SkilletStorm;

// Times in which levels cost nothing: given as rewards, and for an hour of every day to whoever ran out once.
public static partial class HeartController
{
    /// <summary>Asking may grant the free hearts of the day.</summary>
    public static bool CheckHasTimeInfinity() => GetTimeRemainInfinityDaily() >= 1 || GetTotalTimeRemainInfinity() > 0;

    /// <summary>Fills the hearts and adds to the time.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime)
    {
        SetNumHeart(MaxHeart);
        IsLevelPaid = false;
        HeartTimes.AddFreeSeconds(Data, KeyTimeInfinity, secondsTime);
    }

    /// <summary>The time ends so many seconds from now, whatever was left of it.</summary>
    public static void SetTimeInfinity(int numSecond)
    {
        if (GetTotalTimeRemainInfinity() is > 0 and int left) AddTimeSecondsInfinity(-left);
        AddTimeSecondsInfinity(numSecond);
    }

    public static int GetTotalTimeRemainInfinity() => HeartTimes.FreeSeconds(Data, KeyTimeInfinity);

    public static void DeleteKeyCountInfinity() => Data.SetString(KeyTimeInfinity, "");

    /// <summary>What is left of the free time of today; 0 before it, less after it.</summary>
    public static int CheckHasTimeInfinityDaily()
    {
        var left = SecondsBetween(Clock.Local, DailyStart.AddSeconds(Config.durationInfinity));
        return left > Config.durationInfinity ? 0 : left;
    }

    static DateTime DailyStart => Clock.Local.Date.AddHours(Config.hStart).AddMinutes(Config.mStart).AddSeconds(Config.sStart);

    public static bool CheckAddHeartInfinityDaily() => Read(Data.GetString(KeyAddInfinityHeartDaily)).Date == Clock.Local.Date;

    /// <summary>Grants it once a day.</summary>
    /// <returns>-1 until the hearts have been empty once.</returns>
    public static int GetTimeRemainInfinityDaily()
    {
        if (!IsRunOutHeartEver()) return -1;
        var left = CheckHasTimeInfinityDaily();
        if (left < 1 || CheckAddHeartInfinityDaily()) return left;
        AddTimeSecondsInfinity(left);
        Data.SetTime(KeyAddInfinityHeartDaily, Clock.Local);
        return left;
    }
}
