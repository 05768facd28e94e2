namespace SkilletStorm;

// What the player does and gets day by day.
public sealed partial class WorldMapUIController
{
    const string Achievements = "Prefabs/UI/Achievement/UIAchievement";

    [FromTemplate] Button? btnAchievement;
    [FromTemplate] Node? iconNoteAchi;

    void SetUpDaily() => btnAchievement?.Clicked.Add(() => OnClickButtonAchievement(null));

    /// <summary>A folded bar stays folded.</summary>
    public void CheckShowBtnAchievement()
    {
        if (uibottom?.isClickHide != true) btnAchievement?.Node.Active = AchievementManager.IsUnlocked();
    }

    public void ShowNoteIconAchi()
    {
        iconNoteAchi?.Active = true;
        uibottom?.CheckShowNoteBtnArrow();
    }

    public void HideNoteIconAchi() => iconNoteAchi?.Active = false;

    public void OnClickButtonAchievement(Action? onHide)
    {
        AudioManager.Instance.PlaySoundBtn();
        AchievementManager.SortListAchievement();
        PopupManager.Instance.OpenPopupWindows(Achievements, onHideCallBack: onHide);
    }
}
