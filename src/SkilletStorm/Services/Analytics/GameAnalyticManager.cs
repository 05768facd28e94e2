namespace SkilletStorm;

/// <summary>Sends the game's analytics events.</summary>
public static partial class GameAnalyticManager
{
    /// <summary>The version of the level data that was told last.</summary>
    static string currentDBVersion = "";

    /// <summary>Ties the events of one play of a level together.</summary>
    public static string gamePlayIdMD5Hash = "";

    /// <summary>The real level behind the replay being played.</summary>
    public static int replayLevelData = 1;

    public static string useBoostInLocation = "";

    public static CURRENCY_CHANGE_LOCATION boostChangeLocation { get; private set; } = CURRENCY_CHANGE_LOCATION.GAMEPLAY;

    public static void SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION location) => boostChangeLocation = location;

    /// <summary>The version of the level data in use; empty before any was read.</summary>
    public static string GetCurrentGamePlayDBVersion() => Gameplay.GameplayDataManager.Instance.GetGamePlayDBVersion();

    static FirebaseController Main => FirebaseController.Instance;

    public static void TrackEvent(string name)
    {
        SetDBVersionProperty();
        Main.TrackEvent(name);
    }

    public static void TrackEvent(string name, Dictionary<string, object?>? values)
    {
        values ??= [];
        SetDBVersionProperty();
        values["db_version"] = currentDBVersion;
        Main.TrackEvent(name, values);
    }

    /// <summary>Told when it changes, not with every event.</summary>
    public static void SetDBVersionProperty()
    {
        var version = GetCurrentGamePlayDBVersion();
        if (version == currentDBVersion) return;
        currentDBVersion = version;
        Main.SetUserProperty("DB_VERSION", version);
    }

    /// <summary>For the events that the second analytics service also wants.</summary>
    public static void TrackEventWithBB(string name, Dictionary<string, object?>? values)
    {
        TrackEvent(name, values ??= []);
        ByteBrewController.TrackEvent(name, values);
    }

    public static void TrackEventWithBB(string name)
    {
        TrackEvent(name);
        ByteBrewController.TrackEvent(name);
    }

    public static void FbAdImpression(AdFormat format, double revenue)
    {
        var type = format switch { AdFormat.RewardedVideo => "rewarded_video", AdFormat.Interstitial => "interstitial", AdFormat.Banner => "banner", _ => "unknown" };
        Services.AppEvents.Event("AdImpression", (float)revenue, new Dictionary<string, string> { ["ad_type"] = type });
    }

    /// <summary>A value that the analytics and the push service keep about the player.</summary>
    public static void SetPlayerValue(string name, string value)
    {
        Main.SetUserProperty(name, value);
        Services.Push.Tag(name, value);
    }

    /// <summary>The boosters that the player holds, all of them and by the moment of their use.</summary>
    public static void SetBoostProperty()
    {
        SetBoostProperty("pre_game_b", '-', BOOST_TYPE.MONEY_MAKER, BOOST_TYPE.TEFLON, BOOST_TYPE.FLASH_FRY, BOOST_TYPE.HAPPY_HAND, BOOST_TYPE.COMBO);
        SetBoostProperty("in_game_b", '-', BOOST_TYPE.LOLLIPOP, BOOST_TYPE.HAPPY_HOUR, BOOST_TYPE.GROCERIES);
        SetBoostProperty("post_game_b", '-', BOOST_TYPE.NSC, BOOST_TYPE.NMC, BOOST_TYPE.NMT);
        SetBoostProperty("BOOST", ',', BOOST_TYPE.FLASH_FRY, BOOST_TYPE.GROCERIES, BOOST_TYPE.HAPPY_HOUR, BOOST_TYPE.LOLLIPOP, BOOST_TYPE.MONEY_MAKER,
            BOOST_TYPE.TEFLON, BOOST_TYPE.COMBO, BOOST_TYPE.HAPPY_HAND, BOOST_TYPE.NMT, BOOST_TYPE.NMC, BOOST_TYPE.NSC);
    }

    static void SetBoostProperty(string name, char between, params BOOST_TYPE[] types)
    {
        var currency = DataManager.GetDataModel().currency;
        Main.SetUserProperty(name, string.Join(between, types.Select(currency.GetBooster)));
    }
}
