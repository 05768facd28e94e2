/*
 * Answers small requests of the game: three reports are acknowledged and dropped, while the others
 * get event times, a country, or whether a device is listed in the Testers state.
 */
namespace SkilletStorm.Server.Routes;

/// <summary>The devices that have the testers' panels.</summary>
public sealed class Testers
{
    public HashSet<string> Devices { get; set; } = [];
}

/// <summary>What the game tells without waiting for an answer, and small questions.</summary>
sealed class Reports : IRoutes
{
    public void Map(Router router)
    {
        foreach (var path in (string[])["user/user_last_level", "user/user_quit_game", "user/user_potential"])
            router.Post(path, _ => Reply.Ok());
        router.Post("apix/check_all_event_time_next", call => Reply.Ok(new
        {
            ct = SavedGame.Time(ScoreTournaments.NextStart(call.Now)), vxk = SavedGame.Time(LongNights.NextStart(call.Now)),
            team_quest = SavedGame.Time(TeamQuest.At(call.Now).To),
        }));
        router.PostOpen("zazizod-odid/country", call =>
        {
            // The country follows from the server's locale and not from the request.
            var (code, name) = Countries.Of(call.Server.Locale);
            return Reply.Plain(new { status = "success", country = name, countryCode = code, city = "" });
        });
        // A device that is not in the set gets 0, as does everyone while it is empty.
        router.PostOpen("zazizod-odid/utc", call => Reply.Ok(new { t = call.Server.State<Testers>().Devices.Contains(call.Text("device_id")) ? 1 : 0 }));
    }
}
