/*
 * Shows one row of offer data as a popup, with a clock read from DynamicOfferPurchaser, which also
 * hears of the purchase through OnTaken. InitData has to run before there is anything to buy.
 */
namespace SkilletStorm;

/// <summary>The popup of the offer for players who are short of gems.</summary>
public sealed partial class UIDynamicOfferPurchaser : OfferPopup
{
    public void InitData(DynamicOfferData? data, POPUP_SHOW_TYPE showType)
    {
        // A null row ends it before the title, clock or order is set.
        if (data == null) return;
        ShowTitle(data.title);
        ShowSale("IAP/dynamic_offer_sale", "SALE", data.discount);
        ShowCountDown(DynamicOfferPurchaser.GetTimeRemain);
        Offer(new(PurchasePack.Dynamic_Offer, data.product_id ?? "", new(data.reward))
        {
            analytics = Describe(EVENT_NAME.BUY_DYNAMIC_OFFER_PURCHASER, data.product_id),
        }, IN_APP_POPUP.DYNAMIC_OFFER_PURCHASER, showType);
    }

    protected override void OnTaken() => DynamicOfferPurchaser.OnBuy();
}
