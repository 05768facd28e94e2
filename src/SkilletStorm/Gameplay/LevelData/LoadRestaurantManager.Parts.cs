/*
 * Reads the item list of a restaurant, loads a graphic for each item and joins it with its
 * component data. LoadParts runs this: it registers a Stuff for the restaurant first, then loads
 * the graphics, which store the atlases they meet in currentStuff, and last the data, which is
 * matched by position. The Stuffs are static and keyed by restaurant number, while currentStuff is
 * the one registered last. Bad input throws an exception that names the file or item.
 */
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// The items of a restaurant: their pictures and what they do.
public sealed partial class LoadRestaurantManager
{
    /// <summary>
    /// A key here is what IsLoadedRestaurant tests. It is added before the graphics load, so a load
    /// that fails must take it out again, as Unload does through Dispose.
    /// </summary>
    static readonly Dictionary<int, Stuff> stuffs = [];
    Stuff? currentStuff;

    /// <summary>
    /// Static state outlives the manager instance; a key left behind would make IsLoadedRestaurant
    /// report a restaurant as loaded.
    /// </summary>
    static LoadRestaurantManager() => StageHost.Stopped += () =>
    {
        stuffs.Clear();
        path = "";
    };

    /// <summary>What belongs to a restaurant as long as it is loaded.</summary>
    sealed class Stuff(List<ResourceFilesData> items, string atlasPath)
    {
        /// <summary>
        /// ToDictionary throws on a repeated name, so LoadParts looks for duplicates first and can
        /// name the file and the item.
        /// </summary>
        public readonly Dictionary<string, ResourceFilesData> versionFileList_s = items.ToDictionary(item => item.uniqueItemName);
        public readonly string atlasPath = atlasPath;
        /// <summary>
        /// Both stay null until a matching atlas is met among the items; UpgradeSprites_Load fills
        /// upgradeAtlas on demand if none was.
        /// </summary>
        public AtlasHub? atlas, upgradeAtlas;
        public readonly Dictionary<string, Sprite> bubbleSprites = [];
        public Dictionary<string, Node?>? gameplaySupportObjects;
    }

    /// <summary>The name under which the file service knows a file of a restaurant.</summary>
    public static string GetFileId(int restaurant, string name) => Cores.ServiceContainer.Instance.FileService.GetPrefixRestaurantFile(restaurant) + name;

    /// <summary>Forgets one restaurant, -1 all of them.</summary>
    public void Dispose(int rest = -1) => BroiloUtilities.DisposeDictionary(stuffs, rest);

    public void ClearStuffCache(int restId) => stuffs.Remove(restId);

    /// <summary>From the back of the kitchen to its front.</summary>
    OrderedDictionary<string, RestaurantItemComponentsContainer> LoadParts(int restaurant)
    {
        path = BroiloUtilities.FileId(restaurant, BroiloUtilities.RESTAURANT_RESOURCE_FILES_DATAS_FILENAME);
        var items = BroiloUtilities.LoadVersionFileWithValidate(restaurant) ?? throw Missing(path);
        if (items.GroupBy(item => item.uniqueItemName).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw new InvalidDataException($"{path} has two items named {twice.Key}");
        stuffs[restaurant] = currentStuff = new(items, GetFileId(restaurant, $"atlas{restaurant}"));

        OrderedDictionary<string, RestaurantItemComponentsContainer> parts = [];
        foreach (var item in items) parts.Add(item.uniqueItemName, new(LoadParts_Graphic(item, restaurant)));
        LoadParts_Data(items, restaurant, parts);
        return parts;
    }

    StageObject LoadParts_Graphic(ResourceFilesData item, int restaurant)
    {
        if (item.isImage) return LoadParts_Graphic_Image(item.uniqueItemName, restaurant);
        if (item.IsSpine()) return Take<Node>(item.GetSpineBundleName(), item.uniqueItemName);

        var atlas = Take<Atlas>(item.atlasName, item.atlasName);
        // The first atlas with a matching name is kept; later ones are still returned as graphics.
        // A name with both words fills both fields.
        if (currentStuff!.atlas == null && atlas.Name.Contains("atlas", StringComparison.OrdinalIgnoreCase)) currentStuff.atlas = new(atlas);
        if (currentStuff.upgradeAtlas == null && atlas.Name.Contains("upgrade", StringComparison.OrdinalIgnoreCase)) currentStuff.upgradeAtlas = new(atlas);
        return atlas;

        T Take<T>(string bundle, string asset) where T : StageObject =>
            AssetBundleLoader.Instance.LoadAssetFromBundle<T>(GetFileId(restaurant, bundle), asset)
            ?? throw new InvalidDataException($"[Graphic] Item: {item.uniqueItemName}. File: {asset}, bundle: {GetFileId(restaurant, bundle)}");
    }

    /// <summary>A large picture in its present look: the downloaded copy when there is one, else that of the build.</summary>
    static Sprite LoadParts_Graphic_Image(string itemName, int restaurant)
    {
        var name = BroiloUtilities.GetSubfixedName(itemName);
        var id = GetFileId(restaurant, name + BroiloUtilities.IMAGE_EXTENSION);
        var files = Cores.ServiceContainer.Instance.FileService;
        // A copy without a path, or one that gives no texture, falls through to the picture of the
        // build; only when that is missing too does the load fail.
        if (files.CheckFileLocate(id) == RemoteFileSystem.FileServiceImpl.FileLocate.Remote && files.GetFilePath(id) is { } file
            && Utilities.FileToTexture2D(file) is { } downloaded)
            return Utilities.Texture2DToSprite(downloaded)!;
        return Content.Get<Sprite>($"images/restaurant_{restaurant}/{name}") ?? throw new InvalidDataException($"Graphics - Load texture fail! {id}");
    }

    /// <summary>Entry n of the items file belongs to entry n of the list.</summary>
    static void LoadParts_Data(List<ResourceFilesData> items, int restaurant, OrderedDictionary<string, RestaurantItemComponentsContainer> parts)
    {
        var id = BroiloUtilities.FileId(restaurant, BroiloUtilities.ITEMS_FILENAME);
        var file = BroiloUtilities.ReadFile<ItemsFile>(restaurant, BroiloUtilities.ITEMS_FILENAME) ?? throw Missing(id);
        // Entries are paired by index, so 12 items against 11 entries must stop here rather than
        // run past the end.
        if (items.Count != file.items.Length)
            throw new InvalidDataException($"Not equal items packed, Restaurant file: {items.Count}, Items file: {file.items.Length}, path: {id}");
        for (var i = 0; i < items.Count; i++)
        {
            var name = items[i].uniqueItemName;
            var data = Utilities.SafeJsonDeserializeObject<ComponentData>(file.items[i].data, _ => { });
            if (!ComponentData.Validate(data)) throw new InvalidDataException($"Load DATA failed when validate item: {name}, path: {id}");
            // Set before SetData, so that path still names this item if the call throws; after the
            // loop it names the whole file again.
            path = $"{id}, item: {name}";
            parts[name].SetData(data!);
        }
        path = id;
    }
}
