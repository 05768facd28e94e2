/*
 * Claims the prize of one won match, using groupId for the claim's identity, the request and the
 * note to EventManager once the reply is there.
 */
namespace EventRace1vs1;

public sealed class DuelClaim : GiftClaim
{
    internal const string Won = "CLAIM_WON_RACE_1VS1";

    public string groupId = "";

    protected internal override string Id => "duel" + groupId;
    protected override string Reason => Won;

    protected internal override APIBase Request() => new APIClaimRewardEvent(groupId);

    protected override RewardBox Dress(RewardBox box) => box.AtUsualPace();

    protected override void TickOff(APIResultBase reply) => EventManager.OnClaimed(groupId);
}
