using GlobalHearthkits;
using Gameplay;
using Hearthkit;

namespace SkilletStorm;

// The pictures of the restaurant that was loaded last.
public sealed partial class LoadRestaurantManager
{
    ResourceFilesData? GetResourceFilesData(string name) => currentStuff?.versionFileList_s.GetValueOrDefault(name);

    public bool GraphicIsImage(string name_s) => GetResourceFilesData(name_s) is { isImage: true };
    public bool GraphicIsAtlas(string name_s) => GetResourceFilesData(name_s)?.IsAtlas() == true;
    public bool GraphicIsSpine(string name_s) => GetResourceFilesData(name_s)?.IsSpine() == true;

    /// <summary>The picture of an item in the atlas of the restaurant, by its upgrades.</summary>
    public string AtlasSpriteName(int restaurant_s, string name_s)
    {
        if (GetResourceFilesData(name_s) is not { } item) return name_s;
        var sprite = string.IsNullOrEmpty(item.atlasSpriteName) ? name_s : item.atlasSpriteName;
        return item.upgradesNumber > 1 ? BroiloUtilities.GetSubfixedName(sprite) : sprite;
    }

    public Sprite? GetAtlasSprite(int rest, string? spriteName)
    {
        var sprite = currentStuff?.atlas?.GetSprite(spriteName) ?? currentStuff?.upgradeAtlas?.GetSprite(spriteName);
        if (sprite == null && DebugGo.IsInstanced && DebugGo.Instance.logLoadSprite) StageLog.Warning($"Null sprite: {spriteName}");
        return sprite;
    }

    /// <summary>The icons of the upgrade screen. Those of the restaurant that is loaded are kept with it.</summary>
    public AtlasHub UpgradeSprites_Load(int restaurant) =>
        stuffs.TryGetValue(restaurant, out var stuff) ? stuff.upgradeAtlas ??= LoadUpgradeAtlas(restaurant) : LoadUpgradeAtlas(restaurant);

    static AtlasHub LoadUpgradeAtlas(int restaurant)
    {
        var name = $"upgrade{restaurant}";
        var id = GetFileId(restaurant, name);
        return new(AssetBundleLoader.Instance.LoadAssetFromBundle<Atlas>(id, name)
            ?? throw ExceptionMan.GetException_Bundle(id, name, "UpgradeSprites_Load failed"));
    }

    /// <summary>The dishes as they look in order bubbles now. Dishes without a picture are left out.</summary>
    public Dictionary<string, Sprite> GetBubbleSprites(int restaurant)
    {
        var sprites = currentStuff!.bubbleSprites;
        sprites.Clear();
        var config = ConfigsManager.Instance.GetRestConfig(restaurant);
        foreach (var dish in config.menuDataStructure.items.SelectMany(item => item.serveNames))
        {
            var ingredients = Array.Find(config.serveItemIngredients, entry => entry.serveItemName == dish)
                ?? throw ExceptionMan.GetException_File(ConfigsManager.Instance.GetFilepath(), $"not found in CurrentServeItemIngredients list: {dish}");
            var name = BroiloUtilities.GetSubfixedName(dish, ingredients.upgradeNames);
            name = Array.Find(config.replacedBubbleNames ?? [], entry => entry.finalBubbleName == name)?.replacedName ?? name;
            if (GetAtlasSprite(restaurant, name) is { } sprite) sprites[dish] = sprite;
        }
        foreach (var addition in config.bubbleAdditionSprites ?? [])
        {
            if (sprites.ContainsKey(addition.atlasName)) continue;
            var name = string.IsNullOrEmpty(addition.upgradeItemName) ? addition.atlasName
                : BroiloUtilities.GetSubfixedName(addition.atlasName, addition.upgradeItemName);
            if (GetAtlasSprite(restaurant, name) is { } sprite) sprites[addition.atlasName] = sprite;
        }
        return sprites;
    }

    /// <summary>A template for each dish, which shows it in bubbles and on its way to the customer.</summary>
    public Dictionary<string, Node?> GetGameplaySupportObject(int rest)
    {
        if (currentStuff!.gameplaySupportObjects is { } loaded) return loaded;
        Dictionary<string, Node?> templates = [];
        foreach (var dish in ConfigsManager.Instance.GetRestConfig().menuDataStructure.items.SelectMany(item => item.serveNames))
            templates[dish] = LoadDish(currentStuff.atlasPath, dish)
                ?? throw new InvalidDataException($"GetGameplaySupportObject, Not found object in bundle! {dish}, bundle: {currentStuff.atlasPath}");
        return currentStuff.gameplaySupportObjects = templates;
    }

    static Node? LoadDish(string fileId, string dish) => DebugGo.IsInstanced && AssetBundleLoader.Instance.PathOf(fileId) is { } path
        ? Hearthkit.AssetBundleManager.Instance.LoadGameObject(path, dish, out _)
        : AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(fileId, dish);

    /// <summary>The menu of the restaurant, where it has one.</summary>
    public Node? GetMenuBundleGo() => AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(currentStuff!.atlasPath, "MenuEmpty");

    /// <summary>Shows an upgrade that was bought on the item that stands in the kitchen.</summary>
    public void UpgradeItem(int rest, string itemName)
    {
        if (currentStuff == null || RestaurantController.Instance is not { } kitchen) return;
        foreach (var (name, item) in currentStuff.versionFileList_s)
        {
            if (name != itemName && item.atlasSpriteName != itemName) continue; // the body of an appliance is an item of its own
            if (item.isImage) kitchen.UpdateUpgrade(name, item.upgradesNumber > 1 ? LoadParts_Graphic_Image(name, rest) : null);
            else kitchen.UpdateUpgrade(name, item.IsAtlas(), item.upgradesNumber > 1);
        }
    }
}
