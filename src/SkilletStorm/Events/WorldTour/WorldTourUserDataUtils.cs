namespace SkilletStorm;

/// <summary>What the world tour has to push. Its progress travels apart from the rest.</summary>
public static partial class WorldTourUserDataUtils
{
    const string Restaurants = "world_tour", Ints = "world_tour_data_i", Floats = "world_tour_data_f", Texts = "world_tour_data_s";
    const string PushAll = "need_force_push_world_tour", Whole = "ch", Nothing = "{}";

    static readonly ChangeJournal journal = new();

    /// <summary>One of the stores was written.</summary>
    public static event Action? Changed;

    static WorldTourUserDataUtils() => StageHost.Stopped += () =>
    {
        journal.Clear();
        Changed = null;
    };

    /// <summary>The stores, in the order in which they are sent.</summary>
    public static List<string> GetListDataCategory() => [Restaurants, Ints, Floats, Texts];

    public static void AddChangedKey(string cateId, string k, object? v)
    {
        journal.AddChanged(cateId, k, v);
        Changed?.Invoke();
    }

    public static bool NeedPushData() => !journal.IsEmpty;

    public static void ClearDictDataChanged() => journal.Clear();

    public static void ResetDictSyncData() => journal.Clear();

    // Kept over a restart, and wiped with the stores: what the device has is newer than what the server has.

    public static bool NeedPushAllData() => Settings.GetInt(PushAll) == 1;

    public static void SetNeedRetryPush()
    {
        if (!NeedPushAllData()) Settings.Set(PushAll, 1);
    }

    public static void ResetNeedRetryPush() => Settings.Set(PushAll, 0);

    // As the server takes it.

    /// <summary>All that the device keeps, a text for each store.</summary>
    public static Dictionary<string, string> GetAllDataDict()
    {
        var data = DataManager.GetDataModel();
        var progress = data.dataWorldTourProgress;
        return new()
        {
            [Restaurants] = data.dataWorldTour.DictDataToJson(), [Ints] = progress.IntValuesToJson(), [Floats] = progress.FloatValuesToJson(),
            [Texts] = progress.StringValuesToJson(),
        };
    }

    public static string GetJsonDataByKey(Dictionary<string, string>? allDatas, string dataCategory) =>
        allDatas != null && allDatas.TryGetValue(dataCategory, out var text)
            ? Json.Write(new Dictionary<string, string> { [Whole] = text == "" ? Nothing : text }) : Nothing;

    public static string GetDataByCateDictChanged(string dataCategory) => journal.ToJson(dataCategory) is { Length: > 0 } text ? text : Nothing;

    /// <summary>Puts the server's copy in the place of the device's. It is not sent back.</summary>
    public static void Replace(string restaurants, string ints, string floats, string texts)
    {
        foreach (var (key, text) in (ReadOnlySpan<(string, string)>)[(Ints, ints), (Texts, texts), (Floats, floats), (Restaurants, restaurants)])
            Settings.Set(key, text == "" ? Nothing : text);
        DataManager.GetDataModel().dataWorldTour.LoadAllDatas();
        DataManager.GetDataModel().dataWorldTourProgress.LoadAllDatas();
        journal.Clear();
    }
}
