using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Daily;

/// <summary>Gifts for coming back, for stars and for what was achieved: each is given once, whatever the clock says.</summary>
public sealed class DailyGiftTests : IDisposable
{
    readonly GameStage game = new();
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
            DailyBonusManager.FollowClock();
            var due = DailyBonusManager.GetDayRewards();
            Assert.Equal(due != -1, DailyBonusManager.Claim().Count > 0);
            Assert.Empty(DailyBonusManager.Claim());
            taken.Add(due == -1 ? "-" : $"{due}");
        }
        Assert.Equal(gifts, string.Join(' ', taken));
    }

    [Fact]
    public void TheCalendarGoesOnWithItsLastGift()
    {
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
        DailyBonusManager.Claim();
        Assert.Equal(gems + store.numDailyBonusRewardPerDay, GameStage.Data.currency.Gems);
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
        foreach (var day in new[] { 0, 1, days, days + 1, days + 1 + days, days + 1 + days })
        {
            GoToDay(day);
            if (WelcomeBackManager.IsDue()) gifts.Add(day);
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
                StarGiftBoxManager.Claim(1, box);
                opened.Add($"{star}:{box.giftId}");
            }
        }
        Assert.Equal("3:1 6:2 10:3 14:4 18:5 22:6 25:7 28:8 30:9", string.Join(' ', opened));
        Assert.Equal(coins + 600, GameStage.Data.currency.Coins);
        Assert.True(StarGiftBoxManager.IsHide(1) && !StarGiftBoxManager.IsHide(2));
    }

    static ModelAchievementData Progress(int id) => GameStage.Data.achievement.GetAchievementData(id);

    static AchievementModel Achievement(int id) => GameConfigManager.Instance.tableAchievement.datas!.Find(row => row.idAchi == id)!;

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
        Assert.Equal((0, 2), (Progress(row).Score, Progress(day).Score));
        GoToDay(1);
        Win(4);
        Assert.Equal((4, 4), (Progress(row).Score, Progress(day).Score));
        AchievementManager.LevelLoseEvent(1, 1, 0);
        Win(1);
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
        Assert.Equal((3, 0), (Progress(101).Score, Progress(102).Score));
    }

    /// <summary>A quest that names a place names one that the player can go to, and counts what he does there.</summary>
    [Fact]
    public void QuestsNamePlacesWithinReach()
    {
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameStage.Player.SetRestaurantLevels(1, 12);
        for (var level = 1; level <= 12; level++) GameStage.Player.SetLevelStage(1, level, 1);
        HashSet<DailyQuestAction> seen = [];
        for (var turn = 0; turn < 60; turn++)
        {
            var quest = DailyQuestManager.GetCurrentDailyQuests()[1];
            seen.Add(quest.action);
            Assert.DoesNotContain("[", DailyQuestManager.GetDailyQuestName(quest), StringComparison.Ordinal);
            if (quest.action == DailyQuestAction.REACH_STARS)
            {
                var place = DailyQuestManager.GetModel(quest);
                Assert.Equal((1, 13), (place.res_id, place.task_param));
                DailyQuestManager.TrackReachStars(1, 12, 1);
                Assert.False(DailyQuestManager.CanClaim(quest));
                DailyQuestManager.TrackReachStars(1, 13, 1);
                Assert.True(DailyQuestManager.CanClaim(quest));
                return;
            }
            DailyQuestManager.ExchangeForAd(quest);
        }
        Assert.Fail(string.Join(' ', seen));
    }

    /// <summary>Each slot leads through three quests a day; what was reached yesterday is still paid, and everything once.</summary>
    [Fact]
    public void QuestsLeadOnAndFillTheBar()
    {
        Assert.Empty(DailyQuestManager.GetCurrentDailyQuests());
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameStage.Player.SetRestaurantLevels(1, 12);
        Assert.Equal([(0, 1), (1, 1), (2, 1)], DailyQuestManager.GetCurrentDailyQuests().Select(quest => (quest.type, quest.level)));
        var records = GameStage.Data.dataDailyQuest;
        for (var step = 1; step <= 3; step++)
        {
            var quest = DailyQuestManager.GetCurrentDailyQuests()[1];
            Assert.Equal(step, quest.level);
            Assert.Null(DailyQuestManager.Claim(quest).Paid);
            records.SetScore(quest.id, quest.score);
            Assert.NotNull(DailyQuestManager.Claim(quest).Paid);
            Assert.Null(DailyQuestManager.Claim(quest).Paid);
        }
        Assert.True(DailyQuestManager.IsDone(DailyQuestManager.GetCurrentDailyQuests()[1]));

        DailyQuestData late = DailyQuestManager.GetCurrentDailyQuests()[0], missed = DailyQuestManager.GetCurrentDailyQuests()[2];
        records.SetScore(late.id, late.score);
        GoToDay(1);
        var next = DailyQuestManager.GetCurrentDailyQuests();
        Assert.Same(late, next[0]);
        Assert.True(next[1].level == 1 && next[2].level == 1 && next[2] != missed);
        Assert.Equal(1, DailyQuestManager.Claim(late).Next.level);

        Assert.Equal(4, DailyQuestSegment.GetPoint());
        Assert.Null(DailyQuestSegment.GetDueGift());
        DailyQuestSegment.AddPoint();
        var coins = GameStage.Data.currency.Coins;
        var gift = DailyQuestSegment.GetDueGift()!;
        DailyQuestSegment.Claim(gift);
        DailyQuestSegment.Claim(gift);
        Assert.Equal(coins + 200, GameStage.Data.currency.Coins);
        GoToDay(9);
        DailyQuestSegment.Init();
        Assert.Equal((0, false), (DailyQuestSegment.GetPoint(), DailyQuestSegment.IsSegmentClaimed(gift.segment)));
    }
}
