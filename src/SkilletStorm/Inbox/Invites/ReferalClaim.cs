/*
 * Sends a friend's code and takes the rewards from the reply. IsGranted and TickOff both read it
 * through Named, so what is granted is also what is given; TickOff then marks the code as used.
 */
namespace SkilletStorm;

/// <summary>The gift for a friend's code. The server says what it is.</summary>
public sealed class ReferalClaim : GiftClaim
{
    public string code = "";

    protected internal override string Id => "referal";
    protected override string Reason => nameof(EVENT_NAME.REFERRAL);

    protected internal override APIBase Request() => new APIReferalClaim(code);

    /// <summary>
    /// A repeat needs known items too, because the reply is the only source of the rewards.
    /// </summary>
    protected internal override bool IsGranted(APIResultBase reply, bool isRepeat) => reply.IsSucessRequest() && Named(reply).Count > 0;

    static List<GameRewardItem> Named(APIResultBase reply) => GameRewards.OnlyKnown((reply as APIReferalClaimResult)?.gameRewardItems);

    protected override RewardBox Dress(RewardBox box) => box.AtUsualPace() with { Type = BoxType.GiftBox };

    protected override void TickOff(APIResultBase reply)
    {
        rewards = Named(reply);
        InviteManager.SetCodeUsed();
        if (UISetting.Instance.IsAlive()) UISetting.Instance.HideBtnReferalClaim();
    }
}
