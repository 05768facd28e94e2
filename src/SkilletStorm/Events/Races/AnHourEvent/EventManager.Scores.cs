namespace AnHourEvent;

// Levels won count while the hour runs. What the server does not hear now it hears later.
public static partial class EventManager
{
    const int EachLevel = 1;

    static Event1HourScoreCache? event1HourScoreCache;

    /// <summary>Points of the last level that have not flown to the map's button yet.</summary>
    static int lastScoreAdd;

    /// <summary>A level was won.</summary>
    public static void TrackGoldenStar()
    {
        if (eventContainer is not { } running || !running.IsReadyToPlay()) return;
        lastScoreAdd = EachLevel;
        event1HourScoreCache?.AddScoreCache(running.GetMatchData()!.group_id, EachLevel);
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!IsUnLock() || eventContainer?.IsReadyToPlay() != true
            || GameUtils.GetDataRest(Gameplay.GameplayManager.CurrentRestaurant).IsContainInGameLoseData(GameUtils.GetLevelFormatForGoldenStar())) return;
        (dontGiveUpData.event1HourRunning, dontGiveUpData.event1HourScore) = (true, EachLevel);
    }
}
