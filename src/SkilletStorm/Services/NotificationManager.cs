namespace SkilletStorm;

/// <summary>Plans the reminders that bring the player back.</summary>
public static partial class NotificationManager
{
    const string PLAYER_SESSION_COUNT_KEY = "PLAYER_SESSION_COUNT";

    public static bool isFirstTime { get; private set; }

    static NotificationManager() => StageHost.Stopped += () => isFirstTime = false;

    /// <summary>Remembers whether the player has yet to win the first level.</summary>
    public static void CacheIsFirstTime() => isFirstTime = DataManager.GetInstance().GetRestaurantLevels(1) == 0;

    public static void CountSessionForNotification() => Settings.Set(PLAYER_SESSION_COUNT_KEY, Settings.GetInt(PLAYER_SESSION_COUNT_KEY) + 1);

    /// <summary>Calls a new player back soon after the first session.</summary>
    public static void ScheduleFor2NdSession()
    {
        if (!isFirstTime || Settings.GetInt(PLAYER_SESSION_COUNT_KEY) > 1) return;
        Send(GameConfigManager.Instance.tableGlobal.pushNotificationFor2ndSession, "Notification/second_session_reminder",
            LocalNotificationEnum.Second_Session_Reminder);
    }

    /// <summary>Tells when the player can play again. Hearts are not spent yet.</summary>
    public static void ScheduleForHeartFullyRefill()
    {
    }

    /// <summary>Tells of a reward that was earned and not taken. The features that leave some are not open yet.</summary>
    public static void ScheduleForReadyToClaimItem()
    {
    }

    static void Send(double seconds, string term, LocalNotificationEnum kind) => DeviceNotification.SendNotification(seconds,
        I18nExtension.GetTextI18n(term + "_content", new Dictionary<string, string> { ["PLAYER_NAME"] = DataLoginUtils.SyncFullNameWithDefaultName }),
        I18nExtension.GetTextI18n(term), kind);
}
