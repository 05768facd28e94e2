using System.Collections;
using Gameplay;

namespace SkilletStorm;

// The kinds of things that lie in bundles, each with its own key and life span.
public sealed partial class AssetBundleLoader
{
    /// <summary>
    /// The template of a screen, by its path. Those of the build are found without an entry in the bundle table. A name that neither
    /// knows calls nobody back.
    /// </summary>
    public void LoadUIBundle(string? uiName, Action<Node?> onloaded)
    {
        if (string.IsNullOrEmpty(uiName))
        {
            onloaded(null);
            return;
        }
        var key = PopupManager.LastSegment(uiName);
        if (!AssetBundleSupport.ListBundleUI.TryGetValue(key, out var template))
        {
            if (AssetBundleSupport.CheckBundleIsReading(uiName)) return;
            AssetBundleSupport.AddBundleLoading(uiName);
            var model = AssetBundleSupport.GetAssetModelUI(key);
            template = (model == null ? null : Take<Node>(model)) ?? Content.Get<Node>(uiName);
            AssetBundleSupport.RemoveBundleLoading(uiName);
            if (template == null) StageLog.Warning($"There is no template \"{uiName}\"");
            if (template == null && model == null) return;
            if (template != null && model?.type == BundleType.Common) AssetBundleSupport.ListBundleUI[key] = template;
        }
        onloaded(template);
    }

    /// <summary>Only what is in memory.</summary>
    public Node? LoadUIBundleRuntime(string uiName) => AssetBundleSupport.ListBundleUI.GetValueOrDefault(PopupManager.LastSegment(uiName));

    /// <summary>Answers within the call. An unknown atlas calls nobody back.</summary>
    public void LoadAtlasBundle(string atlasName, string keyDefine, Action<Atlas?>? onLoaded)
    {
        if (!AssetBundleSupport.ListBundleAtlas.TryGetValue(atlasName, out var atlas))
        {
            var model = AssetBundleSupport.ListAtlasModel.Find(model => model.key_bundle == atlasName);
            atlas = model == null ? Content.Get<Atlas>(atlasName) : Take<Atlas>(model);
            if (atlas == null)
            {
                StageLog.Warning($"There is no atlas \"{atlasName}\"");
                return;
            }
            AssetBundleSupport.ListBundleAtlas[atlasName] = atlas;
        }
        onLoaded?.Invoke(atlas);
    }

    public Atlas? LoadAtlasBundleRunTime(string atlasName, string keyDefine) => AssetBundleSupport.ListBundleAtlas.GetValueOrDefault(atlasName);

    /// <summary>The background of a restaurant on the map. While it is being made, a second request is turned away.</summary>
    public void LoadBundleBgMap(int mapId, bool forceClear, Action<Node> onloaded)
    {
        var model = AssetBundleSupport.ListBgMapModel.Find(model => model.id_res == mapId);
        if (model?.key_bundle == null || AssetBundleSupport.CheckMapLoading(mapId)) return;
        AssetBundleSupport.AddBundleMapLoading(mapId);
        try
        {
            if (forceClear || !AssetBundleSupport.ListBundleMap.TryGetValue(model.key_bundle, out var map))
            {
                map = Take<Node>(model);
                if (map != null) AssetBundleSupport.ListBundleMap.TryAdd(model.key_bundle, map);
            }
            if (map != null) onloaded(map);
            else StageLog.Warning($"There is no map background \"{model.bundle_name}\"");
        }
        finally
        {
            AssetBundleSupport.RemoveMapLoading(mapId);
        }
    }

    /// <summary>Forgets the backgrounds of all restaurants but one; -1 stands for the current one.</summary>
    public void RemoveCacheMap(int current_map)
    {
        if (current_map == -1) current_map = GameplayManager.CurrentRestaurant;
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
            if (restaurant != current_map) AssetBundleSupport.ListBundleMap.Remove("PrefabMap" + restaurant);
    }

    /// <summary>The sounds of a restaurant. Those of one restaurant are kept at a time.</summary>
    public void LoadAudioBundleGamePlay(int rest_id, Action? onLoaded, Action? onFail)
    {
        var audio = AudioManager.Instance;
        if (audio.Cache_RestID != rest_id)
        {
            audio.list_clip_game_play.Clear();
            audio.Cache_RestID = rest_id;
        }
        if (audio.list_clip_game_play.Count > 0)
        {
            onLoaded?.Invoke();
            return;
        }
        if (AssetBundleSupport.ListAudioModel.Find(model => model.id_res == rest_id) is not { } model)
        {
            StageLog.Warning($"Restaurant {rest_id} has no entry for its sounds");
            onFail?.Invoke();
            return;
        }
        Run(LoadSounds(model, audio.list_clip_game_play, isOpened =>
        {
            ReleaseCachedBundle();
            (isOpened ? onLoaded : onFail)?.Invoke();
        }));
    }

    /// <summary>The first sound of a name stays. An entry without a bundle stands for sounds of the build, of which there may be none.</summary>
    IEnumerator LoadSounds(AssetModel model, Dictionary<string, Sound> clips, Action<bool> complete)
    {
        if (PathOf(model.GetFileId()) is not { } path)
        {
            foreach (var name in Content.Names(model.bundle_name ?? ""))
                if (Content.Get<Sound>(name) is { } sound) clips.TryAdd(PopupManager.LastSegment(name), sound);
            yield return null;
            complete(true);
            yield break;
        }
        Bundle? bundle = null;
        var isOpened = false;
        LoadAssetBundleAsync(path, opened => (bundle, isOpened) = (opened, true), false);
        while (!isOpened) yield return null;
        if (bundle != null)
        {
            var isTaken = false;
            LoadAllAssetsFromBundleAsync<Sound>(bundle, sounds =>
            {
                foreach (var sound in sounds ?? []) clips.TryAdd(sound.Name, sound);
                isTaken = true;
            });
            while (!isTaken) yield return null;
        }
        complete(bundle != null);
    }

    /// <summary>A popup or button that the server sent, out of the downloaded file.</summary>
    public void LoadAssetBundleCustom(string pathRead, string fileName, string bundleName, Action<Node> onloaded, Action? onloadFail)
    {
        if (AssetBundleSupport.ListBundleUI.TryGetValue(bundleName, out var template))
        {
            onloaded(template);
            return;
        }
        var path = Files.Inside(Files.Data, Path.Combine(pathRead, fileName));
        if (path != null && Bundle.Open(path) is { } bundle)
        {
            template = bundle.Get<Node>(bundleName);
            bundle.Close();
        }
        if (template == null)
        {
            onloadFail?.Invoke();
            return;
        }
        AssetBundleSupport.ListBundleUI[bundleName] = template;
        onloaded(template);
    }

    /// <summary>Hands over a whole bundle of the atlas list, which closes at the end of the frame.</summary>
    public void LoadCustomBundle(string keyBundle, Action<Bundle> onLoaded, Action? onFail) =>
        OpenForOneFrame(keyBundle, model => PathOf(model.GetFileId()), onLoaded, onFail);

    /// <summary>The same for an event, whose downloaded bundle counts only if it is not older than that of the build.</summary>
    public void LoadBundleEventCL(string keyBundle, Action<Bundle> onLoaded, Action? onFail) =>
        OpenForOneFrame(keyBundle, model => AssetBundleSupport.GetReadPathIgnoreVersion(model, keyBundle), onLoaded, onFail);

    void OpenForOneFrame(string keyBundle, Func<AssetModel, string?> pathOf, Action<Bundle> onLoaded, Action? onFail)
    {
        if (AssetBundleSupport.ListAtlasModel.Find(model => model.key_bundle == keyBundle) is not { } model) return;
        GetMyAssetBundle(pathOf(model), bundle =>
        {
            onLoaded(bundle);
            Run(UnloadAssetBundle(bundle));
        }, null, onFail);
    }
}
