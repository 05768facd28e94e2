/*
 * Fills the popup of the returning offer from its table, with a note on the bonus quantity, and
 * lets SpecialOfferManagerV2 keep the time and the purchase. SetOpenType needs to run once the
 * popup is open.
 */
namespace SkilletStorm;

/// <summary>The popup of the returning offer.</summary>
public sealed partial class UISpecialOfferV2 : OfferPopup
{
    public void SetOpenType(POPUP_SHOW_TYPE type)
    {
        var table = GameConfigManager.Instance.tableSpecialOfferV2;
        txtNote.SetTextI18n("IAP/special_offer_v2_note", new Dictionary<string, string> { ["NUM"] = table.bonus_quantity.ToShown() });
        ShowTitle("IAP/special_offer_v2");
        // This text takes the discount under NUM, so the placeholder has to change along with the
        // term.
        ShowSale("UIPopup/bonus", "NUM", table.discount);
        ShowCountDown(SpecialOfferManagerV2.GetTimeRemaining);
        Offer(new(PurchasePack.Special_Offer_V2, table.product_id ?? "", new(table.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_SPECIAL_OFFER_V2, table.product_id), code = "FLAVOR_PACK",
        }, IN_APP_POPUP.SPECIAL_OFFER_V2, type);
    }

    protected override void OnTaken() => SpecialOfferManagerV2.OnBuy();
}
