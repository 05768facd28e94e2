/*
 * Builds a level from the game's own managers and a small made-up menu, so that customers can be
 * tested without cooking. The constructor has a fixed order: managers first, then prices and
 * dishes, then the customers, whose loading it waits for, and last the rules and the start.
 * Afterwards a test reads Open, hands over dishes with Serve and lets time pass with Wait. The
 * managers and the prescribed orders are static, so two of these at once would disturb each other.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Kitchens;

namespace SkilletStorm.Tests.Play;

/// <summary>A level with its real customers, bubbles and HUD, but without a kitchen: the test hands over the dishes.</summary>
sealed class TestGuests : IDisposable
{
    /// <summary>
    /// Sets the limit for the guests parameter: a sixth would reach beyond the array.
    /// </summary>
    static readonly string[] cast = ["Ada", "Bo", "Cleo", "Dario", "Edda"];
    static readonly string[] dishes = ["Burger", "Soda", "Fries"]; // 10 coins each
    readonly GameStage game = new();

    /// <param name="code">The rules, as level tables name them.</param>
    /// <param name="orders">One for each customer: "Burger Soda".</param>
    /// <param name="guests">How many characters the restaurant has.</param>
    public TestGuests(int code, int seats, GameplayDataRow row, string[] orders, int guests = 5)
    {
        // Node.Add takes its component as a type argument, so a list of types needs reflection.
        // Each component gets a node with the name of its type.
        foreach (var line in new[] { typeof(MonoManager), typeof(AssetBundleLoader), typeof(AudioManager), typeof(GeneralResourcesManager),
            typeof(GameplayManager), typeof(CustomersManager), typeof(UIManager) })
            typeof(Node).GetMethod(nameof(Node.Add))!.MakeGenericMethod(line).Invoke(new Node(line.Name), null);
        var place = new Node("Place").Add<GameplayHierachyManager>();
        place.restGo = place.Node;
        place.screenScalerRectTransform = new("Screen Scaler", place.Node);

        ConfigsManager.Instance.LoadWholeConfig();
        // The one upgrade, "Food", costs 10 per dish, and every dish below refers to it by that
        // name. The coins are worked out after both tables are in place.
        GameConfigManager.Instance.tableUpgrade.Set(1, new() { datas = [new() { id = 1, configName = "Food", level = 1, foodPrice = 10 }] });
        ConfigsManager.Instance.Set(ConfigsManager.Instance.Main, 1, new()
        {
            serveItemIngredients =
                [.. dishes.Select(dish => new ServeItemIngredients { serveItemName = dish, upgradeNames = [new() { upgradeName = "Food" }] })],
        });
        RestaurantUpgradeManager.Instance.UpdateCoinOfServeItemList();
        GeneralResourcesManager.Instance.Load();
        var file = new CustomerItemDataInRest { validPositionCount = seats, useNewPos = 1 };
        // Puts the characters 400 apart: -600, -200, 200, 600 and 1000.
        for (var i = 0; i < guests; i++) file.customerItemDataList_s.Add(new() { name = cast[i], transform = TestKitchen.At(400 * i - 600, -100, 330, 576) });
        var loaded = false;
        // Missing data leaves loaded false, so the wait below runs into its limit instead of going
        // on without customers.
        Guests.LoadCustomers(1, file, data => loaded = data != null);
        Stage.Until(() => loaded, 5, "loaded");
        var restaurant = new Node("Restaurant", place.screenScalerRectTransform);
        Guests.SetupCustomers(1, new("Customers", restaurant));

        row.isFinish = code;
        // Zero counts as not given, so a test cannot ask for a real zero in these fields.
        if (row.timeBar == 0) row.timeBar = 100;
        if (row.timeCusWait == 0) row.timeCusWait = 20;
        if (row.timeInit <= 0) row.timeInit = 1;
        if (row.winScore == 0) row.winScore = 1000;
        // Split at single spaces: "Burger Soda" is one customer with two dishes. Set before the
        // customers are set up.
        TutorialManager.OverrideOrders = [.. orders.Select(order => order.Split(' ').ToList())];
        GameplayDataManager.Instance.OnSetupLevel(true, row);
        Loop.ResetStatusVariables(true);
        OrderFoodPanel.OnSetupLevel();
        Guests.OnSetupLevel();
        Loop.UI.OnSetupLevel();
        GameplayManager.LevelStarted = true;
        GameplayManager.IsPausedOrStoppedAllMotions = BOOL_EXTRA.FALSE;
        Guests.FireAll(false, false);
    }

    public static GameplayManager Loop => GameplayManager.Instance;
    public static CustomersManager Guests => CustomersManager.Instance;
    public TestStage Stage => game.Stage;
    public void Wait(double seconds) => Stage.Advance(seconds);

    /// <summary>Those with an open bubble, the least patient first.</summary>
    public static List<OrderFoodPanel> Open => [.. Guests.CurrentSortedTimeBarActiveBubbles()];

    /// <summary>
    /// FindPanel looks for the bubble and the slot, and the callback completes that slot. Without a
    /// panel it does nothing.
    /// </summary>
    public static bool Serve(string dish) => Guests.FindPanel(dish, (panel, slot) => panel?.SetCompleteItem(slot, dish, true, false, true));

    /// <summary>
    /// The orders are static and would otherwise reach into the next test.
    /// </summary>
    public void Dispose()
    {
        TutorialManager.OverrideOrders = null;
        game.Dispose();
    }
}
