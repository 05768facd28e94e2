using System.Collections;

namespace SkilletStorm.Desktop;

/// <summary>The server that the player named. A game that does not find it looks broken, because it has no events.</summary>
static class ServerElsewhere
{
    const float Patience = 10;

    /// <summary>Tells on the console when nobody is there, or somebody else.</summary>
    public static IEnumerator LookFor()
    {
        yield return null; // the first frame has the machine to itself
        using var call = WebCall.Get(App.ServerUrl + "/remote-config.json").Limit(Patience).Send();
        yield return call;
        if (call.Error != null) Console.Error.WriteLine($"No server answers at {App.ServerUrl} yet.");
    }
}
