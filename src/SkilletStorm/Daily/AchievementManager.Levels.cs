namespace SkilletStorm;


// What levels bring. Achievements do not count levels yet.
public static partial class AchievementManager
{
    /// <summary>The progress shown last, by achievement.</summary>
    public static readonly Dictionary<int, int> listScore = [];

    static AchievementManager() => StageHost.Stopped += listScore.Clear;

    public static void LevelWinEvent(int restaurant, int level, int tier, int coins, int customers)
    {
    }

    public static void LevelLoseEvent(int restaurant, int level, int mode) => CheckResetDateTimeAchievement(-1, false);

    /// <summary>The player left a level.</summary>
    public static void BackMapEvent(int restaurant, int level) => CheckResetDateTimeAchievement(-1, false);

    /// <summary>The player upgraded a restaurant.</summary>
    public static void UpgradeEvent(int restaurant, int coins)
    {
    }

    public static void CountAddTopping(int restaurant, int toppings) => Data.AddScore(7, toppings);

    /// <param name="served">What was served of each dish.</param>
    public static void CountServeDishes<TServed>(int restaurant, int level, IReadOnlyDictionary<string, TServed>? served)
    {
    }

    /// <summary>The stars of a restaurant were set from outside.</summary>
    public static void ForceSetAchievementStar(int restaurant)
    {
    }

    /// <summary>How far the player is with an achievement.</summary>
    public static int GetScoreItem(AchievementModel row, ModelAchievementData record) => row.typeAchi switch
    {
        AchievementType.Star_Count => DataManager.GetInstance().GetStarInRest(row.idRestaurant),
        AchievementType.Star_Finish_Stage => DataManager.GetInstance().CountLevelsByStage(row.idRestaurant, record.Step + 1),
        _ => record.Score,
    };

    /// <summary>Looks which achievements can be claimed.</summary>
    public static void SortListAchievement()
    {
    }

    /// <summary>One was reached, and the player was not told.</summary>
    public static bool IsShowAlertPopup() => false;
}
