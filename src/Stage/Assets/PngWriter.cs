/*
 * Writes pixels as a PNG with 8 bits each for red, green, blue and alpha. Write puts the signature
 * and three chunks in their fixed order, and Chunk frames each with its length and checksum. Write
 * expects rows from the bottom and turns them itself; FromTop gives turned pixels as an array.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Stage;

static class PngWriter
{
    public static byte[] Write(Color32[] pixels, int width, int height)
    {
        var png = new MemoryStream();
        png.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        // Width and height, 8 bits a channel, colour type 6 for RGBA; the last three bytes stay 0,
        // for the standard packing and filters and no interlacing.
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 6);
        Chunk(png, "IHDR"u8, header);

        var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, true))
        {
            var row = new byte[1 + width * 4];
            // PNG begins with the top row, which lies last in the array.
            for (var y = height - 1; y >= 0; y--)
            {
                // Each pixel as the difference from the one on its left.
                row[0] = 1;
                var line = MemoryMarshal.AsBytes(pixels.AsSpan(y * width, width));
                // The cast wraps round: 10 after 250 is stored as 16, and a reader adding 250 gets
                // 10 again.
                for (var i = 0; i < line.Length; i++) row[i + 1] = (byte)(i < 4 ? line[i] : line[i] - line[i - 4]);
                zlib.Write(row);
            }
        }
        Chunk(png, "IDAT"u8, packed.ToArray());
        Chunk(png, "IEND"u8, []);
        return png.ToArray();
    }

    /// <summary>The same pixels with their rows from the top.</summary>
    public static Color32[] FromTop(Color32[] pixels, int width)
    {
        var turned = new Color32[pixels.Length];
        // With 6 pixels and width 2 the rows at 0, 2 and 4 go to 4, 2 and 0. The length must be a
        // multiple of the width.
        for (var from = 0; from < pixels.Length; from += width) pixels.AsSpan(from, width).CopyTo(turned.AsSpan(pixels.Length - width - from));
        return turned;
    }

    static void Chunk(Stream png, ReadOnlySpan<byte> kind, byte[] data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        png.Write(number);
        png.Write(kind);
        png.Write(data);
        // The checksum covers kind and data but not the length. Handing the first sum on makes
        // both count as one run of bytes.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Sum(Sum(uint.MaxValue, kind), data));
        png.Write(number);
    }

    /// <summary>
    /// The CRC-32 remainder of each byte value, so that Sum takes a byte in one step instead of
    /// eight.
    /// </summary>
    static readonly uint[] sums = [.. Enumerable.Range(0, 256).Select(static i =>
    {
        var sum = (uint)i;
        for (var bit = 0; bit < 8; bit++) sum = (sum & 1) == 0 ? sum >> 1 : sum >> 1 ^ 0xEDB88320;
        return sum;
    })];

    static uint Sum(uint sum, ReadOnlySpan<byte> data)
    {
        foreach (var value in data) sum = sums[(byte)(sum ^ value)] ^ sum >> 8;
        return sum;
    }
}
