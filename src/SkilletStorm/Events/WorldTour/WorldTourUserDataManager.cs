namespace SkilletStorm;

/// <summary>
/// Keeps the tour's progress on the server. What the server has replaces what the device has when the player comes in, unless the device has
/// something newer; from then on every change goes to the server.
/// </summary>
public sealed partial class WorldTourUserDataManager : SingletonPersistent<WorldTourUserDataManager>
{
    const string KnownEvent = "world_tour_event";
    const float OpenDelay = 2;

    /// <summary>The server's copy came since the last login, logout or choice of a save.</summary>
    public static bool fetchedUserData { get; private set; }

    /// <summary>The player took the server's save: the tour stays closed until its part of it is there.</summary>
    public static bool needWaitForFetchingData { get; private set; }

    static WorldTourUserDataManager() => StageHost.Stopped += () => fetchedUserData = needWaitForFetchingData = false;

    public static new WorldTourUserDataManager Instance =>
        IsInstanced ? SingletonPersistent<WorldTourUserDataManager>.Instance : new Node(nameof(WorldTourUserDataManager)).Add<WorldTourUserDataManager>();

    public static bool IsWaitingFetchingData() => needWaitForFetchingData && !fetchedUserData;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        EventManager.onLogoutEvent += OnLogoutEvent;
        EventManager.onAfterChooseDataEvent2 += AfterChooseDataEvent;
        EventManager.onAfterLoginEvent += AfterLoginEvent;
        WorldTourUserDataUtils.Changed += OnChanged;
    }

    protected override void OnDestroyed()
    {
        EventManager.onLogoutEvent -= OnLogoutEvent;
        EventManager.onAfterChooseDataEvent2 -= AfterChooseDataEvent;
        EventManager.onAfterLoginEvent -= AfterLoginEvent;
        WorldTourUserDataUtils.Changed -= OnChanged;
    }

    /// <summary>Every tour begins without stars: those of the last one go.</summary>
    public static void BeginEvent(int event_id)
    {
        var known = Settings.GetInt(KnownEvent);
        if (known == event_id) return;
        Settings.Set(KnownEvent, event_id);
        if (known == 0) return;
        ResetVari();
        ResetWorldTourData();
        WorldTourUserDataUtils.ClearDictDataChanged();
        WorldTourUserDataUtils.ResetNeedRetryPush();
        WorldTourManager.lastRestPlayed = -1;
    }

    // The server's copy.

    public void DoGetUserData()
    {
        if (WorldTourManager.event_data is { } running) GetUserData(running.id);
    }

    public void GetUserData(int event_id)
    {
        if (DataLoginUtils.SyncUserId == 0) return;
        var player = DataLoginUtils.SyncUserId;
        APIHandler.SendPost(new APIWorldTourDataGetInfo(event_id), answer =>
        {
            // Who has logged out meanwhile, or begun another tour, has no use for it.
            if (answer.IsSucessRequest() && DataLoginUtils.SyncUserId == player && WorldTourManager.event_data?.id == event_id)
                Take(answer as APIWorldTourDataGetInfoResult);
        });
    }

    void Take(APIWorldTourDataGetInfoResult? saved)
    {
        var wasWaiting = needWaitForFetchingData;
        (fetchedUserData, needWaitForFetchingData) = (true, false);
        if (saved != null && !WorldTourUserDataUtils.NeedPushAllData())
        {
            WorldTourUserDataUtils.Replace(saved.rest_data, saved.world_tour_data_i, saved.world_tour_data_f, saved.world_tour_data_s);
            if (wasWaiting) Tween.Delay(OpenDelay, OpenOnMap).For(this).InRealTime();
        }
        if (WorldTourManager.IsUnLock()) DoSyncAfterSeconds();
    }

    static void OpenOnMap()
    {
        if (PopupManager.Instance.IsNoActivePopup() && GameUtils.InSceneMap() && MapController.Instance.IsAlive()) MapController.CanAutoPopupWorldTourEvent(null)();
        if (WorldMapUIController.Instance.IsAlive()) WorldMapUIController.Instance.WorldTourButton?.UpdateButtonUi();
    }

    // Accounts.

    public void AfterLoginEvent(APIResultBase? result, bool loginCloud)
    {
        if (result?.IsSucessRequest() != true) return;
        needWaitForFetchingData = false;
        DoGetUserData();
    }

    public void OnLogoutEvent()
    {
        needWaitForFetchingData = false;
        ResetVari();
        ResetWorldTourData();
        WorldTourUserDataUtils.SetNeedRetryPush();
        DoSyncAfterSeconds();
        DoGetUserData();
    }

    public void AfterChooseDataEvent(bool chooseLocal)
    {
        if (chooseLocal)
        {
            WorldTourUserDataUtils.SetNeedRetryPush();
            DoSyncAfterSeconds();
            return;
        }
        ResetVari();
        ResetWorldTourData();
        needWaitForFetchingData = WorldTourManager.IsUnLock();
        if (needWaitForFetchingData) DoGetUserData();
        else StopSyncAfterSeconds();
    }

    public static void ResetVari() => fetchedUserData = false;

    public static void ResetWorldTourData() => WorldTourUserDataUtils.Replace("", "", "", "");
}
