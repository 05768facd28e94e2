using Gameplay;
using SkilletStorm.Tests.Data;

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
        for (var restaurant = 1; restaurant <= restaurants; restaurant++)
        {
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            GameStage.Player.SetRestaurantLevels(restaurant, 26);
            for (var level = 1; level <= 26; level++) GameStage.Player.SetLevelStage(restaurant, level, 1);
        }
        for (var restaurant = 1; restaurant <= restaurants; restaurant++)
        {
            while (StarGiftBoxManager.GetDueBox(restaurant) is { } box) StarGiftBoxManager.Claim(restaurant, box);
            foreach (var gate in APIItemMapSupport.FindItemMapConfigure(restaurant)!.unlock_data) APILevelSupport.SetKeyClaimGiftState(restaurant, gate.level);
        }
        DailyBonusManager.Claim();
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, restaurants);
        Currency.SetGem(60);
    }

    static UIPopWindows? Shown
    {
        get
        {
            UIPopWindows? shown = null;
            foreach (var node in PopupManager.Instance.uiCanvas!.Node.Children)
                if (node.Active && node.Get<UIPopWindows>() is { } popup) shown = popup;
            return shown;
        }
    }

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
            Wait(25);
            Assert.False(StarterPackBtn.IsAvailable2(restaurant, out _)); // not before it was shown
            Assert.NotNull(StarterPackManager.GetCurrentPackData(restaurant, out var pack));
            Assert.Equal(expected, pack);
            Assert.True(StarterPackBtn.IsAvailable2(restaurant, out _));
            Assert.Null(StarterPackManager.GetCurrentPackData(restaurant, out _)); // not again at once
            for (var level = 0; level < 5; level++) StarterPackManager.IncreaseLevelPlayedCount(restaurant);
            Assert.NotNull(StarterPackManager.GetCurrentPackData(restaurant, out _));
            StarterPackManager.ResetLevelPlayedCount(restaurant);
        }
        StarterPackManager.OnBuyStarterPack(restaurant, Mega);
        Assert.Equal(Giant, StarterPackManager.GetNextPackType(restaurant));
        StarterPackManager.OnBuyStarterPack(restaurant, Giant);
        Assert.Equal((None, None), (StarterPackManager.GetNextPackType(restaurant), StarterPackManager.GetNextPackType(1)));
    }

    /// <summary>Offers that are due together come one after the other, and not again at the next visit.</summary>
    [Fact]
    public void Every_due_offer_has_its_turn()
    {
        ComeFar(3);
        Visit();
        Assert.Equal("UIFlavorPack, UISpecialOfferV2, UIStarterPack, UIStarterPackV2, UISecretDeal", CloseAll());
        Visit();
        Assert.Equal("", CloseAll());
    }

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

    /// <summary>Between two ads lie as many levels as the place that the player has reached asks for.</summary>
    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(2, 5, 3)]
    [InlineData(2, 9, 5)]
    [InlineData(3, 0, 5)]
    public void Ads_leave_levels_between_them(int restaurantsOpen, int levelsWon, int needed)
    {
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
    public void An_offer_leaves_the_map_when_its_time_is_over()
    {
        ComeFar(3);
        Visit();
        Assert.IsType<UIFlavorPack>(Shown).OnClickBtnClose();
        Assert.True(HasButton());
        Wait(25);
        game.Stage.Advance(1.1);
        Assert.False(HasButton());

        static bool HasButton() => WorldMapUIController.Instance.scrollGroupBtnLeft!.Content.GetBelow<UIFlavorButton>() != null;
    }

    /// <summary>What is paid comes once, and the offer does not return before its time.</summary>
    [Fact]
    public void A_deal_for_gems_is_given_once()
    {
        ComeFar(2);
        GameStage.SwitchOffersOff();
        GameConfigManager.Instance.tableStoreCommon.sc_deal_gem_max = 150;
        var heartsBefore = HeartController.CheckHasTimeInfinity();
        Visit();
        var deal = Assert.IsType<UISecretDeal>(Shown);
        var buy = deal.Node.Find("root/btnBuy")!.Get<Button>()!;
        buy.Click();
        buy.Click();
        TakeBox();
        var table = GameConfigManager.Instance.tableStoreCommon;
        Assert.Equal((60 - table.sc_deal_gem_price, false, true), (Currency.Gems, heartsBefore, HeartController.CheckHasTimeInfinity()));
        Assert.Null(Shown);
        Currency.SetGem(60);
        Visit();
        Assert.Null(Shown);
        Wait(50);
        DailyBonusManager.Claim();
        Visit();
        Assert.IsType<UISecretDeal>(Shown);
    }

    /// <summary>Three dishes burnt in a row, and no pan against it: the pack comes once, stays for its time, and then rests.</summary>
    [Fact]
    public void A_player_who_keeps_losing_is_offered_what_helps()
    {
        var pack = GameConfigManager.Instance.tableFailurePack.configs!.Find(row => row.packageType == BOOST_TYPE.TEFLON)!;
        ComeFar(1);
        Currency.SetBooster(BOOST_TYPE.TEFLON, 0);
        GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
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
        ComeFar(1);
        Assert.True(HolidayOfferMgr.IsReadyToShow());
        HolidayOfferMgr.SetBuy();
        Assert.False(HolidayOfferMgr.IsReadyToShow());
        Wait(24 * 300);
        Assert.False(HolidayOfferMgr.IsReadyToShow());
        Wait(24 * 60);
        Assert.True(HolidayOfferMgr.IsReadyToShow());
        HolidayOfferMgr.Open(POPUP_SHOW_TYPE.CLICK_OPEN);
        PopupManager.Instance.GetActivePopup<UIHolidayOffer>("UIHoliday1")!.OnClickBtnClose();
        Visit();
        Assert.NotNull(WorldMapUIController.Instance.scrollGroupBtnLeft!.Content.GetBelow<HolidayOfferButton>());
    }

    /// <summary>It arrives on the map, and then the player sees what the new kitchen can do.</summary>
    [Fact]
    public void The_harbour_pack_completes_a_kitchen()
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        ComeFar(2);
        Visit();
        Shown!.OnClickBtnClose();
        Assert.False(GameUtils.IsFullUpgrade(2));
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIStarterPackV2",
            popup => ((StarterPackV2Controller)popup!).Init(GameConfigManager.Instance.tableStarterPackV2.data, POPUP_SHOW_TYPE.CLICK_OPEN));
        game.Stage.Advance(1);
        Shown!.Node.Find("root/btnBuy")!.Get<Button>()!.Click();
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
        Assert.DoesNotContain("UISpecialOfferV2", CloseAll());
        Assert.False(FlavorPackManager.CanShowBtn(out _) || SpecialOfferManagerV2.CanShowBtn(out _) || DynamicOfferNonPurchaser.CanShowBtn(out _));
    }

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
        buy.Click();
        buy.Click();
        game.Stage.Advance(3);
        TakeBox();
    }

    void TakeBox()
    {
        GameRewardController.Instance?.OnClaimDone();
        game.Stage.Advance(5);
    }
}
