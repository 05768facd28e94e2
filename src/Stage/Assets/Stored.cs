namespace Stage;

/// <summary>A run of bytes in memory or in a file. Those of a file stay there until somebody reads them.</summary>
readonly record struct Stored(Func<Stream> Source, int At, int Length)
{
    public static Stored Of(byte[] bytes) => new(() => new MemoryStream(bytes), 0, bytes.Length);

    public static Stored OfFile(string path)
    {
        using var file = File.OpenRead(path); // by its name a link would tell its own length
        return new(() => File.OpenRead(path), 0, checked((int)file.Length));
    }

    /// <summary>Throws InvalidDataException for what does not lie inside.</summary>
    public Stored Part(int at, int length) =>
        at >= 0 && length >= 0 && at <= Length - length ? new(Source, At + at, length) : throw new InvalidDataException("The file is cut off");

    /// <summary>Stands at the first byte, and may go on after the last.</summary>
    public Stream Open()
    {
        var stream = Source();
        stream.Position = At;
        return stream;
    }

    public byte[] Read()
    {
        var bytes = new byte[Length];
        using var stream = Open();
        stream.ReadExactly(bytes);
        return bytes;
    }
}
