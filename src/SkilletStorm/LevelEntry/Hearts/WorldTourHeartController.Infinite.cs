namespace SkilletStorm;

// Times in which losing a level of the tour costs nothing.
public static partial class WorldTourHeartController
{
    public const string KeyTimeInfinity = "time_infinity";

    public static bool CheckHasTimeInfinity() => GetTotalTimeRemainInfinity() > 0;

    public static int GetTotalTimeRemainInfinity()
    {
        var end = Data.GetString(KeyTimeInfinity);
        if (end == "") return 0;
        if (HeartController.Read(end) >= Clock.Local) return HeartController.SecondsBetween(Clock.Local, HeartController.Read(end));
        DeleteKeyCountInfinity();
        return 0;
    }

    public static void DeleteKeyCountInfinity() => Data.SetString(KeyTimeInfinity, "");

    /// <summary>Adds to the time, up to a limit.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime)
    {
        var limit = GameConfigManager.Instance.tableStore.heartCfg?.limitInfinity ?? int.MaxValue;
        var now = Clock.Local;
        var end = HeartController.Read(Data.GetString(KeyTimeInfinity));
        var left = HeartController.SecondsBetween(now, end) < 1 ? 0 : (end - now).TotalSeconds;
        Data.SetString(KeyTimeInfinity, DateTimeUtils.ToStringFormatExact(now.AddSeconds(Math.Min(left + secondsTime, limit))));
    }

    /// <summary>The time ends so many seconds from now, whatever was left of it.</summary>
    public static void SetTimeInfinity(int numSecond)
    {
        DeleteKeyCountInfinity();
        AddTimeSecondsInfinity(numSecond);
    }
}
