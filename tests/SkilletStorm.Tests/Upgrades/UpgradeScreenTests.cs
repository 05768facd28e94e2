using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Upgrades;

/// <summary>Real taps on the upgrades of the first restaurant, opened from the map.</summary>
public sealed class UpgradeScreenTests : IDisposable
{
    const int Buns = 1, Fryer = 7;
    readonly GameStage game = GameStage.WithScreens();

    public UpgradeScreenTests()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        foreach (var lesson in new[] { "tut_upgrade2", "delivery1" }) GameStage.Data.tutorial.SetInt(lesson, 1);
        DailyBonusManager.Claim();
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    static DataRestaurant Rest => GameStage.Player.GetDataRes(1);
    static DataCurrency Purse => GameStage.Data.currency;

    static UpgradeData Row(int item, int level) => GameConfigManager.Instance.tableUpgrade.GetUpgradeDataById(1, item, level)!;

    /// <summary>The level that counts in the kitchen.</summary>
    static int InKitchen(int item) => GameStage.Player.GetUpgradeDataByConfigName(1, Row(item, 1).configName);

    UIUpgrade Open(int won, int coins, int gems)
    {
        GameStage.Player.SetRestaurantLevels(1, won);
        Rest.Coins = coins;
        Purse.SetGem(gems);
        for (var item = 1; item <= 10; item++) Rest.dataUpgrade.SetData(new(item, 1, 1)); // all out of their boxes
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        Stage.Tap(WorldMapUIController.Instance!.btnUpgrade!.Node);
        Stage.Advance(1);
        return UIUpgrade.Instance!;
    }

    T Popup<T>(string name) where T : UIPopWindows
    {
        T? popup = null;
        Stage.Until(() => (popup = PopupManager.Instance.GetActivePopup<T>("Prefabs/UI/Map/Upgrade/" + name)) != null, 5, name);
        return popup!;
    }

    Node Button(UIPopWindows popup, string name)
    {
        List<Button> buttons = [];
        Stage.Until(() =>
        {
            buttons.Clear();
            popup.Node.AllBelow(buttons);
            return buttons.Exists(button => button.Node.Name == name);
        }, 5, name);
        return buttons.Find(button => button.Node.Name == name)!.Node;
    }

    [Fact]
    public void A_quick_double_tap_buys_one_level_and_the_kitchen_has_it()
    {
        var screen = Open(3, 1000, 5);
        var button = screen.FindCard(Buns)!.btnUpgrade!.Node;
        Stage.Tap(button);
        Stage.Tap(button);
        Stage.Advance(4);
        Assert.Equal((2, 1000 - Row(Buns, 2).costCoin, 5, 2), (Rest.dataUpgrade.GetUpgradeData(Buns).lvl, Rest.Coins, Purse.Gems, InKitchen(Buns)));
        Assert.Equal(Row(Buns, 3), screen.FindCard(Buns)!.upgradeData);
        Stage.Tap(button);
        Assert.Equal(3, InKitchen(Buns));
    }

    [Fact]
    public void The_chef_leads_a_newcomer_to_the_first_upgrade()
    {
        GameStage.Data.tutorial.SetInt("tut_upgrade2", 0);
        GameStage.Player.SetRestaurantLevels(1, 3);
        Rest.Coins = 200;
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Until(TutorialManager.IsBubbleActive, 10, "shown the way");
        Stage.Advance(1);
        Stage.Tap(new Vector2(300, 300)); // nothing else can be pressed
        Assert.Null(UIUpgrade.Instance);
        Stage.Tap(WorldMapUIController.Instance!.btnUpgrade!.Node);
        Stage.Advance(3);
        Stage.Tap(UIUpgrade.Instance!.FindCard(Buns)!.btnUpgrade!.Node);
        Stage.Advance(1);
        Assert.Equal((2, 200 - Row(Buns, 2).costCoin, 1), (InKitchen(Buns), Rest.Coins, GameStage.Data.tutorial.GetInt("tut_upgrade2")));
        Assert.False(TutorialManager.IsBubbleActive() || UIFocusHelper.IsActiveFocus());
    }

    [Fact]
    public void The_first_loss_in_a_later_restaurant_opens_its_upgrades_on_the_map()
    {
        GameStage.Player.SetRestaurantLevels(1, APIItemMapSupport.GetMaxLevelRestaurant(1));
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        GameStage.Player.SetRestaurantLevels(2, 2);
        DataUtils.SetInt("latest_played_restaurant", 2);
        GameplayManager.CurrentRestaurant = GameplayManager.LastPlayRestaurant = 2;
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Until(() => UIUpgrade.Instance != null, 10, "offered");
        Assert.Equal(2, UIUpgrade.Instance!.mapId);
        Stage.Advance(1);
        Stage.Tap(UIUpgrade.Instance.btnClose!.Node);
        Stage.Advance(3);
        Assert.Null(UIUpgrade.Instance); // once is enough
    }

    /// <summary>The other look of the same shop.</summary>
    [Fact]
    public void The_screen_with_tabs_sells_the_selected_item_once()
    {
        var args = Open(3, 1000, 5).upgradeArgs;
        UIUpgrade.Instance!.OnClickBtnClose();
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIUpgradeTabs", args: args);
        Stage.Advance(1);
        var screen = UpgradeController.Instance!;
        screen.AutoSelectItem(Buns, true);
        Stage.Step();
        var button = TestStage.Middle(Button(screen, "btnUpgrade"));
        Stage.Tap(button);
        Stage.Tap(button);
        Assert.Equal((2, 1000 - Row(Buns, 2).costCoin), (InKitchen(Buns), Rest.Coins));
        Stage.Advance(1);
        Stage.Tap(button);
        Assert.Equal((3, 1000 - Row(Buns, 2).costCoin - Row(Buns, 3).costCoin), (InKitchen(Buns), Rest.Coins));
        Stage.Advance(1);
        Stage.Tap(button); // there is no fourth
        Assert.Equal(3, InKitchen(Buns));
    }

    /// <summary>With both prices, both are paid or neither.</summary>
    [Theory]
    [InlineData(50, 5, 50, 5, false)]
    [InlineData(100, 2, 100, 2, false)]
    [InlineData(100, 5, 0, 2, true)]
    public void A_decoration_is_bought_once(int coins, int gems, int coinsLeft, int gemsLeft, bool isBought)
    {
        (Rest.Coins, Purse.Gems) = (coins, gems);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIDecorate", popup =>
            ((DecorateController)popup!).Fill([new() { id = 4, level = 1, costCoin = 100, costGem = 3 }, new() { id = 4, level = 2, row = 1 }]));
        Stage.Advance(1);
        var buy = TestStage.Middle(Button(PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/Upgrade/UIDecorate")!, "btnBuy"));
        Stage.Tap(buy);
        Stage.Tap(buy);
        Assert.Equal((coinsLeft, gemsLeft, isBought ? 1 : 0), (Rest.Coins, Purse.Gems, Rest.dataDecorate.GetDecorateData(4).datas?.Count ?? 0));
    }

    [Fact]
    public void Gems_make_up_for_missing_coins_once_the_player_agrees()
    {
        var price = Row(Buns, 2).costCoin;
        var screen = Open(3, price - 30, 1);
        Stage.Tap(screen.FindCard(Buns)!.btnUpgrade!.Node);
        var question = Popup<UpgradeConvertController>("UIUpgradeConvert");
        Stage.Advance(1);
        Assert.Equal((price - 30, 1, 1), (Rest.Coins, Purse.Gems, InKitchen(Buns)));
        var yes = TestStage.Middle(Button(question, "btnUpgrade"));
        Stage.Tap(yes);
        Stage.Tap(yes);
        Assert.Equal((0, 0, 2), (Rest.Coins, Purse.Gems, InKitchen(Buns)));
    }

    /// <summary>With gems it arrives at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_delivered_level_cooks_only_after_it_was_taken(bool isHurried)
    {
        var screen = Open(9, 1000, 50);
        var card = screen.FindCard(Fryer)!;
        Stage.Tap(card.btnUpgrade!.Node);
        Stage.Advance(4);
        Assert.Equal((UPGRADE_STATE.COUNT_DOWN, 1, 2), (card.currentItemState, InKitchen(Fryer), Rest.dataUpgrade.GetUpgradeData(Fryer).lvl));
        Assert.Null(PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/Upgrade/UIUpgradeDeliver"));
        if (isHurried) Stage.Tap(card.btnSpeedUp!.Node);
        else Stage.Advance(Row(Fryer, 2).waittingTime);
        Assert.Equal(isHurried ? 50 - UIUpgradeItem.CalculateDeliveryCost(20) : 50, Purse.Gems);
        var gift = Popup<UpgradeDeliverController>("UIUpgradeDeliver");
        Stage.Tap(Button(gift, "btnOk"));
        Stage.Advance(3);
        Assert.Equal((UPGRADE_STATE.AVAILABLE, 2), (card.currentItemState, InKitchen(Fryer)));
        Assert.Empty(UpgradeManager.GetListUnClaimItems(1)!);
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(900, 2)]
    [InlineData(901, 4)]
    [InlineData(3600, 8)]
    public void Every_quarter_of_an_hour_of_a_delivery_has_its_price(int seconds, int gems) => Assert.Equal(gems, UIUpgradeItem.CalculateDeliveryCost(seconds));

    /// <summary>What waits at the door does not help in a level.</summary>
    [Fact]
    public void Expected_upgrades_count_until_they_stand_in_the_kitchen()
    {
        UpgradeData[] rows =
            [.. Enumerable.Range(1, 3)
                .Select(level => new UpgradeData { id = 1, configName = "Grill", level = level, recommend = level - 1, costCoin = level * 100,
                    waittingTime = level == 3 ? 60 : 0 })];
        GameConfigManager.Instance.tableUpgrade.Set(1,
            new() { datas = rows, upgradeCheatConfigs = [new() { idlevel = 5, upgrade = 2 }, new() { tier = 99, upgrade = 1 }] });
        Assert.Equal((2, 500, 200, 0, 1), (Missing(), UpgradeManager.totalCoinRecomendCurrent, UpgradeUtils.GetPriceMaxItemRecomend(1, 5, 1),
            UpgradeUtils.CanShowRedDotNewLogic(1, 6, 1), UpgradeUtils.CanShowRedDotNewLogic(1, 6, 99)));
        Rest.dataUpgrade.SetData(new(1, 3, 1) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(30)) });
        Assert.Equal(0, Missing());
        Stage.Advance(40);
        Assert.Equal(1, Missing());
        UpgradeManager.SetClaimedItem(1, rows[2]);
        Assert.Equal(0, Missing());

        static int Missing() => UpgradeUtils.CanShowRedDotNewLogic(1, 5, 1);
    }
}
