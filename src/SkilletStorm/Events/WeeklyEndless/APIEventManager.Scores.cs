namespace SkilletStorm;

// Scores go to the server at once; what does not get through is kept and sent again.
public static partial class APIEventManager
{
    const string WaitingScores = "ev_not_send_fix", SessionCount = "ev_count_ses";
    const int MostAtOnce = 20;
    const float RetryAfter = 10;

    static Outbox<ModelScoreEvent> unsent = NewUnsent();

    /// <summary>The server says which scores came too late.</summary>
    static Outbox<ModelScoreEvent> NewUnsent() => new(WaitingScores) { IsDue = _ => true, Send = Push, Delay = _ => RetryAfter };

    public static void HighScoreSend(int restId, int score)
    {
        if (eventModel == null) return;
        var session = Settings.GetInt(SessionCount, 1) + 1;
        Settings.Set(SessionCount, session);
        unsent.Add(new ModelScoreEvent { id_session = session, event_id = eventModel.id, rest_id = restId, score = score });
    }

    public static void HighScoreSendLater() => unsent.FlushLater();

    static void Push(Outbox<ModelScoreEvent>.Parcel parcel, Action<bool> onEnd)
    {
        var first = parcel.Scores[0];
        if (parcel.IsFresh) APIHandler.Ask(new APIHighScoreEventAdd(first.rest_id, first.event_id, first.score), answer => onEnd(!answer.IsNotReached));
        else HighScoreSendMulti(parcel.Scores, onEnd);
    }

    /// <summary>The newest go first. What the server does not take waits for the next start, or the next score.</summary>
    static void HighScoreSendMulti(List<ModelScoreEvent> due, Action<bool> onEnd) =>
        APIHandler.Ask(new APIHighScoreEventMultiAdd([.. due.TakeLast(MostAtOnce)]), (APIHighScoreEventMultiAddResult result) => result.listUpdated, answer =>
        {
            due.RemoveAll(score => !answer.Or([]).Exists(taken => taken.CountsFor().Equals(score.CountsFor())));
            onEnd(!answer.IsNotReached);
        });
}
