using KD.Event.Common;
using RirarerEdedu;

namespace EventChampion;

/// <summary>A request about the champions' tournament. What a path needs is in <see cref="APIService"/>.</summary>
public sealed class ChampionRequest : APIBase
{
    public ChampionRequest(string path, int eventId = 0, bool withDevice = true) : base(withDevice)
    {
        protocol = path;
        AddUserInfoParams();
        if (eventId > 0) AddField("event_id", eventId);
    }

    public override string protocol { get; }

    public ChampionRequest With(string name, string value)
    {
        AddField(name, value);
        return this;
    }
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CURRENT)]
public sealed class APIGetEventResult : APIResultBase
{
    public List<EventData> listModelEvent = [];

    protected override void ReadData() => listModelEvent = DataAsList<EventData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CONFIG_BY_EVENT_ID)]
public sealed class APIGetEventInfoResult : APIResultBase
{
    public EventData? modelEvent;

    protected override void ReadData() => modelEvent = DataAs<EventData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_USER_GET_JOIN)]
public sealed class APIGetJoinEventResult : APIResultBase
{
    public int is_join_event, max_rest_id = 1;

    protected override void ReadData() => (is_join_event, max_rest_id) = (IntOf("is_join_event"), IntOf("max_rest_id", 1));
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD_ME)]
public sealed class APIGetLeaderBoardMeResult : APIResultBase
{
    public EventRankData? rank;

    protected override void ReadData() => rank = DataAs<EventRankData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD)]
public sealed class APIGetLeaderBoardResult : APIResultBase
{
    public List<EventRankData> datas = [];

    protected override void ReadData() => datas = DataAsList<EventRankData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_CONFIG)]
public sealed class APIGetRewardConfigResult : APIResultBase
{
    public List<EventRewardConfig> datas = [];

    protected override void ReadData() => datas = DataAsList<EventRewardConfig>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_EVENTS)]
public sealed class APIGetRewardEventResult : APIResultBase
{
    public List<int> listEventId = [];

    protected override void ReadData() => listEventId = DataAsList<int>();
}

/// <summary>Asks the server about the champions. Each answers once; without an answer with nothing.</summary>
public static class APIService
{
    public static void GetEvent(Action<EventData?> onLoaded) =>
        Ask<APIGetEventResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CURRENT), found => onLoaded(found?.listModelEvent.FirstOrDefault()));

    public static void GetEventInfoByEventID(int eventID, Action<EventData?> onLoaded) =>
        Ask<APIGetEventInfoResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CONFIG_BY_EVENT_ID, eventID), found => onLoaded(found?.modelEvent));

    /// <summary>Whether the player takes part, and which restaurant he must have finished for it.</summary>
    public static void GetJoinEvent(int eventId, Action<APIGetJoinEventResult?> onLoaded) =>
        Ask(new(APIPath.CHAMPION_TOURNAMENT_USER_GET_JOIN, eventId), onLoaded);

    public static void SetJoinEvent(int eventID, Action<bool> onLoaded) =>
        Ask<APIResultBase>(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT, eventID).With("max_rest_id", DataUtils.Key(APIItemMapSupport.GetMaxRestID())),
            found => onLoaded(found != null));

    public static void GetLeaderBoardMe(int eventID, Action<EventRankData?> onLoaded) =>
        Ask<APIGetLeaderBoardMeResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD_ME, eventID), found => onLoaded(found?.rank));

    public static void GetLeaderBoard(int eventID, Action<List<EventRankData>?> onLoaded) =>
        Ask<APIGetLeaderBoardResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD, eventID), found => onLoaded(found?.datas));

    public static void TryPushScore(List<ModelScore> scores, Action<bool> onLoaded) =>
        Ask<APIResultBase>(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_ADD_MULTI).With("list_score", Json.Write(scores)), found => onLoaded(found != null));

    public static void GetEventRewardConfig(Action<List<EventRewardConfig>?> onLoaded) =>
        Ask<APIGetRewardConfigResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_CONFIG), found => onLoaded(found?.datas));

    /// <summary>The tournaments that ended and have a reward for the player.</summary>
    public static void GetRewardEvent(Action<List<int>?> onLoaded) =>
        Ask<APIGetRewardEventResult>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_EVENTS, withDevice: false), found => onLoaded(found?.listEventId));

    public static void SetClaimRewardEvent(int eventID, Action<bool> onLoaded) =>
        Ask<APIResultBase>(new(APIPath.CHAMPION_TOURNAMENT_EVENT_CLAIM_REWARD_EVENT, eventID), found => onLoaded(found != null));

    static void Ask<T>(ChampionRequest request, Action<T?> onAnswer) where T : APIResultBase =>
        APIHandler.SendPost(request, answer => onAnswer(answer.IsSucessRequest() ? answer as T : null), (_, _) => onAnswer(null));
}
