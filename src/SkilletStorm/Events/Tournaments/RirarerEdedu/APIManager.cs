/*
 * Turns server requests about tournaments into typed answers. Questions go through APIHandler.Ask,
 * where a selector picks the needed part of a result, and the callback gets it as an Answer, which
 * also tells whether the request worked. Nothing is stored here; EventBase and EventManager keep
 * what they ask for.
 */
using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Asks the server about tournaments.</summary>
public static class APIManager
{
    public static void GetEvent(Action<Answer<List<EventData>>> onLoaded) =>
        APIHandler.Ask(new APIGetCurrentEvent(), (APIGetCurrentEventResult found) => found.modelEvent, onLoaded);

    /// <summary>
    /// An answered request can still carry null, so callers check the event as well as the answer.
    /// </summary>
    public static void GetEventInfor(int eventID, Action<Answer<EventData?>> onLoaded) =>
        APIHandler.Ask(new APIGetEventInfor(eventID), (APIGetEventInforResult found) => found.evtData, onLoaded);

    public static void GetRewardConfig(Action<Answer<List<EventRewardConfig>>> onLoaded) =>
        APIHandler.Ask(new APIGetRewardConfig(), (APIGetRewardConfigResult found) => found.datas, onLoaded);

    /// <summary>
    /// A missing list becomes an empty one: no reward pending is a proper answer, not a failure.
    /// </summary>
    public static void GetRewardEvents(Action<Answer<List<int>>> onLoaded) =>
        APIHandler.Ask(new APIGetRewardEvents(), (APIGetRewardEventsResult found) => found.event_ids ?? [], onLoaded);

    /// <summary>Whether the player takes part, and whom he is compared with.</summary>
    public static void GetJoinEvent(int eventId, Action<Answer<(bool IsJoined, int RewardGroup)>> onLoaded) =>
        APIHandler.Ask(new APIGetJoinEvent(eventId), (APIGetJoinEventResult found) => (found.is_join_event == 1, found.reward_group), onLoaded);

    /// <param name="onLoaded">With the player's reward group.</param>
    public static void SetJoinEvent(int eventId, Action<Answer<int>> onLoaded) =>
        APIHandler.Ask(new APISetJoinEvent(eventId), (APISetJoinEventResult found) => found.reward_group, onLoaded);

    public static void GetLeaderBoard(int eventId, Action<Answer<List<EventRankData>>> onLoaded) =>
        APIHandler.Ask(new APIGetLeaderBoard(eventId), (APIGetLeaderBoardResult found) => found.datas, onLoaded);

    /// <summary>
    /// Null means the player has no place; CreateListEventRankData then makes a row with just his
    /// id.
    /// </summary>
    public static void GetLeaderBoardMe(int eventId, Action<Answer<EventRankData?>> onLoaded) =>
        APIHandler.Ask(new APIGetLeaderBoardMe(eventId), (APIGetLeaderBoardMeResult found) => found.rank, onLoaded);

    public static void AddScore(int eventId, int score, Action<Answer>? onLoaded) => APIHandler.Ask(new APIAddScore(eventId, score), onLoaded);

    /// <summary>
    /// Each score carries its own event_id, so one request can cover several tournaments.
    /// </summary>
    public static void AddScoreMulti(List<ModelScore> scores, Action<Answer> onLoaded) => APIHandler.Ask(new APIAddScoreMulti(scores), onLoaded);

    /// <summary>The player takes what his place pays.</summary>
    public static GiftClaim SetClaimEvent(int eventID, EventRankData? place) => new PrizeClaim { eventId = eventID }.For(place);
}
