using System.Text.Json;

namespace SkilletStorm;

/// <summary>The trophies that the player won in tournaments. The server counts them.</summary>
public static partial class APIUserTrophyManager
{
    /// <summary>As received: a record for each restaurant.</summary>
    public static List<Dictionary<string, JsonElement>>? listUserTrophy;

    /// <summary>The records by restaurant: the number of wins by "t" and the trophy's id.</summary>
    public static readonly Dictionary<int, Dictionary<string, JsonElement>> dicPlayerTrophy = [];

    static APIUserTrophyManager() => StageHost.Stopped += () =>
    {
        listUserTrophy = null;
        dicPlayerTrophy.Clear();
    };

    public static void GetPlayerTrophy(Action? onLoaded = null, Action? onFail = null) => APIHandler.SendPost(new APIUserTrophyGet(), answer =>
    {
        if (answer is not APIUserTrophyGetResult trophies || !trophies.IsSucessRequest())
        {
            onFail?.Invoke();
            return;
        }
        listUserTrophy = trophies.listUserTrophy;
        ParseJArrayToDic();
        onLoaded?.Invoke();
    }, (_, _) => onFail?.Invoke());

    /// <summary>The first record of a restaurant counts.</summary>
    public static void ParseJArrayToDic()
    {
        dicPlayerTrophy.Clear();
        foreach (var record in listUserTrophy ?? [])
            if (NumberIn(record, "rest_id") is { } restaurant) dicPlayerTrophy.TryAdd(restaurant, record);
    }

    /// <summary>Whatever else the server put there counts as missing.</summary>
    public static int? NumberIn(Dictionary<string, JsonElement>? record, string key) =>
        record?.GetValueOrDefault(key) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number) ? number : null;

    /// <summary>Nothing won there gives an empty record.</summary>
    public static Dictionary<string, JsonElement> GetTrophyByRest(int restaurant) => dicPlayerTrophy.GetValueOrDefault(restaurant) ?? [];
}
