namespace Stage;

/// <summary>Whatever is drawn and can be hit: images, labels, skeletons, particles.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }
    /// <summary>Whether the pointer finds it. A transparent image still takes hits.</summary>
    public bool Hits { get; set; } = true;
    public Blend Blend { get; set; }
    public virtual Vector2 PreferredSize => Node.Size;

    protected abstract void Draw(IPainter painter);
    internal void DrawNow(IPainter painter) => Draw(painter);

    /// <summary>Where a box measured from the node's pivot lies on the screen.</summary>
    protected Corners Place(in Box own) => Node.ToScreen(own);
    /// <summary>The own colour with the alpha of all groups above.</summary>
    protected Color Tint => throw new NotImplementedException();

    /// <summary>Puts it between other canvases, through a canvas of its own node.</summary>
    public void Sort(string layer, int order)
    {
        var canvas = Node.GetOrAdd<Canvas>();
        canvas.Layer = layer;
        canvas.Order = order;
    }
}
