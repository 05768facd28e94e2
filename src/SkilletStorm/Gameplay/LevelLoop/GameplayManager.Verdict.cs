namespace Gameplay;

// The moments between the end of play and the end screen.
public sealed partial class GameplayManager
{
    enum Verdict
    {
        /// <summary>The level is being played.</summary>
        None,

        /// <summary>The time or the customers have run out, and coins still fly to the goal.</summary>
        Awaited,

        /// <summary>A warning was asked for and is not on the screen yet.</summary>
        Warning,

        /// <summary>The loss is certain, only its screen is still to come.</summary>
        Lost,
    }

    static Verdict verdict;

    public static bool DelayingForGameOver => verdict == Verdict.Lost;

    /// <summary>The kitchen takes no more taps: a warning or an end screen is on its way.</summary>
    public bool IsEnding => LevelStarted && verdict != Verdict.None;

    /// <summary>Play is over, or the goal is reached and nobody is left: whatever happens in the kitchen now, nobody could prevent it.</summary>
    bool IsOver => verdict == Verdict.Awaited
        || CurrentIsWin && !IsMode(MODE_GAMEPLAY.TIME) && CustomersManager.Instance.RemainCustomersCount == 0;

    /// <summary>What customers still owe is collected first, and the player may see it arrive.</summary>
    void OnTimeOver()
    {
        var wait = GameConfigManager.Instance.tableGlobal.delayWhenOverTimeMode;
        if (CheckAndGetCoinsFromAllBubblesWithEffectFlyUp()) wait = Math.Max(wait, CoinFlightSeconds) + 1;
        AwaitVerdict(wait, MODE_GAMEPLAY.TIME);
    }

    /// <summary>Nobody is left and nobody comes. Coins that still fly to the goal may arrive first.</summary>
    public void OnOutOfCustomers()
    {
        if (IsMode(MODE_GAMEPLAY.TIME) || !LevelStarted) return;
        AwaitVerdict(lastCoinUpEffectLean is { IsActive: true } flight ? flight.Seconds - flight.Elapsed : 0, MODE_GAMEPLAY.RUSH_HOUR);
    }

    /// <summary>The level stands still meanwhile, so that nothing else can be asked of the player.</summary>
    /// <param name="warning">What is offered when the goal is missed.</param>
    void AwaitVerdict(float seconds, MODE_GAMEPLAY warning)
    {
        if (verdict != Verdict.None) return;
        if (seconds <= 0)
        {
            GiveVerdict(warning);
            return;
        }
        (verdict, UI.IsActiveInteractions) = (Verdict.Awaited, false);
        PauseAllMotions(false, true);
        Later(seconds, () =>
        {
            (verdict, UI.IsActiveInteractions) = (Verdict.None, true);
            GiveVerdict(warning);
        }).InRealTime();
    }

    void GiveVerdict(MODE_GAMEPLAY warning)
    {
        if (CurrentIsWin) OnLevelCompleted(true);
        else OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, warning);
    }

    /// <summary>No win is accepted from here on.</summary>
    void BeginLoss() => (verdict, UI.IsActiveInteractions) = (Verdict.Lost, false);

    void Lose() => OnBreak(true, false, false);

    /// <summary>Later in this level, whether it is paused or not. Nothing happens if it has ended by then.</summary>
    Tween Later(float seconds, Action call) => Tween.Delay(seconds, call).For(timeCountdown);

    /// <summary>Nothing that the level has planned or asked for outlives it. What is lost stays lost until the next one.</summary>
    void ForgetPlans()
    {
        waitingPopup = null;
        if (!DelayingForGameOver) verdict = Verdict.None;
        if (UIManager.IsInstanced) UI.IsActiveInteractions = true;
        Tween.KillAll(timeCountdown);
        GameplayTweenManager.Clear();
        TutorialManager.ForgetDelays();
    }
}
