namespace SkilletStorm;

// Times in which levels cost nothing: given as rewards, and for an hour of every day to whoever ran out once.
public static partial class HeartController
{
    /// <summary>When the time was last added to. A clock that shows less was set back.</summary>
    const string KeyInfinityGiven = "KeyTimeInfinityGiven";

    /// <summary>Asking may grant the free hearts of the day.</summary>
    public static bool CheckHasTimeInfinity() => GetTimeRemainInfinityDaily() >= 1 || GetTotalTimeRemainInfinity() > 0;

    /// <summary>Fills the hearts and adds to the time.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime)
    {
        SetNumHeart(MaxHeart);
        FollowClock();
        DateTime end = Read(Data.GetString(KeyTimeInfinity)), from = SecondsBetween(Clock.Local, end) < 1 ? Clock.Local : end;
        SetEndOfInfinity(from.AddSeconds(secondsTime));
    }

    static void SetEndOfInfinity(DateTime end)
    {
        Data.SetString(KeyTimeInfinity, DateTimeUtils.ToStringFormatExact(end));
        Data.SetString(KeyInfinityGiven, Now());
    }

    /// <summary>The end goes back with the clock, so that no more is left than was given.</summary>
    static void FollowClock()
    {
        var given = Read(Data.GetString(KeyInfinityGiven));
        if (given > Clock.Local && Read(Data.GetString(KeyTimeInfinity)) is var end && end > given) SetEndOfInfinity(Clock.Local + (end - given));
    }

    /// <summary>The time ends so many seconds from now, whatever was left of it.</summary>
    public static void SetTimeInfinity(int numSecond)
    {
        if (GetTotalTimeRemainInfinity() is > 0 and int left) AddTimeSecondsInfinity(-left);
        AddTimeSecondsInfinity(numSecond);
    }

    public static int GetTotalTimeRemainInfinity()
    {
        if (Data.GetString(KeyTimeInfinity) == "") return 0;
        FollowClock();
        var end = Read(Data.GetString(KeyTimeInfinity));
        if (end >= Clock.Local) return SecondsBetween(Clock.Local, end);
        DeleteKeyCountInfinity();
        return 0;
    }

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
    /// <returns>-1 for a player who never ran out.</returns>
    public static int GetTimeRemainInfinityDaily()
    {
        if (!IsRunOutHeartEver()) return -1;
        var left = CheckHasTimeInfinityDaily();
        if (left < 1 || CheckAddHeartInfinityDaily()) return left;
        AddTimeSecondsInfinity(left);
        Data.SetString(KeyAddInfinityHeartDaily, Now());
        return left;
    }
}
