namespace SkilletStorm;

/// <summary>Points on their way to the server.</summary>
public interface IScore
{
    /// <summary>What they count for: an event, and a group or team in it. Points for the same are added up.</summary>
    object CountsFor();

    int Points { get; set; }
}

/// <summary>
/// An event's points, written down before they are sent and crossed out when the server has them. One send is on its way at a time, so that
/// none is in two of them. They are the account's own: another one does not inherit them.
/// </summary>
/// <param name="key">Where they are kept among the settings.</param>
public sealed class Outbox<T>(string key) where T : class, IScore
{
    bool isSending, isWanted;
    int failures;
    Tween? retry;

    /// <summary>Their event and group run, as far as the game knows. The others wait, and go when something else has arrived.</summary>
    public required Func<T, bool> IsDue { get; init; }

    /// <summary>Tells the server, and answers once whether they are done with.</summary>
    public required Action<Parcel, Action<bool>> Send { get; init; }

    /// <summary>Seconds until the next try, by the failures in a row before this one. Without it the feature says when.</summary>
    public Func<int, float>? Delay { get; init; }

    public Action? OnArrived { get; init; }

    public Func<string, List<T>?> Read { get; init; } = Json.Read<List<T>>;
    public Func<List<T>, string> Write { get; init; } = Json.Write;

    /// <param name="Scores">Whoever takes some out leaves them for the next time.</param>
    /// <param name="IsFresh">It is one score that was just made: some events have a request of its own for that.</param>
    public sealed record Parcel(List<T> Scores, bool IsFresh);

    public void Add(params ReadOnlySpan<T> scores)
    {
        var kept = Load();
        var isFresh = scores.Length == 1 && !kept.Exists(score => IsDue(score));
        foreach (var score in scores)
        {
            if (Same(kept, score) is { } same) same.Points += score.Points;
            else kept.Add(score);
        }
        Save(kept);
        Flush(isFresh);
    }

    /// <summary>Sends what waits now, or right after what is on its way.</summary>
    public void Flush() => Flush(false);

    /// <summary>The same after the delay.</summary>
    public void FlushLater()
    {
        retry.Kill();
        if (Delay != null) retry = Tween.Delay(Delay(failures), Flush).For(APIHandler.Instance).InRealTime();
    }

    /// <summary>While the game ends nobody hears the answer any more: what was sent now would go once more at the next start.</summary>
    void Flush(bool isFresh)
    {
        if (App.IsQuitting) return;
        isWanted = isSending;
        if (isSending || Load().FindAll(score => IsDue(score)) is not { Count: > 0 } due) return;
        retry.Kill();
        isSending = true;
        var account = APIHandler.Account;
        Send(new(due, isFresh), isDone =>
        {
            isSending = false;
            if (isDone && account == APIHandler.Account) CrossOut(due);
            else
            {
                FlushLater();
                failures++;
            }
        });
    }

    void CrossOut(List<T> sent)
    {
        var kept = Load();
        foreach (var score in sent)
            if (Same(kept, score) is { } same && (same.Points -= score.Points) < 1) kept.Remove(same);
        kept.RemoveAll(score => !IsDue(score));
        Save(kept);
        failures = 0;
        if (isWanted) Flush();
        OnArrived?.Invoke();
    }

    static T? Same(List<T> scores, T score) => scores.Find(other => other.CountsFor().Equals(score.CountsFor()));

    List<T> Load()
    {
        var place = Outboxes.PlaceOf(key);
        var text = Settings.GetText(place);
        if (text == "") return [];
        try
        {
            return [.. Read(text)?.OfType<T>() ?? []];
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or FormatException or System.Security.Cryptography.CryptographicException)
        {
            StageLog.Error($"The points that wait in \"{place}\" cannot be read: {e.Message}");
            Settings.Delete(place);
            return [];
        }
    }

    void Save(List<T> scores)
    {
        var place = Outboxes.PlaceOf(key);
        Settings.Set(place, Write(scores));
        Outboxes.SetOwner(place, scores.Count > 0 ? DataLoginUtils.SyncUserId : null);
    }
}
