namespace RirarerEdedu;

/// <summary>Scores that the server has not got yet are sent again, each time after a longer wait.</summary>
public static class EventScoreCache
{
    static readonly float[] retryCommitInterval = [5, 10, 15];

    static UnsentScores scores = New();
    static int retryCommitCount;
    static Tween? retryCommit;

    static EventScoreCache() => StageHost.Stopped += () => (scores, retryCommitCount, retryCommit) = (New(), 0, null);

    static UnsentScores New() => new("kr_scores");

    public static void AddToList(int eventID, int score) => scores.Add(eventID, score);

    static bool IsRunning(int eventId) => EventManager.listEventDataForRetryCommit.Exists(data => data.id == eventId && data.GetTimeRemain() > 0);

    /// <summary>Sends later what belongs to tournaments that still run, until it arrives.</summary>
    /// <param name="onFinished">After each try.</param>
    public static void TryCommit(Action<bool>? onFinished)
    {
        retryCommit.Kill();
        if (scores.Take(IsRunning).Count == 0) return;
        retryCommitCount = Math.Min(retryCommitCount, retryCommitInterval.Length - 1);
        retryCommit = Tween.Delay(retryCommitInterval[retryCommitCount++], () => Commit(onFinished)).For(APIHandler.Instance).InRealTime();
    }

    static void Commit(Action<bool>? onFinished)
    {
        if (scores.Take(IsRunning) is not { Count: > 0 } sent) return;
        APIManager.AddScoreMulti(sent, isSent =>
        {
            if (isSent) scores.Forget(sent, IsRunning);
            else TryCommit(onFinished);
            onFinished?.Invoke(isSent);
        });
    }
}
