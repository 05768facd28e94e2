namespace AnHourEvent;

/// <summary>A race and the player's group in it.</summary>
public sealed partial class EventContainer
{
    public bool HasEvent() => false;
}
