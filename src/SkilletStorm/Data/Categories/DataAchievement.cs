/*
 * Keeps the progress of achievements as one record per id in a record store. The methods that
 * alter a single value go through Change, which takes the stored record or a fresh one, edits it
 * in memory and stores it under its own id. A record can also save itself: its underscored
 * properties write the field and then hand the whole record to the achievement store of the global
 * data model.
 */
using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>How far the player is with each achievement.</summary>
public sealed class DataAchievement : DataRecordStore<int, ModelAchievementData>
{
    public override string StorageKeyPrefix => "achi";

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelAchievementData GetAchievementData(int achievementId) => Find(achievementId) ?? new ModelAchievementData { Id = achievementId };

    public void AddScore(int achievementId, int score) => Change(achievementId, data => data.Score += score);

    public void SetScore(int achievementId, int score) => Change(achievementId, data => data.Score = score);

    public void SetClaimStep(int achievementId, int claimStep) => Change(achievementId, data => data.ClaimStep = claimStep);

    public void SetRecoment(int achievementId, int recomentStep) => Change(achievementId, data => data.RecomentState = recomentStep);

    public void AddStep(int achievementId) => Change(achievementId, data => data.Step++);

    public void SetStep(int achievementId, int step) => Change(achievementId, data => data.Step = step);

    public void SetData(ModelAchievementData record) => Store(record.Id, record);

    public void SaveAchievementState(ModelAchievementData record) => Store(record.Id, record);

    /// <summary>
    /// The callbacks passed here write fields, not the underscored properties, so a change is
    /// stored once, at the end. For an id without a record, AddScore(7, 5) starts from a new record
    /// with Score 0 and stores Score 5 under id 7.
    /// </summary>
    void Change(int achievementId, Action<ModelAchievementData> change)
    {
        var data = GetAchievementData(achievementId);
        change(data);
        Store(data.Id, data);
    }
}

/// <summary>The progress of one achievement. Setting a property saves the record, setting a field does not.</summary>
public sealed class ModelAchievementData
{
    [JsonPropertyName("id")] public int Id;
    [JsonPropertyName("sc")] public int Score;
    [JsonPropertyName("st")] public int Step; // steps whose reward was claimed
    [JsonPropertyName("cs")] public int ClaimStep;
    [JsonPropertyName("rm")] public int RecomentState; // the step for which the map last recommended it

    public ModelAchievementData()
    {
    }

    public ModelAchievementData(int id, int score, int step) => (Id, Score, Step) = (id, score, step);

    [JsonIgnore] public int _Id { get => Id; set => Set(ref Id, value); }
    [JsonIgnore] public int _Score { get => Score; set => Set(ref Score, value); }
    [JsonIgnore] public int _Step { get => Step; set => Set(ref Step, value); }
    [JsonIgnore] public int _ClaimStep { get => ClaimStep; set => Set(ref ClaimStep, value); }
    [JsonIgnore] public int _RecomentState { get => RecomentState; set => Set(ref RecomentState, value); }

    /// <summary>
    /// The field is written through the reference before the save, because the store receives the
    /// whole record and must see the new value.
    /// </summary>
    void Set(ref int field, int value)
    {
        field = value;
        DataManager.GetDataModel().achievement.SaveAchievementState(this);
    }
}
