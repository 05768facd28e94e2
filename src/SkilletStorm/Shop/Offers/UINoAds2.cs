namespace SkilletStorm;

/// <summary>Offers to end the ads.</summary>
public sealed partial class UINoAds2 : OfferPopup
{
    [FromTemplate] Button? btnContineWithAds;

    protected override bool ClosesOutside => true;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnContineWithAds?.Clicked.Add(() => Close(POPUP_CLOSE_TYPE.CLICK_OUTSIDE));
    }

    public void Init(POPUP_SHOW_TYPE type)
    {
        var table = GameConfigManager.Instance.tableStoreCommon;
        Offer(new(PurchasePack.No_Ads1, table.no_ads_pack_key ?? "", new(table.no_ads_rewards))
        {
            analytics = Describe(EVENT_NAME.NO_ADS_PACK, table.no_ads_pack_key), code = "NO_ADS_PACK1",
        }, IN_APP_POPUP.UINOADS, type, "IAP/no_ads", table.no_ads_pack_discount, null);
    }
}
