/*
 * Speaks to the player about server trouble, news, logging in and rating the game. Each step
 * checks its configuration and what was already shown, then opens a popup or runs next. The rating
 * popup is the exception: it takes no next, so the chain stops there.
 */
using Gameplay;

namespace SkilletStorm;

// Steps that speak to the player about the game itself.
public sealed partial class MapController
{
    const string ServerErrorPopup = "Prefabs/UI/Map/UIServerError2", WhatNewPopup = "Prefabs/UI/Map/UIWhatNew",
        RatePopup = "Prefabs/UI/Map/UIRate", RateNewPopup = "Prefabs/UI/Map/UIRateNew";

    /// <summary>The server has told that it is in trouble. Once in a run.</summary>
    Action CanAutoPopupServerError(Action? next) => Step(next, () =>
    {
        var table = GameConfigManager.Instance.tableGlobal;
        // Logged-in players and the rest have separate unlock levels for this message.
        var gate = DataLoginUtils.IsLoginedServer() ? table.unlock_server_error_user_id : table.unlock_server_error;
        if (table.enable_server_error_popup == 0 || DataLoginUtils.isShowServerErrorPopup || !GameUtils.IsFeatureUnlocked(gate)) return false;
        DataLoginUtils.SetKeyShowPopupError();
        OpenOrGoOn(ServerErrorPopup, next);
        return true;
    });

    Action CanAutoPopupWhatNew(Action? next) => () =>
    {
        if (SupportWhatNew.IsShowWhatNew() && GameConfigManager.Instance.tableWhatNew.modelWhatNew != null) OpenOrGoOn(WhatNewPopup, next);
        else next?.Invoke();
    };

    Action CanAutoRecomentLogin(Action? next) => Step(next, () =>
    {
        var tutorial = DataManager.GetDataModel().tutorial;
        // Login types are compared by number, so the order of LOGIN_TYPE decides who is still
        // asked.
        if (DataLoginUtils.IsDisableLogIn() || tutorial.GetInt("show_login") != 0 || DataLoginUtils.SyncLoginType >= (int)LOGIN_TYPE.FACEBOOK
            || !IsJustReached(GameConfigManager.Instance.tableGlobal.levelConnectFb))
            return false;
        // Stored before the popup opens, so the question is not repeated whatever the player
        // answers.
        tutorial.SetInt("show_login", 1);
        DataLoginUtils.ShowLoginPopup(next);
        return true;
    });

    /// <summary>Where no store lists the game, nobody is asked to rate it there.</summary>
    Action CanAutoPopupRate(Action? next) => () =>
    {
        var table = GameConfigManager.Instance.tableGlobal;
        if (string.IsNullOrEmpty(table.link_app_android)) next?.Invoke();
        else if (!APIItemMapSupport.IsShowTutRate() && IsJustReached(table.lvl_rate))
        {
            GameAnalyticManager.TrackEvent("Auto_UIRate");
            PopupManager.Instance.OpenPopupWindows(RatePopup); // the pass begins anew after the answer
        }
        else if (APIItemMapSupport.CanShowRatePopup3())
        {
            GameAnalyticManager.TrackEvent("Auto_UIRateNew");
            OpenOrGoOn(RateNewPopup, next);
        }
        else next?.Invoke();
    };

    /// <summary>
    /// Equality, not a minimum: with RestID 1 and NumLevel 10 it holds at 10 levels, but neither at
    /// 9 nor at 11. It stays true until another level is added, so callers need their own mark
    /// against asking twice.
    /// </summary>
    static bool IsJustReached(LevelConfigure at) =>
        GameplayManager.CurrentRestaurant == at.RestID && DataManager.GetInstance().GetRestaurantLevels(at.RestID) == at.NumLevel;
}
