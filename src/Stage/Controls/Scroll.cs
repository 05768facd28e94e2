namespace Stage;

/// <summary>
/// Content that can be dragged, with a swing after it and a spring at its ends. What lies outside the node is cut off. Positions run from
/// (0, 0), left and bottom, to (1, 1), right and top.
/// </summary>
public class Scroll : Component, IMover
{
    const float Spring = 12, Slowing = 0.135f, Stretching = 0.55f, WheelStep = 120, StillSpeed = 1, SmallestHandle = 0.08f;
    Node? content;
    Vector2 dragStart, last, lastRoom, lastSize;
    bool isDragging, isSpringing;

    /// <summary>The child "content", or the first child, when none is named.</summary>
    public Node Content
    {
        get => content ?? Node?.Find("content") ?? (Node is { ChildCount: > 0 } ? Node.Child(0) : null!);
        set => content = value;
    }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    /// <summary>Cuts off what lies outside.</summary>
    public bool Clips { get; set { field = value; Drawing.TreeChanged(); } } = true;
    /// <summary>Strips at the edges that are cut off too, for something that lies there.</summary>
    public Edges Covered { get; set; }
    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }
    public Signal<Vector2> Moved { get; } = new();
    /// <summary>The wheel was turned on, further than the content goes.</summary>
    public Signal TurnedPastEnd { get; } = new();
    /// <summary>Moves content that rests only at certain places by one of them: 1 for a notch of the wheel that leads on, -1 for one that leads back.</summary>
    public Action<int>? Notched { get; set; }
    /// <summary>A track whose child is as long as the part that is seen. It hides when everything fits.</summary>
    public Node? VerticalBar { get; set; }

    public Vector2 Position
    {
        get
        {
            if (Content?.Parent == null) return new(0, 1);
            var (view, low, size) = Measure();
            return new(Share(0, 0), Share(1, 1));

            float Share(int axis, float whenAllFits)
            {
                var hidden = size[axis] - view.Size[axis];
                return hidden <= 0.01f ? whenAllFits : ((axis == 0 ? view.X : view.Y) - low[axis]) / hidden;
            }
        }
        set
        {
            if (Node.IsTemplate || Content?.Parent == null) return;
            Layout.Rebuild(Content);
            var (view, low, size) = Measure();
            var hidden = size - view.Size;
            var goal = new Vector2(view.X, view.Y) - Vector2.Clamp(value, Vector2.Zero, Vector2.One) * hidden;
            Shift(new(hidden.X > 0 ? goal.X - low.X : Excess(0, 0), hidden.Y > 0 ? goal.Y - low.Y : Excess(1, 0)));
            Velocity = Vector2.Zero;
        }
    }

    /// <summary>Moves the content, under a dragging finger too.</summary>
    internal void Shift(Vector2 by)
    {
        Content.AnchorOffset += by;
        dragStart += by;
    }

    /// <summary>The visible area, and where the content begins in it and how large it is there.</summary>
    internal (Box View, Vector2 Low, Vector2 Size) Measure()
    {
        var (area, scale) = (Content.Area, Content.LocalScale.Flat());
        return (Content.Parent!.Area, Content.LocalPosition.Flat() + new Vector2(area.X, area.Y) * scale, area.Size * scale);
    }

    /// <summary>How far the content has to go back along an axis, were it moved by that much first.</summary>
    float Excess(int axis, float moved)
    {
        var (view, lows, size) = Measure();
        var from = axis == 0 ? view.X : view.Y;
        var room = view.Size[axis];
        var low = lows[axis] + moved;
        if (size[axis] <= room) return from + (room - size[axis]) * Content.Pivot[axis] - low;
        return low > from ? from - low : Math.Max(0, from + room - (low + size[axis]));
    }

    protected override void OnDragStart(in Pointer p)
    {
        if (Content?.Parent == null) return;
        isDragging = true;
        dragStart = Content.AnchorOffset;
        Velocity = Vector2.Zero;
    }

    protected override void OnDrag(in Pointer p)
    {
        if (!isDragging || Content?.Parent == null || !Matrix3x2.Invert(Content.Parent.Matrix, out var back)) return;
        var way = Vector2.TransformNormal(p.Position - p.Pressed, back);
        var moved = dragStart - Content.AnchorOffset + way;
        var view = Content.Parent.Size;
        if (Horizontal) moved.X = Held(0); else moved.X = 0;
        if (Vertical) moved.Y = Held(1); else moved.Y = 0;
        Content.AnchorOffset += moved;

        // Past its end the content follows more and more slowly.
        float Held(int axis)
        {
            var excess = Excess(axis, moved[axis]);
            if (Math.Abs(excess) < 0.01f || view[axis] <= 0) return moved[axis];
            return moved[axis] + excess - (1 - 1 / (Math.Abs(excess) * Stretching / view[axis] + 1)) * view[axis] * Math.Sign(excess);
        }
    }

    protected override void OnDragEnd(in Pointer p) => isDragging = false;

    /// <summary>The wheel, by its notches. Turned sideways it moves only what lies so.</summary>
    internal void Turn(Vector2 notches)
    {
        var axis = Vertical ? 1 : 0;
        var by = axis == 0 && notches.X != 0 ? -notches.X : notches.Y;
        if (Content?.Parent == null || by == 0) return;
        if (Notched != null)
        {
            Notched(-Math.Sign(by));
            return;
        }
        var way = axis == 1 ? -by * WheelStep : by * WheelStep;
        var moved = Vector2.Zero;
        moved[axis] = way + Excess(axis, way);
        Shift(moved);
        Velocity = Vector2.Zero;
        if (by < 0 && Math.Abs(moved[axis]) < Math.Abs(way)) TurnedPastEnd.Raise();
    }

    internal override void Switched(bool on)
    {
        Movers.Switch(this, on);
        Drawing.TreeChanged();
        isDragging = isSpringing = false;
        Velocity = Vector2.Zero;
        lastSize = new(-1);
        if (on) TouchArea.Cover(Node);
    }

    void IMover.Move()
    {
        if (Content?.Parent == null) return;
        var seconds = Clock.RealDelta;
        var (view, _, size) = Measure();
        if (lastRoom != view.Size || lastSize != size)
        {
            // New content lies in its place at once; only what was pulled springs back.
            if (!isDragging && !isSpringing) Shift(new(Excess(0, 0), Excess(1, 0)));
            (lastRoom, lastSize) = (view.Size, size);
        }
        if (isDragging)
        {
            if (seconds > 0) Velocity = Vector2.Lerp(Velocity, (Content.AnchorOffset - last) / seconds, Math.Min(1, seconds * 10));
        }
        else Swing(seconds);
        ShowBar(view, size);
        if (last == Content.AnchorOffset) return;
        last = Content.AnchorOffset;
        Moved.Raise(Position);
    }

    void Swing(float seconds)
    {
        var excess = new Vector2(Excess(0, 0), Excess(1, 0));
        if (excess == Vector2.Zero && Velocity == Vector2.Zero) { isSpringing = false; return; }
        isSpringing = excess != Vector2.Zero;
        var (speed, moved) = (Velocity, Vector2.Zero);
        for (var axis = 0; axis < 2; axis++)
        {
            if (excess[axis] != 0)
            {
                // A spring without swinging over.
                var fade = MathF.Exp(-Spring * seconds);
                var pull = (speed[axis] - Spring * excess[axis]) * seconds;
                moved[axis] = excess[axis] - (excess[axis] - pull) * fade;
                speed[axis] = (speed[axis] - Spring * pull) * fade;
                if (Math.Abs(excess[axis] - moved[axis]) < 0.1f) (moved[axis], speed[axis]) = (excess[axis], 0);
            }
            else if (speed[axis] != 0)
            {
                speed[axis] *= MathF.Pow(Slowing, seconds);
                if (Math.Abs(speed[axis]) < StillSpeed) speed[axis] = 0;
                moved[axis] = speed[axis] * seconds;
            }
        }
        Velocity = speed;
        Content.AnchorOffset += moved;
    }

    void ShowBar(in Box view, Vector2 size)
    {
        if (!VerticalBar.IsAlive()) return;
        var part = size.Y <= 0 ? 1 : view.Height / size.Y;
        VerticalBar.Active = part < 0.999f;
        if (part >= 0.999f || VerticalBar.ChildCount == 0) return;
        VerticalBar.GetOrAdd<ScrollBar>().Scroll = this;
        var handle = VerticalBar.Child(0);
        part = Math.Max(part, SmallestHandle);
        var low = Math.Clamp(Position.Y, 0, 1) * (1 - part);
        if (handle.LowerAnchor.Y == low && handle.UpperAnchor.Y == low + part) return;
        handle.LowerAnchor = handle.LowerAnchor with { Y = low };
        handle.UpperAnchor = handle.UpperAnchor with { Y = low + part };
        handle.ExtraSize = handle.ExtraSize with { Y = 0 };
        handle.AnchorOffset = handle.AnchorOffset with { Y = 0 };
    }
}

/// <summary>Lets the handle of a scroll be dragged.</summary>
sealed class ScrollBar : Component
{
    Vector2 start;
    internal Scroll? Scroll;

    protected override void OnDragStart(in Pointer p) => start = Scroll?.Position ?? default;

    protected override void OnDrag(in Pointer p)
    {
        if (!Scroll.IsAlive() || !Matrix3x2.Invert(Node.Matrix, out var back)) return;
        var free = Node.Size.Y - Node.Child(0).Size.Y;
        if (free > 0) Scroll.Position = start with { Y = start.Y + Vector2.TransformNormal(p.Position - p.Pressed, back).Y / free };
    }
}
