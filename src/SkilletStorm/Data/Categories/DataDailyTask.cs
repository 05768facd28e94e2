using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>Today's progress of the daily tasks. It never leaves the device.</summary>
public sealed class DataDailyTask : DataRecordStore<int, ModelDailyTaskData>
{
    public override string StorageKeyPrefix => "daily_task";

    public override string RecordKey => StorageKeyPrefix + "_data";

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelDailyTaskData GetDailyData(int dailyId) => Find(dailyId) ?? new ModelDailyTaskData { Id = dailyId };

    public void AddScore(int dailyId, int score) => Change(dailyId, data => data.Score += score);

    public void SetScore(int dailyId, int score) => Change(dailyId, data => data.Score = score);

    public void SetClaim(int dailyId, int value) => Change(dailyId, data => data.IsClaim = value);

    public void SetRecoment(int dailyId, int recomentID) => Change(dailyId, data => data.Recoment = recomentID);

    public void SetData(ModelDailyTaskData record) => Store(record.Id, record);

    public void SaveDailyTaskState(ModelDailyTaskData record) => Store(record.Id, record);

    public void ClearAllData()
    {
        Settings.Set(RecordKey, "");
        DropRecords();
    }

    /// <summary>Always reads the settings: a save from elsewhere never holds daily tasks.</summary>
    public override void LoadAllDatas(string? intDatas = null, string? floatDatas = null, string? stringDatas = null) => base.LoadAllDatas();

    void Change(int dailyId, Action<ModelDailyTaskData> change)
    {
        var data = GetDailyData(dailyId);
        change(data);
        Store(data.Id, data);
    }
}

/// <summary>The progress of one daily task. Setting a property saves the record, setting a field does not.</summary>
public sealed class ModelDailyTaskData
{
    [JsonPropertyName("id")] public int Id;
    [JsonPropertyName("sc")] public int Score;
    [JsonPropertyName("ic")] public int IsClaim;
    [JsonPropertyName("ir")] public int Recoment;

    [JsonIgnore] public int _Id { get => Id; set => Set(ref Id, value); }
    [JsonIgnore] public int _Score { get => Score; set => Set(ref Score, value); }
    [JsonIgnore] public int _IsClaim { get => IsClaim; set => Set(ref IsClaim, value); }
    [JsonIgnore] public int _Recoment { get => Recoment; set => Set(ref Recoment, value); }

    void Set(ref int field, int value)
    {
        field = value;
        DataManager.GetDataModel().dailyTask.SaveDailyTaskState(this);
    }
}
