/*
 * Takes the directory at the end of a zip into a table when constructed, without unpacking any
 * entry. Find looks a name up there and only then reads the entry's local header to reach its
 * data. A stored entry comes back as a part of the zip itself; a deflated one is unpacked anew on
 * each call.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Stage;

/// <summary>Reads a zip. What was stored without packing stays where it lies, which matters for pictures.</summary>
sealed class ZipReader
{
    const int EndLength = 22, EntryLength = 46, LocalLength = 30, LongestComment = ushort.MaxValue;
    readonly Stored zip;
    readonly OrderedDictionary<string, (int At, int Packed, int Length, bool IsStored)> entries = [];

    /// <summary>Throws InvalidDataException for anything that is no whole zip.</summary>
    public ZipReader(Stored zip)
    {
        this.zip = zip;
        // The end record is followed by a comment of up to 65535 bytes, so it is searched for
        // backwards in that much of the tail.
        var tailLength = Math.Min(zip.Length, EndLength + LongestComment);
        var tail = zip.Part(zip.Length - tailLength, tailLength).Read();
        var end = tail.AsSpan().LastIndexOf("PK\x05\x06"u8);
        if (end < 0 || end + EndLength > tail.Length) throw new InvalidDataException("This is no zip");
        var list = zip.Part(Int(tail, end + 16), Int(tail, end + 12)).Read();
        for (int left = Short(tail, end + 10), at = 0; left > 0; left--)
        {
            if (at + EntryLength > list.Length || !list.AsSpan(at).StartsWith("PK\x01\x02"u8)) throw new InvalidDataException("The zip is damaged");
            int method = Short(list, at + 10), packed = Int(list, at + 20), length = Int(list, at + 24), name = Short(list, at + 28), start = Int(list, at + 42);
            // Sizes from 2 GB up read as negative and are refused; the sum is long so that it
            // cannot overflow.
            if (at + EntryLength + name > list.Length || start < 0 || packed < 0 || length < 0 || (long)start + LocalLength + packed > zip.Length
                || method is not (0 or 8) || method == 0 && packed != length)
                throw new InvalidDataException("The zip is damaged");
            // Of two entries with one name the later wins.
            entries[Encoding.UTF8.GetString(list, at + EntryLength, name)] = (start, packed, length, method == 0);
            at += EntryLength + name + Short(list, at + 30) + Short(list, at + 32);
        }
    }

    public IEnumerable<string> Names => entries.Keys;

    public Stored? Find(string name)
    {
        if (!entries.TryGetValue(name, out var entry)) return null;
        var head = zip.Part(entry.At, LocalLength).Read();
        // The local header has its own name and extra lengths: at 100, with 8 and 4, the data
        // starts at 142.
        var packed = zip.Part(entry.At + LocalLength + Short(head, 26) + Short(head, 28), entry.Packed);
        if (entry.IsStored) return packed;
        using var stream = new DeflateStream(packed.Open(), CompressionMode.Decompress);
        // The length is only what the zip says of itself.
        var read = new MemoryStream(Math.Min(entry.Length, 1 << 20));
        stream.CopyTo(read);
        // GetBuffer may be longer than what was written, hence the Part.
        return read.Length == entry.Length ? Stored.Of(read.GetBuffer()).Part(0, entry.Length) : throw new InvalidDataException($"{name} is damaged");
    }

    static int Short(byte[] bytes, int at) => BinaryPrimitives.ReadUInt16LittleEndian(bytes.AsSpan(at));
    static int Int(byte[] bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(at));
}
