/*
 * Claims what one group pays: the group's id goes into both the claim's Id and its request, and
 * TickOff strikes that group from the list of rewards still owed.
 */
namespace AnHourEvent;

public sealed class HourClaim : RirarerEdedu.PlaceClaim
{
    const int Podium = 3;

    public string groupId = "";
    public int rank;

    protected internal override string Id => "hour" + groupId;
    protected override string Reason => nameof(EVENT_NAME.EVENT_1HOUR_REWARD_EVENT);

    protected internal override APIBase Request() => new APISetClaimRewardEvent(groupId);

    /// <summary>
    /// Rank 3 still gets Type2; rank 4 gets Type1.
    /// </summary>
    protected override RewardBox Dress(RewardBox box) => box with { Look = BoxTypeEvent.Chest_1, Variant = rank <= Podium ? GiftBoxType.Type2 : GiftBoxType.Type1 };

    protected override void TickOff(APIResultBase reply) => EventManager.OnClaimed(groupId);
}
