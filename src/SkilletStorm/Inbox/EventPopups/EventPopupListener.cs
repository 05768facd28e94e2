namespace SkilletStorm;

/// <summary>Tells that the player took an offer.</summary>
public static class EventPopupListener
{
    /// <summary>The offer of a server popup, by the popup's id.</summary>
    public static event Action<int>? onBoughtEvent;

    /// <summary>Any pack.</summary>
    public static event Action? onBuyInApp;

    static EventPopupListener() => StageHost.Stopped += () => (onBoughtEvent, onBuyInApp) = (null, null);

    public static void RaiseOnBoughtEvent(int id) => onBoughtEvent?.Invoke(id);

    public static void RaiseOnBuyInAppEvent() => onBuyInApp?.Invoke();
}
