using Gameplay;

namespace SkilletStorm;

// Two saves and one player. Whichever goes on is pushed whole afterwards, so that the server and this device agree again. If somebody has played on
// elsewhere since the player saw the other save, the server refuses the push, and he is asked anew.
public sealed partial class APIServerManager
{
    const string ChoicePopup = "Prefabs/UI/Map/UIChooseData";
    const float LooksAgain = 0.1f;

    /// <summary>In the save that the player has kept: when the one was pushed that he gave up for it.</summary>
    const string GivenUpKey = "save_given_up";

    /// <summary>A save that is unreadable so often was not garbled on its way. This device's may replace it, unless what can be read of it is ahead.</summary>
    const int MostUnreadSaves = 3;

    int unreadSaves;

    /// <summary>Waits for a place where the save can be replaced. A later one takes the place of an earlier one.</summary>
    Action? doChooseDataCb;

    /// <summary>The player is being asked.</summary>
    public bool IsChooseData { get; private set; }

    /// <summary>Nobody knows yet whose account, or which save, goes on. What travels apart from the save waits meanwhile.</summary>
    public bool IsSaveInDoubt => login != null || doChooseDataCb != null || IsChooseData || DataLoginUtils.IsSaveAwaited;

    /// <summary>Not while a scene loads, before a level that was entered has begun, or while a win is paid. Who has lost may log in and wait for it.</summary>
    static bool IsOnTheWay => Scenes.Active is SceneName.SCENE_DOWNLOAD_DATA or SceneName.SCENE_START_GAME || LoadingController.Instance.IsAlive()
        || GameStartPoint.IsInstanced && GameStartPoint.Instance.IsFirstTimeUser || BroiloUtilities.IsInGameplay && !GameplayManager.LevelStarted
            && GameplayManager.PreviousGameplayState is PREVIOUS_GAMEPLAY_STATE.WON or PREVIOUS_GAMEPLAY_STATE._COUNT;

    void WhenArrived(Action choice)
    {
        doChooseDataCb = choice;
        if (!IsScheduled(InvokeDoChooseData)) Schedule(InvokeDoChooseData, LooksAgain, LooksAgain);
        InvokeDoChooseData();
    }

    void InvokeDoChooseData()
    {
        if (doChooseDataCb != null && IsOnTheWay) return;
        Unschedule(InvokeDoChooseData);
        var choice = doChooseDataCb;
        doChooseDataCb = null;
        choice?.Invoke();
    }

    /// <summary>The server's save goes on.</summary>
    /// <param name="lastTime">When it was pushed.</param>
    public void DoShowPopupSavedProgress(string allData, string lastTime = "")
    {
        DataLoginUtils.IsSaveAwaited = true;
        var hadWon = HasWonLevels;
        if (GameConfigManager.Instance.tableGlobal.enable_saved_progress_popup != 0)
            WhenArrived(() =>
            {
                if (DataSyncUtils.IsUnreadable(allData))
                {
                    DoRetryLogin(); // the player notices nothing of it
                    return;
                }
                PauseLevel();
                if (!hadWon && HasWonLevels && !DataSyncUtils.IsServerDataHigher(allData))
                {
                    KeepLocalSave(lastTime); // the first level was won while the save waited
                    return;
                }
                if (!TakeServerSave(allData, lastTime)) return;
                TrackEvent("SYNC_PULL_DATA");
                TrackEvent("SYNC_PULL_DATA_POPUP");
            });
        else if (StoreServerSave(allData))
        {
            UIUtils.ClearAllGiftBox(); // or the next box would write over what this save still owes
            PushChoice(lastTime);
        }
    }

    static bool HasWonLevels => APIItemMapSupport.ListIdMap.Any(id => DataManager.GetInstance().GetRestaurantLevels(id) > 0);

    /// <summary>
    /// The game has just started, and leads to the map: what has changed since then is the new day's doing, not the player's.
    /// </summary>
    static bool HasJustStarted => Scenes.Active == SceneName.SCENE_DOWNLOAD_DATA && GameStartPoint.Instance is { IsFirstTimeUser: false };

    /// <summary>
    /// All that was played here went into the server's save, or was given up for it. Levels can have gone since: a device whose folder was put back
    /// pushes over what it had pushed before.
    /// </summary>
    static bool IsAllThere(APILoginResult answer) => DataLoginUtils.SyncAllDatas == 0 && DataLoginUtils.SyncForceLastDeviceId == 0
        && WorldTourUserDataManager.State != TourSync.Ahead && answer.deviceLastTime != "" && answer.deviceLastTime == DataLoginUtils.SyncLastTime
        && (IsGivenUp(answer) || !DataSyncUtils.LacksLevels(answer.allDatas));

    /// <summary>The player has seen this device's save, and gave it up for the server's.</summary>
    static bool IsGivenUp(APILoginResult answer) => DataSyncUtils.TextIn(answer.allDatas, Data.common, GivenUpKey) is { Length: > 0 } time
        && string.CompareOrdinal(DataLoginUtils.SyncLastTime, time) <= 0;

    /// <summary>This device's save has been the account's at some time, also if it was played under another one since.</summary>
    static bool IsOwn(APILoginResult answer) => DataLoginUtils.UserIdOfSave == answer.userId || DataLoginUtils.GetLastTime(answer.userId) != "";

    /// <summary>A guest signs in who has come further than the account, and may be somebody else: what was played there would be gone for good.</summary>
    static bool IsGuestAhead(APILoginResult answer) => DataLoginUtils.SyncLoginType > (int)LOGIN_TYPE.DEVICE && !IsOwn(answer)
        && !DataSyncUtils.IsUnreadable(answer.allDatas) && DataSyncUtils.IsOvertaken(answer.allDatas);

    /// <summary>
    /// A game that has just started and left nothing unsent follows the server's save. Else the one that is further ahead goes on, but a guest's only
    /// if the player says so. Between two that are equally far, or when one side has not heard of the player's last choice, only he can tell: this
    /// device pushes its own, which is refused, and he is asked.
    /// </summary>
    /// <param name="takeAccount">What the login brought holds from the choice on.</param>
    public void DoChooseDataAuto(APILoginResult answer, Action takeAccount)
    {
        var hasJustStarted = HasJustStarted;
        WhenArrived(() => ChooseData(answer, takeAccount, hasJustStarted));
    }

    void ChooseData(APILoginResult answer, Action takeAccount, bool hasJustStarted)
    {
        if (IsGuestAhead(answer))
        {
            AskGuest(answer, takeAccount);
            return;
        }
        var (owner, isOwn) = (DataLoginUtils.UserIdOfSave, IsOwn(answer));
        DataSyncUtils.CacheLastUserId();
        takeAccount();
        var isSettled = answer.syncLastTime != "" && string.CompareOrdinal(answer.syncLastTime, DataLoginUtils.SyncLastTime) <= 0;
        var follows = hasJustStarted && !isSettled && owner == DataLoginUtils.SyncUserId && IsAllThere(answer);
        if (isOwn && !isSettled && !follows && (DataLoginUtils.SyncForceLastDeviceId == 1 || DataLoginUtils.IsChoiceUnheard || IsGivenUp(answer)
            || DataSyncUtils.IsAsFar(answer.allDatas)))
        {
            (DataLoginUtils.SyncForceLastDeviceId, DataLoginUtils.SyncAllDatas) = (0, 1);
            DoSyncAfterSeconds();
            return;
        }
        var serverHigher = follows || !isSettled && DataSyncUtils.IsServerDataHigher(answer.allDatas);
        if (!isSettled && DataSyncUtils.IsUnreadable(answer.allDatas) && (serverHigher || ++unreadSaves < MostUnreadSaves))
        {
            DoRetryLogin(); // it may be the better one; meanwhile nothing is pushed, and the player notices nothing
            return;
        }
        EventManager.RaiseBeforeChooseDataEvent();
        PauseLevel();
        GoOnWith(serverHigher, answer, isOwn);
    }

    void GoOnWith(bool serverHigher, APILoginResult answer, bool isOwn)
    {
        if (serverHigher)
        {
            if (!TakeServerSave(answer.allDatas, answer.syncLastTime)) return;
            DataSyncUtils.ResetCacheLastUserId();
        }
        else
        {
            if (isOwn) Claims.GiveUp(answer.allDatas);
            else DataSyncUtils.HandleDataForRoyalPassConflict(answer.allDatas);
            KeepLocalSave(answer.syncLastTime);
        }
        unreadSaves = 0;
        GameAnalyticManager.TrackEventWithBB("SYNC_CHOOSE_SERVER", new() { ["gem"] = Data.currency.Gems, ["is_server_data"] = serverHigher });
    }

    /// <summary>Until he has answered, the save stays the guest's. So a game that ends meanwhile asks again.</summary>
    void AskGuest(APILoginResult answer, Action takeAccount)
    {
        IsChooseData = true;
        EventManager.RaiseBeforeChooseDataEvent();
        PauseLevel();
        // Whatever is sent meanwhile is the guest's, and must not reach the account.
        var keys = (DataLoginUtils.Token, DataLoginUtils.RefreshToken);
        (DataLoginUtils.Token, DataLoginUtils.RefreshToken) = ("", "");
        var there = DataSyncUtils.GetServerStorageData(answer.allDatas, null);
        (there.place, there.deviceName, there.lastTimeSync) = ("choose_data_account", answer.fullName, answer.syncLastTime);
        ShowSaves(there, answer.userId, keepsLocal =>
        {
            IsChooseData = false;
            (DataLoginUtils.Token, DataLoginUtils.RefreshToken) = keys;
            DataSyncUtils.CacheLastUserId();
            takeAccount();
            GoOnWith(!keepsLocal, answer, false);
        });
    }

    static void ShowSaves(StorageData there, int userId, Action<bool> onChosen) =>
        PopupManager.Instance.OpenPopupWindows(ChoicePopup, popup =>
        {
            if (popup is not ChooseDataController choice) return;
            choice.IsPersistent = true;
            choice.Init(DataSyncUtils.GetLocalStorageData(), there, userId);
            choice.InitEvents(() => onChosen(true), () => onChosen(false));
        });

    /// <summary>Another device has pushed while this one was played: only the player knows which save is to go on.</summary>
    void DoMultipleDeviceLogin(APIPushDataResult answer)
    {
        login = null; // it would choose for him, while the question is open
        Unschedule(DoLogin);
        WhenArrived(() =>
        {
            IsChooseData = true;
            EventManager.RaiseBeforeChooseDataEvent();
            PauseLevel();
            Ask();
        });

        void Ask() => UIUtils.ShowMsgBox(AskWhichDevice(LookAgain, () => UIUtils.ShowMsgBox(AskWhetherToLose(LeaveAccount, Ask), "logout_loses")), "two_devices");

        // The question may have stood open for an evening that was spent on the other device. A push of nothing tells how far that has come.
        void LookAgain()
        {
            PopupManager.Instance.CreateLoadingTime(LongestWait);
            APIHandler.SendPost(new APIPushData("{}", false), now => Choose(now as APIPushDataResult), (_, _) => Choose(null));
        }

        void Choose(APIPushDataResult? now)
        {
            PopupManager.Instance.HideLoadingTime();
            if (now?.showChoicePopup == 1) answer = now;
            ShowSaves(DataSyncUtils.GetServerStorageData(answer.allDatas, answer.dataResponse), DataLoginUtils.SyncUserId, End);
        }

        void End(bool keepsLocal)
        {
            IsChooseData = false;
            (DataLoginUtils.SyncFullName, Data.social.avatarId) = (answer.fullName, answer.avatarId);
            if (keepsLocal)
            {
                Claims.GiveUp(answer.allDatas);
                Data.common.SetString(GivenUpKey, answer.lastTimeSync);
                KeepLocalSave(answer.lastTimeSync);
            }
            else if (!TakeServerSave(answer.allDatas, answer.lastTimeSync)) return;
            GameAnalyticManager.TrackEvent(keepsLocal ? "SYNC_MULTIPLE_CHOOSE_LOCAL" : "SYNC_MULTIPLE_CHOOSE_SERVER", new() { ["gem"] = Data.currency.Gems });
        }
    }

    internal static MessageBoxData AskWhichDevice(Action? choose, Action? leave) =>
        Question("title_sync_2_device", "multi_device_login_msg", "OK", choose, "Log_Out", leave);

    /// <summary>Logging out brings the save of the other device.</summary>
    internal static MessageBoxData AskWhetherToLose(Action? leave, Action? stay) =>
        Question("UISetting/title_fb_logout", "logout_loses_msg", "btn_no", stay, "Log_Out", leave);

    /// <summary>Nobody gets past it without an answer.</summary>
    static MessageBoxData Question(string title, string message, string yes, Action? onYes, string no, Action? onNo) => new()
    {
        title = title, message = message, yesText = yes, chooseYes = onYes, noText = no, chooseNo = onNo, hideCloseBtn = true, hideOutSideBtn = true,
        uiTopLayer = true, isPersistent = true,
    };

    /// <param name="lastTime">When the newest save was pushed that the player could choose.</param>
    void PushChoice(string lastTime)
    {
        (DataLoginUtils.SyncLastTime, DataLoginUtils.SyncAllDatas, DataLoginUtils.IsChoiceUnheard) = (lastTime, 1, true);
        DoSyncAfterSeconds();
    }

    void KeepLocalSave(string lastTime)
    {
        DataLoginUtils.IsSaveAwaited = false;
        PushChoice(lastTime);
        DataSyncUtils.sycnResId = DataManager.GetInstance().GetNewestResId();
        EventManager.RaiseAfterChooseDataEvent();
        EventManager.RaiseAfterChooseDataEvent2(true);
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnSync(true, false);
    }

    /// <summary>
    /// The game begins anew on the server's save. One that cannot be read changes nothing; then nothing is pushed over it either, and
    /// the next login brings another.
    /// </summary>
    bool TakeServerSave(string allDatas, string lastTime)
    {
        if (!StoreServerSave(allDatas)) return false;
        PushChoice(lastTime);
        BeginAnew();
        AchievementManager.CheckResetDateTimeAchievement();
        GemPackManager.needPlayEffect = false;
        DataSyncUtils.sycnResId = DataManager.GetInstance().GetNewestResId();
        EventManager.RaiseAfterChooseDataEvent();
        EventManager.RaiseAfterChooseDataEvent2(false);
        CheckCreateAndSaveDynamicLink();
        APIItemMapSupport.ResetCacheAutoLevel();
        return true;
    }

    bool StoreServerSave(string allDatas)
    {
        var givenUp = DataSyncUtils.ExportAllDataToJson();
        if (DataSyncUtils.SaveData(allDatas))
        {
            Claims.GiveUp(givenUp);
            DataSyncUtils.ClearSyncDatas();
            return true;
        }
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnSync(true, false);
        DoRetryLogin();
        return false;
    }

    static void PauseLevel()
    {
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnShowSyncPopup();
    }

    /// <summary>Whatever is open belongs to the old save. A level in progress leads to the map by itself.</summary>
    static void BeginAnew()
    {
        AudioManager.Instance?.StopAllMusicForce();
        PopupManager.Instance.ClearAllPopWindows();
        UIUtils.ClearAllGiftBox();
        if (!BroiloUtilities.IsInGameplay)
        {
            UIFocusHelper.Instance?.HideForcus();
            TutorialManager.Hide(null, false);
            PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_MAP, loadAllAssetCommon: true);
        }
        if (GameplayManager.Instance.IsAlive()) GameplayManager.Instance.OnSync(false, true);
    }
}
