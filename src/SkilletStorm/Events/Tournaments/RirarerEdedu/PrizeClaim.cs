namespace RirarerEdedu;

/// <summary>What a place pays when a tournament or a race is over.</summary>
public abstract class PlaceClaim : GiftClaim
{
    public int eventId;

    /// <summary>Without a score there is no gift, and the server is told all the same.</summary>
    public PlaceClaim For(EventRankData? place)
    {
        if (place is { score: > 0, reward_config: { } prize })
            (rewards, look, details) = (prize.GetRewards(), (BoxTypeEvent)prize.gift_id, new() { ["des"] = eventId, ["detail"] = place.rank });
        return this;
    }
}

public sealed class PrizeClaim : PlaceClaim
{
    protected internal override string Id => "kr" + DataUtils.Key(eventId);
    protected override string Reason => "REWARD_END_KR_EVENT";

    protected internal override APIBase Request() => new APISetClaimRewardEvent(eventId);
}
