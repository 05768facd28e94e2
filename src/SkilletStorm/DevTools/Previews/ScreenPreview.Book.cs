/*
 * Registers previews of the secret meals' book, the meal event and the flying item in several
 * states of progress. An action passed to Book runs after login, once the event's button can be
 * shown. ShowBook and ShowMeal then have BeginMeal write a made-up record into the save before
 * they open the popup, so the save must come first.
 */
using TsmEvent;

namespace SkilletStorm;

// The book of secret meals, before and after the player has begun.
public static partial class ScreenPreview
{
    static void AddBook()
    {
        Book("UITsmBook", () => ShowBook(0, 1));
        Book("UITsmBook+begun", () => ShowBook(1, 1, 2, 1));
        // The first number is the meal, so this is meal 5 with scores 0, 3 and 0. Being above 1,
        // it also leaves meal 1 saved as cooked.
        Book("UITsmBook+second", () => ShowBook(5, 0, 3, 0));
        Book("UITsmBook+ready", () => ShowBook(3, 9, 9, 9, 9));
        Book("UITsmBook+cooked", () => ShowBook(6, 9, 9, 9, 9, 1));
        Book("UITsmBook+help", () =>
        {
            ShowBook(1, 1, 2, 1);
            UITsmBook.Instance!.OnClickBtnInfor();
        });
        Book("UITsmEvent", () => ShowMeal(1, 2, 1));
        Book("UITsmEvent+ready", () => ShowMeal(9, 9, 9, 9));
        // The flight ends the book's preview: the book is opened and closed first, then the item
        // gets the map's event button, which must exist by then.
        Book("UITsmFlyItem", () =>
        {
            ShowBook(1);
            UITsmBook.Instance!.OnClickBtnClose();
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UITsmFlyItem",
                popup => ((UITsmFlyItem)popup!).Fly(WorldMapUIController.Instance!.tsmEventBtn!, TsmEvent.EventManager.FindMeal(1)!.items[0], null));
        });
    }

    /// <summary>
    /// unlock_at is changed before GetEvent is called, and Wait holds the opening back until
    /// CanShowBtn is true.
    /// </summary>
    static void Book(string name, Action open) => mapPopups[name] = (27, () => LoggedIn(() =>
    {
        Tables.tableTsmEvent.unlock_at = new(1, 28, 1);
        TsmEvent.EventManager.GetEvent();
        Wait(TsmEvent.EventManager.CanShowBtn, open);
    }));

    /// <param name="meal">0 for a player who has not begun.</param>
    /// <param name="scores">Of its ingredients. A fifth means that it is cooked.</param>
    static void ShowBook(int meal, params int[] scores)
    {
        BeginMeal(meal, scores);
        PopupManager.Instance.OpenPopupWindows(TsmEvent.EventManager.Book, popup => ((UITsmBook)popup!).Init());
    }

    /// <summary>
    /// Unlike ShowBook, this takes scores alone, and the meal is fixed at 1.
    /// </summary>
    static void ShowMeal(params int[] scores)
    {
        TsmEvent.EventManager.SetIntroShown();
        PopupManager.Instance.ClearAllPopWindows();
        BeginMeal(1, scores);
        PopupManager.Instance.OpenPopupWindows(TsmEvent.UIEvent.Template, popup => ((TsmEvent.UIEvent)popup!).Init(TsmEvent.EventManager.GetEventData()!));
    }

    /// <summary>
    /// If no meal has the given number, nothing is saved. Above meal 1, a finished record of meal 1
    /// goes under the previous event id as well.
    /// </summary>
    static void BeginMeal(int meal, int[] scores)
    {
        var saved = DataManager.GetDataModel().dataTsmEvent;
        var (now, data) = (TsmEvent.EventManager.eventID, TsmEvent.EventManager.FindMeal(meal));
        if (data != null)
        {
            saved.SaveModelData(Meal(now, data, scores));
            if (meal > 1) saved.SaveModelData(Meal(now - 1, TsmEvent.EventManager.FindMeal(1)!, [9, 9, 9, 9, 1]));
            TsmEvent.EventManager.InitializeDataIfNeed();
        }
    }

    static ModelData Meal(int eventId, EventData meal, int[] scores)
    {
        var record = new ModelData(eventId) { bundle_id = meal.bundle_id, join = 1 };
        for (var i = 0; i < scores.Length; i++)
        {
            // An index past the ingredients means the final item, so a meal with four ingredients
            // needs a final_item once a fifth score is given.
            var item = i < meal.items.Length ? meal.items[i] : meal.final_item!;
            // Scores are capped at what the item needs: if it needs 3, a 9 is stored as 3 and
            // claimed, while a 1 stays 1 and unclaimed.
            record.items!.Add(new(item.item_id) { score = Math.Min(scores[i], item.score), claim = scores[i] >= item.score ? 1 : 0 });
        }
        return record;
    }
}
