using KD.Event.Common;

namespace SkilletStorm;

/// <summary>What an event could not send yet: one number for each tournament, kept on the device.</summary>
public sealed class UnsentScores(string key)
{
    List<ModelScore>? scores;

    public List<ModelScore> All
    {
        get
        {
            if (scores != null) return scores;
            try
            {
                scores = Json.Read<List<ModelScore>>(Settings.GetText(key, "[]"));
            }
            catch (System.Text.Json.JsonException e)
            {
                StageLog.Error(e);
            }
            return scores ??= [];
        }
    }

    public void Add(int eventId, int score)
    {
        if (All.Find(kept => kept.event_id == eventId) is { } same) same.score += score;
        else All.Add(new() { event_id = eventId, score = score });
        Save();
    }

    /// <summary>What goes to the server now: a copy, as more may come while it is on its way.</summary>
    public List<ModelScore> Take(Func<int, bool> isRunning) =>
        [.. All.Where(kept => isRunning(kept.event_id)).Select(kept => new ModelScore { event_id = kept.event_id, score = kept.score })];

    /// <summary>These have arrived. What belongs to tournaments that are over goes with them.</summary>
    public void Forget(List<ModelScore> sent, Func<int, bool> isRunning)
    {
        foreach (var score in sent) All.Find(kept => kept.event_id == score.event_id)?.score -= score.score;
        All.RemoveAll(kept => kept.score < 1 || !isRunning(kept.event_id));
        Save();
    }

    void Save() => Settings.Set(key, Json.Write(All));
}
