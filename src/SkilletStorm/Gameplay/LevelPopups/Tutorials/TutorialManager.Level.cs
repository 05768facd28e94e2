/*
 * Carries out a TutorialStep on the running level. Apply sets the flags, holds countdowns, pauses
 * or opens things, calls customers and then passes on to the bubble and the kitchen. The flags are
 * static and outlast the step, until the next Apply or ResetThunderVariables changes them.
 * LetLevelGo undoes flags, holds and delays together when a lesson is cut short.
 */
using Hearthkit;

namespace Gameplay;

// How a step bends the level to what it teaches.
public static partial class TutorialManager
{
    /// <summary>Cooked food rests, and afterwards is as fresh as it was.</summary>
    public static bool FoodNotBurnt
    {
        get;
        set
        {
            // Worked out before the field changes, because it needs the old value. Only going from
            // true to false in a started level resets the food; setting false twice does nothing
            // more.
            var goesOn = field && !value && GameplayManager.LevelStarted;
            field = value;
            if (goesOn) RestaurantController.Instance?.ResetAllItemsToCookedAnimation(false);
        }
    }

    /// <summary>What starts now stands still until the lesson lets it go.</summary>
    public static bool PauseClock { get; set; }
    public static bool PauseCombo { get; set; }
    public static bool PauseHappyHour { get; set; }
    public static bool PauseFoodBubbleAfterActive { get; set; }

    /// <summary>Only the first customers come.</summary>
    public static bool StartWithOneCustomer { get; set; }
    /// <summary>
    /// Means something only while StartWithOneCustomer is true; ResetThunderVariables leaves it as
    /// it is.
    /// </summary>
    public static uint StartWithOneCustomerNumber { get; set; }
    public static bool NotCallNewCustomer { get; set; }

    /// <summary>They are there at once.</summary>
    public static bool FastCustomersGoTime { get; set; }

    /// <summary>Where new customers stand; -1 leaves it to the level.</summary>
    public static int ForcePosCusIndex { get; set; } = -1;
    /// <summary>
    /// One inner list of item names for each order; null when the step brings none.
    /// </summary>
    public static List<List<string>>? OverrideOrders { get; set; }

    /// <summary>The level's own orders only begin with them.</summary>
    public static bool MustStartWithThisOverrideOrders { get; set; }

    /// <summary>Customers are impatient from the start.</summary>
    public static bool AngryFoodBar { get; set; }

    /// <summary>The last burn was part of a lesson.</summary>
    public static bool justShowBurntTutorial { get; private set; }

    /// <summary>The delays of steps: they end with the level.</summary>
    static readonly object delays = new();

    /// <summary>
    /// Apply passes fixed indexes to Hold: 0 food bubble, 1 clock, 2 happy hour, 3 combo. A change
    /// of order here must be made there too.
    /// </summary>
    static readonly (COUNTDOWN_TAG Held, COUNTDOWN_TAG Free)[] holds =
    [
        (COUNTDOWN_TAG.FOOD_BUBBLE_TUTORIAL_PAUSE, COUNTDOWN_TAG.GAMEPLAY), (COUNTDOWN_TAG.CLOCK_TUTORIAL_PAUSE, COUNTDOWN_TAG.GAMEPLAY),
        (COUNTDOWN_TAG.HAPPY_HOUR_PAUSE, COUNTDOWN_TAG.GAMEPLAY), (COUNTDOWN_TAG.COMBO_PAUSE, COUNTDOWN_TAG.NONE),
    ];

    public static void ResetLastTutorialEvent() => justShowBurntTutorial = false;

    /// <summary>
    /// Clears flags but no countdown tags; whoever needs those released does it through holds, as
    /// LetLevelGo does. Through its setter, FoodNotBurnt may also reset the cooked food.
    /// </summary>
    public static void ResetThunderVariables()
    {
        FoodNotBurnt = PauseClock = PauseCombo = PauseHappyHour = PauseFoodBubbleAfterActive = false;
        StartWithOneCustomer = NotCallNewCustomer = FastCustomersGoTime = MustStartWithThisOverrideOrders = AngryFoodBar = false;
        ForcePosCusIndex = -1;
        OverrideOrders = null;
    }

    public static void ForgetDelays() => Tween.KillAll(delays);

    /// <summary>
    /// Tied to the delays object, so that ForgetDelays can stop a call that is still waiting.
    /// </summary>
    static void Later(float seconds, Action call) => Tween.Delay(seconds, call).InRealTime().For(delays);

    static void Apply(TutorialStep step, object? value)
    {
        var level = GameplayManager.Instance;
        (FoodNotBurnt, NotCallNewCustomer) = (step.foodNotBurnt, step.notCallNewCustomer);
        UIManager.Instance.IsActiveInteractions = !step.disableInteractions;
        (StartWithOneCustomer, MustStartWithThisOverrideOrders) = (step.startWithOneCustomer, step.mustStartWithThisOrders);
        if (StartWithOneCustomer) StartWithOneCustomerNumber = step.startWithOneCustomerNumber;
        PauseFoodBubbleAfterActive = Hold(0, step.pauseFoodBubbleAfterActive);
        PauseClock = Hold(1, step.pauseClock);
        PauseHappyHour = Hold(2, step.pauseHappyHour);
        PauseCombo = Hold(3, step.pauseCombo);
        // FALSE resets the interval as well, while USELESS only turns the flag off.
        if (step.fastCustomersGoTime == BOOL_EXTRA.FALSE) CustomersManager.Instance.ResetFireCallInterval();
        FastCustomersGoTime = step.fastCustomersGoTime == BOOL_EXTRA.TRUE;
        if (step.openPause == BOOL_EXTRA.TRUE) level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        if (step.pauseGame == BOOL_EXTRA.TRUE) level.PauseAllMotions(false, true);
        else if (step.pauseGame == BOOL_EXTRA.FALSE) level.LetRun();
        if (step.goOffAllServedCustomer == BOOL_EXTRA.TRUE) CustomersManager.Instance.GoOffAllForGameOver(true);
        // Does something only if the event brought a part. While motions are paused the pose needs
        // the call that lifts the pause for it.
        if (step.completeAnimationItemPart && value is HierachyItemPart part)
        {
            if (GameplayManager.IsPausedOrStoppedAllMotions == BOOL_EXTRA.TRUE) part.UnPauseAndSetPoseAtPercentAndDelayToPause(100);
            else part.SetPoseAtPercent(100);
        }
        if (step.openMenu != BOOL_EXTRA.USELESS) UIManager.Instance.ChangeMenuState(step.openMenu == BOOL_EXTRA.TRUE);
        // USELESS keeps the mood of an earlier step, unlike the pause flags, which it turns off.
        if (step.angryFoodBar != BOOL_EXTRA.USELESS)
        {
            AngryFoodBar = step.angryFoodBar == BOOL_EXTRA.TRUE;
            if (!AngryFoodBar) OrderFoodPanel.OnSetupLevel();
        }
        if (step.callOutCustomers) CallOutCustomers(step);
        if (!string.IsNullOrEmpty(step.resetSpineTimeItemName))
            RestaurantController.Instance?.TryGetHierachyItem(step.resetSpineTimeItemName)?.UpdateTimescaleDurationsFrom_Auto();

        // checkFinish only records the lesson, which goes on. finishTutorial ends it as well, and
        // then no bubble is looked up, since SetFinish may have dropped the file that holds them.
        if (step.checkFinish) SetFinish(false);
        if (step.finishTutorial) SetFinish(true);
        else ShowBubbleID(step.showBubbleID, value);

        if (step is { fireCatchUp: true, catchUpTime: >= 0 }) Later(step.catchUpTime, static () => SetupStep(TutorialEvent.CatchUp, null));
        if (!string.IsNullOrEmpty(step.playUnlockEffectItem))
            RestaurantController.Instance?.TryGetHierachyItem(step.playUnlockEffectItem)?.GetPart(0).PlayEffectUnlockNew();
        OpenWarning(step.openWarningPopup);
        // Without forceCusPosIndex this goes back to -1, so a position does not carry over into
        // the next step.
        ForcePosCusIndex = step.forceCusPosIndex ? (int)step.forceCusPosIndexValue : -1;
        OverrideOrders = step.overrideOrders is { Length: > 0 } orders ? [.. orders.Select(static order => order.item.ToList())] : null;
        SetAlreadyItems(step.alreadyItems);
        CheckAndForceSpineTime(step.specificSpineTimeConfigs);
    }

    /// <summary>Holds one kind of countdown, lets it go, or leaves it as it is.</summary>
    static bool Hold(int index, BOOL_EXTRA hold)
    {
        // USELESS leaves the countdown as it is but still returns false. After a step with TRUE
        // and one with USELESS, the clock is still held while PauseClock is false.
        if (hold != BOOL_EXTRA.USELESS) Countdown.AddPausingTag(holds[index].Held, hold == BOOL_EXTRA.TRUE, holds[index].Free);
        return hold == BOOL_EXTRA.TRUE;
    }

    static void CallOutCustomers(TutorialStep step)
    {
        var row = GameplayDataManager.Instance.CurrentGameplayDataRow!;
        var delay = step.callOutCustomersDelayType switch
        {
            DELAY_TYPE.TIME_INIT => row.timeInit, DELAY_TYPE.DELAY_FIRST_CUST => row.delayFirstCus, _ => step.callOutCustomersDelay,
        };
        // With TIME_INIT and a timeInit of 2 the customers come after two seconds; with 0 they
        // come now. The delayed call ends with ForgetDelays.
        if (delay > 0) Later(delay, static () => CustomersManager.Instance.FireAll(false, true));
        else CustomersManager.Instance.FireAll(false, false);
    }

    static void OpenWarning(MODE_GAMEPLAY mode)
    {
        // Relies on the numeric order of MODE_GAMEPLAY: values outside the range open nothing and
        // do not touch the pause.
        if (mode is <= MODE_GAMEPLAY.NONE or > MODE_GAMEPLAY.SERVED_CUSTOMERS) return;
        var level = GameplayManager.Instance;
        var isAuto = mode == MODE_GAMEPLAY.AUTO_SELECT_TIME_OR_RUSH_HOUR;
        // TIME if the level has it, otherwise RUSH_HOUR without asking whether the level has that.
        if (isAuto) mode = level.IsMode(MODE_GAMEPLAY.TIME) ? MODE_GAMEPLAY.TIME : MODE_GAMEPLAY.RUSH_HOUR;
        // A mode that the level does not have opens no popup, so the level is set running instead
        // of waiting for one.
        if (isAuto || level.IsMode(mode)) level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, mode, BOOST_TYPE.BOOST_TYPE_COUNT, true);
        else level.LetRun();
    }

    /// <summary>A lesson ends before its last step: nobody waits for it any longer.</summary>
    static void LetLevelGo()
    {
        // Goes first: a waiting CatchUp or customer call would otherwise reach a level that has
        // already been let go.
        ForgetDelays();
        // Has to be read before the reset below clears both flags.
        var wasAlone = StartWithOneCustomer || NotCallNewCustomer;
        ResetThunderVariables();
        // Releases the four kinds whether held or not, because with USELESS the flags do not tell
        // what is still held.
        foreach (var (held, free) in holds) Countdown.AddPausingTag(held, false, free);
        UIManager.Instance.IsActiveInteractions = true;
        // Before the start and during the delay of a game over there is nothing to set running;
        // the flags are already clear.
        if (!GameplayManager.LevelStarted || GameplayManager.DelayingForGameOver) return;
        GameplayManager.Instance.LetRun();
        // Customers are called only if the lesson had kept them away.
        if (wasAlone) CustomersManager.Instance.FireAll(false, true);
    }
}
