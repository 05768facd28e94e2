/*
 * Registers the map's offer popups and controls which offers may appear. Offer stores each action
 * in mapPopups behind a call to StartClocks, and ShowOverMap later runs it over the map. OpenOffer
 * opens a popup by name and hands its typed controller to a set-up action, with OpenStarterPack as
 * a special case on top. HoldOffersBack works the other way: it changes the shared config tables
 * before the map loads, so that offers don't open by themselves.
 */
using Gameplay;

namespace SkilletStorm;

// The offers of the map.
public static partial class ScreenPreview
{
    /// <summary>
    /// Read anew on each use, so it follows the current instance.
    /// </summary>
    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>
    /// The 7 is the number of levels WinFirst records as won. StartClocks sits inside the stored
    /// action, so the hours count from the moment the popup opens and not from registration.
    /// </summary>
    static void Offer(string name, Action open) => mapPopups[name] = (7, () =>
    {
        StartClocks();
        open();
    });

    static void AddOffers()
    {
        // Ending in "+offers", this key makes ShowOverMap skip HoldOffersBack, so the tables keep
        // their own settings.
        Offer("UICanvasMap+offers", StartOffers);
        Offer("UIStarterPack", () => OpenStarterPack(STARTERPACK_TYPE.BEGINNER_PACK));
        Offer("UIStarterPackNew", () => OpenStarterPack(STARTERPACK_TYPE.SUPER_WELCOME));
        Offer("UIStarterPackMegaWelcome", () => OpenStarterPack(STARTERPACK_TYPE.MEGA_WELCOME));
        Offer("UIStarterPackGiant", () => OpenStarterPack(STARTERPACK_TYPE.GIANT));
        Offer("UIStarterPackFail", () =>
        {
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.TRASHED;
            OpenOffer<StarterPackFailure>("UIStarterPackFail", popup => popup.Init(2, POPUP_SHOW_TYPE.AUTO_POP));
        });
        // Uses the second entry of the table, so the table must hold at least two.
        Offer("UIStarterPackFailNew", () => StarterPackManager.ShowPackFailByModel(Tables.tableFailurePack.configs![1], null, POPUP_SHOW_TYPE.AUTO_POP));
        Offer("UIStarterPackV2", () => OpenOffer<StarterPackV2Controller>("UIStarterPackV2",
            popup => popup.Init(Tables.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UIFlavorPack", () => OpenOffer<UIFlavorPack>("UIFlavorPack", popup => popup.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UISpecialOffer", () => OpenOffer<SpecialOfferController>("UISpecialOffer", popup => popup.SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UISpecialOffer+buyers", () =>
        {
            // The switch has to be on before the popup opens. It lives in the shared table, not in
            // the popup.
            Tables.tableFakeIAP.enableFakeMsg = 1;
            OpenOffer<SpecialOfferController>("UISpecialOffer", popup => popup.SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP));
        });
        Offer("UISpecialOfferV2", () => OpenOffer<UISpecialOfferV2>("UISpecialOfferV2", popup => popup.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UIDynamicOffer", () => OpenOffer<UIDynamicOffer>("UIDynamicOffer",
            popup => popup.InitData(Tables.tableDynamicOffer.non_purchaser_data, POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UIDynamicOfferPurchaser", () => OpenOffer<UIDynamicOfferPurchaser>("UIDynamicOfferPurchaser",
            popup => popup.InitData(Tables.tableDynamicOffer.stress_bus_pack_purchaser, POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UINoAds2", () => OpenOffer<UINoAds2>("UINoAds2", popup => popup.Init(POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UINoAds", () => OpenOffer<UINoAds>("UINoAds", popup => popup.Init(POPUP_SHOW_TYPE.AUTO_POP)));
        Offer("UISpecialOffer+sure", () =>
        {
            // The interval is lowered first, then the popup is closed as soon as it is set up,
            // because the thing to see is what the close button leads to.
            Tables.tableSpecialOffer.show_miss_out_interval = 1;
            OpenOffer<SpecialOfferController>("UISpecialOffer", popup =>
            {
                popup.SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP);
                popup.OnClickBtnClose();
            });
        });
        // Goes one step past "UIStarterPackV2": 0.2 s after set-up it clicks the buy button
        // itself. The path must match the prefab, or there is no button to click.
        Offer("UIStarterPackV2+taken", () => OpenOffer<StarterPackV2Controller>("UIStarterPackV2", popup =>
        {
            popup.Init(Tables.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP);
            Tween.Delay(0.2f, () => popup.Node.Find("root/btnBuy")!.Get<Button>()!.Click()).InRealTime();
        }));
        Offer("Upgrade/UIDeliveryOffer", () => UIDeliveryOffer.Open(POPUP_SHOW_TYPE.AUTO_POP));
        Offer("UIBuyFeedBack", () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIBuyFeedBack"));
        Offer("UIHoliday1", () => HolidayOfferMgr.Open(POPUP_SHOW_TYPE.AUTO_POP));
        Offer("UIStarterPackV2Collect", () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIStarterPackV2Collect"));
        Offer("UIGemSpecialOffer", () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIGemSpecialOffer"));
        Offer("UISecretDeal", () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UISecretDeal"));
    }

    /// <summary>No offer opens by itself, in front of what is to be seen.</summary>
    public static void HoldOffersBack()
    {
        // The chained assignments write 0 to every field named. These tables are shared, so the
        // change also holds for whatever opens later in the same run, until someone sets them
        // again.
        Tables.tableGlobal.enable_special_offer = Tables.tableGlobal.enable_starterpack_v2 = Tables.tableGlobal.enableCoinPack = 0;
        Tables.tableFlavorPack.data!.enable = Tables.tableDynamicOffer.stress_bus_pack_non_purchaser!.enable = Tables.tableStoreCommon.sc_deal_gem_max = 0;
        Tables.tableSpecialOfferV2.is_enable = false;
        // int.MaxValue puts the unlock point out of reach, so the holiday event can't start by
        // progress.
        Tables.tableHolidayEvent.data!.unlock_at = new(1, int.MaxValue, 1);
    }

    static void StartClocks()
    {
        var common = DataManager.GetDataModel().common;
        // Hours are added to the local time: at 12:00, "stv2_time" becomes 20:30 and "sp_time"
        // 8:00 the next day. An offset of 0 stores the present moment.
        foreach (var (key, hours) in new[] { ("stv2_time", 8.5), ("sp_time", 20), ("scd_time", 0), ("dn_time", 0), ("dn_time1", 0), ("fvp_t", 0), ("spo_t", 0) })
            common.SetTime(key, Clock.Local.AddHours(hours));
    }

    /// <summary>What a player may find on the map at once.</summary>
    static void StartOffers()
    {
        var common = DataManager.GetDataModel().common;
        // Runs once the map is open, after StartClocks. It raises restaurants 1 to 3 to level 25,
        // which replaces the 7 that the entry began with.
        foreach (var key in new[] { "scd_atp", "dn_atp", "sh_sp", "showed_inter", "Key_ShowNoAd" }) common.SetInt(key, 1);
        for (var restaurant = 1; restaurant <= 3; restaurant++) DataManager.GetInstance().SetRestaurantLevels(restaurant, 25);
    }

    static void OpenStarterPack(STARTERPACK_TYPE pack)
    {
        // The end time, nine hours ahead, is stored before the popup opens. The beginner pack has
        // the bare key, while the others add a suffix made from their enum number, so each of them
        // has its own clock.
        DataManager.GetDataModel().starterPack.SetTime(pack == STARTERPACK_TYPE.BEGINNER_PACK ? "sttime3" : "sttime3_" + DataUtils.Key((int)pack),
            Clock.Local.AddHours(9));
        // Only the last segment of the popup's path is passed on, because OpenOffer puts the
        // folder in front itself.
        OpenOffer<StarterPackController>(PopupManager.LastSegment(StarterPackManager.GetPopupName(pack)),
            popup => popup.Init(StarterPackManager.FindDataForStarterPack(3, pack), POPUP_SHOW_TYPE.AUTO_POP, pack));
    }

    /// <summary>
    /// T must be the controller type that the named popup really has, or the cast throws.
    /// </summary>
    static void OpenOffer<T>(string name, Action<T> setUp) where T : UIPopWindows =>
        PopupManager.Instance.OpenPopupWindows(MapPopups + name, popup => setUp((T)popup!));
}
