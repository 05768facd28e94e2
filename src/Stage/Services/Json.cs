/*
 * Serialises and parses JSON with System.Text.Json under one shared options object, so that its
 * callers agree on fields, enumerations and untyped values. Two converters registered there do the
 * special work: a factory builds one converter for each enumeration type, and another serves
 * values declared as object. The latter hands lists and maps back to the serializer with the same
 * options, so the rules hold at any depth. Strict reading works on a copy of these options.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Stage;

/// <summary>JSON with one set of options for everything. Types never come from the text, and malformed text throws.</summary>
public static class Json
{
    /// <summary>
    /// NaN and the infinities have no JSON number; they travel as the texts "NaN", "Infinity" and
    /// "-Infinity", where the serializer would otherwise throw.
    /// </summary>
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new EnumNumbers(), new PlainObjects() },
    };

    /// <summary>
    /// Goes by the runtime type, so that the members of a derived class are written too. Null has
    /// no type and becomes the text null.
    /// </summary>
    public static string Write(object? value) => JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), options);
    public static void Write(Stream to, object value) => JsonSerializer.Serialize(to, value, value.GetType(), options);
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);
    public static object? Read(string text, Type type) => JsonSerializer.Deserialize(text, type, options);

    /// <summary>For data that people write: throws also for a member that the type does not have.</summary>
    public static object? ReadStrictly(string text, Type type) =>
        JsonSerializer.Deserialize(text, type, strict ??= new(options)
        {
            UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true,
        });

    /// <summary>
    /// Made at the first strict read and then kept, because the serializer caches what it learns
    /// about types in each options object. The shared one cannot be changed instead: options are
    /// locked once they have been used.
    /// </summary>
    static JsonSerializerOptions? strict;

    /// <summary>Enumerations are written as numbers and read from numbers or names.</summary>
    sealed class EnumNumbers : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsEnum;
        /// <summary>
        /// The enumeration is known only at run time, so the generic converter is closed over it by
        /// reflection.
        /// </summary>
        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(EnumNumber<>).MakeGenericType(type))!;
    }

    sealed class EnumNumber<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// For AdKind, 2, "2", "Banner" and "banner" all give Banner. A whole number without a
        /// member is accepted as it is, while a fraction such as 1.5 fails the guard and ends in
        /// the exception.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.Number when reader.TryGetInt64(out var number) => (T)Enum.ToObject(typeof(T), number),
            JsonTokenType.String => Named(reader.GetString()!),
            _ => throw new JsonException($"A number or a name of {typeof(T).Name} is expected"),
        };

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Number(value));
        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Named(reader.GetString()!);
        /// <summary>
        /// A key in JSON has to be text, so here the name is written instead of the number. A value
        /// without a name gives its digits, which Named can parse again.
        /// </summary>
        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WritePropertyName(value.ToString());

        /// <summary>
        /// Works for any underlying type, but a ulong value above long.MaxValue throws an
        /// OverflowException.
        /// </summary>
        static long Number(T value) => ((IConvertible)value).ToInt64(CultureInfo.InvariantCulture);
        static T Named(string name) => Enum.TryParse<T>(name, true, out var value) ? value : throw new JsonException($"{typeof(T).Name} has no \"{name}\"");
    }

    /// <summary>Where the declared type is object: texts, numbers, lists and maps as such.</summary>
    sealed class PlainObjects : JsonConverter<object?>
    {
        public override object? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            switch (reader.TokenType)
            {
                case JsonTokenType.True: return true;
                case JsonTokenType.False: return false;
                // 3 comes back as a long, 3.0 and 3.5 as a double, and so does a whole number too
                // large for a long. Without the cast to object, the conditional would turn every
                // long into a double.
                case JsonTokenType.Number: return reader.TryGetInt64(out var whole) ? (object)whole : reader.GetDouble();
                case JsonTokenType.String: return reader.GetString();
                // The elements are declared as object again, so each comes back through this
                // converter.
                case JsonTokenType.StartArray: return JsonSerializer.Deserialize<List<object?>>(ref reader, options);
                case JsonTokenType.StartObject: return JsonSerializer.Deserialize<Dictionary<string, object?>>(ref reader, options);
                default: return null;
            }
        }

        public override void Write(Utf8JsonWriter writer, object? value, JsonSerializerOptions options)
        {
            if (value == null) writer.WriteNullValue();
            else if (value.GetType() != typeof(object)) JsonSerializer.Serialize(writer, value, value.GetType(), options);
            else
            {
                // A bare object must not go to the serializer, which would call this converter
                // again without end.
                writer.WriteStartObject();
                writer.WriteEndObject();
            }
        }
    }
}
