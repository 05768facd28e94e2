/*
 * Forwards events, user attributes, progress and ad income to Services.GameAnalytics. Events with
 * values pass through TrackEvent, which turns the values into texts and adds who the player is,
 * before NewCustomEvent sends them. The methods that carry values, progress or ad income check
 * IsReady themselves and drop the call when it is false; nothing is queued for later.
 */
namespace SkilletStorm;

/// <summary>The way to the second analytics service. Until it is ready, only bare names reach it.</summary>
public static class ByteBrewController
{
    const string GamePlayEvent = "GamePlay";

    static IGameAnalytics Service => Services.GameAnalytics;

    /// <summary>The ads that testers watch would spoil the figures.</summary>
    static bool CountsAds => Service.IsReady && !GameManager.IsTester;

    public static void Start()
    {
        Service.Start();
        SetCustomUserDataAttribute("app_version", App.Version);
    }

    public static string GetUserID() => Service.UserId;

    public static void SetCustomUserDataAttribute(string key, string value) => Service.Attribute(key, value);

    public static void TrackEvent(string name) => Service.Event(name);

    public static void TrackEvent(string name, Dictionary<string, object?>? values)
    {
        if (!Service.IsReady) return;
        // Builds a new dictionary, so the three keys added below never reach the caller's. They
        // replace values of the same name, and null values count as none.
        var texts = (values ?? []).ToDictionary(value => value.Key, value => FirebaseController.TextOf(value.Value));
        texts["server_user_id"] = DataUtils.Key(DataLoginUtils.SyncUserId);
        texts["user_pseudo_id"] = DataLoginUtils.FirebaseAppInstanceId;
        texts["is_test"] = GameManager.IsTester ? "1" : "0";
        NewCustomEvent(name, texts);
    }

    public static void NewCustomEvent(string name, Dictionary<string, string> values) => Service.Event(name, values);

    /// <summary>The state stays in the values.</summary>
    public static void TrackGamePlayEvent(GamePlayState state, Dictionary<string, object?> values)
    {
        if (!Service.IsReady) return;
        // Writes into the caller's own dictionary, but only when the service is ready, so callers
        // cannot count on finding the state there.
        values["state"] = state.ToString();
        TrackEvent(GamePlayEvent, values);
    }

    public static void TrackProgressionEvent(Progression type, string environment, string stage, string? value = null)
    {
        if (Service.IsReady) Service.Progress(type, environment, stage, value);
    }

    public static void TrackAdsVideo(string network, string unitName, string placement, double revenue)
    {
        if (CountsAds) Service.Ad(AdKind.Rewarded, network, unitName, placement, revenue);
    }

    public static void TrackInterstitialAds(string network, string unitName, string placement, double revenue)
    {
        if (CountsAds) Service.Ad(AdKind.Interstitial, network, unitName, placement, revenue);
    }

    public static void TrackAdsRevenue(AdFormat format, string placement, string network, string unitName, string location, double revenue)
    {
        // TrackEvent makes texts of these, so the format goes out by its name, such as
        // "RewardedVideo". As testers are stopped here, is_test is "0" in this event.
        if (CountsAds) TrackEvent("AdsRevenue", new()
        {
            ["adFormat"] = format, ["adProvider"] = network, ["adUnitName"] = unitName, ["adLocation"] = location, ["placement"] = placement,
            ["revenue"] = (float)revenue,
        });
    }
}
