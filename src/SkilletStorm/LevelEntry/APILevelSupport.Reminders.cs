/*
 * Looks a restaurant, level and tier up in lists of the global table to decide whether a reminder
 * is due.
 */
namespace SkilletStorm;

// Levels whose loss reminds the player of upgrades.
public static partial class APILevelSupport
{
    public static bool IsShowUpgradeMachineReminder(int restaurant, int level, int tier) =>
        IsAmong(GameConfigManager.Instance.tableGlobal.levels_lose_upgrade_reminder, restaurant, level, tier);

    public static bool IsShowUpgradeIngredientReminder(int restaurant, int level, int tier) =>
        IsAmong(GameConfigManager.Instance.tableGlobal.levels_lose_upgrade_ingre_reminder, restaurant, level, tier);

    /// <summary>
    /// All three numbers must match in the same row. Without a list the result is null, which the
    /// comparison turns into false.
    /// </summary>
    static bool IsAmong(List<LevelConfigure>? levels, int restaurant, int level, int tier) =>
        levels?.Exists(row => row.RestID == restaurant && row.NumLevel == level && row.Class == tier) == true;
}
