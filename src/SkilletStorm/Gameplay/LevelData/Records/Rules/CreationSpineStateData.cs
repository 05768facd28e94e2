namespace SkilletStorm;

/// <summary>The state in which a part appears, by upgrade index.</summary>
[Serializable]
public sealed class CreationSpineStateData
{
    public string upgradeIndexFromItemName = ""; // empty: this item's
    public bool baseOnOtherItemUpgradeLevel;
    public string baseOnOtherItem = "";
    public SpineStateByUpgradeLevelInfo[] creationStates = [];
    public bool notClearTrack;
}

[Serializable]
public sealed class SpineStateByUpgradeLevelInfo
{
    public int upgradeLevelIndex;
    public string animationName = "";
    public bool isLoop = true;
    public int otherItemUpgradeIndex;
}
