namespace EventCL;

/// <summary>The recipe book on the map.</summary>
public sealed partial class BtnEventCollect : Component
{
    /// <summary>Shows while a recipe is collected.</summary>
    public void CheckShowBtn() => Node.Active = EventManager.IsUnlock() && EventManager.GetTimeRemainingCurrentEvent() > 0;
}
