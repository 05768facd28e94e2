using EventCT;

namespace SkilletStorm;

// Steps about the tournaments that count something in one restaurant's levels.
public sealed partial class MapController
{
    const string TournamentPlaces = "Prefabs/UI/Event/UILeaderEventCT";

    /// <summary>The last pass opened a tournament, so this one does not.</summary>
    bool autoShowPopupEventCT;

    /// <summary>A tournament that ended shows its places, and then everything else has its turn.</summary>
    Action CanAutoShowRewardEventCT(Action? next) => Step(next, () =>
    {
        if (!GameUtils.HasInternet() || APIManager.listEventReward is not [var ended, ..]) return false;
        // Should it not work, the server names the tournament again the next time.
        APIManager.listEventReward.Remove(ended);
        APIManager.currentEventId = ended;
        OpenOrGoOn(TournamentPlaces, () =>
        {
            APIManager.currentEventId = -1;
            if (EventCTController.Instance is { } buttons && buttons.IsAlive())
            {
                buttons.HideAllButton();
                buttons.CreatListBtn();
            }
            CanAutoPopLists();
        }, popup => (popup as UILeaderBoard)?.ShowEnded(ended));
        return true;
    });

    internal void ShowEndedTournament() => WhenAtRest(CanAutoShowRewardEventCT(null));

    Action CanAutoShowPopupPlayEventCT(Action? next) => () =>
    {
        var isNow = GameUtils.HasInternet() && APIManager.CheckHasEventNow();
        if (autoShowPopupEventCT)
        {
            autoShowPopupEventCT = false;
            next?.Invoke();
        }
        else if (IsLinkTo(DEEP_LINK_ACTION.EVENT_CT))
        {
            if (isNow && !APIManager.IsUnlockEventCT())
            {
                APIManager.ShowPopupPlayToUnLock(next); // the link waits until the player is there
                return;
            }
            ForgetLink();
            ShowTournament(isNow ? APIManager.eventModel![0].id : -1, next);
        }
        else if (!isNow || !APIManager.IsUnlockEventCT()) next?.Invoke();
        else if (APIManager.firstTimeLogin) ShowTournament(APIManager.eventModel![0].id, next);
        else ShowTournament(APIManager.CheckHasRestPlayInEvent() is { rest_id: not -1 } played ? played.event_id : -1, next);
    };

    void ShowTournament(int tournament, Action? next)
    {
        APIManager.firstTimeLogin = false;
        if (tournament == -1 || APIManager.GetTimeRemainingEvent(tournament) < 1 || EventCTController.Instance is not { } buttons || !buttons.IsAlive())
        {
            next?.Invoke();
            return;
        }
        APIManager.lastRestPlay = -1;
        autoShowPopupEventCT = true;
        buttons.CheckAutoShowPopupEvent(tournament, null, next);
    }
}
