/*
 * Runs the steps about opening restaurants, their gifts, upgrades and lessons. Each one either
 * passes next to the popup, animation or lesson that it starts, or calls it directly. Two fields
 * guard against repeats: isPlayAnimUnlockRest while the mist clears, and autoOpenUpgradeCalled
 * once the upgrade popup was tried. What must outlast the visit is kept in the restaurant's data
 * and the tutorial store.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// Steps about the player, the restaurants and their upgrades.
public sealed partial class MapController
{
    const string OpenedPopup = "Prefabs/UI/Map/UIUnlockNewRest", ComingSoonPopup = "Prefabs/UI/Map/UIPopupComingSoon";

    Action CanClaimNotificationReward(Action? next) => () => OneSignalCustomAction.CheckOneSignalCustomAction(next);

    /// <summary>The mist clears over a restaurant that has just been opened, and its gift is handed over.</summary>
    Action CanAutoPopupRewardOpenRest(Action? next) => () =>
    {
        // A pass that comes while the animation runs ends here without next; the first pass still
        // holds its own and continues from ShowGift.
        if (isPlayAnimUnlockRest) return;
        var restaurant = GameplayManager.CurrentRestaurant;
        var data = GameUtils.GetDataRest(restaurant);
        // ClaimRewardOpen is 0 until the gift is taken. A first restaurant also needs
        // NeedShowRewardOpen to be 1, while the others get their gift without it.
        if (data.ClaimRewardOpen != 0 || (data.NeedShowRewardOpen != 1 && APIItemMapSupport.IsFirstRest(restaurant)))
        {
            next?.Invoke();
            return;
        }
        var panels = WorldMapUIController.Instance;
        // Comparing with true turns a missing map controller into false, so the gift is then shown
        // without the animation.
        isPlayAnimUnlockRest = WorldMapController.Instance?.PlayAnimUnlockRest(restaurant, ShowGift) == true;
        if (!isPlayAnimUnlockRest)
        {
            ShowGift();
            return;
        }
        panels?.HideCanvas();
        panels?.ShowPreventTouch();
        UITopbarManager.Instance?.HideTopbarMap();

        void ShowGift()
        {
            isPlayAnimUnlockRest = false;
            // Lifted before the check that this controller is alive, or touches would stay blocked
            // on panels that outlive it.
            panels?.HidePreventTouch();
            if (!this.IsAlive()) return;
            UITopbarManager.Instance?.ShowTopbarMap(1);
            // The gift counts as taken only when the popup calls the last argument, so until then
            // it stays due.
            WhenFree(() => OpenOrGoOn(OpenedPopup, next, popup =>
                (popup as UIUnlockNewRest)?.Init(restaurant, APIItemMapSupport.GetRewardUnlockRest(restaurant), () => data.ClaimRewardOpen = 1)));
        }
    };

    /// <summary>The gift at a gate that the player has passed.</summary>
    static Action CanShowGiftBoxUnlockLevelStage(Action? next) => () =>
    {
        if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.GiveStageGift(next);
        else next?.Invoke();
    };

    /// <summary>The gift for the last level of a restaurant, which opens the next one.</summary>
    Action CanShowGiftBoxUnlockNextRes(Action? next) => () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        // A lesson waiting for the map goes before the gift box. It is looked for only if the box
        // is due at all.
        var isDue = (APIItemMapSupport.CheckCanToUnlockNextRest(restaurant) || APIItemMapSupport.isShowingGiftBox) && !TutorialMapManager.SelectForMap();
        if (isDue && UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.CheckShowAnimGiftBox(true, next, _ => ShowComingSoon(restaurant, next));
        else next?.Invoke();
    };

    /// <summary>Once, after the last restaurant that has a kitchen.</summary>
    static void ShowComingSoon(int restaurant, Action? next)
    {
        var tutorial = DataManager.GetDataModel().tutorial;
        var key = "final_rest" + DataUtils.Key(restaurant);
        if (tutorial.GetInt(key) == 1)
        {
            next?.Invoke();
            return;
        }
        OpenOrGoOn(ComingSoonPopup, () =>
        {
            // Stored as the chain goes on from the popup, not when it is opened. The key contains
            // the restaurant, so each has its own mark.
            tutorial.SetInt(key, 1);
            next?.Invoke();
        });
    }

    Action CanAutoPopUpgradeDeliver(Action? next) => () =>
    {
        // Locked upgrades give null, which fails the count check below just as an empty list does.
        var arrived = UpgradeManager.IsUnlockUpgrade() ? UpgradeManager.GetListUnClaimItems(GameplayManager.CurrentRestaurant) : null;
        if (arrived is { Count: > 0 })
        {
            OpenDelivery(arrived, next);
            return;
        }
        // Reached only with nothing to hand over; from here on the check every second picks up
        // what arrives later.
        if (UpgradeManager.IsUnlockUpgrade()) DoCheckDeliveringItemLoop();
        next?.Invoke();
    };

    /// <summary>The lesson itself lets the next step go on.</summary>
    Action CheckHasTutorial(Action? next) => Step(next, () =>
    {
        if (!TutorialMapManager.SelectForMap()) return false;
        WhenAlone(TutorialMapManager.Instance.ActiveTutorial);
        // The lesson gets next here, and so the step returns true.
        TutorialMapManager.SetNextStepAction(next);
        return true;
    });

    /// <summary>After a lost level: an upgrade may be what is missing.</summary>
    Action CanAutoPopupUpgradeLoseLogic(Action? next) => Step(next, () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (autoOpenUpgradeCalled || !IsUpgradeWanted(restaurant)) return false;
        autoOpenUpgradeCalled = true;
        UpgradeUtils.ResetLoseCount(restaurant);
        // Set by onLoaded, which must run before OpenUpgrade returns for the result to count. A
        // popup that does not load leaves it false, and the chain goes on.
        var isOpened = false;
        UIUtils.OpenUpgrade(restaurant, next, onLoaded: popup => isOpened = popup != null, popupShowType: POPUP_SHOW_TYPE.AUTO_POP);
        return isOpened;
    });

    /// <summary>
    /// Holds only after a loss in this same restaurant, outside endless mode and the special event,
    /// never in restaurant 1, and while something is left to upgrade.
    /// </summary>
    static bool IsUpgradeWanted(int restaurant)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        var isLost = GameplayManager.PreviousGameplayState
            is not (PREVIOUS_GAMEPLAY_STATE.WON or PREVIOUS_GAMEPLAY_STATE.QUIT_GAMEPLAY or PREVIOUS_GAMEPLAY_STATE._COUNT);
        if (restaurant == 1 || GameplayManager.LastPlayRestaurant != restaurant || !isLost || GameplayManager.LastPlayModeIsEndless == BOOL_EXTRA.TRUE
            || table.enable_show_upgrade_lose != 1 || !UpgradeManager.IsUnlockUpgrade() || EventSP.SpecialEventManager.IsPlaySpecialEvent()
            || GameUtils.IsFullUpgrade(restaurant)) return false;
        // Either the lose logic agrees, or the restaurant is early in the order and an upgrade can
        // be made. With enable_show_upgrade_rest_order at 3, indexes 0 to 2 can use the second
        // way, and index 3 depends on the lose logic alone.
        return UpgradeUtils.CanAutoOpenWithLoseLogic(restaurant)
            || (APIItemMapSupport.GetIndexResById(restaurant) < table.enable_show_upgrade_rest_order && UpgradeUtils.CanMakeUpgrade(restaurant));
    }
}
