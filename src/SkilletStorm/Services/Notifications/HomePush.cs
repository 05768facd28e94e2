namespace SkilletStorm;

/// <summary>Notifications that the server sends over the connection of the running game. The device needs no address of its own for them.</summary>
public sealed class HomePush : IPush, ISocketSession
{
    const string Event = "push";

    /// <summary>Those that were shown, until the player opens them.</summary>
    readonly Dictionary<string, Message> shown = [];

    public event Action<PushMessage>? Opened;

    static GameSocketManager? Server => GameSocketManager.IsInstanced ? GameSocketManager.Instance : null;

    public void Start(Action<PushId> answer)
    {
        Server?.Add(this);
        Services.Notifications.Opened += Open;
        Tween.Delay(0, () => answer(new("", ""))).InRealTime();
    }

    /// <summary>The server knows its players without it.</summary>
    public void Tag(string key, string value) { }

    public void Subscribe() => Server?.On<Message>(Event, answer =>
    {
        if (answer.data is not { id.Length: > 0 } message) return;
        shown[message.id] = message;
        Services.Notifications.Send(Clock.Local, I18nExtension.GetTextI18n(message.title), I18nExtension.GetTextI18n(message.text), message.id);
    });

    public void Unsubscribe() => Server?.Off(Event);

    void Open(NotificationLaunch notification)
    {
        if (shown.Remove(notification.Data, out var message)) Opened?.Invoke(new(message.id, message.data));
    }

    sealed class Message
    {
        public string id = "", title = "", text = "";
        public Dictionary<string, string> data = [];
    }
}
