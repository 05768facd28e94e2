/*
 * Defines what the tournament calls send and how their answers are read. A request names its path
 * in protocol and adds its fields in the constructor; the result class carrying the same path in
 * ResultOf fills its own fields in ReadData. Requests about one player in one tournament share
 * TournamentRequest, while the others add the fields they need themselves. Lists in the results
 * start out empty, except the list of reward events, which can be null.
 */
using KD.Event.Common;

namespace RirarerEdedu;

public sealed class APIGetCurrentEvent : APIBase
{
    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_CURRENT;
}

public sealed class APIGetEventInfor : APIBase
{
    /// <summary>
    /// Adds the event id alone, so the question is about the tournament and not about the player's
    /// part in it.
    /// </summary>
    public APIGetEventInfor(int eventId) => AddField("event_id", eventId);

    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_CONFIG_BY_EVENT_ID;
}

/// <summary>
/// Adds no field of its own, so the answer is not narrowed to one tournament; its rows carry
/// event_type and reward_group to tell them apart.
/// </summary>
public sealed class APIGetRewardConfig : APIBase
{
    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_REWARD_CONFIG_V2;
}

public sealed class APIGetRewardEvents : APIBase
{
    public APIGetRewardEvents() : base(withDevice: false) => AddUserInfoParams();

    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_REWARD_EVENTS;
}

/// <summary>A question about the player in one tournament.</summary>
public abstract class TournamentRequest : APIBase
{
    /// <summary>
    /// Runs before the constructor body of a derived request, so both ids are already in place when
    /// that adds more.
    /// </summary>
    protected TournamentRequest(int eventId)
    {
        AddField("event_id", eventId);
        AddField("user_id", DataLoginUtils.SyncUserId);
    }
}

public sealed class APIGetJoinEvent(int eventId) : TournamentRequest(eventId)
{
    public override string protocol => APIPath.RIRAREREDEDU_USER_GET_JOIN_EVENT_KR;
}

/// <summary>The restaurant tells the server whom the player can be matched with.</summary>
public sealed class APISetJoinEvent : TournamentRequest
{
    public APISetJoinEvent(int eventId) : base(eventId)
    {
        // Read once, so that the id and the index sent below belong to the same restaurant.
        var newest = DataManager.GetInstance().GetNewestResId();
        AddField("rest_id", newest);
        AddField("rest_index", APIItemMapSupport.GetIndexResById(newest));
    }

    public override string protocol => APIPath.RIRAREREDEDU_USER_JOIN_EVENT_KR;
}

public sealed class APIGetLeaderBoard(int eventId) : TournamentRequest(eventId)
{
    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD;
}

public sealed class APIGetLeaderBoardMe(int eventId) : TournamentRequest(eventId)
{
    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD_ME;
}

public sealed class APIAddScore : APIBase
{
    /// <summary>
    /// Carries one score with its event id as plain fields; APIAddScoreMulti is the form for
    /// several.
    /// </summary>
    public APIAddScore(int eventId, int score)
    {
        AddField("event_id", eventId);
        AddField("score", score);
        AddUserInfoParams();
    }

    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_ADD_SCORE;
}

public sealed class APIAddScoreMulti : APIBase
{
    /// <summary>
    /// There is no event id beside the list, because each score names its own event and one parcel
    /// can mix tournaments.
    /// </summary>
    public APIAddScoreMulti(List<ModelScore> scores)
    {
        AddField("user_id", DataLoginUtils.SyncUserId);
        // The list travels as JSON text inside a single field.
        AddField("list_score", Json.Write(scores));
    }

    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_ADD_MULTI;
}

public sealed class APISetClaimRewardEvent : APIBase
{
    public APISetClaimRewardEvent(int eventId)
    {
        AddField("event_id", eventId);
        AddUserInfoParams();
    }

    public override string protocol => APIPath.RIRAREREDEDU_EVENT_KR_CLAIM_REWARD_EVENT;
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_CURRENT)]
public sealed class APIGetCurrentEventResult : APIResultBase
{
    public List<EventData> modelEvent = [];

    protected override void ReadData() => modelEvent = DataAsList<EventData>();
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_CONFIG_BY_EVENT_ID)]
public sealed class APIGetEventInforResult : APIResultBase
{
    public EventData? evtData;

    protected override void ReadData() => evtData = DataAs<EventData>();
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_REWARD_CONFIG_V2)]
public sealed class APIGetRewardConfigResult : APIResultBase
{
    public List<EventRewardConfig> datas = [];

    protected override void ReadData() => datas = DataAsList<EventRewardConfig>();
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_REWARD_EVENTS)]
public sealed class APIGetRewardEventsResult : APIResultBase
{
    /// <summary>
    /// Null when the answer held no data array, which keeps that case apart from an empty list.
    /// </summary>
    public List<int>? event_ids;

    protected override void ReadData() => event_ids = dataJArray == null ? null : DataAs<List<int>>();
}

[ResultOf(APIPath.RIRAREREDEDU_USER_GET_JOIN_EVENT_KR)]
public sealed class APIGetJoinEventResult : APIResultBase
{
    /// <summary>
    /// Two single values read by name, not a record, so this result has no EventData to hand on.
    /// </summary>
    public int is_join_event, reward_group;

    protected override void ReadData() => (is_join_event, reward_group) = (IntOf("is_join_event"), IntOf("reward_group"));
}

[ResultOf(APIPath.RIRAREREDEDU_USER_JOIN_EVENT_KR)]
public sealed class APISetJoinEventResult : APIResultBase
{
    /// <summary>
    /// The group whose rewards apply comes with the answer to joining, so it need not be asked for
    /// separately.
    /// </summary>
    public int reward_group;

    protected override void ReadData() => reward_group = IntOf("reward_group");
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD)]
public sealed class APIGetLeaderBoardResult : APIResultBase
{
    public List<EventRankData> datas = [];

    protected override void ReadData() => datas = DataAsList<EventRankData>();
}

[ResultOf(APIPath.RIRAREREDEDU_EVENT_KR_GET_LEADERBOARD_ME)]
public sealed class APIGetLeaderBoardMeResult : APIResultBase
{
    /// <summary>
    /// One record, where APIGetLeaderBoardResult holds a list of the same type. It is null until an
    /// answer has been read.
    /// </summary>
    public EventRankData? rank;

    protected override void ReadData() => rank = DataAs<EventRankData>();
}
