/*
 * Adds up stars, keys and upgrades over the map table as pairs of done and total, which ShareOf
 * turns into a share. The sums run over ListIdMap and ListItemMap, so GetConfigureMap has to fill
 * these first; while they are empty, every share is 0. The methods named Percentage return a
 * fraction, where 1 means complete.
 */
namespace SkilletStorm;

// How much of the whole journey is done: stars, keys, upgrades.
public static partial class APIItemMapSupport
{
    public static int GetTotalStarEarn(int idRest) => DataManager.GetInstance().GetStarInRest(idRest);

    public static int GetTotalStar(int idRest) => GetMaxLevelRestaurant(idRest);

    public static int GetStarInRest(int idRest) => CountAllStarByRest(idRest);

    public static int CountAllStarByRest(int mapId)
    {
        var stars = 0;
        // Levels count from 1. A negative stage is raised to 0 so that it cannot lower the sum.
        for (var level = 1; level <= GetNumLevelConfig(mapId); level++) stars += Math.Max(0, DataManager.GetInstance().GetLevelStage(mapId, level));
        return stars;
    }

    public static (int earned, int total) CountAllStarByRest() =>
        (ListIdMap.Sum(CountAllStarByRest), ListItemMap.Sum(item => item.num_level * item.num_stage));

    public static (int earned, int total) CountAllKeyByRest() => (ListIdMap.Sum(GetCurrentKeyRest), ListItemMap.Sum(item => item.require_key));

    public static float CalculateKeyPercentageAllRest() => ShareOf(CountAllKeyByRest());

    public static float CalculateStarPercentageAllRest() => ShareOf(CountAllStarByRest());

    /// <summary>Upgrades of closed restaurants count as not done, and so does one that is still on its way.</summary>
    public static float CalculateUpgradePercentageAllRest() =>
        ShareOf((ListItemMap.Sum(item => Math.Min(CountUpgrades(item), item.upgrade_item_count)), ListItemMap.Sum(item => item.upgrade_item_count)));

    static int CountUpgrades(ItemMapConfigure item)
    {
        var restaurant = GameUtils.GetDataRest(item.id_map);
        // A closed restaurant leaves here, before its upgrade data is loaded.
        if (restaurant.UnlockState == 0) return 0;
        restaurant.dataUpgrade.ForceLoadDictUpgradeData();
        var count = 0;
        foreach (var record in restaurant.dataUpgrade.GetDictModelUpgradeData()?.Values ?? Enumerable.Empty<ModelUpgradeData>())
        {
            if (item.upgrade_hide_items.Contains(record.id)) continue;
            // The first level is no upgrade: a settled record at lvl 3 adds 2. While its countdown
            // runs, the newest level is left out and it adds 1.
            if (record.lvl >= 2 && (record.claimdv == 1 || record.forcedv == 1 || string.IsNullOrEmpty(record.timedv))) count += record.lvl - 1;
            else if (record.IsCountdown()) count += record.lvl - 2;
        }
        return count;
    }

    /// <summary>
    /// The cast comes before the division, so 3 of 4 gives 0.75 and not 0; a total of 0 would
    /// otherwise give NaN or infinity.
    /// </summary>
    static float ShareOf((int done, int total) count) => count.total == 0 ? 0 : (float)count.done / count.total;
}
