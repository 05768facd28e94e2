/*
 * Loads a restaurant's upgrade rows from its JSON files on demand and keeps them in memory by
 * restaurant id. GetUpgradeCfg is the gate: the lookups by item or config name go through it, so
 * the first question about a restaurant may read from disk. After the files on disk change, the
 * kept entry has to be dropped or reloaded before new rows are seen.
 */
using Cores;

namespace SkilletStorm;

/// <summary>The upgrades of every restaurant, each read when it is first asked for and its content is here.</summary>
public sealed class TableUpgrade
{
    const string UPGRADE_FILE = "upgrade_config.json", CHEAT_FILE = "upgrade_cheat_config.json";

    readonly Dictionary<int, UpgradeCfg> allDatas = [];

    /// <summary>
    /// A null result is not kept, so a restaurant whose files are not ready yet is tried again at
    /// the next call.
    /// </summary>
    public UpgradeCfg? GetUpgradeCfg(int resId)
    {
        if (allDatas.TryGetValue(resId, out var cfg)) return cfg;
        cfg = ParseUpgradeDatas(resId);
        if (cfg != null) allDatas.Add(resId, cfg);
        return cfg;
    }

    public UpgradeData[]? GetAllUpgradeDataByResId(int restaurantId) => GetUpgradeCfg(restaurantId) is { datas.Length: > 0 } cfg ? cfg.datas : null;

    public UpgradeData? GetUpgradeDataById(int restaurantId, int itemId, int level)
    {
        foreach (var row in GetAllUpgradeDataByResId(restaurantId) ?? [])
            if (row.id == itemId && row.level == level) return row;
        return null;
    }

    public UpgradeData? GetUpgradeDataByConfigName(int restaurantId, string configName, int level)
    {
        foreach (var row in GetAllUpgradeDataByResId(restaurantId) ?? [])
            if (row.level == level && row.configName == configName) return row;
        return null;
    }

    /// <summary>The row of the level that the player has bought.</summary>
    public UpgradeData? GetCurrentUpgradeDataByConfigName(int restaurantId, string configName)
    {
        // Any row with the name serves to find the item id; the bought level then picks the row,
        // and null comes back if no row has that level.
        foreach (var row in GetAllUpgradeDataByResId(restaurantId) ?? [])
            if (row.configName == configName)
                return GetUpgradeDataById(restaurantId, row.id, DataManager.GetInstance().GetItemUpgradeData(restaurantId, row.id));
        return null;
    }

    public void ReLoadUpgradeCfg(int resId)
    {
        // Without this the next call would return the kept entry and read nothing.
        ClearDataForRest(resId);
        GetUpgradeCfg(resId);
    }

    public void ClearDataForRest(int restId) => allDatas.Remove(restId);

    public void ClearAllDictData() => allDatas.Clear();

    /// <summary>For tests, whose restaurants have no files.</summary>
    internal void Set(int resId, UpgradeCfg cfg) => allDatas[resId] = cfg;

    static UpgradeCfg? ParseUpgradeDatas(int restaurantId)
    {
        var files = ServiceContainer.Instance.FileService;
        if (!files.IsRestaurantReadyToPlay(restaurantId)) return null;
        var folder = files.GetPrefixRestaurantFile(restaurantId);
        var cfg = files.LoadJsonFile<UpgradeCfg>(folder + UPGRADE_FILE);
        cfg?.upgradeCheatConfigs = files.LoadJsonFile<ItemLevelUpgradeCheat[]>(folder + CHEAT_FILE);
        return cfg;
    }
}
