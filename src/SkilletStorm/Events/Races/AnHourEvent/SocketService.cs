namespace AnHourEvent;

/// <summary>The race's side of the connection to the server: it asks for a group, and hears how the group gets on.</summary>
public sealed class SocketService : ISocketSession
{
    const string Found = "event_1hour_new_player_found_result", Searched = "user_search_event_1hour_result", Scored = "event_1hour_add_score_result",
        Ended = "event_1hour_finished_result", Joined = "user_get_join_event_1hour_result";

    static GameSocketManager? joined;

    static SocketService() => StageHost.Stopped += () => joined = null;

    SocketService()
    {
    }

    public static SocketService Instance { get; } = new();

    static GameSocketManager? Server => GameSocketManager.IsInstanced ? GameSocketManager.Instance : null;

    /// <summary>From now on it hears the server.</summary>
    public static void Join()
    {
        if (Server == null || joined == Server) return;
        joined = Server;
        joined.Add(Instance);
    }

    public static bool IsSocketActive() => Server?.IsConnected == true;

    public void Subscribe()
    {
        Server?.On<MatchData>(Found, MatchHandler.OnNewPlayerFound);
        Server?.On<MatchData>(Searched, MatchHandler.OnUserSearchEvent1HourResult);
        Server?.On<MatchData>(Scored, MatchHandler.OnAddScoreResult);
        Server?.On<MatchData>(Ended, MatchHandler.OnEventFinished);
        Server?.On<MatchData>(Joined, answer => EventManager.OnGetUserJoinResult(answer.data));
    }

    public void Unsubscribe()
    {
        foreach (var name in (ReadOnlySpan<string>)[Found, Searched, Scored, Ended, Joined]) Server?.Off(name);
    }

    public void OnUserConnected() => EventManager.EmitUserGetJoinIfNeed();

    // What the game says. Without a connection it is lost: the next one asks anew.

    /// <summary>Looks for a group.</summary>
    public void EmitJoinMatch(int eventId) => Emit("user_search_event_1hour", eventId);

    /// <summary>Asks whether the player has a group.</summary>
    public void EmitGetUserJoin(int eventId) => Emit("user_get_join_event_1hour", eventId);

    /// <summary>Wants to hear of a group.</summary>
    public void EmitJoinTopic(int eventId, string groupId) => Emit("event_1hour_join_topic", eventId, groupId);

    static void Emit(string command, int event_id, string? group_id = null)
    {
        OrderedDictionary<string, object?> values = new()
        {
            ["login_type"] = DataLoginUtils.SyncLoginType, ["username"] = DataLoginUtils.SyncUserName, ["user_id"] = DataLoginUtils.SyncUserId,
            ["device_id"] = DataLoginUtils.GetDeviceID(), ["event_id"] = event_id,
        };
        if (group_id != null) values["group_id"] = group_id;
        Server?.EmitSocket(command, Json.Write(values));
    }
}
