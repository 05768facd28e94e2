namespace Gameplay;

/// <summary>The bubble with a customer's order.</summary>
public sealed partial class OrderFoodPanel
{
    /// <summary>What the customer owes for the dishes of an order that is not complete.</summary>
    public int CurrentCoin { get; set; }

    /// <summary>The patience that is left, 0 to 1.</summary>
    public float BarFillAmount { get; private set; }
    public Node FatherTransform { get; } = null!;

    /// <summary>Takes the patience of customers from the level's row.</summary>
    public static void OnSetupLevel() { }

    public Node GetTransformItem(int index) => throw new NotImplementedException();
    public void SetCompleteItem(int index, string serveItemName, bool handleCombo, bool useByTutorial, bool delayEffectCheckDone) { }
}
