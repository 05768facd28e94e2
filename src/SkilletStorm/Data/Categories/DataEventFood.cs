namespace SkilletStorm;

/// <summary>The player's way through the special events.</summary>
public sealed class DataEventFood : DataRecordStore<int, ModelDataEventFood>
{
    /// <summary>See <see cref="DataEventCollection.StorageKeyPrefix"/>.</summary>
    public override string StorageKeyPrefix => "evt_collect";

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelDataEventFood GetModelData(int eventId) => Find(eventId) ?? new ModelDataEventFood(eventId);

    public void SaveModelData(ModelDataEventFood modelData) => Store(modelData.event_id, modelData);

    public int GetLevel(int eventId) => GetModelData(eventId).level;

    public void SetLevel(int eventId, int level)
    {
        var data = GetModelData(eventId);
        data.level = level;
        Store(data.event_id, data);
    }

    public bool IsClaimGiftLevel(int eventId, int levelId) => Find(eventId)?.clg?.Contains(levelId) ?? false;

    public void SetClaimGiftLevel(int eventId, int levelId)
    {
        var data = GetModelData(eventId);
        data.clg ??= [];
        if (!data.clg.Contains(levelId)) data.clg.Add(levelId);
        Store(data.event_id, data);
    }

    public bool IsShowUnLockCard(int eventId, int levelId) => Find(eventId)?.ulc?.Contains(levelId) ?? false;

    public void SetUnLockCard(int eventId, int levelId)
    {
        var data = GetModelData(eventId);
        data.ulc ??= [];
        if (!data.ulc.Contains(levelId)) data.ulc.Add(levelId);
        Store(data.event_id, data);
    }
}

/// <summary>The player's state in one special event.</summary>
public sealed class ModelDataEventFood
{
    public int event_id;
    public int level;
    public int atp; // 1: the introduction showed by itself
    public string? atp_dt; // the last day on which the event did
    public List<int>? clg = []; // levels whose gift was claimed
    public List<int>? ulc = []; // levels whose card was shown unlocked

    public ModelDataEventFood()
    {
    }

    public ModelDataEventFood(int eventId) => event_id = eventId;
}
