using System.Text.Json.Serialization;

namespace Gameplay;

/// <summary>Asks for an upgrade of a kitchen item.</summary>
[Serializable]
public sealed class ItemAndUpgradeIndexConfig
{
    public string itemName = "";
    public int upgradeIndex;

    [JsonIgnore]
    public HierachyItem? hierachyItem;

    /// <summary>A name that is no item of the kitchen is taken as that of an upgrade.</summary>
    public bool IsValidNow()
    {
        hierachyItem ??= RestaurantController.Instance?.TryGetHierachyItem(itemName);
        return upgradeIndex == (hierachyItem?.UpgradeIndex ?? RestaurantUpgradeManager.Instance.GetUpgradeIndex(itemName));
    }
}
