using Hearthkit;

namespace SkilletStorm;

/// <summary>Loads a restaurant and a level of it.</summary>
public sealed partial class LoadRestaurantManager : SingletonPersistent<LoadRestaurantManager>
{
    /// <summary>The file being read, for messages.</summary>
    public static string path = "";

    /// <summary>The picture of an item in the atlas of the restaurant, by its upgrades.</summary>
    public string AtlasSpriteName(int rest, string name) => name;

    public Sprite? GetAtlasSprite(int rest, string? spriteName) => null;

    /// <summary>Shows an upgrade that was bought on the item that stands in the kitchen.</summary>
    public void UpgradeItem(int rest, string itemName) { }

    /// <summary>The pictures of a restaurant's upgrades.</summary>
    public AtlasHub? UpgradeSprites_Load(int restaurant) => null;
}
