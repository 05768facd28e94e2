/*
 * Holds one tournament's data and the places loaded for it. Both loaders answer from memory unless
 * forced or nothing is held yet, and otherwise ask APIManager and keep what arrives; Reload forces
 * both. New scores go to EventScoreCache rather than straight to the server.
 */
namespace RirarerEdedu;

/// <summary>A tournament with its board, as far as it was asked for.</summary>
public sealed class EventBase(EventData data)
{
    public EventData currentEventData { get; } = data;
    public List<EventRankData>? listEventRankData { get; private set; }
    public EventRankData? myEventRankData { get; private set; }

    public int eventId => currentEventData.id;

    public bool IsAvailable() => currentEventData.GetTimeRemain() > 0;
    public bool IsJoinEvent() => currentEventData.is_join;
    public EVENT_TYPE GetEventType() => currentEventData.count_by_enum;

    /// <summary>The player's own place, if he has one.</summary>
    public void GetLeaderBoardMe(Action<Answer<EventRankData?>>? onFinish, bool forceLoadData)
    {
        // The held place also goes through Tell, so listeners are told even when the server was
        // not asked.
        if (!forceLoadData && myEventRankData != null) Tell(Answer.Of<EventRankData?>(myEventRankData));
        else APIManager.GetLeaderBoardMe(eventId, Tell);

        void Tell(Answer<EventRankData?> mine)
        {
            // A failed answer leaves the earlier place, though onFinish still gets the failure.
            myEventRankData = mine.Or(myEventRankData);
            myEventRankData?.user_id = DataLoginUtils.SyncUserId;
            onFinish?.Invoke(mine);
            KREventListener.RaiseOnRankMeLoaded(eventId);
        }
    }

    public void GetLeaderBoard(Action<Answer<List<EventRankData>>>? onFinish, bool loadForceData)
    {
        if (!loadForceData && listEventRankData != null) onFinish?.Invoke(Answer.Of(listEventRankData));
        else APIManager.GetLeaderBoard(eventId, answer =>
        {
            // An empty board does not replace the held one: with 50 rows held, an answer with 0
            // rows gives the caller those 50.
            if (answer.Has(out var board) && board.Count > 0) listEventRankData = board;
            onFinish?.Invoke(answer.Select(found => listEventRankData ?? found));
        });
    }

    public void Reload()
    {
        GetLeaderBoardMe(null, true);
        GetLeaderBoard(null, true);
    }

    /// <summary>What cannot be sent now is sent later.</summary>
    public void AddScore(int score)
    {
        if (score > 0) EventScoreCache.AddToList(eventId, score);
    }
}
