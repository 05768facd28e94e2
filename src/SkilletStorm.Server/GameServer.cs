using System.Globalization;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace SkilletStorm.Server;

/// <summary>A small game server on this machine. Each feature answers in a file of its own, see <see cref="IRoutes"/>.</summary>
public sealed class GameServer : IDisposable
{
    const int CannotWrite = 503;

    /// <summary>All events are counted from the day before.</summary>
    internal static readonly DateTime Earliest = new(2024, 1, 2, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>By so much a computer may correct its clock.</summary>
    static readonly TimeSpan clockChange = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly Store store;
    readonly Listener listener;
    readonly Mischief? mischief;
    States shared;
    Timer? steps;
    bool isClosed;

    /// <summary>For a test, which moves its time and fills its shelf.</summary>
    /// <param name="data">Where the players are kept; without it they are gone at the end.</param>
    public GameServer(string? data = null) : this(data, 0, null, new FileShelf(), new Mischief())
    {
    }

    /// <summary>For players: with the files of the build, and with time that goes by itself.</summary>
    /// <param name="port">0 takes a free one.</param>
    /// <param name="url">How games know it, where that is not its address.</param>
    public static GameServer Start(string? data, int port = 0, string? url = null)
    {
        var files = new FileShelf();
        files.AddShipped();
        var server = new GameServer(data, port, url, files, null) { Locale = Stage.SystemLocale.Name };
        server.steps = new(_ => server.Step(), null, 1000, 1000);
        return server;
    }

    GameServer(string? data, int port, string? url, FileShelf files, Mischief? mischief)
    {
        (store, Files, this.mischief, Tokens, Sockets) = (new(data), files, mischief, new(this), new(this));
        foreach (var type in typeof(GameServer).Assembly.GetTypes())
            if (type.IsClass && type.IsAssignableTo(typeof(IRoutes)))
                ((IRoutes)Activator.CreateInstance(type)!).Map(Router);
        Empty();
        try
        {
            SetAside = store.Read(Load);
            if (SetAside != null) Empty();
            listener = new(port, Handle);
        }
        catch
        {
            store.Dispose();
            throw;
        }
        Url = url ?? Address;
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(shared), nameof(Accounts))]
    void Empty() => Accounts = new(store, shared = new(store, 0));

    void Load(Row row)
    {
        if (row.Owner == 0) shared.Add(row);
        else Accounts.Load(row);
    }

    /// <summary>Where it listens: "http://127.0.0.1:PORT", without a slash at the end.</summary>
    public string Address => listener.Address;
    /// <summary>How the addresses of its files begin.</summary>
    public string Url { get; }
    /// <summary>Where its damaged file lies now, if it had to begin without players.</summary>
    public string? SetAside { get; }
    public Router Router { get; } = new();
    public Sockets Sockets { get; }
    public Accounts Accounts { get; private set; }
    public Tokens Tokens { get; }
    /// <summary>What the game can download.</summary>
    public FileShelf Files { get; }
    /// <summary>Of the machine where everybody plays, as "pt-BR" or "pt_BR.UTF-8". It tells their country.</summary>
    public string Locale { get; set; } = "";
    /// <summary>What tests make it do wrong.</summary>
    public Mischief Mischief => mischief ?? throw new InvalidOperationException("A server for players makes no mischief");
    /// <summary>Tests give it the time of their stage.</summary>
    public Func<DateTime> Clock { get; set; } = () => DateTime.UtcNow;
    public DateTime Now => Clock() is var now && now > Earliest ? now : Earliest;

    /// <summary>
    /// Whether something that was set for a later time, as the end of a race or an answer from support, is still to come. If more is left than
    /// the whole wait, the computer's clock was ahead when the time was set and has been put right since. Then the wait is over, or it could last for years.
    /// </summary>
    internal bool IsWaiting(DateTime until, TimeSpan longest) => until > Now && until <= Now + longest + clockChange;

    /// <summary>What belongs to all players, as the present event: one record of each type, kept with the players.</summary>
    public T State<T>() where T : class, new() => shared.Get<T>();

    /// <summary>The last requests, for tests.</summary>
    public List<Call> Heard(string path)
    {
        lock (gate) return Mischief.Heard(path);
    }

    /// <summary>Runs between two requests: for what does not come from one, such as the test itself.</summary>
    public void Do(Action action)
    {
        lock (gate)
        {
            if (isClosed) return;
            action();
            store.Commit();
        }
    }

    /// <summary>Lets happen what happens by itself, about once a second.</summary>
    public void Step() => Do(() =>
    {
        Sockets.SendLate();
        foreach (var step in Router.Steps)
        {
            try { step(this); }
            // It must not take the game along. A test is to fail.
            catch (Exception e) when (mischief == null) { Console.Error.WriteLine(e); }
        }
    });

    async Task Handle(HttpContext context)
    {
        if (context.WebSockets.IsWebSocketRequest && context.Request.Path.StartsWithSegments("/socket.io"))
        {
            await Sockets.Serve(context);
            return;
        }
        var reply = await Answer(context.Request);
        context.Response.StatusCode = reply.HttpStatus;
        if (reply.Wait != 0) context.Response.Headers[Mischief.WaitHeader] = reply.Wait.ToString(CultureInfo.InvariantCulture);
        var body = reply.Body;
        context.Response.ContentType = reply.Kind;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body);
    }

    async Task<Reply> Answer(HttpRequest request)
    {
        var path = request.Path.Value!.TrimStart('/');
        if (HttpMethods.IsGet(request.Method)) return Answer(new Call(this, path, request.Query.ToDictionary(q => q.Key, q => q.Value.ToString())), Router.FindGet(path));
        if (!request.HasFormContentType || !path.StartsWith("api/", StringComparison.Ordinal)) return Reply.Http(404);
        path = path["api/".Length..];
        IFormCollection form;
        try { form = await request.ReadFormAsync(new FormOptions { ValueLengthLimit = Listener.LongestBody, BufferBodyLengthLimit = Listener.LongestBody }); }
        catch (Exception e) when (e is InvalidDataException or IOException or NotSupportedException) { return Reply.Http(400); }
        var bearer = request.Headers.Authorization.ToString();
        return Answer(new Call(this, path, form.ToDictionary(f => f.Key, f => f.Value.ToString()))
        {
            Token = bearer.StartsWith("Bearer ", StringComparison.Ordinal) ? bearer["Bearer ".Length..].Trim() : "",
        }, Router.FindPost(path));
    }

    /// <summary>One request after the other, so that no feature has to think of two at once.</summary>
    Reply Answer(Call call, Route? route)
    {
        lock (gate)
        {
            if (isClosed) return Reply.Http(CannotWrite);
            Remember(call);
            var reply = WithMischief(call, () => Answered(call, route));
            reply.Write(); // the next request may change the records in it
            return reply;
        }
    }

    internal Reply WithMischief(Call call, Func<Reply> answer) => mischief == null ? answer() : mischief.Change(call, answer);

    internal void Remember(Call call) => mischief?.Remember(call);

    Reply Answered(Call call, Route? route) => route == null ? call.Token == null ? Reply.Http(404) : Reply.Refuse(404)
        : Guarded(call, () => route.IsOpen ? route.Answer(call) : !Tokens.Check(call) ? Reply.Http(401)
            : Files.Newcomers.IsTooEarly(call) ? Reply.Refuse(404) : route.Answer(call));

    /// <summary>What a request did is on disk before it is answered. While the disk takes nothing, no request does anything.</summary>
    internal Reply Guarded(Call call, Func<Reply> answer)
    {
        if (store.IsBehind && !store.Commit()) return Reply.Http(CannotWrite);
        Reply reply;
        try { reply = call.Refusal ?? answer(); }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException) { reply = Reply.Refuse(400, msg: e.Message); }
        catch (Exception e)
        {
            // The author of a route wants to see it; a player's game only hears that it went wrong.
            Console.Error.WriteLine($"{call.Path}: {e}");
            reply = Reply.Http(500);
        }
        return store.Commit() ? reply : Reply.Http(CannotWrite);
    }

    public void Dispose()
    {
        steps?.Dispose();
        Do(() =>
        {
            Sockets.Cut();
            isClosed = true;
        });
        listener.Dispose();
        store.Dispose();
    }
}
