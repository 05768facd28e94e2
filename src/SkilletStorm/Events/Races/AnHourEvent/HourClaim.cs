namespace AnHourEvent;

public sealed class HourClaim : RirarerEdedu.PlaceClaim
{
    public string groupId = "";

    protected internal override string Id => "hour" + groupId;
    protected override string Reason => nameof(EVENT_NAME.EVENT_1HOUR_REWARD_EVENT);

    protected internal override APIBase Request() => new APISetClaimRewardEvent(groupId);

    protected override void TickOff(APIResultBase reply) => EventManager.OnClaimed(groupId);
}
