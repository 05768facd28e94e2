namespace SkilletStorm;

/// <summary>Which outboxes hold points, and whose they are. They stay on the device when the save is replaced, until that player is back.</summary>
static class Outboxes
{
    const string Key = "outboxes";

    /// <summary>The settings that they take up.</summary>
    public static IEnumerable<string> Keys => [Key, .. Owners().Keys];

    /// <summary>The setting for this player's points. While those of another wait in the outbox, he has one beside it.</summary>
    public static string PlaceOf(string outbox)
    {
        var (owners, me) = (Owners(), DataLoginUtils.SyncUserId);
        var beside = $"{outbox}_of_{DataUtils.Key(me)}";
        return owners.GetValueOrDefault(outbox, me) != me || owners.ContainsKey(beside) ? beside : outbox;
    }

    /// <param name="player">Nobody for one that is empty.</param>
    public static void SetOwner(string outbox, int? player)
    {
        var owners = Owners();
        if (player == null) owners.Remove(outbox);
        else owners[outbox] = player.Value;
        Settings.Set(Key, Json.Write(owners));
    }

    static Dictionary<string, int> Owners() => Json.Read<Dictionary<string, int>>(Settings.GetText(Key, "{}")) ?? [];
}
