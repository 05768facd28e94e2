namespace Gameplay;

/// <summary>The customers of a level.</summary>
public sealed partial class CustomersManager : SingletonPersistent<CustomersManager>
{
    public int RemainCustomersCount => 0;
    public int RemainOrdersCount => 0;

    public void OnSetupLevel() { }
    public void OnNextEndlessLevel(bool pre) { }
    public void OnShutdown() { }

    // Coming

    /// <summary>Calls the first customers, or more of them.</summary>
    public void FireAll(bool isNeedMoreCus, bool ignoredDelayFirstCus) { }
    public void FireAllCustomerToEmptyPos() { }
    public void KillTweenerDelayFirstCus() { }
    public void GainOrdersInEndless() { }
    public void AddOrderMissQueue() { }
    public void ClearListOrdersMiss() { }

    // Being served, and leaving

    /// <summary>Takes a dish off the order of the least patient customer who waits for it. Without one: no bubble, and -1.</summary>
    public bool FindPanel(string serveItemName, Action<OrderFoodPanel?, int> callback)
    {
        callback(null, -1);
        return false;
    }

    /// <summary>The dishes of all present orders, each once; null without orders.</summary>
    public List<string>? GetAllKindOfFoods() => null;

    public void OnCompletedServeItem(string cus) { }
    public void OnOrderCompleted(string cus, bool doneByTutorial) { }
    public void OnOrderTimeOver(string cus) { }
    public CustomerEntry SetCustomerGoOut(string cus) => throw new NotImplementedException();
    public void GoOffAllForGameOver(bool happy) { }

    // Boosters and bubbles

    /// <summary>Takes what customers owe for the dishes they have.</summary>
    public int GetAndResetCoinAllBubbles(bool flyCoinUpEffect) => 0;

    /// <summary>False when nobody could be helped.</summary>
    public bool ActiveBoost_LollipopOrGroceries(bool isGroceries, bool useByTutorial) => false;
    public void ActiveBoost_HappyHour(bool active) { }
    public void FullFillAllOrderBar() { }
    public Vector3 GetAnyScaleBubbleValid() => Vector3.One;
}
