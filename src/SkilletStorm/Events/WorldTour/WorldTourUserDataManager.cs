namespace SkilletStorm;

/// <summary>How the tour's progress on this device stands to that on the server.</summary>
public enum TourSync
{
    /// <summary>The server may have more. The tour is closed, and nothing is pushed, until its copy has come.</summary>
    Unknown,
    /// <summary>The same, after the player took the server's save: the tour opens by itself when it is there.</summary>
    Awaited,
    InStep,
    /// <summary>The device has something newer, which no answer replaces. This one outlives a restart.</summary>
    Ahead,
}

/// <summary>Keeps the tour's progress on the server. It belongs to the account, and goes the way of the save when one of two is chosen.</summary>
public sealed partial class WorldTourUserDataManager : SingletonPersistent<WorldTourUserDataManager>
{
    const string KnownEvent = "world_tour_event";

    /// <summary>How it stands but for what is unsent.</summary>
    static TourSync known;

    static WorldTourUserDataManager() => StageHost.Stopped += ResetVari;

    public static new WorldTourUserDataManager Instance =>
        IsInstanced ? SingletonPersistent<WorldTourUserDataManager>.Instance : new Node(nameof(WorldTourUserDataManager)).Add<WorldTourUserDataManager>();

    public static TourSync State => WorldTourUserDataUtils.NeedPushAllData() ? TourSync.Ahead : known;

    public static bool fetchedUserData => known == TourSync.InStep;

    public static bool needWaitForFetchingData => known == TourSync.Awaited;

    public static bool IsWaitingFetchingData() => APIServerManager.ENABLE && State is (TourSync.Unknown or TourSync.Awaited);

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
    public void BeginEvent(int event_id)
    {
        if (Settings.GetInt(KnownEvent, event_id) != event_id)
        {
            WorldTourManager.RememberLateGifts(Settings.GetInt(KnownEvent));
            Forget();
            WorldTourManager.lastRestPlayed = -1;
        }
        Settings.Set(KnownEvent, event_id);
        GetUserData(event_id);
        DoSyncAfterSeconds();
    }

    static void OnChanged()
    {
        if (fetchedUserData) WorldTourUserDataUtils.SetNeedRetryPush();
    }

    public void AfterLoginEvent(APIResultBase? result, bool loginCloud)
    {
        if (result is not APILoginResult { showChoicePopup: not 1 } login || !login.IsSucessRequest()) return;
        if (login.needPull == 1) ResetVari();
        if (login.needForcePush == 1) TakeStarsAlong();
        Restart();
        DoGetUserData();
    }

    /// <summary>An account that takes this device's save takes its stars too. Without any, those that it has stay.</summary>
    static void TakeStarsAlong()
    {
        if (DataManager.GetDataModel().dataWorldTourProgress.TotalStars > 0) WorldTourUserDataUtils.SetNeedRetryPush();
        else ResetVari();
    }

    public void OnLogoutEvent() => Forget();

    public void AfterChooseDataEvent(bool chooseLocal)
    {
        if (chooseLocal)
        {
            TakeStarsAlong();
            Restart();
            return;
        }
        Forget();
        if (WorldTourManager.IsUnLock()) known = TourSync.Awaited;
    }

    /// <summary>What the device had is nobody's any more. The emptied stores must never count as news.</summary>
    void Forget()
    {
        ResetVari();
        ResetWorldTourData();
        WorldTourUserDataUtils.ResetNeedRetryPush();
        Restart();
    }

    public static void ResetVari() => known = TourSync.Unknown;

    public static void ResetWorldTourData() => WorldTourUserDataUtils.Replace("", "", "", "");
}
