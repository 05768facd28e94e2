namespace SkilletStorm;

/// <summary>A race's side of the connection to the server. What it says without a connection is lost: the next one asks anew.</summary>
public abstract class RaceSocket<T> : ISocketSession where T : RaceSocket<T>, new()
{
    static GameSocketManager? joined;

    static RaceSocket() => StageHost.Stopped += () => joined = null;

    public static T Instance { get; } = new();

    protected static GameSocketManager? Server => GameSocketManager.IsInstanced ? GameSocketManager.Instance : null;

    /// <summary>From now on it hears the server.</summary>
    public static void Join()
    {
        if (Server == null || joined == Server) return;
        joined = Server;
        joined.Add(Instance);
    }

    public bool IsSocketActive() => Server?.IsConnected == true;

    public abstract void Subscribe();

    public abstract void Unsubscribe();

    public abstract void OnUserConnected();

    protected static void Emit(string command, int event_id, params ReadOnlySpan<(string Name, string? Value)> more)
    {
        OrderedDictionary<string, object?> values = new()
        {
            ["login_type"] = DataLoginUtils.SyncLoginType, ["username"] = DataLoginUtils.SyncUserName, ["user_id"] = DataLoginUtils.SyncUserId,
            ["device_id"] = DataLoginUtils.GetDeviceID(), ["event_id"] = event_id,
        };
        foreach (var (name, value) in more) values[name] = value;
        Server?.EmitSocket(command, Json.Write(values));
    }
}
