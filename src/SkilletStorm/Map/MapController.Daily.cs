namespace SkilletStorm;

// Steps about what the player gets day by day.
public sealed partial class MapController
{
    const string DailyBonusPopup = "Prefabs/UI/Map/daily_bonus/UIDailyBonus", AchievementAlert = "Prefabs/UI/Achievement/UIAlertAchievement",
        TaskAlert = "Prefabs/UI/DailyTask/UIAlertDailyTask";

    static Action CanAutoPopDailyBonus(Action? next) => () =>
    {
        DailyBonusManager.FollowClock();
        if (DailyBonusManager.IsUnlock() && DailyBonusManager.GetDayRewards() != -1 && !DailyBonusController.Instance.IsAlive())
            OpenOrGoOn(DailyBonusPopup, next);
        else next?.Invoke();
    };

    /// <summary>The star of the level that was won arrives, and every box that it opens is handed over.</summary>
    static Action CanAutoStarGift(Action? next) => Step(next, () =>
    {
        if (!StarGiftBoxController.Instance.IsAlive() || !UISelectLevel.Instance.IsAlive()) return false;
        WorldMapUIController.Instance?.ShowPreventTouch();
        StarGiftBoxController.Instance.ShowStarArriving(UISelectLevel.Instance.LastWon.WorldPosition, () =>
        {
            WorldMapUIController.Instance?.HidePreventTouch();
            OpenBoxes();
        });
        return true;

        void OpenBoxes()
        {
            if (!StarGiftBoxController.Instance.IsAlive() || !StarGiftBoxController.Instance.CanShowRewardGift(OpenBoxes)) next?.Invoke();
        }
    });

    /// <summary>A finished quest speaks through the dot on its button, so this step has nothing to show.</summary>
    public static Action CanAutoDailyQuestAlert(Action? next) => () => next?.Invoke();

    public static Action CanAutoAlertDailyTask(Action? next) => () =>
    {
        if (DailyTaskManager.IsShowAlertPopup()) OpenOrGoOn(TaskAlert, next);
        else next?.Invoke();
    };

    static Action CanAutoAlertAchievement(Action? next) => () =>
    {
        if (AchievementManager.IsUnlocked() && AchievementManager.IsShowAlertPopup()) OpenOrGoOn(AchievementAlert, next);
        else next?.Invoke();
    };
}
