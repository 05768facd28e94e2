namespace SkilletStorm;

/// <summary>The start or end of an animation puts parts of another item into the kitchen. Every entry that fits acts.</summary>
[Serializable]
public sealed class CreateOtherItemWhenChangeStateData
{
    public CreateItemWhenChangeSpineStateInfo[] states = [];
}

[Serializable]
public sealed class CreateItemWhenChangeSpineStateInfo
{
    public string ownerAnimationName = "";
    public bool createWhenComplete = true;
    public string createItemName = "";
    public int quantity = 1;
    public bool baseOnUpgrade;
    public string baseOnUpgradeOfItemName = "";
    public int baseOnUpgradeIndex;
}
