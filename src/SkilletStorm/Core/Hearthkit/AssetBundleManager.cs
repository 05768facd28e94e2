/*
 * Opens bundles from files or from the build's content and hands out their assets by name. The
 * synchronous loads go through Open and those with a callback through OpenAsync; both fill
 * loadeds, so a bundle opened by either serves later calls with its key until Unload or Dispose.
 * File openings still under way are kept in opening, where further loads of the same key join
 * them. Dispose raises a counter by which pending loads notice that their result is no longer
 * wanted.
 */
namespace Hearthkit;

/// <summary>
/// A cache of open bundles. It knows each by a key: a path, a file name in the bundle folder,
/// or the path of a bundle in the build; letter case does not matter.
/// </summary>
public sealed class AssetBundleManager : SingletonTiny<AssetBundleManager>
{
    public enum LoadError { None, FileNotFound, LoadBundleFail, AssetNotFound }

    readonly Dictionary<string, Bundle> loadeds = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Task<Bundle?>> opening = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Counts the disposals: a load that began before one ends without a word.</summary>
    int disposals;

    public static string GetDir(bool withSeparator = false) =>
        Utilities.GetProjectPath(true) + Utilities.ASSET_BUNDLE_FOLDER_NAME + (withSeparator ? Path.DirectorySeparatorChar : "");

    public bool LoadBundle(string key)
    {
        if (Open(key, out var error) != null) return true;
        // Only a missing bundle is logged here. One that was found but did not open gives false,
        // without a message from this method.
        if (error == LoadError.FileNotFound) StageLog.Error($"Filepath not existed: {key}");
        return false;
    }

    /// <summary>An asset of another kind gives null without an error.</summary>
    public T? LoadAsset<T>(string key, string assetName, out LoadError error) where T : class
    {
        if (Open(key, out error) is not { } bundle) return null;
        // Judged by the name alone, so the error stays None when the name exists but the asset is
        // not a T.
        if (!bundle.Names.Contains(assetName)) error = LoadError.AssetNotFound;
        return bundle.Get<T>(assetName);
    }

    public Node? LoadGameObject(string key, string assetName, out LoadError error) => LoadAsset<Node>(key, assetName, out error);
    public Atlas? LoadSpriteAtlas(string key, string assetName, out LoadError error) => LoadAsset<Atlas>(key, assetName, out error);

    /// <summary>Answers once, in a later frame, with null when there is no such asset.</summary>
    public async void LoadAssetAsync<T>(string key, string assetName, Action<T?>? onDone) where T : class
    {
        // Taken before the first await, so that a Dispose during any of the waits below is
        // noticed. In that case onDone is not called, not even with null.
        var began = disposals;
        await Task.Yield();
        var bundle = began == disposals ? await OpenAsync(key) : null;
        var asset = bundle == null ? null : await bundle.GetAsync<T>(assetName);
        if (began == disposals) onDone?.Invoke(asset);
    }

    public void LoadGameObjectAsync(string key, string assetName, Action<Node?>? onDone) => LoadAssetAsync(key, assetName, onDone);
    public void LoadSpriteAtlasAsync(string key, string assetName, Action<Atlas?>? onDone) => LoadAssetAsync(key, assetName, onDone);

    public IReadOnlyList<string>? GetAllAssetNames(string key)
    {
        if (loadeds.TryGetValue(key, out var bundle)) return bundle.Names;
        StageLog.Error(Utilities.CreateLogContent("GetAllAssetNames", "Bundle not loaded!", key));
        return null;
    }

    public void Unload(string key, bool unloadAllLoadedObjects)
    {
        if (loadeds.Remove(key, out var bundle)) bundle.Close(unloadAllLoadedObjects);
    }

    /// <summary>Closes every bundle there is, whoever opened it.</summary>
    public void Dispose(bool unloadAllObjects)
    {
        // Must change before pending loads go on, since they compare it with the value they noted.
        // Clearing opening as well makes a later load start a new task instead of joining one from
        // before the disposal.
        disposals++;
        loadeds.Clear();
        opening.Clear();
        Bundle.CloseAll(unloadAllObjects);
    }

    /// <summary>
    /// The key is tried as a path first and then as a name in the bundle folder, so an existing
    /// path wins over a bundle of the same name there.
    /// </summary>
    static string? FindFile(string key) => File.Exists(key) ? key : File.Exists(GetDir(true) + key) ? GetDir(true) + key : null;

    Bundle? Open(string key, out LoadError error)
    {
        error = LoadError.None;
        if (loadeds.TryGetValue(key, out var bundle)) return bundle;
        var file = FindFile(key);
        // The build is asked only when there is no file, so a file takes precedence over built
        // content with the same key.
        var built = file == null ? Content.Get<byte[]>(key) : null;
        bundle = file != null ? Bundle.Open(file) : built != null ? Bundle.Open(built) : null;
        // Only successes are stored, so a failed key is tried afresh at the next call.
        if (bundle != null) loadeds[key] = bundle;
        else error = file == null && built == null ? LoadError.FileNotFound : LoadError.LoadBundleFail;
        return bundle;
    }

    async Task<Bundle?> OpenAsync(string key)
    {
        if (loadeds.TryGetValue(key, out var open)) return open;
        if (FindFile(key) is not { } file)
        {
            // Without a file only built content is left, and Open reads that at once, with no task
            // to share.
            if (Open(key, out _) is { } built) return built;
            StageLog.Error($"Filepath not existed at LoadAssetAsync! {key}");
            return null;
        }
        if (!opening.TryGetValue(key, out var task)) opening[key] = task = Bundle.OpenAsync(file);
        var began = disposals;
        var bundle = await task;
        // The tables were cleared while this load waited, so the bundle must not enter them again.
        // It is closed here because loadeds does not hold it.
        if (began != disposals)
        {
            bundle?.Close();
            return null;
        }
        // Each load that joined the task comes through here. Repeating the removal and storing the
        // same bundle again changes nothing.
        opening.Remove(key);
        if (bundle != null) loadeds[key] = bundle;
        else StageLog.Error($"Load bundle fail at LoadAssetAsync! {file}");
        return bundle;
    }
}
