namespace SkilletStorm;

/// <summary>The restaurants of the world tour. The tour has a journal of its own.</summary>
public sealed class DataWorldTour : DataRecordStore<int, WorldTourUserRestData>
{
    public override string StorageKeyPrefix => "world_tour";

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public WorldTourUserRestData GetModelData(int restaurant) => Find(restaurant) ?? new WorldTourUserRestData(restaurant);

    public int GetLevelStage(int rest_id, int lvl) => Find(rest_id) is not { } data ? 0 : lvl switch { 1 => data.lvl1, 2 => data.lvl2, 3 => data.lvl3, _ => 0 };

    public void SetLevelStage(int rest_id, int lvl, int stage)
    {
        var data = GetModelData(rest_id);
        if (lvl == 1) data.lvl1 = stage;
        else if (lvl == 2) data.lvl2 = stage;
        else data.lvl3 = stage;
        Store(data.rest_id, data);
    }

    public void SetModelData(WorldTourUserRestData modelData) => Store(modelData.rest_id, modelData);

    public void SaveModelData(WorldTourUserRestData modelData) => Store(modelData.rest_id, modelData);

    protected override void AddChangedKey(string category, string key, object? value) => WorldTourUserDataUtils.AddChangedKey(category, key, value);
}
