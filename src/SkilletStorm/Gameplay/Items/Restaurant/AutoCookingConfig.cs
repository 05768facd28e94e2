/*
 * Holds what a dish needs to be cooked automatically and judges whether it can start now.
 * AutoCookingUpdater first asks for room in the other item, then for the animation to play.
 */
namespace Gameplay;

/// <summary>How the kitchen cooks a dish by itself.</summary>
[Serializable]
public sealed class AutoCookingConfig
{
    public string cookingItemName = "";
    public string checkQuantityOtherItemName = ""; // must have room for one more
    public AutoCookingPlayAnimConfig[] playAnimConfig = [];

    public bool IsValidCheckQuatityOtherItemName()
    {
        if (string.IsNullOrEmpty(checkQuantityOtherItemName)) return true;
        // An unknown item, or no restaurant at all, throws; false means only that there is no
        // room.
        var other = RestaurantController.Instance?.TryGetHierachyItem(checkQuantityOtherItemName);
        return other?.HasInactiveCurrentQuantity
            ?? throw new InvalidDataException($"IsValidCheckQuatityOtherItemName not found item: {checkQuantityOtherItemName}");
    }

    /// <summary>The first whose upgrades are there.</summary>
    public string? GetAnimToPlay()
    {
        // Order is priority: an entry without dependItems is valid at once and hides those after
        // it.
        foreach (var config in playAnimConfig)
            if (config.IsValidNow()) return config.playAnimName;
        return null;
    }
}

[Serializable]
public sealed class AutoCookingPlayAnimConfig
{
    public string playAnimName = "";
    public ItemAndUpgradeIndexConfig[] dependItems = [];

    internal bool IsValidNow()
    {
        foreach (var item in dependItems)
            if (!item.IsValidNow()) return false;
        return true;
    }
}
