namespace AnHourEvent;

// Levels won count while the hour runs. What the server does not hear now it hears later.
public static partial class EventManager
{
    const int EachLevel = 1;

    static Event1HourScoreCache? event1HourScoreCache;
    static bool isSendingCache;

    /// <summary>Points of the last level that have not flown to the map's button yet.</summary>
    static int lastScoreAdd;

    /// <summary>A level was won.</summary>
    public static void TrackGoldenStar()
    {
        if (eventContainer is not { } running || !running.IsReadyToPlay()) return;
        var (race, group, cache) = (running.GetEventData()!.id, running.GetMatchData()!.group_id, event1HourScoreCache);
        lastScoreAdd = EachLevel;
        void Keep() => cache?.AddScoreCache(race, group, EachLevel);
        APIHandler.SendPost(new APIAddScore(race, EachLevel, group), answer =>
        {
            if (answer.IsSucessRequest()) AutoPushScoreCacheIfNeed();
            else Keep();
        }, (_, _) => Keep());
    }

    /// <summary>Points of a group whose hour is over are lost.</summary>
    static void AutoPushScoreCacheIfNeed()
    {
        if (isSendingCache || event1HourScoreCache is not { } cache || cache.GetModelScore() is not { score: > 0 and var score } kept) return;
        if (eventContainer?.IsReadyToPlay() != true || kept.event_id != eventContainer.GetEventData()!.id
            || kept.group_id != eventContainer.GetMatchData()!.group_id)
        {
            cache.ClearScoreCache();
            return;
        }
        isSendingCache = true;
        APIHandler.SendPost(new APIAddScore(kept.event_id, score, kept.group_id), answer =>
        {
            isSendingCache = false;
            if (answer.IsSucessRequest()) cache.Forget(score);
        }, (_, _) => isSendingCache = false);
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!IsUnLock() || eventContainer?.IsReadyToPlay() != true
            || GameUtils.GetDataRest(Gameplay.GameplayManager.CurrentRestaurant).IsContainInGameLoseData(GameUtils.GetLevelFormatForGoldenStar())) return;
        (dontGiveUpData.event1HourRunning, dontGiveUpData.event1HourScore) = (true, EachLevel);
    }
}
