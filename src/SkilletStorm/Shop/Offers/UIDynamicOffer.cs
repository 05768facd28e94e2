/*
 * Fills the offer popup from the row it is given and tells DynamicOfferNonPurchaser when the pack
 * is taken. The countdown and the purchase mark both come from that manager, so the popup keeps no
 * offer state here.
 */
namespace SkilletStorm;

/// <summary>The popup of the offer for players who never took a pack.</summary>
public sealed partial class UIDynamicOffer : OfferPopup
{
    public void InitData(DynamicOfferData? data, POPUP_SHOW_TYPE showType)
    {
        // Without data the texts stay unset and nothing is put on offer.
        if (data == null) return;
        ShowTitle(data.title);
        ShowSale("IAP/dynamic_offer_sale", "SALE", data.discount);
        ShowCountDown(DynamicOfferNonPurchaser.GetTimeRemain);
        Offer(new(PurchasePack.Dynamic_Offer_NonPurchaser, data.product_id ?? "", new(data.reward))
        {
            analytics = Describe(EVENT_NAME.BUY_DYNAMIC_OFFER_NONPURCHASER, data.product_id),
        }, IN_APP_POPUP.DYNAMIC_OFFER_NON_PURCHASER, showType);
    }

    protected override void OnTaken() => DynamicOfferNonPurchaser.OnBuy();
}
