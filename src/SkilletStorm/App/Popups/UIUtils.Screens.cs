/*
 * Opens and closes the popups that several screens share, all through PopupManager. Each popup is
 * known by its prefab path, which serves to open it, to ask whether it is active and to destroy
 * it. An opener gathers its parameters into one args object and gives the show type to the popup
 * in the load callback, once there is an instance. The callback for closing goes to the manager,
 * except where a shop that is already open is used again.
 */
using Gameplay;

namespace SkilletStorm;

// Screens that many others open.
public static partial class UIUtils
{
    const string Upgrade = "Prefabs/UI/Map/Upgrade/UIUpgrade", Store = "Prefabs/UI/Map/UIStore", Social = "Prefabs/UI/Map/social/UISocial",
        InfoBoost = "Prefabs/UI/Map/UIInfoBoost";

    static int CurrentRestaurant => GameplayManager.CurrentRestaurant;

    /// <summary>
    /// Opens the upgrades of a restaurant. Without a level they open at the next one that the player has to pass.
    /// </summary>
    public static void OpenUpgrade(int resId, Action? onHideCallback = null, UpgradeTab tab = UpgradeTab.Invalid, bool playFullEffect = false,
        Action<UIPopWindows?>? onLoaded = null, POPUP_SHOW_TYPE popupShowType = POPUP_SHOW_TYPE.CLICK_OPEN, int currentLevel = -1, int currentTier = -1)
    {
        // Sprites and table are looked up before anything opens. If either is missing, or the
        // table has no rows, only the error is logged: no popup appears and neither callback runs.
        var atlasHub = LoadRestaurantManager.Instance.UpgradeSprites_Load(resId);
        if (atlasHub == null)
        {
            StageLog.Error($"atlasHub for res {resId} is NULL");
            return;
        }
        var upgradeCfg = GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(resId);
        if (upgradeCfg is not { datas.Length: > 0 })
        {
            StageLog.Error($"upgradeCfg for res {resId} is NULL");
            return;
        }
        // Both have to be -1 for this; if only one is given, the other goes on as -1. With 12 from
        // GetRestaurantLevels and a maximum of 40 the level becomes 13; with 40 it stays 40, as
        // Math.Min cuts off 41.
        if (currentLevel == -1 && currentTier == -1)
        {
            currentLevel = Math.Min(DataManager.GetInstance().GetRestaurantLevels(resId) + 1, APIItemMapSupport.GetMaxLevelRestaurant(resId));
            currentTier = 1;
        }
        var args = new UpgradeArgs
        {
            atlasHub = atlasHub, mapId = resId, upgradeCfg = upgradeCfg, tab = tab, playFullEffect = playFullEffect, currentLevel = currentLevel,
            currentTier = currentTier,
        };
        // The caller's onLoaded comes before the show type is set, so a show type that it sets on
        // a UIUpgrade is overwritten here.
        PopupManager.Instance.OpenPopupWindows(Upgrade, popup =>
        {
            onLoaded?.Invoke(popup);
            (popup as UIUpgrade)?.SetPopupShowType(popupShowType);
        }, args, null, onHideCallback);
    }

    /// <summary>Opens the shop on a tab. An open shop only changes its tab, and the callback runs at once.</summary>
    public static void OpenStoreTab(int mapId = -1, STORE_TYPE tab = STORE_TYPE.BUNDLE, Action? onCloseCb = null, bool showAll = false,
        POPUP_SHOW_TYPE popupShowType = POPUP_SHOW_TYPE.AUTO_POP)
    {
        // The manager has to call the popup active and the controller has to be alive before it is
        // used again. On this way mapId and popupShowType have no effect.
        if (PopupManager.Instance.IsActivePopup(Store) && StoreController.Instance.IsAlive())
        {
            StoreController.Instance.OpenStoreTab(tab, showAll);
            onCloseCb?.Invoke();
            return;
        }
        // A mapId of -1 stands for the restaurant being played now.
        var args = new StoreArgs(tab, mapId == -1 ? CurrentRestaurant : mapId, showAll);
        PopupManager.Instance.OpenPopupWindows(Store, popup => (popup as StoreController)?.SetPopupShowType(popupShowType), args, null, onCloseCb);
    }

    /// <summary>Explains the boosters.</summary>
    public static void OpenInfoBoost(string location)
    {
        PopupManager.Instance.OpenPopupWindows(InfoBoost);
        GameAnalyticManager.TrackEvent("SHOW_INFO_BOOST", new() { ["location"] = location });
    }

    public static void CloseInfoBoost()
    {
        // Asks IsInstanced first, so closing does nothing when there is no manager.
        if (PopupManager.IsInstanced) PopupManager.Instance.DestroyUIPopup(InfoBoost);
    }

    public static void OpenSocial(SocialTabData? data = null, Action? onHide = null) =>
        PopupManager.Instance.OpenPopupWindows(Social, args: data, onHideCallBack: onHide);

    public static bool IsSocialOpen => PopupManager.Instance.IsActivePopup(Social);

    public static void OpenSocialPopup() => OpenSocial();

    public static void OpenSocial(SOCIAL_TAB socialTab) => OpenSocial(new SocialTabData { tab = socialTab });

    /// <summary>Covers the screen while something takes its time.</summary>
    /// <param name="onHidecallBack">When the time is over.</param>
    public static void ShowLoadIndicator(float time = 5, Action? onHidecallBack = null, Vector3 worldPos = default, Action? onShowCallBack = null,
        bool hideCanvas = true, string? suffix = null, bool enableTapClosed = false) =>
        PopupManager.Instance.CreateLoadingTime(time, onHidecallBack, worldPos, onShowCallBack, new LoadingParams { hideMapBtn = hideCanvas }, suffix,
            enableTapClosed);

    public static void HideLoadIndicator(Action? callBack = null, string suffix = "") => PopupManager.Instance.HideLoadingTime(callBack, suffix);
}
