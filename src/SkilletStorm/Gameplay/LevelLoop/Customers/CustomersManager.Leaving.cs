namespace Gameplay;

// Customers get their dishes, are happy or lose patience, and go.
public sealed partial class CustomersManager
{
    static readonly Comparison<OrderFoodPanel> byPatience = (a, b) => a.BarFillAmount.CompareTo(b.BarFillAmount);

    /// <summary>The one who lost patience last. The warning shows who it was.</summary>
    public static CustomerEntry? customerGoOut { get; private set; }

    /// <summary>Customers who have all they wanted, or left without it.</summary>
    int customersServedDoneCount;
    readonly List<OrderFoodPanel> openBubbles = [];

    public List<OrderFoodPanel> CurrentActiveBubbles()
    {
        openBubbles.Clear();
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i).Panel is { IsActiveBubble: true } panel) openBubbles.Add(panel);
        return openBubbles;
    }

    /// <summary>The least patient first.</summary>
    public List<OrderFoodPanel> CurrentSortedTimeBarActiveBubbles()
    {
        CurrentActiveBubbles().Sort(byPatience);
        return openBubbles;
    }

    /// <summary>Takes a dish off the order of the least patient customer who waits for it. Without one: no bubble, and -1.</summary>
    public bool FindPanel(string serveItemName, Action<OrderFoodPanel?, int> callback)
    {
        var byItself = GameplayManager.Instance.IsUsingBoost_HelpingHand_AutoServe;
        foreach (var panel in CurrentSortedTimeBarActiveBubbles())
        {
            if (byItself && !panel.IsEnoughTimeForServeWhenUseBoostHelpingHand) continue;
            var slot = panel.FindIndexOfAndClearIfFound(serveItemName);
            if (slot == -1) continue;
            callback(panel, slot);
            return true;
        }
        callback(null, -1);
        return false;
    }

    /// <summary>One of several dishes came.</summary>
    public void OnCompletedServeItem(string cus)
    {
        var customer = customers_s[cus];
        customer.Spine.Play(AnimationsOf(customer).happy, true);
    }

    public void OnOrderCompleted(string cus, bool doneByTutorial)
    {
        var customer = customers_s[cus];
        customer.Spine.PlayWithCompleteAction(AnimationsOf(customer).happy, doneByTutorial ? null : () => GoOff(cus, true, false), true);
        customersServedDoneCount++;
        GameplayManager.Instance.UpdateCustomerText(RemainCustomersCount, RemainOrdersCount, true);
        APIManager.Instance.PlaySound(TypeAudio.CompletedWholeOrder);
        APIManager.Instance.PlayVoice(cus, true);
        CallNextCustomer(!HasBubbleActiveOrGoingIntoRes(cus));
    }

    public void OnOrderTimeOver(string cus) => GoOff(cus, false, false);

    public CustomerEntry SetCustomerGoOut(string cus) => customerGoOut = customers_s[cus];

    /// <param name="forceCusGoingOnToGoOff">One who is still coming walks on and out on the other side.</param>
    public void GoOff(string cus, bool happy, bool forceCusGoingOnToGoOff)
    {
        var customer = customers_s[cus];
        var (go, panel, spine) = customer;
        var level = GameplayManager.Instance;
        go.Index = 0;
        if (GameplayManager.DelayingForGameOver || !level.IsMode(MODE_GAMEPLAY.CUSTOMER_NO_LEAVES)) panel.IsActiveBubble = false;
        spine.PlayLoop(happy ? AnimationsOf(customer).walk : AnimationsOf(customer).walkAngry);
        if (!GameplayManager.DelayingForGameOver) CallNextCustomer(false);

        var x = go.LocalPosition.X;
        panel.MoveTarget = (forceCusGoingOnToGoOff ? panel.MoveTarget > x : x > 0) ? HIDE_POSITION_X : -HIDE_POSITION_X;
        if (!panel.IsOrderCompleted)
        {
            customersServedDoneCount++;
            level.UpdateCustomerText(RemainCustomersCount, RemainOrdersCount, false);
        }
        if (TotalOrdersCount == customersServedDoneCount && !level.CurrentIsWin) level.OnOutOfCustomers();
    }

    public void GoOffAllForGameOver(bool happy)
    {
        // Nobody who comes meanwhile has to leave at once.
        List<string> present = [];
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i).Go is { Active: true } go) present.Add(go.Name);
        foreach (var cus in present) GoOff(cus, happy, true);
    }

    /// <summary>A customer is out of sight.</summary>
    void OnGoOffDone()
    {
        if (ActiveCount > 0) return;
        if (nextOrderIndex >= TotalOrdersCount) GameplayManager.Instance.OnOutOfCustomers();
        // Calls that came while everybody was still walking found nobody to send.
        if (!GameplayManager.DelayingForGameOver) CallNextCustomer(false);
    }

    /// <summary>Somebody else is waiting or will be soon.</summary>
    bool HasBubbleActiveOrGoingIntoRes(string besides)
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true } customer && customer.Go.Name != besides
                && (customer.Panel is { IsActiveBubble: true, IsCompleted: false } || IsMovingIntoRes(customer)))
                return true;
        return false;
    }

    public bool HasBubbleActiveAndNotCompleted()
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true, Panel: { IsActiveBubble: true, IsCompleted: false } }) return true;
        return false;
    }
}
