namespace SkilletStorm;

// Steps about what the player gets day by day.
public sealed partial class MapController
{
    const string DailyBonusPopup = "Prefabs/UI/Map/daily_bonus/UIDailyBonus", AchievementAlert = "Prefabs/UI/Achievement/UIAlertAchievement",
        TaskAlert = "Prefabs/UI/DailyTask/UIAlertDailyTask",
        StarPopup = "Prefabs/UI/Map/UIStarGiftBoxClaim";

    static Action CanAutoPopDailyBonus(Action? next) => () =>
    {
        DailyBonusManager.FollowClock();
        if (DailyBonusManager.IsUnlock() && DailyBonusManager.GetDayRewards() != -1 && !DailyBonusController.Instance.IsAlive())
            OpenOrGoOn(DailyBonusPopup, next);
        else next?.Invoke();
    };

    /// <summary>The star of the level that was won arrives, and every box that it opens is handed over.</summary>
    static Action CanAutoStarGift(Action? next) => CanAutoFlyStar(CanAutoClaimStarGift(next));

    static Action CanAutoFlyStar(Action next) => Step(next, () =>
    {
        if (!StarGiftBoxManager.HasCacheAddStar() || !StarGiftBoxController.Instance.IsAlive() || !UISelectLevel.Instance.IsAlive()) return false;
        var widget = StarGiftBoxController.Instance;
        StarGiftBoxManager.ResetCacheAddStar();
        if (!widget.IsShown)
        {
            widget.CheckShowStreak();
            return false;
        }
        OpenOrGoOn(StarPopup, () =>
        {
            WorldMapUIController.Instance?.ShowPreventTouch();
            widget.UpdateProcessWithAnim(() =>
            {
                WorldMapUIController.Instance?.HidePreventTouch();
                next();
            });
        }, popup => (popup as UIStarGiftBoxClaim)?.SetStartPos(UISelectLevel.Instance.LastWon.WorldPosition));
        return true;
    });

    static Action CanAutoClaimStarGift(Action? next) =>
        Step(next, () => StarGiftBoxController.Instance.IsAlive() && StarGiftBoxController.Instance.CanShowRewardGift(CanAutoClaimStarGift(next)));

    static Action CanAutoDailyQuestAlert(Action? next) => () => next?.Invoke();

    public static Action CanAutoAlertDailyTask(Action? next) => () =>
    {
        if (DailyTaskManager.IsShowAlertPopup()) OpenOrGoOn(TaskAlert, next);
        else next?.Invoke();
    };

    /// <summary>The first one comes with a lesson, which ends the pass.</summary>
    Action CanAutoAlertAchievement(Action? next) => Step(next, () =>
    {
        if (!AchievementManager.IsUnlocked() || !AchievementManager.IsShowAlertPopup()) return false;
        if (TutorialMapManager.Instance.CheckHasTutorialUnlockAchi()) WhenAlone(TutorialMapManager.Instance.ActiveTutorial);
        else OpenOrGoOn(AchievementAlert, next);
        return true;
    });
}
