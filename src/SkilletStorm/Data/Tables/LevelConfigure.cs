namespace SkilletStorm;

/// <summary>A point on a restaurant's level path: where a feature opens, or one level of a list. Level 0 is the restaurant itself.</summary>
public sealed class LevelConfigure
{
    public int NumLevel = 1;
    public int Class = 1;
    public int RestID = 1;

    public LevelConfigure()
    {
    }

    public LevelConfigure(int restaurant, int level, int tier)
    {
        RestID = restaurant;
        NumLevel = level;
        Class = tier;
    }
}
