/*
 * Makes textures and sprites from bytes and files, crops, resizes and paints them, and adds colour
 * helpers and a text box for developers. Cropping, resizing and solid colours all end in Paint,
 * which asks a function for the colour of each pixel and fills a new texture, so the source stays
 * as it was. The centred crops go through Crop, which works out the corner and hands over to
 * CropTexture2D for the last check of the bounds. Loading and cropping answer bad input with null,
 * so callers must check the result.
 */
namespace Hearthkit;

/// <summary>
/// For ResizeTexture: Nearest takes one source pixel, Biliner blends the four around the point, and
/// Average takes the mean of the block that a new pixel covers.
/// </summary>
public enum ImageFilterMode { Nearest, Biliner, Average }

public static partial class Utilities
{
    /// <summary>
    /// Channels run from 0 to 1; the f avoids an integer division, which would give 0.
    /// </summary>
    public static readonly Color Orange = new(1, 146 / 255f, 0);

    public static Texture? BytesToTexture2D(byte[]? data) => data.IsValid() ? Texture.FromImage(data!) : null;

    public static Texture? FileToTexture2D(string filePath)
    {
        if (FileExist(filePath)) return BytesToTexture2D(ReadAllBytes(filePath));
        StageLog.Error($"(FileToTexture2D) File not exist! {filePath}");
        return null;
    }

    /// <summary>The whole picture, held at its lower left corner.</summary>
    public static Sprite? Texture2DToSprite(Texture? tex)
    {
        if (tex != null) return new(tex, new(0, 0, tex.Width, tex.Height), Vector2.Zero);
        StageLog.Error("(Texture2DToSprite) Tex is null!");
        return null;
    }

    /// <summary>
    /// Bytes that give no texture end here, so Texture2DToSprite does not log an error for them.
    /// </summary>
    public static Sprite? BytesToSprite(byte[]? data) => BytesToTexture2D(data) is { } tex ? Texture2DToSprite(tex) : null;
    /// <summary>
    /// The flag alone picks the format, whatever the file's extension. The folder must exist
    /// already.
    /// </summary>
    public static void ToTexture2DFile(Texture data, string filepath, bool isJPG) =>
        WriteAllBytes(filepath, isJPG ? data.ToJpeg(75) : data.ToPng(), false);

    public static Texture? CropTexture2D(Texture? tex, int x, int y, int w, int h)
    {
        // Pixels lie row by row in one array, so a column past the right edge would read from the
        // next row instead of failing. An area that ends exactly at the edge is allowed.
        if (tex == null || w < 1 || h < 1 || x < 0 || y < 0 || x + w > tex.Width || y + h > tex.Height)
        {
            StageLog.Error("(CropTexture2D) Params are not valid!");
            return null;
        }
        return Paint(w, h, (column, row) => tex.Pixels[(y + row) * tex.Width + x + column]);
    }

    /// <summary>The middle of a picture; a size that is too large is an error or becomes the picture's.</summary>
    public static Texture? CropTexture2DCenter(Texture? tex, int w, int h, bool getMinSizeIfWidthHeightOver) =>
        Crop(tex, w, h, getMinSizeIfWidthHeightOver, nameof(CropTexture2DCenter));

    public static Texture? CropCenterSquare(Texture? tex, int size, bool getMinSizeIfWidthHeightOver)
    {
        // Cut to the shorter side here, because the fit in Crop limits each side by itself: asking
        // for 400 from 300 x 200 would give 300 x 200 there, but gives 200 x 200 here.
        if (getMinSizeIfWidthHeightOver && tex != null) size = Math.Min(size, Math.Min(tex.Width, tex.Height));
        return Crop(tex, size, size, false, nameof(CropCenterSquare));
    }

    static Texture? Crop(Texture? tex, int w, int h, bool fit, string caller)
    {
        if (tex == null) return null;
        if (fit) (w, h) = (Math.Min(w, tex.Width), Math.Min(h, tex.Height));
        // Halving both numbers separately keeps the area inside: 3 out of a width of 4 starts at 2
        // - 1 = 1 and ends at 4. Sizes below 1 pass this test and are refused by CropTexture2D.
        if (w <= tex.Width && h <= tex.Height) return CropTexture2D(tex, tex.Width / 2 - w / 2, tex.Height / 2 - h / 2, w, h);
        StageLog.Error($"({caller}) Params are not valid!");
        return null;
    }

    public static Texture CreateTexture2DSolidColor(int width, int height, Color col) => Paint(width, height, (_, _) => col);

    static Texture Paint(int width, int height, Func<int, int, Color> pixel)
    {
        var pixels = new Color32[width * height];
        // With a width of 4, index 6 is column 2 in row 1.
        for (var i = 0; i < pixels.Length; i++) pixels[i] = pixel(i % width, i / width);
        return new(width, height) { Pixels = pixels };
    }

    public static Texture ResizeTexture(Texture pSource, ImageFilterMode pFilterMode, float pScale)
    {
        var (width, height) = (pSource.Width, pSource.Height);
        // MathF.Round takes halves to the even number, so a width of 5 at scale 0.5 becomes 2.
        int w = (int)MathF.Round(width * pScale), h = (int)MathF.Round(height * pScale);
        return Paint(w, h, (column, row) =>
        {
            // Maps back with the rounded size rather than pScale, so the new columns spread over
            // the whole source: from 100 to 50 wide, column 10 reads at 20.
            float x = (float)column / w * width, y = (float)row / h * height;
            return pFilterMode switch
            {
                ImageFilterMode.Nearest => At(MathF.Round(x), MathF.Round(y)),
                ImageFilterMode.Biliner => Color.Lerp(
                    Color.Lerp(At(MathF.Floor(x), MathF.Floor(y)), At(MathF.Ceiling(x), MathF.Floor(y)), x % 1),
                    Color.Lerp(At(MathF.Floor(x), MathF.Ceiling(y)), At(MathF.Ceiling(x), MathF.Ceiling(y)), x % 1), y % 1),
                _ => Mean(x, y, width * 0.5f / w, height * 0.5f / h),
            };
        });

        // Rounding up can reach the width itself, 3.7 becoming 4 in a picture 4 wide, hence the
        // limit to the last pixel.
        Color At(float x, float y) => pSource.Pixels[Math.Min((int)y, height - 1) * width + Math.Min((int)x, width - 1)];

        Color Mean(float x, float y, float halfWidth, float halfHeight)
        {
            var (sum, count) = (Vector4.Zero, 0);
            // The ends are exclusive and cut at the picture's edge. From 100 to 50 wide halfWidth
            // is 1, so x = 20 covers columns 19 and 20, and x = 0 only column 0. At least one
            // pixel is left, so count is not 0.
            var (right, top) = (MathF.Min(MathF.Ceiling(x + halfWidth), width), MathF.Min(MathF.Ceiling(y + halfHeight), height));
            for (var row = MathF.Max(MathF.Floor(y - halfHeight), 0); row < top; row++)
                for (var column = MathF.Max(MathF.Floor(x - halfWidth), 0); column < right; column++, count++)
                {
                    var c = At(column, row);
                    sum += new Vector4(c.R, c.G, c.B, c.A);
                }
            sum /= count;
            return new(sum.X, sum.Y, sum.Z, sum.W);
        }
    }

    /// <summary>A box with a text over everything else, for what developers want to see. Counted from the lower left.</summary>
    public static Label CreateSimpleBackgroundBox(Node owner, string name, Box place, Color color)
    {
        var box = new Node(name, owner) { Pivot = Vector2.Zero, ExtraSize = place.Size };
        // With the pivot at zero, this position is the box's lower left corner.
        box.WorldPosition = Screen.ToWorld(new(place.X, place.Y));
        var canvas = box.Add<Canvas>();
        (canvas.Layer, canvas.Order, canvas.TakesHits) = ("UITop", short.MaxValue, false);
        box.Add<Image>().Color = color;
        var text = new Node("text", box);
        ExpandMaxRectTransform(text);
        var label = text.Add<Label>();
        (label.FontSize, label.BestFit) = (place.Height * 0.75f, true);
        return label;
    }

    /// <summary>Reads "#FF8000" or "0xFF800080".</summary>
    public static Color HexToColor(string hex)
    {
        hex = hex.Replace("0x", "").Replace("#", "");
        // Eight digits pass whole; anything else is cut to its first six, and fewer than six
        // throw.
        return Color.FromHex(hex.Length == 8 ? hex : hex[..6]);
    }

    public static Color SetAlpha(Color color, float value) => color.WithAlpha(Math.Clamp(value, 0, 1));
}
