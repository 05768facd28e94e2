/*
 * Turns the start or end of a part's animation into what comes next: another state for it or for
 * other items, new items, a report of trash or burnt food, or a step of the heat timer. The Setup
 * methods hang handlers on onAnimationState_Start and onAnimationState_Complete; OnFlow, OnMeaning
 * and OnHeat have the shape of such handlers. The rules are read from container_s.
 * FindBeforeBurntAnimations has to run before OnFlow can hold food back from burning.
 */
namespace Gameplay;

// What follows when an animation starts or ends.
public sealed partial class HierachyItem
{
    /// <summary>Cooked food: what follows from these is burnt.</summary>
    readonly HashSet<string> beforeBurntAnimations = [];

    /// <summary>
    /// Joins two tables: with a flow from "a" to "b", and "b" marked IS_BURNT, "a" goes into the
    /// set. If either table is missing, nothing is added.
    /// </summary>
    void FindBeforeBurntAnimations()
    {
        foreach (var meaning in container_s.animationMeaningData?.meanings ?? [])
            foreach (var flow in container_s.stateFlowData?.flows ?? [])
                if (meaning.type == ANIMATION_MEANING_TYPE.IS_BURNT && flow.toAnimation == meaning.animation) beforeBurntAnimations.Add(flow.fromAnimation);
    }

    bool IsBeforeBurnt(HierachyItemPart part) => part.AnimationName is { } animation && beforeBurntAnimations.Contains(animation);

    void OnFlow(HierachyItemPart part, SkeletonRun? run)
    {
        foreach (var flow in container_s.stateFlowData!.flows)
        {
            if (!part.IsParamNullOrStateEquals(flow.fromAnimation)) continue;
            if (IsBeforeBurnt(part))
            {
                // Returning without a new state leaves the food cooked.
                if (GameplayManager.Instance.IsUsingBoost_Teflon || TutorialManager.FoodNotBurnt) return;
                if (ConfigsManager.Instance.Main.foodBurntDelay > 0 && APIManager.Instance.IsFinishedTutorial(TutorialEvent.BurntFood))
                {
                    part.DelayBurnt(flow.toAnimation);
                    return;
                }
            }
            part.SetState(flow.toAnimation, flow.isLoop, false);
            // The first flow that fits ends the search, or later ones would be compared with the
            // state just set.
            return;
        }
    }

    void OnMeaning(HierachyItemPart part, SkeletonRun? run)
    {
        foreach (var meaning in container_s.animationMeaningData!.meanings)
        {
            if (!part.IsParamNullOrStateEquals(meaning.animation)) continue;
            if (meaning.type == ANIMATION_MEANING_TYPE.IS_TRASH) GameplayManager.Instance.OnTrashed(part);
            else if (meaning.type == ANIMATION_MEANING_TYPE.IS_BURNT) GameplayManager.Instance.OnBurnt(part);
            // A fitting entry of another type ends the search too, with nothing reported.
            return;
        }
    }

    /// <summary>
    /// The flows are split once, in their order, so isComplete is not read again later. A second
    /// call would add the handlers twice.
    /// </summary>
    void Setup_ChangeStateToChangeState(ChangeStateToChangeStateData data)
    {
        var atEnd = Array.FindAll(data.flows, flow => flow.thisAnimation.isComplete);
        var atStart = Array.FindAll(data.flows, flow => !flow.thisAnimation.isComplete);
        if (atEnd.Length > 0) onAnimationState_Complete += (part, _) => ChangeOthers(part, atEnd, data.runAllTargetParts);
        if (atStart.Length > 0) onAnimationState_Start += (part, _) => ChangeOthers(part, atStart, data.runAllTargetParts);
    }

    /// <summary>
    /// Tries the flows in order until one takes effect. A flow without a target name changes the
    /// part itself; one whose target refuses the change lets the next have its turn.
    /// </summary>
    void ChangeOthers(HierachyItemPart part, ChangeStateToChangeStateInfo[] flows, bool runAllTargetParts)
    {
        foreach (var flow in flows)
        {
            if (!part.IsParamNullOrStateEquals(flow.thisAnimation))
            {
                if (RuleTrace.Follows(part, flows, flow)) RuleTrace.Log(RuleCondition.State, part, flow);
                continue;
            }
            if (string.IsNullOrEmpty(flow.targetName))
            {
                part.SetState(flow.targetAnimationTo, flow.isLoop, false);
                return;
            }
            // runAllTargetParts overrules the chains. Without chains the index is -1.
            var index = runAllTargetParts ? -2 : flow.chains?.TargetIndex(part.SiblingIndex) ?? -1;
            if (controller.SetState(flow.targetName, flow.targetAnimationFrom, index, flow.targetAnimationTo, flow.isLoop, false)) return;
            if (RuleTrace.Follows(part, flows, flow)) RuleTrace.Log(RuleCondition.TargetState, part, flow);
        }
    }

    void Setup_CreateOtherItemWhenChangeState()
    {
        foreach (var entry in container_s.createOtherItemWhenChangeStateData!.states)
        {
            if (entry.createWhenComplete) onAnimationState_Complete += (part, _) => CreateOther(part, entry);
            else onAnimationState_Start += (part, _) => CreateOther(part, entry);
        }
    }

    void CreateOther(HierachyItemPart part, CreateItemWhenChangeSpineStateInfo entry)
    {
        // The upgrade is checked before the state. An item that is not found gives null, which
        // differs from every index, so nothing is created then.
        var failed = entry.baseOnUpgrade && controller.TryGetHierachyItem(entry.baseOnUpgradeOfItemName)?.UpgradeIndex != entry.baseOnUpgradeIndex
            ? RuleCondition.OtherUpgrade : part.IsParamNullOrStateEquals(entry.ownerAnimationName) ? RuleCondition.AllHold : RuleCondition.State;
        if (failed == RuleCondition.AllHold) controller.CreateItem(entry.createItemName, entry.quantity, null);
        else if (RuleTrace.Follows(part, container_s.createOtherItemWhenChangeStateData!.states, entry)) RuleTrace.Log(failed, part, entry);
    }

    void Setup_SpineComplete()
    {
        var ends = container_s.spineComplete!.times.ToDictionary(time => time.s, time => time.f);
        foreach (var part in parts) part.animation!.AnimationEndData = ends;
        // The table now lives on in the parts, which share one dictionary. The method cannot run a
        // second time.
        container_s.spineComplete = null;
    }

    void OnHeat(HierachyItemPart part, SkeletonRun? run)
    {
        if (part.HeatTimer.IsAlive()) part.HeatTimer.OnAnimationState_Start(container_s.heatTimerData!, run?.Animation);
    }
}
