namespace SkilletStorm;

/// <summary>The two clocks that both kinds of hearts have, kept as times of the player's own clock, which may be set to anything.</summary>
static class HeartTimes
{
    /// <summary>Gives back the hearts whose time has come. What is left of the time for the next one is lost.</summary>
    /// <param name="key">Since when the next heart is on its way.</param>
    /// <returns>The seconds until the next one; 0 when all are there.</returns>
    public static int Refill(DataManagerBase data, string key, int missing, int interval, Action<int> add)
    {
        var since = data.GetString(key);
        var elapsed = since == "" ? -1 : HeartController.SecondsBetween(HeartController.Read(since), Clock.Local);
        if (missing > 0 && elapsed >= 0 && elapsed < interval) return interval - elapsed;
        // Also when the clock was set back: the wait begins anew.
        var due = interval > 0 ? Math.Min(Math.Max(elapsed, 0) / interval, missing) : 0;
        var from = due < missing ? DateTimeUtils.ToStringFormatExact(Clock.Local) : "";
        if (from != since) data.SetString(key, from);
        if (due > 0) add(due);
        return due < missing ? interval : 0;
    }

    /// <summary>The seconds for which levels still cost nothing. An end that was set under a later clock moves back with it.</summary>
    /// <param name="key">When that time ends.</param>
    public static int FreeSeconds(DataManagerBase data, string key)
    {
        if (data.GetString(key) is not { Length: > 0 } stored) return 0;
        DateTime now = Clock.Local, end = HeartController.Read(stored), given = HeartController.Read(data.GetString(KeyOfGiving(key)));
        if (now < given && given < end) SetEnd(data, key, end = now + (end - given));
        if (end >= now) return HeartController.SecondsBetween(now, end);
        data.SetString(key, "");
        return 0;
    }

    public static void AddFreeSeconds(DataManagerBase data, string key, int seconds, int limit = int.MaxValue)
    {
        var left = FreeSeconds(data, key) < 1 ? 0 : (HeartController.Read(data.GetString(key)) - Clock.Local).TotalSeconds;
        SetEnd(data, key, Clock.Local.AddSeconds(Math.Min(left + seconds, limit)));
    }

    static void SetEnd(DataManagerBase data, string key, DateTime end)
    {
        data.SetTime(key, end);
        data.SetTime(KeyOfGiving(key), Clock.Local);
    }

    static string KeyOfGiving(string key) => key + "Given";
}
