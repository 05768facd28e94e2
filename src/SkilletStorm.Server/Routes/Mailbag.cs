namespace SkilletStorm.Server.Routes;

/// <summary>A letter for one player. Title, text and sender can be terms of the game, which it shows in the player's language.</summary>
public sealed record Letter(int Id, string Title, string Text, string Gift = "", int Kind = 0, string Extra = "", int DaysToTake = 0)
{
    public string Sender { get; init; } = "Letters/HARBOUR";
    public DateTime SentAt { get; init; }
    /// <summary>What the gift is and how much, for letters that grow.</summary>
    public int About { get; init; }
    public int Amount { get; init; }
    /// <summary>For so many days it can still be read when its gift was taken.</summary>
    public int DaysKept { get; init; } = 14;

    public bool IsOver(DateTime now) => DaysToTake > 0 && now > SentAt.AddDays(DaysToTake);
}

/// <summary>What a player got and did.</summary>
public sealed class Mailbag
{
    /// <summary>Letters for this player alone.</summary>
    public List<Letter> Own { get; set; } = [];
    public HashSet<int> Read { get; set; } = [];
    /// <summary>When each gift was handed out.</summary>
    public Dictionary<int, DateTime> Taken { get; set; } = [];
    /// <summary>Progress that a letter has set.</summary>
    public HashSet<int> Applied { get; set; } = [];

    /// <summary>Smaller numbers are those of the letters that everybody gets, and of earlier versions.</summary>
    const int FirstOwn = 1_000_000;

    /// <summary>Far fewer than a game remembers: it would offer the others again.</summary>
    const int Kept = 50;

    /// <summary>In this run. Older records may have been put back before it, and the game may have taken what waits there.</summary>
    readonly HashSet<int> sent = [];

    int NewId(DateTime now) => Numbers.After(Own.Select(letter => letter.Id).Append(FirstOwn - 1).Max(), now);

    public void Send(Letter letter, DateTime now)
    {
        Forget(old => Taken.ContainsKey(old.Id));
        Forget(old => old.IsOver(now));
        Own.Add(letter with { Id = NewId(now), SentAt = now });
        sent.Add(Own[^1].Id);
    }

    /// <summary>Counts them in place of asking how old they are: on a clock that runs ahead today, a prize that still waits seems to be over.</summary>
    void Forget(Predicate<Letter> isDone)
    {
        foreach (var old in Own.FindAll(isDone).SkipLast(Kept)) Own.Remove(old);
    }

    /// <summary>Whether the player finds it among his letters: as long as its gift can be taken, and for some days after it was.</summary>
    public bool Shows(Letter letter, DateTime now) =>
        Taken.TryGetValue(letter.Id, out var at) ? (now - at).Duration().TotalDays < letter.DaysKept : !letter.IsOver(now);

    /// <summary>More can still be put into it.</summary>
    public bool IsOpen(Letter letter) => sent.Contains(letter.Id) && !Taken.ContainsKey(letter.Id);

    /// <summary>Earlier versions counted the letters, and a game from another server takes them for those that it had there.</summary>
    public void Renumber(DateTime now)
    {
        for (var i = 0; i < Own.Count; i++)
            if (Own[i].Id is >= 100_000 and < FirstOwn && !Taken.ContainsKey(Own[i].Id) && !Applied.Contains(Own[i].Id)) Own[i] = Own[i] with { Id = NewId(now) };
    }
}
