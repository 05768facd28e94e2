using Cores;
using Gameplay;

namespace SkilletStorm;

// Steps about packs, and the ads that pay for the game of those who take none.
public sealed partial class MapController
{
    const string NoAds = "Prefabs/UI/Map/UINoAds2", StarterPackV2 = "Prefabs/UI/Map/UIStarterPackV2";

    /// <summary>After lost levels.</summary>
    static Action CanAutoPopupStarterPackFailure(Action? next) => () =>
    {
        if (StarterPackManager.isShowPackFail || !StarterPackManager.CheckShowFailurePack(OnHide)) next?.Invoke();

        void OnHide()
        {
            StarterPackManager.isShowPackFail = GameConfigManager.Instance.tableGlobal.starterpackFailAb == 1;
            next?.Invoke();
        }
    };

    /// <summary>For a restaurant that has just opened.</summary>
    static Action CanAutoOpenStarterPack(Action? next) => () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (APIItemMapSupport.IsFirstRest(restaurant) || StarterPackManager.GetCurrentPackData(restaurant, out var pack) is not { } config)
        {
            next?.Invoke();
            return;
        }
        OpenOrGoOn(StarterPackManager.GetPopupName(pack), () =>
        {
            next?.Invoke();
            WorldMapUIController.Instance?.UpdateStarterPack();
        }, popup =>
        {
            (popup as StarterPackController)?.Init(config, POPUP_SHOW_TYPE.AUTO_POP, pack);
            StarterPackManager.ResetLevelWinCount(restaurant);
            StarterPackManager.ResetLevelPlayedCount(restaurant);
            DataManager.GetDataModel().tutorial.SetInt("tut_sttpack", 1);
        });
    };

    static Action CanAutoPopupStarterPackv2(Action? next) => () =>
    {
        if (StarterPackV2Manager.CanAutoPopup()) OpenOrGoOn(StarterPackV2, next,
            popup => (popup as StarterPackV2Controller)?.Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP));
        else next?.Invoke();
    };

    /// <summary>The lesson ends the pass; it leads to the bank.</summary>
    static Action CanShowTutPiggyBankFull(Action? next) => () =>
    {
        if (!GemPackManager.IsFull() || !TutorialMapManager.Instance.CheckHasTutorialFullPiggy())
        {
            next?.Invoke();
            return;
        }
        WorldMapUIController.Instance?.ScrollToButtonGemPack();
        TutorialMapManager.Instance.ActiveTutorial();
    };

    // Ads.

    /// <summary>After a win, unless the player has just seen an offer or has watched an ad of their own will.</summary>
    static Action CanAutoPopupShowInterstitial(Action? next) => () =>
    {
        if (!UIGameWin.isWinLevel || UIGameWin.isLastKeyCollected)
        {
            next?.Invoke();
            return;
        }
        UIGameWin.isWinLevel = UIGameWin.isLastKeyCollected = false;
        if (DynamicOfferNonPurchaser.autoPopup) DynamicOfferNonPurchaser.ResetAutoPopup();
        else if (UIGameWin.isWatchedAdsAndNotShowInterAds) UIGameWin.isWatchedAdsAndNotShowInterAds = false;
        else
        {
            ServiceContainer.Instance.AdsService.ShowInterstitial("GameWin", _ => next?.Invoke());
            return;
        }
        next?.Invoke();
    };

    static Action CanAutoPopupNoAds(Action? next) => () =>
    {
        if (GameUtils.InSceneGamePlay()) return;
        var shown = AdsServiceCommon.GetInterstitialShowCountNoad();
        if (!UINoAds.CanShowUINoAds())
        {
            next?.Invoke();
            return;
        }
        var common = DataManager.GetDataModel().common;
        common.SetInt("KeyCoutGameWin", 0);
        OpenOrGoOn(NoAds, next, popup => (popup as UINoAds2)?.Init(POPUP_SHOW_TYPE.AUTO_POP));
        GameAnalyticManager.TrackEventIAP(nameof(IN_APP_POPUP.CLICKSHOW_UINOADS), new()
        {
            ["show_type"] = nameof(IN_APP_POPUP.AUTOSHOW_UINOADS), ["show_name"] = nameof(IN_APP_POPUP.UINOADS), ["rest_id"] = GameplayManager.CurrentRestaurant,
        });
        common.SetInt("Key_ShowNoAdCout", shown);
        common.SetInt("Key_ShowNoAd", 1);
        AdsServiceCommon.ResetInterstitialShowCountNoad();
    };
}
