using Gameplay;

namespace SkilletStorm;

// A step that the chain of popups leaves out: the upgrades open by themselves after a win.
public sealed partial class MapController
{
    public Action CanAutoPopupUpgradeWinLogic(Action? next) => Step(next, () =>
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        if (autoOpenUpgradeCalled || !IsUpgradeWorthShowing(restaurant)) return false;
        autoOpenUpgradeCalled = true;
        UpgradeUtils.ResetWinCount(restaurant);
        GameAnalyticManager.TrackEvent("UPGRADE_AUTO_POPUP_WIN", new() { ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) });
        var isOpened = false;
        UIUtils.OpenUpgrade(restaurant, next, onLoaded: popup => isOpened = popup != null, popupShowType: POPUP_SHOW_TYPE.AUTO_POP);
        return isOpened;
    });

    /// <summary>In the early restaurants but the first: soon when the player can pay for something, and after some wins anyway.</summary>
    static bool IsUpgradeWorthShowing(int restaurant)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        if (table.enable_show_upgrade_win == 0 || EventSP.SpecialEventManager.IsPlaySpecialEvent() || WorldTourManager.isPlaying || !UpgradeManager.IsUnlockUpgrade()
            || GameplayManager.PreviousGameplayState != PREVIOUS_GAMEPLAY_STATE.WON || GameplayManager.LastPlayRestaurant != restaurant
            || APIItemMapSupport.IsFirstRest(restaurant) || APIItemMapSupport.GetIndexResById(restaurant) >= table.enable_show_upgrade_rest_order) return false;
        return UpgradeUtils.CanMakeUpgrade(restaurant) && UpgradeUtils.GetLevelWinCount(restaurant) >= table.total_win_show_upgrade2
            || UpgradeUtils.CanAutoOpenWithWinLogic(restaurant) && UpgradeUtils.CanMakeUpgrade(restaurant, checkCurrency: false);
    }
}
