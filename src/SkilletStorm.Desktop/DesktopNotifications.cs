using System.Net.Sockets;

namespace SkilletStorm.Desktop;

/// <summary>
/// Notifications on a Linux desktop, while the game runs behind other windows or is minimised. Nobody shows them once it is closed. A click
/// on one brings the game to the front.
/// </summary>
sealed class DesktopNotifications(Action comeForward) : INotifications, IDisposable
{
    const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications", Click = "default";
    const int AsLongAsUsual = -1;

    /// <summary>A computer that wakes up does not tell what it slept through.</summary>
    static readonly TimeSpan stale = TimeSpan.FromMinutes(5);

    readonly List<(DateTime At, NotificationLaunch What)> waiting = [];
    readonly Dictionary<uint, NotificationLaunch> sent = [], shown = [];
    SessionBus? bus;
    bool isWithout;

    public event Action<NotificationLaunch>? Opened;

    /// <summary>A click never starts the game: it runs already.</summary>
    public NotificationLaunch? Launch => null;

    public void Ask(Action<bool> answer) => Tween.Delay(0, () => answer(Connect())).InRealTime();

    public void Send(DateTime at, string title, string text, string data) => waiting.Add((at, new(title, text, data)));

    public void CancelAll()
    {
        waiting.Clear();
        Try(() =>
        {
            foreach (var id in shown.Keys) Close(id);
        });
        shown.Clear();
    }

    /// <summary>Shows what is due. It also runs while the game itself rests.</summary>
    public void Update()
    {
        for (var i = waiting.Count - 1; i >= 0; i--)
        {
            var (at, what) = waiting[i];
            if (at > Clock.Local) continue;
            waiting.RemoveAt(i);
            if (Clock.Local - at < stale && Connect()) Try(() => Show(what));
        }
        if (bus != null) Try(Hear);
    }

    void Show(NotificationLaunch what) => sent[bus!.Send(Service, Path, Service, "Notify", "Skillet Storm", 0u, "applications-games", what.Title, Plain(what.Text),
        new[] { Click, "" }, SessionBus.Nothing, AsLongAsUsual)] = what;

    void Close(uint id) => bus?.Send(Service, Path, Service, "CloseNotification", id);

    /// <summary>Desktops read the text as markup.</summary>
    static string Plain(string text) => text.Replace("&", "&amp;", StringComparison.Ordinal).Replace("<", "&lt;", StringComparison.Ordinal);

    void Hear()
    {
        foreach (var message in bus!.Hear())
        {
            if (sent.Remove(message.Answers, out var what))
            {
                if (message.IsError) StageLog.Info($"The desktop does not show notifications: {message.Name}");
                else shown[message.Number] = what;
            }
            else if (message.Name == "NotificationClosed") shown.Remove(message.Number);
            else if (message.Name == "ActionInvoked" && message.Text == Click && shown.Remove(message.Number, out what))
            {
                comeForward();
                Opened?.Invoke(what);
                Close(message.Number);
            }
        }
    }

    bool Connect()
    {
        if (bus != null || isWithout) return bus != null;
        bus = SessionBus.Open();
        isWithout = bus == null;
        Try(() => bus?.Listen(Service));
        return bus != null;
    }

    /// <summary>A bus that ends, as with the player's session, takes the notifications with it.</summary>
    void Try(Action speak)
    {
        try { speak(); }
        catch (Exception e) when (e is SocketException or IOException or ObjectDisposedException)
        {
            StageLog.Info($"No more notifications: {e.Message}");
            Dispose();
            isWithout = true;
        }
    }

    public void Dispose()
    {
        bus?.Dispose();
        bus = null;
    }
}
