namespace SkilletStorm;

// Signing in by the device, which needs nobody's help. A failure is tried again later, for as long as the game runs.
public sealed partial class APIServerManager
{
    int loginRetryTimes;
    APIBase? login; // the one whose answer counts

    /// <summary>Signs in as last time. The login event tells the result; without a server there is none.</summary>
    public void DoLogin()
    {
        if (!ENABLE) return;
        Unschedule(DoLogin);
        DataSyncUtils.TakeUpLastRun();
        switch ((LOGIN_TYPE)DataLoginUtils.SyncLoginType)
        {
            case LOGIN_TYPE.FACEBOOK: SendAPILoginByFacebook(); break;
            case LOGIN_TYPE.APPLE: SendAPILoginByApple(); break;
            default: LoginByDevice(); break;
        }
    }

    public void LoginByDevice() => Send(new APILoginByDevice(), OnDeviceAnswer, DoRetryLogin);

    /// <summary>Only the newest login counts: the player may have changed the account while an older one was on its way.</summary>
    void Send(APIBase request, Action<APILoginResult> onAnswer, Action onFailed)
    {
        login = request;
        Unschedule(DoLogin);
        APIHandler.SendPost(request, result =>
        {
            if (login != request) return;
            login = null;
            if (result is not APILoginResult answer)
            {
                onFailed();
                return;
            }
            answer.KeepTokens();
            if (IsBehind(answer)) answer.needForcePush = 1;
            onAnswer(answer);
        }, (_, _) =>
        {
            if (login != request) return;
            login = null;
            onFailed();
        });
    }

    /// <summary>The server would go on with its own save, and that is an older one: it was put back, or the player was on another server since.</summary>
    static bool IsBehind(APILoginResult answer) => answer.IsSucessRequest() && answer is { needPull: 0, showChoicePopup: 0 }
        && (answer.userId != DataLoginUtils.UserIdOfSave || string.CompareOrdinal(answer.syncLastTime, DataLoginUtils.SyncLastTime) < 0);

    void OnDeviceAnswer(APILoginResult answer)
    {
        loginRetryTimes = 0;
        if (!answer.IsSucessRequest())
        {
            if (answer.needCreateNewDeviceId == 1)
            {
                DataLoginUtils.CreateNewDeviceID();
                DoLogin();
            }
            else DoRetryLogin();
            return;
        }
        TimeUtils.SyncServerTime(answer.serverTime);
        if (answer.showChoicePopup == 1)
        {
            StopSyncAfterSeconds();
            DoChooseDataAuto(answer, () => TakeDeviceAccount(answer));
            return;
        }
        TakeDeviceAccount(answer);
        Tell(() => EventManager.RaiseAfterLoginEvent(answer, false));
        GoOnWithSave(answer);
    }

    void TakeDeviceAccount(APILoginResult answer)
    {
        DataLoginUtils.SyncUserId = answer.userId;
        if (DataLoginUtils.SyncLoginType == -1) DataLoginUtils.SyncLoginType = (int)LOGIN_TYPE.DEVICE; // who has signed in elsewhere is himself again there
        TakeAccount(answer);
        var social = Data.social;
        social.avatarUrl = answer.avatar_url;
        if (ProfileManager.KeepsOwnProfile()) PushProfile();
        else (DataLoginUtils.SyncFullName, social.avatarId) = (answer.fullName, answer.avatar_id);
        SendAPIUpdatePlayerInfo();
    }

    /// <summary>What every account brings.</summary>
    static void TakeAccount(APILoginResult answer)
    {
        DataLoginUtils.ReferralCode = answer.ref_code;
        DataLoginUtils.IsBanned = answer.is_banned;
        userType = answer.user_type;
        sync_other_device = answer.sync_other_device;
        SetUserPropertyStartVersion(answer.start_version);
    }

    /// <summary>The account is there; now the server says whose save goes on.</summary>
    void GoOnWithSave(APILoginResult answer)
    {
        if (answer.needForcePush == 1)
        {
            DataLoginUtils.SyncAllDatas = 1;
            DoSyncAfterSeconds();
            TrackEvent("SYNC_PUSH_DATA");
        }
        else if (answer.needPull == 1) DoShowPopupSavedProgress(answer.allDatas, answer.syncLastTime);
        else DoSyncAfterSeconds();
        CheckCreateAndSaveDynamicLink();
    }

    /// <summary>The player's own name and picture win over the server's.</summary>
    static void PushProfile()
    {
        var social = Data.social;
        ProfileManager.PushProfileData(DataLoginUtils.SyncFullName, social.avatarId, social.avatarUrl, () => ProfileManager.SetNeedRetryPushData(false), null);
    }

    /// <summary>With which version the account began. It travels with the save.</summary>
    public static void SetUserPropertyStartVersion(string startVersion)
    {
        if (startVersion == "") return;
        FirebaseController.Instance.SetUserProperty("start_version", startVersion);
        Data.currency.SetString("start_version", startVersion);
        ByteBrewController.SetCustomUserDataAttribute("start_version", startVersion);
    }

    /// <summary>Tells the server how to reach this device.</summary>
    public static void SendAPIUpdatePlayerInfo()
    {
        if (DataLoginUtils.IsLoginedServer()) APIHandler.SendPost(new APIUpdatePlayerInfo());
    }

    /// <summary>Without an answer the player stays in the segment that was known.</summary>
    public static void GetUserSegment() => APIHandler.Ask(new APIUserSegments(), (APIUserSegmentsResult result) => result.userSegmentType, answer =>
    {
        if (answer.Or("") is { Length: > 0 } segment) DataLoginUtils.UserSegment = segment;
    });

    /// <summary>The longer it fails, the longer it waits.</summary>
    public void DoRetryLogin()
    {
        if (IsScheduled(DoLogin)) return;
        Schedule(DoLogin, APIConstants.GetTimeRetry(loginRetryTimes));
        loginRetryTimes++;
    }
}
