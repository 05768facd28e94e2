namespace SkilletStorm;

// How far the player is with the upgrades of a restaurant. Items count once, those that are hidden not at all.
public static partial class GameUtils
{
    static IEnumerable<IGrouping<int, UpgradeData>> UpgradeItems(int resId) =>
        (GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(resId) ?? []).Where(row => row.hide != 1).GroupBy(row => row.id);

    /// <summary>The highest level of an item; -1 for one without rows.</summary>
    public static int GetMaxLevelUpgrade(int resId, int id)
    {
        var top = -1;
        foreach (var row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(resId) ?? [])
            if (row.id == id) top = Math.Max(top, row.level);
        return top;
    }

    public static bool IsFullUpgrade(int resId) => GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(resId) != null
        && UpgradeItems(resId).All(item => DataManager.GetInstance().GetItemUpgradeData(resId, item.Key) >= GetMaxLevelUpgrade(resId, item.Key));

    public static int GetUpgradeableCount(int resId) => UpgradeItems(resId).Sum(item => item.Count() - 1);

    /// <summary>All steps that there are to buy.</summary>
    public static int UpgradeFullStepCount(int resId) =>
        GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(resId) == null ? 1000 : GetUpgradeableCount(resId);

    /// <summary>Those bought; the last one of an item only once it is delivered.</summary>
    public static int UpgradeMadeCount(int resId) => UpgradeItems(resId).Sum(item =>
    {
        var record = GetDataRest(resId).dataUpgrade.GetUpgradeData(item.Key);
        if (record.lvl < 2) return 0;
        return record.forcedv == 1 || record.claimdv == 1 || string.IsNullOrEmpty(record.timedv) ? record.lvl - 1 : record.lvl == 3 ? 1 : 0;
    });

    /// <summary>Those bought, delivered or not.</summary>
    public static int UpgradeMadeCountWithOutCheckDeliverTime(int resId) =>
        UpgradeItems(resId).Sum(item => Math.Max(0, DataManager.GetInstance().GetItemUpgradeData(resId, item.Key) - 1));

    /// <summary>The item that a level opens, or -1. What was there from the start does not count.</summary>
    public static int GetUnlockDish(int resId, int levelId) => levelId == 1 ? -1
        : GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(resId)?.FirstOrDefault(row => row.unlockAt == levelId)?.id ?? -1;
}
