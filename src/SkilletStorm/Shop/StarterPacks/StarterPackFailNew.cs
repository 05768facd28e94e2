namespace SkilletStorm;

/// <summary>The popup of the booster that would have helped.</summary>
public sealed class StarterPackFailNew : OfferPopup
{
    StarterPackFailModel currentModel = new();

    protected override bool ClosesOutside => true;

    public void Init(StarterPackFailModel pack, POPUP_SHOW_TYPE showType)
    {
        currentModel = pack;
        Offer(new(PurchasePack.Starter_Pack_New, pack.productId ?? "", pack.rewards ?? new([]))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTER_PACK_FAILURE_NEW, pack.productId),
        }, IN_APP_POPUP.STARTER_PACK_FAILURE_NEW, showType, "IAP/st_fail_new_" + DataUtils.Key((int)pack.packageType), pack.sale,
            () => StarterPackManager.GetRunningFailurePack(out var left) == pack ? left : 0);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        base.Close(how);
        if (!isBuy) Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("StarterPack");
    }

    protected override void OnTaken() => StarterPackManager.OnBuyFailurePack(currentModel);
}
