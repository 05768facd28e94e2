/*
 * Fills the special offer popup from its table and hands the order to OfferPopup, which runs the
 * purchase. SetPopupShowType must run when the popup opens, since a tap on buy does nothing until
 * an order is set. SpecialOfferManager keeps the end time, the count of closings and the taken
 * mark.
 */
namespace SkilletStorm;

/// <summary>The popup of the special offer. Whoever closes it again and again is asked whether they mean it.</summary>
public sealed partial class SpecialOfferController : OfferPopup
{
    protected override bool ClosesOutside => true;

    public void SetPopupShowType(POPUP_SHOW_TYPE type)
    {
        var table = GameConfigManager.Instance.tableSpecialOffer;
        ShowTitle(table.name);
        ShowSale("IAP/special_sale", "VAL", table.discount);
        ShowCountDown(() =>
        {
            SpecialOfferManager.GetTimeLeft(out var left, out _, out _);
            return left.TotalSeconds;
        });
        Offer(new(PurchasePack.Special_Offer, table.product_id ?? "", new(table.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_SPECIAL_OFFER), code = "SPECIAL_OFFER", changeType = CURRENCY_CHANGE_TYPE.EARNED,
        }, IN_APP_POPUP.SPECIAL_OFFER, type);
        buyFeedBack.StartAnim("special_offer");
    }

    protected override bool FollowUp(Action? next) => PurchaseManager.AskFeedback(next);

    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values)
    {
        if (what == IN_APP_EVENT.IAP_POPUP_SHOW) base.Report(what, values);
        else ReportInGeneral(what, values);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        // A bought pack closes uncounted, because CountClosing writes on each call. When the
        // question opens, nothing closes until the yes button runs the stored action.
        if (isBuy || !SpecialOfferManager.CountClosing()) base.Close(how);
        else AskMissOut(() => base.Close(how));
    }

    protected override void OnTaken() => SpecialOfferManager.OnBuy();
}
