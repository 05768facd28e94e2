using Gameplay;

namespace EventSP;

/// <summary>Before a level of the event: what it asks for, and the boosters for it. It costs no heart.</summary>
public sealed class UILevelGoal : UIPopWindows
{
    const int Tier = 1;

    [FromTemplate] Node headerNormal = null!, headerHard = null!, headerSuperHard = null!;
    [FromTemplate] LevelGoalBox goal = null!;
    [FromTemplate] BoosterShelf boosters = null!;
    [FromTemplate] Button btnPlay = null!;

    int level = 1;

    /// <summary>The player comes from the lose screen: closing leads out of the level.</summary>
    Action? leaveLevel;

    /// <summary>A second tap does not start it again.</summary>
    bool isStarted;

    static int Restaurant => SpecialEventManager.eventData?.restaurantId ?? GameplayManager.CurrentRestaurant;

    public override void InitBtnEvents() => btnPlay.Clicked.Add(OnClickBtnPlay);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
    }

    public void SetData(GameplayDataRow row, int levelIdx)
    {
        level = levelIdx;
        goal.Show(row, row.numCus >= 1 ? row.numCus : GameplayDataManager.Instance.GetSpecialLevel(Restaurant, level)?.menu.TotalCusByOrdersColumn ?? 0);
        var term = row.hardLvl switch { 1 => "GamePlay/level_special_hard", >= 2 => "GamePlay/level_special_super_hard", _ => "GamePlay/level_special" };
        LevelGoalController.ShowHeader([headerNormal, headerHard, headerSuperHard], row.hardLvl, term, level);
        boosters.Show(row.isFinish, root!);
        boosters.ShowHardness(row.hardLvl);
    }

    public void SetOpenByGameLose(Action closeCallBack) => leaveLevel = closeCallBack;

    void OnClickBtnPlay()
    {
        if (isStarted) return;
        if (leaveLevel != null)
        {
            AudioManager.Instance.PlaySoundBtn();
            GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.RETRY_SCREEN);
            HeartController.IsHasHeartOrInfinityHeart(RetryLevel, () => UIBuyHeart.Open());
            return;
        }
        isStarted = true;
        SpecialEventManager.CachePlaySpecialEvent();
        APILevelSupport.ResetLevelReplay();
        GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.LEVEL_SCREEN);
        AudioManager.Instance.StopAllMusic();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Click_Play);
        // A kitchen that is only there for the event grows with its levels. The player's own has what was bought for it.
        if (!GameUtils.IsRestaurantUnLocked(Restaurant)) UpgradeManager.CheckAutoUpgradeItem(Restaurant, level);
        // Without its sounds a kitchen is quiet, but it can be played.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(Restaurant, LeaveMap, LeaveMap);
        GameplayManager.LastPlayRestaurant = GameplayManager.CurrentRestaurant;
        GameAnalyticManager.TrackingEventPlayBirthday(SpecialEventManager.eventData?.event_id ?? 0, Restaurant);
    }

    void LeaveMap()
    {
        boosters.TakeAlong();
        UITopbarManager.Instance?.HideTopbarMap();
        PopupManager.Instance.ClearAllPopWindows();
        var (restaurant, played) = (Restaurant, level);
        PopupManager.Instance.CreatLoadingGamePlay(() => LoadRestaurantManager.Instance.LoadGameplay(restaurant, played, Tier,
            percent => { if (percent == LoadRestaurantManager.FAILED_PERCENT) ReturnToMap(); }, LevelGoalController.EnterLevel, isShowGoal: true));
        AssetBundleLoader.Instance.RemoveCacheMap(-1);
        WorldTourManager.ResetVariables();
    }

    static void ReturnToMap()
    {
        GameplayManager.CurrentRestaurant = SpecialEventManager.GetMapToShow();
        SpecialEventManager.ResetCacheSpecialEvent();
        LevelGoalController.ReturnToMap(0);
    }

    void RetryLevel()
    {
        isStarted = true;
        leaveLevel = null;
        boosters.TakeAlong();
        RestaurantController.Instance?.UpdateTimescalesDurationsFrom_BoostTime(true);
        RestaurantUpgradeManager.Instance.CheckAndUpgrade(GameplayManager.CurrentRestaurant);
        LevelGoalController.PlayAgain();
    }

    public override void OnClickBtnClose()
    {
        base.OnClickBtnClose();
        var leave = leaveLevel;
        leaveLevel = null;
        leave?.Invoke();
    }

    /// <summary>It has to be answered with one of its buttons.</summary>
    public override void OnClickBtnOutSide() { }
}
