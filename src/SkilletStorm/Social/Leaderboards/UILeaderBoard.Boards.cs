using EventCT;
using Social.Guild;

namespace LeaderBoard;

// The boards. Each is loaded page by page, and stays while the popup is open.
public sealed partial class UILeaderBoard
{
    sealed class Board
    {
        public Board(Action<Board, int, Action<Answer<List<ItemRanking>>>> ask) =>
            Places = new((pages, onLoaded) => ask(this, pages, onLoaded), row => (row.userId, row.teamId));

        public Pager<ItemRanking> Places { get; }
        public ItemRanking? Mine;
        public Sprite? Icon;
    }

    readonly Dictionary<(TypeLeader Type, bool IsCountry), Board> boards = [];

    void ShowBoard()
    {
        var (type, ofCountry) = (typeLeaderCurrent, isCountry);
        var board = boards[(type, ofCountry)] = boards.GetValueOrDefault((type, ofCountry)) ?? new((board, pages, onLoaded) =>
        {
            if (type == TypeLeader.TEAM) LoadTeams(board, pages, ofCountry, onLoaded);
            else LoadPlayers(board, pages, type == TypeLeader.FRIEND, ofCountry, onLoaded);
        });
        if (board.Places.Pages > 0)
        {
            Show(board);
            ranking.GoToStart();
            return;
        }
        ranking.FarMine = null;
        ranking.Show([]);
        ranking.ShowLoading(true);
        board.Places.LoadNext(first =>
        {
            if (!IsShown(board)) return;
            ranking.ShowLoading(false);
            if (first.IsAnswered) Show(board);
            else noData.Active = true;
        });
    }

    bool IsShown(Board board) => this.IsAlive() && boards.GetValueOrDefault((typeLeaderCurrent, isCountry)) == board;

    void Show(Board board)
    {
        var isOfTeams = typeLeaderCurrent == TypeLeader.TEAM;
        (ranking.Icon, ranking.Tapped) = (board.Icon, isOfTeams ? ShowTeam : null);
        ranking.FarMine = board.Mine;
        ranking.Show(board.Places, (List<ItemRanking> rows) => isOfTeams ? Ranked(rows) : rows);
        noData.Active = board.Places.Rows.Count == 0;
    }

    static void ShowTeam(ItemRanking row, Node place) => TeamDetailController.Open(new() { id = row.teamId }, place);

    // Players.

    void LoadPlayers(Board board, int pages, bool ofFriends, bool ofCountry, Action<Answer<List<ItemRanking>>> onLoaded)
    {
        if (ofFriends) LeaderBoardManager.GetLeaderFriend(pages + 1, OnPage);
        else if (ofCountry) LeaderBoardManager.GetLeaderCountry(pages + 1, OnPage);
        else LeaderBoardManager.GetLeaderlWorld(pages + 1, OnPage);

        void OnPage(Answer<DataLeaderBoard> answer) => onLoaded(answer.Select(page => Take(board, page)));
    }

    List<ItemRanking> Take(Board board, DataLeaderBoard page)
    {
        var mine = page.leaderboad_rank_me ?? page.data_leaderboard.Find(row => row.user_id == DataLoginUtils.SyncUserId);
        board.Mine = mine == null ? board.Mine : ToRow(mine);
        board.Icon = Content.Get<Sprite>("commonAtlas/golden_star");
        SocialManager.Instance.GetTeamDataList([.. page.data_leaderboard.Select(row => row.team_id).Where(team => team > 0)]);
        if (mine != null && IsShown(board)) (txtRank.Text, txtCrowns.Text) = (mine.rank > 0 ? DataUtils.Key(mine.rank) : "-", DataUtils.Key(mine.score));
        return page.data_leaderboard.ConvertAll(ToRow);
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

    void LoadTeams(Board board, int pages, bool ofCountry, Action<Answer<List<ItemRanking>>> onLoaded) =>
        APIHandler.Ask(new APITeamQuestGetTopTeams(pages, ofCountry), (APITeamQuestGetTopTeamsResult page) =>
        {
            if (pages == 0 && page.eventConfig != null)
            {
                board.Icon = GuildQuestManager.GetIcon(page.eventConfig.Type);
                if (SocialManager.Instance.IsJoinTeam()) FindMyTeam(board, ofCountry);
            }
            return page.leaderboard.ConvertAll(ToRow);
        }, onLoaded);

    /// <summary>Scores go on while the player reads. Teams that are level stay as they came: the server puts those first that help more.</summary>
    static List<ItemRanking> Ranked(List<ItemRanking> teams)
    {
        List<ItemRanking> rows = [.. teams.OrderByDescending(row => row.score)];
        for (var i = 0; i < rows.Count; i++) rows[i].rank = i + 1;
        return rows;
    }

    void FindMyTeam(Board board, bool ofCountry) => APIHandler.Ask(new APITeamQuestGetRankMe(ofCountry), (APITeamQuestGetRankMeResult found) => found.datas, answer =>
    {
        if (answer.Or(null) is not { rank: > 0 } mine) return;
        board.Mine = ToRow(mine);
        if (IsShown(board)) ranking.FarMine = board.Mine;
    });

    static ItemRanking ToRow(GuildQuestRankingData team) => new() { teamId = team.team_id, score = team.score, rank = team.rank };
}
