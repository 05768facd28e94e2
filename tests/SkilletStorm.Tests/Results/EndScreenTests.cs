/*
 * Plays levels to their end in a test stage, then checks what was booked in the player's data and
 * where the win and loss windows lead. Most tests play a level through End, move simulated time
 * with Advance or Until, press buttons through Press and compare the figures from Books. Player
 * data, popups and scenes are reached through static members, so each test creates its Evening
 * first, holds it until the test ends and changes data only after that. Setup that a result
 * depends on has to be done before the level is completed, because the booking happens in that
 * very call and not when the window closes.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using Evening = SkilletStorm.Tests.Play.LevelStage;

namespace SkilletStorm.Tests.Results;

/// <summary>What a level leaves behind in the books, and the ways on from its end.</summary>
public sealed class EndScreenTests
{
    /// <summary>
    /// The popup manager finds an open window by this path, so the same text serves to ask whether
    /// it is active and to reach its nodes through Press.
    /// </summary>
    const string Win = "Prefabs/UI/GamePlay/UIGameWin", Lose = "Prefabs/UI/GamePlay/UIGameLose";

    /// <summary>
    /// Looked up anew at each use, so that it reads the data of the running stage and not of one
    /// that has already ended.
    /// </summary>
    static DataRestaurant Restaurant => GameStage.Player.GetDataRes(1);
    /// <summary>
    /// Takes the figures as plain numbers, so a result kept from earlier stays as it was and can be
    /// compared with a later one. Only Tier depends on the level passed in; the others belong to
    /// restaurant 1 or, for Total, to the whole player.
    /// </summary>
    static (int Coins, int Stars, int Total, int Levels, int Tier) Books(int level) =>
        (Restaurant.Coins, Restaurant.Stars, GameStage.Data.currency.TotalStars, Restaurant.Levels, GameStage.Player.GetLevelStage(1, level));

    /// <summary>
    /// The coins are set between entering and completing, so the level's takings are exactly this
    /// amount. OnLevelCompleted books the result before it returns, and callers may read Books
    /// without moving time on.
    /// </summary>
    static void End(Evening stage, int level, bool isWon, int coins, int tier = 1)
    {
        stage.Enter(1, level, tier);
        GameplayManager.Coin = coins;
        GameplayManager.Instance.OnLevelCompleted(isWon);
    }

    /// <summary>
    /// Clicks the button component itself, without aiming at a place on the screen. A window, node
    /// or button that is not there ends the test with a null reference, so the window has to be
    /// still active when this is called.
    /// </summary>
    static void Press(string popup, string button) => PopupManager.Instance.GetActiveUIPopup(popup)!.Node.Find(button)!.Get<Button>()!.Click();

    /// <summary>
    /// Asks for both the scene and the absence of either result window, since the name of the scene
    /// alone would not show that the window has gone.
    /// </summary>
    static void WaitForMap(Evening stage) =>
        stage.Stage.Until(() => Scenes.Active == "SceneMap" && !PopupManager.Instance.IsActivePopup(Win) && !PopupManager.Instance.IsActivePopup(Lose), 20,
            "on the map");

    [Theory]
    [InlineData(0.0)] // the window goes while the title still flies
    [InlineData(1.7)] // while the coins are counted
    [InlineData(-1.0)] // the player goes on
    public void A_win_is_paid_once_however_its_screen_ends(double closedAfter)
    {
        using var stage = new Evening();
        GameStage.Data.currency.Heart = 3;
        End(stage, 1, true, 40);
        // Read before any time has passed: 40 coins, one star in the restaurant and in total, one
        // level and tier 1 are already booked, and the heart count has gone from 3 to 4. Whatever
        // the screen does afterwards must leave these figures alone.
        var books = Books(1);
        Assert.Equal((40, 1, 1, 1, 1), books);
        Assert.Equal(4, GameStage.Data.currency.Heart);

        // A negative value stands for the way over the button. Otherwise the window is released at
        // that moment, and 5 more seconds let anything still under way show whether it pays again.
        if (closedAfter >= 0)
        {
            stage.Stage.Advance(closedAfter);
            PopupManager.Instance.GetActiveUIPopup(Win)!.Release();
            stage.Stage.Advance(5);
        }
        else
        {
            stage.Stage.Advance(4);
            Press(Win, "root/groupBtn/btnGreat");
            // The second press comes with no time between, while the window is still active, and
            // must not pay a second time.
            Press(Win, "root/groupBtn/btnGreat");
            WaitForMap(stage);
        }
        Assert.Equal(books, Books(1));
    }

    [Fact]
    public void Who_counts_a_win_cannot_stop_it()
    {
        using var stage = new Evening();
        GameStage.Data.currency.Heart = 3;
        GameStage.WinFirst(28); // by then there are quests
        stage.Enter(1, 29);
        // Read after the 28 earlier wins, so that the comparison below measures only the win of
        // level 29.
        var coins = Restaurant.Coins;
        // Announced before the table is taken away, because the failing quest count reports its
        // error during OnLevelCompleted.
        stage.Stage.ExpectsErrors = true;
        GameConfigManager.Instance.tableDailyQuest = null!; // no quest finds its row
        GameplayManager.Coin = 40;
        GameplayManager.Instance.OnLevelCompleted(true);
        Assert.NotEmpty(stage.Stage.Errors);
        // In spite of the error the win is complete: 40 more coins, level 29 counted, a heart more
        // than the 3 set above, and the window open.
        Assert.Equal((coins + 40, 29, 4, true), (Restaurant.Coins, Restaurant.Levels, GameStage.Data.currency.Heart, PopupManager.Instance.IsActivePopup(Win)));
    }

    [Fact]
    public void One_level_leads_to_the_next()
    {
        using var stage = new Evening();
        End(stage, 1, true, 40);
        stage.Stage.Advance(4);
        Press(Win, "root/groupBtn/btnGreat");
        WaitForMap(stage);
        stage.Stage.Advance(3);
        // Closed only if it is there; left open, it would keep the wait for an empty popup list
        // from ending.
        Scenes.First<UIPopWindows>()?.OnClickBtnClose(); // the star that was won
        stage.Stage.Until(() => PopupManager.Instance.IsNoActivePopup(), 10, "nothing in the way");
        UISelectLevel.Instance.OnClickBtnNextLevel(null);
        stage.Stage.Until(() => LevelGoalController.Instance.IsAlive(), 10, "the goal");
        stage.Stage.Advance(1);
        LevelGoalController.Instance!.OnClickBtnPlay();
        stage.Stage.Until(() => GameplayManager.LevelStarted, 20, "playing again");
        Assert.Equal((1, 2, false), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, PopupManager.Instance.IsActivePopup(Win)));
        // The 40 coins of level 1 must not be carried into level 2.
        Assert.Equal(0, GameplayManager.Coin);
    }

    [Fact]
    public void Only_a_higher_tier_brings_another_star()
    {
        using var stage = new Evening();
        List<int> stars = [];
        // Wins the same level four times without a window. The first win brings a star, the repeat
        // none, tier 3 one more although tier 2 was skipped, and the lower tier 2 none again: 1,
        // 1, 2, 2. The recorded tier stays at the highest reached, 3.
        foreach (var tier in new[] { 1, 1, 3, 2 })
        {
            GameUtils.OnGameWin(1, 1, tier, 0, 0, out _);
            stars.Add(Restaurant.Stars);
        }
        Assert.Equal([1, 1, 2, 2], stars);
        Assert.Equal((2, 3), (GameStage.Data.currency.TotalStars, GameStage.Player.GetLevelStage(1, 1)));
    }

    [Fact]
    public void A_replay_brings_a_star_but_neither_coins_nor_progress()
    {
        using var stage = new Evening();
        var last = APIItemMapSupport.GetMaxLevelRestaurant(1);
        for (var level = 1; level <= last; level++) GameUtils.OnGameWin(1, level, 1, 0, 0, out _);
        var before = Books(last);
        // Set only after all levels are won. Level 3 is the one played, but the replay is booked
        // under this number, which is why LastLevelReplay is last + 1 and ReplayLevels last + 2 at
        // the end.
        APILevelSupport.levelReplay = last + 1;
        End(stage, 3, true, 50);
        // The copy differs from the earlier books in the two star counts alone, so the 50 coins of
        // this replay and any progress would show up as a failure.
        Assert.Equal(before with { Stars = before.Stars + 1, Total = before.Total + 1 }, Books(last));
        Assert.Equal((last + 1, last + 2), (Restaurant.LastLevelReplay, Restaurant.ReplayLevels));
    }

    [Theory]
    [InlineData(false, "broken")]
    [InlineData(true, "idle")]
    public void A_heart_breaks_only_where_one_is_lost(bool isEndless, string heart)
    {
        using var stage = new Evening();
        // The endless time has to run before SubHeart, so that no heart is taken and the animation
        // on the loss screen stays idle.
        if (isEndless) HeartController.AddTimeSecondsInfinity(600);
        HeartController.SubHeart();
        End(stage, 3, false, 0);
        stage.Stage.Advance(2);
        Assert.Equal(heart, Scenes.First<HeartAnimation>()!.Node.Get<Skeleton>()!.Current!.Animation);
    }

    /// <summary>
    /// Null is a level never finished, false one that was lost and true one that was won. Either
    /// ending uses up the chance, so the note appears for null alone.
    /// </summary>
    [Theory]
    [InlineData(null, true), InlineData(false, false), InlineData(true, false)]
    public void A_golden_star_is_promised_only_where_it_can_be_won(bool? ended, bool isPromised)
    {
        using var stage = new Evening();
        // Both endings are written straight into the data before the goal window opens, since the
        // window decides by them whether to show the note.
        if (ended == true) GameUtils.OnGameWin(1, 3, 1, 0, 0, out _);
        if (ended == false) Restaurant.AddToGameLoseData(GameUtils.GetLevelFormatForGoldenStar(3, 1));
        stage.Enter(1, 3);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGoal");
        Assert.Equal(isPromised, Scenes.Find("objNoteStar") != null);
    }

    [Fact]
    public void The_key_of_the_last_level_is_told_apart()
    {
        using var stage = new Evening();
        var last = APIItemMapSupport.GetMaxLevelRestaurant(1);
        var keys = 0;
        for (var level = 1; level <= last; level++)
        {
            GameUtils.OnGameWin(1, level, 1, 0, 0, out var isLast);
            if (APIItemMapSupport.CheckLevelHasKey(1, level, 1)) keys++;
            // The flag needs both conditions: the level is the last of the restaurant and it holds
            // a key. A key on an earlier level must leave it false.
            Assert.Equal(level == last && APIItemMapSupport.CheckLevelHasKey(1, level, 1), isLast);
        }
        Assert.Equal(keys, Restaurant.TotalKeys);
    }

    [Fact]
    public void A_loss_pays_half_and_leads_to_another_try_or_to_the_map()
    {
        using var stage = new Evening();
        End(stage, 1, false, 75);
        // Half of 75 is 37.5, which is rounded up to 38. Stars, levels and tier stay at 0.
        Assert.Equal((38, 0, 0, 0, 0), Books(1));
        // The number of losses is kept under a text key that begins with the level, here "1_1".
        Assert.Equal((1, 1, 1), (Restaurant.GetNumLoseData("1_1"), Restaurant.LastLevelLose, BoostRecommendLogic.countLevelLose));
        stage.Stage.Advance(2);
        PopupManager.Instance.GetActiveUIPopup(Lose)!.btnOutSide!.Click(); // a tap beside it answers nothing
        Assert.True(PopupManager.Instance.IsActivePopup(Lose));
        var board = PopupManager.Instance.GetActiveUIPopup(Lose)!.Node.Find("root/leaderBoard")!;
        // The board and its invite button are switched on by hand, so that the tap further down
        // has something to hit.
        board.Active = true;
        stage.Stage.Advance(0.1);
        var invite = board.Find("LevelBoardList/btnInvite")!;
        invite.Active = true;
        GameStage.Data.common.SetString("short_link", "here");
        stage.Stage.Step();
        // Replay is chosen first, then the booster info and the invitation are pressed while the
        // window is still closing. Once the choice is made, neither may open its own window.
        Press(Lose, "root/card/groupBtn/btnReplay");
        Press(Lose, "root/card/panel/btnInforBoost");
        stage.Stage.Tap(invite);
        foreach (var other in new[] { "UIInfoBoost", "invite/UIInviteFriend" }) // they would cover the next try
            Assert.False(PopupManager.Instance.IsActivePopup("Prefabs/UI/Map/" + other));
        // The loss window has to be gone before the level is entered again, or the next presses
        // could reach the old one.
        stage.Stage.Until(() => !PopupManager.Instance.IsActivePopup(Lose), 10, "closed");

        // A loss with no takings pays nothing, so the coins stay at 38 while the count of losses
        // rises to 2.
        End(stage, 1, false, 0);
        stage.Stage.Advance(2);
        Press(Lose, "root/card/groupBtn/btnCancel");
        WaitForMap(stage);
        Assert.Equal((38, 2), (Restaurant.Coins, Restaurant.GetNumLoseData("1_1")));
    }

    [Fact]
    public void The_upgrade_that_a_loss_suggests_is_the_one_shown()
    {
        using var stage = new Evening();
        GameStage.WinFirst(12);
        Restaurant.Coins = 5000;
        Restaurant.SetNumLoseData("13_1", 3); // the chef has given up explaining
        End(stage, 13, false, 0);
        stage.Stage.Advance(1);
        var bubble = Scenes.First<UpgradeRecommendBubble>()!;
        // Not the first choice, which the upgrade screen would find by itself.
        var suggested = GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(1)!.First(row => row.hide != 1 && row.id != bubble.currentUpgradeData!.id);
        // Replaces the bubble's own choice. The click must pass on what the bubble holds at that
        // moment, so the upgrade screen has to mark this same id.
        bubble.Show(suggested, null, "");
        UIGameLose.Instance!.OnClickBtnUpgrade();
        stage.Stage.Advance(2);
        Assert.Equal(suggested.id, UIUpgrade.Instance!.currentRecommendItem!.currentItemData.id);
    }

    /// <summary>Only a hint that is not followed goes by itself.</summary>
    [Theory]
    [InlineData(6, "upgr_reminder", true)]
    [InlineData(6, "upgr_reminder", false)]
    [InlineData(11, "upgr_reminder_ingr", true)]
    public void After_repeated_losses_the_chef_points_at_the_upgrades(int level, string lesson, bool isFollowed)
    {
        using var stage = new Evening();
        // Makes the lost level the next one in line. The three earlier losses are written into the
        // data, so a single played loss is enough to bring the chef.
        GameStage.Player.SetRestaurantLevels(1, level - 1);
        Restaurant.Coins = 5000;
        Restaurant.SetNumLoseData($"{level}_1", 3);
        End(stage, level, false, 0);
        stage.Stage.Until(UIFocusHelper.IsActiveFocus, 5, "pointing");
        Assert.True(TutorialMapManager.Instance.IsShowingTut(lesson));
        stage.Stage.Advance(1);
        // The button's place in the world is turned into a point on the screen, so the tap has to
        // get through whatever the lesson has laid over it.
        if (isFollowed) stage.Stage.Tap(Screen.FromWorld(GetWorldPos.Find("btnUpgrade")!.Value));
        stage.Stage.Advance(2);
        // The lesson is over in both cases. The upgrade screen is open only if the hint was
        // followed.
        Assert.Equal((isFollowed, false), (UIUpgrade.Instance.IsAlive(), TutorialMapManager.Instance.IsShowingTut(lesson)));
    }

    /// <summary>The level that teaches the ad button must not wait for an ad that nobody can show.</summary>
    [Fact]
    public void Without_an_ad_the_player_can_always_go_on()
    {
        using var stage = new Evening();
        // Replaced after the stage exists and before the level ends, so the win window already
        // finds no ad.
        Services.Ads = new NothingToShow();
        var lesson = GameConfigManager.Instance.tableGlobal.unlock_ads_double!;
        GameStage.Player.SetRestaurantLevels(1, lesson.NumLevel - 1);
        End(stage, lesson.NumLevel - 1, true, 30);
        stage.Stage.Advance(4);
        // The ad button is shown even though no ad is ready, so the other button has to lead on by
        // itself.
        Assert.True(PopupManager.Instance.GetActiveUIPopup(Win)!.Node.Find("root/groupBtn/btnAds")!.Active);
        Press(Win, "root/groupBtn/btnGreat");
        WaitForMap(stage);
    }

    [Fact]
    public void Who_breaks_off_the_video_of_a_win_can_go_on_at_once()
    {
        using var stage = new Evening();
        Services.Ads = new HomeAds();
        GameStage.WinFirst(19);
        End(stage, 20, true, 30);
        stage.Stage.Advance(4);
        Press(Win, "root/groupBtn/btnAds");
        stage.Stage.Until(() => VideoCard.Playing != null, 2, "playing");
        // One step after the video appears, so that its close button can be tapped.
        stage.Stage.Step();
        stage.Stage.Tap(TestStage.ButtonIn(VideoCard.Playing!, "btnClose").Node);
        // No time passes between closing the video and this press; a window still waiting for the
        // ad's answer would fail here.
        Press(Win, "root/groupBtn/btnGreat");
        WaitForMap(stage);
    }

    [Fact]
    public void The_first_popup_after_a_win_keeps_its_top_bar()
    {
        using var stage = new Evening();
        new Node("TopBar").Add<UITopbarManager>();
        GameStage.WinFirst(4);
        // A day later the daily gift is due, and it is the first popup on the map.
        stage.Stage.Now += TimeSpan.FromDays(1);
        End(stage, 5, true, 30);
        stage.Stage.Advance(4);
        Press(Win, "root/groupBtn/btnGreat");
        stage.Stage.Until(() => Scenes.First<DailyBonusController>() != null, 20, "the daily gift");
        stage.Stage.Advance(1);
        // A higher order is drawn later, so the bar lies above the gift window and remains
        // visible.
        Assert.True(TopbarMap.Instance.GetOrderInLayer() > Scenes.First<DailyBonusController>()!.orderInLayer);
    }

    [Theory]
    [InlineData(true, 3, 1)]
    [InlineData(false, 3, 0)] // the first try is used up
    [InlineData(true, 2, 0)]
    public void A_golden_box_is_won_at_the_first_try_only(bool isFirstTryWon, int tier, int boxes)
    {
        using var stage = new Evening();
        var tables = GameConfigManager.Instance;
        (tables.tableGlobal.enable_golden_box, tables.tableLucky.enableAllReward) = (1, 1);
        // Leaves a single prize in the table, so the gems at the end tell how many boxes were
        // opened: each one adds 100 here.
        tables.tableLucky.rewardsAb = new([new() { type = (int)REWARD_TYPE.GEM, quantity = 50 }]);
        // The second round is won in all three cases. In the first case it shows that a second win
        // brings no further box, in the second that a win after a loss comes too late.
        foreach (var isWon in new[] { isFirstTryWon, true })
        {
            stage.Enter(1, 3);
            GameplayManager.CurrentClass = tier;
            GameplayManager.Instance.OnLevelCompleted(isWon);
            stage.Stage.Advance(5);
            UIUtils.ClearAllGiftBox();
            PopupManager.Instance.ClearAllPopWindows();
        }
        // Dividing and multiplying whole numbers drops any remainder below 50, so small gem gains
        // from elsewhere do not count: 103 would become 100.
        Assert.Equal(boxes * 100, GameStage.Data.currency.Gems / 50 * 50);
    }

    [Theory]
    [InlineData(3, true)]
    [InlineData(2, false)]
    public void Who_would_give_up_a_golden_box_is_warned_once(int tier, bool isWarned)
    {
        using var stage = new Evening();
        GameConfigManager.Instance.tableGlobal.enable_golden_box = 1;
        stage.Enter(1, 3);
        GameplayManager.CurrentClass = tier;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/GamePlay/UILoseHeart");
        stage.Stage.Advance(1);
        var (popup, golden) = (Scenes.First<LostHeartController>()!, GoldenBoxController.Instance.Node.Find("objWarning/bubbleGolden")!);
        // At tier 3 the first press only brings up the warning and a second one is needed to
        // leave. At tier 2 this press already closes the window.
        popup.OnPressed_OK();
        stage.Stage.Advance(0.1);
        Assert.Equal(isWarned, golden.ActiveInScene);
        stage.Stage.Advance(1);
        if (isWarned) popup.OnPressed_OK();
        stage.Stage.Advance(2);
        // The window is gone in both cases, and leaving after the warning has used up the first
        // try of level 3.
        Assert.Equal((null, isWarned), (Scenes.First<LostHeartController>(), GoldenBoxManager.HasKeyFirstTime(3, 1)));
    }

    [Fact]
    public void The_piggy_bank_counts_up_to_what_it_holds_and_leaves_upwards()
    {
        using var stage = new Evening();
        GameStage.Player.SetRestaurantLevels(1, 14);
        End(stage, 15, true, 30);
        stage.Stage.Until(() => Scenes.First<PiggyBankDropDown>() != null, 5, "dropped");
        var counter = new List<Label>();
        Scenes.First<PiggyBankDropDown>()!.Node.AllBelow(counter);
        // Keeps the gem counter alone; Single then fails if there were none or several.
        counter.RemoveAll(label => label.Node.Name != "txtGem");
        Assert.Equal("0", counter.Single().Text);
        stage.Stage.Advance(10);
        Assert.Equal(DataUtils.Key(GemPackManager.GetActivePiggyBankData()!.addAmmount), counter.Single().Text);
        Press(Win, "root/groupBtn/btnGreat");
        stage.Stage.Advance(0.45);
        // Heights grow upwards, so a middle above the screen's height has left over the top edge.
        Assert.True(TestStage.Middle(counter.Single().Node).Y > Screen.Height);
    }

    [Fact]
    public void A_key_that_is_won_flies_along_the_road()
    {
        using var stage = new Evening();
        // Searches levels 10 to 29 for the first with a key, so the test does not depend on one
        // fixed level of the table.
        var level = Enumerable.Range(10, 20).First(level => APIItemMapSupport.CheckLevelHasKey(1, level, 1));
        GameUtils.GetDataRest(1).Stars = level - 1;
        GameStage.WinFirst(level - 1);
        End(stage, level, true, 30);
        stage.Stage.Advance(4);
        Press(Win, "root/groupBtn/btnGreat");
        stage.Stage.Until(() => Scenes.First<CollectKey>() != null, 20, "flying");
        stage.Stage.Until(() => Scenes.First<CollectKey>() == null, 2, "landed");
    }

    /// <summary>
    /// Has no ad ready and never calls an answer, so anything that waits for one would wait for
    /// ever.
    /// </summary>
    sealed class NothingToShow : IAds
    {
        public bool IsReady(AdKind kind) => false;
        public void Load(AdKind kind, Action<bool> answer) { }
        public void Show(AdKind kind, string place, Action<AdEnd> answer) { }
    }

    [Fact]
    public void The_chef_shows_the_video_button_once_and_the_kitchen_stays_still()
    {
        using var stage = new Evening();
        Services.Ads = new NothingToShow();
        GameStage.Player.SetRestaurantLevels(1, 10);
        stage.Enter(1, 11, withLesson: true);
        GameplayManager.Instance.EndForTester(true);
        stage.Stage.Until(TutorialManager.IsBubbleActive, 5, "explained");
        stage.Stage.Advance(1);
        stage.Stage.Tap(PopupManager.Instance.GetActiveUIPopup(Win)!.Node.Find("root/groupBtn/btnAds")!);
        // The tap itself finishes the lesson; no answer from the ads is needed for it.
        Assert.True(APIManager.Instance.IsFinishedTutorial(TutorialEvent.ShowAdsButton));
        Assert.Equal((false, Hearthkit.BOOL_EXTRA.USELESS), (TutorialManager.HasTutorial(), GameplayManager.IsPausedOrStoppedAllMotions));
    }

    [Fact]
    public void A_lucky_box_is_doubled_at_the_first_try_of_a_golden_level_alone()
    {
        using var stage = new Evening();
        var config = GameConfigManager.Instance;
        (config.tableGlobal.enable_golden_box, config.tableLucky.enableAllReward) = (1, 1);
        End(stage, 1, true, 0);
        (GameplayManager.CurrentLevel, GameplayManager.CurrentClass) = (2, 3);
        // The open window belongs to level 1, but level and class have just been switched by hand
        // to 2 and 3. The box pays 6 at the first try and 3 at the next, and the gems are set to 0
        // each time so that each payment is seen by itself.
        foreach (var paid in new[] { 6, 3 })
        {
            GameStage.Data.currency.Gems = 0;
            PopupManager.Instance.GetActivePopup<UIGameWin>(Win)!.ShowLuckyBox();
            stage.Stage.Advance(4);
            GameRewardController.Instance!.OnClaimDone();
            stage.Stage.Until(() => !UIUtils.AnyGiftBoxActive(), 10, "taken");
            Assert.Equal(paid, GameStage.Data.currency.Gems);
        }
    }

    [Fact]
    public void What_else_a_win_screen_can_count_and_fly_comes_to_its_end()
    {
        using var stage = new Evening();
        End(stage, 1, true, 40);
        var win = PopupManager.Instance.GetActivePopup<UIGameWin>(Win)!;
        var fx = win.Node.Get<UIGameWinFx>()!;
        if (!UITopbarManager.IsInstanced) new Node("TopBar").Add<UITopbarManager>();
        win.SetScoreEarnWinningStreak();
        win.PlayAnimCoinTotal();
        stage.Stage.Advance(4);
        // Counting again through the two calls above must neither double the amount in the window
        // nor the one in the top bar.
        Assert.Equal(("+40", "40"), (win.Node.Find("root/rewardRoot/coinRoot/txtCoin")!.Get<Label>()!.Text, TopbarMap.Instance.iconCoin.Node.Parent!.GetBelow<Label>()!.Text));
        Press(Win, "root/groupBtn/btnGreat");
        stage.Stage.Until(() => Scenes.Active == "SceneMap" && UISelectLevel.Instance.IsAlive(), 10, "on the map");
        // Played on the references taken earlier, after the window has made way for the map. The
        // flying pieces must still hide themselves, and the star must end within 3 units of the
        // level last won.
        fx.PlayStarAnimation();
        fx.PlayKeyAnimation();
        fx.PlayKnifeAnimation();
        stage.Stage.Advance(0.8);
        Assert.All(["starFly", "keyFly", "knifeFly"], name => Assert.False(win.Node.Find(name)!.Active));
        Assert.True(Vector3.Distance(UISelectLevel.Instance.LastWon.WorldPosition, win.Node.Find("starFly")!.WorldPosition) < 3);
    }

    [Fact]
    public void The_time_up_banner_closes_itself_and_no_click_does()
    {
        using var stage = new Evening();
        var told = 0;
        UITimeUp? banner = null;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/GamePlay/UITimeUp", popup => (banner = (UITimeUp)popup!).customCallBack = () => told++);
        stage.Stage.Advance(1);
        // One second in, a tap neither closes the banner nor calls back. By 2.3 seconds it has
        // closed by itself and called back exactly once.
        stage.Stage.Tap(new Vector2(100, 100));
        Assert.Equal((true, 0), (banner.IsAlive(), told));
        stage.Stage.Advance(1.3);
        Assert.Equal((false, 1), (banner.IsAlive(), told));
    }
}
