using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Stage;

/// <summary>An OGG or WAV clip. It stays packed; whoever plays it reads the samples.</summary>
public sealed class Sound : StageObject
{
    readonly byte[] bytes;
    readonly WavHead? wav;
    short[]? samples;

    /// <summary>Throws InvalidDataException for anything else.</summary>
    public Sound(string name, byte[] bytes)
    {
        Name = name;
        this.bytes = bytes;
        wav = WavHead.Find(bytes);
        if (wav != null) (Rate, Channels, Frames) = (wav.Rate, wav.Channels, wav.Length / 2 / wav.Channels);
        else
        {
            try
            {
                using var ogg = new VorbisReader(new MemoryStream(bytes));
                (Rate, Channels, Frames) = (ogg.SampleRate, ogg.Channels, (int)ogg.TotalSamples);
            }
            catch (Exception e) when (e is not OutOfMemoryException) { throw new InvalidDataException("This is neither WAV of 16 bits nor OGG", e); }
        }
    }

    /// <summary>Samples a second.</summary>
    public int Rate { get; }
    public int Channels { get; }
    /// <summary>Samples of each channel.</summary>
    public int Frames { get; }
    public float Seconds => (float)Frames / Rate;

    /// <summary>The whole clip, the channels in turns; decoded at the first call. For long music take a reader.</summary>
    public short[] Samples
    {
        get
        {
            if (samples != null) return samples;
            var all = new short[Frames * Channels];
            using var reader = Read();
            var at = 0;
            while (at < all.Length && reader.Next(all.AsSpan(at)) is > 0 and var count) at += count;
            return samples = all;
        }
    }

    /// <summary>Reads the clip piece by piece; may be used on another thread.</summary>
    public SoundReader Read() => new(bytes, wav, Channels);
}

/// <summary>One reading of a sound.</summary>
public sealed class SoundReader : IDisposable
{
    readonly byte[] bytes;
    readonly WavHead? wav;
    readonly VorbisReader? ogg;
    readonly int channels;
    float[] decoded = [];
    int at;

    internal SoundReader(byte[] bytes, WavHead? wav, int channels)
    {
        (this.bytes, this.wav, this.channels) = (bytes, wav, channels);
        if (wav == null) ogg = new VorbisReader(new MemoryStream(bytes));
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
        if (decoded.Length < into.Length) decoded = new float[into.Length];
        var count = ogg!.ReadSamples(decoded.AsSpan(0, into.Length));
        for (var i = 0; i < count; i++) into[i] = (short)(Math.Clamp(decoded[i], -1, 1) * short.MaxValue);
        return count;
    }

    /// <summary>Goes on from a sample of each channel; 0 is the start.</summary>
    public void GoTo(int frame)
    {
        if (ogg != null) ogg.SeekTo(frame);
        else at = Math.Clamp(frame * channels, 0, wav!.Length / 2);
    }

    public void Dispose() => ogg?.Dispose();
}

/// <summary>Where the 16-bit samples of a WAV file lie.</summary>
sealed record WavHead(int Rate, int Channels, int Start, int Length)
{
    public static WavHead? Find(byte[] bytes)
    {
        ReadOnlySpan<byte> file = bytes;
        if (file.Length < 12 || !file.StartsWith("RIFF"u8) || !file[8..].StartsWith("WAVE"u8)) return null;
        int rate = 0, channels = 0, at = 12;
        while (at + 8 <= file.Length)
        {
            var kind = file.Slice(at, 4);
            var length = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 4)..]);
            at += 8;
            if (length < 0 || length > file.Length - at) length = file.Length - at;
            if (kind.SequenceEqual("fmt "u8) && length >= 16)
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
