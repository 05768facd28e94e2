namespace Gameplay;

// What the states of the parts mean, and how others change them.
public sealed partial class HierachyItem
{
    ShowFoodTimerInfo? TimerRule(string? animation)
    {
        foreach (var rule in container_s.showFoodTimerData?.configs ?? [])
            if (rule.animName == animation) return rule;
        return null;
    }

    bool HasTimerRule(string? animation, FOOD_TIMER_TYPE type)
    {
        foreach (var rule in container_s.showFoodTimerData?.configs ?? [])
            if (rule.animName == animation && rule.type == type) return true;
        return false;
    }

    public bool IsCookingAnimation(string? animation) => HasTimerRule(animation, FOOD_TIMER_TYPE.COOKING);
    public bool IsCookingAnimation(HierachyItemPart? part) => part != null && IsCookingAnimation(part.AnimationName);
    public bool IsCookedAnimation(string? animation) => HasTimerRule(animation, FOOD_TIMER_TYPE.COOKED);
    public bool IsCookedAnimation(HierachyItemPart? part) => part != null && IsCookedAnimation(part.AnimationName);

    public bool IsBurntAnim(string? animation)
    {
        if (container_s.stateFlowData == null) return false;
        foreach (var meaning in container_s.animationMeaningData?.meanings ?? [])
            if (meaning.type == ANIMATION_MEANING_TYPE.IS_BURNT && meaning.animation == animation) return true;
        return false;
    }

    public bool IsBurntAnimation(HierachyItemPart? part) => part != null && IsBurntAnim(IsCollecitonItem ? part.ImageCollectionState : part.AnimationName);

    /// <summary>Whether the kitchen may begin to cook here by itself: nothing is on it, and nothing is under way.</summary>
    public bool IsInFreeToCookAnimation(HierachyItemPart part)
    {
        if (!IsSpine) return false;
        if (!part.IsActive) return true;
        // Fast cooking shows no ring either, but it moves.
        if (IsCookingAnimation(part))
            return part.SpineSkeletonTimeScale == 0 && GeneralResourcesManager.Instance.FoodTimerInState(Name, part.SiblingIndex, FOOD_TIMER_TYPE.HIDING);
        return !IsCookedAnimation(part) && !IsBurntAnimation(part) && part.IsParamNullOrStateEquals(currentCreationSpineState?.animationName);
    }

    /// <summary>Null for none.</summary>
    public List<HierachyItemPart>? PartsIsInFreeToCookAnimation() => PartsThat(part => part.SiblingIndex < CurrentQuantity && IsInFreeToCookAnimation(part));

    /// <summary>Null for none.</summary>
    public List<HierachyItemPart>? GetCookingParts(bool includeAnimationCompleted) =>
        PartsThat(part => IsSpine && IsCookingAnimation(part) && (includeAnimationCompleted || !part.IsAnimationComplete));

    List<HierachyItemPart>? PartsThat(Predicate<HierachyItemPart> fits) => parts.FindAll(fits) is { Count: > 0 } found ? found : null;

    /// <summary>Where the flow leads from an animation that cooks.</summary>
    public string? GetCookedAnimationOfCooking(string? animation) => !IsCookingAnimation(animation) ? null
        : Array.Find(container_s.stateFlowData?.flows ?? [], flow => flow.fromAnimation == animation)?.toAnimation;

    /// <summary>The animation from which the flow leads here.</summary>
    public string? GetPreviousAnimFromDestinationAnim(string? animation)
    {
        foreach (var flow in container_s.stateFlowData?.flows ?? [])
            if (flow.toAnimation == animation) return flow.fromAnimation;
        return null;
    }

    /// <summary>What the time of an animation counts; FOOD_TIMER_TYPE_COUNT for nothing.</summary>
    public FOOD_TIMER_TYPE GetTimerTypeAtAnimation(string? animation)
    {
        if (TimerRule(animation) is { } rule) return rule.type;
        foreach (var meaning in container_s.animationMeaningData?.meanings ?? [])
        {
            if (meaning.animation != animation) continue;
            if (meaning.type == ANIMATION_MEANING_TYPE.IS_MULTI_SPEED_WHEN_FLASH_FRY) return FOOD_TIMER_TYPE.COOKING;
            break;
        }
        foreach (var smoke in container_s.smokeItemData?.smokeItemNameAnimDefines ?? [])
            if (smoke.animName == animation) return smoke.type;
        return FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT;
    }

    public FOOD_TIMER_TYPE GetFoodTimerTypeByAnimName(string? animation, FOOD_TIMER_TYPE otherwise)
    {
        if (container_s.showFoodTimerData == null) throw new InvalidDataException($"[GetAnimFoodTimerType] This item not has ShowFoodTimer component! {Name}");
        return TimerRule(animation)?.type ?? otherwise;
    }

    public HierachyItemPart? FindActive(bool active, SpineState? state)
    {
        foreach (var part in parts)
            if (part.IsActive == active && part.IsParamNullOrStateEquals(state)) return part;
        return null;
    }

    public List<HierachyItemPart> FindActives(bool active, string? state) =>
        parts.FindAll(part => part.IsActive == active && part.IsParamNullOrStateEquals(state));

    /// <param name="toPartIndex">-1: the first part that fits, -2: all that fit, which then play once.</param>
    public bool SetState(SpineState? fromAnim, int toPartIndex, string toAnim, bool loop, bool clearTrack)
    {
        if (toPartIndex == -2) return SetStateAllParts(fromAnim, toAnim, clearTrack);
        foreach (var part in parts)
        {
            if ((toPartIndex != -1 && part.SiblingIndex != toPartIndex) || !part.IsActive || !part.IsParamNullOrStateEquals(fromAnim)) continue;
            part.SetState(toAnim, loop, clearTrack);
            return true;
        }
        return false;
    }

    public bool SetStateAllParts(SpineState? fromAnim, string toAnim, bool clearTrack)
    {
        var any = false;
        foreach (var part in parts)
        {
            if (!part.IsActive || !part.IsParamNullOrStateEquals(fromAnim)) continue;
            part.SetState(toAnim, false, clearTrack);
            any = true;
        }
        return any;
    }

    /// <summary>Cooked food begins anew to wait, and burnt food may be as good as before.</summary>
    public void ResetAllPartsToCookedAnimation(bool resetBurntToCooked)
    {
        if (container_s.showFoodTimerData == null || !IsSpine) return;
        foreach (var part in parts)
        {
            if (!part.IsActive) continue;
            var animation = part.AnimationName;
            if (!IsCookedAnimation(animation))
                animation = resetBurntToCooked && IsBurntAnim(animation) ? StateBeforeBurning(part) : null;
            if (animation == null) continue;
            part.SetState(animation, false, false);
            part.CancelLeanDelayBurnt();
        }
    }

    /// <summary>Several dishes may burn to the same coal.</summary>
    string? StateBeforeBurning(HierachyItemPart part) =>
        part.PreviousAnimationName is { } cooked && beforeBurntAnimations.Contains(cooked) ? cooked : GetPreviousAnimFromDestinationAnim(part.AnimationName);

    /// <summary>From now on nothing burns: the mark of that takes the place of the timers.</summary>
    public void CheckAndHideAllTimersWhenUsingBoostNoBurnt()
    {
        foreach (var part in parts)
            if (part.IsActive && IsBeforeBurnt(part)) ShowNoBurntMark(part);
    }

    /// <summary>It also stays as it looks at first: its animation would char it.</summary>
    void KeepFresh(HierachyItemPart part)
    {
        part.CancelLeanDelayBurnt();
        part.PauseAndSetPoseAtPercent(0);
        GeneralResourcesManager.Instance.HideFoodTimer(Name, part.SiblingIndex);
    }

    void ShowNoBurntMark(HierachyItemPart part)
    {
        KeepFresh(part);
        GeneralResourcesManager.Instance.ActiveTimerTeflon(Name, part.SiblingIndex, true);
    }
}
