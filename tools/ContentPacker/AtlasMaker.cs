/*
 * Renders the drawings of one atlas, trims them, packs them on pages and writes a list of sprites
 * with one picture file for each page. Write leads: Render makes the pieces, Arrange sets their
 * page and place, and the list and Paint then read these from the same pieces. Drawings that fail
 * are reported to the faults and left out, while the others go on.
 */
using System.Collections.Concurrent;

namespace ContentPacker;

/// <summary>Lays the drawings of one folder side by side on a few pages.</summary>
sealed class AtlasMaker(string content, string name, Faults faults)
{
    /// <summary>Pages small enough to be made within a frame or two; and room between sprites, so that they do not run into each other when shown small.</summary>
    const int LongestSide = 2048, Gap = 4;

    sealed record Piece(string Name, Drawing Drawing, (int X, int Y, int Width, int Height) Part)
    {
        /// <summary>
        /// Set anew by each arrangement that is tried, so they hold what the last one gave.
        /// </summary>
        public int Page, X, Y;
    }

    public void Write(IReadOnlyList<string> drawings, string folder)
    {
        var pieces = Render(drawings);
        var notes = new Drawing.Notes(content, [$"art/{name}/{Drawing.BordersFile}", $"art/{name}/{Drawing.PivotsFile}"], faults,
            pieces.Select(p => p.Name).ToHashSet());
        var pages = Arrange(pieces);
        // The edges record how much was trimmed on each side, so that the full size of the drawing
        // can be told from the list.
        var list = pieces.OrderBy(p => p.Name, StringComparer.Ordinal).Select(p => (p.Name, p.Page, p.Drawing.Scale * Screen.UnitsPerWorld,
            new Box(p.X, p.Y, p.Part.Width, p.Part.Height),
            new Edges(p.Part.X, p.Part.Y, p.Drawing.Width - p.Part.X - p.Part.Width, p.Drawing.Height - p.Part.Y - p.Part.Height),
            notes.BordersOf(p.Name, p.Drawing), notes.PivotOf(p.Name, p.Drawing))).ToArray();
        File.WriteAllBytes(Path.Combine(folder, name + AssetShelf.AtlasList), Atlas.Write(pages.Count, list));
        for (var i = 0; i < pages.Count; i++) Paint(pieces, i, pages[i], Path.Combine(folder, $"{name}.{i}{AssetShelf.Picture}"));
    }

    Piece[] Render(IReadOnlyList<string> drawings)
    {
        var pieces = new ConcurrentDictionary<string, Piece>();
        Parallel.ForEach(drawings, file =>
        {
            try
            {
                var drawing = Drawing.Render(Path.Combine(content, file), Drawing.Detail, 1);
                var piece = new Piece(Path.GetFileNameWithoutExtension(file), drawing, drawing.Trim());
                // Drawings are rendered in parallel, so whichever of two with one name comes first
                // is kept and the other is reported.
                if (!pieces.TryAdd(piece.Name, piece)) faults.Add(file, 1, $"there are two drawings \"{piece.Name}\" in this atlas");
            }
            catch (Exception e) when (e is ContentException or InvalidDataException) { faults.Add(e, file); }
        });
        // High ones first: they leave the fewest holes.
        return [.. pieces.Values.OrderByDescending(p => p.Part.Height).ThenBy(p => p.Name, StringComparer.Ordinal)];
    }

    /// <summary>Tries pages of several widths and takes those that need the least room. Gives the size of each page.</summary>
    static List<(int Width, int Height)> Arrange(Piece[] pieces)
    {
        // The side of a square that would hold all pieces with their gaps. The sum is of longs, as
        // areas could overflow an int.
        var room = Math.Sqrt(pieces.Sum(p => (long)(p.Part.Width + Gap) * (p.Part.Height + Gap)));
        // A page must hold its widest piece with a gap on both sides; without pieces the width is
        // 1 and no page is made.
        var widest = pieces.Select(p => p.Part.Width + 2 * Gap).DefaultIfEmpty(1).Max();
        // Twelve widths from 0.75 to 1.52 times that side: for 1000 they are 750, 820 and so on up
        // to 1520. Clamping can make several equal, which are tried once.
        var widths = Enumerable.Range(0, 12).Select(i => Math.Clamp((int)(room * (0.75 + i * 0.07)), widest, Math.Max(widest, LongestSide))).Distinct();
        var best = widths.MinBy(w => Arrange(pieces, w).Sum(p => (long)p.Width * p.Height));
        // Runs the best width again, because the trials have overwritten the places in the pieces.
        return Arrange(pieces, best);
    }

    /// <summary>Each piece goes where the skyline of its page is lowest.</summary>
    static List<(int Width, int Height)> Arrange(Piece[] pieces, int width)
    {
        var pages = new List<(int, int)>();
        var left = pieces.ToList();
        while (left.Count > 0)
        {
            // For each column, the height up to which it is filled.
            var skyline = new int[width];
            var top = 0;
            // Goes through the pieces in order and places them as it removes them. Those that do
            // not fit stay in the list for the next page.
            left.RemoveAll(piece =>
            {
                var (w, h) = (piece.Part.Width + Gap, piece.Part.Height + Gap);
                var (bestX, bestY) = (-1, int.MaxValue);
                // Looks for the lowest place, the leftmost among equals. A piece rests on the
                // highest column below it, so the search goes on just after that one: with heights
                // 0, 0, 9, 0, 0, 0 and a width of 3 it tries column 0, finds 9, and goes on at
                // column 3.
                for (var x = 0; x + w + Gap <= width;)
                {
                    var (y, highest) = (0, x);
                    for (var i = x; i < x + w; i++)
                        if (skyline[i] >= y) (y, highest) = (skyline[i], i);
                    if (y < bestY) (bestX, bestY) = (x, y);
                    // No place before the end of what stands highest is better.
                    var next = highest + 1;
                    while (next < width && skyline[next] == skyline[highest]) next++;
                    x = Math.Max(x + 1, Math.Min(next, highest + 1));
                }
                // An empty page takes a piece even if it is too high; otherwise the piece would
                // stay in the list and the outer loop would not end.
                if (bestX < 0 || bestY + h + Gap > LongestSide && top > 0) return false;
                (piece.Page, piece.X, piece.Y) = (pages.Count, bestX + Gap, bestY + Gap);
                skyline.AsSpan(bestX, w).Fill(bestY + h);
                top = Math.Max(top, bestY + h + Gap);
                return true;
            });
            // Rounds the height up to a multiple of four: 101 becomes 104.
            pages.Add((width, (top + 3) / 4 * 4));
        }
        return pages;
    }

    /// <summary>
    /// Copies the trimmed part of each piece on this page row by row. What lies between them keeps
    /// the default colour, which is transparent.
    /// </summary>
    static void Paint(Piece[] pieces, int page, (int Width, int Height) size, string file)
    {
        var pixels = new Color32[size.Width * size.Height];
        foreach (var piece in pieces)
            for (var y = 0; piece.Page == page && y < piece.Part.Height; y++)
                piece.Drawing.Pixels.AsSpan((piece.Part.Y + y) * piece.Drawing.Width + piece.Part.X, piece.Part.Width)
                    .CopyTo(pixels.AsSpan((piece.Y + y) * size.Width + piece.X));
        File.WriteAllBytes(file, PackedPixels.Pack(pixels, size.Width, size.Height, Drawing.Detail * Screen.UnitsPerWorld, new(0.5f)));
    }
}
