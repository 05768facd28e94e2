namespace SkilletStorm;

/// <summary>Ads that the player watches from the map for a reward.</summary>
public static partial class WatchAdManager
{
    public static bool IsUnLock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockWatchAd);

    /// <summary>None is offered yet, so there is nothing to wait for either.</summary>
    public static void CanWatchAd(out TimeSpan timer, out bool canWatchAd) => (timer, canWatchAd) = (TimeSpan.Zero, false);

    /// <summary>Sets how many ads this day allows. Nothing counts them yet.</summary>
    public static void SetNumLimitAd()
    {
    }

    /// <summary>Tells when ads can be watched again; there is no limit to wait for yet.</summary>
    public static void CheckPushNoti()
    {
    }
}
