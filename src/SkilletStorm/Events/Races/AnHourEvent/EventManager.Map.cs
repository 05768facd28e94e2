using KD.Event.Common;

namespace AnHourEvent;

// Steps of the map's chain of popups.
public static partial class EventManager
{
    const string FlyItem = "Prefabs/UI/AnHourEvent/UIFlyItem";

    /// <summary>The hour ended while the player was busy.</summary>
    internal static bool autoPopupFinished { get; set; }

    /// <summary>The hour has begun: hearts for its whole time.</summary>
    public static Action CanAutoPopupReadyToPlay(Action? next) => () =>
    {
        // The next race may have begun meanwhile.
        if (m_EventData?.GetTimeRemain() <= 0 && eventContainer?.HasEvent() != true) GetEvent();
        if (IsUnLock() && eventContainer?.GetInfiniteHeartRewardDuration() > 0) UILeaderBoard.Open(eventContainer, next);
        else next?.Invoke();
    };

    /// <summary>The shell of the last level flies to the race's button. Where it cannot, it waits for the next time.</summary>
    public static Action CanAutoPlayAnimCollect(Action? next) => MapController.Step(next, () =>
    {
        if (!IsUnLock() || lastScoreAdd < 1 || !SocketService.Instance.IsSocketActive() || WorldMapUIController.Instance is not { } map
            || map.GetAnHourEventButton() is not { Node.ActiveInScene: true } button)
            return false;
        map.ScrollToAnHourEventButton();
        lastScoreAdd = 0;
        FlightPopup.Open<UIFlyItem>(FlyItem, button.Node, next, flight => flight.Fly(() =>
        {
            if (button.IsAlive()) button.ZoomIcon();
            next?.Invoke();
        }, button.targetFlyPos));
        return true;
    });

    /// <summary>The hour is over: the player sees his place and gets what it pays.</summary>
    public static Action CanAutoPopupRewardEvent(Action? next) => () =>
    {
        var isOwed = autoPopupFinished;
        autoPopupFinished = false;
        if (!IsUnLock()) next?.Invoke();
        else if (isOwed && eventContainer?.GetMatchData()?.GetMatchState() == MatchState.Finished) UILeaderBoard.Open(eventContainer, next, true);
        else if (m_ListEventID is [var group, ..])
            APIHandler.Ask(new APIGetLeaderBoard(0, group), (APIGetLeaderBoardResult found) => found.listRankData, board =>
                GetRewardConfig(hasRewards => MapController.Instance?.WhenFree(() => ShowEnded(group, board, hasRewards, next))));
        else next?.Invoke();
    };

    /// <summary>Should it not work, the server names the group again the next time.</summary>
    static void ShowEnded(string group, Answer<List<RirarerEdedu.EventRankData>?> board, bool hasRewards, Action? next)
    {
        if (!m_ListEventID.Remove(group) || !hasRewards || !board.Has(out var places) || places is not { Count: > 0 }) next?.Invoke();
        else UILeaderBoard.Open(new(new() { is_ready = 1, is_join = 1, is_finished = 1, list_members_parser = places, group_id = group }, new()), next, true);
    }
}
