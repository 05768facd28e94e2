/*
 * Reads and changes the panels of customers for the level and its boosters. Counting and pricing
 * look at open bubbles, while the actions at the end reach whoever is on screen through OfPresent.
 * The static roster customers_s also holds characters who are away, so each loop filters for
 * itself. Lollipop and groceries work in two steps: a customer is marked at once and gets the
 * boost when the effect calls back.
 */
namespace Gameplay;

// What waiting customers are worth, and what boosters do for them.
public sealed partial class CustomersManager
{
    static int CountOpen(Func<OrderFoodPanel, bool> fits)
    {
        var count = 0;
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i).Panel is { IsActiveBubble: true } panel && fits(panel)) count++;
        return count;
    }

    public int GetTotalCusActiveBubble() => CountOpen(static _ => true);
    public int GetTotalCusAngry() => CountOpen(static panel => panel.AnimationCurrentTimeBar == CUSTOMER_STATE.ANGRY);

    /// <summary>A dish that is not the last one gives patience back.</summary>
    public int GetTotalCusCanGetLike() => CountOpen(static panel => panel.CurrentNumOrder > 1 || panel.AnimationCurrentTimeBar == CUSTOMER_STATE.IDLE);

    /// <summary>Also what customers wanted who left without it, until they come again.</summary>
    public int GetTotalOrderActive() => customers_s.Sum(static customer => customer.Value.Panel.CurrentNumOrder);

    /// <summary>
    /// One tip by mood for each open bubble, plus the coins of each dish still listed: a tip of 5
    /// with dishes worth 10 and 20 adds 35.
    /// </summary>
    public int GetTotalPriceOrder()
    {
        var level = GameplayManager.Instance;
        var price = 0;
        // This is the shared openBubbles list: refilling it from inside the loop would break the
        // enumeration.
        foreach (var panel in CurrentActiveBubbles())
        {
            price += level.GetTipReward(panel.AnimationCurrentTimeBar);
            foreach (var dish in panel.GetListOrder()) price += level.GetFinalCoinByFood(RestaurantUpgradeManager.Instance.CoinOfServeItem(dish));
        }
        return price;
    }

    /// <summary>Takes what customers owe for the dishes they have.</summary>
    public int GetAndResetCoinAllBubbles(bool flyCoinUpEffect)
    {
        var coins = 0;
        for (var i = 0; i < customers_s.Count; i++)
        {
            if (At(i).Panel is not { CurrentCoin: >= 1 } panel) continue;
            coins += panel.CurrentCoin;
            // Emptied as it is counted, so a second call does not pay the same coins again.
            panel.CurrentCoin = 0;
            if (flyCoinUpEffect) GameplayManager.Instance.UI.ShowBubbleCoinUpEffect(false, panel.WorldPosition, false);
        }
        return coins;
    }

    /// <summary>Sends patience or a whole order to the least patient customer who has none on its way. False when there is nobody.</summary>
    public bool ActiveBoost_LollipopOrGroceries(bool isGroceries, bool useByTutorial)
    {
        // Sorted by patience, so the first match has the least. With bars at 0.2 and 0.6 and a
        // lollipop already flying to the first, the next lollipop goes to the second, but
        // groceries may still go to the first.
        var panel = CurrentSortedTimeBarActiveBubbles()
            .Find(open => !open.IsCompleted && !(isGroceries ? open.IsTargetingGroceries : open.IsTargetingLollipop));
        if (panel == null) return false;
        var target = panel.WorldPosition;
        if (isGroceries)
        {
            panel.IsTargetingGroceries = true;
            panel.FullFillBar();
        }
        else
        {
            panel.IsTargetingLollipop = true;
            target = new(target.X - 1.5f, target.Y, 0);
        }
        GameplayManager.Instance.UI.ShowLolliopGroceriesEffect(!isGroceries, target, panel, () =>
        {
            // The mark goes only after the boost is applied; until then the same kind picks
            // somebody else.
            panel.ActiveBoost_LollipopOrGroceries(!isGroceries, useByTutorial);
            if (isGroceries) panel.IsTargetingGroceries = false;
            else panel.IsTargetingLollipop = false;
        });
        return true;
    }

    public void ActiveBoost_HappyHour(bool active) => OfPresent(panel => panel.ActiveBoost_HappyHour(active));

    public void FullFillAllOrderBar()
    {
        if (!GameplayManager.Instance.IsUsingBoost_HappyHour) OfPresent(static panel => panel.FullFillBar());
    }

    public void ReRunBarActiveCus() => OfPresent(static panel => panel.RunBar(panel.BarFillAmount));

    public void InactiveBubbleThatOutOfTime() => OfPresent(static panel =>
    {
        if (panel is { IsActiveBubble: true, BarFillAmount: 0 }) panel.IsActiveBubble = false;
    });

    /// <summary>
    /// Includes those still walking in or out, whose bubble may be closed.
    /// </summary>
    static void OfPresent(Action<OrderFoodPanel> act)
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true } customer) act(customer.Panel);
    }
}
