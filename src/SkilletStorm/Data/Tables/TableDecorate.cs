using Cores;

namespace SkilletStorm;

/// <summary>The decorations of every restaurant, each list read when it is first asked for.</summary>
public sealed class TableDecorate
{
    const string DECORATE_CONFIG_FILE_NAME = "decorate_config.json";

    readonly Dictionary<int, List<DecorateData>> allDatas = [];

    /// <summary>Nothing for a restaurant without decorations.</summary>
    public List<DecorateData>? GetDecorResDatasCfg(int resId)
    {
        if (allDatas.TryGetValue(resId, out var datas)) return datas;
        var files = ServiceContainer.Instance.FileService;
        datas = files.LoadJsonFile<List<DecorateData>>(files.GetPrefixRestaurantFile(resId) + DECORATE_CONFIG_FILE_NAME);
        if (datas != null) allDatas.Add(resId, datas);
        return datas;
    }

    public DecorateData? GetDecorateDataById(int resId, int itemId, int level) =>
        GetDecorResDatasCfg(resId)?.Find(data => data.id == itemId && data.level == level);
}
