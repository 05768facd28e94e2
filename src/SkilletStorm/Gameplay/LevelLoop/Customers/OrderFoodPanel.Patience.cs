using Hearthkit;

namespace Gameplay;

// The bar that runs down while the customer waits.
public sealed partial class OrderFoodPanel
{
    /// <summary>A level with this start of the bar gives no patience back.</summary>
    const int TIME_BAR_INFINITE = 9999999;
    const int BAR_RUN_SMOOTH_PARAM = 20;
    const float LowPatience = 0.2f;

    static FloatColor32AsString? sadConfig, angryConfig;

    /// <summary>Steps of a bar as full as the level has it, and what each adds to the filling.</summary>
    static int countdownStartValue;
    static float barImageFillAmountMultiFactor;

    bool reachedSad, reachedAngry;

    /// <summary>The bar ran out, and the customer is about to go.</summary>
    bool isOvertime;

    static GameplayDataRow? Row => GameplayDataManager.Instance.CurrentGameplayDataRow;

    static float MaxFillAmount => GameplayManager.IsEndless || Row is not { } row ? 1 : row.timeBar / 100f;

    /// <summary>Seconds of a whole bar.</summary>
    static float WaitTimeOrigin => CheatManager.GetValue(CHEAT_TAG.BUBBLE_WAIT_TIME,
        GameplayManager.IsEndless ? GameplayDataManager.Instance.CurrentGameplayDataRowEndless!.TimeBar : Row?.timeCusWait ?? 0);

    static int StepsOf(float part) => (int)MathF.Round(WaitTimeOrigin * part) * BAR_RUN_SMOOTH_PARAM;

    /// <summary>Takes the patience of customers from the level's row.</summary>
    public static void OnSetupLevel()
    {
        countdownStartValue = StepsOf(TutorialManager.AngryFoodBar ? ConfigsManager.Instance.OrderPanelTimeBar(false).value_1 - 0.01f : MaxFillAmount);
        barImageFillAmountMultiFactor = 1f / BAR_RUN_SMOOTH_PARAM / WaitTimeOrigin;
    }

    /// <summary>The patience that is left, 0 to 1.</summary>
    public float BarFillAmount { get => barImage.FillAmount; private set => barImage.FillAmount = value; }

    /// <summary>How the customer feels.</summary>
    public CUSTOMER_STATE AnimationCurrentTimeBar => MoodOf(BarFillAmount);

    static CUSTOMER_STATE MoodOf(float fill) =>
        fill <= angryConfig!.value_1 ? CUSTOMER_STATE.ANGRY : fill <= sadConfig!.value_1 ? CUSTOMER_STATE.SAD : CUSTOMER_STATE.IDLE;

    /// <summary>Starts anew.</summary>
    /// <param name="percent">How full, 0 to 1; not above 0: as full as the level has it.</param>
    public void RunBar(float percent = 0)
    {
        isOvertime = false;
        FillFullBarSetups(false);
        if (countdown.IsCountdowning) countdown.Stop();
        countdown.Start(COUNTDOWN_TAG.GAMEPLAY, percent > 0 ? StepsOf(percent) : countdownStartValue, 0, -1, 1f / BAR_RUN_SMOOTH_PARAM, OnPatienceStep,
            OnPatienceOut);
        if (TutorialManager.PauseFoodBubbleAfterActive) countdown.Tag = COUNTDOWN_TAG.FOOD_BUBBLE_TUTORIAL_PAUSE;
    }

    void FillFullBarSetups(bool makeCusIdle)
    {
        reachedSad = reachedAngry = false;
        var level = GameplayManager.Instance;
        SetBarColor(level.IsUsingBoost_HappyHour ? CUSTOMER_STATE.CUSTOMER_STATE_COUNT : CUSTOMER_STATE.IDLE);
        if (makeCusIdle) CustomersManager.Instance.OnReachedIdle(Name);
        likeIconGo?.Active = level.IsMode(MODE_GAMEPLAY.LIKE);
        BarFillAmount = MaxFillAmount;
        SetRedBound(false);
    }

    void OnPatienceStep(int step)
    {
        var fill = BarFillAmount = barImageFillAmountMultiFactor * step;
        var mood = MoodOf(fill);
        if (mood == CUSTOMER_STATE.ANGRY && !reachedAngry)
        {
            reachedAngry = true;
            SetBarColor(mood);
            CustomersManager.Instance.OnReachedAngry(Name);
            likeIconGo?.Active = false;
        }
        else if (mood == CUSTOMER_STATE.SAD && !reachedSad)
        {
            reachedSad = true;
            SetBarColor(mood);
            CustomersManager.Instance.OnReachedSad(Name);
            likeIconGo?.Active = false;
        }
        if (fill < LowPatience) SetRedBound(true);
    }

    void OnPatienceOut()
    {
        var delay = ConfigsManager.Instance.Main.orderBubbleTimeOverDelay;
        if (delay <= 0)
        {
            TimeOver();
            return;
        }
        isOvertime = true;
        GameplayTweenManager.Delay(delay, () =>
        {
            // A booster may have come just in time.
            if (isOvertime && IsActiveBubble && BarFillAmount <= 0) TimeOver();
        }, nameof(OnPatienceOut));
    }

    void TimeOver()
    {
        isOvertime = IsTargetingLollipop;
        if (isOvertime) return; // his patience is already on its way
        var level = GameplayManager.Instance;
        var owed = count;
        if (!level.IsMode(MODE_GAMEPLAY.TIME)) CustomersManager.Instance.CacheOrderMiss(GetOrderMiss());
        if (!level.IsMode(MODE_GAMEPLAY.CUSTOMER_NO_LEAVES) || GameplayManager.DelayingForGameOver) IsActiveBubble = false;
        if (owed > 0) level.OnOrderTimeOver(Name);
    }

    static bool GivesPatienceBack(GameplayManager level) => !level.IsUsingBoost_HappyHour && level.Goal is { Mode: not MODE_GAMEPLAY.RUSH_HOUR };

    /// <summary>A dish that came makes it easier to wait for the next.</summary>
    void GivePatienceBack()
    {
        if (!GameplayManager.IsEndless && Row?.timeBar == TIME_BAR_INFINITE) return;
        var refill = GameplayManager.IsEndless ? GameplayDataManager.Instance.CurrentGameplayDataRowEndless!.RefillOrder : Row?.refillOrder ?? -1;
        RunBar(Math.Clamp((refill < 0 ? 100 : refill) / 100f + BarFillAmount, 0, 1));
    }

    /// <summary>Full patience for one who still waits.</summary>
    public void FullFillBar()
    {
        if (!IsActiveBubble || IsCompleted) return;
        FreezeFull();
        RunBar();
    }

    void FreezeFull()
    {
        countdown.Pause();
        countdown.ResetCurrent();
        FillFullBarSetups(true);
    }
}
