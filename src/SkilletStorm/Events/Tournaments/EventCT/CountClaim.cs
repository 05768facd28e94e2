namespace EventCT;

/// <summary>The gift for entering the board of a tournament, or for a place on it at the end.</summary>
public sealed class CountClaim : GiftClaim
{
    public enum Gift { Entry, Group, Champion }

    public int eventId;
    public Gift gift;

    /// <summary>The box that a place is paid in.</summary>
    public static BoxTypeEvent LookOf(int rank) => rank == 1 ? BoxTypeEvent.Box_1 : BoxTypeEvent.Box_3;

    protected internal override string Id => (gift == Gift.Entry ? "ct_entry" : "ct") + DataUtils.Key(eventId);

    protected override string Reason => gift switch
    {
        Gift.Entry => "REWARD_JOIN_EVENT_CT",
        Gift.Group => "REWARD_END_CT_REGULAR_V2",
        _ => "REWARD_END_CT_CHAMPION_V2",
    };

    protected internal override APIBase Request() => gift == Gift.Entry ? new APISetClaimUnlock(eventId) : new APIClaimRewardEvent(eventId);

    protected override void TickOff(APIResultBase reply)
    {
        if (gift == Gift.Entry) APIManager.GetUser(eventId)?.unlocked = 1;
        else APIManager.listEventReward?.Remove(eventId);
    }

    protected override RewardBox Dress(RewardBox box) => gift switch
    {
        Gift.Entry => box with { StartScale = 0.3f, Speed = 1, CollectSeconds = 0, Restaurant = -1 },
        Gift.Group => box with { CollectSeconds = 0.6f },
        _ => box,
    };
}
