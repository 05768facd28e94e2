using Gameplay;

namespace SkilletStorm;

public sealed partial class DataManager
{
    /// <summary>The level of a kitchen item; 1 as long as it was never upgraded.</summary>
    public int GetItemUpgradeData(int restaurantId, int itemId) => GetDataRes(restaurantId).dataUpgrade.GetUpgradeData(itemId).lvl;

    /// <summary>
    /// The upgrade level that counts in the kitchen. An upgrade still being delivered, or not yet claimed, does not count.
    /// </summary>
    public int GetUpgradeDataByConfigName(int restaurantId, string configName)
    {
        var cfg = GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restaurantId);
        if (cfg == null) return 1;
        var first = Array.Find(cfg.datas, row => row.configName == configName);
        if (first is { hide: 1 })
        {
            // A hidden item has the level of the item that it follows.
            var hidden = first.id;
            configName = Array.FindLast(cfg.datas, row => row.targetIds != null && row.targetIds.Contains(hidden))?.configName ?? "";
            first = configName == "" ? null : Array.Find(cfg.datas, row => row.configName == configName);
        }
        if (first == null) return 1;
        return cfg.isEventRest == 1 ? LevelInEvent(cfg, configName) : LevelOf(restaurantId, cfg, first, configName);
    }

    public bool NeedPlayEffectInGamePlay(int resId, string configName) => GetDataRes(resId).NeedPlayEffectInGamePlay(configName);

    public void SavePlayEffectInGamePlay(int resid, string configName) => GetDataRes(resid).SavePlayEffectInGamePlay(configName);

    static int LevelInEvent(UpgradeCfg cfg, string configName)
    {
        var level = 0;
        foreach (var row in cfg.datas)
            if (row.configName == configName && row.recommend <= GameplayManager.CurrentLevel) level = Math.Max(level, row.level);
        return Math.Max(level, 1);
    }

    int LevelOf(int restaurantId, UpgradeCfg cfg, UpgradeData first, string configName)
    {
        var upgrade = GetDataRes(restaurantId).dataUpgrade.GetUpgradeData(first.id);
        int level = upgrade.lvl, rows = 0;
        var isDelivered = false;
        foreach (var row in cfg.datas)
        {
            if (row.configName != configName) continue;
            rows++;
            if (row.level == upgrade.lvl && row.waittingTime > 0) isDelivered = true;
        }
        var isWaiting = upgrade.forcedv == 0 && upgrade.claimdv == 0 && upgrade.GetArrival() != null;
        if (level > 1 && isDelivered && isWaiting) level--;
        return Math.Min(level, rows);
    }
}
