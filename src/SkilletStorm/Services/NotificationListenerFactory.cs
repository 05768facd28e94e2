namespace SkilletStorm;

public static class NotificationListenerFactory
{
    public static INotificationListener CreateNotificationListener() => new SilentListener();

    /// <summary>A computer shows notifications outside the game and tells nothing about them.</summary>
    sealed class SilentListener : INotificationListener
    {
        public void UnSubscribe()
        {
        }
    }
}
