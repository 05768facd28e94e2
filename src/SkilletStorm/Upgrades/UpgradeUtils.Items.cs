/*
 * Works out an item's step from its rows and the player's record. GetStep picks the rows around
 * the player's level and hands the current one to GetState. That tests lock, then delivery, then
 * levels left, so LOCK wins even over a running delivery.
 */
namespace SkilletStorm;

/// <summary>An item as a player has it: the rows of the level before, of this level and of the next. At the ends they are the same.</summary>
public readonly record struct UpgradeStep(UpgradeData Previous, UpgradeData Current, UpgradeData Next, int Levels, UPGRADE_STATE State);

public static partial class UpgradeUtils
{
    public static UpgradeStep GetStep(int restId, IEnumerable<UpgradeData> allRows, int itemId)
    {
        UpgradeData[] rows = [.. allRows.Where(row => row.id == itemId).OrderBy(row => row.level)];
        var record = Record(restId, itemId);
        // The item needs at least one row, else Clamp throws. Level 3 of 3 gives rows 2, 3 and 3.
        var level = Math.Clamp(record.lvl, 1, rows.Length);
        var current = rows[level - 1];
        return new(rows[Math.Max(level - 2, 0)], current, rows[Math.Min(level, rows.Length - 1)], rows.Length, GetState(restId, current, rows.Length, record));
    }

    public static UPGRADE_STATE GetState(int restId, UpgradeData current, int levels, ModelUpgradeData record)
    {
        int before = current.unlockAt - 1, passed = DataManager.GetInstance().GetRestaurantLevels(restId);
        // With unlockAt 5, 3 passed levels lock it; 4 do only while GetLevelShowByKey is also 4.
        if (passed < before || (before > 0 && passed == before && before == APIItemMapSupport.GetLevelShowByKey(restId))) return UPGRADE_STATE.LOCK;
        if (current.waittingTime > 0 && record.claimdv == 0 && !UpgradeManager.HasNoDelivery(restId))
        {
            if (record.forcedv == 1) return UPGRADE_STATE.NOT_CLAIM;
            // Without an arrival time the level decides below.
            if (record.GetArrival() is { } due) return due > Clock.Local ? UPGRADE_STATE.COUNT_DOWN : UPGRADE_STATE.NOT_CLAIM;
        }
        return record.lvl < levels ? UPGRADE_STATE.AVAILABLE : UPGRADE_STATE.FULL;
    }
}
