/*
 * Puts one property of two upgrade rows into a pair of labels, the present value and the next.
 * Init writes the numbers, while the two ShowUi methods change only the text colour and
 * background, so neither depends on the other.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>One value of an item, before and after the next level.</summary>
public sealed class UpgradeProgressController : Component
{
    public UPGRADE_PROPERTY upgradeProperty;
    [FromTemplate] Label txtUpgrade = null!;
    [FromTemplate] Label? txtCurrent;

    public void Init(UpgradeData current, UpgradeData next, UPGRADE_PROPERTY property)
    {
        (int Now, int Then)? values = property switch
        {
            UPGRADE_PROPERTY.COOK_TIME => (current.cookTime, next.cookTime),
            UPGRADE_PROPERTY.FOOD_PRICE => (current.foodPrice, next.foodPrice),
            UPGRADE_PROPERTY.SLOT_COUNT => (current.capacity, next.capacity),
            _ => null,
        };
        // A property without a case above leaves both labels with the text they already had.
        if (values is not { } shown) return;
        txtCurrent?.Text = shown.Now.ToString(CultureInfo.InvariantCulture);
        txtUpgrade.Text = shown.Then.ToString(CultureInfo.InvariantCulture);
    }

    public void ShowUiRequired(Sprite? background) => Paint("a83a05", background);
    public void ShowUiNormal(Sprite? background) => Paint("3E2C7A", background);

    void Paint(string color, Sprite? background)
    {
        txtCurrent?.Color = Color.FromHex(color);
        txtUpgrade.Color = Color.FromHex(color);
        // The background is the Image on this component's own node, and a node without one just
        // skips it.
        if (Node.Get<Image>() is { } imgBg) imgBg.Sprite = background;
    }
}
