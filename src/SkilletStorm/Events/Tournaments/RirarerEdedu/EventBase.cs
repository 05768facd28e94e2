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

    /// <summary>The player's own place; nothing when the server does not answer.</summary>
    public void GetLeaderBoardMe(Action<EventRankData?>? onFinish, bool forceLoadData)
    {
        if (!forceLoadData && myEventRankData != null) Tell();
        else APIManager.GetLeaderBoardMe(eventId, mine =>
        {
            mine?.user_id = DataLoginUtils.SyncUserId;
            myEventRankData = mine;
            Tell();
        });

        void Tell()
        {
            onFinish?.Invoke(myEventRankData);
            KREventListener.RaiseOnRankMeLoaded(eventId);
        }
    }

    /// <summary>Without an answer the board stays as it was.</summary>
    public void GetLeaderBoard(Action<List<EventRankData>?>? onFinish, bool loadForceData)
    {
        if (!loadForceData && listEventRankData != null) onFinish?.Invoke(listEventRankData);
        else APIManager.GetLeaderBoard(eventId, board =>
        {
            if (board is { Count: > 0 }) listEventRankData = board;
            onFinish?.Invoke(listEventRankData);
        });
    }

    public void Reload()
    {
        GetLeaderBoardMe(null, true);
        GetLeaderBoard(null, true);
    }

    /// <summary>What cannot be sent now is sent later.</summary>
    public void AddScore(int score, Action<bool>? onFinish)
    {
        if (score < 1) return;
        APIManager.AddScoreMulti([new() { event_id = eventId, score = score }], isSent =>
        {
            if (!isSent)
            {
                EventScoreCache.AddToList(eventId, score);
                EventScoreCache.TryCommit(isLate =>
                {
                    if (isLate) Reload();
                });
            }
            onFinish?.Invoke(isSent);
        });
    }
}
