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

    public override string protocol => APIPath.EMAIL_USER_EMAIL_GIFT_CODE_SEND_EMAIL_V2;
}

[ResultOf(APIPath.EMAIL_USER_EMAIL_GIFT_CODE_SEND_EMAIL_V2)]
public sealed class APIGiftCodeSendEmailResult : APIResultBase
{
    public string show_msg = ""; // a term

    protected override void ReadData() => show_msg = TextOf("show_msg");
}

/// <summary>Asks whether the player has answered the mail.</summary>
public sealed class APIGiftCodeClaimSuccess : APIBase
{
    public APIGiftCodeClaimSuccess() => AddUserInfoParams();

    public override string protocol => APIPath.EMAIL_USER_EMAIL_GIFT_CODE_CLAIM_SUCCESS_V2;
}

/// <summary>Asks whether a code is the one that was mailed to an address.</summary>
public sealed class APIGiftCodeClaim : APIBase
{
    public APIGiftCodeClaim(string email, string giftCode)
    {
        AddUserInfoParams();
        AddField("email", email);
        AddField("gift_code", giftCode);
    }

    public override string protocol => APIPath.EMAIL_USER_EMAIL_GIFT_CODE_CLAIM_CHECK;
}
