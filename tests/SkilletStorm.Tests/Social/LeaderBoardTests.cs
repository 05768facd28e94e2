/*
 * Checks the world, team and friend rankings, the best scores of a level and the player's country
 * by running the game's requests against a ServerStage. The stage's Until and Advance let time
 * pass so that the callbacks can arrive. Tests of the screen go through Open, which brings up the
 * popup on one tab, and Find, which picks a part by its node's name. Trouble is staged through
 * Mischief or by cutting the connection, and Server.Heard then tells which requests came in.
 */
using LeaderBoard;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Social;

public sealed class LeaderBoardTests
{
    [Fact]
    public void The_player_stands_among_all_by_his_stars_and_each_page_goes_on_where_the_last_one_ended()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        LeaderBoard.LeaderBoardManager.PushTotalKeys(400);
        List<LeaderBoardData> listed = [];
        LeaderBoardData? me = null;
        // The player's row is unknown before the first answer, so at least one page is read; then
        // pages are added until the list reaches his rank. With 25 rows a page and rank 60 that
        // takes three pages, and listed[me.rank - 1] below is in range.
        for (var page = 1; me == null || listed.Count < me.rank; page++)
        {
            DataLeaderBoard? answer = null;
            LeaderBoard.LeaderBoardManager.GetLeaderlWorld(page, found => answer = found.Or(new()));
            stage.Until(() => answer != null, 5, "answered");
            // An empty page would leave the list as short as before, and the loop would go on
            // asking without end.
            Assert.NotEmpty(answer!.data_leaderboard);
            listed.AddRange(answer.data_leaderboard);
            me = answer.leaderboad_rank_me;
        }
        Assert.Equal(Enumerable.Range(1, listed.Count), listed.Select(row => row.rank));
        // Only the scores are compared, so the order among equal scores is left open.
        Assert.Equal(listed.OrderByDescending(row => row.total_keys).Select(row => row.total_keys), listed.Select(row => row.total_keys));
        Assert.Equal((DataLoginUtils.SyncUserId, 400), (listed[me.rank - 1].user_id, me.total_keys));
    }

    [Theory]
    [InlineData("btnPlayer", "noData")]
    [InlineData("btnTeam", "noInternet")]
    [InlineData("btnFriend", "noData")]
    public void Every_board_has_places_and_a_broken_one_says_so(string tab, string notice)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        // The round with a connection comes first, so the second one also shows that its rows are
        // not passed off as an answer once the line is cut.
        foreach (var isConnected in new[] { true, false })
        {
            stage.ExpectsErrors = !(stage.IsConnected = isConnected);
            var (popup, board) = Open(stage, tab);
            stage.Until(() => board.Rows.Count > 0 || Find<Component>(popup, notice) != null, 120, "shown");
            Assert.Equal(isConnected, board.Rows.Count > 0);
            Assert.Empty(SocialManager.dictMemberDatas); // a page tells too little of its players to be remembered
            popup.OnClickBtnClose();
            stage.Advance(1);
        }
    }

    [Fact]
    public void The_next_page_comes_for_a_long_pull_or_the_wheel_and_again_after_it_failed()
    {
        const string Path = "user-top-total-keys/user_leaderboard_global";
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        var (_, board) = Open(stage, "btnPlayer");
        var (list, middle) = (Find<ListView>(board, "list"), TestStage.Middle(board.Node));
        Assert.Equal(25, After(() => stage.Drag(middle, middle + new Vector2(0, 30))));
        // The refusal serves one call: the first Pull asks for page 2 and gets nothing, the second
        // asks for page 2 again and brings the list to 50.
        stage.Server.Mischief.Answer(Path, Reply.Refuse(400));
        Assert.Equal(25, After(Pull));
        Assert.Equal(50, After(Pull));
        Assert.Equal(75, After(() => stage.Host.TurnWheel(-1)));
        Assert.Equal(["1", "2", "2", "3"], stage.Server.Heard(Path).Select(call => call.Text("page")));

        void Pull() => stage.Drag(middle, middle + new Vector2(0, 250));

        // Goes to the end of the list first, since a pull or the wheel asks for more only from
        // there, and leaves two seconds for the answer.
        int After(Action atTheEnd)
        {
            list.GoTo(board.Rows.Count);
            stage.Step();
            atTheEnd();
            stage.Advance(2);
            return board.Rows.Count;
        }
    }

    [Fact]
    public void A_page_on_its_way_is_not_asked_for_again_after_a_look_at_another_tab()
    {
        const string Path = "user-top-total-keys/user_leaderboard_global";
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        var (popup, board) = Open(stage, "btnPlayer");
        stage.Server.Mischief.Delay(Path, 4);
        AskForMore();
        // Page 2 is still on its way for four seconds while the player looks at his friends and
        // comes back. Neither the return nor the second AskForMore may send a request, so only
        // pages 1 and 2 are heard.
        foreach (var tab in (string[])["btnFriend", "btnPlayer"]) Find<UILeaderBoardButton>(popup, tab).Tapped!();
        AskForMore();
        stage.Advance(6);
        Assert.Equal(Enumerable.Range(1, 50), board.Rows.Select(row => row.rank));
        Assert.Equal(["1", "2"], stage.Server.Heard(Path).Select(call => call.Text("page")));

        void AskForMore() => Find<Scroll>(board, "list").TurnedPastEnd.Raise();
    }

    [Fact]
    public void Of_teams_with_the_same_score_the_one_that_helps_more_is_first()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        stage.Server.Mischief.Answer("event-team-quest/team_quest_get_leaderboard_top_team_by_page", Reply.Ok(new
        {
            @event = new { id = 1 },
            leaderboard = new[] { (1, 5, 1), (2, 5, 2), (3, 9, 0), (4, 5, 1) }.Select(team => new { team_id = team.Item1, score = team.Item2, total_help_coin = team.Item3 }),
        }));
        // Team 3 leads with 9 points. Of those with 5, team 2 has helped most, and teams 1 and 4,
        // equal in both, keep the order of the answer but get ranks of their own, 3 and 4.
        Assert.Equal([(3, 1), (2, 2), (1, 3), (4, 4)], Open(stage, "btnTeam").Board.Rows.Select(row => (row.teamId, row.rank)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_best_scores_of_a_level_are_a_list_or_nothing(bool isConnected)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        stage.ExpectsErrors = !(stage.IsConnected = isConnected);
        List<List<MemberData>?> lists = [];
        LeaderBoardManager.GetFriendLeaderBoard(lists.Add, 1, 7, 2);
        LeaderBoardManager.GetGlobalLeaderBoard((best, _) => lists.Add(best), 1, 7, 2);
        LeaderBoardManager.GetTeamLeaderBoard(lists.Add);
        stage.Until(() => lists.Count == 3, 120, "answered");
        // Null stands for a request that failed; an empty list would still count as an answer.
        Assert.All(lists, list => Assert.Equal(isConnected, list != null));
        Assert.All(stage.Server.Heard("apix/highscore_level_get_global"), call => Assert.Equal((7, 2), (call.Int("level"), call.Int("tier"))));
    }

    [Theory]
    [InlineData("de_DE.UTF-8", "DE Deutschland")]
    [InlineData("de-AT", "AT Österreich")]
    [InlineData("pt_PT.UTF-8", "PT Portugal")]
    [InlineData("zh-Hans-SG", "SG Singapur")]
    [InlineData("C.UTF-8", "US Vereinigte Staaten")]
    public void The_players_country_is_that_of_the_machine(string locale, string country)
    {
        using var stage = new ServerStage();
        // The region is read from either spelling: zh-Hans-SG gives SG past the script, and C,
        // which names no region, gives US.
        stage.Server.Locale = locale;
        stage.LogIn();
        Texts.Language = "German";
        FirebaseController.Instance.GetPlayerCountry();
        stage.Until(() => DataLoginUtils.PlayerCountryCode != "", 10);
        Assert.Equal(country, $"{DataLoginUtils.PlayerCountryCode} {I18nExtension.GetTextI18n(DataLoginUtils.PlayerCountry)}");
        Assert.All(Countries.Names, name => Assert.True(Texts.Has(name), name));
    }

    static (UIPopWindows Popup, RankingList Board) Open(ServerStage stage, string tab)
    {
        UIPopWindows? popup = null;
        PopupManager.Instance.OpenPopupWindows(UILeaderBoard.Template, opened => popup = opened);
        stage.Advance(1);
        Find<UILeaderBoardButton>(popup!, tab).Tapped!();
        stage.Advance(1);
        return (popup!, Find<RankingList>(popup!, "ranking"));
    }

    /// <summary>
    /// Gives null when no part of that type has the name, in spite of the return type; the test of
    /// the broken boards relies on it while it waits.
    /// </summary>
    static T Find<T>(Component screen, string name) where T : Component
    {
        List<T> found = [];
        screen.Node.AllBelow(found);
        return found.Find(part => part.Node.Name == name)!;
    }
}
