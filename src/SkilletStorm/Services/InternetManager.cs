/*
 * Passes App.OnlineChanged on to its own listeners as a NetStatus, and answers directly whether
 * the device is online.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>Whether the device is online.</summary>
public sealed partial class InternetManager : SingletonTiny<InternetManager>
{
    static Action<NetStatus>? listeners;

    static InternetManager() => StageHost.Stopped += () => listeners = null;

    /// <summary>The connection came or went.</summary>
    public static event Action<NetStatus>? onNetWorkStateEvent
    {
        add
        {
            // Just the first listener hooks Tell up, since a second hook would report each change
            // twice.
            if (listeners == null) App.OnlineChanged += Tell;
            listeners += value;
        }
        remove
        {
            listeners -= value;
            if (listeners == null) App.OnlineChanged -= Tell;
        }
    }

    public bool HasInternet() => App.IsOnline;

    static void Tell(bool online) => listeners?.Invoke(online ? NetStatus.NetVerified : NetStatus.Offline);
}
