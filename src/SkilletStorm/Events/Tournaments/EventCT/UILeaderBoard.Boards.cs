namespace EventCT;

// The two boards, and the reward at the end.
public sealed partial class UILeaderBoard
{
    const float LooksFor = 1.5f;
    int page;

    void LoadGroup(int event_id)
    {
        scrollLeader.ShowLoading(true);
        APIManager.GetDataLeaderBoard(Tournament, ranking => APIManager.GetRewardEvent(Tournament, rewards =>
        {
            if (!this.IsAlive()) return;
            if (ranking == null || rewards == null)
            {
                Fail(scrollLeader);
                isLoadedLeader = false;
                return;
            }
            scrollLeader.Show(CreatListViewNormal(ranking, rewards, APIManager.GetUser(Tournament)?.score));
            scrollLeader.GoToMe();
            if (event_id != -1) Claim(event_id, scrollLeader, "REWARD_END_CT_REGULAR_V2");
        }));
    }

    /// <summary>The player's group. His own score may be newer than the board.</summary>
    public static List<ItemRanking> CreatListViewNormal(List<ModelRanking> ranking, List<ModelReward> rewards, int? myScore)
    {
        var me = DataLoginUtils.SyncUserId;
        if (ranking.Count == 0) ranking = [new() { user_id = me, rank = 1 }];
        if (myScore is { } score && ranking.Find(row => row.user_id == me) is { } mine)
        {
            mine.score = score;
            ranking = [.. ranking.OrderByDescending(row => row.score)];
            for (var i = 0; i < ranking.Count; i++) ranking[i].rank = i + 1;
        }
        List<ItemRanking> rows = [];
        var group = 0;
        foreach (var place in ranking)
        {
            var row = ToRow(place, rewards, 0);
            if (row.groupId > group) rows.Add(new() { isFirst = true, groupId = group = row.groupId });
            rows.Add(row);
        }
        return rows;
    }

    static ItemRanking ToRow(ModelRanking place, List<ModelReward> rewards, int isChampion)
    {
        var paid = rewards.Find(reward => reward.is_champions == isChampion && reward.Holds(place.rank));
        return new()
        {
            rank = place.rank, score = place.score, userId = place.user_id, groupId = paid?.group_rank ?? 0, has_all_boost = paid?.has_all_boost ?? 0,
            reward_gift_list = GameRewards.Read(paid?.reward_gift), gift = Content.Get<Sprite>("rirarerEdedu/" + GiftBoxEventReward.GetBoxName(LookOf(place.rank))),
        };
    }

    static BoxTypeEvent LookOf(int rank) => rank switch { 1 => BoxTypeEvent.Box_3, <= 3 => BoxTypeEvent.Chest_3, <= 10 => BoxTypeEvent.Chest_2, _ => BoxTypeEvent.Chest_1 };

    void LoadChampions(int event_id)
    {
        scrollLeaderChampion.ShowLoading(true);
        APIManager.GetDataLeaderBoardChampion(Tournament, 0, ranking => APIManager.GetRewardEvent(Tournament, rewards => APIManager.GetLeaderChampionMe(Tournament, me =>
        {
            if (!this.IsAlive()) return;
            if (ranking == null || rewards == null)
            {
                Fail(scrollLeaderChampion);
                isLoadedChampion = false;
                return;
            }
            page = 0;
            scrollLeaderChampion.Show(ranking.Select(place => ToRow(place, rewards, 1)), () => LoadMoreChampions(rewards));
            scrollLeaderChampion.FarMine = me == null ? null : ToRow(me, rewards, 1);
            if (event_id != -1) Claim(event_id, scrollLeaderChampion, "REWARD_END_CT_CHAMPION_V2");
        })));
    }

    void LoadMoreChampions(List<ModelReward> rewards) => APIManager.GetDataLeaderBoardChampion(Tournament, page + 1, ranking =>
    {
        if (!this.IsAlive()) return;
        if (ranking != null) page++;
        scrollLeaderChampion.Add((ranking ?? []).Select(place => ToRow(place, rewards, 1)), ranking is { Count: > 0 });
    });

    /// <summary>The player can always leave.</summary>
    void Fail(RankingList board)
    {
        board.ShowLoading(false);
        isShowAnim = false;
        UIUtils.UnexpectErrorNotice();
    }

    /// <summary>The player sees his place, and then gets what it pays: as soon as the server has marked it as taken.</summary>
    void Claim(int event_id, RankingList board, string reason)
    {
        isShowAnim = true;
        var mine = board.Mine;
        Tween.Delay(LooksFor, () => APIManager.SetClaimRewardEndEvent(event_id, isClaimed =>
        {
            if (isClaimed && mine != null)
                EventGift.Give(this.IsAlive() ? board.MyPlace : null, mine.reward_gift_list ?? [], LookOf(mine.rank), reason, new() { ["detail"] = mine.rank });
            isShowAnim = false;
        })).InRealTime();
    }
}
