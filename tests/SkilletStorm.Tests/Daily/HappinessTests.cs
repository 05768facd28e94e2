/*
 * Covers two daily features that depend on the date: the happiness tasks, with a gift for good
 * days, and the three goals of the day, with a box after seven full days. Most tests reach a goal
 * or start a timer directly, claim through the managers and move the clock with GoTo. A claim
 * returns what was paid, or null when nothing is due, so claiming twice shows that a reward comes
 * only once. Two tests use the screens instead, for a task done by tapping and for one done by
 * typing.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Daily;

/// <summary>The happiness tasks and the goals of the day: each pays once, and no clock locks anybody out.</summary>
public sealed class HappinessTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();
    readonly DateTime start;

    public HappinessTests()
    {
        start = game.Stage.Now;
        GameStage.Player.SetRestaurantLevels(1, 18);
    }

    public void Dispose() => game.Dispose();

    static HappinessManager Happiness => HappinessManager.Instance;

    /// <summary>
    /// Lands at one in the morning of the day counted from the start date. GoTo(0) is thus the
    /// start day itself, and a negative number sets the clock back.
    /// </summary>
    void GoTo(double day)
    {
        game.Stage.Now = start.Date.AddDays(day).AddHours(1);
        game.Stage.Step();
    }

    /// <summary>
    /// The ids joined in order, so two sets are equal only with the same tasks in the same places.
    /// </summary>
    static string Ids => string.Join(' ', Happiness.GetTasks().Select(row => row.id));

    /// <summary>All tasks of a day, the gift at the end too.</summary>
    static List<int> DoAll() => [.. Happiness.GetTasks().Select(row =>
    {
        // Claims in the order of the list, where the gift stands last and is due only after the
        // others. Rows without a gift give 0, so four tasks on a first good day give 0, 0, 0, 1.
        var paid = Happiness.Claim(row, out var gift);
        Assert.True(paid != null && Happiness.Claim(row, out _) == null);
        return gift?.day ?? 0;
    })];

    [Fact]
    public void GoodDaysBringGiftsAndThenOtherTasks()
    {
        Assert.Null(Happiness.Claim(Happiness.GetTasks()[^1], out _)); // the gift waits for the others
        var first = Ids;
        List<int> gifts = [];
        for (var day = 0; day < 8; day++)
        {
            GoTo(day * 2); // missed days cost nothing
            if (day < 3) Assert.Equal(first, Ids);
            gifts.AddRange(DoAll().Where(gift => gift > 0));
            Assert.False(Happiness.HasAvailableTasks());
        }
        // Eight good days bring the gifts of days 1, 3, 5 and 7, then that of day 1 again: the row
        // starts over after seven.
        Assert.Equal([1, 3, 5, 7, 1], gifts);
        Assert.NotEqual(first, Ids);
        // The achievement rises by one for each completed day, not for each task.
        Assert.Equal(8, GameStage.Data.achievement.GetAchievementData(17).Score);
    }

    /// <summary>The soup is on the stove at night: it is still there the next day, but not for ever.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(-400, true)] // the clock was a year ahead when it was put on
    public void ATimedTaskHoldsTheNextDay(int day, bool waits)
    {
        var soup = Happiness.GetTasks().Find(row => row.show_timer == 1)!;
        // Starts the timer with the full time of the task, so about that much must be left, give
        // or take a second.
        Happiness.SetTaskTimer(soup.id, soup.time);
        Assert.Equal(soup.time, Happiness.GetCurrentTaskTimer(out _), 1.0);
        GoTo(day);
        Assert.True(Happiness.GetCurrentTaskTimer(out _) <= 0);
        // With the clock set back the stored end lies far ahead, but it must not lock the player
        // out: the timer reads as over and new tasks can come.
        if (day < 0) Assert.True(Happiness.IsAvailable());
        else Assert.Equal(waits, Happiness.HasRewardNotClaimedYet(out _));
        // Only after one day is there still something to take; after two the soup is given up
        // without a claim.
        if (waits && day > 0) Assert.NotNull(Happiness.Claim(soup, out _));
        Assert.True(Happiness.IsAvailable()); // nothing holds the new tasks any more
        Assert.All(Happiness.GetTasks(), row => Assert.False(Happiness.IsTaskClaimed(row.id)));
    }

    /// <summary>The last task was done the next morning, or the player left without taking it.</summary>
    [Fact]
    public void TheGiftOfAGoodDayWaitsUntilItIsTaken()
    {
        var tasks = Happiness.GetTasks();
        // Leaves just the timed task and the gift, which cannot be taken before the timed one.
        foreach (var task in tasks.Where(row => row.show_timer == 0 && !row.IsSpecial)) Happiness.Claim(task, out _);
        var soup = tasks.Find(row => row.show_timer == 1)!;
        Happiness.SetTaskTimer(soup.id, soup.time);
        GoTo(1);
        Happiness.Claim(soup, out _);
        GoTo(5);
        // Four days after the last task the gift row is still there; taking it makes room for a
        // new set with nothing claimed.
        Assert.NotNull(Happiness.Claim(Happiness.GetTasks()[^1], out _));
        Assert.All(Happiness.GetTasks(), row => Assert.False(Happiness.IsTaskClaimed(row.id)));
    }

    [Fact]
    public void ATaskIsDoneOnTheScreen()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(1);
        // Entering the map may open windows of its own, which would lie over the one tested here.
        PopupManager.Instance.ClearAllPopWindows();
        WorldMapUIController.Instance!.OnClickButtonHappiness();
        game.Stage.Advance(1);
        var coins = GameStage.Data.currency.Coins;
        var popup = PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/happiness/UIHappiness")!;
        List<HappinessItem> items = [];
        popup.Node.AllBelow(items);
        game.Stage.Tap(items[0].Node.Find("slider/btnClaim")!);
        // The task runs for its own time before it pays, so the wait depends on the row, with 2
        // seconds to spare.
        game.Stage.Advance(items[0].Data.time + 2);
        Assert.Equal(coins + items[0].Data.Reward!.quantity, GameStage.Data.currency.Coins);
        popup.OnClickBtnClose();
        // The close button does nothing during the celebration; five seconds later the same call
        // works.
        Assert.True(popup.IsAlive()); // while everybody is glad
        game.Stage.Advance(5);
        popup.OnClickBtnClose();
        Assert.False(PopupManager.Instance.IsActivePopup("Prefabs/UI/Map/happiness/UIHappiness"));
    }

    [Theory]
    [InlineData("a b!", "a b", true)]
    [InlineData("a?!.", "a", false)]
    public void OnlyLettersAndBlanksCountInAWrittenTask(string typed, string kept, bool isEnough)
    {
        // Three characters are needed. "a b!" keeps "a b", and the blank counts, which makes 3;
        // "a?!." has four typed but only one kept.
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/happiness/UIHappinessInput",
            popup => ((HappinessInputController)popup!).Init(new() { id = 2, min_input_lenght = 3 }, () => { }));
        game.Stage.Advance(0.5);
        game.Stage.Host.Type(typed);
        game.Stage.Advance(0.1);
        var input = Scenes.First<HappinessInputController>()!.Node;
        // The done button can be found only once the text is long enough, so its presence is the
        // answer.
        Assert.Equal((kept, isEnough), (input.GetBelow<TextInput>()!.Text, GetWorldPos.FindNode("btnDone") != null));
    }

    [Fact]
    public void AnOldSetKnowsNoStreak()
    {
        Happiness.GetTasks()[0].id = 5;
        GameStage.Data.happiness.SetString("happiness_ids", "[5,2,3,11]");
        // All four rows are paid, yet none brings a gift and the row of good days stays at 0.
        Assert.Equal([0, 0, 0, 0], DoAll());
        Assert.Equal(0, HappinessManager.GetStreakDay());
    }

    // The goals of the day

    [Fact]
    public void AnotherSaveBringsItsOwnGoals()
    {
        // Picks a goal that is surely not today's first: 4, or 5 if 4 is already there.
        var other = DailyTaskSupport.CheckResetNewDay()[0].idDaily == 4 ? 5 : 4;
        // Writes the stored id as another save would, so the next check has to follow the save and
        // not what it chose before.
        GameStage.Data.dailyTask.SetInt("ide", other);
        Assert.Equal(other, DailyTaskSupport.CheckResetNewDay()[0].idDaily);
    }

    /// <summary>
    /// Sets the score exactly to the target without claiming, so the reward is still open.
    /// </summary>
    static void Reach(DailyModel goal) => GameStage.Data.dailyTask.SetScore(goal.idDaily, goal.goal);

    [Fact]
    public void SevenFullDaysOpenTheBox()
    {
        for (var day = 0; day < 7; day++)
        {
            // Stands before the day's claims, so it also shows that six full days are not enough.
            Assert.False(DailyTaskManager.HasBox());
            GoTo(day);
            var today = DailyTaskSupport.CheckResetNewDay().ToList();
            // One goal of each level, from easy to hard, and none that another goal of the day
            // excludes.
            Assert.Equal([LevelType.Easy, LevelType.Normal, LevelType.Hard], today.Select(goal => goal.levelType));
            Assert.DoesNotContain(today, goal => today.Exists(other => other.excludeItem.Contains(goal.idDaily)));
            Assert.Null(DailyTaskManager.Claim(today[0]));
            foreach (var goal in today)
            {
                Reach(goal);
                Assert.True(DailyTaskManager.Claim(goal) != null && DailyTaskManager.Claim(goal) == null);
            }
        }
        GoTo(30); // it waits for a player who comes back much later
        DailyTaskSupport.CheckResetNewDay();
        var gems = GameStage.Data.currency.Gems;
        DailyTaskManager.ClaimBox();
        DailyTaskManager.ClaimBox();
        // The second call pays nothing: 15 gems in all, and the count of days is back at 0.
        Assert.Equal((gems + 15, 0), (GameStage.Data.currency.Gems, DailyTaskManager.GetDays()));
    }

    /// <summary>A year later it is another day, and a row of days is broken.</summary>
    [Fact]
    public void TheSameDateOfAnotherYearIsAnotherDay()
    {
        foreach (var goal in DailyTaskSupport.CheckResetNewDay().ToList())
        {
            Reach(goal);
            DailyTaskManager.Claim(goal);
        }
        Assert.Equal(1, DailyTaskManager.GetDays());
        GoTo(365);
        // Day and month are the same 365 days on, so scores would survive if the year were left
        // out of the comparison.
        Assert.All(DailyTaskSupport.CheckResetNewDay(), goal => Assert.Equal(0, GameStage.Data.dailyTask.GetDailyData(goal.idDaily).Score));
        Assert.Equal(0, DailyTaskManager.GetDays());
    }

    /// <summary>What is won in a level counts, and a loss ends only a row that was too short.</summary>
    [Fact]
    public void LevelsCount()
    {
        var table = GameConfigManager.Instance.tableDailyTask;
        // Leaves three goals to choose from, so that the test knows which ones are counting.
        table.listModel = table.listModel!.FindAll(row => row.idDaily is 4 or 19 or 23);
        var data = GameStage.Data.dailyTask;
        for (var win = 0; win < 2; win++)
        {
            AchievementManager.LevelWinEvent(1, 1, 1, 100, 5);
            if (win == 0) AchievementManager.LevelLoseEvent(1, 1, 0);
        }
        // After win, loss, win: goal 4 adds up the last argument, 5 + 5 = 10; goal 19 was set back
        // by the loss and stands at 1; goal 23 counts both wins.
        Assert.Equal((10, 1, 2), (data.GetDailyData(4).Score, data.GetDailyData(19).Score, data.GetDailyData(23).Score));
        AchievementManager.LevelWinEvent(1, 1, 1, 100, 5);
        AchievementManager.LevelLoseEvent(1, 1, 0);
        // The third win makes a row of 2, which the loss after it no longer takes away.
        Assert.Equal(2, data.GetDailyData(19).Score);
    }
}
