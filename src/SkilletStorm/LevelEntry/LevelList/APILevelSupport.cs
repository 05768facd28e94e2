using Gameplay;

namespace SkilletStorm;

/// <summary>Which level the player has chosen, and what is known about levels before they are played.</summary>
public static partial class APILevelSupport
{
    const string CountNotUsed = "cnub";

    /// <summary>The toppings of each restaurant; nothing without that table.</summary>
    public static List<ModelIngredient>? ListIngredient;

    static APILevelSupport() => StageHost.Stopped += () =>
    {
        levelReplay = levelReplayPlayStarAnim = levelReplayLoadData = tierReplayLoadData = -1;
        lastLevelPlayedScore = 0;
        ListIngredient = null;
        LevelRecoment = [];
    };

    /// <summary>The first lesson is not finished.</summary>
    public static bool IsFirstTimePlay() => !APIManager.Instance.IsFinishedTutorial(TutorialEvent.None, 1, 1, 1);

    public static string GetNameRestaurant() => GetNameRestaurantById(GameplayManager.CurrentRestaurant);

    public static string GetNameRestaurantById(int idRest) => APIItemMapSupport.FindItemMapConfigure(idRest)?.res_name ?? "";

    // Levels are counted through all restaurants.

    /// <summary>The levels of all restaurants before this one.</summary>
    public static int CalculateLevelText(int restaurantId) =>
        APIItemMapSupport.ListItemMap.Take(APIItemMapSupport.GetIndexResById(restaurantId) - 1).Sum(item => item.num_level);

    public static int CalculateLevelNewLogic(int restaurantId, int levelPlay) => levelPlay + CalculateLevelText(restaurantId);

    /// <summary>The level brings a dish that the player has not cooked yet.</summary>
    public static bool CheckShowIconNew(int idRestaurant, int level)
    {
        var won = DataManager.GetInstance().GetRestaurantLevels(idRestaurant);
        return won < APIItemMapSupport.GetMaxLevelRestaurant(idRestaurant) && won < level && GameUtils.GetUnlockDish(idRestaurant, level) != -1;
    }

    public static bool IsCompleteAllLevelsRestaurant(int restaurantId) =>
        APIItemMapSupport.FindItemMapConfigure(restaurantId) is { } row && DataManager.GetInstance().GetRestaurantLevels(restaurantId) >= row.num_level;

    /// <summary>Every stage of every level.</summary>
    public static bool IsCompleteAllLevels(int restId) => APIItemMapSupport.FindItemMapConfigure(restId) is { } row
        && Enumerable.Range(1, row.num_level).All(level => DataManager.GetInstance().GetLevelStage(restId, level) >= row.num_stage);

    // The gifts behind the gates of a restaurant's path.

    public static bool StageIsClaimGift(int restId, int level) => CheckIsClaimGiftByStage(restId, APIItemMapSupport.GetIndexStageUnlockByLevel(restId, level));

    public static bool CheckIsClaimGiftByStage(int restId, int indexStage) => DataManager.GetDataModel().unlockState.GetInt(KeyOfGift(restId, indexStage)) == 1;

    public static void SetKeyClaimGiftState(int restId, int level) =>
        DataManager.GetDataModel().unlockState.SetInt(KeyOfGift(restId, APIItemMapSupport.GetIndexStageUnlockByLevel(restId, level)), 1);

    static string KeyOfGift(int restId, int indexStage) => DataUtils.Key(restId) + "_" + DataUtils.Key(indexStage);

    // What the tables say about single levels.

    /// <summary>A loss reminds of the appliances.</summary>
    public static bool IsShowUpgradeMachineReminder(int restId, int levelId, int tier) =>
        IsAmong(GameConfigManager.Instance.tableGlobal.levels_lose_upgrade_reminder, restId, levelId, tier);

    /// <summary>A loss reminds of the ingredients.</summary>
    public static bool IsShowUpgradeIngredientReminder(int restId, int levelId, int tier) =>
        IsAmong(GameConfigManager.Instance.tableGlobal.levels_lose_upgrade_ingre_reminder, restId, levelId, tier);

    /// <summary>Nobody is asked to buy more time or guests at the end.</summary>
    public static bool DontShowEndOfBoosterLevel(int restId, int levelId, int tier) =>
        IsAmong(GameConfigManager.Instance.tableGlobal.levels_dont_show_nmt_nmc, restId, levelId, tier);

    public static bool IsShowEndOfBoosterTutorial(int restId, int levelId, int tier) => !DontShowEndOfBoosterLevel(restId, levelId, tier);

    static bool IsAmong(List<LevelConfigure>? levels, int restId, int levelId, int tier) =>
        levels?.Exists(row => row.RestID == restId && row.NumLevel == levelId && row.Class == tier) == true;

    // Levels without boosters in a row.

    static bool IsAnyBooster(Predicate<BOOST_TYPE> holds) => holds(BOOST_TYPE.FLASH_FRY) || holds(BOOST_TYPE.MONEY_MAKER) || holds(BOOST_TYPE.TEFLON);

    public static void CountNotUseBoost()
    {
        if (IsAnyBooster(GameUtils.IsBoostUnlocked)) DataUtils.SetInt(CountNotUsed, DataUtils.GetInt(CountNotUsed, 0) + 1);
    }

    /// <summary>Counts anew: the player has taken a booster.</summary>
    public static void ResetCountUseBoost() => DataUtils.SetInt(CountNotUsed, 0);

    public static bool AnyBoostUnlock() => IsAnyBooster(type => GameUtils.IsBoostUnlocked(type) && DataManager.GetDataModel().currency.GetBooster(type) > 0);

    public static bool CanShowRecomentBoost()
    {
        if (!AnyBoostUnlock() || DataUtils.GetInt(CountNotUsed, 0) < GameConfigManager.Instance.tableGlobal.countLevelNotUseBoost) return false;
        ResetCountUseBoost();
        return true;
    }

    // Popups of the map.

    public static void ShowPopupProfile(Action? onHide)
    {
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/profile/UIUserProfile", popup =>
        {
            if (popup is not ProfileController profile) return;
            profile.LockUi();
            profile.SetAutoPopup();
        }, onHideCallBack: onHide);
        ProfileManager.SetHaveShowPopup(true);
        GameAnalyticManager.TrackEvent("Auto_UserProfile");
    }

    public static void ShowNoLevel(Action? nextStep) => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UINoLevel", onHideCallBack: nextStep);

    public static void TrackingShowLevelGoal()
    {
        Dictionary<string, object?> values = [];
        GameAnalyticManager.AddParamLevel(values);
        GameAnalyticManager.TrackEvent("MapShowLevelTarget", values);
    }
}
