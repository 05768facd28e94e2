namespace Social.Guild;

/// <summary>What a level won brings to the team's quests. Without a team it brings nothing.</summary>
public static partial class GuildQuestTracking
{
    public static void TrackCoinEarned(int num) { }
    public static void TrackCustomersServed(int num) { }
    public static void TrackStarWon(int num) { }
    public static void TrackTipEarned(int num) { }
    public static void TrackWinLevelWithoutBurning(int num) { }
    public static void TrackWinLevelWithoutTrash(int num) { }
    public static void TrackWinLevelWithoutCusLeft(int num) { }
}
