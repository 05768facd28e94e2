namespace SkilletStorm;

/// <summary>What the bundle table lists, sorted by use.</summary>
public static partial class AssetBundleSupport
{
    public static Dictionary<string, List<AssetModel>> dicBundle = [];
    public static List<AssetModel> ListUIModel = [], ListAtlasModel = [], ListBgMapModel = [], ListAudioModel = [];

    /// <summary>The entries that every scene needs.</summary>
    public static List<AssetModel> uiCommon = [], atlasCommon = [], audioCommon = [];

    /// <summary>The map background of the restaurant played last.</summary>
    public static AssetModel? mapCommon;

    /// <summary>Popups that get a canvas of their own.</summary>
    public static List<string> listNewUICanvas = [];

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
        int lastPlayed = Settings.GetInt("latest_played_restaurant", 1);
        mapCommon = ListBgMapModel.Find(model => model.id_res == lastPlayed);
    }

    static List<AssetModel> Group(string name) => dicBundle.GetValueOrDefault(name) ?? [];

    static bool IsCommon(AssetModel model) => model.type == BundleType.Common;
}
