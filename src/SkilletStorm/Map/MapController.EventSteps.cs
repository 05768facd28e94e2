/*
 * Builds the links of the map's chain of automatic steps that concern events. Each method takes
 * the action that follows and returns one that either hands it to a popup, a button or an ad, or
 * runs it at once. In a body given to Step, false means nothing was due and true means that next
 * is already taken care of; the other steps call next themselves. Conditions are read when a step
 * runs, not when the chain is built. Links and flags that trigger a step are cleared as they are
 * used, or they would trigger it again.
 */
using Cores;

namespace SkilletStorm;

// Steps about events: back from one of their levels, the first time that one shows, a link that leads to it.
public sealed partial class MapController
{
    const string CollectedIngredient = "Prefabs/UI/Map/UICollectEventCL", ClaimedIngredient = "Prefabs/UI/Map/UICollectIngredient",
        WorldTour = "Prefabs/UI/Map/world_tour/UIWorldTour";

    /// <summary>A link that leads to a feature works once.</summary>
    static bool IsLinkTo(DEEP_LINK_ACTION action) => GameManager.IsInstanced && GameManager.Instance.IsDeepLinkForThisAction(action);

    /// <summary>
    /// Callers keep the answer of IsLinkTo in a local before they call this, because the later
    /// branches still need it.
    /// </summary>
    static void ForgetLink()
    {
        if (GameManager.IsInstanced) GameManager.Instance.ResetDeepLinkData();
    }

    // The recipe book.

    /// <summary>The ingredient that the last level brought goes to the book.</summary>
    static Action CanAutoCollectIngreEventCL(Action? next) => Step(next, () =>
    {
        // The id -1 stands for nothing collected. Any other id is looked up in the recipe that
        // runs now, and if it has no such row the step declines and leaves the collected id where
        // it is.
        var collected = EventCL.EventManager.GetIndexIngreCollected();
        if (collected == -1 || WorldMapUIController.Instance is not { } map
            || EventCL.EventManager.GetCurrentEventData() is not { } recipe || recipe.ingredient_datas.Find(row => row.id == collected) is not { } ingredient)
            return false;
        map.SetViewBtnInGridByString("btnBook");
        // The collected id is cleared only in this callback, so it is kept until the popup is
        // asked for. The popup works with the captured ingredient and recipe, which the reset does
        // not touch.
        map.ShowFor(map.btnBook.Node, () =>
        {
            OpenOrGoOn(CollectedIngredient, next, popup => (popup as EventCL.UICollectEventCL)?.InitData(ingredient, recipe));
            EventCL.EventManager.ResetCacheCollected();
        });
        return true;
    });

    /// <summary>What the player had earned when a recipe ended. The book gives it no more.</summary>
    static Action CanAutoGiveLateRecipes(Action? next) => () =>
        EventGift.Give(null, EventCL.EventManager.TakeLateGifts(), BoxTypeEvent.Box_1, nameof(EVENT_NAME.EVENT_COLLECT_ITEM), onTaken: next);

    /// <summary>
    /// A link, or a recipe whose event_id was not shown yet, opens the book directly. Otherwise
    /// something must be claimable: with an ingredient its own popup comes first, then the book,
    /// then next; without one just the book opens. With nothing to claim next runs at once.
    /// </summary>
    static Action CanAutoPopBook(Action? next) => Step(next, () =>
    {
        if (!EventCL.EventManager.IsUnlock() || EventCL.EventManager.GetCurrentEventData() is not { } recipe || EventCL.EventManager.GetTimeRemainingCurrentEvent() <= 0)
            return false;
        // Read after the checks above, so a link that comes while the book is locked or its time
        // is up is not used up here.
        var isLinked = IsLinkTo(DEEP_LINK_ACTION.EVENT_BOOK);
        if (isLinked) ForgetLink();
        if (isLinked || !EventCL.EventManager.IsShowPopupOneTime(recipe.event_id)) WorldMapUIController.OpenRecipes(next, isForced: isLinked);
        else if (!EventCL.EventManager.HasItemToClaim(out var ingredient)) next?.Invoke();
        else if (ingredient == null) WorldMapUIController.OpenRecipes(next, isForced: false);
        else OpenOrGoOn(ClaimedIngredient, () => WorldMapUIController.OpenRecipes(next, isForced: false),
            popup => (popup as EventCL.UICollectIngredient)?.InitData(ingredient));
        // True also for the branch that has just called next itself; false would make the chain go
        // on a second time.
        return true;
    });

    /// <inheritdoc cref="CanAutoGiveLateRecipes"/>
    static Action CanAutoGiveLatePostcards(Action? next) => () =>
        EventGift.Give(null, EventSP.SpecialEventManager.TakeLateGifts(), BoxTypeEvent.Box_3, nameof(EVENT_NAME.CLAIM_SPECIAL_EVENT), onTaken: next);

    /// <summary>Back from a level of the special event.</summary>
    static Action CanAutoPopupSpecialEvent(Action? next) => Step(next, () =>
    {
        // Without the button the step declines before the reset, so the return from the event is
        // still remembered for a later pass.
        if (!EventSP.SpecialEventManager.IsPlaySpecialEvent() || WorldMapUIController.Instance?.specialEventButton is not { } special) return false;
        EventSP.SpecialEventManager.ResetCacheSpecialEvent();
        special.OnClickBtnEvent(next);
        return true;
    });

    // The endless event of the week.

    /// <summary>The final places, an invitation that was followed, or the event again after one of its nights.</summary>
    Action CanAutoPopupEventEnless(Action? next) => () =>
    {
        // Both wishes, a level just played and a link, are copied here because the lines below
        // clear them whatever branch follows. An ended event comes first, then the hint for a
        // linked player who has not unlocked the event, then the event itself.
        var (isUnlocked, isLinked) = (APIEventManager.IsUnlocked(), IsLinkTo(DEEP_LINK_ACTION.EVENT_VXK));
        var isWanted = APIEventManager.isPlayEvent || isLinked;
        APIEventManager.isPlayEvent = false;
        if (isLinked) ForgetLink();
        if (APIEventManager.eventModel is { status: ModelEvent.Ended } ended && !APIEventManager.IsShowEndEvent(ended.id))
        {
            // Marked by event id before anything is shown, and also for a player without the
            // unlock, who just goes on to next.
            APIEventManager.SetKeyShowEndEvent(ended.id);
            var button = WorldMapUIController.Instance?.WeeklyEventButton;
            button?.SetUIEvent();
            if (isUnlocked && button != null) button.ShowLeaderEndEvent(next);
            else next?.Invoke();
        }
        else if (isLinked && !isUnlocked && APIEventManager.eventModel is { status: ModelEvent.Runs }) APIEventManager.ShowPopupPlayToUnLock(next);
        else if (isWanted && GameUtils.HasInternet() && APIEventManager.GetTimeRemainingEvent(out _) > 0)
            ServiceContainer.Instance.AdsService.ShowInterstitial("GameLoseEvent",
                _ => WhenFree(NoAdsManager.CanAutoPopup(() => UIEvent.Open(next, popup => popup.FocusLastRestPlayed()))));
        else next?.Invoke();
    };

    // The world tour.

    public static Action CanAutoPopupWorldTourEvent(Action? next) => () =>
    {
        var isLinked = IsLinkTo(DEEP_LINK_ACTION.EVENT_WORLD_TOUR);
        if (isLinked) ForgetLink();
        // Asked first in both conditions below, so the unlock state is not consulted while the
        // tour's data is absent or still being fetched.
        var isKnown = WorldTourManager.HasAllData() && !WorldTourUserDataManager.IsWaitingFetchingData();
        if (isKnown && isLinked && !WorldTourManager.IsUnLock()) WorldTourManager.ShowPopupPlayToUnLock(next);
        else if (isKnown && WorldTourManager.IsUnLock() && (isLinked || WorldTourManager.isPlaying || WorldTourManager.CanShowHelp()))
        {
            // The condition above reads isPlaying, so the reset has to come after it.
            WorldTourManager.ResetVariables();
            OpenOrGoOn(WorldTour, next);
        }
        else next?.Invoke();
    };
}
