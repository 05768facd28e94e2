/*
 * Claims the gift of a mail: Request builds the call, and Settle marks the mail as taken and books
 * the rewards when the reply is there.
 */
namespace SkilletStorm;

/// <summary>The gift in a mail.</summary>
public sealed class MailClaim : Claim
{
    public EmailData mail = new();

    protected internal override string Id => "mail" + DataUtils.Key(mail.id);

    protected internal override APIBase Request() => new APIUserClaimGift(mail);

    protected internal override void Settle(APIResultBase reply)
    {
        EmailMarks.Set(EmailMarks.Taken, mail.id);
        // Must come before ParseRewards, so that what is paid, and what the panel shows
        // afterwards, is what the server names. An empty text leaves the mail's own gift.
        if (reply is APIUserClaimGiftResult { gift: { Length: > 0 } gift }) mail.gift = gift;
        var rewards = mail.ParseRewards();
        GameUtils.SaveListGameRewardItem(rewards, null, false, new() { ["change_type"] = nameof(EVENT_NAME.EMAIL_GIFT_REWARD), ["location"] = mail.tracking_location },
            CURRENCY_CHANGE_TYPE.EMAIL_GIFT);
        foreach (var item in rewards)
            if (item.type == (int)REWARD_TYPE.COIN && APIItemMapSupport.IsValidRestID(item.resId)) GameUtils.AddForceResData(item);
        if (mail.tracking_location != "") GameAnalyticManager.TrackEvent(mail.tracking_location);
    }
}
