namespace EventRace1vs1;

/// <summary>The match while it runs: the server tells of every point.</summary>
public static class BattlingHandler
{
    public static void SetupStateBattling()
    {
        EventManager.SetState(Race1vs1State.Battling);
        SocketService.Instance.Unsubscribe_Battling();
        SocketService.Instance.Subscribe_Battling(_ => OnWinResulted(), OnAddScoreResulted);
    }

    /// <summary>A match that was interrupted goes on, or has ended meanwhile.</summary>
    public static void CheckAndResubcribeBattlingIfReconnect()
    {
        if (EventManager.State == Race1vs1State.Battling) SocketService.Instance.EmitGetUserJoin(EventManager.GetRaceEvent().eventID, EventManager.GroupID);
    }

    static void OnAddScoreResulted(GameSocketResultData<MatchScores> answer)
    {
        if (answer is { msg: "OK", data.list_leaderboards: { } ranks }) Do_OnAddScoreResulted(ranks);
        else EventManager.Log("OnAddScoreResult data incorrect");
    }

    public static void Do_OnAddScoreResulted(List<EventRankData> ranks)
    {
        var before = EventManager.GetRankData(false)?.score;
        EventManager.SetListRank(ranks);
        // The rival was faster: the button on the map says so.
        if (EventManager.GetRankData(false)?.score > before) WorldMapUIController.Instance?.eventRaceController?.ButtonRace?.ZoomIcon();
    }

    /// <summary>One of the two has won.</summary>
    public static void OnWinResulted() => MatchFinishedHandler.TriggerFinish();

    /// <summary>The step that shows a match that began or ended behind a popup.</summary>
    public static Action CheckAutoShowPopupBattlingAfterCloseAnyPopup(Action? next) => () =>
    {
        if (EventManager.needToShowBattlingPopupWhenFoundOpponent == 1) EventManager.CanAutoPopupBattling(next)();
        else EventManager.CanAutoPopupMatchOver(next)();
    };
}
