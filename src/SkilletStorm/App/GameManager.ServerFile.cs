namespace SkilletStorm;

/// <summary>The server's addresses come in an enciphered file that is kept for the next start.</summary>
public sealed partial class GameManager
{
    const string SERVER_CONFIG_FILE_NAME = "utc_config.json";

    static string ServerFile => Path.Combine(Files.Data, SERVER_CONFIG_FILE_NAME);

    /// <summary>A missing or damaged file leaves the settings as they are.</summary>
    public static void ParseRemoteServerFile() => TryServerFile(() =>
    {
        if (!File.Exists(ServerFile) || ReadServerFile(File.ReadAllText(ServerFile)) is not { } config) return;
        FirebaseController.Instance.apiServerCfg = config;
        APIConstants.InitAPIServerCfg();
    });

    public void FetchRemoteServerFile()
    {
        var address = GameConfigManager.IsInstanced ? GameConfigManager.Instance.tableGlobal?.server_config_file : null;
        if (!string.IsNullOrEmpty(address)) Run(Fetch(address));

        static System.Collections.IEnumerator Fetch(string address)
        {
            using var call = WebCall.Get(address).Header("Accept", "application/json").Limit(APIConstants.DEFAULT_TIME_OUT).Send();
            yield return call;
            if (call.Error != null || call.Status != 200) yield break;
            // A hotel's network answers with a page of its own, which must not replace the good file.
            TryServerFile(() =>
            {
                if (ReadServerFile(call.Text) == null) return;
                File.WriteAllText(ServerFile, call.Text);
                ParseRemoteServerFile();
            });
        }
    }

    static APIServerCfg? ReadServerFile(string text) => text == "" ? null : Json.Read<APIServerCfg>(EncryptUtils.DecryptStringDefault(text));

    static void TryServerFile(Action use)
    {
        try { use(); }
        catch (Exception e) { StageLog.Warning($"{SERVER_CONFIG_FILE_NAME} cannot be used: {e.Message}"); }
    }
}
