namespace Stage;

/// <summary>
/// Walks the shown nodes in drawing order. The walk is kept as a flat, sorted list, which is built anew only when the tree or a canvas
/// has changed; a steady frame allocates nothing.
/// </summary>
static class Drawing
{
    /// <summary>One graphic and its place in the order.</summary>
    readonly record struct Entry(Graphic Graphic, DrawScope Scope, int Layer, int Order, int Place);

    static readonly List<Entry> entries = [];
    static readonly List<DrawScope> scopes = [];
    static readonly List<DrawScope> masks = [];
    static readonly Comparison<Entry> byOrder = static (a, b) =>
        a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer) : a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Place.CompareTo(b.Place);
    static int scopeCount;
    static bool isStale = true, isSorted;

    /// <summary>What the graphic that is being drawn has from the branches that it lies in.</summary>
    internal static float Alpha { get; private set; } = 1;
    internal static bool IsShifted { get; private set; }
    internal static Matrix3x2 Shift { get; private set; }

    public static void TreeChanged() => isStale = true;

    public static void Frame(IPainter painter) => Draw(painter, null);

    /// <summary>Everything, or only what lies in one branch.</summary>
    public static void Draw(IPainter painter, Node? branch)
    {
        if (isStale) Build();
        for (var i = 0; i < scopeCount; i++) scopes[i].Update();
        var cover = branch == null ? TopCover() : 0;
        Draw(Unseen.Painter, branch, 0, cover);
        Draw(painter, branch, cover, entries.Count);
    }

    static void Draw(IPainter painter, Node? branch, int from, int to)
    {
        for (var i = from; i < to; i++)
        {
            var (graphic, scope, _, _, _) = entries[i];
            if (scope.Alpha <= 0 || !graphic.IsRunning || branch != null && !IsIn(branch, graphic.Node)) continue;
            Mask(painter, scope.Mask);
            (Alpha, IsShifted, Shift) = (scope.Alpha, scope.IsShifted, scope.Shift);
            graphic.DrawNow(painter);
        }
        Mask(painter, null);
        (Alpha, IsShifted) = (1, false);
    }

    /// <summary>The first entry that can be seen.</summary>
    static int TopCover()
    {
        for (var i = entries.Count - 1; i > 0; i--)
            if (entries[i] is { Graphic: { IsCover: true, IsRunning: true }, Scope: { Alpha: >= 1, Mask: null, IsShifted: false } }) return i;
        return 0;
    }

    static bool IsIn(Node branch, Node? node)
    {
        while (node != null && node != branch) node = node.Parent;
        return node != null;
    }

    /// <summary>Leaves the masks that do not hold for the next graphic and enters those that do.</summary>
    static void Mask(IPainter painter, DrawScope? wanted)
    {
        if (wanted == (masks.Count > 0 ? masks[^1] : null)) return;
        var depth = wanted?.MaskDepth ?? 0;
        var common = wanted;
        while (common != null && (common.MaskDepth > masks.Count || masks[common.MaskDepth - 1] != common)) common = common.MaskAbove;
        for (var keep = common?.MaskDepth ?? 0; masks.Count > keep; masks.RemoveAt(masks.Count - 1)) painter.PopMask();
        var start = masks.Count;
        for (var mask = wanted; mask != common; mask = mask!.MaskAbove) masks.Add(mask!);
        masks.Reverse(start, depth - start);
        for (; start < depth; start++) painter.PushMask(masks[start].Shape, masks[start].ClipPlace, false);
    }

    /// <summary>The topmost graphic that takes hits at this point of what the last frame drew. In the bars beside the screen there is none.</summary>
    public static Graphic? Hit(Vector2 point)
    {
        if (!Screen.Area.Contains(point)) return null;
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var (graphic, scope, _, _, _) = entries[i];
            if (graphic.Hits && graphic.IsRunning && scope.LetsHit(point) && graphic.IsAt(point)) return graphic;
        }
        return null;
    }

    static void Build()
    {
        isStale = false;
        entries.Clear();
        foreach (var scope in scopes) scope.Clear();
        scopeCount = 0;
        isSorted = true;
        foreach (var root in Scenes.RootList) Enter(root, NewScope(null), 0, 0);
        if (!isSorted) entries.Sort(byOrder);
    }

    static DrawScope NewScope(DrawScope? above)
    {
        if (scopeCount == scopes.Count) scopes.Add(new());
        var scope = scopes[scopeCount++];
        scope.Above = above;
        return scope;
    }

    static void Enter(Node node, DrawScope scope, int layer, int order)
    {
        if (!node.ActiveInScene || node.IsDying) return; // what took its place is there already
        var above = scope;
        Component? clip = null;
        var first = entries.Count;
        foreach (var component in node.Components)
        {
            if (!component.IsRunning) continue;
            switch (component)
            {
                case Graphic graphic:
                    graphic.Shadows?.Clear();
                    entries.Add(new(graphic, scope, layer, order, entries.Count));
                    break;
                case Canvas canvas:
                    Own(ref scope).Canvas = canvas;
                    if (!canvas.SortsItself) break;
                    if (canvas.Layer != null) layer = LayerNumber(canvas);
                    order = canvas.Order;
                    isSorted = false;
                    break;
                case Group group: Own(ref scope).Group = group; break;
                case Button button: Own(ref scope).Button = button; break;
                case Clip or PageView or TextInput or Scroll { Clips: true }: clip ??= component; break;
            }
        }
        // A canvas or group also holds for graphics that were added to the node before it.
        for (var i = first; i < entries.Count; i++)
        {
            entries[i] = entries[i] with { Scope = scope, Layer = layer, Order = order };
            foreach (var component in node.Components)
                if (component is Shadow { IsRunning: true } shadow) (entries[i].Graphic.Shadows ??= []).Add(shadow);
        }
        if (clip != null)
        {
            scope = NewScope(scope);
            scope.Clip = clip;
        }
        foreach (var child in node.Children) Enter(child, scope, layer, order);

        DrawScope Own(ref DrawScope scope) => scope == above ? scope = NewScope(above) : scope;
    }

    static int LayerNumber(Canvas canvas)
    {
        var layers = StageHost.Setup.CanvasLayers;
        for (var i = 0; i < layers.Count; i++)
            if (layers[i] == canvas.Layer) return i;
        StageLog.Warning($"There is no canvas layer \"{canvas.Layer}\"", canvas);
        return 0;
    }

    public static void Reset()
    {
        entries.Clear();
        scopes.Clear();
        masks.Clear();
        scopeCount = 0;
        isStale = true;
    }
}
