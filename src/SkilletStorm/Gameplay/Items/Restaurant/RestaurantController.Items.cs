using GlobalHearthkits;

namespace Gameplay;

// What items and other parts of a level ask of single items.
public sealed partial class RestaurantController
{
    /// <summary>Locked items wait for the level in which they are first needed. Items without upgrades never do.</summary>
    public bool IsUnlocked(string itemName, UpgradeData[]? upgrades)
    {
        if (GameplayManager.IsEndless || DebugGo.IsInstanced) return true;
        var row = FindUpgrade(itemName, upgrades);
        var isUnlocked = row == null || IsReached(row);
        if (Hero.IsInstanced && Hero.Instance.unlockedDebugItemName == itemName)
            StageLog.Info($"{itemName}, is unlocked: {isUnlocked}, "
                + $"unlock at: {row?.unlockAt.ToString(System.Globalization.CultureInfo.InvariantCulture) ?? "dataNull-SoAlwaysUnlocked"}, "
                + $"current lv: {GameplayManager.CurrentLevel}");
        return isUnlocked;
    }

    /// <summary>For signs of boosters, which stand for an item.</summary>
    bool IsUnlockedItem(string itemName)
    {
        if (GameplayManager.HasWholeKitchen || DebugGo.IsInstanced) return true;
        var upgrades = APIManager.Instance.GetUpgradeDatas() ?? throw ExceptionMan.GetException("Data upgrade null!");
        return IsReached(FindUpgrade(itemName, upgrades) ?? throw ExceptionMan.GetException($"Data upgrade not found at item: {itemName}"));
    }

    static bool IsReached(UpgradeData row) => GameplayManager.HasWholeKitchen || GameplayManager.CurrentLevel >= row.unlockAt;

    static UpgradeData? FindUpgrade(string itemName, UpgradeData[]? upgrades)
    {
        var upgradeName = ConfigsManager.Instance.GetUpgradeNameFromItemName(itemName);
        return Array.Find(upgrades ?? [], row => row.configName == upgradeName);
    }

    /// <summary>For developers: "Oven,0" on the clipboard becomes what the first oven does.</summary>
    public void SpineInfo()
    {
        var asked = Hearthkit.Utilities.Clipboard;
        var fields = asked.Split(',', StringSplitOptions.TrimEntries);
        Hearthkit.Utilities.Clipboard = asked == "" ? "clip empty" : fields.Length < 2 ? "arr emtpy"
            : TryGetHierachyItem(fields[0]) is not { } item ? $"not found item: {fields[0]}"
            : int.TryParse(fields[1], out var index) && index >= 0 && index < item.Count ? item.GetPart(index).SpineInfo : $"not has sibIdx = {fields[1]}";
    }

    public int GetActiveCount(string itemName) => TryGetHierachyItem(itemName)?.ActiveCount ?? 0;

    /// <summary>How many more parts may be shown.</summary>
    public int GetMaxNumberCanCreateNow(string itemName, int currentQuantity) =>
        !rawContainers_s.TryGetValue(itemName, out var container) ? 0
        : container.creationConditionsData != null ? currentQuantity - GetActiveCount(itemName)
        : container.restaurantItemData!.GetTotalPositions();

    /// <summary>Puts parts into the kitchen, as many as there is room for.</summary>
    /// <returns>The last of them; null when there was none.</returns>
    public HierachyItemPart? CreateItem(string itemName, int quantity, PlaySpine? play)
    {
        var item = TryGetHierachyItem(itemName) ?? throw new InvalidDataException($"CreateItem() Not found item name: {itemName}");
        return item.InverseActive(false, Math.Min(quantity, GetMaxNumberCanCreateNow(itemName, item.CurrentQuantity)), true, play);
    }

    /// <summary>False when no part of the item fits, or there is no such item.</summary>
    public bool SetState(string itemName, SpineState? fromAnim, int partIndex, string toAnim, bool loop, bool clearTrack) =>
        TryGetHierachyItem(itemName)?.SetState(fromAnim, partIndex, toAnim, loop, clearTrack) == true;

    public void OnCoupleActive(bool active, string itemName)
    {
        if (!rawContainers_s.TryGetValue(itemName, out var container))
            throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "OnCoupleActive", "Not found item", itemName);
        var info = container.coupleData!.info;
        TryGetHierachyItem(info.linkedItemName)?.SetActive(active, info.indexOfLinkedItemName);
    }

    public string? GetQuantityUpgradeIndexFromItemName(string itemName) =>
        rawContainers_s[itemName].creationConditionsData?.quantityUpgradeIndexFromItemName;

    public bool GetTrashItem(out Vector3 position)
    {
        var trash = TryGetHierachyItem("Trash");
        position = trash?.GetPart(0).ServeStartWorldPosition ?? Vector3.Zero;
        return trash != null;
    }
}
