/*
 * Opens the offer popups of the map with the data and times they are shown with. Each entry of
 * offerPopups holds an action that runs only when its popup is asked for. Most actions go through
 * OpenOffer, which opens a prefab below MapPopups and hands the typed popup to a setup callback.
 * Starter packs take the way over OpenStarterPack, which writes the pack's time first. StartOffers
 * opens nothing itself: it only writes times, flags and levels for the map to read.
 */
using Gameplay;

namespace SkilletStorm;

// Offers, to a player who could pay them.
public static partial class ScreenPreview
{
    /// <summary>
    /// Read anew at each use, so building the dictionary does not need the tables; they must be
    /// there when an entry that uses them runs.
    /// </summary>
    static GameConfigManager Tables => GameConfigManager.Instance;

    /// <summary>
    /// The key is the name asked for and need not be the prefab that opens: for "UIStarterPackNew"
    /// the prefab name comes from StarterPackManager.
    /// </summary>
    static readonly Dictionary<string, (int Won, Action Open)> offerPopups = new()
    {
        ["UICanvasMap+offers"] = (7, StartOffers),
        ["UIStarterPack"] = (7, () => OpenStarterPack(STARTERPACK_TYPE.BEGINNER_PACK)),
        ["UIStarterPackNew"] = (7, () => OpenStarterPack(STARTERPACK_TYPE.SUPER_WELCOME)),
        ["UIStarterPackMegaWelcome"] = (7, () => OpenStarterPack(STARTERPACK_TYPE.MEGA_WELCOME)),
        ["UIStarterPackGiant"] = (7, () => OpenStarterPack(STARTERPACK_TYPE.GIANT)),
        ["UIStarterPackFail"] = (7, () =>
        {
            // Set before the popup opens, so that it already holds when Init runs.
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.TRASHED;
            OpenOffer<StarterPackFailure>("UIStarterPackFail", popup => popup.Init(2, POPUP_SHOW_TYPE.AUTO_POP));
        }),
        ["UIStarterPackFailNew"] = (7, () => StarterPackManager.ShowPackFailByModel(Tables.tableFailurePack.configs![1], null, POPUP_SHOW_TYPE.AUTO_POP)),
        ["UIStarterPackV2"] = (7, () => OpenOffer<StarterPackV2Controller>("UIStarterPackV2",
            popup => popup.Init(Tables.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP))),
        ["UIFlavorPack"] = (7, () => OpenOffer<UIFlavorPack>("UIFlavorPack", popup => popup.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP))),
        ["UISpecialOffer"] = (7, () => OpenOffer<SpecialOfferController>("UISpecialOffer", popup => popup.SetPopupShowType(POPUP_SHOW_TYPE.AUTO_POP))),
        ["UISpecialOfferV2"] = (7, () => OpenOffer<UISpecialOfferV2>("UISpecialOfferV2", popup => popup.SetOpenType(POPUP_SHOW_TYPE.AUTO_POP))),
        ["UIDynamicOffer"] = (7, () => OpenOffer<UIDynamicOffer>("UIDynamicOffer",
            popup => popup.InitData(Tables.tableDynamicOffer.non_purchaser_data, POPUP_SHOW_TYPE.AUTO_POP))),
        ["UIDynamicOfferPurchaser"] = (7, () => OpenOffer<UIDynamicOfferPurchaser>("UIDynamicOfferPurchaser",
            popup => popup.InitData(Tables.tableDynamicOffer.stress_bus_pack_purchaser, POPUP_SHOW_TYPE.AUTO_POP))),
        ["UINoAds2"] = (7, () => OpenOffer<UINoAds2>("UINoAds2", popup => popup.Init(POPUP_SHOW_TYPE.AUTO_POP))),
        ["Upgrade/UIDeliveryOffer"] = (7, () => UIDeliveryOffer.Open(POPUP_SHOW_TYPE.AUTO_POP)),
        ["UIBuyFeedBack"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIBuyFeedBack")),
        ["UIHoliday1"] = (7, () => HolidayOfferMgr.Open(POPUP_SHOW_TYPE.AUTO_POP)),
        ["UIStarterPackV2Collect"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIStarterPackV2Collect")),
        ["UIGemSpecialOffer"] = (7, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIGemSpecialOffer")),
        ["UISecretDeal"] = (7, () =>
        {
            // The time is set to now before the popup opens.
            DataManager.GetDataModel().common.SetTime("scd_time", Clock.Local);
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UISecretDeal");
        }),
    };

    /// <summary>What a player may find on the map at once.</summary>
    static void StartOffers()
    {
        // Times are local and count from now: "stv2_time" lies 8.5 hours ahead, "sp_time" 20
        // hours, and those with 0 are the present moment.
        var common = DataManager.GetDataModel().common;
        foreach (var (key, hours) in new[] { ("stv2_time", 8.5), ("sp_time", 20), ("scd_time", 0), ("dn_time", 0), ("fvp_t", 0) })
            common.SetTime(key, Clock.Local.AddHours(hours));
        foreach (var key in new[] { "scd_atp", "dn_atp", "sh_sp", "showed_inter", "Key_ShowNoAd" }) common.SetInt(key, 1);
        // Restaurants 1, 2 and 3 get 25 levels each, replacing what was set for them.
        for (var restaurant = 1; restaurant <= 3; restaurant++) DataManager.GetInstance().SetRestaurantLevels(restaurant, 25);
    }

    static void OpenStarterPack(STARTERPACK_TYPE pack)
    {
        // The beginner pack has the bare key "sttime3"; any other pack adds an underscore and the
        // key made from its enum number. The time is written before the popup opens, nine hours
        // ahead.
        DataManager.GetDataModel().starterPack.SetTime(pack == STARTERPACK_TYPE.BEGINNER_PACK ? "sttime3" : "sttime3_" + DataUtils.Key((int)pack),
            Clock.Local.AddHours(9));
        // Only the last segment of the name is passed on, because OpenOffer puts MapPopups in
        // front of it.
        OpenOffer<StarterPackController>(PopupManager.LastSegment(StarterPackManager.GetPopupName(pack)),
            popup => popup.Init(StarterPackManager.FindDataForStarterPack(3, pack), POPUP_SHOW_TYPE.AUTO_POP, pack));
    }

    /// <summary>
    /// Unlike the overload for popups over a level, this one takes the prefab name, since type and
    /// prefab may differ: StarterPackFailure belongs to "UIStarterPackFail". The popup must still
    /// be a T, or the cast throws.
    /// </summary>
    static void OpenOffer<T>(string name, Action<T> setUp) where T : UIPopWindows =>
        PopupManager.Instance.OpenPopupWindows(MapPopups + name, popup => setUp((T)popup!));
}
