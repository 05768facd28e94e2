/*
 * Shows the ranking of teams in the quest, for the world or the player's country, with notices
 * when there is no list or no connection. Init chooses the tab and shows its board if that is
 * loaded; otherwise Load asks for the first page and calls Show when the answer comes. Show may
 * then ask for the place of the player's own team. A retry, or a connection that is back, throws
 * the current board away and goes through Init again.
 */
using EventCT;
using Social.Guild;

namespace SkilletStorm;

/// <summary>The teams that do best in the quest that runs, in the world and in the player's country. What was loaded stays with the screen.</summary>
public sealed class UILeaderBoardTeam : Component
{
    sealed class Board
    {
        /// <summary>
        /// Pages count from 0 here, so the number already loaded is the next one to ask for. Only
        /// the first page sets eventConfig; later ones cannot change it.
        /// </summary>
        public Board(bool isOfCountry) => Teams = new((pages, onLoaded) =>
            APIHandler.Ask(new APITeamQuestGetTopTeams(pages, isOfCountry), (APITeamQuestGetTopTeamsResult page) =>
            {
                if (pages == 0) eventConfig = page.eventConfig;
                return page.leaderboard;
            }, onLoaded), team => team.team_id);

        public Pager<GuildQuestRankingData> Teams { get; }
        public GuildQuestServerConfig? eventConfig;
        /// <summary>
        /// Kept with the board, so that it can be pinned at once when the player comes back to the
        /// tab.
        /// </summary>
        public ItemRanking? rankingMe;

        /// <summary>
        /// Rows alone are not enough, because Show reads the icon's type from eventConfig without a
        /// null check.
        /// </summary>
        public bool IsLoaded => Teams.Rows.Count > 0 && eventConfig != null;
    }

    [FromTemplate] RankingList ranking = null!;
    [FromTemplate] Node noInternet = null!, noData = null!, tryToConnectObj = null!;
    [FromTemplate] Button btnRetry = null!;

    /// <summary>The list alone: no team is pinned, and nobody waits for the connection.</summary>
    [FromTemplate] bool isPlain;

    /// <summary>
    /// True is the world, false the country.
    /// </summary>
    readonly Dictionary<bool, Board> boards = [];
    bool isGlobalTab = true;

    public void Init(bool globalTab)
    {
        isGlobalTab = globalTab;
        HideNotice();
        if (boards.GetValueOrDefault(globalTab) is { IsLoaded: true } known)
        {
            Show(known);
            // Rows that are already loaded stay in sight without a connection, with this notice
            // beside them.
            tryToConnectObj.Active = !isPlain && !GameUtils.HasInternet();
            return;
        }
        // Takes away the rows of the other tab, which would otherwise stay during loading.
        ranking.Show([]);
        if (GameUtils.HasInternet()) Load();
        else noInternet.Active = true;
    }

    public void TryReConnectToInit()
    {
        // Without its board Init has nothing to show and must load. The other tab keeps what it
        // has.
        boards.Remove(isGlobalTab);
        Init(isGlobalTab);
    }

    protected override void OnCreated()
    {
        ranking.PinsMine = !isPlain;
        ranking.Tapped = (row, place) => TeamDetailController.Open(new() { id = row.teamId }, place);
        btnRetry.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            TryReConnectToInit();
        });
    }

    /// <summary>
    /// Must stay paired with OnDisabled, or the handler would run more than once after the node is
    /// switched off and on.
    /// </summary>
    protected override void OnEnabled() => InternetManager.onNetWorkStateEvent += OnNetworkChanged;

    protected override void OnDisabled() => InternetManager.onNetWorkStateEvent -= OnNetworkChanged;

    void OnNetworkChanged(NetStatus status)
    {
        // Loads again only where a connection notice is showing; a list that came through is left
        // as it is.
        if (status == NetStatus.NetVerified && (noInternet.Active || tryToConnectObj.Active)) TryReConnectToInit();
    }

    void HideNotice() => noInternet.Active = noData.Active = tryToConnectObj.Active = false;

    /// <summary>
    /// Compares the object itself, so an answer is ignored when the player has changed tabs or a
    /// retry has put a new board in its place.
    /// </summary>
    bool IsShown(Board board) => this.IsAlive() && boards.GetValueOrDefault(isGlobalTab) == board;

    void Load()
    {
        // A board that is still loading is kept, not started anew. The constructor asks whether it
        // is of the country, hence the negation.
        if (boards.GetValueOrDefault(isGlobalTab) is not { Teams.IsLoading: true } board) board = boards[isGlobalTab] = new(!isGlobalTab);
        ranking.ShowLoading(true);
        board.Teams.LoadNext(_ =>
        {
            if (!IsShown(board)) return;
            ranking.ShowLoading(false);
            if (board.IsLoaded) Show(board);
            else (isPlain ? noData : noInternet).Active = true;
        });
    }

    void Show(Board board)
    {
        ranking.Icon = GuildQuestManager.GetIcon(board.eventConfig!.Type);
        // A place stored earlier is pinned only if it still counts as the player's own.
        ranking.FarMine = board.rankingMe is { IsMe: true } mine ? mine : null;
        ranking.Show(board.Teams, Ranked);
        ranking.GoToStart();
        // Asked only when the list has no own row and the player has a team to ask about.
        if (!isPlain && ranking.Mine == null && SocialManager.Instance.IsJoinTeam()) AskForMine(board);
    }

    /// <summary>Scores go on while the player reads, so a team's place is where it stands here.</summary>
    static IEnumerable<ItemRanking> Ranked(List<GuildQuestRankingData> teams) =>
        teams.OrderByDescending(team => team.score).ThenByDescending(team => team.help_score).Select((team, index) => ToRow(team, index + 1));

    static ItemRanking ToRow(GuildQuestRankingData team, int rank) => new() { teamId = team.team_id, score = team.score, helpScore = team.help_score, rank = rank };

    /// <summary>
    /// The answer is stored with the board it was asked for, even if another tab is open by then,
    /// and is pinned only if that board is in sight. Here the server's rank is used, as the team
    /// may be far below the loaded rows; no answer or a rank of 0 pins nothing.
    /// </summary>
    void AskForMine(Board board) => APIHandler.Ask(new APITeamQuestGetRankMe(!isGlobalTab), (APITeamQuestGetRankMeResult found) => found.datas, answer =>
    {
        if (answer.Or(null) is not { rank: > 0 } mine) return;
        board.rankingMe = ToRow(mine, mine.rank);
        if (IsShown(board)) ranking.FarMine = board.rankingMe;
    });
}
