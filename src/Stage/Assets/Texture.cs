using System.Runtime.InteropServices;
using StbImageSharp;

namespace Stage;

/// <summary>A picture. Pictures of the build stay packed until somebody wants their pixels.</summary>
public sealed class Texture : StageObject
{
    static readonly List<Texture> ahead = [];
    readonly PackedPixels? packed;
    Color32[]? pixels;
    Task<Color32[][]>? coming;

    public Texture(int width, int height) => (Width, Height, pixels) = (width, height, new Color32[width * height]);

    internal Texture(PackedPixels packed)
    {
        this.packed = packed;
        (Width, Height) = (packed.Width, packed.Height);
        if (!DecodesAhead) return;
        coming = Task.Run(packed.Levels);
        ahead.Add(this);
    }

    /// <summary>Set where pictures are really drawn: they then begin to decode on other threads as soon as they are opened.</summary>
    internal static bool DecodesAhead { get; set; }

    public int Width { get; }
    public int Height { get; }
    /// <summary>The whole picture as a sprite, with the size and pivot that the packer gave it.</summary>
    internal Sprite Whole =>
        field ??= new Sprite(this, new(0, 0, Width, Height), packed?.Pivot ?? new(0.5f), packed?.PixelsPerUnit ?? Screen.UnitsPerWorld) { Name = Name };

    /// <summary>Rows from the bottom; setting shows them.</summary>
    public Color32[] Pixels
    {
        get => pixels ??= PackedPixels.Divide(packed!.Unpack());
        set
        {
            if (value.Length != Width * Height) throw new ArgumentException($"{Width} x {Height} pixels are wanted, not {value.Length}");
            pixels = value;
            coming = null;
            Version++;
        }
    }

    /// <summary>Rises when the pixels change.</summary>
    public int Version { get; private set; }
    /// <summary>Whatever the painter keeps with this texture; disposed with it.</summary>
    public IDisposable? Cache { get; set; }

    /// <summary>
    /// For painters: colours multiplied by their alpha, rows from the bottom; each further array is half as wide and high, down to a
    /// single pixel. They are not kept, so take them once for each Version.
    /// </summary>
    public Color32[][] TakeLevels()
    {
        if (pixels != null) return PackedPixels.Halve(PackedPixels.Multiply(pixels), Width, Height);
        var levels = coming?.Result ?? packed!.Levels();
        coming = null;
        return levels;
    }

    /// <summary>For painters: one that is decoded and was not drawn yet. Who takes it now spares a frame of play the wait.</summary>
    public static Texture? NextDecoded()
    {
        for (var i = 0; i < ahead.Count;)
        {
            var texture = ahead[i];
            if (texture is { IsDead: false, coming.IsCompleted: false }) { i++; continue; }
            ahead.RemoveAt(i);
            if (texture is { IsDead: false, coming.IsCompletedSuccessfully: true }) return texture;
        }
        return null;
    }

    public static bool IsDecoding => ahead.Count > 0;

    internal static void Reset() => ahead.Clear();

    internal override void Release()
    {
        Cache?.Dispose();
        Cache = null;
    }

    /// <summary>PNG or JPEG by its bytes, whatever the file was called.</summary>
    public static Texture? FromImage(byte[] bytes)
    {
        if (PackedPixels.Is(bytes)) return new(new PackedPixels(bytes));
        try
        {
            var image = ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha);
            var texture = new Texture(image.Width, image.Height);
            var rows = MemoryMarshal.Cast<byte, Color32>(image.Data);
            for (var y = 0; y < image.Height; y++)
                rows.Slice((image.Height - 1 - y) * image.Width, image.Width).CopyTo(texture.pixels.AsSpan(y * image.Width));
            return texture;
        }
        catch (Exception e) when (e is not OutOfMemoryException) { return null; }
    }

    public byte[] ToPng() => PngWriter.Write(Pixels, Width, Height);

    public byte[] ToJpeg(int quality)
    {
        var stream = new MemoryStream();
        new StbImageWriteSharp.ImageWriter().WriteJpg(MemoryMarshal.AsBytes(PngWriter.FromTop(Pixels, Width).AsSpan()).ToArray(), Width, Height,
            StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, stream, Math.Clamp(quality, 1, 100));
        return stream.ToArray();
    }
}
