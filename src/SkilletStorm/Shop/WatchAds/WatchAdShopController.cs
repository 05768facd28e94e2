/*
 * Offers the store's own video reward in a popup that closes once the reward is claimed. CanOpen
 * is the test to make before Open, which checks nothing itself; the watching is left to
 * WatchAdPopup, with events tracked around it.
 */
namespace SkilletStorm;

/// <summary>A player who leaves the store without a pack may watch a video for a few gems.</summary>
public sealed class WatchAdShopController : WatchAdPopup
{
    protected override List<GameRewardItem> Rewards => Table.watch_ad_shop_reward;

    /// <summary>
    /// The reward count is tested because a popup without rewards would have nothing to offer.
    /// </summary>
    public static bool CanOpen() => Table.enable_watch_ads_shop == 1 && Table.watch_ad_shop_reward.Count > 0 && WatchAdManager.IsUnLock()
        && WatchAdManager.CanWatchAd();

    public static void Open(Action? onHide) => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIWatchAdsShop", onHideCallBack: onHide);

    public override void OnShow()
    {
        base.OnShow();
        GameAnalyticManager.TrackEventWithBB("WATCHAD_IAP_SHOP_SHOW");
    }

    protected override void OnClickBtnWatch()
    {
        base.OnClickBtnWatch();
        GameAnalyticManager.TrackEventWithBB("WATCHAD_IAP_SHOP_BUTTON");
    }

    protected override void Give() => WatchAdReward.Give(Rewards, "WATCH_AD_SHOP", "WATCHAD_IAP_SHOP", objRoute, () =>
    {
        if (this.IsAlive()) OnClickBtnClose();
    });

    protected override void TellThereIsNone() => UIUtils.NoAdNotice();
}
