using TsmEvent;

namespace SkilletStorm;

/// <summary>The player's secret-meal books.</summary>
public sealed class DataTsmEvent : DataRecordStore<int, ModelData>
{
    public override string StorageKeyPrefix => "evt_tsm";

    public OrderedDictionary<int, ModelData> GetTsmDictData() => Records;

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelData GetModelData(int eventId) => Find(eventId) ?? new ModelData(eventId);

    public ModelDataChild GetModel(int eventId, int itemId) =>
        Find(eventId)?.items?.Find(item => item.item_id == itemId) ?? new ModelDataChild(itemId);

    public void SaveModelData(ModelData modelData) => Store(modelData.event_id, modelData);

    /// <summary>Keeps the state of one item. An event that the player has not joined takes none.</summary>
    public void SetModel(int eventId, ModelDataChild child)
    {
        if (Find(eventId) is not { } data) return;
        data.items ??= [];
        var index = data.items.FindIndex(item => item.item_id == child.item_id);
        if (index < 0) data.items.Add(child);
        else data.items[index] = child;
        Store(data.event_id, data);
    }

    public void AddScore(int eventId, int itemId, int score)
    {
        if (Find(eventId) is not { } data) return;
        data.items ??= [];
        var item = data.items.Find(other => other.item_id == itemId);
        if (item == null) data.items.Add(item = new ModelDataChild(itemId));
        item.prev_score = item.score;
        item.score += score;
        Store(data.event_id, data);
    }
}
