using SkilletStorm.Server;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Net.BadLine;

/// <summary>One player with one server, through as many starts of the game as it takes. He is on a map that opens nothing by itself.</summary>
sealed class Trip : IDisposable
{
    const double Pace = 1;

    readonly DirectoryInfo folders = Directory.CreateTempSubdirectory("skillet-trip-");
    readonly Road road;
    readonly double longestFrame = Clock.LongestDelta;
    int starts;
    bool isDone, isLoggedIn;

    public Trip(Road road)
    {
        this.road = road;
        Clock.LongestDelta = Pace;
        Start(null);
    }

    /// <summary>Brings player and server to where the road begins, with a game that has just started.</summary>
    public void Prepare()
    {
        AssetBundleGamePlay.SetKeyUnlockRes1();
        GameStage.Player.SetRestaurantLevels(1, 30);
        (GameStage.Data.currency.Gems, GameStage.Data.currency.TotalStars) = (100, 30);
        ProfileManager.SetHaveShowPopup(true);
        LogIn();
        Wait(() => ServerStage.IsAllPushed, 10);
        Me = Server.Accounts.Find(DataLoginUtils.SyncUserId)!;
        road.Prepare(this);
        Kill();
    }

    public GameServer Server { get; } = new();
    public ServerStage Stage { get; private set; } = null!;
    public Account Me { get; private set; } = null!;

    /// <summary>The paths of all requests so far.</summary>
    public List<string> Asked { get; } = [];

    public bool HasAsked(string path) => road.Emits.Contains(path) ? Server.Heard(path).Count > 0 : Asked.Contains(path);

    /// <summary>For what a road wants to know again after a restart.</summary>
    public int Id { get; set; }

    string Folder(int start) => folders.CreateSubdirectory($"{start}").FullName;

    void Start(DateTime? now)
    {
        Stage = new(server: Server, data: Folder(starts)) { Asking = Asked.Add };
        Stage.Now = now ?? Stage.Now;
        typeof(Scenes).GetProperty(nameof(Scenes.Active))!.SetValue(null, SceneName.SCENE_MAP);
        // A map that shows nothing of its own.
        var map = new Node("Map") { Active = false };
        map.Add<MapController>().Enabled = false;
        map.Active = true;
        GameStage.AddMapManagers();
        new Node("Socket").Add<GameSocketManager>();
        GameConfigManager.Instance.tableGlobal.enable_saved_progress_popup = 0; // it would load the real map
        GameRewardController.CreditLeftOver();
    }

    void LogIn()
    {
        isLoggedIn = true;
        APIServerManager.Instance.DoLogin();
        Wait(() => false, Pace);
        Wait(() => DataLoginUtils.IsLoginedServer() && !DataLoginUtils.IsSaveAwaited, 10);
    }

    public void Come()
    {
        if (!isLoggedIn) LogIn();
        if (road.NeedsSocket && !GameSocketManager.Instance.IsConnected)
        {
            GameSocketManager.Instance.InitSocket();
            Stage.UntilHeard(() => GameSocketManager.Instance.IsConnected);
        }
        road.Come(this);
    }

    /// <summary>Nothing gets the time to tidy up: the next start has what is on the disk in this moment.</summary>
    public void Kill()
    {
        Settings.Flush();
        foreach (var file in Directory.GetFiles(Folder(starts))) File.Copy(file, Path.Combine(Folder(starts + 1), Path.GetFileName(file)));
        starts++;
        Server.Mischief.Clear();
        Stop();
        Start(Stage.Now);
        isLoggedIn = false;
    }

    /// <summary>As a logout, which waits until the server has the save, and a login as whoever has that device.</summary>
    public void Become(string device)
    {
        Wait(() => ServerStage.IsAllPushed && WorldTourUserDataManager.State != TourSync.Ahead, 200);
        APIServerManager.Instance.ForgetPlayer();
        EventManager.RaiseLogoutEvent();
        PopupManager.Instance.ClearAllPopWindows();
        Settings.Set("SyncDeviceId", device);
        LogIn();
    }

    /// <summary>The player presses what there is to press, again and again.</summary>
    public void Play(double seconds, Func<bool>? until = null) => Wait(() =>
    {
        if (until?.Invoke() == true) return true;
        isDone = isDone || road.Do(this);
        if (GameRewardController.Instance is { } box && box.IsAlive()) box.OnClaimDone();
        foreach (var name in road.Presses) Seen(name)?.Click();
        return false;
    }, seconds);

    public void Wait(Func<bool> done, double seconds)
    {
        for (; seconds > 0 && !done(); seconds -= Pace)
        {
            Stage.Step(Pace);
            if (road.NeedsSocket) Thread.Sleep(2);
        }
    }

    static Button? Seen(string name)
    {
        List<Button> buttons = [];
        PopupManager.Instance.uiCanvas!.Node.AllBelow(buttons);
        return buttons.Find(button => button.Node.Name == name && button.Node.ActiveInScene);
    }

    /// <summary>Closes everything as a player can. From some gifts the only way out is to take them.</summary>
    /// <returns>What stays open.</returns>
    public string? Leave()
    {
        Wait(Close, 12);
        if (Scenes.First<UIPopWindows>() != null) Play(Pace);
        Wait(Close, 12);
        return Scenes.First<UIPopWindows>()?.Node.Name;
    }

    static bool Close()
    {
        if (GameRewardController.Instance is { } box && box.IsAlive()) box.OnClaimDone();
        List<UIPopWindows> open = [];
        PopupManager.Instance.uiCanvas!.Node.AllBelow(open);
        open.LastOrDefault(popup => popup is not LoadingTime)?.OnClickBtnClose();
        return Scenes.First<UIPopWindows>() == null && !UIUtils.AnyGiftBoxActive();
    }

    /// <summary>Runs a step of a road when what it needs has come. That may never be.</summary>
    public static void When(Func<bool> isThere, Action then, int tries = 100) => Tween.Delay((float)Pace, () =>
    {
        if (isThere()) then();
        else if (tries > 0) When(isThere, then, tries - 1);
    }).For(APIHandler.Instance).InRealTime();

    void Stop()
    {
        TeamTreasureManager.UnSubscribeAllEvents();
        Stage.Dispose();
    }

    public void Dispose()
    {
        Stop();
        Server.Dispose();
        folders.Delete(true);
        Clock.LongestDelta = longestFrame;
    }
}
