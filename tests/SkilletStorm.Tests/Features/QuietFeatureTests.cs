/*
 * Checks features at the point where they give nothing: the popup steps of the map called with
 * nothing to show, ads that do not come, a streak that has no bonus or is broken off, and a
 * notification that falls in the night. The tests each build a GameStage, change static managers
 * and configuration, and read the outcome from callbacks, the streak manager or the Sent recorder.
 */
using System.Reflection;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

/// <summary>The game goes on where a feature has nothing to show.</summary>
public class QuietFeatureTests
{
    /// <summary>One step that forgets the next, or runs it twice, ends or doubles the map's whole chain of popups.</summary>
    [Fact]
    public void EveryStepOfTheMapGoesOnOnce()
    {
        using var game = new GameStage();
        // A step is recognised by its shape: a public static method of a Manager or Mgr type whose
        // first parameter is the Action to go on with and which returns the Action that runs it. A
        // new one of that shape is tested without being listed here.
        List<MethodInfo> steps = [.. from type in typeof(DataManager).Assembly.GetTypes()
            where type.Name.EndsWith("Manager", StringComparison.Ordinal) || type.Name.EndsWith("Mgr", StringComparison.Ordinal)
            where !type.Name.StartsWith("Tutorial", StringComparison.Ordinal)
            from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            where method.ReturnType == typeof(Action) && method.GetParameters() is [{ ParameterType: var first }, ..] && first == typeof(Action)
            select method];
        Assert.True(steps.Count > 20, "The steps were not found");
        foreach (var step in steps)
        {
            var went = 0;
            // Further parameters get null, which reflection turns into the default for value
            // types, so a step must cope with empty arguments.
            object?[] arguments = [(Action)(() => went++), .. new object?[step.GetParameters().Length - 1]];
            var run = (Action)step.Invoke(null, arguments)!;
            // Asking for the step must not go on yet; that is left to run().
            Assert.Equal(0, went);
            run();
            game.Stage.Advance(0.1);
            Assert.True(went == 1, $"{step.DeclaringType}.{step.Name} went on {went} times");
        }
    }

    [Fact]
    public void AnAdThatDoesNotComePaysNothingAndKeepsNobodyWaiting()
    {
        using var game = new GameStage();
        List<string> answers = [];
        var ads = Cores.ServiceContainer.Instance.AdsService;
        ads.ShowRewardedVideo2(AdplaceType.GameWin, paid => answers.Add($"paid {paid}"), shows => answers.Add($"shows {shows}"));
        ads.ShowInterstitial(AdplaceType.GameLose, shown => answers.Add($"shown {shown}"));
        Assert.Equal(["shows False"], answers);
        game.Stage.Advance(1);
        Assert.Equal(["shows False", "shown False"], answers);
    }

    [Fact]
    public void WinsInARowPayMoreUntilALoss()
    {
        using var game = new GameStage();
        var table = GameConfigManager.Instance.tableGlobal;
        (table.enableWinningStreak, table.winningStreakData) = (1, [new() { winTime = 1, coinBonus = 5 }, new() { winTime = 3, coinBonus = 20 }]);
        List<int> paid = [];
        for (var win = 1; win <= 4; win++)
        {
            WinningStreakManager.CountWinning();
            paid.Add(WinningStreakManager.GetNumCoinBonus(150));
        }
        // With 150 coins the first win pays 5 percent, 7.5 cut to 7. Two wins have no row and pay
        // 0, three pay 20 percent or 30, and the fourth stays on the last row.
        Assert.Equal([7, 0, 30, 30], paid);
        WinningStreakManager.ResetStreak();
        Assert.Equal(5, WinningStreakManager.GetNextCoinBonus());
    }

    [Theory]
    [InlineData("level", 0), InlineData("encore", 1), InlineData("tour", 1), InlineData("postcard", 1), InlineData("Long Night", 1)]
    public void OnlyALevelThatCouldAddToTheStreakEndsIt(string left, int wins)
    {
        using var game = new GameStage();
        GameConfigManager.Instance.tableGlobal.enableWinningStreak = 1;
        WinningStreakManager.CountWinning();
        if (left == "encore") APILevelSupport.SetLevelReplay(31);
        WorldTourManager.isPlaying = left == "tour";
        if (left == "postcard") EventSP.SpecialEventManager.mapCurrent = 1;
        Gameplay.GameplayManager.IsEndless = left == "Long Night";
        LevelQuit.ResetStreaks();
        APILevelSupport.ResetLevelReplay();
        Assert.Equal(wins, WinningStreakManager.GetNumTimeWinning());
    }

    [Theory]
    [InlineData(13, true)]
    [InlineData(21, true)]
    [InlineData(22, false)]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public void NobodyIsWokenAtNight(int hour, bool isSent)
    {
        using var game = new GameStage();
        var notifications = new Sent();
        Services.Notifications = notifications;
        // Taking tomorrow keeps the hour ahead of the clock whatever the time is now. The extra 60
        // seconds put hour 21 at 21:01, still sent, and hour 22 at 22:01, held back; 6:01 is too
        // early and 7:01 is not.
        var local = Clock.Local.Date.AddDays(1).AddHours(hour);
        DeviceNotification.SendNotification((local - Clock.Local).TotalSeconds + 60, "text", "", LocalNotificationEnum.Heart_Refill_Full);
        Assert.Equal(isSent ? [GameUtils.GameName] : [], notifications.Titles);
    }

    sealed class Sent : INotifications
    {
        public readonly List<string> Titles = [];
        public NotificationLaunch? Launch => null;
        public void Ask(Action<bool> answer) { }
        public void Send(DateTime at, string title, string text, string data) => Titles.Add(title);
        public void CancelAll() { }
    }
}
