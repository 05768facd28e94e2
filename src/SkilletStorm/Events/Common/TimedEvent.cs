using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>
/// An event of a table, with its time. One that comes again and again needs no new table: each time it has another id, so that the player begins
/// anew.
/// </summary>
public abstract class TimedEvent
{
    const int IdsForEachTime = 100, None = -1;

    public int event_id;

    /// <summary>Times of the server.</summary>
    public string time_from = "", time_to = "";

    /// <summary>From one beginning to the next; 0 for an event that comes once.</summary>
    public int repeat_days;

    /// <summary>Since its first beginning.</summary>
    protected int timesBegun { get; private set; }

    /// <summary>The id that the table gives it: its texts have this one each time.</summary>
    [JsonIgnore]
    public int Story => event_id - timesBegun * IdsForEachTime;

    /// <summary>Under which the player's record of the last time lies that is over, also while the next one runs. Asked for after <see cref="Renew"/>.</summary>
    [JsonIgnore]
    public int LastEndedId => !IsTimeKnown ? None : GetTimeRemain() == 0 ? event_id : timesBegun > 0 ? event_id - IdsForEachTime : None;

    /// <summary>A game without a server has only its own clock.</summary>
    public static bool IsTimeKnown => TimeUtils.useServerTime || APIConstants.API_URL_CONFIG == "";

    /// <summary>Whole seconds until the end; 0 before the start, after the end, and while the time is not known.</summary>
    public int GetTimeRemain() => TryRead(out var start, out var end) && TimeUtils.GetStableServerTime() is var now && now >= start && now < end
        ? (int)Math.Min(int.MaxValue, (end - now).TotalSeconds) : 0;

    /// <summary>Moves an event that comes again to the time when it began last.</summary>
    public void Renew()
    {
        if (repeat_days < 1 || !TryRead(out var start, out var end)) return;
        var times = (int)Math.Floor((TimeUtils.GetStableServerTime() - start).TotalDays / repeat_days);
        if (times < 1) return;
        timesBegun += times;
        event_id += times * IdsForEachTime;
        time_from = DateTimeUtils.ToStringFormatExact(start.AddDays(times * repeat_days));
        time_to = DateTimeUtils.ToStringFormatExact(end.AddDays(times * repeat_days));
    }

    bool TryRead(out DateTime start, out DateTime end)
    {
        end = default;
        return DateTimeUtils.TryParseExactFormat(time_from, out start) && DateTimeUtils.TryParseExactFormat(time_to, out end) && IsTimeKnown;
    }
}
