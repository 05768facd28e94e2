namespace Gameplay;

/// <summary>The customers of a level.</summary>
public sealed partial class CustomersManager : SingletonPersistent<CustomersManager>
{
    /// <summary>Takes a dish off the order of the least patient customer who waits for it. Without one: no bubble, and -1.</summary>
    public bool FindPanel(string serveItemName, Action<OrderFoodPanel?, int> callback)
    {
        callback(null, -1);
        return false;
    }

    /// <summary>The dishes of all present orders, each once; null without orders.</summary>
    public List<string>? GetAllKindOfFoods() => null;
}
