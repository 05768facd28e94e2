namespace Gameplay;

// The moments between the end of play and the end screen.
public sealed partial class GameplayManager
{
    /// <summary>The time or the customers have run out, and coins still fly to the goal.</summary>
    bool awaitsVerdict;

    /// <summary>The loss is certain, only its screen is still to come.</summary>
    public static bool DelayingForGameOver { get; private set; }

    /// <summary>The kitchen takes no more taps: a warning or an end screen is on its way.</summary>
    public bool IsEnding => awaitsVerdict || warningComes || DelayingForGameOver;

    /// <summary>The goal is reached and play is over: whatever happens in the kitchen now, nobody could prevent it.</summary>
    bool IsOverAndWon => CurrentIsWin && (awaitsVerdict || !IsMode(MODE_GAMEPLAY.TIME) && CustomersManager.Instance.RemainCustomersCount == 0);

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

    /// <param name="warning">What is offered when the goal is missed.</param>
    void AwaitVerdict(float seconds, MODE_GAMEPLAY warning)
    {
        if (awaitsVerdict || DelayingForGameOver) return;
        if (seconds <= 0)
        {
            GiveVerdict(warning);
            return;
        }
        (awaitsVerdict, UI.IsActiveInteractions) = (true, false);
        GameplayTweenManager.Delay(seconds, () =>
        {
            awaitsVerdict = false;
            if (DelayingForGameOver) return;
            UI.IsActiveInteractions = true;
            GiveVerdict(warning);
        }, nameof(AwaitVerdict));
    }

    void GiveVerdict(MODE_GAMEPLAY warning)
    {
        if (CurrentIsWin) OnLevelCompleted(true);
        else OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, warning);
    }

    /// <summary>No win is accepted from here on.</summary>
    void BeginLoss() => (DelayingForGameOver, UI.IsActiveInteractions) = (true, false);

    void Lose()
    {
        OnBreak(true, false, false);
        UI.IsActiveInteractions = true;
    }

    /// <summary>Later in this level, whether it is paused or not. Nothing happens if it has ended by then.</summary>
    Tween Later(float seconds, Action call) => Tween.Delay(seconds, call).For(timeCountdown);

    /// <summary>Nothing that the level has planned or asked for outlives it.</summary>
    void ForgetPlans()
    {
        waitingPopup = null;
        warningComes = awaitsVerdict = false;
        Tween.KillAll(timeCountdown);
        GameplayTweenManager.Clear();
        TutorialManager.ForgetDelays();
    }
}
