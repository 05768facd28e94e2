/*
 * Plays the daily quests, achievement alerts, daily goals, bonus calendar and star gifts through
 * their screens on the map. A test first prepares the save, with won levels, gems or stars, and
 * then enters the map, because some windows and alerts come up by themselves on entry. Press finds
 * a button by name below a component, taps it and lets time run so that windows can open and
 * rewards arrive. Results are read from the drawn texts, from the components alive in the scene
 * and from the managers.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Daily;

/// <summary>The daily features as the player meets them on the map.</summary>
public sealed class DailyScreenTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    /// <summary>
    /// Both features open at level 2, so a few won levels are enough, and the map tutorials are
    /// emptied so that none comes between a test and its taps.
    /// </summary>
    public DailyScreenTests()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        table.unlockAchi.NumLevel = table.unlockDailyQuest.NumLevel = 2;
        GameConfigManager.Instance.tableTutorialMap.datas?.Clear();
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;

    void EnterMap()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(1);
    }

    /// <summary>
    /// The tap goes through the stage like a player's, not straight to the handler. The wait is in
    /// seconds and has to cover what the button sets off, so claims with a reward on its way need
    /// more than the default.
    /// </summary>
    void Press(Component screen, string button, double wait = 0.5)
    {
        Stage.Tap(TestStage.ButtonIn(screen, button).Node);
        Stage.Advance(wait);
    }

    /// <summary>
    /// Compares whole texts, so a label that merely contains the words does not count.
    /// </summary>
    bool Shows(string text) => Stage.Drawn.Texts.Exists(drawn => drawn.Text == text);

    [Fact]
    public void AQuestIsSwappedThenClaimedAndOpensAGiftOfTheBar()
    {
        GameStage.WinFirst(4);
        EnterMap();
        // Four points leave the bar one short of its gift, so the single claim below also opens
        // it.
        for (var point = 0; point < 4; point++) DailyQuestSegment.AddPoint();
        GameStage.Data.currency.SetGem(10);
        Press(Scenes.First<DailyQuestButton>()!, "btnDailyQuest", 1);
        var card = Scenes.First<DailyQuestItem>()!;
        Assert.True(Shows("4/5") && Shows("Serve 10 drinks"));
        Press(card, "btnRefresh");
        // The swap costs 3 gems, 10 - 3 = 7, and the card already shows the new quest.
        Assert.Equal((7, true), (GameStage.Data.currency.Gems, Shows("Serve 30 dishes")));

        // Exactly the number asked for; the short advance lets the card take it up before its
        // claim button is pressed.
        DailyQuestManager.TrackServeDishes(30);
        Stage.Advance(0.1);
        Press(card, "btnClaim", 6);
        Assert.Equal((2, true), (DailyQuestManager.GetCurrentDailyQuests()[0].level, DailyQuestSegment.IsSegmentClaimed(1)));
    }

    [Fact]
    public void AQuestLeadsToItsLevel()
    {
        GameStage.WinFirst(4);
        EnterMap();
        DailyQuestButton.Open(null);
        Stage.Advance(1);
        Press(Scenes.First<DailyQuestItem>()!, "btnAction", 1);
        // Following the quest must also close the list, or it would lie over the goal window.
        Assert.True(Scenes.First<LevelGoalController>() != null && Scenes.First<DailyQuestController>() == null);
    }

    /// <summary>The map shows the first restaurant, and the second is the newest.</summary>
    [Theory]
    [InlineData(DailyQuestAction.COLLECT_KEYS, typeof(LevelGoalController), 2)]
    [InlineData(DailyQuestAction.EARN_STARS, typeof(LevelGoalController), 2)]
    [InlineData(DailyQuestAction.UPGRADE, typeof(UIUpgrade), 1)]
    [InlineData(DailyQuestAction.SPEND_GEMS, typeof(StoreController), 1)]
    [InlineData(DailyQuestAction.COMPLETE_HAPPINESS, typeof(HappinessController), 1)]
    [InlineData(DailyQuestAction.UPDATE_PLAYER_NAME, typeof(ProfileController), 1)]
    [InlineData(DailyQuestAction.PLAY_VXK_LEVEL, typeof(MsgBoxController), 1)]
    public void AQuestLeadsToWhereItIsDone(DailyQuestAction action, Type screen, int restaurant)
    {
        new Node("Restaurants").Add<LoadRestaurantManager>();
        GameStage.WinFirst(4);
        EnterMap();
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        var quest = DailyQuestManager.GetCurrentDailyQuests()[0];
        // Changes the quest object that the list will show, so one card can try every action
        // without waiting for the draw.
        quest.action = action;
        GameStage.Data.dataDailyQuest.SaveModelState(new(quest.id, 0, 0, "") { res_id = 1, task_param = 1 });
        DailyQuestButton.Open(null);
        Stage.Advance(1);
        Press(Scenes.First<DailyQuestItem>()!, "btnAction", 2);
        // IsType wants exactly this class, so finding the quest list or another window still open
        // in front fails the test.
        Assert.IsType(screen, Scenes.First<UIPopWindows>());
        // The record names restaurant 1, yet keys and stars lead to the newest, 2; the other
        // actions leave the map at 1.
        Assert.Equal(restaurant, Gameplay.GameplayManager.CurrentRestaurant);
    }

    [Fact]
    public void TheVideoOfAQuestPlaysOverTheListAndFinishesIt()
    {
        GameStage.WinFirst(4);
        EnterMap();
        Services.Ads = new AlwaysWatched();
        // A target of 1 means that a single video completes the quest.
        var quest = DailyQuestManager.GetCurrentDailyQuests()[0];
        (quest.action, quest.score) = (DailyQuestAction.WATCH_ADS, 1);
        DailyQuestButton.Open(null);
        Stage.Advance(1);
        var card = Scenes.First<DailyQuestItem>()!;
        Press(card, "btnAction", 2);
        // Uses the same card as before the video, which works only if the list stayed open beneath
        // it.
        Press(card, "btnClaim", 2);
        Assert.Equal(1, DailyQuestSegment.GetPoint());
    }

    [Fact]
    public void TooFewGemsForAnotherQuestLeadToMore()
    {
        GameStage.WinFirst(4);
        EnterMap();
        // One gem is less than the 3 that a swap costs, so the press opens the store and the
        // quests stay as they are.
        GameStage.Data.currency.SetGem(1);
        var quests = DailyQuestManager.GetCurrentDailyQuests();
        DailyQuestButton.Open(null);
        Stage.Advance(1);
        Press(Scenes.First<DailyQuestItem>()!, "btnRefresh", 1);
        Assert.NotNull(Scenes.First<StoreController>());
        Assert.Equal(quests, DailyQuestManager.GetCurrentDailyQuests());
    }

    [Fact]
    public void VideosSwapQuestsTwiceADay()
    {
        GameStage.WinFirst(4);
        EnterMap();
        Services.Ads = new AlwaysWatched();
        DailyQuestButton.Open(null);
        Stage.Advance(1);
        var card = Scenes.First<DailyQuestItem>()!;
        for (var video = 0; video < 2; video++) Press(card, "btnWatchAd", 2);
        // Two videos move the first slot on to quest 53 and use up the swaps of the day, so the
        // button is no longer offered.
        Assert.Equal((53, 0), (DailyQuestManager.GetCurrentDailyQuests()[0].id, DailyQuestCategory.GetWatchAdsTimesAvailable(DailyQuestType.Activity)));
        Assert.False(DailyQuestCategory.IsWatchAdsRefreshAvailableButton());
    }

    /// <summary>
    /// The scores have to be in the save before the map is entered, since entering is what brings
    /// up the alerts, one after the other.
    /// </summary>
    void EnterMapWithTwoAwards()
    {
        GameStage.WinFirst(4);
        GameStage.Data.achievement.SetScore(1, 3);
        GameStage.Data.achievement.SetScore(3, 3);
        EnterMap();
    }

    [Fact]
    public void EveryAlertNamesOneThingAndTheLastLeadsToItsReward()
    {
        EnterMapWithTwoAwards();
        // Each text may take up to 6 seconds, and the last argument names the one that did not
        // come.
        foreach (var text in new[] { "Lightning cook", "Calm sea" })
            Stage.Until(() => Shows(text), 6, text);
        Stage.Advance(0.6);
        Press(Scenes.First<UIAlertAchievement>()!, "btnAlert", 1);
        var gems = GameStage.Data.currency.Gems;
        Press(Scenes.First<AchievementItem>()!, "btnClaim", 2);
        Assert.True(GameStage.Data.currency.Gems > gems);
    }

    [Fact]
    public void AnAlertGoesAtAClickBesideItAndWaitsForASlowOneOnIt()
    {
        EnterMapWithTwoAwards();
        Stage.Until(() => Shows("Lightning cook"), 6, "an alert");
        // A tap on a free spot sends the first alert away, and the second must follow within half
        // a second.
        Stage.Tap(new Vector2(300, 300));
        Stage.Until(() => Shows("Calm sea"), 0.5, "the next");
        Stage.Advance(3);
        var alert = TestStage.Middle(TestStage.ButtonIn(Scenes.First<UIAlertAchievement>()!, "btnAlert").Node);
        // A drag that ends where it began is a long press: the alert must not run out while it is
        // held, and must still open its list.
        Stage.Drag(alert, alert, 60);
        Assert.NotNull(Scenes.First<AchievementItem>());
    }

    [Fact]
    public void TheAlertsOfTheDayLeadToTheirLists()
    {
        GameStage.WinFirst(4);
        EnterMap();
        // Ten drinks complete the first quest, which the check then finds and announces.
        DailyQuestManager.TrackServeDrink(10);
        DailyQuestManager.CheckAutoPopupAlert();
        Stage.Advance(0.6);
        Press(Scenes.First<DailyQuestAlert>()!, "btnAlert", 1);
        // The quest list is closed so that it does not cover the second alert.
        Press(Scenes.First<DailyQuestController>()!, "btnClose");

        var goal = DailyTaskSupport.CheckResetNewDay()[0];
        GameStage.Data.dailyTask.SetScore(goal.idDaily, goal.goal);
        // The call only returns an action; the second pair of brackets runs it and brings the
        // alert.
        MapController.CanAutoAlertDailyTask(null)();
        Stage.Advance(0.6);
        Press(Scenes.First<UIAlertDailyTask>()!, "btnAlert", 1);
        // Kept from before the claim, so that the last line looks at the same mark: it goes out
        // because the only reached goal is paid.
        var note = Scenes.First<UIAchievement>()!.Node.Find("root/tabs/btnTabDaily/noteDaily")!;
        Assert.True(note.Active);
        Press(Scenes.First<DailyTaskItem>()!, "btnClaim", 2);
        Assert.Equal((1, false), (GameStage.Data.dailyTask.GetDailyData(goal.idDaily).IsClaim, note.Active));
    }

    [Fact]
    public void TheCalendarStaysOpenForItsPack()
    {
        GameStage.WinFirst(11);
        // A day later a gift is due, and the calendar opens by itself on entering the map.
        Stage.Now = Stage.Now.AddDays(1);
        EnterMap();
        var calendar = Scenes.First<DailyBonusController>()!;
        Assert.True(Shows("Up to 70 gems")); // 5 with each of 14 gifts
        Press(calendar, "btnClaim", 4);
        Assert.True(Shows("Up to 65 gems")); // it adds nothing to what was taken
        // Both are noted after the first gift is taken. Buying the pack must leave them alone: it
        // raises the gifts still to come by 5 and pays nothing back.
        var (gems, ticked) = (GameStage.Data.currency.Gems, AmountsOfFirstDay());
        Press(calendar, "btnBuyIAP");
        Assert.Equal(ticked, AmountsOfFirstDay());
        Assert.Equal((gems, true, true), (GameStage.Data.currency.Gems, DailyBonusManager.GetPackDaysLeft() > 0, Shows("+5")));
        Press(calendar, "btnClose");
        Assert.False(calendar.IsAlive());

        List<string> AmountsOfFirstDay()
        {
            // Collects the labels anew at each call and returns their texts, so the earlier result
            // does not change along with the screen.
            List<Label> labels = [];
            calendar.Node.GetBelow<DailyBonusItem>()!.Node.AllBelow(labels);
            return labels.ConvertAll(label => label.Text);
        }
    }

    [Theory]
    [InlineData("btnSaveProgress", 15, 2)]
    [InlineData("btnStartOver", 20, 1)]
    public void AMissedDayIsKeptForGemsOrBeginsAnew(string button, int gems, int day)
    {
        GameStage.WinFirst(11);
        GameStage.Data.currency.SetGem(20);
        Stage.Now = Stage.Now.AddDays(3);
        EnterMap();
        // Three days on, day 2 of the calendar is due and counts as missed.
        Assert.Equal((2, true, 2), (DailyBonusManager.GetDayRewards(out var isMissed, out var missed, out _), isMissed, missed));
        var calendar = Scenes.First<DailyBonusController>()!;
        // The missed-day panel gets the calendar's own methods as its two answers, so the buttons
        // act on the real progress.
        calendar.dailyBonusMissOut.Init(DailyBonusManager.RowOf(missed)!, calendar.ResetProgress, calendar.SaveProgress);
        Stage.Advance(0.1);
        Press(calendar.dailyBonusMissOut, button);
        // Saving costs 5 of the 20 gems and keeps day 2; starting over is free and goes back to
        // day 1. Either way nothing is missed any more.
        Assert.Equal((gems, day, false), (GameStage.Data.currency.Gems, DailyBonusManager.GetDayRewards(out isMissed, out _, out _), isMissed));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void OnlyTheFirstStarWaitsForAClick(int level, bool waits)
    {
        GameStage.WinFirst(level);
        GameUtils.GetDataRest(1).Stars = level;
        // Leaves a star waiting, which the map shows on entry; whether it is the first follows
        // from the star count set above.
        StarGiftBoxManager.AddStar(1);
        EnterMap();
        var star = Scenes.First<UIStarGiftBoxClaim>()!;
        Stage.Advance(3);
        Assert.Equal(waits, star.IsAlive());
        if (waits) Press(star, "btnTut");
        // Both ways end alike: the star is gone and no longer waits to be shown.
        Assert.False(star.IsAlive() || StarGiftBoxManager.HasCacheAddStar());
    }

    [Fact]
    public void TheLastStarOpensItsGiftBeforeTheNextIsland()
    {
        // Puts the last gift at exactly 30 stars. At 29 the loop below takes all gifts due so far,
        // which leaves only this one for the thirtieth star.
        GameConfigManager.Instance.tableStarGift.rest1[^1].requireStar = 30;
        GameStage.WinFirst(30);
        GameUtils.GetDataRest(1).Stars = 29;
        while (StarGiftBoxManager.GetDueBox(1) is { } box) StarGiftBoxManager.Claim(1, box);
        GameUtils.GetDataRest(1).Stars = 30;
        StarGiftBoxManager.AddStar(1);
        EnterMap();
        Stage.Until(() => StarGiftBoxManager.IsHide(1), 8);
        // Checked as soon as the gift box is hidden: the next restaurant must still be locked by
        // then.
        Assert.False(GameUtils.IsRestaurantUnLocked(2));
    }
}
