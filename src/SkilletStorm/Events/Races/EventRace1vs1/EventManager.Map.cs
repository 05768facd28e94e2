using KD.Event.Common;

namespace EventRace1vs1;

// What the map shows of the race unasked: at most one popup for each step.
public static partial class EventManager
{
    const string Screens = "Prefabs/UI/Map/event_race1vs1/";
    public const string Start = Screens + "UIEventRace1vs1", Intro = Screens + "UIIntroRace1vs1", Searching = Screens + "UIEventRace1vs1Searching",
        Battling = Screens + "UIEventRace1vs1Battling", MatchOver = Screens + "UIEventRace1vs1MatchOver",
        ClaimReward = Screens + "UIEventRace1vs1ClaimReward", FlyItem = Screens + "UIRace1vs1FlyItem";

    /// <summary>The invitation to a race: -1 before the map was there, 1 when it may come, 0 when it is done with for this run.</summary>
    public static int canAutoPopupStartEventTrigger { get; set; } = -1;

    /// <summary>The last player may have used up his, and the next one has one of his own.</summary>
    public static void RenewInvitation() => (canAutoPopupStartEventTrigger, didGetJoinResult_Success) = (-1, false);

    /// <summary>An opponent was found while something else was on the screen: 1 a popup of the map, 2 a level.</summary>
    public static int needToShowBattlingPopupWhenFoundOpponent { get; set; }

    /// <summary>Lets the next pass over the map's popups leave out the reward.</summary>
    public static bool preventShowPopupClaim { get; set; }

    static bool IsShowedMatchOverPopup, didGetJoinResult_Success;

    public static bool HasAnswer => didGetJoinResult_Success;

    static void OpenUnasked(string popup, Action? next)
    {
        canAutoPopupStartEventTrigger = 0;
        MapController.OpenOrGoOn(popup, next);
    }

    /// <summary>The point of the last level flies to the race's button. Where it cannot, it waits for the next time.</summary>
    public static Action CanAutoPlayAnimCollect(Action? next) => MapController.Step(next, () =>
    {
        if (lastAddScore < 1 || WorldMapUIController.Instance is not { } map || map.eventRaceController?.ButtonRace is not { Node.ActiveInScene: true } button
            || State is Race1vs1State.Init or Race1vs1State.Searching || !IsBotMode && !GameUtils.HasInternet())
            return false;
        map.ScrollToButtonRace1vs1Event();
        (lastAddScore, canAutoPopupStartEventTrigger) = (0, 0);
        FlightPopup.Open<UIRace1vs1FlyItem>(FlyItem, button.Node, next, flight => flight.Fly(button, next));
        return true;
    });

    /// <summary>Shows the match that began while the player was busy.</summary>
    public static Action CanAutoPopupBattling(Action? next) => MapController.Step(next, () =>
    {
        var isOwed = needToShowBattlingPopupWhenFoundOpponent != 0;
        needToShowBattlingPopupWhenFoundOpponent = 0;
        if (!isOwed || State != Race1vs1State.Battling) return false;
        OpenUnasked(Battling, next);
        return true;
    });

    public static Action CanAutoPopupMatchOver(Action? next) => MapController.Step(next, () =>
    {
        if (State != Race1vs1State.Finished || IsShowedMatchOverPopup) return false;
        IsShowedMatchOverPopup = true;
        OpenUnasked(MatchOver, next);
        return true;
    });

    public static Action CanAutoPopupRewardEvent(Action? next) => MapController.Step(next, () =>
    {
        if (!IsLevelUnlocked() || ListRewardEventNotClaimedIDs is not { Count: > 0 } || preventShowPopupClaim || !GameUtils.HasInternet())
        {
            preventShowPopupClaim = false;
            return false;
        }
        OpenUnasked(ClaimReward, next);
        return true;
    });

    /// <summary>Invites the player to a race, once in a run. It waits for the server to say whether there is a match already.</summary>
    public static Action CanAutoPopupStartEvent(Action? next)
    {
        if (canAutoPopupStartEventTrigger == -1) canAutoPopupStartEventTrigger = 1;
        return () =>
        {
            if (!didGetJoinResult_Success || !IsLevelUnlocked()) // the invitation is kept for the win that opens the races
            {
                next?.Invoke();
                return;
            }
            var isDue = canAutoPopupStartEventTrigger == 1 && State == Race1vs1State.Init && race.IsTimeValidate() && !IsExceedWonTimes
                && !race.IsJoin && GameUtils.HasInternet();
            canAutoPopupStartEventTrigger = 0;
            if (isDue) OpenStart(next);
            else next?.Invoke();
        };
    }

    /// <summary>The first time in a race the player learns what it is about.</summary>
    public static void OpenStart(Action? next)
    {
        if (race.IsShowIntro())
        {
            MapController.OpenOrGoOn(Start, next);
            return;
        }
        race.SetKeyShowIntro();
        MapController.OpenOrGoOn(Intro, next, popup => (popup as UIIntroRace1vs1)?.Init(race));
    }

    /// <summary>A match has ended: the map shows it as soon as nothing else is going on there.</summary>
    public static void CheckAndShowPopupMatchOver()
    {
        Log($"CheckAndShowPopupMatchOver. isFreeToShow: {GameUtils.IsInMapAndFree}, IsShowedMatchOverPopup: {IsShowedMatchOverPopup}");
        MapController.Instance?.WhenFree(CanAutoPopupMatchOver(null));
    }
}
