using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Stage;

/// <summary>An OGG or WAV clip. It stays where it lies; whoever plays it reads the samples.</summary>
public sealed class Sound : StageObject
{
    const int LongestHead = 16 << 10;
    readonly Stored file;
    readonly WavHead? wav;

    /// <summary>Throws InvalidDataException for anything else.</summary>
    public Sound(string name, byte[] bytes) : this(Stored.Of(bytes)) => Name = name;

    internal Sound(Stored file)
    {
        this.file = file;
        wav = WavHead.Find(file.Part(0, Math.Min(file.Length, LongestHead)).Read(), file.Length);
        if (wav != null) (Rate, Channels, Frames) = (wav.Rate, wav.Channels, wav.Length / 2 / wav.Channels);
        else if (!TryReadOgg(file.Read(), out var rate, out var channels, out var frames)) throw new InvalidDataException("This is neither WAV of 16 bits nor OGG");
        else (Rate, Channels, Frames) = (rate, channels, frames);
    }

    /// <summary>What the first page and the last one say. A decoder would make its tables first, and longer than a frame may last.</summary>
    static bool TryReadOgg(ReadOnlySpan<byte> file, out int rate, out int channels, out int frames)
    {
        const int PageHead = 27, Count = 6, SegmentCount = 26;
        (rate, channels, frames) = (0, 0, 0);
        if (file.Length < PageHead || !file.StartsWith(OggPage)) return false;
        var begin = PageHead + file[SegmentCount];
        if (file.Length < begin + 16 || !file[begin..].StartsWith("\u0001vorbis"u8)) return false;
        (channels, rate) = (file[begin + 11], BinaryPrimitives.ReadInt32LittleEndian(file[(begin + 12)..]));
        var last = file.LastIndexOf(OggPage);
        if (file.Length < last + PageHead) return false;
        var count = BinaryPrimitives.ReadInt64LittleEndian(file[(last + Count)..]);
        frames = (int)Math.Min(count, int.MaxValue);
        return rate > 0 && channels > 0 && count > 0;
    }

    static ReadOnlySpan<byte> OggPage => "OggS"u8;

    /// <summary>Samples a second.</summary>
    public int Rate { get; }
    public int Channels { get; }
    /// <summary>Samples of each channel.</summary>
    public int Frames { get; }
    public float Seconds => (float)Frames / Rate;

    /// <summary>The whole clip, the channels in turns. For long music take a reader.</summary>
    public short[] Decode()
    {
        var all = new short[Frames * Channels];
        using var reader = Read();
        var at = 0;
        while (at < all.Length && reader.Next(all.AsSpan(at)) is > 0 and var count) at += count;
        return all;
    }

    /// <summary>Reads the clip piece by piece; may be used on another thread.</summary>
    public SoundReader Read() => new(file, wav, Channels);
}

/// <summary>One reading of a sound.</summary>
public sealed class SoundReader : IDisposable
{
    readonly byte[] bytes = [];
    readonly WavHead? wav;
    readonly VorbisReader? ogg;
    readonly int channels;
    float[] decoded = [];
    int at;

    internal SoundReader(Stored file, WavHead? wav, int channels)
    {
        this.channels = channels;
        try
        {
            bytes = file.Read();
            this.wav = wav;
            if (wav == null) ogg = new VorbisReader(new MemoryStream(bytes));
        }
        catch (Exception e) when (e is not OutOfMemoryException) { StageLog.Warning($"A sound is damaged and stays silent: {e.Message}"); }
    }

    /// <summary>Fills the span with samples, the channels in turns, and tells how many came; 0 at the end.</summary>
    public int Next(Span<short> into)
    {
        into = into[..(into.Length / channels * channels)];
        if (wav != null)
        {
            var rest = MemoryMarshal.Cast<byte, short>(bytes.AsSpan(wav.Start + at * 2, wav.Length - at * 2));
            rest = rest[..Math.Min(rest.Length, into.Length)];
            rest.CopyTo(into);
            at += rest.Length;
            return rest.Length;
        }
        if (ogg == null) return 0;
        if (decoded.Length < into.Length) decoded = new float[into.Length];
        var count = ogg.ReadSamples(decoded.AsSpan(0, into.Length));
        for (var i = 0; i < count; i++) into[i] = (short)(Math.Clamp(decoded[i], -1, 1) * short.MaxValue);
        return count;
    }

    /// <summary>Goes on from a sample of each channel; 0 is the start.</summary>
    public void GoTo(int frame)
    {
        if (wav != null) at = Math.Clamp(frame * channels, 0, wav.Length / 2);
        else ogg?.SeekTo(frame);
    }

    public void Dispose() => ogg?.Dispose();
}

/// <summary>Where the 16-bit samples of a WAV file lie.</summary>
sealed record WavHead(int Rate, int Channels, int Start, int Length)
{
    /// <param name="file">Its beginning is enough.</param>
    public static WavHead? Find(ReadOnlySpan<byte> file, int wholeLength)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8)) return null;
        int rate = 0, channels = 0, at = 12;
        while (at + 8 <= file.Length)
        {
            var kind = file.Slice(at, 4);
            var length = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            at += 8;
            if (length < 0 || length > wholeLength - at) length = wholeLength - at;
            if (kind.SequenceEqual("fmt "u8) && length >= 16 && at + 16 <= file.Length)
            {
                if (BinaryPrimitives.ReadInt16LittleEndian(file[(at + 14)..]) != 16) return null;
                channels = BinaryPrimitives.ReadInt16LittleEndian(file[(at + 2)..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            }
            if (kind.SequenceEqual("data"u8)) return rate > 0 && channels > 0 ? new(rate, channels, at, length / (2 * channels) * 2 * channels) : null;
            at += length + (length & 1);
        }
        return null;
    }
}
