namespace EventSP;

/// <summary>The special event on the map.</summary>
public sealed partial class SpecialEventController : Component
{
    /// <summary>Opens the event, which has no screen yet, and goes on after it.</summary>
    public void OnClickBtnEvent(Action? onHide) => onHide?.Invoke();
}
