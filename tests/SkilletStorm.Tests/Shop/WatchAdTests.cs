/*
 * Checks who may watch a video, how often, and what it pays, in the store card, the popups and the
 * ads service. Videos stands in for the ad service: the constructor puts it into Services.Ads, and
 * a test sets its End to choose how the next video finishes. Watch goes the whole way from opening
 * the store to clearing the popups, so it can be repeated, while the limits and pauses are read
 * from the table and passed by moving the clock.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Shop;

/// <summary>Videos for gems: so many a day, with a pause between them, and paid only when they were watched.</summary>
public sealed class WatchAdTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();
    readonly Videos videos = new();

    public WatchAdTests()
    {
        GameStage.Player.SetRestaurantLevels(1, 14);
        GameStage.Data.currency.Gems = 0;
        Services.Ads = videos;
        WatchAdManager.SetNumLimitAd();
    }

    public void Dispose() => game.Dispose();

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    /// <summary>With the card in the store.</summary>
    void Watch()
    {
        UIUtils.OpenStoreTab();
        game.Stage.Advance(1);
        game.Stage.Tap(Scenes.First<BundleOfferWallItem>()!.Node.Find("root/btnAction")!);
        game.Stage.Advance(1.5);
        // There is a box only when the video was paid for. Watch is also called when nothing may
        // come of it, so a missing box is no failure here.
        if (GameRewardController.Instance.IsAlive()) GameRewardController.Instance.OnClaimDone();
        game.Stage.Advance(4);
        PopupManager.Instance.ClearAllPopWindows();
        game.Stage.Step();
    }

    [Fact]
    public void Each_day_brings_its_videos()
    {
        // Follows the sum that is expected. It grows by one reward for each allowed video and
        // stays the same for those that come too soon, exceed the day's number or are closed
        // early.
        var (gems, reward) = (0, Table.watch_ad_reward[0].quantity);
        for (var ad = 0; ad < Table.watch_ad_max_count1; ad++)
        {
            Watch();
            Assert.Equal(gems += reward, GameStage.Data.currency.Gems);
            Watch(); // too soon
            Assert.Equal(gems, GameStage.Data.currency.Gems);
            game.Stage.Now = game.Stage.Now.AddSeconds(Table.watch_ad_interval);
        }
        Watch();
        Assert.Equal((gems, true), (GameStage.Data.currency.Gems, WatchAdManager.IsLimitAds()));
        game.Stage.Now = game.Stage.Now.AddDays(1);
        // A video closed early on the new day pays nothing and starts no pause: the next one pays
        // although the clock was not moved in between.
        videos.End = AdEnd.Closed;
        Watch();
        Assert.Equal(gems, GameStage.Data.currency.Gems);
        videos.End = AdEnd.Rewarded;
        Watch();
        Assert.Equal(gems + reward, GameStage.Data.currency.Gems);
    }

    [Fact]
    public void A_table_can_end_the_videos_for_players_with_packs()
    {
        Table.disable_watch_ads_iap_count = 2;
        // The limit itself already shuts the player out: with a limit of 2, one pack still allows
        // videos and two do not.
        foreach (var (packs, mayWatch) in new[] { (1, true), (2, false) })
        {
            GameStage.Data.currency.BuyInAppCount = packs;
            Assert.Equal(mayWatch, WatchAdManager.CanWatchAd());
        }
    }

    [Theory]
    [InlineData("UIWatchAds")]
    [InlineData("UIWatchAdsShop")]
    public void A_popup_pays_for_its_video_and_goes(string name)
    {
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/" + name);
        // Both rounds use the same popup. After the closed video it must still be there with its
        // button, and only the paid one gives 2 gems and takes it away.
        foreach (var (end, gems) in new[] { (AdEnd.Closed, 0), (AdEnd.Rewarded, 2) })
        {
            videos.End = end;
            game.Stage.Advance(1);
            game.Stage.Tap(Scenes.Find("btnWatch")!);
            game.Stage.Advance(2);
            GameRewardController.Instance?.OnClaimDone();
            game.Stage.Advance(4);
            Assert.Equal((gems, gems > 0), (GameStage.Data.currency.Gems, PopupManager.Instance.IsNoActivePopup()));
        }
    }

    /// <summary>Who was sent here by a popup of an event goes on with what the map has to say.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_without_a_pack_may_watch_a_video_unless_an_event_led_here(bool isFromEvent)
    {
        Table.unlockWatchAd = new(1, 5, 1);
        Scenes.Load(SceneName.SCENE_MAP);
        game.Stage.Advance(2);
        // Whatever the map opened by itself is cleared first, so that only the closing of the
        // store can bring up the offer.
        PopupManager.Instance.ClearAllPopWindows();
        UIUtils.OpenStoreTab();
        game.Stage.Advance(1);
        // Set once the store is open and before it closes. Closing must reset it in both cases, or
        // the next visit would pass for one from an event.
        StoreController.openFromEventPopup = isFromEvent;
        StoreController.Instance!.OnClickBtnClose();
        game.Stage.Advance(2);
        Assert.Equal((isFromEvent, false), (Scenes.First<WatchAdShopController>() == null, StoreController.openFromEventPopup));
    }

    [Fact]
    public void The_ads_service_pays_and_knows_whom_it_serves()
    {
        var ads = MaxSdkController.Instance;
        ads.Initialize();
        List<bool> ends = [];
        foreach (var end in (AdEnd[])[AdEnd.Closed, AdEnd.Rewarded])
        {
            videos.End = end;
            // Asked twice in each round before the first answer has come. The second request must
            // be dropped without an answer, so four calls leave two entries in ends.
            ads.ShowRewardedVideo2(AdplaceType.DailyQuest, ends.Add);
            ads.ShowRewardedVideo2(AdplaceType.DailyQuest, ends.Add); // a second tap
            game.Stage.Advance(2);
        }
        Assert.Equal([false, true], ends);
        Assert.Equal((1, 1, 14), (videos.Segments[1], videos.Segments[3], videos.Segments[2]));

        // Gems for offers outside the game wait for the map, and come once.
        videos.Credit(25);
        Assert.Equal(0, GameStage.Data.currency.Gems);
        var isDone = false;
        // CanAutoPopup returns a step that is run at once here. With gems waiting it opens the
        // reward box, and the callback has been called by the time the box is claimed and gone.
        IronSourceOfferWallManager.CanAutoPopup(() => isDone = true)();
        game.Stage.Advance(2);
        GameRewardController.Instance!.OnClaimDone();
        game.Stage.Advance(4);
        Assert.Equal((25, true), (GameStage.Data.currency.Gems, isDone));
        isDone = false;
        IronSourceOfferWallManager.CanAutoPopup(() => isDone = true)();
        // No time passes before this check: with nothing left to give, the step must call back
        // immediately, or whatever waits for it would hang.
        Assert.True(isDone);
    }

    /// <summary>
    /// Has only rewarded videos ready and answers through StageHost.Later, so no answer arrives
    /// within the call itself and a test has to advance the stage to get it.
    /// </summary>
    sealed class Videos : IAds
    {
        public event Action<int>? Credited;
        public IReadOnlyDictionary<int, int> Segments = new Dictionary<int, int>();
        public void Credit(int gems) => Credited?.Invoke(gems);
        public void SetSegments(IReadOnlyDictionary<int, int> segments) => Segments = segments;
        /// <summary>
        /// Read when the answer is given and not when the video starts, so it must keep its value
        /// until the stage has advanced.
        /// </summary>
        public AdEnd End = AdEnd.Rewarded;
        public bool IsReady(AdKind kind) => kind == AdKind.Rewarded;
        public void Load(AdKind kind, Action<bool> answer) => StageHost.Later(() => answer(true));
        public void Show(AdKind kind, string place, Action<AdEnd> answer) => StageHost.Later(() => answer(End));
    }
}
