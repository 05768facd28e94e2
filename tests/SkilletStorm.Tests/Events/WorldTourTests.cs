/*
 * Runs the client's tour logic against a server in the same process, without playing through any
 * screens. Begin logs in and returns once the event, the goals and the player's own tour data are
 * there, and Win records a result by setting the chosen level and reporting a win. The client
 * keeps its state in statics, so a second device is a second stage on the same server. The tests
 * follow stars, gifts and goals through restarts, lost connections and the end of a tour.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Events;

/// <summary>The tour of the server at home, with the real client.</summary>
public sealed class WorldTourTests
{
    static DataWorldTourProgress Progress => DataManager.GetDataModel().dataWorldTourProgress;
    static DataWorldTour Levels => DataManager.GetDataModel().dataWorldTour;

    /// <param name="account">Who has played elsewhere.</param>
    internal static ServerStage Begin(SkilletStorm.Server.GameServer? server = null, SkilletStorm.Server.Account? account = null)
    {
        var stage = new ServerStage(server: server);
        stage.Server.Files.AddFolder(Path.Combine(AppContext.BaseDirectory, "Files"));
        DataManager.GetInstance().SetRestaurantLevels(2, 30);
        // Must come before the login: with this device listed in the account, the login leads to
        // that player instead of a new one.
        account?.Devices.Add(DataLoginUtils.GetDeviceID());
        stage.LogIn();
        WorldTourManager.FetchEvent();
        // The three parts arrive separately, and a test that began earlier could find goals
        // without stars or stars without goals.
        stage.Until(() => WorldTourManager.HasAllData() && WorldTourManager.worldTourFileData != null && WorldTourUserDataManager.fetchedUserData, 20, "there");
        return stage;
    }

    static void Win(int level, int tier)
    {
        (WorldTourManager.currentRest, WorldTourManager.worldTourLvl, WorldTourManager.currentTier) = (1, level, tier);
        // The level, its tier and restaurant 1 have to be chosen before this, as OnGameWin takes
        // no arguments. The reset afterwards keeps the choice from leaking into what follows.
        WorldTourManager.SetPlayWorldTour();
        WorldTourManager.OnGameWin();
        WorldTourManager.ResetVariables();
    }

    [Fact]
    public void Stars_come_back_on_another_device_and_the_next_tour_begins_without_them()
    {
        // Lives outside both stages, so the account outlasts the first device and the second can
        // fetch from it.
        using var server = new SkilletStorm.Server.GameServer();
        SkilletStorm.Server.Account player;
        using (var stage = Begin(server))
        {
            player = stage.LogIn();
            Assert.True(WorldTourManager.GetTimeRemain() > 0 && WorldTourManager.IsUnLock());
            Win(1, 1);
            // Waits only until the server has heard the first push, so the second win falls into
            // the time before the client has dealt with the answer.
            stage.Until(() => server.Heard(APIPath.APIX_WORLD_TOUR_DATA_SYNC).Count > 0, 10, "pushed");
            Win(1, 2); // while nobody knows yet whether the first one has arrived
            stage.Until(() => !WorldTourUserDataUtils.NeedPushAllData(), 20, "all pushed");
        }
        using (var other = Begin(server, player))
        {
            Assert.Equal((2, 2), (Progress.TotalStars, Levels.GetLevelStage(1, 1)));
            // Fifteen days lead past the end of the first tour. A new id shows that the next one
            // is there, and stars and level stages must both be back at 0.
            other.Now += TimeSpan.FromDays(15);
            var first = WorldTourManager.event_data!.id;
            WorldTourManager.FetchNewEvent();
            other.Until(() => WorldTourManager.event_data!.id != first, 20, "the next tour");
            Assert.Equal((0, 0), (Progress.TotalStars, Levels.GetLevelStage(1, 1)));
        }
    }

    /// <summary>The plane was on its way to them. A clock that is ahead and set right again ends the tour twice.</summary>
    [Fact]
    public void Gifts_that_were_reached_outlive_their_tour_and_come_once()
    {
        using var stage = Begin();
        Progress.TotalStars = 5;
        // Only gift 1 counts as claimed, so with 5 stars there is more to pay when the tour ends.
        WorldTourManager.SetClaimIndex(1);
        stage.Until(() => !WorldTourUserDataUtils.NeedPushAllData(), 20, "pushed");
        var gems = GameStage.Data.currency.Gems;
        // Forward, back and forward again ends the same tour twice. Each round compares with the
        // gems from before the loop, so a second payment would show as more than 5.
        foreach (var days in (int[])[15, -15, 15])
        {
            stage.Now = stage.Now.AddDays(days);
            WorldTourManager.FetchEvent();
            stage.Advance(20);
            Assert.Equal(gems + 5, GameStage.Data.currency.Gems);
            if (days > 0) Assert.True(HeartController.CheckHasTimeInfinity());
        }
    }

    [Fact]
    public void Goals_that_were_damaged_on_the_device_are_fetched_again()
    {
        using var stage = Begin();
        var file = WorldTourManager.GetFilePath(WorldTourManager.event_data!.file_url!);
        var whole = File.ReadAllText(file);
        // Keeps the first 100 characters, which leaves a file that exists but breaks off. Loading
        // it must lead to a new download with exactly the old content.
        File.WriteAllText(file, whole[..100]);
        WorldTourManager.LoadWorldTourData();
        stage.Until(() => File.ReadAllText(file) == whole, 5, "mended");
    }

    [Fact]
    public void A_star_that_was_won_without_the_server_is_not_lost()
    {
        using var stage = Begin();
        stage.IsConnected = false;
        Win(2, 1);
        stage.Advance(5);
        stage.IsConnected = true;
        // The server still knows of no star here. The fetched data must not replace the local one,
        // and the long wait leaves time for the push to follow.
        WorldTourUserDataManager.Instance.DoGetUserData(); // as after a restart
        stage.Advance(200);
        Assert.Equal(1, Progress.TotalStars);
        Assert.False(WorldTourUserDataUtils.NeedPushAllData());
    }

    [Fact]
    public void Gifts_wait_for_their_stars_and_come_one_by_one()
    {
        using var stage = Begin();
        Assert.Null(WorldTourManager.FindRewardData(out _, out _));
        for (var level = 1; level <= 3; level++) Win(level, 1);
        // Tier 4 brings one star like any other win, so the total goes from 3 to 4.
        Win(1, 4); // all three wins of a level are its most
        Assert.Equal(4, Progress.TotalStars);
        Assert.Equal(1, WorldTourManager.FindRewardData(out _, out _)!.star);
        WorldTourManager.SetClaimIndex(1);
        Assert.Equal(3, WorldTourManager.FindRewardData(out var before, out var index)!.star);
        // With gift 1 claimed, the next lies at 3 stars: it starts from 1 star and has index 2,
        // while the progress stays at index 1. Level 1 is finished, so level 2 with its one win is
        // recommended.
        Assert.Equal((1, 2, 1), (before, index, WorldTourManager.FindProgressIndex()));
        WorldTourManager.FindRecommendLevel2(1, out var next, out var won);
        Assert.Equal((2, 1), (next, won));
    }

    /// <summary>Whoever writes a tour hears of levels that do not exist, and of goals that pay by another measure.</summary>
    [Fact]
    public void Every_level_of_the_tour_has_a_goal_for_each_round()
    {
        using var stage = Begin();
        foreach (var stop in WorldTourManager.worldTourData!.rest_data!)
            foreach (var level in stop.levels!)
                for (var tier = 1; tier <= WorldTourManager.Tiers; tier++)
                {
                    // The restaurant's own row is the measure. A tour goal may ask for other
                    // amounts, but it must count the same thing, coins, dishes or likes, and agree
                    // on whether there is a timer.
                    var own = GameplayDataManager.Instance.GetGameplayData(stop.rest_id, level, 1);
                    var row = WorldTourManager.GetLevelRow(stop.rest_id, level, tier);
                    Assert.True(own != null && row != null && WorldTourManager.GetCustomGamePlayDataRow(stop.rest_id, level, tier) != null);
                    Assert.Equal((Kind(own), GameUtils.IsLevelTimer(own.isFinish)), (Kind(row), GameUtils.IsLevelTimer(row.isFinish)));
                }

        static (bool, bool, bool) Kind(GameplayDataRow row) =>
            (GameUtils.IsLevelCoin(row.isFinish), GameUtils.IsLevelDish(row.isFinish), GameUtils.IsLevelLike(row.isFinish));
    }
}
