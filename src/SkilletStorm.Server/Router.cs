namespace SkilletStorm.Server;

/// <summary>What one feature answers. Every class of this kind is found by itself.</summary>
public interface IRoutes
{
    void Map(Router router);
}

public sealed record Route(Func<Call, Reply> Answer, bool IsOpen);

/// <summary>Who answers which path.</summary>
public sealed class Router
{
    readonly Dictionary<string, Route> posts = [], gets = [];
    readonly Dictionary<string, Func<Call, Reply?>> events = [];

    /// <summary>A request of a player who is logged in: <see cref="Call.Account"/>.</summary>
    public void Post(string path, Func<Call, Reply> answer) => Add(posts, path, new(answer, false));

    /// <summary>A request of anybody, as the login itself.</summary>
    public void PostOpen(string path, Func<Call, Reply> answer) => Add(posts, path, new(answer, true));

    /// <summary>A file: "remote-config.json" lies at the server's address and this path. "files/" are all of that folder.</summary>
    public void Get(string path, Func<Call, Reply> answer) => Add(gets, path, new(answer, true));

    /// <summary>What a connected player says over the socket. The answer goes back as "NAME_result"; null says nothing.</summary>
    public void On(string name, Func<Call, Reply?> answer)
    {
        if (!events.TryAdd(name, answer)) throw new InvalidOperationException($"Two features hear \"{name}\"");
    }

    /// <summary>What happens by itself, as computer players who chat: runs about once a second.</summary>
    public void Often(Action<GameServer> step) => Steps.Add(step);

    internal List<Action<GameServer>> Steps { get; } = [];

    internal IEnumerable<string> Posts => posts.Keys;

    internal Func<Call, Reply?>? FindEvent(string name) => events.GetValueOrDefault(name);

    internal Route? FindPost(string path) => posts.GetValueOrDefault(path);

    internal Route? FindGet(string path) => gets.GetValueOrDefault(path) ?? gets.GetValueOrDefault(path[..(path.IndexOf('/') + 1)]);

    static void Add(Dictionary<string, Route> routes, string path, Route route)
    {
        if (!routes.TryAdd(path, route)) throw new InvalidOperationException($"Two features answer \"{path}\"");
    }
}
