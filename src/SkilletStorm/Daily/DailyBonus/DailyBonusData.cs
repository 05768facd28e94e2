namespace SkilletStorm;

/// <summary>One day of the daily bonus.</summary>
public sealed class DailyBonusData
{
    public int day;
    public GameRewards? rewards;
    public GameRewards? rewards_iap;
    public string? img;
    public int enable_x2;
    public int miss_day_cost;
}
