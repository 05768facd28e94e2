using RirarerEdedu;

namespace EventChampion;

/// <summary>The tournament of players who finished every restaurant. None runs.</summary>
public static partial class EventManager
{
    /// <summary>Asks the server for it, then goes on.</summary>
    public static void FetchEvent(Action? callback = null) => callback?.Invoke();

    public static void FetchEventAndRewardEventIfNeed()
    {
    }

    public static void ResetAll()
    {
    }

    /// <summary>What a replay is worth.</summary>
    public static int CalculateAddScore(int hardLvl) => hardLvl + 1;

    public static void AddScore(EVENT_TYPE type, int score, int restaurant)
    {
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    // Steps of the map's chain of popups.
    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();

    public static Action CanAutoPopupRewardEvent(Action? next, Action? otherwise = null) => () =>
    {
        next?.Invoke();
        otherwise?.Invoke();
    };

    public static Action CanAutoShowPopupPlayEventChampion(Action? next) => () => next?.Invoke();
}
