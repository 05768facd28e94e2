namespace TsmEvent;

/// <summary>The book on the map.</summary>
public sealed partial class UIButton : Component
{
    public Button? button;

    public EventConfig? eventConfig { get; private set; }

    public void Init(EventConfig eventConfig) => this.eventConfig = eventConfig;

    /// <summary>Grey while it is locked.</summary>
    public void UpdateUi(bool unlocked) => button?.Interactable = unlocked;
}
