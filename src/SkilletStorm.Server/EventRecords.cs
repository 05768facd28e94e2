namespace SkilletStorm.Server;

/// <summary>What a player did in each event, by the event's number.</summary>
static class EventRecords
{
    /// <summary>Forgets the others. Events after the present one are what a clock that ran ahead has left, and go first.</summary>
    public static void KeepNewest<T>(this Dictionary<int, T> records, int count, int present)
    {
        foreach (var id in records.Keys.OrderBy(id => id <= present).ThenBy(id => id).SkipLast(count).ToList()) records.Remove(id);
    }
}
