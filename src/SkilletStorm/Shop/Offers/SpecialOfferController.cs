namespace SkilletStorm;

/// <summary>The popup of the special offer. Whoever closes it again and again is asked whether they mean it.</summary>
public sealed partial class SpecialOfferController : OfferPopup
{
    protected override bool ClosesOutside => true;

    public void SetPopupShowType(POPUP_SHOW_TYPE type)
    {
        var table = GameConfigManager.Instance.tableSpecialOffer;
        Offer(new(PurchasePack.Special_Offer, table.product_id ?? "", new(table.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_SPECIAL_OFFER, table.product_id), code = "SPECIAL_OFFER",
        }, IN_APP_POPUP.SPECIAL_OFFER, type, table.name, table.discount, () =>
        {
            SpecialOfferManager.GetTimeLeft(out var left, out _, out _);
            return left.TotalSeconds;
        });
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        if (isBuy || !SpecialOfferManager.NeedsMissOut()) base.Close(how);
        else AskMissOut(() => base.Close(how));
    }

    protected override void OnTaken() => SpecialOfferManager.OnBuy();
}
