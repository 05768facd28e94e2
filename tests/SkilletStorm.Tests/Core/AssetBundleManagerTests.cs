/*
 * Checks how AssetBundleManager loads, reports faults and unloads, with bundles written into its
 * own folder. The constructor runs before each test and makes "food", a zip with two texts, and
 * "broken", which is no zip. The stage is made before the manager's instance and folder are asked
 * for, and is closed after each test.
 */
using System.IO.Compression;
using Hearthkit;
using LoadError = Hearthkit.AssetBundleManager.LoadError;

namespace SkilletStorm.Tests.Core;

public sealed class AssetBundleManagerTests : IDisposable
{
    readonly TestStage stage = new();
    readonly AssetBundleManager bundles = AssetBundleManager.Instance;

    public AssetBundleManagerTests()
    {
        Directory.CreateDirectory(AssetBundleManager.GetDir());
        using var zip = ZipFile.Open(AssetBundleManager.GetDir(true) + "food", ZipArchiveMode.Create);
        foreach (var (name, text) in new[] { ("bundle.json", """{"format":1,"name":"food"}"""), ("soup.txt", "hot"), ("ice.txt", "cold") })
        {
            // The writer has to be closed within the loop, because a zip that is being created
            // allows only one open entry at a time.
            using var writer = new StreamWriter(zip.CreateEntry(name).Open());
            writer.Write(text);
        }
        File.WriteAllText(AssetBundleManager.GetDir(true) + "broken", "no bundle");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Everyone_who_waits_for_a_bundle_gets_the_asset_that_he_asked_for()
    {
        var got = new List<string?>();
        stage.ExpectsErrors = true;
        foreach (var (key, name) in new[] { ("food", "soup"), ("food", "ice"), ("food", "bread"), ("broken", "x"), ("nowhere", "x") })
            bundles.LoadAssetAsync<string>(key, name, text => got.Add($"{name} {text}"));
        // No answer may come within the call itself, not even for a bundle that does not exist.
        Assert.Empty(got);
        stage.Until(() =>
        {
            Thread.Sleep(1);    // files are read in true time
            return got.Count == 5;
        });
        // The answers are sorted because their order is not fixed. A missing asset arrives as
        // null, which leaves only the name and a space: "bread ".
        Assert.Equal(["bread ", "ice cold", "soup hot", "x ", "x "], got.Order());
    }

    [Fact]
    public void Who_waits_hears_nothing_after_all_was_closed()
    {
        // The answer would fail the test, so the second that passes after Dispose has to stay
        // silent.
        bundles.LoadAssetAsync<string>("food", "soup", _ => Assert.Fail("answered"));
        bundles.Dispose(true);
        stage.Advance(1);
        stage.ExpectsErrors = true;
        Assert.Null(bundles.GetAllAssetNames("food"));
    }

    [Fact]
    public void A_bundle_is_opened_once_and_faults_are_told_apart()
    {
        Assert.Equal("hot", bundles.LoadAsset<string>("food", "soup", out var error));
        // With the file gone, the next asset can only come from the bundle that is already open.
        File.Delete(AssetBundleManager.GetDir(true) + "food");
        // The key is in capitals, so case must not matter. The items of a tuple are worked out
        // from left to right, so error is read after the call has set it.
        Assert.Equal(("cold", LoadError.None), (bundles.LoadAsset<string>("FOOD", "ice", out error), error));
        // Asking for a text as a game object gives null, but counts as no error.
        Assert.Equal((null, LoadError.None), (bundles.LoadGameObject("food", "ice", out error), error));
        Assert.Equal((null, LoadError.AssetNotFound), (bundles.LoadAsset<string>("food", "bread", out error), error));
        Assert.Equal((null, LoadError.LoadBundleFail), (bundles.LoadAsset<string>("broken", "x", out error), error));
        // After unloading, the manager has to go to the file again. It was deleted above, hence
        // FileNotFound and not LoadBundleFail.
        bundles.Unload("Food", false);
        Assert.Equal((null, LoadError.FileNotFound), (bundles.LoadAsset<string>("food", "soup", out error), error));
    }
}
