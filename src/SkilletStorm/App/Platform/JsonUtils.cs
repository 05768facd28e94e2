/*
 * Passes writing and reading straight on to Json, adding no handling of its own.
 */
namespace SkilletStorm;

public static class JsonUtils
{
    public static string SerializeObject(object? obj) => Json.Write(obj);
    public static T? DeserializeObject<T>(string json) => Json.Read<T>(json);
}
