namespace SkilletStorm;

/// <summary>What a tap turns into what, here or on another item.</summary>
[Serializable]
public sealed class InteractToChangeStateData
{
    public bool runAllParts; // false: the first target part that takes a rule ends the tap
    public SpineStateByInteractionInfo[] interactions = [];
    public string extraItemName = ""; // its upgrade index is one more condition of every rule

    public string? TargetItemNameNoNullNotDoubleClick
    {
        get
        {
            foreach (var rule in interactions)
                if (!string.IsNullOrEmpty(rule.targetItemName) && rule.type != USER_INTERACTION_TYPE.DOUBLE_CLICK) return rule.targetItemName;
            return null;
        }
    }
}

/// <summary>"This" and "owner" are the tapped part. An upgrade index or a pausing value below 0 allows any.</summary>
[Serializable]
public sealed class SpineStateByInteractionInfo
{
    public USER_INTERACTION_TYPE type = USER_INTERACTION_TYPE.POINTER_DOWN;
    public SpineState? thisItemState;
    public int thisItemUpgradeIndex = -1;
    public int thisItemAnimationPausing = -1; // 0: paused, 1: running at normal speed

    public string targetItemName = ""; // empty: the tapped part itself
    public FOOD_TIMER_TYPE whenFoodTimerInState = FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT;
    public string targetAnim_From = "";
    public int targetAnimationPausing = -1;
    public int extraItemUpgradeIndex = -1; // no wildcard
    public string targetAniName_To = ""; // empty: the target keeps its state
    public bool isLoop;

    // Of hiding, playing and stopping at a pose the first that is set happens.
    public bool hideOwnerTimerBefore;
    public bool hideOwnerWhenChangeStateBefore;
    public int pauseAndSetOwnerPoseAtPercentBefore = -1;
    public PlaySpine? ownerPlayAnimationBefore;
    public bool hideOwnerTimerAfter;
    public bool hideWhenChangeState;
    public int pauseAndSetOwnerPoseAtPercentAfter = -1;
    public PlaySpine? ownerPlayAnimationAfter;
}
