namespace EventCT;

// The two boards, and the reward at the end.
public sealed partial class UILeaderBoard
{
    const float LooksFor = 1.5f;

    void LoadGroup(int event_id)
    {
        scrollLeader.ShowLoading(true);
        APIManager.GetDataLeaderBoard(Tournament, board => APIManager.GetRewardEvent(Tournament, table =>
        {
            if (!this.IsAlive()) return;
            if (!board.Has(out var ranking) || !table.Has(out var rewards))
            {
                Fail(scrollLeader);
                isLoadedLeader = false;
                return;
            }
            scrollLeader.Show(CreatListViewNormal(ranking, rewards, APIManager.GetUser(Tournament)?.score));
            scrollLeader.GoToMe();
            if (event_id != -1) Claim(event_id, scrollLeader);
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
        var tournament = Tournament;
        var champions = new Pager<ModelRanking>((page, onLoaded) => APIManager.GetDataLeaderBoardChampion(tournament, page, onLoaded), place => place.user_id);
        champions.LoadNext(first => APIManager.GetRewardEvent(tournament, table => APIManager.GetLeaderChampionMe(tournament, standing =>
        {
            if (!this.IsAlive()) return;
            if (!first.IsAnswered || !table.Has(out var rewards) || !standing.Has(out var me))
            {
                Fail(scrollLeaderChampion);
                isLoadedChampion = false;
                return;
            }
            scrollLeaderChampion.Show(champions, place => ToRow(place, rewards, 1));
            scrollLeaderChampion.FarMine = me == null ? null : ToRow(me, rewards, 1);
            if (event_id == -1) return;
            if (scrollLeaderChampion.Mine == null) Fail(scrollLeaderChampion);
            else Claim(event_id, scrollLeaderChampion);
        })));
    }

    /// <summary>The player can always leave.</summary>
    void Fail(RankingList board)
    {
        board.ShowLoading(false);
        isShowAnim = false;
        UIUtils.UnexpectErrorNotice();
    }

    /// <summary>The player sees his place, and then gets what it pays.</summary>
    void Claim(int event_id, RankingList board)
    {
        isShowAnim = true;
        Tween.Delay(LooksFor, () =>
        {
            isShowAnim = false;
            var claim = APIManager.SetClaimRewardEndEvent(event_id, board == scrollLeaderChampion, board.Mine, LookOf(board.Mine?.rank ?? 0));
            claim.From = board.MyPlace;
            claim.Send(answer =>
            {
                if (!answer.IsAnswered && this.IsAlive()) Fail(board);
            });
        }).For(this).InRealTime();
    }

    /// <summary>The tournament is over. Which board pays the player depends on his record.</summary>
    public void ShowEnded(int tournament) => APIManager.GetUserInforByEventId(tournament, player =>
    {
        if (!this.IsAlive()) return;
        if (player == null) Fail(scrollLeader);
        else if (player.is_champions == 1) OnClickBtnChampion(tournament, true);
        else OnClickBtnLeader(tournament, true);
    });
}
