namespace SkilletStorm;

/// <summary>A gift for each friend who came through an invitation.</summary>
public sealed class InviteClaim : GiftClaim
{
    public List<int> friends = [];

    protected internal override string Id => "invite" + string.Join('_', friends);
    protected override string Reason => "INVITE_CLAIM";

    protected internal override APIBase Request() => new APIInviteClaimReward(friends);

    /// <summary>The server names those for whom it pays; asked a second time, it has nobody left to name.</summary>
    protected internal override bool IsGranted(APIResultBase reply, bool isRepeat) => reply.IsSucessRequest() && (isRepeat || Named(reply).Count > 0);

    static List<int> Named(APIResultBase reply) => (reply as APIInviteClaimRewardResult)?.listInvitedIds ?? [];

    protected override RewardBox Dress(RewardBox box) => box.AtUsualPace();

    protected override void TickOff(APIResultBase reply)
    {
        var paidFor = InviteManager.NotPaidFor(Named(reply) is { Count: > 0 } named ? named : friends);
        InviteManager.NotePaidFor(paidFor);
        rewards = paidFor.Count == 0 ? [] : (GameConfigManager.Instance.tableGlobal.rewardInvite?.config ?? []).ConvertAll(item => item.Clone());
        rewards.ForEach(item => item.quantity *= paidFor.Count);
        InviteManager.Reset();
        GameAnalyticManager.TrackEvent("invite_claim_button_click", new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["list_invited"] = Json.Write(friends) });
    }
}
