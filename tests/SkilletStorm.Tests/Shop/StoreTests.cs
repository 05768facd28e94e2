/*
 * Drives the store through its screens: buying boosters and gem packs, changing tabs, closing, and
 * the timers for sales, free gems and the gift. Open shows a tab and lets a second pass so that
 * its cards exist, and Card then searches the tree below the store for one of them. The
 * constructor puts 100 gems in the purse, which the sums in the tests build on. Time is moved by
 * setting the stage's clock and then stepping or advancing it, so that the game notices.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>The store as a player uses it.</summary>
public sealed class StoreTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public StoreTests()
    {
        GameStage.Player.SetRestaurantLevels(1, 14);
        GameStage.Data.currency.Gems = 100;
    }

    public void Dispose() => game.Dispose();

    static StoreController Store => StoreController.Instance!;

    StoreController Open(STORE_TYPE tab)
    {
        UIUtils.OpenStoreTab(tab: tab);
        game.Stage.Advance(1);
        return Store;
    }

    /// <summary>
    /// Takes the first component of the type that passes the test, or simply the first if none is
    /// given. It throws when nothing fits, so a missing card fails the test here.
    /// </summary>
    T Card<T>(Func<T, bool>? isIt = null) where T : Component
    {
        List<T> cards = [];
        Store.Node.AllBelow(cards);
        return cards.First(isIt ?? (_ => true));
    }

    [Fact]
    public void Boosters_cost_gems_and_one_of_them_costs_less()
    {
        Open(STORE_TYPE.BOOSTER);
        var sale = BoosterSalesManager.GetSaleBooster();
        var currency = GameStage.Data.currency;
        // The booster on sale comes first, then one at full price, chosen by the number of the
        // sale so that the two differ.
        foreach (var type in new[] { (BOOST_TYPE)sale, sale == 2 ? BOOST_TYPE.LOLLIPOP : BOOST_TYPE.FLASH_FRY })
        {
            var row = GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(type)!;
            // Multiplied before it is divided, in whole numbers that round down: 25 gives 175 and
            // then 17. With 7 / 10 first the price would be 0.
            var price = (int)type == sale ? row.costX3 * 7 / 10 : row.costX3;
            int gems = currency.Gems, had = currency.GetBooster(type);
            // A card directly below a node named "content" is passed over, even if it has the
            // right type.
            game.Stage.Tap(Card<BoosterItem>(card => card.Type == type && card.Node.Parent!.Name != "content").Node.Find("root/btnBuy")!);
            Assert.Equal((type, gems - price, had + row.rewards), (type, currency.Gems, currency.GetBooster(type)));
        }
        // One gem does not pay for the booster, so the purse must stay as it is and the player is
        // led on to the bundles.
        currency.Gems = 1;
        Store.BuyBoostTutorial(BOOST_TYPE.LOLLIPOP);
        game.Stage.Advance(1);
        Assert.Equal(1, currency.Gems);
        Assert.NotNull(Scenes.First<BundleItemController>()); // where gems come from
    }

    [Fact]
    public void The_note_about_happy_hour_says_how_long_it_lasts()
    {
        GameStage.WinFirst(20);
        Open(STORE_TYPE.BOOSTER);
        game.Stage.Tap(Card<BoosterItem>(card => card.Type == BOOST_TYPE.HAPPY_HOUR && card.Node.ActiveInScene).Node.Find("root/btnNote")!);
        game.Stage.Advance(0.5);
        Assert.Contains($" {Gameplay.ConfigsManager.Instance.RushHourBoostTime} ", Scenes.First<MsgIndicatorController>()!.Node.GetBelow<Label>()!.Text);
    }

    [Theory]
    [InlineData(0), InlineData(0.6f)]
    public void The_cards_in_sight_begin_to_go_at_once_and_are_gone_when_the_store_closes(float scrolled)
    {
        UIUtils.OpenStoreTab(showAll: true);
        game.Stage.Advance(1);
        Card<StoreCard>(card => card.Node.ActiveInScene).Node.GetAbove<Scroll>()!.Position = new(scrolled, 0);
        // A frame has to pass after the scrolling before IsInSight is read below.
        game.Stage.Step();
        List<StoreCard> cards = [];
        Store.Node.AllBelow(cards);
        // Collected before the store closes, for it is the scale of these roots that shrinks while
        // it does.
        var seen = cards.FindAll(card => card.IsInSight).ConvertAll(card => card.Node.Find("root")!);
        var store = Store;
        store.OnClickBtnClose();
        game.Stage.Advance(0.1);
        Assert.Contains(seen, card => card.LocalScale.X < 1);
        var left = 0f;
        // Runs frame by frame and keeps the largest scale seen before the popup went. A card cut
        // off halfway, say at 0.3, would leave 0.3 here instead of 0.
        while (PopupManager.Instance.IsActivePopup("Prefabs/UI/Map/UIStore"))
        {
            left = seen.Max(card => card.LocalScale.X);
            game.Stage.Step();
        }
        Assert.Equal(0, left);
    }

    [Fact]
    public void A_sale_lasts_a_day_and_then_another_booster_has_its_turn()
    {
        var before = Sale();
        for (var day = 0; day < 20; day++)
        {
            Assert.False(BoosterSalesManager.IsAvailable());
            // Sale asks for a draw each time it is called, so this also shows that a draw before
            // the day is over changes nothing.
            Assert.Equal(before, Sale());
            game.Stage.Now = game.Stage.Now.AddDays(1);
            game.Stage.Step();
            Assert.True(BoosterSalesManager.IsAvailable());
            var next = Sale();
            Assert.NotEqual(before, next);
            Assert.True(GameUtils.IsBoostUnlocked((BOOST_TYPE)next));
            before = next;
        }
        // The last draw now lies years in the future. The sale must be due at once and not wait
        // until the clock has caught up.
        game.Stage.Now = game.Stage.Now.AddYears(-5); // the clock had been wrong
        game.Stage.Step();
        Assert.True(BoosterSalesManager.IsAvailable());

        static int Sale()
        {
            BoosterSalesManager.DrawIfDue();
            return BoosterSalesManager.GetSaleBooster();
        }
    }

    [Fact]
    public void A_swipe_turns_to_the_tab_beside()
    {
        Open(STORE_TYPE.BOOSTER);
        List<StoreBtn> tabs = [];
        Store.Node.AllBelow(tabs);
        // Sorted from left to right, the tabs must follow the values of the enum, so a new tab
        // needs its place in both.
        Assert.Equal(Enum.GetValues<STORE_TYPE>(), tabs.OrderBy(tab => tab.Node.WorldPosition.X).Select(tab => tab.type));
        // BUNDLE is reached from both sides: from BOOSTER by a drag to the right, from IAP by one
        // to the left. Each drag begins in the middle of the page that is open.
        foreach (var (tab, page, way) in new[] { (STORE_TYPE.BOOSTER, "boosterController", 300), (STORE_TYPE.IAP, "iapController", -300) })
        {
            Open(tab);
            var middle = TestStage.Middle(Store.Node.Find("root/" + page)!);
            game.Stage.Drag(middle, middle + new Vector2(way, 0));
            Assert.Equal(STORE_TYPE.BUNDLE, Store.currentTab);
        }
    }

    /// <summary>Of six packs with 30, 80, 180, 400, 1100 and 2400 gems. A row that names no second pack to compare with is passed over.</summary>
    [Theory]
    [InlineData(29, 1, false)]
    [InlineData(30, 2, false)]
    [InlineData(399, 4, true)]
    [InlineData(400, 5, true)]
    public void A_player_who_lacks_gems_sees_the_packs_that_fit(int missing, int first, bool hasBonus)
    {
        GameConfigManager.Instance.tableStoreCommon.iapSmallConfig.Add(new() { type = -1, check_pack1 = 6, show_pack1 = 3, show_pack2 = 3 });
        var (packs, bonus) = IAPSmallController.Choose(missing);
        // A pack fits only if it holds more than is missing: 29 gives the pack of 30, but 30
        // already gives the one of 80, and 400 the one of 1100. The second pack shown is the next
        // one up.
        Assert.Equal((first, first + 1, hasBonus), (packs[0].id, packs[1].id, bonus));
    }

    [Fact]
    public void The_slider_begins_at_its_lowest_stop_and_gives_what_it_shows()
    {
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIGemSlider");
        game.Stage.Advance(1);
        var popup = Scenes.First<UIGemSlider>()!;
        var slider = popup.Node.GetBelow<Slider>()!;
        Assert.Equal(4, slider.Value);
        // A value below the lowest stop is pushed back up, 2 to 4, while 20 and 8 stay. The last
        // entry decides what is bought below: stop 8 adds 100 gems to the 100 in the purse.
        foreach (var (moved, rests) in new[] { (20, 20), (2, 4), (8, 8) })
        {
            slider.Value = moved;
            Assert.Equal(rests, slider.Value);
        }
        game.Stage.Tap(popup.Node.Find("root/btnBuy")!);
        game.Stage.Advance(2);
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        Assert.Equal((200, false), (GameStage.Data.currency.Gems, popup.IsAlive()));
    }

    [Fact]
    public void A_clock_set_back_costs_one_wait_for_free_gems()
    {
        Open(STORE_TYPE.BUNDLE);
        IAPItem.OnClaimFreeGem(Store.Node);
        // The hours add up. After 900 days back the wait starts from the new time, so 3 hours are
        // too few and the fourth brings the gems, not 900 days and four hours.
        foreach (var (hours, isFree) in new[] { (-24 * 900, false), (3, false), (1, true) })
        {
            game.Stage.Now = game.Stage.Now.AddHours(hours);
            game.Stage.Step();
            Assert.Equal(isFree, IAPItem.IsFreeGemAvailable);
        }
    }

    [Fact]
    public void Free_gems_come_back_after_four_hours_and_the_gift_after_two_levels_won()
    {
        Open(STORE_TYPE.BUNDLE);
        var given = GameConfigManager.Instance.tableGlobal.rewardGemInShop;
        // Looks the card up anew at each call and takes only an active one, so a button is not
        // carried over from an earlier round.
        Node Button<T>(string name) where T : Component => Card<T>(card => card.Node.Active).Node.Find("root/" + name)!;
        // The second number counts the gifts so far: one at once, none more after 3.9 hours, and
        // the second at 4.1 hours in all.
        foreach (var (hours, gems) in new[] { (0.0, 1), (3.9, 1), (0.2, 2) })
        {
            game.Stage.Now = game.Stage.Now.AddHours(hours);
            game.Stage.Advance(1.1);
            var button = Button<BundleFreeGemItem>("btnFreeGem");
            // In the middle round the button is hidden and nothing is tapped. After each round it
            // must be hidden, whether it was used or not.
            if (button.Active) game.Stage.Tap(button);
            game.Stage.Advance(2);
            Assert.Equal(100 + gems * given, GameStage.Data.currency.Gems);
            Assert.False(button.Active);
        }
        // A win, a loss of the row and another win make a row of one, which earns nothing. The
        // next win makes it two.
        StoreGiftManager.IncreaseLevelWin();
        StoreGiftManager.ResetLevelWin();
        StoreGiftManager.IncreaseLevelWin();
        Assert.Null(StoreGiftManager.Take()); // not in a row
        StoreGiftManager.IncreaseLevelWin();
        game.Stage.Advance(1.1);
        Button<StoreGiftController>("btnClaim").Get<Button>()!.Click(); // it lies beyond the edge
        Assert.True(UIUtils.AnyGiftBoxActive());
        // Again two wins in a row, but on the same day as the gift just claimed.
        StoreGiftManager.IncreaseLevelWin();
        StoreGiftManager.IncreaseLevelWin();
        Assert.Null(StoreGiftManager.Take()); // one a day
    }

    [Fact]
    public void A_gem_pack_costs_nothing()
    {
        Open(STORE_TYPE.IAP);
        game.Stage.Tap(Card<IAPItem>(card => card.Node.ActiveInScene).Node.Find("root/btnBuy")!);
        game.Stage.Advance(2);
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        // Counts on the first active card being the first row of the table, and on that row's
        // first reward being its gems.
        Assert.Equal(100 + GameConfigManager.Instance.tableIAP.datas[0].rewards!.config![0].quantity, GameStage.Data.currency.Gems);
    }
}
