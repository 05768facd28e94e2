using KD.Event.Common;

namespace TsmEvent;

// What the map shows of the book unasked: at most one popup for each step of its chain.
public static partial class EventManager
{
    public const string Book = "Prefabs/UI/Map/UITsmBook", FlyItem = "Prefabs/UI/Map/UITsmFlyItem";

    static void OpenBook(Action? next) => MapController.OpenOrGoOn(Book, next, popup => (popup as UITsmBook)?.Init());

    /// <summary>Gifts of past events that the player has earned and not seen.</summary>
    public static Action CanAutoPopupUnClaimItem(Action? next) => () =>
    {
        if (IsUnLock())
            foreach (var record in Saved.GetTsmDictData().Values)
            {
                if (record.event_id == eventID || FindMeal(record.bundle_id) is not { } meal) continue;
                var waiting = Array.FindLast(meal.items, item => IsComplete(record.event_id, item) && !IsClaimed(record.event_id, item));
                var isMealDue = !record.IsClaimFinishItem() && IsComplete(record);
                if (waiting == null && !isMealDue) continue;
                var then = isMealDue ? () => ShowGiftBoxItem(meal.final_item!, record.event_id, nameof(EVENT_NAME.EVEMT_TSM_REWARD_FINAL_ITEM), next) : next;
                if (waiting == null) then!();
                else ShowGiftBoxItem(waiting, record.event_id, nameof(EVENT_NAME.EVEMT_TSM_REWARD_ITEM), then);
                return;
            }
        next?.Invoke();
    };

    /// <summary>What the last level brought flies to the book.</summary>
    public static Action CanAutoPopCollectItem(Action? next) => () =>
    {
        if (!IsReadyToPlay() || lastAddScore == 0 || lastCollectItemData is not { } item || WorldMapUIController.Instance is not { tsmEventBtn: { } button } map)
        {
            next?.Invoke();
            return;
        }
        lastAddScore = 0;
        map.ScrollToButtonTsmEvent();
        FlightPopup.Open<UITsmFlyItem>(FlyItem, button.Node, next, flight => flight.Fly(button, item, next));
    };

    /// <summary>The book opens when something in it is complete.</summary>
    public static Action CanAutoPopClaimItem(Action? next) => () =>
    {
        var isDue = IsReadyToPlay() && (Array.Exists(eventData!.items, item => IsComplete(eventID, item) && !IsClaimed(eventID, item))
            || !IsClaimed(eventID, eventData.final_item) && Array.TrueForAll(eventData.items, item => IsComplete(eventID, item)));
        if (isDue) OpenBook(next);
        else next?.Invoke();
    };

    /// <summary>Once for every event. Also when the game was closed while the book's pictures were on their way.</summary>
    public static Action CanAutoPopupIntroOrDownloadInProgress(Action? next) => MapController.Step(next, () =>
    {
        var (intro, download) = (Intro + DataUtils.Key(eventID), Downloading + DataUtils.Key(eventID));
        var isNew = Saved.GetInt(intro) == 0;
        if (!CanShowBtn() || !IsUnLock() || !isNew && (Saved.GetInt(download) != 1 || UITsmBook.isDownloadStarted)) return false;
        if (isNew) SetIntroShown();
        else Saved.SetInt(download, 0);
        OpenBook(next);
        return true;
    });

    public static void SetIntroShown() => Saved.SetInt(Intro + DataUtils.Key(eventID), 1);

    /// <summary>The player was elsewhere when the book's pictures arrived.</summary>
    public static Action CanAutoPopupWhenDownloadFinished(Action? next) => MapController.Step(next, () =>
    {
        if (!checkAutoPopupWhenDownloadCompleted) return false;
        checkAutoPopupWhenDownloadCompleted = false;
        OpenBook(null);
        return true;
    });

    public static void SetCheckAutoPopupWhenDownloadFinished(bool isDue) => checkAutoPopupWhenDownloadCompleted = isDue;

    /// <summary>Takes an item's gift. Marked as taken first, so that nothing pays twice.</summary>
    /// <param name="from">The gift's place in the book, where the collect effect plays first.</param>
    public static void ShowGiftBoxItem(ItemData itemData, int eventID, string eventName, Action? nextAction, Node? from = null)
    {
        var saved = Saved.GetModel(eventID, itemData.item_id);
        saved.claim = 1;
        Saved.SetModel(eventID, saved);
        var box = EventGift.Box(from, itemData.rewards, (BoxTypeEvent)itemData.gift_box_type, eventName, new() { ["des"] = itemData.item_id });
        UIUtils.CreateGiftBox(box with { CollectSeconds = from == null ? 0 : box.CollectSeconds, OnTaken = nextAction });
    }

    /// <summary>Takes the gift of a cooked meal.</summary>
    public static void ShowGiftBoxFinished(int eventID, EventData meal, Node from, Action onTaken)
    {
        ShowGiftBoxItem(meal.final_item!, eventID, nameof(EVENT_NAME.EVEMT_TSM_REWARD_FINAL_ITEM), onTaken, from);
        GameAnalyticManager.TrackEvent("Tsm_Claim_Finish_Item", new() { ["event_id"] = eventID, ["bundle_id"] = meal.bundle_id, ["item_id"] = meal.final_item!.item_id });
    }
}
