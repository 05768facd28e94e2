namespace SkilletStorm;

/// <summary>Which level the player has chosen, and what is known about levels before they are played.</summary>
public static partial class APILevelSupport
{
    /// <summary>The toppings of each restaurant; nothing without that table.</summary>
    public static List<ModelIngredient>? ListIngredient;

    /// <summary>The number of the replay being played, -1 outside a replay.</summary>
    public static int levelReplay = -1;

    public static int lastLevelPlayedScore;

    /// <summary>The first lesson is not finished.</summary>
    public static bool IsFirstTimePlay() => !Gameplay.APIManager.Instance.IsFinishedTutorial(Gameplay.TutorialEvent.None, 1, 1, 1);

    public static bool IsLevelReplay() => levelReplay != -1;

    public static void ResetLevelReplay() => levelReplay = -1;

    /// <summary>Counts the levels without a booster anew: the player has taken one.</summary>
    public static void ResetCountUseBoost() => DataUtils.SetInt("cnub", 0);

    public static string GetNameRestaurantById(int idRest) => APIItemMapSupport.FindItemMapConfigure(idRest)?.res_name ?? "";

    /// <summary>The levels of all restaurants before this one.</summary>
    public static int CalculateLevelText(int restaurantId) =>
        APIItemMapSupport.ListItemMap.Take(APIItemMapSupport.GetIndexResById(restaurantId) - 1).Sum(item => item.num_level);

    /// <summary>Nothing recommends levels yet.</summary>
    public static void GetListLevelRecoment() { }

    public static LevelConfigure GetLevelRecoment(int idRest) => new();

    // The gifts behind the gates of a restaurant's path.

    public static bool StageIsClaimGift(int restId, int level) => CheckIsClaimGiftByStage(restId, APIItemMapSupport.GetIndexStageUnlockByLevel(restId, level));

    public static bool CheckIsClaimGiftByStage(int restId, int indexStage) => DataManager.GetDataModel().unlockState.GetInt(KeyOfGift(restId, indexStage)) == 1;

    public static void SetKeyClaimGiftState(int restId, int level) =>
        DataManager.GetDataModel().unlockState.SetInt(KeyOfGift(restId, APIItemMapSupport.GetIndexStageUnlockByLevel(restId, level)), 1);

    static string KeyOfGift(int restId, int indexStage) => DataUtils.Key(restId) + "_" + DataUtils.Key(indexStage);
}
