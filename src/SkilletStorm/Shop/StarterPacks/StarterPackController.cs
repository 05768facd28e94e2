/*
 * Fills the popup of a restaurant's starter pack and records its purchase under the right kind.
 * Init keeps the kind in currentPack and leaves title, analytics and order to the base; OnTaken
 * later needs that kind together with resId.
 */
namespace SkilletStorm;

/// <summary>The popup of a restaurant's starter pack.</summary>
public sealed class StarterPackController : RestaurantPackPopup
{
    STARTERPACK_TYPE currentPack;

    public void Init(StarterPackItemCfg? row, POPUP_SHOW_TYPE showType, STARTERPACK_TYPE pack)
    {
        // Without a row no order is offered and resId stays 0.
        if (row == null) return;
        currentPack = pack;
        // During a sale one global figure stands for all kinds; otherwise the discount depends on
        // the kind.
        if (StoreManager.NeedShowSale()) ShowSale("IAP/sales_text_starterpack2", "VAL", GameConfigManager.Instance.tableGlobal.sale_starterpack_beginner_new);
        else ShowSale("IAP/sales_text_starterpack", "VAL", StarterPackManager.GetDiscount(pack));
        ShowCountDown(() => StarterPackManager.IsStarted(row.resId, pack) ? StarterPackManager.GetTimeRemain(row.resId, pack) : 0);
        Offer(row, new(PurchasePack.Starter_Pack, row.productId ?? "", row.rewards ?? new([])) { restaurant = row.resId },
            EVENT_NAME.BUY_STARTER_PACK_BEGINNER, IN_APP_POPUP.STARTER_PACK_BEGINNER, showType);
        // Kinds without an arm, GIANT among them, use st_ultimate.
        buyFeedBack.StartAnim(pack switch
        {
            STARTERPACK_TYPE.BEGINNER_PACK => "st_beginner",
            STARTERPACK_TYPE.SUPER_WELCOME => "st_super",
            STARTERPACK_TYPE.MEGA_WELCOME => "st_mega",
            _ => "st_ultimate",
        });
    }

    /// <summary>
    /// A resId of 0, which is also its value before Offer has run, is passed on as -1.
    /// </summary>
    protected override void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarFull(false, resId == 0 ? -1 : resId, true);

    protected override void OnTaken() => StarterPackManager.OnBuyStarterPack(resId, currentPack);

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        base.Close(how);
        if (!isBuy) WorldMapUIController.Instance?.ScrollToBtnStarterPack();
    }
}
