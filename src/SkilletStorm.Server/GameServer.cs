using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.Logging;

namespace SkilletStorm.Server;

/// <summary>A small game server on this machine. Each feature answers in a file of its own, see <see cref="IRoutes"/>.</summary>
public sealed class GameServer : IDisposable
{
    const int LongestBody = 8 << 20;

    readonly Lock gate = new();
    readonly WebApplication web;
    readonly Store store;
    readonly Queue<Call> heard = [];

    /// <param name="port">0 takes a free one.</param>
    /// <param name="data">Where the players are kept; without it they are gone at the end.</param>
    public GameServer(int port = 0, string? data = null)
    {
        store = new Store(this, data);
        Sockets = new Sockets(this);
        foreach (var type in typeof(GameServer).Assembly.GetTypes())
            if (type.IsClass && type.IsAssignableTo(typeof(IRoutes)))
                ((IRoutes)Activator.CreateInstance(type)!).Map(Router);

        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ApplicationName = typeof(GameServer).Assembly.GetName().Name });
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, port);
            kestrel.Limits.MaxRequestBodySize = LongestBody;
            kestrel.AddServerHeader = false;
        });
        web = builder.Build();
        web.UseWebSockets();
        web.Run(Handle);
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
        Url = web.Urls.First();
    }

    /// <summary>"http://127.0.0.1:PORT", without a slash at the end.</summary>
    public string Url { get; }
    public Router Router { get; } = new();
    public Sockets Sockets { get; }
    public Accounts Accounts => store.Accounts;
    public Tokens Tokens => store.Tokens;
    /// <summary>What the game can download.</summary>
    public FileShelf Files { get; } = new();
    /// <summary>What tests make it do wrong.</summary>
    public Mischief Mischief { get; } = new();
    /// <summary>Tests give it the time of their stage.</summary>
    public Func<DateTime> Clock { get; set; } = () => DateTime.UtcNow;
    public DateTime Now => Clock();

    /// <summary>What belongs to all players, as the present event: one record of each type, kept with the players.</summary>
    public T State<T>() where T : class, new() => store.Shared.Get<T>();

    /// <summary>The last requests, for tests.</summary>
    public List<Call> Heard(string path)
    {
        lock (gate) return [.. heard.Where(call => call.Path == path)];
    }

    /// <summary>Runs between two requests: for what does not come from one, such as the test itself.</summary>
    public void Do(Action action)
    {
        lock (gate) action();
    }

    /// <summary>Lets happen what happens by itself, about once a second.</summary>
    public void Step() => Do(() =>
    {
        foreach (var step in Router.Steps) step(this);
    });

    async Task Handle(HttpContext context)
    {
        if (context.WebSockets.IsWebSocketRequest && context.Request.Path.StartsWithSegments("/socket.io"))
        {
            await Sockets.Serve(context);
            return;
        }
        var request = context.Request;
        var path = request.Path.Value!.TrimStart('/');
        Reply reply;
        if (HttpMethods.IsGet(request.Method)) reply = Answer(new Call(this, path, request.Query.ToDictionary(q => q.Key, q => q.Value.ToString())), Router.FindGet(path));
        else if (!request.HasFormContentType || !path.StartsWith("api/", StringComparison.Ordinal)) reply = Reply.Http(404);
        else
        {
            path = path["api/".Length..];
            var form = await request.ReadFormAsync(new FormOptions { ValueLengthLimit = LongestBody, BufferBodyLengthLimit = LongestBody });
            var bearer = request.Headers.Authorization.ToString();
            reply = Answer(new Call(this, path, form.ToDictionary(f => f.Key, f => f.Value.ToString()))
            {
                Token = bearer.StartsWith("Bearer ", StringComparison.Ordinal) ? bearer["Bearer ".Length..].Trim() : "",
            }, Router.FindPost(path));
        }
        context.Response.StatusCode = reply.HttpStatus;
        if (reply.Wait != 0) context.Response.Headers[Mischief.WaitHeader] = reply.Wait.ToString(System.Globalization.CultureInfo.InvariantCulture);
        var body = reply.Body();
        context.Response.ContentType = reply.Kind;
        context.Response.ContentLength = body.Length;
        await context.Response.Body.WriteAsync(body);
    }

    /// <summary>One request after the other, so that no feature has to think of two at once.</summary>
    Reply Answer(Call call, Route? route)
    {
        lock (gate)
        {
            Remember(call);
            return Guarded(call, () => Mischief.Change(call, () => Answered(call, route)));
        }
    }

    internal void Remember(Call call)
    {
        heard.Enqueue(call);
        if (heard.Count > 1000) heard.Dequeue();
    }

    internal Reply Guarded(Call call, Func<Reply> answer)
    {
        try { return answer(); }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException) { return Reply.Refuse(400, msg: e.Message); }
        catch (Exception e)
        {
            // The author of a route wants to see it; a player's game only hears that it went wrong.
            Console.Error.WriteLine($"{call.Path}: {e}");
            return Reply.Http(500);
        }
        finally { store.Changed(); }
    }

    Reply Answered(Call call, Route? route)
    {
        if (route == null) return call.Token == null ? Reply.Http(404) : Reply.Refuse(404);
        if (!route.IsOpen && !Tokens.Check(call)) return Reply.Http(401);
        return route.Answer(call);
    }

    public void Dispose()
    {
        Do(Sockets.Cut);
        Task.Run(() => web.StopAsync(new CancellationToken(true))).GetAwaiter().GetResult();
        ((IDisposable)web).Dispose();
        store.Dispose();
    }
}
