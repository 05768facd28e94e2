namespace ContentPacker;

/// <summary>Shows faults as compilers do, so that editors lead to the place.</summary>
sealed class Faults(string content)
{
    readonly HashSet<string> shown = [];
    public int Count => shown.Count;

    public void Add(string file, int line, string text)
    {
        lock (shown)
            if (shown.Add($"{file}({line}): error CONTENT: {text}"))
                Console.WriteLine($"{Path.GetFullPath(Path.Combine(content, file))}({line}): error CONTENT: {text}");
    }

    public void Add(Exception e, string file)
    {
        if (e is ContentException at) Add(at.File, at.Line, at.Fault);
        else Add(file, 1, e is IOException or InvalidDataException ? e.Message : $"{e.Message} Nobody foresaw this {PlaceOf(e)}");
    }

    /// <summary>The line of the packer that stumbled, for whoever teaches it a better message.</summary>
    static string? PlaceOf(Exception e) => e.StackTrace?.Split('\n').FirstOrDefault(line => line.Contains(nameof(ContentPacker)))?.Trim();
}
