namespace SkilletStorm;

/// <summary>Video after video, as long as the day's rules allow another.</summary>
public sealed class WatchAdController : WatchAdPopup
{
    protected override List<GameRewardItem> Rewards => Table.watch_ad_reward;

    protected override void Give() => WatchAdReward.Give(Rewards, null, "WATCHAD_MAP", objRoute, () =>
    {
        if (this.IsAlive() && !WatchAdManager.CanWatchAd()) OnClickBtnClose();
    });

    protected override void TellThereIsNone() => TipText.Create(btnWatch.Node, TipDirection.Up, "no_ads_available_msg");
}
