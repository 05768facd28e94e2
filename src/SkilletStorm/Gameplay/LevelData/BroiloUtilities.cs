using Hearthkit;

namespace Gameplay;

/// <summary>Names and look-ups that the whole kitchen shares.</summary>
public static partial class BroiloUtilities
{
    public const string GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS = "Background Items (Behind Customers)";
    public const string GO_NAME_TIMERS_FATHER = "Timers";
    public const string SPRITE_NAME_TOUCH_AREA = "rect";

    public static UpgradeData? GetUpgradeData(UpgradeData[]? datas, string configName, int upgradeIndex)
    {
        foreach (var row in datas ?? [])
            if (row.level == upgradeIndex + 1 && row.configName == configName) return row;
        return null;
    }

    public static string GetSubfix(string name, bool isItemName) =>
        $"#{(isItemName ? RestaurantUpgradeManager.Instance.GetUpgradeIndexFromItemName(name) : RestaurantUpgradeManager.Instance.GetUpgradeIndex(name)) + 1}";

    /// <summary>The name of a picture that changes with the upgrades of an item.</summary>
    public static string GetSubfixedName(string name, string? refItemName = null) =>
        name + GetSubfix(string.IsNullOrEmpty(refItemName) ? name : refItemName, true);

    /// <summary>The speed of an animation; without one in the table 1, or 0 for the endless mode, whose levels are steps.</summary>
    public static float GetTimescale(SpineTimescaleByItem[]? items, string itemName, string animationName, bool endless)
    {
        foreach (var item in items ?? [])
        {
            if (item.itemName != itemName) continue;
            var level = endless ? GameplayManager.CurrentLevel : RestaurantUpgradeManager.Instance.GetUpgradeIndexFromItemName(item.UpgradeIndexItem);
            foreach (var speeds in item.level ?? [])
            {
                if (speeds.level != level) continue;
                foreach (var speed in speeds.timeScales)
                    if (speed.animation == animationName) return speed.timescale;
                break;
            }
            break;
        }
        return endless ? 0 : 1;
    }

    public static bool IsTouchAreaGo(Node go) =>
        go.Get<PointerDownHandler>() != null || go.Get<Image>()?.Sprite?.Name == SPRITE_NAME_TOUCH_AREA;
}
