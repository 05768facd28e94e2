namespace EventSP;

// The levels of the event. They have no way in yet.
public static partial class SpecialEventManager
{
    /// <summary>The restaurant to return to after a level of the event; -1 outside of one.</summary>
    public static int mapCurrent = -1;

    static SpecialEventManager() => StageHost.Stopped += () => (eventData, mapCurrent) = (null, -1);

    public static bool IsPlaySpecialEvent() => mapCurrent != -1;

    public static void ResetCacheSpecialEvent() => mapCurrent = -1;

    /// <summary>The highest level won.</summary>
    public static int GetLevel() => eventData == null ? 0 : DataManager.GetDataModel().dataEvtFood.GetLevel(eventData.event_id);

    /// <summary>Not past the last level with a gift.</summary>
    public static void SetLevel(int level)
    {
        if (eventData is { reward_state.Count: > 0 } data && level <= data.reward_state[^1].num_level)
            DataManager.GetDataModel().dataEvtFood.SetLevel(data.event_id, level);
    }

    /// <summary>A step of the map's chain of popups.</summary>
    public static Action CanAutoPopupFirstTime(Action? next) => () => next?.Invoke();
}
