namespace SkilletStorm;

/// <summary>The popup of a restaurant's starter pack.</summary>
public sealed partial class StarterPackController : OfferPopup
{
    int resId;
    STARTERPACK_TYPE currentPack;

    public void Init(StarterPackItemCfg? row, POPUP_SHOW_TYPE showType, STARTERPACK_TYPE pack)
    {
        if (row == null) return;
        (resId, currentPack) = (row.resId, pack);
        Offer(new(PurchasePack.Starter_Pack, row.productId ?? "", row.rewards ?? new([]))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTER_PACK_BEGINNER, row.productId),
        }, IN_APP_POPUP.STARTER_PACK_BEGINNER, showType, row.name, StarterPackManager.GetDiscount(pack), () => SecondsLeft(row.resId, pack),
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(row.resId) });
    }

    static double SecondsLeft(int restaurant, STARTERPACK_TYPE pack) => StarterPackManager.IsStarted(restaurant, pack)
        ? (StarterPackManager.GetCountDownNewPack(restaurant, pack) - Clock.Local).TotalSeconds : 0;

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        base.Close(how);
        if (isBuy) return;
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("StarterPack");
        WorldMapUIController.Instance?.ScrollToBtnStarterPack();
    }

    protected override void OnTaken() => StarterPackManager.OnBuyStarterPack(resId, currentPack);
}
