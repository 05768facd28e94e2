/*
 * Plays a level on one stage, and lets a tester's device watch an ad and join a team on another,
 * then reads the stage's log to see which service wrote which line. Lines that start with "Game "
 * are taken as those of the second service, lines with "Event " as those of the first. Both tests
 * call AnalyticsTests.StartServices before the actions they check and fetch the lines by prefix
 * with Heard.
 */
using Gameplay;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Features;

/// <summary>What the second analytics service and the attribution hear.</summary>
public sealed class GameAnalyticsTests
{
    /// <summary>
    /// Keeps the log's order, so a list compared whole also checks what came first. The prefix has
    /// to be chosen with care: "Game event GamePlay " with its last blank passes over
    /// GamePlayStart.
    /// </summary>
    static List<string> Heard(TestStage stage, string start) =>
        [.. stage.Log.Select(line => line.Text.TrimEnd()).Where(text => text.StartsWith(start, StringComparison.Ordinal))];

    [Fact]
    public void A_level_is_followed_from_its_start_to_its_loss_and_only_the_second_service_gets_its_number()
    {
        using var level = new Play.LevelStage();
        var stage = level.Stage;
        AnalyticsTests.StartServices(stage);
        level.Enter(1, 5);
        stage.Until(() => GameplayManager.LevelStarted, 30, "in the level");
        GameplayManager.Instance.EndForTester(false);
        stage.Advance(6);
        Assert.Equal(["Game progress Started REST_1 1_1_005", "Game progress Failed REST_1 1_1_005"], Heard(stage, "Game progress"));
        Assert.Collection(Heard(stage, "Game event GamePlay "), line => Assert.Contains("state=LevelStart", line), line => Assert.Contains("state=LevelLose", line));
        Assert.Contains("level_order_id=1", Assert.Single(Heard(stage, "Game event GamePlayStart")));
        Assert.DoesNotContain("level_order_id", Assert.Single(Heard(stage, "Event GamePlayStart")));
    }

    [Fact]
    public void A_tester_earns_nothing_and_is_no_new_player_but_joins_teams()
    {
        using var stage = new ServerStage();
        stage.Server.State<Testers>().Devices.Add(DataLoginUtils.GetDeviceID());
        new Node("Game").Add<GameManager>().NeedCheckTesterDevice();
        // The device is on the server's list before the check asks, and IsTester must be true
        // before anything is tracked, or the events would go out as a player's.
        stage.Until(() => GameManager.IsTester, 5);
        AnalyticsTests.StartServices(stage);
        Services.Ads = new HomeAds();
        MaxSdkController.Instance.Initialize();
        MaxSdkController.Instance.ShowRewardedVideo(AdplaceType.Social, null);
        stage.Advance(6);
        GameAnalyticManager.TrackInstallTime();
        GameAnalyticManager.TrackWatchAdsEvent("Map");
        AdjustController.TrackTeamJoinEvent();
        Assert.Single(Heard(stage, "Event ad_impression"));
        Assert.Single(Heard(stage, "Attribution"));
        Assert.EndsWith("is_test=1", Assert.Single(Heard(stage, "Game ")));
    }
}
