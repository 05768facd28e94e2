namespace AnHourEvent;

/// <summary>
/// Races of a group over an hour: whoever wins most levels gets the best reward. The server puts the groups together; without one no race runs.
/// </summary>
public static partial class EventManager
{
    static EventContainer? eventContainer;

    /// <summary>The race that runs. It belongs to everybody and stays when another player signs in.</summary>
    static EventData? m_EventData;

    /// <summary>For whom the server has told of a group.</summary>
    static int lastFetchUserID;

    /// <summary>The button on the map has to look again; a restaurant was opened.</summary>
    public static event Action? onUpdateBtnMap, onNewRestUnLocked;

    static EventManager() => StageHost.Stopped += () =>
    {
        (onUpdateBtnMap, onNewRestUnLocked, m_EventData) = (null, null, null);
        ResetAll();
    };

    /// <summary>The race and the player's group, once the server has told of them.</summary>
    public static EventContainer? GetEventContainer() => eventContainer;

    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.an_hour_event_unlock);

    public static void RaiseOnUpdateBtnMap() => onUpdateBtnMap?.Invoke();

    public static void RaiseOnNewRestUnLocked() => onNewRestUnLocked?.Invoke();

    /// <summary>Asks which race runs, and then whether the player is in a group of it.</summary>
    public static void GetEvent()
    {
        SocketService.Join();
        APIHandler.Ask(new APIGetEvent(), (APIGetEventResult found) => found.listEventData, answer =>
        {
            if (answer.Or([]) is [var running, ..]) OnGetEvent(running);
        });
    }

    /// <summary>The server tells a new player of no race, so the map asks again.</summary>
    public static void GetEventIfNoneIsKnown()
    {
        if (m_EventData == null && DataLoginUtils.UserIdOfSave != 0) GetEvent();
    }

    static void OnGetEvent(EventData running) => GetRewardConfig(hasRewards =>
    {
        if (!hasRewards) return;
        m_EventData = running;
        // An hour may go on when its race is over.
        if (eventContainer?.HasEvent() != true) EmitUserGetJoinIfNeed();
    });

    /// <summary>After every new connection: what happened meanwhile was not heard.</summary>
    public static void EmitUserGetJoinIfNeed()
    {
        if (m_EventData != null) SocketService.Instance.EmitGetUserJoin(m_EventData.id);
    }

    internal static void OnGetUserJoinResult(MatchData? match)
    {
        GetRewardEvent();
        // Whoever has played all his hours of this race sees no more of it.
        if (match == null || match.is_finished == 1) return;
        GetRewardConfig(hasRewards =>
        {
            if (!hasRewards || m_EventData is not { } race) return;
            eventContainer = new(match, race);
            lastFetchUserID = DataLoginUtils.SyncUserId;
            if (eventContainer.IsJoin() && match.group_id != "") SocketService.Instance.EmitJoinTopic(race.id, match.group_id);
            if (event1HourScoreCache?.EventId != race.id) event1HourScoreCache = new(race.id);
            event1HourScoreCache.AutoPushScoreCacheIfNeed();
            MatchHandler.RaiseOnGetUserJoinResult();
        });
    }

    /// <summary>Another player sits at the game: he has a group of his own.</summary>
    public static void ResetAllAndFetchEventIfNeed()
    {
        if (DataLoginUtils.SyncUserId == lastFetchUserID) return;
        ResetAll();
        // The first login of a run may come after the start.
        if (DataLoginUtils.SyncUserId != 0) GetEvent();
    }

    public static void ForgetEvent() => m_EventData = null;

    public static void ResetAll()
    {
        (eventContainer, m_listRewardConfig, m_ListEventID) = (null, null, []);
        (event1HourScoreCache, lastScoreAdd, lastFetchUserID, autoPopupFinished) = (null, 0, 0, false);
        RaiseOnUpdateBtnMap();
    }

    public static void ShowHelp(KD.Event.Common.UIHelpInfor help) => help.Show(step => $"Event/1hour_event_help_text{step}",
        [Content.Get<Sprite>("iconEvent/shell_hour"), Content.Get<Sprite>("commonAtlas/collectible"), Content.Get<Sprite>("rirarerEdedu/box3")]);
}
