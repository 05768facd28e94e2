using System.Text.Json;
using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>Lets the tables name a kind of reward ("GEM"). The server and the stored data have its number.</summary>
sealed class RewardTypeConverter : JsonConverter<int>
{
    public override int Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.String) return reader.GetInt32();
        string name = reader.GetString()!;
        return Enum.TryParse(name, out REWARD_TYPE type) ? (int)type : throw new JsonException($"There is no reward \"{name}\"");
    }

    public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
}
