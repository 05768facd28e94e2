using Hearthkit;

namespace Gameplay;

// What the gameplay does with nodes of the scene.
public static partial class BroiloUtilities
{
    public static bool IsInGameplay => GameUtils.InSceneGamePlay();

    /// <summary>All touch input.</summary>
    public static bool IsEnableEventSystem { set => Input.Enabled = value; }

    /// <summary>Gives a node its own place in the drawing order.</summary>
    public static Canvas CreateCanvas(Node node, bool takesTouches)
    {
        var canvas = node.GetOrAdd<Canvas>();
        canvas.TakesHits = takesTouches;
        return canvas;
    }

    /// <summary>Fades what a node plays.</summary>
    /// <param name="volume">Below 0: that of the music, as the player has set it.</param>
    public static void EffectChangeVolume(string name, float volume, float seconds)
    {
        if (Scenes.Find(name)?.Get<Speaker>() is not { } speaker) return;
        if (volume < 0) volume = Settings.GetFloat("KeyVolumeMusic", 0.8f);
        Tween.KillAll(speaker); // it may still be fading in
        if (seconds <= 0) speaker.Volume = volume;
        else speaker.FadeTo(seconds, volume);
    }

    // Kinds of node that authors mark by a component, a picture or a name

    public static bool IsTouchAreaGo(Node go) =>
        go.Get<PointerDownHandler>() != null || go.Get<Image>()?.Sprite?.Name == SPRITE_NAME_TOUCH_AREA;

    public static bool IsSpineItem(Node go) => go.Get<Skeleton>() != null || Utilities.FirstChild(go)?.Get<Skeleton>() != null;

    public static bool IsOverPositionCustomer(Node go) => go.Name.EndsWith(GO_NAME_CUSTOMERS_OVER_POSITION_SIGN);

    // Where nodes lie, as the files of restaurants say it

    public static RectTransformData GetRectTransformData(Node? go)
    {
        if (go == null) throw new ArgumentException("GO is null");
        var data = new RectTransformData();
        data.localPosition.SetValue(go.LocalPosition);
        data.size.SetValue(go.ExtraSize);
        data.scale.SetValue(go.LocalScale);
        data.rotation.SetValue(new(0, 0, go.LocalAngle));
        data.anchorMax.SetValue(go.UpperAnchor);
        data.anchorMin.SetValue(go.LowerAnchor);
        data.pivot.SetValue(go.Pivot);
        return data;
    }

    /// <summary>Of the parts of an item; an item without parts is its own.</summary>
    public static List<RectTransformData> GetRectTransformDatas(Node go) =>
        Utilities.LastChild(go) is not { } last || IsTouchAreaGo(last) ? [GetRectTransformData(go)] : [.. PartsOf(go).Select(GetRectTransformData)];

    /// <summary>Takes each part's last child, and stops at the first part without children.</summary>
    public static List<RectTransformData>? GetTouchAreas(Node go)
    {
        if (Utilities.LastChild(go) is not { } last) return null;
        if (IsTouchAreaGo(last)) return [GetRectTransformData(last)];
        List<RectTransformData> areas =
            [.. PartsOf(go).Select(Utilities.LastChild).TakeWhile(area => area != null && IsTouchAreaGo(area)).Select(GetRectTransformData)];
        return areas.Count == 0 ? null : areas;
    }

    /// <summary>Children whose name lacks the filter give null, so that places stay those of the children.</summary>
    public static List<RectTransformData?> GetAllRectsInsideExcludeTouchAreaGo(Node parent, string? filter) =>
        [.. ChildrenOf(parent).Where(child => !IsTouchAreaGo(child))
            .Select(child => string.IsNullOrEmpty(filter) || child.Name.Contains(filter) ? GetRectTransformData(child) : null)];

    /// <summary>The pieces of each part of a dish.</summary>
    public static List<List<RectTransformData?>> GetRectsOfCollectionItem(Node go) => PiecesOf(go, null);

    /// <summary>The places at each upgrade, from nodes named "Oven#1", "Oven#2" and so on.</summary>
    public static List<List<List<RectTransformData?>>> GetRectsOfUpgradePositions(Node first, bool isCollectionItem)
    {
        List<List<List<RectTransformData?>>> upgrades = [];
        while (Scenes.Find($"{first.Name}#{upgrades.Count + 1}") is { } look)
            upgrades.Add(isCollectionItem ? PiecesOf(look, "@")
                : look.Get<Graphic>() != null ? [[GetRectTransformData(look)]]
                : [.. ChildrenOf(look).Select(part => new List<RectTransformData?> { GetRectTransformData(part) })]);
        return upgrades;
    }

    static List<List<RectTransformData?>> PiecesOf(Node go, string? filter) =>
        Utilities.FirstChild(go)?.Get<Graphic>() != null ? [GetAllRectsInsideExcludeTouchAreaGo(go, filter)]
            : [.. ChildrenOf(go).Select(part => GetAllRectsInsideExcludeTouchAreaGo(part, filter))];

    static IEnumerable<Node> PartsOf(Node go) => ChildrenOf(go).Where(part => part.Name != GO_NAME_SIZE_OF_SERVE_ITEM);

    static IEnumerable<Node> ChildrenOf(Node go)
    {
        for (var i = 0; i < go.ChildCount; i++) yield return go.Child(i);
    }
}
