/*
 * Fills one row of the restaurant choice and passes its click, with itself as the argument, to the
 * controller, which sets the marks on the rows.
 */
namespace SkilletStorm;

/// <summary>One of the restaurants to choose from, with the coins that the team can give.</summary>
public sealed class ChooseRestItem : Component
{
    [FromTemplate] Label txtName = null!, txtQuantity = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Node checkMark = null!;

    public ItemMapConfigure data { get; private set; } = null!;

    public void Init(ItemMapConfigure data, ChooseRestController controller)
    {
        this.data = data;
        txtName.Text = APIItemMapSupport.GetNameRestI18(data.id_map);
        // The amount comes from the shared social table, so each restaurant shows the same.
        txtQuantity.Text = GameConfigManager.Instance.tableSocial.helpCoinAmountTotal.ToShown();
        // A restaurant without a picture gets the default icon.
        imgIcon.Sprite = Content.Get<Sprite>($"iconEvent/res{data.id_map}") ?? Content.Get<Sprite>("iconEvent/icon-default");
        Node.Get<Button>()!.Clicked.Add(() => controller.OnSelect(this));
    }

    public void Mark(bool isChosen) => checkMark.Active = isChosen;
}
