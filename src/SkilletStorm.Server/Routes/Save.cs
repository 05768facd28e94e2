using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace SkilletStorm.Server.Routes;

/// <summary>A player's save: what the game keeps under each of its keys, as the text that it is there.</summary>
public sealed class SavedGame
{
    public Dictionary<string, string> Texts { get; set; } = [];

    /// <summary>The last push: from which device, and when.</summary>
    public string Device { get; set; } = "";
    public DateTime Last { get; set; }

    /// <summary>When each device pushed last. One that remembers a later push made it to records that are gone.</summary>
    public Dictionary<string, string> Pushes { get; set; } = [];

    public string LastTime => Time(Last);

    /// <summary>0 for what the save does not have.</summary>
    public int Number(string key, string member) =>
        JsonNode.Parse(Texts.GetValueOrDefault(key, "{}"))![member] is JsonValue value && value.TryGetValue<int>(out var number) ? number : 0;

    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<int> OpenRestaurants => from key in Texts.Keys
                                               where key.StartsWith("res", StringComparison.Ordinal) && key.EndsWith("_i", StringComparison.Ordinal)
                                               where int.TryParse(key[3..^2], out _) && Number(key, "unlock") == 1
                                               select int.Parse(key[3..^2], CultureInfo.InvariantCulture);

    public string AsText() => Json.Write(Texts);

    /// <summary>To the second, and no two pushes in the same one, so that the time tells them apart.</summary>
    public void Stamp(string device, DateTime now)
    {
        (Device, Last) = (device, now > Last.AddSeconds(1) ? now : Last.AddSeconds(1));
        Pushes[device] = LastTime;
    }

    public static string Time(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>It has changes, which are worth nothing without what they change.</summary>
    public static bool IsPart(JsonObject pushed) => pushed.Any(entry => entry.Value is not JsonObject);

    /// <summary>Takes whole texts, and changes in them. A push that comes twice does no harm.</summary>
    public void Apply(JsonObject pushed)
    {
        // All of it is read before anything changes.
        List<(string Key, string Text)> texts = [];
        foreach (var (key, value) in pushed)
        {
            if (value is JsonObject whole) texts.Add((key, whole["ch"]?.ToString() ?? ""));
            else if (value?.GetValueKind() == JsonValueKind.String) texts.Add((key, Changed(Texts.GetValueOrDefault(key, "{}"), value.GetValue<string>())));
            else throw new FormatException($"{key} is neither a text nor changes");
            if (texts[^1].Text != "") Call.RecordOf(texts[^1].Text);
        }
        foreach (var (key, text) in texts)
            if (text != "") Texts[key] = text;
    }

    static string Changed(string stored, string changes)
    {
        var (values, entry) = (Call.RecordOf(stored), Call.RecordOf(changes));
        foreach (var (key, value) in entry["ch"] as JsonObject ?? []) values[key] = value?.DeepClone();
        foreach (var key in entry["del"] as JsonArray ?? []) values.Remove($"{key}");
        return Json.Write(values);
    }
}

/// <summary>Takes the pushes of the save.</summary>
sealed class Save : IRoutes
{
    const int Unknown = 401, Conflict = 409;

    static Reply LogInAgain => Reply.Refuse(Unknown, new { need_relogin = 1 });

    public void Map(Router router) => router.PostOpen("user/user_sync_data", call =>
    {
        if (!call.Server.Tokens.Check(call))
            return call.Server.Tokens.Owner(call.Token ?? "") != null ? Reply.Http(Unknown) : LogInAgain;
        // Somebody has signed in and has not yet said which game goes on: this is still the guest's. The login asks him.
        if (call.Has("user_id") && call.Int("user_id") != call.Account.Id) return LogInAgain;
        var (account, save, device, pushed) = (call.Account, call.Account.State<SavedGame>(), call.Text("device_id"), call.Record("data_sync"));
        var isOther = call.Text("is_force_update") != "1" && save.Device != "" && save.Device != device && save.LastTime != call.Text("last_time_sync");
        // Older records were put back under a game that is on. After a login it brings all that they lack.
        if (string.CompareOrdinal(call.Text("last_time_sync"), save.LastTime) > 0 && (isOther || SavedGame.IsPart(pushed)))
            return LogInAgain;
        if (isOther)
            return Reply.Refuse(Conflict, new
            {
                show_choice_popup = 1, all_data = save.AsText(), fullname = account.Name, avatar_id = account.AvatarId, last_time_sync = save.LastTime,
                other_info = Json.Write(new { device_name = account.State<Identity>().DeviceNames.GetValueOrDefault(save.Device, "") }),
            });
        save.Apply(pushed);
        save.Stamp(device, call.Now);
        if (call.Int("login_type") > 0) account.State<Identity>().IsJustLinked = false;
        account.Stars = Points.Add(0, save.Number("cr_i", "total_stars"));
        call.Server.TellOfRestaurants(account, save.OpenRestaurants);
        return Reply.Ok(new { last_time_sync = save.LastTime, sync_other_device = 0 });
    });
}
