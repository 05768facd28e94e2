namespace SkilletStorm;

/// <summary>
/// Clocks that moving the device's clock does not move: from a login on, the server's time of that login and the real time since then.
/// </summary>
public static class TimeUtils
{
    static double m_TimeSinceStartup;
    static DateTime m_ServerTime, m_ServerTimeToLocal;

    public static bool useServerTime { get; set; }

    static TimeUtils() => StageHost.Stopped += () => useServerTime = false;

    /// <summary>A time read from a text, without a zone, is UTC.</summary>
    public static void SyncServerTime(DateTime serverTime)
    {
        m_TimeSinceStartup = Clock.Real;
        m_ServerTime = serverTime;
        m_ServerTimeToLocal = serverTime.ToLocalTime();
        useServerTime = true;
    }

    public static DateTime StableServerTime => useServerTime ? SinceSync(m_ServerTime) : Clock.Utc;
    public static DateTime StableLocalTime => useServerTime ? SinceSync(m_ServerTimeToLocal) : Clock.Local;
    public static DateTime GetStableServerTime() => StableServerTime;
    public static DateTime GetStableLocalTime() => useServerTime ? StableLocalTime : Clock.SteadyLocal;
    public static DateTime GetTimeAnticheatV3() => GetStableLocalTime();
    /// <summary>The device's own time, uncorrected.</summary>
    public static DateTime GetAntiCheatTime() => Clock.Local;

    /// <summary>Until a time that the server has named. One that cannot be read is long past.</summary>
    public static double SecondsUntil(string? time) => ((DateTimeUtils.Read(time) ?? DateTime.MinValue) - StableServerTime).TotalSeconds;

    static DateTime SinceSync(DateTime time) => time.AddMilliseconds(Math.Round((Clock.Real - m_TimeSinceStartup) * 1000));
}
