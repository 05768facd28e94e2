namespace Stage;

/// <summary>Shows a sprite over the node's rectangle; without one it is a plain white rectangle.</summary>
public class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public bool KeepAspect { get; set; }
    public Fill Fill { get; set; }
    public float FillAmount { get; set; } = 1;
    public override Vector2 PreferredSize => Sprite?.Size ?? Node.Size;

    public void UseSpriteSize()
    {
        if (Sprite == null) return;
        Node.UpperAnchor = Node.LowerAnchor;
        Node.ExtraSize = Sprite.Size;
    }

    internal override bool IsCover =>
        Sprite is { Texture.IsOpaque: true } && Alpha >= 1 && Blend == Blend.Normal && Fill == Fill.Whole && !KeepAspect && Node.ToScreen(Node.Area).FillsScreen;

    protected override void Draw(IPainter painter)
    {
        var tint = Tint;
        var part = Fill == Fill.Whole ? 1 : Math.Clamp(FillAmount, 0, 1);
        if (tint.A <= 0 || part <= 0) return;
        var area = Node.Area;
        if (Sprite == null)
        {
            if (Fill == Fill.Clockwise && part < 1) Pie(painter, area, default, part, tint);
            else painter.Quad(null, Place(Cut(area, area, part)), default, tint, Blend);
            return;
        }
        if (KeepAspect) area = Fitted(area, Sprite.Size);
        if (Fill == Fill.Clockwise && part < 1)
        {
            var (x, y) = (Stops(0, area, Sprite, false), Stops(1, area, Sprite, false));
            Pie(painter, new(x.To0, y.To0, x.To3 - x.To0, y.To3 - y.To0), Sprite.Area, part, tint);
        }
        else Slices(painter, area, part, tint);
    }

    /// <summary>The largest rectangle of that shape inside, placed by the pivot.</summary>
    Box Fitted(in Box area, Vector2 shape)
    {
        if (shape.X <= 0 || shape.Y <= 0) return area;
        var size = shape * Math.Min(area.Width / shape.X, area.Height / shape.Y);
        var free = (area.Size - size) * Node.Pivot;
        return new(area.X + free.X, area.Y + free.Y, size.X, size.Y);
    }

    /// <summary>Four places along one axis, on the node and in the sprite; only what lies between the inner two stretches.</summary>
    readonly record struct Axis(float To0, float To1, float To2, float To3, float From0, float From1, float From2, float From3)
    {
        public (float To, float ToEnd, float From, float FromEnd) this[int part] => part switch
        {
            0 => (To0, To1, From0, From1), 1 => (To1, To2, From1, From2), _ => (To2, To3, From2, From3),
        };
    }

    static Axis Stops(int axis, in Box area, Sprite sprite, bool sliced)
    {
        var (to, length, from, pixels) = axis == 0
            ? (area.X, area.Width, sprite.Area.X, sprite.Area.Width) : (area.Y, area.Height, sprite.Area.Y, sprite.Area.Height);
        var (padStart, padEnd, start, end) = axis == 0
            ? (sprite.Padding.Left, sprite.Padding.Right, sprite.Borders.Left, sprite.Borders.Right)
            : (sprite.Padding.Bottom, sprite.Padding.Top, sprite.Borders.Bottom, sprite.Borders.Top);
        var whole = pixels + padStart + padEnd;
        if (!sliced || start + end <= 0)
        {
            // Trimmed off edges keep their room.
            var stretch = length / whole;
            var (low, high) = (to + padStart * stretch, to + length - padEnd * stretch);
            return new(low, low, high, high, from, from, from + pixels, from + pixels);
        }
        // On a node that is too small for its borders they shrink together.
        var unit = Math.Min(Screen.UnitsPerWorld / sprite.PixelsPerUnit, length / (start + end));
        return new(to + padStart * unit, to + start * unit, to + length - end * unit, to + length - padEnd * unit,
            from, from + start - padStart, from + pixels - (end - padEnd), from + pixels);
    }

    void Slices(IPainter painter, in Box area, float part, Color tint)
    {
        var borders = Sprite!.Borders;
        var (acrossX, acrossY) = (borders.Left + borders.Right > 0, borders.Bottom + borders.Top > 0);
        var (x, y) = (Stops(0, area, Sprite, acrossX), Stops(1, area, Sprite, acrossY));
        for (var row = acrossY ? 0 : 1; row <= (acrossY ? 2 : 1); row++)
            for (var column = acrossX ? 0 : 1; column <= (acrossX ? 2 : 1); column++)
            {
                var (left, right, fromLeft, fromRight) = x[column];
                var (bottom, top, fromBottom, fromTop) = y[row];
                if (right <= left || top <= bottom) continue;
                var cell = new Box(left, bottom, right - left, top - bottom);
                var cut = Cut(cell, area, part);
                if (cut.Width <= 0 || cut.Height <= 0) continue;
                painter.Quad(Sprite.Texture, Place(cut),
                    new(fromLeft, fromBottom, (fromRight - fromLeft) * cut.Width / cell.Width, (fromTop - fromBottom) * cut.Height / cell.Height), tint, Blend);
            }
    }

    /// <summary>What is left of a cell when only a part of the whole area is filled.</summary>
    Box Cut(in Box cell, in Box area, float part) => part >= 1 ? cell : Fill switch
    {
        Fill.FromLeft => cell with { Width = Math.Min(cell.Width, area.X + area.Width * part - cell.X) },
        Fill.FromBottom => cell with { Height = Math.Min(cell.Height, area.Y + area.Height * part - cell.Y) },
        _ => cell,
    };

    /// <summary>
    /// A part of a turn, from the top. Each quarter is a rectangle and a right triangle; a quad whose lower right corner lies on another
    /// one is that triangle, as painters split a quad from its lower left to its upper right corner.
    /// </summary>
    void Pie(IPainter painter, Box area, Box source, float part, Color tint)
    {
        var center = area.Center;
        var half = area.Size / 2;
        var angle = part * MathF.Tau;
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var left = angle - quarter * (MathF.PI / 2);
            if (left <= 0) return;
            // "Along" runs from the edge where the quarter begins to the edge where it ends.
            var right = quarter is 0 or 1 ? 1 : -1;
            var up = quarter is 0 or 3 ? 1 : -1;
            var fromVertical = quarter is 0 or 2;
            if (left >= MathF.PI / 2) { Piece(0, 0, 1, 1, false); continue; }
            var (sin, cos) = MathF.SinCos(left);
            var reach = fromVertical ? new Vector2(sin / half.X, cos / half.Y) : new Vector2(cos / half.X, sin / half.Y);
            var hit = reach / Math.Max(reach.X, reach.Y);
            if (fromVertical)
            {
                if (hit.Y < 1) Piece(0, hit.Y, 1, 1, false);
                Piece(0, 0, hit.X, hit.Y, true);
            }
            else
            {
                if (hit.X < 1) Piece(hit.X, 0, 1, 1, false);
                Piece(0, 0, hit.X, hit.Y, true);
            }

            // From one point of the quarter to another, in parts of its size; a triangle has its right angle at the edge where the quarter begins.
            void Piece(float x0, float y0, float x1, float y1, bool triangle)
            {
                Vector2 At(float x, float y) => center + new Vector2(x * right, y * up) * half;
                Vector2 Pixel(float x, float y) => new(source.X + source.Width * (1 + x * right) / 2, source.Y + source.Height * (1 + y * up) / 2);
                var (a, b) = (At(x0, y0), At(x1, y1));
                var (from, to) = (Pixel(x0, y0), Pixel(x1, y1));
                var place = Place(new(a.X, a.Y, b.X - a.X, b.Y - a.Y));
                if (triangle) place = fromVertical ? place with { LowerRight = place.LowerLeft } : place with { UpperLeft = place.LowerLeft };
                painter.Quad(Sprite?.Texture, place, new(from.X, from.Y, to.X - from.X, to.Y - from.Y), tint, Blend);
            }
        }
    }
}
