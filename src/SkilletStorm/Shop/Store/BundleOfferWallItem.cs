using System.Globalization;

namespace SkilletStorm;

/// <summary>A video to watch for a few gems.</summary>
public sealed class BundleOfferWallItem : Component
{
    [FromTemplate] Node root = null!;
    [FromTemplate] Button btnAction = null!;
    [FromTemplate] Label txtReward = null!;
    [FromTemplate] Image imgIcon = null!;

    static List<GameRewardItem> Rewards => GameConfigManager.Instance.tableGlobal.watch_ad_reward;

    protected override void OnCreated() => btnAction.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        WatchAdReward.Watch(AdplaceType.WatchAdsShop, "ADS_OFFER_WALL_CLICK", () => WatchAdReward.Give(Rewards, "WATCH_AD_SHOP", "WATCHAD_SHOP", imgIcon.Node));
    });

    protected override void OnEnabled() => txtReward.Text = Rewards.Count == 0 ? "" : Rewards[0].quantity.ToString(CultureInfo.InvariantCulture);

    public void Appear(float delay) => StoreController.Appear(this, root, delay);
}
