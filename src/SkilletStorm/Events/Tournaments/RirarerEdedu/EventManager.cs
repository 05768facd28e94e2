namespace RirarerEdedu;

/// <summary>Tournaments over combos, likes and stars. None runs.</summary>
public static partial class EventManager
{
    public static bool IsUnLock() => false;

    /// <summary>The tournament whose board the level goal shows.</summary>
    public static EventBase? GetAnyEventBaseAvailable() => null;

    public static void SetupData()
    {
    }

    public static void ResetAll()
    {
    }

    public static void ResetAllIfNeed()
    {
    }

    public static void GetRewardEventCheckUnLock()
    {
    }

    // What a level won brings.
    public static void TrackScoreMaxCombo(int score)
    {
    }

    public static void TrackScoreLike(int score)
    {
    }

    public static void TrackScoreGoldenStar(int score)
    {
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData<TData>(ref TData dontGiveUpData)
    {
    }

    /// <summary>A picture of the tournaments, or nothing: their bundle comes with them.</summary>
    public static void LoadSprite(string name, Action<Sprite?>? onLoaded) => onLoaded?.Invoke(null);

    public static void LoadIconEvent(EVENT_TYPE eventType, string iconNameSuffix, Action<Sprite?>? onLoaded) => onLoaded?.Invoke(null);

    // Steps of the map's chain of popups.
    public static Action CanAutoPopupRewardEvents(Action? next) => () => next?.Invoke();

    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();
}
