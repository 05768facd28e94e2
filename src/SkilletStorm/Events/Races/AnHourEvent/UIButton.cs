namespace AnHourEvent;

/// <summary>The race on the map.</summary>
public sealed partial class UIButton : Component
{
    public Button? m_Button;

    public void Init(EventContainer container, bool unlocked) => Node.Active = container.HasEvent();
}
