/*
 * Checks how bundles, templates, sprites and cached files are found, read and shared. The
 * constructor puts the loader and the managers on a stage and sets an empty bundle list; a test
 * that needs entries passes its own to GetListUIModel. Bundle files are answered through callbacks
 * in later frames, so those tests collect the answers and wait with Until. Templates of the build
 * and shared sprites are checked right after the call, without waiting.
 */
namespace SkilletStorm.Tests.Popups;

public sealed class BundleTests : IDisposable
{
    readonly TestStage stage = new(content: Content.FindFolder(), game: typeof(PopupManager).Assembly);
    readonly AssetBundleLoader loader;
    readonly string common = Path.Combine(Files.Build, "bundles", "commonAtlas");

    public BundleTests()
    {
        new Node("DataManager").Add<DataManager>();
        new Node("AudioManager").Add<AudioManager>();
        loader = new Node("AssetBundleLoader").Add<AssetBundleLoader>();
        AssetBundleSupport.GetListUIModel([]);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Files are read beside the frames, which take no time here.</summary>
    void Until(Func<bool> done) => stage.Until(() =>
    {
        // Gives the reading real time to get on, as stage frames would otherwise rush by before a
        // file is there.
        Thread.Sleep(1);
        return done();
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_file_that_several_want_is_opened_once_and_given_to_all(bool notCached)
    {
        List<(string Who, Bundle? Bundle)> got = [];
        loader.LoadAssetBundleAsync(common, bundle => got.Add(("first", bundle)), notCached);
        // This request comes before the first is answered, so both wait for one reading; the
        // waiting callers are answered last come, first served.
        loader.LoadAssetBundleAsync(common, bundle => got.Add(("second", bundle)), notCached);
        Until(() => got.Count == 2);
        Assert.Equal(["second", "first"], got.Select(g => g.Who));
        Assert.NotNull(got[0].Bundle);
        Assert.Same(got[0].Bundle, got[1].Bundle);
        // With notCached the bundle reaches both callers but is not kept by the loader. The load
        // below must be answered in either case.
        Assert.Equal(!notCached, loader.TryGetBundleFromCached(common) != null);
        var isAnswered = false;
        loader.LoadAssetBundleAsync(common, _ => isAnswered = true, false);
        Until(() => isAnswered);
    }

    [Fact]
    public void Files_that_are_missing_answer_with_nothing()
    {
        List<Bundle?> got = [];
        loader.LoadAssetBundleAsync(common + "x", got.Add, false);
        loader.LoadAssetBundleAsync(common + "x", got.Add, false);
        loader.LoadAssetBundleAsync("", got.Add, false);
        // Two requests for one missing file and one for an empty path make three answers; a lost
        // one would keep the wait from ending.
        Until(() => got.Count == 3);
        Assert.All(got, Assert.Null);
        Assert.Null(loader.LoadAssetBundleSync(common + "x"));
    }

    [Fact]
    public void Templates_of_the_build_need_no_entry_and_unknown_ones_call_nobody()
    {
        List<Node?> got = [];
        loader.LoadUIBundle("Prefabs/UI/Map/UIMsgBox", got.Add);
        loader.LoadUIBundle("Prefabs/UI/Map/UIUnknown", got.Add);
        Assert.False(AssetBundleSupport.CheckBundleIsReading("Prefabs/UI/Map/UIUnknown"));
        // The bundle list is empty, so UIMsgBox comes from the build. The unknown name adds
        // nothing to the list, not even a null, and is not left marked as being read.
        Assert.Equal("UIMsgBox", Assert.Single(got)?.Name);
    }

    [Fact]
    public void Shared_sprites_come_within_the_call()
    {
        Sprite? coin = null, unknown = null;
        ResourceManager.LoadIconCoin(3, sprite => coin = sprite);
        ResourceManager.LoadSpriteFromCommonAtlas("nothing", sprite => unknown = sprite);
        Assert.NotNull(coin);
        Assert.Null(unknown);
        // An unknown pack still gets a sprite, unlike the unknown atlas name above.
        Assert.NotNull(ResourceManager.LoadStarterPackSprite("no such pack"));
    }

    [Fact]
    public void What_is_common_is_read_once_and_kept()
    {
        var isDone = false;
        loader.LoadAllAssetCommon(() => isDone = true);
        Assert.True(isDone && loader.isLoaded); // nothing is listed
        AssetBundleSupport.GetListUIModel(new()
        {
            ["atlas_bundle"] = [new() { key_bundle = "commonAtlas", bundle_name = "commonAtlas", download_path = "commonAtlas", type = BundleType.Common }],
            ["ui_bundle"] = [new() { key_bundle = "UIMsgBox", bundle_name = "Prefabs/UI/Map/UIMsgBox", type = BundleType.Common },
                new() { key_bundle = "x", bundle_name = "x", type = BundleType.Common }],
            ["sound_bundle"] = [new() { key_bundle = "sounds", bundle_name = "sounds", download_path = "sounds", type = BundleType.Common },
                new() { bundle_name = "sounds7", id_res = 7 }],
        });
        // The first call has already set this to true, and without the reset the wait below would
        // end at once.
        isDone = false;
        loader.LoadAllAssetCommon(() => isDone = true);
        Until(() => isDone);
        Assert.NotNull(loader.LoadAtlasBundleRunTime("commonAtlas", ""));
        // The folder is made up: the template is found by the last part of the path.
        Assert.NotNull(loader.LoadUIBundleRuntime("any/UIMsgBox"));
        Assert.Contains("Open_Popup", AudioManager.Instance.list_clip_basic.Keys);

        List<string> answers = [];
        loader.LoadAudioBundleGamePlay(7, () => answers.Add("7"), null);
        // Restaurant 7 is listed and 8 is not, so one call ends in its first callback and the
        // other in its second. The opposite callback is null, so a wrong outcome would leave the
        // list short.
        loader.LoadAudioBundleGamePlay(8, null, () => answers.Add("no 8"));
        Until(() => answers.Count == 2);
    }

    /// <summary>
    /// An id_res of -1 gives the last part of the path, and a restaurant's id gives the last two,
    /// as in b/c. A lone c has no folder to go with id 3, so the result is null.
    /// </summary>
    [Theory]
    [InlineData("a/b/c", -1, "c")]
    [InlineData("a/b/c", 3, "b/c")]
    [InlineData("c", 3, null)]
    [InlineData(null, -1, null)]
    public void Bundles_are_known_by_the_end_of_their_path(string? path, int restaurant, string? expected) =>
        Assert.Equal(expected, new AssetModel { download_path = path, id_res = restaurant }.GetFileId());

    [Fact]
    public void Cached_files_go_after_four_days_and_stay_in_the_data_folder()
    {
        IOUtils.SaveCache(IOUtils.USER_PROFILE_AVATAR, "me.png", [1, 2, 3]);
        var file = Path.Combine(IOUtils.USER_PROFILE_AVATAR, "me.png");
        Assert.Equal([1, 2, 3], IOUtils.LoadCache(file));
        // The order counts: the file has to outlast 3.9 days before the step to 4.1 days deletes
        // it.
        foreach (var (days, stays) in (ReadOnlySpan<(double, bool)>)[(3.9, true), (4.1, false)])
        {
            stage.Now = DateTime.UtcNow.AddDays(days);
            stage.Step();
            IOUtils.ClearCacheFiles(IOUtils.USER_PROFILE_AVATAR);
            Assert.Equal(stays, File.Exists(file));
        }
        // Both the path that climbs out with ../ and the parent of the data folder itself must be
        // refused with an exception.
        Assert.Throws<UnauthorizedAccessException>(() => IOUtils.SaveCache(IOUtils.USER_PROFILE_AVATAR, "../../outside.png", [1]));
        Assert.Throws<UnauthorizedAccessException>(() => IOUtils.DeleteFolder(Path.GetDirectoryName(stage.DataFolder)!));
    }
}
