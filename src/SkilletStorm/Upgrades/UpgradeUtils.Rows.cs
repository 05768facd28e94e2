using Gameplay;

namespace SkilletStorm;

// What a restaurant's upgrade rows and the player's progress say together. An item has a row for each of its levels; the first is free.
public static partial class UpgradeUtils
{
    /// <summary>Restaurants from here on belong to events.</summary>
    public const int MAP_EVENT_ID = 1000;

    static UpgradeData[] Rows(int restId) => GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restId) ?? [];
    static bool IsShown(UpgradeData row, int tab = -1) => row.hide != 1 && (tab == -1 || (int)row.tab == tab);
    static ModelUpgradeData Record(int restId, int itemId) => DataManager.GetInstance().GetDataRes(restId).dataUpgrade.GetUpgradeData(itemId);
    public static int GetLevel(int restId, int itemId) => LevelOf(restId, itemId);
    static int LevelOf(int restId, int itemId) => DataManager.GetInstance().GetItemUpgradeData(restId, itemId);

    /// <summary>Whether the player has come far enough to buy a row.</summary>
    static bool IsReached(int restId, UpgradeData row) => DataManager.GetInstance().GetRestaurantLevels(restId) >= row.unlockAt - 1;

    static int TopLevel(UpgradeData[] rows, int itemId)
    {
        var top = 0;
        foreach (var row in rows)
            if (row.id == itemId) top = Math.Max(top, row.level);
        return top;
    }

    /// <summary>Coins for a gem, where coins are short.</summary>
    public static int GetUpgradeExchangeRate(int restId)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        return table.upgrade_exchange_rate_configs?.TryGetValue(restId, out var rate) == true ? rate : table.upgrade_exchange_rate_default;
    }

    /// <summary>The gems that a row costs a player whose coins do not reach.</summary>
    public static int GetGemsForShortfall(int restId, UpgradeData row, int coins) =>
        Math.Max(1, (int)MathF.Round((row.costCoin - coins) / (float)GetUpgradeExchangeRate(restId)) + row.costGem);

    /// <param name="tab">An <see cref="UpgradeTab"/>, -1 for any.</param>
    /// <param name="checkCurrency">Whether the player must be able to pay.</param>
    public static bool CanMakeUpgrade(int restId, int tab = -1, bool checkCurrency = true)
    {
        var rows = Rows(restId);
        foreach (var item in rows)
        {
            if (!IsShown(item, tab)) continue;
            var next = Array.Find(rows, row => row.id == item.id && row.level == LevelOf(restId, item.id) + 1 && IsShown(row) && IsReached(restId, row));
            if (next != null && (!checkCurrency || CanPay(restId, next))) return true;
        }
        return false;
    }

    /// <summary>Gems may stand in for missing coins.</summary>
    public static bool CanPay(int restId, UpgradeData row)
    {
        var (coins, gems) = (DataManager.GetInstance().GetRestaurantCoins(restId), DataManager.GetDataModel().currency.Gems);
        return gems >= row.costGem && (coins >= row.costCoin || gems >= GetGemsForShortfall(restId, row, coins));
    }

    /// <summary>An item that can be raised to a level now; -1 without one.</summary>
    public static int FindItemCanUpgradeByLevel(int restId, int level)
    {
        if (!APIItemMapSupport.RestCanPlayNow(restId)) return -1;
        var rows = Rows(restId);
        foreach (var row in rows)
            if (IsShown(row) && IsReached(restId, row) && rows.Count(other => other.id == row.id) >= level && LevelOf(restId, row.id) + 1 == level)
                return row.id;
        return -1;
    }

    /// <summary>Everything can be bought, and something is not.</summary>
    public static bool FindResIdNotFullUpgradeAllItemUnlocked(int restId)
    {
        var rows = Rows(restId);
        return rows.Length > 0 && rows.All(row => !IsShown(row) || IsReached(restId, row)) && !GameUtils.IsFullUpgrade(restId);
    }

    /// <summary>An item that the player has not seen yet.</summary>
    public static bool HasNewItem(int restId) => Rows(restId).Any(row => IsShown(row) && IsReached(restId, row) && Record(restId, row.id).eff == 0);

    public static bool IsUpgradedThisItem(int restId, int itemId) => LevelOf(restId, itemId) > 1;

    public static bool IsMakeAnyUpgrade(int restId, int tab = -1) => Rows(restId).Any(row => IsShown(row, tab) && IsUpgradedThisItem(restId, row.id));

    public static bool CanMakeUpgradeOrHasDeliveringItem(int restId, UpgradeTab tab)
    {
        var (rows, level) = (Rows(restId), APIItemMapSupport.GetLevelCanPlay(restId));
        return rows.Any(row => IsShown(row, (int)tab) && row.unlockAt <= level
            && (LevelOf(restId, row.id) < rows.Count(other => other.id == row.id) || Record(restId, row.id).IsCountdown()));
    }

    /// <summary>Counts the rows whose items can still be raised, and names their restaurants.</summary>
    public static int CanMakeUpgradeItemCount(out List<int> restIds)
    {
        restIds = [];
        var count = 0;
        foreach (var restId in APIItemMapSupport.ListIdMap)
        {
            if (GameUtils.GetDataRest(restId).UnlockState != 1) continue;
            var rows = Rows(restId);
            var own = rows.Count(row => IsShown(row) && IsReached(restId, row) && LevelOf(restId, row.id) < TopLevel(rows, row.id));
            if (own > 0) restIds.Add(restId);
            count += own;
        }
        return count;
    }

    /// <summary>The share of the upgrades made, in per cent.</summary>
    public static int CalculateUpgradePercentRest(int restId)
    {
        var (made, steps) = (GameUtils.UpgradeMadeCount(restId), GameUtils.UpgradeFullStepCount(restId));
        return steps == 0 ? 100 : (int)(Math.Min(made / (float)steps, 1) * 100);
    }

    /// <summary>The same as a share of 1 and by what the map says: its number of upgrades, and items that do not count.</summary>
    public static float CalculateUpgradePercentageRest(int restId, ItemMapConfigure item)
    {
        var restaurant = GameUtils.GetDataRest(restId);
        if (restaurant.UnlockState != 1) return 0;
        restaurant.dataUpgrade.ForceLoadDictUpgradeData();
        if (restaurant.dataUpgrade.GetDictModelUpgradeData() is not { Count: > 0 } records) return 0;
        var sum = 0;
        foreach (var record in records.Values)
        {
            if (item.upgrade_hide_items.Contains(record.id)) continue;
            if (record.lvl >= 2 && (record.claimdv == 1 || record.forcedv == 1 || string.IsNullOrEmpty(record.timedv))) sum += record.lvl - 1;
            else if (record.GetArrival() > Clock.Local) sum += record.lvl - 2; // on its way
        }
        return Math.Min(sum / (float)Math.Max(item.upgrade_item_count, 1), 1);
    }

    /// <summary>The term of an item's name.</summary>
    public static string GetUpgradeNameKey(int restId, int itemId) =>
        NameKey(AssetBundleGamePlay.CheckHasBundleGamePlay(restId) ? GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restId)?.previousMulti : null,
            restId, itemId);

    public static string NameKey(string? prefix, int restId, int itemId) => $"Upgrade/{prefix}upgr_{DataUtils.Key(restId)}_{DataUtils.Key(itemId)}";

    /// <summary>The kitchen shows it when the next level begins.</summary>
    public static void TellKitchen(int restId, string configName) => RestaurantUpgradeManager.Instance.UpgradeItem(restId, configName);

    public static void TellKitchen(int restId, int itemId)
    {
        if (Array.Find(Rows(restId), row => row.id == itemId) is { } first) TellKitchen(restId, first.configName);
    }

    /// <summary>Gives its level to the items that follow it.</summary>
    public static void RaiseFollowers(int restId, UpgradeData row)
    {
        var upgrades = DataManager.GetInstance().GetDataRes(restId).dataUpgrade;
        foreach (var id in row.targetIds ?? [])
        {
            var follower = upgrades.GetUpgradeData(id);
            follower.lvl = row.level;
            upgrades.SetData(follower);
            TellKitchen(restId, id);
        }
    }

    /// <summary>Raises every item to its top level, delivered.</summary>
    public static void ForceUpgradeRestId(int restId)
    {
        var rows = Rows(restId);
        if (rows.Length == 0) return;
        var upgrades = DataManager.GetInstance().GetDataRes(restId).dataUpgrade;
        foreach (var row in rows.Where(row => IsShown(row)).DistinctBy(row => row.id))
        {
            UpgradeData[] levels = [.. rows.Where(other => other.id == row.id).OrderBy(other => other.level)];
            var top = levels[^1].CloneObject();
            upgrades.SaveUpgradeData(new(row.id, top.level, 1) { claimdv = 1, forcedv = 1 });
            TellKitchen(restId, top.configName);
            top.targetIds = [.. levels.SelectMany(level => level.targetIds ?? []).Distinct()];
            RaiseFollowers(restId, top);
            foreach (var level in levels) DailyQuestManager.TrackUpgrade(restId, row.id, level.level);
        }
        AchievementManager.UpgradeEvent(restId, 0);
        EventManager.RaiseOnUpgradeItemEvent();
    }
}
