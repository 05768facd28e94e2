using Hearthkit;

namespace SkilletStorm;

/// <summary>The way to the analytics service and to remote configuration.</summary>
public sealed partial class FirebaseController : SingletonTiny<FirebaseController>
{
    const string GlobalConfigKey = "REMOTE_GLOBAL_CONFIG_LIVE";

    bool isStarted;

    /// <summary>How long the services took to start, in seconds.</summary>
    public static float initDuration { get; private set; }

    public GlobalRemoteConfig globalRemoteConfig { get; private set; } = new();

    /// <summary>The server's addresses and settings; nothing before they were read.</summary>
    public APIServerCfg? apiServerCfg { get; set; }

    /// <summary>Starts the services once. Only the first call is answered.</summary>
    public void Initialize(Action? onComplete)
    {
        if (isStarted) return;
        isStarted = true;
        if (App.ServerUrl != "") Services.RemoteConfig = new ServerRemoteConfig(Services.RemoteConfig);
        var start = Clock.Real;
        Tween.Delay(0, () =>
        {
            initDuration = (float)(Clock.Real - start);
            GameAnalyticManager.SetDeviceRamProperty();
            onComplete?.Invoke();
        }).InRealTime();
    }

    /// <summary>Asks for the newest remote configuration and answers when it was read, also after a failure.</summary>
    public void FetchDataAsync(Action? onFetchDataComplete) => Services.RemoteConfig.Fetch(_ =>
    {
        globalRemoteConfig = Read<GlobalRemoteConfig>(GlobalConfigKey) ?? new();
        FetchApiTracking();
        GetPlayerCountry();
        onFetchDataComplete?.Invoke();
    });

    /// <summary>The value as a text, empty for an unknown key.</summary>
    public static string GetRemoteConfigValue(string key) => Services.RemoteConfig.Get(key);

    /// <summary>Asks the server once where the player is. Until then the country is unknown.</summary>
    public void GetPlayerCountry()
    {
        if (DataLoginUtils.PlayerCountryCode != "") return;
        APIHandler.SendPost(new APIGetCountry(), answer =>
        {
            if (answer is not APIGetCountryResult place || !place.IsSucessRequest()) return;
            if (place.country != "") DataLoginUtils.PlayerCountry = place.country;
            DataLoginUtils.PlayerCountryCode = place.countryCode;
        });
    }

    /// <summary>Whether analytics may know the player.</summary>
    public void SetConsent(bool consent) => SetUserProperty("ANALYTICS_CONSENT", consent ? "1" : "0");

    public void TrackEvent(string name) => Services.Analytics.Event(name);

    public void TrackEvent(string name, Dictionary<string, object?> values) => Services.Analytics.Event(name, values);

    public void SetUserProperty(string name, string value) => Services.Analytics.Property(name, value);

    public void SetLastLevelPlayed(int restaurant, int tier, int level) => SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, tier, level));

    public void SetLastLevelPlayedReplay(int restaurant, int tier, int level) =>
        SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, tier, level) + "_EL");

    public void SetLastLevelPlayEventEndLess(int restaurant, int tier, int level) =>
        SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, 99, level) + "_EL");

    public void SetLastLevelPlayedWorldTour(int restaurant, int tier, int level) =>
        SetLastLevel("WT_" + GameAnalyticManager.GetLevelFormat(restaurant, tier, level));

    static void SetLastLevel(string level) => Services.Analytics.Property("LAST_LEVEL_PLAYED", level);

    static T? Read<T>(string key) where T : class
    {
        var text = GetRemoteConfigValue(key);
        if (text == "") return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception exception)
        {
            StageLog.Error($"The remote configuration \"{key}\" cannot be read: {exception.Message}");
            return null;
        }
    }
}
