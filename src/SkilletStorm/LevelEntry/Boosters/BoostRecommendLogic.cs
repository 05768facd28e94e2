namespace SkilletStorm;

/// <summary>After some lost levels in a row a hand points at the booster that would help.</summary>
public static class BoostRecommendLogic
{
    /// <summary>In a row, in this run of the game.</summary>
    public static int countLevelLose;

    static BoostRecommendLogic() => StageHost.Stopped += () => countLevelLose = 0;

    /// <summary>The player needs to be shown where the boosters are.</summary>
    public static bool NeedShowHandAnim(int resId)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        return countLevelLose >= table.recommend_boost_lose_count
            && DataManager.GetInstance().GetRestaurantLevels(resId) >= table.recommend_boost_hand_min_level - 1;
    }
}
