namespace SkilletStorm;

/// <summary>The popup of the pack that completes a kitchen.</summary>
public sealed partial class StarterPackV2Controller : OfferPopup
{
    const string Arrival = "Prefabs/UI/Map/UIStarterPackV2Collect";

    /// <summary>Stands for the upgrades.</summary>
    [FromTemplate] Sprite? kitchen;

    /// <summary>Whose upgrades it brings.</summary>
    int restaurant = 1;

    public void Init(StarterPackV2Data? data, POPUP_SHOW_TYPE showType)
    {
        if (data == null) return;
        if (data.upgrade_rest is [var first, ..]) restaurant = first;
        txtNote.SetTextI18n("IAP/starter_v2_note", new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
        if (kitchen != null)
        {
            var upgrades = AddTile();
            upgrades.SetImage(kitchen, 1);
            upgrades.SetText(I18nExtension.GetTextI18n("IAP/ALL_UPGRADES"));
        }
        Offer(new(PurchasePack.Special_Offer_V2, data.product_id ?? "", new(data.rewards))
        {
            analytics = Describe(EVENT_NAME.BUY_STARTERPACK_V2, data.product_id),
        }, IN_APP_POPUP.STARTERPACK_V2, showType, data.title, data.discount, () => StarterPackV2Manager.GetTimeCountDown());
    }

    /// <summary>The player sees the new kitchen before anything else: how it arrives, if the map shows its restaurant, and then what it can do.</summary>
    protected override void OnClaimed()
    {
        var next = CacheAndSetNullOnHideCallBack();
        Close(POPUP_CLOSE_TYPE.AUTO_CLOSE);
        if (Gameplay.GameplayManager.CurrentRestaurant == restaurant) PopupManager.Instance.OpenPopupWindows(Arrival, onHideCallBack: ShowKitchen);
        else ShowKitchen();

        void ShowKitchen()
        {
            var isOpened = false;
            UIUtils.OpenUpgrade(restaurant, () => PurchaseManager.AskBuyer(next), playFullEffect: true, onLoaded: popup => isOpened = popup != null);
            if (!isOpened) PurchaseManager.AskBuyer(next);
        }
    }

    protected override void OnTaken() => StarterPackV2Manager.OnBuy();
}
