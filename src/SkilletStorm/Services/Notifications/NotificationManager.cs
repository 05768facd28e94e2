using Social.Guild;

namespace SkilletStorm;

/// <summary>Plans the reminders that bring the player back.</summary>
public static partial class NotificationManager
{
    const string PLAYER_SESSION_COUNT_KEY = "PLAYER_SESSION_COUNT", EventEnd = "Notification/event_end";

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public static bool isFirstTime { get; private set; }

    static NotificationManager() => StageHost.Stopped += () => isFirstTime = false;

    /// <summary>Remembers whether the player has yet to win the first level.</summary>
    public static void CacheIsFirstTime() => isFirstTime = DataManager.GetInstance().GetRestaurantLevels(1) == 0;

    public static void CountSessionForNotification() => Settings.Set(PLAYER_SESSION_COUNT_KEY, Settings.GetInt(PLAYER_SESSION_COUNT_KEY) + 1);

    /// <summary>Calls a new player back soon after the first session.</summary>
    public static void ScheduleFor2NdSession()
    {
        if (!isFirstTime || Settings.GetInt(PLAYER_SESSION_COUNT_KEY) > 1) return;
        Send(Table.pushNotificationFor2ndSession, "Notification/second_session_reminder",
            LocalNotificationEnum.Second_Session_Reminder);
    }

    /// <summary>Tells when all hearts are back.</summary>
    public static void ScheduleForHeartFullyRefill()
    {
        if (HeartController.GetFullRefillTime() is > 0 and var seconds)
            Send(seconds, "Notification/heart_refill_full", LocalNotificationEnum.Heart_Refill_Full);
    }

    /// <summary>Shortly before a tournament ends, whoever takes part hears of it.</summary>
    public static void EventRirarerEdeduEnd()
    {
        if (RirarerEdedu.EventManager.GetAnyEventBaseAvailable() is not { } running || !running.IsJoinEvent()) return;
        var left = running.currentEventData.GetTimeRemain();
        DeviceNotification.RemindOfEnd(left, Table.eventKRPushNoti, Ending(EventEnd, RirarerEdedu.EventManager.GetTitle(running.GetEventType())),
            LocalNotificationEnum.Event_End);
    }

    public static void EventVxkEnd() => DeviceNotification.RemindOfEnd(APIEventManager.GetTimeRemainingEvent(out _), Table.eventVxkPushNoti,
        Ending(EventEnd + "_content", "Notification/event_vxk_name"), LocalNotificationEnum.Event_End, Ending(EventEnd, "Notification/event_vxk_name"));

    public static void EventTeamQuestEnd() => DeviceNotification.RemindOfEnd(GuildQuestManager.GetTimeLeft(GuildQuestManager.currentGuildQuest),
        Table.eventTeamQuestPushNoti, Ending(EventEnd, "Notification/event_team_quest_name"), LocalNotificationEnum.Event_End);

    static string Ending(string term, string eventName) =>
        I18nExtension.GetTextI18n(term, new Dictionary<string, string> { ["EVENT_NAME"] = I18nExtension.GetTextI18n(eventName) });

    /// <summary>Sends the term as the title, and the one that ends in "_content" below it.</summary>
    internal static void Send(double seconds, string term, LocalNotificationEnum kind) => Send(seconds, I18nExtension.GetTextI18n(term), term + "_content", kind);

    static void Send(double seconds, string title, string content, LocalNotificationEnum kind) => DeviceNotification.SendNotification(seconds,
        I18nExtension.GetTextI18n(content, new Dictionary<string, string> { ["PLAYER_NAME"] = DataLoginUtils.SyncFullNameWithDefaultName }), title, kind);
}
