namespace EventRace1vs1;

/// <summary>Points that the server has not heard of. They are told again, each time a little later.</summary>
public static class EventScoreCache
{
    const string SAVE_KEY = "ev_1vs1_score_cache";

    /// <summary>One entry for each race.</summary>
    static List<ModelScore>? listScore;

    /// <summary>In a row.</summary>
    static int pushFailedCount;

    static Routine? scheduled;
    static bool isSending;

    static EventScoreCache() => StageHost.Stopped += () => (listScore, pushFailedCount, scheduled, isSending) = (null, 0, null, false);

    static List<ModelScore> Scores => listScore ??= ParseListModelScore();

    public static void Add(ModelScore score)
    {
        if (Scores.Find(other => other.event_id == score.event_id) is { } known) known.score += score.score;
        else Scores.Add(score);
        SaveListModelScore();
    }

    static List<ModelScore> ParseListModelScore()
    {
        try
        {
            return DataUtils.GetString(SAVE_KEY) is { Length: > 0 } kept ? Json.Read<List<ModelScore>>(kept) ?? [] : [];
        }
        catch (System.Text.Json.JsonException exception)
        {
            EventManager.Log($"catched ParseListModelScore: {exception.Message}");
            return [];
        }
    }

    static void SaveListModelScore() => DataUtils.SetString(SAVE_KEY, Json.Write(Scores));

    /// <summary>Tells the points of the race that runs.</summary>
    /// <param name="onLoaded">After every try; never when there is nothing to tell.</param>
    public static void TryPushScoreIfNeedSchedule(bool immediate, Action<bool>? onLoaded)
    {
        if (isSending || !EventManager.race.IsTimeValidate() || !Scores.Exists(IsOfRace)) return;
        StopPushScoreSchedule();
        if (immediate) TryPushScoreIfNeed(onLoaded);
        else scheduled = APIHandler.Instance.InvokeSafe(() => TryPushScoreIfNeed(onLoaded), APIConstants.GetTimeRetry(pushFailedCount));
    }

    static bool IsOfRace(ModelScore score) => score.event_id == EventManager.race.eventID;

    static void TryPushScoreIfNeed(Action<bool>? onLoaded)
    {
        if (isSending) return;
        var scores = LimitMaxScoreToPush(Scores.FindAll(IsOfRace));
        if (scores.Count == 0) return;
        var told = scores.Sum(score => score.score);
        isSending = true;
        APIService.TryPushScoreMulti(Json.Write(scores), EventManager.GroupID, isHeard =>
        {
            isSending = false;
            if (isHeard)
            {
                // What came in meanwhile has not been told yet.
                Scores.RemoveAll(score => !IsOfRace(score) || (score.score -= told) <= 0);
                SaveListModelScore();
                pushFailedCount = 0;
            }
            else pushFailedCount++;
            TryPushScoreIfNeedSchedule(false, onLoaded);
            onLoaded?.Invoke(isHeard);
        });
    }

    public static void StopPushScoreSchedule() => scheduled.Stop();

    /// <summary>Nobody gets more points than a match has.</summary>
    static List<ModelScore> LimitMaxScoreToPush(List<ModelScore> scores)
    {
        if (scores.Count == 0 || EventManager.GetRankData(true) is not { } me || EventManager.race.eventData is not { } race
            || me.score + scores.Sum(score => score.score) <= race.max_score) return scores;
        scores[0].score = Math.Max(0, race.max_score - me.score);
        return [scores[0]];
    }
}
