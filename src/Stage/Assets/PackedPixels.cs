/*
 * Packs a picture with its smaller levels into one block of bytes and opens single levels of it
 * again. The block holds a header, the deflated length of each level, the levels from large to
 * small and perhaps one last byte. The constructor reads just the header and lengths; pixels are
 * inflated when Unpack or Levels asks for them. Pack and the constructor must agree on this layout
 * and on the number of levels. Multiply and Divide turn plain colours into those multiplied by
 * alpha and back.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>
/// A picture as it lies in the build: pixels multiplied by their alpha, rows from the bottom, and after it its halves down to one pixel. Each of
/// these levels is deflated by itself, so that a small window never unpacks the large one. Drawings unpack at some gigabytes a second.
/// A picture through which nothing shines ends with one byte more.
/// </summary>
sealed class PackedPixels
{
    /// <summary>
    /// The header is the mark of 4 bytes and five numbers of 4. The limit of 134,217,728 pixels
    /// keeps both the pixel count and its fourfold in bytes within an int.
    /// </summary>
    const int HeaderLength = 24, MostPixels = 1 << 27;
    static ReadOnlySpan<byte> Mark => "PIX3"u8;
    readonly Stored[] levels;

    public PackedPixels(Stored file)
    {
        var head = file.Part(0, HeaderLength).Read();
        if (!Is(head)) throw new InvalidDataException("This is no packed picture");
        (Width, Height) = (BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(4)), BinaryPrimitives.ReadInt32LittleEndian(head.AsSpan(8)));
        PixelsPerUnit = BinaryPrimitives.ReadSingleLittleEndian(head.AsSpan(12));
        Pivot = new(BinaryPrimitives.ReadSingleLittleEndian(head.AsSpan(16)), BinaryPrimitives.ReadSingleLittleEndian(head.AsSpan(20)));
        // Multiplied as long, since an int could overflow and slip under the limit.
        if (Width <= 0 || Height <= 0 || (long)Width * Height > MostPixels) throw new InvalidDataException("The picture is damaged");
        // Must match what Halve makes: 300 x 200 has 9 levels, with widths 300, 150, 75, 37, 18,
        // 9, 4, 2 and 1.
        levels = new Stored[BitOperations.Log2((uint)Math.Max(Width, Height)) + 1];
        var lengths = file.Part(HeaderLength, levels.Length * sizeof(int)).Read();
        var at = HeaderLength + lengths.Length;
        // The step runs after the body, so the level is set before its length moves the position
        // on.
        for (var i = 0; i < levels.Length; at += levels[i++].Length)
            levels[i] = file.Part(at, BinaryPrimitives.ReadInt32LittleEndian(lengths.AsSpan(i * sizeof(int))));
        // Only the presence of a byte after the last level counts; its value is not read.
        IsOpaque = at < file.Length;
    }

    public int Width { get; }
    public int Height { get; }
    public float PixelsPerUnit { get; }
    public Vector2 Pivot { get; }
    public bool IsOpaque { get; }

    public static bool Is(byte[] bytes) => bytes.AsSpan().StartsWith(Mark);

    /// <summary>
    /// Each stream is opened when the loop comes to it, and the caller has to dispose it.
    /// </summary>
    public IEnumerable<Stream> Levels(int first)
    {
        for (var level = first; level < levels.Length; level++) yield return Open(level);
    }

    DeflateStream Open(int level) => new(levels[level].Open(), CompressionMode.Decompress);

    public Color32[] Unpack()
    {
        // Need not be cleared: ReadExactly fills the whole array or throws.
        var pixels = GC.AllocateUninitializedArray<Color32>(Width * Height);
        using var stream = Open(0);
        stream.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
        return pixels;
    }

    /// <param name="pixels">Multiplied by their alpha, rows from the bottom.</param>
    public static byte[] Pack(Color32[] pixels, int width, int height, float pixelsPerUnit, Vector2 pivot)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Mark);
        writer.Write(width);
        writer.Write(height);
        foreach (var number in (ReadOnlySpan<float>)[pixelsPerUnit, pivot.X, pivot.Y]) writer.Write(number);
        var levels = Array.ConvertAll(Halve(pixels, width, height), Deflate);
        // All lengths stand before the data, so that a level can be found without inflating those
        // before it.
        foreach (var level in levels) writer.Write(level.Length);
        foreach (var level in levels) writer.Write(level);
        if (Array.TrueForAll(pixels, pixel => pixel.A == byte.MaxValue)) writer.Write(true);
        return bytes.ToArray();
    }

    static byte[] Deflate(Color32[] pixels)
    {
        var bytes = new MemoryStream();
        // The stream must be closed before ToArray, as deflate writes its last bytes only then.
        using (var deflate = new DeflateStream(bytes, CompressionLevel.Optimal)) deflate.Write(MemoryMarshal.AsBytes(pixels.AsSpan()));
        return bytes.ToArray();
    }

    /// <summary>The picture and its halves, down to one pixel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Color32[][] Halve(Color32[] pixels, int width, int height)
    {
        // The first level is the caller's array itself, not a copy.
        var levels = new List<Color32[]> { pixels };
        while (width > 1 || height > 1)
        {
            var from = MemoryMarshal.Cast<Color32, uint>(levels[^1].AsSpan());
            var (wide, high) = (width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            levels.Add(GC.AllocateUninitializedArray<Color32>(width * height));
            var to = MemoryMarshal.Cast<Color32, uint>(levels[^1].AsSpan());
            for (var y = 0; y < height; y++)
            {
                var low = from.Slice(y * 2 * wide, wide);
                // A picture one row high uses that row twice. With an odd height above 1 the last
                // row is left out: 5 rows become 2, made of rows 0 to 3. Columns go the same way.
                var up = from.Slice(Math.Min(y * 2 + 1, high - 1) * wide, wide);
                var line = to.Slice(y * width, width);
                if (wide == 1) line[0] = Mix(low[0], low[0], up[0], up[0]);
                else for (var x = 0; x < line.Length; x++) line[x] = Mix(low[2 * x], low[2 * x + 1], up[2 * x], up[2 * x + 1]);
            }
        }
        return [.. levels];

        // Two of the four parts at a time, each with room for the sum.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static uint Mix(uint a, uint b, uint c, uint d)
        {
            // Each 8-bit part gets 16 bits, and the largest sum, 4 * 255 + 2 = 1022, fits. Adding
            // 2 rounds the quarter: 255, 0, 0, 0 gives 257 >> 2 = 64.
            const uint parts = 0x00FF00FF, half = 0x00020002;
            var even = (a & parts) + (b & parts) + (c & parts) + (d & parts) + half;
            var odd = (a >> 8 & parts) + (b >> 8 & parts) + (c >> 8 & parts) + (d >> 8 & parts) + half;
            // The mask drops the bits that the shift brings down from the part above.
            return even >> 2 & parts | (odd >> 2 & parts) << 8;
        }
    }

    public static Color32[] Multiply(Color32[] pixels)
    {
        var result = new Color32[pixels.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            var p = pixels[i];
            result[i] = p.A == 255 ? p : new(Part(p.R, p.A), Part(p.G, p.A), Part(p.B, p.A), p.A);
        }
        return result;
        // Adding 127 rounds to the nearest: 200 at alpha 128 is 25727 / 255 = 100.
        static byte Part(int value, int alpha) => (byte)((value * alpha + 127) / 255);
    }

    public static Color32[] Divide(Color32[] pixels)
    {
        var result = new Color32[pixels.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            var p = pixels[i];
            // Alpha 0 would divide by zero, and its colour is lost anyway.
            result[i] = p.A is 0 or 255 ? p : new(Part(p.R, p.A), Part(p.G, p.A), Part(p.B, p.A), p.A);
        }
        return result;
        // Not an exact way back: the 100 that 200 became at alpha 128 gives 25564 / 128 = 199. The
        // limit catches a colour greater than its alpha, such as 200 at alpha 100, which would
        // give 510.
        static byte Part(int value, int alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
    }
}
