using System.Text;
using static StbTrueTypeSharp.StbTrueType;

namespace SkilletStorm.Desktop;

/// <summary>The fonts by the names that labels use. Letters that a font lacks come from the next one of its list.</summary>
sealed class Fonts(string folder)
{
    readonly Dictionary<string, Typeface> files = [];
    readonly Dictionary<string, Typeface[]> names = [];
    Dictionary<string, string[]>? list;

    public Typeface[] Get(string name)
    {
        if (names.TryGetValue(name, out var faces)) return faces;
        list ??= Json.Read<Dictionary<string, string[]>>(File.ReadAllText(Path.Combine(folder, "fonts.json")))!;
        if (!list.TryGetValue(name, out var wanted))
        {
            StageLog.Warning($"There is no font \"{name}\" in fonts.json");
            wanted = list["main"];
        }
        return names[name] = [.. wanted.Select(Load)];
    }

    public bool Has(Rune letter) => Array.Exists(Get("main"), face => face.Glyph(letter.Value) != 0);

    Typeface Load(string file)
    {
        if (!files.TryGetValue(file, out var face)) files[file] = face = new Typeface(File.ReadAllBytes(Path.Combine(folder, file)));
        return face;
    }
}

/// <summary>One font file. Measures are shares of the font size.</summary>
sealed unsafe class Typeface
{
    readonly stbtt_fontinfo info;
    readonly float unit;
    readonly Dictionary<int, int> glyphs = [];

    public Typeface(byte[] file)
    {
        info = CreateFont(file, 0) ?? throw new InvalidDataException("This is no TrueType font");
        unit = stbtt_ScaleForMappingEmToPixels(info, 1);
        int left, bottom, right, top;
        stbtt_GetCodepointBox(info, 'H', &left, &bottom, &right, &top);
        CapHeight = top * unit;
    }

    public float CapHeight { get; }

    /// <summary>0 where the font lacks the letter.</summary>
    public int Glyph(int letter)
    {
        if (!glyphs.TryGetValue(letter, out var glyph)) glyphs[letter] = glyph = stbtt_FindGlyphIndex(info, letter);
        return glyph;
    }

    public float Advance(int glyph)
    {
        int advance, bearing;
        stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return advance * unit;
    }

    public float Kerning(int left, int right) => stbtt_GetGlyphKernAdvance(info, left, right) * unit;

    /// <summary>How much of each pixel the glyph covers; rows from the top. The place is that of the picture's upper left corner, y down from the baseline.</summary>
    public Coverage Fill(int glyph, float size, float shift)
    {
        var scale = unit * size;
        int left, top, right, bottom;
        stbtt_GetGlyphBitmapBoxSubpixel(info, glyph, scale, scale, shift, 0, &left, &top, &right, &bottom);
        var (width, height) = (right - left, bottom - top);
        var cover = new byte[width * height];
        if (cover.Length > 0)
            fixed (byte* to = cover) stbtt_MakeGlyphBitmapSubpixel(info, to, width, height, width, scale, scale, shift, 0, glyph);
        return new(cover, width, height, left, top);
    }

    /// <summary>The glyph grown by a stroke on all sides, with round corners: each pixel of its edge is widened to a disc.</summary>
    public Coverage Stroke(int glyph, float size, float stroke)
    {
        var (pixels, width, height, left, top) = Fill(glyph, size, 0);
        if (pixels.Length == 0) return new([], 0, 0, 0, 0);
        var reach = (int)MathF.Ceiling(stroke);
        var (wide, side) = (width + 2 * reach, 2 * reach + 1);
        var grown = new byte[wide * (height + 2 * reach)];
        var disc = new int[side * side];
        for (var i = 0; i < disc.Length; i++) disc[i] = (int)((stroke - new Vector2(i % side - reach, i / side - reach).Length()) * 255);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var cover = pixels[y * width + x];
                if (cover == 0) continue;
                if (IsInside(x, y)) grown[(y + reach) * wide + x + reach] = 255;
                else
                    for (var i = 0; i < disc.Length; i++)
                    {
                        ref var to = ref grown[(y + i / side) * wide + x + i % side];
                        to = (byte)Math.Clamp(disc[i] + cover, to, 255);
                    }
            }
        return new(grown, wide, height + 2 * reach, left - reach, top - reach);

        bool IsInside(int x, int y) => x > 0 && y > 0 && x < width - 1 && y < height - 1
            && (pixels[y * width + x] & pixels[y * width + x - 1] & pixels[y * width + x + 1] & pixels[(y - 1) * width + x] & pixels[(y + 1) * width
                + x]) == 255;
    }
}

readonly record struct Coverage(byte[] Pixels, int Width, int Height, int Left, int Top);
