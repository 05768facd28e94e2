namespace SkilletStorm;

/// <summary>The popup of a holiday's offer.</summary>
public sealed class UIHolidayOffer : OfferPopup
{
    protected override bool ClosesOutside => true;

    public void Initialize(HolidayOfferData data, POPUP_SHOW_TYPE showType) =>
        Offer(new(PurchasePack.Holiday_Offer, data.product_id ?? "", new(data.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_HOLIDAY_OFFER, data.product_id),
        }, IN_APP_POPUP.HOLIDAY_OFFER, showType, data.title, data.discount, () => HolidayOfferMgr.GetCountDownTimeLoop());

    protected override void OnTaken() => HolidayOfferMgr.SetBuy();
}
