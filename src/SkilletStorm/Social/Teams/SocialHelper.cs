namespace SkilletStorm;

/// <summary>When to speak of teams to a player who has none.</summary>
public static partial class SocialHelper
{
    const string UnlockedAt = "sc_unlock_d", Wins = "sc_ivtcw";

    /// <summary>The invitations were shown in this run.</summary>
    public static bool autoPopupInviteCalled;

    static SocialHelper() => StageHost.Stopped += () => autoPopupInviteCalled = false;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static void CheckSetDateUnLockSocial()
    {
        if (Common.GetString(UnlockedAt) == "") Common.SetString(UnlockedAt, DateTimeUtils.ToStringFormatExact(Clock.Local));
    }

    /// <summary>Counts wins towards the next showing, some days after teams were first seen.</summary>
    public static void CountLevelWinAutoPopupInvite()
    {
        if (DateTimeUtils.TryParseExactFormat(Common.GetString(UnlockedAt), out var since)
            && (Clock.Local - since).TotalDays >= GameConfigManager.Instance.tableSocial.auto_popup_after_unlock_day)
            Common.SetInt(Wins, Common.GetInt(Wins) + 1);
    }

    public static void ResetLevelWinAutoPopupInvite() => Common.SetInt(Wins, 0);

    public static bool CanAutoPopupInvite() => false;

    /// <summary>The teams that invite the player.</summary>
    public static List<TeamData>? GetInviteTeamMergeToEmail() => null;

    /// <summary>The invitations as a mail; nothing without any.</summary>
    public static EmailData? CreateEmailDataFromInviteTeam(List<TeamData>? teams) => teams is not { Count: > 0 } ? null : new EmailData
    {
        id = -1,
        email_type = (int)EMAIL_TYPE.INVITE,
        title = I18nExtension.GetTextI18n("Social/email_invite_title"),
        sent_by = I18nExtension.GetTextI18n("Social/email_invite_sender"),
        content = I18nExtension.GetTextI18n("Social/email_invite_content", new Dictionary<string, string> { ["NUM"] = DataUtils.Key(teams.Count) }),
        is_read = Settings.GetInt("read_team_prompt_email"),
    };

    /// <summary>The chat was read.</summary>
    public static void ResetChatNewMessage()
    {
    }

    /// <summary>Reminds of invitations that wait.</summary>
    public static void CheckPushNotificationJoinTeam()
    {
    }
}
