/*
 * Turns the upgrade table into one record for each level of each item, and works out in which
 * order a player can afford them. The constructor fills the items and throws at the first fault.
 * Rows, Has and the indexer then serve the levels and checks of the restaurant. Plan comes last,
 * since it needs finished levels and writes recommend into the same records that Rows hands out.
 */
using Gameplay;
using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>The upgrades, with one line for each item.</summary>
sealed class Upgrades
{
    public const string FileName = "upgrades.txt";
    const int CardsInRow = 4, IconSize = 120, Replay = 99;
    readonly Dictionary<string, UpgradeData[]> items = [];

    public Upgrades(IEnumerable<TableRow> table, Art art)
    {
        Dictionary<UpgradeTab, int> cards = [];
        foreach (var row in table)
        {
            var name = row["item"];
            var levels = art.HasSprite(name) ? art.Looks(name) : 1;
            // An item has as many levels as its longest list or its number of pictures, whichever
            // is more: "8/6/5" under "cooks" makes three, even with a single picture. Shorter
            // lists repeat their last number. Prices do not add levels.
            foreach (var column in new[] { "cooks", "burns", "holds", "worth" }) levels = Math.Max(levels, row.Text(column).Split('/').Length);
            var tab = row.Has("cooks") || row.Has("holds") ? UpgradeTab.Machine : UpgradeTab.Ingredient;
            // Cards are counted for each tab from 1 and fill rows of four: card 4 is row 1, column
            // 4, and card 5 is row 2, column 1.
            var card = cards[tab] = cards.GetValueOrDefault(tab) + 1;
            if (!items.TryAdd(name, [.. Enumerable.Range(1, levels).Select(level => new UpgradeData
                {
                    id = row.Number("id"), name = name, configName = name, level = level, tab = tab, row = 1 + (card - 1) / CardsInRow,
                    col = 1 + (card - 1) % CardsInRow,
                    cookTime = row.AtLevel("cooks", level), burnTime = row.AtLevel("burns", level),
                    capacity = row.Has("holds") ? row.AtLevel("holds", level) : 1,
                    foodPrice = row.AtLevel("worth", level), unlockAt = row.AtLevel("from", level),
                    // The first level is there from the start.
                    costCoin = level == 1 ? 0 : row.AtLevel("coins", level - 1), costGem = level == 1 ? 0 : row.AtLevel("gems", level - 1),
                    waittingTime = level == 1 ? 0 : row.AtLevel("delivery", level - 1),
                    image = $"{name}_{level}", iconWidth = IconSize, iconHeight = IconSize,
                })])) throw row.Fault($"{name} stands here twice");
            // The item just added is the last one and is skipped, or it would clash with itself.
            if (items.Values.SkipLast(1).Any(other => other[0].id == items[name][0].id)) throw row.Fault($"the id {row["id"]} is taken");
            if (items[name].FirstOrDefault(level => !art.HasIcon(level.image)) is { } bare) throw row.Fault($"{bare.image} has no icon");
        }
    }

    public IEnumerable<UpgradeData> Rows => items.Values.SelectMany(rows => rows);
    public bool Has(string item) => items.ContainsKey(item);
    /// <summary>
    /// Levels stand in order from index 0, so [0] is what the player starts with. An unknown item
    /// throws; ask Has first.
    /// </summary>
    public UpgradeData[] this[string item] => items[item];
    public int LevelsOf(string item) => items.TryGetValue(item, out var rows) ? rows.Length : 1;

    /// <summary>
    /// The order in which upgrades are recommended, and how many a player should have at each level: those that the levels before
    /// pay for, always the cheapest first.
    /// </summary>
    public List<ItemLevelUpgradeCheat> Plan(int restaurant, LevelData[] levels)
    {
        List<ItemLevelUpgradeCheat> expected = [];
        // Sorted once, so the first unlocked row that Find meets is the cheapest. Equal prices
        // keep the order of the table.
        List<UpgradeData> left = [.. Rows.Where(row => row.level > 1).OrderBy(row => row.costCoin)];
        var (purse, made) = (0, 0);
        for (var level = 1; level <= levels.Length; level++)
        {
            // Stops when the cheapest unlocked upgrade is too dear, as the others cost no less. If
            // level 1 pays 120 and upgrades cost 100 and 150, level 1 expects none and level 2
            // expects one, with 20 left.
            while (left.Find(row => row.unlockAt <= level) is { } next && next.costCoin <= purse)
            {
                purse -= next.costCoin;
                next.recommend = ++made;
                left.Remove(next);
            }
            var tiers = levels[level - 1].classes;
            for (var tier = 1; tier <= tiers.Length; tier++) expected.Add(new() { idMap = restaurant, idlevel = level, tier = tier, upgrade = made });
            purse += tiers.Sum(row => row.gameplay.winScore * row.gameplay.convertCoinRatio);
        }
        // What the levels cannot pay for is still numbered, after the rest and by price, so each
        // upgrade that can be bought has its place.
        foreach (var late in left) late.recommend = ++made;
        expected.Add(new() { idMap = restaurant, tier = Replay, upgrade = made });
        return expected;
    }
}
