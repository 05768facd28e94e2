using Hearthkit;

namespace Gameplay;

/// <summary>Places that change with upgrades: by upgrade index from 1, by part, by picture piece (one, unless the item is a collection).</summary>
[Serializable]
public sealed class UpgradePositionsData
{
    public string upgradeIndexFromItemName = ""; // empty: this item's
    public RectTransformData?[]?[]?[] datas = [];

    public string GetUpgradeIndexFromItemName(string itemName) =>
        string.IsNullOrEmpty(upgradeIndexFromItemName) ? itemName : upgradeIndexFromItemName;
}
