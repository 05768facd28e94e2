/*
 * Fills the two boards and hands out the final reward. LoadGroup and LoadChampions ask for places
 * and pay table, build the rows through ToRow and, given an event id other than -1, go on to
 * Claim, which sends its gift claims through Send. ShowEnded is the way in for a finished
 * tournament and picks the board by the player's record. Answers come late, so the callbacks check
 * that the popup is still alive before they touch it.
 */
namespace EventCT;

// The two boards, and the reward at the end.
public sealed partial class UILeaderBoard
{
    const float LooksFor = 1;

    /// <summary>
    /// event_id only decides whether and for what to claim; the rows themselves are asked for
    /// Tournament.
    /// </summary>
    void LoadGroup(int event_id)
    {
        scrollLeader.ShowLoading(true);
        APIManager.GetDataLeaderBoard(Tournament, board => APIManager.GetRewardEvent(Tournament, table =>
        {
            if (!this.IsAlive()) return;
            if (!board.Has(out var ranking) || !table.Has(out var rewards))
            {
                Fail(scrollLeader);
                // OnClickBtnLeader set this before the request went out; clearing it lets the next
                // click on the tab load again.
                isLoadedLeader = false;
                return;
            }
            scrollLeader.Show([.. CreatListViewNormal(ranking, rewards, APIManager.GetUser(Tournament)?.score), ItemRanking.Gap()]);
            scrollLeader.GoToMe();
            if (event_id != -1) Claim(event_id, scrollLeader);
        }));
    }

    /// <summary>The player's group. His own score may be newer than the board.</summary>
    public static List<ItemRanking> CreatListViewNormal(List<ModelRanking> ranking, List<ModelReward> rewards, int? myScore)
    {
        var me = DataLoginUtils.SyncUserId;
        // An empty board becomes one row for the player at rank 1, so the step below still finds
        // him and fills in his score.
        if (ranking.Count == 0) ranking = [new() { user_id = me, rank = 1 }];
        if (myScore is { } score && ranking.Find(row => row.user_id == me) is { } mine)
        {
            // The ranks are rebuilt from the scores. With 50, 45 and his old 30, a new score of 45
            // puts him third: the sort is stable, so he stays behind the other 45. If he is not on
            // the board, its order is left as it came.
            mine.score = score;
            ranking = [.. ranking.OrderByDescending(row => row.score)];
            for (var i = 0; i < ranking.Count; i++) ranking[i].rank = i + 1;
        }
        List<ItemRanking> rows = [];
        // Group 0 holds the ranks that no reward covers and gets neither header nor frame. The
        // other groups start with a header row, in the order in which their first place appears.
        foreach (var group in ranking.Select(place => ToRow(place, rewards, 0)).GroupBy(row => row.groupId))
            rows.AddRange(group.Key == 0 ? group : [new() { isFirst = true, groupId = group.Key }, .. BracketFrame.Around(group)]);
        return rows;
    }

    static ItemRanking ToRow(ModelRanking place, List<ModelReward> rewards, int isChampion)
    {
        // isChampion, 0 or 1, picks the pay table. A rank outside it finds null, which gives group
        // 0 and Chest_1.
        var paid = rewards.Find(reward => reward.is_champions == isChampion && reward.Holds(place.rank));
        return new()
        {
            rank = place.rank, score = place.score, userId = place.user_id, groupId = paid?.group_rank ?? 0, has_all_boost = paid?.has_all_boost ?? 0,
            reward_gift_list = GameRewards.Read(paid?.reward_gift), gift = Content.Get<Sprite>("rirarerEdedu/" + GiftBoxEventReward.GetBoxName(paid?.group_rank switch
            {
                1 => BoxTypeEvent.Chest_3, 2 => BoxTypeEvent.Chest_2, _ => BoxTypeEvent.Chest_1,
            })),
        };
    }

    void LoadChampions(int event_id)
    {
        scrollLeaderChampion.ShowLoading(true);
        // Tournament reads currentEventId anew at each use. The pager may ask for further pages
        // much later, so the id is fixed here.
        var tournament = Tournament;
        var champions = new Pager<ModelRanking>((page, onLoaded) => APIManager.GetDataLeaderBoardChampion(tournament, page, onLoaded), place => place.user_id);
        champions.LoadNext(first => APIManager.GetRewardEvent(tournament, table => APIManager.GetLeaderChampionMe(tournament, standing =>
        {
            if (!this.IsAlive()) return;
            // An answer whose standing is null is no failure: it only means that no place came for
            // the player.
            if (!first.IsAnswered || !table.Has(out var rewards) || !standing.Has(out var me))
            {
                Fail(scrollLeaderChampion);
                isLoadedChampion = false;
                return;
            }
            scrollLeaderChampion.Show(champions, place => ToRow(place, rewards, 1));
            scrollLeaderChampion.FarMine = me == null ? null : ToRow(me, rewards, 1);
            if (event_id == -1) return;
            // The claim is made out to the player's row, so Mine is checked only after the rows
            // and FarMine are set.
            if (scrollLeaderChampion.Mine == null) Fail(scrollLeaderChampion);
            else Claim(event_id, scrollLeaderChampion);
        })));
    }

    /// <summary>The player can always leave.</summary>
    void Fail(RankingList board)
    {
        board.ShowLoading(false);
        UIUtils.UnexpectErrorNotice();
    }

    /// <summary>The player sees his place, and then gets what it pays. Whoever left before he had the gift for entering the board takes that first.</summary>
    void Claim(int event_id, RankingList board)
    {
        // A missing record also goes straight to the final reward; only unlocked == 0 takes the
        // entry gift first. Claim then runs again and reads the record anew, so it gets past here
        // once unlocked has changed.
        if (APIManager.GetUser(event_id) is not { unlocked: 0 })
        {
            Send(APIManager.SetClaimRewardEndEvent(event_id, board == scrollLeaderChampion, board.Mine), board, EndShowing);
            return;
        }
        APIManager.GetEventInfor(event_id, found =>
        {
            if (!this.IsAlive()) return;
            if (!found.Has(out var ended) || ended == null) Fail(board);
            else Send(APIManager.SetClaimUnlock(ended), board, () =>
            {
                EndShowing();
                if (this.IsAlive()) Claim(event_id, board);
            });
        });
    }

    void Send(GiftClaim claim, RankingList board, Action onTaken)
    {
        (claim.From, claim.BoxAfter, claim.OnTaken) = (board.MyPlace, LooksFor, onTaken);
        claim.Send(answer =>
        {
            if (!this.IsAlive()) return;
            // The lock starts with the server's answer, not with the request, so after a failure
            // the popup can still be closed.
            if (answer.IsAnswered) isShowAnim = APIItemMapSupport.isShowingGiftBox = true;
            else Fail(board);
        });
    }

    void EndShowing()
    {
        // isShowingGiftBox is shared with other screens, so it is cleared only if this popup has
        // set it.
        if (isShowAnim) isShowAnim = APIItemMapSupport.isShowingGiftBox = false;
    }

    /// <summary>
    /// Without this, a popup destroyed while the gift is shown would leave the shared flag set.
    /// </summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        EndShowing();
    }

    /// <summary>The tournament is over. Which board pays the player depends on his record.</summary>
    public void ShowEnded(int tournament) => APIManager.GetFinalRecord(tournament, player =>
    {
        if (!this.IsAlive()) return;
        btnHelp.Node.Active = false;
        if (player == null) Fail(scrollLeader);
        else if (player.is_champions == 1) OnClickBtnChampion(tournament, true);
        else OnClickBtnLeader(tournament, true);
    });
}
