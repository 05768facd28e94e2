/*
 * Drives the fetching of restaurant 2 from a test server, from the map's list and by a direct
 * call, and checks what is kept when a file does not arrive. xUnit makes a new instance for each
 * test, so the constructor prepares a fresh folder with a build lacking restaurant 2 and progress
 * in which restaurant 1 is at its last level. OpenList then starts the game over both, and Second
 * finds the row to tap. What the server is to offer must be set before the download begins.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Net;

/// <summary>A build that ships only the first restaurant, and a player who has finished it.</summary>
public sealed class RestaurantDownloadTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("skillet-test-").FullName;
    readonly GameServer server = new();

    public RestaurantDownloadTests()
    {
        // The build needs no running game, but the progress does: the stage below writes it and is
        // disposed as the constructor ends, before a test opens the same folder.
        ShipWithout(2);
        using var game = new GameStage(Progress);
        foreach (var restaurant in (int[])[1, 2])
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, restaurant, 999, 1, true);
        }
        APIManager.Instance.SetFinishedTutorial(TutorialEvent.None, 1, 1, 1, true);
        GameStage.Player.SetRestaurantLevels(1, APIItemMapSupport.GetMaxLevelRestaurant(1));
    }

    string Progress => Path.Combine(folder, "progress");
    string Build => Path.Combine(folder, "build");

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Mirrors the real content with symbolic links, leaving out what belongs to the given
    /// restaurant, and writes its own metas.json without that restaurant's entry.
    /// </summary>
    void ShipWithout(int restaurant)
    {
        Link(Content.FindFolder(), Build);
        var metas = Json.Read<RemoteFileSystem.InBuildFileMetas>(File.ReadAllText(Path.Combine(Content.FindFolder(), "metas.json")))!;
        metas.Restaurants = [.. metas.Restaurants.Where(entry => entry.Id != restaurant)];
        // The entry is still a link to the real metas.json. Writing without deleting it first
        // would go through the link and change the content itself.
        File.Delete(Path.Combine(Build, "metas.json"));
        File.WriteAllText(Path.Combine(Build, "metas.json"), Json.Write(metas));

        void Link(string from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (var path in Directory.GetFileSystemEntries(from))
            {
                var name = Path.GetFileName(path);
                // These three become real folders so that single entries in them can be left out;
                // other folders are linked whole. For restaurant 2 the names "2-x" and "atlas2"
                // are skipped, while "12-x" and "atlas21" stay.
                if (name is "bundles" or "images" or "restaurants") Link(path, Path.Combine(to, name));
                else if (name != $"restaurant_{restaurant}" && !name.StartsWith($"{restaurant}-") && name != $"atlas{restaurant}"
                    && name != $"kitchen{restaurant}" && name != $"upgrade{restaurant}")
                    File.CreateSymbolicLink(Path.Combine(to, name), path);
            }
        }
    }

    ServerStage OpenList()
    {
        var stage = DownloadTests.Start(server, Progress, content: Build);
        stage.Until(() => Scenes.Active == SceneName.SCENE_MAP, 60, "on the map");
        stage.Advance(5);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINavigation");
        stage.Advance(2);
        return stage;
    }

    /// <summary>
    /// Looks the row up anew at each call, and throws unless exactly one row shows restaurant 2.
    /// </summary>
    static NaviItem Second(ServerStage stage)
    {
        List<NaviItem> items = [];
        Scenes.All(items);
        return items.Single(item => item.idRest == 2);
    }

    [Fact]
    public void It_is_fetched_from_the_map_and_played()
    {
        server.Files.AddRestaurant(2, Content.FindFolder());
        using var stage = OpenList();
        Assert.Equal(NaviItemState.UnlockedNotDownloadedYet, Second(stage).State);
        stage.Tap(Second(stage).Node.Find("buttons/btnDownload")!);
        stage.Until(() => Second(stage).State == NaviItemState.UnlockDownloaded, 60, "here");
        Assert.True(WorldMapUIController.Instance!.btnNext.Node.Active); // for who closes the list
        stage.Tap(Second(stage).Node.Find("buttons/btnMain")!);
        stage.Advance(3);
        UISelectLevel.Instance.OnClickBtnNextLevel(null);
        stage.Until(() => LevelGoalController.Instance.IsAlive(), 10, "at the goal");
        stage.Advance(1);
        LevelGoalController.Instance!.OnClickBtnPlay();
        stage.Until(() => GameplayManager.LevelStarted, 20, "playing");
        Assert.Equal((2, 1), (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel));
    }

    [Fact]
    public void A_direct_download_that_fails_is_the_first_to_be_tried_again()
    {
        server.Files.Add("old/kitchen", [1, 2, 3]);
        using var stage = OpenList();
        // No MD5 hash is "0", so the three bytes arrive and are still refused. The variable keeps
        // hold of the listed entry, which lets the test correct its hash later.
        var file = AssetBundleGamePlay.ListBundleGamePlay[AssetBundleDefine.NAME_BUNDLE_RESTAURANT + 2] = new()
        {
            name_file = "kitchen", save_path = "old", path_download = server.Url + "/files/old/kitchen", hash = "0",
        };
        List<string> told = [];
        Second(stage).OnClickDownloadRestaurant(() => told.Add("begun"), () => told.Add("whole"), () => told.Add("failed"));
        // Two calls mean the beginning and one ending, whichever it is; the next line tells which.
        stage.Until(() => told.Count == 2, 60, "over");
        Assert.Equal(["begun", "failed"], told);
        Assert.Equal([2], DownloadDefine.listDownloadQueueRest);
        // Now the same bytes match, and setting up the button again is enough to set the queued
        // download going.
        file.hash = FileVerifier.GetMd5Hash([1, 2, 3]);
        Second(stage).OnSetupButton();
        stage.Until(() => !DownloadDefine.IsQueueDownload(2), 60, "here");
        Assert.Equal(-1, DownloadDefine.GetCurrentIndex());
        Assert.Equal([1, 2, 3], File.ReadAllBytes(Path.Combine(stage.DataFolder, "old", "kitchen")));
    }

    /// <summary>A file that the game cannot do without ends the download and is told of. Of others, what did come stays.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void What_did_not_come_is_fetched_at_the_next_try(int required)
    {
        const string menu = "files/a/Restaurant_2/Restaurant.json", levels = "files/a/Restaurant_2/DataFile.json";
        server.Files.AddRestaurant(2, Content.FindFolder(), required: required);
        // The first try gets a 404 from /a/ and three wrong bytes from /b/, so neither address
        // yields the menu.
        server.Mischief.Answer(menu, Reply.Http(404));
        server.Mischief.Answer(menu.Replace("/a/", "/b/"), Reply.File([1, 2, 3]));
        using var stage = OpenList();
        stage.Tap(Second(stage).Node.Find("buttons/btnDownload")!);
        var downloads = Cores.ServiceContainer.Instance.NavigationDownloadService;
        downloads.AddRestaurantToQueue(3, null, null, null);
        stage.Until(() => !downloads.IsRestaurantDownloading(2), 60, "over");
        // With required 0 the queue moves on to restaurant 3; with 1 it stops there and a message
        // box appears.
        Assert.Equal(required == 0, downloads.IsRestaurantDownloading(3));
        stage.Advance(1);
        Assert.Equal(required == 1, Scenes.First<MsgBoxController>() != null);
        Scenes.First<MsgBoxController>()?.OnHide();
        stage.Advance(1);
        Assert.Equal(NaviItemState.UnlockedNotDownloadedYet, Second(stage).State);
        stage.Tap(Second(stage).Node.Find("buttons/btnDownload")!);
        stage.Until(() => Second(stage).State == NaviItemState.UnlockDownloaded, 60, "here");
        // The menu is asked of /a/ once in each try. The levels had come in the first, so with
        // required 0 the second try must not ask for them again.
        Assert.Equal(2, server.Heard(menu).Count);
        if (required == 0) Assert.Single(server.Heard(levels));
    }
}
