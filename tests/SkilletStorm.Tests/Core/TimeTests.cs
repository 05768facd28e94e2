/*
 * Checks date formats, clocks, countdowns and saved preferences. Most tests open a TestStage,
 * whose Now is the device clock and whose Advance lets game time pass. Setting Now alone imitates
 * a player who moves the clock or a game that was closed for a while. The countdown test opens
 * several stages on one data folder, so that each visit finds what the last one saved.
 */
using QX.Tools;
using QX.Utilities;

namespace SkilletStorm.Tests.Core;

public sealed class TimeTests
{
    [Theory]
    [InlineData("2024/03/07 18:05:09", true)]
    [InlineData("2024/3/7 18:05:09", false)]
    [InlineData(" 2024/03/07 18:05:09", false)]
    [InlineData("2024/03/07", false)]
    [InlineData(null, false)]
    public void Dates_have_one_form(string? text, bool fits)
    {
        // A date that none of the cases contains. It shows that TryParseExact leaves its ref
        // argument alone on failure, while TryParseExactFormat sets its result to
        // DateTime.MinValue.
        var kept = DateTime.MaxValue;
        DateTimeUtils.TryParseExact(text, ref kept);
        Assert.Equal(fits, DateTimeUtils.TryParseExactFormat(text, out var date));
        Assert.Equal(fits ? new DateTime(2024, 3, 7, 18, 5, 9) : DateTime.MinValue, date);
        Assert.Equal(fits ? date : DateTime.MaxValue, kept);
        if (fits) Assert.Equal((text, "2024/03/07"), (DateTimeUtils.ToStringFormatExact(date), DateTimeUtils.ToShortDateStringExact(date)));
    }

    [Fact]
    public void After_a_login_moving_the_clock_changes_nothing()
    {
        using var stage = new TestStage();
        // Before any sync the stable time is simply the device clock.
        Assert.Equal(stage.Now, TimeUtils.GetStableServerTime());
        var server = new DateTime(2031, 1, 1, 8, 0, 0);
        TimeUtils.SyncServerTime(server);
        stage.Advance(90.5);
        // Once synced, server time grows with the 90.5 seconds that passed and not with this hour.
        // GetAntiCheatTime, despite its name, still follows the device clock.
        stage.Now += TimeSpan.FromHours(1);
        Assert.Equal(server.AddSeconds(90.5), TimeUtils.GetStableServerTime(), TimeSpan.FromMilliseconds(20));
        Assert.Equal(server.AddSeconds(90.5).ToLocalTime(), TimeUtils.GetTimeAnticheatV3(), TimeSpan.FromMilliseconds(20));
        Assert.Equal(stage.Now.ToLocalTime(), TimeUtils.GetAntiCheatTime());
    }

    /// <summary>
    /// At most the three largest parts are shown and zeros are left out: 90061 seconds are 1 day, 1
    /// hour, 1 minute and 1 second, and the last second is dropped. Asking for days shows all four
    /// parts, zeros included.
    /// </summary>
    [Theory]
    [InlineData(90061, false, "1d 1h 1m")]
    [InlineData(61, false, "1m 1s")]
    [InlineData(3600, false, "1h")]
    [InlineData(0, false, "0s")]
    [InlineData(5, true, "0d 0h 0m 5s")]
    public void Spans_show_the_parts_that_matter(int seconds, bool showDays, string text) =>
        Assert.Equal(text, Hearthkit.Utilities.GetTimeSpanString(seconds, showDays));

    /// <summary>
    /// A year counts as 12 months or 365 days, and a missing unit on either side gives -1.
    /// </summary>
    [Theory]
    [InlineData(2, TimeType.Week, TimeType.Day, 14)]
    [InlineData(14, TimeType.Day, TimeType.Week, 2)]
    [InlineData(1, TimeType.Year, TimeType.Month, 12)]
    [InlineData(1, TimeType.Year, TimeType.Day, 365)]
    [InlineData(90, TimeType.Minutes, TimeType.Hours, 1.5)]
    [InlineData(5, TimeType.None, TimeType.Day, -1)]
    [InlineData(5, TimeType.Day, TimeType.None, -1)]
    public void Amounts_change_their_unit(double time, TimeType from, TimeType to, double result)
    {
        using var stage = new TestStage();
        Assert.Equal(result, TimeConvert.Convert(time, from, to), 1e-9);
    }

    [Fact]
    public void Countdowns_go_on_while_the_game_is_closed_or_stand_still()
    {
        var folder = Directory.CreateTempSubdirectory("countdowns-").FullName;
        var now = new DateTime(2030, 5, 17, 12, 0, 0, DateTimeKind.Utc);
        // The visits begin 40 seconds apart and the countdown lasts 60. On the second visit the
        // running one has about 60 - 40 - 5 = 15 seconds left, while the one that stands still
        // lost only the two visits of 5 and has about 50. By the third visit, 80 seconds after the
        // first, the running one is over.
        for (var visit = 0; visit < 3; visit++, now = now.AddSeconds(40))
            foreach (var runs in new[] { true, false })
            {
                using var stage = new TestStage(data: folder) { Now = now };
                var times = new Node("times").Add<CountDownTimes>();
                var label = new Node("text").Add<Label>();
                // The key contains the mode, so the two countdowns in the same folder do not share
                // their saved state.
                times.countDowns.Add(new() { keyName = $"cook{runs}", type = TimeType.Minutes, initTime = 1, txtCountDownTime = label });
                var done = 0;
                times.countDowns[0].DoneCountDown.Add(() => done++);
                times.Init(runs);
                stage.Advance(5.1);
                var left = times.GetCurrentTotalSeconds(0);
                if (runs) Assert.Equal(visit == 2 ? 1 : 0, done);
                else Assert.Equal(0, done);
                if (visit == 1) Assert.InRange(left, runs ? 13 : 48, runs ? 16 : 51);
                // The label is hidden once the countdown is done.
                Assert.Equal(visit < 2 || !runs, label.Node.Active);
            }
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_new_day_is_told_once()
    {
        // Two seconds before midnight in local time, because the day changes by the local clock.
        using var stage = new TestStage { Now = new DateTime(2030, 5, 17, 23, 59, 58, DateTimeKind.Local).ToUniversalTime() };
        // Kept inactive until the key, label and handler are in place, so the first check for a
        // new day already finds them.
        var node = new Node("day") { Active = false };
        var day = node.Add<NewDayCountDownTime>();
        (day.Key, day.isShowTime, day.txtShowTime) = ("day", true, node.Add<Label>());
        var days = 0;
        day.EventNewDay.Add(() => days++);
        node.Active = true;
        stage.Advance(1);
        // The first start ever counts as a new day, hence 1 before midnight has come.
        Assert.Equal((1, "00:00:01"), (days, day.txtShowTime.Text));
        stage.Advance(3);
        Assert.Equal(2, days);
    }

    [Fact]
    public void Preferences_of_every_type_come_back_as_they_were()
    {
        using var stage = new TestStage();
        DateTime local = new(2030, 7, 1, 9, 30, 0, DateTimeKind.Local), utc = local.ToUniversalTime();
        // This sum is not exactly 0.3, so it only comes back equal if every digit was kept.
        QXPlayerPrefs.SetDouble("double", 0.1 + 0.2);
        QXPlayerPrefs.SetDateTime("local", local);
        QXPlayerPrefs.SetDateTime("utc", utc);
        QXPlayerPrefs.SetObjectValue("list", new List<int> { 3, 4 });
        QXPlayerPrefs.SetObjectValue<string>("nothing", null);
        QXPlayerPrefs.SetInt("two", 2);
        QXPlayerPrefs.SetString("word", "x");
        Assert.Equal(0.1 + 0.2, QXPlayerPrefs.GetDouble("double"));
        Assert.Equal((local, DateTimeKind.Local), (QXPlayerPrefs.GetDateTime("local"), QXPlayerPrefs.GetDateTime("local").Kind));
        Assert.Equal((utc, DateTimeKind.Utc), (QXPlayerPrefs.GetDateTime("utc"), QXPlayerPrefs.GetDateTime("utc").Kind));
        Assert.Equal([3, 4], QXPlayerPrefs.GetObjectValue<List<int>>("list")!);
        Assert.Null(QXPlayerPrefs.GetObjectValue<string>("nothing"));
        // Only the absent key gets the default. A stored 2 is read as false.
        Assert.Equal((false, true), (QXPlayerPrefs.GetBool("two"), QXPlayerPrefs.GetBool("absent", true)));
        // Text that is not a number gives the default as well.
        Assert.Equal(7.5, QXPlayerPrefs.GetDouble("word", 7.5));
        Assert.Equal(DateTime.MinValue, QXPlayerPrefs.GetDateTime("absent"));
    }

    [Fact]
    public void A_repeating_countdown_without_a_unit_counts_seconds_and_tells_the_rounds_that_it_missed()
    {
        using var stage = new TestStage();
        var countdown = new Node("countdown").Add<CountDownOverTime>();
        // Stays -1 if the event never comes.
        var missed = -1;
        countdown.eventDoneCountDownTimeOut.Add(rounds => missed = rounds);
        countdown.Init("bake", 60, TimeType.None);
        stage.Now += TimeSpan.FromSeconds(210);
        // A second Init with the same key goes on from the first one. 210 seconds hold three whole
        // rounds of 60, and the event reports 2, one fewer.
        countdown.Init("bake", 60, TimeType.None);
        Assert.Equal(2, missed);
    }
}
