using System.Text.Json;
using System.Text.Json.Serialization;

namespace SkilletStorm.Server;

/// <summary>One record of each type, written by the type's name.</summary>
[JsonConverter(typeof(Converter))]
public sealed class States
{
    readonly Dictionary<string, JsonElement> read = [];
    readonly Dictionary<string, object> used = [];

    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).FullName!;
        if (!used.TryGetValue(name, out var state))
            used[name] = state = read.Remove(name, out var text) && Json.Read<T>(text.GetRawText()) is { } kept ? kept : new T();
        return (T)state;
    }

    sealed class Converter : JsonConverter<States>
    {
        public override States Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var states = new States();
            foreach (var member in JsonElement.ParseValue(ref reader).EnumerateObject()) states.read[member.Name] = member.Value;
            return states;
        }

        public override void Write(Utf8JsonWriter writer, States value, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            foreach (var (name, state) in value.used)
            {
                writer.WritePropertyName(name);
                JsonSerializer.Serialize(writer, state, state.GetType(), options);
            }
            foreach (var (name, element) in value.read)
            {
                writer.WritePropertyName(name);
                element.WriteTo(writer);
            }
            writer.WriteEndObject();
        }
    }
}
