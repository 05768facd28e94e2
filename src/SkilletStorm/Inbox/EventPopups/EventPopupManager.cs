using Hearthkit;

namespace SkilletStorm;

/// <summary>The popups that the server sends. Without a server there are none.</summary>
public sealed partial class EventPopupManager : SingletonTiny<EventPopupManager>
{
    /// <summary>The folder of their files.</summary>
    public const string EVENT_POPUP_SAVE_PATH = "event_popup";

    /// <summary>The one that sells something now.</summary>
    public static EventPopupData? availableIapEvent;

    static EventPopupManager() => StageHost.Stopped += () => availableIapEvent = null;

    /// <summary>Gets the list anew, then answers whether it worked.</summary>
    public void StartDownloadEventPopupData(Action<bool>? onComplete) => onComplete?.Invoke(false);

    /// <summary>The popup whose turn it is.</summary>
    public EventPopupData? HasEventDatas() => null;

    /// <summary>A level was left: some popups wait for a number of them.</summary>
    public void IncreaseMapCount(string sceneName)
    {
    }

    /// <summary>All of them may show again.</summary>
    public void ResetListShowEventPopupIds()
    {
    }

    public void ClearAllEventPoupData() => availableIapEvent = null;

    /// <summary>Hands over the popup's own button for the map, or nothing.</summary>
    public static void LoadButtonBundle(EventPopupData data, Action<Node?> onLoaded) => onLoaded(null);
}
