namespace SkilletStorm;

/// <summary>Names of notifications. Some names are built: with a file's id, or the id of an event.</summary>
public static class NotificationCenterEvent
{
    public const string TEAM_DATA_LOAD = nameof(TEAM_DATA_LOAD);
    public const string MEMBER_DATA_LOAD = nameof(MEMBER_DATA_LOAD);
    public const string MSG_UNLOCK_REST = nameof(MSG_UNLOCK_REST);
    public const string ADS_LOAD = nameof(ADS_LOAD);
    public const string UPDATE_RED_DOT_SOCIAL_FRIEND = nameof(UPDATE_RED_DOT_SOCIAL_FRIEND);
    public const string CLOSE_WITH_NO_ACTIVE_POPUP = nameof(CLOSE_WITH_NO_ACTIVE_POPUP);
    public const string DOWNLOAD_FILE_COMPLETED = nameof(DOWNLOAD_FILE_COMPLETED);
    public const string DOWNLOAD_TSM_EVENT_COMPLETED = nameof(DOWNLOAD_TSM_EVENT_COMPLETED);
}
