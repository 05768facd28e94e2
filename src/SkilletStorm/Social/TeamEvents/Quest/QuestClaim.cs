namespace Social.Guild;

/// <summary>What a quest that is over pays: for the team's place in its league, or for the player's among the members.</summary>
public sealed class QuestClaim : GiftClaim
{
    public int eventId;
    public bool isOfMember, isUp;

    /// <summary>The treasure pays the best members too, and it is the same gift.</summary>
    internal static string OfMember(int eventId) => "team_member" + DataUtils.Key(eventId);

    protected internal override string Id => isOfMember ? OfMember(eventId) : "team_quest" + DataUtils.Key(eventId);
    protected override string Reason => isOfMember ? nameof(EVENT_NAME.TEAM_QUEST_CLAIM_REWARD_TOP_MEMBER) : nameof(EVENT_NAME.TEAM_QUEST_CLAIM_REWARD);

    protected internal override APIBase Request() => isOfMember ? new APITeamQuestClaimMemberEvent(eventId) : new APITeamQuestClaimEvent(eventId);

    /// <summary>The league pays in a chest that opens by itself, or in a box that tells whether the team goes up.</summary>
    protected override RewardBox Dress(RewardBox box)
    {
        if (isOfMember) return box;
        box = box with { StartScale = 0.3f, Speed = 1 };
        return look < BoxTypeEvent.Box_1 ? box with { Type = BoxType.Chest, CollectSeconds = 0.6f, Restaurant = -1 } : box with
        {
            From = Vector2.Zero, CollectSeconds = 0, Look = isUp ? BoxTypeEvent.Box_1 : BoxTypeEvent.Box_3, Variant = isUp ? GiftBoxType.Type2 : GiftBoxType.Type1,
            Title = "Event/your_reward", Subtitle = "Event/your_reward2",
        };
    }
}
