/*
 * Static helpers through which the cards get their sprites and badges, so that all tabs mark packs
 * alike. They keep no state and set both visibility and text on the nodes they are given.
 */
using System.Globalization;

namespace SkilletStorm;

// What the cards of all tabs have in common.
public sealed partial class StoreController
{
    const int MostPopular = 1, BestValue = 2;

    public static Sprite? GetSprite(string? name) => Content.Get<Sprite>("commonAtlas/" + name);

    public static Sprite? GetStoreSprite(string? name) => Content.Get<Sprite>("storeAtlas/" + name);

    public static void ShowBadge(Node badge, Label text, int packageType)
    {
        badge.Active = packageType is MostPopular or BestValue;
        // Other types get the text for most popular too, but their badge is hidden.
        text.SetTextI18n(packageType == BestValue ? "IAP/BestValue" : "IAP/MostPopular");
    }

    /// <summary>Before the packs change, the cards tell what they will hold then.</summary>
    public static void ShowNewRewards(Node badge, Label percent, Label quantity, int discount, GameRewards? rewards)
    {
        var gems = rewards?.config?.Find(item => item.IsGem());
        badge.Active = StoreManager.NeedShowSale() && discount > 0;
        percent.SetTextI18n("IAP/sales_text3", new Dictionary<string, string> { ["VAL"] = discount.ToString(CultureInfo.InvariantCulture) });
        // Switched apart from the percent badge: with a discount of 0, new gems still show their
        // quantity while the badge stays hidden.
        quantity.Node.Active = StoreManager.NeedShowSale() && gems != null;
        if (gems != null) quantity.Text = gems.quantity.ToShown();
    }
}
