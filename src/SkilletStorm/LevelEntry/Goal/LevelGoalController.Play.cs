using Gameplay;

namespace SkilletStorm;

// The way into the level: a heart, the sounds, the loading screen, the kitchen, the goal, and then the first guest.
public sealed partial class LevelGoalController
{
    const string GoalBanner = "Prefabs/UI/Map/UIGoal", FirstLesson = "gameplay_1_1_1";

    /// <summary>A second tap does not start it again.</summary>
    bool isStarted;

    public void OnClickBtnPlay()
    {
        CheatRestaurantManager.isPlayCheat = false;
        DynamicOfferNonPurchaser.IncreaseLevelAttemptCount();
        TeamTreasureManager.SetNeedLoadNewData(true);
        if (isStarted) return;
        if (leaveLevel != null)
        {
            GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.RETRY_SCREEN);
            HeartController.IsHasHeartOrInfinityHeart(RetryLevel, () => UIBuyHeart.Open());
            return;
        }
        isStarted = true;
        var restaurant = GameplayManager.CurrentRestaurant;
        GameUtils.GetDataRest(restaurant).SetLastLevelClick(IsReplay ? GameUtils.GetLevelFormatForGoldenStar(levelReplay, APILevelSupport.tierLevelReplay)
            : GameUtils.GetLevelFormatForGoldenStar(levelId, tier));
        var hearts = HeartController.GetCurrentHeart();
        HeartController.SubHeart();
        hearts -= HeartController.GetCurrentHeart();
        GameAnalyticManager.SetBoostChangeLocation(CURRENCY_CHANGE_LOCATION.LEVEL_SCREEN);
        AudioManager.Instance.StopAllMusic();
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Click_Play);
        GameplayManager.LastPlayRestaurant = restaurant;
        // Without its sounds a kitchen is quiet, but it can be played.
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(restaurant, Go, Go);

        void Go() => LeaveMap(restaurant, hearts);
    }

    void LeaveMap(int restaurant, int hearts)
    {
        boosters.TakeAlong();
        UITopbarManager.Instance?.HideTopbarMap();
        PopupManager.Instance.ClearAllPopWindows();
        var (level, stage) = (levelId, tier);
        PopupManager.Instance.CreatLoadingGamePlay(() => LoadRestaurantManager.Instance.LoadGameplay(restaurant, level, stage,
            percent => { if (percent == LoadRestaurantManager.FAILED_PERCENT) ReturnToMap(hearts); }, EnterLevel, isShowGoal: true));
        if (IsReplay) APILevelSupport.SetLevelReplay(levelReplay);
        else APILevelSupport.levelReplayPlayStarAnim = -1;
        AssetBundleLoader.Instance.RemoveCacheMap(-1);
        TrackAllEvent();
        WorldTourManager.ResetVariables();
        EventSP.SpecialEventManager.ResetCacheSpecialEvent();
    }

    internal static void EnterLevel()
    {
        LoadingController.Instance.AllowActiveScene(StartLevel);
        AudioConstant.SetLocation(LocationAudio.GamePlay);
    }

    /// <summary>The very first level explains itself.</summary>
    static void StartLevel()
    {
        var isFirst = DataManager.GetDataModel().tutorial.GetInt(FirstLesson) == 0
            && (GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass) == (1, 1, 1);
        if (isFirst) GameplayManager.Instance.OnStartGameplay(true);
        else ShowGoalAndStart();
    }

    static void ShowGoalAndStart()
    {
        var isShown = false;
        PopupManager.Instance.OpenPopupWindows(GoalBanner, popup => isShown = popup != null,
            onHideCallBack: () => GameplayManager.Instance.OnStartGameplay(true));
        if (!isShown) GameplayManager.Instance.OnStartGameplay(true);
    }

    /// <summary>The kitchen could not be built: the player gets the heart back, has lost nothing, and is told.</summary>
    public static void ReturnToMap(int hearts)
    {
        if (hearts > 0) HeartController.AddHeart(hearts);
        GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).SetLastLevelClick("");
        if (LoadingController.Instance.IsAlive()) LoadingController.Instance.Go();
        PopupManager.Instance.CreatLoadingScene(SceneName.SCENE_MAP, () => UIUtils.UnexpectErrorNotice());
    }

    // After a loss.

    /// <summary>Not null when the popup was opened after a lost level: closing it leads out of the level.</summary>
    Action? leaveLevel;

    public void SetOpenByGameLose(Action? onClose) => leaveLevel = onClose;

    /// <summary>The kitchen is still there.</summary>
    void RetryLevel()
    {
        isStarted = true;
        leaveLevel = null;
        HeartController.SubHeart();
        boosters.TakeAlong();
        RestaurantController.Instance?.UpdateTimescalesDurationsFrom_BoostTime(true);
        RestaurantUpgradeManager.Instance.CheckAndUpgrade(GameplayManager.CurrentRestaurant);
        PlayAgain();
        GameAnalyticManager.TrackEventWithBB("BTN_RETRY_GAMELOSE_NEW", WithBoosters(new() { ["gp_id"] = GameAnalyticManager.gamePlayIdMD5Hash }));
    }

    /// <summary>The same level once more, in the kitchen that stands. The card stays until the goal comes: no light flashes between them.</summary>
    internal static void PlayAgain()
    {
        APIManager.Instance.StopSound(TypeAudio.Game_Lose);
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE._COUNT; // it is on its way: nothing may come between
        UIUtils.DelayCall(0.1f, () =>
        {
            PopupManager.Instance.ClearAllPopWindows(); // nothing may cover it
            GameplayManager.Instance.OnSetupLevel(true);
            ShowGoalAndStart();
        }).For(GameplayManager.Instance);
    }

    // Word of it.

    Dictionary<string, object?> WithBoosters(Dictionary<string, object?> values)
    {
        values["current_lvl"] = GameAnalyticManager.GetTrackLvlFormat(levelId, tier, GameplayManager.CurrentRestaurant);
        foreach (var type in (BOOST_TYPE[])[BOOST_TYPE.TEFLON, BOOST_TYPE.MONEY_MAKER, BOOST_TYPE.FLASH_FRY, BOOST_TYPE.COMBO, BOOST_TYPE.HAPPY_HAND])
            values[type.ToString().ToLowerInvariant()] = boosters.IsChosen(type) ? 1 : 0;
        return values;
    }

    void TrackAllEvent()
    {
        var restaurant = GameplayManager.CurrentRestaurant;
        var played = IsReplay ? GameAnalyticManager.GetLevelFormat(restaurant, APILevelSupport.tierLevelReplay, GameAnalyticManager.replayLevelData) + "_EL"
            : GameAnalyticManager.GetLevelFormat(restaurant, tier, levelId);
        GameAnalyticManager.TrackEventWithBB("MapClickPlayLevelNew", WithBoosters(new()
        {
            ["level_db"] = played,
            ["level"] = IsReplay ? GameAnalyticManager.GetLevelFormat(restaurant, APILevelSupport.tierLevelReplay, APILevelSupport.levelReplay) : played,
        }));
        if (restaurant is 1 or 4 && levelId is (>= 1 and <= 5) or 10 or 15 or 20)
            GameAnalyticManager.TrackEvent($"Rest{restaurant}_Level{levelId}_Open",
                new() { ["level"] = $"{restaurant}_{tier}_{GameAnalyticManager.GetLevelFormat(levelId)}" });
    }
}
