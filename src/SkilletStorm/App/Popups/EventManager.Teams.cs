/*
 * Carries news of the team and its chat from whoever raises it to whoever listens. Code elsewhere
 * can subscribe to the events but not invoke them, so each has a Raise method, which does nothing
 * when nobody listens. Listeners run one after another within that call, and an exception from one
 * keeps the rest from hearing and reaches the raiser. The events are static and hold their
 * listeners until these unsubscribe or ForgetListeners runs.
 */
namespace SkilletStorm;

// News of the player's team and its chat.
public static partial class EventManager
{
    /// <summary>
    /// Either side may be null, so a listener has to check both before comparing them.
    /// </summary>
    public delegate void OnTeamDataEvent(TeamData? oldData, TeamData? newData);
    /// <summary>
    /// Every listener receives the same list object, so one that changes it changes what the next
    /// one sees.
    /// </summary>
    public delegate void OnGetChatCurrentMsgEvent(List<MessageData> datas);
    public delegate void OnNewMsgRecieveEvent(MessageData datas);
    public delegate void OnAcceptOrRejectEvent(bool accept);
    public delegate void OnTeamHasRemoveEvent(List<int> datas);
    public delegate void OnAcceptItemResultEvent(MessageData datas);
    /// <summary>
    /// Four times of one type, so a swapped pair would compile unnoticed; the order is boost,
    /// heart, coin, server. The server's time lets a listener work out what is left without the
    /// device's clock: expiry at 12:30 with the server at 12:00 leaves 30 minutes.
    /// </summary>
    public delegate void OnGetRequestTimeEvent(DateTime boostExpriedTime, DateTime heartExpriedTime, DateTime coinExpriedTime, DateTime serverTime);
    /// <summary>
    /// Carries no data, like the four delegates below, so listeners must fetch the new state
    /// themselves.
    /// </summary>
    public delegate void OnTeamEditEvent();
    public delegate void OnTeamModeratorChange();
    public delegate void OnTeamOwnerChange();
    public delegate void OnTeamLeave();
    public delegate void OnChatUpdateRedDot();

    public static event OnTeamDataEvent? onTeamDataEvent;
    public static event OnGetChatCurrentMsgEvent? onGetChatCurrentMsgEvent;
    public static event OnNewMsgRecieveEvent? onNewMsgRecieveEvent;
    public static event OnAcceptOrRejectEvent? onAcceptOrRejectEvent;

    /// <summary>The ids of chat entries that are gone.</summary>
    public static event OnTeamHasRemoveEvent? onTeamHasRemoveEvent;

    /// <summary>The request for help that somebody answered.</summary>
    public static event OnAcceptItemResultEvent? onAcceptItemResultEvent;

    public static event OnGetRequestTimeEvent? onGetRequestTimeEvent;
    public static event OnTeamEditEvent? onTeamEditEvent;
    public static event OnTeamModeratorChange? onTeamMorderatorChange;
    public static event OnTeamOwnerChange? onTeamOwnerChange;
    public static event OnTeamLeave? onTeamLeave;
    public static event OnChatUpdateRedDot? onChatUpdateRedDot;

    public static void RaiseTeamDataEvent(TeamData? oldData, TeamData? newData) => onTeamDataEvent?.Invoke(oldData, newData);
    public static void RaiseGetChatCurrentMsgEvent(List<MessageData> datas) => onGetChatCurrentMsgEvent?.Invoke(datas);
    public static void RaiseNewMsgRecieveEvent(MessageData datas) => onNewMsgRecieveEvent?.Invoke(datas);
    /// <summary>
    /// Tells only the decision; listeners do not learn from it whose request was decided.
    /// </summary>
    public static void RaiseAcceptOrRejectEvent(bool accept) => onAcceptOrRejectEvent?.Invoke(accept);
    public static void RaiseTeamHasRemoveEvent(List<int> datas) => onTeamHasRemoveEvent?.Invoke(datas);
    /// <summary>
    /// Raises onAcceptItemResultEvent, which carries the chat entry, and not onAcceptOrRejectEvent,
    /// which carries only a yes or no.
    /// </summary>
    public static void RaiseAcceptItemEvent(MessageData datas) => onAcceptItemResultEvent?.Invoke(datas);
    public static void RaiseGetTimeRequestEvent(DateTime boostExpriedTime, DateTime heartExpriedTime, DateTime coinExpriedTime, DateTime serverTime) =>
        onGetRequestTimeEvent?.Invoke(boostExpriedTime, heartExpriedTime, coinExpriedTime, serverTime);
    public static void RaiseOnTeamEditEvent() => onTeamEditEvent?.Invoke();
    public static void RaiseOnTeamModeratorChange() => onTeamMorderatorChange?.Invoke();
    public static void RaiseOnTeamOwnerChange() => onTeamOwnerChange?.Invoke();
    public static void RaiseOnTeamLeaveEvent() => onTeamLeave?.Invoke();
    public static void RaiseOnChatUpdateRedDot() => onChatUpdateRedDot?.Invoke();

    /// <summary>
    /// Drops every listener at once, for the class's login, profile and item events as well as
    /// those of the team. An event added to the class needs its place here too, or its old
    /// listeners would stay. In each assignment the number of nulls must match the number of
    /// events. Whoever unsubscribes afterwards does no harm, as removing an absent handler has no
    /// effect.
    /// </summary>
    static void ForgetListeners()
    {
        (onBeforeLoginEvent, onAfterLoginEvent, onBeforeChooseDataEvent, onAfterChooseDataEvent) = (null, null, null, null);
        (onAfterChooseDataEvent2, onLogoutEvent, onFaceBookConnected, onForceSetData) = (null, null, null, null);
        (onUserChangeProfile, onUpgradeItem, onUpgradeRedDot, onHeartChange, onHeartUnlimitChange) = (null, null, null, null, null);
        (onBoosterUnlimitChange, updateEmailRedDot, onDailyQuestScoreChange, onClaimGiftBoxLogin) = (null, null, null, null);
        (onUpdatePlayLevelText, onNewRestUnlocked) = (null, null);
        (onTeamDataEvent, onGetChatCurrentMsgEvent, onNewMsgRecieveEvent, onAcceptOrRejectEvent) = (null, null, null, null);
        (onTeamHasRemoveEvent, onAcceptItemResultEvent, onGetRequestTimeEvent, onTeamEditEvent) = (null, null, null, null);
        (onTeamMorderatorChange, onTeamOwnerChange, onTeamLeave, onChatUpdateRedDot) = (null, null, null, null);
    }
}
