namespace LeaderBoard;

/// <summary>The best players of the world and of a country.</summary>
public static partial class LeaderBoardManager
{
    /// <summary>Tells the server the player's stars. One of the three answers; without a server it is the last.</summary>
    public static void PushTotalKeys(int total_key, Action? onLoaded = null, Action? onFail = null, Action? onError = null) => onError?.Invoke();
}
