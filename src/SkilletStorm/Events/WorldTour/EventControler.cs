namespace SkilletStorm;

/// <summary>The week's endless event on the map.</summary>
public sealed partial class EventControler : Component
{
    /// <summary>The restaurant of the event's level being played.</summary>
    public static int currentRestPlay;

    static EventControler() => StageHost.Stopped += () => currentRestPlay = 0;

    public void SetUIEvent() => Node.Active = APIEventManager.GetTimeRemainingEvent(out _) > 0;

    /// <summary>Shows the final places.</summary>
    public void ShowLeaderEndEvent()
    {
    }
}
