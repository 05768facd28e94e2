/*
 * Puts pictures on the parts of an item. An item with a picture by level gets one atlas sprite,
 * shared by all its parts. A collection item is put together from pieces: setup works out which
 * pieces each state shows, has each part build its images, then fills in sprites and rects. The
 * two public updates need those images to exist, and do nothing for an item without collection
 * data.
 */
using Hearthkit;

namespace Gameplay;

// Pictures that depend on the level, and dishes put together from pictures.
public sealed partial class HierachyItem
{
    void ShowImageOfLevel()
    {
        var sprite = controller.AtlasSprite(container_s.imageByLevel!.GetImageName());
        foreach (var part in parts) part.UpdateSprite(sprite);
    }

    void Setup_CollectionItem()
    {
        var states = GenerateCollectionStates();
        foreach (var part in parts) part.GenerateImageColllection(container_s.collectionItemData!.pieces, states);
        UpdateSpritesForCollection();
        UpdateRectsForCollection();
    }

    /// <summary>For each state whether each piece shows. The definitions, which can be many, are let go.</summary>
    Dictionary<string, bool[]> GenerateCollectionStates()
    {
        var data = container_s.collectionItemData!;
        Dictionary<string, bool[]> states = [];
        // The flags follow the order of the pieces: with pieces a, b, c, a state that names a and
        // c becomes true, false, true.
        foreach (var state in data.definitions) states[state.stateName] = [.. data.pieces.Select(piece => state.pieaceNames.Contains(piece.pieceName))];
        // A second run would find no definitions and return no states.
        data.definitions = [];
        return states;
    }

    public void UpdateSpritesForCollection()
    {
        if (container_s.collectionItemData is not { } data) return;
        List<Sprite?> sprites = [.. data.pieces.Select(piece => controller.AtlasSprite(string.IsNullOrEmpty(piece.upgradeIndexFromItem)
            ? piece.atlasName : BroiloUtilities.GetSubfixedName(piece.atlasName, piece.upgradeIndexFromItem)))];
        foreach (var part in parts) part.ImageCollection!.Update(sprites);
    }

    public void UpdateRectsForCollection()
    {
        if (container_s.collectionItemData is not { } data) return;
        List<RectTransformData> rects = [];
        foreach (var part in parts)
        {
            // One list is refilled for each part, since a rect depends on the part's index as well
            // as the piece, while the sprites are the same for all parts.
            rects.Clear();
            for (var piece = 0; piece < data.pieces.Count; piece++)
                rects.Add(controller.GetRect_Piece(container_s, part.SiblingIndex, piece));
            part.ImageCollection!.Update(rects);
        }
    }
}
