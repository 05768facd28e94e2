using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>The upgrades, with one line for each item.</summary>
sealed class Upgrades
{
    public const string FileName = "upgrades.txt";
    const int CardsInRow = 4, IconSize = 120;
    readonly Dictionary<string, UpgradeData[]> items = [];

    public Upgrades(IEnumerable<TableRow> table, Art art)
    {
        Dictionary<UpgradeTab, int> cards = [];
        foreach (var row in table)
        {
            var name = row["item"];
            var levels = art.HasSprite(name) ? art.Looks(name) : 1;
            foreach (var column in new[] { "cooks", "burns", "holds", "worth" }) levels = Math.Max(levels, row.Text(column).Split('/').Length);
            var tab = row.Has("worth") ? UpgradeTab.Ingredient : UpgradeTab.Machine;
            var card = cards[tab] = cards.GetValueOrDefault(tab) + 1;
            if (!items.TryAdd(name, [.. Enumerable.Range(1, levels).Select(level => new UpgradeData
                {
                    id = row.Number("id"), name = name, configName = name, level = level, tab = tab, row = 1 + (card - 1) / CardsInRow, col = 1 + (card - 1) % CardsInRow,
                    cookTime = row.AtLevel("cooks", level), burnTime = row.AtLevel("burns", level), capacity = row.Has("holds") ? row.AtLevel("holds", level) : 1,
                    foodPrice = row.AtLevel("worth", level), unlockAt = row.AtLevel("from", level),
                    // The first level is there from the start.
                    costCoin = level == 1 ? 0 : row.AtLevel("coins", level - 1), costGem = level == 1 ? 0 : row.AtLevel("gems", level - 1),
                    waittingTime = level == 1 ? 0 : row.AtLevel("delivery", level - 1),
                    image = $"{name}_{level}", iconWidth = IconSize, iconHeight = IconSize,
                })])) throw row.Fault($"{name} stands here twice");
            if (items.Values.SkipLast(1).Any(other => other[0].id == items[name][0].id)) throw row.Fault($"the id {row["id"]} is taken");
            if (items[name].FirstOrDefault(level => !art.HasIcon(level.image)) is { } bare) throw row.Fault($"{bare.image} has no icon");
        }
        // What is cheap and can be had early comes first.
        var place = 0;
        foreach (var step in Rows.Where(row => row.level > 1).OrderBy(row => row.costCoin).ThenBy(row => row.unlockAt)) step.recommend = ++place;
    }

    public IEnumerable<UpgradeData> Rows => items.Values.SelectMany(rows => rows);
    public bool Has(string item) => items.ContainsKey(item);
    public UpgradeData[] this[string item] => items[item];
    public int LevelsOf(string item) => items.TryGetValue(item, out var rows) ? rows.Length : 1;
}
