namespace EventCL;

/// <summary>Shows an ingredient that can be claimed.</summary>
public sealed partial class UICollectIngredient : UIPopWindows
{
    public IngredientData? ingredient { get; private set; }

    public void InitData(IngredientData ingredient) => this.ingredient = ingredient;
}
