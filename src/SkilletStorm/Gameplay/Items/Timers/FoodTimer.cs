/*
 * Drives one ring above food. Run sets the look and the starting fill, then hands the movement to
 * a TimeValueEntity, which TimeValueManager advances on frames when motion is not paused. Each
 * step comes back through OnMoved, and the end through OnCompleted, which may hide the ring.
 * CheckAndReRun and ConvertToBoostTimeOrBackToNormal go through Run again with a given fill, so a
 * new duration keeps the ring's place.
 */
namespace Gameplay;

/// <summary>The ring above food: it fills while the food cooks, then counts down to burnt.</summary>
public sealed class FoodTimer
{
    /// <summary>
    /// The beat starts above this share of the run: with 10 seconds to burn, after 8.
    /// </summary>
    const float PLAY_TIME_UP_EFFECT_PERCENT = 0.8f, SCALE_FACTOR = 1.2f, SCALE_TIME = 0.2f;
    static readonly string[] typeNames = Enum.GetNames<FOOD_TIMER_TYPE>();

    readonly Node father, clockImagesFather, rotateNeedle, teflonGo;
    readonly Image bgImage, fillImage;
    readonly Vector3 originScale;
    /// <summary>
    /// CreateEntity needs a GameplayManager and puts the entity in the list that is walked each
    /// frame. After ClearAll it no longer moves.
    /// </summary>
    readonly TimeValueEntity timeValueEntity = TimeValueManager.CreateEntity();
    readonly Action<float> moved;
    readonly Action completed;
    /// <summary>
    /// Null when no clock is in use, which also tells ConvertToBoostTimeOrBackToNormal that there
    /// is nothing to convert.
    /// </summary>
    Node? currentClockImageGo;
    Tween? pulse;
    float runTime;

    public FoodTimer(Node father)
    {
        this.father = father;
        // Taken before any beat, as the scale to return to.
        originScale = father.LocalScale;
        bgImage = father.Find("Background")!.Get<Image>()!;
        fillImage = father.Find("Fill")!.Get<Image>()!;
        teflonGo = father.Find("Teflon")!;
        clockImagesFather = father.Find("Clock Images")!;
        rotateNeedle = clockImagesFather.Child(0).Find("rotate")!;
        (moved, completed) = (OnMoved, OnCompleted);
        father.Active = false;
    }

    /// <summary>Of the present or the last run; FOOD_TIMER_TYPE_COUNT before the first.</summary>
    public FOOD_TIMER_TYPE Current { get; private set; } = FOOD_TIMER_TYPE.FOOD_TIMER_TYPE_COUNT;
    public bool LastRunOffWhenCompleted { get; private set; }
    public bool IsShowing => father.Active;
    public float FillAmount => fillImage.FillAmount;

    public Vector3 WorldPosition
    {
        get => father.WorldPosition;
        set
        {
            father.WorldPosition = value;
            // Keeps the timer in its parent's plane, whatever depth the given position has.
            father.LocalPosition = father.LocalPosition with { Z = 0 };
        }
    }

    /// <summary>
    /// runAtPercent is a fraction: with time 10 and 0.25 the value goes from 2.5 to 10 in 7.5
    /// seconds. At 1 or more no time is left, and OnCompleted is called before Run returns.
    /// </summary>
    public void Run(FOOD_TIMER_TYPE type, float time, bool offWhenCompleted, float runAtPercent)
    {
        (Current, LastRunOffWhenCompleted, runTime) = (type, offWhenCompleted, time);
        father.Active = teflonGo.Active = false;
        UpdateFillAmount(runAtPercent);
        bgImage.Color = ConfigsManager.Instance.GetFoodTimerBGColor(type, bgImage.Color);
        ShowFill(type == FOOD_TIMER_TYPE.COOKED);

        HideClock();
        // The number of the type picks the child, so the clocks must stand in the order of the
        // enum. Without a clock the ring still runs.
        if ((int)type < clockImagesFather.ChildCount) currentClockImageGo = clockImagesFather.Child((int)type);
        else StageLog.Error($"Food timers have no clock for {typeNames[(int)type]}", father);
        // The boost clock stays hidden but is remembered, or the way back to normal cooking would
        // be refused.
        currentClockImageGo?.Active = type != FOOD_TIMER_TYPE.BOOST_TIME;

        // Must come before the entity starts: a run without time completes at once, and Hide does
        // nothing while the node is inactive.
        father.Active = true;
        // A run can replace another without Hide, so a beat may still be going.
        TimeUpEffect(-1);
        var start = runAtPercent > 1 ? 0 : time * runAtPercent;
        timeValueEntity.Active(start, time, (1 - runAtPercent) * time, moved, completed);
    }

    void ShowFill(bool isCooked)
    {
        // Without a configured sprite the present one stays.
        if (UIManager.IsInstanced && UIManager.Instance.configs is { } looks)
            fillImage.Sprite = (isCooked ? looks.foodTimerSprite_Cooked : looks.foodTimerSprite_Cooking) ?? fillImage.Sprite;
    }

    void OnMoved(float value)
    {
        // Divided by the full time, not the time left, so a run started at 0.25 goes on from 0.25.
        var fill = value / runTime;
        UpdateFillAmount(fill);
        if (Current == FOOD_TIMER_TYPE.COOKED) TimeUpEffect(fill);
    }

    void OnCompleted()
    {
        // Otherwise the ring stays visible at its last fill.
        if (LastRunOffWhenCompleted) Hide();
    }

    public void Hide()
    {
        // The node may already be destroyed, and a second call has nothing to do.
        if (!father.IsAlive() || !father.Active) return;
        timeValueEntity.Inactive();
        father.Active = false;
        HideClock();
        TimeUpEffect(-1);
    }

    void HideClock()
    {
        currentClockImageGo?.Active = false;
        currentClockImageGo = null;
    }

    /// <summary>The mark that stands for the timer while nothing burns.</summary>
    public bool ActiveTeflon
    {
        set
        {
            if (value)
            {
                HideClock();
                ShowFill(false);
                fillImage.FillAmount = 1;
            }
            // Switching off hides the whole timer, not just the mark.
            father.Active = teflonGo.Active = value;
        }
    }

    /// <summary>With another time, at the same place.</summary>
    public void CheckAndReRun(float time, float fill)
    {
        if (!GameplayManager.Instance.IsUsingBoost_Teflon) Run(Current, time, LastRunOffWhenCompleted, fill);
    }

    /// <summary>After fast cooking began or ended.</summary>
    public void ConvertToBoostTimeOrBackToNormal(float totalTime, bool offWhenCompleted)
    {
        if (currentClockImageGo == null || GameplayManager.Instance.IsUsingBoost_Teflon) return;
        // Half cooked with a new total of 4 seconds leaves 2 seconds of boost.
        if (Current == FOOD_TIMER_TYPE.COOKING) ReRun(FOOD_TIMER_TYPE.BOOST_TIME);
        else if (Current == FOOD_TIMER_TYPE.BOOST_TIME && !GameplayManager.Instance.IsUsingBoost_FlashFry) ReRun(FOOD_TIMER_TYPE.COOKING);

        void ReRun(FOOD_TIMER_TYPE type)
        {
            // The ring itself says how far cooking has come.
            var fill = FillAmount;
            Hide();
            Run(type, totalTime, offWhenCompleted, fill);
        }
    }

    /// <summary>
    /// Current keeps its type after Hide, so the types other than HIDING also need a visible ring.
    /// </summary>
    public bool Equals(FOOD_TIMER_TYPE type) => type switch
    {
        FOOD_TIMER_TYPE.HIDING => !IsShowing,
        FOOD_TIMER_TYPE.COOKING or FOOD_TIMER_TYPE.COOKED or FOOD_TIMER_TYPE.BOOST_TIME => IsShowing && Current == type,
        FOOD_TIMER_TYPE.COOKING_OR_BOOST_TIME => IsShowing && Current is FOOD_TIMER_TYPE.COOKING or FOOD_TIMER_TYPE.BOOST_TIME,
        _ => false,
    };

    void UpdateFillAmount(float fill)
    {
        fillImage.FillAmount = fill;
        // A quarter filled gives -90 degrees. COOKED leaves the needle where it was.
        if (Current != FOOD_TIMER_TYPE.COOKED) rotateNeedle.LocalAngle = -360 * Math.Clamp(fill, 0, 1);
    }

    /// <summary>Beats when there is little time left; -1 ends it.</summary>
    void TimeUpEffect(float fill)
    {
        if (fill == -1)
        {
            pulse.Kill();
            pulse = null;
            // A beat killed halfway leaves the node enlarged.
            father.LocalScale = originScale;
        }
        else if (fill > PLAY_TIME_UP_EFFECT_PERCENT && pulse is not { IsActive: true })
            pulse = father.ScaleTo(SCALE_TIME, originScale * SCALE_FACTOR).Loop(500, back: true);
    }
}
