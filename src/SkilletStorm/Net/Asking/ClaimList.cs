/*
 * Holds the list as one JSON text behind read and write, without a copy in memory, so every change
 * loads the whole list and stores it again.
 */
namespace SkilletStorm;

/// <summary>Claims that are written down, one of each name.</summary>
sealed class ClaimList(Func<string> read, Action<string> write)
{
    public List<Claim> All
    {
        get
        {
            try
            {
                return read() is { Length: > 0 } text ? [.. Json.Read<List<Claim?>>(text)?.OfType<Claim>() ?? []] : [];
            }
            catch (Exception e) when (e is System.Text.Json.JsonException or NotSupportedException)
            {
                StageLog.Error($"The claims that are written down cannot be read: {e.Message}");
                // The claims in an unreadable text are dropped, so that the next read does not
                // fail on it again.
                write("");
                return [];
            }
        }
        private set => write(value.Count == 0 ? "" : Json.Write(value));
    }

    /// <returns>Whether it was there before.</returns>
    public bool Add(Claim claim)
    {
        var others = All;
        // With [A, B] stored, a new A gives [B, A] and true, which Claims takes as a sign of an
        // earlier try.
        var wasThere = others.RemoveAll(other => other.Name == claim.Name) > 0;
        All = [.. others, claim];
        return wasThere;
    }

    public void Remove(params IEnumerable<Claim> claims)
    {
        HashSet<string> names = [.. claims.Select(claim => claim.Name)];
        if (names.Count > 0) All = All.FindAll(other => !names.Contains(other.Name));
    }
}
