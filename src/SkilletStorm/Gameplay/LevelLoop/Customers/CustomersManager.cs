namespace Gameplay;

/// <summary>The customers of a level: who comes when, sits where, wants what, and how they leave.</summary>
public sealed partial class CustomersManager : SingletonPersistent<CustomersManager>
{
    static CustomersManager() => StageHost.Stopped += () =>
    {
        customers_s.Clear();
        references_s.Clear();
        foodsInOrders = [];
        orders_miss.Clear();
        orders_miss_cache.Clear();
        nextOrderIndex = 0;
        customerGoOut = null;
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        shoppingCallInterval = new(2, Fire, static (seconds, call) => GameplayTweenManager.Delay(seconds, call, null));
    }

    /// <summary>Before a level starts.</summary>
    public void OnSetupLevel()
    {
        foodsInOrders = GetOrders();
        AdjustForDevelopers(foodsInOrders);
        nextOrderIndex = customersServedDoneCount = 0;
        ClearListOrdersMiss();
        if (TutorialManager.FastCustomersGoTime) shoppingCallInterval.Interval = 0.01f;
        else ResetFireCallInterval();
        SetTargetNoneAllCus();
    }

    /// <summary>An endless run reached its next step.</summary>
    public void OnNextEndlessLevel(bool pre)
    {
        if (!pre) ResetFireCallInterval();
    }

    /// <summary>A level is over or was left: nobody stays.</summary>
    public void OnShutdown()
    {
        for (var i = 0; i < customers_s.Count; i++)
        {
            var customer = At(i);
            customer.Panel.IsActiveBubble = false;
            customer.Panel.CurrentCoin = 0;
            customer.Go.Active = false;
        }
        foodsInOrders = [];
        ClearListOrdersMiss();
        nextOrderIndex = customersServedDoneCount = 0;
        SetTargetNoneAllCus();
    }
}
