using LeaderBoard;

namespace SkilletStorm.Tests.Social;

public sealed class LeaderBoardTests
{
    [Fact]
    public void The_player_stands_among_all_by_his_stars_and_each_page_goes_on_where_the_last_one_ended()
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        LeaderBoardManager.PushTotalKeys(400);
        List<LeaderBoardData> listed = [];
        LeaderBoardData? me = null;
        for (var page = 1; me == null || listed.Count < me.rank; page++)
        {
            DataLeaderBoard? answer = null;
            LeaderBoardManager.GetLeaderlWorld(page, found => answer = found.Or(new()));
            stage.Until(() => answer != null, 5, "answered");
            Assert.NotEmpty(answer!.data_leaderboard);
            listed.AddRange(answer.data_leaderboard);
            me = answer.leaderboad_rank_me;
        }
        Assert.Equal(Enumerable.Range(1, listed.Count), listed.Select(row => row.rank));
        Assert.Equal(listed.OrderByDescending(row => row.total_keys).Select(row => row.total_keys), listed.Select(row => row.total_keys));
        Assert.Equal((DataLoginUtils.SyncUserId, 400), (listed[me.rank - 1].user_id, me.total_keys));
    }

    [Theory]
    [InlineData("btnPlayer")]
    [InlineData("btnTeam")]
    [InlineData("btnFriend")]
    public void Every_board_has_places_and_a_broken_one_says_that_it_is_empty(string tab)
    {
        using var stage = new ServerStage();
        stage.LogIn("Ada");
        foreach (var isConnected in new[] { true, false })
        {
            stage.ExpectsErrors = !(stage.IsConnected = isConnected);
            UIPopWindows? popup = null;
            PopupManager.Instance.OpenPopupWindows(UILeaderBoard.Template, opened => popup = opened);
            stage.Until(() => popup != null, 5);
            Find<UILeaderBoardButton>(popup!, tab).Tapped!();
            var board = Find<RankingList>(popup!, "ranking");
            var nobody = Find<Component>(popup!, "noData").Node;
            stage.Until(() => board.Rows.Count > 0 || nobody.Active, 120, "shown");
            Assert.Equal(isConnected, board.Rows.Count > 0);
            popup!.OnClickBtnClose();
            stage.Advance(1);
        }
    }

    static T Find<T>(Component screen, string name) where T : Component
    {
        List<T> found = [];
        screen.Node.AllBelow(found, true);
        return found.Find(part => part.Node.Name == name)!;
    }
}
