/*
 * Gives the fixed names of files, bundles and nodes, and small look-ups built on the state of
 * play. Level comparisons, picture names and animation speeds read the level, tier and upgrade
 * indexes from GameplayManager and RestaurantUpgradeManager at each call, so the same arguments
 * can give another answer after an upgrade or a change of level. Table searches go from the front
 * and take the first match; a missing table counts as an empty one. Upgrade indexes count from 0,
 * while picture names and upgrade rows count from 1.
 */
namespace Gameplay;

/// <summary>Names and look-ups that the whole kitchen shares.</summary>
public static partial class BroiloUtilities
{
    // Files
    public const string RESTAURANT_RESOURCES_FOLDER_NAME = "Restaurant";
    public const string RESTAURANT_RESOURCE_FOLDER_PREFIX = "Restaurant_";
    public const string CUSTOMER_RESOURCES_FOLDER_NAME = "Customer";
    public const string GENERAL_RESOURCES_FOLDER_NAME = "General";
    public const string BUNDLES_FOLDER_NAME = "Bundles";
    public const string GAMEPLAY_FOLDER_NAME = "Gameplay";
    public const string RESTAURANT_RESOURCE_FILES_DATAS_FILENAME = "Restaurant";
    public const string ITEMS_FILENAME = "Items";
    public const string CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME = "Customers";
    public const string TIMER_FILENAME = "Timer";
    public const string HEAT_TIMER_FILENAME = "HeatTimer";
    public const string GAMEPLAY_CONFIGS_FILENAME = "GameplayConfigs";
    /// <summary>
    /// ConfigsManager reads this with restaurant number 0, because these settings belong to no
    /// single restaurant.
    /// </summary>
    public const string WHOLE_CONFIGS_FILENAME = "WholeConfigs";
    public const string DATA_FILE_FILENAME = "DataFile";
    public const string DATA_FILE_ENDLESS_FILENAME = "DataFileEndless";
    public const string DATA_FILE_VERSION_FILENAME = "DataFileVersion";
    public const string DATA_EXTENSION = ".json";
    public const string IMAGE_EXTENSION = ".png";

    // Bundles and what is in them
    public const string GENERAL_BUNLE_FILENAME = "gameplaygeneral";
    public const string GENERAL_MENU_BUNLE_FILENAME = "general-menu";
    public const string TOUCH_GO_FILENAME = "TouchGo";

    // Nodes
    public const string GO_NAME_SCREEN_SCALER = "Screen Scaler";
    public const string GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS = "Background Items (Behind Customers)";
    public const string GO_NAME_CUSTOMERS_FATHER = "Customers";
    public const char GO_NAME_CUSTOMERS_OVER_POSITION_SIGN = '#';
    public const string GO_NAME_TIMERS_FATHER = "Timers";
    public const string GO_NAME_TIMER = "Timer";
    public const string GO_NAME_HEAT_TIMERS_FATHER = "HeatTimers";
    public const string GO_NAME_HEAT_TIMER = "HeatTimer";
    public const string GO_NAME_SIZE_OF_SERVE_ITEM = "Size";
    public const string GO_NAME_GAMEPLAY_CONFIGS = "Gameplay Configs";
    public const string GO_NAME_UI_PROCESS_BAR_FILL = "PROCESS_BAR_FILL";
    public const string GO_NAME_UI_PROCESS_PROCESS_BAR_TEXT = "PROCESS_BAR_TEXT";
    public const string GO_NAME_UI_PROCESS_PROCESS_BAR_ICON = "PROCESS_BAR_ICON";
    public const string SPRITE_NAME_TOUCH_AREA = "rect";

    /// <summary>The items of a restaurant; null when one of them is wrong, or the file cannot be read.</summary>
    public static List<ResourceFilesData>? LoadVersionFileWithValidate(int restaurant)
    {
        if (ReadFile<ResourceFilesDataList>(restaurant, RESTAURANT_RESOURCE_FILES_DATAS_FILENAME) is not { } file) return null;
        foreach (var item in file.items)
        {
            // One wrong entry rejects the whole list, so callers never get a part of it. The
            // message below allows for an entry that is null.
            if (ResourceFilesData.Validate(item)) continue;
            StageLog.Error($"{FileId(restaurant, RESTAURANT_RESOURCE_FILES_DATAS_FILENAME)}: the entry of \"{item?.uniqueItemName}\" is wrong");
            return null;
        }
        return file.items;
    }

    /// <summary>Forgets one restaurant, -1 all of them.</summary>
    public static void DisposeDictionary<T>(Dictionary<int, T> dictionary, int rest)
    {
        if (rest == -1) dictionary.Clear();
        else dictionary.Remove(rest);
    }

    // The level being played against another. Tiers weigh more than levels.

    public static bool IsLowerOrEqualsCurrentLevel(int level, int stage) => Compare(level, stage) <= 0;
    public static bool IsBiggerOrEqualsCurrentLevel(int level, int stage) => Compare(level, stage) >= 0;
    public static bool IsCurrentEqualsLevel(int level, int stage) => Compare(level, stage) == 0;

    /// <summary>
    /// Tuples compare their first part first, so the level counts only when the tiers are equal.
    /// With level 5 of tier 2 being played, level 9 of tier 1 gives (1, 9) against (2, 5), which is
    /// negative: the given level is the lower one. Swapping the parts would turn that round.
    /// </summary>
    static int Compare(int level, int stage) => (stage, level).CompareTo((GameplayManager.CurrentClass, GameplayManager.CurrentLevel));

    // Names of pictures that change with upgrades

    public static string GetSubfix(string name, bool isItemName) =>
        $"#{(isItemName ? RestaurantUpgradeManager.Instance.GetUpgradeIndexFromItemName(name) : RestaurantUpgradeManager.Instance.GetUpgradeIndex(name)) + 1}";

    /// <param name="refItemName">Whose upgrades decide; without it those of the name itself.</param>
    public static string GetSubfixedName(string name, string? refItemName = null) =>
        name + GetSubfix(string.IsNullOrEmpty(refItemName) ? name : refItemName, true);

    /// <summary>A dish changes with those ingredients that say so.</summary>
    public static string GetSubfixedName(string name, UpgradeNameForFoodIngredient[] ingredients)
    {
        // The suffixes follow the order of the array: "Dish" with two marked ingredients at
        // upgrade indexes 0 and 2 becomes "Dish#1#3". Reordering the ingredients in the settings
        // therefore changes the picture name.
        foreach (var ingredient in ingredients)
            if (ingredient.includeInBubbleFilename) name += GetSubfix(ingredient.upgradeName, false);
        return name;
    }

    // Look-ups

    /// <summary>The speed of an animation; without one in the table 1, or 0 for the endless mode, whose levels are steps.</summary>
    public static float GetTimescale(SpineTimescaleByItem[]? items, string itemName, string animationName, bool endless)
    {
        foreach (var item in items ?? [])
        {
            if (item.itemName != itemName) continue;
            // An endless level is matched by its own number. Otherwise the upgrade index is
            // compared as it is, without the 1 that GetUpgradeData adds.
            var level = endless ? GameplayManager.CurrentLevel : RestaurantUpgradeManager.Instance.GetUpgradeIndexFromItemName(item.UpgradeIndexItem);
            foreach (var speeds in item.level ?? [])
            {
                if (speeds.level != level) continue;
                foreach (var speed in speeds.timeScales)
                    if (speed.animation == animationName) return speed.timescale;
                // Only the first row of the level is searched. When it lacks the animation, the
                // default holds even if a later row has it; the break after the item does the same
                // for items.
                break;
            }
            break;
        }
        return endless ? 0 : 1;
    }

    public static UpgradeData? GetUpgradeData(UpgradeData[]? datas, string configName, int upgradeIndex)
    {
        // Rows count levels from 1, so upgrade index 2 finds the row of level 3.
        foreach (var row in datas ?? [])
            if (row.level == upgradeIndex + 1 && row.configName == configName) return row;
        return null;
    }
}
