namespace SkilletStorm.Server.Routes;

/// <summary>Something that is counted for a time, and the made-up players whom a player meets in it.</summary>
/// <param name="PerDay">What the keenest of them reaches in a day, in steps of what one level brings.</param>
public sealed record Contest(string Name, DateTime From, DateTime To, int Players, double PerDay, int Step)
{
    /// <summary>Everybody meets the same players.</summary>
    public bool IsForAll { get; init; }

    /// <summary>The best first. Some hardly play, so that each of the player's levels passes somebody. After the end nothing changes any more.</summary>
    public List<Place> Places(DateTime now, Account me, int score, DateTime since)
    {
        // They are busiest right after the start, so that a new board moves within the evening.
        var until = From + (To - From) * Math.Sqrt(Math.Clamp((now - From) / (To - From), 0, 1));
        return
        [
            .. Crowd.For(IsForAll ? Name : $"{Name} {me.Id}", Players - 1)
                .Select((player, index) => (player.Id, Score: Crowd.Score(player, Name, From, until, PerDay * Crowd.Pace((index + 1.0) / Players), Step), Since: From))
                .Append((me.Id, Score: score, Since: since))
                .OrderByDescending(player => player.Score).ThenBy(player => player.Since)
                .Select((player, index) => new Place(player.Id, player.Score, index + 1, SavedGame.Time(player.Since))),
        ];
    }
}

public sealed record Place(int user_id, int score, int rank, string last_time_update);
