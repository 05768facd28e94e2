/*
 * Draws the orders that the customers of a level will place. GenerateOrders picks one of four
 * ways: the endless mode deals from a deck of the whole menu, a level against the clock without a
 * number of customers gets fifty orders, a numOT3 of -1 or more spreads the dishes of the row
 * exactly, and a lower one follows the order columns. The last three take their dishes from
 * PoolsOf, which turns the food columns into lists. Outside the endless mode OnSetupLevel must
 * have run first, since the current row is read here.
 */
using Hearthkit;

namespace Gameplay;

// The orders of a level: a list of dishes for each customer. Every call draws anew.
public sealed partial class GameplayDataManager
{
    const int OrdersOfLevelTime = 50, MaxDishes = 3;
    const string BadTable = "DB for this level is configed incorrectly.";

    /// <param name="menu">Null: that of the level being played.</param>
    public List<List<string>> GenerateOrders(MenuDataRow? menu = null)
    {
        if (GameplayManager.IsEndless) return GenerateOrders_Endless();
        menu ??= CurrentMenuDataRow;
        if (menu == null || CurrentGameplayDataRow is not { } row) throw new InvalidOperationException("GenerateOrders: no level is set up");
        // The number is written into the row itself, so later draws from the same row keep it.
        if (Hero.IsInstanced && Hero.Instance.logDataRow && Cheat.Get("numOT3")) menu.numOT3 = Cheat.Get("numOT3", 0);
        var structure = ConfigsManager.Instance.GetRestConfig().menuDataStructure;
        // Null is no error here: the level has a number of customers or uses the order columns,
        // and one of the ways below takes over.
        if (row.IsModeTime && GenerateOrdersForLevelTime(menu, row, structure) is { } timed) return timed;
        if (menu.numOT3 >= -1) return GenerateFinalOrdersWithNumberOfOT3(menu, row, structure);

        var orders = GenerateOrders_OldCases(menu, structure);
        var made = orders.Count;
        if (made == 0) BroiloCheatManager.ShowErrMsgCanvas(BadTable);
        while (orders.Count < row.numCus)
        {
            // Models are picked among the first orders only, not among copies. Each copy is a new
            // list, so shuffling it leaves its model as it was. Four orders for 6 customers get
            // two copies.
            List<string> copy = [.. orders[Chance.Int(0, made)]];
            copy.ShuffleList();
            orders.Add(copy);
        }
        // Surplus orders go from the front: 8 made for 6 customers lose the first two. A numCus
        // below 1 sets no limit.
        if (row.numCus >= 1 && made > row.numCus) orders.RemoveRange(0, made - row.numCus);
        orders.ShuffleList();
        return orders;
    }

    /// <summary>Every place of the menu is ordered about as often as the others, however many dishes it has.</summary>
    public List<List<string>> GenerateOrders_Endless()
    {
        var items = ConfigsManager.Instance.GetRestConfig().menuDataStructure.items;
        if (items.Length == 0 || items.Any(item => item.serveNames.Length == 0)) BroiloCheatManager.ShowErrMsgCanvas(BadTable);
        // Places with 1, 2 and 4 dishes average 2.33, so the share is 3 and they put 3, 3 and 4
        // cards into the deck. The place with two dishes repeats its first one to fill its share.
        var share = (int)Math.Ceiling(items.Average(item => item.serveNames.Length));
        List<string> deck = [];
        foreach (var item in items)
            for (var k = 0; k < Math.Max(share, item.serveNames.Length); k++) deck.Add(item.serveNames[k % item.serveNames.Length]);

        var draw = new Draw(deck);
        List<List<string>> orders = [];
        // The setting counts dishes, not orders. The last order is not cut to fit, so 100 gives
        // between 100 and 102 dishes.
        for (var rest = ConfigsManager.Instance.Main._MinOrderNumberEndless; rest > 0;)
        {
            List<string> order = [];
            for (var size = Chance.Int(1, MaxDishes + 1); size > 0; size--) order.Add(draw.Next());
            rest -= order.Count;
            orders.Add(order);
        }
        return orders;
    }

    /// <summary>Levels against the clock have no number of customers: there are enough orders to go round. Null when the level is not of that kind.</summary>
    public List<List<string>>? GenerateOrdersForLevelTime(MenuDataRow menu, GameplayDataRow row, MenuDataStructure structure)
    {
        if (row.numCus >= 1 || menu.numOT3 <= -2) return null;
        var large = menu.numOT3;
        // A number drawn here may differ at the next call, so the flag is set only for a number
        // that the row fixes.
        if (large == -1) large = Chance.Int(0, 20);
        else NeedToKeepNumberOT3InLevelTime = true;

        var deck = GetListFoodsFromNumFoodsColumnOfMenuDB(menu, structure);
        if (deck.Count == 0 || large > OrdersOfLevelTime) BroiloCheatManager.ShowErrMsgCanvas(BadTable);
        var draw = new Draw(deck);
        List<List<string>> orders = [];
        for (var i = 0; i < OrdersOfLevelTime; i++) orders.Add(Chance.Int(0, 100) < 50 ? [draw.Next()] : [draw.Next(), draw.Next()]);
        for (var i = 0; i < large; i++) // about every fourth order, as long as there are so many
        {
            // Order i grows within its own group of four: i = 2 picks 8, 9 or 10. From i = 12 on
            // the place can lie past the fiftieth order, and the first one that still has room is
            // taken instead. Each round thus enlarges a different order, and up to 50 of them find
            // one.
            var at = Chance.Int(4 * i, 4 * i + 3);
            if (at >= OrdersOfLevelTime) at = orders.FindIndex(order => order.Count < MaxDishes);
            while (orders[at].Count < MaxDishes) orders[at].Add(draw.Next());
        }
        return orders;
    }

    /// <summary>Spreads exactly the dishes of the row over its customers.</summary>
    public List<List<string>> GenerateFinalOrdersWithNumberOfOT3(MenuDataRow menu, GameplayDataRow row, MenuDataStructure structure)
    {
        var foods = GetListFoodsFromNumFoodsColumnOfMenuDB(menu, structure);
        foods.Shuffle();
        ValidateDB_OT3(foods.Count, row.numCus, menu.numOT3);
        var orders = GenerateNullOrdersWithNumberOfOT3(foods.Count, row.numCus, menu.numOT3);
        if (orders == null)
            BroiloCheatManager.ShowErrMsgCanvas("OT3 is invalid!\nDetail: GenerateFinalOrdersWithNumberOfOT3 failed. "
                + $"Total food ={foods.Count}, Total cus = {row.numCus}, OT3 = {menu.numOT3}");
        var next = 0;
        // The empty orders have exactly as much room as there are foods, so the running index uses
        // each dish once. The query must be run just once, as it is by building the list here; a
        // second pass would push the index past the end.
        List<List<string>> filled = [.. orders.Select(order => order.ConvertAll(_ => foods[next++]))];
        filled.Shuffle();
        return filled;
    }

    /// <summary>Orders with room for the foods and nothing in them yet, the small ones first; null when there is no such set.</summary>
    public List<List<string?>>? GenerateNullOrdersWithNumberOfOT3(int totalFood, int totalCus, int numOT3)
    {
        if (GetNumberOfBubbleByTypes(totalFood, totalCus, numOT3) is not { } counts) return null;
        // The counts hold one number for each size, so their length and MaxDishes must change
        // together.
        List<List<string?>> orders = [];
        for (var size = 1; size <= MaxDishes; size++)
            for (var i = 0; i < counts[size - 1]; i++) orders.Add([.. new string?[size]]);
        return orders;
    }

    /// <summary>How many orders have one, two and three dishes; null when the numbers do not work out.</summary>
    /// <param name="numOT3">Those of three; -1: any number that works.</param>
    public int[]? GetNumberOfBubbleByTypes(int totalFood, int totalCus, int numOT3)
    {
        if (numOT3 >= 0) return GetNumberOfBubbleByTypesWithCore(totalFood, totalCus, numOT3);
        // For 10 foods and 5 customers, 0, 1 or 2 large orders work, giving the counts 0-5-0,
        // 1-3-1 and 2-1-2. One of these sets is drawn.
        List<int[]> possible = [];
        for (var large = 0; large <= totalCus; large++)
            if (GetNumberOfBubbleByTypesWithCore(totalFood, totalCus, large) is { } counts) possible.Add(counts);
        return possible.Count == 0 ? null : possible[Chance.Int(0, possible.Count)];
    }

    public int[]? GetNumberOfBubbleByTypesWithCore(int totalFood, int totalCus, int numOT3)
    {
        if (totalFood < 3 * numOT3) return null;
        // Giving every customer one dish leaves totalFood - totalCus; each large order takes two
        // more of these and each order of two takes one. With 10 foods, 6 customers and 1 large
        // order that makes 2 twos and 3 ones: 3 + 4 + 3 = 10.
        var twos = totalFood - totalCus - 2 * numOT3;
        // A negative number means too few foods for the large orders, and one above totalCus -
        // numOT3 would leave a negative number of ones.
        return twos < 0 || twos > totalCus - numOT3 ? null : [totalCus - numOT3 - twos, twos, numOT3];
    }

    /// <summary>Every dish as often as the food columns say.</summary>
    public List<string> GetListFoodsFromNumFoodsColumnOfMenuDB(MenuDataRow menu, MenuDataStructure structure) =>
        [.. PoolsOf(menu, structure).SelectMany(pool => pool.Foods)];

    static IEnumerable<(string Id, List<string> Foods)> PoolsOf(MenuDataRow menu, MenuDataStructure structure)
    {
        for (var i = 0; i < menu.itemsDatas.Length; i++)
        {
            // Columns and menu match by position: column i is place i, and number j in it is dish
            // j. The numbers 2, 0, 1 give the first dish twice and the third once.
            var columns = menu.itemsDatas[i].items;
            var item = structure.items.Get(i);
            List<string> foods = [];
            for (var j = 0; j < columns.Count; j++)
            {
                if (columns[j] <= 0) continue;
                var dish = item?.serveNames.Get(j);
                if (dish == null) BroiloCheatManager.ShowErrMsgCanvas(BadTable);
                foods.AddRange(Enumerable.Repeat(dish, columns[j]));
            }
            if (item != null) yield return (item.id, foods);
        }
    }

    /// <summary>Tells the author of a level why its numbers cannot work.</summary>
    public void ValidateDB_OT3(int totalFood, int totalCus, int numOT3)
    {
        // Rows that go by the order columns have no such number to check.
        if (numOT3 <= -2) return;
        var (small, others) = (totalFood - 3 * numOT3, totalCus - numOT3); // without the orders of three
        // The first fault that fits is the one shown, so the order matters: -1 is dealt with
        // before the tests that use small and others, which mean nothing without a real number of
        // large orders.
        var fault = totalFood < totalCus ? "NumDish < NumCus (Too many cus. Missing Food)"
            : numOT3 == 0 && totalFood > 2 * totalCus ? "OT2 is failed. OT2 is lesser than 0"
            : numOT3 == -1 ? totalFood > 3 * totalCus ? "numFood > 3*numCus (Too many foods. Missing cus.)" : null
            : small < 0 ? "numFood < 3*numOT3 (Missing food for OT3)"
            : others < 0 ? "numCus < numOT3 (Missing cus for OT3)"
            : numOT3 > (totalFood - totalCus) / 2 ? "OT1 is failed → OT1 is lesser than 0"
            : small < others ? "Too many cus. Missing Food."
            : small > 3 * others ? "Too many foods. Missing cus."
            : null;
        if (fault != null) BroiloCheatManager.ShowErrMsgCanvas($"[Food ={totalFood}, Cus = {totalCus}, OT3 = {numOT3}]\n=> {fault}");
    }

    /// <summary>Makes as many orders of each kind as the order columns say, and fills them from the food columns.</summary>
    public List<List<string>> GenerateOrders_OldCases(MenuDataRow menu, MenuDataStructure structure)
    {
        if ((DebugGo.IsInstanced || BroiloCheatManager.IsInstanced) && menu.GetMeaningfulErrorMsg(structure) is { Length: > 0 } fault)
            BroiloCheatManager.ShowErrMsgCanvas(fault);
        var logs = Hero.IsInstanced && Hero.Instance.logGenerateOrdersDetail;
        if (logs) StageLog.Info("Step: List all foods (by numfood colums).");
        Dictionary<string, Queue<string>> pools = [];
        foreach (var (id, foods) in PoolsOf(menu, structure))
        {
            foods.ShuffleList();
            // Places that share an id do not add up; the later pool replaces the earlier one.
            pools[id] = new(foods);
            if (logs) StageLog.Info($"{id}: {string.Join(", ", foods)}");
        }
        if (logs) StageLog.Info("Step: Fill to bubbles (by order colums).");
        List<List<string>> orders = [];
        for (var kind = 0; kind < menu.idsListDatas.Length; kind++)
        {
            // The column says how many orders of this kind to make. A 3 for a kind with two ids
            // makes three orders and takes three dishes from each of the two pools.
            for (var i = 0; i < menu.idsListDatas[kind]; i++)
            {
                List<string> order = [];
                foreach (var id in structure.idsList.Get(kind)?.items ?? [])
                {
                    // An id without a pool falls back to its default dish, while a pool that has
                    // run dry is reported, because the food and order columns then disagree.
                    if (!pools.TryGetValue(id, out var pool)) order.Add(structure.GetDefaultName(id));
                    else if (pool.TryDequeue(out var dish)) order.Add(dish);
                    else BroiloCheatManager.ShowErrMsgCanvas($"{BadTable}\n{menu.GetMeaningfulErrorMsg(structure)}");
                }
                if (order.Count == 0) BroiloCheatManager.ShowErrMsgCanvas(BadTable);
                order.ShuffleList();
                if (logs) StageLog.Info($"bubble ID: {kind} | {string.Join(", ", order)}");
                orders.Add(order);
            }
        }
        return orders;
    }

    /// <summary>Takes cards off a deck, which is shuffled whenever it begins anew.</summary>
    sealed class Draw(List<string> deck)
    {
        /// <summary>
        /// Starting at the end makes the first call shuffle.
        /// </summary>
        int at = deck.Count;

        /// <summary>
        /// Deals each card once before any comes again. The caller's own list is shuffled in place,
        /// and it must not be empty, or the index below throws.
        /// </summary>
        public string Next()
        {
            if (at == deck.Count)
            {
                deck.ShuffleList();
                at = 0;
            }
            return deck[at++];
        }
    }
}
