/*
 * Chooses the animation state in which an item's parts appear, by upgrade level, and holds
 * skeletons still until the level starts. Setup_CreationSpineState gives each part its state just
 * before it becomes active. CheckAndSetCurrentCreationSpineState then finds the state that fits
 * the upgrades and applies it to parts already there. Both share currentCreationSpineState, so
 * parts that appear later follow the latest choice.
 */
using GlobalHearthkits;

namespace Gameplay;

// The state in which parts appear.
public sealed partial class HierachyItem
{
    /// <summary>
    /// The first state in the data until the upgrades have been looked at; null if the data lists
    /// none.
    /// </summary>
    SpineStateByUpgradeLevelInfo? currentCreationSpineState;

    void Setup_CreationSpineState()
    {
        var data = container_s.creationSpineStateData!;
        currentCreationSpineState = data.creationStates.FirstOrDefault();
        onBeforeActive += part =>
        {
            // The field is read when the part appears, not at setup, so a state chosen in between
            // counts.
            if (currentCreationSpineState is { } state) part.SetState(state.animationName, state.isLoop, !data.notClearTrack);
        };
    }

    /// <summary>
    /// When the level is set up and again when it starts. Until it starts everything that has a skeleton stands still;
    /// playing a state sets it moving.
    /// </summary>
    public void CheckAndSetCurrentCreationSpineState()
    {
        // Cups that fill at the start may have called the drink machine already.
        if (GameplayManager.LevelStarted && (Data.startAtAnimationPercent == 100 || drinkMachine_PouringDrinkPart != null)) return;
        if (container_s.creationSpineStateData is { } data)
        {
            var state = currentCreationSpineState = FindCreationState(data);
            if (Data.createdWhenLoadScene)
                foreach (var part in parts)
                    if (part.IsActive && !TutorialManager.CurrentStepHasAlreadyItem(Name, part.SiblingIndex))
                        part.SetState(state.animationName, state.isLoop, true);
        }

        // This has to follow the states set above, which would set the skeletons moving again. A
        // percent of 0 is a pose too; only a negative one means none.
        if (Data.createdWhenLoadScene && (Data.stopSpineAnimationOnStartup || Data.startAtAnimationPercent >= 0)) PoseAtStart();
        else if (IsSpine && !GameplayManager.LevelStarted)
            foreach (var part in parts)
                if (part.IsActive) part.SpineSkeletonTimeScale = 0;
    }

    /// <summary>
    /// The first state that fits both upgrades wins. With rank 1 and other 2 it needs
    /// upgradeLevelIndex 1 and otherItemUpgradeIndex 2; when other is -1, rank alone decides. If
    /// none fits, all states are logged and it throws.
    /// </summary>
    SpineStateByUpgradeLevelInfo FindCreationState(CreationSpineStateData data)
    {
        var upgrades = RestaurantUpgradeManager.Instance;
        var source = string.IsNullOrEmpty(data.upgradeIndexFromItemName) ? Name : data.upgradeIndexFromItemName;
        var rank = upgrades.GetUpgradeIndexFromItemName(source);
        var other = data.baseOnOtherItemUpgradeLevel ? upgrades.GetUpgradeIndexFromItemName(data.baseOnOtherItem) : -1;
        foreach (var state in data.creationStates)
            if (state.upgradeLevelIndex == rank && (other == -1 || state.otherItemUpgradeIndex == other)) return state;

        foreach (var state in data.creationStates) StageLog.Warning($"{state.upgradeLevelIndex} - {state.animationName}");
        throw ExceptionMan.GetException($"CheckAndSetCurrentCreationSpineState not found in [CreationSpineState] at item: {Name}",
            $"Rank index: {rank}", $"UpgradeIndexFromItemName: {source}");
    }

    void PoseAtStart()
    {
        if (!IsSpine)
        {
            StageLog.Error($"{Name} is not spine but you config like a spine! Make sure set restaurantItemData.stopSpineAnimationOnStartup = false "
                + "& restaurantItemData.startAtAnimationPercent = -1");
            return;
        }
        foreach (var part in parts)
        {
            if (!part.IsActive) continue;
            if (Data.startAtAnimationPercent >= 0) part.SetPoseAtPercent(Data.startAtAnimationPercent);
            // With a percent of 40 and no stop at startup, the part is posed and frozen before the
            // start, then posed again and left unfrozen when the level starts.
            if (!Data.stopSpineAnimationOnStartup && GameplayManager.LevelStarted) continue;
            part.SpineSkeletonTimeScale = 0;
            // An item with a food timer must not show it or sound as if cooking while it stands
            // still.
            if (container_s.showFoodTimerData == null) continue;
            GeneralResourcesManager.Instance.HideFoodTimer(Name, part.SiblingIndex);
            StopCookingSound();
        }
    }
}
