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
        UpgradeManager.FollowClock();
        if (DailyBonusManager.IsUnlock() && DailyBonusManager.GetDayRewards() != -1 && !DailyBonusController.Instance.IsAlive())
            OpenOrGoOn(DailyBonusPopup, next);
        else next?.Invoke();
    };

    /// <summary>The star of the level that was won arrives, and every box that it opens is handed over.</summary>
    static Action CanAutoStarGift(Action? next) => CanAutoFlyStar(CanAutoClaimStarGift(next));

    /// <summary>Only the first star and one that opens a box are waited for. Any other flies when the map is the player's again.</summary>
    static Action CanAutoFlyStar(Action next) => Step(next, () =>
    {
        if (!StarGiftBoxManager.HasCacheAddStar() || !StarGiftBoxController.Instance.IsAlive() || WorldMapUIController.Instance is not { } map) return false;
        var (widget, restaurant) = (StarGiftBoxController.Instance, Gameplay.GameplayManager.CurrentRestaurant);
        StarGiftBoxManager.ResetCacheAddStar();
        if (!widget.IsShown) widget.CheckShowStreak();
        else if (StarGiftBoxManager.GetDueBox(restaurant) == null && !UIStarGiftBoxClaim.IsFirstStar) map.WhenBack(() => FlyStar(widget, null));
        else
        {
            map.ShowFor(widget.Node, () => FlyStar(widget, next));
            return true;
        }
        return false;
    });

    static void FlyStar(StarGiftBoxController widget, Action? next) => OpenOrGoOn(StarPopup, () =>
    {
        if (!widget.IsAlive()) return;
        var panels = next == null ? null : WorldMapUIController.Instance;
        panels?.ShowPreventTouch();
        widget.UpdateProcessWithAnim(() =>
        {
            panels?.HidePreventTouch();
            next?.Invoke();
        });
    }, popup => (popup as UIStarGiftBoxClaim)?.SetStartPos(UISelectLevel.Instance.LastWon.WorldPosition));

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
