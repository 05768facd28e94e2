using Gameplay;

namespace SkilletStorm;

/// <summary>Passes for a day, a week and a month in which upgrades need no delivery. The first day is a gift.</summary>
public sealed class UIDeliveryOffer : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/Upgrade/UIDeliveryOffer";
    const int Day = 86400;

    /// <summary>One for each pass.</summary>
    [FromTemplate] List<Node> cards = [];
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

    /// <summary>Players who take packs pay other prices.</summary>
    static (string Product, float Price)[] Passes => GameUtils.IsPurchasePlayer()
        ? [(Store.offer_delivery_pack4, Store.offer_delivery_price4), (Store.offer_delivery_pack5, Store.offer_delivery_price5),
            (Store.offer_delivery_pack6, Store.offer_delivery_price6)]
        : [(Store.offer_delivery_pack1, Store.offer_delivery_price1), (Store.offer_delivery_pack2, Store.offer_delivery_price2),
            (Store.offer_delivery_pack3, Store.offer_delivery_price3)];

    void Init(POPUP_SHOW_TYPE showType)
    {
        popupShowType = showType;
        for (var i = 0; i < cards.Count; i++)
        {
            var pass = i;
            var isFree = pass == 0 && IsFirstFree;
            txtFor[i].SetTextI18n(Days[i] == 1 ? "Upgrade/PASS_DAY" : "Upgrade/PASS_DAYS", new Dictionary<string, string> { ["NUM"] = DataUtils.Key(Days[i]) });
            if (isFree) txtPrice[i].SetTextI18n("UIPopup/take_gift");
            else txtPrice[i].SetTextI18n("GamePlay/Free");
            btnBuy[i].Clicked.Add(() => Take(pass));
        }
        Track(IN_APP_EVENT.IAP_POPUP_SHOW, 0);
    }

    void Take(int pass)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (pass == 0 && IsFirstFree)
        {
            Start(Days[0]);
            GameAnalyticManager.TrackEvent("BUY_DELIVERY_OFFER_FREE");
            OnClickBtnClose();
            UIUtils.CreateGiftBox(new(Rewards(0).config, "DELIVERY_OFFER"));
            return;
        }
        var order = new PackOrder(PurchasePack.DeliveryOffer1 + pass, Passes[pass].Product, Rewards(pass))
        {
            analytics = new()
            {
                ["change_type"] = EVENT_NAME.BUY_DELIVERY_OFFER.ToString(), ["product_id"] = Passes[pass].Product,
                ["rest_id"] = GameplayManager.CurrentRestaurant,
            },
            track = what => Track(what, pass),
        };
        PurchaseManager.Buy(order, btnBuy[pass], () => OnBuy(order.pack), OnClickBtnClose);
    }

    static GameRewards Rewards(int pass)
    {
        List<GameRewardItem> rewards = [new() { type = (int)REWARD_TYPE.NODELIVERY, quantity = Days[pass] * Day }];
        if (Services.HasAds) rewards.Insert(0, new() { type = (int)REWARD_TYPE.NO_ADS, quantity = 1 });
        return new(rewards);
    }

    public static int SecondsOf(PurchasePack pack) => Days[pack - PurchasePack.DeliveryOffer1] * Day;

    /// <summary>What a pass that was paid changes.</summary>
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
        if (!UIUpgrade.Instance.IsAlive()) return;
        UIUpgrade.Instance.HideDeliveryAllItem();
        UIUpgrade.Instance.CheckTimerNoDelivery();
        UIUpgrade.Instance.UpdateUIIAP(true);
    }

    void Track(IN_APP_EVENT name, int pass) =>
        GameAnalyticManager.TrackEventIAP(name, IN_APP_POPUP.DELIVERY_OFFER, popupShowType, new() { ["show_product"] = Passes[pass].Product });
}
