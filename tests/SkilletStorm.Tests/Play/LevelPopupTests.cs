/*
 * Opens the popups of a running level and checks what they cost, give and leave behind. A test
 * first enters a level and sets gems, boosters, coins and tutorial flags, then asks the game for a
 * popup or lets time pass until one comes. Shown waits for the popup, Part finds its nodes by
 * name, and taps on the stage or direct clicks answer it. What counts is then read from the purse,
 * the level and the static managers. xUnit creates the class anew for each case, so each has its
 * own LevelStage, which Dispose ends.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

public sealed class LevelPopupTests : IDisposable
{
    const string Path = "Prefabs/UI/GamePlay/";
    readonly LevelStage game = new();

    /// <summary>
    /// Looked up at each use, so it follows whichever instance is current after Enter.
    /// </summary>
    static GameplayManager Level => GameplayManager.Instance;
    static DataCurrency Purse => GameStage.Data.currency;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Polls by template path, since a popup need not exist in the moment it is asked for. The
    /// template name also tells Until what was awaited. The result is non-null only because Until
    /// does not return quietly without it.
    /// </summary>
    T Shown<T>(string template, double atMost = 5) where T : UIPopWindows
    {
        T? popup = null;
        game.Stage.Until(() => (popup = PopupManager.Instance.GetActivePopup<T>(Path + template)) != null, atMost, template);
        return popup!;
    }

    /// <summary>
    /// With a container given, that is found first and the search goes on below it. This is needed
    /// where a name occurs more than once, such as buttonUse, which both boosters on the pause
    /// popup have.
    /// </summary>
    static Node Part(UIPopWindows popup, string name, string? inside = null) =>
        Find(inside == null ? popup.Node : Part(popup, inside), name) ?? throw new InvalidOperationException($"{popup.Node.Name} has no {name}");

    /// <summary>
    /// Depth first, starting with the node itself, so the first match in child order wins. Inactive
    /// nodes are found too; whoever cares must look at Active.
    /// </summary>
    static Node? Find(Node node, string name)
    {
        if (node.Name == name) return node;
        foreach (var child in node.Children)
            if (Find(child, name) is { } found) return found;
        return null;
    }

    /// <summary>An owned booster goes first, then gems at a rising price; who cannot pay keeps everything and may try again.</summary>
    [Theory]
    [InlineData(2, 0, "Carry on", 1, 0, 0)]
    [InlineData(0, 25, "12", 0, 13, 1)]
    [InlineData(0, 11, "12", 0, 11, 0)]
    public void Another_chance_costs_a_booster_or_gems_and_a_second_tap_costs_nothing(int boosters, int gems, string offer, int boostersLeft,
        int gemsLeft, int paid)
    {
        game.Enter(1, 9);
        Purse.SetBooster(BOOST_TYPE.NSC, boosters);
        Purse.Gems = gems;
        GameStage.Data.tutorial.SetInt(TutorialMapManager.NoFreeWarning, 1);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT, hideFocus: true);
        var popup = Shown<NSCPopupController>("UINeedSecondChance");
        game.Stage.Advance(1);
        Assert.Equal(offer, Part(popup, "warningPopupDealText").Get<Label>()!.Text);
        // The point is taken once, before the first tap. The second tap then hits the same spot
        // even if the button has gone or changed by then, as an impatient finger would.
        var button = TestStage.Middle(Part(popup, "warningPopupDealButton"));
        game.Stage.Tap(button);
        game.Stage.Tap(button);
        // Two boosters become one and no gems go; 25 gems less 12 leave 13 and count as one paid
        // chance; 11 gems are one too few, so nothing changes. A second tap that also paid would
        // show up here.
        Assert.Equal((boostersLeft, gemsLeft, paid), (Purse.GetBooster(BOOST_TYPE.NSC), Purse.Gems, Level.WarningPopupUseGemsIndex_NSC));
        // Only the case with 11 gems cannot pay, and there the popup has to stay open for another
        // try.
        Assert.Equal(gems == 11, Level.IsShowingGameplayPopup);
        Assert.True(GameplayManager.LevelStarted);
    }

    [Theory]
    [InlineData(MODE_GAMEPLAY.TIME, 6, "10 15 25")]
    [InlineData(MODE_GAMEPLAY.RUSH_HOUR, 8, "10 15 25")]
    [InlineData(MODE_GAMEPLAY.NO_BURNT, 9, "12 20 30")]
    public void Each_further_chance_costs_more_and_just_what_its_button_says(MODE_GAMEPLAY warning, int level, string prices)
    {
        game.Enter(1, level);
        // An owned booster would be offered before gems, and the button would show no price.
        foreach (var booster in new[] { BOOST_TYPE.NMT, BOOST_TYPE.NMC, BOOST_TYPE.NSC }) Purse.SetBooster(booster, 0);
        GameStage.Data.tutorial.SetInt(TutorialMapManager.NoFreeWarning, 1);
        GameplayManager.Coin = GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore - 1;
        List<string> said = [], paid = [];
        for (var chance = 0; chance < 3; chance++)
        {
            // Filled up again for each chance, so that the difference to 100 is the price of this
            // one alone and not the sum so far.
            Purse.Gems = 100;
            Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, warning, hideFocus: true);
            // The kind of popup depends on the warning, so this waits for the common base class
            // instead of a certain template.
            game.Stage.Until(() => GameplayPopupBaseController.Instance != null, 5, "warned");
            game.Stage.Advance(1);
            var popup = GameplayPopupBaseController.Instance!;
            said.Add(Part(popup, "warningPopupDealText").Get<Label>()!.Text);
            game.Stage.Tap(Part(popup, "warningPopupDealButton"));
            // The next warning may only be raised once this popup is gone; otherwise the wait
            // above could find the old one.
            game.Stage.Until(() => !Level.IsShowingGameplayPopup, 5, "taken");
            paid.Add($"{100 - Purse.Gems}");
        }
        // Label and payment are compared with the same list, so a rise in price that reaches only
        // one of them fails.
        Assert.Equal((prices, prices), (string.Join(' ', said), string.Join(' ', paid)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Only_a_newcomer_loses_his_first_levels_without_another_chance(bool isForCards)
    {
        game.Enter(1, 3);
        // The only difference between the two cases: with it set, the same early level does offer
        // another chance.
        if (isForCards) EventSP.SpecialEventManager.mapCurrent = 1;
        GameplayManager.Coin = GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore - 1;
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT, hideFocus: true);
        game.Stage.Advance(2);
        // Exactly one of two things must have happened after two seconds: the popup is open, or
        // the level is ending or already over.
        Assert.Equal((isForCards, !isForCards), (Level.IsShowingGameplayPopup, Level.IsEnding || !GameplayManager.LevelStarted));
    }

    [Fact]
    public void A_booster_bought_in_a_level_is_paid_once_and_used_at_once()
    {
        GameStage.Player.SetRestaurantLevels(1, 15);
        Purse.SetBooster(BOOST_TYPE.HAPPY_HOUR, 0);
        game.Enter(1, 16);
        game.Stage.Advance(3);
        (Purse.Gems, var price) = (100, GameUtils.GetBoosterItemCfg(BOOST_TYPE.HAPPY_HOUR)!.PackPrice);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, true, boost: BOOST_TYPE.HAPPY_HOUR);
        var shop = Shown<UIBuyBoostGameplay>("UIBuyBoosterGameplay");
        // The spaces around the number keep it from matching as part of a longer one, such as 5 in
        // 15.
        Assert.Contains($" {ConfigsManager.Instance.RushHourBoostTime} ", Part(shop, "txtContent").Get<Label>()!.Text);
        game.Stage.Advance(1);
        Assert.NotNull(Scenes.Find("boostPlusGo_HappyHour"));
        // Two taps on one fixed point again, to show that a hasty second tap buys no second pack.
        var buy = TestStage.Middle(Part(shop, "btnBuy"));
        game.Stage.Tap(buy);
        game.Stage.Tap(buy);
        Assert.Null(Scenes.Find("boostPlusGo_HappyHour")); // the button below no longer asks him to buy
        game.Stage.Tap(shop.btnClose!.Node);
        // No further tap starts the booster; closing the shop has to be enough.
        game.Stage.Until(() => Level.IsUsingBoost_HappyHour, 5, "used");
        // One price is gone, and two boosters remain besides the one in use, so the pack held
        // three. A second purchase would change both numbers.
        Assert.Equal((100 - price, 2), (Purse.Gems, Purse.GetBooster(BOOST_TYPE.HAPPY_HOUR)));
    }

    [Fact]
    public void The_first_warning_is_free_and_the_chef_shows_how()
    {
        game.Enter(1, 6);
        GameplayManager.Coin = GameplayDataManager.Instance.CurrentGameplayDataRow!.winScore - 5; // a little more time can help
        // The chef explains only lessons that are still open, so they are reset after entering the
        // level.
        foreach (var lesson in LevelStage.WarningLessons) GameStage.Data.tutorial.SetInt(lesson, 0);
        Purse.Gems = 0;
        // This popup is not requested but has to come by itself as the level's time runs out,
        // hence the long limit.
        var popup = Shown<NMTPopupController>("UINeedMoreTime", 150); // nobody is served
        game.Stage.Until(TutorialManager.IsBubbleActive, 10, "explained");
        game.Stage.Advance(1);
        Assert.Equal("Free", Part(popup, "warningPopupDealText").Get<Label>()!.Text);
        game.Stage.Tap(Part(popup, "warningPopupDealButton"));
        game.Stage.Until(() => !Level.IsShowingGameplayPopup, 5, "closed");
        // A free chance counts as shown but not as paid with gems. With an empty purse it could
        // not have been bought either.
        Assert.Equal((1, 0), (Level.WarningPopupShowTimesIndex_NMT, Level.WarningPopupUseGemsIndex_NMT));
        Assert.False(TutorialManager.IsBubbleActive() || UIFocusHelper.IsActiveFocus());
        // The lesson is remembered as given once the popup has been answered.
        Assert.Equal(1, GameStage.Data.tutorial.GetInt(TutorialMapManager.MoreTime));
    }

    /// <summary>
    /// The deal button closes the popup and the veil goes with it. A tap beside the window must
    /// change nothing: the popup lives on and its backdrop keeps an alpha of 0.7.
    /// </summary>
    [Theory]
    [InlineData("warningPopupDealButton", 0)]
    [InlineData("btnOutSide", 0.7f)]
    public void The_kitchen_stays_dark_until_the_first_warning_is_answered(string tapped, float veil)
    {
        game.Enter(1, 9);
        foreach (var lesson in LevelStage.WarningLessons) GameStage.Data.tutorial.SetInt(lesson, 0);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.WARNING, true, MODE_GAMEPLAY.NO_BURNT, hideFocus: true);
        var popup = Shown<NSCPopupController>("UINeedSecondChance");
        game.Stage.Until(TutorialManager.IsBubbleActive, 10, "explained");
        game.Stage.Advance(1);
        // Fetched before the tap, while the popup surely still has it.
        var picture = Part(popup, "btnOutSide").Get<Image>()!;
        // The backdrop is tapped at a fixed point near the corner instead of its middle; the
        // button is tapped at its middle.
        game.Stage.Tap(tapped == "btnOutSide" ? new(60, 60) : TestStage.Middle(Part(popup, tapped)));
        game.Stage.Advance(1);
        // A veil of 0 also means that the popup should be gone, in which case the picture is not
        // read.
        Assert.Equal((veil > 0, veil), (popup.IsAlive(), veil > 0 ? picture.Alpha : 0));
    }

    /// <summary>Chosen boosters survive a visit to the shop, and run from then on.</summary>
    [Fact]
    public void Boosters_chosen_on_the_pause_popup_stay_chosen_while_another_is_bought()
    {
        GameStage.Data.tutorial.SetInt("double_coin", 1);
        GameStage.Data.tutorial.SetInt("no_burn2", 1);
        game.Enter(1, 3);
        // One booster is owned and the other is not, so the same kind of button chooses the first
        // and leads to the shop for the second.
        Purse.SetBooster(BOOST_TYPE.TEFLON, 1);
        Purse.SetBooster(BOOST_TYPE.MONEY_MAKER, 0);
        Purse.Gems = 100;
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        var pause = Shown<PauseController>("UIPauseGame");
        game.Stage.Advance(1);
        game.Stage.Tap(Part(pause, "buttonUse", "boostNoBurn"));
        game.Stage.Tap(Part(pause, "buttonUse", "boostDoubCoin"));
        var shop = Shown<BuyBoosterPopupController>("UIBuyBooster");
        game.Stage.Advance(1);
        game.Stage.Tap(Part(shop, "buyButton"));
        // Looked up again after the shop, since the popup held before need not be the one now
        // shown.
        pause = Shown<PauseController>("UIPauseGame");
        game.Stage.Advance(1);
        // The pack brought three boosters for 100 - 72 = 28 gems.
        Assert.Equal((3, 72), (Purse.GetBooster(BOOST_TYPE.MONEY_MAKER), Purse.Gems));
        game.Stage.Tap(Part(pause, "pausePopupResumeButton"));
        // Choosing costs nothing until the level goes on: only then does the single Teflon drop to
        // 0 and run. The bought booster was not chosen, so it neither runs nor is used up.
        Assert.Equal((true, false, 0), (Level.IsUsingBoost_Teflon, Level.IsUsingBoost_MoneyMaker, Purse.GetBooster(BOOST_TYPE.TEFLON)));
        Assert.Equal(Hearthkit.BOOL_EXTRA.FALSE, GameplayManager.IsPausedOrStoppedAllMotions);
    }

    /// <summary>Gift, ad, pack; three times, then only packs. Each takes two losses.</summary>
    [Fact]
    public void Offers_after_losses_come_in_rounds()
    {
        GameUtils.GetDataRest(GameConfigManager.Instance.tableGlobal.restIdUnlockOfferBoost).UnlockState = 1;
        GameStage.Data.tutorial.SetInt("no_burn2", 1);
        game.Enter(1, 3);
        List<string> rounds = [];
        for (var offer = 0; offer < 11; offer++)
        {
            // Emptied before each offer, so the count noted below is just what this offer gave.
            Purse.SetBooster(BOOST_TYPE.TEFLON, 0);
            GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.BURNT;
            DynamicOffersRecommendedBoosters.OnGameLose();
            // The first loss must bring nothing, the second the offer. Asking in between also
            // shows that the question itself does not use up a loss.
            Assert.False(DynamicOffersRecommendedBoosters.CheckAndShowPopup());
            DynamicOffersRecommendedBoosters.OnGameLose();
            Assert.True(DynamicOffersRecommendedBoosters.CheckAndShowPopup());
            var popup = Shown<UIDynamicOffersRecommendedBoost>("UIDynamicOffersRecommendedBoost");
            game.Stage.Advance(1);
            // An active buyGo means that the offer is a pack to be bought; gift and ad are both
            // taken with the claim button.
            game.Stage.Tap(Part(popup, Part(popup, "buyGo").Active ? "buyBtn" : "claimBtn"));
            rounds.Add($"x{Purse.GetBooster(BOOST_TYPE.TEFLON)}");
        }
        // Eleven offers: three rounds of gift, ad and pack give 1, 1 and 6 boosters, then two more
        // packs give 6 each.
        Assert.Equal("x1 x1 x6 x1 x1 x6 x1 x1 x6 x6 x6", string.Join(' ', rounds));
    }

    [Fact]
    public void A_booster_with_unlimited_time_costs_nothing_on_the_pause_popup()
    {
        GameStage.Data.tutorial.SetInt("no_burn2", 1);
        game.Enter(1, 3);
        Purse.SetBooster(BOOST_TYPE.TEFLON, 2);
        Purse.SetBoosterUnlimit(BOOST_TYPE.TEFLON, 3600);
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        var pause = Shown<PauseController>("UIPauseGame");
        game.Stage.Advance(1);
        game.Stage.Tap(Part(pause, "buttonUse", "boostNoBurn"));
        game.Stage.Advance(1);
        game.Stage.Tap(Part(pause, "pausePopupResumeButton"));
        // The booster runs, yet both owned ones are still there, because the unlimited time covers
        // it.
        Assert.Equal((true, 2), (Level.IsUsingBoost_Teflon, Purse.GetBooster(BOOST_TYPE.TEFLON)));
    }

    [Fact]
    public void A_volume_goes_in_steps_from_silent_to_full()
    {
        game.Enter(1, 3);
        APIManager.Instance.SoundVolume = 0.25f;
        Level.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        var pause = Shown<PauseController>("UIPauseGame");
        // Each entry starts where the one before ended, in steps of a tenth. Three clicks down
        // from 0.25 end at 0 and not below, seven up give 0.7, seven down return to exactly 0, and
        // of eleven up the last is held at 1. The comparison has no tolerance, so rounding errors
        // must not add up over the clicks.
        foreach (var (button, clicks, volume) in new[] { ("Minus", 3, 0f), ("Plus", 7, 0.7f), ("Minus", 7, 0), ("Plus", 11, 1) })
        {
            for (var i = 0; i < clicks; i++) Part(pause, "soundButton_" + button).Get<Button>()!.Click();
            Assert.Equal(volume, APIManager.Instance.SoundVolume);
        }
    }

    [Fact]
    public void An_offered_booster_is_kept_however_soon_the_next_screen_goes()
    {
        game.Enter(1, 3);
        Purse.SetBooster(BOOST_TYPE.TEFLON, 0);
        Level.OnLevelCompleted(false);
        UIDynamicOffersRecommendedBoost.ShowPopup([BOOST_TYPE.TEFLON], true, false);
        // Clicked directly, so that no time passes between the claim and the next screen. Only
        // after both does the stage move on, and the booster must have survived that.
        Part(Shown<UIDynamicOffersRecommendedBoost>("UIDynamicOffersRecommendedBoost"), "claimBtn").Get<Button>()!.Click();
        LevelGoalController.Instance!.OnClickBtnPlay();
        game.Stage.Advance(3);
        Assert.Equal(1, Purse.GetBooster(BOOST_TYPE.TEFLON));
    }

    [Fact]
    public void Who_cannot_pay_for_what_would_have_helped_finds_it_at_the_upgrades()
    {
        var restaurant = GameUtils.GetDataRest(1);
        restaurant.Levels = 9;
        game.Enter(1, 10);
        Level.OnLevelCompleted(false);
        game.Stage.Advance(1);
        var lost = UIGameLose.Instance!;
        lost.OnClickBtnUpgrade();
        var gift = Shown<UIRewardCoinGem>("UIRewardCoinGem");
        game.Stage.Advance(1.5);
        game.Stage.Tap(Part(gift, "btnClaim"));
        game.Stage.Until(() => !gift.IsAlive(), 10, "taken");
        // The gift fills the purse to exactly the recommended total, and with that the reason for
        // an offer is gone.
        Assert.Equal((UpgradeManager.totalCoinRecomendCurrent, false), (restaurant.Coins, lost.HasUpgradeOffer()));
        // The upgrade screen has to show the new amount too, not the one from before the gift.
        Assert.Equal(restaurant.Coins.ToShown(), UIUpgrade.Instance!.upgradeHUD.txtCoin.Text);

        // With an empty purse the offer returns, which shows that it depends on the missing coins
        // and not on having been taken once.
        restaurant.Coins = 0;
        Assert.True(lost.HasUpgradeOffer());
        (UpgradeManager.LoopCount, UpgradeManager.TriggerCount) = (2, 4); // both rounds are over
        // The purse is still empty here, so only the finished rounds can have silenced the offer.
        Assert.Equal((false, true), (lost.HasUpgradeOffer(), !UpgradeManager.IsDoneWithHelp(2)));
    }

    /// <summary>Two gifts and an offer; the second round leaves the last upgrade out.</summary>
    [Fact]
    public void Help_for_an_upgrade_brings_what_is_missing()
    {
        game.Enter(1, 3);
        Level.OnLevelCompleted(false);
        game.Stage.Advance(1);
        var (restaurant, largePack) = (GameUtils.GetDataRest(1), GameConfigManager.Instance.tableGlobal.numberGemOffer2);
        // Coins and gems are the totals expected afterwards, starting from 0 and 5. A gift fills
        // up to the target: 300 coins, and 85 gems to reach 90. In the second round the last
        // upgrade is taken off, leaving 300 - 100 = 200 and 90 - 20 = 70. A bought offer adds gems
        // to the 5 and gives no coins.
        foreach (var (isGift, coins, gems) in new[] { (true, 300, 90), (true, 300, 90), (false, 0, 5 + largePack), (true, 200, 70), (true, 200, 70), (false, 0, 85) })
        {
            (restaurant.Coins, Purse.Gems) = (0, 5);
            (UpgradeManager.totalCoinRecomendCurrent, UpgradeManager.coinRecomendLast) = (300, 100);
            (UpgradeManager.totalGemRecomendCurrent, UpgradeManager.gemRecomendLast) = (90, 20);
            UIGameLose.Instance!.ShowUpgradeOffer();
            var popup = Shown<UpgradeHelpPopup>(isGift ? "UIRewardCoinGem" : "UIUpgradeOffer");
            // The popup exists before its content is visible, so time has to pass before its
            // button can be tapped.
            Assert.False(popup.root!.Active);
            game.Stage.Advance(1.5);
            game.Stage.Tap(Part(popup, isGift ? "btnClaim" : "btnBuy"));
            if (isGift) Assert.Equal((coins, gems), (restaurant.Coins, Purse.Gems)); // before anything flies
            game.Stage.Advance(4);
            // A purchase ends on the reward screen, which waits to be dismissed; a gift does not.
            if (!isGift) GameRewardController.Instance!.OnClaimDone();
            // Popup and gift boxes must both be gone before the next pass resets the purse and
            // asks for another popup.
            game.Stage.Until(() => !popup.IsAlive() && !UIUtils.AnyGiftBoxActive(), 10, "taken");
            // Checked again after the animation, which must not credit the gift a second time.
            Assert.Equal((coins, gems), (restaurant.Coins, Purse.Gems));
        }
        Assert.True(UpgradeManager.IsCompleteOffer());
    }
}
