namespace EventCT;

/// <summary>The tournaments' buttons on the map.</summary>
public sealed partial class EventCTController : Singleton<EventCTController>
{
    /// <summary>Opens a tournament.</summary>
    /// <param name="onShow">Whether there is one.</param>
    public void CheckAutoShowPopupEvent(int event_id, Action<bool>? onShow, Action? onHideCallBack)
    {
        onShow?.Invoke(false);
        onHideCallBack?.Invoke();
    }

    public void HideAllButton()
    {
    }

    public void CreatListBtn()
    {
    }
}
