namespace SkilletStorm;

/// <summary>Has the server write to an address.</summary>
public sealed class APIGiftCodeSendEmail : APIBase
{
    /// <param name="resetClaim">The player has not had the gift yet.</param>
    public APIGiftCodeSendEmail(string email, bool resetClaim)
    {
        AddUserInfoParams();
        AddField("email", email);
        AddField("reset_claim", resetClaim ? "1" : "0");
    }

    public override string protocol => "email-user/email_gift_code_send_email_v2";
}

[ResultOf("email-user/email_gift_code_send_email_v2")]
public sealed class APIGiftCodeSendEmailResult : APIResultBase
{
    public string show_msg = ""; // a term

    protected override void ReadData() => show_msg = TextOf("show_msg");
}

/// <summary>Asks whether the player has answered the mail.</summary>
public sealed class APIGiftCodeClaimSuccess : APIBase
{
    public APIGiftCodeClaimSuccess() => AddUserInfoParams();

    public override string protocol => "email-user/email_gift_code_claim_success_v2";
}
