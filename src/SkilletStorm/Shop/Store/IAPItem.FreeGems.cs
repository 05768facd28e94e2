using System.Globalization;

namespace SkilletStorm;

// A few gems for nothing, again and again.
public sealed partial class IAPItem
{
    const string Taken = "got_free_gem_tick";

    public const int TimeToGetFreeGemInHours = 4;

    static DataManagerBase Store => DataManager.GetDataModel().store;

    static int Gems => GameConfigManager.Instance.tableGlobal.rewardGemInShop;

    /// <summary>-1 as long as none were taken. When the clock was set back, the usual wait begins now.</summary>
    public static double TimeInSecondsRemainToGetFreeGem
    {
        get
        {
            if (!long.TryParse(Store.GetString(Taken), CultureInfo.InvariantCulture, out var ticks)) return -1;
            if (ticks > Clock.Local.Ticks) SetTaken(ticks = Clock.Local.Ticks);
            return (TimeSpan.FromHours(TimeToGetFreeGemInHours) - (Clock.Local - new DateTime(Math.Max(ticks, 0)))).TotalSeconds;
        }
    }

    static void SetTaken(long ticks) => Store.SetString(Taken, ticks.ToString(CultureInfo.InvariantCulture));

    public static bool IsFreeGemAvailable => TimeInSecondsRemainToGetFreeGem <= 0;

    /// <summary>They are the player's before they fly to the counter.</summary>
    public static void OnClaimFreeGem(Node flyFromTransform)
    {
        if (!IsFreeGemAvailable) return;
        GameAnalyticManager.TrackEvent("STORE_FREE_GEM");
        SetTaken(Clock.Local.Ticks);
        var gems = new GameRewardItem { type = (int)REWARD_TYPE.GEM, quantity = Gems };
        GameUtils.SaveGameRewardItem(gems, false, new() { ["change_type"] = "STORE_FREE_GEM" }, CURRENCY_CHANGE_TYPE.EARNED);
        RewardEffectController.FlyToCounters([gems], flyFromTransform);
    }

    /// <summary>Tells when there are free gems again.</summary>
    public static void CheckPushNotificationStoreFreeGem()
    {
        var left = TimeInSecondsRemainToGetFreeGem;
        if (left > 0) DeviceNotification.SendNotification(left, I18nExtension.GetTextI18n("IAP/store_free_gem_noti"), "", LocalNotificationEnum.Reward_New_Gem);
    }
}
