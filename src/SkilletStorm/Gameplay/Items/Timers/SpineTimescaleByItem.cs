using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

/// <summary>The speeds that make the animations of an appliance last as long as its upgrades say.</summary>
[Serializable]
public sealed class SpineTimescaleByItem
{
    public string itemName = "";
    public string upgradeIndexItem = ""; // whose upgrades decide; empty: the item's own
    public SpineTimescaleByLevel[]? level; // worked out once, unless the file gives it

    public string UpgradeIndexItem => string.IsNullOrEmpty(upgradeIndexItem) ? itemName : upgradeIndexItem;

    /// <param name="rows">The steps of the endless mode, which only change how soon food burns; null for the upgrades of normal levels.</param>
    public void UpdateLevels(DataRowEndless[]? rows, HierachyItem? item, SpineController? animation)
    {
        if (level is { Length: > 0 }) return;
        var upgrades = rows != null ? null : APIManager.Instance.GetUpgradeDatas() ?? throw Failed("Upgrade data is null.");
        if (item == null) throw Failed($"Item is null at: {itemName}");
        animation ??= item.GetPart(0).animation;
        var durations = animation?.GetDefaultTimescaleDurations() ?? throw Failed("Durations are null.");
        if (rows != null)
        {
            foreach (var name in durations.Keys.ToList())
                if (item.GetTimerTypeAtAnimation(name) != FOOD_TIMER_TYPE.COOKED) durations.Remove(name);
            if (durations.Count == 0) throw Failed($"You should not put this item at config endless: {itemName}");
        }

        var count = rows?.Length ?? upgrades!.Count(row => row.configName == UpgradeIndexItem);
        var levels = new SpineTimescaleByLevel[count];
        for (var d = 0; d < count; d++)
        {
            var upgrade = rows != null ? null
                : BroiloUtilities.GetUpgradeData(upgrades, ConfigsManager.Instance.GetUpgradeNameFromItemName(UpgradeIndexItem), d)
                    ?? throw Failed($"Upgrade data is null at item: {UpgradeIndexItem}", $"Upgrade index: {d}", $"Configing item: {itemName}");
            levels[d] = new()
            {
                level = rows != null ? d + 1 : d,
                timeScales = [.. durations.Select(a => new SpineTimeScale { animation = a.Key,
                    timescale = Speed(a.Key, a.Value.originalDuration, d, upgrade) })],
            };
        }
        level = levels;
        if (Hero.IsInstanced && Hero.Instance.logSetupSpineTimescale) Utilities.Log($"Speeds of {itemName}", Json.Write(levels));

        float Speed(string name, float length, int d, UpgradeData? upgrade)
        {
            var type = item.GetTimerTypeAtAnimation(name);
            var time = rows != null ? rows[d].gameplay.TimeBurn
                : type == FOOD_TIMER_TYPE.COOKED ? upgrade!.burnTime
                : type == FOOD_TIMER_TYPE.COOKING ? upgrade!.cookTime
                : length;
            if (time > 0) return length / time;
            if (type == FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT) return 1;
            throw Failed($"Time config (Map / DB Endless) <= 0 at item: {itemName} (Data: {UpgradeIndexItem})", $"Index: {d}", type,
                $"anim key: {name}", $"is endless: {rows != null}");
        }
    }

    static Exception Failed(params object[] items) => ExceptionMan.GetException([nameof(SpineTimescaleByItem), .. items]);
}

[Serializable]
public sealed class SpineTimescaleByLevel
{
    public int level; // the upgrade index from 0, or the endless step from 1
    public SpineTimeScale[] timeScales = [];
}

[Serializable]
public sealed class SpineTimeScale
{
    public string animation = "";
    public float timescale = 1;
}
