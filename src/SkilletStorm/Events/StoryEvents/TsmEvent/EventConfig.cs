namespace TsmEvent;

/// <summary>When the book is open.</summary>
public sealed class EventConfig
{
    public int id;
    public string time_to = "";

    public double GetTimeRemain() => DateTimeUtils.TryParseExactFormat(time_to, out var end) ? (end - TimeUtils.GetStableServerTime()).TotalSeconds : 0;
}
