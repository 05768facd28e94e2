namespace EventRace1vs1;

/// <summary>Races against one other player. None runs.</summary>
public static partial class EventManager
{
    public static void FetchEvent(Action? callback = null) => callback?.Invoke();

    public static void ResetMatch()
    {
    }

    public static void ResetAllAndFetchEventIfNeed()
    {
    }

    /// <summary>What a level won brings.</summary>
    public static void AddScore(int score)
    {
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    // Steps of the map's chain of popups.
    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupBattling(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupMatchOver(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupRewardEvent(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupStartEvent(Action? next) => () => next?.Invoke();
}
