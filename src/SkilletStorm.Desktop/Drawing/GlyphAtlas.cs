using Microsoft.Xna.Framework.Graphics;
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace SkilletStorm.Desktop;

/// <summary>Where a glyph lies in the atlas, in pixels, and where it is drawn from the pen on the baseline, y up.</summary>
readonly record struct Glyph(Texture2D? Page, Vector2 SourceFrom, Vector2 SourceTo, Vector2 At, Vector2 Size);

/// <summary>Pictures of glyphs, made when they are first drawn. The lower left corner of each page is white, for quads without a picture.</summary>
sealed class GlyphAtlas(GraphicsDevice device) : IDisposable
{
    public const int Side = 1024;
    /// <summary>The rim is empty: what lies beside a glyph is drawn with it between two pixels, and may be left from before.</summary>
    const int MostPages = 6, Rim = 1, WhiteCorner = 2;

    readonly record struct Key(Typeface Face, int Index, float Size, float Shift, float Stroke);
    readonly Texture2D white = WithWhiteCorner(device, WhiteCorner);
    readonly Dictionary<Key, Glyph> glyphs = [];
    readonly List<Texture2D> pages = [];
    int x, y, rowHeight;

    /// <summary>Rises when all glyphs were thrown away.</summary>
    public int Generation { get; private set; }
    public int Frame { get; private set; }
    /// <summary>Before the first letter there is only the corner.</summary>
    public Texture2D First => pages.Count > 0 ? pages[0] : white;
    public bool Has(Texture2D texture) => pages.Contains(texture);

    public void BeginFrame()
    {
        Frame++;
        if (pages.Count > MostPages) Clear();
    }

    public void Clear()
    {
        if (glyphs.Count == 0) return;
        Generation++;
        glyphs.Clear();
        for (var i = 1; i < pages.Count; i++) pages[i].Dispose();
        if (pages.Count > 1) pages.RemoveRange(1, pages.Count - 1);
        (x, y, rowHeight) = (WhiteCorner, 0, 0);
    }

    static Texture2D WithWhiteCorner(GraphicsDevice device, int side)
    {
        var page = new Texture2D(device, side, side, false, SurfaceFormat.Color);
        var corner = new uint[WhiteCorner * WhiteCorner];
        Array.Fill(corner, uint.MaxValue);
        page.SetData(0, new Rectangle(0, 0, WhiteCorner, WhiteCorner), corner, 0, corner.Length);
        return page;
    }

    void AddPage()
    {
        pages.Add(WithWhiteCorner(device, Side));
        (x, y, rowHeight) = (WhiteCorner, 0, 0);
    }

    /// <param name="shift">How far right of a whole pixel it stands, 0 to 1.</param>
    /// <param name="stroke">The width of its outline; 0 for the glyph itself.</param>
    public Glyph Get(Typeface face, int index, float size, float shift, float stroke)
    {
        var key = new Key(face, index, size, shift, stroke);
        if (!glyphs.TryGetValue(key, out var glyph)) glyphs[key] = glyph = Add(stroke > 0 ? face.Stroke(index, size, stroke) : face.Fill(index, size, shift));
        return glyph;
    }

    Glyph Add(in Coverage cover)
    {
        if (cover.Width == 0 || cover.Height == 0) return default;
        var (width, height) = (cover.Width + 2 * Rim, cover.Height + 2 * Rim);
        if (width > Side - WhiteCorner || height > Side) return default;
        if (x + width > Side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (pages.Count == 0 || y + height > Side) AddPage();
        var pixels = new uint[width * height];
        for (var row = 0; row < cover.Height; row++)
            for (var column = 0; column < cover.Width; column++)
                pixels[(height - 1 - Rim - row) * width + Rim + column] = cover.Pixels[row * cover.Width + column] * 0x01010101u;
        pages[^1].SetData(0, new Rectangle(x, y, width, height), pixels, 0, pixels.Length);
        var from = new Vector2(x + Rim, y + Rim);
        var size = new Vector2(cover.Width, cover.Height);
        var glyph = new Glyph(pages[^1], from / Side, (from + size) / Side, new(cover.Left, -cover.Top - cover.Height), size);
        (x, rowHeight) = (x + width, Math.Max(rowHeight, height));
        return glyph;
    }

    public void Dispose()
    {
        white.Dispose();
        foreach (var page in pages) page.Dispose();
    }
}
