namespace Stage;

/// <summary>The rectangle: every value reads right at once, computed when asked for and kept until something changes.</summary>
public sealed partial class Node
{
    Vector2 lowerAnchor = new(0.5f), upperAnchor = new(0.5f), pivot = new(0.5f), anchorOffset, extraSize = new(100);
    Vector3 scale = Vector3.One;
    float angle, depth;

    /// <summary>The shape of the screen that the values below hold for; 0 when something has changed since.</summary>
    int placed;
    Vector2 size, position;
    Matrix3x2 matrix;

    public Vector2 LowerAnchor { get => lowerAnchor; set { lowerAnchor = value; PlaceChanged(); } }
    public Vector2 UpperAnchor { get => upperAnchor; set { upperAnchor = value; PlaceChanged(); } }
    public Vector2 Pivot { get => pivot; set { pivot = value; PlaceChanged(); } }
    /// <summary>Distance of the pivot from the anchors.</summary>
    public Vector2 AnchorOffset { get => anchorOffset; set { if (anchorOffset != value) { anchorOffset = value; PlaceChanged(); } } }
    /// <summary>Size beyond what the anchors span.</summary>
    public Vector2 ExtraSize
    {
        get => extraSize;
        set
        {
            if (extraSize == value) return;
            extraSize = value;
            PlaceChanged();
            SizeChanged();
        }
    }

    /// <summary>Distance of the lower left corner from the lower anchor; setting it leaves the other corner.</summary>
    public Vector2 LowerOffset
    {
        get => anchorOffset - extraSize * pivot;
        set
        {
            var upper = UpperOffset;
            ExtraSize = upper - value;
            AnchorOffset = value + extraSize * pivot;
        }
    }

    public Vector2 UpperOffset
    {
        get => anchorOffset + extraSize * (Vector2.One - pivot);
        set
        {
            var lower = LowerOffset;
            ExtraSize = value - lower;
            AnchorOffset = lower + extraSize * pivot;
        }
    }

    public Vector2 Size { get { Settle(); return size; } }
    /// <summary>The own rectangle, measured from the pivot.</summary>
    public Box Area { get { Settle(); return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y); } }

    /// <summary>Measured from the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get { Settle(); return new(position, depth); }
        set
        {
            Settle();
            depth = value.Z;
            AnchorOffset += value.Flat() - position;
        }
    }

    public Vector3 LocalScale { get => scale; set { if (scale != value) { scale = value; PlaceChanged(); } } }
    /// <summary>Degrees counter-clockwise, read as 0 to 360.</summary>
    public float LocalAngle { get => angle; set { value = Turn(value); if (angle != value) { angle = value; PlaceChanged(); } } }

    public Vector3 WorldPosition
    {
        get => Screen.ToWorld(Matrix.Translation) with { Z = WorldDepth };
        set
        {
            var at = Screen.FromWorld(value);
            if (!Matrix3x2.Invert(ParentMatrix, out var back)) return;
            LocalPosition = new(Vector2.Transform(at, back), value.Z * Screen.UnitsPerWorld - (Parent?.WorldDepth ?? 0) * Screen.UnitsPerWorld);
        }
    }

    float WorldDepth => depth / Screen.UnitsPerWorld + (Parent?.WorldDepth ?? 0);
    public Vector3 WorldScale => Parent == null ? scale : scale * Parent.WorldScale;
    public float WorldAngle
    {
        get => Parent == null ? angle : Turn(angle + Parent.WorldAngle);
        set => LocalAngle = value - (Parent?.WorldAngle ?? 0);
    }

    /// <summary>From units measured from the own pivot to the world.</summary>
    public Vector3 ToWorld(Vector3 local) => Screen.ToWorld(Vector2.Transform(local.Flat(), Matrix)) with { Z = WorldDepth + local.Z / Screen.UnitsPerWorld };

    public Vector3 ToLocal(Vector3 world) =>
        Matrix3x2.Invert(Matrix, out var back)
            ? new(Vector2.Transform(Screen.FromWorld(world), back), (world.Z - WorldDepth) * Screen.UnitsPerWorld)
            : Vector3.Zero;

    public Corners WorldCorners
    {
        get
        {
            var c = ToScreen(Area);
            return new(Screen.ToWorld(c.LowerLeft).Flat(), Screen.ToWorld(c.UpperLeft).Flat(), Screen.ToWorld(c.UpperRight).Flat(),
                Screen.ToWorld(c.LowerRight).Flat());
        }
    }

    /// <summary>From units measured from the own pivot to screen units.</summary>
    internal Matrix3x2 Matrix { get { Settle(); return matrix; } }
    Matrix3x2 ParentMatrix => Parent?.Matrix ?? ScreenMatrix;
    static Matrix3x2 ScreenMatrix => Matrix3x2.CreateTranslation(Screen.Width / 2, Screen.Height / 2);

    internal Corners ToScreen(in Box own) => Corners.Of(own, Matrix);

    /// <summary>Whether the rectangle lies under a screen point.</summary>
    internal bool Covers(Vector2 screen) => Matrix3x2.Invert(Matrix, out var back) && Area.Contains(Vector2.Transform(screen, back));

    static float Turn(float degrees)
    {
        if (degrees is >= 0 and < 360) return degrees;
        degrees %= 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }

    void Settle()
    {
        if (placed == Screen.Shape) return;
        placed = Screen.Shape;
        var (room, roomPivot, above) = Parent == null
            ? (new Vector2(Screen.Width, Screen.Height), new Vector2(0.5f), ScreenMatrix)
            : (Parent.Size, Parent.pivot, Parent.Matrix);
        var span = upperAnchor - lowerAnchor;
        size = extraSize + room * span;
        position = room * (lowerAnchor + span * pivot - roomPivot) + anchorOffset;
        var (sin, cos) = angle == 0 ? (0, 1) : MathF.SinCos(angle * (MathF.PI / 180));
        matrix = new Matrix3x2(scale.X * cos, scale.X * sin, -scale.Y * sin, scale.Y * cos, position.X, position.Y) * above;
    }

    /// <summary>Whatever lies below a node that is out of date is out of date itself, so the walk stops there.</summary>
    void PlaceChanged()
    {
        if (placed == 0) return;
        placed = 0;
        foreach (var child in children) child.PlaceChanged();
    }

    void SizeChanged()
    {
        foreach (var component in components) component.OnSizeChanged();
        Parent?.ChildrenChanged();
    }
}
