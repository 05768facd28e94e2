/*
 * Holds points in an outbox under one save key and sends them to the server. They are due only
 * while the race runs and both their race and their match are still the current ones. Push sends a
 * due parcel and reports back through onEnd; on arrival the leaderboard is asked anew, which
 * refreshes the scores that Push's cap is reckoned from.
 */
namespace EventRace1vs1;

/// <summary>Points on their way to the server. Those of an earlier match count for nothing.</summary>
public static class EventScoreCache
{
    const string SAVE_KEY = "ev_1vs1_score_cache";

    static Outbox<ModelScore> scores = New();

    static EventScoreCache() => StageHost.Stopped += () => scores = New();

    static Outbox<ModelScore> New() => new(SAVE_KEY)
    {
        IsDue = score => EventManager.GetRaceEvent().IsTimeValidate() && score.event_id == EventManager.GetRaceEvent().eventID && score.group_id == EventManager.GroupID,
        Send = Push,
        Delay = APIConstants.GetTimeRetry,
        OnArrived = () => EventManager.GetRaceEvent().GetLeaderBoard(true, EventManager.GroupID, null),
    };

    public static void Add(ModelScore score) => scores.Add(score);

    public static void TryPushScoreIfNeedSchedule() => scores.Flush();

    static void Push(Outbox<ModelScore>.Parcel parcel, Action<bool> onEnd)
    {
        var due = parcel.Scores[0];
        // A fresh parcel goes as it stands, any other as a list of one, cut to what the match
        // still lacks: with max_score 5 and 4 points known, 3 due points shrink to 1.
        if (parcel.IsFresh) APIService.TryPushScore(due, answer => onEnd(answer.IsAnswered));
        else APIService.TryPushScoreMulti(Json.Write(new[] { LimitMaxScoreToPush(due) }), due.group_id, answer => onEnd(answer.IsAnswered));
    }

    /// <summary>Nobody gets more points than a match has.</summary>
    static ModelScore LimitMaxScoreToPush(ModelScore due) => EventManager.GetRankData(true) is { } me && EventManager.GetRaceEvent().eventData is { } race
        ? new() { event_id = due.event_id, group_id = due.group_id, level = due.level, score = Math.Clamp(race.max_score - me.score, 0, due.score) }
        : due;
}
