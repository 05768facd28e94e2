using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Scores that the server has not got yet. They are kept on the device and sent again, each time after a longer wait.</summary>
public static class EventScoreCache
{
    public const string PLAYER_PREF_KEY = "kr_scores";

    static readonly float[] retryCommitInterval = [5, 10, 15];

    static List<ModelScore>? listModelScore;
    static int retryCommitCount;
    static Tween? retryCommit;

    static EventScoreCache() => StageHost.Stopped += () => (listModelScore, retryCommitCount, retryCommit) = (null, 0, null);

    static List<ModelScore> Scores
    {
        get
        {
            if (listModelScore != null) return listModelScore;
            try
            {
                listModelScore = Json.Read<List<ModelScore>>(Settings.GetText(PLAYER_PREF_KEY, "[]"));
            }
            catch (System.Text.Json.JsonException e)
            {
                StageLog.Error(e);
            }
            return listModelScore ??= [];
        }
    }

    /// <summary>Scores of one tournament become one.</summary>
    public static void AddToList(int eventID, int score)
    {
        if (Scores.Find(kept => kept.event_id == eventID) is { } same) same.score += score;
        else Scores.Add(new() { event_id = eventID, score = score });
        SaveList();
    }

    static void SaveList() => Settings.Set(PLAYER_PREF_KEY, Json.Write(Scores));

    static bool CanSend(ModelScore score) =>
        EventManager.listEventDataForRetryCommit.Exists(data => data.id == score.event_id && data.GetTimeRemain() > 0);

    /// <summary>Sends later what belongs to tournaments that still run, until it arrives.</summary>
    /// <param name="onFinished">After each try.</param>
    public static void TryCommit(Action<bool>? onFinished)
    {
        retryCommit.Kill();
        if (!Scores.Exists(CanSend)) return;
        retryCommitCount = Math.Min(retryCommitCount, retryCommitInterval.Length - 1);
        retryCommit = Tween.Delay(retryCommitInterval[retryCommitCount++], () => Commit(onFinished)).For(APIHandler.Instance).InRealTime();
    }

    static void Commit(Action<bool>? onFinished)
    {
        List<ModelScore> sent = [.. Scores.Where(CanSend).Select(score => new ModelScore { event_id = score.event_id, score = score.score })];
        if (sent.Count == 0) return;
        APIManager.AddScoreMulti(sent, isSent =>
        {
            if (isSent) Forget(sent);
            else TryCommit(onFinished);
            onFinished?.Invoke(isSent);
        });
    }

    /// <summary>What came while these were on their way stays. What belongs to tournaments that are over goes.</summary>
    static void Forget(List<ModelScore> sent)
    {
        foreach (var score in sent) Scores.Find(kept => kept.event_id == score.event_id)?.score -= score.score;
        Scores.RemoveAll(score => score.score < 1 || !CanSend(score));
        SaveList();
    }
}
