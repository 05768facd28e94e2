/*
 * Shows the coin pack of one restaurant and sells it. Setup must run after opening, since it finds
 * the pack that buying and closing work with. Closing without a purchase counts as a refusal,
 * which CoinPackManager records; a purchase is recorded there instead.
 */
namespace SkilletStorm;

/// <summary>Offers coins for one restaurant.</summary>
public sealed class CoinPackController : UIPopWindows
{
    [FromTemplate] Button btnBuy = null!;
    [FromTemplate] Image imgCoin = null!, resIcon = null!, dishIcon = null!;
    [FromTemplate] Label txtTitle = null!, txtCoin = null!, txtMsg = null!;

    CoinPackCfg? coinPackCfg;
    /// <summary>
    /// Tells OnHideAnimation that the window closes after a purchase and not after a refusal.
    /// </summary>
    bool buyCoinPack;

    public override void InitBtnEvents() => btnBuy.Clicked.Add(OnClickBtnBuy);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnBuy.Clicked.Clear();
    }

    public void Setup(int resId)
    {
        coinPackCfg = CoinPackManager.Find(resId);
        // Needs a pack with at least one reward, the first of which gives the amount shown.
        // Otherwise the window closes at once.
        if (coinPackCfg is not { rewards.config: [var coins, ..] } pack)
        {
            OnClickBtnClose();
            return;
        }
        txtTitle.SetTextI18n("IAP/coin_pack_name_" + DataUtils.Key(resId));
        txtMsg.SetTextI18n("IAP/coin_pack_content", new Dictionary<string, string> { ["RES_NAME"] = APIItemMapSupport.GetNameRestI18(resId) });
        txtCoin.Text = "×" + coins.quantity.ToShown();
        imgCoin.Sprite = StoreController.GetStoreSprite(pack.coinIcon);
        resIcon.Sprite = ResourceManager.LoadStarterPackSprite(pack.resIcon ?? "");
        dishIcon.Sprite = ResourceManager.LoadStarterPackSprite(pack.dishIcon ?? "");
        dishIcon.Node.AnchorOffset = new(pack.dishPosX, pack.dishPosY);
    }

    void OnClickBtnBuy()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (coinPackCfg is not { productId: { } product, rewards: { config: { } coins } } pack) return;
        // Every reward of the pack is handed over, not just the first one shown, and each is tied
        // to the pack's restaurant.
        var rewards = new GameRewards(coins.ConvertAll(item => new GameRewardItem { type = item.type, quantity = item.quantity, resId = pack.resId }));
        PurchaseManager.Buy(new(PurchasePack.Coin_Pack, product, rewards)
        {
            analytics = new() { ["change_type"] = "BUY_COIN_PACK", ["location"] = "MAP", ["detail"] = product, ["rest_id"] = pack.resId },
        }, btnBuy, () =>
        {
            // Has to be set before the window closes, or the purchase would be followed by
            // OnRefuse, which can start the countdown again.
            buyCoinPack = true;
            CoinPackManager.OnBuy(pack.resId);
        }, () =>
        {
            if (this.IsAlive()) OnClickBtnClose();
        });
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        // Without a pack there was no offer to refuse, so nothing is recorded.
        if (!buyCoinPack && coinPackCfg is { } pack) CoinPackManager.OnRefuse(pack.resId);
        base.OnHideAnimation(onHideDone);
    }
}
