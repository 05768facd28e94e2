/*
 * Checks how hearts return, run out and become free for a while, by moving the game's clock and
 * reading the controllers or the top bar. The constructor sets the heart table and puts the clock
 * at noon, outside the daily free hour that starts at 18:00. HeartController holds the normal
 * hearts and WorldTourHeartController a separate set with its own limit and interval. Upper and
 * lower bounds are used for remaining times because a second may pass between a grant and its
 * reading.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.LevelEntry;

/// <summary>Hearts on the player's own clock, which may be set to anything.</summary>
public sealed class HeartTests : IDisposable
{
    /// <summary>
    /// Seconds until one heart comes back, so 20 minutes.
    /// </summary>
    const int Restore = 1200;

    readonly GameStage game = GameStage.WithScreens();

    public HeartTests()
    {
        GameConfigManager.Instance.tableStore.heartCfg = new() { durationRestore = Restore, heartBuyGem = 5, hStart = 18, durationInfinity = 3600 };
        MoveClockTo(12);
    }

    public void Dispose() => game.Dispose();

    static DataCurrency Currency => GameStage.Data.currency;

    /// <summary>To a full hour of the player's day.</summary>
    void MoveClockTo(double hour) => game.Stage.Now += Clock.Local.Date.AddHours(hour) - Clock.Local;

    string ShownTime(string label = "groupHeartNormal/txtHeart")
    {
        // Gives the label time to be refreshed. About two seconds are gone when it is read, which
        // is why the tests compare only the start of the text.
        game.Stage.Advance(2.1);
        return TopbarMap.Instance.iconCoin.Node.Parent!.Parent!.Find("heartBar/" + label)!.Get<Label>()!.Text;
    }

    /// <summary>
    /// Whole intervals give hearts and the rest is dropped: 2370 seconds bring one heart, and the
    /// count starts again at 20 minutes, shown as 00:19:5x. With 1170 seconds none is due yet and
    /// 30 seconds remain, shown as 00:00:2x. Five is the limit.
    /// </summary>
    [Theory]
    [InlineData(1, Restore - 30, 1, "00:00:2")]
    [InlineData(1, 2 * Restore - 30, 2, "00:19:5")] // what is left over is lost
    [InlineData(0, 3 * Restore + 5, 3, "00:19:5")]
    [InlineData(0, 100 * Restore, 5, "Full")]
    [InlineData(3, -3600, 3, "00:19:5")] // a clock set back holds no heart up
    [InlineData(3, 86400.0 * 365 * 90, 5, "Full")]
    public void Hearts_come_back_while_the_player_is_away(int hearts, double seconds, int then, string shown)
    {
        // Set before the clock moves, so that the time away counts from this moment.
        HeartController.SetNumHeart(hearts);
        game.Stage.Now += TimeSpan.FromSeconds(seconds);
        UITopbarManager.Instance.ShowTopbarMap(1);
        Assert.StartsWith(shown, ShownTime(), StringComparison.Ordinal);
        Assert.Equal(then, HeartController.GetCurrentHeart());
    }

    [Fact]
    public void Endless_hearts_go_back_with_the_clock()
    {
        game.Stage.Now += TimeSpan.FromDays(3650);
        HeartController.AddTimeSecondsInfinity(3600);
        // The hour was granted ten years ahead. After the step back it must still be about an hour
        // long, not ten years and an hour.
        game.Stage.Now -= TimeSpan.FromDays(3650);
        Assert.InRange(HeartController.GetTotalTimeRemainInfinity(), 3598, 3601);
        game.Stage.Now += TimeSpan.FromMinutes(61);
        Assert.False(HeartController.CheckHasTimeInfinity());
    }

    [Fact]
    public void A_stamp_that_nobody_can_read_costs_no_hearts()
    {
        HeartController.SetNumHeart(2);
        // Neither text is a time. The result must be full hearts and no free time, not an
        // exception or an empty bar.
        Currency.SetString(HeartController.KeyTimeHeart, "soon");
        Currency.SetString(HeartController.KeyTimeInfinity, "later");
        UITopbarManager.Instance.ShowTopbarMap(1);
        game.Stage.Advance(1.1);
        Assert.Equal((5, false), (HeartController.GetCurrentHeart(), HeartController.CheckHasTimeInfinity()));
    }

    /// <summary>The free hour begins at 18:00 for whoever ran out once, and is given once a day however often somebody asks.</summary>
    [Fact]
    public void The_free_hour_is_given_once_a_day()
    {
        MoveClockTo(18.5);
        // It is 18:30, but nobody has run out of hearts yet, so the free hour is not given.
        Assert.False(HeartController.CheckHasTimeInfinity());
        HeartController.SetNumHeart(1);
        HeartController.SubHeart();
        Assert.Equal((0, false, true), (HeartController.GetCurrentHeart(), HeartController.IsLevelPaid, HeartController.CheckHasTimeInfinity()));
        // The free hour ends at 19:00 whenever it was started, so at 18:30 only 1800 seconds are
        // left.
        Assert.InRange(HeartController.GetTotalTimeRemainInfinity(), 1799, 1800);
        // A level started in free time takes no heart, and the count goes from 0 to the full 5.
        HeartController.SubHeart();
        Assert.Equal(5, HeartController.GetCurrentHeart());
        MoveClockTo(18.75);
        // Asking again at 18:45 gives the 900 seconds left of the same hour and does not add them
        // to the total.
        Assert.InRange(HeartController.GetTimeRemainInfinityDaily(), 899, 900);
        Assert.InRange(HeartController.GetTotalTimeRemainInfinity(), 899, 900);
        MoveClockTo(19.1);
        Assert.False(HeartController.CheckHasTimeInfinity());
    }

    [Fact]
    public void Who_never_ran_out_sees_no_free_hour()
    {
        MoveClockTo(18.5);
        HeartController.AddTimeSecondsInfinity(300); // from the wheel
        UITopbarManager.Instance.ShowTopbarMap(1);
        // 300 seconds less the wait in ShownTime shows as 00:04:5x. If the daily hour had been
        // added, the label would start near 35 minutes.
        Assert.StartsWith("00:04:5", ShownTime("groupHeartInfinity/txtCountInfinity"), StringComparison.Ordinal);
    }

    [Fact]
    public void Free_times_add_up()
    {
        HeartController.AddTimeSecondsInfinity(600);
        HeartController.AddTimeSecondsInfinity(3600);
        Assert.InRange(HeartController.GetTotalTimeRemainInfinity(), 4199, 4200);
        // Setting replaces the 4200 seconds collected so far, while adding extends them.
        HeartController.SetTimeInfinity(60);
        Assert.InRange(HeartController.GetTotalTimeRemainInfinity(), 59, 60);
    }

    [Fact]
    public void The_free_hour_of_the_tour_is_given_once_in_24_hours()
    {
        GameConfigManager.Instance.tableStore.heartCfg!.limitInfinity = 7200;
        // MoveClockTo counts from the current date, so 24 + 18.25 is 18:15 on the next day, 23
        // hours 45 minutes after the first gift and too early. The last 18.75 is on that same day,
        // 24 hours 15 minutes after it, and gives the 900 seconds left until 19:00.
        foreach (var (hour, free) in new[] { (18.5, 1800), (18.75, 900), (24 + 18.25, 0), (18.75, 900) })
        {
            MoveClockTo(hour);
            WorldTourHeartController.GetTimeRemainInfinityDaily();
            Assert.InRange(WorldTourHeartController.GetTotalTimeRemainInfinity(), free - 1, free);
        }
    }

    [Fact]
    public void A_second_tap_on_the_refill_costs_nothing()
    {
        Currency.Gems = 500;
        HeartController.SetNumHeart(2);
        UIBuyHeart.Open();
        game.Stage.Advance(1);
        var buy = FindButton("btnBuy");
        buy.Click();
        // Three of five hearts are missing, so the first click costs three times the price. The
        // second finds full hearts and must leave the gems alone.
        buy.Click();
        Assert.Equal((5, 500 - 3 * GameConfigManager.Instance.tableStoreCommon.priceGemHeart), (HeartController.GetCurrentHeart(), Currency.Gems));
    }

    static Button FindButton(string name)
    {
        List<Button> buttons = [];
        Scenes.First<UIBuyHeart>()!.Node.AllBelow(buttons, true);
        // Single throws if the popup has no button of this name or more than one.
        return buttons.Single(button => button.Node.Name == name);
    }

    /// <summary>The tour's hearts are lost with a level and come back like the others; free time is capped.</summary>
    [Fact]
    public void The_world_tour_has_hearts_of_its_own()
    {
        var table = GameConfigManager.Instance.tableGlobal;
        (table.world_tour_max_live, table.world_tour_live_refill_interval) = (3, 600);
        GameConfigManager.Instance.tableStore.heartCfg!.limitInfinity = 7200;
        WorldTourHeartController.SubHeart();
        WorldTourHeartController.SubHeart();
        // Two of three hearts are gone and a full interval of 600 seconds is still to come. The
        // normal hearts stay at 5.
        Assert.Equal((1, 600, 5), (WorldTourHeartController.GetCurrentHeart(), WorldTourHeartController.Refill(), HeartController.GetCurrentHeart()));
        game.Stage.Now += TimeSpan.FromSeconds(700);
        // 700 seconds hold one interval; the other 100 are lost and the wait starts again at 600.
        // Refill stands first so that it runs before the count is read.
        Assert.Equal((600, 2), (WorldTourHeartController.Refill(), WorldTourHeartController.GetCurrentHeart()));
        game.Stage.Now += TimeSpan.FromDays(900);
        Assert.Equal((0, 3), (WorldTourHeartController.Refill(), WorldTourHeartController.GetCurrentHeart()));
        Assert.False(WorldTourHeartController.CheckHasTimeHeart());

        WorldTourHeartController.AddTimeSecondsInfinity(5000);
        WorldTourHeartController.AddTimeSecondsInfinity(3600);
        // 5000 and 3600 make 8600, cut to the limit of 7200.
        Assert.Equal(7200, WorldTourHeartController.GetTotalTimeRemainInfinity());
        WorldTourHeartController.SubHeart();
        Assert.Equal(3, WorldTourHeartController.GetCurrentHeart());
    }
}
