using Social.Guild;

namespace SkilletStorm;

// The milestones pay first. When none is left, the best members get their own reward, and the treasure is over for the player.
public sealed partial class UITeamTreasure
{
    const int MemberStage = 3;

    void ShowReward(UINewTeamQuestProgress item)
    {
        if (item.itemState != UINewTeamQuestProgress.ProcessItemState.Claimed) msgReward.ShowAt(item.Box, new GameRewards(item.reward.reward), item.reward.has_all_boost);
        else TipText.Create(item.Box, TipDirection.Up, Treasure.FindRewardEventById(item.reward.id) != null ? "UIPopup/already_claim_reward" : "Event/team_treasure_text1");
    }

    /// <summary>Paid as soon as the server has marked it as taken.</summary>
    void Claim(UINewTeamQuestProgress item)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        blockClickObj.Active = true;
        var treasure = Treasure;
        var milestone = item.reward;
        GuildQuestAPI.SetClaimEvents(treasure.CachedCurrentActiveEvent!.id, milestone.id, GuildQuestReward.Team, isClaimed =>
        {
            if (this.IsAlive()) blockClickObj.Active = false;
            if (!isClaimed) return;
            treasure.UpdateClaimStageFlag(milestone.id);
            if (this.IsAlive()) item.ResolveState(UINewTeamQuestProgress.ProcessItemState.Claimed);
            EventGift.Give(this.IsAlive() ? item.Box : null, milestone.reward, (BoxTypeEvent)milestone.gift_id, "EVENT_TEAM_TREASURE_MILESTONE_CLAIM",
                new() { ["des"] = milestone.id }, () =>
                {
                    if (!this.IsAlive()) return;
                    CheckAutoClaimRewardTopMember();
                    UpdateState();
                });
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
        blockClickObj.Active = true;
        GuildQuestAPI.SetClaimEvents(treasure.CachedCurrentActiveEvent!.id, MemberStage, GuildQuestReward.TopMember, isClaimed =>
        {
            if (this.IsAlive()) blockClickObj.Active = false;
            if (!isClaimed) return;
            treasure.UpdateTopMemberClaimFlag();
            GuildQuestAPI.SetCompleteEvent(treasure.CachedCurrentActiveEvent.id);
            if (treasure.MemberRewards.Find(reward => mine != null && reward.Holds(mine.rank)) is { } paid)
                EventGift.Give(this.IsAlive() ? ranking.MyPlace : null, paid.reward, (BoxTypeEvent)paid.gift_id, "EVENT_TEAM_TREASURE_TOP_MEMBER",
                    new() { ["detail"] = mine!.rank });
            if (this.IsAlive()) UpdateState();
        });
    }
}
