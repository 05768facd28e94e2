/*
 * Finds the file of a bundle and takes assets out of it, at once or over frames. PathOf decides
 * where a bundle lies, and its null means that there is none, upon which Take turns to the build's
 * own content. The Async methods work on a bundle that the caller has opened and must keep open
 * until they answer.
 */
using System.Collections;

namespace SkilletStorm;

// Taking assets out of bundles.
public sealed partial class AssetBundleLoader
{
    /// <summary>
    /// Real seconds between taking all assets of a bundle and handing them over.
    /// </summary>
    const float AllAssetsSeconds = 0.2f;

    /// <summary>The bundle stays open.</summary>
    public T? LoadAssetFromBundle<T>(string fileId, string assetName) where T : class =>
        PathOf(fileId) is { } path ? LoadAssetBundleSync(path)?.Get<T>(assetName) : null;

    public void LoadAssetFromBundleAsync<T>(Bundle bundle, string assetName, Action<T?>? complete) where T : class => Run(TakeOne(bundle, assetName, complete));

    static IEnumerator TakeOne<T>(Bundle bundle, string assetName, Action<T?>? complete) where T : class
    {
        var taking = bundle.GetAsync<T>(assetName);
        yield return taking;
        if (taking.Result == null) StageLog.Warning($"The bundle {bundle.Name} has no {typeof(T).Name} \"{assetName}\"");
        // Also answers with null when the asset is missing, so whoever waits is not left waiting.
        complete?.Invoke(taking.Result);
    }

    public void LoadAllAssetsFromBundleAsync<T>(Bundle bundle, Action<T[]?> complete) where T : class => Run(TakeAll(bundle, complete));

    static IEnumerator TakeAll<T>(Bundle bundle, Action<T[]?> complete) where T : class
    {
        yield return null;
        var assets = bundle.GetAll<T>();
        yield return Wait.RealSeconds(AllAssetsSeconds);
        if (assets.Length == 0) StageLog.Warning($"The bundle {bundle.Name} has no {typeof(T).Name}");
        // An empty result becomes null, so callers must expect null and not an empty array.
        complete(assets.Length == 0 ? null : assets);
    }

    public bool HasBundle(string fileId) => PathOf(fileId) != null;

    /// <summary>The newest copy of a bundle: that which the file service knows, else the one of that name in the build.</summary>
    public string? PathOf(string? fileId)
    {
        if (string.IsNullOrEmpty(fileId)) return null;
        if (fileService.GetFilePath(fileId) is { } path) return path;
        // In the build all bundles lie in one folder, so just the last segment of the id counts.
        var built = Path.Combine(Files.Build, "bundles", PopupManager.LastSegment(fileId));
        return File.Exists(built) ? built : null;
    }

    /// <summary>An asset of the table, at once: out of its bundle, else from the build.</summary>
    T? Take<T>(AssetModel model) where T : class
    {
        if (string.IsNullOrEmpty(model.bundle_name)) return null;
        T? asset = null;
        if (PathOf(model.GetFileId()) is { } path)
        {
            // A cached bundle is borrowed and stays open. Only one opened here is closed below,
            // since closing a borrowed one would leave a closed bundle in the cache.
            Bundle? open = TryGetBundleFromCached(path), opened = open == null ? Bundle.Open(path) : null;
            asset = (open ?? opened)?.Get<T>(model.bundle_name);
            opened?.Close();
        }
        // Reached without a path, with a file that does not open, and with a bundle that lacks the
        // asset: all three fall back to the build.
        return asset ?? Content.Get<T>(model.bundle_name);
    }
}
