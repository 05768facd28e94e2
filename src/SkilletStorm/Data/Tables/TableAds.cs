namespace SkilletStorm;

/// <summary>
/// What remote configuration says about ads. It is kept in the settings, so that the next start has it before the server answers.
/// </summary>
public sealed class TableAds
{
    // The ad units belong to the deployment: remote configuration brings them.
    public string KEY_INTERSTITIAL = "";
    public string KEY_REWARDED_VIDEO = "";
    public int InterstitialCondition_min_level = 25;
    public int InterstitialCondition_min_seconds = 60;
    public int InterstitialCondition_default_can_show;
    public int InterstitialCondition_default_num_show = 5;
    public int VideoAdsButtonShowTimesPerDay = 10;
    public int VideoAdsWinTimesToShowButton = 1;
    public int LevelToReachAdsButton = 3;
    public string UserPredictionType = "DEFAULT";
    public int RewardInMap_Min_Gem = 1;
    public int RewardInMap_Max_Gem = 2;
    public int RewardInMap_Max_PerDay = 100;
    public int RewardInMap_Second_Limit = 1800;
    public AdsRemoteConfig? adsRemoteConfig = new();
    public Dictionary<string, InterstitialCallConfig> InterstitialCallDict = [];

    /// <summary>Takes the values of the last run; the defaults where there are none.</summary>
    public void InitDefaultConfig()
    {
        KEY_INTERSTITIAL = Settings.GetText(nameof(KEY_INTERSTITIAL), KEY_INTERSTITIAL);
        KEY_REWARDED_VIDEO = Settings.GetText(nameof(KEY_REWARDED_VIDEO), KEY_REWARDED_VIDEO);
        InterstitialCondition_default_can_show = 1;
        Each((string key, ref int value) => value = Settings.GetInt(key, value));
        UserPredictionType = "DEFAULT";
    }

    public void saveRemoteConfigValue()
    {
        Each((string key, ref int value) => Settings.Set(key, value));
        Settings.Set(nameof(KEY_INTERSTITIAL), KEY_INTERSTITIAL);
        Settings.Set(nameof(KEY_REWARDED_VIDEO), KEY_REWARDED_VIDEO);
    }

    public void ParseAdsConfig(string json) => adsRemoteConfig = Json.Read<AdsRemoteConfig>(json);

    delegate void Value(string key, ref int value);

    void Each(Value value)
    {
        value(nameof(InterstitialCondition_min_level), ref InterstitialCondition_min_level);
        value(nameof(InterstitialCondition_min_seconds), ref InterstitialCondition_min_seconds);
        value(nameof(InterstitialCondition_default_can_show), ref InterstitialCondition_default_can_show);
        value(nameof(InterstitialCondition_default_num_show), ref InterstitialCondition_default_num_show);
        value(nameof(VideoAdsButtonShowTimesPerDay), ref VideoAdsButtonShowTimesPerDay);
        value(nameof(VideoAdsWinTimesToShowButton), ref VideoAdsWinTimesToShowButton);
        value(nameof(LevelToReachAdsButton), ref LevelToReachAdsButton);
        value(nameof(RewardInMap_Min_Gem), ref RewardInMap_Min_Gem);
        value(nameof(RewardInMap_Max_Gem), ref RewardInMap_Max_Gem);
        value(nameof(RewardInMap_Max_PerDay), ref RewardInMap_Max_PerDay);
        value(nameof(RewardInMap_Second_Limit), ref RewardInMap_Second_Limit);
    }
}

/// <summary>How often an interstitial may show at one place.</summary>
public sealed class InterstitialCallConfig
{
    public bool can_show;
    public int num_show = 1;
    public bool reset_session;
}
