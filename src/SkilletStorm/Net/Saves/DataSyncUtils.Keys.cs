namespace SkilletStorm;

// What belongs to this device and not to the save: it is never pushed, and another save leaves it in place.
public static partial class DataSyncUtils
{
    /// <summary>The settings of the outside services that a wipe keeps.</summary>
    public const string PushTokenKey = "onesignal_token", PushSubscriptionKey = "onesignal_user_id", AnalyticsInstanceKey = "AnalyticsInstanceId";

    static readonly HashSet<string> deviceNumbers =
    [
        "KeyTerm", "SyncUserId", "SyncLoginType", "SyncForceLastDeviceId", "SyncAllDatas", "fb_friends_count", "need_retry_push_profile_data",
        "SHOW_IOS_14_POPUP", "IOS_REQUEST_ADS_TRACKING", "IOS_REQUEST_ADS_TRACKING_ACCEPT", "IsBn",
        "PLAYER_SESSION_COUNT", "GDPR_Ads", "noti_ask_permission", "track_d3_7_mmp", "track_mmp_complete",
    ];

    static readonly HashSet<string> deviceFloats = [AudioConstant.MusicKey, AudioConstant.SoundKey, AudioConstant.VoiceKey];

    static readonly HashSet<string> deviceTexts =
    [
        "key_downloaded_i", "remote_api_config", "country", "countryCode", "social_s", "social_i", "SyncUserName", "SyncDeviceId",
        PushTokenKey, PushSubscriptionKey, "SyncFullName", "player_referal_code", "invited_by_refcode", "CustomerNew", "player_time_offset",
        "evtpopup_data_i", "evtpopup_data_s", "evtpopup_data_f", "system_boot_time", "server_time", "team_quest_score_json", "fb_email",
        "update_reward_version", "UserSegment", AnalyticsInstanceKey, "gc_mail_claimed", "Token", "RefreshToken", "kr_scores",
        "race1v1_opponent_memberdata", "race1v1_bot_extra", "race1v1_bot_data", "install_time", "KEY_SAVE_CACHE_LOG", Texts.Setting,
        Claims.UnsavedKey,
    ];

    /// <summary>Never pushed either, but gone with the old save.</summary>
    static readonly HashSet<string> unsyncedCategories = ["daily_task_s", "daily_task_i", "daily_task_data", "daily_task_f", "app_request_data"];

    /// <summary>Changes of these are no news. Nor is the time that passes in a game that only stands open: the other device would be asked every minute.</summary>
    public static bool IsIgnoredKey(string cateId, string key) =>
        IsDeviceKey(cateId) || IsDeviceKey(key) || unsyncedCategories.Contains(cateId) || key == SpecialOfferManagerV2.LastActive;

    /// <summary>Empties the settings but for what belongs to the device. Both happen in one frame, so the disk never sees one without the other.</summary>
    public static void DeleteAllKeyWithIgnore()
    {
        Claims.LeaveSave();
        List<(string Key, int Value)> numbers = [.. from key in deviceNumbers where Settings.Has(key) select (key, Settings.GetInt(key))];
        List<(string Key, string Value)> texts = [.. from key in deviceTexts.Union(Outboxes.Keys) where Settings.Has(key) select (key, Settings.GetText(key))];
        List<(string Key, float Value)> floats = [.. from key in deviceFloats where Settings.Has(key) select (key, Settings.GetFloat(key))];
        Settings.DeleteAll();
        foreach (var (key, value) in numbers) Settings.Set(key, value);
        foreach (var (key, value) in floats) Settings.Set(key, value);
        foreach (var (key, value) in texts) Settings.Set(key, value);
    }

    static bool IsDeviceKey(string key) => deviceNumbers.Contains(key) || deviceFloats.Contains(key) || deviceTexts.Contains(key);
}
