namespace SkilletStorm;

/// <summary>Tells that a goal of the day was reached.</summary>
public sealed class UIAlertDailyTask : UIAlert
{
    protected override void Tell()
    {
        if (DailyTaskManager.GetUnannounced() is not [var row, ..]) return;
        txtContent.Text = DailyTaskManager.GetTitle(row);
        if (row.icon != null) imgIcon.Sprite = Content.Get<Sprite>(row.icon);
        DailyTaskManager.SetRecomentForList();
    }

    protected override void LeadOn(Action? next)
    {
        UIAchievement.OpensDaily = true;
        WorldMapUIController.Instance?.OnClickButtonAchievement(next);
    }
}
