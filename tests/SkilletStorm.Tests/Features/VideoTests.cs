/*
 * Runs rewarded videos, the trip offered on their card and the interstitials against HomeAds on a
 * game stage. A test asks for a video, waits with UntilPlaying for its card, presses the card's
 * buttons and lets seconds pass, then checks the callback or the player's gems. The video is
 * answered through its callback, while the gems of a trip come later, through the offer wall's
 * step or on the map. Interrupts stands for one won level and tells whether an ad came with it.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

public sealed class VideoTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();

    public VideoTests()
    {
        Services.Ads = new HomeAds();
        Ads.Initialize();
        APIItemMapSupport.UpdateKeyUnlockForRest(2);
        GameStage.Player.SetRestaurantLevels(2, 20);
    }

    static AdsService Ads => Cores.ServiceContainer.Instance.AdsService;

    public void Dispose() => game.Dispose();

    void Press(string button) => game.Stage.Tap(TestStage.ButtonIn(VideoCard.Playing!, button).Node);

    void UntilPlaying()
    {
        game.Stage.Until(() => VideoCard.Playing != null, 2);
        game.Stage.Advance(0.2);
    }

    [Theory]
    [InlineData(false, 3, false, 0)]
    [InlineData(false, 6, true, 0)]
    [InlineData(true, 8, true, 0)] // the trip is broken off, but the video was seen
    [InlineData(true, 18, true, HomeAds.TripGems)]
    public void A_video_pays_who_stays(bool takesTrip, int seconds, bool isPaid, int gems)
    {
        List<bool> answers = [];
        Ads.ShowRewardedVideo2(AdplaceType.WatchAdsMap, answers.Add);
        UntilPlaying();
        if (takesTrip) Press("btnTrip");
        game.Stage.Advance(seconds);
        if (VideoCard.Playing != null) Press("btnClose");
        game.Stage.Advance(20);
        Assert.Equal([isPaid], answers);

        var before = GameStage.Data.currency.Gems;
        // The trip's gems are paid here, not by the video's callback. The second call shows that
        // they are paid once.
        IronSourceOfferWallManager.CanAutoPopup(null)();
        IronSourceOfferWallManager.CanAutoPopup(null)();
        UIUtils.ClearAllGiftBox();
        Assert.Equal(before + gems, GameStage.Data.currency.Gems);

        Ads.ShowRewardedVideo2(AdplaceType.WatchAdsMap, null);
        UntilPlaying();
        Assert.Equal(gems == 0, VideoCard.Playing!.Node.Find("card/btnTrip")!.Active);
    }

    [Fact]
    public void On_the_map_the_trip_is_paid_right_after_its_video()
    {
        GameStage.WinFirst(20);
        GameUtils.GetDataRest(2).ClaimRewardOpen = 1;
        Scenes.Load(SceneName.SCENE_MAP);
        // The condition also acts: at each check it closes a popup and claims a gift, until the
        // map has nothing left to show.
        game.Stage.Until(() =>
        {
            Scenes.First<UIPopWindows>()?.OnClickBtnClose(); // what the map has to tell first
            if (GameRewardController.Instance is { } box && box.IsAlive()) box.OnClaimDone();
            return MapController.Instance is { IsAtRest: true };
        }, 60, "at rest");
        var reward = GameConfigManager.Instance.tableGlobal.watch_ad_reward;
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, _ => WatchAdReward.Give(reward, null, "WATCHAD_MAP", null, () => { }), () => { });
        var hasGoneOn = false;
        MapController.Instance!.WhenFree(() => hasGoneOn = true);
        UntilPlaying();
        Press("btnTrip");
        game.Stage.Advance(18);
        // The map stays busy while gifts wait, so what is queued behind it must not have run.
        Assert.False(hasGoneOn);
        List<int> paid = [];
        // Each gift is measured by itself, so the order counts too: the video's reward first, then
        // the trip's.
        while (paid.Count < 2)
        {
            var before = GameStage.Data.currency.Gems;
            game.Stage.Until(UIUtils.AnyGiftBoxActive, 2, "another gift");
            game.Stage.Advance(1);
            GameRewardController.Instance!.OnClaimDone();
            game.Stage.Until(() => !UIUtils.AnyGiftBoxActive(), 10, "taken");
            paid.Add(GameStage.Data.currency.Gems - before);
        }
        Assert.Equal([reward[0].quantity, HomeAds.TripGems], paid);
    }

    [Fact]
    public void Interstitials_come_only_when_switched_on_and_bring_the_offer_to_end_them()
    {
        Assert.False(Interrupts());

        GameConfigManager.Instance.tableGlobal.enable_inter_ads = GameConfigManager.Instance.tableGlobal.enable_no_ads_pack = 1;
        // The first win interrupts, then two do not, and the fourth does again. That is why three
        // quiet wins after the purchase are enough to prove the end: one of them would have been
        // due.
        Assert.Equal([true, false, false, true], [Interrupts(), Interrupts(), Interrupts(), Interrupts()]);
        NoAdsManager.CanAutoPopup(null)();
        game.Stage.Until(() => Scenes.First<UINoAds2>() != null, 2);
        game.Stage.Advance(1);
        game.Stage.Tap(TestStage.ButtonIn(Scenes.First<UINoAds2>()!, "btnBuy").Node);
        game.Stage.Advance(1);
        Assert.Equal([false, false, false], [Interrupts(), Interrupts(), Interrupts()]);
    }

    /// <summary>A level is won.</summary>
    bool Interrupts()
    {
        bool? isShown = null;
        NoAdsManager.CountInterstitialAdBreakCount();
        Ads.ShowInterstitial(AdplaceType.GameWin, answer => isShown = answer);
        game.Stage.Until(() => isShown != null, 7);
        return isShown!.Value;
    }
}
