using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>
/// The season pass. Seasons of four weeks follow one another, counted as the game does without a server, so that a player's season goes on here.
/// </summary>
public sealed class SeasonPass : IRoutes
{
    const int Days = 28, Open = 1, Ended = 2, NotFound = 404, KeptSeasons = 3, KeptSteps = 1000;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>What the player did in the last seasons.</summary>
    public sealed class History
    {
        public Dictionary<int, List<Step>> Seasons { get; set; } = [];
    }

    public sealed record Step(string type, string action, string action_value, int step, int score, string client_time);

    public void Map(Router router)
    {
        router.Post("event-royal-pass/get-current", call => Reply.Ok(Season(call, Current(call.Now))));
        router.Post("event-royal-pass/get-config-info-by-id", call =>
            call.Int("event_id") is var id && id > 0 && id <= Current(call.Now) ? Reply.Ok(Season(call, id)) : Reply.Refuse(NotFound));
        router.Post("event-royal-pass/sync-change-logs-history", call =>
        {
            if (call.Int("event_id") is not (> 0 and var id)) return Reply.Refuse(NotFound);
            var seasons = call.Account.State<History>().Seasons;
            if (!seasons.TryGetValue(id, out var known)) seasons[id] = known = [];
            // An answer that was lost on the way brings the same steps again.
            known.AddRange(call.Read<List<Step>>("list_data").Where(step => !known.Contains(step)).ToArray());
            if (known.Count > KeptSteps) known.RemoveRange(0, known.Count - KeptSteps);
            seasons.KeepNewest(KeptSeasons, Current(call.Now));
            return Reply.Ok();
        });
    }

    static int Current(DateTime now) => (int)Math.Floor((now - first).TotalDays / Days) + 1;

    static object Season(Call call, int id)
    {
        DateTime start = first.AddDays((id - 1) * Days), end = start.AddDays(Days);
        return new
        {
            id, status = call.Now < end ? Open : Ended, time_from = Text(start), time_to = Text(end), show_from = Text(start), show_to = Text(end),
            key_bundle = "royal_pass_default3",
        };
    }

    static string Text(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
