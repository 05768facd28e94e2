namespace EventCT;

/// <summary>The tournaments that count something in one restaurant's levels. None runs.</summary>
public static partial class APIManager
{
    public static int currentEventId = -1;
    public static int lastRestPlay = -1;
    public static bool firstTimeLogin;

    /// <summary>The tournaments, and those that ended with a reward; nothing before they were asked for.</summary>
    public static List<EventModel>? eventModel;
    public static List<int>? listEventReward;

    static APIManager() => StageHost.Stopped += () => (currentEventId, lastRestPlay, firstTimeLogin, eventModel, listEventReward) = (-1, -1, false, null, null);

    public static bool IsUnlockEventCT() => false;

    public static bool CheckHasEventNow() => eventModel is { Count: > 0 };

    public static ModelRestPlayEvent? CheckHasRestPlayInEvent() => null;

    /// <summary>Seconds left, 0 for one that is not there.</summary>
    public static int GetTimeRemainingEvent(int event_id) => 0;

    // Requests. Without a server each fails at once.
    public static void GetCurrentEvent(Action? onLoaded = null, Action? onloadFail = null, bool forceSet = false) => onloadFail?.Invoke();

    public static void GetRewardEndEvent(Action<List<int>>? callback = null) => callback?.Invoke([]);

    public static void GetUserInforByEventId(int event_id, Action<ModelSetGetUserRest?>? onFinish, bool forceSet = false, bool forceRequest = false) =>
        onFinish?.Invoke(null);

    public static void FetchNewDataEvent() => (currentEventId, lastRestPlay, eventModel, listEventReward) = (-1, -1, null, null);

    /// <summary>Says from which level on tournaments are open, then goes on.</summary>
    public static void ShowPopupPlayToUnLock(Action? chooseOkCallBack) => chooseOkCallBack?.Invoke();
}
