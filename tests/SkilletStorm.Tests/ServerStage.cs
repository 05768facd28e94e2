using System.Globalization;
using SkilletStorm;
using SkilletStorm.Server;

namespace SkilletStorm.Tests;

/// <summary>
/// The stage with the real client and a server of its own. An answer is there in the next frame, unless the test makes the server slow:
/// then it takes the stage's time, and nobody waits for it.
/// </summary>
public sealed class ServerStage : TestStage
{
    readonly SocketsHttpHandler handler = new() { UseProxy = false };
    readonly HttpMessageInvoker client;
    readonly bool ownsServer;
    DateTime nextSecond;
    NearSocket? socket;

    /// <param name="scene">Without it there are only the player's progress, the tables and popups.</param>
    /// <param name="server">One for several stages, as for two devices one after the other; without it the stage has its own.</param>
    public ServerStage(string scene = "", string? data = null, string? content = null, GameServer? server = null, DateTime? now = null)
        : this(server ?? new GameServer(), server == null, scene, data, content, now)
    {
    }

    ServerStage(GameServer server, bool owns, string scene, string? data, string? content, DateTime? now)
        : base(server.Url, scene, data, content ?? Content.FindFolder(), [typeof(GameManager).Assembly], now)
    {
        (Server, ownsServer, client) = (server, owns, new(handler));
        server.Clock = () => Now;
        SlowWeb = Ask;
        if (scene != "") return;
        var managers = new Node("Managers");
        managers.Add<DataManager>();
        managers.Add<GameConfigManager>();
        managers.Add<I18nManager>();
        managers.Add<AudioManager>();
        managers.Add<AssetBundleLoader>();
        new Node("PopupManager").Add<PopupManager>();
        Cores.ServiceContainer.Instance.FileService.LoadInBuildFileMetas();
        GameConfigManager.Instance.Init();
    }

    public GameServer Server { get; }
    /// <summary>Without it the server is there and cannot be reached.</summary>
    public bool IsConnected { get; set; } = true;

    /// <summary>The server takes requests and never answers.</summary>
    public bool IsSilent { get; set; }

    /// <summary>The seconds that each answer takes.</summary>
    public float Lag { set => NextLag = () => value; }

    /// <summary>Gives each answer a time of its own; below 0 it never comes.</summary>
    public Func<float> NextLag { private get; set; } = () => 0;

    /// <summary>How many answers are on their way.</summary>
    public int OnTheWay { get; private set; }

    /// <summary>What comes over the socket takes the stage's time and no other.</summary>
    public bool HearsAtOnce { init { if (value) GameSocketManager.NewSocket = _ => socket = new(this); } }

    /// <summary>Hears the path of each request that goes out.</summary>
    public Action<string>? Asking { get; init; }

    /// <summary>Makes the player known to the server, as a login does.</summary>
    public Account LogIn(string name = "Chef")
    {
        var account = Server.Accounts.OfDevice(DataLoginUtils.GetDeviceID()) ?? Server.Accounts.Add(Server.Now, DataLoginUtils.GetDeviceID(), name);
        var (access, refresh) = Server.Tokens.Issue(account, Server.Now);
        (DataLoginUtils.Token, DataLoginUtils.RefreshToken) = (access, refresh);
        (DataLoginUtils.SyncUserId, DataLoginUtils.SyncLoginType, DataLoginUtils.SyncFullName) = (account.Id, (int)LOGIN_TYPE.DEVICE, account.Name);
        return account;
    }

    /// <summary>Somebody else connects, with a game of his own.</summary>
    public void Connect(Account player) => Server.Do(() => Server.Sockets.Take(new(() => { }) { Player = player }, "40"));

    /// <summary>Sends a request and moves time until its answer came. Fails when none comes.</summary>
    public T Post<T>(APIBase request) where T : APIResultBase
    {
        APIResultBase? answer = null;
        string? failure = null;
        APIHandler.SendPost(request, result => answer = result, (code, message) => failure = $"{code} {message}");
        Until(() => answer != null || failure != null, 120, "answered");
        Assert.Null(failure);
        return Assert.IsType<T>(answer, false);
    }

    /// <summary>Sends a request that fails, and gives the code.</summary>
    public int PostFails(APIBase request)
    {
        int? failure = null;
        APIHandler.SendPost(request, _ => Assert.Fail("answered"), (code, _) => failure = code);
        Until(() => failure != null, 120, "failed");
        return failure!.Value;
    }

    /// <summary>The server's time goes with the stage's.</summary>
    public override void Step(double seconds = 1 / 60.0)
    {
        base.Step(seconds);
        socket?.Listen();
        if (Now < nextSecond && nextSecond <= Now.AddSeconds(1)) return; // a test may turn the clock back
        nextSecond = Now.AddSeconds(1);
        Server.Step();
    }

    public static bool IsAllPushed => DataLoginUtils.IsLoginedServer() && !DataLoginUtils.IsSaveAwaited && !DataSyncUtils.IsNeedSync()
        && DataLoginUtils.SyncAllDatas == 0 && DataLoginUtils.SyncForceLastDeviceId == 0;

    /// <summary>Every part of the save is the same here and there, but for what is no news.</summary>
    public void AssertSaved()
    {
        var there = Server.Accounts.Find(DataLoginUtils.SyncUserId)!.State<SkilletStorm.Server.Routes.SavedGame>().Texts;
        foreach (var (key, text) in Json.Read<Dictionary<string, string>>(DataSyncUtils.ExportAllDataToJson())!)
            if (!key.StartsWith("upgr_", StringComparison.Ordinal)) Assert.Equal(Sorted(text), Sorted(there[key]));

        static string Sorted(string json) => Json.Write(new SortedDictionary<string, object?>(
            Json.Read<Dictionary<string, object?>>(json)!.Where(value => !DataSyncUtils.IsIgnoredKey("", value.Key)).ToDictionary()));
    }

    /// <summary>For what comes over the socket, which takes real time: moves the stage slowly until something is true.</summary>
    public void UntilHeard(Func<bool> done, string? what = null)
    {
        for (var tries = 0; !done(); tries++)
        {
            if (tries > 20_000) Assert.Fail($"still not {what ?? "heard"}");
            Step(0.001);
            Thread.Sleep(1);
        }
    }

    Task<HttpResponseMessage> Ask(HttpRequestMessage request)
    {
        if (!IsConnected) throw new HttpRequestException("no connection");
        if (IsSilent) return new TaskCompletionSource<HttpResponseMessage>().Task;
        Asking?.Invoke(request.RequestUri!.AbsolutePath.Replace("/api/", "", StringComparison.Ordinal));
        var answer = client.Send(request, CancellationToken.None);
        Task.Run(() => answer.Content.LoadIntoBufferAsync()).Wait(); // else the frames could run past the time limit while a long one still comes
        var seconds = answer.Headers.TryGetValues(Mischief.WaitHeader, out var wait) ? float.Parse(wait.First(), CultureInfo.InvariantCulture) : NextLag();
        if (seconds == 0) return Task.FromResult(answer);
        var later = new TaskCompletionSource<HttpResponseMessage>();
        if (seconds < 0) return later.Task;
        OnTheWay++;
        Tween.Delay(seconds, () => Deliver(later, answer)).InRealTime();
        return later.Task;
    }

    /// <summary>Without the test runner's context the game reads it at once, so it is there in the next frame however fast the frames go.</summary>
    void Deliver(TaskCompletionSource<HttpResponseMessage> waiting, HttpResponseMessage answer)
    {
        OnTheWay--;
        var reader = new Thread(() => waiting.TrySetResult(answer));
        reader.Start();
        reader.Join();
    }

    public override void Dispose()
    {
        base.Dispose();
        client.Dispose();
        if (ownsServer) Server.Dispose();
    }
}
