using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Asks the server about tournaments. Each answers once; without an answer with nothing.</summary>
public static class APIManager
{
    public static void GetEvent(Action<List<EventData>?>? onLoaded) =>
        Ask<APIGetCurrentEventResult>(new APIGetCurrentEvent(), found => onLoaded?.Invoke(found?.modelEvent));

    public static void GetEventInfor(int eventID, Action<EventData?>? onLoaded) =>
        Ask<APIGetEventInforResult>(new APIGetEventInfor(eventID), found => onLoaded?.Invoke(found?.evtData));

    public static void GetRewardConfig(Action<List<EventRewardConfig>?>? onLoaded) =>
        Ask<APIGetRewardConfigResult>(new APIGetRewardConfig(), found => onLoaded?.Invoke(found?.datas));

    public static void GetRewardEvents(Action<List<int>?>? onLoaded) =>
        Ask<APIGetRewardEventsResult>(new APIGetRewardEvents(), found => onLoaded?.Invoke(found?.event_ids));

    /// <summary>Whether the player takes part, and whom he is compared with.</summary>
    public static void GetJoinEvent(int eventId, Action<bool, int>? onLoaded) =>
        Ask<APIGetJoinEventResult>(new APIGetJoinEvent(eventId), found => onLoaded?.Invoke(found?.is_join_event == 1, found?.reward_group ?? 0));

    public static void SetJoinEvent(int eventId, Action<bool, int>? onLoaded) =>
        Ask<APISetJoinEventResult>(new APISetJoinEvent(eventId), found => onLoaded?.Invoke(found != null, found?.reward_group ?? 0));

    public static void GetLeaderBoard(int eventId, Action<List<EventRankData>?>? onLoaded) =>
        Ask<APIGetLeaderBoardResult>(new APIGetLeaderBoard(eventId), found => onLoaded?.Invoke(found?.datas));

    public static void GetLeaderBoardMe(int eventId, Action<EventRankData?>? onLoaded) =>
        Ask<APIGetLeaderBoardMeResult>(new APIGetLeaderBoardMe(eventId), found => onLoaded?.Invoke(found?.rank));

    public static void AddScoreMulti(List<ModelScore> scores, Action<bool>? onLoaded) =>
        Ask<APIResultBase>(new APIAddScoreMulti(scores), found => onLoaded?.Invoke(found != null));

    public static void SetClaimEvent(int eventID, Action<bool>? onLoaded) =>
        Ask<APIResultBase>(new APISetClaimRewardEvent(eventID), found => onLoaded?.Invoke(found != null));

    static void Ask<T>(APIBase request, Action<T?> onAnswer) where T : APIResultBase =>
        APIHandler.SendPost(request, answer => onAnswer(answer.IsSucessRequest() ? answer as T : null), (_, _) => onAnswer(null));
}
