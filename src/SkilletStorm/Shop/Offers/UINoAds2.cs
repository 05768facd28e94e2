/*
 * Offers a single pack that ends the ads, with its product, rewards and discount from the table.
 * Init makes the offer, and a second button lets the player go on with ads.
 */
namespace SkilletStorm;

/// <summary>Offers to end the ads.</summary>
public sealed class UINoAds2 : NoAdsPopup
{
    [FromTemplate] Button btnContineWithAds = null!;

    protected override bool ClosesOutside => true;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Declining takes the same way as a tap outside the popup, which ClosesOutside allows.
        btnContineWithAds.Clicked.Add(OnClickBtnOutSide);
    }

    protected override void OnTaken() => btnContineWithAds.Node.Active = false;

    public void Init(POPUP_SHOW_TYPE type)
    {
        ShowSale("EventPopup/sale_off", "SALE", Table.no_ads_pack_discount);
        Offer(new(PurchasePack.No_Ads1, Table.no_ads_pack_key, new(Table.no_ads_rewards))
        {
            code = "NO_ADS_PACK1", restaurant = DataManager.GetInstance().GetNewestResId(),
        }, IN_APP_POPUP.UINOADS, type);
    }
}
