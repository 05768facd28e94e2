namespace SkilletStorm;

/// <summary>Help inside the game. The answers come with it; who has a server can also write to the people there.</summary>
public sealed class HomeSupport : ISupportChat, ISocketSession
{
    public const string Questions = "questions", Conversation = "conversation", Rating = "rate message", MissingKey = "miss key";
    public const int HardLevels = 27, Gems = 96;
    const string Screen = "Prefabs/UI/Map/UISupport", UnreadEvent = "support_unread";

    /// <summary>The questions, in the order of the list. Their texts are "Support/q_ID" and "Support/a_ID".</summary>
    public static readonly int[] Articles = [HardLevels, 1, Gems, 2, 3, 4, 5, 6];

    Action<int>? unread;

    internal SupportUser? User { get; private set; }

    static GameSocketManager? Server => GameSocketManager.IsInstanced ? GameSocketManager.Instance : null;

    public void Start(Action<int> unread)
    {
        this.unread = unread;
        Server?.Add(this);
    }

    public void Tell(SupportUser user) => User = user;

    public void Open(string page, Action closed) => PopupManager.Instance.OpenPopupWindows(Screen, args: page, onHideCallBack: closed);

    public void Subscribe() => Server?.On<Unread>(UnreadEvent, answer => unread?.Invoke(answer.data?.count ?? 0));

    public void Unsubscribe() => Server?.Off(UnreadEvent);

    public void OnUserConnected() => Server?.EmitIfConnectOrQueue("support_open", "{}");

    sealed class Unread
    {
        public int count;
    }
}
