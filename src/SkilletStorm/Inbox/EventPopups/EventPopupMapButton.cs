namespace SkilletStorm;

/// <summary>A server popup's own button on the map.</summary>
public sealed partial class EventPopupMapButton : Component
{
    public EventPopupData? data { get; private set; }

    public void Init(EventPopupData data) => this.data = data;

    public void HideAndStopCountDown() => Node.Destroy();
}
