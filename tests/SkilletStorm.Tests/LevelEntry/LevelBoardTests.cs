using Gameplay;

namespace SkilletStorm.Tests.LevelEntry;

/// <summary>The board of friends beside a level, with the server and without it.</summary>
public sealed class LevelBoardTests
{
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void TheChefAndThePlayerAreAlwaysAmongTheFriends(bool isConnected, int fewest)
    {
        using var stage = new ServerStage();
        stage.LogIn();
        stage.IsConnected = isConnected;
        stage.ExpectsErrors = !isConnected;
        var row = new GameplayDataRow { isFinish = Likes(), winScore = 30, convertCoinRatio = 4 };
        var board = Content.Get<Node>("Prefabs/UI/Map/Parts/LevelBoard")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<LevelLeaderBoardCtrl>()!;
        board.Init(3, 1, row);
        stage.Until(() => board.memberDatas.Count > 0, 60);
        Assert.True(board.memberDatas.Count >= fewest);
        Assert.Equal(board.memberDatas.OrderByDescending(member => member.score), board.memberDatas);
        Assert.Equal(120, board.memberDatas.Single(member => member.id == LevelLeaderBoardCtrl.Chef).score);
        Assert.Equal(LevelLeaderBoardItem.NoScore, board.memberDatas.Single(member => member.id == DataLoginUtils.SyncUserId).score);
    }

    [Fact]
    public void A_won_level_has_the_players_coins_once_on_each_board()
    {
        using var stage = new ServerStage();
        stage.LogIn();
        GameplayManager.CurrentRestaurant = 1;
        var board = Content.Get<Node>("Prefabs/UI/Map/Parts/LevelBoard")!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<LevelLeaderBoardCtrl>()!;
        foreach (var (isWin, score) in new[] { (true, 60), (true, 90), (false, 5000), (true, 10) })
            stage.Post<APIResultBase>(new APIUserWinLoseGame(1, GameAnalyticManager.GetLevelFormat(1, 1, 3), isWin, score));
        board.Init(3, 1, new() { isFinish = Likes(), winScore = 1 });
        foreach (var tab in new[] { LeaderBoardTab.FRIEND, LeaderBoardTab.GLOBAL })
        {
            board.OpenTab(tab);
            stage.Until(() => board.memberDatas.Count > 0, 60);
            var me = board.memberDatas.Single(member => member.id == DataLoginUtils.SyncUserId);
            Assert.Equal(90, me.score);
            Assert.InRange(me.rank, 2, 601);
        }
        board.Init(3, 1, new() { isFinish = Likes(), winScore = 1 }, newScore: 9000);
        stage.Until(() => board.memberDatas.Count > 0, 60);
        Assert.Equal((DataLoginUtils.SyncUserId, 9000), (board.memberDatas[0].id, board.memberDatas[0].score));
    }

    static int Likes() => Enumerable.Range(0, 64).First(GameUtils.IsLevelLike);
}
