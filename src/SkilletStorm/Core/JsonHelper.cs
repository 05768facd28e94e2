using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>Carries a bare list in an object with the one member "v".</summary>
public static class JsonHelper
{
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public sealed class WrapperArray<T> { public T[]? v; }
    public sealed class WrapperList<T> { public List<T>? v = []; }

    public static string FixJson(string json) => json.StartsWith('{') ? json : $$"""{"v":{{json}}}""";

    public static T[]? FromArrayJson<T>(string json) => Json.Read<WrapperArray<T>>(FixJson(json))!.v;
    public static List<T>? FromListJson<T>(string json) => Json.Read<WrapperList<T>>(FixJson(json))!.v;
    public static string ToArrayJson<T>(T[] array, bool prettyPrint = false) => Write(new WrapperArray<T> { v = array }, prettyPrint);
    public static string ToListJson<T>(List<T> array, bool prettyPrint = false) => Write(new WrapperList<T> { v = array }, prettyPrint);

    /// <summary>Any value, for people to read.</summary>
    public static string WriteIndented(object value) => JsonNode.Parse(Json.Write(value))!.ToJsonString(indented);

    static string Write(object wrapper, bool prettyPrint) => prettyPrint ? WriteIndented(wrapper) : Json.Write(wrapper);
}
