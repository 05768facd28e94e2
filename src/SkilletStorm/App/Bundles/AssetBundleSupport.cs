namespace SkilletStorm;

/// <summary>What the bundle table lists, sorted by use, and what was taken out of the bundles.</summary>
public static partial class AssetBundleSupport
{
    /// <summary>From this version on a shared bundle of the kitchens counts as downloaded.</summary>
    public const int DEFAULT_VERSION = 200010200;

    public static int Build_Version = 14001;

    public static Dictionary<string, List<AssetModel>> dicBundle = [];
    public static List<AssetModel> ListUIModel = [], ListAtlasModel = [], ListBgMapModel = [], ListAudioModel = [];

    /// <summary>The entries that every scene needs.</summary>
    public static List<AssetModel> uiCommon = [], atlasCommon = [], audioCommon = [];

    /// <summary>The map background of the restaurant played last.</summary>
    public static AssetModel? mapCommon;

    /// <summary>Popups that lie under the new canvas.</summary>
    public static List<string> listNewUICanvas = [];

    // By key_bundle.
    public static readonly Dictionary<string, Node> ListBundleUI = [], ListBundleMap = [];
    public static readonly Dictionary<string, Atlas> ListBundleAtlas = [];

    // What is being read right now.
    static readonly HashSet<string> ListBundleLoading = [];
    static readonly HashSet<int> ListMapLoading = [];

    static AssetBundleSupport() => StageHost.Stopped += () =>
    {
        ListBundleUI.Clear();
        ListBundleMap.Clear();
        ListBundleAtlas.Clear();
        ListBundleLoading.Clear();
        ListMapLoading.Clear();
    };

    public static void GetListUIModel(Dictionary<string, List<AssetModel>>? dataModel)
    {
        dicBundle = dataModel ?? throw new InvalidDataException("The bundle table is missing");
        ListUIModel = Group("ui_bundle");
        ListAtlasModel = Group("atlas_bundle");
        ListBgMapModel = Group("map_bg");
        ListAudioModel = Group("sound_bundle");
        uiCommon = ListUIModel.FindAll(IsCommon);
        atlasCommon = ListAtlasModel.FindAll(IsCommon);
        audioCommon = ListAudioModel.FindAll(IsCommon);
        listNewUICanvas = [.. from model in ListUIModel where model is { new_canvas: 1, key_bundle: not null } select model.key_bundle];
        var lastPlayed = Settings.GetInt(DataKey.LatestPlayedRestaurant, 1);
        mapCommon = ListBgMapModel.Find(model => model.id_res == lastPlayed);
    }

    static List<AssetModel> Group(string name) => dicBundle.GetValueOrDefault(name) ?? [];

    static bool IsCommon(AssetModel model) => model.type == BundleType.Common;

    public static bool IsNewCanvas(string popupName) => listNewUICanvas.Contains(PopupManager.LastSegment(popupName));

    public static AssetModel? GetAssetModelUI(string bundle_name) => ListUIModel.Find(model => model.key_bundle == bundle_name);

    public static bool CheckBundleIsReading(string bundle_name) => ListBundleLoading.Contains(bundle_name);
    public static void AddBundleLoading(string bundle_name) => ListBundleLoading.Add(bundle_name);
    public static void RemoveBundleLoading(string bundle_name) => ListBundleLoading.Remove(bundle_name);

    /// <summary>The name of a restaurant's map background.</summary>
    public static string GetPrefabMapByRestId(int rest_id) => ListBgMapModel.Find(model => model.id_res == rest_id)?.key_bundle ?? "";

    public static bool CheckMapLoading(int rest_id) => ListMapLoading.Contains(rest_id);
    public static void AddBundleMapLoading(int rest_id) => ListMapLoading.Add(rest_id);
    public static void RemoveMapLoading(int rest_id) => ListMapLoading.Remove(rest_id);

    public static bool CheckHasMapLoading()
    {
        if (ListMapLoading.Count == 0) return false;
        StageLog.Info("HasMapLoading");
        return true;
    }

    /// <summary>The downloaded copy of an event's bundle, unless the one of the build is newer.</summary>
    public static string GetReadPathIgnoreVersion(AssetModel uiModel, string keyHasFile)
    {
        var files = Cores.ServiceContainer.Instance.FileService;
        var downloaded = files.GetVersionFileDownloaded(keyHasFile);
        if (downloaded > 0 && downloaded >= files.GetVersionInBuild(keyHasFile)
            && Files.Inside(Files.Data, uiModel.download_path ?? "") is { } path && File.Exists(path)) return path;
        return GetPathByPlatform(uiModel.local_path ?? "");
    }

    /// <summary>Where a packaged bundle lies on this machine.</summary>
    public static string GetPathByPlatform(string pathInput) => Files.Inside(Files.Build, pathInput) ?? "";
}
