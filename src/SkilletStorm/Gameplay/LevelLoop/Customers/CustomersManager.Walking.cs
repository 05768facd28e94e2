using Hearthkit;

namespace Gameplay;

// What customers do in every frame: walk, wait and show how they feel.
public sealed partial class CustomersManager
{
    /// <summary>Stands for the way out, on either side.</summary>
    const float HIDE_POSITION_X = 1300;

    /// <summary>From here on nobody is seen.</summary>
    static float OutOfSight => HIDE_POSITION_X + Screen.More.X;

    /// <summary>Every so many rounds of waiting end with a smile.</summary>
    [FromTemplate] int idleTimesToHappy = 3;
    [FromTemplate] float moveSpeed = 400;

    static CustomerAnimationState AnimationsOf(CustomerEntry customer) => ConfigsManager.Instance.GetCustomerAnimationState(customer.Go.Name);

    protected override void OnFrame()
    {
        if (!GameplayManager.LevelStarted || GameplayManager.IsPausedOrStoppedAllMotions != BOOL_EXTRA.FALSE) return;
        for (var i = 0; i < customers_s.Count; i++)
        {
            var customer = At(i);
            ChooseAnimation(customer);
            if (customer.Panel.MoveTarget != OrderFoodPanel.MOVE_TARGET_NONE) Walk(customer);
        }
    }

    void ChooseAnimation(CustomerEntry customer)
    {
        var panel = customer.Panel;
        if (!panel.AllowUpdateAnim || panel.IsCompleted || !customer.Spine.IsComplete) return;
        var animations = AnimationsOf(customer);
        customer.Spine.Play(panel.AnimationCurrentTimeBar switch
        {
            CUSTOMER_STATE.ANGRY => animations.angry,
            CUSTOMER_STATE.SAD => ++panel.SadCount % idleTimesToHappy == 0 ? animations.idle : animations.sad,
            _ => ++panel.IdleCount % idleTimesToHappy == 0 ? animations.happy : animations.idle,
        }, true);
    }

    void Walk(CustomerEntry customer)
    {
        var (go, panel, _) = customer;
        var isLeaving = !IsMovingIntoRes(customer);
        var (x, target) = (go.LocalPosition.X, isLeaving ? Math.Sign(panel.MoveTarget) * OutOfSight : panel.MoveTarget);
        var step = moveSpeed * Hurry(Math.Abs(panel.SeatX)) * Clock.Delta;
        x = Math.Abs(target - x) <= step ? target : x + Math.Sign(target - x) * step;
        Utilities.SetPos_X(go, x, true);
        // The screen may have become narrower, so that one who leaves is further out already.
        if (isLeaving ? Math.Abs(x) < OutOfSight : x != target) return;

        panel.MoveTarget = OrderFoodPanel.MOVE_TARGET_NONE;
        if (isLeaving)
        {
            go.Active = false;
            OnGoOffDone();
            return;
        }
        OnReachedIdle(go.Name);
        panel.IsActiveBubble = true;
        if (!GameplayManager.IsEndless) APIManager.Instance.PlaySound(TypeAudio.NewCusOrder);
        SortByPosition();
    }

    /// <summary>On a wide screen the way between a seat and the door is longer, and takes as long as on any other: levels count on it.</summary>
    static float Hurry(float seat) => (OutOfSight - seat) / (HIDE_POSITION_X - seat);

    public static bool IsMovingIntoRes(CustomerEntry customer) =>
        customer.Panel.MoveTarget is not OrderFoodPanel.MOVE_TARGET_NONE and not HIDE_POSITION_X and not -HIDE_POSITION_X;

    public void SetTargetNoneAllCus()
    {
        for (var i = 0; i < customers_s.Count; i++) At(i).Panel.MoveTarget = OrderFoodPanel.MOVE_TARGET_NONE;
    }

    // A change of mood is seen at once, unless the customer is just being happy.

    public void OnReachedIdle(string cus) => ChangeMood(cus, static animations => animations.GetIdleSwitching());
    public void OnReachedSad(string cus) => ChangeMood(cus, static animations => animations.GetSadSwitching());

    public void OnReachedAngry(string cus)
    {
        ChangeMood(cus, static animations => animations.GetAngrySwitching());
        APIManager.Instance.PlayVoice(cus, false);
    }

    static void ChangeMood(string cus, Func<CustomerAnimationState, string> animation)
    {
        var customer = customers_s[cus];
        var animations = AnimationsOf(customer);
        if (customer.Spine.Current != animations.happy || customer.Spine.IsComplete) customer.Spine.Play(animation(animations), true);
    }

    /// <summary>The size of a bubble that is open; a usual one when none is.</summary>
    public Vector3 GetAnyScaleBubbleValid()
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i).Panel.FatherTransform is { Active: true, LocalScale: { X: > 0, Y: > 0 } scale }) return scale;
        return new(4);
    }
}
