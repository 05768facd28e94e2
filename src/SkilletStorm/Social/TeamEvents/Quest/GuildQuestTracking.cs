using Gameplay;
using SkilletStorm;

namespace Social.Guild;

/// <summary>What the player does for his team's quest. Each call stands for itself: nothing adds up from level to level.</summary>
public static class GuildQuestTracking
{
    static GuildQuestScore Score => GuildQuestManager.guildQuestScore;

    /// <summary>Winning the level being played would count for such a quest. Some forgive no mishap.</summary>
    public static bool CountsLevel(GuildQuestType type) => type switch
    {
        GuildQuestType.Daily_Quest => false,
        GuildQuestType.Win_Level_Without_Burning => GameplayManager.BurntCount < 1,
        GuildQuestType.Win_Level_Without_Trash => GameplayManager.TrashedCount < 1,
        GuildQuestType.Win_Level_Without_Cus_Left => GameplayManager.CusLeavedCount < 1,
        _ => true,
    };

    public static void TrackCoinEarned(int num) => Send(Score.coinEarned = num, GuildQuestType.Coin_Earned);
    public static void TrackCustomersServed(int num) => Send(Score.customersServed = num, GuildQuestType.Customers_Served);
    public static void TrackDishServed(int num) => Send(Score.dishServed = num, GuildQuestType.Dish_Served);
    public static void TrackStarWon(int num) => Send(Score.starWon = num, GuildQuestType.Star_Won);
    public static void TrackTipEarned(int num) => Send(Score.tipEarned = num, GuildQuestType.Tips_Earned);
    public static void TrackDailyQuestCompleted() => Send(Score.dailyQuestCompleted = 1, GuildQuestType.Daily_Quest);
    public static void TrackWinLevelWithoutBurning(int num) => Send(Score.winLevelWithoutBurning = num, GuildQuestType.Win_Level_Without_Burning);
    public static void TrackWinLevelWithoutTrash(int num) => Send(Score.winLevelWithoutTrash = num, GuildQuestType.Win_Level_Without_Trash);
    public static void TrackWinLevelWithoutCusLeft(int num) => Send(Score.winLevelWithoutCusLeft = num, GuildQuestType.Win_Level_Without_Cus_Left);

    /// <summary>What was served in a level that was won.</summary>
    public static void TrackServed(int drinks, int dishes)
    {
        if (!GuildQuestManager.IsUnLockAndHasEvent()) return;
        Score.drinkServed = drinks;
        GuildQuestManager.SendScore(GuildQuestType.Drink_Served);
        TrackDishServed(dishes);
    }

    /// <summary>What the treasure does not take any more still counts for the league.</summary>
    static void Send(int score, GuildQuestType type)
    {
        if (!TeamTreasureManager.SendScore(type) && score > 0) GuildQuestManager.SendScore(type);
    }
}
