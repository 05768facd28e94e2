using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>What came over the socket.</summary>
public class GameSocketResultData
{
    /// <summary>0 when the server did what it was asked. Some write it as a text.</summary>
    [JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
    public int status = -1;

    public string msg = "";

    public bool IsSuccess() => status == 0;
}

public class GameSocketResultData<T> : GameSocketResultData
{
    public T? data;
}
