using System.Buffers.Binary;
using System.Collections;
using System.Text;

namespace Hearthkit;

public static partial class Utilities
{
    // Tables: rows of cells between tabs. Empty cells and rows are left out.

    public static List<List<string>>? ReadExcelFormat(string? text) => text.IsNullOrEmpty() ? null
        : [.. text!.Split('\n').Select(line => line.Split('\t', StringSplitOptions.RemoveEmptyEntries).ToList())
            .Where(row => row.Count > 0)];

    public static List<List<string>>? ReadExcelFormat_FromFile(string filepath) =>
        ReadExcelFormat(ReadAllTextSafe(filepath) ?? throw Missing(filepath));
    public static List<List<string>>? ReadExcelFormat_FromResources(string filepath) =>
        ReadExcelFormat(ReadAllText_Resources(filepath) ?? throw Missing(filepath));

    static FileNotFoundException Missing(string filepath) => new($"filepath: {filepath}");

    // Lists: the lines that are not empty.

    public static List<string>? ReadCSV(string filepath, bool removeFirstLine)
    {
        if (FileExist(filepath)) return Lines(File.ReadLines(filepath), removeFirstLine);
        StageLog.Error($"(ReadCSV) Not found find at: {filepath}");
        return null;
    }

    public static List<string>? ReadCSV_FromText(string? text, bool removeFirstLine)
    {
        if (text.IsValid()) return Lines(text!.Split('\n'), removeFirstLine);
        StageLog.Error("(ReadCSVFromText) Text is null!");
        return null;
    }

    public static List<string>? ReadCSV_FromResources(string filepath, bool removeFirstLine) =>
        ReadCSV_FromText(ReadAllText_Resources(filepath) ?? throw Missing(filepath), removeFirstLine);

    static List<string> Lines(IEnumerable<string> lines, bool removeFirstLine) =>
        [.. lines.Skip(removeFirstLine ? 1 : 0).Where(line => line.Length > 0)];

    // Bytes

    public static string? BytesToString(byte[]? arr) => arr.IsValid() ? Encoding.UTF8.GetString(arr!) : null;
    public static byte[]? StringToBytes(string? s) => s.IsValid() ? Encoding.UTF8.GetBytes(s!) : null;

    /// <summary>Can be read from the start, and written on at its end.</summary>
    public static Stream GenerateStreamFromString(string s)
    {
        var stream = new MemoryStream();
        stream.Write(Encoding.UTF8.GetBytes(s));
        stream.Position = 0;
        return stream;
    }

    public static byte[] ReadAllBytes(BinaryReader reader)
    {
        using var all = new MemoryStream();
        reader.BaseStream.CopyTo(all);
        return all.ToArray();
    }

    /// <summary>The most significant byte of each number comes first.</summary>
    public static float[] BytesToFloats(byte[] array) =>
        [.. Enumerable.Range(0, array.Length / 4).Select(i => BinaryPrimitives.ReadSingleBigEndian(array.AsSpan(i * 4)))];

    // Downloads

    public static IEnumerator DownloadFile_CRT(string url, Action<WebCall>? successCallback, Action<string>? failCallback)
    {
        var call = WebCall.Get(url).Send();
        yield return call;
        if (call.Error != null) failCallback?.Invoke(call.Error);
        else successCallback?.Invoke(call);
    }

    public static IEnumerator DownloadTextureCoroutine(string url, Action<Texture?>? callback) =>
        DownloadFile_CRT(url, call => callback?.Invoke(BytesToTexture2D(call.Bytes)), _ => callback?.Invoke(null));

    public static IEnumerator DownloadAudioClip_CRT(string url, Action<Sound?> onDone) =>
        DownloadFile_CRT(url, call => onDone(BytesToSound(url, call.Bytes)), _ => onDone(null));

    static Sound? BytesToSound(string name, byte[] bytes)
    {
        try
        {
            return new(name, bytes);
        }
        catch (InvalidDataException e)
        {
            StageLog.Error(e);
            return null;
        }
    }

    public static string FilepathToURL(string filepath) => $"file://{filepath}";

    /// <summary>Whether the file is not there, rather than the way to it blocked.</summary>
    public static bool IsDownloadFailFailBecauseOf404(Exception? e) =>
        e?.ToString().ToLowerInvariant() is { } text && (text.Contains("exist") || text.Contains("404") || text.Contains("not found"));
}
