/*
 * Reads the level tables of a restaurant into the records that the game plays. The constructor
 * hands each row to Read, which has the goal read first and then the orders, and holds both
 * against the customers and the prices. A fault in a row goes to the callback and the next row is
 * read, so after a fault Table may hold levels without tiers. The items of the dishes are looked
 * up in the upgrades without asking, so Restaurant checks menu and upgrades beforehand.
 * ReadEndless shares none of this state and throws at its first fault.
 */
using System.Text.RegularExpressions;
using Gameplay;
using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>The levels, with one line for each; a second line for the same level is its next tier.</summary>
sealed partial class Levels
{
    public const string FileName = "levels.txt", EndlessFileName = "endless.txt", SpecialFileName = "special.txt";
    const int EndlessOrders = 50; // levels against the clock go round in so many
    readonly Menu menu;
    readonly Upgrades upgrades;
    readonly ModeGameplayArray[] rules;
    readonly bool hasWholeKitchen;

    public DataFile Table { get; } = new() { dbVersion = "1" };

    /// <param name="hasWholeKitchen">Nothing comes only with a later level.</param>
    public Levels(IEnumerable<TableRow> table, Menu menu, Upgrades upgrades, ModeGameplayArray[] rules, Action<ContentException> fault,
        bool hasWholeKitchen = false)
    {
        (this.menu, this.upgrades, this.rules, this.hasWholeKitchen) = (menu, upgrades, rules, hasWholeKitchen);
        List<List<DataRow>> levels = [];
        // Only the body of the loop is guarded. A row with more cells than columns throws while
        // TextTable moves on to it, outside the try, and so ends the constructor.
        foreach (var row in table)
        {
            try
            {
                var level = row.Number("level");
                // A new level gets its empty list before its row is read. If Read then throws, the
                // number is used up all the same, so the next level still fits and one fault does
                // not bring another for each row after it. Rows for 1, 1 and 2 give two tiers and
                // then one.
                if (level == levels.Count + 1) levels.Add([]);
                else if (level != levels.Count) throw row.Fault($"level {levels.Count + 1} belongs here");
                levels[^1].Add(Read(row, level));
            }
            catch (ContentException e) { fault(e); }
        }
        Table.levels = [.. levels.Select(tiers => new LevelData { classes = [.. tiers] })];
    }

    /// <summary>Each step adds its coins to those of the run.</summary>
    public static DataFileEndless ReadEndless(IEnumerable<TableRow> table)
    {
        // The last step is asked for its goal, so the order of the rows counts: coins of 100, 150
        // and 200 become goals of 100, 250 and 450.
        List<DataRowEndless> steps = [];
        foreach (var row in table)
            steps.Add(new()
            {
                gameplay = new()
                {
                    Level = steps.Count + 1, Goal = row.Number("coins") + (steps.Count == 0 ? 0 : steps[^1].gameplay.Goal), TimeInitCus = row.Number("every"),
                    TimeBar = row.Number("patience"), TimeBurn = row.Number("burns"), DelayFirstCus = steps.Count == 0 ? 1 : -1,
                },
            });
        return new() { dbVersion = "1", rows = [.. steps] };
    }

    /// <summary>
    /// Throws at the first fault it meets, so a row reports one fault at a time.
    /// </summary>
    DataRow Read(TableRow row, int level)
    {
        var rule = new GameplayDataRow { timeBar = 100, timeCusWait = row.Number("patience"), delayFirstCus = 1, refillOrder = row.Number("refill", -1) };
        (rule.timeInitMin, rule.timeInitMax) = row.Range("every");
        // This must come before the checks below: it also fills winScore, timeLevel and isFinish
        // of the rule.
        var goal = ReadGoal(row, rule);
        foreach (var mark in row.Text("marks").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            switch (mark)
            {
                case "key": rule.isKey = 1; break;
                case "hard": (rule.hardLevel, rule.hardLvl) = (true, 1); break;
                case "very hard": (rule.hardLevel, rule.hardLvl) = (true, 2); break;
                default: throw row.Fault($"\"{mark}\" is no mark; there are: key, hard, very hard");
            }

        var orders = ReadOrders(row, level);
        // Value counts prices of the first item levels and feeds the ratio at the end, where
        // division drops the remainder. With 20 dishes worth 100 coins, against the clock and
        // without a number of customers, 20 * 2 / 3 = 13 stands in for the customers, and 100 / 13
        // gives 7.
        var (foods, value) = (orders.Values.Sum(), orders.Sum(order => order.Value * PriceOf(order.Key)));
        var isTimed = rule.timeLevel > 0;
        rule.numCus = isTimed ? row.Number("customers", 0) : row.Number("customers");
        // Counts have no names here: their places follow families and dishes in the order of the
        // menu, with 0 for a dish that is not ordered. Restaurant.Make lists serveNames in the
        // same order, and the two must stay alike.
        var mix = new MenuDataRow
        {
            itemsDatas = [.. menu.Families.Select(family =>
                new Hearthkit.IntArray { items = [.. menu.Dishes.Values.Where(d => d.Family == family).Select(d => orders.GetValueOrDefault(d.Name))] })],
            idsListDatas = [rule.numCus > 0 ? rule.numCus : EndlessOrders],
            // As few large orders as there can be.
            numOT3 = row.Number("triples", rule.numCus > 0 ? Math.Max(0, foods - 2 * rule.numCus) : 0),
        };
        if (rule.numCus > 0)
        {
            // Each customer takes one dish, a triple two more, and what is left makes pairs. For
            // 10 customers and 23 dishes, triples default to 23 - 20 = 3 and pairs are 23 - 10 - 6
            // = 7, which just fits the other 7 customers. With 9 dishes pairs would be -1, and the
            // row is refused.
            var pairs = foods - rule.numCus - 2 * mix.numOT3;
            if (pairs < 0 || pairs > rule.numCus - mix.numOT3)
                throw row.Fault($"{foods} dishes cannot be shared among {rule.numCus} customers who want one to three each, {mix.numOT3} of them three");
            // Whoever plays on has bought better food by then.
            var most = goal switch { MODE_GAMEPLAY.COIN => orders.Sum(order => order.Value * BestPriceOf(order.Key)), MODE_GAMEPLAY.SERVED_FOOD => foods,
                _ => rule.numCus };
            if (rule.winScore > most) throw row.Fault($"the goal is {rule.winScore}, but all orders together are {most}");
        }
        // Other goals pay what the food would.
        rule.convertCoinRatio = goal switch
        {
            MODE_GAMEPLAY.COIN => 1,
            MODE_GAMEPLAY.SERVED_FOOD => value / foods,
            _ => value / (rule.numCus > 0 ? rule.numCus : Math.Max(1, foods * 2 / 3)),
        };
        return new() { menu = mix, gameplay = rule };
    }

    int PriceOf(string dish) => menu.Dishes[dish].Of.Sum(item => upgrades[item][0].foodPrice);
    /// <summary>
    /// The last entry of an item is its highest level, so this is the most that a dish can ever
    /// bring.
    /// </summary>
    int BestPriceOf(string dish) => menu.Dishes[dish].Of.Sum(item => upgrades[item][^1].foodPrice);

    /// <summary>"8 Burger, 3 Soda": how often each dish is ordered; against the clock, how often beside the others.</summary>
    Dictionary<string, int> ReadOrders(TableRow row, int level)
    {
        Dictionary<string, int> orders = [];
        foreach (var order in row["orders"].Split(','))
        {
            if (Count().Match(order.Trim()) is not { Success: true } said)
                throw row.Fault($"\"{order.Trim()}\" is not understood; an order is a number and a dish");
            var name = said.Groups[2].Value;
            if (!menu.Dishes.TryGetValue(name, out var dish)) throw row.Fault($"{name} is no dish of the menu");
            // A dish waits for the latest of its ingredients and its cooker, if it has one; the
            // fault names the first that is not there yet.
            var late = dish.Of.Append(dish.Cooker).FirstOrDefault(item => item != null && upgrades[item][0].unlockAt > level);
            if (late != null && !hasWholeKitchen) throw row.Fault($"{name} cannot be made yet: {late} comes at level {upgrades[late][0].unlockAt}");
            if (!orders.TryAdd(name, int.Parse(said.Groups[1].Value))) throw row.Fault($"{name} stands here twice");
        }
        return orders;
    }

    /// <summary>"60 coins, in 90 s, nothing burnt": the modes together have a number.</summary>
    MODE_GAMEPLAY ReadGoal(TableRow row, GameplayDataRow rule)
    {
        // The switch below runs before its result is added, so Goal sees only the parts to its
        // left.
        HashSet<MODE_GAMEPLAY> modes = [];
        foreach (var part in row["goal"].Split(',', StringSplitOptions.TrimEntries))
            modes.Add(part switch
            {
                "nobody leaves" => MODE_GAMEPLAY.CUSTOMER_NO_LEAVES,
                "nothing burnt" => MODE_GAMEPLAY.NO_BURNT,
                "nothing thrown away" => MODE_GAMEPLAY.NO_TRASH,
                _ when Seconds().Match(part) is { Success: true } said => Timed(int.Parse(said.Groups[1].Value)),
                _ when Count().Match(part) is { Success: true } said => Goal(int.Parse(said.Groups[1].Value), said.Groups[2].Value),
                _ => throw row.Fault($"\"{part}\" is no goal; there are: {Goals}, in N s, nobody leaves, nothing burnt, nothing thrown away"),
            });
        // The place of the matching set in the rules, counted from 1, is what gets written, so the
        // order of the rules matters. SetEquals ignores the order in which the row names the
        // modes. No match gives -1 + 1 = 0, which the next line refuses.
        rule.isFinish = 1 + Array.FindIndex(rules, set => modes.SetEquals(set.modes));
        return rule.isFinish == 0 ? throw row.Fault($"no level can ask for this together: {row["goal"]}") : modes.First();

        MODE_GAMEPLAY Timed(int seconds)
        {
            rule.timeLevel = seconds;
            return MODE_GAMEPLAY.TIME;
        }

        MODE_GAMEPLAY Goal(int score, string what)
        {
            // ReadGoal returns the first mode, and Read chooses the limit and the pay by it. A
            // goal with a number must therefore lead; this also refuses a second one.
            if (modes.Count > 0) throw row.Fault($"the number of {what} comes first");
            rule.winScore = score;
            return Array.Find(GoalKind.All, goal => goal.Word == what)?.Mode
                ?? throw row.Fault($"\"{what}\" is no goal; there are: {Goals}");
        }
    }

    static string Goals => string.Join(", ", GoalKind.All.Select(goal => $"N {goal.Word}"));

    /// <summary>
    /// Six digits at most keep int.Parse from overflowing.
    /// </summary>
    [GeneratedRegex(@"^(\d{1,6}) ([\w ]+)$")]
    private static partial Regex Count();

    [GeneratedRegex(@"^in (\d{1,6}) s$")]
    private static partial Regex Seconds();
}
