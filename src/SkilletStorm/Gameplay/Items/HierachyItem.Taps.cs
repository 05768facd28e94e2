/*
 * Turns the rules for taps into handlers at setup and carries them out when a part is tapped.
 * Changing state is passed on to the controller with the rules sorted by target; hiding is done
 * here. Creating goes through CreateFrom, which takes the first rule whose conditions all hold,
 * acts on the owner, asks the controller for the new item, and acts on the owner again. The owner
 * is the tapped part, or a part of another item when the data names a target.
 */
namespace Gameplay;

// Taps that hide parts, change states or put other items into the kitchen.
public sealed partial class HierachyItem
{
    void Setup_InteractToChangeState()
    {
        var data = container_s.interactToChangeStateData!;
        // One handler for each type gets all its rules together, so that a tap can weigh them
        // against each other.
        foreach (var ofType in data.interactions.GroupBy(rule => rule.type))
        {
            // Targets keep the order in which they first appear: rules for A, B, A become two
            // lists, the first with both rules for A.
            SpineStateByInteractionInfo[][] byTarget = [.. ofType.GroupBy(rule => rule.targetItemName ?? "").Select(rules => rules.ToArray())];
            AddTapHandler(ofType.Key, part => controller.OnInteractToChangeState(part, byTarget, data.extraItemName, data.runAllParts));
        }
    }

    void Setup_InteractToHide()
    {
        foreach (var rule in container_s.interactToHideData!.interactions)
        {
            AddTapHandler(rule.type, part =>
            {
                // Checked at the tap and not at setup, since the state changes while playing.
                if (!part.IsParamNullOrStateEquals(rule.animation)) return;
                part.SetActive(false, true);
                APIManager.Instance.PlaySound_TapFood(TapSound);
                // The part is already hidden when the game is told.
                if (rule.isTrash) GameplayManager.Instance.OnTrashed(part);
            });
        }
    }

    void Setup_InteractToCreateOtherItem()
    {
        var data = container_s.interactToCreateOtherItemData!;
        foreach (var ofType in data.interactions.GroupBy(rule => rule.type))
        {
            var rules = ofType.ToArray();
            AddTapHandler(ofType.Key, part =>
            {
                if (string.IsNullOrEmpty(data.clickTargetItem)) CreateFrom(part, rules);
                else CreateFromTarget(part, data, rules);
            });
        }
    }

    /// <summary>The rules ask the parts of another item; the first for which one of them acts ends the tap.</summary>
    void CreateFromTarget(HierachyItemPart tapped, InteractToCreateOtherItemData data, CreateItemByInteractionInfo[] rules)
    {
        // Looked up at each tap, so other items may be made after this setup. A missing target
        // throws at the tap.
        var target = controller.TryGetHierachyItem(data.clickTargetItem) ?? throw GlobalHearthkits.ExceptionMan.GetException(
            $"[InteractToCreateOtherItem] not found 'clickTargetItem' {data.clickTargetItem} when setup {Name}");
        // A non-empty list limits both the parts and their order: 2, 0 asks part 2, then part 0,
        // and no others even if both fail. Without a list the target's parts are asked in order.
        if (data.GetRunPart(UpgradeIndex, tapped.SiblingIndex) is { items.Count: > 0 } chosen)
        {
            foreach (var index in chosen.items)
                if (CreateFrom(target.GetPart(index), rules)) return;
        }
        else
            foreach (var part in target.parts)
                if (CreateFrom(part, rules)) return;
    }

    bool CreateFrom(HierachyItemPart owner, CreateItemByInteractionInfo[] rules)
    {
        // The answer tells CreateFromTarget whether to go on to the next part; a hidden owner
        // never acts.
        if (!owner.IsActive) return false;
        foreach (var rule in rules)
        {
            // Order the rules by priority, since later ones are not tried once one holds.
            // RuleTrace.Follows decides only whether the check is logged.
            if (!IsValidToCreate_InteractToCreateOtherItemData(owner, rule, RuleTrace.Follows(owner, rules, rule))) continue;
            // Runs before CreateItem, so that the owner is already hidden, playing or paused while
            // the new item is made.
            After(rule.hideTimerBeforeCreating, rule.hideOwnerBeforeCreating, rule.playAnimationBeforeCreating,
                rule.pauseAndSetOwnerPoseAtPercentBeforeCreating);
            controller.CreateItem(rule.itemName, rule.quantity, rule.playAnimation);
            // Runs whatever came of CreateItem, whose result is not read; the tap counts as used
            // either way.
            After(rule.hideTimer, rule.hideOwnerAfterCreating, rule.playAnimationAfterCreating, rule.pauseAndSetOwnerPoseAtPercentAfterCreating);
            return true;
        }
        return false;

        void After(bool hideTimer, bool hide, PlaySpine? play, int poseAtPercent)
        {
            if (hideTimer) GeneralResourcesManager.Instance.HideFoodTimer(Name, owner.SiblingIndex);
            owner.HidePlayOrPause(hide, play, poseAtPercent);
        }
    }

    /// <summary>The timer is that of the tapped item, also when another one is asked.</summary>
    public bool IsValidToCreate_InteractToCreateOtherItemData(HierachyItemPart owner, CreateItemByInteractionInfo rule, bool isLog,
        bool forcePreChecking = false)
    {
        // The first condition that fails is the one reported, and those after it are not
        // evaluated. An item that is not found fails both the upgrade check and the room check.
        // Room is checked only when the rule or the caller asks for it, so without that a valid
        // rule does not promise a free place.
        var failed = !GeneralResourcesManager.Instance.FoodTimerInState(Name, owner.SiblingIndex, rule.whenFoodTimerInState) ? RuleCondition.Timer
            : rule.baseOnOtherItem && controller.TryGetHierachyItem(rule.baseOnItemName)?.UpgradeIndex != rule.baseOnUpgradeIndex ? RuleCondition.OtherUpgrade
            : !owner.IsParamNullOrStateEquals(rule.ownerAnimationName) ? RuleCondition.State
            : rule.ownerAnimationCompleted && !owner.IsAnimationComplete ? RuleCondition.Completed
            : !owner.IsParamNegativeOrUpgradeIndexEquals(rule.ownerUpgradeIndex) ? RuleCondition.Upgrade
            : !owner.IsParamNegativeOrSpineSkeletonTimeScaleEquals(rule.ownerAnimationPausing) ? RuleCondition.Speed
            : (rule.preChecking || forcePreChecking) && controller.TryGetHierachyItem(rule.itemName) is not { HasInactiveCurrentQuantity: true }
                ? RuleCondition.Room
            : RuleCondition.AllHold;
        if (isLog) RuleTrace.Log(failed, owner, rule);
        return failed == RuleCondition.AllHold;
    }
}
