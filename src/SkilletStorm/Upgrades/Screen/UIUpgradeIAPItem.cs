/*
 * Offers one gem pack on the upgrade screen; Init has to supply the pack and the screen before a
 * tap, because the buy handler and its tracking read both.
 */
namespace SkilletStorm;

/// <summary>A gem pack beside the upgrades.</summary>
public sealed class UIUpgradeIAPItem : Component
{
    [FromTemplate] Button btnBuy = null!;
    [FromTemplate] Label txtReward = null!;
    [FromTemplate] Image imgIcon = null!;

    IAPItemCfg data = null!;
    UIUpgrade screen = null!;

    protected override void OnCreated() => btnBuy.Clicked.Add(OnClickBtnBuy);

    public void Init(IAPItemCfg data, UIUpgrade screen)
    {
        (this.data, this.screen) = (data, screen);
        imgIcon.Sprite = StoreController.GetStoreSprite(data.img);
        // The label takes its number from the first reward, so the offer needs at least one.
        txtReward.Text = data.GetOffer().Rewards.config![0].quantity.ToShown();
    }

    void OnClickBtnBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The product is read once, so the purchase, its analytics and the later tracking callback
        // name the same one.
        var (product, rewards) = data.GetOffer();
        PurchaseManager.Buy(new(PurchasePack.IAP_Pack, product, rewards)
        {
            analytics = new() { ["change_type"] = "BUY_IAP_PACK_UPGRADE", ["location"] = "MAP", ["detail"] = product, ["product_id"] = product },
            track = what => Track(what, product),
        }, btnBuy);
    }

    void Track(IN_APP_EVENT name, string product) =>
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.UPGRADE, screen.popupShowType, new() { ["show_product"] = product });
}
