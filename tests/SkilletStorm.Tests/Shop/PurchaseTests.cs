/*
 * Buys packs through PurchaseManager and checks gems, purchase count and the saved remains of a
 * broken-off game. Buy only starts a purchase: the stage must advance until the reward box is
 * there, OnClaimDone ends it, and a further advance lets the box go before the next pack can be
 * taken. Each test opens its own GameStage, because Currency reads shared static data.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>A pack is given exactly once, and counted.</summary>
public sealed class PurchaseTests
{
    const int Gems = 80;

    static DataCurrency Currency => GameStage.Data.currency;

    static bool Buy(PurchasePack pack = PurchasePack.IAP_Pack) =>
        PurchaseManager.Buy(new(pack, "gems", new([new() { type = (int)REWARD_TYPE.GEM, quantity = Gems }])), new Node("button").Add<Button>());

    /// <summary>
    /// The second value is what DisableInterstitialAds must hold afterwards: IAP_Pack sets it to 1,
    /// DeliveryOffer2 leaves it at 0, and both raise the purchase count to 1.
    /// </summary>
    [Theory]
    [InlineData(PurchasePack.IAP_Pack, 1)]
    [InlineData(PurchasePack.DeliveryOffer2, 0)]
    public void Clicks_take_one_pack_until_its_box_is_gone(PurchasePack pack, int endsAds)
    {
        using var game = GameStage.WithScreens();
        Currency.Gems = 0;
        Assert.True(Buy(pack));
        Assert.False(Buy(pack));
        game.Stage.Advance(3);
        // Asked again after three seconds, since the lock has to last as long as the box and not
        // just for the moment of the click.
        Assert.False(Buy(pack));
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        Assert.Equal((Gems, 1, "gems", endsAds), (Currency.Gems, Currency.BuyInAppCount, Currency.LastBuyProductId, Currency.DisableInterstitialAds));
        Assert.True(Buy(pack));
    }

    /// <summary>The chef leads everybody to the calendar's gift. Offers for newcomers go on until something else is taken, or that again.</summary>
    [Theory]
    [InlineData(PurchasePack.Daily_Bonus_Pack1, 0, 1)]
    [InlineData(PurchasePack.IAP_Pack, 1, 2)]
    public void Whoever_follows_the_chef_to_his_first_pack_is_still_a_newcomer(PurchasePack first, int count, int next)
    {
        using var game = GameStage.WithScreens();
        Features.AnalyticsTests.StartServices(game.Stage);
        // The same pack is bought twice. Daily_Bonus_Pack1 leaves the count at 0 and then brings
        // it to 1, while IAP_Pack counts from the start and goes 1, 2.
        foreach (var expected in new[] { count, next })
        {
            Assert.True(Buy(first));
            game.Stage.Advance(3);
            GameRewardController.Instance!.OnClaimDone();
            game.Stage.Advance(5);
            Assert.Equal(expected, Currency.BuyInAppCount);
        }
        // Two purchases were made, yet the event may be logged once only, also when the first of
        // them did not count.
        Assert.Single(game.Stage.Log, line => line.Text.Contains("FIRST_PURCHASE"));
    }

    [Fact]
    public void Without_a_connection_nothing_is_taken()
    {
        using var game = GameStage.WithScreens();
        App.SetOnline(false);
        Assert.False(Buy());
        Assert.Equal((0, false), (Currency.BuyInAppCount, UIUtils.AnyGiftBoxActive()));
    }

    /// <summary>The files are copied while the box is open: that is all that a game which is killed leaves behind.</summary>
    [Fact]
    public void A_game_that_breaks_off_with_the_box_open_gives_the_pack_at_the_next_start()
    {
        string running = Directory.CreateTempSubdirectory("skillet-pack-").FullName, left = Directory.CreateTempSubdirectory("skillet-pack-").FullName;
        using (var game = GameStage.WithScreens(running))
        {
            Currency.Gems = 0;
            Buy();
            // Copied before the using block closes the stage, so nothing written on closing can
            // get into the copy.
            foreach (var file in Directory.GetFiles(running)) File.Copy(file, Path.Combine(left, Path.GetFileName(file)));
        }
        // The second start reads the folder the first one has used. Still 80 gems and a count of 1
        // mean that the credit was saved and the leftover pack used up.
        for (var start = 0; start < 2; start++)
        {
            using var game = GameStage.WithScreens(left);
            GameRewardController.CreditLeftOver();
            Assert.Equal((Gems, 1), (Currency.Gems, Currency.BuyInAppCount));
        }
        Directory.Delete(running, true);
        Directory.Delete(left, true);
    }

    [Fact]
    public void The_hearts_without_limit_are_a_pack_like_the_others()
    {
        using var game = GameStage.WithScreens();
        UIBuyHeart.Open();
        game.Stage.Advance(1);
        game.Stage.Tap(Scenes.Find("btnBuyIAP")!);
        game.Stage.Advance(3);
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(5);
        Assert.Equal((true, 1), (HeartController.CheckHasTimeInfinity(), Currency.BuyInAppCount));
        Assert.NotNull(Scenes.First<UIBuyFeedBack>());
    }
}
