namespace Stage;

/// <summary>
/// Arranges the children of its node. Hidden children take no room. Children keep their own size, unless they have a LayoutItem or a
/// layout stretches them.
/// </summary>
public abstract class Layout : Component
{
    readonly List<Node> items = [];

    public Edges Padding { get; set { if (field != value) { field = value; Touch(); } } }
    public Align Align { get; set { if (field != value) { field = value; Touch(); } } }
    /// <summary>The children that are being laid out.</summary>
    public IReadOnlyList<Node> Items => items;

    /// <summary>Axis 0 is the width, 1 the height. The whole branch has its widths before the first height.</summary>
    protected abstract void Arrange(int axis);
    internal void ArrangeNow(int axis) => Arrange(axis);

    /// <summary>The room that the items want, with the padding. It is that of their own sizes unless a layout knows better.</summary>
    protected internal virtual float Wanted(int axis)
    {
        var most = 0f;
        foreach (var item in items) most = Math.Max(most, SizeOf(item, axis));
        return most + Around(axis);
    }

    /// <summary>Arranges one branch at once, so that its sizes are right in the same call.</summary>
    public static void Rebuild(Node node) => LayoutPass.Run(node);

    protected float Around(int axis) => axis == 0 ? Padding.Left + Padding.Right : Padding.Bottom + Padding.Top;

    /// <summary>The size that an item asks for, or the one that it has.</summary>
    protected static float SizeOf(Node item, int axis) =>
        item.Get<LayoutItem>() is { } own && own.Preferred[axis] > 0 ? own.Preferred[axis] : item.Size[axis];

    /// <summary>The size that an item asks for when the layout gives it another one: what it has now says nothing.</summary>
    protected static float NaturalSize(Node item, int axis)
    {
        if (item.Get<LayoutItem>() is { } own && own.Preferred[axis] > 0) return own.Preferred[axis];
        if (item.Get<Layout>() is { Enabled: true } layout) return layout.Wanted(axis);
        return item.Get<Label>()?.PreferredSize[axis] ?? 0;
    }

    /// <summary>Puts an item at a distance from the left or upper edge.</summary>
    protected void Put(Node item, int axis, float from, float size)
    {
        var (lower, upper, offset, extra) = (item.LowerAnchor, item.UpperAnchor, item.AnchorOffset, item.ExtraSize);
        lower[axis] = upper[axis] = axis;
        extra[axis] = size;
        offset[axis] = axis == 0 ? from + size * item.Pivot.X : -from - size * (1 - item.Pivot.Y);
        if (lower != item.LowerAnchor) item.LowerAnchor = lower;
        if (upper != item.UpperAnchor) item.UpperAnchor = upper;
        item.ExtraSize = extra;
        item.AnchorOffset = offset;
    }

    /// <summary>Where a block of that size begins, from the left or upper edge, when the alignment places it in the padded room.</summary>
    protected float Begin(int axis, float block)
    {
        var free = Node.Size[axis] - Around(axis) - block;
        return axis == 0 ? Padding.Left + free * Align.Share().X : Padding.Top + free * (1 - Align.Share().Y);
    }

    internal void TakeItems()
    {
        items.Clear();
        foreach (var child in Node.Children)
            if (child.Active && !child.IsDying && child.Get<LayoutItem>() is not { Ignored: true }) items.Add(child);
    }

    protected void Touch() { if (Node != null) LayoutPass.ContentChanged(Node); }
    internal override void OnChildrenChanged() => Touch();
    internal override void Switched(bool on) => LayoutPass.Switch(this, on);
    internal Vector2 LaidSize;
}
