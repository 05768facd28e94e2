namespace SkilletStorm;

/// <summary>A gift for each friend who came through an invitation.</summary>
public sealed class InviteClaim : GiftClaim
{
    public List<int> friends = [];

    protected internal override string Id => "invite" + string.Join('_', friends);
    protected override string Reason => "INVITE_CLAIM";

    protected internal override APIBase Request() => new APIInviteClaimReward(friends);

    /// <summary>The server names those for whom it pays; asked a second time, it has nobody left to name.</summary>
    protected internal override bool IsGranted(APIResultBase reply, bool isRepeat) => reply.IsSucessRequest() && (isRepeat || Named(reply) > 0);

    static int Named(APIResultBase reply) => (reply as APIInviteClaimRewardResult)?.listInvitedIds.Count ?? 0;

    protected override RewardBox Dress(RewardBox box) => box.AtUsualPace();

    protected override void TickOff(APIResultBase reply)
    {
        var count = Named(reply) > 0 ? Named(reply) : friends.Count;
        rewards = (GameConfigManager.Instance.tableGlobal.rewardInvite?.config ?? []).ConvertAll(item => item.Clone());
        rewards.ForEach(item => item.quantity *= count);
        InviteManager.Reset();
        GameAnalyticManager.TrackEvent("invite_claim_button_click", new() { ["ref_code"] = DataLoginUtils.ReferralCode, ["list_invited"] = Json.Write(friends) });
    }
}
