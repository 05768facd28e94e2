namespace SkilletStorm;

/// <summary>Turns the text of a socket message into its values and back.</summary>
public sealed class JsonSocketEncoder
{
    public List<object?> Decode(string json) => Json.Read<List<object?>>(json)!;
    public string Encode(List<object?> obj) => Json.Write(obj);
}
