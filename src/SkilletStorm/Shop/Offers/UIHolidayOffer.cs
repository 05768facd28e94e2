/*
 * Presents a holiday's offer from the data passed to Initialize, and marks it as bought in
 * HolidayOfferMgr through OnTaken.
 */
namespace SkilletStorm;

/// <summary>The popup of a holiday's offer.</summary>
public sealed class UIHolidayOffer : OfferPopup
{
    protected override bool ClosesOutside => true;

    public void Initialize(HolidayOfferData data, POPUP_SHOW_TYPE showType)
    {
        ShowTitle(data.title);
        // The holiday's own sale text is used only if its key is filled and the term exists; a
        // null, empty or unknown key falls back to the common holiday text.
        ShowSale(data.sale_i2_key is { Length: > 0 } term && I18nExtension.CheckTermExist(term) ? term : "IAP/holiday_sale", "SALE", data.discount);
        ShowCountDown(() => HolidayOfferMgr.GetCountDownTimeLoop());
        Offer(new(PurchasePack.Holiday_Offer, data.product_id ?? "", new(data.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_HOLIDAY_OFFER, data.product_id),
        }, IN_APP_POPUP.HOLIDAY_OFFER, showType);
    }

    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values)
    {
        // The click on buy is left out of the reports; other events pass through unchanged.
        if (what != IN_APP_EVENT.IAP_CLICK_BUY) base.Report(what, values);
    }

    protected override void OnTaken() => HolidayOfferMgr.SetBuy();
}
