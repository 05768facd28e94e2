namespace SkilletStorm;

/// <summary>The daily quests that the player holds.</summary>
public sealed class DataDailyQuest : DataRecordStore<int, DailyQuestModel>
{
    public override string StorageKeyPrefix => "dl_quest";

    /// <summary>The stored quest, or a new one that is not kept yet.</summary>
    public DailyQuestModel GetModelData(int modelId) => Find(modelId) ?? new DailyQuestModel(modelId, 0, 0, "");

    public void SaveModelState(DailyQuestModel model) => Store(model.id, model);

    public void SetData(DailyQuestModel model) => Store(model.id, model);

    public void AddScore(int modelId, int score) => Change(modelId, quest => quest.score += score);

    public void SetScore(int modelId, int score) => Change(modelId, quest => quest.score = score);

    public void ClearModelData(int modelId)
    {
        if (!Records.Remove(modelId)) return;
        SaveRecords();
        AddDeletedKey(RecordKey, KeyOf(modelId));
    }

    /// <summary>Always an object, so that a push never lacks the quests.</summary>
    public override string DictDataToJson() => base.DictDataToJson() is { Length: > 0 } json ? json : "{}";

    void Change(int modelId, Action<DailyQuestModel> change)
    {
        var quest = Find(modelId) ?? new DailyQuestModel { id = modelId };
        change(quest);
        Store(quest.id, quest);
    }
}
