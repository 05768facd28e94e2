namespace SkilletStorm;

/// <summary>The tips that loading screens show.</summary>
static class LoadingTips
{
    const string Term = "LoadingTip/tip_";
    static readonly int[] all = [1, 2, 4, 5, 6, 7, 8, 9, 12, 13, 14, 15, 16, 17, 18, 19, 20, 23, 24, 26, 27, 28, 29, 30, 31, 36, 37, 38, 40, 41, 42, 43, 44, 45, 46];
    static readonly int[] first = [31, 32, 33, 34, 35];
    static readonly int[] withFirst = [.. all, 32, 33, 34, 35];

    /// <summary>Soup, pancakes and pizza mean nothing to a player before he has come to their islands.</summary>
    static readonly Dictionary<int, int> islands = new() { [46] = 2, [44] = 3, [45] = 5 };

    public static string Any() => Pick(all);
    /// <summary>A new player gets those for the first day.</summary>
    public static string For(bool newPlayer) => Pick(newPlayer ? first : withFirst);

    static string Pick(int[] tips)
    {
        tips = Array.FindAll(tips, tip => !islands.TryGetValue(tip, out var island) || GameUtils.IsRestaurantUnLocked(island));
        return Term + tips[Chance.Int(0, tips.Length)];
    }
}
