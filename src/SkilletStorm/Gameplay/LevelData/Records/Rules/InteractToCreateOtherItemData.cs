using Hearthkit;

namespace SkilletStorm;

/// <summary>A tap puts parts of another item into the kitchen.</summary>
[Serializable]
public sealed class InteractToCreateOtherItemData
{
    public string clickTargetItem = ""; // the rules ask the parts of this item instead of the tapped part
    public SeparateParts[]? partListByUpgrades; // which of them, by upgrade index
    public CreateItemByInteractionInfo[] interactions = [];

    public string? CreateItemName
    {
        get
        {
            foreach (var rule in interactions)
                if (!string.IsNullOrEmpty(rule.itemName)) return rule.itemName;
            return null;
        }
    }

    public IntArray? GetRunPart(int upgradeIndex, int partIndex) =>
        Utilities.Get(Utilities.Get(partListByUpgrades, upgradeIndex)?.partListBySiblingIndexs, partIndex);
}

[Serializable]
public sealed class SeparateParts
{
    public IntArray[] partListBySiblingIndexs = []; // by tapped part
}

/// <summary>"Owner" is the part whose state the rule asks. An upgrade index or a pausing value below 0 allows any.</summary>
[Serializable]
public sealed class CreateItemByInteractionInfo
{
    public USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE.POINTER_DOWN;
    public string ownerAnimationName = "";
    public bool ownerAnimationCompleted;
    public int ownerAnimationPausing = -1;
    public FOOD_TIMER_TYPE whenFoodTimerInState = FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT;
    public int ownerUpgradeIndex = -1;
    public bool baseOnOtherItem;
    public string baseOnItemName = "";
    public int baseOnUpgradeIndex = -1;

    public string itemName = "";
    public int quantity = 1;
    public PlaySpine? playAnimation;
    public bool preChecking; // only while there is room for one more

    // Of hiding, playing and stopping at a pose the first that is set happens.
    public bool hideTimerBeforeCreating;
    public bool hideOwnerBeforeCreating;
    public int pauseAndSetOwnerPoseAtPercentBeforeCreating = -1;
    public PlaySpine? playAnimationBeforeCreating;
    public bool hideTimer;
    public bool hideOwnerAfterCreating;
    public int pauseAndSetOwnerPoseAtPercentAfterCreating = -1;
    public PlaySpine? playAnimationAfterCreating;
}
