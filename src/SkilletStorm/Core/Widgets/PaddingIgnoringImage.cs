namespace SkilletStorm;

/// <summary>Lets the visible part of its sprite fill the node, without the clear margins that the packer trimmed.</summary>
public sealed class PaddingIgnoringImage : Graphic
{
    Sprite? m_Sprite;

    public Sprite? sprite { get => m_Sprite; set => m_Sprite = value; }
    public bool preserveAspect { get; set; }
    Vector2 Visible => m_Sprite == null ? Vector2.Zero : m_Sprite.Area.Size;
    float UnitsPerPixel => Screen.UnitsPerWorld / (m_Sprite?.PixelsPerUnit ?? 100);

    public override Vector2 PreferredSize => m_Sprite?.Size ?? Vector2.Zero;

    /// <summary>Takes the size of the visible part.</summary>
    public void SetNativeSize()
    {
        if (m_Sprite == null) return;
        Node.UpperAnchor = Node.LowerAnchor;
        Node.ExtraSize = Visible * UnitsPerPixel;
    }

    protected override void Draw(IPainter painter) =>
        painter.Quad(m_Sprite?.Texture, Place(DrawingArea()), m_Sprite?.Area ?? default, Tint, Blend);

    Box DrawingArea()
    {
        var area = Node.Area;
        var (w, h) = (Visible.X, Visible.Y);
        if (!preserveAspect || w * h == 0) return area;
        var size = new Vector2(w, h) * Math.Min(area.Width / w, area.Height / h);
        var at = new Vector2(area.X, area.Y) + (area.Size - size) * Node.Pivot;
        return new(at.X, at.Y, size.X, size.Y);
    }
}
