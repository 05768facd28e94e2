namespace SkilletStorm;

// The store.
public static partial class ScreenPreview
{
    static void AddShop()
    {
        mapPopups["UIStore"] = (14, () => UIUtils.OpenStoreTab());
        mapPopups["UIStore+later"] = (14, () =>
        {
            IAPItem.OnClaimFreeGem(MapController.Instance.Node);
            StoreGiftManager.IncreaseLevelWin();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIStore+ready"] = (14, () =>
        {
            for (var win = 0; win < StoreGiftManager.Needed; win++) StoreGiftManager.IncreaseLevelWin();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIStore+all"] = (14, () => UIUtils.OpenStoreTab(showAll: true));
        mapPopups["UIStore+gems"] = (14, () => UIUtils.OpenStoreTab(tab: STORE_TYPE.IAP));
        mapPopups["UIStore+boosters"] = (14, () => UIUtils.OpenStoreTab(tab: STORE_TYPE.BOOSTER));
        mapPopups["UIGemSlider"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemSlider"));
        mapPopups["UICoinPack"] = (14, () => CoinPackManager.Open(2));
        mapPopups["UIQuickPack"] = (14, () => UIUtils.OpenSmallIAP(60));
        mapPopups["UINewRewardIAP"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINewRewardIAP"));
        mapPopups["UIPurchaseUnicorn"] = (14, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIPurchaseUnicorn"));
        mapPopups["UIWatchAdsShop"] = (14, () => WatchAdShopController.Open(null));
        mapPopups["UIStore+video"] = (14, () =>
        {
            Stage.Services.Ads = new AdsForShow();
            UIUtils.OpenStoreTab();
        });
        mapPopups["UIGemPack"] = (14, () => OpenBank(9));
        mapPopups["UIGemPack+full"] = (14, () => OpenBank(50));
    }

    static void OpenBank(int wins)
    {
        for (var win = 0; win < wins; win++) GemPackManager.AddGemPackAmount();
        WorldMapUIController.Instance.gemPackBtn!.OnClickGemPackBtn(null);
    }
}
