using RirarerEdedu;

namespace AnHourEvent;

/// <summary>Asks which race runs.</summary>
public sealed class APIGetEvent : APIBase
{
    public APIGetEvent() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_GET_CURRENT_CONFIG;
}

[ResultOf(APIPath.EVENT_RACE_1HOUR_EVENT_GET_CURRENT_CONFIG)]
public sealed class APIGetEventResult : APIResultBase
{
    public List<EventData> listEventData = [];

    protected override void ReadData() => listEventData = DataAsList<EventData>();
}

/// <summary>Asks for the player's group. The game itself asks that over the socket.</summary>
public sealed class APIUserGetJoin : APIBase
{
    public APIUserGetJoin(int eventId)
    {
        data.Insert(0, new("event_id", DataUtils.Key(eventId)));
        AddUserInfoParams();
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_USER_GET_JOIN;
}

[ResultOf(APIPath.EVENT_RACE_1HOUR_USER_GET_JOIN)]
public sealed class APIUserGetJoinResult : APIResultBase
{
    public MatchData? matchData;

    protected override void ReadData() => matchData = DataAs<MatchData>();
}

/// <summary>Asks for a race together with the player's group in it.</summary>
public sealed class APIGetEventInfo : APIBase
{
    public APIGetEventInfo(int eventId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_GET_CURRENT_CONFIG;
}

/// <summary>It has no path of its own: that of its request is read as <see cref="APIGetEventResult"/>.</summary>
public sealed class APIGetEventInfoResult : APIResultBase
{
    public MatchData? matchData;
    public EventData? eventData;

    protected override void ReadData() => (matchData, eventData) = (ValueOf<MatchData>("match_data"), ValueOf<EventData>("eventData"));
}

/// <summary>Tells that the player takes part. The game itself says that over the socket.</summary>
public sealed class APISetJoinEvent : APIBase
{
    public APISetJoinEvent(int eventId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_GET_CURRENT_CONFIG;
}

/// <summary>Tells of levels won.</summary>
public sealed class APIAddScore : APIBase
{
    public APIAddScore(int eventId, int score, string? groupId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
        AddField("score", score);
        AddField("group_id", groupId);
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_ADD_SCORE;
}

/// <summary>Asks for the places of a group.</summary>
public sealed class APIGetLeaderBoard : APIBase
{
    public APIGetLeaderBoard(int eventId, string? groupId)
    {
        AddUserInfoParams();
        AddField("event_id", eventId);
        AddField("group_id", groupId);
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_GET_LEADERBOARD;
}

[ResultOf(APIPath.EVENT_RACE_1HOUR_EVENT_GET_LEADERBOARD)]
public sealed class APIGetLeaderBoardResult : APIResultBase
{
    public List<EventRankData>? listRankData;

    protected override void ReadData() => listRankData = DataAs<List<EventRankData>>();
}

/// <summary>Asks what the places pay.</summary>
public sealed class APIGetRewardConfig : APIBase
{
    public APIGetRewardConfig() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_1HOUR_GET_REWARD_CONFIG;
}

[ResultOf(APIPath.EVENT_RACE_1HOUR_EVENT_1HOUR_GET_REWARD_CONFIG)]
public sealed class APIGetRewardConfigResult : APIResultBase
{
    public List<EventRewardConfig>? listRewardConfig;

    protected override void ReadData() => listRewardConfig = DataAs<List<EventRewardConfig>>();
}

/// <summary>Asks for the groups whose hour is over and whose reward the player has not taken.</summary>
public sealed class APIGetRewardEvents : APIBase
{
    public APIGetRewardEvents() => AddUserInfoParams();

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_GET_REWARD_EVENTS;
}

[ResultOf(APIPath.EVENT_RACE_1HOUR_EVENT_GET_REWARD_EVENTS)]
public sealed class APIGetRewardEventsResult : APIResultBase
{
    public List<string> listEventID = [];

    protected override void ReadData() => listEventID = DataAsList<string>();
}

/// <summary>Tells that the player takes the reward of a group.</summary>
public sealed class APISetClaimRewardEvent : APIBase
{
    public APISetClaimRewardEvent(string? groupId)
    {
        AddUserInfoParams();
        AddField("group_id", groupId);
    }

    public override string protocol => APIPath.EVENT_RACE_1HOUR_EVENT_1HOUR_CLAIM_REWARD_EVENT;
}
