using System.Text.Json;

namespace SkilletStorm;

/// <summary>Notifications that the device shows while the player is away.</summary>
public static partial class DeviceNotification
{
    const string AskedPermission = "noti_ask_permission", NOTIFICATION_ENUM_KEY = "noti_enum";
    const int QuietFrom = 22, QuietUntil = 7;

    static LocalNotificationEnum lastLocalNotificationEnum = LocalNotificationEnum.UnKnown;

    static DeviceNotification() => StageHost.Stopped += () => lastLocalNotificationEnum = LocalNotificationEnum.UnKnown;

    /// <summary>Tells the player something after a time. At night nothing is sent.</summary>
    public static void SendNotification(double seconds, string content, string title, LocalNotificationEnum kind)
    {
        if (GameConfigManager.IsInstanced && GameConfigManager.Instance.tableGlobal.enable_local_notification == 0) return;
        var at = Clock.Local.AddSeconds(seconds);
        if (at.Hour is >= QuietFrom or < QuietUntil) return;
        Services.Notifications.Send(at, title == "" ? GameUtils.GameName : title, content,
            JsonSerializer.Serialize(new Dictionary<string, int> { [NOTIFICATION_ENUM_KEY] = (int)kind }));
    }

    /// <summary>Tells the player of something's end, at each of the given times before it.</summary>
    public static void RemindOfEnd(int secondsLeft, List<int> before, string content, LocalNotificationEnum kind, string title = "")
    {
        foreach (var seconds in before)
            if (secondsLeft > seconds) SendNotification(secondsLeft - seconds, content, title, kind);
    }

    public static void CancelAll() => Services.Notifications.CancelAll();

    /// <summary>The notification that opened the game.</summary>
    public static LocalNotificationEnum GetLastLocalNotificationEnum() =>
        lastLocalNotificationEnum = KindOf(Services.Notifications.Launch) ?? LocalNotificationEnum.UnKnown;

    /// <summary>Null for what is no reminder of the game.</summary>
    public static LocalNotificationEnum? KindOf(NotificationLaunch? opened)
    {
        if (string.IsNullOrEmpty(opened?.Data)) return null;
        try
        {
            var kind = JsonSerializer.Deserialize<Dictionary<string, int>>(opened.Data)?.GetValueOrDefault(NOTIFICATION_ENUM_KEY, -1) ?? -1;
            return kind == -1 ? null : (LocalNotificationEnum)kind;
        }
        catch (JsonException exception)
        {
            StageLog.Warning($"The data of a notification cannot be read: {exception.Message}");
            return null;
        }
    }

    public static void TrackLastLocalNotificationClick()
    {
        if (lastLocalNotificationEnum != LocalNotificationEnum.UnKnown) TrackNotificationClicked(NotificationType.Local, lastLocalNotificationEnum, "");
    }

    public static void TrackNotificationClicked(NotificationType type, LocalNotificationEnum kind, string notificationID) =>
        GameAnalyticManager.TrackEvent("Notification_Clicked", new()
        {
            ["notification_type"] = type.ToString(), ["notification_enum"] = kind.ToString(), ["notification_id"] = notificationID,
        });

    /// <summary>Asks once on each device. The game goes on without waiting for the answer.</summary>
    public static void CheckAskForPushPermission(Action? nextStep = null)
    {
        if (Settings.GetInt(AskedPermission) != 1)
        {
            Settings.Set(AskedPermission, 1);
            Services.Notifications.Ask(static _ => { });
        }
        nextStep?.Invoke();
    }
}
