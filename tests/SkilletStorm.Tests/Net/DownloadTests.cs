using System.IO.Compression;
using Cores;
using RemoteFileSystem;
using SkilletStorm.Server;

namespace SkilletStorm.Tests.Net;

public sealed class DownloadTests
{
    const string Combo = "table_combo.json", Social = "table_social.json";

    static FileService Files => ServiceContainer.Instance.FileService;

    /// <summary>From the title to the press of Play.</summary>
    internal static ServerStage Start(GameServer server, string? data = null, bool isConnected = true, string? content = null)
    {
        var stage = new ServerStage("StartGame", data, content, server) { IsConnected = isConnected };
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay!.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay!);
        return stage;
    }

    static void GoOn(ServerStage stage) => stage.Until(() => Scenes.Active == SceneName.SCENE_BLANK, 60, "in the first level");

    static ServerStage Play(GameServer server, string? data = null, bool isConnected = true)
    {
        var stage = Start(server, data, isConnected);
        GoOn(stage);
        return stage;
    }

    static int[] Coins => GameConfigManager.Instance.tableCombo.reward_combo;

    [Fact]
    public void A_new_table_is_fetched_once_and_read()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        server.Files.AddRestaurant(1, Content.FindFolder());
        var data = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        for (var start = 1; start <= 2; start++)
            using (Play(server, data)) Assert.Equal([1, 2, 3], Coins);
        Assert.Single(server.Heard("files/a/" + Combo));
        Assert.Single(server.Heard("files/remote_metas.txt"));
        Assert.Empty(server.Heard("files/a/Restaurant_1/atlas1")); // the build has it

        server.Files.AddTable(Combo, """{ "reward_combo": [4, 5, 6] }""", 3);
        using (Play(server, data, isConnected: false)) Assert.Equal([1, 2, 3], Coins);
        using (Play(server, data)) Assert.Equal([4, 5, 6], Coins);
        Directory.Delete(data, true);
    }

    [Fact]
    public void Wrong_bytes_send_the_game_to_the_next_address_and_then_to_the_build()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        server.Files.AddTable(Social, """{ "totalMemberInTeam": 7 }""");
        var wrong = Reply.File(FileShelf.Encipher("""{ "reward_combo": [9, 9, 9], "totalMemberInTeam": 9 }"""));
        server.Mischief.Answer("files/a/" + Combo, wrong);
        server.Mischief.Answer("files/a/" + Social, wrong);
        server.Mischief.Answer("files/b/" + Social, Reply.Http(500));
        using var stage = Play(server);
        Assert.Equal([1, 2, 3], Coins);
        Assert.Equal(50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
        Assert.Equal((2, 0), (Files.GetVersionFileDownloaded(Combo), Files.GetVersionFileDownloaded(Social)));
        Assert.Empty(Directory.GetFiles(Path.Combine(stage.DataFolder, "datas", "temp")));
    }

    [Theory]
    [InlineData("table_social.json", true)]
    [InlineData("../../table_social.json", false)]
    public void An_archive_is_unpacked_whole_or_not_at_all(string second, bool isGood)
    {
        using var server = new GameServer();
        string combo = """{ "reward_combo": [1, 2, 3] }""", social = """{ "totalMemberInTeam": 7 }""";
        var archive = new MemoryStream();
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, true))
            foreach (var (name, json) in new[] { (Combo, combo), (second, social) })
                using (var entry = zip.CreateEntry(name).Open()) entry.Write(FileShelf.Encipher(json));
        server.Files.AddPack("new.zip", archive.ToArray(), server.Files.AddTable(Combo, combo), server.Files.AddTable(Social, social));
        using var stage = Play(server);
        Assert.Equal(isGood ? [1, 2, 3] : [5, 15, 30], Coins);
        Assert.Equal(isGood ? 7 : 50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
        Assert.Empty(server.Heard("files/a/" + Combo));
        Assert.Equal(isGood ? [Combo, Social] : [], Directory.GetFiles(Path.Combine(stage.DataFolder, "datas")).Select(Path.GetFileName).Order());
    }

    [Fact]
    public void A_picture_is_downloaded_once_and_only_if_it_is_one()
    {
        using var stage = new ServerStage();
        var url = stage.Server.Url + "/files/pictures/chef.png";
        stage.Server.Files.Add("pictures/chef.png", new Texture(3, 2).ToPng());
        stage.Server.Mischief.Answer("files/pictures/chef.png", Reply.File([1, 2, 3]));
        var widths = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            new DownloadUtils(DataManager.Instance).LoadCacheSprite(url, picture => widths.Add(picture.Texture.Width));
            stage.Advance(0.2);
        }
        Assert.Equal([3, 3], widths);
        Assert.Equal(2, stage.Server.Heard("files/pictures/chef.png").Count);
    }

    [Fact]
    public void A_server_that_dies_during_the_start_only_leaves_the_old_tables()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        server.Files.AddTable(Social, """{ "totalMemberInTeam": 7 }""");
        using var stage = Start(server);
        stage.Until(() => server.Heard("files/a/" + Combo).Count > 0, 60, "asked for the first file");
        stage.IsConnected = false;
        GoOn(stage);
        Assert.Equal(50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
    }

    [Fact]
    public void The_start_asks_to_try_again_when_it_cannot_do_without_a_file()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""").require_version = 2;
        server.Mischief.Answer("files/a/" + Combo, Reply.Http(404), 2);
        server.Mischief.Answer("files/b/" + Combo, Reply.Http(404), 2);
        using var stage = Start(server);
        for (var tries = 1; tries <= 2; tries++)
        {
            PopupRequireInternet? popup = null;
            stage.Until(() => (popup = Scenes.First<PopupRequireInternet>()) != null, 60, "asking");
            Assert.Equal(tries, server.Heard("files/b/" + Combo).Count);
            stage.Advance(5);
            stage.Tap(popup!.Node.GetBelow<Button>()!.Node);
        }
        GoOn(stage);
        Assert.Equal([1, 2, 3], Coins);
    }
}
