namespace AnHourEvent;

/// <summary>The race's side of the connection to the server: it asks for a group, and hears how the group gets on.</summary>
public sealed class SocketService : RaceSocket<SocketService>
{
    const string Found = "event_1hour_new_player_found_result", Searched = "user_search_event_1hour_result", Scored = "event_1hour_add_score_result",
        Ended = "event_1hour_finished_result", Joined = "user_get_join_event_1hour_result";

    public override void Subscribe()
    {
        Server?.On<MatchData>(Found, MatchHandler.OnNewPlayerFound);
        Server?.On<MatchData>(Searched, MatchHandler.OnUserSearchEvent1HourResult);
        Server?.On<MatchData>(Scored, MatchHandler.OnAddScoreResult);
        Server?.On<MatchData>(Ended, MatchHandler.OnEventFinished);
        Server?.On<MatchData>(Joined, answer => EventManager.OnGetUserJoinResult(answer.data));
    }

    public override void Unsubscribe()
    {
        foreach (var name in (ReadOnlySpan<string>)[Found, Searched, Scored, Ended, Joined]) Server?.Off(name);
    }

    public override void OnUserConnected() => EventManager.EmitUserGetJoinIfNeed();

    /// <summary>Looks for a group.</summary>
    public void EmitJoinMatch(int eventId) => Emit("user_search_event_1hour", eventId);

    /// <summary>Asks whether the player has a group.</summary>
    public void EmitGetUserJoin(int eventId) => Emit("user_get_join_event_1hour", eventId);

    /// <summary>Wants to hear of a group.</summary>
    public void EmitJoinTopic(int eventId, string groupId) => Emit("event_1hour_join_topic", eventId, ("group_id", groupId));

    public void EmitLeaveTopic(int eventId, string groupId) => Emit("event_1hour_leave_topic", eventId, ("group_id", groupId));
}
