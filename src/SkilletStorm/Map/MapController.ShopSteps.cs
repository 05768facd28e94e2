using Cores;
using Gameplay;

namespace SkilletStorm;

// Steps about packs, and the ads that pay for the game of those who take none.
public sealed partial class MapController
{
    const string StarterPackV2 = "Prefabs/UI/Map/UIStarterPackV2";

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

    /// <summary>A starter pack opened by itself in this visit. The one that follows it can wait for the next.</summary>
    bool autoOpenStarterPackCalled;

    /// <summary>For a restaurant that has just opened.</summary>
    Action CanAutoOpenStarterPack(Action? next) => Step(next, () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (autoOpenStarterPackCalled || APIItemMapSupport.IsFirstRest(restaurant)
            || StarterPackManager.GetCurrentPackData(restaurant, out var pack) is not { } config) return false;
        autoOpenStarterPackCalled = true;
        OpenOrGoOn(StarterPackManager.GetPopupName(pack), next, popup =>
        {
            (popup as StarterPackController)?.Init(config, POPUP_SHOW_TYPE.AUTO_POP, pack);
            StarterPackManager.ResetLevelWinCount(restaurant);
            StarterPackManager.ResetLevelPlayedCount(restaurant);
            DataManager.GetDataModel().tutorial.SetInt("tut_sttpack", 1);
        });
        return true;
    });

    static Action CanAutoPopupStarterPackv2(Action? next) => () =>
    {
        if (StarterPackV2Manager.CanAutoPopup()) OpenOrGoOn(StarterPackV2, next,
            popup => (popup as StarterPackV2Controller)?.Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.AUTO_POP));
        else next?.Invoke();
    };

    /// <summary>The lesson ends the pass; it leads to the bank.</summary>
    static Action CanShowTutPiggyBankFull(Action? next) => Step(next, () =>
    {
        if (!GemPackManager.IsFull() || !TutorialMapManager.Instance.CheckHasTutorialFullPiggy()) return false;
        if (WorldMapUIController.Instance is { } map)
        {
            map.ScrollToButtonGemPack();
            map.gemPackBtn.PlayAddEffect(); // or it would not look full
        }
        TutorialMapManager.Instance.ActiveTutorial();
        return true;
    });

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
}
