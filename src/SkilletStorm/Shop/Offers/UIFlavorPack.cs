/*
 * Puts the flavor pack from the config table on a popup and passes the purchase on to
 * FlavorPackManager. SetOpenType does the whole filling, so it must be called after opening.
 */
namespace SkilletStorm;

/// <summary>The popup of the flavor pack.</summary>
public sealed partial class UIFlavorPack : OfferPopup
{
    public void SetOpenType(POPUP_SHOW_TYPE type)
    {
        // With no pack in the table nothing is filled in and no order is made.
        if (GameConfigManager.Instance.tableFlavorPack.data is not { } data) return;
        ShowTitle(data.title);
        ShowSale("IAP/flavor_sale", "SALE", data.discount);
        ShowCountDown(FlavorPackManager.GetTimeRemaining);
        Offer(new(PurchasePack.Beginner_Pack, data.product_id ?? "", new(data.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_FLAVOR, data.product_id),
        }, IN_APP_POPUP.FLARVOR_PACK, type);
    }

    protected override void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarFull(false, -1, false);

    protected override void OnTaken() => FlavorPackManager.OnBuy();
}
