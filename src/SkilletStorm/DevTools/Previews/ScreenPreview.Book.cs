using TsmEvent;

namespace SkilletStorm;

// The book of secret meals, before and after the player has begun.
public static partial class ScreenPreview
{
    static void AddBook()
    {
        mapPopups["UITsmBook"] = (25, () => ShowBook(0, 1));
        mapPopups["UITsmBook+begun"] = (25, () => ShowBook(1, 1, 2, 1));
        mapPopups["UITsmBook+second"] = (25, () => ShowBook(5, 0, 3, 0));
        mapPopups["UITsmBook+ready"] = (25, () => ShowBook(3, 9, 9, 9, 9));
        mapPopups["UITsmBook+cooked"] = (25, () => ShowBook(6, 9, 9, 9, 9, 1));
        mapPopups["UITsmBook+help"] = (25, () =>
        {
            ShowBook(1, 1, 2, 1);
            UITsmBook.Instance!.OnClickBtnInfor();
        });
        mapPopups["UITsmFlyItem"] = (25, () =>
        {
            ShowBook(1);
            UITsmBook.Instance!.OnClickBtnClose();
            PopupManager.Instance.OpenPopupWindows(MapPopups + "UITsmFlyItem",
                popup => ((UITsmFlyItem)popup!).Fly(WorldMapUIController.Instance!.tsmEventBtn!, TsmEvent.EventManager.eventData!.items[0], null));
        });
    }

    /// <param name="meal">0 for a player who has not begun.</param>
    /// <param name="scores">Of its ingredients. A fifth means that it is cooked.</param>
    static void ShowBook(int meal, params int[] scores)
    {
        var saved = DataManager.GetDataModel().dataTsmEvent;
        var (now, data) = (TsmEvent.EventManager.eventID, TsmEvent.EventManager.FindMeal(meal));
        if (data != null)
        {
            saved.SaveModelData(Meal(now, data, scores));
            if (meal > 1) saved.SaveModelData(Meal(now - 1, TsmEvent.EventManager.FindMeal(1)!, [9, 9, 9, 9, 1]));
            TsmEvent.EventManager.InitializeDataIfNeed();
        }
        PopupManager.Instance.OpenPopupWindows(TsmEvent.EventManager.Book, popup => ((UITsmBook)popup!).Init());
    }

    static ModelData Meal(int eventId, EventData meal, int[] scores)
    {
        var record = new ModelData(eventId) { bundle_id = meal.bundle_id, join = 1 };
        for (var i = 0; i < scores.Length; i++)
        {
            var item = i < meal.items.Length ? meal.items[i] : meal.final_item!;
            record.items!.Add(new(item.item_id) { score = Math.Min(scores[i], item.score), claim = scores[i] >= item.score ? 1 : 0 });
        }
        return record;
    }
}
