using System.Globalization;
using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>
/// What the server answered. Each kind of answer has a class of its own, which names its paths with <see cref="ResultOfAttribute"/>
/// and takes its values from the data in <see cref="ReadData"/>.
/// </summary>
public partial class APIResultBase
{
    /// <summary>200 when the server did what it was asked.</summary>
    public int status { get; set; }
    /// <summary>A finer outcome.</summary>
    public string sub_status { get; set; } = "";
    public string msg { get; set; } = "";
    /// <summary>The data as JSON, empty without any.</summary>
    public string data { get; set; } = "";
    public JsonObject? dataResponse { get; set; }
    public JsonArray? dataJArray { get; set; }

    /// <summary>It could not be read to its end.</summary>
    public bool IsBroken { get; private set; }

    public virtual bool IsSucessRequest() => status == 200;

    /// <summary>The server's message, or the term of a general one.</summary>
    public virtual string GetMessage() => msg == "" ? "unexpected_error_msg" : msg;

    /// <summary>The path decides the type of the result. A broken answer goes to the log and comes back half filled.</summary>
    public static APIResultBase _Parse(string reply, string path)
    {
        var result = ResultOfAttribute.Create(path);
        try
        {
            result.Parse(reply);
        }
        catch (Exception exception)
        {
            result.IsBroken = true;
            DataUtils.LogException(result, exception);
        }
        return result;
    }

    protected virtual void Parse(string reply)
    {
        ReadEnvelope(JsonNode.Parse(reply)!.AsObject());
        ReadData();
    }

    /// <summary>Takes the values of this kind out of the data, which may lack any of them.</summary>
    protected virtual void ReadData()
    {
    }

    void ReadEnvelope(JsonObject reply)
    {
        sub_status = TextOf(reply["sub_status"]);
        if (reply["status"] is { } code) status = IntOf(code);
        msg = TextOf(reply["msg"]);
        data = TextOf(reply["data"]);
        if (data == "") return;
        // Some servers send the data as a text that holds the JSON.
        var read = reply["data"] is JsonValue ? JsonNode.Parse(data) : reply["data"];
        (dataResponse, dataJArray) = (read as JsonObject, read as JsonArray);
        if (dataResponse == null && dataJArray == null) throw new FormatException($"The data is neither a record nor a list: {data}");
    }

    /// <summary>The whole data as one value; null without any.</summary>
    protected T? DataAs<T>() where T : class => data == "" ? null : Json.Read<T>(data);

    /// <summary>The whole data as a list; empty when it is none.</summary>
    protected List<T> DataAsList<T>() => dataJArray == null ? [] : DataAs<List<T>>() ?? [];

    /// <summary>A value of the data: its JSON or, where it is a text, the JSON in that text. Null when it is missing or empty.</summary>
    protected T? ValueOf<T>(string name) where T : class => TextOf(dataResponse?[name]) is { Length: > 0 } text ? Json.Read<T>(text) : null;

    protected string TextOf(string name) => TextOf(dataResponse?[name]);

    protected int IntOf(string name, int fallback = 0) => dataResponse?[name] is { } value ? IntOf(value) : fallback;

    /// <summary>Numbers may come as texts.</summary>
    protected static int IntOf(JsonNode value) =>
        value.GetValueKind() == System.Text.Json.JsonValueKind.String ? int.Parse(value.GetValue<string>(), CultureInfo.InvariantCulture) : (int)value.GetValue<double>();

    protected static string TextOf(JsonNode? value) => value switch
    {
        null => "",
        JsonValue text when text.TryGetValue<string>(out var plain) => plain,
        _ => Json.Write(value),
    };
}
