using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>Whoever plays for hours must not notice it.</summary>
public sealed class LongEveningTests
{
    const int Rounds = 50, Restaurants = 2, Settled = 11;

    /// <summary>Guests keep the dishes that they have asked for once. What each round or every other one left behind would be more.</summary>
    const int Few = 10;
    const long Slack = 200_000, WholeGame = 2_000_000;
    const string Win = "Prefabs/UI/GamePlay/UIGameWin";

    /// <summary>From the map to the goal, into the level, to its result and back, in one restaurant and then in the other.</summary>
    [Fact]
    public void Level_after_level_leaves_nothing_behind()
    {
        using var game = new LevelStage();
        var stage = game.Stage;
        for (var restaurant = 1; restaurant <= Restaurants; restaurant++)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, restaurant, 999, 1, true);
            GameStage.Player.SetRestaurantLevels(restaurant, 1);
        }
        DrawRoundHole(stage);
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(3);
        List<(int Nodes, int Components, int Tweens, long Bytes)> left = [];
        for (var round = 0; round < Rounds; round++)
        {
            var restaurant = round % Restaurants + 1;
            stage.Until(() => PopupManager.Instance.IsNoActivePopup(), 10, "free to play");
            WorldMapController.Instance.SrollToPageWorldMap(restaurant, true);
            stage.Advance(2);
            UISelectLevel.Instance.OnClickBtnNextLevel(null);
            stage.Until(() => LevelGoalController.Instance.IsAlive(), 10, "at the goal");
            stage.Advance(1);
            LevelGoalController.Instance!.OnClickBtnPlay();
            stage.Until(() => GameplayManager.LevelStarted, 20, "playing");
            Assert.Equal((restaurant, 2), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel));
            stage.Advance(5);
            GameplayManager.Coin = 40;
            GameplayManager.Instance.OnLevelCompleted(true);
            TakeBack(restaurant);
            stage.Advance(4);
            PopupManager.Instance.GetActiveUIPopup(Win)!.Node.Find("root/groupBtn/btnGreat")!.Get<Button>()!.Click();
            stage.Until(() => Scenes.Active == SceneName.SCENE_MAP && !PopupManager.Instance.IsActivePopup(Win), 20, "on the map");
            stage.Advance(3);
            Scenes.First<UIStarGiftBoxClaim>()?.OnClickBtnTut(); // every star here is the first one
            stage.Advance(3);
            Forget(stage);
            left.Add((Scenes.RootList.Sum(Count), StageHost.Frames.Count, StageHost.Tweens.Count, GC.GetTotalMemory(true)));
        }
        var (settled, end) = (left[Settled], left[^1]);
        Assert.True(end.Nodes < settled.Nodes + Few && end.Components < settled.Components + Few && end.Tweens < settled.Tweens + Few
            && end.Bytes < settled.Bytes + Slack, string.Join("\n", left));
    }

    [Fact]
    public void The_end_of_the_game_leaves_nothing_behind()
    {
        List<long> left = [];
        for (var i = 0; i < 4; i++)
        {
            using (var game = new LevelStage())
            {
                game.Enter(1 + i % 2, 1);
                game.Stage.Advance(5);
            }
            left.Add(GC.GetTotalMemory(true));
        }
        Assert.True(left[^1] < left[1] + WholeGame, string.Join("\n", left));
    }

    /// <summary>The same level waits in the next round, and no gift for one more star.</summary>
    static void TakeBack(int restaurant)
    {
        var books = GameUtils.GetDataRest(restaurant);
        books.Levels = books.Stars = 1;
        books.SetInt("stg", 1);
        GameStage.Data.currency.TotalStars = Restaurants;
        GameStage.Player.SetLevelStage(restaurant, 2, 0);
    }

    /// <summary>Its shape is made when the first one is drawn, in whichever round that is, and kept.</summary>
    static void DrawRoundHole(TestStage stage)
    {
        var veil = new Node("Veil");
        veil.Add<HoleImage>().Holes.Add(new(true, default, Vector2.One));
        stage.Step();
        veil.Destroy();
    }

    /// <summary>What the test itself keeps.</summary>
    static void Forget(TestStage stage)
    {
        stage.Drawn.Clear();
        stage.Heard.Names.Clear();
        stage.Heard.Playing.Clear();
        stage.Log.Clear();
    }

    static int Count(Node node) => 1 + node.Nodes.Sum(Count);
}
