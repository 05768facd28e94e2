namespace Gameplay;

/// <summary>The bubble with a customer's order.</summary>
public sealed partial class OrderFoodPanel
{
    public Node GetTransformItem(int index) => throw new NotImplementedException();
    public void SetCompleteItem(int index, string serveItemName, bool handleCombo, bool useByTutorial, bool delayEffectCheckDone) { }
}
