using Hearthkit;

namespace SkilletStorm;

/// <summary>The way to the analytics service and to remote configuration.</summary>
public sealed partial class FirebaseController : SingletonTiny<FirebaseController>
{
    bool isStarted;

    /// <summary>How long the services took to start, in seconds.</summary>
    public static float initDuration { get; private set; }

    /// <summary>The server's addresses and settings; nothing before they were read.</summary>
    public APIServerCfg? apiServerCfg { get; set; }

    /// <summary>Starts the services once. Only the first call is answered.</summary>
    public void Initialize(Action? onComplete)
    {
        if (isStarted) return;
        isStarted = true;
        if (App.HasServer) Services.RemoteConfig = new ServerRemoteConfig(Services.RemoteConfig);
        var start = Clock.Real;
        Tween.Delay(0, () =>
        {
            initDuration = (float)(Clock.Real - start);
            Services.Analytics.User(DataUtils.Key(DataLoginUtils.SyncUserId));
            SetUserProperty("DEVICE_ID", DataLoginUtils.GetDeviceID());
            GameAnalyticManager.SetDeviceRamProperty();
            onComplete?.Invoke();
        }).InRealTime();
    }

    /// <summary>Asks the server once where the player is. Until then the country is unknown.</summary>
    public void GetPlayerCountry()
    {
        if (DataLoginUtils.PlayerCountryCode != "") return;
        APIHandler.SendPost(new APIGetCountry(), answer =>
        {
            if (answer is not APIGetCountryResult place || !place.IsSucessRequest()) return;
            if (place.country != "") DataLoginUtils.PlayerCountry = place.country;
            DataLoginUtils.PlayerCountryCode = place.countryCode;
            if (place.city != "") DataLoginUtils.PlayerCity = place.city;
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
}
