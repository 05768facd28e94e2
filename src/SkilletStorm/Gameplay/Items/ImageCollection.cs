using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

/// <summary>The pictures of a dish that is put together. Its state says which of them show.</summary>
public sealed class ImageCollection
{
    const float deltaScale = 0.1f, timeStart = 0.1f;

    readonly List<Image> images = [];
    readonly Dictionary<string, bool[]> collectionStates;
    Action? onChangeState;
    Vector3? scaleBeforeZoom;
    Tween? myTween;

    /// <param name="states">For each state whether each piece shows; all parts of an item share it.</param>
    public ImageCollection(Node parent, List<CollectionItemPieceInfo> pieces, Dictionary<string, bool[]> states)
    {
        collectionStates = states;
        foreach (var piece in pieces)
        {
            if (string.IsNullOrEmpty(piece.pieceName))
                throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "ImageCollection", "Pieace name must be valid!", piece.atlasName);
            var image = Utilities.CreateRectTransformGo(piece.pieceName, parent)!.GetOrAdd<Image>();
            image.Hits = false;
            images.Add(image);
        }
        // Parts expect their touch area at the end of their children.
        if (parent.ChildCount > 0 && parent.Child(0) is var first && BroiloUtilities.IsTouchAreaGo(first)) first.Index = int.MaxValue;
    }

    /// <summary>Null until the first one.</summary>
    public string? State { get; private set; }

    public void AddOnChangeStateAction(Action action) => onChangeState += action;

    /// <summary>False when it is the state already.</summary>
    public bool Update(string state)
    {
        if (state == State) return false;
        if (!collectionStates.TryGetValue(state, out var shown) || shown.Length == 0)
            throw ExceptionMan.GetException_File(LoadRestaurantManager.path, "IC - Not found state", state, collectionStates.Count);
        State = state;
        for (var i = 0; i < images.Count; i++) images[i].Node.Active = shown[i];
        onChangeState?.Invoke();
        return true;
    }

    /// <summary>All pieces that the next state does not show.</summary>
    public Node PictureOfWhatLeaves(Node part, string? next)
    {
        var shown = collectionStates[State!];
        var staying = next == null ? null : collectionStates[next];
        for (var i = 0; i < images.Count; i++) images[i].Node.Active = shown[i] && staying?[i] != true;
        var picture = Afterimage.Of(part).Node;
        for (var i = 0; i < images.Count; i++) images[i].Node.Active = shown[i];
        return picture;
    }

    /// <summary>One for each piece.</summary>
    public void Update(List<Sprite?> sprites)
    {
        for (var i = 0; i < images.Count; i++)
        {
            images[i].Sprite = sprites[i];
            images[i].Enabled = sprites[i] != null; // a white box otherwise
        }
    }

    /// <summary>One for each piece.</summary>
    public void Update(List<RectTransformData> rects)
    {
        for (var i = 0; i < images.Count; i++) rects[i].ApplyToGo(images[i].Node);
    }

    /// <summary>A little larger, then a little smaller than it was before the first time.</summary>
    public void ZoomFx(Node target)
    {
        var scale = scaleBeforeZoom ??= target.LocalScale with { Z = 0 };
        var step = new Vector3(deltaScale, deltaScale, 0);
        myTween.Kill();
        myTween = target.ScaleTo(timeStart, scale + step).OnDone(() => myTween = target.ScaleTo(timeStart, scale - step));
    }
}
