namespace SkilletStorm;

/// <summary>Ads that the player watches from the map or the store for a reward: how many a day, and how soon after one another.</summary>
public static partial class WatchAdManager
{
    const string Count = "watch_c", NextAt = "watch_nt", CountedSince = "watch_reset";
    const string Limit = "num_limit_ad", UpgradeLimit = "num_limit_adupgrade", LimitDay = "day_limit_ad";
    const int Morning = 8;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    static bool IsOffForBuyers => Table.disable_watch_ads_iap_count is not -1 and var packs && DataManager.GetDataModel().currency.BuyInAppCount >= packs;

    /// <summary>Nowhere without somebody who provides ads.</summary>
    public static bool IsUnLock() => Stage.Services.HasAds && GameUtils.IsFeatureUnlocked(Table.unlockWatchAd);

    public static int GetWatchAdCount() => Common.GetInt(Count);

    public static int GetNumLimitAd() => Common.GetInt(Limit, Table.watch_ad_max_count2);

    /// <summary>The deliveries of upgrades that ads may end in a day.</summary>
    public static int GetNumLimitAdUpgrade() => Common.GetInt(UpgradeLimit, Table.watch_ads_upgrade_limit2);

    /// <summary>Sets how many ads this day allows.</summary>
    public static void SetNumLimitAd()
    {
        if (Common.IsToday(LimitDay)) return;
        var isLate = GameUtils.IsRestaurantUnLocked(Table.restid_changeValue_limitAd);
        Common.SetInt(Limit, isLate ? Table.watch_ad_max_count2 : Table.watch_ad_max_count1);
        Common.SetInt(UpgradeLimit, isLate ? Table.watch_ads_upgrade_limit2 : Table.watch_ads_upgrade_limit1);
        Common.SetToday(LimitDay);
    }

    /// <summary>Whether one may be watched now, and how long to wait otherwise.</summary>
    public static void CanWatchAd(out TimeSpan timer, out bool canWatchAd)
    {
        (timer, canWatchAd) = (TimeSpan.Zero, false);
        if (IsOffForBuyers) return;
        NeedCheckResetCount();
        if (IsLimitAds()) return;
        if (GetWatchAdCount() >= Table.watch_ad_no_timer)
        {
            if (Common.GetTime(NextAt) is not { } next) return;
            if (next > Clock.Local)
            {
                timer = next - Clock.Local;
                return;
            }
        }
        canWatchAd = Cores.ServiceContainer.Instance.AdsService.IsRewardVideoAvailable(AdplaceType.WatchAdsMap);
    }

    public static bool CanWatchAd()
    {
        CanWatchAd(out _, out var canWatchAd);
        return canWatchAd;
    }

    public static bool IsLimitAds() => GetWatchAdCount() >= GetNumLimitAd();

    /// <summary>An ad has paid.</summary>
    public static void OnWatchAdsSuccess()
    {
        Common.SetInt(Count, GetWatchAdCount() + 1);
        if (GetWatchAdCount() >= Table.watch_ad_no_timer)
            Common.SetTime(NextAt, Clock.Local.AddSeconds(Table.watch_ad_interval));
        if (Common.GetString(CountedSince) == "") Common.SetTime(CountedSince, Clock.Local);
    }

    /// <summary>Every day begins anew.</summary>
    static void NeedCheckResetCount()
    {
        if (Common.GetString(CountedSince) == "" || Common.GetTime(CountedSince)?.Date == Clock.Local.Date) return;
        Common.SetString(CountedSince, "");
        Common.SetString(NextAt, "");
        Common.SetInt(Count, 0);
    }

    /// <summary>Tells in the morning that there are ads again.</summary>
    public static void CheckPushNoti()
    {
        if (!IsUnLock() || IsOffForBuyers || !IsLimitAds()) return;
        DeviceNotification.SendNotification((Clock.Local.Date.AddDays(1).AddHours(Morning) - Clock.Local).TotalSeconds,
            I18nExtension.GetTextI18n("Notification/ads_ready"), "", LocalNotificationEnum.Watch_Ads);
    }
}
