using Gameplay;

namespace SkilletStorm;

// From the panel into a level.
public sealed partial class UISelectLevel
{
    /// <param name="nextStep">Goes on when the player is back on the map without having played.</param>
    public void OnClickBtnNextLevel(Action? nextStep)
    {
        HideAnimHandBtnNextLv();
        AudioManager.Instance.PlaySoundBtn();
        if (levelPlay <= APIItemMapSupport.GetMaxLevelRestaurant(idCurrentRest)) OpenGoal(idCurrentRest, levelPlay, 1, nextStep);
        else if (enableReplayLevel) PlayLevelReplay(nextStep);
        else APILevelSupport.ShowNoLevel(nextStep);
    }

    /// <summary>The card of a level, or hearts for who has none.</summary>
    public static void OpenGoal(int restaurant, int level, int tier, Action? onHide = null) =>
        HeartController.IsHasHeartOrInfinityHeart(() => Hud?.OnClickBtnLevel(restaurant, level, tier, onHide), () => UIBuyHeart.Open(onHide: onHide));

    /// <summary>Encores are played for the champions' tournament. Without a server there is none to wait for.</summary>
    public void OnClickBtnReplayNextLevel()
    {
        if (!App.HasServer || Hud?.eventChampionController?.ButtonChampion.Node.Active == true)
        {
            OnClickBtnNextLevel(null);
            return;
        }
        EventChampion.EventManager.FetchEvent(); // the server may have been away when the map asked
        UIUtils.ShowMsgBox(new()
        {
            title = "Event/endless_level_notice_title", message = "Event/endless_level_notice_content", yesText = "Event/endless_level_notice_button",
        });
    }

    public void PlayLevelReplay(Action? nextStep) => HeartController.IsHasHeartOrInfinityHeart(() =>
    {
        var replay = Progress.GetRestaurantReplayLevelsWithCheck(idCurrentRest);
        if (FindReplay(replay) is not var (row, menu, level, tier)) return;
        (GameAnalyticManager.replayLevelData, GameAnalyticManager.replayTierData) = (level, tier);
        if (row != null) PopupManager.Instance.OpenPopupWindows(LevelGoal, popup => (popup as LevelGoalController)?.SetData(row, level, tier, replay, menu),
            onHideCallBack: nextStep);
    }, () => UIBuyHeart.Open());

    /// <summary>Among the levels made for it, or else among the restaurant's own.</summary>
    (GameplayDataRow? row, MenuDataRow? menu, int level, int tier)? FindReplay(int replay)
    {
        if (APIItemMapSupport.FindItemMapConfigure(idCurrentRest) is not { } item) return null;
        var levels = GameplayDataManager.Instance;
        if (item.new_replay_db != 0)
        {
            var (level, tier) = APILevelSupport.GetRealDataLevelReplayNew(item, replay);
            if (levels.GetGameplayDataReplay(idCurrentRest, level, tier) is { } made)
                return (made, levels.GetCurrentMenuDataRowReplay(idCurrentRest, level, tier), level, tier);
        }
        var (own, ownTier) = APILevelSupport.GetRealDataLevelReplayOld(item, replay);
        return (levels.GetGameplayData(idCurrentRest, own, ownTier), levels.GetMenuDataRow(idCurrentRest, own, ownTier), own, ownTier);
    }
}
