namespace SkilletStorm;

/// <summary>All achievements, and what waits to be claimed.</summary>
public sealed class UIAchievement : UIPopWindows
{
    [FromTemplate] Node achievementItem = null!;
    [FromTemplate] Scroll scrollAchievement = null!;

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarGem();
        foreach (var row in AchievementManager.ListAchievement)
        {
            var item = achievementItem.Copy(achievementItem.Parent);
            item.Active = true;
            item.Get<AchievementItem>()!.InitData(row);
        }
        Layout.Rebuild(scrollAchievement.Content);
        scrollAchievement.Position = new(0, 1);
        AchievementManager.SetRecomentForList();
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        UITopbarManager.Instance?.UpdateTopBarState();
        AchievementManager.SortListAchievement();
        base.OnHideAnimation(onHideDone);
    }
}
