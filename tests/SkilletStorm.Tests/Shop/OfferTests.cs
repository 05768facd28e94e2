/*
 * Plays the shop's offers on a GameStage, checking when each opens, what it gives and when it
 * rests. Tests that need an advanced player call ComeFar, then load the map with Visit or ask a
 * manager directly, and read the open popup through Shown. Wait jumps the clock while Advance
 * plays the time, so expiry needs the first and popups the second. Take buys and empties the gift
 * box, CloseAll refuses everything. Tables, counters and the current restaurant are reached
 * through statics, so a test sets them before it asks.
 */
using Gameplay;
using SkilletStorm.Tests.Data;
using SkilletStorm.Tests.Features;

namespace SkilletStorm.Tests.Shop;

/// <summary>Offers come when they should, are given once, and never stand in the way.</summary>
public sealed class OfferTests : IDisposable
{
    const STARTERPACK_TYPE Beginner = STARTERPACK_TYPE.BEGINNER_PACK, Super = STARTERPACK_TYPE.SUPER_WELCOME, Mega = STARTERPACK_TYPE.MEGA_WELCOME,
        Giant = STARTERPACK_TYPE.GIANT, None = STARTERPACK_TYPE.NONE;

    readonly GameStage game = GameStage.WithScreens(offers: true);

    public void Dispose() => game.Dispose();

    static DataCurrency Currency => GameStage.Data.currency;

    /// <summary>A player who came far, and whom the map has nothing else to tell.</summary>
    void ComeFar(int restaurants)
    {
        GameConfigManager.Instance.tableCoinPack.coinPackMaxLevel = 30;
        for (var restaurant = 1; restaurant <= restaurants; restaurant++)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            GameStage.Player.SetRestaurantLevels(restaurant, 26);
            for (var level = 1; level <= 26; level++) GameStage.Player.SetLevelStage(restaurant, level, 1);
        }
        // The levels set above make star boxes and gate gifts due. They are claimed here, box by
        // box until GetDueBox returns null, or they could open on the map in place of an offer.
        for (var restaurant = 1; restaurant <= restaurants; restaurant++)
        {
            while (StarGiftBoxManager.GetDueBox(restaurant) is { } box) StarGiftBoxManager.Claim(restaurant, box);
            foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
        }
        DailyBonusManager.Claim();
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, restaurants);
        Currency.SetGem(60);
    }

    /// <summary>
    /// Later matches overwrite earlier ones, so the last active popup of a canvas wins, and
    /// uiCanvasNew wins over uiCanvas. Null means that nothing is open.
    /// </summary>
    static UIPopWindows? Shown
    {
        get
        {
            UIPopWindows? shown = null;
            foreach (var canvas in new[] { PopupManager.Instance.uiCanvas, PopupManager.Instance.uiCanvasNew })
                foreach (var node in canvas!.Node.Children)
                    if (node.Active && node.Get<UIPopWindows>() is { } popup) shown = popup;
            return shown;
        }
    }

    /// <summary>
    /// Jumps the clock and runs a single step, so expiry is noticed but tweens and popups still
    /// need Advance. Negative hours set the clock back.
    /// </summary>
    void Wait(double hours)
    {
        game.Stage.Now = game.Stage.Now.AddHours(hours);
        game.Stage.Step();
    }

    /// <summary>Each pack runs, ends and makes room for the next; a giant one that nobody took leads back to a new mega pack.</summary>
    [Fact]
    public void Starter_packs_follow_one_another()
    {
        const int restaurant = 3;
        ComeFar(restaurant);
        GameplayManager.CurrentRestaurant = restaurant;
        foreach (var expected in new[] { Beginner, Super, Mega, Giant, Mega })
        {
            // 25 hours let the previous pack run out. The button does not know the next one until
            // GetCurrentPackData has handed it out, and that call also starts a pause: it returns
            // null until beginner_pack_show_count levels have been played.
            Wait(25);
            Assert.False(StarterPackBtn.IsAvailable2(restaurant, out _)); // not before it was shown
            Assert.NotNull(StarterPackManager.GetCurrentPackData(restaurant, out var pack));
            Assert.Equal(expected, pack);
            Assert.True(StarterPackBtn.IsAvailable2(restaurant, out _));
            Assert.Null(StarterPackManager.GetCurrentPackData(restaurant, out _)); // not again at once
            for (var level = 0; level < GameConfigManager.Instance.tableGlobal.beginner_pack_show_count; level++) StarterPackManager.IncreaseLevelPlayedCount(restaurant);
            Assert.NotNull(StarterPackManager.GetCurrentPackData(restaurant, out _));
            StarterPackManager.ResetLevelPlayedCount(restaurant);
        }
        StarterPackManager.OnBuyStarterPack(restaurant, Mega);
        Assert.Equal(Giant, StarterPackManager.GetNextPackType(restaurant));
        // Buying Giant ends the chain with None, where letting it run out led back to Mega.
        // Restaurant 1 gives None as well, though nothing was bought there.
        StarterPackManager.OnBuyStarterPack(restaurant, Giant);
        Assert.Equal((None, None), (StarterPackManager.GetNextPackType(restaurant), StarterPackManager.GetNextPackType(1)));
    }

    /// <summary>Offers that are due together come one after the other, and not again at the next visit.</summary>
    [Fact]
    public void Every_due_offer_has_its_turn()
    {
        ComeFar(3);
        Visit();
        // The order counts as much as the names, because CloseAll lists popups as they appear. The
        // second visit follows at almost the same time and has to stay empty.
        Assert.Equal("UIFlavorPack, UISpecialOfferV2, UISpecialOffer, UIDynamicOfferPurchaser, UIStarterPack, UIStarterPackV2, UISecretDeal, UICoinPack", CloseAll());
        Visit();
        Assert.Equal("", CloseAll());
    }

    /// <summary>It would be over before a longer absence.</summary>
    [Theory]
    [InlineData(0.1, false)]
    [InlineData(0.6, true)]
    public void A_running_special_offer_opens_again_after_a_while(double hoursAway, bool opens)
    {
        ComeFar(3);
        Assert.True(SpecialOfferManager.CanAutoPopup());
        SpecialOfferManager.OnLeaveGame();
        SpecialOfferManager.Reset();
        // Six minutes away (0.1 hours) are too short for the offer to open again, 36 minutes (0.6
        // hours) are enough.
        Wait(hoursAway);
        Assert.Equal(opens, SpecialOfferManager.CanAutoPopup());
    }

    /// <summary>
    /// Closes popups until none is left and returns their names in order, or an empty string if
    /// there was none. The second after each close lets the next offer open, and the limit of 20
    /// ends the loop if popups keep coming.
    /// </summary>
    string CloseAll()
    {
        List<string> seen = [];
        while (Shown is { } popup && seen.Count < 20)
        {
            seen.Add(PopupManager.LastSegment(popup.PopupName));
            popup.OnClickBtnClose();
            game.Stage.Advance(1);
        }
        return string.Join(", ", seen);
    }

    /// <summary>The next restaurant begins with the kind of pack that was taken last, also when only an old save's marks tell of it.</summary>
    [Theory]
    [InlineData(Beginner, false)]
    [InlineData(Super, false)]
    [InlineData(Giant, false)]
    [InlineData(Mega, true)]
    public void A_new_restaurant_goes_on_where_the_last_pack_was_taken(STARTERPACK_TYPE taken, bool isOldSave)
    {
        ComeFar(4);
        // The mark is written straight into the save, without OnBuyStarterPack, so
        // GetNextPackType(4) has to find the kind from what restaurant 3 left there.
        if (isOldSave) GameStage.Data.starterPack.SetInt($"buyst3_{(int)taken}", 1);
        else StarterPackManager.OnBuyStarterPack(3, taken);
        Assert.Equal(taken, StarterPackManager.GetNextPackType(4));
    }

    [Fact]
    public void Records_under_their_older_names_still_count()
    {
        ComeFar(2);
        GameStage.Data.starterPack.SetInt("buy_st_res2", 1);
        // Asking is what moves the record: afterwards its value stands under buyst2 and the old
        // key is gone. So this call must come before the check of the keys.
        Assert.Equal(Super, StarterPackManager.GetNextPackType(2));
        Assert.Equal((1, false), (GameStage.Data.starterPack.GetInt("buyst2"), GameStage.Data.starterPack.HasKey("buy_st_res2")));
    }

    /// <summary>In the other variant all kinds share a row, so only the popup knows which one was taken.</summary>
    [Fact]
    public void A_starter_pack_is_recorded_as_the_kind_that_was_shown()
    {
        var tables = GameConfigManager.Instance;
        ComeFar(2);
        (tables.tableStarterPack.ab_test_logic, tables.tableStarterPackAB.data, tables.tableStarterPackAB.showLogic) = (1, tables.tableStarterPack.listCfg, [3]);
        Assert.Equal(2, StarterPackManager.GetPackABTestingLogic(2)!.resId);
        Assert.Null(StarterPackManager.GetPackABTestingLogic(2));
        Wait(25);
        var row = StarterPackManager.GetCurrentPackData(2, out var pack);
        // The row does not tell its kind, so pack from the out parameter goes to Init as well.
        // Booked under another kind, the purchase would not lead from Super to Mega.
        PopupManager.Instance.OpenPopupWindows(StarterPackManager.GetPopupName(pack), popup => ((StarterPackController)popup!).Init(row, default, pack));
        Take();
        Assert.Equal((Super, Mega), (pack, StarterPackManager.GetNextPackType(2)));
    }

    /// <summary>The first, third and seventh loss bring it, with the booster for the way the level was lost.</summary>
    [Theory]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.BURNT, BOOST_TYPE.TEFLON)]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_DISH, BOOST_TYPE.GROCERIES)]
    public void The_older_pack_against_losing_comes_ever_more_seldom(PREVIOUS_GAMEPLAY_STATE loss, BOOST_TYPE helps)
    {
        ComeFar(2);
        (GameConfigManager.Instance.tableGlobal.starterpackFailAb, GameplayManager.CurrentRestaurant, GameplayManager.PreviousGameplayState) = (0, 2, loss);
        List<int> shownAt = [];
        // The popup is closed at the start of a round and not at its end, so the one from the
        // seventh loss is still open for Take. The gaps between showings grow from 2 losses to 4.
        for (var lost = 1; lost <= 7; lost++)
        {
            Shown?.OnClickBtnClose();
            StarterPackManager.IncreaseLevelFailCount(2);
            if (StarterPackManager.CheckShowFailurePack(null)) shownAt.Add(lost);
        }
        var had = Currency.GetBooster(helps);
        Take();
        Assert.Equal([1, 3, 7], shownAt);
        Assert.Equal((had + 2, 80), (Currency.GetBooster(helps), Currency.Gems));
    }

    /// <summary>Ninety levels in one long day, by a player who takes nothing.</summary>
    [Fact]
    public void A_player_meets_every_offer_and_most_returns_to_the_map_bring_none()
    {
        // Ninety rounds of three minutes (0.05 hours) make four and a half hours, so the run stays
        // within one day, in the season of the holiday offer.
        game.Stage.Now = new DateTime(2030, 12, 20, 9, 0, 0, DateTimeKind.Local).ToUniversalTime();
        Currency.SetGem(90);
        List<string> met = [];
        for (var played = 0; played < 90; played++)
        {
            int restaurant = GameplayManager.CurrentRestaurant = 1 + played / 30, level = 1 + played % 30;
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameStage.Player.SetRestaurantLevels(restaurant, level);
            GameStage.Player.SetLevelStage(restaurant, level, 1);
            StarterPackManager.IncreaseLevelPlayedCount(restaurant);
            DynamicOfferNonPurchaser.IncreaseLevelAttemptCount();
            Wait(0.05);
            _ = (SpecialOfferManagerV2.CanShowBtn(out _), SecretDealManager.CanShowBtn(), DynamicOfferPurchaser.CanShowBtn(out _)); // as the map asks
            var before = met.Count;
            // Each of these takes what should happen next, here nothing, and returns an action
            // that opens its offer if it is due. The cast on the last entry gives the array its
            // element type.
            foreach (var step in new[] { FlavorPackManager.CanAutoPopup, SpecialOfferManagerV2.CanAutoPopup, SpecialOfferManager.CanAutoPopupStep,
                DynamicOfferNonPurchaser.CanAutoPopup, DynamicOfferPurchaser.CanAutoPopup, HolidayOfferMgr.CanAutoPopup, SecretDealManager.CanAutoPopup,
                (Func<Action?, Action>)CoinPackManager.CanAutoPopup })
            {
                step(null)();
                if (Shown is not { } offer) continue;
                met.Add(offer.GetType().Name);
                offer.OnClickBtnClose();
            }
            // The two starter packs are noted from their managers' answers and not from Shown. The
            // level count of the second is reset by hand, as if its popup had been seen.
            if (StarterPackV2Manager.CanAutoPopup()) met.Add(nameof(StarterPackV2Controller));
            if (StarterPackManager.GetCurrentPackData(restaurant, out _) != null)
            {
                met.Add(nameof(StarterPackController));
                StarterPackManager.ResetLevelPlayedCount(restaurant);
            }
            Assert.True(met.Count - before <= 1, $"after level {restaurant}-{level}: {string.Join(", ", met[before..])}");
        }
        // Ten kinds match the eight steps and the two starter packs. As a return brings one offer
        // at most, 22 offers leave at least 68 of the 90 returns quiet.
        Assert.True(met.Distinct().Count() == 10, string.Join(", ", met));
        Assert.InRange(met.Count, 10, 22);
    }

    /// <summary>Each gives its pack once, leaves the map, and hands the chain on after what follows its box.</summary>
    [Theory]
    [InlineData("special", 60, nameof(UIBuyFeedBack))]
    [InlineData("special v2", 160, nameof(UIBuyFeedBack))]
    [InlineData("dynamic", 50, nameof(UIBuyFeedBack))]
    [InlineData("crate", 40, nameof(UIBuyFeedBack))]
    [InlineData("no ads", 30, null)]
    [InlineData("coins", 0, null)]
    [InlineData("for gems", -45, null)]
    public void An_offer_is_taken_once(string offer, int gems, string? follows)
    {
        ComeFar(3);
        GameplayManager.CurrentRestaurant = 2;
        // The ground for all cases is laid at once, whichever offer is tested: a time and marks in
        // the save, three lost levels for the gem offer, and a first question to the second
        // special offer.
        GameStage.Data.common.SetTime("fvp_t", Clock.Local.AddDays(-2));
        GameStage.Data.common.SetInt("showed_inter", 1);
        GameStage.Data.common.SetInt("interstitial_showNoad1", 1);
        GemSpecialOfferManager.countLevelLose = 3;
        SpecialOfferManagerV2.CanShowBtn(out _);
        Func<Action?, Action> step = offer switch
        {
            "special" => SpecialOfferManager.CanAutoPopupStep, "special v2" => SpecialOfferManagerV2.CanAutoPopup,
            "dynamic" => DynamicOfferNonPurchaser.CanAutoPopup, "crate" => DynamicOfferPurchaser.CanAutoPopup, "no ads" => NoAdsManager.CanAutoPopup,
            "coins" => CoinPackManager.CanAutoPopup, _ => GemSpecialOfferManager.CanAutoPopup,
        };
        var wentOn = 0;
        step(() => wentOn++)();
        Take();
        // Without a follow-up the chain goes on at once; the feedback popup holds it until closed.
        // So "special" gives 120 gems and wentOn 0, "for gems" 15 gems and wentOn 1.
        Assert.Equal((60 + gems, follows, follows == null ? 1 : 0), (Currency.Gems, Shown?.GetType().Name, wentOn));
        Shown?.OnClickBtnClose();
        // Asked again, the step must only go on, which brings wentOn to 2 in each case. A pack
        // paid with gems leaves BuyInAppCount at 0.
        step(() => wentOn++)();
        Assert.Equal((2, gems < 0 ? 0 : 1), (wentOn, Currency.BuyInAppCount));
    }

    [Fact]
    public void Boosters_for_gems_count_for_the_quest()
    {
        ComeFar(3);
        // Whichever quests the day picks, they now ask for boosters, so the purchase must show in
        // a score.
        GameConfigManager.Instance.tableDailyQuest.config.ForEach(row => row.action = DailyQuestAction.PURCHASE_BOOSTER);
        GemSpecialOfferManager.countLevelLose = 3;
        GemSpecialOfferManager.CanAutoPopup(null)();
        Take();
        Assert.Contains(DailyQuestManager.GetCurrentDailyQuests(), row => DailyQuestManager.GetModel(row).score > 0);
    }

    [Fact]
    public void The_fifth_pack_brings_thanks_and_what_was_typed_is_not_sent()
    {
        AnalyticsTests.StartServices(game.Stage);
        Currency.BuyInAppCount = 5;
        Gameplay.GameplayManager.LevelStarted = true; // guests wait
        PurchaseManager.AskBuyer();
        Assert.Null(Shown);
        Gameplay.GameplayManager.LevelStarted = false;
        PurchaseManager.AskBuyer();
        game.Stage.Advance(1);
        List<Toggle> answers = [];
        Shown!.Node.AllBelow(answers);
        answers[^1].On = true;
        Shown.Node.GetBelow<TextInput>()!.Text = "my secret";
        game.Stage.Tap(Shown.Node.Find("root/btnOk")!);
        game.Stage.Advance(5);
        // First throws when no feedback was logged, so this proves both that the answer was sent
        // and that the typed text was kept out of it.
        Assert.DoesNotContain("my secret", game.Stage.Log.First(line => line.Text.Contains("BUY_FEEDBACK")).Text);
        Assert.IsType<PurchaseUnicornController>(Shown);
        Assert.False(PurchaseUnicornController.NeedShowUnicornPopup());
    }

    /// <summary>The trial day counts as no pack. A day that comes by letter takes nothing from a month.</summary>
    [Fact]
    public void The_longer_delivery_pass_holds()
    {
        // pass picks the button by its position in the tree: 0 is the trial, over after 25 hours;
        // 2 is the long pass, which still holds then and counts as one pack.
        foreach (var (pass, packs) in new[] { (0, 0), (2, 1) })
        {
            UIDeliveryOffer.Open(POPUP_SHOW_TYPE.CLICK_OPEN);
            game.Stage.Advance(1);
            List<Button> buttons = [];
            Shown!.Node.AllBelow(buttons);
            game.Stage.Tap(buttons.FindAll(button => button.Node.Name == "btnBuy")[pass].Node);
            game.Stage.Advance(3);
            TakeBox();
            Assert.Equal((true, packs, packs), (DeliveryOfferManager.HasDeliveryOffer(), Currency.BuyInAppCount, DeliveryOfferManager.GetNumberBuyOffer()));
            Wait(25);
            Assert.Equal(pass > 0, DeliveryOfferManager.HasDeliveryOffer());
        }
        // The single day is added 25 hours into the long pass. After 25 + 672 hours, 29 days and
        // one hour, the pass must still hold, and 24 hours later it must be over: the day neither
        // shortens nor lengthens it.
        UIDeliveryOffer.OnBuy(PurchasePack.DeliveryOffer1);
        Wait(28 * 24);
        Assert.True(DeliveryOfferManager.HasDeliveryOffer());
        Wait(24);
        Assert.False(DeliveryOfferManager.HasDeliveryOffer());
    }

    /// <summary>Between two ads lie as many levels as the place that the player has reached asks for.</summary>
    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(2, 5, 3)]
    [InlineData(2, 9, 5)]
    [InlineData(3, 0, 5)]
    public void Ads_leave_levels_between_them(int restaurantsOpen, int levelsWon, int needed)
    {
        // The keys are restaurants, and each entry holds from its level on. Restaurant 2 with 5
        // levels won is still short of level 10 and keeps to 3; with 9 won the player has reached
        // it and needs 5, as in restaurant 3, which has no entry.
        Dictionary<int, AdsBreakCount> breaks = new() { [1] = new() { level = 1, threshold = 3 }, [2] = new() { level = 10, threshold = 5 } };
        var begun = 0;
        while (!NoAdsManager.IsMeetAdBreakCount(breaks, restaurantsOpen, levelsWon) && begun < 10)
        {
            NoAdsManager.CountInterstitialAdBreakCount();
            begun++;
        }
        Assert.Equal(needed, begun);
    }

    [Fact]
    public void Times_without_ads_add_up_until_they_are_over()
    {
        // The second 60 seconds go on top of the first and give 120. An hour later both are over,
        // and the next 60 count from now, not from the old end.
        foreach (var (hours, left) in new[] { (0, 60), (0, 120), (1, 60) })
        {
            Wait(hours);
            NoAdsManager.AddInterstitialCoolDownSeconds(60);
            Assert.InRange(NoAdsManager.GetInterstitialAdsCoolDown(), left - 2, left);
        }
    }

    [Fact]
    public void An_offer_leaves_the_map_when_its_time_is_over()
    {
        ComeFar(3);
        Visit();
        Assert.IsType<UIFlavorPack>(Shown).OnClickBtnClose();
        Assert.True(HasButton());
        Wait(25);
        // Wait only jumped the clock; the map needs a moment of play to drop the button.
        game.Stage.Advance(1.1);
        Assert.False(HasButton());

        static bool HasButton() => WorldMapUIController.Instance.scrollGroupBtnLeft.Content.GetBelow<UIFlavorButton>() != null;
    }

    /// <summary>It stays on the map for half an hour, and that may run past midnight.</summary>
    [Fact]
    public void A_refused_coin_pack_opens_once_a_day()
    {
        ComeFar(3);
        GameplayManager.CurrentRestaurant = 2;
        game.Stage.Now = new DateTime(2030, 5, 6, 23, 50, 0, DateTimeKind.Local).ToUniversalTime();
        List<int> opened = [];
        // From 23:50 on, minute 10 is midnight. The pack opens at once, stays shut at 23:55, opens
        // on the new day and then rests, although the first half hour runs until 0:20.
        for (var minute = 0; minute < 60; minute += 5)
        {
            CoinPackManager.CanAutoPopup(null)();
            if (Shown is { } offer)
            {
                opened.Add(minute);
                offer.OnClickBtnClose();
            }
            Wait(5 / 60.0);
        }
        Assert.Equal([0, 10], opened);
    }

    [Fact]
    public void The_gem_slider_stays_on_the_map_and_its_time_begins_anew()
    {
        ComeFar(2);
        GameStage.SwitchOffersOff();
        Visit();
        var button = Scenes.First<GemSliderButton>()!;
        var whole = GameConfigManager.Instance.tableGlobal.gem_slider_count_down;
        // passed is in seconds since the row before. After 600 the rest has shrunk; another whole
        // period takes it past its end, and it starts again at full length without losing the
        // surplus 600. A clock set back gives the full time too, not more.
        foreach (var (passed, left) in new[] { (600, whole - 600), (whole, whole), (-3 * whole, whole) })
        {
            Wait(passed / 3600.0);
            game.Stage.Advance(1.1);
            Assert.InRange(button.GetTimeRemain(), left - 5, left);
        }
        button.button!.Click();
        Assert.IsType<UIGemSlider>(Shown);
    }

    /// <summary>What is paid comes once, and the offer does not return before its time.</summary>
    [Fact]
    public void A_deal_for_gems_is_given_once()
    {
        ComeFar(2);
        GameStage.SwitchOffersOff();
        GameConfigManager.Instance.tableStoreCommon.sc_deal_gem_max = 150;
        var heartsBefore = HeartController.CheckHasTimeInfinity();
        // With exactly sc_deal_gem_max gems the deal stays away, so the limit itself no longer
        // counts as few.
        Currency.SetGem(150);
        Visit();
        Assert.Null(Shown); // it is for players with few gems
        Currency.SetGem(60);
        Visit();
        var deal = Assert.IsType<UISecretDeal>(Shown);
        var buy = deal.Node.Find("root/btnBuy")!.Get<Button>()!;
        buy.Click();
        buy.Click();
        TakeBox();
        var table = GameConfigManager.Instance.tableStoreCommon;
        Assert.Equal((60 - table.sc_deal_gem_price, false, true), (Currency.Gems, heartsBefore, HeartController.CheckHasTimeInfinity()));
        Assert.Null(Shown);
        game.Stage.Advance(1.1);
        Assert.Null(Scenes.First<SecretDealButton>());
        // Back to 60 gems, so that only the rest period can keep the deal away.
        Currency.SetGem(60);
        Visit();
        Assert.Null(Shown);
        Wait(table.sc_cool_down / 3600 + 2);
        // The wait can cross into a new day, whose unclaimed bonus could come up on the map before
        // the deal.
        DailyBonusManager.Claim();
        Visit();
        Assert.IsType<UISecretDeal>(Shown);
    }

    [Fact]
    public void Who_lacks_gems_sees_a_running_offer_first_and_then_the_shop()
    {
        ComeFar(3);
        // A running offer goes before the shop: the flavor pack opens first, and closing it leads
        // on to the store.
        UIUtils.OpenSmallIAP(5);
        Assert.IsType<UIFlavorPack>(Shown).OnClickBtnClose();
        game.Stage.Advance(1);
        Assert.IsType<StoreController>(Shown);
    }

    /// <summary>Three dishes burnt in a row, and no pan against it: the pack comes once, stays for its time, and then rests.</summary>
    [Fact]
    public void A_player_who_keeps_losing_is_offered_what_helps()
    {
        var pack = GameConfigManager.Instance.tableFailurePack.configs!.Find(row => row.packageType == BOOST_TYPE.TEFLON)!;
        ComeFar(1);
        Currency.SetBooster(BOOST_TYPE.TEFLON, 0);
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
        // Two runs of loseTime - 1 losses with a reset between must not add up; one more loss in
        // the second run completes it.
        Lose(pack.loseTime - 1);
        StarterPackManager.ResetCountFail(); // a level won between
        Lose(pack.loseTime - 1);
        Assert.False(StarterPackManager.CheckShowFailurePack(null));
        Lose(1);
        Assert.True(StarterPackManager.CheckShowFailurePack(null));
        Assert.IsType<StarterPackFailNew>(Shown).OnClickBtnClose();
        Lose(pack.loseTime); // these do not count
        Assert.Equal(pack, StarterPackManager.GetRunningFailurePack(out _));
        Wait(pack.duration / 3600 + 1);
        Assert.Null(StarterPackManager.GetRunningFailurePack(out _));
        // These losses fall into the rest after the pack, so nothing opens yet. They are kept,
        // though: once resetNewDay has passed, the pack comes without a further loss.
        Lose(pack.loseTime);
        Assert.False(StarterPackManager.CheckShowFailurePack(null));
        Wait(pack.resetNewDay / 3600);
        Assert.True(StarterPackManager.CheckShowFailurePack(null));

        static void Lose(int levels)
        {
            for (var level = 0; level < levels; level++) StarterPackManager.CountFail();
        }
    }

    /// <summary>The market returns each winter with its button, and whoever took the pack finds it again a year later.</summary>
    [Fact]
    public void A_holiday_returns_every_year()
    {
        game.Stage.Now = new(2031, 1, 2, 12, 0, 0, DateTimeKind.Utc);
        GameConfigManager.Instance.tableHolidayEvent.data!.unlock_at = new(1, 26, 1);
        ComeFar(1);
        Assert.True(HolidayOfferMgr.IsReadyToShow());
        HolidayOfferMgr.SetBuy();
        Assert.False(HolidayOfferMgr.IsReadyToShow());
        // 300 days lead to late October, out of season, and 60 more to late December of the same
        // calendar year. So a purchase has to count for its winter, not for the year.
        Wait(24 * 300);
        Assert.False(HolidayOfferMgr.IsReadyToShow());
        Wait(24 * 60);
        Assert.True(HolidayOfferMgr.IsReadyToShow());
        HolidayOfferMgr.Open(POPUP_SHOW_TYPE.CLICK_OPEN);
        PopupManager.Instance.GetActivePopup<UIHolidayOffer>("UIHoliday1")!.OnClickBtnClose();
        Visit();
        Assert.NotNull(WorldMapUIController.Instance.scrollGroupBtnLeft.Content.GetBelow<HolidayOfferButton>());
    }

    /// <summary>It arrives on the map, and then the player sees what the new kitchen can do.</summary>
    [Fact]
    public void The_harbour_pack_completes_a_kitchen()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        ComeFar(2);
        Visit();
        Shown!.OnClickBtnClose();
        // Makes sure that the full upgrade found later comes from the pack.
        Assert.False(GameUtils.IsFullUpgrade(2));
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIStarterPackV2",
            popup => ((StarterPackV2Controller)popup!).Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.CLICK_OPEN));
        game.Stage.Advance(1);
        List<RewardItem> tiles = [];
        Shown!.Node.AllBelow(tiles);
        Assert.Equal([REWARD_TYPE.UPGRADE_FULL_ITEM, REWARD_TYPE.HEART], tiles.Select(tile => tile.type));
        Shown.Node.Find("root/btnBuy")!.Get<Button>()!.Click();
        game.Stage.Advance(3);
        TakeBox();
        Assert.True(GameUtils.IsFullUpgrade(2));
        game.Stage.Advance(4);
        Assert.IsType<UIUpgrade>(Shown);
        Assert.False(StarterPackV2Manager.CanShowButton(out _));
    }

    [Fact]
    public void A_pack_ends_all_offers_for_players_who_never_took_one()
    {
        ComeFar(3);
        Visit();
        var offer = Assert.IsType<UIFlavorPack>(Shown);
        offer.Node.Find("root/btnBuy")!.Get<Button>()!.Click();
        game.Stage.Advance(3);
        TakeBox();
        Assert.Equal((140, 1), (Currency.Gems, Currency.BuyInAppCount));
        Assert.IsType<UIBuyFeedBack>(Shown).OnClickBtnClose();
        game.Stage.Advance(1);
        // Every_due_offer_has_its_turn lists this offer right after the flavor pack; once a pack
        // was bought it must not come.
        Assert.DoesNotContain("UISpecialOfferV2", CloseAll());
        Assert.False(FlavorPackManager.CanShowBtn(out _) || SpecialOfferManagerV2.CanShowBtn(out _) || DynamicOfferNonPurchaser.CanShowBtn(out _));
    }

    /// <summary>
    /// Loads the map anew, which sets off its chain of offers, and plays two seconds for the first
    /// popup to open.
    /// </summary>
    void Visit()
    {
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(2);
    }

    /// <summary>With a double click on the offer that shows.</summary>
    void Take()
    {
        game.Stage.Advance(1);
        var buy = Shown!.Node.Find("root/btnBuy")!.Get<Button>()!;
        // Both clicks land before any time passes, and callers check that the pack is given only
        // once.
        buy.Click();
        buy.Click();
        game.Stage.Advance(3);
        TakeBox();
    }

    /// <summary>
    /// Ends the gift box if there is one and otherwise only lets time pass. Five seconds leave room
    /// for what follows it, such as the feedback popup.
    /// </summary>
    void TakeBox()
    {
        GameRewardController.Instance?.OnClaimDone();
        game.Stage.Advance(5);
    }
}
