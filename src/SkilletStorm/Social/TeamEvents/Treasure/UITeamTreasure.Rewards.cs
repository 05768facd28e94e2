using Social.Guild;

namespace SkilletStorm;

// The milestones pay first. When none is left, the best members get their own reward, and the treasure is over for the player.
public sealed partial class UITeamTreasure
{
    const int MemberStage = 3;

    readonly Errand claiming = new();

    void ShowReward(UINewTeamQuestProgress item)
    {
        if (item.itemState != UINewTeamQuestProgress.ProcessItemState.Claimed) msgReward.ShowAt(item.Box, new GameRewards(item.reward.reward), item.reward.has_all_boost);
        else TipText.Create(item.Box, TipDirection.Up, Treasure.FindRewardEventById(item.reward.id) != null ? "UIPopup/already_claim_reward" : "Event/team_treasure_text1");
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
            if (!treasure.IsFinishOrTimeOut() && !treasure.IsCompleteAllMileStone() || treasure.isComplete) return;
            treasure.SetComplete();
            GuildQuestAPI.SetCompleteEvent(treasure.CachedCurrentActiveEvent!.id);
            return;
        }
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
