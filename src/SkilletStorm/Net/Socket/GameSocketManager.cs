using System.Text.Json;

namespace SkilletStorm;

/// <summary>
/// The one connection over which the server speaks unasked. It is made after a login and comes back by itself; each time, the player
/// is introduced anew, then the features listen again and what had to wait is sent.
/// </summary>
public sealed partial class GameSocketManager : SingletonPersistent<GameSocketManager>
{
    const string Hello = "user_connect_socket", HelloAnswer = Hello + "_result", Goodbye = "user_disconnect_socket";
    const int TokenExpired = 401;

    readonly List<ISocketSession> sessions;
    readonly Queue<(int Account, string Name, string Data)> emitQueues = [];
    readonly Dictionary<string, Action<JsonElement>> handlers = [];
    IGameSocket? socket;
    bool isRenewed;

    /// <summary>Who was introduced last. What is said to him, or by him, ends with his account.</summary>
    int account;

    public static event Action? onSocketConnected;
    public static event Action? onSocketDisconnected;
    public static event Action? onSocketError;

    /// <summary>Makes the connection to an address. Tests have one that takes no real time.</summary>
    internal static Func<string, IGameSocket> NewSocket { get; set; } = Real;

    static GameSocketManager() => StageHost.Stopped += () => (onSocketConnected, onSocketDisconnected, onSocketError, NewSocket) = (null, null, null, Real);

    static GameSocket Real(string address) => new(address);

    public GameSocketManager() => sessions = [SocialSocketService];

    public SocialSocketService SocialSocketService { get; } = new();

    /// <summary>The server knows the player on this connection.</summary>
    public bool IsConnected { get => field && account == APIHandler.Account; private set; }

    protected override void OnFirstFrame()
    {
        EventManager.onBeforeLoginEvent += DisconnectSocket;
        EventManager.onAfterLoginEvent += OnAfterLogin;
        EventManager.onBeforeChooseDataEvent += OnBeforeChooseData;
        EventManager.onAfterChooseDataEvent += InitSocket;
        EventManager.onTeamDataEvent += OnTeamData;
    }

    protected override void OnDestroyed()
    {
        CloseSocket();
        EventManager.onBeforeLoginEvent -= DisconnectSocket;
        EventManager.onAfterLoginEvent -= OnAfterLogin;
        EventManager.onBeforeChooseDataEvent -= OnBeforeChooseData;
        EventManager.onAfterChooseDataEvent -= InitSocket;
        EventManager.onTeamDataEvent -= OnTeamData;
    }

    /// <summary>A feature joins for good.</summary>
    public void Add(ISocketSession session)
    {
        sessions.Add(session);
        if (!IsConnected) return;
        session.Subscribe();
        session.OnUserConnected();
    }

    /// <summary>Hears an event of the server as a <see cref="GameSocketResultData{T}"/>, on the main thread.</summary>
    public void On<T>(string eventName, Action<GameSocketResultData<T>> handler) => handlers[eventName] = answer =>
    {
        GameSocketResultData<T>? result = null;
        try
        {
            if (HasData(answer)) result = Json.Read<GameSocketResultData<T>>(answer.GetRawText());
            else if (answer.ValueKind == JsonValueKind.Object && Json.Read<GameSocketResultData>(answer.GetRawText()) is { } bare)
                result = new() { status = bare.status, msg = bare.msg };
        }
        catch (JsonException exception)
        {
            StageLog.Error($"{eventName} : {exception.Message}");
        }
        handler(result ?? new());
    };

    /// <summary>The server writes {} for nothing.</summary>
    static bool HasData(JsonElement answer) => answer.ValueKind == JsonValueKind.Object && answer.TryGetProperty("data", out var data)
        && (data.ValueKind != JsonValueKind.Object || data.GetPropertyCount() > 0);

    public void Off(string eventName) => handlers.Remove(eventName);

    /// <summary>A new connection in place of the old one.</summary>
    public void InitSocket()
    {
        CloseSocket();
        // A server that has not started yet has logged nobody in.
        if (OwnServer.Reach(APIConstants.API_SOCKET_URL) is not { IsCompletedSuccessfully: true, Result: { Length: > 0 } address }) return;
        isRenewed = false;
        socket = NewSocket(address);
        socket.Connected += Introduce;
        socket.Disconnected += () =>
        {
            IsConnected = false;
            onSocketDisconnected?.Invoke();
        };
        socket.Failed += () => onSocketError?.Invoke();
        socket.Heard += Hear;
        socket.Open();
    }

    public void CloseSocket()
    {
        socket?.Dispose();
        socket = null;
        IsConnected = false;
    }

    /// <summary>Tells a player's team that the player leaves. The connection stays.</summary>
    public void DisconnectSocket()
    {
        if (SocialManager.GetMyTeamData() == null) return;
        EmitSocket(Goodbye, Json.Write(new
        {
            login_type = DataLoginUtils.SyncLoginType, username = DataLoginUtils.SyncUserName, user_id = DataLoginUtils.SyncUserId,
            device_id = DataLoginUtils.GetDeviceID(),
        }));
    }

    /// <summary>Nobody hears the server until the player is introduced again.</summary>
    public void ShutDownAllEvents() => handlers.Clear();

    /// <summary>Lost while there is no connection.</summary>
    /// <param name="eventData">A record as JSON.</param>
    public void EmitSocket(string eventName, string eventData) => socket?.Emit(eventName, eventData);

    /// <summary>Waits for the connection if there is none.</summary>
    public void EmitIfConnectOrQueue(string eventName, string eventData)
    {
        var waiting = (APIHandler.Account, eventName, eventData);
        if (IsConnected) socket!.Emit(eventName, eventData, () => emitQueues.Enqueue(waiting));
        else emitQueues.Enqueue(waiting);
    }

    void OnAfterLogin(APIResultBase? result, bool loginCloud)
    {
        if (result?.IsSucessRequest() == true) InitSocket();
    }

    void OnTeamData(TeamData? before, TeamData? now) => SocialSocketService.NeedJoinOrLeaveTopic();

    void OnBeforeChooseData()
    {
        DisconnectSocket();
        ShutDownAllEvents();
    }

    void Introduce()
    {
        account = APIHandler.Account;
        EmitSocket(Hello, Json.Write(new
        {
            login_type = DataLoginUtils.SyncLoginType, username = DataLoginUtils.GetUserName(), user_id = DataLoginUtils.SyncUserId,
            device_id = DataLoginUtils.GetDeviceID(), client_type = App.SystemName, client_version = App.Version,
            token = DataLoginUtils.Token, // anybody can name a user
        }));
        onSocketConnected?.Invoke();
    }

    void Hear(string eventName, JsonElement answer)
    {
        if (account != APIHandler.Account) return;
        if (eventName == HelloAnswer) OnUserConnectSocketResult(answer.TryGetProperty("status", out var status) && status.TryGetInt32(out var code) ? code : -1);
        else if (handlers.TryGetValue(eventName, out var handler)) handler(answer);
    }

    void OnUserConnectSocketResult(int status)
    {
        if (status == TokenExpired && !isRenewed)
        {
            isRenewed = true;
            APIHandler.SendPost(new APIRefreshToken(), answer =>
            {
                if (answer.IsSucessRequest()) Introduce();
            });
            return;
        }
        if (status != 0)
        {
            StageLog.Warning($"The server does not know the player on the socket: {status}");
            return;
        }
        (IsConnected, isRenewed) = (true, false);
        foreach (var session in sessions)
        {
            session.Unsubscribe();
            session.Subscribe();
        }
        SocialSocketService.NeedJoinOrLeaveTopic(); // what waited is answered in the team's room
        for (var waiting = emitQueues.Count; waiting > 0; waiting--)
        {
            var (sender, name, data) = emitQueues.Dequeue();
            if (sender == account) EmitIfConnectOrQueue(name, data);
        }
        foreach (var session in sessions) session.OnUserConnected();
    }
}
