using System.Text;
using GlobalHearthkits;
using Hearthkit;

namespace Gameplay;

// What the customers of a level want, in the order in which they come.
public sealed partial class CustomersManager
{
    const int FitAttempts = 100;

    public static List<List<string>> foodsInOrders = [];

    /// <summary>Wishes of customers who left come back after another chance, behind all others.</summary>
    static readonly List<List<string>> orders_miss = [], orders_miss_cache = [];
    static int nextOrderIndex;

    /// <summary>For developers.</summary>
    public string OrdersLog { get; private set; } = "";

    public int TotalOrdersCount => foodsInOrders.Count + orders_miss.Count;

    /// <summary>Orders for which nobody has come yet.</summary>
    public int RemainOrdersCount => TotalOrdersCount - nextOrderIndex;

    /// <summary>Customers who are still to be served, here or on their way.</summary>
    public int RemainCustomersCount => TotalOrdersCount - customersServedDoneCount;

    public List<List<string>> GetOrders()
    {
        List<List<string>>? orders;
        if (TutorialManager.OverrideOrders is not { } wanted) orders = GameplayDataManager.Instance.GenerateOrders();
        else if (!TutorialManager.MustStartWithThisOverrideOrders) orders = wanted.ConvertAll(order => order.ToList()); // orders change while they are served
        else
        {
            orders = null;
            List<string>? compared = null;
            for (var i = 0; i < FitAttempts && orders == null; i++) orders = CalculateOrdersWhenUseMustStartOrders(out compared);
            if (orders == null)
                throw ExceptionMan.GetException($"(Tut - Override orders) After {FitAttempts} times, "
                    + $"not found order: [{string.Join(" | ", compared!.Order())}] in current menu DB. "
                    + $"Current menu: \n\n{LogOrders(GameplayDataManager.Instance.GenerateOrders(), false)}\n\n");
        }
        OrdersLog = LogOrders(orders, false);
        CheckGoal(orders);
        return orders;
    }

    /// <summary>They may play half of the level, or with one dish.</summary>
    void AdjustForDevelopers(List<List<string>> orders)
    {
        if (CheatManager.IsActive(CHEAT_TAG.HALF_CUSTOMERS) && orders.Count > 1) orders.RemoveRange(0, orders.Count / 2);
        if (!Hero.IsInstanced) return;
        if (Hero.Instance.overrideOrder is { Length: > 0 } dish)
            foreach (var order in orders) System.Runtime.InteropServices.CollectionsMarshal.AsSpan(order).Fill(dish);
        if (Hero.Instance.logOrders) LogOrders(orders, true);
    }

    /// <summary>Testers are told of a level that cannot be won.</summary>
    static void CheckGoal(List<List<string>> orders)
    {
        if (!BroiloCheatManager.IsInstanced || GameplayDataManager.Instance.CurrentGameplayDataRow is not { IsModeDish: true, IsModeTime: false } row) return;
        var dishes = orders.Sum(order => order.Count);
        if (dishes < row.winScore)
            BroiloCheatManager.ShowErrMsgCanvas($"This is a Dish level (goal is {row.winScore}) but total dishes created by DB are only {dishes}!");
    }

    /// <summary>The level's own orders, arranged so that they begin with those of the tutorial. Null when one of these is not among them.</summary>
    /// <param name="compared">The one that was looked for last.</param>
    public List<List<string>>? CalculateOrdersWhenUseMustStartOrders(out List<string>? compared)
    {
        var orders = GameplayDataManager.Instance.GenerateOrders();
        var wanted = TutorialManager.OverrideOrders!;
        compared = null;
        for (var i = 0; i < wanted.Count; i++)
        {
            compared = wanted[i];
            var dishes = compared.Order().ToList();
            var found = i < orders.Count ? orders.FindIndex(i, order => order.Order().SequenceEqual(dishes)) : -1;
            if (found < 0) return null;
            (orders[i], orders[found]) = (orders[found], orders[i]);
        }
        return orders;
    }

    /// <summary>Null when all have been handed out. Against the clock they begin anew instead, without the large ones if those were counted.</summary>
    public List<string>? GetNextOrder()
    {
        if (nextOrderIndex < foodsInOrders.Count) return foodsInOrders[nextOrderIndex];
        if (nextOrderIndex < TotalOrdersCount) return orders_miss[nextOrderIndex - foodsInOrders.Count];
        if (foodsInOrders.Count == 0 || !GameplayManager.Instance.IsMode(MODE_GAMEPLAY.TIME)) return null;
        foodsInOrders.Shuffle();
        nextOrderIndex = 0;
        if (GameplayDataManager.Instance.NeedToKeepNumberOT3InLevelTime)
            foreach (var order in foodsInOrders)
                if (order.Count == 3) order.RemoveAt(2);
        return foodsInOrders[0];
    }

    /// <summary>What those who are here or on their way still want.</summary>
    public IEnumerable<List<string>> WaitingOrders()
    {
        for (var i = 0; i < customers_s.Count; i++)
            if (At(i) is { Go.Active: true, Panel: var panel } && panel.GetListOrder() is { Count: > 0 } order) yield return order;
    }

    /// <param name="comeBack">With those who left, as after another chance.</param>
    public IEnumerable<List<string>> ComingOrders(bool comeBack) => foodsInOrders.Concat(comeBack ? orders_miss_cache : orders_miss).Skip(nextOrderIndex);

    /// <summary>How many come in some seconds.</summary>
    public int ArrivalsIn(int seconds) => (int)(seconds / shoppingCallInterval.Interval);

    /// <summary>Keeps what a customer still wanted.</summary>
    public void CacheOrderMiss(List<string>? order)
    {
        if (order is { Count: > 0 }) orders_miss_cache.Add(order);
    }

    public void AddOrderMissQueue()
    {
        orders_miss.Clear();
        orders_miss.AddRange(orders_miss_cache);
    }

    public void ClearListOrdersMiss()
    {
        orders_miss.Clear();
        orders_miss_cache.Clear();
    }

    public void GainOrdersInEndless() => foodsInOrders.AddRange(GetOrders());

    /// <summary>The dishes of the level, each once; null without orders.</summary>
    public List<string>? GetAllKindOfFoods() => foodsInOrders.Count == 0 ? null : [.. foodsInOrders.SelectMany(order => order).Distinct()];

    public string LogOrders(List<List<string>> orders, bool print)
    {
        int one = orders.Count(order => order.Count == 1), two = orders.Count(order => order.Count == 2);
        var text = new StringBuilder($"Rest: {GameplayManager.CurrentRestaurant}, Level: {GameplayManager.CurrentLevel}, Class: {GameplayManager.CurrentClass}\n"
            + $"Number Customers: {orders.Count}\nTotal OT1 = {one}. Total OT2 = {two}. Total OT3 = {orders.Count - one - two}.\n\n");
        for (var i = 0; i < orders.Count; i++) text.Append($"Cus {i:00}: {string.Join(" | ", orders[i].Select(dish => dish ?? "null"))}\n");
        if (print) StageLog.Info(text);
        return text.ToString();
    }
}
