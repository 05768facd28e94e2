/*
 * Tracks a click on a local reminder from the moment the listener is created until UnSubscribe is
 * called.
 */
namespace SkilletStorm;

public static class NotificationListenerFactory
{
    public static INotificationListener CreateNotificationListener() => new DesktopNotificationListener();

    /// <summary>Counts the reminders that bring the player back to a game that still runs.</summary>
    sealed class DesktopNotificationListener : INotificationListener
    {
        readonly INotifications notifications = Services.Notifications;

        public DesktopNotificationListener() => notifications.Opened += Track;

        public void UnSubscribe() => notifications.Opened -= Track;

        static void Track(NotificationLaunch opened)
        {
            // Data without a readable kind gives null and is not counted here, such as the message
            // id that HomePush sends.
            if (DeviceNotification.KindOf(opened) is { } kind) DeviceNotification.TrackNotificationClicked(NotificationType.Local, kind, "");
        }
    }
}
