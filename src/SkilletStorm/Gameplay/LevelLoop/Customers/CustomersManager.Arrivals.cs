using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

// Customers come one after the other. Every call goes through a gate that lets in one at a time.
public sealed partial class CustomersManager
{
    CallInterval shoppingCallInterval = null!;
    Tween? tweenDelayFirstCus;

    /// <summary>Takes the time between two customers from the level.</summary>
    public void ResetFireCallInterval()
    {
        var rows = GameplayDataManager.Instance;
        if (GameplayManager.IsEndless) shoppingCallInterval.Interval = rows.CurrentGameplayDataRowEndless!.TimeInitCus;
        else if (rows.CurrentGameplayDataRow is { } row)
            shoppingCallInterval.Interval = row.timeInit > 0 ? row.timeInit : Chance.Int(row.timeInitMin, Math.Max(row.timeInitMin, row.timeInitMax) + 1);
    }

    /// <summary>Seconds from the start of the level to the first customer.</summary>
    public float DelayFirstCusTime()
    {
        var rows = GameplayDataManager.Instance;
        if (GameplayManager.IsEndless && rows.CurrentGameplayDataRowEndless is { DelayFirstCus: >= 0 } step) return step.DelayFirstCus;
        return !TutorialManager.HasTutorial() && rows.CurrentGameplayDataRow is { } row ? row.delayFirstCus : 0;
    }

    /// <summary>Calls the first customers of a level, or some more when the player bought them.</summary>
    public void FireAll(bool isNeedMoreCus, bool ignoredDelayFirstCus)
    {
        shoppingCallInterval.Reset();
        if (isNeedMoreCus)
        {
            var end = foodsInOrders.Count;
            var start = Math.Max(0, end - ConfigsManager.Instance.OfferCusWhenRushHour);
            foodsInOrders.Shuffle();
            nextOrderIndex = customersServedDoneCount = start;
            CallOutCustomers(start, end);
            return;
        }
        var delay = DelayFirstCusTime();
        if (delay <= 0 || ignoredDelayFirstCus) CallOutCustomers(0, positionsNumber);
        else tweenDelayFirstCus = Tween.Delay(delay, () => CallOutCustomers(0, positionsNumber)).InRealTime().For(this);
    }

    public void KillTweenerDelayFirstCus() => tweenDelayFirstCus.Kill();

    public void CallOutCustomers(int start, int end)
    {
        for (var i = start; i < end; i++)
        {
            if (TutorialManager.StartWithOneCustomer && i >= TutorialManager.StartWithOneCustomerNumber) return;
            shoppingCallInterval.Call(false);
        }
    }

    public void FireAllCustomerToEmptyPos()
    {
        for (var free = GetEmptyPosCount(); free > 0; free--) shoppingCallInterval.Call(false);
    }

    void CallNextCustomer(bool force)
    {
        if (!TutorialManager.NotCallNewCustomer) shoppingCallInterval.Call(force);
    }

    /// <summary>Lets a customer walk in with the next order. False when there is nobody, no order or no seat.</summary>
    public bool Fire()
    {
        if (Hero.IsInstanced && Hero.Instance.logFireCus)
            StageLog.Info($"Next guest: {InactiveCus() ?? "nobody"}, {RemainOrdersCount} orders, {GetEmptyPosCount()} places");
        if (InactiveCus() is not { } name || GetNextOrder() is not { } order) return false;
        var position = TutorialManager.ForcePosCusIndex >= 0 ? TutorialManager.ForcePosCusIndex
            : TutorialManager.HasTutorial() ? EmptyPositionIndex() : EmptyPositionIndexRandom();
        if (position == -1) return false;

        nextOrderIndex++;
        GameplayManager.Instance.OnCustomerGoesOn(RemainOrdersCount);
        GameplayManager.Instance.UpdateCustomerText(RemainCustomersCount, RemainOrdersCount, false);
        if (!customers_s.TryGetValue(name, out var customer)) throw ExceptionMan.GetException("missing cus: " + name);

        var (go, panel, spine) = customer;
        panel.CusPosIndex = panel.CusPosIndexSorting = position;
        for (var i = 0; i < order.Count; i++)
        {
            panel.AddItem(i == 0, order[i], i);
            panel.DestroyChild(i);
            if (CachingFoodOrder.IsInstanced) CachingFoodOrder.Instance.CreateFoodOrder(order[i], panel.GetTransformItem(i));
        }
        var seat = PositionX(position);
        go.Index = 0;
        // Whoever has everything is about to go: nobody has to walk through them. Among themselves they stand as before.
        sorted.Clear();
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true, Panel.IsCompleted: true } served) sorted.Add(served);
        sorted.Sort(static (front, back) => back.Go.Index.CompareTo(front.Go.Index));
        foreach (var served in sorted) served.Go.Index = 0;
        Utilities.SetPos_X(go, seat > 0 ? OutOfSight : -OutOfSight, true);
        go.Active = true;
        panel.OnlyHideBubble();
        spine.PlayLoop(AnimationsOf(customer).walk, true);
        panel.IdleCount = panel.SadCount = 0;
        panel.MoveTarget = panel.SeatX = seat;
        if (TutorialManager.FastCustomersGoTime) Utilities.SetPos_X(go, seat, true);
        return true;
    }
}
