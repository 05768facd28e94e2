namespace SkilletStorm;

/// <summary>A price with its currency.</summary>
public sealed class CostItem : Component
{
    public Label txtCost = null!;
    public Image? imgIcon, imgBG;

    public void Show(bool isShown, string? price = null)
    {
        Node.Active = isShown;
        if (isShown && price != null) txtCost.Text = price;
    }
}
