/*
 * Wraps the requests about team quests so that callers need not know the request and result
 * classes. Most methods build a request, hand APIHandler.Ask a function that picks the useful part
 * of the result, and pass the callback on. The SetClaim methods send nothing themselves: they fill
 * a claim, which the caller may complete and must send, as GuildQuestController does. Where the
 * paid row may be null, its absence gives a claim with an empty reward list and look 0, not a null
 * claim.
 */
namespace Social.Guild;

/// <summary>The server's side of team quests.</summary>
public static class GuildQuestAPI
{
    public static void GetListGuildQuestEvent(Action<Answer<List<GuildQuestServerConfig>>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetCurrent(), (APITeamQuestGetCurrentResult found) => found.configs, callBack);

    /// <param name="team_id">0: also a quest with which the player is done.</param>
    public static void GetEventInfo(int event_id, int team_id, Action<Answer<GuildQuestServerConfig?>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetEventInfo(event_id, team_id), (APITeamQuestGetEventInfoResult found) => found.configs, callBack);

    /// <summary>
    /// The team comes from the caller here, while the requests that use MyTeam are tied to the
    /// player's own.
    /// </summary>
    public static void GetCurrentRankData(int event_id, int team_id, Action<Answer<List<GuildQuestRankingData>>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetLeaderBoard(event_id, team_id), (APITeamQuestGetLeaderBoardResult found) => found.datas, callBack);

    /// <summary>
    /// Shares its result class with GetCurrentRankData, so both give the same kind of rows although
    /// the requests differ.
    /// </summary>
    public static void GetLeaderBoardMember(int event_id, Action<Answer<List<GuildQuestRankingData>>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetLeaderBoardMember(event_id, MyTeam), (APITeamQuestGetLeaderBoardResult found) => found.datas, callBack);

    /// <summary>
    /// The value may be null even when the answer is a success, so callers have to handle a missing
    /// standing as well as a failed request.
    /// </summary>
    public static void GetTeamQuestMe(int event_id, Action<Answer<GuildQuestRankingData?>> callBack) =>
        APIHandler.Ask(new APITeamQuestMe(event_id, MyTeam), (APITeamQuestMeResult found) => found.datas, callBack);

    /// <summary>What the player himself has added.</summary>
    public static void GetScoreMe(int event_id, Action<Answer<int>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetScoreMe(event_id, MyTeam), (APITeamQuestGetScoreMeResult found) => found.score, callBack);

    public static void GetRewardConfig(int event_id, int league_id, Action<Answer<List<GuildQuestReward>>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetRewardConfig(event_id, league_id), (APITeamQuestGetRewardConfigResult found) => found.datas, callBack);

    /// <param name="event_id">Nothing: what waits in any quest.</param>
    public static void GetRewardEvents(int? event_id, Action<Answer<APITeamQuestGetRewardEventsResult>> callBack) =>
        APIHandler.Ask(new APITeamQuestGetRewardEvents(event_id), (APITeamQuestGetRewardEventsResult found) => found, callBack);

    /// <summary>
    /// The whole list travels as one JSON text in a single request, so there is one answer for all
    /// scores and none for a single one.
    /// </summary>
    public static void SendScoreMulti(List<GuildQuestSendScoreModel> scores, Action<Answer>? callBack) =>
        APIHandler.Ask(new APITeamQuestAddMulti(Json.Write(scores)), callBack);

    /// <summary>The team's place in its league.</summary>
    /// <param name="paid">Nothing where the place pays the player nothing.</param>
    public static GiftClaim SetClaimRewardEvent(int eventId, GuildQuestReward? paid) =>
        new QuestClaim { eventId = eventId, rewards = paid?.reward ?? [], look = (BoxTypeEvent)(paid?.gift_id ?? 0), isUp = paid?.up_rank == 1 };

    /// <summary>The player's place among the members.</summary>
    public static GiftClaim SetClaimRewardEventMember(int eventId, int rank, GuildQuestReward paid) => new QuestClaim
    {
        eventId = eventId, isOfMember = true, rewards = paid.reward, look = (BoxTypeEvent)paid.gift_id, details = new() { ["des"] = rank, ["detail"] = eventId },
    };

    /// <summary>A milestone of the treasure, or the player's place among the members, whichever the type says.</summary>
    public static GiftClaim SetClaimEvents(int eventId, int stageId, string type, GuildQuestReward? paid) => new TreasureClaim
    {
        eventId = eventId, stageId = stageId, teamId = MyTeam, type = type, rewards = paid?.reward ?? [], look = (BoxTypeEvent)(paid?.gift_id ?? 0),
    };

    /// <summary>
    /// Takes the team as an argument, unlike SetCompleteEvent, which reads the player's team
    /// itself.
    /// </summary>
    public static void JoinEvent(int eventId, int teamId, Action<Answer>? callBack) => APIHandler.Ask(new APITeamQuestJoinEvent(eventId, teamId), callBack);

    /// <summary>
    /// Takes no callback, so the caller does not learn how it ended.
    /// </summary>
    public static void SetCompleteEvent(int eventId) => APIHandler.SendPost(new APITeamQuestSetComplete(eventId, MyTeam));

    /// <summary>
    /// Read anew for each request and not kept, so a request made after a change of team carries
    /// the new id.
    /// </summary>
    static int MyTeam => SocialManager.GetMyTeamData2().id;
}
