/*
 * Previews the store on its tabs, its cards and the small offers around it. The entries are in
 * mapPopups, since they work with the map's controllers. Most first bring free gems, wins, ads or
 * the gem pack into the wanted state and then open the popup, so the order within an action
 * counts. OpenStore returns the controller for entries that go on working with it, and OpenBank
 * fills the gem pack before pressing its button.
 */
namespace SkilletStorm;

// The store.
public static partial class ScreenPreview
{
    static void AddShop()
    {
        mapPopups["UIStore"] = (14, () => UIUtils.OpenStoreTab());
        mapPopups["UIStore+later"] = (14, () =>
        {
            // The free gem is claimed and one win is counted before the store opens, which
            // therefore shows the gift on its way.
            IAPItem.OnClaimFreeGem(MapController.Instance.Node);
            StoreGiftManager.IncreaseLevelWin();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIStore+ready"] = (14, () =>
        {
            // Counts exactly as many wins as StoreGiftManager asks for, so the preview follows
            // when Needed changes.
            for (var win = 0; win < StoreGiftManager.Needed; win++) StoreGiftManager.IncreaseLevelWin();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIStore+all"] = (14, () => UIUtils.OpenStoreTab(showAll: true));
        mapPopups["UIStore+gems"] = (14, () => UIUtils.OpenStoreTab(tab: STORE_TYPE.IAP));
        mapPopups["UIStore+boosters"] = (14, () => UIUtils.OpenStoreTab(tab: STORE_TYPE.BOOSTER));
        mapPopups["UIStore+help"] = (14, () => OpenStore(STORE_TYPE.BUNDLE).ShowOfferWallInfor());
        mapPopups["UIStore+coming"] = (14, () =>
        {
            // The booster must be in the table, as the row is used without a test, and it is
            // marked before the store opens.
            Tables.tableBooster.GetBoosterItemCfg(BOOST_TYPE.HAPPY_HAND)!.is_comming_soon = 1;
            OpenStore(STORE_TYPE.BOOSTER);
        });
        foreach (var card in new[] { "Store/BundleNormal", "Store/BundleSpecial" }) mapPopups[card] = (14, () => ShowBundleCard(card));
        mapPopups["UIGemSlider"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemSlider"));
        mapPopups["UICoinPack"] = (14, () => CoinPackManager.Open(2));
        mapPopups["UIQuickPack"] = (14, () => IAPSmallController.Open(60, null));
        mapPopups["UINewRewardIAP"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINewRewardIAP"));
        mapPopups["UIPurchaseUnicorn"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIPurchaseUnicorn"));
        mapPopups["UIWatchAdsShop"] = (25, () => WatchAdShopController.Open(null));
        mapPopups["UIStore+video"] = (14, () =>
        {
            Stage.Services.Ads = new HomeAds();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIWatchAds"] = (14, () => PopupManager.Instance.OpenPopupWindows(MapPopups + "UIWatchAds"));
        // The countdown runs to the start of the next local day: at 21:00 it has 3 hours left, on
        // a day without a clock change.
        mapPopups["UINoAdAvaiLable"] = (14, () =>
            OpenOffer<UICoundownTime>("UINoAdAvaiLable", popup => popup.Init("no_ads_available", "time_left_to_watch_ads", Clock.Local.Date.AddDays(1))));
        mapPopups["Parts/GemPackEffect"] = (14, () =>
        {
            // One amount is added first, so that the effect has something to show.
            GemPackManager.AddGemPackAmount();
            var effect = Content.Get<Node>(MapPopups + "Parts/GemPackEffect")!.Copy(PopupManager.Instance.uiCanvas!.Node);
            effect.Get<GemPackEffect>()!.OnPlay(null);
        });
        mapPopups["UIGemPack"] = (14, () => OpenBank(9));
        mapPopups["UIGemPack+full"] = (14, () => OpenBank(50));
    }

    /// <summary>
    /// Relies on OpenStoreTab having set StoreController.Instance by the time it returns. If the
    /// opening took longer, callers would get null.
    /// </summary>
    static StoreController OpenStore(STORE_TYPE tab)
    {
        UIUtils.OpenStoreTab(tab: tab);
        return StoreController.Instance!;
    }

    /// <summary>In front of the cards that the store makes itself.</summary>
    static void ShowBundleCard(string name)
    {
        // The store has to be open first, because the new card goes under the same parent as its
        // StoreGiftController.
        var card = Content.Get<Node>(MapPopups + name)!.Copy(OpenStore(STORE_TYPE.BUNDLE).Node.GetBelow<StoreGiftController>()!.Node.Parent);
        card.Index = 0;
        // Both kinds of card are filled with the first bundle of the table, so they differ only in
        // their template. The table must have at least one row.
        card.Get<BundleBase>()!.Init(Tables.tableBundle.datas[0]);
        Tween.Delay(0.1f, () => OpenStore(STORE_TYPE.BUNDLE)).InRealTime(); // back to the first card
    }

    /// <summary>
    /// Adds the given number of wins to what the gem pack already holds, then opens it by its
    /// button on the map, as a player would.
    /// </summary>
    static void OpenBank(int wins)
    {
        for (var win = 0; win < wins; win++) GemPackManager.AddGemPackAmount();
        WorldMapUIController.Instance.gemPackBtn.OnClickGemPackBtn(null);
    }
}
