/*
 * Shows a decoration's picture and gem price and hands a press on it to the screen passed to Init,
 * so Init has to run before OnSelect can reach that screen.
 */
namespace SkilletStorm;

/// <summary>A decoration in the list.</summary>
public sealed class DecorateItemController : Component
{
    [FromTemplate] Image imgItem = null!;
    [FromTemplate] Label txtCost = null!;
    DecorateController controller = null!;

    public DecorateData data { get; private set; } = new();

    public void Init(DecorateData data, DecorateController screen)
    {
        (this.data, controller) = (data, screen);
        txtCost.Text = data.costGem.ToShown();
        imgItem.Sprite = screen.GetSprite(data.image);
        Node.Get<Button>()?.Clicked.Add(OnSelect);
    }

    public void OnSelect() => controller.OnSelect(this);
}
