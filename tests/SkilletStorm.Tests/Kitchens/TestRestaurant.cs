/*
 * Builds a throwaway content folder from copied game files and generated restaurant files, then
 * starts a GameStage on it with the managers a level needs. The constructor runs in a fixed order:
 * copy the packed files, let Write and Put produce both restaurants, rewrite the manifest in
 * metas.json, and only then create the game that reads the folder. A test may edit a file of
 * restaurant 1 with Change, start a level with Enter, tap with Press and read pictures with See.
 * Progress, IsPlaying and Eaten carry what the game reported back to the test. Dispose removes the
 * folder again.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>A build that holds two small burger restaurants, 1 and 2, in the files of a real one, with the game's own pictures.</summary>
sealed partial class TestRestaurant : IDisposable
{
    readonly GameStage game;
    /// <summary>
    /// content is a new folder for each instance, so instances do not share files; packed is the
    /// source and is only read from.
    /// </summary>
    readonly string content = Directory.CreateTempSubdirectory("skillet-restaurant-").FullName, packed = Content.FindFolder();

    public TestRestaurant()
    {
        // These keep their relative path, because the game looks them up by the same names as in
        // the packed folder.
        foreach (var file in new[] { "metas.json", "styles.xml", "Gameplay/TouchGo.xml", "restaurants/WholeConfigs.json", "bundles/gameplaygeneral",
            "bundles/atlas1", "bundles/kitchen1", "bundles/commonAtlas", "bundles/ui", "bundles/results", "bundles/ada" })
            Copy(file, file);
        foreach (var table in Directory.GetFiles(Path.Combine(packed, "tables")).Select(Path.GetFileName)) Copy("tables/" + table, "tables/" + table);
        // Both restaurants get the pictures of restaurant_1, so restaurant 2 looks the same under
        // its own path.
        foreach (var picture in new[] { "Wall#1.pix", "Counter#1.pix" })
            foreach (var rest in new[] { 1, 2 }) Copy($"images/restaurant_1/{picture}", $"images/restaurant_{rest}/{picture}");
        // Reads the copy made above, so the manifest keeps its other entries and only the list of
        // restaurants is replaced.
        var manifest = Json.Read<RemoteFileSystem.InBuildFileMetas>(File.ReadAllText(Path.Combine(content, "metas.json")))!;
        // Filling the list is also what runs Write, so the files of both restaurants are on disk
        // once this line is done.
        manifest.Restaurants = [.. new[] { 1, 2 }.Select(Write)];
        File.WriteAllText(Path.Combine(content, "metas.json"), Json.Write(manifest));

        // Comes after the last file is written, since the stage is given the finished folder as
        // its content.
        game = new(content: content);
        var managers = new Node("Managers");
        managers.Add<MonoManager>();
        managers.Add<AssetBundleLoader>();
        managers.Add<AudioManager>();
        managers.Add<GeneralResourcesManager>();
        managers.Add<LoadRestaurantManager>();
        managers.Add<GameplayManager>();
        managers.Add<CustomersManager>();
        managers.Add<UIManager>();
        TemplateParts.LevelTopBar();
        var place = new Node("Gameplay Root").Add<GameplayHierachyManager>();
        // The place serves as its own restaurant node, and the screen scaler hangs below it.
        place.restGo = place.Node;
        place.screenScalerRectTransform = new("Screen Scaler", place.Node);
    }

    public TestStage Stage => game.Stage;
    public List<float> Progress { get; } = [];
    public bool IsPlaying { get; private set; }
    public List<string> Eaten { get; } = [];
    public static Node Place => GameplayHierachyManager.Instance.ScreenScalerRectTransform!;

    /// <summary>Goes to a level and waits until it can be played, or cannot.</summary>
    public void Enter(int restaurant, int level, int tier = 1)
    {
        // Forgets the result of an earlier Enter; otherwise the wait below would end at once on
        // the old values.
        IsPlaying = false;
        Progress.Clear();
        LoadRestaurantManager.Instance.LoadGameplay(restaurant, level, tier, Progress.Add, () => IsPlaying = true, isShowGoal: true);
        // A negative last progress value means that loading failed. LastOrDefault gives 0 while
        // nothing has been reported, so an empty list keeps waiting.
        Stage.Until(() => IsPlaying || Progress.LastOrDefault() < 0, 5, "loaded");
        // After a failed load IsPlaying stays false for the test to check, and the restaurant
        // controller is not touched.
        if (!IsPlaying) return;
        // Accepts whatever dish is served and notes it in Eaten, which is not cleared between
        // levels.
        RestaurantController.Instance!.Eater = (dish, _) => { Eaten.Add(dish); return true; };
        (GameplayManager.LevelStarted, GameplayManager.IsPausedOrStoppedAllMotions) = (true, BOOL_EXTRA.FALSE);
        RestaurantController.Instance.OnStartGameplay();
    }

    /// <summary>
    /// Taps the last child of the item's first part, then lets 0.2 pass so that the tap takes
    /// effect. The item must exist in the loaded restaurant.
    /// </summary>
    public void Press(string item)
    {
        Stage.Tap(Hearthkit.Utilities.LastChild(RestaurantController.Instance!.TryGetHierachyItem(item)!.GetPart(0).go)!);
        Stage.Advance(0.2);
    }

    /// <summary>
    /// Gives the animation name or picture state of the item's first part, the same part that Press
    /// taps into.
    /// </summary>
    public static string? See(string item) => RestaurantController.Instance!.TryGetHierachyItem(item)!.GetPart(0).AnimationNameOrImageCollectionState;

    /// <summary>Changes a file of restaurant 1.</summary>
    public void Change(string file, Func<string, string> change)
    {
        var path = Path.Combine(content, "restaurants/1", file);
        // The file is stored encrypted, so it is decrypted for the change and encrypted again. The
        // result is not parsed, so a test can also write text that is not JSON.
        File.WriteAllText(path, EncryptUtils.EncryptStringDefault(change(EncryptUtils.DecryptStringDefault(File.ReadAllText(path)))));
    }

    /// <summary>
    /// Writes the files of one restaurant and returns the manifest entry that lists them. Both
    /// restaurants get the same contents; only the id in paths and names differs.
    /// </summary>
    RemoteFileSystem.InBuildRestaurantMeta Write(int id)
    {
        List<ResourceFilesData> list = [];
        List<ItemComponent> items = [];
        // Sections start with "# ". The first line of a section is the item's name and its JSON,
        // and the lines after it are one component each.
        foreach (var section in Expand(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Kitchens/burgers.txt"))).Split("# ",
            StringSplitOptions.RemoveEmptyEntries))
        {
            // Cuts each line at its first brace only, so later braces stay in the JSON. The cut
            // drops that brace, which is why "{" is put back below: 'Grill {"a":1}' becomes 'Grill
            // ' and '"a":1}'.
            var lines = section.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split(['{'], 2)).ToArray();
            var entry = Json.Read<ResourceFilesData>("{" + lines[0][1])!;
            entry.uniqueItemName = lines[0][0].Trim();
            list.Add(entry);
            // types and datas run in parallel: the type at an index belongs to the JSON at the
            // same index. A line without a brace has no second half and throws here.
            var data = new ComponentData { types = [.. lines.Skip(1).Select(line => line[0].Trim(' ', ':'))],
                datas = [.. lines.Skip(1).Select(line => "{" + line[1])] };
            items.Add(new() { item = entry.uniqueItemName, data = Json.Write(data) });
        }
        // The keys serve twice, as file names on disk and as names in the manifest, so a file
        // added here is listed without further work.
        var files = new Dictionary<string, string>
        {
            ["Restaurant.json"] = Json.Write(new ResourceFilesDataList { items = list }),
            ["Items.json"] = Json.Write(new ItemsFile { items = [.. items] }),
            ["GameplayConfigs.json"] = """
                {"menuDataStructure":{"items":[{"id":"burger","serveNames":["Burger"]}],"idsList":[{"items":["burger"]}]},
                 "serveItemIngredients":[{"serveItemName":"Burger","upgradeNames":[{"upgradeName":"BunTray","includeInBubbleFilename":true},{"upgradeName":"PattyTray"}]}],
                 "spineTimeScaleItems":[{"itemName":"Grill"}],"spineTimeScaleItems_Endless":[{"itemName":"Grill"}]}
                """,
            ["Timer.json"] = Expand("""{"list":[{"name":"Grill","rects":[R(0,0,64,64),R(0,0,64,64)]}]}"""),
            ["Customers.json"] = Expand("""{"validPositionCount":1,"useNewPos":1,"customerItemDataList_s":[{"name":"Ada","transform":R(0,0,300,620)}]}"""),
            ["upgrade_config.json"] = """
                {"datas":[{"id":1,"configName":"Grill","level":1,"cookTime":8,"burnTime":8,"capacity":1},
                 {"id":1,"configName":"Grill","level":2,"cookTime":4,"burnTime":9,"capacity":2},
                 {"id":2,"configName":"BunTray","level":1,"foodPrice":4},{"id":3,"configName":"PattyTray","level":1,"foodPrice":8}]}
                """,
            ["DataFile.json"] = """
                {"levels":[
                 {"classes":[{"menu":{"itemsDatas":[{"items":[5]}],"idsListDatas":[5]},"gameplay":{"isFinish":1,"winScore":50,"timeBar":100,"timeCusWait":30,"timeInit":3}}]},
                 {"classes":[{"menu":{"itemsDatas":[{"items":[5]}],"idsListDatas":[5]},"gameplay":{"isFinish":1,"timeLevel":30,"timeInit":3}}]}]}
                """,
            ["DataFileEndless.json"] =
                """{"rows":[{"gameplay":{"Level":1,"TimeInitCus":3,"TimeBurn":5,"Goal":100}},{"gameplay":{"Level":2,"TimeInitCus":3,"TimeBurn":3,"Goal":200}}]}""",
            ["DataFileVersion.json"] = """{"dbVersion":"7"}""",
        };
        foreach (var (name, text) in files) Put($"restaurants/{id}/{name}", text);
        // InBuildPath and FileName together must give the path used by Put in the line above, or
        // the manifest would point to nothing.
        return new() { Id = id, Version = 1,
            FileMetas = [.. files.Keys.Select(name => new RemoteFileSystem.InBuildFileMeta { Id = $"Restaurant_{id}/{name}", FileName = name, Version = 1,
                InBuildPath = $"restaurants/{id}", Locate = RemoteFileSystem.FileLocateInDevice.StreamingAsset })] };
    }

    /// <summary>R(x,y,width,height) stands for a rectangle.</summary>
    static string Expand(string text) => Rectangle().Replace(text, match =>
    {
        // Needs four numbers: R(0,0,300,620) becomes the JSON of TestKitchen.At(0, 0, 300, 620),
        // and fewer than four throw.
        var n = match.Groups[1].Value.Split(',').Select(float.Parse).ToArray();
        return Json.Write(TestKitchen.At(n[0], n[1], n[2], n[3]));
    });

    /// <summary>
    /// Takes everything up to the first closing bracket, so the numbers cannot contain brackets
    /// themselves.
    /// </summary>
    [GeneratedRegex(@"R\(([^)]*)\)")]
    private static partial Regex Rectangle();

    void Put(string file, string text)
    {
        // Parsed only to throw on malformed JSON here, where the mistake is, and not later while
        // the game loads.
        using var _ = JsonDocument.Parse(text);
        var path = Path.Combine(content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, EncryptUtils.EncryptStringDefault(text));
    }

    /// <summary>
    /// File.Copy does not overwrite, so copying to the same target twice throws.
    /// </summary>
    void Copy(string from, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, to))!);
        File.Copy(Path.Combine(packed, from), Path.Combine(content, to));
    }

    public void Dispose()
    {
        // The game ends first, so that it no longer uses the folder when that is deleted.
        game.Dispose();
        Directory.Delete(content, true);
    }
}
