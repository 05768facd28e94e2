using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Stage;

/// <summary>Reads a zip that lies in memory. What was stored without packing is not unpacked either, which matters for pictures.</summary>
sealed class ZipReader
{
    const int EndLength = 22, EntryLength = 46, LocalLength = 30;
    readonly byte[] bytes;
    readonly OrderedDictionary<string, (int At, int Packed, int Length, bool IsStored)> entries = [];

    /// <summary>Throws InvalidDataException for anything that is no whole zip.</summary>
    public ZipReader(byte[] bytes)
    {
        this.bytes = bytes;
        var end = bytes.AsSpan().LastIndexOf("PK\x05\x06"u8);
        if (end < 0 || end + EndLength > bytes.Length) throw new InvalidDataException("This is no zip");
        var at = Int(end + 16);
        for (var left = Short(end + 10); left > 0; left--)
        {
            if (at < 0 || at + EntryLength > end || !bytes.AsSpan(at).StartsWith("PK\x01\x02"u8)) throw new InvalidDataException("The zip is damaged");
            int method = Short(at + 10), packed = Int(at + 20), length = Int(at + 24), name = Short(at + 28), start = Int(at + 42);
            if (at + EntryLength + name > end || start < 0 || start + LocalLength > bytes.Length || method is not (0 or 8))
                throw new InvalidDataException("The zip is damaged");
            start += LocalLength + Short(start + 26) + Short(start + 28);
            if (packed < 0 || length < 0 || start > bytes.Length - packed || method == 0 && packed != length)
                throw new InvalidDataException("The zip is damaged");
            entries[Encoding.UTF8.GetString(bytes, at + EntryLength, name)] = (start, packed, length, method == 0);
            at += EntryLength + name + Short(at + 30) + Short(at + 32);
        }
    }

    public IEnumerable<string> Names => entries.Keys;

    public byte[]? Read(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        if (entry.IsStored) return bytes.AsSpan(entry.At, entry.Length).ToArray();
        using var stream = new DeflateStream(new MemoryStream(bytes, entry.At, entry.Packed), CompressionMode.Decompress);
        // The length is only what the zip says of itself.
        var read = new MemoryStream(Math.Min(entry.Length, 1 << 20));
        stream.CopyTo(read);
        return read.Length == entry.Length ? read.ToArray() : throw new InvalidDataException($"{name} is damaged");
    }

    int Short(int at) => BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(at));
    int Int(int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));
}
