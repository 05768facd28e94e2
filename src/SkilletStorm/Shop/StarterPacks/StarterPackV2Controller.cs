namespace SkilletStorm;

/// <summary>The popup of the pack that completes a kitchen.</summary>
public sealed partial class StarterPackV2Controller : OfferPopup
{
    const string Arrival = "Prefabs/UI/Map/UIStarterPackV2Collect";

    /// <summary>Whose upgrades it brings.</summary>
    int restaurant = 1;

    protected override bool ClosesOutside => true;
    protected override bool TellsEnd => true;

    public void Init(StarterPackV2Data? data, POPUP_SHOW_TYPE showType)
    {
        if (data == null) return;
        if (data.upgrade_rest is [var first, ..]) restaurant = first;
        txtNote.SetTextI18n("IAP/starter_v2_note", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
        ShowTitle(data.title);
        ShowSale("IAP/special_sale", "VAL", data.discount);
        ShowCountDown(() => StarterPackV2Manager.GetTimeCountDown());
        // The upgrades have a tile here and in the box, though the box does not credit them.
        List<GameRewardItem> kitchen = data.upgrade_rest.Count > 0 ? [new() { type = (int)REWARD_TYPE.UPGRADE_FULL_ITEM }] : [];
        Offer(new(PurchasePack.Special_Offer_V2, data.product_id ?? "", new([.. kitchen, .. data.rewards]))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTERPACK_V2),
        }, IN_APP_POPUP.STARTERPACK_V2, showType);
        buyFeedBack.StartAnim("st_v2");
    }

    protected override void Report(IN_APP_EVENT what, Dictionary<string, object?> values) => ReportInGeneral(what, values);

    /// <summary>The player sees the new kitchen before anything else: how it arrives, if the map shows its restaurant, and then what it can do.</summary>
    protected override bool FollowUp(Action? next)
    {
        if (Gameplay.GameplayManager.CurrentRestaurant == restaurant) PopupManager.Instance.OpenPopupWindows(Arrival, onHideCallBack: ShowKitchen);
        else ShowKitchen();
        return true;

        void ShowKitchen()
        {
            var isOpened = false;
            UIUtils.OpenUpgrade(restaurant, () => PurchaseManager.AskBuyer(next), playFullEffect: true, onLoaded: popup => isOpened = popup != null);
            if (!isOpened) PurchaseManager.AskBuyer(next);
        }
    }

    protected override void OnTaken() => StarterPackV2Manager.OnBuy();
}
