/*
 * Shows the configured number of video hearts; while the map is alive, closing also refreshes the
 * heart count in its top bar and lets the map go on afterwards.
 */
namespace SkilletStorm;

/// <summary>The hearts that a video has brought. The map goes on behind it.</summary>
public sealed class UIRewardHeart : UIPopWindows
{
    [FromTemplate] Label txtNumber = null!;

    public override void UpdateUI() => txtNumber.Text = $"+{(GameConfigManager.Instance.tableStore.heartCfg?.heartVideo ?? 0).ToShown()}";

    public override void OnClickBtnClose()
    {
        if (MapController.Instance.IsAlive()) GoOnWithMap();
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide()
    {
        // Without a live map a tap outside does nothing, while the close button still works.
        if (!MapController.Instance.IsAlive()) return;
        GoOnWithMap();
        base.OnClickBtnOutSide();
    }

    void GoOnWithMap()
    {
        AchievementManager.SortListAchievement();
        onHideCallBack = MapController.Instance.CanAutoPopLists;
        if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.UpdateNumHeart();
    }
}
