namespace SkilletStorm;

// The result of a level in the player's progress.
public static partial class GameUtils
{
    public static void OnGameWin(int resId, int levelId, int levelStage, int coinEarn, int numCus, out bool isLastKeyCollected) => isLastKeyCollected = false;

    public static void OnGameLose(int resId, int levelId, int levelStage) { }

    public static void CheckSetKeyGameLose(int restId, int level) { }

    /// <summary>Under which the level being played is found among the lost ones.</summary>
    public static string GetLevelFormatForGoldenStar() => APILevelSupport.IsLevelReplay()
        ? GetLevelFormatForGoldenStar(APILevelSupport.levelReplay, 99)
        : GetLevelFormatForGoldenStar(Gameplay.GameplayManager.CurrentLevel, Gameplay.GameplayManager.CurrentClass);

    public static string GetLevelFormatForGoldenStar(int level, int classs) => $"{level}_{classs}";

    /// <summary>A tutorial, a later restaurant or the booster's own level unlocks it.</summary>
    public static bool IsBoostUnlocked(BOOST_TYPE type)
    {
        if (GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(type) is not { } booster) return false;
        if (!string.IsNullOrEmpty(booster.unlockKeyTut) && DataManager.GetDataModel().tutorial.GetInt(booster.unlockKeyTut) == 1) return true;
        DataManager player = DataManager.GetInstance();
        return APIItemMapSupport.GetIndexResById(booster.unlockRes) < APIItemMapSupport.GetIndexResById(player.GetNewestResId())
            || player.GetRestaurantLevels(booster.unlockRes) >= booster.unlockLvl - 1;
    }
}
