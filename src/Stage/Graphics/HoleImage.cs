/*
 * Paints the image with pieces cut out and lets hits through the same pieces. Draw and IsAt both
 * read Holes, so sight and touch follow one list. Draw wraps the normal image painting in one mask
 * per hole; IsAt starts from the normal hit test and then rules out the holes.
 */
namespace Stage;

/// <summary>A hole in a veil, measured from the node's pivot.</summary>
public record struct Hole(bool Round, Vector2 Center, Vector2 HalfSize)
{
    internal readonly bool Contains(Vector2 point)
    {
        // In units of the half size: a point (30, 10) from the centre of a round (50, 20) hole
        // gives (0.6, 0.5), squared 0.61, so inside.
        var d = (point - Center) / HalfSize;
        return Round ? d.LengthSquared() <= 1 : Math.Abs(d.X) <= 1 && Math.Abs(d.Y) <= 1;
    }
}

/// <summary>A veil with holes: what lies in a hole is seen and can be tapped.</summary>
public sealed class HoleImage : Image
{
    const int DiscPixels = 256;
    static Sprite? disc;

    public List<Hole> Holes { get; } = [];
    internal override bool IsCover => false;

    protected override void Draw(IPainter painter)
    {
        var cut = 0;
        foreach (var hole in Holes)
        {
            if (hole.HalfSize.X <= 0 || hole.HalfSize.Y <= 0) continue;
            var corner = hole.Center - hole.HalfSize;
            painter.PushMask(hole.Round ? disc ??= Disc() : null, Place(new(corner.X, corner.Y, hole.HalfSize.X * 2, hole.HalfSize.Y * 2)), true);
            // Counts pushed masks only, since holes without a size are skipped and must not be
            // popped.
            cut++;
        }
        base.Draw(painter);
        for (; cut > 0; cut--) painter.PopMask();
    }

    internal override bool IsAt(Vector2 point)
    {
        if (!base.IsAt(point)) return false;
        var own = Node.ToLocal(Screen.ToWorld(point)).Flat();
        foreach (var hole in Holes)
            if (hole.Contains(own)) return false;
        return true;
    }

    static Sprite Disc()
    {
        var texture = new Texture(DiscPixels, DiscPixels);
        var pixels = new Color32[DiscPixels * DiscPixels];
        const float middle = (DiscPixels - 1) / 2f, radius = DiscPixels / 2f;
        for (var i = 0; i < pixels.Length; i++)
        {
            // The edge fades over one pixel: 127.5 from the middle gives alpha 0.5.
            var away = new Vector2(i % DiscPixels - middle, i / DiscPixels - middle).Length();
            pixels[i] = Color.White.WithAlpha(Math.Clamp(radius - away, 0, 1));
        }
        texture.Pixels = pixels;
        return new(texture, new(0, 0, DiscPixels, DiscPixels), new(0.5f));
    }
}
