namespace SkilletStorm.Server.Routes;

/// <summary>A player's part in one tournament.</summary>
public sealed class TournamentEntry
{
    public int Restaurant { get; set; }
    public int Score { get; set; }
    public DateTime Since { get; set; }
    public bool IsClaimed { get; set; }
}

/// <summary>The tournaments that a player took part in, by their ids.</summary>
public abstract class TournamentEntries
{
    const int NotFound = 404, Conflict = 409;

    public sealed record Score(int event_id, int score);

    public Dictionary<int, TournamentEntry> Tournaments { get; set; } = [];

    /// <param name="kept">How many are remembered.</param>
    public void Join(int id, TournamentEntry entry, int kept)
    {
        Tournaments.TryAdd(id, entry);
        Tournaments.KeepNewest(kept, id);
    }

    /// <summary>Takes the points of a "list_score" for what still runs.</summary>
    public Reply Add(Call call, Func<int, DateTime> endOf) => Add(call, endOf, call.Read<List<Score>>("list_score"));

    public Reply Add(Call call, Func<int, DateTime> endOf, List<Score> scores)
    {
        foreach (var score in scores)
            if (score.score > 0 && Tournaments.GetValueOrDefault(score.event_id) is { } entry && endOf(score.event_id) > call.Now)
                (entry.Score, entry.Since) = (Points.Add(entry.Score, score.score), call.Now);
        return Reply.Ok();
    }

    /// <summary>Those that are over and not paid.</summary>
    public Reply Owed(Call call, Func<int, DateTime> endOf) => Reply.Ok(
        (from entry in Tournaments where !entry.Value.IsClaimed && entry.Value.Score > 0 && endOf(entry.Key) <= call.Now orderby entry.Key select entry.Key).ToList());

    public Reply Claim(Call call, Func<int, DateTime> endOf)
    {
        if (Tournaments.GetValueOrDefault(call.Int("event_id")) is not { } entry || endOf(call.Int("event_id")) > call.Now) return Reply.Refuse(NotFound);
        if (entry.IsClaimed) return Reply.Refuse(Conflict);
        entry.IsClaimed = true;
        return Reply.Ok();
    }
}
