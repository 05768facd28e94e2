/*
 * Fetches remote configuration and spreads its values over the ad settings, the API tracking and
 * GlobalRemoteConfig. FetchDataAsync lets the service's answer race a time limit, and whichever
 * comes first runs OnFetchDataComplete and then the caller's callback, which therefore sees the
 * new values. Read turns a key's text into an object or null, and the code that takes the values
 * treats null as nothing to change.
 */
using System.Text.Json;

namespace SkilletStorm;

// What remote configuration sets. A key that is missing or damaged leaves everything as it was.
public sealed partial class FirebaseController
{
    const string GlobalConfigKey = "REMOTE_GLOBAL_CONFIG_LIVE";

    /// <summary>The start goes on after so many seconds, whatever the service does.</summary>
    const float MAX_FIREBASE_INITIALIZE_TIME = 10;

    bool firebaseFetchCompleted;

    public GlobalRemoteConfig GlobalRemoteConfig { get; private set; } = new();

    /// <summary>The value as a text, empty for an unknown key.</summary>
    public static string GetRemoteConfigValue(string key) => Services.RemoteConfig.Get(key);

    /// <summary>Asks for the newest remote configuration and answers once when it was read, also after a failure.</summary>
    public void FetchDataAsync(Action? onFetchDataComplete)
    {
        Tween? limit = null;
        // Set before Fetch is called, so that Complete has a timer to kill even if the service
        // answers at once.
        limit = Tween.Delay(MAX_FIREBASE_INITIALIZE_TIME, Complete).InRealTime();
        Services.RemoteConfig.Fetch(_ => Complete());

        void Complete()
        {
            // The loser of the race stops here, so an answer after the 10 seconds is not applied.
            // The flag stays set for the life of the instance.
            if (firebaseFetchCompleted) return;
            firebaseFetchCompleted = true;
            limit.Kill();
            OnFetchDataComplete();
            onFetchDataComplete?.Invoke();
        }
    }

    void OnFetchDataComplete()
    {
        GetPlayerCountry();
        if (GameConfigManager.IsInstanced) TakeAdsConfig(GameConfigManager.Instance.adsConfig);
        FetchApiTracking();
        // Falls back to an object with default values, so the property is never null.
        GlobalRemoteConfig = Read<GlobalRemoteConfig>(GlobalConfigKey) ?? new();
    }

    static void TakeAdsConfig(TableAds ads)
    {
        if (Read<Dictionary<string, string>>("config_ads_android") is { } units)
        {
            if (units.GetValueOrDefault("interstitial") is { Length: > 0 } interstitial) ads.KEY_INTERSTITIAL = interstitial;
            if (units.GetValueOrDefault("reward_video") is { Length: > 0 } video) ads.KEY_REWARDED_VIDEO = video;
        }
        // Only the names present change a setting: {"min_level": 12} sets the first and leaves the
        // other three. A text that cannot be read counts as an empty group.
        var condition = Numbers("InterstitialCondition");
        Take(condition, "min_level", ref ads.InterstitialCondition_min_level);
        Take(condition, "min_seconds", ref ads.InterstitialCondition_min_seconds);
        Take(condition, "default_can_show", ref ads.InterstitialCondition_default_can_show);
        Take(condition, "default_num_show", ref ads.InterstitialCondition_default_num_show);
        if (Read<Dictionary<string, InterstitialCallConfig>>("InterstitialCall") is { } places)
        {
            // Replaces the whole dictionary, so places absent from the new one are gone. Those
            // marked reset_session also have their stored AdPlace_ number set back to 0.
            ads.InterstitialCallDict = places;
            foreach (var (place, call) in places)
                if (call.reset_session) Settings.Set("AdPlace_" + place, 0);
        }
        var videos = Numbers("AdsVideoReward");
        Take(videos, "max_per_day", ref ads.VideoAdsButtonShowTimesPerDay);
        Take(videos, "win_count", ref ads.VideoAdsWinTimesToShowButton);
        Take(videos, "min_level", ref ads.LevelToReachAdsButton);
        var map = Numbers("AdsVideoRewardInMap");
        Take(map, "max_per_day", ref ads.RewardInMap_Max_PerDay);
        Take(map, "gem_min", ref ads.RewardInMap_Min_Gem);
        Take(map, "gem_max", ref ads.RewardInMap_Max_Gem);
        Take(map, "second_limit", ref ads.RewardInMap_Second_Limit);
        // Has to follow the assignments above, as it saves the values they have set.
        ads.saveRemoteConfigValue();
        if (GetRemoteConfigValue("config_ads_android_v2") is { Length: > 0 } pacing) Settings.Set("ads_config_v2", pacing);
        ads.adsRemoteConfig = Read<AdsRemoteConfig>("config_ads_android_v2") ?? ads.adsRemoteConfig;
        // Leaves the method when there is no prediction, so settings that do not depend on it
        // belong above this line.
        if (Read<Dictionary<string, string>>("USER_PREDICTION") is not { } prediction) return;
        if (prediction.GetValueOrDefault("user_type") is { Length: > 0 } type) ads.UserPredictionType = type;
        // Also runs when user_type is missing or empty, and then passes on the type that ads
        // already held.
        GameAnalyticManager.SetPlayerValue("USER_PREDICT_TYPE", ads.UserPredictionType);
        if (DataManager.IsInstanced) DataManager.GetDataModel().currency.UserPrediction = ads.UserPredictionType;

        static Dictionary<string, int> Numbers(string key) => Read<Dictionary<string, int>>(key) ?? [];

        // Works on the field itself through ref, with its present value as the default for a
        // missing name.
        static void Take(Dictionary<string, int> values, string name, ref int value) => value = values.GetValueOrDefault(name, value);
    }

    static T? Read<T>(string key) where T : class
    {
        var text = GetRemoteConfigValue(key);
        // Null stands for both a missing key and a damaged text, so callers need one check; only
        // the damaged one is logged.
        if (text == "") return null;
        try
        {
            return Json.Read<T>(text);
        }
        catch (JsonException exception)
        {
            StageLog.Warning($"The remote configuration \"{key}\" cannot be read: {exception.Message}");
            return null;
        }
    }
}
