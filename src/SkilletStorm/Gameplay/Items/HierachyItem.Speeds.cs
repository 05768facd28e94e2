/*
 * Works out cooking and burning times and keeps the animation speeds of the parts in line with
 * them. UpdateCookTime reads the seconds from the upgrade data, and GetFoodTimerPlayTime turns
 * them into the time for one timer. Speeds come from one of three sources: the upgrades, fast
 * cooking, or a tutorial. The upgrade speeds live in one shared dictionary; the other two work on
 * copies, which replace it on the parts until an update puts it back.
 */
using Hearthkit;

namespace Gameplay;

// How long things take. The timers count seconds and the animations play at speeds that make them last as long.
public sealed partial class HierachyItem
{
    /// <summary>Shared by all parts, so that a change holds from the next animation on.</summary>
    Dictionary<string, SpineTimescaleDuration>? timescaleDurationsFromConfig;
    /// <summary>
    /// True while tutorial speeds hold. GetFoodTimerPlayTime then takes its seconds from the
    /// animation instead of from the upgrades.
    /// </summary>
    bool usingSpineTimeSpecific;

    /// <summary>Seconds, from the upgrades.</summary>
    public float cookingTime { get; private set; }

    /// <summary>Seconds from cooked to burnt.</summary>
    public float cookedTime { get; private set; }

    /// <summary>False for items that never cook.</summary>
    public bool UpdateCookTime()
    {
        if (container_s.showFoodTimerData is not { } data) return false;
        // An item may borrow the times of another one, named by playTimeByItem.
        var upgradeName = ConfigsManager.Instance.GetUpgradeNameFromItemName(string.IsNullOrEmpty(data.playTimeByItem) ? Name : data.playTimeByItem);
        var index = RestaurantUpgradeManager.Instance.GetUpgradeIndex(upgradeName);
        // A missing row throws before either time is touched, so the old values stay.
        var row = BroiloUtilities.GetUpgradeData(APIManager.Instance.GetUpgradeDatas(), upgradeName, index)
            ?? throw new InvalidDataException($"{Name}: Can not UpdateCookTime(). Upgrade data (Map) is null at: {upgradeName}. Upgrade index: {index}");
        cookingTime = row.cookTime;
        // Endless play takes the burning time from its own current row, and keeps the last value
        // when there is none.
        cookedTime = !GameplayManager.IsEndless ? row.burnTime : GameplayDataManager.Instance.CurrentGameplayDataRowEndless?.TimeBurn ?? cookedTime;
        return true;
    }

    static float BoostTime(float seconds)
    {
        var main = ConfigsManager.Instance.Main;
        // A factor of 4 turns 12 seconds into 3. Below 1 the fixed time is used instead, whatever
        // the seconds passed in.
        if (main._FlashFryCookingMultiValue >= 1) return seconds / main._FlashFryCookingMultiValue;
        return main._FlashFryCookingTimeValue > 0 ? main._FlashFryCookingTimeValue
            : throw new InvalidDataException("The settings give fast cooking neither a factor nor a time");
    }

    /// <summary>Fast cooking turns the type into BOOST_TIME.</summary>
    public float GetFoodTimerPlayTime(ref FOOD_TIMER_TYPE type, string? animation)
    {
        // Every type but COOKING starts from the time until burnt.
        var time = cookedTime;
        if (type == FOOD_TIMER_TYPE.COOKING)
        {
            time = cookingTime;
            if (GameplayManager.Instance.IsUsingBoost_FlashFry) (type, time) = (FOOD_TIMER_TYPE.BOOST_TIME, BoostTime(time));
        }
        // A cheat value of 2 halves the time. Fast cooking is exempt, as its time is already set.
        if (type != FOOD_TIMER_TYPE.BOOST_TIME) time /= CheatManager.GetValue(CHEAT_TAG.MULTI_SPINE_TIME, 1f);
        // A tutorial duration wins over all that was worked out above, but the type keeps its
        // change to BOOST_TIME.
        return usingSpineTimeSpecific && animation != null && parts[0].animation?.TimescaleOnStartData?.GetValueOrDefault(animation) is { } speed
            ? speed.Duration : time;
    }

    /// <summary>For a part that is being made. The speeds themselves come when the level is set up.</summary>
    public void RegisterTimescaleOnStartAnimation(SpineController animation)
    {
        if (!RestaurantUpgradeManager.Instance.HasSpineTimescaleUpgrade(Name)) return;
        // The first part that registers creates the dictionary from its defaults; later parts get
        // the same object.
        animation.TimescaleOnStartData = timescaleDurationsFromConfig ??= animation.GetDefaultTimescaleDurations();
    }

    public void CheckAndUpdateTimescaleDurationsFrom_Config(bool setToAllParts)
    {
        if (!IsSpine) return;
        timescaleDurationsFromConfig ??= parts[0].animation!.GetDefaultTimescaleDurations()!;
        // Changes the entries in place, so parts that hold this dictionary see the new values
        // without being handed it again.
        foreach (var (animation, speed) in timescaleDurationsFromConfig)
            speed.Timescale = RestaurantUpgradeManager.Instance.GetAnimationTimeScale(Name, animation);
        // Needed when parts hold a copy from fast cooking or a tutorial. A caller that hands out
        // the speeds itself passes false.
        if (setToAllParts) SetSpeeds(timescaleDurationsFromConfig, false);
        usingSpineTimeSpecific = false;
    }

    void SetSpeeds(Dictionary<string, SpineTimescaleDuration> speeds, bool instant)
    {
        foreach (var part in parts)
        {
            part.animation!.TimescaleOnStartData = speeds;
            if (instant) part.animation.UpdateTimescaleInstant();
        }
    }

    /// <param name="instant">Also for what is playing.</param>
    public void UpdateTimescaleDurationsFrom_BoostTime(bool instant)
    {
        if (!IsSpine || (container_s.showFoodTimerData == null && container_s.animationMeaningData == null)) return;
        if (!GameplayManager.Instance.IsUsingBoost_FlashFry)
        {
            CheckAndUpdateTimescaleDurationsFrom_Config(false);
            // The call before has filled the dictionary, since IsSpine was already checked.
            // Handing it out takes the boosted copies away from the parts.
            SetSpeeds(timescaleDurationsFromConfig!, instant);
            return;
        }

        // Timer rules go first: an item that has timer data gets its cooking animations from
        // there, and the meanings are asked only without it.
        var boosted = container_s.showFoodTimerData is { } timers
            ? timers.configs.Where(rule => rule.type == FOOD_TIMER_TYPE.COOKING).Select(rule => rule.animName)
            : container_s.animationMeaningData!.meanings.Where(m => m.type == ANIMATION_MEANING_TYPE.IS_MULTI_SPEED_WHEN_FLASH_FRY).Select(m => m.animation);
        if (!boosted.Any()) return;
        // A copy, because the factor multiplies. On the shared entries a speed of 1 with factor 2
        // would become 2, then 4 on the next run, and the upgrade speed would be lost.
        var speeds = CopyOfSpeeds();
        foreach (var animation in boosted)
        {
            // Throws before SetSpeeds, so no part is left with half of the changes.
            if (!speeds.TryGetValue(animation, out var speed))
                throw new InvalidDataException($"{Name} UpdateTimescaleDurationsFrom_BoostTime - Not found anim: {animation}");
            var factor = ConfigsManager.Instance.Main._FlashFryCookingMultiValue;
            // Without a factor BoostTime ignores its argument, so 0 will do.
            if (factor >= 1) speed.Timescale *= factor;
            else speed.Duration = BoostTime(0);
        }
        SetSpeeds(speeds, instant);
        usingSpineTimeSpecific = false;
    }

    /// <summary>
    /// The entries are new objects too, since callers change them in place; a new dictionary around
    /// the old entries would not be enough.
    /// </summary>
    Dictionary<string, SpineTimescaleDuration> CopyOfSpeeds() =>
        (timescaleDurationsFromConfig ?? parts[0].animation!.GetDefaultTimescaleDurations()!)
            .ToDictionary(speed => speed.Key, speed => new SpineTimescaleDuration(speed.Value));

    public void UpdateTimescaleDurationsFrom_Auto()
    {
        if (GameplayManager.Instance.IsUsingBoost_FlashFry) UpdateTimescaleDurationsFrom_BoostTime(false);
        else CheckAndUpdateTimescaleDurationsFrom_Config(true);
    }

    /// <summary>A tutorial needs other times; they hold until the speeds are set anew.</summary>
    public void UpdateTimescaleDurationsFrom_Specific(SpecificSpineTimeConfig[] configs)
    {
        // The upgrade speeds must have been set up first; otherwise the parts keep what they have.
        if (timescaleDurationsFromConfig == null)
        {
            StageLog.Error($"[UpdateTimescaleDurationsFrom_Specific] Can't set spine time b/c timescaleDurationsFromConfig is null, item: {Name}");
            return;
        }
        var speeds = CopyOfSpeeds();
        foreach (var (animation, speed) in speeds)
        {
            // Matched by animation name alone, and the first match counts. Animations without one
            // keep their upgrade speed.
            if (Array.Find(configs, config => config.animName == animation) is not { } wanted) continue;
            // Only one of the two may be above zero. With both, or with neither, the speed stays
            // as it was. Unlike the fast cooking factor, multi replaces the speed and does not
            // multiply it.
            if (wanted is { playTime: > 0, multi: > 0 })
                StageLog.Error("[UpdateTimescaleDurationsFrom_Specific] This config has both Play Time and Multi greater than 0 (Only one is allowed). "
                    + $"Anim name: {wanted.animName}, item: {wanted.itemName}");
            else if (wanted.playTime > 0) speed.Duration = wanted.playTime;
            else if (wanted.multi > 0) speed.Timescale = wanted.multi;
        }
        SetSpeeds(speeds, false);
        usingSpineTimeSpecific = true;
    }

    /// <summary>Fast cooking began or ended while food is cooking.</summary>
    public void ConvertToBoostTimeOrBackToNormal()
    {
        if (container_s.showFoodTimerData == null) return;
        // This is the whole cooking time, not what is left of it.
        var time = GameplayManager.Instance.IsUsingBoost_FlashFry ? BoostTime(cookingTime) : cookingTime;
        foreach (var part in parts)
            if (part.IsActive && TimerRule(part.AnimationName) is { type: FOOD_TIMER_TYPE.COOKING } rule)
                GeneralResourcesManager.Instance.ConvertToBoostTimeOrBackToNormal(Name, part.SiblingIndex, time, rule.offWhenCompleted);
    }

    /// <summary>A tutorial puts food into the kitchen that has cooked for a while.</summary>
    public void SetStartSpinePercentWithFoodTimer(float percent, HierachyItemPart part)
    {
        if (!IsSpine) throw new InvalidDataException($"(Maybe from Tut) SetStartSpinePercentWithFoodTimer can not set cuz this item is not Spine! {Name}");
        if (percent <= 0) return;
        // The pose takes whole percents and the timer below takes the fraction: 0.25 gives 25 here
        // and stays 0.25 there. The pose is set even when no timer rule fits.
        part.SetPoseAtPercent((int)(percent * 100));
        if (TimerRuleOf(part) is not { } rule) return;
        // A local copy, because the call below may change it to BOOST_TIME and the rule must stay
        // as it is.
        var type = rule.type;
        var time = GetFoodTimerPlayTime(ref type, part.AnimationName);
        GeneralResourcesManager.Instance.ShowFoodTimer(Name, part.SiblingIndex, type, time, rule.offWhenCompleted, percent, true);
    }
}
