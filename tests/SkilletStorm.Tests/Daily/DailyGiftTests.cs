/*
 * Checks daily gifts, the gem pack, the welcome gift, star boxes and achievements against a
 * GameStage. Tests move the device clock with GoToDay, call the static managers as the game would,
 * and compare the player's data before and after. Those managers and GameStage.Data are shared, so
 * each test builds its own game and disposes it. Claims are often made twice in a row, because the
 * second must give nothing.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Daily;

/// <summary>Gifts for coming back, for stars and for what was achieved: each is given once, whatever the clock says.</summary>
public sealed class DailyGiftTests : IDisposable
{
    readonly GameStage game = new();
    /// <summary>
    /// Day 0 of every test. GoToDay counts from here and not from the current day, so it can also
    /// go back.
    /// </summary>
    readonly DateTime start;

    public DailyGiftTests() => start = game.Stage.Now;

    public void Dispose() => game.Dispose();

    void GoToDay(int day)
    {
        game.Stage.Now = start.AddDays(day);
        game.Stage.Step();
    }

    /// <summary>The player looks at the map on these days, as his clock shows them, and takes what there is.</summary>
    [Theory]
    [InlineData("0 0 1 2 2 3", "1 - 2 3 - 4")]
    [InlineData("0 4 5 9", "1 2 3 4")] // missed days cost nothing
    [InlineData("0 1 0 1 2 3", "1 2 - - 3 4")] // a day ahead and back
    [InlineData("0 3650 0 1 2", "1 2 - 3 4")] // a clock that was wrong once locks nobody out
    [InlineData("5 4 3 5 6", "1 - - - 2")]
    public void ADayBringsOneGift(string days, string gifts)
    {
        List<string> taken = [];
        foreach (var day in days.Split(' '))
        {
            GoToDay(int.Parse(day));
            // The manager has to take in the new date before it is asked what is due.
            DailyBonusManager.FollowClock();
            var due = DailyBonusManager.GetDayRewards();
            // A due gift of -1 means there is none, and Claim must then return an empty list.
            Assert.Equal(due != -1, DailyBonusManager.Claim().Count > 0);
            Assert.Empty(DailyBonusManager.Claim());
            taken.Add(due == -1 ? "-" : $"{due}");
        }
        // After a step back of a day or two, nothing is given until the day of the last gift has
        // passed: with 0 1 0 1 2, gift 3 waits for day 2. After a step back of 3650 days the old
        // date is dropped, and the next day pays again.
        Assert.Equal(gifts, string.Join(' ', taken));
    }

    [Fact]
    public void TheCalendarGoesOnWithItsLastGift()
    {
        // An index beyond the calendar's end falls back to its last row, datas[5], here paid twice
        // over.
        GameStage.Data.dailyBonus.SetInt("last_idx", 8);
        int coins = GameStage.Data.currency.Coins, gems = GameStage.Data.currency.Gems;
        DailyBonusManager.Claim(isDoubled: true);
        var last = GameConfigManager.Instance.tableDailyBonus.datas![5].rewards!.config!;
        Assert.Equal((coins + 2 * last[0].quantity, gems + 2 * last[1].quantity), (GameStage.Data.currency.Coins, GameStage.Data.currency.Gems));
        Assert.Equal(500, last[0].quantity);
    }

    /// <summary>The pack adds its gems from today on, for so many days, and never twice to the same gift.</summary>
    [Fact]
    public void ThePackAddsGemsForItsDays()
    {
        var store = GameConfigManager.Instance.tableStoreCommon;
        var gems = GameStage.Data.currency.Gems;
        DailyBonusManager.OnBuy();
        var gifts = DailyBonusManager.GetPackGifts();
        DailyBonusManager.Claim();
        Assert.Equal(gems + store.numDailyBonusRewardPerDay, GameStage.Data.currency.Gems);
        // GetPackGifts was read before the claim, so it shows the full number of days, and the
        // claim uses up one.
        Assert.Equal((store.numDailyBonusDayReward, gifts - 1), (gifts, DailyBonusManager.GetPackGifts()));
        // The day of purchase is the first of the pack, so its last is one less than the number of
        // days. Days skipped in between are not made up for.
        GoToDay(store.numDailyBonusDayReward - 1);
        Assert.Equal((1, 10), (DailyBonusManager.GetPackDaysLeft(), DailyBonusManager.Claim().Single().quantity));
        GoToDay(store.numDailyBonusDayReward);
        Assert.Equal(0, DailyBonusManager.GetPackDaysLeft());
        Assert.DoesNotContain(DailyBonusManager.Claim(), item => item.IsGem());
    }

    [Fact]
    public void OnlyALongAbsenceBringsTheWelcomeGift()
    {
        GameStage.Player.SetRestaurantLevels(1, 20);
        var days = GameConfigManager.Instance.tableGlobal.welcome_back_days;
        List<int> gifts = [];
        // With a limit of 7, these would be days 0, 1, 7, 8, 15 and 15, with gaps of 1, 6, 1, 7
        // and 0. Only the gap of 7 reaches the limit, and the second look on that day comes after
        // the visit was noted.
        foreach (var day in new[] { 0, 1, days, days + 1, days + 1 + days, days + 1 + days })
        {
            GoToDay(day);
            // A synced server time ignores changes of the device clock, so every visit has to sync
            // again.
            TimeUtils.SyncServerTime(Clock.Utc);
            // Must be asked before NoteVisit, which makes today the last visit and so ends the
            // absence.
            if (WelcomeBackManager.IsDue()) gifts.Add(day);
            WelcomeBackManager.NoteVisit();
        }
        Assert.Equal([days + 1 + days], gifts);
    }

    [Fact]
    public void StarsOpenOneBoxAfterTheOther()
    {
        var coins = GameStage.Data.currency.Coins;
        List<string> opened = [];
        for (var star = 1; star <= 31; star++)
        {
            StarGiftBoxManager.AddStar(1);
            while (StarGiftBoxManager.GetDueBox(1) is { } box)
            {
                StarGiftBoxManager.Claim(1, box);
                // A second claim of the same box must add no coins, which the total of 600 below
                // confirms.
                StarGiftBoxManager.Claim(1, box);
                opened.Add($"{star}:{box.giftId}");
            }
        }
        Assert.Equal("3:1 6:2 9:3 14:4 18:5 22:6 25:7 27:8 29:9", string.Join(' ', opened));
        Assert.Equal(coins + 600, GameStage.Data.currency.Coins);
        // Once its last box is taken, restaurant 1 hides the gift box, while restaurant 2 has its
        // own progress and still shows it.
        Assert.True(StarGiftBoxManager.IsHide(1) && !StarGiftBoxManager.IsHide(2));
    }

    static ModelAchievementData Progress(int id) => GameStage.Data.achievement.GetAchievementData(id);

    static AchievementModel Achievement(int id) => GameConfigManager.Instance.tableAchievement.datas!.Find(row => row.idAchi == id)!;

    /// <summary>
    /// Each call adds one to the row of wins and one to the stars of the day.
    /// </summary>
    static void Win(int levels)
    {
        for (; levels > 0; levels--) AchievementManager.LevelWinEvent(1, 1, 1, 100, 5);
    }

    /// <summary>A loss ends the row, but not what was reached before it.</summary>
    [Fact]
    public void WinsInARowAndStarsOfADay()
    {
        const int row = 10, day = 11;
        Win(2);
        AchievementManager.LevelLoseEvent(1, 1, 0);
        // The loss puts the row back to 0 because two wins had not reached its step.
        Assert.Equal((0, 2), (Progress(row).Score, Progress(day).Score));
        GoToDay(1);
        Win(4);
        // The two stars of the day before reached no step and are gone, so today's count is 4 and
        // not 6.
        Assert.Equal((4, 4), (Progress(row).Score, Progress(day).Score));
        AchievementManager.LevelLoseEvent(1, 1, 0);
        Win(1);
        // The row of 4 had reached its step, so it outlives the loss until it is claimed. The new
        // win is counted apart and shows as 1 after the claim.
        Assert.Equal((4, 5), (Progress(row).Score, Progress(day).Score));

        GoToDay(2);
        AchievementManager.CheckResetDateTimeAchievement();
        var gems = GameStage.Data.currency.Gems;
        foreach (var id in new[] { row, day })
        {
            Assert.NotNull(AchievementManager.Claim(Achievement(id)));
            Assert.Null(AchievementManager.Claim(Achievement(id)));
        }
        Assert.Equal(gems + 6, GameStage.Data.currency.Gems);
        Assert.Equal((1, 0), (Progress(row).Score, Progress(day).Score));
    }

    /// <summary>The dishes that an achievement names must be dishes of its restaurant.</summary>
    [Fact]
    public void DishesCountForTheirRestaurant()
    {
        AchievementManager.CountServeDishes(1, 1,
            new Dictionary<string, ServeItemInfo> { ["BurgerL"] = new() { servedCount = 3 }, ["Soup"] = new() { servedCount = 4 } });
        // Only the three burgers count. The four soups move neither achievement.
        Assert.Equal((3, 0), (Progress(101).Score, Progress(102).Score));
    }

    /// <summary>The stars of yesterday pay every step that they reach, and then today's count.</summary>
    [Theory]
    [InlineData(15, 0, 2, 0)]
    [InlineData(7, 3, 1, 3)]
    [InlineData(5, 10, 2, 10)]
    [InlineData(4, 2, 0, 2)]
    public void StarsOfYesterday(int yesterday, int today, int steps, int left)
    {
        Win(yesterday);
        GoToDay(1);
        AchievementManager.CheckResetDateTimeAchievement();
        Win(today);
        // Claims until nothing is left to pay. With 5 yesterday and 10 today, the 5 pay the first
        // step, then the 10 take over and pay the second. With 7 and 3, the 7 pay one step and the
        // 3 remain, with the surplus of 2 lost.
        while (AchievementManager.Claim(Achievement(11)) != null) { }
        Assert.Equal((steps, left), (Progress(11).Step, Progress(11).Score));
    }
}
