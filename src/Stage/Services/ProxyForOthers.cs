using System.Net;

namespace Stage;

/// <summary>A proxy that the player's environment names cannot reach this machine, where the game's server runs.</summary>
sealed class ProxyForOthers(IWebProxy proxy) : IWebProxy
{
    public ICredentials? Credentials { get => proxy.Credentials; set => proxy.Credentials = value; }
    public Uri? GetProxy(Uri destination) => proxy.GetProxy(destination);
    public bool IsBypassed(Uri host) => host.IsLoopback || proxy.IsBypassed(host);
}
