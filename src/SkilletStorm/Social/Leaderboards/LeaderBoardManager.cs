namespace LeaderBoard;

/// <summary>The best players of the world, of a country and among friends. Each operation gives one of its answers.</summary>
public static class LeaderBoardManager
{
    /// <summary>Anybody can look; there is only nobody to see without a server.</summary>
    public static bool IsUnLock() => App.HasServer;

    /// <param name="page">1 is the first.</param>
    /// <param name="onFail">The server could not be asked.</param>
    /// <param name="onError">It has refused.</param>
    public static void GetLeaderlWorld(int page, Action<DataLeaderBoard?>? onLoaded, Action? onFail = null, Action? onError = null) =>
        Ask(new APIGetLeaderBoard(page), onLoaded, onFail, onError);

    /// <inheritdoc cref="GetLeaderlWorld"/>
    public static void GetLeaderCountry(int page, Action<DataLeaderBoard?>? onLoaded, Action? onFail = null, Action? onError = null) =>
        Ask(new APIGetLeaderBoardCountry(page), onLoaded, onFail, onError);

    /// <inheritdoc cref="GetLeaderlWorld"/>
    public static void GetLeaderFriend(int page, Action<DataLeaderBoard?>? onLoaded, Action? onFail = null, Action? onError = null) =>
        Ask(new APIGetLeaderBoardFriend(page), onLoaded, onFail, onError);

    /// <summary>Tells the server the player's stars. What did not arrive goes with the next win.</summary>
    public static void PushTotalKeys(int total_key, Action? onLoaded = null, Action? onFail = null)
    {
        if (DataLoginUtils.IsLoginedServer()) APIHandler.SendPost(new APIPushScore(total_key), _ => onLoaded?.Invoke(), (_, _) => onFail?.Invoke());
        else onFail?.Invoke();
    }

    static void Ask(APIBase request, Action<DataLeaderBoard?>? onLoaded, Action? onFail, Action? onError) => APIHandler.SendPost(request, answer =>
    {
        if (answer is APIGetLeaderBoardResult result && result.IsSucessRequest()) onLoaded?.Invoke(result.dataleader);
        else onError?.Invoke();
    }, (_, _) => onFail?.Invoke());
}
