using System.Runtime.InteropServices;
using StbImageSharp;

namespace Stage;

/// <summary>A picture. Pictures of the build stay packed until somebody wants their pixels.</summary>
public sealed class Texture : StageObject
{
    /// <summary>Seconds from the reading of a template to its opening, at most.</summary>
    internal const float Opening = 1;

    static readonly List<Texture> expected = [];
    readonly PackedPixels? packed;
    Color32[]? pixels;
    double awaitedUntil;

    public Texture(int width, int height) => (Width, Height, pixels) = (width, height, new Color32[width * height]);

    internal Texture(PackedPixels packed)
    {
        this.packed = packed;
        (Width, Height) = (packed.Width, packed.Height);
        Expect();
    }

    /// <summary>It may be drawn soon.</summary>
    void Expect()
    {
        if (AreDrawn && Cache == null && !expected.Contains(this)) expected.Add(this);
    }

    /// <summary>It will be drawn within these seconds. The painter may have let it go since it was opened.</summary>
    internal void Await(float seconds)
    {
        awaitedUntil = Math.Max(awaitedUntil, Clock.Real + seconds);
        Expect();
    }

    /// <summary>Gets the pictures of a template ready, a little in each frame, so that the one in which it opens need not wait for them.</summary>
    public static void AwaitAll(Node template)
    {
        List<Image> images = [];
        template.AllBelow(images, true);
        foreach (var image in images) image.Sprite?.Texture.Await(Opening);
    }

    /// <summary>For painters: it is not drawn yet, but they should keep it.</summary>
    public bool IsAwaited => Clock.Real < awaitedUntil;
    internal static bool AreAnyAwaited => expected.Exists(static texture => texture.IsAwaited);

    /// <summary>Set where a painter takes them: see <see cref="NextExpected"/>.</summary>
    internal static bool AreDrawn { get; set; }

    public int Width { get; }
    public int Height { get; }
    /// <summary>Known of the build's pictures only.</summary>
    public bool IsOpaque => Version == 0 && packed is { IsOpaque: true };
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
            Version++;
        }
    }

    /// <summary>Rises when the pixels change.</summary>
    public int Version { get; private set; }
    /// <summary>Whatever the painter keeps with this texture; disposed with it.</summary>
    public IDisposable? Cache { get; set; }

    /// <summary>
    /// For painters: the bytes of the picture and of its halves down to a single pixel, from this level on. Colours are multiplied by their alpha,
    /// rows run from the bottom. Nothing of it is kept.
    /// </summary>
    public IEnumerable<Stream> Levels(int first) => pixels == null ? packed!.Levels(first)
        : PackedPixels.Halve(PackedPixels.Multiply(pixels), Width, Height).Skip(first).Select(level => new MemoryStream(MemoryMarshal.AsBytes(level.AsSpan()).ToArray()));

    /// <summary>For painters: one that is likely to be drawn soon, the awaited first. Who takes it now spares a frame of play the wait.</summary>
    public static Texture? NextExpected()
    {
        expected.RemoveAll(static texture => texture.IsDead);
        if (expected.Count == 0) return null;
        var next = expected.Find(static texture => texture.IsAwaited) ?? expected[0];
        expected.Remove(next);
        return next;
    }

    internal static void Reset() => expected.Clear();

    internal override void Release()
    {
        Cache?.Dispose();
        Cache = null;
    }

    /// <summary>PNG or JPEG by its bytes, whatever the file was called.</summary>
    public static Texture? FromImage(byte[] bytes)
    {
        if (PackedPixels.Is(bytes)) return new(new PackedPixels(Stored.Of(bytes)));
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
