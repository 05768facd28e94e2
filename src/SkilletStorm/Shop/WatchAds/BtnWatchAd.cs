namespace SkilletStorm;

/// <summary>Watching an ad for a reward, on the map.</summary>
public sealed partial class BtnWatchAd : Component
{
    [FromTemplate] Node? animIcon, icon;

    public bool canWatchAds { get; private set; }

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        SetActive(false);
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, "",
            () => WatchAdReward.Give(GameConfigManager.Instance.tableGlobal.watch_ad_reward, "WATCH_AD_MAP", "WATCHAD_MAP", null));
    });

    /// <summary>Lively while an ad waits.</summary>
    public void SetActive(bool active)
    {
        animIcon?.Active = active;
        icon?.Active = !active;
    }

    public void SetState(long ticks, bool canWatchAds) => this.canWatchAds = canWatchAds;
}
