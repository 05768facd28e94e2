/*
 * Keeps a board of players for each tab that was opened and puts the current one into the ranking
 * list. ShowBoard shows a board that has rows, keeps one that is still loading, and otherwise
 * makes a new one and asks for its first page. Show then hands the pager to the list, with ToRow
 * turning the server's rows into the list's own.
 */
using EventCT;

namespace LeaderBoard;

// The boards of players. Each is loaded page by page, and stays while the popup is open.
public sealed partial class UILeaderBoard
{
    sealed class Board
    {
        /// <summary>
        /// The pager gives the number of pages it has, the server counts from 1: with none loaded
        /// page 1 is asked for, with two loaded page 3. A page without the own row leaves Mine as
        /// it was.
        /// </summary>
        public Board(Action<int, Action<Answer<DataLeaderBoard>>> ask) => Places = new((pages, onLoaded) => ask(pages + 1, answer => onLoaded(answer.Select(page =>
        {
            Mine = page.leaderboad_rank_me ?? Mine;
            return page.data_leaderboard;
        }))), row => row.user_id);

        public Pager<LeaderBoardData> Places { get; }
        public LeaderBoardData? Mine { get; private set; }
    }

    readonly Dictionary<TypeTab, Board> dictListLeader = [];

    void ShowBoard()
    {
        if (dictListLeader.GetValueOrDefault(typeTabCurrent) is { Places.Rows.Count: > 0 } known)
        {
            Show(known);
            return;
        }
        // A board that came back empty or failed is replaced here, so opening its tab again is a
        // new try.
        if (dictListLeader.GetValueOrDefault(typeTabCurrent) is not { Places.IsLoading: true } board)
            board = dictListLeader[typeTabCurrent] = new(typeTabCurrent switch
            {
                TypeTab.World => LeaderBoardManager.GetLeaderlWorld,
                TypeTab.Country => LeaderBoardManager.GetLeaderCountry,
                _ => LeaderBoardManager.GetLeaderFriend,
            });
        ranking.Show([]);
        ranking.ShowLoading(true);
        board.Places.LoadNext(first =>
        {
            // The player may have moved on before the answer came. The tab alone does not tell,
            // because the teams use World and Country as well; that is why the list must also be
            // visible. After UpdateLeaderBoard the board is no longer in the dictionary, and its
            // answer is dropped too.
            if (!this.IsAlive() || !ranking.Node.Active || dictListLeader.GetValueOrDefault(typeTabCurrent) != board) return;
            ranking.ShowLoading(false);
            if (first.IsAnswered) Show(board);
            else noData.Active = true;
        });
    }

    void Show(Board board)
    {
        ranking.FarMine = board.Mine == null ? null : ToRow(board.Mine);
        ranking.Show(board.Places, ToRow);
        ranking.GoToStart();
        if (ranking.Mine is { } mine) (txtRank.Text, txtCrowns.Text) = (mine.rank > 0 ? mine.rank.ToShown() : "-", mine.crowns.ToShown());
        // All is also true for no rows, so an empty friend list offers the invitation and not the
        // notice about missing data.
        btnInvite.Active = typeTabCurrent == TypeTab.Friend && ranking.Rows.All(row => row.IsMe);
        noData.Active = ranking.Rows.Count == 0 && !btnInvite.Active;
    }

    /// <summary>
    /// Mind the names: total_keys 120 and score 7 become a score of 120 and 7 crowns.
    /// </summary>
    static ItemRanking ToRow(LeaderBoardData row) => new()
    {
        rank = row.rank, userId = row.user_id, score = row.total_keys, crowns = row.score,
        player = new() { id = row.user_id, name = row.fullname, avatar_id = row.avatar_id, avatar_url = row.avatar_url, team_id = row.team_id },
        team = row.team_id > 0 ? new() { id = row.team_id, name = row.team_name, avatar_id = row.avatar_team_id } : null,
    };
}
