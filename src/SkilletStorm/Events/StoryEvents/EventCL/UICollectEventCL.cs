namespace EventCL;

/// <summary>Shows the ingredient that a level brought.</summary>
public sealed partial class UICollectEventCL : UIPopWindows
{
    public IngredientData? ingredient { get; private set; }

    public void InitData(IngredientData ingredient, EventData eventData) => this.ingredient = ingredient;
}
