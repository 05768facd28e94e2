/*
 * Splits a text run into lines of measured letters. Break cuts the text at newlines, has Shape
 * turn each paragraph into letters, and asks End again and again where the next line stops.
 * Advances already hold the run's size and kerning, so a line's width is their plain sum,
 * comparable with WrapWidth.
 */
using System.Text;

namespace SkilletStorm.Desktop;

/// <summary>One line of a text. Lines break after spaces, and anywhere in scripts that have none.</summary>
sealed class Line(List<Line.Letter> letters, float width)
{
    const int FirstWithoutSpaces = 0x2E80;
    public readonly record struct Letter(Typeface Face, int Glyph, float Advance, bool IsSpace, bool MayBreak);

    public IReadOnlyList<Letter> Letters => letters;
    public float Width => width;

    public static List<Line> Break(TextRun run, Typeface[] faces)
    {
        var lines = new List<Line>();
        foreach (var paragraph in run.Text.Split('\n'))
        {
            var letters = Shape(paragraph, run.Size, faces);
            var start = 0;
            // The body runs at least once, so an empty paragraph still gives an empty line:
            // "a\n\nb" makes three.
            do
            {
                var end = run.WrapWidth > 0 ? End(letters, start, run) : letters.Count;
                var drawn = end;
                // The space at which a line broke takes no room.
                while (end < letters.Count && drawn > start && letters[drawn - 1].IsSpace) drawn--;
                var line = letters.GetRange(start, drawn - start);
                lines.Add(new(line, line.Sum(l => l.Advance)));
                start = end;
            }
            while (start < letters.Count);
        }
        return lines;
    }

    static int End(List<Letter> letters, int start, TextRun run)
    {
        var (width, lastBreak) = (0f, start);
        for (var i = start; i < letters.Count; i++)
        {
            width += letters[i].Advance;
            // A space may hang over the edge. Needing i > start leaves at least one letter on each
            // line, so Break always moves on. With KeepsWords, a word too long for the line runs
            // over until a later break.
            if (width > run.WrapWidth + 0.01f && !letters[i].IsSpace && i > start && (lastBreak > start || !run.KeepsWords))
                return lastBreak > start ? lastBreak : i;
            if (letters[i].MayBreak) lastBreak = i + 1;
        }
        return letters.Count;
    }

    static List<Letter> Shape(string text, float size, Typeface[] faces)
    {
        var letters = new List<Letter>(text.Length);
        foreach (var rune in text.EnumerateRunes())
        {
            if (Rune.IsControl(rune) && rune.Value != '\t') continue;
            var isSpace = rune.Value is ' ' or '\t';
            var code = isSpace ? ' ' : rune.Value;
            var face = Array.Find(faces, f => f.Glyph(code) != 0) ?? faces[0];
            var glyph = face.Glyph(code);
            // Kerning widens or narrows the letter before, and only within one face, since glyph
            // numbers belong to their face.
            if (letters.Count > 0 && letters[^1].Face == face)
                letters[^1] = letters[^1] with { Advance = letters[^1].Advance + face.Kerning(letters[^1].Glyph, glyph) * size };
            letters.Add(new(face, glyph, face.Advance(glyph) * size, isSpace, isSpace || code == '-' || code >= FirstWithoutSpaces));
        }
        return letters;
    }
}
