/*
 * Opens and closes a customer's order bubble with a scaling animation and paints its patience bar.
 * Setting IsActiveBubble drives it: true goes through Open and ends in OnOpened, while false goes
 * through Reset, which forgets the order and hides the bubble with OnlyHideBubble and OnClosed.
 * animState holds the running phase, which serving, boosters and the overtime check see through
 * the IsActiveBubble getter. Open grows the bubble to the stored bubbleScale, so SetupScaleBubble
 * has to run first.
 */
namespace Gameplay;

// How the bubble opens, closes and looks.
public sealed partial class OrderFoodPanel
{
    const float AnimTime = 0.2f;

    /// <summary>An opening bubble takes dishes from this part of its size on.</summary>
    const float OpenEnough = 0.75f;
    const int Long = 1000;

    /// <summary>Set while bubbles must stay open.</summary>
    public static bool NotOnlyHideBubbleFlag { get; set; }

    OrderFoodPanelAnimState animState = OrderFoodPanelAnimState.NotAniming;
    Routine? animation;
    Vector3 bubbleScale = Vector3.One;

    /// <summary>The customer's mood is shown.</summary>
    public bool AllowUpdateAnim { get; private set; }

    /// <summary>Open. Setting it opens the bubble with full patience, or closes it and forgets the order.</summary>
    public bool IsActiveBubble
    {
        // With a full X scale of 2, an opening bubble counts as open from 1.5 on. A closing one
        // does not count although its node is still active, so FindIndexOfAndClearIfFound finds no
        // slot in it.
        get => FatherTransform.Active && (animState == OrderFoodPanelAnimState.NotAniming
            || animState == OrderFoodPanelAnimState.Opening && FatherTransform.LocalScale.X >= bubbleScale.X * OpenEnough);
        set
        {
            if (value) Open();
            else Reset();
        }
    }

    void Open()
    {
        // A request during an opening or closing animation is dropped, not queued.
        if (animState != OrderFoodPanelAnimState.NotAniming) return;
        RunBar();
        IsTargetingGroceries = IsTargetingLollipop = false;
        animState = OrderFoodPanelAnimState.Opening;
        AllowUpdateAnim = true;
        FatherTransform.LocalScale = Vector3.Zero;
        animation.Stop();
        animation = GameplayManager.Instance.ActiveAnimation(FatherTransform, true, OnOpened, bubbleScale, AnimTime);
    }

    void OnOpened()
    {
        FatherTransform.Active = true;
        animState = OrderFoodPanelAnimState.NotAniming;
        APIManager.Instance.PlaySound(TypeAudio.Bubble_Order);
        TutorialManager.OnShowedFoodBubble(BarWorldPosition, CusPosIndex);
        // Open has started the bar, so a running Happy Hour must freeze it here.
        // ActiveBoost_HappyHour ignores a bubble that is not open, hence the place after animState
        // is set.
        if (GameplayManager.Instance.IsUsingBoost_HappyHour) ActiveBoost_HappyHour(true);
        foreach (var slot in foodItemsGo)
            if (slot.Active) Wobble(slot);
        OnActiveTimeTick = Clock.Local.Ticks;
    }

    /// <summary>Closes it; the order stays.</summary>
    public void OnlyHideBubble()
    {
        // With the flag set, Reset still clears the order, but the bubble stays on screen.
        if (NotOnlyHideBubbleFlag) return;
        AllowUpdateAnim = false;
        if (!FatherTransform.Active) return;
        animState = OrderFoodPanelAnimState.Closing;
        animation.Stop();
        // Without an animation OnClosed must run at once: left at Closing, animState would make
        // Open refuse.
        if (FatherTransform.ActiveInScene) animation = GameplayManager.Instance.ActiveAnimation(FatherTransform, false, OnClosed, time: AnimTime);
        else OnClosed();
        foreach (var slot in foodItemsGo) StopWobble(slot);
    }

    void OnClosed()
    {
        animState = OrderFoodPanelAnimState.NotAniming;
        FatherTransform.Active = false;
    }

    void Reset()
    {
        // A close still pending from the last served dish would otherwise shut the bubble during a
        // later order.
        closing.Kill();
        countdown.Stop();
        isOvertime = false;
        // currentOrder is left alone, so IsOrderCompleted still tells whether the customer went
        // without some dishes.
        count = 0;
        CusPosIndex = CusPosIndexSorting = -1;
        Array.Clear(names);
        OnlyHideBubble();
        SetRedBound(false);
    }

    /// <summary>Bubbles are equally large whatever the size of their customers.</summary>
    public void SetupScaleBubble()
    {
        var customer = FatherTransform.Parent!.LocalScale;
        FatherTransform.LocalScale = bubbleScale = GeneralResourcesManager.Instance.OrderFoodPanelOriginScale / customer;
    }

    public void SetWorldPositionY(float y)
    {
        FatherTransform.WorldPosition = new(FatherTransform.WorldPosition.X, y, 0);
        FatherTransform.LocalPosition = FatherTransform.LocalPosition with { Z = 0 };
    }

    static void Wobble(Node slot)
    {
        slot.LocalScale = Vector3.One;
        slot.ScaleTo(0.8f + 0.2f * Chance.Float(), 0.95f).Eased(Ease.InElastic).Loop(Long, back: true);
    }

    static void StopWobble(Node slot) => Tween.KillAll(slot);

    void SetBarColor(CUSTOMER_STATE state)
    {
        fixOrderFood.SetMood(state);
        barImage.Sprite = state switch
        {
            CUSTOMER_STATE.SAD => fixOrderFood.sprBarYellow,
            CUSTOMER_STATE.ANGRY => fixOrderFood.sprBarRed,
            CUSTOMER_STATE.CUSTOMER_STATE_COUNT => fixOrderFood.sprBarHappyHour,
            _ => fixOrderFood.sprBarBlue,
        };
        if (state == CUSTOMER_STATE.CUSTOMER_STATE_COUNT) barImage.Node.Active = true;
    }

    /// <summary>A warning that the customer will soon go.</summary>
    void SetRedBound(bool show)
    {
        // OnPatienceStep asks for the border on each step below LowPatience; without this check
        // the fade would restart every time.
        if (redBoundImg is not { } border || border.Node.Active == show) return;
        border.Node.Active = show;
        Tween.KillAll(border);
        if (!show) return;
        border.Alpha = 0.5f;
        border.FadeTo(0.4f, 1).Loop(Long, back: true);
    }
}
