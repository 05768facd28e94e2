namespace SkilletStorm;

/// <summary>Asks for the player's mails.</summary>
public sealed class APIGetListEmail : APIBase
{
    public APIGetListEmail() => AddUserInfoParams();

    public override string protocol => "email-user/email_user_get_new";
}

[ResultOf("email-user/email_user_get_new")]
public sealed class APIGetListEmailResult : APIResultBase
{
    public List<EmailData> datas = [];

    protected override void ReadData() => datas = DataAs<List<EmailData>>() ?? [];
}

/// <summary>Tells that the player has seen a mail.</summary>
public sealed class APIEmailRead : APIBase
{
    public APIEmailRead(EmailData mail)
    {
        AddUserInfoParams();
        AddField("email_id", mail.id);
        AddField("is_for_all", mail.is_for_all);
    }

    public override string protocol => "email-user/email_user_read_new";
}

/// <summary>Asks for the gift of a mail. The server gives each once.</summary>
public sealed class APIUserClaimGift : APIBase
{
    public APIUserClaimGift(EmailData mail)
    {
        AddUserInfoParams();
        AddField("email_id", mail.id);
        AddField("is_for_all", mail.is_for_all);
    }

    public override string protocol => "email-user/email_user_claim_gift_new";
}

/// <summary>The player agrees that a mail sets the progress anew.</summary>
public sealed class APIClaimForceSet : APIBase
{
    public APIClaimForceSet(int emailId)
    {
        AddUserInfoParams();
        AddField("email_id", emailId);
    }

    public override string protocol => "email-user/email_user_claim_force_set";
}

/// <summary>The progress is set.</summary>
public sealed class APIClaimForceSetSuccess : APIBase
{
    public APIClaimForceSetSuccess(int emailId)
    {
        AddUserInfoParams();
        AddField("email_id", emailId);
    }

    public override string protocol => "email-user/email_user_claim_force_set_success";
}
