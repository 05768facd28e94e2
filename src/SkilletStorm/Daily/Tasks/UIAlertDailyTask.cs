/*
 * Names the first goal in ListRecomentDailyTask and marks it as told, which takes it off that
 * list, so a later alert names another.
 */
namespace SkilletStorm;

/// <summary>Tells that a goal of the day was reached.</summary>
public sealed class UIAlertDailyTask : UIAlert
{
    protected override void Tell()
    {
        if (DailyTaskSupport.ListRecomentDailyTask is not [var row, ..]) return;
        txtContent.Text = DailyTaskManager.GetTitle(row);
        if (row.icon != null) imgIcon.Sprite = Content.Get<Sprite>(row.icon);
        DataManager.GetDataModel().dailyTask.SetRecoment(row.idDaily, 1);
    }

    protected override void LeadOn(Action? next)
    {
        // The tab shows all goals, so the others that were reached count as told too.
        DailyTaskManager.SetRecomentForList();
        AchievementSupport.TabOpen = TabAchievementOpen.TabDaily;
        WorldMapUIController.Instance?.OnClickButtonAchievement(null);
    }
}
