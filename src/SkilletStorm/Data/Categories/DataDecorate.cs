namespace SkilletStorm;

/// <summary>The decorations that the player bought for a restaurant.</summary>
public sealed class DataDecorate : DataRecordStore<int, ModelDecorateData>
{
    public override string StorageKeyPrefix => "upgr";

    public override string RecordKey => m_StorageKeyPrefix;

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelDecorateData GetDecorateData(int itemId) => Find(itemId) ?? new ModelDecorateData(itemId);

    public void SetDecorateData(ModelDecorateData record) => Store(record.id, record);

    public void SaveData(ModelDecorateData record) => Store(record.id, record);
}
