namespace Stage;

/// <summary>
/// The server inside the program. Its port is another at every start, while addresses are kept in manifests and name cached files. So the game
/// knows it by one address that never changes, and the real one is put in on the way out.
/// </summary>
public static class OwnServer
{
    /// <summary>Nobody can listen at port 0.</summary>
    public const string Address = "http://127.0.0.1:0";

    /// <summary>The address as it can be reached, when the server has started. Any other address stays as it is.</summary>
    public static async Task<string> Reach(string url) => StageHost.Setup.OwnServer is { } real && url.StartsWith(Address + "/", StringComparison.Ordinal)
        ? await real.ConfigureAwait(false) + url[Address.Length..]
        : url;
}
