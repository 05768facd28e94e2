namespace SkilletStorm;

/// <summary>Asks for the player's mails.</summary>
public sealed class APIGetListEmail : APIBase
{
    public APIGetListEmail() => AddUserInfoParams();

    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_GET_NEW;
}

[ResultOf(APIPath.EMAIL_USER_EMAIL_USER_GET_NEW)]
public sealed class APIGetListEmailResult : APIResultBase
{
    public List<EmailData> datas = [];

    protected override void ReadData() => datas = DataAsList<EmailData>();
}

/// <summary>Asks only how many mails are new.</summary>
public sealed class APIHasMail : APIBase
{
    public APIHasMail() => AddUserInfoParams();

    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_CHECK_HAS_MAIL_NEW;
}

[ResultOf(APIPath.EMAIL_USER_EMAIL_USER_CHECK_HAS_MAIL_NEW)]
public sealed class APIHasMailResult : APIResultBase
{
    public int mailCount;

    protected override void ReadData() => mailCount = IntOf("has_email");
}

/// <summary>What the player does with a mail.</summary>
public abstract class MailRequest : APIBase
{
    protected MailRequest(int emailId)
    {
        AddUserInfoParams();
        AddField("email_id", emailId);
    }

    protected MailRequest(EmailData mail) : this(mail.id) => AddField("is_for_all", mail.is_for_all);
}

/// <summary>Tells that the player has seen a mail.</summary>
public sealed class APIEmailRead(EmailData mail) : MailRequest(mail)
{
    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_READ_NEW;
}

/// <summary>Asks for the gift of a mail. The server gives each once.</summary>
public sealed class APIUserClaimGift(EmailData mail) : MailRequest(mail)
{
    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_CLAIM_GIFT_NEW;
}

[ResultOf(APIPath.EMAIL_USER_EMAIL_USER_CLAIM_GIFT_NEW)]
public sealed class APIUserClaimGiftResult : APIResultBase
{
    /// <summary>What was in the mail when it was taken; empty where the server does not tell.</summary>
    public string gift = "";

    protected override void ReadData() => gift = TextOf("gift");
}

/// <summary>The player agrees that a mail sets the progress anew.</summary>
public sealed class APIClaimForceSet(int emailId) : MailRequest(emailId)
{
    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_CLAIM_FORCE_SET;
}

/// <summary>The progress is set.</summary>
public sealed class APIClaimForceSetSuccess(int emailId) : MailRequest(emailId)
{
    public override string protocol => APIPath.EMAIL_USER_EMAIL_USER_CLAIM_FORCE_SET_SUCCESS;
}
