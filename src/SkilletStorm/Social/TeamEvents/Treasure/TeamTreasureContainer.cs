using EventCT;
using Social.Guild;

namespace SkilletStorm;

/// <summary>The treasure that the player's team fills now, as far as it is known.</summary>
public sealed class TeamTreasureContainer
{
    public static event Action? OnComplete, OnMileStoneComplete;

    static TeamTreasureContainer() => StageHost.Stopped += () => OnComplete = OnMileStoneComplete = null;

    /// <summary>The quest behind it.</summary>
    public GuildQuestServerConfig? CachedCurrentActiveEvent { get; internal set; }

    /// <summary>The team's own place. Its score fills the treasure.</summary>
    public GuildQuestRankingData? CachedRankingData { get; internal set; }

    /// <summary>What each member has added, the best first.</summary>
    public List<GuildQuestRankingData> CachedListRankingData { get; internal set; } = [];
    public GuildQuestRankingData? CachedMyRankingData => CachedListRankingData.Find(member => member.user_id == DataLoginUtils.SyncUserId);

    /// <summary>What the player can claim here, or has claimed.</summary>
    public List<GuildQuestRewardEvent> CachedListRewardEvent { get; internal set; } = [];

    /// <summary>In the order of their goals.</summary>
    public List<GuildQuestReward> MileStones { get; private set; } = [];
    public List<GuildQuestReward> MemberRewards { get; private set; } = [];

    /// <summary>The player is done with it.</summary>
    public bool isComplete { get; private set; }

    /// <summary>Everything is there.</summary>
    public bool dataValidated { get; internal set; }

    internal TeamData? currentTeamData { get; init; }

    /// <summary>Whose gifts these are.</summary>
    internal int player { get; init; }

    public bool isPlayable => CachedCurrentActiveEvent?.playable == 1;

    public int Score => CachedRankingData?.score ?? 0;

    public int HighestGoal => MileStones.LastOrDefault()?.goal ?? 0;

    public int GetTimeRemain() => GuildQuestManager.GetTimeLeft(CachedCurrentActiveEvent);

    public bool IsCompleteAllMileStone() => dataValidated && Score >= HighestGoal;

    public bool IsFinishOrTimeOut() => CachedCurrentActiveEvent?.IsFinished == true || GetTimeRemain() < 1;

    public bool CanShowMapBtn() => dataValidated && !isComplete
        && (CachedCurrentActiveEvent?.IsFinished == true || GetTimeRemain() > 0 || GetUnClaimMileStone() != null);

    /// <summary>The first reward that waits for the player.</summary>
    /// <param name="filterType">Of this kind only.</param>
    public GuildQuestRewardEvent? GetUnClaimMileStone(string? filterType = null) =>
        CachedListRewardEvent.Find(reward => !reward.is_claimed && (filterType == null || reward.type_reward == filterType));

    public GuildQuestRewardEvent? FindRewardEventById(int id) => CachedListRewardEvent.Find(reward => !reward.IsOfMember && reward.stage_id == id);

    /// <summary>The members, and below them those who have not begun or came too late.</summary>
    public List<ItemRanking> CreateListRankingData()
    {
        List<ItemRanking> rows = [];
        foreach (var group in CachedListRankingData.GroupBy(member => member.score > 0 ? 0 : member.playable == 1 ? 1 : 2).OrderBy(group => group.Key))
        {
            if (group.Key > 0) rows.Add(new() { isFirst = true, title = group.Key == 1 ? "Event/team_treasure_not_yet" : "Event/team_treasure_too_late" });
            foreach (var member in group)
            {
                var paid = member.score > 0 ? MemberRewards.Find(reward => reward.Holds(member.rank)) : null;
                rows.Add(new()
                {
                    rank = member.score > 0 ? member.rank : 0, score = member.score, userId = member.user_id, reward_gift_list = paid?.reward, isUnwrapped = true,
                });
            }
        }
        return rows;
    }

    internal void SetupCacheRewardList(List<GuildQuestReward> rewards)
    {
        MileStones = [.. rewards.Where(reward => reward.IsMilestone).OrderBy(reward => reward.goal)];
        MemberRewards = rewards.FindAll(reward => reward.IsOfMember);
    }

    internal void SetComplete()
    {
        isComplete = true;
        OnComplete?.Invoke();
    }

    internal void UpdateClaimStageFlag(int stageId)
    {
        if (FindRewardEventById(stageId) is not { } reward) return;
        reward.is_claimed = true;
        OnMileStoneComplete?.Invoke();
    }

    internal void UpdateTopMemberClaimFlag()
    {
        if (GetUnClaimMileStone(GuildQuestReward.TopMember) is not { } reward) return;
        reward.is_claimed = true;
        SetComplete();
    }
}
