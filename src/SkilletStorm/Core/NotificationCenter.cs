namespace SkilletStorm;

/// <summary>Hands named news to whoever observes the name. Observers stay until they remove themselves.</summary>
public sealed class NotificationCenter
{
    public delegate void NotificationHandler0();
    public delegate void NotificatonHandlerN(object?[] args);

    sealed record Entry(object Observer, Delegate Handler);

    static NotificationCenter? defaultCenter;
    public static NotificationCenter DefaultCenter => defaultCenter ??= new();

    readonly Dictionary<string, List<Entry>> notifications = [];

    static NotificationCenter() => StageHost.Stopped += () => defaultCenter = null;

    public void AddObserver(object observer, string notification, NotificationHandler0 handler) => Add(observer, notification, handler);
    public void AddObserver(object observer, string notification, NotificatonHandlerN handler) => Add(observer, notification, handler);

    /// <summary>An observer that is there already keeps its first handler.</summary>
    void Add(object observer, string notification, Delegate handler)
    {
        if (string.IsNullOrEmpty(notification))
        {
            StageLog.Info("Null notification specified for notification in AddObserver.");
            return;
        }
        if (observer == null)
        {
            StageLog.Info("Null observer specified for notification in AddObserver.");
            return;
        }
        if (!notifications.TryGetValue(notification, out var entries)) notifications[notification] = entries = [];
        if (!entries.Exists(e => e.Observer == observer)) entries.Add(new(observer, handler));
    }

    public void RemoveObserver(object observer, string notification)
    {
        if (!notifications.TryGetValue(notification, out var entries))
        {
            StageLog.Warning("No need to remove notification not exist");
            return;
        }
        entries.RemoveAll(e => e.Observer == observer);
        if (entries.Count == 0) notifications.Remove(notification);
    }

    /// <summary>Screens close from within handlers, so the walk is over a copy, without those who left meanwhile.</summary>
    public void PostNotification(string notification, params object?[] args)
    {
        if (!notifications.TryGetValue(notification, out var entries)) return;
        foreach (var entry in entries.ToArray())
        {
            if (!entries.Exists(e => ReferenceEquals(e, entry))) continue;
            if (entry.Handler is NotificatonHandlerN withArgs) withArgs(args);
            else ((NotificationHandler0)entry.Handler)();
        }
    }
}
