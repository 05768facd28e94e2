namespace SkilletStorm;

/// <summary>One level of the lollipop generator.</summary>
public sealed class LollipopConfigure
{
    public int level = 1;
    public int reward = 1;
    public int time_wait = 43200;
    public int price_upgrade = 99;
    public int capacity = 15;
    public int upgrade_capacity_cost = 100;

    /// <summary>Seconds left, from many to few, and the gems that collecting at once then costs.</summary>
    public OrderedDictionary<int, int> costs_speed_up = new() { [10800] = 50, [7200] = 8, [3600] = 6, [0] = 4 };
}
