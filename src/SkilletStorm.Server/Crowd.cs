namespace SkilletStorm.Server;

/// <summary>Players who are made up, so that nobody plays alone. They are the same ones at every start, and nothing about them is kept.</summary>
public static class Crowd
{
    /// <summary>Their ids go from 1 to this; those of people begin above.</summary>
    public const int Size = 600;

    const int Avatars = 19;
    /// <summary>A player who has won every level is ahead of them all.</summary>
    const int FewestStars = 20, AllStars = 150;

    static readonly Account[] players = [.. Enumerable.Range(1, Size).Select(Make)];

    public static Account? Find(int id) => id is > 0 and <= Size ? players[id - 1] : null;

    /// <summary>Some of them, always the same ones for the same occasion.</summary>
    public static List<Account> For(string occasion, int count)
    {
        List<Account> left = [.. players], found = [];
        for (var i = 0; found.Count < count && left.Count > 0; i++)
        {
            var next = (int)(Dice(occasion, i) * left.Count);
            found.Add(left[next]);
            left[next] = left[^1];
            left.RemoveAt(left.Count - 1);
        }
        return found;
    }

    /// <summary>
    /// What a player has reached in something that runs: it grows with the time, now and then by a level's worth, and never shrinks.
    /// Some are three times as eager as others.
    /// </summary>
    /// <param name="perDay">Of a middling player.</param>
    /// <param name="step">What one level brings.</param>
    public static int Score(Account player, string occasion, DateTime since, DateTime now, double perDay, int step = 1)
    {
        var played = Math.Max(0, (now - since).TotalDays) * perDay / step * (0.5 + Dice(occasion, player.Id));
        // Nobody cooks by the clock: each has another hour at which the next level is done.
        var levels = (int)(played + Dice(occasion, -player.Id) * Math.Min(1, played));
        // Nor does each level bring the same, or a board would be full of ties.
        return levels == 0 ? 0 : step * levels + (int)((Dice(occasion, levels * Size + player.Id) - 0.5) * step * 0.8);
    }

    /// <summary>How fast one of several rivals is, 1 being the pace of the keenest. Few are keen, so that also who plays little passes some.</summary>
    /// <param name="place">0 to 1, from the idlest one on.</param>
    public static double Pace(double place) => place * place;

    /// <summary>0 to 1, the same for the same question.</summary>
    public static double Dice(string about, int number)
    {
        var hash = 14695981039346656037UL;
        foreach (var letter in about) hash = (hash ^ letter) * 1099511628211UL;
        hash = (hash ^ (uint)number) * 1099511628211UL;
        hash = (hash ^ (hash >> 31)) * 0x9E3779B97F4A7C15UL;
        return (hash >> 11) / (double)(1UL << 53);
    }

    static Account Make(int id) => new()
    {
        Id = id, Name = CrowdNames.Of(id),
        AvatarId = 1 + (int)(Dice("avatar", id) * Avatars), Stars = FewestStars + (int)(Math.Pow(Dice("stars", id), 2) * (AllStars - FewestStars)),
    };
}
