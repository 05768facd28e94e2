namespace Social.Guild;

/// <summary>The server's side of team quests. Each operation answers once; nothing comes with whatever went wrong.</summary>
public static class GuildQuestAPI
{
    public static void GetListGuildQuestEvent(Action<List<GuildQuestServerConfig>?> callBack) =>
        Ask<APITeamQuestGetCurrentResult>(new APITeamQuestGetCurrent(), answer => callBack(answer?.configs));

    /// <param name="team_id">0: also a quest with which the player is done.</param>
    public static void GetEventInfo(int event_id, int team_id, Action<GuildQuestServerConfig?> callBack) =>
        Ask<APITeamQuestGetEventInfoResult>(new APITeamQuestGetEventInfo(event_id, team_id), answer => callBack(answer?.configs));

    public static void GetCurrentRankData(int event_id, int team_id, Action<List<GuildQuestRankingData>?> callBack) =>
        Ask<APITeamQuestGetLeaderBoardResult>(new APITeamQuestGetLeaderBoard(event_id, team_id), answer => callBack(answer?.datas));

    public static void GetLeaderBoardMember(int event_id, Action<List<GuildQuestRankingData>?> callBack) =>
        Ask<APITeamQuestGetLeaderBoardResult>(new APITeamQuestGetLeaderBoardMember(event_id, MyTeam), answer => callBack(answer?.datas));

    public static void GetTeamQuestMe(int event_id, Action<GuildQuestRankingData?> callBack) =>
        Ask<APITeamQuestMeResult>(new APITeamQuestMe(event_id, MyTeam), answer => callBack(answer?.datas));

    /// <summary>What the player himself has added.</summary>
    public static void GetScoreMe(int event_id, Action<int?> callBack) =>
        Ask<APITeamQuestGetScoreMeResult>(new APITeamQuestGetScoreMe(event_id, MyTeam), answer => callBack(answer?.score));

    public static void GetRewardConfig(int event_id, int league_id, Action<List<GuildQuestReward>?> callBack) =>
        Ask<APITeamQuestGetRewardConfigResult>(new APITeamQuestGetRewardConfig(event_id, league_id), answer => callBack(answer?.datas));

    /// <param name="event_id">Nothing: what waits in any quest.</param>
    public static void GetRewardEvents(int? event_id, Action<APITeamQuestGetRewardEventsResult?> callBack) =>
        Ask(new APITeamQuestGetRewardEvents(event_id), callBack);

    public static void SendScoreMulti(List<GuildQuestSendScoreModel> scores, Action<bool> callBack) =>
        Ask<APIResultBase>(new APITeamQuestAddMulti(Json.Write(scores)), answer => callBack(answer != null));

    /// <summary>The team's place in its league.</summary>
    public static void SetClaimRewardEvent(int eventId, Action<bool> callBack) =>
        Ask<APIResultBase>(new APITeamQuestClaimEvent(eventId), answer => callBack(answer != null));

    /// <summary>The player's place among the members.</summary>
    public static void SetClaimRewardEventMember(int eventId, Action<bool> callBack) =>
        Ask<APIResultBase>(new APITeamQuestClaimMemberEvent(eventId), answer => callBack(answer != null));

    /// <summary>A milestone, or the player's place among the members, whichever the type says.</summary>
    public static void SetClaimEvents(int eventId, int stageId, string type, Action<bool> callBack) =>
        Ask<APIResultBase>(new APITeamQuestClaimEvent(eventId, stageId, MyTeam, type), answer => callBack(answer != null));

    public static void SetCompleteEvent(int eventId) => APIHandler.SendPost(new APITeamQuestSetComplete(eventId, MyTeam));

    static int MyTeam => SocialManager.GetMyTeamData2().id;

    static void Ask<T>(APIBase request, Action<T?> callBack) where T : APIResultBase =>
        APIHandler.SendPost(request, answer => callBack(answer.IsSucessRequest() ? answer as T : null), (_, _) => callBack(null));
}
