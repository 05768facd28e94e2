using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace SkilletStorm.Server;

/// <summary>
/// The web server, on the loopback address. It has no host around it: that would take the game's signals, read settings from its folder and
/// its environment, and cost memory.
/// </summary>
sealed class Listener : IHttpApplication<HttpContext>, IDisposable
{
    public const int LongestBody = 8 << 20;

    readonly KestrelServer kestrel;
    readonly WebSocketMiddleware answers;

    public Listener(int port, RequestDelegate handle)
    {
        var options = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LongestBody } };
        options.Listen(IPAddress.Loopback, port, listen => listen.Protocols = HttpProtocols.Http1);
        var silent = NullLoggerFactory.Instance;
        answers = new(handle, Options.Create(new WebSocketOptions()), silent);
        kestrel = new(Options.Create(options), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), silent), silent);
        Task.Run(() => kestrel.StartAsync(this, CancellationToken.None)).GetAwaiter().GetResult();
        Address = kestrel.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.First();
    }

    public string Address { get; }

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context)
    {
        if (!IsFromWebPage(context.Request)) return answers.Invoke(context);
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    /// <summary>A browser names the page that sends, or the page's own host where its name was turned to this machine. The game does neither.</summary>
    static bool IsFromWebPage(HttpRequest request) => request.Headers.Origin.Count > 0 || request.Host.Host is not ("127.0.0.1" or "localhost");

    public void DisposeContext(HttpContext context, Exception? exception) { }

    public void Dispose() => Task.Run(kestrel.Dispose).GetAwaiter().GetResult();
}
