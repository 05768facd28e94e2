/*
 * Plays the world tour through its real screens, from the map button over the tour window and the
 * goal card into a level and back. The constructor stores the player's progress, the event, its
 * goals and its gifts before it loads the map, because the screens read that shared state. A test
 * then adjusts the state, opens the tour window and calls Play, which needs that window open.
 * After a tap the stage has to be advanced before its effect can be checked.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Events;

/// <summary>From the map to a level of the tour and back, as the player taps.</summary>
public sealed class WorldTourRoadTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public WorldTourRoadTests()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        GameStage.Data.tutorial.SetInt("world_tour", 1);
        GameStage.Data.dataWorldTourProgress.SetInt("intro", 1);
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, 999, 1, true);
        // The stops list levels 12 to 23, so the player must have come further than that. The 29
        // is also the count that a win on the tour has to leave alone.
        for (var level = 1; level <= 29; level++) GameStage.Player.SetLevelStage(1, level, 1);
        foreach (var gift in APIItemMapSupport.FindItemMapConfigure(1)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(1, gift.level);
        GameStage.Player.SetRestaurantLevels(1, 29);
        GameStage.Player.SetRestaurantLevels(2, 29);
        WorldTourManager.worldTourData = new()
        {
            event_data = new() { id = 1, time_to = DateTimeUtils.ToStringFormatExact(Stage.Now.AddDays(3)) },
            rest_data = [new() { rest_id = 1, levels = [12, 19, 20] }, new() { rest_id = 2, levels = [12, 21, 23], require_star = 5 }],
        };
        // One goal is enough, as Play leads to tier 1 of level 12 in restaurant 1. Its winScore of
        // 123 is the mark by which the tests see that the goal came from here.
        WorldTourManager.worldTourFileData = new() { data = [new() { rest_id = 1, level = 12, tier = 1, isFinish = 3, winScore = 123, timeCusWait = -1, timeLevel = -1 }] };
        // Gifts are known by their index in this list. Index 1 pays 7 gems at one star, so a
        // single win reaches it, while index 2 lies far off at 18 stars.
        WorldTourManager.listWorldTourRewardData =
            [new() { reward = [] }, new() { star = 1, gift_type = 1, reward = [new() { type = (int)REWARD_TYPE.GEM, quantity = 7 }] }, new() { star = 18, reward = [] }];
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(3);
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    /// <summary>
    /// The false lets a subclass of T pass too. A screen that is not there gives null and fails the
    /// test at this point.
    /// </summary>
    static T Popup<T>() where T : Component => Assert.IsType<T>(Scenes.First<T>(), false);

    static void Press(Component screen, string button) => TestStage.ButtonIn(screen, button).Click();

    void Play()
    {
        Press(Popup<UIWorldTour>(), "btnPlay");
        Stage.Advance(1);
        var card = Popup<UILevelGoalWorldTour>();
        Assert.Single(card.Node.GetBelow<BoosterShelf>()!.lstBoostControll); // though the list names two that could help
        Press(card, "btnPlay");
        Stage.Until(() => GameplayManager.LevelStarted, 20, "playing");
    }

    [Fact]
    public void A_won_level_brings_a_star_that_flies_to_its_gift()
    {
        var gems = GameStage.Data.currency.Gems;
        WorldMapUIController.Instance!.WorldTourButton!.OnClickButton();
        Stage.Advance(3);
        Play();
        Assert.Equal((1, 12, 123), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore));
        Assert.Null(Scenes.First<UIWorldTour>());
        var coins = GameStage.Data.currency.Coins;
        GameplayManager.Coin = 130;
        GameplayManager.Instance.OnLevelCompleted(true);
        Stage.Advance(4);
        // The win pays the level's 130 coins and one star, but restaurant 1 stays at 29 levels:
        // the tour does not move the ordinary progress.
        Assert.Equal((coins + 130, 29, 1), (GameStage.Data.currency.Coins, GameStage.Player.GetRestaurantLevels(1), GameStage.Data.dataWorldTourProgress.TotalStars));
        Press(Popup<UIGameWinWorldTour>(), "btnGreat");
        // Other windows may come before the tour's. Each round closes one if it is there and gives
        // the map time for the next; if ten rounds are not enough, Popup fails below.
        for (var news = 0; news < 10 && Scenes.First<UIWorldTour>() == null; news++)
        {
            Scenes.First<UIPopWindows>()?.OnClickBtnClose(); // what else the map has to say
            Stage.Advance(3);
        }
        Popup<UIWorldTour>();
        Stage.Until(() => WorldTourManager.IsClaimIndex(1), 20, "at the gift");
        Stage.Advance(2);
        GameRewardController.Instance?.OnClaimDone();
        Stage.Advance(4);
        Assert.Equal(gems + 7, GameStage.Data.currency.Gems);
    }

    /// <summary>Its stars are there, but it may lack its keys.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gift_tells_of_a_new_stop_only_when_one_can_go_there(bool hasKeys)
    {
        // Five stars are what stop 2 requires, so only the keys are left to decide. Gift 1 counts
        // as claimed, which makes index 2 the next, and that gift is moved from 18 stars to 5 and
        // given restaurant 2 as its reward.
        GameStage.Data.dataWorldTourProgress.TotalStars = 5;
        WorldTourManager.SetClaimIndex(1);
        WorldTourManager.listWorldTourRewardData![2] = new() { star = 5, reward_rest_id = 2, reward = [new() { type = (int)REWARD_TYPE.GEM, quantity = 7 }] };
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        if (hasKeys) GameStage.Player.SetRestaurantKeys(2, APIItemMapSupport.GetKeyRequireToUnlockRest(2));
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        Stage.Until(UIUtils.AnyGiftBoxActive, 20, "the gift");
        Stage.Advance(2);
        Assert.Equal(hasKeys, Stage.Drawn.Texts.Exists(drawn => drawn.Text.Contains("now stops at", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(12, 21, 2520)]
    [InlineData(21, 12, 1920)]
    public void The_first_lesson_keeps_its_light_on_the_level_while_the_window_changes(int from, int to, float widthAfter)
    {
        GameUtils.FitScreen(from, 9);
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        Stage.Advance(3);
        UIWorldTour.Instance!.CheckTutBubble();
        Stage.Advance(1);
        GameUtils.FitScreen(to, 9);
        Stage.Advance(0.5);
        Stage.Tap(GetWorldPos.FindNode("world_tour_item")!);
        GameUtils.FitScreen(to, 9);
        // At 21:9 the width is 1080 * 21 / 9 = 2520. At 12:9 it is 1920 and not 1440, since a
        // narrow window gains height instead of losing width.
        Assert.Equal((false, widthAfter), (UIFocusHelper.IsActiveFocus(), Screen.Width));
        Play();
    }

    [Fact]
    public void The_last_stop_stays_in_the_middle_of_a_window_of_any_shape()
    {
        WorldTourManager.lastRestPlayed = 2;
        GameUtils.FitScreen(21, 9);
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        foreach (var width in new[] { 21, 12, 21 })
        {
            GameUtils.FitScreen(width, 9);
            Stage.Advance(1);
            Assert.Equal(0, Popup<UIWorldTour>().Node.Find("scrollRect")!.Get<ListView>()!.Shown(2)!.WorldPosition.X, 0.01f);
        }
    }

    [Fact]
    public void A_notch_of_the_wheel_leads_to_the_next_stop()
    {
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        Stage.Advance(3);
        var chart = Popup<UIWorldTour>().Node.Find("scrollRect")!;
        Stage.Host.MovePointer(TestStage.Middle(chart));
        // A notch of -1 goes on and 1 goes back. There are two stops, so the second -1 has nowhere
        // to go and stop 2 must stay in the middle.
        foreach (var (notch, stop) in new[] { (1, 1), (-1, 2), (-1, 2), (1, 1) })
        {
            Stage.Host.TurnWheel(notch);
            Stage.Advance(0.5);
            Assert.Equal(0, chart.Get<ListView>()!.Shown(stop)!.WorldPosition.X, 0.01f);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_a_level_is_told_whether_the_tour_takes_a_heart(bool takesHeart)
    {
        if (!takesHeart) WorldTourHeartController.AddTimeSecondsInfinity(3600);
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        Stage.Advance(3);
        Play();
        GameplayManager.Instance.OnPausePopupButtonPressed_Back();
        Stage.Advance(1);
        var asking = Popup<LostHeartController>();
        Assert.Equal(takesHeart, asking.Node.Find("root/heart/numberText")!.Active);
        asking.OnPressed_OK();
        Stage.Advance(2);
        // The tour has its own hearts. Leaving takes one of them, 5 to 4, unless the free hour
        // added above is running; the ordinary hearts stay at 5 either way.
        Assert.Equal((takesHeart ? 4 : 5, 5), (WorldTourHeartController.GetCurrentHeart(), HeartController.GetCurrentHeart()));
    }

    [Fact]
    public void A_lost_level_costs_a_heart_of_the_tour_and_another_try_has_the_same_goal()
    {
        PopupManager.Instance.OpenPopupWindows(UIWorldTour.Template);
        Stage.Advance(3);
        Play();
        GameplayManager.Instance.OnLevelCompleted(false);
        Stage.Advance(3);
        Assert.Equal((4, 5), (WorldTourHeartController.GetCurrentHeart(), HeartController.GetCurrentHeart()));
        Popup<UIGameLoseWorldTour>().Node.GetBelow<BoosterShelf>()!.boostDoubCoin.OnClickButtonBuy();
        Stage.Advance(1);
        Popup<BuyBoosterPopupController>().OnClickBtnClose();
        Stage.Advance(1);
        Assert.Null(Scenes.First<PauseController>()); // nothing runs that could be paused
        Press(Popup<UIGameLoseWorldTour>(), "btnRetry");
        Stage.Advance(2);
        // The loss has already taken its heart, so a new try starts without taking another and the
        // count is still 4.
        Assert.Equal((true, 123, 4), (GameplayManager.LevelStarted, GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore, WorldTourHeartController.GetCurrentHeart()));
        GameplayManager.Instance.OnLevelCompleted(false);
        Stage.Advance(3);
        // Overrides whatever the second loss has left, so that the retry has to offer hearts
        // instead of starting the level.
        WorldTourHeartController.SetNumHeart(0);
        Press(Popup<UIGameLoseWorldTour>(), "btnRetry");
        Stage.Advance(1);
        Popup<UIBuyHeartWorldTour>();
        Assert.False(GameplayManager.LevelStarted);
    }
}
