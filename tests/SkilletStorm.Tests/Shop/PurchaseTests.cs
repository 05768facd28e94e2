using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>Whatever the payment service answers, and whenever: what is paid is given once.</summary>
public sealed class PurchaseTests
{
    const string Product = "com.skillet.storm.restaurant.games.gems_2";
    const int Gems = 80;

    static PackOrder Order => new(PurchasePack.IAP_Pack, Product, 4.99f, new([new() { type = (int)REWARD_TYPE.GEM, quantity = Gems }]));

    /// <returns>How often the buyer heard that it was taken, and that it was not.</returns>
    static (int Taken, int NotTaken) Buy(GameStage game)
    {
        var button = new Node("button").Add<Button>();
        int taken = 0, notTaken = 0;
        Assert.True(PurchaseManager.Buy(Order, button, () => taken++, null, () => notTaken++));
        Assert.False(PurchaseManager.Buy(Order, button)); // a second tap
        game.Stage.Advance(3);
        return (taken, notTaken);
    }

    static void TakeBox(GameStage game)
    {
        GameRewardController.Instance?.OnClaimDone();
        game.Stage.Advance(5);
    }

    [Theory]
    [InlineData(TestPurchase.Paid, 1)]
    [InlineData(TestPurchase.Twice, 1)]
    [InlineData(TestPurchase.Cancelled, 0)]
    [InlineData(TestPurchase.Failed, 0)]
    [InlineData(TestPurchase.Pending, 0)]
    public void A_pack_is_given_for_a_payment_and_for_nothing_else(TestPurchase end, int given)
    {
        using var game = GameStage.WithScreens();
        var service = new TestPurchases(end);
        Services.Purchases = service;
        GameStage.Data.currency.Gems = 0;
        Assert.Equal((given, 1 - given), Buy(game));
        TakeBox(game);
        var currency = GameStage.Data.currency;
        Assert.Equal((given * Gems, given, given * 4.99f), (currency.Gems, currency.BuyInAppCount, currency.TotalMoneySpent));
        Assert.Equal(0, service.Unconfirmed);
    }

    /// <summary>The game breaks off before the answer, or somebody approves the payment a day later.</summary>
    [Theory]
    [InlineData(TestPurchase.Paid)]
    [InlineData(TestPurchase.Pending)]
    public void A_late_payment_is_given_on_the_map(TestPurchase end)
    {
        var data = Directory.CreateTempSubdirectory("skillet-late-").FullName;
        var service = new TestPurchases(end);
        using (var game = GameStage.WithScreens(data))
        {
            Services.Purchases = service;
            GameStage.Data.currency.Gems = 0;
            PurchaseManager.Buy(Order, new Node("button").Add<Button>());
            game.Stage.Step();
        }
        foreach (var expected in new[] { Gems, Gems })
        {
            using var game = GameStage.WithScreens(data);
            Services.Purchases = service;
            service.Approve();
            PurchaseManager.Start();
            game.Stage.Advance(2);
            Assert.False(GameRewardController.Instance.IsAlive()); // not yet: nobody could see it
            Scenes.Load(SceneName.SCENE_MAP);
            game.Stage.Advance(3);
            TakeBox(game);
            Assert.Equal((expected, 1, 0), (GameStage.Data.currency.Gems, GameStage.Data.currency.BuyInAppCount, service.Unconfirmed));
        }
        Directory.Delete(data, true);
    }

    [Fact]
    public void Without_a_payment_service_nothing_is_offered_for_money()
    {
        using var game = GameStage.WithScreens();
        Assert.False(PurchaseManager.IsOpen);
        Assert.False(PurchaseManager.Buy(Order, new Node("button").Add<Button>()));
    }
}
