namespace SkilletStorm;

/// <summary>The player's place in the team, and when to speak of teams to a player who has none.</summary>
public static partial class SocialHelper
{
    const string UnlockedAt = "sc_unlock_d", InvitedAt = "sc_invite_d", Wins = "sc_ivtcw", ReadInvitation = "read_team_prompt_email";

    /// <summary>The invitations were shown in this run.</summary>
    public static bool autoPopupInviteCalled;

    static SocialHelper() => StageHost.Stopped += () =>
    {
        autoPopupInviteCalled = hasOldMessages = false;
        ResetChatCurrentMsg();
        ResetChatNewMessage();
    };

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableSocial Table => GameConfigManager.Instance.tableSocial;

    // The player in the team.

    public static bool HasJoinTeam() => SocialManager.Instance.IsJoinTeam();

    public static bool IsLeader() => HasJoinTeam() && SocialManager.GetMyTeamData2().owner_id == DataLoginUtils.SyncUserId;

    public static bool IsModerator() => HasJoinTeam() && SocialManager.GetMyTeamData2().IsModerator();

    public static bool IsLeaderOrModerator() => IsLeader() || IsModerator();

    public static int CountAllModerator(List<MemberData>? members) => members?.Count(member => member.IsModerator()) ?? 0;

    // Invitations to a player without a team.

    public static void CheckSetDateUnLockSocial()
    {
        if (Common.GetString(UnlockedAt) == "") Common.SetString(UnlockedAt, Today);
    }

    /// <summary>Counts wins towards the first showing, some days after teams were first seen.</summary>
    public static void CountLevelWinAutoPopupInvite()
    {
        if (Common.GetString(UnlockedAt) != "" && HavePassed(Table.auto_popup_after_unlock_day, UnlockedAt)) Common.SetInt(Wins, GetLevelWinAutoPopupInvite() + 1);
    }

    public static int GetLevelWinAutoPopupInvite() => Common.GetInt(Wins);

    public static void ResetLevelWinAutoPopupInvite() => Common.SetInt(Wins, 0);

    /// <summary>The invitations are due. Asking notes the day, so it is true once.</summary>
    public static bool CanAutoPopupInvite()
    {
        if (GetInviteTeamMergeToEmail() == null || Common.GetString(UnlockedAt) == "" || !Social.API.CanShowTeamInviteJoin()) return false;
        var isFirst = Common.GetString(InvitedAt) == "";
        if (isFirst && (!HavePassed(Table.auto_popup_after_unlock_day, UnlockedAt) || GetLevelWinAutoPopupInvite() < Table.auto_popup_invite_win_count)
            || !isFirst && !HavePassed(Table.auto_popup_interval_day, InvitedAt)) return false;
        ResetLevelWinAutoPopupInvite();
        Common.SetString(InvitedAt, Today);
        return true;
    }

    /// <summary>The teams that invite the player; nothing without any.</summary>
    public static List<TeamData>? GetInviteTeamMergeToEmail() =>
        Social.API.HasTeamInviteData() && SocialManager.IsUnlockSocial() && !HasJoinTeam() ? Social.API.currentTeamInviteData : null;

    /// <summary>The invitations as a mail; nothing without any.</summary>
    public static EmailData? CreateEmailDataFromInviteTeam(List<TeamData>? teams) => teams is not { Count: > 0 } ? null : new EmailData
    {
        id = -1,
        email_type = (int)EMAIL_TYPE.INVITE,
        title = I18nExtension.GetTextI18n("Social/email_invite_title"),
        sent_by = I18nExtension.GetTextI18n("Social/email_invite_sender"),
        content = I18nExtension.GetTextI18n("Social/email_invite_content", new Dictionary<string, string> { ["NUM"] = DataUtils.Key(teams.Count) }),
        is_read = teams.TrueForAll(team => Settings.GetInt(ReadInvitation + DataUtils.Key(team.id)) == 1) ? 1 : 0,
        teamInviteData = teams,
        onViewAction = () => teams.ForEach(team => Settings.Set(ReadInvitation + DataUtils.Key(team.id), 1)),
    };

    /// <summary>Joining a team uses its invitation up: another one is news.</summary>
    public static void ForgetInvitation(int team)
    {
        Social.API.currentTeamInviteData = Social.API.currentTeamInviteData?.FindAll(other => other.id != team);
        Settings.Delete(ReadInvitation + DataUtils.Key(team));
    }

    /// <summary>Reminds of invitations that wait, on ten days that follow in the same distance.</summary>
    public static void CheckPushNotificationJoinTeam()
    {
        const int Reminders = 10, Hour = 10;
        if (GetInviteTeamMergeToEmail() is not [var first, ..] || Social.API.IsInvitationUnwanted || Common.GetDay(InvitedAt) is not { } day) return;
        var text = I18nExtension.GetTextI18n("Social/join_team_prompt_notification",
            new Dictionary<string, string> { ["OWNER_NAME"] = first.owner_name, ["TEAM_NAME"] = first.name });
        for (var i = 1; i <= Reminders; i++)
            if ((day.AddDays(i * Table.auto_popup_interval_day).AddHours(Hour) - Clock.Local).TotalSeconds is > 0 and var seconds)
                DeviceNotification.SendNotification(seconds, text, "", LocalNotificationEnum.Join_Team);
    }

    static string Today => DateTimeUtils.ToShortDateStringExact(Clock.Local);

    /// <summary>A day that cannot be read is long past, and so is one that is far ahead: the clock was wrong then.</summary>
    static bool HavePassed(int days, string since) =>
        Common.GetDay(since) is not { } day || (Clock.Local - day).Duration().TotalDays >= days;
}
