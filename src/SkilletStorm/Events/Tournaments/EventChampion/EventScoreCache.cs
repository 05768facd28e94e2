/*
 * Collects tournament scores in an Outbox until the server has them. Add queues a score, Flush
 * starts sending, and each parcel goes through Push, which joins the tournament first when needed.
 * An arrived parcel makes the running tournament reload its places.
 */
using EventCT;

namespace EventChampion;

/// <summary>Scores on their way to the server.</summary>
static class EventScoreCache
{
    static Outbox<ModelScore> scores = New();

    static EventScoreCache() => StageHost.Stopped += () => scores = New();

    static Outbox<ModelScore> New() => new("ev_champion_score_cache")
    {
        IsDue = score => EventManager.champion is { } running && running.eventID == score.event_id && running.IsValidate(),
        Send = (parcel, onEnd) => Push(parcel.Scores, onEnd),
        Delay = APIConstants.GetTimeRetry,
        OnArrived = () => EventManager.champion?.Reload(),
    };

    public static void Add(int eventId, int score) => scores.Add(new ModelScore { event_id = eventId, score = score });

    public static void TryPushScoreIfNeedSchedule() => scores.Flush();

    /// <summary>The first score makes the player take part.</summary>
    static void Push(List<ModelScore> due, Action<bool> onEnd)
    {
        // The ! relies on IsDue, which accepts a score only while a tournament with the same id is
        // held.
        var data = EventManager.champion!.eventData;
        if (data.is_join) APIService.TryPushScore(due, answer => onEnd(answer.IsAnswered));
        else EventManager.Join(data, isJoined =>
        {
            if (isJoined) APIService.TryPushScore(due, answer => onEnd(answer.IsAnswered));
            else onEnd(false);
        });
    }
}
