using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>
/// A picture as it lies in the build: pixels multiplied by their alpha, rows from the bottom, deflated in blocks of rows, so that all
/// cores can unpack them at once.
/// </summary>
sealed class PackedPixels
{
    const int HeaderLength = 32, BlockLength = 1 << 20;
    static ReadOnlySpan<byte> Mark => "PIX1"u8;
    readonly byte[] bytes;
    readonly int rows, blocks;

    public PackedPixels(byte[] bytes)
    {
        this.bytes = bytes;
        if (!Is(bytes)) throw new InvalidDataException("This is no packed picture");
        (Width, Height, rows, blocks) = (Int(4), Int(8), Int(12), Int(16));
        PixelsPerUnit = BinaryPrimitives.ReadSingleLittleEndian(bytes.AsSpan(20));
        Pivot = new(BinaryPrimitives.ReadSingleLittleEndian(bytes.AsSpan(24)), BinaryPrimitives.ReadSingleLittleEndian(bytes.AsSpan(28)));
        if (Width <= 0 || Height <= 0 || rows <= 0 || (long)Width * Height > 1 << 28 || blocks != (Height + rows - 1) / rows || bytes.Length < HeaderLength + blocks * 4L)
            throw new InvalidDataException("The picture is damaged");
    }

    public int Width { get; }
    public int Height { get; }
    public float PixelsPerUnit { get; }
    public Vector2 Pivot { get; }

    public static bool Is(byte[] bytes) => bytes.Length >= HeaderLength && bytes.AsSpan().StartsWith(Mark);
    int Int(int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));

    public Color32[][] Levels() => Halve(Unpack(), Width, Height);

    Color32[] Unpack()
    {
        var pixels = new Color32[Width * Height];
        var starts = new int[blocks + 1];
        starts[0] = HeaderLength + blocks * 4;
        for (var i = 0; i < blocks; i++) starts[i + 1] = checked(starts[i] + Int(HeaderLength + i * 4));
        Parallel.For(0, blocks, i =>
        {
            using var stream = new DeflateStream(new MemoryStream(bytes, starts[i], starts[i + 1] - starts[i]), CompressionMode.Decompress);
            stream.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan(i * rows * Width, Math.Min(rows, Height - i * rows) * Width)));
        });
        return pixels;
    }

    /// <param name="pixels">Multiplied by their alpha, rows from the bottom.</param>
    public static byte[] Pack(Color32[] pixels, int width, int height, float pixelsPerUnit, Vector2 pivot)
    {
        var rows = Math.Max(1, BlockLength / 4 / width);
        var packed = new byte[(height + rows - 1) / rows][];
        Parallel.For(0, packed.Length, i =>
        {
            var stream = new MemoryStream();
            using (var deflate = new DeflateStream(stream, CompressionLevel.Optimal, true))
                deflate.Write(MemoryMarshal.AsBytes(pixels.AsSpan(i * rows * width, Math.Min(rows, height - i * rows) * width)));
            packed[i] = stream.ToArray();
        });
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Mark);
        foreach (var number in (ReadOnlySpan<int>)[width, height, rows, packed.Length]) writer.Write(number);
        foreach (var number in (ReadOnlySpan<float>)[pixelsPerUnit, pivot.X, pivot.Y]) writer.Write(number);
        foreach (var block in packed) writer.Write(block.Length);
        foreach (var block in packed) writer.Write(block);
        return bytes.ToArray();
    }

    /// <summary>The picture and its halves, down to one pixel.</summary>
    public static Color32[][] Halve(Color32[] pixels, int width, int height)
    {
        var levels = new List<Color32[]> { pixels };
        while (width > 1 || height > 1)
        {
            var (from, oldWidth, oldHeight) = (levels[^1], width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
            var (to, newWidth) = (new Color32[width * height], width);
            if (to.Length > 1 << 16) Parallel.For(0, height, HalveRow);
            else for (var y = 0; y < height; y++) HalveRow(y);
            levels.Add(to);

            void HalveRow(int y)
            {
                var low = from.AsSpan(Math.Min(y * 2, oldHeight - 1) * oldWidth, oldWidth);
                var high = from.AsSpan(Math.Min(y * 2 + 1, oldHeight - 1) * oldWidth, oldWidth);
                var line = to.AsSpan(y * newWidth, newWidth);
                for (var x = 0; x < line.Length; x++)
                {
                    var (left, right) = (Math.Min(x * 2, oldWidth - 1), Math.Min(x * 2 + 1, oldWidth - 1));
                    Color32 a = low[left], b = low[right], c = high[left], d = high[right];
                    line[x] = new((byte)((a.R + b.R + c.R + d.R + 2) >> 2), (byte)((a.G + b.G + c.G + d.G + 2) >> 2),
                        (byte)((a.B + b.B + c.B + d.B + 2) >> 2), (byte)((a.A + b.A + c.A + d.A + 2) >> 2));
                }
            }
        }
        return [.. levels];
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
        static byte Part(int value, int alpha) => (byte)((value * alpha + 127) / 255);
    }

    public static Color32[] Divide(Color32[] pixels)
    {
        var result = new Color32[pixels.Length];
        for (var i = 0; i < pixels.Length; i++)
        {
            var p = pixels[i];
            result[i] = p.A is 0 or 255 ? p : new(Part(p.R, p.A), Part(p.G, p.A), Part(p.B, p.A), p.A);
        }
        return result;
        static byte Part(int value, int alpha) => (byte)Math.Min(255, (value * 255 + alpha / 2) / alpha);
    }
}
