/*
 * Keeps, for each restaurant number, a table of dish prices and a list of upgrades bought but not
 * yet shown, and tells which level an upgrade has. UpdateCoinOfServeItemList must run before the
 * dish members are used, because it sets the entry they read. Purchases enter through UpgradeItem
 * and leave through CheckAndUpgrade, which shows them in the standing kitchen, or through
 * CheckAndUpgradeBeforeLoadingRest, which only drops them. Prices are worked out from
 * GetUpgradeIndex at the moment of the update, so a later change of level needs another update.
 */
using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

/// <summary>What the player's upgrades mean while playing: the prices of dishes, speeds, and what was bought since the last level.</summary>
public sealed class RestaurantUpgradeManager : SingletonTiny<RestaurantUpgradeManager>
{
    const int CoinsForTesters = 10;

    readonly Dictionary<int, Stuff> stuffs = [];
    /// <summary>
    /// One of the values in stuffs, or null before the first UpdateCoinOfServeItemList and after
    /// every Dispose.
    /// </summary>
    Stuff? current;

    sealed class Stuff
    {
        public readonly Dictionary<string, ServeItemInfo> coinOfServeItems = [];
        public readonly List<string> newUpgradeItems = [];
    }

    /// <summary>0 for the first level of an upgrade.</summary>
    public int GetUpgradeIndex(string? upgradeName)
    {
        if (string.IsNullOrEmpty(upgradeName)) return 0;
        // The cheat works for anyone, the setting only for developers. Both win over a level
        // chosen for a single item.
        if (CheatManager.IsActive(CHEAT_TAG.MAX_UPGRADE_ALL) || App.IsDeveloper && Settings.Has("editor_cheat_max_upgrade"))
            return APIManager.Instance.GetMaxUpgradeIndex(upgradeName);
        // Each tag holds a name and a number: the text is compared with the upgrade, the number is
        // its level. The first tag that matches wins.
        foreach (var chosen in chosenUpgrades)
            if (CheatManager.GetValue(chosen, "") == upgradeName) return CheatManager.GetValue(chosen, 0);
        return DebugGo.IsInstanced ? 0 : APIManager.Instance.GetUpgradeIndex(upgradeName);
    }

    /// <summary>Developers can give three items a level of their own.</summary>
    static readonly CHEAT_TAG[] chosenUpgrades = [CHEAT_TAG.UPGRADE_INDEX, CHEAT_TAG.UPGRADE_INDEX_2, CHEAT_TAG.UPGRADE_INDEX_3];

    public int GetUpgradeIndexFromItemName(string itemName) => GetUpgradeIndex(ConfigsManager.Instance.GetUpgradeNameFromItemName(itemName));

    // Dishes

    public IReadOnlyDictionary<string, ServeItemInfo> CurrentServedInfos => current!.coinOfServeItems;

    /// <summary>
    /// A dish that the last price update did not list throws, and the message names the config file
    /// to look in.
    /// </summary>
    public ServeItemInfo CoinOfServeItem(string dish) => current!.coinOfServeItems.GetValueOrDefault(dish)
        ?? throw ExceptionMan.GetException_File($"Restaurant_{GameplayManager.CurrentRestaurant}/GameplayConfigs.json", "CoinOfServeItem",
            "Not found name", dish);

    public void OnSetupLevel()
    {
        // Only the counts start again; prices stay as the last update left them.
        foreach (var (_, dish) in current!.coinOfServeItems) dish.servedCount = 0;
    }

    public int CountServedDishes()
    {
        var count = 0;
        foreach (var (_, dish) in current!.coinOfServeItems) count += dish.servedCount;
        return count;
    }

    /// <summary>A dish pays the prices of its ingredients at their present levels.</summary>
    public void UpdateCoinOfServeItemList()
    {
        var rows = APIManager.Instance.GetUpgradeDatas();
        // Under DebugGo the rows may be missing, since the fixed price below never looks at them.
        if (rows == null && !DebugGo.IsInstanced) throw ExceptionMan.GetException("UpdateCoinOfServeItemList null data (file upgrade_config.json)");
        current = StuffOf(GameplayManager.CurrentRestaurant);
        foreach (var dish in ConfigsManager.Instance.GetRestConfig().serveItemIngredients)
        {
            // A dish with ingredients at 5 and 7 coins pays 12; one without ingredients pays 0.
            var coins = DebugGo.IsInstanced ? CoinsForTesters : dish.upgradeNames.Sum(ingredient => PriceOf(rows!, ingredient.upgradeName));
            // A known dish keeps its object, so its servedCount survives a price update and only
            // coins and toppings change.
            if (!current.coinOfServeItems.TryGetValue(dish.serveItemName, out var info)) current.coinOfServeItems[dish.serveItemName] = info = new();
            (info.coins, info.toppingsNumber) = (coins, dish.toppingsNumber);
        }
    }

    int PriceOf(UpgradeData[] rows, string ingredient)
    {
        var index = GetUpgradeIndex(ingredient);
        // No row for this level is an error rather than a price of 0. The message counts levels
        // from 1, so index 0 is reported as level 1.
        return BroiloUtilities.GetUpgradeData(rows, ingredient, index)?.foodPrice ?? throw MissingPrice(rows, ingredient, index + 1);
    }

    /// <summary>
    /// Logs the rows that do exist, to compare with the missing one, and returns the exception so
    /// that the caller can throw it inside an expression.
    /// </summary>
    static Exception MissingPrice(UpgradeData[] rows, string name, int level)
    {
        foreach (var row in rows) StageLog.Warning($"{row.configName}  =>  {row.level}");
        return ExceptionMan.GetException($"UpdateCoinOfServeItemList not found configName:{name}", $"Level in file:{level}");
    }

    // Speeds

    public float GetAnimationTimeScale(string itemName, string animationName)
    {
        var config = ConfigsManager.Instance.GetRestConfig();
        var factor = CheatManager.GetValue(CHEAT_TAG.MULTI_SPINE_TIME, 1f);
        // An endless speed counts only above 0; otherwise the normal table below decides. The
        // cheat factor, 1 by default, multiplies either.
        if (GameplayManager.IsEndless
            && BroiloUtilities.GetTimescale(config.spineTimeScaleItems_Endless, itemName, animationName, true) is > 0 and var speed) return speed * factor;
        return BroiloUtilities.GetTimescale(config.spineTimeScaleItems, itemName, animationName, false) * factor;
    }

    public bool HasSpineTimescaleUpgrade(string itemName)
    {
        // A config without the list counts as an empty one.
        foreach (var item in ConfigsManager.Instance.GetRestConfig().spineTimeScaleItems ?? [])
            if (item.itemName == itemName) return true;
        return false;
    }

    // Upgrades bought between two levels

    public void UpgradeItem(int rest, string upgradeName)
    {
        var bought = StuffOf(rest).newUpgradeItems;
        // An upgrade bought twice before the next level is listed once, so the kitchen is changed
        // once for it.
        if (!bought.Contains(upgradeName)) bought.Add(upgradeName);
    }

    /// <summary>Shows them in the kitchen that still stands.</summary>
    public void CheckAndUpgrade(int rest)
    {
        // With nothing bought it returns before it needs a loaded kitchen.
        if (!stuffs.TryGetValue(rest, out var stuff) || stuff.newUpgradeItems.Count == 0) return;
        foreach (var name in stuff.newUpgradeItems)
            LoadRestaurantManager.Instance.UpgradeItem(rest, ConfigsManager.Instance.GetItemNameFromUpgradeName(name));
        // Emptied only after all were applied, so that the next call does not apply them again.
        stuff.newUpgradeItems.Clear();
        RestaurantController.Instance!.OnAfterUpgradeAll();
    }

    /// <summary>A kitchen that is about to be built shows them anyway.</summary>
    public void CheckAndUpgradeBeforeLoadingRest(int rest) => stuffs.GetValueOrDefault(rest)?.newUpgradeItems.Clear();

    /// <summary>-1: all restaurants.</summary>
    public void Dispose(int rest)
    {
        // Purchases not yet shown go together with the prices.
        if (rest == -1) stuffs.Clear();
        else stuffs.Remove(rest);
        // Cleared whichever restaurant was removed, so prices must be updated again before a dish
        // is asked for.
        current = null;
    }

    /// <summary>
    /// Stores what it creates, so callers can write into the result and find it again later.
    /// </summary>
    Stuff StuffOf(int rest) => stuffs.TryGetValue(rest, out var stuff) ? stuff : stuffs[rest] = new();
}
