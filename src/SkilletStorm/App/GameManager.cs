namespace SkilletStorm;

/// <summary>The application: it lives as long as the program runs, and keeps the features in step with logins, the network and the player's leaving.</summary>
public sealed partial class GameManager : SingletonPersistent<GameManager>
{
    const float LastActiveInterval = 60;
    const string CheatTemplate = "Prefabs/UI/Common/UICheat";

    /// <summary>A preview makes its manager without the scene.</summary>
    [FromTemplate] Node? uiCheatCanvasParent;
    INotificationListener? notificationListener;
    Node? uiCheatCanvas;
    bool isSubscribed;
    string lastActiveScene = SceneName.SCENE_DOWNLOAD_DATA;

    /// <summary>The server knows this device as a tester's.</summary>
    public static bool IsTester { get; private set; }

    static GameManager() => StageHost.Stopped += () => IsTester = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        notificationListener = NotificationListenerFactory.CreateNotificationListener();
        DeviceNotification.GetLastLocalNotificationEnum();
    }

    protected override void OnFirstFrame()
    {
        InitQuitData();
        Subscribe();
        isSubscribed = true;
        ParseRemoteServerFile();
        FetchRemoteServerFile();
        if (App.LaunchLink == "") deeplinkURL = NoLink;
        else onDeepLinkActivated(App.LaunchLink);
        SpecialOfferManagerV2.ParseLastTimeActive();
        SpecialOfferManagerV2.SetLastTimeActive();
        Schedule(SpecialOfferManagerV2.SetLastTimeActive, LastActiveInterval, LastActiveInterval);
        DeviceNotification.CancelAll();
        TeamTreasureManager.SubscribeAllEvents();
    }

    protected override void OnDestroyed()
    {
        notificationListener?.UnSubscribe();
        if (!isSubscribed) return;
        Unsubscribe();
        TeamTreasureManager.UnSubscribeAllEvents();
    }

    /// <summary>Asks the server whether this is a tester's device.</summary>
    public void NeedCheckTesterDevice()
    {
        IsTester = false;
        if (App.IsDeveloper)
        {
            SetTester(true);
            return;
        }
        APIHandler.SendPost(new APITesterDevice(), result => SetTester(result is APITesterDeviceResult { t: 1 } answer && answer.IsSucessRequest()),
            (_, _) => SetTester(false));
    }

    void SetTester(bool isTester)
    {
        var mark = isTester ? "1" : "0";
        FirebaseController.Instance.SetUserProperty("IS_TESTER", mark);
        OneSignalController.Instance.SendTag("IS_TESTER", mark);
        IsTester = isTester;
        UpdateCheatCanvas(isTester && !UIDeleteAbout.PressedDisableCheat);
    }

    /// <summary>Shows or hides the testers' panel. Nobody else ever sees it, whoever asks.</summary>
    public void UpdateCheatCanvas(bool show)
    {
        if (!show || !IsTester)
        {
            if (uiCheatCanvas.IsAlive()) uiCheatCanvas.Active = false;
            return;
        }
        if (!uiCheatCanvas.IsAlive())
        {
            if (Content.Get<Node>(CheatTemplate) is not { } template) return;
            uiCheatCanvas = template.Copy(uiCheatCanvasParent ?? Node);
            UIUtils.Reset(uiCheatCanvas);
        }
        uiCheatCanvas.Active = true;
    }

    /// <summary>Tells the server which level was started.</summary>
    public void SendAPIUserLastLevel(int rest_id, string lvlFormat) => APIHandler.SendPost(new APIUserLastLevel(rest_id, lvlFormat));

    /// <summary>Tells the server which level was left.</summary>
    public void SendAPIUserQuitGame(int rest_id, string lvlFormat) => APIHandler.SendPost(new APIUserQuitGame(rest_id, lvlFormat));

    public void SendAPIUserJoinNewsletter(string _userName, string _email) => APIHandler.SendPost(new APIUserJoinNewsletter(_userName, _email));

    /// <summary>The build's number decides which bundles fit it.</summary>
    public static void LoadBuildInfo()
    {
        if (Content.Get<string>("BuildInfo") is not { } text) return;
        try
        {
            if (Json.Read<KettleDash.Build.BuildInfo>(text) is { } info) AssetBundleSupport.Build_Version = info.build_code;
        }
        catch (System.Text.Json.JsonException e)
        {
            StageLog.Warning("BuildInfo: " + e.Message);
        }
    }
}
