namespace Stage;

/// <summary>A fault in a file of the content, with the place where it stands.</summary>
public sealed class ContentException(string file, int line, string fault) : Exception($"{file}({line}): {fault}")
{
    public string File { get; } = file;
    public int Line { get; } = line;
    public string Fault { get; } = fault;
}
