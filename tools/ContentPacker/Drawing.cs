using System.Runtime.InteropServices;
using SkiaSharp;
using Svg.Skia;

namespace ContentPacker;

/// <summary>A drawing in pixels: colours multiplied by their alpha, rows from the bottom.</summary>
sealed record Drawing(int Width, int Height, float Scale, Color32[] Pixels)
{
    public const string BordersFile = "borders.json", PivotsFile = "pivots.json";
    /// <summary>Pixels for each unit of the drawing: sharp on a screen of 3840 x 2160.</summary>
    public const float Detail = 2;
    /// <summary>Drawings from this size on are rays, fog and the like: soft enough for one pixel a unit.</summary>
    public const float SoftFrom = 640;
    /// <summary>Backgrounds have no outlines, and most of the memory.</summary>
    public const float PictureScale = 1.5f;

    public static bool IsDrawing(string file) => Path.GetExtension(file) is ".svg" or ".png" or ".jpg";

    /// <param name="softScale">That of large drawings.</param>
    public static Drawing Render(string file, float scale, float softScale)
    {
        if (Path.GetExtension(file) != ".svg")
        {
            var image = Texture.FromImage(File.ReadAllBytes(file)) ?? throw new InvalidDataException("this is no PNG or JPEG picture");
            return new(image.Width, image.Height, 1, PackedPixels.Multiply(image.Pixels));
        }
        using var svg = new SKSvg();
        SKPicture? picture;
        try { picture = svg.Load(file); }
        catch (System.Xml.XmlException e) { throw new ContentException(file, e.LineNumber, e.Message); }
        if (picture == null || picture.CullRect.IsEmpty) throw new InvalidDataException("this drawing is empty");
        var size = picture.CullRect;
        if (Math.Max(size.Width, size.Height) >= SoftFrom) scale = softScale;
        var (width, height) = ((int)MathF.Ceiling(size.Width * scale), (int)MathF.Ceiling(size.Height * scale));
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
        {
            // Upside down, as textures count their rows from the bottom.
            canvas.Scale(scale, -scale);
            canvas.Translate(-size.Left, -size.Top - size.Height);
            canvas.DrawPicture(picture);
        }
        return new(width, height, scale, MemoryMarshal.Cast<byte, Color32>(bitmap.GetPixelSpan()).ToArray());
    }

    /// <summary>The part that shows anything, or one pixel.</summary>
    public (int X, int Y, int Width, int Height) Trim()
    {
        int left = Width, right = -1, bottom = Height, top = -1;
        for (var y = 0; y < Height; y++)
        {
            var row = Pixels.AsSpan(y * Width, Width);
            var first = 0;
            while (first < Width && row[first].A == 0) first++;
            if (first == Width) continue;
            var last = Width - 1;
            while (row[last].A == 0) last--;
            (left, right, bottom, top) = (Math.Min(left, first), Math.Max(right, last), Math.Min(bottom, y), y);
        }
        return right < 0 ? (0, 0, 1, 1) : (left, bottom, right - left + 1, top - bottom + 1);
    }

    /// <summary>What artists note beside their drawings, in units of the drawing from its upper left corner.</summary>
    public sealed class Notes
    {
        readonly Dictionary<string, float[]> borders = [], pivots = [];

        public Notes(string content, IEnumerable<string> files, Faults faults, IReadOnlySet<string>? names = null)
        {
            foreach (var file in files)
            {
                if (!File.Exists(Path.Combine(content, file))) continue;
                var (into, count) = Path.GetFileName(file) == BordersFile ? (borders, 4) : (pivots, 2);
                foreach (var (name, numbers) in JsonPart.Read(File.ReadAllBytes(Path.Combine(content, file)), file).Object)
                    if (names?.Contains(name) == false) faults.Add(numbers.Fault($"there is no drawing \"{name}\""), file);
                    else if (numbers.List.Count != count) faults.Add(numbers.Fault($"{count} numbers belong here"), file);
                    else into[name] = [.. numbers.List.Select(n => n.Number)];
            }
        }

        /// <summary>Left, top, right, bottom in the note.</summary>
        public Edges BordersOf(string name, Drawing drawing) =>
            borders.TryGetValue(name, out var b) ? new(b[0] * drawing.Scale, b[3] * drawing.Scale, b[2] * drawing.Scale, b[1] * drawing.Scale) : default;

        public Vector2 PivotOf(string name, Drawing drawing) =>
            pivots.TryGetValue(name, out var p) ? new(p[0] * drawing.Scale / drawing.Width, 1 - p[1] * drawing.Scale / drawing.Height) : new(0.5f);
    }
}
