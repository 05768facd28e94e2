/*
 * Pairs the requests of the weekly event with the classes that read their answers. A request adds
 * the user's fields and its own in the constructor and names its path in protocol; ResultOf ties a
 * result class to the same path. ReadData then turns the raw answer into typed fields. The three
 * score boards share one result class, since each answers with a list of the same items.
 */
namespace SkilletStorm;

/// <summary>
/// Sends no event id, because the id only comes with this answer; the other requests here take it
/// as an argument.
/// </summary>
public sealed class APIGetEvent : APIBase
{
    public APIGetEvent() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_VXK_EVENT_GET_EVENT_THIS_WEEK;
}

/// <summary>Asks where the player stands.</summary>
public sealed class APIEventRankGetMe : APIBase
{
    public APIEventRankGetMe(int eventId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_VXK_EVENT_RANK_GET_ME;
}

/// <summary>Asks what the places on a board win.</summary>
public sealed class APIEventGetReward : APIBase
{
    public APIEventGetReward(int eventId, WeeklyBoard board, int resId)
    {
        AddUserInfoParams();
        AddField("rest_id", resId);
        AddField("event_id", eventId);
        // The board goes out as its number, so renumbering WeeklyBoard would change what is asked
        // for.
        AddField("rank_type", (int)board);
    }

    public override string protocol => APIPath.EVENT_VXK_EVENT_GET_REWARD;
}

/// <summary>Asks for the places on a board, a page at a time. The first is 0.</summary>
public sealed class APIGetHighScoreEvent : APIBase
{
    /// <summary>
    /// Kept for protocol: here the board is told by the path and not by a field.
    /// </summary>
    readonly WeeklyBoard board;

    public APIGetHighScoreEvent(int eventId, WeeklyBoard board, int resId, int page)
    {
        this.board = board;
        AddUserInfoParams();
        AddField("rest_id", resId);
        AddField("event_id", eventId);
        AddField("page", page);
    }

    /// <summary>
    /// Any value besides Best and Total asks for the team board, so a new kind of board needs its
    /// own case.
    /// </summary>
    public override string protocol => board switch
    {
        WeeklyBoard.Best => APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_BEST_SCORE_LITE,
        WeeklyBoard.Total => APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_TOTAL_SCORE_LITE,
        _ => APIPath.EVENT_VXK_EVENT_RANK_GET_TEAM_TOTAL_SCORE_LITE,
    };
}

[ResultOf(APIPath.EVENT_VXK_EVENT_GET_EVENT_THIS_WEEK)]
public sealed class APIGetEventResult : APIResultBase
{
    /// <summary>Nothing in a week without an event.</summary>
    public ModelEvent? modelEvent;

    protected override void ReadData()
    {
        // An empty answer leaves modelEvent null. Otherwise Complete runs as part of reading,
        // before a caller sees the event.
        if (dataResponse is not { Count: > 0 }) return;
        modelEvent = DataAs<ModelEvent>()!;
        modelEvent.Complete();
    }
}

[ResultOf(APIPath.EVENT_VXK_EVENT_RANK_GET_ME)]
public sealed class APIEventRankGetMeResult : APIResultBase
{
    /// <summary>By restaurant.</summary>
    public Dictionary<int, ModelEventScoreMe> dicScoreMeResult = [];

    protected override void ReadData()
    {
        // The keys are restaurant ids as text. An entry whose key is no number, or whose value
        // cannot be read, is skipped and the others stay: "7" and "x" give an entry for 7 only.
        foreach (var (restaurant, _) in dataResponse ?? [])
            if (int.TryParse(restaurant, out var id) && ValueOf<ModelEventScoreMe>(restaurant) is { } mine) dicScoreMeResult[id] = mine;
    }
}

[ResultOf(APIPath.EVENT_VXK_EVENT_GET_REWARD)]
public sealed class APIEventGetRewardResult : APIResultBase
{
    /// <summary>
    /// Null if the answer held no array, which a caller can tell from an empty list.
    /// </summary>
    public List<ModelRewardEvent>? listEventReward;

    protected override void ReadData() => listEventReward = dataJArray == null ? null : DataAs<List<ModelRewardEvent>>();
}

[ResultOf(APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_BEST_SCORE_LITE, APIPath.EVENT_VXK_EVENT_RANK_GET_GLOBAL_TOTAL_SCORE_LITE,
    APIPath.EVENT_VXK_EVENT_RANK_GET_TEAM_TOTAL_SCORE_LITE)]
public sealed class APIGetHighScoreEventResult : APIResultBase
{
    /// <summary>
    /// Null if no array came, so a page without an answer is not mistaken for an empty page.
    /// </summary>
    public List<DataItemEvent>? listDataResult;

    protected override void ReadData() => listDataResult = dataJArray == null ? null : DataAs<List<DataItemEvent>>();
}
