/*
 * Shows two tabs, the achievements and the daily tasks, with a mark on each tab that has something
 * to claim. OnShow picks the tab, starts the marks, which are checked anew every second, and has
 * the achievement list build its rows. Each row gets CreatReward, which it can call to send a gem
 * from its own place to the counter. Closing hands on to the map unless the opener left a callback
 * of its own, and the achievements are sorted as the window hides.
 */
namespace SkilletStorm;

/// <summary>All achievements and the goals of the day, and what waits to be claimed.</summary>
public sealed class UIAchievement : UIPopWindows
{
    [FromTemplate] ScrollAchievement scrollAchievement = null!;
    [FromTemplate] ScrollDailyTask scrollDailyTask = null!;
    [FromTemplate] Button btnTabAchievement = null!, btnTabDaily = null!;
    [FromTemplate] Node noteAchievement = null!, noteDaily = null!;
    [FromTemplate] OneItemReward rewardFly = null!;
    [FromTemplate] Sprite sprTabOn = null!, sprTabOff = null!;

    public override void InitBtnEvents()
    {
        btnTabAchievement.Clicked.Add(() => ChangeTab(false));
        btnTabDaily.Clicked.Add(() => ChangeTab(true));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnTabAchievement.Clicked.Clear();
        btnTabDaily.Clicked.Clear();
    }

    void ChangeTab(bool isDaily)
    {
        AudioManager.Instance.PlaySoundBtn();
        ShowTab(isDaily);
    }

    void ShowTab(bool isDaily)
    {
        scrollAchievement.Node.Active = !isDaily;
        scrollDailyTask.Node.Active = isDaily;
        btnTabAchievement.Node.Get<Image>()!.Sprite = isDaily ? sprTabOff : sprTabOn;
        btnTabDaily.Node.Get<Image>()!.Sprite = isDaily ? sprTabOn : sprTabOff;
    }

    /// <summary>Marks the tabs that have something to claim.</summary>
    void ShowNotes()
    {
        noteAchievement.Active = AchievementManager.AchievementHasClaim();
        noteDaily.Active = DailyTaskManager.DailyTaskHasClaim();
    }

    public override void OnShow()
    {
        base.OnShow();
        // A tab asked for through TabOpen wins. Without one, the daily tab opens only if it alone
        // has something to claim; when both or neither have, the achievements open.
        ShowTab(AchievementSupport.TabOpen is { } tab ? tab == TabAchievementOpen.TabDaily
            : !AchievementManager.AchievementHasClaim() && DailyTaskManager.DailyTaskHasClaim());
        // TabOpen is static and outlives the window, so it is used up here; otherwise the next
        // opening would begin with the same tab.
        AchievementSupport.TabOpen = null;
        this.EverySecond(ShowNotes);
        UITopbarManager.Instance?.ShowTopBarFull(false, DataManager.GetInstance().GetNewestResId(), true);
        scrollAchievement.Init(CreatReward);
        AchievementManager.SetRecomentForList();
    }

    /// <summary>Gems that are paid fly to their counter, which follows when they land.</summary>
    void CreatReward(Node from)
    {
        // The template stays hidden in its place and each claim flies a copy, so several can be in
        // the air at once.
        var flight = rewardFly.Node.Copy(rewardFly.Node.Parent).Get<OneItemReward>()!;
        flight.Node.Active = true;
        flight.PlaceAt(from.WorldPosition);
        flight.FlyAchievement(() =>
        {
            // The flight takes time, and the top bar may be gone when it lands.
            if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.ZoomGemTopbar();
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
        });
    }

    /// <summary>What was claimed may have finished a quest, or opened something else on the map.</summary>
    public override void OnClickBtnClose()
    {
        // Only fills an empty callback, so what the opener has set still runs. It has to stand
        // before the base call that closes the window.
        onHideCallBack ??= () => MapController.Instance?.CanAutoPopLists();
        base.OnClickBtnClose();
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        // The rows were built in the order of the list at opening, so a new order shows only when
        // the window opens again.
        AchievementManager.SortListAchievement();
        base.OnHideAnimation(onHideDone);
    }
}
