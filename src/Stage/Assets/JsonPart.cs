/*
 * Turns JSON text into a tree of values that each remember their file and line. The outer Read
 * sets up one forward-only reader; the inner Read calls itself for each nested value and carries
 * the running line count along by reference. The typed properties check the kind only when they
 * are asked, so a caller can take members without testing them first, and a wrong one throws a
 * ContentException that points at its own line.
 */
using System.Globalization;
using System.Text.Json;

namespace Stage;

/// <summary>A value of a JSON text that knows its line, so that faults in its meaning can be shown where they are.</summary>
sealed class JsonPart
{
    public JsonTokenType Kind { get; private init; }
    public int Line { get; private init; }
    public string File { get; private init; } = "";
    public OrderedDictionary<string, JsonPart> Members { get; } = [];
    public List<JsonPart> Items { get; } = [];
    /// <summary>
    /// A number keeps its spelling, true is "1" and false "0"; null, arrays and objects leave it
    /// empty.
    /// </summary>
    string text = "";

    public static JsonPart Read(ReadOnlySpan<byte> json, string file)
    {
        // The reader takes a byte order mark for a fault. It holds no line break, so cutting it
        // off leaves the line count right.
        if (json.StartsWith("\uFEFF"u8)) json = json[3..];
        var reader = new Utf8JsonReader(json, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        try
        {
            int line = 1, counted = 0;
            reader.Read();
            var whole = Read(ref reader, json, file, ref line, ref counted);
            // Reads on to the end so that the reader also finds what is wrong after the first
            // complete value.
            while (reader.Read()) { }
            return whole;
        }
        catch (JsonException e) { throw new ContentException(file, (int)(e.LineNumber ?? 0) + 1, e.Message.Split(" LineNumber")[0]); }
    }

    static JsonPart Read(ref Utf8JsonReader reader, ReadOnlySpan<byte> json, string file, ref int line, ref int counted)
    {
        var start = (int)reader.TokenStartIndex;
        line += json[counted..start].Count((byte)'\n');
        counted = start;
        var part = new JsonPart
        {
            Kind = reader.TokenType, Line = line, File = file,
            text = reader.TokenType switch
            {
                JsonTokenType.String => reader.GetString()!,
                JsonTokenType.True => "1",
                JsonTokenType.False => "0",
                JsonTokenType.Number => System.Text.Encoding.ASCII.GetString(reader.ValueSpan),
                _ => "",
            },
        };
        if (part.Kind == JsonTokenType.StartArray)
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) part.Items.Add(Read(ref reader, json, file, ref line, ref counted));
        if (part.Kind == JsonTokenType.StartObject)
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                // The name must be taken before the reader moves on to the value.
                var name = reader.GetString()!;
                reader.Read();
                var value = Read(ref reader, json, file, ref line, ref counted);
                if (!part.Members.TryAdd(name, value)) throw value.Fault($"\"{name}\" stands here twice");
            }
        return part;
    }

    public ContentException Fault(string text) => new(File, Line, text);
    /// <summary>
    /// Null if the member is missing, and also if this value is no object, as Members is empty
    /// then.
    /// </summary>
    public JsonPart? this[string member] => Members.GetValueOrDefault(member);
    public bool IsObject => Kind == JsonTokenType.StartObject;
    /// <summary>A text, number or truth value as a template writes it.</summary>
    public string Plain => text;
    public string Text => Kind == JsonTokenType.String ? text : throw Fault("a text belongs here");
    public float Number => Kind == JsonTokenType.Number ? float.Parse(text, CultureInfo.InvariantCulture) : throw Fault("a number belongs here");
    public OrderedDictionary<string, JsonPart> Object => IsObject ? Members : throw Fault("{ } belongs here");
    public List<JsonPart> List => Kind == JsonTokenType.StartArray ? Items : throw Fault("[ ] belongs here");
}
