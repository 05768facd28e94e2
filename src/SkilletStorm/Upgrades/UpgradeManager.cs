namespace SkilletStorm;


/// <summary>The delivery of upgrades. Nothing can be bought before the upgrade screen is there, so nothing is on its way either.</summary>
public static partial class UpgradeManager
{
    /// <summary>Coins and gems of the upgrade recommended now, and of the one before.</summary>
    public static int totalCoinRecomendCurrent, totalGemRecomendCurrent, coinRecomendLast, gemRecomendLast;

    static UpgradeManager() => StageHost.Stopped += () => totalCoinRecomendCurrent = totalGemRecomendCurrent = coinRecomendLast = gemRecomendLast = 0;

    // The offers of the lose screen go round in two cycles.
    public static int LoopCount { get => Common.GetInt("KeyLoopCount", 1); set => Common.SetInt("KeyLoopCount", value); }

    public static int TriggerCount { get => Common.GetInt("KeyTriggerCount", 1); set => Common.SetInt("KeyTriggerCount", value); }

    public static int IdResCompleteOffer { get => Common.GetInt("KeySaveRestComplete", 1); set => Common.SetInt("KeySaveRestComplete", value); }

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsUnlockUpgrade() => false;

    public static bool IsShowBtnUpgrade() => false;

    /// <summary>Whether upgrades arrive at once. It holds for every restaurant.</summary>
    public static bool HasNoDelivery(int restId = -1) => DeliveryOfferManager.HasDeliveryOffer()
        || (DateTimeUtils.TryParseExactFormat(Common.GetString("KeyTimeNoDelivery"), out DateTime since)
            && (Clock.Local - since).TotalSeconds < GameConfigManager.Instance.tableGlobal.timeNoDelivery);

    /// <summary>What has arrived and waits for the player.</summary>
    public static List<UpgradeData>? GetListUnClaimItems(int restId) => null;

    /// <summary>What arrives next.</summary>
    public static UpgradeData? GetMinTimeDeliveringItems(int restId) => null;

    /// <summary>Seconds until then; 1 when nothing is on its way.</summary>
    public static float GetMinTimeLeft(int restId) => 1;

    public static void ForceDeliveryAllRest()
    {
    }

    /// <summary>Tells when a delivery arrives.</summary>
    public static void CheckPushNoti()
    {
    }
}
