/*
 * Collects tournament scores in an Outbox, which sends them to the server as one parcel. A score
 * is due while its tournament is in the retry list with time remaining. AddToList puts one in,
 * TryCommit asks for a later flush, and a stop of the stage replaces the Outbox with a new one.
 */
using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Scores on their way to the server.</summary>
public static class EventScoreCache
{
    internal const string PLAYER_PREF_KEY = "kr_scores";

    /// <summary>
    /// Indexed by the number of failures and held at the last entry: 0 gives 5, 1 gives 10, 2 or
    /// more give 15.
    /// </summary>
    static readonly float[] retryCommitInterval = [5, 10, 15];

    static Outbox<ModelScore> scores = New();

    static EventScoreCache() => StageHost.Stopped += () => scores = New();

    static Outbox<ModelScore> New() => new(PLAYER_PREF_KEY)
    {
        IsDue = score => EventManager.listEventDataForRetryCommit.Exists(data => data.id == score.event_id && data.GetTimeRemain() > 0),
        Send = (parcel, onEnd) => APIManager.AddScoreMulti(parcel.Scores, answer => onEnd(answer.IsAnswered)),
        Delay = failures => retryCommitInterval[Math.Min(failures, retryCommitInterval.Length - 1)],
        OnArrived = EventManager.ReloadJoined,
    };

    public static void AddToList(int eventID, int score) => scores.Add(new ModelScore { event_id = eventID, score = score });

    /// <summary>What an earlier run has left goes after a while.</summary>
    public static void TryCommit() => scores.FlushLater();
}
