/*
 * Adds the restaurant to what OfferPopup does. Derived popups call Offer from their Init; it keeps
 * resId, which the title, the analytics and the later reports use, and then passes the order on to
 * the base.
 */
namespace SkilletStorm;

/// <summary>The popup of a pack that belongs to one restaurant.</summary>
public abstract class RestaurantPackPopup : OfferPopup
{
    protected int resId { get; private set; }

    protected void Offer(StarterPackItemCfg row, PackOrder order, EVENT_NAME change, IN_APP_POPUP name, POPUP_SHOW_TYPE showType)
    {
        // Set first, so a report raised during the base Offer already finds it.
        resId = row.resId;
        var analytics = Describe(change, order.productId, CURRENCY_CHANGE_LOCATION.IAP_STARTER_PACK);
        analytics["rest_id"] = resId;
        ShowTitle(row.name, resId);
        Offer(order with { analytics = analytics }, name, showType);
    }

    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values)
    {
        // Replaces any detail that the caller had set.
        values["rest_id"] = values["detail"] = resId;
        base.Report(what, values);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        base.Close(how);
        if (!isBuy) Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("StarterPack");
    }
}
