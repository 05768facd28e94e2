namespace SkilletStorm;

// The tables of the world itself. Each hands its data on at once, so that reading the configuration also
// sets up the map, the bundles, the sounds and the lollipop generator.

/// <summary>The islands, from first to last.</summary>
public sealed class TableMap : Table<TableMap, List<ItemMapConfigure>>, ITable
{
    public static string TABLE_NAME => "table_map.json";

    public List<ItemMapConfigure>? listItemMap;

    protected override void Take(List<ItemMapConfigure>? file)
    {
        listItemMap = file;
        APIItemMapSupport.GetConfigureMap(file);
    }
}

/// <summary>The bundles of the restaurants, by their key.</summary>
public sealed class TableBundleGamePlay : Table<TableBundleGamePlay, Dictionary<string, FileConfigure>>, ITable
{
    public static string TABLE_NAME => "table_bundle_gameplay.json";

    public Dictionary<string, FileConfigure>? data;

    protected override void Take(Dictionary<string, FileConfigure>? file)
    {
        data = file;
        AssetBundleGamePlay.GetDataFromFile(file);
    }
}

/// <summary>The bundles of the shared interface, in groups.</summary>
public sealed class TableBundleUI : Table<TableBundleUI, Dictionary<string, List<AssetModel>>>, ITable
{
    public static string TABLE_NAME => "table_bundle_ui.json";

    public Dictionary<string, List<AssetModel>>? data;

    public Dictionary<string, List<AssetModel>>? GetDictAssetModel() => data;

    protected override void Take(Dictionary<string, List<AssetModel>>? file)
    {
        data = file;
        AssetBundleSupport.GetListUIModel(file);
    }
}

/// <summary>Which sounds loop, which are music and which go on while the game is paused.</summary>
public sealed class TableAudio : Table<TableAudio, Dictionary<string, List<string>>>, ITable
{
    public static string TABLE_NAME => "table_audio.json";

    public Dictionary<string, List<string>>? data;

    protected override void Take(Dictionary<string, List<string>>? file)
    {
        data = file;
        if (AudioManager.IsInstanced) AudioManager.Instance!.GetPathAudioFromJson(file);
    }
}

/// <summary>The levels of the lollipop generator.</summary>
public sealed class TableLollipop : Table<TableLollipop, LollipopConfigure[]>, ITable
{
    public static string TABLE_NAME => "table_lollipop.json";

    public LollipopConfigure[]? data;

    protected override void Take(LollipopConfigure[]? file)
    {
        data = file;
        APILollipopSupport.GetConfigureLollipop(file ?? throw new InvalidDataException(TABLE_NAME + " holds no levels"));
    }
}

/// <summary>The tutorials of the map.</summary>
public sealed class TableTutorialMap : Table<TableTutorialMap, List<TutorialModel>>, ITable
{
    public static string TABLE_NAME => "table_tutorial_map.json";

    public List<TutorialModel>? datas;

    protected override void Take(List<TutorialModel>? file) => datas = file;
}

/// <summary>The balloon game after a finished restaurant.</summary>
public sealed class TableMiniGame : Table<TableMiniGame, List<ItemMiniGame>>, ITable
{
    public static string TABLE_NAME => "table_minigame.json";

    public List<ItemMiniGame>? listItemMini;

    protected override void Take(List<ItemMiniGame>? file) => listItemMini = file;
}

/// <summary>The spins of the wheel, in the order in which the player gets them.</summary>
public sealed class TableSpinWheel : Table<TableSpinWheel, List<SpinWheelModel>>, ITable
{
    public static string TABLE_NAME => "table_spinwheel.json";

    public List<SpinWheelModel> configs = [];

    protected override void Take(List<SpinWheelModel>? file) => configs = file ?? [];
}

/// <summary>The toppings of each restaurant.</summary>
public sealed class TableIngredientMap : Table<TableIngredientMap, List<ModelIngredient>>, ITable
{
    public static string TABLE_NAME => "table_ingredient_map.json";

    public List<ModelIngredient>? datas;

    protected override void Take(List<ModelIngredient>? file)
    {
        datas = file;
        APILevelSupport.ListIngredient = file;
    }
}
