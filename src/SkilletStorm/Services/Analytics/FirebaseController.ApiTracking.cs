namespace SkilletStorm;

// Which requests to the server the analytics hear of. What was read last holds until there is something newer, also over a restart.
public sealed partial class FirebaseController
{
    const string ApiTrackingKey = "api_config_LIVE", KeptApiTrackingKey = "remote_api_config";

    public static APIServerCfg? apiServerTracking { get; private set; }

    static FirebaseController() => StageHost.Stopped += () => apiServerTracking = null;

    /// <summary>Takes what was kept from an earlier run.</summary>
    public static void ParseAPITracking() => TakeApiTracking(Settings.GetText(KeptApiTrackingKey));

    static void FetchApiTracking()
    {
        var text = GetRemoteConfigValue(ApiTrackingKey);
        if (!TakeApiTracking(text)) ParseAPITracking();
        else if (text != "") Settings.Set(KeptApiTrackingKey, text);
    }

    static bool TakeApiTracking(string text)
    {
        if (text == "") return true;
        try
        {
            apiServerTracking = Json.Read<APIServerCfg>(text);
            return true;
        }
        catch (System.Text.Json.JsonException exception)
        {
            StageLog.Error("ParseAPITracking : " + exception.Message);
            return false;
        }
    }
}
