namespace SkilletStorm;

/// <summary>Ads that the player watches from the map for a reward. None is offered yet.</summary>
public static partial class WatchAdManager
{
    public static bool IsUnLock() => false;

    /// <summary>Whether one may be watched now, and how long to wait otherwise.</summary>
    public static void CanWatchAd(out TimeSpan timer, out bool canWatchAd) => (timer, canWatchAd) = (TimeSpan.Zero, false);

    /// <summary>Sets how many ads this day allows.</summary>
    public static void SetNumLimitAd()
    {
    }

    /// <summary>Tells when ads can be watched again.</summary>
    public static void CheckPushNoti()
    {
    }

    /// <summary>The deliveries of upgrades that ads may end in a day.</summary>
    public static int GetNumLimitAdUpgrade() =>
        DataManager.GetDataModel().common.GetInt("num_limit_adupgrade", GameConfigManager.Instance.tableGlobal.watch_ads_upgrade_limit2);
}
