using Gameplay;
using QX.Utilities;

namespace SkilletStorm;

// Steps about the player's account and the version of the game.
public sealed partial class MapController
{
    const string NavigationPopup = "Prefabs/UI/Map/UINavigation", UpdateReward = "Prefabs/UI/Map/UIUpdateReward", RewardedVersion = "update_reward_version",
        RewardedVersionOfSave = "URVer";

    /// <summary>The box stays: a banned player goes no further than the support.</summary>
    static Action CanAutoBannedPopup(Action? next) => Step(next, () =>
    {
        if (DataLoginUtils.IsBanned != 1) return false;
        UIUtils.ShowMsgBox(new MessageBoxData
        {
            title = "UIPopup/banned_popup_title", message = "UIPopup/banned_popup_content", yesText = "UIPopup/banned_popup_button",
            hideCloseBtn = true, hideOutSideBtn = true, dontClosePopup = true, chooseYes = AskSupport,
        });
        return true;
    });

    static void AskSupport()
    {
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        AIHelpServiceManager.Instance.ShowConversationWithConfig();
        AIHelpServiceManager.Instance.Reset();
    }

    /// <summary>Where the player should go after choosing a save or updating the game; else the next restaurant comes to the device ahead of time.</summary>
    static Action CanAutoPopNavigation(Action? next) => () =>
    {
        var (listener, current) = (SupportListener.Instance, GameplayManager.CurrentRestaurant);
        if (listener.CheckHasCacheChooseData())
        {
            var (chosen, isAhead) = (listener.idRestSync, listener.IsSyncUp());
            listener.ResetCacheChooseData();
            GoTo(APIItemMapSupport.GetLastRestCanPlayNow());
            if (isAhead || !APIItemMapSupport.RestCanPlayNow(chosen)) ShowInNavigation(chosen, next, (list, place) => list.DownloadRestaurant(place));
            else
            {
                GoTo(chosen);
                next?.Invoke();
            }
            APIItemMapSupport.CheckRestNeedDownload();
        }
        else if (APIItemMapSupport.ListIdMap is [.., var secondToLast, _] && secondToLast == current
            && APIItemMapSupport.GetKeyClaimGiftUnlockRest(current) == 1 && APIItemMapSupport.GetRestUnlockByIdRest(current) is var following and not -1
            && !GameUtils.IsRestaurantUnLocked(following)
            && !APIItemMapSupport.IsStillToCome(following))
            ShowInNavigation(following, next, (list, place) => list.Download3(place));
        else if (IsUpdated() && APIItemMapSupport.GetLastRestUnlocked() is var newest && APIItemMapSupport.CheckHasKeyDownloadRest(newest)
            && !Cores.ServiceContainer.Instance.FileService.IsRestaurantReadyToPlay(newest))
            ShowInNavigation(newest, next, (list, place) => list.DownloadRestaurant(place));
        else
        {
            APIItemMapSupport.CheckRestNeedDownload();
            next?.Invoke();
        }
    };

    static void GoTo(int restaurant) => WorldMapController.Instance?.SrollToPageWorldMap(restaurant, false);

    /// <summary>Opens the list of restaurants at one of them.</summary>
    public static void ShowInNavigation(int restaurant, Action? next, Action<UINavigation, int> onShown)
    {
        var place = APIItemMapSupport.GetIndexResById(restaurant);
        UINavigation? list = null;
        OpenOrGoOn(NavigationPopup, next, popup => (list = popup as UINavigation)?.ScrollToIndex(place, false), () =>
        {
            if (list.IsAlive()) onShown(list, place);
        });
    }

    /// <summary>The player began with an older version and has not had the gift for this one.</summary>
    static bool IsUpdated()
    {
        var (model, onDevice) = (DataManager.GetDataModel(), Settings.GetText(RewardedVersion));
        var (begun, ofSave) = (model.currency.GetString("start_version"), model.common.GetString(RewardedVersionOfSave));
        return IsOlder(begun) && (onDevice == "" || IsOlder(onDevice)) && (ofSave == "" || IsOlder(ofSave));
    }

    static bool IsOlder(string version) => Version.TryParse(version, out _) && QXUtils.VersionCompare(version, App.Version) < 0;

    static Action CanOpenPopupUpdateReward(Action? next) => () =>
    {
        var table = GameConfigManager.Instance.tableGlobal;
        if (table.enable_update_reward == 1 && !GameUtils.IsFeatureUnlocked(table.update_reward_unlock))
        {
            // Whoever gets that far later began with this version, as far as the gift is concerned.
            Settings.Set(RewardedVersion, App.Version);
            DataManager.GetDataModel().common.SetString(RewardedVersionOfSave, App.Version);
        }
        if (table.enable_update_reward == 1 && IsUpdated()) OpenOrGoOn(UpdateReward, next);
        else next?.Invoke();
    };

    /// <summary>What the server wants to tell. It lets everything else have its turn when it closes.</summary>
    static Action CanAutoPopEventPopup(Action? next) => Step(next, () =>
    {
        var data = PopupManager.Instance.IsNoActivePopup() ? EventPopupManager.Instance.HasEventDatas() : null;
        var name = data == null ? "" : EventPopupUtils.ScreenOf(data);
        if (data == null || name == "") return false;
        var isOpened = false;
        PopupManager.Instance.OpenPopupWindows(name, popup =>
        {
            (popup as EventPopupController)?.Init(data, POPUP_SHOW_TYPE.AUTO_POP);
            isOpened = popup != null;
        }, suffix: "_" + DataUtils.Key(data.id), eventPopupData: data);
        GameAnalyticManager.TrackEvent("evt_popup_show", new() { ["event_id"] = data.id });
        if (!isOpened && data.template_type > 0) next?.Invoke();
        return true;
    });
}
