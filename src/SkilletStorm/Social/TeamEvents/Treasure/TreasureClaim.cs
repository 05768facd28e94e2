/*
 * Claims one gift of a team treasure: the type decides between the member reward and a milestone,
 * and with it the id, the reason and the flag that TickOff sets from the reply.
 */
using Social.Guild;

namespace SkilletStorm;

/// <summary>A milestone of the team's treasure, or what it pays the best members.</summary>
public sealed class TreasureClaim : GiftClaim
{
    public int eventId, stageId, teamId;
    public string type = "";

    bool IsOfMember => type == GuildQuestReward.TopMember;

    protected internal override string Id => IsOfMember ? QuestClaim.OfMember(eventId) : $"treasure{DataUtils.Key(eventId)}_{DataUtils.Key(stageId)}";
    protected override string Reason => IsOfMember ? "EVENT_TEAM_TREASURE_TOP_MEMBER" : "EVENT_TEAM_TREASURE_MILESTONE_CLAIM";

    protected internal override APIBase Request() => new APITeamQuestClaimEvent(eventId, stageId, teamId, type);

    protected override void TickOff(APIResultBase reply)
    {
        if (IsOfMember) GuildQuestAPI.SetCompleteEvent(eventId);
        var treasure = TeamTreasureManager.ActiveEvent;
        // The reply can come when another treasure is active already. Its flags must not be
        // touched by a claim for the old one.
        if (treasure.CachedCurrentActiveEvent?.id != eventId) return;
        if (IsOfMember) treasure.UpdateTopMemberClaimFlag();
        else treasure.UpdateClaimStageFlag(stageId);
    }
}
