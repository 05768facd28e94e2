/*
 * Moves a drink machine between filling cups and back home. The same class plays both sides: the
 * cups' item reports starts and ends of its animations, and the machine's item, found by name,
 * keeps the queue, the cup being served and one timer. DrinkMachine_Calculations decides when to
 * move on, MoveDrinkMachineToPouringPartIndexAndPlayAnim carries it out, and SetIdleDrinkMachine
 * ends the round.
 */
namespace Gameplay;

// One machine pours into many cups. A cup fills by its own animation; the machine only has to be seen there. It shares its
// time among the cups that fill at once.
public sealed partial class HierachyItem
{
    /// <summary>
    /// Cups waiting for their turn. A cup is taken out when the machine moves to it.
    /// </summary>
    readonly Queue<HierachyItemPart> drinkMachine_PouringQueueParts = [];
    HierachyItemPart? drinkMachine_PouringDrinkPart;
    HierachyItem? drinkMachine_DrinkItem, triggerDrinkMachine_DrinkMachineItem;
    /// <summary>
    /// Negative until the machine's own place has been read.
    /// </summary>
    int drinkMachine_MainPartOriginSiblingIndex = -1;
    /// <summary>
    /// The one step that is planned, be it the next cup or the way home. Planning another kills it.
    /// </summary>
    Tween? drinkMachine_NextStep;

    HierachyItemPart drinkMachine_MainPart => parts[0];
    public bool IsDrinkMachineAnimation_Pouring => container_s.drinkMachineData!.IsPouring(drinkMachine_MainPart.AnimationName);

    void Setup_DrinkMachine()
    {
        onSetupLevelActions += GoHome;
        onAnimationState_Complete += (_, _) =>
        {
            if (IsDrinkMachineAnimation_Pouring) SetIdleDrinkMachine();
        };
    }

    /// <summary>This item is the cups.</summary>
    void Setup_TriggerDrinkMachine()
    {
        onAnimationState_Start += (cup, run) =>
        {
            if (GameplayManager.LevelStarted && !GameplayManager.Instance.IsUsingBoost_FlashFry && IsCookingAnimation(run?.Animation))
                FindDrinkMachine().DrinkMachine_Calculations(null, cup);
        };
        onAnimationState_Complete += (cup, _) => FindDrinkMachine().TriggerDrinkMachine_OnDrinkCompletePouringAnimation(cup);
    }

    /// <summary>
    /// Looks the machine up at first use and keeps it. A missing name or item throws.
    /// </summary>
    HierachyItem FindDrinkMachine()
    {
        if (triggerDrinkMachine_DrinkMachineItem != null) return triggerDrinkMachine_DrinkMachineItem;
        var name = container_s.triggerDrinkMachineData!.drinkMachineName;
        if (string.IsNullOrEmpty(name)) throw new InvalidDataException($"[Setup_TriggerDrinkMachine] drinkMachine configed name empty in item: {Name}");
        return triggerDrinkMachine_DrinkMachineItem = controller.TryGetHierachyItem(name)
            ?? throw new InvalidDataException($"[Setup_TriggerDrinkMachine] can not find item drinkMachine named: {name}");
    }

    /// <summary>
    /// Runs on the machine. The end of a cup it is not serving changes nothing; the end of the
    /// served one brings the next in the queue, or sends the machine home if none waits.
    /// </summary>
    void TriggerDrinkMachine_OnDrinkCompletePouringAnimation(HierachyItemPart cup)
    {
        if (GameplayManager.Instance.IsUsingBoost_FlashFry)
        {
            if (IsDrinkMachineAnimation_Pouring) SetIdleDrinkMachine();
        }
        else if (drinkMachine_PouringDrinkPart is { } pouring && pouring.SiblingIndex != cup.SiblingIndex) return;
        else if (drinkMachine_PouringQueueParts.Count > 0) DrinkMachine_Calculations(cup, null);
        else if (drinkMachine_PouringDrinkPart != null) SetIdleDrinkMachine();
    }

    /// <param name="excludePart">The cup that the machine leaves.</param>
    /// <param name="newPouringPart">A cup that begins to fill.</param>
    void DrinkMachine_Calculations(HierachyItemPart? excludePart, HierachyItemPart? newPouringPart)
    {
        var queue = drinkMachine_PouringQueueParts;
        drinkMachine_DrinkItem ??= (excludePart ?? newPouringPart)?.item;
        if (newPouringPart != null && !queue.Contains(newPouringPart)) queue.Enqueue(newPouringPart);
        if (queue.Count == 0) return;

        // The longest time left among the waiting cups, divided by all cups that need the machine.
        // Say A is served with 4 seconds left and B starts with 6: 6 / 2 = 3, so the machine
        // leaves A after 3 seconds. B then has 3 left and keeps it to the end. The queue is not
        // empty here, so the divisor is at least 1.
        var share = 0f;
        foreach (var cup in queue) share = Math.Max(share, cup.RemainingPlayingTimeOfCurrentAnimation_WithTimescale);
        share /= queue.Count + (excludePart == null && drinkMachine_PouringDrinkPart is { } now && !queue.Contains(now) ? 1 : 0);
        // A new cup does not interrupt the one being served. The cup that is left does not go back
        // into the queue, as it fills on its own.
        if (drinkMachine_PouringDrinkPart == null || excludePart != null) MoveDrinkMachineToPouringPartIndexAndPlayAnim(queue.Dequeue());

        var pouring = drinkMachine_PouringDrinkPart!;
        // If the served cup is full before its share is over, no timer is needed: its end calls
        // the next one.
        if (share < pouring.RemainingPlayingTimeOfCurrentAnimation_WithTimescale) After(share, () => DrinkMachine_Calculations(pouring, null));
    }

    void After(float seconds, Action step)
    {
        drinkMachine_NextStep.Kill();
        drinkMachine_NextStep = Tween.Delay(seconds, step).InRealTime().For(drinkMachine_MainPart.go);
    }

    void MoveDrinkMachineToPouringPartIndexAndPlayAnim(HierachyItemPart cup)
    {
        var data = container_s.drinkMachineData!;
        MoveToOtherSiblingIndex(true);
        drinkMachine_PouringDrinkPart = cup;
        // A step planned for the cup before would cut this one's turn short.
        drinkMachine_NextStep.Kill();
        var place = data.GetPouringPosition(UpgradeIndexOf(data.pouringPositionsFromUpgradeIndexOfItem), cup.SiblingIndex);
        drinkMachine_MainPart.Glide(() => drinkMachine_MainPart.ApplyTransform(place));
        drinkMachine_MainPart.SetState(DrinkMachineLook().pouringState, false, false);
    }

    void SetIdleDrinkMachine()
    {
        drinkMachine_MainPart.SetState(DrinkMachineLook().idleState, false, false);
        // Forgetting kills the planned step, so it must come before the way home is planned. A cup
        // that starts within the 0.01 seconds cancels that way home.
        ForgetCups();
        After(0.01f, () => drinkMachine_MainPart.Glide(GoHome));
    }

    void ForgetCups()
    {
        drinkMachine_PouringDrinkPart = null;
        drinkMachine_PouringQueueParts.Clear();
        drinkMachine_NextStep.Kill();
    }

    void GoHome()
    {
        ForgetCups();
        MoveToOtherSiblingIndex(false);
        UpdatePositions(true);
    }

    /// <summary>
    /// An empty name means this item's own upgrade.
    /// </summary>
    int UpgradeIndexOf(string name) => RestaurantUpgradeManager.Instance.GetUpgradeIndex(string.IsNullOrEmpty(name) ? Name : name);

    DrinkMachineAnimation DrinkMachineLook()
    {
        var data = container_s.drinkMachineData!;
        var index = UpgradeIndexOf(data.animationFromUpgradeIndexOfItem);
        foreach (var look in data.animations)
            if (look.upgradeIndex == index) return look;
        throw new InvalidDataException(
            $"[MoveDrinkMachineToPouringPartIndexAndPlayAnim] cant found upgrade index in config animationFromUpgradeIndexOfItem: {index}");
    }

    /// <summary>In front of the cups while it pours, if the file asks for it, and back to its own place.</summary>
    void MoveToOtherSiblingIndex(bool moveTo)
    {
        var after = container_s.drinkMachineData!.changeSiblingIndexAfterItemWhenPouring;
        if (string.IsNullOrEmpty(after)) return;
        // Read only once, before the first move, or a place in front of the cups could be taken
        // for home.
        if (drinkMachine_MainPartOriginSiblingIndex < 0) drinkMachine_MainPartOriginSiblingIndex = GoOrParent.Index;
        // Cups that have already called come before the item named in the data.
        if (!moveTo) GoOrParent.Index = drinkMachine_MainPartOriginSiblingIndex;
        else if ((drinkMachine_DrinkItem ??= controller.TryGetHierachyItem(after)) is { } cups) PlaceAfter(GoOrParent, cups.GoOrParent);
    }
}
