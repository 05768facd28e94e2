namespace EventRace1vs1;

/// <summary>
/// The race's side of the connection to the server. Each phase of a match listens to its own events; the match itself tells which phase it is.
/// </summary>
public sealed class SocketService : RaceSocket<SocketService>
{
    public const string LISTENER_KEY_SEARCH_RESULT = "user_search_event_1vs1_result", LISTENER_KEY_FOUND_RESULT = "event_1vs1_new_player_found_result",
        LISTENER_KEY_WIN_RESULT = "event_1vs1_player_win_result", LISTENER_KEY_ADD_SCORE_RESULT = "event_1vs1_add_score_result",
        LISTENER_KEY_Get_JOIN_RESULT = "user_get_join_event_1vs1_result";

    // The connection.

    public static bool CheckIsSocketActive() => Instance.IsSocketActive();

    public override void Subscribe() => EventManager.SubscribeGetJoin();

    public override void Unsubscribe() => Unsubscribe_GetJoin();

    public override void OnUserConnected()
    {
        if (EventManager.State == Race1vs1State.Searching) UIEventRace1vs1Searching.SetupSearching();
        else if (!EventManager.HasAnswer) EmitGetUserJoin(EventManager.GetRaceEvent().eventID, EventManager.GroupID);
        BattlingHandler.CheckAndResubcribeBattlingIfReconnect();
    }

    // Whether there is a match.

    public void Subscribe_GetJoin(Action<GameSocketResultData<ModelGetJoin>> onGetJoinResult) => Server?.On(LISTENER_KEY_Get_JOIN_RESULT, onGetJoinResult);

    public void Unsubscribe_GetJoin() => Server?.Off(LISTENER_KEY_Get_JOIN_RESULT);

    // The search.

    public void Subscribe_Search(Action<GameSocketResultData<FoundMatch>> onSearchResulted, Action<GameSocketResultData<FoundMatch>> onSearchFound)
    {
        Server?.On(LISTENER_KEY_SEARCH_RESULT, onSearchResulted);
        Server?.On(LISTENER_KEY_FOUND_RESULT, onSearchFound);
    }

    public void Unsubscribe_Search()
    {
        Server?.Off(LISTENER_KEY_SEARCH_RESULT);
        Server?.Off(LISTENER_KEY_FOUND_RESULT);
    }

    // The match.

    public void Subscribe_Battling(Action<GameSocketResultData<object>> onWinResult, Action<GameSocketResultData<MatchScores>> onAddScoreResult)
    {
        Server?.On(LISTENER_KEY_WIN_RESULT, onWinResult);
        Server?.On(LISTENER_KEY_ADD_SCORE_RESULT, onAddScoreResult);
    }

    public void Unsubscribe_Battling()
    {
        Server?.Off(LISTENER_KEY_WIN_RESULT);
        Server?.Off(LISTENER_KEY_ADD_SCORE_RESULT);
    }

    // What the game says.

    public void EmitStartSearch(int eventID) => Emit("user_search_event_1vs1", eventID);

    public void EmitJoinTopic(int eventID, string? group_id) => Emit("event_1vs1_join_topic", eventID, ("group_id", group_id));

    public void EmitGetUserJoin(int eventID, string? group_id) => Emit("user_get_join_event_1vs1", eventID, ("group_id", group_id));
}

/// <summary>The answer to a search.</summary>
public sealed class FoundMatch
{
    public string? msg;

    /// <summary>The player and the opponent, in any order.</summary>
    public List<int>? list_members;

    public string? group_id;
}

/// <summary>A point was made.</summary>
public sealed class MatchScores
{
    public List<EventRankData>? list_leaderboards;
}
