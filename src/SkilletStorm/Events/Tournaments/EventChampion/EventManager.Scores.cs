using Gameplay;
using RirarerEdedu;

namespace EventChampion;

// What levels bring.
public static partial class EventManager
{
    /// <summary>What the last level brought, for the map to show.</summary>
    static int lastAddScore;

    /// <summary>What a replay is worth.</summary>
    public static int CalculateAddScore(int hardLvl) => hardLvl + 1;

    public static void AddScore(EVENT_TYPE eventType, int score)
    {
        if (!CanScore() || champion is not { } running || running.eventData.count_by_enum != eventType || score < 1) return;
        if (running.eventData.is_join) Send(running, score);
        else Join(running.eventData, _ => Send(running, score));
        lastAddScore = score;
    }

    static void Send(ChampionEvent running, int score) => APIService.TryPushScore([new() { event_id = running.eventID, score = score }], isSent =>
    {
        if (isSent)
        {
            running.Reload();
            return;
        }
        EventScoreCache.Add(running.eventID, score);
        EventScoreCache.TryPushScoreIfNeedSchedule(false);
    });

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (!CanScore() || !APILevelSupport.IsLevelReplay()) return;
        var kind = champion!.eventData.count_by_enum;
        (dontGiveUpData.championEventRunning, dontGiveUpData.championEventType) = (true, kind);
        dontGiveUpData.championScore = GameplayManager.Instance.GetCurrentEventKRScore(kind);
    }
}

/// <summary>Scores that the server has not got yet are sent again, each time after a longer wait.</summary>
static class EventScoreCache
{
    static UnsentScores scores = New();
    static int pushFailedCount;
    static Tween? next;

    static EventScoreCache() => StageHost.Stopped += () => (scores, pushFailedCount, next) = (New(), 0, null);

    static UnsentScores New() => new("ev_champion_score_cache");

    static bool IsRunning(int eventId) => EventManager.champion is { } running && running.eventID == eventId && running.IsValidate();

    public static void Add(int eventId, int score) => scores.Add(eventId, score);

    public static void TryPushScoreIfNeedSchedule(bool immediate)
    {
        next.Kill();
        if (scores.Take(IsRunning).Count == 0) return;
        if (immediate) Push();
        else next = Tween.Delay(APIConstants.GetTimeRetry(pushFailedCount), Push).For(APIHandler.Instance).InRealTime();
    }

    static void Push()
    {
        if (scores.Take(IsRunning) is not { Count: > 0 } sent) return;
        APIService.TryPushScore(sent, isSent =>
        {
            pushFailedCount = isSent ? 0 : pushFailedCount + 1;
            if (!isSent)
            {
                TryPushScoreIfNeedSchedule(false);
                return;
            }
            scores.Forget(sent, IsRunning);
            EventManager.champion?.Reload();
        });
    }
}
