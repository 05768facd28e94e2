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
        datas = ParseDatas(resId);
        if (datas != null) allDatas.Add(resId, datas);
        return datas;
    }

    /// <summary>The file in the restaurant's folder, which no manifest has to list, or else that of the build.</summary>
    public static List<DecorateData>? ParseDatas(int resId)
    {
        var files = ServiceContainer.Instance.FileService;
        try
        {
            var path = Path.Combine(AssetBundleGamePlay.GetPathSaveRestaurant(resId), DECORATE_CONFIG_FILE_NAME);
            var text = File.Exists(path) ? File.ReadAllText(path) : files.LoadTextFileInBuild(files.GetPrefixRestaurantFile(resId) + DECORATE_CONFIG_FILE_NAME);
            return string.IsNullOrEmpty(text) ? null : Json.Read<List<DecorateData>>(EncryptUtils.DecryptStringDefault(text));
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            StageLog.Error("ParseUpgradeDatas : " + fault);
            return null;
        }
    }

    public DecorateData? GetDecorateDataById(int resId, int itemId, int level) =>
        GetDecorResDatasCfg(resId)?.Find(data => data.id == itemId && data.level == level);
}
