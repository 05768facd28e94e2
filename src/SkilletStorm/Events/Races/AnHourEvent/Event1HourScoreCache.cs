using KD.Event.Common;

namespace AnHourEvent;

/// <summary>Points of a race that the server has not heard of. There is one group at a time, so one record is enough.</summary>
public sealed class Event1HourScoreCache(int eventId)
{
    const string Nothing = "{}";

    readonly string storageKey = $"Event1HourScoreCache_{DataUtils.Key(DataLoginUtils.SyncUserId)}_{DataUtils.Key(eventId)}";
    ModelScore? modelScore;

    public ModelScore GetModelScore()
    {
        if (modelScore != null) return modelScore;
        try
        {
            modelScore = Json.Read<ModelScore>(Settings.GetText(storageKey, Nothing));
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Error(exception);
        }
        return modelScore ??= new();
    }

    /// <summary>Points of an earlier group are worth nothing any more.</summary>
    public void AddScoreCache(int eventId, string? groupId, int score)
    {
        var kept = GetModelScore();
        if (kept.event_id != eventId || kept.group_id != groupId) modelScore = kept = new() { event_id = eventId, group_id = groupId };
        kept.score += score;
        SaveScoreCache();
    }

    /// <summary>The server has heard of these; more may have come in meanwhile.</summary>
    public void Forget(int score)
    {
        if ((GetModelScore().score -= score) > 0) SaveScoreCache();
        else ClearScoreCache();
    }

    void SaveScoreCache() => Settings.Set(storageKey, Json.Write(GetModelScore()));

    public void ClearScoreCache()
    {
        modelScore = new();
        Settings.Set(storageKey, Nothing);
    }
}
