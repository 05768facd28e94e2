/*
 * Offers the three passes and puts their effect in force. Open shows the popup and Init fills one
 * card for each pass; a tap goes to Take, which either starts the trial day directly or sends an
 * order through PurchaseManager. Both ways lead to Start, which saves the days and finishes
 * pending deliveries. A pass is known by its place, 0 to 2, and by a PurchasePack value counted
 * from DeliveryOffer1, so the order of buttons, labels, lengths and products must agree.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Passes for a day, a week and a month in which upgrades need no delivery. The first day is a trial.</summary>
public sealed class UIDeliveryOffer : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/Upgrade/UIDeliveryOffer";
    const int Day = 86400;

    /// <summary>One for each pass.</summary>
    [FromTemplate] List<Button> btnBuy = [];
    [FromTemplate] List<Label> txtPrice = [], txtFor = [];

    POPUP_SHOW_TYPE popupShowType;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;
    static TableStoreCommon Store => GameConfigManager.Instance.tableStoreCommon;

    static bool IsFirstFree => !GameUtils.IsPurchasePlayer() && !DeliveryOfferManager.IsPurchaserDeliveryOffer();

    /// <summary>There is a pass that the player can take.</summary>
    public static bool IsAvailable => !DeliveryOfferManager.HasDeliveryOffer();

    public static void Open(POPUP_SHOW_TYPE showType) => PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIDeliveryOffer)?.Init(showType));

    /// <summary>The length of each pass in days.</summary>
    static int[] Days => [Table.timeDeliveryOfferNumDay, Table.timeDeliveryOfferNumWeek * 7, Table.timeDeliveryOfferNumMonth * 30];

    /// <summary>Players who take packs have other products.</summary>
    static string[] Products => GameUtils.IsPurchasePlayer()
        ? [Store.offer_delivery_pack4, Store.offer_delivery_pack5, Store.offer_delivery_pack6]
        : [Store.offer_delivery_pack1, Store.offer_delivery_pack2, Store.offer_delivery_pack3];

    /// <summary>How long a pass lasts, in the words of its card and of its box: in hours, weeks or months.</summary>
    static (string OnCard, string InBox, Dictionary<string, string> Values) LengthOf(int pass)
    {
        // The day pass is counted in hours, so 1 day gives NUM 24, and its terms stay the same
        // whatever the count. Weeks and months have their own terms for exactly 1; 2 weeks take
        // the plural term with NUM 2.
        var count = pass switch { 0 => Table.timeDeliveryOfferNumDay * 24, 1 => Table.timeDeliveryOfferNumWeek, _ => Table.timeDeliveryOfferNumMonth };
        var (onCard, inBox) = (pass, count) switch
        {
            (0, _) => ("UIPopup/delivery_offer_for1Day", "UIPopup/num_hour"),
            (1, 1) => ("UIPopup/delivery_offer_for1Week", "UIPopup/1_week"),
            (1, _) => ("UIPopup/delivery_offer_forNumWeek", "UIPopup/num_week"),
            (_, 1) => ("UIPopup/delivery_offer_for1Month", "UIPopup/1_month"),
            _ => ("UIPopup/delivery_offer_forNumMonth", "UIPopup/num_month"),
        };
        return (onCard, inBox, new() { ["NUM"] = DataUtils.Key(count) });
    }

    void Init(POPUP_SHOW_TYPE showType)
    {
        popupShowType = showType;
        foreach (var (pass, button) in btnBuy.Index())
        {
            var (onCard, _, values) = LengthOf(pass);
            txtFor[pass].SetTextI18n(onCard, values);
            // Only the day pass can show as the trial. Take checks the same condition again at the
            // tap, so the state at that moment decides which way is taken.
            txtPrice[pass].SetTextI18n(pass == 0 && IsFirstFree ? "UIPopup/delivery_offer_free" : "GamePlay/Free");
            button.Clicked.Add(() => Take(pass));
        }
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, Store.offer_delivery_pack1, []);
    }

    void Take(int pass)
    {
        AudioManager.Instance.PlaySoundBtn();
        var (product, restaurant) = (Products[pass], GameplayManager.CurrentRestaurant);
        // Adding the place to DeliveryOffer1 needs the enum values of the passes to follow each
        // other; ShowLength, SecondsOf and OnBuy subtract it again.
        var order = new PackOrder(PurchasePack.DeliveryOffer1 + pass, product, Rewards(pass)) { restaurant = restaurant, onBox = box => Dress(box, pass) };
        if (pass == 0 && IsFirstFree) TakeTrialDay(order);
        else PurchaseManager.Buy(order with
        {
            analytics = new() { ["change_type"] = nameof(EVENT_NAME.BUY_DELIVERY_OFFER), ["product_id"] = product, ["rest_id"] = restaurant },
            track = what =>
            {
                // Only the tap is passed on here. The last callback reports the success itself, so
                // letting that event through as well would report it twice.
                if (what == IN_APP_EVENT.IAP_CLICK_BUY) Track(what, product, new() { ["rest_id"] = restaurant });
            },
        }, btnBuy[pass], () =>
        {
            OnBuy(order.pack);
            OnClickBtnClose();
        }, () =>
        {
            Track(IN_APP_EVENT.IAP_BUY_RESULT_SUCCESS, product, []);
            Track(IN_APP_EVENT.IAP_POPUP_CLOSE, product, new() { ["close_type"] = nameof(POPUP_CLOSE_TYPE.AUTO_CLOSE), ["is_bought"] = "1" });
        });
    }

    /// <summary>It counts as no pack.</summary>
    void TakeTrialDay(PackOrder order)
    {
        // Calls Start and not OnBuy, so the trial does not reach AddNumberBuyOffer, and the box
        // opens without going through Buy.
        Start(Days[0]);
        PurchaseManager.OpenBox(order, btnBuy[0], null);
        OnClickBtnClose();
        GameAnalyticManager.TrackEvent("BUY_DELIVERY_OFFER_FREE");
    }

    static void Dress(GameRewardController box, int pass)
    {
        box.SetTexTitle("BoxTitle/DELIVERY_OFFER");
        ShowLength(box, PurchasePack.DeliveryOffer1 + pass);
    }

    /// <summary>The length stands over the tiles instead of under them.</summary>
    public static void ShowLength(GameRewardController box, PurchasePack pack)
    {
        var (_, inBox, values) = LengthOf(pack - PurchasePack.DeliveryOffer1);
        box.SetSubTitleKey(inBox, values);
        // The subtitle set above is switched on by the box's own callback, when its animation
        // completes.
        box.onCompletedAnimCallBack = box.SetActiveSubTitle;
        box.hideQuantityAndText = true;
        box.HideAllQuantityBg();
        box.SetItemSpacing(100, 30);
    }

    /// <summary>They are only pictures, and promise no end of ads where there are none.</summary>
    static GameRewards Rewards(int pass)
    {
        REWARD_TYPE[] shown = AdsServiceCommon.HasInterstitials ? [REWARD_TYPE.NO_ADS, REWARD_TYPE.NODELIVERY] : [REWARD_TYPE.NODELIVERY];
        // The quantity is in seconds, as in SecondsOf: a pass of 7 days gives 7 * 86400 = 604800.
        return new([.. shown.Select(type => new GameRewardItem { type = (int)type, quantity = Days[pass] * Day })]);
    }

    public static int SecondsOf(PurchasePack pack) => Days[pack - PurchasePack.DeliveryOffer1] * Day;

    /// <summary>What a pass changes, from here or from a letter.</summary>
    public static void OnBuy(PurchasePack pack)
    {
        Start(Days[pack - PurchasePack.DeliveryOffer1]);
        DeliveryOfferManager.AddNumberBuyOffer();
    }

    /// <summary>Whatever is on its way arrives too.</summary>
    static void Start(int days)
    {
        DeliveryOfferManager.SaveDelivery(days);
        UpgradeManager.ResetNumCoutDownDelivery();
        UpgradeManager.ForceDeliveryAllRest();
        // The pass is already in force here. What follows only refreshes the upgrade screen, which
        // need not be open when the pass is taken.
        if (!UIUpgrade.Instance.IsAlive()) return;
        UIUpgrade.Instance.HideDeliveryAllItem();
        UIUpgrade.Instance.CheckTimerNoDelivery();
        UIUpgrade.Instance.UpdateUIIAP(true);
    }

    void Track(IN_APP_EVENT name, string product, Dictionary<string, object?> values)
    {
        // Writes into the dictionary it is given, so each caller passes a fresh one.
        values["show_product"] = product;
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.DELIVERY_OFFER, popupShowType, values);
    }
}
