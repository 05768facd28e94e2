namespace SkilletStorm;

/// <summary>The player's mail.</summary>
public sealed partial class EmailManager : Singleton<EmailManager>
{
    /// <summary>The mails received last; nothing before the first.</summary>
    public List<EmailData>? emailDatas;

    /// <summary>What the dot on the mail button tells.</summary>
    public static void HasEmail(List<EmailData>? list, out bool hasNewEmail, out bool hasGemEmail)
    {
        hasNewEmail = list?.Exists(mail => mail.is_read != 1) ?? false;
        hasGemEmail = list?.Exists(mail => mail.email_type == (int)EMAIL_TYPE.GIFT && HasGems(mail.gift)) ?? false;
    }

    static bool HasGems(string gift)
    {
        if (gift == "") return false;
        try
        {
            return Json.Read<List<GameRewardItem>>(gift)?.Exists(item => item.type == (int)REWARD_TYPE.GEM) ?? false;
        }
        catch (Exception exception)
        {
            StageLog.Error($"The gift of a mail cannot be read: {exception.Message}");
            return false;
        }
    }
}
