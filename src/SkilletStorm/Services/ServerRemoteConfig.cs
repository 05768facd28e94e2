using System.Collections;

namespace SkilletStorm;

/// <summary>Remote configuration out of a file of the game's server. What it does not name, or all when it is not there, comes from the build.</summary>
sealed class ServerRemoteConfig(IRemoteConfig build) : IRemoteConfig
{
    /// <summary>The start goes on without a server that takes longer.</summary>
    const float Patience = 4;

    Dictionary<string, string> values = [];

    public string Get(string key) => values.GetValueOrDefault(key) ?? build.Get(key);

    public void Fetch(Action<bool> answer) => DownloadCoroutineRunner.Instance.Run(Ask(answer));

    IEnumerator Ask(Action<bool> answer)
    {
        using var call = WebCall.Get(App.ServerUrl + "/remote-config.json").Limit(Patience).Send();
        yield return call;
        try
        {
            if (call.Error == null) values = Json.Read<Dictionary<string, string>>(call.Text) ?? [];
        }
        catch (Exception e)
        {
            StageLog.Warning("The remote configuration cannot be read: " + e.Message);
        }
        answer(call.Error == null);
    }
}
