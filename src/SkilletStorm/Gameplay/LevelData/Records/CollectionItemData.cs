using Hearthkit;

namespace Gameplay;

/// <summary>A dish put together from pictures; its states say which of them show.</summary>
[Serializable]
public sealed partial class CollectionItemData
{
    public List<CollectionItemPieceInfo> pieces = [];
    public List<CollectionStateDefinition> definitions = [];
    public RectTransformData[][] transforms = []; // by part, by piece
}

[Serializable]
public sealed class CollectionItemPieceInfo
{
    public string pieceName = "";
    public string atlasName = "";
    public string upgradeIndexFromItem = ""; // whose upgrades change the picture
}

[Serializable]
public sealed class CollectionStateDefinition
{
    public string stateName = "";
    public string[] pieaceNames = [];
}
