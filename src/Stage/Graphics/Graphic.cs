namespace Stage;

/// <summary>Whatever is drawn and can be hit: images, labels, skeletons, particles.</summary>
public abstract class Graphic : Component
{
    static readonly Vector2[] around = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1), new(-0.7f, -0.7f), new(0.7f, -0.7f), new(-0.7f, 0.7f), new(0.7f, 0.7f)];
    /// <summary>The shadow that is being drawn with this graphic's shape, and where.</summary>
    static Shadow? cast;
    static Vector2 castOffset;

    public Color Color { get; set; } = Color.White;
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }
    /// <summary>Whether the pointer finds it. A transparent image still takes hits.</summary>
    public bool Hits { get; set; } = true;
    public Blend Blend { get; set; }
    public virtual Vector2 PreferredSize => Node.Size;

    internal List<Shadow>? Shadows;
    internal static Shadow? Cast => cast;

    protected abstract void Draw(IPainter painter);

    internal void DrawNow(IPainter painter)
    {
        if (Shadows is { Count: > 0 })
        {
            foreach (var shadow in Shadows)
            {
                if (shadow is not Outline outline) DrawCast(painter, shadow, shadow.Offset);
                else if (!DrawsOutlines)
                    foreach (var way in around) DrawCast(painter, shadow, way * outline.Width);
            }
        }
        try { Draw(painter); }
        catch (Exception e) { StageLog.Error(e, this); }
    }

    void DrawCast(IPainter painter, Shadow shadow, Vector2 offset)
    {
        (cast, castOffset) = (shadow, offset);
        try { Draw(painter); }
        catch (Exception e) { StageLog.Error(e, this); }
        cast = null;
    }

    /// <summary>Letters have outlines of their own.</summary>
    private protected virtual bool DrawsOutlines => false;

    /// <summary>Where a box measured from the node's pivot lies on the screen.</summary>
    protected Corners Place(in Box own) => Corners.Of(own, View);

    /// <summary>From units measured from the node's pivot to the screen, as it is drawn now: a pressed button moves what lies in it.</summary>
    protected Matrix3x2 View
    {
        get
        {
            var m = Node.Matrix;
            if (cast != null) m = Matrix3x2.CreateTranslation(castOffset) * m;
            return Drawing.IsShifted ? m * Drawing.Shift : m;
        }
    }

    /// <summary>The own colour, or that of the shadow being drawn, with the alpha of all groups above.</summary>
    protected Color Tint => cast == null ? Color with { A = Color.A * Drawing.Alpha } : cast.Color with { A = cast.Color.A * Color.A * Drawing.Alpha };

    /// <summary>Whether it fills the screen and lets nothing shine through, if no group or mask above it says otherwise.</summary>
    internal virtual bool IsCover => false;

    /// <summary>Once a frame, for graphics that move by themselves and are shown.</summary>
    internal virtual void Step() { }

    /// <summary>A whole sprite with its pivot at the origin of a place on the screen.</summary>
    private protected void DrawSprite(IPainter painter, Sprite sprite, in Matrix3x2 place, Color color)
    {
        var box = sprite.FromPivot;
        var corner = Vector2.Transform(new(box.X, box.Y), place);
        var right = new Vector2(place.M11, place.M12) * box.Width;
        var up = new Vector2(place.M21, place.M22) * box.Height;
        painter.Quad(sprite.Texture, new(corner, corner + up, corner + right + up, corner + right), sprite.Area, color, Blend);
    }

    internal virtual bool IsAt(Vector2 point) => Node.Covers(point);

    internal override void Switched(bool on) => Drawing.TreeChanged();

    /// <summary>Puts it between other canvases, through a canvas of its own node.</summary>
    public void Sort(string layer, int order)
    {
        var canvas = Node.Get<Canvas>();
        if (canvas == null) (canvas = Node.Add<Canvas>()).FollowsAbove = true;
        canvas.Layer = layer;
        canvas.Order = order;
    }
}
