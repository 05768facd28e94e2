namespace SkilletStorm;

public static partial class WorldTourHeartController
{
    const string InfinityEnd = "time_infinity";

    /// <summary>Adds to the time for which the tour's levels cost nothing, up to a limit.</summary>
    public static void AddTimeSecondsInfinity(int secondsTime)
    {
        var data = DataManager.GetDataModel().dataWorldTourProgress;
        var limit = GameConfigManager.Instance.tableStore.heartCfg?.limitInfinity ?? int.MaxValue;
        var now = Clock.Local;
        var from = DateTimeUtils.TryParseExactFormat(data.GetString(InfinityEnd), out var end) && end > now.AddSeconds(1) ? end : now;
        var seconds = Math.Min((from - now).TotalSeconds + secondsTime, limit);
        data.SetString(InfinityEnd, DateTimeUtils.ToStringFormatExact(now.AddSeconds(seconds)));
    }
}
