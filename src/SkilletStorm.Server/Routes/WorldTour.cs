using System.Globalization;
using System.Text.Json.Nodes;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// The world tour: one follows the other, with the stops and gifts of "Files/world_tour/tour.json" and the goals of "levels.json" beside it.
/// Each player's progress is kept for each tour.
/// </summary>
public sealed class WorldTour : IRoutes
{
    const string Data = "world_tour/tour.json", Levels = "world_tour/levels.json";
    const int Kept = 3;

    static readonly DateTime first = new(2023, 12, 28, 0, 0, 0, DateTimeKind.Utc); // a Thursday: the two books begin on other days
    static readonly (string Field, string Store)[] stores =
        [("data_text", "data"), ("data_text_i", "world_tour_data_i"), ("data_text_f", "world_tour_data_f"), ("data_text_s", "world_tour_data_s")];

    /// <summary>What the players did in each tour: their stores as the game writes them.</summary>
    public sealed class Journeys
    {
        public SortedDictionary<int, Dictionary<string, JsonObject>> Tours { get; set; } = [];
    }

    public void Map(Router router)
    {
        // The tour is the same for everybody, and the game asks before it has logged in.
        router.PostOpen("apix/world_tour_get_all", call => Reply.Ok(Read(call) is { } tour ? Running(call, tour) : new { }));
        router.PostOpen("apix/world_tour_get_reward", call => Reply.Ok(Read(call)?["gifts"] ?? new JsonArray()));
        router.Post("apix/world_tour_data_get_info", call =>
            Reply.Ok(call.Account.State<Journeys>().Tours.GetValueOrDefault(call.Int("event_id")) ?? []));
        router.Post("apix/world_tour_data_sync", call =>
        {
            if (Read(call) is not { } data || call.Int("event_id") != Number(call.Now, data)) return Reply.Refuse(404);
            // The stars go the way of the save: a device that was left behind has yet to hear whose goes on.
            if (call.Account.State<SavedGame>().Device is { Length: > 0 } last && last != call.Text("device_id")) return Reply.Refuse(409);
            var tours = call.Account.State<Journeys>().Tours;
            if (!tours.TryGetValue(call.Int("event_id"), out var tour)) tours[call.Int("event_id")] = tour = [];
            foreach (var (field, store) in stores) tour[store] = Changed(tour.GetValueOrDefault(store), call.Record(field));
            while (tours.Count > Kept) tours.Remove(tours.Keys.First());
            return Reply.Ok();
        });
    }

    static JsonNode? Read(Call call) => call.Server.Files.Find(Data) is { } bytes ? JsonNode.Parse(bytes) : null;

    static int Days(JsonNode data) => data["days"]!.GetValue<int>();

    static int Number(DateTime now, JsonNode data) => (int)Math.Floor((now - first).TotalDays / Days(data)) + 1;

    static object Running(Call call, JsonNode data)
    {
        var number = Number(call.Now, data);
        var levels = call.Server.Files.Find(Levels) is { } bytes ? JsonNode.Parse(bytes) : null;
        return new
        {
            event_data = new
            {
                id = number, status = 1, time_to = first.AddDays(number * Days(data)).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture),
                file_version = levels?["file_version"]?.GetValue<int>() ?? 0, file_url = levels == null ? "" : $"{call.Server.Url}/files/{Levels}",
            },
            rest_data = data["stops"],
        };
    }

    /// <summary>A text replaces the whole store, a record only what stands in it.</summary>
    static JsonObject Changed(JsonObject? old, JsonObject change)
    {
        if (change["ch"] is { } whole and not JsonObject) return Call.RecordOf($"{whole}");
        var store = old?.DeepClone().AsObject() ?? [];
        foreach (var (key, value) in change["ch"] as JsonObject ?? []) store[key] = value?.DeepClone();
        return store;
    }
}
