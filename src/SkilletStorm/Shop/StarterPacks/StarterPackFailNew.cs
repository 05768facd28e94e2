/*
 * Shows a booster pack from its config row and starts its rest once it is taken. Init keeps the
 * row in currentModel for the reports and the purchase record. Whether the pack runs is decided by
 * StarterPackManager, so the countdown shows time only for a pack that was started there.
 */
namespace SkilletStorm;

/// <summary>The popup of the booster that would have helped.</summary>
public sealed class StarterPackFailNew : OfferPopup
{
    StarterPackFailModel currentModel = new();

    protected override bool ClosesOutside => true;

    public void Init(StarterPackFailModel pack, POPUP_SHOW_TYPE showType)
    {
        currentModel = pack;
        ShowTitle("IAP/st_fail_new_" + DataUtils.Key((int)pack.packageType));
        ShowSale("IAP/sales_text2", "VAL", pack.sale);
        // Compares references, which works because the manager returns the row from the config
        // list. Another running pack, or none, gives 0. The call also clears the records of a run
        // that is over.
        ShowCountDown(() => StarterPackManager.GetRunningFailurePack(out var left) == pack ? left : 0);
        Offer(new(PurchasePack.Starter_Pack_New, pack.productId ?? "", pack.rewards ?? new([]))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTER_PACK_FAILURE_NEW, location: CURRENCY_CHANGE_LOCATION.IAP_STARTER_PACK),
        }, IN_APP_POPUP.STARTER_PACK_FAILURE_NEW, showType);
    }

    protected override void ShowTopBar(UITopbarManager bar) => bar.ShowTopBarShop(true, false);

    protected override bool FollowUp(Action? next) => false;

    /// <summary>The showing names the row; click and success are one event.</summary>
    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values)
    {
        // Has to come before the call below, which hands on the same dictionary.
        if (what == IN_APP_EVENT.IAP_POPUP_SHOW) values["show_name"] = currentModel.name;
        if (what != IN_APP_EVENT.IAP_CLICK_BUY) ReportInGeneral(what, values, IN_APP_EVENT.IAP_CLICK_BUY);
    }

    protected override void Close(POPUP_CLOSE_TYPE how)
    {
        base.Close(how);
        if (!isBuy) Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("StarterPack");
    }

    /// <summary>
    /// Hands over the whole row, because the rest is recorded under its packageType.
    /// </summary>
    protected override void OnTaken() => StarterPackManager.OnBuyFailurePack(currentModel);
}
