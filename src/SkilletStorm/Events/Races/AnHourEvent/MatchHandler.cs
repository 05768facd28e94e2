namespace AnHourEvent;

/// <summary>News of the player's group. Answers that tell of a failure, or come when no race is known, change nothing.</summary>
public static class MatchHandler
{
    /// <summary>The player is in a group.</summary>
    public static event Action? onUserSearchEvent1HourResult;

    /// <summary>Somebody joined, and perhaps the hour has begun.</summary>
    public static event Action? onNewPlayerFound;

    public static event Action? onAddScore;
    public static event Action? onEventFinished;

    /// <summary>The race has a new container, as after every new connection.</summary>
    public static event Action? onGetUserJoinResult;

    static MatchHandler() => StageHost.Stopped += () =>
        (onUserSearchEvent1HourResult, onNewPlayerFound, onAddScore, onEventFinished, onGetUserJoinResult) = (null, null, null, null, null);

    static EventContainer? Race => EventManager.GetEventContainer();

    internal static void RaiseOnGetUserJoinResult() => onGetUserJoinResult?.Invoke();

    internal static void OnUserSearchEvent1HourResult(GameSocketResultData<MatchData> answer)
    {
        if (!answer.IsSuccess() || Race == null) return;
        Race.OnNewPlayerFound(answer.data);
        onUserSearchEvent1HourResult?.Invoke();
    }

    internal static void OnNewPlayerFound(GameSocketResultData<MatchData> answer)
    {
        if (!answer.IsSuccess() || Race == null) return;
        Race.OnNewPlayerFound(answer.data);
        EventManager.RaiseOnUpdateBtnMap();
        onNewPlayerFound?.Invoke();
        if (Race.GetInfiniteHeartRewardDuration() > 0) MapController.Instance?.WhenFree(EventManager.CanAutoPopupReadyToPlay(null));
    }

    internal static void OnAddScoreResult(GameSocketResultData<MatchData> answer)
    {
        if (!answer.IsSuccess() || Race == null) return;
        Race.OnScoreChange(answer.data);
        onAddScore?.Invoke();
    }

    internal static void OnEventFinished(GameSocketResultData<MatchData> answer)
    {
        if (!answer.IsSuccess() || answer.data == null || Race?.IsValidateMathDataAndEventData() != true) return;
        Race.OnMatchDataChange(answer.data);
        onEventFinished?.Invoke();
        if (Scenes.First<UILeaderBoard>()?.Shows(Race) == true) return;
        EventManager.autoPopupFinished = true;
        MapController.Instance?.WhenFree(EventManager.CanAutoPopupRewardEvent(null));
    }
}
