namespace SkilletStorm;

/// <summary>Which outboxes hold points, and whose they are. They stay on the device when the save is replaced, until that player is back.</summary>
static class Outboxes
{
    const string Key = "outboxes";

    /// <summary>The settings that they take up.</summary>
    public static IEnumerable<string> Keys => [Key, .. Owners().Keys];

    public static int OwnerOf(string outbox, int fallback) => Owners().GetValueOrDefault(outbox, fallback);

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
