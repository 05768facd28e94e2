/*
 * Checks who is listed with which score on the boards beside a level, after it and in the team
 * list. The constructor logs a player in, creates the gameplay objects and sets restaurant 1,
 * level 3, class 1 as current. Tests set up goal, sign-in or coins first, then open a board from
 * its template and wait until memberDatas is filled, because the rows arrive later. ScoreOf and Me
 * then give the rows to compare.
 */
using Gameplay;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.LevelEntry;

/// <summary>The boards beside a level and after it, with the server and without it.</summary>
public sealed class LevelBoardTests : IDisposable
{
    readonly ServerStage stage = new();

    public LevelBoardTests()
    {
        stage.LogIn();
        // The copy brings the gameplay objects to life; the static values below tell the boards
        // which level they are about.
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) = (1, 3, 1);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Puts a copy of the template below the popup canvas, so the board starts as it would inside a
    /// window.
    /// </summary>
    static T Open<T>(string template) where T : Component =>
        Content.Get<Node>("Prefabs/UI/Map/Parts/" + template)!.Copy(PopupManager.Instance.uiCanvas!.Node).Get<T>()!;

    /// <summary>
    /// Goals are stored as plain numbers, so this takes the first from 0 to 63 that the game itself
    /// counts as the wanted goal. It throws if there is none.
    /// </summary>
    static int KindOf(Func<int, bool> goal) => Enumerable.Range(0, 64).First(goal);

    /// <summary>
    /// Null means that the id is not listed, which differs from a row that holds NoScore. An id
    /// listed twice throws.
    /// </summary>
    static int? ScoreOf(LevelBoard board, int id) => board.memberDatas.SingleOrDefault(member => member.id == id)?.score;

    /// <summary>
    /// For served customers the chef's score is the goal times the coin ratio, 30 * 4 = 120. The
    /// rush hour row runs without the server and also expects its errors.
    /// </summary>
    [Theory]
    [InlineData(true, 3, MODE_GAMEPLAY.SERVED_CUSTOMERS, 120)]
    [InlineData(false, 2, MODE_GAMEPLAY.RUSH_HOUR, 1500)]
    public void The_chef_and_the_player_are_among_the_friends_beside_the_goal(bool isConnected, int fewest, MODE_GAMEPLAY goal, int chef)
    {
        (stage.IsConnected, stage.ExpectsErrors) = (isConnected, !isConnected);
        var board = Open<LevelLeaderBoardCtrl>("LevelBoard");
        board.Init(3, 1, new() { isFinish = KindOf(kind => GoalKind.Of(kind).Mode == goal), winScore = 30, convertCoinRatio = 4 });
        stage.Until(() => board.memberDatas.Count > 0, 60);
        Assert.True(board.memberDatas.Count >= fewest);
        Assert.Equal(board.memberDatas.OrderByDescending(member => member.score), board.memberDatas);
        // The player has not won this level, yet has a row, with NoScore in place of coins.
        Assert.Equal((chef, LevelLeaderBoardItem.NoScore), (ScoreOf(board, LevelBoard.Chef), ScoreOf(board, DataLoginUtils.SyncUserId)));
    }

    [Fact]
    public void A_table_that_closes_the_teams_leaves_the_friends()
    {
        // Without this part of the table there are no teams. The wait below is the whole check: it
        // fails if the friends do not appear.
        GameConfigManager.Instance.tableGlobal.socialCfg = null!;
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Until(() => board.memberDatas.Count > 0, 60);
    }

    [Fact]
    public void Who_could_sign_in_is_asked_to_and_then_sees_his_friends()
    {
        // A sign-in that is available but not yet used keeps the list empty until the button is
        // clicked.
        Services.SignIn = new HomeSignIn("Ada");
        var board = Open<LevelLeaderBoardCtrl>("LevelBoard");
        board.Init(3, 1, new() { isFinish = KindOf(GameUtils.IsLevelCoin), winScore = 30 });
        stage.Advance(1);
        Assert.Empty(board.memberDatas);
        TestStage.ButtonIn(board, "btnConnectFB").Click();
        stage.Until(() => board.memberDatas.Count > 0, 60);
        // On a coin level the chef's score is the goal itself, with no ratio applied.
        Assert.Equal(30, ScoreOf(board, LevelBoard.Chef));
    }

    /// <summary>A lost level adds nothing, and a win only what is better than the best.</summary>
    [Theory]
    [InlineData(false, PREVIOUS_GAMEPLAY_STATE.BURNT, 9000, null)]
    [InlineData(false, PREVIOUS_GAMEPLAY_STATE.WON, 50, 50)]
    [InlineData(true, PREVIOUS_GAMEPLAY_STATE.WON, 50, 90)]
    [InlineData(true, PREVIOUS_GAMEPLAY_STATE.WON, 9000, 9000)]
    public void After_a_level_the_friends_see_the_players_best_coins(bool hasWonBefore, PREVIOUS_GAMEPLAY_STATE end, int coins, int? listed)
    {
        // Leaves 90 as the best score on the server, so 50 coins do not replace it and 9000 do.
        if (hasWonBefore) ReportGames();
        var row = GameplayDataManager.Instance.GetGameplayData(1, 3, 1)!;
        (row.isFinish, row.winScore, row.convertCoinRatio) = (KindOf(GameUtils.IsLevelCustomer), 40, 12);
        (GameplayManager.PreviousGameplayState, GameplayManager.Coin) = (end, coins);
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Until(() => board.memberDatas.Count > 0, 60);
        // The chef has 40 * 12 = 480. The player is null after a lost level without an earlier
        // win.
        Assert.Equal((listed, 480), (ScoreOf(board, DataLoginUtils.SyncUserId), ScoreOf(board, LevelBoard.Chef)));
        // Index counts from zero and equals the number of rows with a higher score. A player who
        // is not listed comes after the last row.
        Assert.Equal(listed == null ? board.memberDatas.Count : board.memberDatas.Count(member => member.score > listed), board.Me!.Value.Index);
    }

    void ReportGames()
    {
        // The server answers with the best score so far: 60, then 90, and still 90 after a game
        // with 10.
        foreach (var (score, best) in new[] { (60, 60), (90, 90), (10, 90) })
            Assert.Equal(best, stage.Post<APIHighScoreAddResult>(new APIHighScoreAdd(1, 1, 3, score)).score);
    }

    [Fact]
    public void The_world_knows_the_players_place_and_a_player_without_a_team_is_told_to_find_one()
    {
        ReportGames();
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Until(() => board.memberDatas.Count > 0, 60);
        board.OpenTab(LeaderBoardTab.GLOBAL);
        stage.Until(() => board.memberDatas.Count > 0, 60);
        // The score comes from the reported games, as no coins are set in this test.
        Assert.Equal(90, board.Me!.Value.Row.score);
        Assert.InRange(board.Me.Value.Index, 1, 600);
        board.OpenTab(LeaderBoardTab.TEAM);
        Assert.Empty(board.memberDatas);
        // An empty team list alone would tell the player nothing, so the message to join a team
        // must be visible too.
        Assert.True(board.Node.Find("LevelBoardList/joinTeamMsgTab")!.Active);
    }

    [Fact]
    public void The_world_knows_who_has_won_an_encore()
    {
        new Node("Helper").Add<Hearthkit.MonoManager>();
        var isLoaded = false;
        // Really loads a level, because OnLevelCompleted below needs a running restaurant.
        LoadRestaurantManager.Instance.LoadGameplay(1, 1, 1, null, () => isLoaded = true, isShowGoal: true);
        stage.Until(() => isLoaded, 20);
        APILevelSupport.SetLevelReplay(31);
        // Set just before the level ends, so that these are the coins reported for it.
        GameplayManager.Coin = 77;
        GameplayManager.Instance.OnLevelCompleted(true);
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Advance(1);
        board.OpenTab(LeaderBoardTab.GLOBAL);
        stage.Until(() => board.memberDatas.Count > 0, 60);
        Assert.Equal(77, board.Me!.Value.Row.score);
    }

    [Fact]
    public void Only_who_has_reached_a_level_has_coins_there()
    {
        // Must be changed before the board opens, since the board asks for the current level.
        GameplayManager.CurrentRestaurant = 4;
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Until(() => board.memberDatas.Count > 0, 60);
        board.OpenTab(LeaderBoardTab.GLOBAL);
        stage.Until(() => board.memberDatas.Count > 0, 60);
        // Looks at the stars of each listed member, not at the coins: everybody must be found in
        // Crowd with 93 to 150 stars.
        Assert.All(board.memberDatas, member => Assert.InRange(Crowd.Find(member.id)!.Stars, 93, 150));
    }

    [Fact]
    public void Who_could_sign_in_is_asked_to_and_sees_the_friends_afterwards()
    {
        Services.SignIn = new HomeSignIn("Ada");
        var board = Open<LeaderBoardCtrl>("ResultBoard");
        stage.Advance(1);
        var message = board.Node.Find("LevelBoardList/connectFBMsg")!;
        // Before the sign-in the message is shown in place of the list; after the click the rows
        // come and the message goes.
        Assert.Equal((true, 0), (message.Active, board.memberDatas.Count));
        message.GetBelow<Button>()!.Click();
        stage.Until(() => board.memberDatas.Count > 0, 10);
        Assert.False(message.Active);
    }

    [Fact]
    public void The_list_of_the_team_has_the_coins_just_won()
    {
        GameplayManager.Coin = 77;
        var list = Open<HighScoreTeamManager>("TeamScores");
        stage.Until(() => list.Node.GetBelow<LevelLeaderBoardItem>() != null, 60);
        // Single also checks that the player is the only member listed.
        Assert.Equal(77, list.ListTeamMember.Single().score);
    }
}
