using Hearthkit;

namespace SkilletStorm;

/// <summary>Notifications sent by the server.</summary>
public sealed partial class OneSignalController : SingletonTiny<OneSignalController>
{
    bool doInit;

    /// <summary>Signs this device up once, and tells the server how to reach it.</summary>
    public void DoInit()
    {
        if (doInit) return;
        doInit = true;
        Services.Push.Opened += OnOpened;
        Services.Push.Start(device =>
        {
            if (device.Id == "") return;
            Settings.Set(DataSyncUtils.PushTokenKey, device.Token);
            Settings.Set(DataSyncUtils.PushSubscriptionKey, device.Id);
            APIServerManager.SendAPIUpdatePlayerInfo();
        });
    }

    public void SendTag(string key, string value) => Services.Push.Tag(key, value);

    public void SetLastLevelPlayed(int restaurant, int tier, int level) => SendTag("LAST_LEVEL_PLAYED", GameAnalyticManager.GetLevelFormat(restaurant, tier, level));

    /// <summary>What it asks for happens as soon as the map is free, else when the player comes there.</summary>
    static void OnOpened(PushMessage message)
    {
        OneSignalCustomAction.OnNotificationClicked(message.Data);
        DeviceNotification.TrackNotificationClicked(NotificationType.Remote, LocalNotificationEnum.OneSignal, message.Id);
        MapController.Instance?.WhenFree(() => OneSignalCustomAction.CheckOneSignalCustomAction(null));
    }
}
