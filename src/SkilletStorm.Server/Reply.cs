using System.Text;

namespace SkilletStorm.Server;

/// <summary>What the server answers.</summary>
public sealed class Reply
{
    readonly Dictionary<string, object?>? envelope;

    Reply(Dictionary<string, object?> envelope) => this.envelope = envelope;
    Reply(byte[] body, string kind) => (Body, Kind) = (body, kind);

    /// <summary>Says nothing, over the socket.</summary>
    internal static Reply None { get; } = File([]);

    internal int Status => envelope?["status"] as int? ?? HttpStatus;
    internal string Message => envelope?["msg"] as string ?? "";
    internal object? Data => envelope?["data"];
    internal int HttpStatus { get; private init; } = 200;
    internal string Kind { get; } = "application/json";
    /// <summary>Seconds that the answer is held back, -1 for ever.</summary>
    internal double Wait { get; set; }

    /// <param name="data">A record or a list; the game cannot read anything else.</param>
    public static Reply Ok(object? data = null) => Refuse(200, data);

    /// <summary>The game understands the request as answered, with a no.</summary>
    public static Reply Refuse(int status, object? data = null, string msg = "", string subStatus = "")
    {
        if (data is string || data?.GetType().IsPrimitive == true) throw new ArgumentException("The game reads only records and lists", nameof(data));
        return new(new Dictionary<string, object?> { ["status"] = status, ["sub_status"] = subStatus, ["msg"] = msg, ["data"] = data });
    }

    /// <summary>Something beside the data, as the tokens of a login.</summary>
    public Reply With(string member, object? value)
    {
        envelope![member] = value;
        return this;
    }

    /// <summary>A record without anything around it.</summary>
    public static Reply Plain(object record) => File(Encoding.UTF8.GetBytes(Json.Write(record)), "application/json");

    public static Reply File(byte[] bytes, string kind = "application/octet-stream") => new(bytes, kind);

    /// <summary>A failure of the transport: 401 makes the game renew its token, any other is tried again at once.</summary>
    public static Reply Http(int status) => new("{}"u8.ToArray(), "application/json") { HttpStatus = status };

    /// <summary>What goes over the wire, once it is written.</summary>
    internal byte[] Body { get; private set; } = [];

    internal void Write()
    {
        if (envelope != null) Body = Encoding.UTF8.GetBytes(Json.Write(envelope));
    }
}
