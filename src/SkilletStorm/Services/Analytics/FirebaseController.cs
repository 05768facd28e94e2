/*
 * Starts the analytics service and passes events, user properties and crash report keys on to it.
 * Initialize must succeed first: Introduce then sets firebaseInitialized and tells the services
 * who the player is. Until then events, properties and the user id are dropped, not kept, while
 * consent is passed on at any time. The SetLastLevel methods build differently marked level names
 * for one shared property.
 */
using System.Globalization;
using Hearthkit;

namespace SkilletStorm;

/// <summary>The way to the analytics service, to crash reports and to remote configuration.</summary>
public sealed partial class FirebaseController : SingletonTiny<FirebaseController>
{
    bool firebaseInitialized, firebaseIniting;

    /// <summary>How long the services took to start, in seconds.</summary>
    public static float initDuration { get; private set; }

    /// <summary>The server's addresses and settings; nothing before they were read.</summary>
    public APIServerCfg? apiServerCfg { get; set; }

    /// <summary>Starts the services once; until they run, all that is told to them is dropped. Only the first call is answered.</summary>
    public void Initialize(Action? onComplete)
    {
        // A call made while a start is under way, or after it succeeded, returns without calling
        // its onComplete.
        if (firebaseInitialized || firebaseIniting) return;
        firebaseIniting = true;
        // Wraps the present remote configuration before anything is fetched, so later reads go
        // through the server's version.
        if (App.HasServer) Services.RemoteConfig = new ServerRemoteConfig(Services.RemoteConfig);
        var start = Clock.Real;
        Services.Analytics.Start(instanceId =>
        {
            (firebaseIniting, initDuration) = (false, (float)(Clock.Real - start));
            // A null id means the start failed: firebaseInitialized stays false and events are
            // still dropped, yet onComplete runs so that the game can go on. As firebaseIniting is
            // false again, a later call may try once more.
            if (instanceId != null) Introduce(instanceId);
            onComplete?.Invoke();
        });
    }

    void Introduce(string instanceId)
    {
        // Has to come first, because SetUserProperty and SetUserId below do nothing while it is
        // false.
        firebaseInitialized = true;
        var (user, device) = (DataUtils.Key(DataLoginUtils.SyncUserId), DataLoginUtils.GetDeviceID());
        Services.CrashReports.User(user);
        Services.CrashReports.Key("user_id", user);
        Services.CrashReports.Key("device_id", device);
        SetUserProperty("DEVICE_ID", device);
        SetUserId();
        GameAnalyticManager.SetDeviceRamProperty();
        SetUserProperty("USER_DEVICE_INFO", DataLoginUtils.GetUserDeviceInfo());
        // ByteBrewController sends this id along with its events as user_pseudo_id.
        DataLoginUtils.FirebaseAppInstanceId = instanceId;
    }

    public bool IsFirebaseReady() => firebaseInitialized;

    public void SetUserId()
    {
        if (firebaseInitialized) Services.Analytics.User(DataUtils.Key(DataLoginUtils.SyncUserId));
    }

    /// <summary>One answer holds for all that the service asks about.</summary>
    public void SetConsent(bool consent) => Services.Analytics.SetConsent([.. Enum.GetValues<ConsentType>().Select(type => (type, consent))]);

    public void TrackEvent(string name)
    {
        if (firebaseInitialized) Services.Analytics.Event(name);
    }

    public void TrackEvent(string name, Dictionary<string, object?> values)
    {
        if (!firebaseInitialized) return;
        try
        {
            // Only int and double stay numbers; the rest become texts, so a float 1.5 goes out as
            // "1.5" and null as "". The conversion lies inside the try, so a failure there is
            // logged and does not reach the game.
            Services.Analytics.Event(name, values.ToDictionary(value => value.Key, value => value.Value is int or double ? value.Value : TextOf(value.Value)));
        }
        catch (Exception exception)
        {
            StageLog.Error("[FirebaseController] TrackEvent " + exception.Message);
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every device: 1.5 is never written
    /// "1,5".
    /// </summary>
    internal static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Crash reports carry it too.</summary>
    public void SetUserProperty(string name, string value)
    {
        if (!firebaseInitialized) return;
        Services.Analytics.Property(name, value);
        Services.CrashReports.Key(name, value);
    }

    public void SetLastLevelPlayed(int restaurant, int tier, int level) => SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, tier, level));

    public void SetLastLevelPlayedReplay(int restaurant, int tier, int level) =>
        SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, tier, level) + "_EL");

    /// <summary>
    /// Passes 99 in the tier's place, so the tier played does not show in the value.
    /// </summary>
    public void SetLastLevelPlayEventEndLess(int restaurant, int tier, int level) =>
        SetLastLevel(GameAnalyticManager.GetLevelFormat(restaurant, 99, level) + "_EL");

    public void SetLastLevelPlayedWorldTour(int restaurant, int tier, int level) =>
        SetLastLevel("WT_" + GameAnalyticManager.GetLevelFormat(restaurant, tier, level));

    /// <summary>
    /// All the variants write the same property, so the latest call replaces the one before; the
    /// prefix "WT_" and the suffix "_EL" keep the kinds apart.
    /// </summary>
    void SetLastLevel(string level) => SetUserProperty("LAST_LEVEL_PLAYED", level);
}
