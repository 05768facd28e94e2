/*
 * A tap on the watch button has to pass the connection check and then AllowOrExplain before the
 * video starts, and the rewards are given only when the callback reports it as watched. The label
 * shows the first reward's quantity, while Give gets the whole list.
 */
namespace SkilletStorm;

/// <summary>A video to watch for a few gems.</summary>
public sealed class BundleOfferWallItem : StoreCard
{
    [FromTemplate] Button btnAction = null!, btnInfor = null!;
    [FromTemplate] Label txtReward = null!;

    static List<GameRewardItem> Rewards => GameConfigManager.Instance.tableGlobal.watch_ad_reward;

    protected override void OnCreated()
    {
        btnAction.Clicked.Add(OnClickBtnWatch);
        btnInfor.Clicked.Add(() => StoreController.Instance?.ShowOfferWallInfor());
    }

    void OnClickBtnWatch()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Checked before the event is tracked, so taps without a connection are not counted as
        // clicks.
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        GameAnalyticManager.TrackEvent("ADS_OFFER_WALL_CLICK");
        if (WatchAdReward.AllowOrExplain()) WatchAdReward.Watch(AdplaceType.WatchAdsShop, isWatched =>
        {
            if (isWatched) WatchAdReward.Give(Rewards, "WATCH_AD_SHOP", "WATCHAD_SHOP", null, () => DailyQuestManager.CheckAutoPopupAlert());
        }, UIUtils.NoAdNotice);
    }

    protected override void OnEnabled() => txtReward.Text = Rewards.Count == 0 ? "" : Rewards[0].quantity.ToShown();
}
