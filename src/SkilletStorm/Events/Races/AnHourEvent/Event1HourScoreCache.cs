using KD.Event.Common;

namespace AnHourEvent;

/// <summary>Points of a race on their way to the server. There is one group at a time, so one record is kept.</summary>
public sealed class Event1HourScoreCache(int eventId)
{
    const string Nothing = "{}";

    readonly Outbox<ModelScore> scores = new($"Event1HourScoreCache_{DataUtils.Key(DataLoginUtils.SyncUserId)}_{DataUtils.Key(eventId)}")
    {
        IsDue = score => EventManager.GetEventContainer() is { } race && race.IsReadyToPlay() && score.event_id == race.GetEventData()!.id
            && score.group_id == race.GetMatchData()!.group_id,
        Send = (parcel, onEnd) => Push(parcel.Scores[0], onEnd),
        Read = text => Json.Read<ModelScore>(text) is { score: > 0 } kept ? [kept] : [],
        Write = kept => kept is [.., var newest] ? Json.Write(newest) : Nothing,
    };

    public int EventId => eventId;

    public void AddScoreCache(string? groupId, int score) => scores.Add(new ModelScore { event_id = eventId, group_id = groupId, score = score });

    /// <summary>Points of a group whose hour is over are lost.</summary>
    public void AutoPushScoreCacheIfNeed() => scores.Flush();

    static void Push(ModelScore due, Action<bool> onEnd) => APIHandler.Ask(new APIAddScore(due.event_id, due.score, due.group_id), answer => onEnd(answer.IsAnswered));
}
