namespace SkilletStorm;

// What stands in the team's chat, and what of it is new to the player.
public static partial class SocialHelper
{
    const string LastSeen = "SetLastSeenMsgOfFriend";
    const int Nothing = -1;

    /// <summary>What stood there when the game began has been counted.</summary>
    static bool hasOldMessages;

    public static List<MessageData> listCurrentChatMessage { get; private set; } = [];

    /// <summary>What came in this run and was not looked at.</summary>
    public static List<MessageData> listChatNewMessage { get; private set; } = [];

    public static void SetChatCurrentMsg(List<MessageData> messages) => listCurrentChatMessage = [.. messages];

    public static void ResetChatCurrentMsg() => listCurrentChatMessage = [];

    /// <summary>A request that changed keeps its place.</summary>
    public static void AddToListCurrentMsg(MessageData message)
    {
        var index = listCurrentChatMessage.FindIndex(old => old.request_id == message.request_id);
        if (index < 0) listCurrentChatMessage.Add(message);
        else listCurrentChatMessage[index] = message;
    }

    public static void RemoveFromListCurrentMsg(List<int> requests)
    {
        listCurrentChatMessage.RemoveAll(IsRemoved);
        listChatNewMessage.RemoveAll(IsRemoved);

        bool IsRemoved(MessageData message) => requests.Contains(message.request_id);
    }

    /// <summary>A request that changed is no news. It has to be told before it stands among the others.</summary>
    public static void AddToListChatNewMessage(MessageData message)
    {
        if (!IsMine(message) && !listCurrentChatMessage.Exists(old => old.request_id == message.request_id)) listChatNewMessage.Add(message);
    }

    /// <summary>Only the first time: what comes later comes one by one.</summary>
    public static void SetListChatNewMessage(List<MessageData> messages)
    {
        if (!hasOldMessages) listChatNewMessage.AddRange(messages);
        hasOldMessages = true;
    }

    /// <summary>The chat was read.</summary>
    public static void ResetChatNewMessage() => listChatNewMessage = [];

    /// <summary>Only who decides about members sees who wants to be one.</summary>
    public static bool IsForMe(MessageData message) => message.Kind != MESSAGE_TYPE.REQUEST_JOIN || IsLeaderOrModerator();

    /// <summary>The latest that the player can see of others; -1 without any.</summary>
    public static int GetLastSeenMsgOfFriend(List<MessageData>? messages) =>
        messages?.FindLast(message => !IsMine(message) && IsForMe(message))?.request_id ?? Nothing;

    public static int GetSavedLastSeenMsgOfFriend() => Settings.GetInt(LastSeen, Nothing);

    /// <summary>Notes how far the player has read.</summary>
    public static void SetLastSeenMsgOfFriend() => Settings.Set(LastSeen, GetLastSeenMsgOfFriend(listCurrentChatMessage));

    /// <summary>Others have written something that the player has not seen.</summary>
    public static bool HasNewMessage() =>
        GetLastSeenMsgOfFriend(listChatNewMessage) is var last && last != Nothing && last != GetSavedLastSeenMsgOfFriend();

    /// <summary>How many members the player can help now. Boosters are too dear to be asked for with a number.</summary>
    public static int GetMessageRequestCount() => listCurrentChatMessage.Count(message => message.Kind is MESSAGE_TYPE.COIN or MESSAGE_TYPE.HEART
        && !IsMine(message) && IsOpen(message) && !message.ParseAcceptedUsers().Contains(DataUtils.Key(DataLoginUtils.SyncUserId)));

    /// <summary>The player's own request of a kind still waits for helpers.</summary>
    public static bool HasAnyInCompleteRequest(List<MessageData>? messages, MESSAGE_TYPE type) =>
        messages?.Exists(message => message.Kind == type && IsMine(message) && IsOpen(message)) == true;

    static bool IsOpen(MessageData message) =>
        message.accepted_number < (message.Kind == MESSAGE_TYPE.COIN ? Table.helpCoinTimes : Table.helpHeartTimes) && !message.IsExpiredMsg();

    static bool IsMine(MessageData message) => message.user_id == DataLoginUtils.SyncUserId;
}
