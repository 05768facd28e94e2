/*
 * Reads the shared map, sounds, screens and atlases into the lists that outlive their bundles.
 * LoadAll starts its tasks together and counts their answers; the last one sets isLoaded, closes
 * the cached bundles and calls back. Each task in turn counts its models through ReadList. The
 * scheme rests on every reader answering exactly once, also when it finds nothing, since a missing
 * answer would hold up the whole load.
 */
using System.Collections;

namespace SkilletStorm;

// What every scene needs is read at the start, over frames, and kept.
public sealed partial class AssetBundleLoader
{
    /// <summary>The common things have been read once.</summary>
    public bool isLoaded { get; private set; }

    public void LoadAllAssetCommon(Action? complete) => LoadAll(complete, LoadListBgMapCommon, LoadListAudioCommon, LoadListUiCommon, LoadListAtlasCommon);

    /// <summary>After a download: only what may have changed with it.</summary>
    public void LoadAllAssetCommonWhenNewData(Action? complete) => LoadAll(complete, LoadListBgMapCommon, LoadListAudioCommon);

    void LoadAll(Action? complete, params Action<Action>[] tasks)
    {
        var done = 0;
        // The tasks share one counter, so their order of finishing does not matter: with four
        // tasks WaitLoad gets 1, 2, 3 and 4, and acts on the 4.
        foreach (var task in tasks) task(() => WaitLoad(++done, tasks.Length, complete));
    }

    public void WaitLoad(int current, int taskCount, Action? complete)
    {
        if (current != taskCount) return;
        isLoaded = true;
        // Waits for the last task, because closing earlier could take a bundle from a task that
        // still reads it.
        ReleaseCachedBundle();
        complete?.Invoke();
    }

    public void LoadListBgMapCommon(Action complete)
    {
        if (AssetBundleSupport.mapCommon is { } model) ReadSingleBundleMapInList(PathOf(model.GetFileId()), model, complete);
        else complete();
    }

    /// <summary>
    /// The path from ReadList is ignored, as LoadSounds finds it itself. Whether the bundle opened
    /// is dropped too, so a failure still counts as done.
    /// </summary>
    public void LoadListAudioCommon(Action complete) =>
        ReadList(AssetBundleSupport.audioCommon, (_, model, done) => Run(LoadSounds(model, AudioManager.Instance.list_clip_basic, _ => done())), complete);

    public void LoadListUiCommon(Action complete) => ReadList(AssetBundleSupport.uiCommon, ReadSingleBundleUiInList, complete);

    public void LoadListAtlasCommon(Action complete) => ReadList(AssetBundleSupport.atlasCommon, ReadSingleBundleAtlasInList, complete);

    void ReadList(List<AssetModel> models, Action<string?, AssetModel, Action> read, Action complete)
    {
        // Counted before the first read starts, so an answer that comes within the call cannot
        // reach zero too early.
        var left = models.Count;
        if (left == 0)
        {
            // With no models no reader would ever answer, so the empty list answers for itself.
            complete();
            return;
        }
        // Loops over a copy, so a callback may change the list meanwhile.
        foreach (var model in models.ToArray())
            read(PathOf(model.GetFileId()), model, () =>
            {
                if (--left == 0) complete();
            });
    }

    public void ReadSingleBundleMapInList(string? bundlePath, AssetModel model, Action complete) =>
        Run(ReadSingle(bundlePath, model, AssetBundleSupport.ListBundleMap, complete));

    public void ReadSingleBundleUiInList(string? bundlePath, AssetModel model, Action complete) =>
        Run(ReadSingle(bundlePath, model, AssetBundleSupport.ListBundleUI, complete));

    public void ReadSingleBundleAtlasInList(string? bundlePath, AssetModel model, Action complete) =>
        Run(ReadSingle(bundlePath, model, AssetBundleSupport.ListBundleAtlas, complete));

    /// <summary>What fails is left out; the others still come.</summary>
    IEnumerator ReadSingle<T>(string? bundlePath, AssetModel model, Dictionary<string, T> kept, Action complete) where T : class
    {
        string key = model.key_bundle ?? "", name = model.bundle_name ?? "";
        // A key that is already kept is not read again, which makes a second load cheap.
        if (!kept.ContainsKey(key))
        {
            T? asset = null;
            var isDone = false;
            if (bundlePath == null)
            {
                yield return null;
                asset = Content.Get<T>(name);
            }
            else
            {
                LoadAssetBundleAsync(bundlePath, bundle =>
                {
                    // A bundle that does not open ends the wait with no asset; otherwise the loop
                    // below would go on until the asset is taken or found missing.
                    if (bundle == null) isDone = true;
                    else
                        LoadAssetFromBundleAsync<T>(bundle, name, taken => (asset, isDone) = (taken, true));
                }, false);
                while (!isDone) yield return null;
            }
            // Another read may have filled the key during the wait; the first asset then stays.
            if (asset != null) kept.TryAdd(key, asset);
        }
        complete();
    }

    /// <summary>The shared pictures, which stay open. Without them the game goes on.</summary>
    public void LoadCommonImage(Action? complete) =>
        LoadAssetBundleAsync(PathOf("common_image"), bundle =>
        {
            // A failure is reported, but complete runs either way. The bundle is asked for as
            // notCached, so this call does not put it into cachedBundle, where ReleaseCachedBundle
            // would close it.
            if (bundle == null) GameAnalyticManager.TrackEvent("LoadCommonImage_Error");
            complete?.Invoke();
        }, true);
}
