/*
 * Holds the tournaments' calls to the server. A request adds its fields in the constructor and
 * names its path in protocol; the matching result names the same path in ResultOf and unpacks the
 * data in ReadData. Scores and claims have no result class of their own: their senders go by the
 * general answer. A path has to be changed on both sides of a pair.
 */
namespace EventCT;

/// <summary>
/// Needs no fields: the question is the same for every player.
/// </summary>
public sealed class APIGetCurrent : APIBase
{
    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_CURRENT;
}

public sealed class APIGetEventInfor : APIBase
{
    public APIGetEventInfor(int eventId) => AddField("event_id", eventId);

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_EVENT_INFO;
}

/// <summary>Asks in which restaurant the player's levels count, and how far he is.</summary>
public sealed class APISetGetUserRest : APIBase
{
    /// <param name="force">The restaurant is chosen anew.</param>
    public APISetGetUserRest(int eventId, int restId, bool force)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
        AddField("rest_id", restId);
        // The flag travels as a number, 1 or 0.
        AddField("force_set", force ? 1 : 0);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_SET_GET_USER_REST;
}

/// <summary>
/// Sends several scores in one request, so one answer decides for the whole parcel: the outbox
/// takes it as arrived unless the server was not reached.
/// </summary>
public sealed class APIAddMulti : APIBase
{
    public APIAddMulti(List<ModelScore> scores)
    {
        AddUserInfoParams();
        // The list goes as JSON text in a single field, with an event id and points for each
        // score.
        AddField("list_score", Json.Write(scores));
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_ADD_MULTI;
}

/// <summary>
/// Claims the gift for entering the board. CountClaim sends it for Gift.Entry and, in TickOff, sets
/// the player's unlocked to 1, which makes the map button open the board instead of the goal.
/// </summary>
public sealed class APISetClaimUnlock : APIBase
{
    public APISetClaimUnlock(int eventId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_SET_CLAIM_UNLOCK;
}

/// <summary>
/// The board is asked for on behalf of a player, so the user id goes along with the tournament's.
/// </summary>
public sealed class APIGetLeaderBoard : APIBase
{
    public APIGetLeaderBoard(int eventId) : base(withDevice: false)
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD;
}

/// <summary>
/// Fetches the board of the best page by page; it carries no user id, so the player's own place is
/// a separate question, APIGetLeaderBoardChampionMe.
/// </summary>
public sealed class APIGetLeaderBoardChampion : APIBase
{
    public APIGetLeaderBoardChampion(int eventId, int page) : base(withDevice: false)
    {
        AddField("event_id", eventId);
        AddField("page", page);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPIONS;
}

public sealed class APIGetLeaderBoardChampionMe : APIBase
{
    public APIGetLeaderBoardChampionMe(int eventId)
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPION_ME;
}

public sealed class APIGetReward : APIBase
{
    public APIGetReward(int eventId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_REWARD_CONFIG;
}

public sealed class APIGetRewardEvent : APIBase
{
    public APIGetRewardEvent() : base(withDevice: false) => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_GET_REWARD_EVENTS;
}

/// <summary>
/// Claims the gift for a place at the end. CountClaim sends it for Group and Champion alike, with
/// only the tournament's id, and then takes that id off listEventReward.
/// </summary>
public sealed class APIClaimRewardEvent : APIBase
{
    public APIClaimRewardEvent(int eventId) : base(withDevice: false)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_CT_EVENT_CT_CLAIM_REWARD_EVENT;
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_CURRENT)]
public sealed class APIGetCurrentResult : APIResultBase
{
    /// <summary>
    /// Starts as an empty list, so it can be walked through even before ReadData has run.
    /// </summary>
    public List<ModelEvent> modelEvent = [];

    protected override void ReadData() => modelEvent = DataAsList<ModelEvent>();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_EVENT_INFO)]
public sealed class APIGetEventInforResult : APIResultBase
{
    /// <summary>
    /// Stays null until data is read, so callers have to check it.
    /// </summary>
    public ModelEvent? modelEvent;

    protected override void ReadData() => modelEvent = DataAs<ModelEvent>();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_SET_GET_USER_REST)]
public sealed class APISetGetUserRestResult : APIResultBase
{
    /// <summary>Nothing when the server knows of no restaurant.</summary>
    public ModelSetGetUserRest? model;

    /// <summary>
    /// Without this check an empty answer could pass for a player; null lets BtnEventCT.Enter show
    /// its error notice instead.
    /// </summary>
    protected override void ReadData() => model = dataResponse is { Count: > 0 } ? DataAs<ModelSetGetUserRest>() : null;
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD)]
public sealed class APIGetLeaderBoardResult : APIResultBase
{
    public List<ModelRanking> listRanking = [];

    protected override void ReadData() => listRanking = DataAsList<ModelRanking>();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPIONS)]
public sealed class APIGetLeaderBoardChampionResult : APIResultBase
{
    public List<ModelRanking> listRanking = [];

    protected override void ReadData() => listRanking = DataAsList<ModelRanking>();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_LEADERBOARD_CHAMPION_ME)]
public sealed class APIGetLeaderBoardChampionMeResult : APIResultBase
{
    public ModelRanking meRankingData = new();

    /// <summary>
    /// Data that gives no ranking becomes a blank one with rank, score and user id 0, so readers
    /// need no null check but must not take rank 0 for a place.
    /// </summary>
    protected override void ReadData() => meRankingData = DataAs<ModelRanking>() ?? new();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_REWARD_CONFIG)]
public sealed class APIGetRewardResult : APIResultBase
{
    public List<ModelReward> listEventReward = [];

    /// <summary>
    /// Each entry pays a span of places with both ends included: one from 4 to 10 holds 4 and 10,
    /// but not 11.
    /// </summary>
    protected override void ReadData() => listEventReward = DataAsList<ModelReward>();
}

[ResultOf(APIPath.EVENT_CT_EVENT_CT_GET_REWARD_EVENTS)]
public sealed class APIGetRewardEventResult : APIResultBase
{
    /// <summary>
    /// Bare tournament ids, not records; what a place pays comes from APIGetReward.
    /// </summary>
    public List<int> listEventId = [];

    protected override void ReadData() => listEventId = DataAsList<int>();
}
