namespace SkilletStorm;

/// <summary>Counts what the player does towards the achievements.</summary>
public static partial class AchievementManager
{
    static DataAchievement Data => DataManager.GetDataModel().achievement;

    /// <summary>A booster was used. Six kinds have an achievement.</summary>
    public static void CountUseBoost(BOOST_TYPE type)
    {
        int achievement = type switch
        {
            BOOST_TYPE.TEFLON => 1,
            BOOST_TYPE.MONEY_MAKER => 2,
            BOOST_TYPE.FLASH_FRY => 3,
            BOOST_TYPE.LOLLIPOP => 4,
            BOOST_TYPE.HAPPY_HOUR => 5,
            BOOST_TYPE.GROCERIES => 6,
            _ => 0,
        };
        if (achievement != 0) Data.AddScore(achievement, 1);
        GameAnalyticManager.CountUseBoostGamePlay(type);
    }
}
