/*
 * Collects the facts that go along with a login or a push-info update and writes them as JSON
 * text. The properties keep their values in Settings, so the last stored ones are sent until
 * something sets them anew. ClientDataToJson describes the device and BasicDataToJson the
 * progress; the login requests add both as separate fields, while MergeBasicAndClientInfo puts
 * them into one object. Each call reads the state as it is at that moment.
 */
namespace SkilletStorm;

// What the server is told about the device, where it is, and how far its player has come.
public static partial class DataLoginUtils
{
    /// <summary>
    /// Last restaurant id, counted from 1, that is reported while APIItemMapSupport.ListIdMap is
    /// null or empty.
    /// </summary>
    const int RestaurantsWithoutMap = 49;

    public static string PlayerCountry { get => Settings.GetText("country", "United States"); set => Settings.Set("country", value); }

    /// <summary>Empty until the country was looked up.</summary>
    public static string PlayerCountryCode { get => Settings.GetText("countryCode"); set => Settings.Set("countryCode", value); }

    public static string PlayerCity { get => Settings.GetText("player_city"); set => Settings.Set("player_city", value); }

    public static string PlayerTimeZone { get => Settings.GetText("player_time_zone"); set => Settings.Set("player_time_zone", value); }

    public static string PlayerTimeOffset { get => Settings.GetText("player_time_offset"); set => Settings.Set("player_time_offset", value); }

    public static string FirebaseAppInstanceId
    {
        get => Settings.GetText(DataSyncUtils.AnalyticsInstanceKey);
        set => Settings.Set(DataSyncUtils.AnalyticsInstanceKey, value);
    }

    public static string GetPushToken() => Settings.GetText(DataSyncUtils.PushTokenKey);

    public static string GetPushUserId() => Settings.GetText(DataSyncUtils.PushSubscriptionKey);

    public static string ClientDataToJson() => DataUtils.ToJson(new OrderedDictionary<string, object>
    {
        ["language"] = App.SystemLanguage,
        ["os"] = App.SystemName,
        [DataSyncUtils.PushTokenKey] = GetPushToken(),
        [DataSyncUtils.PushSubscriptionKey] = GetPushUserId(),
        ["device_name"] = GameUtils.RemoveEmoji(App.DeviceName),
        ["app_version"] = App.Version,
        ["country"] = PlayerCountry,
        ["country_code"] = PlayerCountryCode,
        ["city"] = PlayerCity,
        ["time_zone"] = PlayerTimeZone,
        ["offset"] = PlayerTimeOffset,
        ["email"] = FBEmail,
        ["sync_other_device"] = APIServerManager.sync_other_device,
        ["user_pseudo_id"] = FirebaseAppInstanceId,
        ["game_analytics_id"] = ByteBrewController.GetUserID(),
    });

    /// <summary>
    /// Both values are already JSON text, so they are nested as strings and a reader has to parse
    /// each a second time.
    /// </summary>
    public static string MergeBasicAndClientInfo() => Json.Write(new { basic_info = BasicDataToJson(), client_info = ClientDataToJson() });

    /// <summary>
    /// Dividing by a float keeps the fraction: 1536 MB becomes 1.5.
    /// </summary>
    public static string GetUserDeviceInfo() => DataUtils.ToJson(new Dictionary<string, float> { ["ram"] = App.MemoryMb / 1024f });

    /// <summary>There is one purse, and the server reads it at each restaurant.</summary>
    public static string BasicDataToJson()
    {
        var player = DataManager.GetInstance();
        var currency = DataManager.GetDataModel().currency;
        // last_time_sync is the time stored for the current SyncUserId, so it is empty for an
        // account this save never belonged to.
        OrderedDictionary<string, object> info = new() { ["pg"] = currency.Gems, ["pc"] = currency.Coins, ["last_time_sync"] = SyncLastTime };
        IEnumerable<int> restaurants = APIItemMapSupport.ListIdMap is { Count: > 0 } onMap ? onMap : Enumerable.Range(1, RestaurantsWithoutMap);
        foreach (var id in restaurants)
        {
            var key = DataUtils.Key(id);
            info["coin_" + key] = currency.Coins;
            info["star_" + key] = player.GetStarInRest(id);
            info["level_" + key] = player.GetRestaurantLevels(id);
        }
        // Falls back to an empty object, so the field still holds valid JSON when serializing
        // yields null or no text.
        return DataUtils.ToJson(info) is { Length: > 0 } text ? text : "{}";
    }
}
