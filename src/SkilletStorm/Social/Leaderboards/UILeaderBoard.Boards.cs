using EventCT;
using Social.Guild;

namespace LeaderBoard;

// The boards. Each is loaded page by page, and stays while the popup is open.
public sealed partial class UILeaderBoard
{
    sealed class Board
    {
        public List<ItemRanking> Rows = [];
        public ItemRanking? Mine;
        public Sprite? Icon;
        public int Pages;
        public bool HasMore = true;
    }

    readonly Dictionary<(TypeLeader Type, bool IsCountry), Board> boards = [];

    void ShowBoard()
    {
        if (boards.TryGetValue((typeLeaderCurrent, isCountry), out var known) && known.Pages > 0)
        {
            Show(known);
            ranking.GoToStart();
            return;
        }
        ranking.FarMine = null;
        ranking.Show([]);
        ranking.ShowLoading(true);
        Load(boards[(typeLeaderCurrent, isCountry)] = new());
    }

    bool IsShown(Board board) => this.IsAlive() && boards.GetValueOrDefault((typeLeaderCurrent, isCountry)) == board;

    void Show(Board board)
    {
        (ranking.Icon, ranking.Tapped) = (board.Icon, typeLeaderCurrent == TypeLeader.TEAM ? ShowTeam : null);
        ranking.FarMine = board.Mine;
        ranking.Show(board.Rows, board.HasMore ? () => Load(board) : null);
        noData.Active = board.Rows.Count == 0;
    }

    static void ShowTeam(ItemRanking row, Node place) => TeamDetailController.Open(new() { id = row.teamId }, place);

    void Load(Board board)
    {
        if (typeLeaderCurrent == TypeLeader.TEAM) LoadTeams(board);
        else if (typeLeaderCurrent == TypeLeader.FRIEND) LeaderBoardManager.GetLeaderFriend(board.Pages + 1, page => Take(board, page), () => Fail(board), () => Fail(board));
        else if (isCountry) LeaderBoardManager.GetLeaderCountry(board.Pages + 1, page => Take(board, page), () => Fail(board), () => Fail(board));
        else LeaderBoardManager.GetLeaderlWorld(board.Pages + 1, page => Take(board, page), () => Fail(board), () => Fail(board));
    }

    /// <summary>What is there stays, and the rest is asked for when the board is opened again.</summary>
    void Fail(Board board)
    {
        if (!IsShown(board)) return;
        ranking.ShowLoading(false);
        if (board.Pages > 0) ranking.Add([], false);
        else noData.Active = true;
    }

    // Players.

    void Take(Board board, DataLeaderBoard? page)
    {
        if (page == null)
        {
            Fail(board);
            return;
        }
        var mine = page.leaderboad_rank_me ?? page.data_leaderboard.Find(row => row.user_id == DataLoginUtils.SyncUserId);
        board.Pages++;
        board.HasMore = page.data_leaderboard.Count > 0;
        board.Rows.AddRange(page.data_leaderboard.Select(ToRow));
        board.Mine = mine == null ? board.Mine : ToRow(mine);
        board.Icon = Content.Get<Sprite>("commonAtlas/golden_star");
        SocialManager.Instance.GetTeamDataList([.. page.data_leaderboard.Select(row => row.team_id).Where(team => team > 0)]);
        if (!IsShown(board)) return;
        Show(board);
        if (mine == null) return;
        txtRank.Text = mine.rank > 0 ? DataUtils.Key(mine.rank) : "-";
        txtCrowns.Text = DataUtils.Key(mine.score);
    }

    static ItemRanking ToRow(LeaderBoardData player)
    {
        // The page tells all that its rows show.
        SocialManager.dictMemberDatas.TryAdd(player.user_id, new()
        {
            id = player.user_id, name = player.fullname, avatar_id = player.avatar_id, avatar_url = player.avatar_url, star = player.total_keys, team_id = player.team_id,
        });
        return new() { rank = player.rank, userId = player.user_id, score = player.total_keys, crowns = player.score };
    }

    // Teams.

    void LoadTeams(Board board)
    {
        var ofCountry = isCountry;
        APIHandler.SendPost(new APITeamQuestGetTopTeams(board.Pages, ofCountry), answer =>
        {
            if (answer is not APITeamQuestGetTopTeamsResult page || !page.IsSucessRequest() || board.Pages == 0 && page.eventConfig == null)
            {
                Fail(board);
                return;
            }
            if (board.Pages++ == 0)
            {
                board.Icon = GuildQuestManager.GetIcon(page.eventConfig!.Type);
                if (SocialManager.Instance.IsJoinTeam()) FindMyTeam(board, ofCountry);
            }
            board.HasMore = page.leaderboard.Count > 0;
            board.Rows.AddRange(page.leaderboard.Select(ToRow));
            // Scores go on while the player reads. Teams that are level stay as they came: the server puts those first that help more.
            board.Rows = [.. board.Rows.DistinctBy(row => row.teamId).OrderByDescending(row => row.score)];
            for (var i = 0; i < board.Rows.Count; i++) board.Rows[i].rank = i + 1;
            if (IsShown(board)) Show(board);
        }, (_, _) => Fail(board));
    }

    void FindMyTeam(Board board, bool ofCountry) => APIHandler.SendPost(new APITeamQuestGetRankMe(ofCountry), answer =>
    {
        if (!answer.IsSucessRequest() || (answer as APITeamQuestGetRankMeResult)?.datas is not { rank: > 0 } mine) return;
        board.Mine = ToRow(mine);
        if (IsShown(board)) ranking.FarMine = board.Mine;
    });

    static ItemRanking ToRow(GuildQuestRankingData team) => new() { teamId = team.team_id, score = team.score, rank = team.rank };
}
