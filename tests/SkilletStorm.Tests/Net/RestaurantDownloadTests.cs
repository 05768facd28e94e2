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

    void ShipWithout(int restaurant)
    {
        Link(Content.FindFolder(), Build);
        var metas = Json.Read<RemoteFileSystem.InBuildFileMetas>(File.ReadAllText(Path.Combine(Content.FindFolder(), "metas.json")))!;
        metas.Restaurants = [.. metas.Restaurants.Where(entry => entry.Id != restaurant)];
        File.Delete(Path.Combine(Build, "metas.json"));
        File.WriteAllText(Path.Combine(Build, "metas.json"), Json.Write(metas));

        void Link(string from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (var path in Directory.GetFileSystemEntries(from))
            {
                var name = Path.GetFileName(path);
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
    public void What_did_not_come_is_fetched_at_the_next_try_alone()
    {
        const string menu = "files/a/Restaurant_2/Restaurant.json", levels = "files/a/Restaurant_2/DataFile.json";
        server.Files.AddRestaurant(2, Content.FindFolder());
        server.Mischief.Answer(menu, Reply.Http(404));
        server.Mischief.Answer(menu.Replace("/a/", "/b/"), Reply.File([1, 2, 3]));
        using var stage = OpenList();
        stage.Tap(Second(stage).Node.Find("buttons/btnDownload")!);
        stage.Until(() => Scenes.First<MsgBoxController>() != null, 60, "told of it");
        Assert.Equal(NaviItemState.UnlockedNotDownloadedYet, Second(stage).State);
        stage.Advance(1);
        Scenes.First<MsgBoxController>()!.OnHide();
        stage.Advance(1);
        stage.Tap(Second(stage).Node.Find("buttons/btnDownload")!);
        stage.Until(() => Second(stage).State == NaviItemState.UnlockDownloaded, 60, "here");
        Assert.Equal((2, 1), (server.Heard(menu).Count, server.Heard(levels).Count));
    }
}
