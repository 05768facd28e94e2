using System.Globalization;
using System.Text.Json.Nodes;

namespace SkilletStorm.Server;

/// <summary>One request.</summary>
public sealed class Call(GameServer server, string path, Dictionary<string, string> fields)
{
    /// <summary>Of what names a device or a player, and is kept for good.</summary>
    const int LongestName = 200;
    /// <summary>The dates of events follow from their numbers, and the calendar has an end.</summary>
    const int LastEvent = 100_000;
    /// <summary>Far more than the game nests. What keeps a record adds levels of its own, and the writer takes only twice as many.</summary>
    const int Deepest = 32;

    Account? account;

    public GameServer Server => server;
    public string Path => path;
    public DateTime Now => server.Now;
    /// <summary>Null for a file.</summary>
    internal string? Token { get; init; }

    /// <summary>Who sent it. Known by the token alone: "user_id" and "username" of the form may name anybody.</summary>
    public Account Account
    {
        get => account ?? throw new InvalidOperationException($"\"{path}\" is open to anybody, so nobody is known here");
        internal set => account = value;
    }

    internal Sockets.Connection? Connection { get; init; }

    /// <summary>From now on the player hears what is told to this room, until the connection ends.</summary>
    public void Enter(string room) => Connection?.Rooms.Add(room);

    public void Leave(string room) => Connection?.Rooms.Remove(room);

    /// <summary>For fields that mean the same to all routes, and that none could work with.</summary>
    internal Reply? Refusal => Text("device_id").Length > LongestName || Text("fullname").Length > LongestName || Text("name").Length > LongestName ? Reply.Refuse(400)
        : Int("event_id") is < 0 or > LastEvent ? Reply.Refuse(404) : null;

    public bool Has(string field) => fields.ContainsKey(field);

    public string Text(string field) => fields.GetValueOrDefault(field, "");

    public int Int(string field, int fallback = 0) =>
        int.TryParse(Text(field), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    /// <summary>A field that holds a JSON record.</summary>
    public JsonObject Record(string field) => RecordOf(Text(field));

    /// <summary>One with the same member twice is broken, or with half a character: it would fail later, when somebody looks into it or writes it down.</summary>
    public static JsonObject RecordOf(string text)
    {
        var record = JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false, MaxDepth = Deepest }) as JsonObject
            ?? throw new FormatException("A record is expected");
        try { record.ToJsonString(); }
        catch (InvalidOperationException e) { throw new FormatException(e.Message); }
        return record;
    }

    /// <summary>A field that holds JSON. A broken one ends the request with status 400.</summary>
    public T Read<T>(string field) => Json.Read<T>(Text(field)) is { } value && (value as System.Collections.IList)?.Contains(null) != true
        ? value : throw new FormatException($"{field} is missing, or a part of it");
}
