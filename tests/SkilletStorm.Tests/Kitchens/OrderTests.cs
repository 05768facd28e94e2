/*
 * Checks how a level's menu row is turned into customers' orders, for levels with a set number of
 * customers, levels against the clock and endless runs. Generate sets up the level's goal first
 * and then asks GameplayDataManager for the orders, since the same row gives different orders
 * under different goals. The constructor registers the menu and the endless minimum for restaurant
 * 1. Orders are drawn by chance, so the tests compare counts, sizes and sorted dishes; one test
 * fixes the seed to compare exact orders.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Kitchens;

/// <summary>A menu of burgers (two kinds), juice and chips; orders of a burger, of a juice, of both, and of all three.</summary>
public sealed class OrderTests : IDisposable
{
    /// <summary>
    /// The order columns of a row follow idsList by position, so changing the sequence here changes
    /// what the numbers in the tests mean. Chips occur only in the order of three.
    /// </summary>
    static readonly MenuDataStructure menu = new()
    {
        items = [new() { id = "burger", serveNames = ["Burger", "BurgerL"] }, new() { id = "juice", serveNames = ["Juice"] },
            new() { id = "chips", serveNames = ["Chips"] }],
        idsList = [new() { items = ["burger"] }, new() { items = ["juice"] }, new() { items = ["burger", "juice"] },
            new() { items = ["burger", "juice", "chips"] }],
    };
    readonly GameStage game = new();

    /// <summary>
    /// The GameStage field is initialised before this body runs, so the stage exists when the
    /// configuration is set.
    /// </summary>
    public OrderTests() => ConfigsManager.Instance.Set(new() { _MinOrderNumberEndless = 10 }, 1, new() { menuDataStructure = menu });

    static GameplayDataManager Data => GameplayDataManager.Instance;

    /// <summary>
    /// Builds one menu row: dishes to sell per kind, then how many orders to make of each idsList
    /// entry. Chips get no number, as the row has only burgers and juice.
    /// </summary>
    static MenuDataRow Row(int burgers, int burgersL, int juices, int numOT3, params int[] orders) =>
        new() { itemsDatas = [new() { items = [burgers, burgersL] }, new() { items = [juices] }], idsListDatas = orders, numOT3 = numOT3 };

    static List<List<string>> Generate(MenuDataRow row, GameplayDataRow goal)
    {
        Data.OnSetupLevel(customRow: goal);
        return Data.GenerateOrders(row);
    }

    /// <summary>
    /// Counts the orders of one, two and three dishes: "3 2 1" is 3 + 4 + 3 = 10 dishes for 6
    /// customers.
    /// </summary>
    static string Sizes(List<List<string>> orders) => string.Join(" ", Enumerable.Range(1, 3).Select(size => orders.Count(order => order.Count == size)));

    /// <summary>
    /// The counts must add up to the customers and, weighted by 1, 2 and 3, to the dishes: "1 3 1"
    /// is 5 customers and 1 + 6 + 3 = 10 dishes. Null means no split exists: three orders of three
    /// use up all 9 dishes and leave two customers with nothing.
    /// </summary>
    [Theory]
    [InlineData(10, 5, 0, "0 5 0")]
    [InlineData(10, 5, 1, "1 3 1")]
    [InlineData(5, 5, -1, "5 0 0")]
    [InlineData(15, 5, -1, "0 0 5")]
    [InlineData(4, 5, 0, null)]
    [InlineData(9, 5, 3, null)]
    public void Dishes_are_spread_over_customers(int foods, int customers, int threes, string? counts) =>
        Assert.Equal(counts, Data.GetNumberOfBubbleByTypes(foods, customers, threes) is { } found ? string.Join(" ", found) : null);

    /// <summary>
    /// Each row breaks a different limit. For example, 11 dishes are too many for 5 customers when
    /// no order may have three, and with one order of three the most is 3 + 4 * 2 = 11, so 16 fail.
    /// </summary>
    [Theory]
    [InlineData(4, 5, -1, "Too many cus. Missing Food")]
    [InlineData(11, 5, 0, "OT2 is failed")]
    [InlineData(16, 5, -1, "Too many foods")]
    [InlineData(8, 5, 3, "Missing food for OT3")]
    [InlineData(9, 2, 3, "Missing cus for OT3")]
    [InlineData(9, 5, 3, "OT1 is failed")]
    [InlineData(16, 5, 1, "Too many foods. Missing cus.")]
    public void Numbers_that_cannot_work_are_told(int foods, int customers, int threes, string fault)
    {
        var told = Assert.ThrowsAny<Exception>(() => Data.ValidateDB_OT3(foods, customers, threes));
        Assert.Contains($"[Food ={foods}, Cus = {customers}, OT3 = {threes}]\n=> ", told.Message);
        Assert.Contains(fault, told.Message);
    }

    [Fact]
    public void Every_dish_of_the_row_is_ordered_once()
    {
        // 10 dishes for 6 customers with one order of three leave 7 dishes for 5 customers, hence
        // two orders of two and three of one.
        var orders = Generate(Row(3, 2, 5, numOT3: 1), new() { isFinish = 1, numCus = 6 });
        Assert.Equal("3 2 1", Sizes(orders));
        Assert.Equal("Burger Burger Burger BurgerL BurgerL Juice Juice Juice Juice Juice", string.Join(" ", orders.SelectMany(order => order).Order()));
    }

    [Theory]
    [InlineData(0, 6)]
    [InlineData(9, 9)]
    [InlineData(4, 4)]
    public void Order_columns_make_the_orders_and_the_customers_their_number(int customers, int expected)
    {
        // Two burgers, a juice, two of both and one with chips, which have no column of their own.
        var orders = Generate(Row(3, 2, 4, numOT3: -2, 2, 1, 2, 1), new() { isFinish = 1, numCus = customers });
        // The columns 2, 1, 2, 1 make six orders. With 0 customers that number stands, 9 adds
        // orders and 4 drops some, so the sizes are certain only for 0.
        Assert.Equal(expected, orders.Count);
        if (customers == 0) Assert.Equal("3 2 1", Sizes(orders));
        Assert.All(orders.Where(order => order.Count == 3), order => Assert.Contains("Chips", order));
    }

    [Fact]
    public void A_level_against_the_clock_never_runs_out_of_orders()
    {
        var orders = Generate(Row(3, 2, 4, numOT3: 20), new() { isFinish = 2, timeLevel = 60 });
        Assert.Equal(50, orders.Count);
        Assert.Equal(20, orders.Count(order => order.Count == 3));
        Assert.True(Data.NeedToKeepNumberOT3InLevelTime);
        // Setting up a level without a clock must clear the flag left by the timed one.
        Data.OnSetupLevel(customRow: new() { isFinish = 1 });
        Assert.False(Data.NeedToKeepNumberOT3InLevelTime);
    }

    [Fact]
    public void An_endless_run_orders_the_whole_menu()
    {
        GameplayManager.IsEndless = true;
        // The minimum is 10 dishes, and an order of three that is added at 9 ends at 12.
        for (var i = 0; i < 50; i++) Assert.InRange(Data.GenerateOrders().Sum(order => order.Count), 10, 12);
        Assert.Equal(["Burger", "BurgerL", "Chips", "Juice"],
            Data.GenerateOrders().Concat(Data.GenerateOrders()).SelectMany(order => order).Distinct().Order());
    }

    [Fact]
    public void The_same_seed_gives_the_same_orders()
    {
        var row = Row(3, 2, 4, numOT3: -2, 2, 1, 2, 1);
        // Seeds right before generating, so that nothing else draws in between. With 20 customers
        // and columns for six orders, most of the orders are extra ones.
        string Draw(int seed)
        {
            Chance.Seed(seed);
            return string.Join(", ", Generate(row, new() { isFinish = 1, numCus = 20 }).Select(order => string.Join("+", order)));
        }
        Assert.Equal(Draw(7), Draw(7));
        Assert.NotEqual(Draw(7), Draw(8));
    }

    /// <summary>
    /// In turn: five burgers ordered where the row has one, a row with no dishes or columns, a
    /// timed level with orders of three but no dishes, and 51 orders of three where a timed level
    /// above gets 50 orders in all.
    /// </summary>
    public static TheoryData<MenuDataRow, GameplayDataRow, string> BadLevels => new()
    {
        { Row(1, 0, 9, -2, 5, 1), new() { isFinish = 1 }, "The sum of F1, F2 is 1 but total burger in NumOrder is 5" },
        { Row(0, 0, 0, -2), new() { isFinish = 1 }, "configed incorrectly" },
        { Row(0, 0, 0, 2), new() { isFinish = 2, timeLevel = 60 }, "configed incorrectly" },
        { Row(9, 9, 9, 51), new() { isFinish = 2, timeLevel = 60 }, "configed incorrectly" },
    };

    [Theory]
    [MemberData(nameof(BadLevels))]
    public void A_level_that_no_order_can_fill_says_so(MenuDataRow row, GameplayDataRow goal, string fault) =>
        Assert.Contains(fault, Assert.Throws<InvalidDataException>(() => Generate(row, goal)).Message);

    public void Dispose() => game.Dispose();
}
