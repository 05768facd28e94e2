namespace SkilletStorm;

/// <summary>A popup that the server sent.</summary>
public partial class EventPopupController : UIPopWindows
{
    /// <summary>Runs when the player closes it without taking the offer.</summary>
    public Action? onCloseNotBuy;

    public EventPopupData? data { get; private set; }

    public virtual void Init(EventPopupData data, POPUP_SHOW_TYPE showType) => this.data = data;
}
