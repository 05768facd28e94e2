/*
 * Opens bundle files and keeps them by path until ReleaseCachedBundle closes them. An asynchronous
 * request looks into the cache first, then joins an opening already under way or starts one, and
 * FinishLoadBundle or AnswerWaiting answers those who joined. GetMyAssetBundle and its web
 * counterpart go round the cache and leave closing to the receiver. The two dictionaries carry the
 * state: an open bundle is in the first, a path being opened asynchronously in the second.
 */
using System.Collections;
using RemoteFileSystem;

namespace SkilletStorm;

/// <summary>
/// Opens bundles, each file once: whoever asks for one that is being opened waits for it. Most answers come within the call, those of
/// the Async operations over frames.
/// </summary>
public sealed partial class AssetBundleLoader : SingletonPersistent<AssetBundleLoader>
{
    readonly Dictionary<string, Bundle> cachedBundle = [];
    /// <summary>
    /// A path is a key here while its file is being opened; the list holds those who asked after
    /// the first.
    /// </summary>
    readonly Dictionary<string, List<Action<Bundle?>>> loadingBundle = [];
    FileService fileService = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        fileService = Cores.ServiceContainer.Instance.FileService;
    }

    /// <summary>Answers null when the file does not open.</summary>
    public void LoadAssetBundleAsync(string? pathAsset, Action<Bundle?> complete, bool notCached) =>
        Run(EnLoadAssetBundleAsync(pathAsset, complete, notCached));

    IEnumerator EnLoadAssetBundleAsync(string? pathAsset, Action<Bundle?> complete, bool notCached)
    {
        if (TryGetBundleFromCached(pathAsset) is { } cached)
        {
            complete(cached);
            yield break;
        }
        if (string.IsNullOrEmpty(pathAsset))
        {
            complete(null);
            yield break;
        }
        // For the first request this goes on, and its own callback is called at the end; a later
        // one stops here and is answered from the list.
        if (!TryAddLoadingBundle(pathAsset, complete)) yield break;
        var opening = Bundle.OpenAsync(pathAsset);
        yield return opening;
        yield return null;
        var bundle = opening.Result;
        // Both branches must clear the waiting list, or later requests for this path would join an
        // opening that has ended. The flag of the first request decides about caching for those
        // who joined too.
        if (notCached) AnswerWaiting(pathAsset, bundle);
        else FinishLoadBundle(pathAsset, bundle);
        yield return null;
        if (bundle == null) StageLog.Warning($"The bundle {pathAsset} does not open");
        complete(bundle);
    }

    public Bundle? LoadAssetBundleSync(string? pathAsset)
    {
        if (TryGetBundleFromCached(pathAsset) is { } cached) return cached;
        if (string.IsNullOrEmpty(pathAsset)) return null;
        var bundle = Bundle.Open(pathAsset);
        // Also answers asynchronous requests that wait for the same path. A null bundle is passed
        // on to them but not cached, so the next call tries again.
        FinishLoadBundle(pathAsset, bundle);
        return bundle;
    }

    /// <summary>Opens a file outside the cache; the bundle belongs to the caller.</summary>
    public void GetMyAssetBundle(string? pathAsset, Action<Bundle> returnAssetBundle, Action? onComplete, Action? onError)
    {
        // On failure only onError is called; on success the bundle is handed over before
        // onComplete.
        if (string.IsNullOrEmpty(pathAsset) || Bundle.Open(pathAsset) is not { } bundle)
        {
            onError?.Invoke();
            return;
        }
        returnAssetBundle(bundle);
        onComplete?.Invoke();
    }

    public void OnGetAssetBundle(string? pathAsset, Action<Bundle> returnAssetBundle, Action? onComplete, Action? onError) =>
        GetMyAssetBundle(pathAsset, returnAssetBundle, onComplete, onError);

    /// <summary>The same for an address on the web.</summary>
    public IEnumerator GetMyAssetBundle1(string pathAsset, Action<Bundle> returnAssetBundle, Action? onComplete, Action? onError)
    {
        yield return Wait.EndOfFrame;
        using var call = WebCall.Get(pathAsset).Send();
        yield return call;
        // The error is checked first, so the bytes of a failed call are not opened.
        if (call.Error != null || Bundle.Open(call.Bytes) is not { } bundle)
        {
            onError?.Invoke();
            yield break;
        }
        returnAssetBundle(bundle);
        onComplete?.Invoke();
    }

    public Bundle? TryGetBundleFromCached(string? pathAsset)
    {
        if (!string.IsNullOrEmpty(pathAsset)) return cachedBundle.GetValueOrDefault(pathAsset);
        DebugUtils.LogError("TryGetBundleFromCached pathAsset is null or empty");
        return null;
    }

    /// <summary>True for the first who asks: it opens the file. The others wait.</summary>
    public bool TryAddLoadingBundle(string? pathAsset, Action<Bundle?> complete)
    {
        if (string.IsNullOrEmpty(pathAsset)) return false;
        // The first callback is not stored, so whoever gets true must answer it and later call
        // AnswerWaiting. If A, B and C ask for one path, A opens it while B and C are listed.
        if (loadingBundle.TryAdd(pathAsset, [])) return true;
        loadingBundle[pathAsset].Add(complete);
        return false;
    }

    /// <summary>
    /// False for a null bundle and for a path already cached, whose earlier bundle stays.
    /// </summary>
    public bool TryAddBundleToCached(string pathAsset, Bundle? bundle) => bundle != null && cachedBundle.TryAdd(pathAsset, bundle);

    public void FinishLoadBundle(string pathAsset, Bundle? bundle)
    {
        // Cached before the answers go out, so a callback that asks for the same path again finds
        // it.
        TryAddBundleToCached(pathAsset, bundle);
        AnswerWaiting(pathAsset, bundle);
    }

    void AnswerWaiting(string pathAsset, Bundle? bundle)
    {
        // The list is taken out before the calls: a callback that asks for this path again then
        // cannot add to the list while it is being looped over.
        if (!loadingBundle.Remove(pathAsset, out var waiting)) return;
        foreach (var complete in waiting) complete(bundle);
    }

    /// <summary>Lets go of all open files. What was taken out of them stays.</summary>
    public void ReleaseCachedBundle()
    {
        // The cache is emptied before the bundles close, so a closed one cannot be found in it.
        Bundle[] bundles = [.. cachedBundle.Values];
        cachedBundle.Clear();
        foreach (var bundle in bundles) NewUnloadAssetBundle(bundle);
    }

    public void NewUnloadAssetBundle(Bundle? bundle) => bundle?.Close();

    public IEnumerator UnloadAssetBundle(Bundle? bundle)
    {
        // Leaves the receiver the rest of the frame to take what it needs.
        yield return Wait.EndOfFrame;
        NewUnloadAssetBundle(bundle);
    }
}
