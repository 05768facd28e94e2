/*
 * Sets the game's clock, lets the reminder code schedule its notifications, and compares the times
 * and kinds that arrive at a SentNotifications recorder. The recorder is put into
 * Services.Notifications before the scheduling call, since that is where the messages go. Leave
 * does this for the general reminders and shortens the first four to a line each, such as "Mon 20
 * Daily_Happiness". Two further tests read a single rule without sending: when an award is ready,
 * and which kind a notification's data names.
 */
using System.Globalization;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

/// <summary>What calls back a player who left the game.</summary>
public class ReminderTests
{
    /// <summary>
    /// A Monday, which the weekday names in the expected lists count from.
    /// </summary>
    static readonly DateTime afternoon = new(2030, 5, 6, 15, 0, 0, DateTimeKind.Local);

    /// <summary>Every day another one, also when the player has come and gone. Free hearts are not promised to who never ran out of them.</summary>
    [Fact]
    public void DailyRemindersTakeTurns()
    {
        using var game = GameStage.WithScreens();
        GameStage.Player.SetRestaurantLevels(1, 40);
        game.Stage.Now = afternoon.ToUniversalTime();
        string[] evenings = ["Mon 20 Daily_Happiness", "Tue 20 Daily_Bonus", "Wed 20 Daily_Happiness", "Thu 20 Daily_Bonus"];
        Assert.Equal(evenings, Leave());
        // Leaving twice on one day must not move the turn on.
        Assert.Equal(evenings, Leave());
        game.Stage.Now += TimeSpan.FromDays(1);
        Assert.Equal(["Wed 20 Daily_Bonus", "Thu 20 Daily_Happiness", "Fri 20 Daily_Bonus", "Sat 20 Daily_Happiness"], Leave());

        GameStage.Data.currency.SetInt("h_run_out", 1);
        // With h_run_out set, Heart_Infinite at 17 fills Tuesday, which was empty before, and
        // takes Friday from Daily_Bonus. Wednesday and Thursday keep theirs.
        Assert.Equal(["Tue 17 Heart_Infinite", "Wed 20 Daily_Bonus", "Thu 20 Daily_Happiness", "Fri 17 Heart_Infinite"], Leave());
    }

    [Fact]
    public void FullHeartsAreToldOfWhenTheLastOneIsBack()
    {
        using var game = GameStage.WithScreens();
        GameConfigManager.Instance.tableStore.heartCfg!.durationRestore = 1200;
        game.Stage.Now = afternoon.ToUniversalTime();
        HeartController.SetNumHeart(HeartController.MaxHeart - 3);
        // Three missing hearts at 1200 seconds each take 60 minutes from 15:00. Scheduling five
        // minutes later must still give 16:00 and not 16:05.
        game.Stage.Now = afternoon.AddMinutes(5).ToUniversalTime();
        var sent = new SentNotifications();
        Services.Notifications = sent;
        NotificationManager.ScheduleForHeartFullyRefill();
        Assert.Equal([afternoon.AddMinutes(60)], sent.All.Select(one => one.At));
    }

    [Theory]
    [InlineData(10, false), InlineData(11, true)]
    public void Gems_of_awards_are_told_of_when_there_are_awards(int won, bool isTold)
    {
        using var game = new GameStage();
        GameStage.Player.SetRestaurantLevels(1, won);
        // The scores are the same in both cases, so the number of levels won alone decides.
        GameConfigManager.Instance.tableAchievement.datas!.ForEach(row => GameStage.Data.achievement.SetScore(row.idAchi, 99));
        AchievementManager.SortListAchievement();
        Assert.Equal(isTold, NotificationManager.GetRewardAchievementReadyToClaim() != null);
    }

    /// <summary>
    /// 0 is a kind of its own, so a missing number has to give null and not the default. A bare
    /// name is not read as a kind either.
    /// </summary>
    [Theory]
    [InlineData("""{"noti_enum":21}""", LocalNotificationEnum.Heart_Refill_Full)]
    [InlineData("""{"noti_enum":0}""", LocalNotificationEnum.Daily_Bonus)]
    [InlineData("{}", null)]
    [InlineData("Daily_Bonus", null)]
    public void ANotificationCarriesTheNumberOfItsKind(string data, LocalNotificationEnum? kind)
    {
        using var game = new GameStage();
        Assert.Equal(kind, DeviceNotification.KindOf(new("", "", data)));
    }

    /// <summary>The first four days.</summary>
    static IEnumerable<string> Leave()
    {
        var sent = new SentNotifications();
        Services.Notifications = sent;
        NotificationGeneralReminder.Push();
        return sent.All.Take(4).Select(one => string.Create(CultureInfo.InvariantCulture, $"{one.At:ddd H} {DeviceNotification.KindOf(new("", "", one.Data))}"));
    }

    /// <summary>One reward that waits is told of, a minute after the first goodbye of a day.</summary>
    [Fact]
    public void AWaitingRewardIsToldOnceADay()
    {
        using var game = GameStage.WithScreens();
        game.Stage.Now = afternoon.ToUniversalTime();
        var sent = new SentNotifications();
        Services.Notifications = sent;
        NotificationManager.ScheduleForReadyToClaimItem();
        NotificationManager.ScheduleForReadyToClaimItem();
        game.Stage.Now = afternoon.AddDays(1).ToUniversalTime();
        NotificationManager.ScheduleForReadyToClaimItem();
        // Three calls leave two messages: the second call on the first day adds nothing.
        Assert.Equal([afternoon.AddMinutes(1), afternoon.AddDays(1).AddMinutes(1)], sent.All.Select(one => one.At));
        Assert.Equal("3 gems are waiting for you", sent.All[0].Title);
    }
}

/// <summary>
/// CancelAll really empties the list here, so what a test reads is what would still be pending
/// after a scheduler cancelled and sent anew.
/// </summary>
sealed class SentNotifications : INotifications
{
    public readonly List<(DateTime At, string Title, string Text, string Data)> All = [];
    public NotificationLaunch? Launch => null;
    public void Ask(Action<bool> answer) { }
    public void Send(DateTime at, string title, string text, string data) => All.Add((at, title, text, data));
    public void CancelAll() => All.Clear();
}
