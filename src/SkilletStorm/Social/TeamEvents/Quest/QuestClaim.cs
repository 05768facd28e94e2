namespace Social.Guild;

/// <summary>What a quest that is over pays: for the team's place in its league, or for the player's among the members.</summary>
public sealed class QuestClaim : GiftClaim
{
    public int eventId;
    public bool isOfMember;

    /// <summary>The treasure pays the best members too, and it is the same gift.</summary>
    internal static string OfMember(int eventId) => "team_member" + DataUtils.Key(eventId);

    protected internal override string Id => isOfMember ? OfMember(eventId) : "team_quest" + DataUtils.Key(eventId);
    protected override string Reason => isOfMember ? nameof(EVENT_NAME.TEAM_QUEST_CLAIM_REWARD_TOP_MEMBER) : nameof(EVENT_NAME.TEAM_QUEST_CLAIM_REWARD);

    protected internal override APIBase Request() => isOfMember ? new APITeamQuestClaimMemberEvent(eventId) : new APITeamQuestClaimEvent(eventId);
}
