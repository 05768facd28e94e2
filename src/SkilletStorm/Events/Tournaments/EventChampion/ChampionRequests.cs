/*
 * Builds the requests about the champions' tournament and turns the answers into models. The
 * asking methods of APIService create a ChampionRequest for a path and give it to APIHandler.Ask,
 * with a lambda that picks the value out of a result class where data is expected. ResultOf ties
 * such a class to its path, and ReadData fills its public field. Claiming goes another way:
 * SetClaimRewardEvent only prepares a ChampionClaim, which builds its request when Request is
 * called.
 */
using EventCT;
using RirarerEdedu;

namespace EventChampion;

/// <summary>A request about the champions' tournament. What a path needs is in <see cref="APIService"/>.</summary>
public sealed class ChampionRequest : APIBase
{
    /// <param name="withLogin">False where the player's id is enough.</param>
    public ChampionRequest(string path, int eventId = 0, bool withDevice = true, bool withLogin = true) : base(withDevice)
    {
        protocol = path;
        // One or the other: either the full user info goes along, or just the bare user_id.
        if (withLogin) AddUserInfoParams();
        else AddField("user_id", DataLoginUtils.SyncUserId);
        // An id of 0, the default, or below is left out, so requests that concern no single
        // tournament carry no event_id.
        if (eventId > 0) AddField("event_id", eventId);
    }

    /// <summary>
    /// Set in the constructor's body, which runs after the base constructor; code there would still
    /// read null.
    /// </summary>
    public override string protocol { get; }

    /// <summary>
    /// Returns the request itself, so that fields can be added inside the call to Ask.
    /// </summary>
    public ChampionRequest With(string name, string value)
    {
        AddField(name, value);
        return this;
    }
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CURRENT)]
public sealed class APIGetEventResult : APIResultBase
{
    /// <summary>
    /// Empty from the start, so a reader never meets null before ReadData has run.
    /// </summary>
    public List<EventData> listModelEvent = [];

    protected override void ReadData() => listModelEvent = DataAsList<EventData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CONFIG_BY_EVENT_ID)]
public sealed class APIGetEventInfoResult : APIResultBase
{
    /// <summary>
    /// May be null, and GetEventInfoByEventID passes that on; an answered request therefore does
    /// not yet prove that there is an event.
    /// </summary>
    public EventData? modelEvent;

    protected override void ReadData() => modelEvent = DataAs<EventData>();
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_USER_GET_JOIN)]
public sealed class APIGetJoinEventResult : APIResultBase
{
    /// <summary>
    /// max_rest_id starts at 1, and ReadData gives IntOf the same 1 as its fallback.
    /// </summary>
    public int is_join_event, max_rest_id = 1;

    protected override void ReadData() => (is_join_event, max_rest_id) = (IntOf("is_join_event"), IntOf("max_rest_id", 1));
}

[ResultOf(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD_ME)]
public sealed class APIGetLeaderBoardMeResult : APIResultBase
{
    /// <summary>
    /// Null is passed on as it is; ChampionEvent then keeps the place it already had.
    /// </summary>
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

/// <summary>Asks the server about the champions.</summary>
public static class APIService
{
    /// <summary>
    /// The server sends a list, of which only the first tournament is used. An empty list becomes
    /// an answer holding null, which callers must tell apart from a failed request.
    /// </summary>
    public static void GetEvent(Action<Answer<EventData?>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CURRENT), (APIGetEventResult found) => found.listModelEvent.FirstOrDefault(), onLoaded);

    public static void GetEventInfoByEventID(int eventID, Action<Answer<EventData?>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_CONFIG_BY_EVENT_ID, eventID), (APIGetEventInfoResult found) => found.modelEvent, onLoaded);

    /// <summary>Whether the player takes part, and which restaurant he must have finished for it.</summary>
    public static void GetJoinEvent(int eventId, Action<Answer<APIGetJoinEventResult>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_USER_GET_JOIN, eventId, withLogin: false), (APIGetJoinEventResult found) => found, onLoaded);

    /// <summary>
    /// Sends the highest restaurant from APIItemMapSupport, not the max_rest_id of the event.
    /// </summary>
    public static void SetJoinEvent(int eventID, Action<Answer> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_USER_JOIN_EVENT, eventID, withLogin: false)
            .With("max_rest_id", DataUtils.Key(APIItemMapSupport.GetMaxRestID())), onLoaded);

    /// <summary>
    /// Asked with the bare user_id, unlike GetLeaderBoard, which sends the full user info.
    /// </summary>
    public static void GetLeaderBoardMe(int eventID, Action<Answer<EventRankData?>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD_ME, eventID, withLogin: false),
            (APIGetLeaderBoardMeResult found) => found.rank, onLoaded);

    public static void GetLeaderBoard(int eventID, Action<Answer<List<EventRankData>>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_LEADERBOARD, eventID), (APIGetLeaderBoardResult found) => found.datas, onLoaded);

    /// <summary>
    /// The whole list travels as JSON in the one field list_score. No event id is given, so
    /// event_id is left out.
    /// </summary>
    public static void TryPushScore(List<ModelScore> scores, Action<Answer> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_ADD_MULTI).With("list_score", Json.Write(scores)), onLoaded);

    /// <summary>
    /// Asked without an event id, so the answer cannot depend on which tournament the caller has in
    /// mind.
    /// </summary>
    public static void GetEventRewardConfig(Action<Answer<List<EventRewardConfig>>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_CONFIG), (APIGetRewardConfigResult found) => found.datas, onLoaded);

    /// <summary>The tournaments that ended and have a reward for the player.</summary>
    public static void GetRewardEvent(Action<Answer<List<int>>> onLoaded) =>
        APIHandler.Ask(new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_GET_REWARD_EVENTS, withDevice: false), (APIGetRewardEventResult found) => found.listEventId, onLoaded);

    /// <summary>The player takes what his place pays.</summary>
    public static GiftClaim SetClaimRewardEvent(int eventID, EventRankData? place) => new ChampionClaim { eventId = eventID }.For(place);
}

public sealed class ChampionClaim : PlaceClaim
{
    /// <summary>
    /// Built from eventId, which therefore has to be set before Id is read; SetClaimRewardEvent
    /// does so in the initializer, ahead of For.
    /// </summary>
    protected internal override string Id => "champion" + DataUtils.Key(eventId);
    /// <summary>
    /// The text is the enum member's own name, so renaming the member changes the reason too.
    /// </summary>
    protected override string Reason => nameof(EVENT_NAME.REWARD_END_EVENT_CHAMPION);

    /// <summary>
    /// Each call makes a new request, with the constructor's defaults: device and full user info
    /// included.
    /// </summary>
    protected internal override APIBase Request() => new ChampionRequest(APIPath.CHAMPION_TOURNAMENT_EVENT_CLAIM_REWARD_EVENT, eventId);
}
