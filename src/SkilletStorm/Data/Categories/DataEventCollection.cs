using EventCL;

namespace SkilletStorm;

/// <summary>What the player has collected in the recipe events.</summary>
public sealed class DataEventCollection : DataRecordStore<int, ScoreEventData>
{
    // An early build filed the scores of event 11 under event 0.
    const int MisfiledEvent = 0, RealEvent = 11;

    /// <summary>The stored name is that of the food event, and the food event has this one's. Saves depend on it.</summary>
    public override string StorageKeyPrefix => "evt_food";

    public ScoreEventData GetModelData(int eventId) => Find(eventId) ?? new ScoreEventData(eventId);

    public int GetScore(int eventId, int taskId) => GetScoreEventDataModel(eventId, taskId).score;

    /// <summary>The stored entry, or a new one that is not kept yet.</summary>
    public ScoreEventDataModel GetScoreEventDataModel(int eventId, int taskId) =>
        Find(eventId)?.data?.Find(task => task.id == taskId) ?? new ScoreEventDataModel();

    public void AddScore(int eventId, int taskId, int score) => Change(eventId, taskId, task => task.score += score);

    public void SetClaim(int eventId, int taskId) => Change(eventId, taskId, task => task.isClaim = 1);

    protected override OrderedDictionary<int, ScoreEventData> LoadRecords()
    {
        var records = base.LoadRecords();
        if (!records.TryGetValue(MisfiledEvent, out var misfiled) || !records.TryGetValue(RealEvent, out var real)) return records;
        var merged = false;
        foreach (var task in misfiled.data ?? [])
        {
            var same = real.data?.Find(other => other.id == task.id);
            if (same == null) continue;
            same.score += task.score;
            merged = true;
        }
        if (!merged) return records;
        records[MisfiledEvent] = new ScoreEventData();
        Journal(RealEvent, real);
        Journal(MisfiledEvent, records[MisfiledEvent]);
        DataUtils.Save(RecordKey, records);
        return records;
    }

    void Change(int eventId, int taskId, Action<ScoreEventDataModel> change)
    {
        var data = GetModelData(eventId);
        data.data ??= [];
        var task = data.data.Find(other => other.id == taskId);
        if (task == null) data.data.Add(task = new ScoreEventDataModel { id = taskId });
        change(task);
        Store(eventId, data);
    }
}
