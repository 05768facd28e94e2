/*
 * Fills a scroll list with one row per level of the current restaurant, and shows whether its
 * endless nights are open. Open only asks the popup manager for the prefab; OnShow then copies the
 * rows, scrolls to the player's place and sets the night state. The endless button gets its
 * handler in InitBtnEvents and loses it in RemoveBtnListeners.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// All levels of the restaurant that the map shows. What was won can be played again, and when everything is won the kitchen stays open for
/// long nights.
/// </summary>
public sealed class PopupSelectLevel : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/UIPopupSelectLevel";

    [FromTemplate] Label txtNameRestaurant = null!, txtBest = null!;
    [FromTemplate] LevelItem itemLevel = null!;
    [FromTemplate] Scroll scrollLevel = null!;
    [FromTemplate] Node nightOpen = null!, nightClosed = null!, bestRoot = null!;
    [FromTemplate] Button btnEndless = null!;

    static int Restaurant => GameplayManager.CurrentRestaurant;

    public static void Open()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(Template);
    }

    public override void OnShow()
    {
        base.OnShow();
        SetNameRestaurant();
        var next = DataManager.GetInstance().GetRestaurantLevels(Restaurant) + 1;
        LevelItem? current = null;
        for (var level = 1; level <= APIItemMapSupport.GetMaxLevelRestaurant(Restaurant); level++)
        {
            var item = itemLevel.Node.Copy(scrollLevel.Content).Get<LevelItem>()!;
            item.Node.Active = true;
            item.InitData(Restaurant, level);
            // Levels rise, so the last row that passes is kept: with 4 of 10 won that is row 5,
            // with all 10 won it is row 10, since next is then 11.
            if (level <= next) current = item;
        }
        // Has to precede the size test, because the rows were only just added to the content.
        Layout.Rebuild(scrollLevel.Content);
        if (current != null && scrollLevel.Content.Size.Y > scrollLevel.Node.Size.Y) scrollLevel.FocusOnItemVertical(current.Node);

        var (isFinished, best) = (APILevelSupport.IsCompleteAllLevelsRestaurant(Restaurant), APIEventManager.GetBestScore(Restaurant));
        nightOpen.Active = isFinished;
        nightClosed.Active = !isFinished;
        // A best score of 0 hides the whole block.
        bestRoot.Active = best > 0;
        txtBest.Text = DataUtils.Key(best);
    }

    public void SetNameRestaurant() => txtNameRestaurant.SetTextI18n(APIItemMapSupport.GetTermOfName(Restaurant));

    public override void InitBtnEvents() => btnEndless.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        LevelGoalEventController.Open(Restaurant);
    });

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnEndless.Clicked.Clear();
    }
}
