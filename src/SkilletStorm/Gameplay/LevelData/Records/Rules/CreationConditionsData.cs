using Gameplay;

namespace SkilletStorm;

/// <summary>How many parts of an item may be there: the capacity that upgrades give, or what it leaves over.</summary>
[Serializable]
public sealed class CreationConditionsData
{
    public string quantityUpgradeIndexFromItemName = ""; // whose capacity; empty: this item's
    public bool inverse; // the places that the capacity leaves free
    public bool disableAllIfThatReferenceItemIsNotUnlockedYet;
    public bool forceUnlockedItemWhenInEndlessMode;

    public int GetCurrentQuantity(string itemName)
    {
        var datas = APIManager.Instance.GetUpgradeDatas() ?? throw new InvalidOperationException("Upgrade data[] is null.");
        var hasReference = !string.IsNullOrEmpty(quantityUpgradeIndexFromItemName);
        var kitchen = RestaurantController.Instance!;
        if (disableAllIfThatReferenceItemIsNotUnlockedYet && hasReference && !kitchen.IsUnlocked(quantityUpgradeIndexFromItemName, datas)) return 0;

        var upgradeName = ConfigsManager.Instance.GetUpgradeNameFromItemName(hasReference ? quantityUpgradeIndexFromItemName : itemName);
        if (BroiloUtilities.GetUpgradeData(datas, upgradeName, RestaurantUpgradeManager.Instance.GetUpgradeIndex(upgradeName)) is not { } row) return 1;
        if (!inverse) return row.capacity;
        var isLocked = GameplayManager.CurrentLevel < row.unlockAt
            && (GameplayManager.IsEndless ? !forceUnlockedItemWhenInEndlessMode : !GameplayManager.HasWholeKitchen);
        return kitchen.GetTotalPositions(itemName) - (isLocked ? 0 : row.capacity);
    }
}
