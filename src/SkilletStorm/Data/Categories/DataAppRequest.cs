namespace SkilletStorm;

/// <summary>When the player last asked each friend for a heart. It stays on the device.</summary>
public sealed class DataAppRequest : DataRecordStore<string, ModelAppRequestData>
{
    public override string StorageKeyPrefix => "app_request_data";

    /// <summary>The stored record, or a new one that is not kept yet.</summary>
    public ModelAppRequestData GetAppRequestData(string fbId) => Find(fbId) ?? new ModelAppRequestData(fbId);

    public void SaveData(ModelAppRequestData datas) => Store(datas.id, datas);

    public void SetAppRequestData(ModelAppRequestData data) => Store(data.id, data);
}

public sealed class ModelAppRequestData
{
    public string id = "";
    public string? time; // the day

    public ModelAppRequestData()
    {
    }

    public ModelAppRequestData(string fbId) => id = fbId;
}
