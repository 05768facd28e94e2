using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>The book of secret meals: a new one every Monday. The weeks are counted as the game does without a server.</summary>
public sealed class SecretMeals : IRoutes
{
    const int Days = 7;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public void Map(Router router) => router.Post("event_tsm/event_get_current", call =>
    {
        var week = (int)Math.Floor((call.Now - first).TotalDays / Days);
        var start = first.AddDays(week * Days);
        return Reply.Ok(new[] { new { id = week + 1, time_from = Text(start), time_to = Text(start.AddDays(Days)) } });
    });

    static string Text(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
