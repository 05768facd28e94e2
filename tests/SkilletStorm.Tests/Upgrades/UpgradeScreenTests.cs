/*
 * Plays the upgrade shop of the first restaurant through its real screens and checks what a
 * purchase costs and when it starts to count. The constructor prepares a fresh game; most tests
 * then call Open, which sets wins, coins and gems, loads the map and taps its upgrade button.
 * Popup and Button wait for what appears later, and the results are read from Rest (coins and
 * bought levels), Purse (gems) and InKitchen (the level in use). A level with a delivery time is
 * recorded when it is paid, but reaches the kitchen when the player takes the parcel. Some tests
 * skip the screen and ask the price, offer or recommendation logic directly.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Upgrades;

/// <summary>Real taps on the upgrades of the first restaurant, opened from the map.</summary>
public sealed class UpgradeScreenTests : IDisposable
{
    /// <summary>
    /// Item ids of restaurant 1, used alike for table rows, cards and saved levels.
    /// </summary>
    const int Buns = 1, Plates = 4, Lettuce = 6, Fryer = 7;
    /// <summary>
    /// Set up before the constructor's body, which already needs its content and saved data. xUnit
    /// makes a new instance of the class for each test case, so no case inherits another's coins or
    /// lessons.
    /// </summary>
    readonly GameStage game = GameStage.WithScreens();

    public UpgradeScreenTests()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        // Marks two lessons as done so that they do not lead the player during other tests. The
        // tests about these lessons set the flag back to 0 before the map or the shop opens.
        foreach (var lesson in new[] { "tut_upgrade2", "delivery1" }) GameStage.Data.tutorial.SetInt(lesson, 1);
        DailyBonusManager.Claim();
    }

    public void Dispose() => game.Dispose();

    TestStage Stage => game.Stage;
    /// <summary>
    /// Looked up again on each use, so a check after a purchase reads the present state.
    /// </summary>
    static DataRestaurant Rest => GameStage.Player.GetDataRes(1);
    static DataCurrency Purse => GameStage.Data.currency;

    /// <summary>
    /// The row of a level holds the price of reaching it: going from level 1 to 2 costs Row(item,
    /// 2).costCoin. Levels count from 1, and the tested items end at 3.
    /// </summary>
    static UpgradeData Row(int item, int level) => GameConfigManager.Instance.tableUpgrade.GetUpgradeDataById(1, item, level)!;

    /// <summary>The level that counts in the kitchen.</summary>
    static int InKitchen(int item) => GameStage.Player.GetUpgradeDataByConfigName(1, Row(item, 1).configName);

    /// <summary>
    /// Leaves the test on the list of upgrades with the given wins, coins and gems. These are saved
    /// before the map loads, so that map and cards are built from them. Tests that need the map
    /// alone close the returned screen again.
    /// </summary>
    UIUpgrade Open(int won, int coins, int gems)
    {
        GameStage.Player.SetRestaurantLevels(1, won);
        Rest.Coins = coins;
        Purse.SetGem(gems);
        for (var item = 1; item <= 10; item++) Rest.dataUpgrade.SetData(new(item, 1, 1)); // all out of their boxes
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Advance(2);
        Stage.Tap(WorldMapUIController.Instance!.btnUpgrade.Node);
        Stage.Advance(1);
        return UIUpgrade.Instance!;
    }

    /// <summary>
    /// Looks once a frame for a popup of the upgrade folder and fails with its name after 5
    /// seconds. The condition itself stores what it finds, so the popup returned is the one that
    /// ended the wait.
    /// </summary>
    T Popup<T>(string name) where T : UIPopWindows
    {
        T? popup = null;
        Stage.Until(() => (popup = PopupManager.Instance.GetActivePopup<T>("Prefabs/UI/Map/Upgrade/" + name)) != null, 5, name);
        return popup!;
    }

    /// <summary>
    /// Waits up to 5 seconds for a button below the popup and returns its node, ready to be tapped
    /// or measured. It asks for the name alone, not whether the button is active, which
    /// TestStage.ButtonIn does.
    /// </summary>
    Node Button(UIPopWindows popup, string name)
    {
        List<Button> buttons = [];
        Stage.Until(() =>
        {
            // The list is shared by all tries and must hold just the buttons of this frame, as the
            // last search after the wait reads it too.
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
        var button = screen.FindCard(Buns)!.btnUpgrade.Node;
        Stage.Tap(button);
        // A tap takes two frames, so this one follows about 0.03 s after the first.
        Stage.Tap(button);
        Stage.Advance(4);
        Assert.Equal((2, 1000 - Row(Buns, 2).costCoin, 5, 2), (Rest.dataUpgrade.GetUpgradeData(Buns).lvl, Rest.Coins, Purse.Gems, InKitchen(Buns)));
        Assert.Equal(Row(Buns, 3), screen.FindCard(Buns)!.upgradeData);
        // Once the card has settled the same button sells level 3, and the kitchen has it without
        // further waiting.
        Stage.Tap(button);
        Assert.Equal(3, InKitchen(Buns));
    }

    [Fact]
    public void A_quick_double_tap_does_not_pay_for_the_delivery_as_well()
    {
        var screen = Open(9, 1000, 50);
        var card = screen.FindCard(Fryer)!;
        // Measured before the purchase, because the button for speeding up then appears and the
        // second tap must land where the first did.
        var place = TestStage.Middle(card.btnUpgrade.Node);
        Stage.Tap(place);
        Stage.Advance(0.2);
        // Proves that the button is already there, so the gems below are not kept merely because
        // there was nothing to press.
        Assert.True(card.btnSpeedUp.Node.ActiveInScene);
        Stage.Tap(place);
        Assert.Equal(50, Purse.Gems);
        // The lock is short: about 0.7 s after the purchase the same button takes gems.
        Stage.Advance(0.5);
        Stage.Tap(card.btnSpeedUp.Node);
        Assert.True(Purse.Gems < 50);
    }

    /// <summary>A tap meant for the next level of the same item must not buy what takes its place.</summary>
    [Fact]
    public void A_card_makes_room_for_what_comes_next_and_meanwhile_nothing_can_be_bought()
    {
        var screen = Open(9, 5000, 50);
        var first = Cards(screen)[0];
        Stage.Tap(first.btnUpgrade.Node);
        // Coins after the one wanted purchase; any further purchase during the taps would lower
        // them.
        var paid = Rest.Coins;
        Assert.True(paid < 5000);
        // Four rounds of four taps and a pause take about 2.3 s, so the taps are spread over the
        // whole time in which the cards move. The cards are looked up anew in each round because
        // their places change.
        for (var taps = 0; taps < 4; taps++)
        {
            foreach (var card in Cards(screen).Take(4)) Stage.Tap(card.btnUpgrade.Node);
            Stage.Advance(0.45);
        }
        Assert.Equal(paid, Rest.Coins);
        Stage.Advance(2);
        var next = Cards(screen)[0];
        Assert.NotEqual(first, next);
        // The card that gave up its place must be fully visible again, not left faded.
        Assert.Equal(1, first.Node.Get<Group>()!.Alpha);
        Stage.Tap(next.btnUpgrade.Node);
        Assert.True(Rest.Coins < paid);
    }

    /// <summary>As they stand.</summary>
    static List<UIUpgradeItem> Cards(UIUpgrade screen)
    {
        List<UIUpgradeItem> cards = [];
        screen.Node.AllBelow(cards);
        // AllBelow follows the tree, not the layout, so the cards are sorted by place: largest Y
        // first, then smallest X. Offsets (0, -10), (5, -10), (0, -20) come out in this order, and
        // index 0 is the front card.
        return [.. cards.OrderByDescending(card => card.Node.AnchorOffset.Y).ThenBy(card => card.Node.AnchorOffset.X)];
    }

    /// <summary>
    /// There is no fourth level to compare with, so level 3 stands on both sides and the last
    /// argument asks for what was gained up to here. Exactly one property must come back.
    /// </summary>
    [Theory]
    [InlineData(Buns, UPGRADE_PROPERTY.FOOD_PRICE)]
    [InlineData(Plates, UPGRADE_PROPERTY.SLOT_COUNT)]
    [InlineData(Fryer, UPGRADE_PROPERTY.COOK_TIME)]
    public void An_item_at_its_best_tells_what_its_upgrades_have_brought(int item, UPGRADE_PROPERTY brought) =>
        Assert.Equal([brought], UIUpgradeItem.GetUpgradeProperty(Row(item, 3), Row(item, 3), true));

    [Fact]
    public void A_purchase_does_not_cost_the_offer_that_is_about_to_open()
    {
        var screen = Open(3, 1000, 5);
        // A count of 99 is enough to make the offer due. The purchase follows 0.3 s after the
        // check, before the offer has opened.
        UpgradeManager.AddNumCoutDownDelivery(99);
        screen.CheckShowDeliveryOffer();
        Stage.Advance(0.3);
        Stage.Tap(screen.FindCard(Buns)!.btnUpgrade.Node);
        Stage.Advance(2);
        // The level was bought, and the count is back at 0 because the offer did open.
        Assert.Equal((2, 0), (InKitchen(Buns), UpgradeManager.GetNumCoutDownDelivery()));
        Assert.NotNull(Scenes.First<UIDeliveryOffer>());
    }

    [Fact]
    public void The_lesson_about_an_ingredient_waits_until_its_box_is_open()
    {
        GameStage.Data.tutorial.SetInt("upgr_reminder_lvlg", 1);
        var screen = Open(4, 0, 0);
        // The last 0 puts the lettuce back into its box, which Open had opened. The cards were
        // filled before that, so Init has to run again for the card to notice.
        Rest.dataUpgrade.SetData(new(Lettuce, 1, 0));
        screen.Init(screen.upgradeArgs.upgradeCfg!.datas!);
        var card = screen.FindCard(Lettuce)!;
        card.OnClickBtnItem();
        Assert.False(TutorialManager.IsBubbleActive());
        // Time for the box to open; the same click then brings the bubble.
        Stage.Advance(3);
        card.OnClickBtnItem();
        Stage.Advance(1);
        Assert.True(TutorialManager.IsBubbleActive());
    }

    [Fact]
    public void The_chef_leads_a_newcomer_to_the_first_upgrade()
    {
        // Sets the scene by hand, since Open would tap the upgrade button itself before the chef
        // could point at it.
        GameStage.Data.tutorial.SetInt("tut_upgrade2", 0);
        GameStage.Player.SetRestaurantLevels(1, 3);
        Rest.Coins = 200;
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Until(TutorialManager.IsBubbleActive, 10, "shown the way");
        Stage.Advance(1);
        Stage.Tap(new Vector2(300, 300)); // nothing else can be pressed
        Assert.Null(UIUpgrade.Instance);
        Stage.Tap(WorldMapUIController.Instance!.btnUpgrade.Node);
        Stage.Advance(3);
        Stage.Tap(UIUpgrade.Instance!.FindCard(Buns)!.btnUpgrade.Node);
        Stage.Advance(1);
        Assert.Equal((2, 200 - Row(Buns, 2).costCoin, 1), (InKitchen(Buns), Rest.Coins, GameStage.Data.tutorial.GetInt("tut_upgrade2")));
        // Neither the bubble nor the focus that blocks other buttons may outlive the lesson.
        Assert.False(TutorialManager.IsBubbleActive() || UIFocusHelper.IsActiveFocus());
    }

    [Fact]
    public void The_first_loss_in_a_later_restaurant_opens_its_upgrades_on_the_map()
    {
        // Restaurant 2 is unlocked, its opening reward claimed, and it was the last one played,
        // with a burnt dish. All this has to stand before the map loads, because the map opens the
        // shop without any tap.
        GameStage.Player.SetRestaurantLevels(1, APIItemMapSupport.GetMaxLevelRestaurant(1));
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        GameStage.Player.SetRestaurantLevels(2, 2);
        DataUtils.SetInt("latest_played_restaurant", 2);
        GameplayManager.CurrentRestaurant = GameplayManager.LastPlayRestaurant = 2;
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
        Scenes.Load(SceneName.SCENE_MAP);
        Stage.Until(() => UIUpgrade.Instance != null, 10, "offered");
        // The shop must belong to the restaurant of the loss, not to the first one.
        Assert.Equal(2, UIUpgrade.Instance!.mapId);
        Stage.Advance(1);
        Stage.Tap(UIUpgrade.Instance.btnClose!.Node);
        Stage.Advance(3);
        Assert.Null(UIUpgrade.Instance); // once is enough
    }

    [Fact]
    public void The_screen_with_tabs_can_point_at_what_it_recommends()
    {
        GameConfigManager.Instance.tableGlobal.auto_recommend_upgrade = 1;
        // The list is opened just for its arguments, which the screen with tabs needs too.
        var args = Open(9, 1000, 5).upgradeArgs;
        UIUpgrade.Instance!.OnClickBtnClose();
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIUpgradeTabs", args: args);
        Stage.Advance(3);
        var screen = UpgradeController.Instance!;
        // Kept before the tap, so that the price compared is that of the row on sale at that
        // moment. The test selects no item; the recommendation has to do it.
        var recommended = screen.dataRecomend!;
        Stage.Tap(Button(screen, "btnUpgrade"));
        Assert.Equal(1000 - recommended.costCoin, Rest.Coins);
    }

    /// <summary>The other look of the same shop.</summary>
    UpgradeController WithTabs(UIUpgrade list)
    {
        // The closed list still holds its arguments, and the tabs are opened with them for the
        // same restaurant.
        list.OnClickBtnClose();
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIUpgradeTabs", args: list.upgradeArgs);
        Stage.Advance(1);
        return UpgradeController.Instance!;
    }

    [Fact]
    public void The_screen_with_tabs_sells_the_selected_item_once()
    {
        var screen = WithTabs(Open(3, 1000, 5));
        screen.AutoSelectItem(Buns, true);
        Stage.Step();
        // Measured once and used for all four taps: the first buys level 2, the second comes too
        // soon, the third buys level 3 and the last finds nothing to sell.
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

    [Fact]
    public void The_screen_with_tabs_teaches_the_first_delivery_and_ends_it_for_nothing()
    {
        GameStage.Data.tutorial.SetInt("delivery1", 0);
        var screen = WithTabs(Open(9, 5000, 5));
        screen.AutoSelectItem(Fryer, false);
        screen.upgradeDetailController.OnClickBtnUpgrade();
        // Read after the purchase, so the comparison covers just the ending of the delivery.
        var gems = Purse.Gems;
        Assert.True(TutorialMapManager.Instance.IsShowingUpgradeDeliveryTut());
        Button(screen, "btnTutDelivery").Get<Button>()!.Click();
        // With forcedv at 1 the delivery counts as arrived although its time has not passed, and
        // no gem was paid for it.
        Assert.Equal((1, gems), (Rest.dataUpgrade.GetUpgradeData(Fryer).forcedv, Purse.Gems));
    }

    [Theory]
    [InlineData(0, false, false, false)]
    [InlineData(0, true, true, false)]
    [InlineData(99, false, true, true)]
    public void The_pass_takes_the_place_of_a_pack_while_any_kitchen_waits(int deliveries, bool waitsElsewhere, bool isOffered, bool opens)
    {
        // A count of 0 opens no offer by itself, 99 does. In the second case the pass is offered
        // merely because restaurant 2 waits for a delivery, and no popup opens.
        UpgradeManager.AddNumCoutDownDelivery(deliveries);
        var screen = Open(9, 0, 0);
        if (waitsElsewhere)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(2);
            // More than 30 seconds, so the delivery is still under way when the packs are counted
            // a second later.
            var timed = GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(2)!.First(row => row.waittingTime > 30);
            UpgradeTill.Record(2, timed, null);
            screen.UpdateCheckShowDeliveryOffer();
        }
        Stage.Advance(1);
        List<UIUpgradeIAPItem> packs = [];
        screen.Node.AllBelow(packs);
        // The pass replaces one of the two packs, so one is left while it is offered.
        Assert.Equal((isOffered, isOffered ? 1 : 2, opens), (screen.Node.GetBelow<UIUpgradeIAP>()!.IsOffering, packs.Count, Scenes.First<UIDeliveryOffer>() != null));
        // The count is used up in the case with 99 too, so the same deliveries do not open the
        // offer again.
        Assert.Equal(0, UpgradeManager.GetNumCoutDownDelivery());
    }

    /// <summary>
    /// From a day on the clock shows days and hours, from an hour on hours and minutes, below that
    /// minutes and seconds. One second less than two days is 1 day, 23 hours and 59:59, hence
    /// "01d23h".
    /// </summary>
    [Theory]
    [InlineData(3600, "01:00h", 3599, "59:59")]
    [InlineData(60, "01:00", 59, "00:59")]
    [InlineData(2 * 86400, "02d00h", 2 * 86400 - 1, "01d23h")]
    public void The_clock_of_a_pass_flips_to_its_next_time(int first, string firstText, int then, string thenText)
    {
        var clock = Open(3, 0, 0).Node.GetBelow<FlipClock>(true)!;
        clock.Node.Parent!.Active = true;
        List<Label> labels = [];
        clock.Node.AllBelow(labels);
        foreach (var (seconds, text) in new[] { (first, firstText), (then, thenText) })
        {
            clock.SetTextCoutDown(seconds);
            // Lets the flip finish, so that the labels show the new time and not a state in
            // between.
            Stage.Advance(1);
            Assert.Equal(text, string.Concat(labels.Where(label => label.Node.Active).Select(label => label.Text)));
        }
    }

    /// <summary>
    /// With 5000 coins one win is enough in restaurant 2; without coins three are too few and four
    /// suffice. In the first restaurant even nine wins with 5000 coins open nothing.
    /// </summary>
    [Theory]
    [InlineData(2, 5000, 1, true)]
    [InlineData(2, 0, 3, false)]
    [InlineData(2, 0, 4, true)]
    [InlineData(1, 5000, 9, false)]
    public void After_a_win_the_upgrades_can_open_by_themselves(int restaurant, int coins, int wins, bool opens)
    {
        Open(9, coins, 0).OnClickBtnClose();
        Stage.Advance(1);
        GameStage.Player.SetRestaurantLevels(2, 9);
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameplayManager.CurrentRestaurant = GameplayManager.LastPlayRestaurant = restaurant;
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.WON;
        for (var win = 0; win < wins; win++) UpgradeUtils.OnWinCount(restaurant);
        // The method returns an action, and the second pair of brackets runs it at once.
        MapController.Instance.CanAutoPopupUpgradeWinLogic(null)();
        // Opening the shop sets the count of wins back to 0; otherwise it stays for the next win.
        Assert.Equal((opens, opens ? 0 : wins), (UIUpgrade.Instance != null, UpgradeUtils.GetLevelWinCount(restaurant)));
    }

    /// <summary>
    /// 15 gems still count as few and 16 no longer do. With a single level won the pack is not yet
    /// on offer, however few the gems.
    /// </summary>
    [Theory]
    [InlineData(15, 30, true)]
    [InlineData(16, 30, false)]
    [InlineData(15, 1, false)] // no offer runs yet
    public void A_player_with_few_gems_is_pointed_to_a_running_offer(int gems, int won, bool isPointed)
    {
        // Puts a pack of its own into the table, so the expected product does not depend on the
        // game's settings.
        var flavor = GameConfigManager.Instance.tableFlavorPack.data = new() { unlock_at = new(1, 5, 1), count_down = 600, discount = 99, product_id = "flavor" };
        GameStage.Player.SetRestaurantLevels(1, won);
        Purse.SetGem(gems);
        Assert.Equal(isPointed ? flavor.product_id : null, UpgradeIAPLogic.GetAvailablePackData()?.product_id);
    }

    [Fact]
    public void Decorations_come_with_the_game_unless_the_restaurants_folder_has_others()
    {
        // Checks the built-in rows before the file below exists. A row needs both a picture and a
        // text for its name; the message gives the picture of the one that lacks something.
        Assert.All(TableDecorate.ParseDatas(1)!, row => Assert.True(Content.Get<Sprite>("decor1/" + row.image) != null && Texts.Has(row.name!), row.image));
        var folder = Directory.CreateDirectory(AssetBundleGamePlay.GetPathSaveRestaurant(1)).FullName;
        // ParseDatas expects the file encrypted, so plain JSON would not do here. Its single row
        // replaces the built-in ones and is not added to them.
        File.WriteAllText(Path.Combine(folder, "decorate_config.json"), EncryptUtils.EncryptStringDefault("""[{"id":77}]"""));
        Assert.Equal(77, TableDecorate.ParseDatas(1)!.Single().id);
    }

    /// <summary>With both prices, both are paid or neither.</summary>
    [Theory]
    [InlineData(50, 5, 50, 5, false)]
    [InlineData(100, 2, 100, 2, false)]
    [InlineData(100, 5, 0, 2, true)]
    public void A_decoration_is_bought_once(int coins, int gems, int coinsLeft, int gemsLeft, bool isBought)
    {
        (Rest.Coins, Purse.Gems) = (coins, gems);
        // Two levels of one decoration: the first costs 100 coins and 3 gems, the second has no
        // price. The cases lack coins, lack gems, or have enough of both.
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIDecorate", popup =>
            ((DecorateController)popup!).Fill([new() { id = 4, level = 1, costCoin = 100, costGem = 3 }, new() { id = 4, level = 2, row = 1 }]));
        Stage.Advance(1);
        var buy = TestStage.Middle(Button(PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/Upgrade/UIDecorate")!, "btnBuy"));
        Stage.Tap(buy);
        Stage.Tap(buy);
        // As the second level is free, a second tap that got through would show as two entries,
        // not as missing money. Without any purchase the list may be null, which counts as 0.
        Assert.Equal((coinsLeft, gemsLeft, isBought ? 1 : 0), (Rest.Coins, Purse.Gems, Rest.dataDecorate.GetDecorateData(4).datas?.Count ?? 0));
    }

    [Fact]
    public void Gems_make_up_for_missing_coins_once_the_player_agrees()
    {
        var price = Row(Buns, 2).costCoin;
        // Leaves the player 30 coins short, with one gem to cover the gap.
        var screen = Open(3, price - 30, 1);
        Stage.Tap(screen.FindCard(Buns)!.btnUpgrade.Node);
        var question = Popup<UpgradeConvertController>("UIUpgradeConvert");
        Stage.Advance(1);
        // Asking takes nothing yet: coins, gems and level are unchanged until the player agrees.
        Assert.Equal((price - 30, 1, 1), (Rest.Coins, Purse.Gems, InKitchen(Buns)));
        var yes = TestStage.Middle(Button(question, "btnUpgrade"));
        Stage.Tap(yes);
        Stage.Tap(yes);
        // Both purses are empty and the level rose by one, so the second tap on the same place
        // neither paid nor bought again.
        Assert.Equal((0, 0, 2), (Rest.Coins, Purse.Gems, InKitchen(Buns)));
    }

    /// <summary>With gems or for a video it arrives at once. Then its card stands where it will also be the next time.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("btnSpeedUp")]
    [InlineData("btnSpeedUpAds")]
    public void A_delivered_level_cooks_only_after_it_was_taken(string? hurry)
    {
        Services.Ads = new AlwaysWatched();
        // Replaces the recommendations with one entry for level 10, the next after the nine that
        // Open sets as won.
        GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(1)!.upgradeCheatConfigs = [new() { idlevel = 10, tier = 1, upgrade = 99 }];
        var screen = Open(9, 1000, 50);
        var card = screen.FindCard(Fryer)!;
        card.btnUpgrade.Click();
        Stage.Advance(4);
        // The saved level is already 2 while the kitchen still cooks with 1: paid and delivered
        // are two separate steps.
        Assert.Equal((UPGRADE_STATE.COUNT_DOWN, 1, 2), (card.currentItemState, InKitchen(Fryer), Rest.dataUpgrade.GetUpgradeData(Fryer).lvl));
        Assert.Null(PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/Upgrade/UIUpgradeDeliver"));
        if (hurry != null) TestStage.ButtonIn(card, hurry).Click();
        else Stage.Advance(Row(Fryer, 2).waittingTime);
        // Hurrying with gems costs the price of a delivery with 20 seconds to go. The video and
        // plain waiting leave all 50 gems.
        Assert.Equal(hurry == "btnSpeedUp" ? 50 - UIUpgradeItem.CalculateDeliveryCost(20) : 50, Purse.Gems);
        var gift = Popup<UpgradeDeliverController>("UIUpgradeDeliver");
        Stage.Tap(Button(gift, "btnOk"));
        Stage.Advance(3);
        Assert.Equal((UPGRADE_STATE.AVAILABLE, 2), (card.currentItemState, InKitchen(Fryer)));
        Assert.Empty(UpgradeManager.GetListUnClaimItems(1)!);
        // The order after the parcel was taken is compared with that of a screen filled anew, so
        // that cards do not jump at the next visit.
        var items = Cards(screen).Select(one => one.currentItemData.id).ToArray();
        screen.Init(GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(1)!.datas);
        Stage.Step();
        Assert.Equal(Cards(screen).Select(one => one.currentItemData.id), items);
    }

    [Fact]
    public void The_map_counts_a_delivery_down_and_marks_it_when_it_is_at_the_door()
    {
        var screen = Open(9, 1000, 0);
        var row = Row(Fryer, 2);
        // Makes level 2 of the fryer the one recommended row of the restaurant, so the red dot can
        // come from nothing else.
        foreach (var other in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(1)!) other.recommend = other == row ? 1 : 0;
        GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(1)!.upgradeCheatConfigs = [new() { idlevel = 10, upgrade = 1 }];
        screen.FindCard(Fryer)!.btnUpgrade.Click();
        Stage.Advance(4);
        screen.OnClickBtnClose();
        Stage.Advance(1);
        var button = WorldMapUIController.Instance!.btnUpgrade.Node;
        // Tells whether a child of the map's button is switched on, whatever its parents are.
        bool Shows(string name) => button.Find(name)!.Active;
        Assert.Equal((true, false), (Shows("objDeliveringTime"), Shows("upgradeRedDot")));
        UpgradeDeliverController.SetIsShowing(); // or the parcel would be taken at once
        // The countdown began more than 5 seconds ago, so waiting the full time again is sure to
        // pass its end.
        Stage.Advance(row.waittingTime);
        Assert.Equal((false, true), (Shows("objDeliveringTime"), Shows("upgradeRedDot")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_arrives_while_the_player_looks_at_the_map_is_handed_over_there(bool readsNotice)
    {
        Open(9, 1000, 0).OnClickBtnClose();
        Stage.Advance(1);
        UIUtils.OpenUpgrade(1); // as from the card of a level: the map does not notice when it closes
        Stage.Advance(1);
        var screen = UIUpgrade.Instance!;
        screen.FindCard(Fryer)!.btnUpgrade.Click();
        Stage.Advance(4);
        screen.OnClickBtnClose();
        Stage.Advance(1);
        // In the second case a message lies over the map when the parcel arrives, and has to be
        // closed before the parcel is handed over.
        if (readsNotice) UIUtils.UnexpectErrorNotice();
        Stage.Advance(Row(Fryer, 2).waittingTime);
        if (readsNotice) PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!.btnYes.Click();
        Stage.Tap(Button(Popup<UpgradeDeliverController>("UIUpgradeDeliver"), "btnOk"));
        Assert.Equal(2, InKitchen(Fryer));
    }

    [Theory]
    [InlineData("Map/UILevelGoal")]
    [InlineData("Event/UILevelGoalEvent")]
    [InlineData("Map/UILevelGoalWorldTour")]
    [InlineData("GamePlay/UIGameLoseWorldTour")]
    public void Who_waits_for_an_upgrade_before_a_level_gets_it_there(string screen)
    {
        Open(9, 0, 0).OnClickBtnClose();
        EventControler.currentRestPlay = 1;
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/" + screen);
        UIUtils.UnexpectErrorNotice();
        // Level 2 is paid but not taken, and forcedv lets it arrive at once without a wait.
        Rest.dataUpgrade.SetData(new(Fryer, 2, 0) { forcedv = 1 });
        Stage.Advance(2);
        Assert.NotEmpty(UpgradeManager.GetListUnClaimItems(1)!); // not over what he reads
        PopupManager.Instance.GetActivePopup<MsgBoxController>("Prefabs/UI/Map/UIMsgBox")!.btnYes.Click();
        Stage.Tap(Button(Popup<UpgradeDeliverController>("UIUpgradeDeliver"), "btnOk"));
        Assert.Equal(2, InKitchen(Fryer));
    }

    [Fact]
    public void Only_the_first_of_two_parcels_comes_with_a_hint()
    {
        Open(9, 0, 0);
        // Both items have a level 2 that was not taken yet, as the popup is about to hand over
        // both.
        foreach (var item in new[] { Fryer, Buns }) Rest.dataUpgrade.SetData(new(item, 2, 0));
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/Upgrade/UIUpgradeDeliver",
            popup => ((UpgradeDeliverController)popup!).Init(1, [Row(Fryer, 2), Row(Buns, 2)], null));
        var gift = Popup<UpgradeDeliverController>("UIUpgradeDeliver");
        // The popup stays the same: its first OK brings the second parcel, which must come without
        // the hint.
        foreach (var hasHint in new[] { true, false })
        {
            Stage.Advance(4);
            Assert.Equal(hasHint, gift.Node.Find("root/tut2")!.Active);
            Stage.Tap(Button(gift, "btnOk"));
        }
    }

    /// <summary>The gift of a pack that was taken there may end in the very frame in which the player leaves.</summary>
    [Fact]
    public void The_map_has_its_top_bar_back()
    {
        // No frame passes between closing the shop and the update, so the top bar has to be back
        // before the closing has played out.
        Open(9, 0, 0).OnClickBtnClose();
        UITopbarManager.Instance.UpdateTopBarState();
        Assert.True(UITopbarManager.Instance.IsShown);
    }

    /// <summary>
    /// Up to a minute costs 1 gem, beyond that 2 for each quarter of an hour begun: 900 s is one
    /// quarter and costs 2, 901 s begins a second and costs 4, 3600 s is four and costs 8.
    /// </summary>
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
        // Level 1 costs 100 and is not recommended, level 2 costs 200 and level 3 costs 300. The
        // last one is delivered after 60 seconds, the others at once.
        UpgradeData[] rows =
            [.. Enumerable.Range(1, 3)
                .Select(level => new UpgradeData { id = 1, configName = "Grill", level = level, recommend = level - 1, costCoin = level * 100,
                    waittingTime = level == 3 ? 60 : 0 })];
        GameConfigManager.Instance.tableUpgrade.Set(1,
            new() { datas = rows, upgradeCheatConfigs = [new() { idlevel = 5, upgrade = 2 }, new() { tier = 99, upgrade = 1 }] });
        // Levels 2 and 3 are missing, 200 + 300 = 500 coins, and the next to buy costs 200.
        // Missing has to stand first, since the total is that of the latest count. For level 6 no
        // entry fits tier 1, while the one for tier 99 asks for one upgrade.
        Assert.Equal((2, 500, 200, 0, 1), (Missing(), UpgradeManager.totalCoinRecomendCurrent, UpgradeUtils.GetPriceMaxItemRecomend(1, 5, 1),
            UpgradeUtils.CanShowRedDotNewLogic(1, 6, 1), UpgradeUtils.CanShowRedDotNewLogic(1, 6, 99)));
        // Level 3 is ordered and due in 30 seconds. While it is under way nothing is missing, as
        // there is nothing left to buy.
        Rest.dataUpgrade.SetData(new(1, 3, 1) { timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(30)) });
        Assert.Equal(0, Missing());
        Stage.Advance(40);
        // After 40 seconds the parcel is at the door and counts as missing until SetClaimedItem
        // puts it into the kitchen.
        Assert.Equal(1, Missing());
        UpgradeManager.SetClaimedItem(1, rows[2]);
        Assert.Equal(0, Missing());

        static int Missing() => UpgradeUtils.CanShowRedDotNewLogic(1, 5, 1);
    }
}
