using StbTrueTypeSharp;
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

    /// <summary>The glyph grown by a stroke on all sides, with round corners.</summary>
    public Coverage Stroke(int glyph, float size, float stroke)
    {
        const byte edge = 128;
        // The field tells the distance from the outline in steps so fine that the farthest pixel just fits.
        var reach = stroke + 1;
        var step = (edge - 1) / reach;
        int width, height, left, top;
        var field = stbtt_GetGlyphSDF(info, unit * size, glyph, (int)MathF.Ceiling(reach), edge, step, &width, &height, &left, &top);
        if (field == null) return new([], 0, 0, 0, 0);
        var cover = new byte[width * height];
        for (var i = 0; i < cover.Length; i++) cover[i] = (byte)(Math.Clamp((field[i] - edge) / step + stroke + 0.5f, 0, 1) * 255);
        stbtt_FreeSDF(field, null);
        return new(cover, width, height, left, top);
    }
}

readonly record struct Coverage(byte[] Pixels, int Width, int Height, int Left, int Top);
