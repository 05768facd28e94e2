/*
 * Builds the nodes of a kitchen from its containers and answers where parts and pictures stand.
 * The Build routine calls SetScreenScaler first and then BuildItem for each container; BuildItem
 * finds or makes the parent, gets the parts from CreateGo and places them with GetRect_Item. Each
 * finished HierachyItem goes into hierachyItems_s, which lookups and level events then use.
 * SetData has to set Restaurant and rawContainers_s before this, since scales, pictures and rects
 * are looked up through them.
 */
using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

// The nodes of the kitchen and where they stand.
public sealed partial class RestaurantController
{
    const string INTERACTION_ITEMS = "Interaction Items";

    void BuildItem(string name, RestaurantItemComponentsContainer container)
    {
        var screen = FindScreenConfig(container.specificScreenConfigData);
        // A removed item keeps its container but gets no HierachyItem, so TryGetHierachyItem
        // returns null for it and callers have to allow for that.
        if (screen is { removeIt: true }) return;
        // The exception ends the whole build; Build catches it and hands it to onFailed.
        var data = container.restaurantItemData ?? throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "Not found RestaurantItem of item", name);
        var parent = ParentOfItems(data.parentTransformName);
        var count = data.GetTotalPositions();
        Node go;
        // A single part is itself the item's node. Any other count gets a node named after the
        // item, with the parts below it.
        if (count == 1) go = CreatePart(parent, 0);
        else
        {
            go = Utilities.CreateRectTransformGo(name, parent)!;
            for (var i = 0; i < count; i++)
            {
                var part = CreatePart(go, i);
                // Each new part moves to index 0, so three parts end in the order 2, 1, 0.
                if (data.inverveOrder) part.Index = 0;
            }
        }
        // Comes after the parts are made and placed. The order of insertion is also the order in
        // which level events reach the items.
        hierachyItems_s[name] = new(name, go, this, container);

        Node CreatePart(Node under, int index)
        {
            var part = CreateGo(name, container, under);
            GetRect_Item(name, index).ApplyToGo(part);
            // Goes on top of the normal rect, so the screen config needs to hold only the values
            // that differ.
            screen?.newRectTransformData.Get(index)?.ApplyToGoIfHasValue(part);
            return part;
        }
    }

    static SpecificScreenConfigInfo? FindScreenConfig(SpecificScreenConfigData? data)
    {
        var ratio = Utilities.ScreenRatio(true);
        // Both comparisons are strict and the first match wins. With radio 2 and validIfBigger, a
        // ratio of 2.1 matches and 2.0 does not.
        foreach (var info in data?.infos ?? [])
            if (info.validIfBigger ? ratio > info.radio : ratio < info.radio) return info;
        return null;
    }

    Node ParentOfItems(string name)
    {
        // Parents are made on demand by the first item that names them, and later items share
        // them.
        if (Node.Find(name) is { } there) return there;
        var parent = new Node(name, Node);
        // The canvas that takes the taps is set only here, when the first interaction item creates
        // its parent.
        if (name == INTERACTION_ITEMS) InteractionItemsGraphicRaycaster = parent.Add<Canvas>();
        return parent;
    }

    Node CreateGo(string name, RestaurantItemComponentsContainer container, Node parent)
    {
        if (container.object_s is Node template) return template.Copy(parent);
        var go = new Node(name, parent);
        // A collection has several pictures with rects of their own (GetRect_Piece), so its part
        // stays without an image.
        if (container.collectionItemData != null) return go;
        var image = go.Add<Image>();
        image.Hits = false;
        // A large picture comes as its own sprite in the container; everything else is looked up
        // in the atlas at its present upgrade.
        image.Sprite = container.object_s as Sprite ?? AtlasSpriteOfItem(name);
        return go;
    }

    /// <summary>A picture of the restaurant's atlas.</summary>
    public Sprite? AtlasSprite(string? name) => LoadRestaurantManager.IsInstanced ? LoadRestaurantManager.Instance.GetAtlasSprite(Restaurant, name) : null;

    /// <summary>The picture of an item at its present upgrade.</summary>
    public Sprite? AtlasSpriteOfItem(string item) =>
        LoadRestaurantManager.IsInstanced ? AtlasSprite(LoadRestaurantManager.Instance.AtlasSpriteName(Restaurant, item)) : null;

    /// <summary>Fits the kitchen to narrow screens.</summary>
    void SetScreenScaler()
    {
        var scaler = GameplayHierachyManager.IsInstanced ? GameplayHierachyManager.Instance.ScreenScalerRectTransform : null;
        if (scaler == null) return;
        var data = ConfigsManager.Instance.GetRestConfig(Restaurant).screenScale;
        // A restaurant without its own threshold, or with one of zero or less, falls back to the
        // scale shared by the whole config.
        if (data is not { smallerThanRadio: > 0 }) data = ConfigsManager.Instance.SpecificScreenScaleDataFromWholeConfig;
        // Position and scale are written for wide screens too, so that values set for an earlier
        // kitchen do not stay on the scaler.
        if (data == null || Utilities.ScreenRatio(true) >= data.smallerThanRadio) (scaler.LocalPosition, scaler.LocalScale) = (Vector3.Zero, Vector3.One);
        else
        {
            (scaler.LocalPosition, scaler.LocalScale) = (data.localPosition.GetValue(), data.localScale.GetValue());
            ScaleRealPositions(scaler.LocalScale);
        }
        if (UIManager.IsInstanced) UIManager.Instance.SetAnchorBoost();
    }

    void ScaleRealPositions(Vector3 scale)
    {
        if (scale.X == 1 || scale.Y == 1) return;
        // Changes the points in the containers' own data. With a scale of 0.9 on both axes, the
        // point (100, 50) becomes (90, 45).
        foreach (var (_, container) in rawContainers_s)
            foreach (var point in container.realPositionData?.realPositions ?? []) (point.x, point.y) = (point.x * scale.X, point.y * scale.Y);
    }

    // Places

    public int GetTotalPositions(string name) => rawContainers_s[name].restaurantItemData!.GetTotalPositions();

    /// <summary>Where a part stands at the present upgrade.</summary>
    public RectTransformData GetRect_Item(string name, int index)
    {
        var container = rawContainers_s[name];
        // Collections are left out because their upgrade rects are kept per piece and read by
        // GetRect_Piece.
        if (container is { upgradePositions: { } moved, collectionItemData: null })
        {
            var upgrade = RestaurantUpgradeManager.Instance.GetUpgradeIndex(moved.GetUpgradeIndexFromItemName(name));
            // Upgrade 2 reads entry 1. Where the upgrade has no rect for this part, the normal one
            // below is used.
            if (moved.datas.Get(upgrade - 1).Get(index).Get(0) is { } rect) return rect;
        }
        return container.restaurantItemData!.rectTransformDatas.Get(index)
            ?? throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "Not found rect of item", name, "Index", index);
    }

    /// <summary>Where a picture of a collection lies within its part.</summary>
    public RectTransformData GetRect_Piece(RestaurantItemComponentsContainer container, int partIndex, int pieceIndex)
    {
        var data = container.collectionItemData!;
        // The upgrade is looked up per piece, so pieces of one collection can stand at different
        // upgrades.
        var upgrade = RestaurantUpgradeManager.Instance.GetUpgradeIndex(data.pieces[pieceIndex].upgradeIndexFromItem);
        return container.upgradePositions?.datas.Get(upgrade - 1).Get(partIndex).Get(pieceIndex)
            ?? data.transforms.Get(partIndex).Get(pieceIndex)
            ?? throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "GetRect_Piece error, sib idx", partIndex, "piace idx", pieceIndex);
    }
}
