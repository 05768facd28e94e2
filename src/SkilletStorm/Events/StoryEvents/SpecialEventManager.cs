namespace EventSP;

/// <summary>The special event.</summary>
public static partial class SpecialEventManager
{
    /// <summary>The event as the configuration describes it; nothing without one.</summary>
    public static EventData? eventData;

    public static void SetEventData(EventData? data) => eventData = data;
}
