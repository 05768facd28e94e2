/*
 * Plays the start of the game against a server inside the test, then compares the tables in
 * GameConfigManager with the requests the server has heard. A test first puts files on the server
 * and queues false answers in Mischief. Start then goes from the title to the press of Play, GoOn
 * waits for the first level, and Play does both. Several starts that share a server and a data
 * folder stand for one player coming back. Other tests call the downloaders and the validator
 * directly. The values of the build, [5, 15, 30] for the combo and 50 for the team size, show that
 * no download was used.
 */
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
        // The caller owns the stage and disposes it. The server is not disposed with it, which
        // lets the next start use the same one.
        var stage = new ServerStage("StartGame", data, content, server) { IsConnected = isConnected };
        stage.Until(() => Scenes.First<StartGameMain>() is { } title && title.txtPlay.Node.ActiveInScene, 10, "ready to play");
        stage.Advance(1.1);
        stage.Tap(Scenes.First<StartGameMain>()!.objButtonPlay);
        return stage;
    }

    /// <summary>
    /// Tests that change something between the press of Play and the first level call this
    /// themselves instead of using Play.
    /// </summary>
    static void GoOn(ServerStage stage) => stage.Until(() => Scenes.Active == SceneName.SCENE_BLANK, 60, "in the first level");

    static ServerStage Play(GameServer server, string? data = null, bool isConnected = true)
    {
        var stage = Start(server, data, isConnected);
        GoOn(stage);
        return stage;
    }

    /// <summary>
    /// Read anew from the singleton at each use, so it shows the tables of the stage that is
    /// running now.
    /// </summary>
    static int[] Coins => GameConfigManager.Instance.tableCombo.reward_combo;

    [Fact]
    public void A_new_table_is_fetched_once_and_read()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        server.Files.AddRestaurant(1, Content.FindFolder());
        var data = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        // Both starts share the folder, and the server counts requests over both. A single request
        // below therefore means that the second start took the table from the disk.
        for (var start = 1; start <= 2; start++)
            using (Play(server, data)) Assert.Equal([1, 2, 3], Coins);
        Assert.Single(server.Heard("files/a/" + Combo));
        Assert.Single(server.Heard("files/remote_metas.txt"));
        Assert.Empty(server.Heard("files/a/Restaurant_1/atlas1")); // the build has it

        // The damaged file costs one start: that one runs with the values of the build, and the
        // one after it has the server's values again.
        File.WriteAllText(Path.Combine(data, "datas", Combo), "cut sh");
        using (Play(server, data)) Assert.Equal([5, 15, 30], Coins);
        using (Play(server, data)) Assert.Equal([1, 2, 3], Coins);

        // The changed table goes unseen while offline, where the copy on the disk still gives [1,
        // 2, 3]. The next connected start brings [4, 5, 6].
        server.Files.AddTable(Combo, """{ "reward_combo": [4, 5, 6] }""", 3);
        using (Play(server, data, isConnected: false)) Assert.Equal([1, 2, 3], Coins);
        using (Play(server, data)) Assert.Equal([4, 5, 6], Coins);
        Directory.Delete(data, true);
    }

    [Fact]
    public void A_download_is_answered_also_when_its_display_fails()
    {
        using var stage = new ServerStage { ExpectsErrors = true };
        List<bool> ends = [];
        var file = new DownloadManager.DownloadFileMeta(stage.Server.Url + "/remote-config.json", Path.Combine(stage.DataFolder, "file"));
        // The first callback, for the display, throws. The second must still be called, once and
        // with false; a list rather than a flag would also show a second call.
        new DownloadManager.DownloadFileProcessor(file, _ => throw new InvalidOperationException("The screen has gone"), (isSuccess, _) => ends.Add(isSuccess)).Run();
        stage.Advance(2);
        Assert.Equal([false], ends);
    }

    [Fact]
    public void Wrong_bytes_send_the_game_to_the_next_address_and_then_to_the_build()
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        server.Files.AddTable(Social, """{ "totalMemberInTeam": 7 }""");
        // These bytes are enciphered properly and hold valid JSON with both keys, so reading them
        // would succeed. They have to be refused because they are not the bytes that were
        // announced.
        var wrong = Reply.File(FileShelf.Encipher("""{ "reward_combo": [9, 9, 9], "totalMemberInTeam": 9 }"""));
        // The combo is wrong at address a and sound at b, so it ends as [1, 2, 3] with version 2.
        // The social table is wrong at a and fails at b, so it keeps the 50 of the build and
        // version 0.
        server.Mischief.Answer("files/a/" + Combo, wrong);
        server.Mischief.Answer("files/a/" + Social, wrong);
        server.Mischief.Answer("files/b/" + Social, Reply.Http(500));
        using var stage = Play(server);
        Assert.Equal([1, 2, 3], Coins);
        Assert.Equal(50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
        Assert.Equal((2, 0), (Files.GetVersionFileDownloaded(Combo), Files.GetVersionFileDownloaded(Social)));
        // Refused downloads must leave nothing behind in the temporary folder.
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
        // An archive being created allows one open entry at a time, and its directory is written
        // only on Dispose. Hence the nested blocks, and the bytes are taken after them.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create, true))
            foreach (var (name, json) in new[] { (Combo, combo), (second, social) })
                using (var entry = zip.CreateEntry(name).Open()) entry.Write(FileShelf.Encipher(json));
        // The same two tables are also offered singly, so the game could fetch them without the
        // pack. The requests heard tell which way it took.
        server.Files.AddPack("new.zip", archive.ToArray(), server.Files.AddTable(Combo, combo), server.Files.AddTable(Social, social));
        using var stage = Play(server);
        // In the bad case the second name climbs out of the folder. The first entry is sound, yet
        // it must not be used either, so both tables keep the values of the build.
        Assert.Equal(isGood ? [1, 2, 3] : [5, 15, 30], Coins);
        Assert.Equal(isGood ? 7 : 50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
        Assert.Empty(server.Heard("files/a/" + Combo));
        // GetFiles does not look into subfolders, so only finished tables count here. Sorting
        // makes the comparison independent of the order on the disk.
        Assert.Equal(isGood ? [Combo, Social] : [], Directory.GetFiles(Path.Combine(stage.DataFolder, "datas")).Select(Path.GetFileName).Order());
    }

    /// <summary>
    /// The save lies directly in the data folder, so the joined path counts and not its parts:
    /// "datas/.." with "secrets.bin" ends beside the save, and so does "datas" with
    /// "../settings.db". The last row shows that outer slashes and a dot within a folder's name do
    /// no harm.
    /// </summary>
    [Theory]
    [InlineData(".", "settings.db", false)]
    [InlineData("datas/..", "secrets.bin", false)]
    [InlineData("datas", "../settings.db", false)]
    [InlineData(".", "datas/unpacked beside the save.zip", false)]
    [InlineData("server.db-wal", "a", false)]
    [InlineData("/datas/v1.2/", "a.json", true)]
    public void A_server_cannot_put_a_file_beside_the_save(string folder, string name, bool isAllowed)
    {
        using var stage = new TestStage();
        Assert.Equal(isAllowed, RemoteFileMetaValidator.Validate(new RemoteFileMeta { Id = "a", SavePath = folder, FileName = name, Hash = "0", DownloadUrls = ["http://a"] }));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("""[null, { "id": "a.zip", "contents": null }]""")]
    public void Lists_that_a_manifest_leaves_null_are_empty(string packs)
    {
        using var server = new GameServer();
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""");
        // A real manifest is taken and only its lists are replaced, so the combo table in it must
        // still arrive. Assigning null to a key writes a JSON null and does not remove the key.
        // The second case goes deeper, with a null among the packs and a pack whose contents are
        // null.
        var manifest = System.Text.Json.Nodes.JsonNode.Parse(Json.Write(server.Files.Manifest(server.Url)))!;
        (manifest["packs"], manifest["restaurants"]) = (System.Text.Json.Nodes.JsonNode.Parse(packs), null);
        server.Mischief.Answer("files/remote_metas.txt", Reply.Plain(manifest));
        using (Play(server)) Assert.Equal([1, 2, 3], Coins);
    }

    [Fact]
    public void The_offer_of_a_holiday_comes_behind_the_first_screen()
    {
        using var server = new GameServer();
        server.Files.AddHolidays(Content.FindFolder());
        using var stage = Start(server);
        // The date is set after Play is pressed and before the first level, which is why this test
        // uses Start and GoOn separately.
        stage.Now = new(2030, 12, 24, 12, 0, 0, DateTimeKind.Utc);
        GoOn(stage);
        // The first level is reached before this wait, so the start does not depend on the
        // holiday's files.
        stage.Until(() => Files.IsHolidayEventFileLatestVersionDownloaded("holiday_1"), 10, "downloaded");
        UIPopWindows? offer = null;
        // A popup of another type leaves the offer null, and the wait below then fails.
        PopupManager.Instance.OpenPopupWindowsByFileId("holiday_1", "UIHoliday1", popup => offer = popup as UIHolidayOffer);
        stage.Until(() => offer != null, 5, "open");
    }

    [Fact]
    public void The_file_with_the_servers_settings_is_replaced_only_by_a_sound_one()
    {
        const string path = "files/SkilletStorm/LiveVersion/Common/utc_config.json";
        using var server = new GameServer();
        // The two answers serve the first two starts. The first brings a timeout of 7, and the
        // second, a web page in place of the file, must not replace it. The third start is offline
        // and reads 7 from the disk. In the fourth the server's own file is no longer hidden and
        // brings 20.
        server.Mischief.Answer(path, Reply.File(FileShelf.Encipher("""{ "api_timeout_request": 7 }""")));
        server.Mischief.Answer(path, Reply.File("<html>Welcome to our hotel</html>"u8.ToArray()));
        var data = Directory.CreateTempSubdirectory("skillet-test-").FullName;
        foreach (var (isConnected, seconds) in new[] { (true, 7), (true, 7), (false, 7), (true, 20) })
            using (Play(server, data, isConnected)) Assert.Equal(seconds, APIConstants.DEFAULT_TIME_OUT);
        Directory.Delete(data, true);
    }

    [Fact]
    public void The_older_list_names_what_a_player_needs_and_its_files_are_fetched_once()
    {
        using var stage = new ServerStage();
        stage.Server.Files.Add("old/a", [1, 2, 3]);
        // Describes the same three bytes each time, by default with their true hash. Of the four
        // entries below, "built" is left out because its version is not raised, and "later"
        // because it belongs to restaurant 5. "wrong" is wanted like "new", but its hash can never
        // match.
        FileConfigure Described(int version, int restaurant = 0, string? hash = null) => new()
        {
            name_file = "a", save_path = "old", path_download = stage.Server.Url + "/files/old/a", version = 200010200 + version, res = restaurant,
            hash = hash ?? FileVerifier.GetMd5Hash([1, 2, 3]),
        };
        var list = new FileConfigure { name_file = DownloadDefine.REMOTE_FILE_NAME, path_download = "http://a", hash = "0" };
        File.WriteAllText(Path.Combine(stage.DataFolder, list.name_file), Json.Write(new Dictionary<string, FileConfigure>
        {
            ["wrong"] = Described(1, hash: "0"), ["new"] = Described(1), ["built"] = Described(0), ["later"] = Described(1, 5),
        }));
        Dictionary<string, FileConfigure> Needed()
        {
            Dictionary<string, FileConfigure> needed = [];
            // The callback has to run within this call, since the result is returned right after
            // it.
            DownloadDefine.TryLoadRemoteFileConfigureFromDisk(list, files => needed = files, null);
            return needed;
        }

        Assert.Equal(["wrong", "new"], Needed().Keys);
        bool? isWhole = null;
        // One bad entry makes the whole result false, but the good one is still stored. Asking
        // again therefore names only "wrong".
        FileDownloadHelper.StartDownloadListFile(Needed(), result => isWhole = result);
        stage.Until(() => isWhole != null);
        Assert.False(isWhole);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(Path.Combine(stage.DataFolder, "old", "a")));
        Assert.Equal(["wrong"], Needed().Keys);

        // A list that breaks off must not throw; the caller gets another, empty one.
        File.WriteAllText(Path.Combine(stage.DataFolder, list.name_file), "{");
        Assert.Empty(DownloadDefine.TryLoadFileRemoteConfigure(list)!); // that of the build
    }

    [Fact]
    public void An_endless_answer_is_cut_off()
    {
        // The answer never ends by itself, so the call can finish only by counting what it has
        // received.
        using var stage = new TestStage { Web = _ => new() { Content = new StreamContent(new Endless()) } };
        using var call = WebCall.Get("http://127.0.0.1/manifest").Send();
        stage.Until(() => call.IsDone);
        Assert.Equal("The answer is too long", call.Error);
    }

    sealed class Endless : MemoryStream
    {
        /// <summary>
        /// Without seeking, StreamContent cannot work out a length, so no header announces the
        /// size.
        /// </summary>
        public override bool CanSeek => false;
        /// <summary>
        /// Claims to have filled the whole buffer each time and never returns 0, which would mean
        /// the end.
        /// </summary>
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken stop = default) => new(buffer.Length);
    }

    [Fact]
    public void A_picture_is_downloaded_once_and_only_if_it_is_one()
    {
        using var stage = new ServerStage();
        var url = stage.Server.Url + "/files/pictures/chef.png";
        stage.Server.Files.Add("pictures/chef.png", new Texture(3, 2).ToPng());
        // This answer is used up by the first request, so the second gets the real picture.
        stage.Server.Mischief.Answer("files/pictures/chef.png", Reply.File([1, 2, 3]));
        var widths = new List<int>();
        for (var i = 0; i < 3; i++)
        {
            // The first pass gets three bytes that are no picture, and its callback stays silent.
            // The second downloads the picture, 3 wide, and the third gets it without a request:
            // two widths and two requests. A new DownloadUtils each time means that the picture is
            // not kept in that object.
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
        // The connection is cut once the combo table has been asked for. It may or may not still
        // arrive, so only the social table is checked.
        stage.Until(() => server.Heard("files/a/" + Combo).Count > 0, 60, "asked for the first file");
        stage.IsConnected = false;
        GoOn(stage);
        Assert.Equal(50, GameConfigManager.Instance.tableSocial.totalMemberInTeam);
    }

    [Fact]
    public void The_start_asks_to_try_again_when_it_cannot_do_without_a_file()
    {
        using var server = new GameServer();
        // Requiring version 2 makes the table one that the start cannot do without, so it asks the
        // player and does not fall back on the build.
        server.Files.AddTable(Combo, """{ "reward_combo": [1, 2, 3] }""").require_version = 2;
        // Each address refuses twice, enough for two whole rounds. Both rounds end in the popup,
        // and the request after the second tap gets the file.
        server.Mischief.Answer("files/a/" + Combo, Reply.Http(404), 2);
        server.Mischief.Answer("files/b/" + Combo, Reply.Http(404), 2);
        using var stage = Start(server);
        for (var tries = 1; tries <= 2; tries++)
        {
            PopupRequireInternet? popup = null;
            stage.Until(() => (popup = Scenes.First<PopupRequireInternet>()) != null, 60, "asking");
            // One more request at the second address for each round shows that the tap really
            // starts the download again.
            Assert.Equal(tries, server.Heard("files/b/" + Combo).Count);
            stage.Advance(5);
            stage.Tap(popup!.Node.GetBelow<Button>()!.Node);
        }
        GoOn(stage);
        Assert.Equal([1, 2, 3], Coins);
    }
}
