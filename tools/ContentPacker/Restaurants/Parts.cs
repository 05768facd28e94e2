using System.Text.Encodings.Web;
using System.Text.Json;

namespace ContentPacker.Restaurants;

/// <summary>Help for reading what people write, and for writing what the game reads.</summary>
static class Parts
{
    /// <summary>Refuses members that mean nothing here, which are typing errors.</summary>
    public static void Only(this JsonPart part, params ReadOnlySpan<string> members)
    {
        foreach (var (name, value) in part.Object)
            if (!members.Contains(name)) throw value.Fault($"\"{name}\" means nothing here; there are: {string.Join(", ", members!)}");
    }

    public static bool IsList(this JsonPart part) => part.Kind == JsonTokenType.StartArray;

    public static JsonPart Needed(this JsonPart part, string member) => part.Object.GetValueOrDefault(member) ?? throw part.Fault($"\"{member}\" is missing");

    /// <summary>One thing, or a list of them.</summary>
    public static IEnumerable<JsonPart> OneOrMore(this JsonPart? part) => part == null ? [] : part.IsList() ? part.Items : [part];

    public static Vector2 Point(this JsonPart part) =>
        part.List.Count == 2 ? new(part.List[0].Number, part.List[1].Number) : throw part.Fault("two numbers belong here");

    /// <summary>As the game reads it, but a member that the record does not have is a mistake.</summary>
    public static object? ReadStrictly(string path, string file, Type record)
    {
        try { return Json.ReadStrictly(File.ReadAllText(path), record); }
        catch (JsonException e) { throw new ContentException(file, (int)(e.LineNumber ?? 0) + 1, e.Message); }
    }

    /// <summary>What a record works out from its fields is not written.</summary>
    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), fields);

    static readonly JsonSerializerOptions fields =
        new() { IncludeFields = true, IgnoreReadOnlyProperties = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
