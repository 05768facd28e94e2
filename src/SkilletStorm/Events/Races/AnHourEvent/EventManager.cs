namespace AnHourEvent;

/// <summary>Races of a group over an hour. None runs.</summary>
public static partial class EventManager
{
    /// <summary>A race began or ended; a restaurant was opened.</summary>
    public static event Action? onUpdateBtnMap, onNewRestUnLocked;

    static EventManager() => StageHost.Stopped += () => onUpdateBtnMap = onNewRestUnLocked = null;

    public static EventContainer? GetEventContainer() => null;

    public static void GetEvent()
    {
    }

    public static void ResetAll()
    {
    }

    public static void ResetAllAndFetchEventIfNeed()
    {
    }

    /// <summary>What a level won brings.</summary>
    public static void TrackGoldenStar()
    {
    }

    public static void RaiseOnUpdateBtnMap() => onUpdateBtnMap?.Invoke();

    public static void RaiseOnNewRestUnLocked() => onNewRestUnLocked?.Invoke();

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    // Steps of the map's chain of popups.
    public static Action CanAutoPopupReadyToPlay(Action? next) => () => next?.Invoke();

    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupRewardEvent(Action? next) => () => next?.Invoke();
}
