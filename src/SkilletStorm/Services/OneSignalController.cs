using Hearthkit;

namespace SkilletStorm;

/// <summary>Notifications sent by the server.</summary>
public sealed partial class OneSignalController : SingletonTiny<OneSignalController>
{
    bool doInit;

    /// <summary>Signs this device up once and keeps how the server reaches it.</summary>
    public void DoInit()
    {
        if (doInit) return;
        doInit = true;
        Services.Push.Start(device =>
        {
            if (device.Id == "") return;
            Settings.Set(DataSyncUtils.PushTokenKey, device.Token);
            Settings.Set(DataSyncUtils.PushSubscriptionKey, device.Id);
        });
    }

    public void SendTag(string key, string value) => Services.Push.Tag(key, value);
}
