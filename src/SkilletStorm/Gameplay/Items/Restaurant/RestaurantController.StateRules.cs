/*
 * Applies the rules by which a tap changes states. OnInteractToChangeState tries the lists one
 * target item after another until one yields a taken rule; ApplyRules picks the target parts,
 * ApplyRulesTo checks each rule against one part, and Apply carries it out. Without runAllParts
 * the first fitting rule on the first fitting part ends the tap. With it, all active parts of the
 * target item go through the whole list, and the closing steps for the clicked part run once at
 * the end.
 */
namespace Gameplay;

// A tap changes the state of the tapped part or of parts of another item.
public sealed partial class RestaurantController
{
    /// <param name="byTarget">The rules for this kind of tap, one list for each target item.</param>
    /// <returns>Whether a rule was taken.</returns>
    public bool OnInteractToChangeState(HierachyItemPart clicked, SpineStateByInteractionInfo[][] byTarget, string extraItemName, bool runAllParts)
    {
        // Null when there is no such item, and then the rules' condition on its upgrade is not
        // checked.
        var extraItem = TryGetHierachyItem(extraItemName);
        foreach (var rules in byTarget)
            if (ApplyRules(clicked, rules, extraItem, runAllParts)) return true;
        return false;
    }

    bool ApplyRules(HierachyItemPart clicked, SpineStateByInteractionInfo[] rules, HierachyItem? extraItem, bool runAllParts)
    {
        // The first rule speaks for the whole list, so a list must not be empty and its rules must
        // share one target.
        var targetName = rules[0].targetItemName;
        // Without a target name the clicked part is its own target.
        if (string.IsNullOrEmpty(targetName)) return ApplyRulesTo(clicked, clicked, rules, extraItem, runAllParts) is { } own && Finish(own);
        if (TryGetHierachyItem(targetName) is not { } item) return false;

        SpineStateByInteractionInfo? last = null;
        foreach (var target in item.FindActives(true, null))
        {
            // A part on which no rule fits must not wipe out the rule taken on an earlier part.
            last = ApplyRulesTo(clicked, target, rules, extraItem, runAllParts) ?? last;
            if (last != null && !runAllParts) break;
        }
        return last != null && Finish(last);

        bool Finish(SpineStateByInteractionInfo rule)
        {
            // Without runAllParts, Apply has already done these steps. Here they wait until all
            // targets are through, since hiding or changing the clicked part earlier would alter
            // the state that the rules check.
            if (runAllParts) RunAfterSteps(clicked, rule);
            return true;
        }
    }

    /// <summary>Each rule meets the states that the one before has left.</summary>
    /// <returns>The last that was taken.</returns>
    static SpineStateByInteractionInfo? ApplyRulesTo(HierachyItemPart clicked, HierachyItemPart target, SpineStateByInteractionInfo[] rules,
        HierachyItem? extraItem, bool runAllParts)
    {
        SpineStateByInteractionInfo? last = null;
        foreach (var rule in rules)
        {
            // Checked anew for each rule. With rules A to B and B to C, a part in A ends in C
            // under runAllParts, and in B without it.
            if (!IsValidToChangeState_InteractToChangeState(clicked, target, rule, extraItem, RuleTrace.Follows(clicked, rules, rule))) continue;
            Apply(clicked, target, rule, runAllParts);
            // A rule counts as taken once its conditions hold, even if the target's state did not
            // change.
            last = rule;
            if (!runAllParts) break;
        }
        return last;
    }

    static void Apply(HierachyItemPart clicked, HierachyItemPart target, SpineStateByInteractionInfo rule, bool runAllParts)
    {
        // Comes before the steps that may hide the clicked part or change its animation, so the
        // food can still be shown leaving it.
        if (rule.targetItemName == "Trash")
        {
            GameplayManager.Instance.LastTrashPart = clicked;
            clicked.ShowFoodLeaving(target, rule.ownerPlayAnimationAfter?.name);
        }
        if (rule.hideOwnerTimerBefore) HideTimer(clicked);
        clicked.HidePlayOrPause(rule.hideOwnerWhenChangeStateBefore, rule.ownerPlayAnimationBefore, rule.pauseAndSetOwnerPoseAtPercentBefore);
        var changed = !string.IsNullOrEmpty(rule.targetAniName_To) && target.SetState(rule.targetAniName_To, rule.isLoop, false);
        if (!runAllParts) RunAfterSteps(clicked, rule);
        // Sound and landing effect belong to a real change of state; a rule that only affects the
        // clicked part stays silent.
        if (!changed) return;
        APIManager.Instance.PlaySound_TapFood(clicked.item.TapSound);
        if (target != clicked) target.PlayLandEffect();
    }

    static void RunAfterSteps(HierachyItemPart clicked, SpineStateByInteractionInfo rule)
    {
        if (rule.hideOwnerTimerAfter) HideTimer(clicked);
        clicked.HidePlayOrPause(rule.hideWhenChangeState, rule.ownerPlayAnimationAfter, rule.pauseAndSetOwnerPoseAtPercentAfter);
    }

    static void HideTimer(HierachyItemPart part) => GeneralResourcesManager.Instance.HideFoodTimer(part.Name, part.SiblingIndex);

    static bool IsValidToChangeState_InteractToChangeState(HierachyItemPart clicked, HierachyItemPart target, SpineStateByInteractionInfo rule,
        HierachyItem? extraItem, bool log)
    {
        // The conditions are tried in this order and the first that fails is kept as the reason
        // for the log, so later ones are not evaluated.
        var failed = !clicked.IsParamNullOrStateEquals(rule.thisItemState) ? RuleCondition.State
            : !clicked.IsParamNegativeOrUpgradeIndexEquals(rule.thisItemUpgradeIndex) ? RuleCondition.Upgrade
            : !clicked.IsParamNegativeOrSpineSkeletonTimeScaleEquals(rule.thisItemAnimationPausing) ? RuleCondition.Speed
            : !target.IsParamNullOrStateEquals(rule.targetAnim_From) ? RuleCondition.TargetState
            : !target.IsParamNegativeOrSpineSkeletonTimeScaleEquals(rule.targetAnimationPausing) ? RuleCondition.TargetSpeed
            : !GeneralResourcesManager.Instance.FoodTimerInState(target.Name, target.SiblingIndex, rule.whenFoodTimerInState) ? RuleCondition.Timer
            : extraItem != null && extraItem.UpgradeIndex != rule.extraItemUpgradeIndex ? RuleCondition.OtherUpgrade
            : RuleCondition.AllHold;
        if (log) RuleTrace.Log(failed, clicked, target, rule, extraItem);
        return failed == RuleCondition.AllHold;
    }
}
