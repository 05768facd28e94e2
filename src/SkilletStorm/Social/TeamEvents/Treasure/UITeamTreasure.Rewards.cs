/*
 * Shows what a milestone holds and claims it when its button is pressed. A milestone that was
 * taken leads on to CheckAutoClaimRewardTopMember, which waits until no team milestone is
 * unclaimed and then claims the member reward without a tap, or marks the treasure complete if
 * there is none to claim. The popup may close during a request, so the callbacks check that it is
 * alive before they touch it.
 */
using Social.Guild;

namespace SkilletStorm;

// The milestones pay first. When none is left, the best members get their own reward, and the treasure is over for the player.
public sealed partial class UITeamTreasure
{
    const int MemberStage = 3;

    readonly Errand claiming = new();

    /// <summary>What a gift holds and how far it is; of one that is gone, why.</summary>
    void ShowReward(UINewTeamQuestProgress item)
    {
        // With a goal of 500 and a score of 320, 180 are missing. At zero or below the goal is
        // reached, and the text about missing points stays hidden.
        var (isGone, missing) = (item.itemState == UINewTeamQuestProgress.ProcessItemState.Claimed, item.reward.goal - Treasure.Score);
        var wasMine = Treasure.CachedMyRankingData?.score > 0 && Treasure.FindRewardEventById(item.reward.id) != null;
        msgReward.SetActiveGroupReward(!isGone);
        msgReward.SetActiveTextContent(!isGone && missing > 0);
        msgReward.SetActiveTextContent2(isGone);
        msgReward.SetText(I18nExtension.GetTextI18n("Event/team_treasure_goal_text", new Dictionary<string, string> { ["GOAL"] = missing.ToShown() }));
        msgReward.SetText2(I18nExtension.GetTextI18n(wasMine ? "UIPopup/already_claim_reward" : "Event/team_treasure_text1"));
        msgReward.ShowAt(item.Box, new(item.reward.reward), item.reward.has_all_boost);
    }

    void Claim(UINewTeamQuestProgress item)
    {
        if (!claiming.Press()) return;
        var claim = GuildQuestAPI.SetClaimEvents(Treasure.CachedCurrentActiveEvent!.id, item.reward.id, GuildQuestReward.Team, item.reward);
        (claim.details["des"], claim.From) = (item.reward.id, item.Box);
        claim.OnTaken = () =>
        {
            if (!this.IsAlive()) return;
            CheckAutoClaimRewardTopMember();
            UpdateState();
        };
        claim.Send(answer =>
        {
            // The item turns to Claimed only when the errand ends well; otherwise it stays Reached
            // and its button remains.
            if (claiming.End(answer, item.Box) && this.IsAlive()) item.ResolveState(UINewTeamQuestProgress.ProcessItemState.Claimed);
        });
    }

    void CheckAutoClaimRewardTopMember()
    {
        var treasure = Treasure;
        if (treasure.GetUnClaimMileStone(GuildQuestReward.Team) != null) return;
        var mine = treasure.CachedMyRankingData;
        if (treasure.GetUnClaimMileStone(GuildQuestReward.TopMember) == null)
        {
            // Over means finished or out of time, or every milestone complete for a player with a
            // score of 0. Without a ranking entry the pattern fails, and only the first condition
            // counts.
            var isOver = treasure.IsFinishOrTimeOut() || treasure.IsCompleteAllMileStone() && mine is { score: 0 };
            if (!isOver || treasure.isComplete) return;
            treasure.SetComplete();
            GuildQuestAPI.SetCompleteEvent(treasure.CachedCurrentActiveEvent!.id);
            return;
        }
        // The rank picks the member reward, so nothing can be claimed before the player's ranking
        // entry is known.
        if (mine == null) return;
        var claim = GuildQuestAPI.SetClaimEvents(treasure.CachedCurrentActiveEvent!.id, MemberStage, GuildQuestReward.TopMember,
            treasure.MemberRewards.Find(reward => reward.Holds(mine.rank)));
        (claim.details["detail"], claim.From) = (mine.rank, ranking.MyPlace);
        claim.Send(answer =>
        {
            if (answer.IsAnswered && this.IsAlive()) UpdateState();
        });
    }
}
