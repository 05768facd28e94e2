/*
 * Checks features that depend on a switch in the global table, on the date or on the version the
 * player began with. A test sets the switch or the clock first, then lets Visit open the map or
 * calls the feature directly, and looks at the nodes, popups or values that result. The stage
 * comes from GameStage.WithScreens, with offers and lessons held back so that they do not cover
 * what is tested.
 */
using Gameplay;
using SkilletStorm.Tests.Features;

namespace SkilletStorm.Tests.Data;

/// <summary>What the shipped tables leave off, or what a player seldom meets, works when its switch is set.</summary>
public sealed class SwitchTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    void Visit()
    {
        // Fourteen levels are enough for the features here that are set to open at level 5 of
        // restaurant 1. Calling Visit again loads the map anew with the progress kept.
        GameStage.WinFirst(14);
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(2);
    }

    [Fact]
    public void The_store_counts_down_to_the_day_when_its_packs_grow()
    {
        var pack = GameConfigManager.Instance.tableIAP.datas[0];
        (Table.enable_new_reward_logic, Table.time_end_change_reward) = (1, DateTimeUtils.ToStringFormatExact(Clock.Utc.AddSeconds(8)));
        TimeUtils.SyncServerTime(Clock.Utc);
        Visit();
        // The end lies 8 seconds ahead. After the 2 of Visit the sale still runs and the pack
        // gives 30; after 1 and 7 more it is over, the timer is hidden and the same pack gives 36.
        Assert.Equal((true, 30), (StoreManager.NeedShowSale(), pack.GetOffer().Rewards.config![0].quantity));
        var timer = Scenes.Find("rewardTimerRoot")!;
        Assert.True(timer.Active);
        UIUtils.OpenStoreTab();
        game.Stage.Advance(1);
        Assert.True(Scenes.First<IAPItem>()!.Node.Find("root/imgDiscount")!.Active);
        game.Stage.Advance(7);
        Assert.False(timer.Active);
        Assert.Equal((false, 36), (StoreManager.NeedShowSale(), pack.GetOffer().Rewards.config![0].quantity));
    }

    [Fact]
    public void The_grown_packs_can_be_given_without_a_countdown()
    {
        Table.force_new_iap_reward = 1;
        // Emptied first, so that the gems at the end are exactly what the pack gave.
        GameStage.Data.currency.Gems = 0;
        UIUtils.OpenStoreTab(tab: STORE_TYPE.IAP);
        game.Stage.Advance(1);
        game.Stage.Tap(Scenes.First<IAPItem>()!.BuyButton.Node);
        UIUtils.ClearAllGiftBox();
        Assert.Equal((false, 36), (StoreManager.NeedShowSale(), GameStage.Data.currency.Gems));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void An_interstitial_can_be_counted_among_the_watched_ads(int isOn)
    {
        (Table.enable_inter_ads, Table.default_inter_show_place, Table.enable_inter_tracking_group_event) = (1, 1, isOn);
        // The home ads replace the service before anything is shown, so that the interstitial
        // plays as a VideoCard that the test can wait for.
        Services.Ads = new HomeAds();
        AnalyticsTests.StartServices(game.Stage);
        Cores.ServiceContainer.Instance.AdsService.ShowInterstitial("Elsewhere");
        game.Stage.Until(() => VideoCard.Playing != null, 2);
        // The ad plays in both cases; the switch decides only whether it is also reported as a
        // watched one.
        Assert.Equal(isOn == 1, game.Stage.Log.Any(line => line.Text.Contains("WATCH_ADS_EVENT")));
    }

    [Fact]
    public void Videos_for_deliveries_can_have_a_limit_for_the_day()
    {
        // Uses up the day's limit once, and the three cases below share that count. Without a
        // limit it does not matter, with one it is over, and a day later the count starts afresh.
        // The order matters, as the clock moves on in the last case.
        for (var video = 0; video < WatchAdManager.GetNumLimitAdUpgrade(); video++) UpgradeAds.Count();
        foreach (var (isEndless, days, isOver) in new[] { (true, 0, false), (false, 0, true), (false, 1, false) })
        {
            Table.disableLimitAdsUpgrade = isEndless;
            game.Stage.Now = game.Stage.Now.AddDays(days);
            game.Stage.Step();
            Assert.Equal(isOver, UpgradeAds.IsLimit());
        }
    }

    [Fact]
    public void The_notice_about_the_server_comes_once()
    {
        (Table.enable_server_error_popup, Table.unlock_server_error) = (1, new(1, 5, 1));
        Visit();
        Scenes.First<ServerErrorPopup>()!.OnClickBtnClose();
        // The first visit must show the popup, or First would give null and the close would fail.
        // The second shows that closing it is remembered.
        Visit();
        Assert.Null(Scenes.First<ServerErrorPopup>());
    }

    [Theory]
    [InlineData("0.0.1", true)]
    [InlineData(null, false)]
    public void A_new_version_has_a_gift_for_those_who_began_before_it(string? begunWith, bool hasGift)
    {
        Table.update_reward_unlock = new(1, 5, 1);
        // In the row with null the player began with the running version, so there is nothing
        // newer to reward.
        GameStage.Data.currency.SetString("start_version", begunWith ?? App.Version);
        Visit();
        Assert.Equal(hasGift, Scenes.First<UIUpdateReward>() != null);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Places_that_the_table_does_not_list_may_have_ads_too(int byDefault, bool hasAds)
    {
        (Table.enable_inter_ads, Table.default_inter_show_place) = (1, byDefault);
        // The place is one the table does not name, so default_inter_show_place alone decides.
        Assert.Equal(hasAds, AdsServiceCommon.CheckShowInterstitialByAdsPlace2("Elsewhere"));
    }

    [Theory]
    [InlineData(0, 2, 3)]
    [InlineData(1, 2, 5)]
    [InlineData(1, 1, 4)]
    public void A_restaurant_can_have_its_own_time_for_combos(int isOn, int restaurant, float seconds)
    {
        Content.Get<Node>("Gameplay/Gameplay")!.Copy(null);
        (Table.enable_time_combo_per_rest, Table.combo_time_config) = (isOn, [new() { is_default = 1, combo_time = 4 }, new() { rest_ids = [2], combo_time = 5 }]);
        // Restaurant 2 has its own entry with 5 seconds and restaurant 1 falls back to the default
        // entry with 4. With the switch off the list is not used and the time is 3.
        Assert.Equal(seconds, GameplayManager.Instance.GetTimeCombo(restaurant));
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(12, true)]
    public void Snow_falls_in_the_days_of_the_winter_market(int month, bool snows)
    {
        // The date is set before the map opens. The snow's node is there in both months, and only
        // its first child is switched on or off.
        game.Stage.Now = new(2030, month, 20, 12, 0, 0, DateTimeKind.Utc);
        Visit();
        Assert.Equal(snows, Scenes.First<WinterSnow>()!.Node.Child(0).Active);
    }
}
