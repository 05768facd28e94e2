/*
 * Collects the offers that can be shown now as pairs of seconds left and an action that opens the
 * popup, then opens the one with the least time. Each check adds at most one pair to the caller's
 * list and opens nothing itself, so checks can be combined freely. The actions run later through
 * OpenOffer, which sets the popup up and gives it a way to the shop for a player who does not buy.
 * CheckNewestMapPack skips the comparison and goes straight to the newest restaurant's pack.
 */
namespace SkilletStorm;

// What a player who lacks gems is offered: of the offers that end, the one that ends first.
public static partial class UIUtils
{
    const string SpecialOfferV2 = "Prefabs/UI/Map/UISpecialOfferV2", FlavorPack = "Prefabs/UI/Map/UIFlavorPack", DynamicOffer = "Prefabs/UI/Map/UIDynamicOffer",
        DynamicOfferPurchaserPopup = "Prefabs/UI/Map/UIDynamicOfferPurchaser", StarterPackV2 = "Prefabs/UI/Map/UIStarterPackV2";

    /// <summary>Without an offer the shop opens.</summary>
    public static void OpenSmallIAP(int gemNeed, int mapId = -1, Action? onHideCallBack = null)
    {
        // The default of -1 stands for the current restaurant and must be replaced before the
        // checks, whose actions keep the number for the shop.
        if (mapId == -1) mapId = CurrentRestaurant;
        List<(int SecondsLeft, Action Open)> offers = [];
        CheckSpecialOfferV2(offers, mapId);
        CheckFlavorPack(offers, mapId);
        CheckDynamicNonPurchaser(offers, mapId);
        CheckDynamicPurchaser(offers, mapId);
        CheckStarterPackHighestRest(offers, mapId);
        CheckEventPopup(offers, mapId);
        // MinBy takes the first of equals, so the order of the checks settles a tie: with 300, 120
        // and 120 seconds the second offer opens. The empty list is handled first, as there would
        // be no action to call.
        if (offers.Count == 0) OpenStoreTab(mapId);
        else offers.MinBy(offer => offer.SecondsLeft).Open();
    }

    /// <summary>Whoever closes an offer without taking it comes to the shop.</summary>
    static void OpenOffer<T>(string popupName, Action<T> setUp, string suffix = "", EventPopupData? eventPopupData = null) where T : UIPopWindows =>
        PopupManager.Instance.OpenPopupWindows(popupName, popup =>
        {
            // A popup that is missing or of another type is left without set-up, and so without
            // its way to the shop.
            if (popup is T offer) setUp(offer);
        }, suffix: suffix, eventPopupData: eventPopupData);

    public static void CheckSpecialOfferV2(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        if (!SpecialOfferManagerV2.CanShowBtn(out var timeRemain)) return;
        listActionRef.Add((timeRemain, () => OpenOffer<UISpecialOfferV2>(SpecialOfferV2, offer =>
        {
            offer.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(mapId));
        })));
    }

    public static void CheckFlavorPack(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        if (!FlavorPackManager.CanShowBtn(out var timeRemain)) return;
        listActionRef.Add((timeRemain, () => OpenOffer<UIFlavorPack>(FlavorPack, offer =>
        {
            offer.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(mapId));
        })));
    }

    public static void CheckDynamicNonPurchaser(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        if (!DynamicOfferNonPurchaser.CanShowBtn(out var timeRemain)) return;
        listActionRef.Add(((int)timeRemain, () => OpenOffer<UIDynamicOffer>(DynamicOffer, offer =>
        {
            // The table is read when the popup opens, not when the offer is listed.
            offer.InitData(GameConfigManager.Instance.tableDynamicOffer.non_purchaser_data, POPUP_SHOW_TYPE.AUTO_POP);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(mapId));
        })));
    }

    public static void CheckDynamicPurchaser(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        if (!DynamicOfferPurchaser.CanShowBtn(out var timeRemain)) return;
        // Fetched while checking and kept by the action, so the popup shows the data that belonged
        // to this check.
        var data = DynamicOfferPurchaser.GetDynamicOfferData();
        listActionRef.Add(((int)timeRemain, () => OpenOffer<UIDynamicOfferPurchaser>(DynamicOfferPurchaserPopup, offer =>
        {
            offer.InitData(data, POPUP_SHOW_TYPE.AUTO_POP);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(mapId));
        })));
    }

    /// <summary>
    /// Pack, countdown and the shop tab after closing all follow the newest restaurant, not the one
    /// the player is in.
    /// </summary>
    public static void CheckStarterPackHighestRest(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        var newest = DataManager.GetInstance().GetNewestResId();
        if (FindStarterPack(newest, out var pack) is not { } config) return;
        // The beginner pack has a countdown of its own; the other packs are looked up by
        // restaurant and type.
        var end = pack == STARTERPACK_TYPE.BEGINNER_PACK
            ? StarterPackManager.GetCounDown(newest)
            : StarterPackManager.GetCountDownNewPack(newest, pack);
        var left = (end - Clock.Local).TotalSeconds;
        // Less than a full second no longer counts as an offer. The limit keeps a far-off end
        // within int, so it sorts last instead of overflowing.
        if (left >= 1) listActionRef.Add(((int)Math.Min(left, int.MaxValue), () => OpenStarterPack(newest, config, pack)));
    }

    /// <summary>
    /// Null means either that no pack is available or that no data was found for it; callers may
    /// use the pack type only when a config comes back.
    /// </summary>
    static StarterPackItemCfg? FindStarterPack(int restaurant, out STARTERPACK_TYPE pack) =>
        StarterPackBtn.IsAvailable2(restaurant, out pack) ? StarterPackManager.FindDataForStarterPack(restaurant, pack) : null;

    static void OpenStarterPack(int restaurant, StarterPackItemCfg config, STARTERPACK_TYPE pack) =>
        OpenOffer<StarterPackController>(StarterPackManager.GetPopupName(pack), offer =>
        {
            offer.Init(config, POPUP_SHOW_TYPE.AUTO_POP, pack);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(restaurant));
        });

    public static void CheckEventPopup(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        // The pattern also rejects a missing event. One with 0 seconds left or already bought is
        // not offered.
        if (EventPopupManager.availableIapEvent is not { countDownRemaing: >= 1 } data || EventPopupUtils.IsBoughtEventId(data.id)) return;
        listActionRef.Add((data.countDownRemaing, () => OpenOffer<EventPopupController>(EventPopupUtils.ScreenOf(data), offer =>
        {
            offer.Init(data, POPUP_SHOW_TYPE.AUTO_POP);
            offer.onCloseNotBuy = () => OpenStoreTab(mapId);
        }, $"_{data.id}", data)));
    }

    public static void CheckStarterPackV2(List<(int SecondsLeft, Action Open)> listActionRef, int mapId)
    {
        if (!StarterPackV2Manager.CanShowButton(out var tp)) return;
        // The cast drops fractions: 90.7 seconds are compared as 90.
        listActionRef.Add(((int)tp.TotalSeconds, () => OpenOffer<StarterPackV2Controller>(StarterPackV2, offer =>
        {
            offer.Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP);
            offer.SetOnCloseDontBuy(() => OpenStoreTab(mapId));
        })));
    }

    /// <summary>The newest restaurant's pack, or the shop.</summary>
    public static void CheckNewestMapPack(int mapId)
    {
        var newest = DataManager.GetInstance().GetNewestResId();
        if (FindStarterPack(newest, out var pack) is { } config) OpenStarterPack(newest, config, pack);
        else OpenStoreTab(mapId);
    }
}
