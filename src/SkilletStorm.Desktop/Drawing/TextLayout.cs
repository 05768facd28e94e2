using Microsoft.Xna.Framework.Graphics;

namespace SkilletStorm.Desktop;

/// <summary>One glyph as it is drawn, measured from the lower left corner of its text.</summary>
readonly record struct GlyphQuad(Texture2D Page, Vector2 At, Vector2 Size, Vector2 SourceFrom, Vector2 SourceTo);

/// <summary>A text in lines, kept with its run: the places of its letters, and their pictures for the present size of the window.</summary>
sealed class TextLayout
{
    const float LineHeight = 1.2f, ShiftSteps = 4;
    readonly record struct Letter(Typeface Face, int Glyph, Vector2 Pen);

    readonly TextRun run;
    readonly List<Letter> letters = [];
    readonly GlyphQuad[] fills, strokes;
    int fillCount, strokeCount, generation = -1;
    /// <summary>The scale that was last asked for and the frame in which it was new; the scale that the pictures have.</summary>
    float asked, madeFor;
    int askedIn;

    public Vector2 Size { get; }
    public ReadOnlySpan<GlyphQuad> Fills => fills.AsSpan(0, fillCount);
    public ReadOnlySpan<GlyphQuad> Strokes => strokes.AsSpan(0, strokeCount);

    public static TextLayout Of(TextRun run, Fonts fonts) => (TextLayout)(run.Cache ??= new TextLayout(run, fonts.Get(run.Font)));

    TextLayout(TextRun run, Typeface[] faces)
    {
        this.run = run;
        var lines = Line.Break(run, faces);
        var (height, width) = (run.Size * LineHeight, 0f);
        foreach (var line in lines) width = Math.Max(width, line.Width);
        Size = new(width, height + (lines.Count - 1) * height * run.LineSpacing);
        // Capitals stand in the middle of their line.
        var baseline = Size.Y - height + (height - faces[0].CapHeight * run.Size) / 2;
        foreach (var line in lines)
        {
            var x = (width - line.Width) * run.Align switch { Align.Left or Align.TopLeft or Align.BottomLeft => 0,
                Align.Right or Align.TopRight or Align.BottomRight => 1, _ => 0.5f };
            foreach (var letter in line.Letters)
            {
                letters.Add(new(letter.Face, letter.Glyph, new(x, baseline)));
                x += letter.Advance;
            }
            baseline -= height * run.LineSpacing;
        }
        fills = new GlyphQuad[letters.Count];
        strokes = run.Stroke > 0 ? new GlyphQuad[letters.Count] : [];
    }

    /// <param name="wanted">Pixels of the window for each unit of the text.</param>
    /// <param name="usual">The same for a text that is neither enlarged nor reduced.</param>
    /// <returns>Whether the letters have exactly that size now.</returns>
    public bool Prepare(GlyphAtlas atlas, float wanted, float usual)
    {
        if (Math.Abs(wanted - asked) > 0.001f * asked) (asked, askedIn) = (wanted, atlas.Frame);
        // What grows or shrinks takes its letters from a few sizes until it rests.
        var isExact = askedIn < atlas.Frame || Math.Abs(asked / usual - 1) < 0.001f;
        var scale = isExact ? asked : usual * MathF.Pow(2, MathF.Round(MathF.Log2(asked / usual) * 2) / 2);
        if (generation != atlas.Generation || scale != madeFor) Make(atlas, scale);
        return isExact;
    }

    void Make(GlyphAtlas atlas, float scale)
    {
        (generation, madeFor, fillCount, strokeCount) = (atlas.Generation, scale, 0, 0);
        var size = run.Size * scale;
        foreach (var (face, index, pen) in letters)
        {
            var x = pen.X * scale;
            var whole = MathF.Floor(x * ShiftSteps + 0.5f) / ShiftSteps;
            var shift = whole - MathF.Floor(whole);
            Add(fills, ref fillCount, atlas.Get(face, index, size, shift, 0), new(whole - shift, MathF.Round(pen.Y * scale)), scale);
            if (strokes.Length > 0)
                Add(strokes, ref strokeCount, atlas.Get(face, index, size, 0, run.Stroke * scale), new(whole, MathF.Round(pen.Y * scale)), scale);
        }
    }

    static void Add(GlyphQuad[] quads, ref int count, in Glyph glyph, Vector2 pen, float scale)
    {
        if (glyph.Page != null) quads[count++] = new(glyph.Page, (pen + glyph.At) / scale, glyph.Size / scale, glyph.SourceFrom, glyph.SourceTo);
    }
}
