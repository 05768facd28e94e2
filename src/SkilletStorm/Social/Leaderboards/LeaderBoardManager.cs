namespace LeaderBoard;

/// <summary>The best players of the world, of a country and among friends.</summary>
public static class LeaderBoardManager
{
    /// <summary>Anybody can look; there is only nobody to see without a server.</summary>
    public static bool IsUnLock() => App.HasServer;

    /// <param name="page">1 is the first.</param>
    public static void GetLeaderlWorld(int page, Action<Answer<DataLeaderBoard>> onLoaded) => AskForPage(new APIGetLeaderBoard(page), onLoaded);

    /// <inheritdoc cref="GetLeaderlWorld"/>
    public static void GetLeaderCountry(int page, Action<Answer<DataLeaderBoard>> onLoaded) => AskForPage(new APIGetLeaderBoardCountry(page), onLoaded);

    /// <inheritdoc cref="GetLeaderlWorld"/>
    public static void GetLeaderFriend(int page, Action<Answer<DataLeaderBoard>> onLoaded) => AskForPage(new APIGetLeaderBoardFriend(page), onLoaded);

    /// <summary>Tells the server the player's stars. What did not arrive goes with the next win.</summary>
    public static void PushTotalKeys(int total_key, Action? onLoaded = null, Action? onFail = null)
    {
        if (DataLoginUtils.IsLoginedServer()) APIHandler.SendPost(new APIPushScore(total_key), _ => onLoaded?.Invoke(), (_, _) => onFail?.Invoke());
        else onFail?.Invoke();
    }

    static void AskForPage(APIBase request, Action<Answer<DataLeaderBoard>> onLoaded) =>
        APIHandler.Ask(request, (APIGetLeaderBoardResult found) => found.dataleader ?? new(), onLoaded);
}
