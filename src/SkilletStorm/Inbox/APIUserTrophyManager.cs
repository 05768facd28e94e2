using System.Text.Json;

namespace SkilletStorm;

/// <summary>The trophies that the player won in tournaments.</summary>
public static partial class APIUserTrophyManager
{
    /// <summary>What the server knows of each restaurant: the number of wins by "t" and the trophy's id.</summary>
    public static readonly Dictionary<int, Dictionary<string, JsonElement>> dicPlayerTrophy = [];

    static APIUserTrophyManager() => StageHost.Stopped += dicPlayerTrophy.Clear;

    /// <summary>Asks for them. There are none without tournaments, and nobody waits for the answer.</summary>
    public static void GetPlayerTrophy(Action? onLoaded = null, Action? onFail = null)
    {
    }
}
