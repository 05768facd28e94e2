using Gameplay;

namespace SkilletStorm;

// Leaving an account. Nothing of it is lost: it goes only when the server has it all.
public sealed partial class APIServerManager
{
    const float LongestWait = 60;

    /// <summary>Takes the newest progress to the server, then begins anew on this device. The player stays when the server cannot be reached.</summary>
    public void DoLogOut()
    {
        PopupManager.Instance.CreateLoadingTime(LongestWait);
        StopSyncAfterSeconds();
        PushBeforeLeaving(true);
    }

    /// <summary>The whole save does not hold everything: the rest follows it, and then the tour, which the server takes only from the last device.</summary>
    void PushBeforeLeaving(bool allData) => SendAPIPushData(allData, false, answer =>
    {
        if (answer?.IsSucessRequest() != true)
        {
            Stay(answer);
            return;
        }
        StopSyncAfterSeconds(); // what changes from now on is pushed here
        WorldTourUserDataManager.PushBeforeLeaving(isPushed =>
        {
            if (!isPushed)
            {
                DoSyncAfterSeconds();
                Stay(null);
            }
            else GameUtils.WhenBackFromKitchens(() =>
            {
                if (DataSyncUtils.IsNeedSync())
                {
                    PushBeforeLeaving(false);
                    return;
                }
                PopupManager.Instance.HideLoadingTime();
                LeaveAccount();
            });
        });
    });

    static void Stay(APIPushDataResult? refusal)
    {
        PopupManager.Instance.HideLoadingTime();
        if (refusal?.showChoicePopup == 1) return; // the player is asked already
        GameUtils.WhenBackFromKitchens(() => UIUtils.ShowMsgBox(TellLogOutWaits(), "logout_waits"));
    }

    internal static MessageBoxData TellLogOutWaits() => new() { title = "title_server_error", message = "logout_waits_msg", yesText = "OK" };

    /// <summary>Forgets the player and what was played, and signs in as the device.</summary>
    public void LeaveAccount()
    {
        IsChooseData = false;
        doChooseDataCb = null;
        ForgetPlayer();
        Tell(EventManager.RaiseLogoutEvent);
        GameplayManager.CurrentRestaurant = 1;
        if (Scenes.Active != SceneName.SCENE_DOWNLOAD_DATA) UITopbarManager.Instance?.HideTopbarMap();
        BeginAnew();
        DoLogin();
        EventPopupManager.Instance.ClearAllEventPoupData();
    }

    /// <summary>Empties this device but for what belongs to it. The data in memory goes too, or the next change would bring it back.</summary>
    public void ForgetPlayer()
    {
        StopSyncAfterSeconds();
        APIHandler.EndRequests();
        login = null;
        if (DataLoginUtils.SyncLoginType == (int)LOGIN_TYPE.FACEBOOK) socialManager.facebookManager.OnSignOut();
        DataSyncUtils.DeleteAllKeyWithIgnore();
        DataSyncUtils.ReloadGameDatas(); // before anything else writes
        ClearLoginDatas();
        DataSyncUtils.ResetGamePlayVars();
        DataSyncUtils.ClearSyncDatas();
    }

    static void ClearLoginDatas()
    {
        (DataLoginUtils.SyncLoginType, DataLoginUtils.SyncUserId, DataLoginUtils.SyncUserName) = ((int)LOGIN_TYPE.DEVICE, 0, "");
        (DataLoginUtils.SyncAllDatas, DataLoginUtils.SyncForceLastDeviceId) = (0, 0);
        (DataLoginUtils.FBEmail, DataLoginUtils.IsBanned) = ("", 0);
        ProfileManager.SetNeedRetryPushData(false);
        (DataLoginUtils.Token, DataLoginUtils.RefreshToken) = ("", "");
        Data.social.ForgetCredentials();
    }
}
