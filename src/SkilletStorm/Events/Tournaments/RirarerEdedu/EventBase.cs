namespace RirarerEdedu;

/// <summary>A tournament.</summary>
public sealed partial class EventBase
{
    public string time_to = "";

    public bool IsAvailable() => DateTimeUtils.TryParseExactFormat(time_to, out var end) && end > TimeUtils.GetStableServerTime();
}
