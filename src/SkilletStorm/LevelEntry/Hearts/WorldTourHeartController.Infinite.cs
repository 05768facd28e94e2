namespace SkilletStorm;

// Times in which losing a level of the tour costs nothing.
public static partial class WorldTourHeartController
{
    public const string KeyTimeInfinity = "time_infinity", KeyAddInfinityHeartDaily = "key_add_infinity";

    public static bool CheckHasTimeInfinity() => GetTotalTimeRemainInfinity() > 0;

    public static int GetTotalTimeRemainInfinity() => HeartTimes.FreeSeconds(Data, KeyTimeInfinity);

    public static void DeleteKeyCountInfinity() => Data.SetString(KeyTimeInfinity, "");

    /// <summary>Adds to the time, up to a limit.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime) =>
        HeartTimes.AddFreeSeconds(Data, KeyTimeInfinity, secondsTime, GameConfigManager.Instance.tableStore.heartCfg?.limitInfinity ?? int.MaxValue);

    /// <summary>The time ends so many seconds from now, whatever was left of it.</summary>
    public static void SetTimeInfinity(int numSecond)
    {
        DeleteKeyCountInfinity();
        AddTimeSecondsInfinity(numSecond);
    }

    // The free time of the day is that of the other hearts, but here it is for everybody.

    public static int CheckHasTimeInfinityDaily() => HeartController.CheckHasTimeInfinityDaily();

    public static bool CheckAddHeartInfinityDaily() => Clock.Local - HeartController.Read(Data.GetString(KeyAddInfinityHeartDaily)) <= TimeSpan.FromDays(1);

    /// <summary>Grants it once in 24 hours.</summary>
    public static int GetTimeRemainInfinityDaily()
    {
        var left = CheckHasTimeInfinityDaily();
        if (left < 1 || CheckAddHeartInfinityDaily()) return left;
        AddTimeSecondsInfinity(left);
        Data.SetTime(KeyAddInfinityHeartDaily, Clock.Local);
        return left;
    }
}
