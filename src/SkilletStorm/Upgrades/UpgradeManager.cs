namespace SkilletStorm;

/// <summary>
/// The delivery of upgrades. A level with a delivery time counts down after it was bought, then waits until the player takes it, and only
/// then it counts in the kitchen. A pass delivers at once.
/// </summary>
public static partial class UpgradeManager
{
    public delegate void OnDeliverClaim(UpgradeData row);

    /// <summary>Under it lies when the player got the pass that delivers at once.</summary>
    internal const string KeyTimeNoDelivery = "KeyTimeNoDelivery";

    /// <summary>The player took a delivered upgrade.</summary>
    public static event OnDeliverClaim? onDeliverClaim;

    /// <summary>Coins and gems of the expected upgrades that are missing, and of the last of them.</summary>
    public static int totalCoinRecomendCurrent, totalGemRecomendCurrent, coinRecomendLast, gemRecomendLast;

    static UpgradeManager() => StageHost.Stopped += () =>
    {
        totalCoinRecomendCurrent = totalGemRecomendCurrent = coinRecomendLast = gemRecomendLast = 0;
        onDeliverClaim = null;
    };

    static DataManagerBase Common => DataManager.GetDataModel().common;

    public static bool IsUnlockUpgrade() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.upgradeCfg);

    /// <summary>The lesson about it points at the button, so it is there before; and after a missed lesson too.</summary>
    public static bool IsShowBtnUpgrade() => IsUnlockUpgrade();

    /// <summary>Whether upgrades arrive at once. It holds for every restaurant.</summary>
    public static bool HasNoDelivery(int restId = -1) => DeliveryOfferManager.HasDeliveryOffer()
        || (Common.GetTime(KeyTimeNoDelivery) is { } since
            && (Clock.Local - since).TotalSeconds < GameConfigManager.Instance.tableGlobal.timeNoDelivery);

    // What is on its way

    /// <summary>Each item that is shown, with the row of its level if that row is delivered.</summary>
    static IEnumerable<(ModelUpgradeData Record, UpgradeData Row)> Deliveries(int restId)
    {
        if (GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restId) is not { } cfg || cfg.IsNullOrEmtyDatas()) yield break;
        var upgrades = GameUtils.GetDataRest(restId).dataUpgrade;
        HashSet<int> seen = [];
        foreach (var item in cfg.datas)
        {
            if (item.hide == 1 || !seen.Add(item.id)) continue;
            var record = upgrades.GetUpgradeData(item.id);
            if (Array.Find(cfg.datas, row => row.id == item.id && row.level == record.lvl) is not { waittingTime: > 0 } reached) continue;
            var copy = reached.CloneObject();
            copy.name_prefix = cfg.previousMulti;
            yield return (record, copy);
        }
    }

    /// <summary>Seconds until the end of a delivery; null when none is running.</summary>
    static double? SecondsLeft(ModelUpgradeData record) => record.IsCountdown() ? (record.GetArrival() - Clock.Local)?.TotalSeconds : null;

    /// <summary>What was bought on a clock that ran ahead sets out anew. It would else arrive when that day comes again.</summary>
    public static void FollowClock()
    {
        foreach (var restaurant in APIItemMapSupport.GetListRestUnlocked())
            foreach (var (record, row) in Deliveries(restaurant).ToArray())
            {
                if (!(SecondsLeft(record) > row.waittingTime)) continue;
                record.timedv = DateTimeUtils.ToStringFormatExact(Clock.Local.AddSeconds(row.waittingTime));
                GameUtils.GetDataRest(restaurant).dataUpgrade.SetData(record);
            }
    }

    /// <summary>What arrives next.</summary>
    public static UpgradeData? GetMinTimeDeliveringItems(int restId)
    {
        if (HasNoDelivery(restId)) return null;
        (UpgradeData? next, double least) = (null, double.MaxValue);
        foreach (var (record, row) in Deliveries(restId))
            if (SecondsLeft(record) is { } left && left < least) (next, least) = (row, left);
        return next;
    }

    /// <summary>Seconds until then; 1 when nothing is on its way.</summary>
    public static float GetMinTimeLeft(int restId) => GetMinTimeDeliveringItems(restId) is { } next
        && SecondsLeft(GameUtils.GetDataRest(restId).dataUpgrade.GetUpgradeData(next.id)) is { } left ? (float)left : 1;

    public static bool HasItemTimeCoutDown() => APIItemMapSupport.GetListRestUnlocked().Exists(restaurant => GetMinTimeLeft(restaurant) > 1);

    /// <summary>What has arrived and waits for the player.</summary>
    public static List<UpgradeData>? GetListUnClaimItems(int restId) =>
        GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restId)?.IsNullOrEmtyDatas() == false
            ? [.. Deliveries(restId).Where(item => IsWaiting(item.Record)).Select(item => item.Row)] : null;

    static bool IsWaiting(ModelUpgradeData record) =>
        record.claimdv != 1 && (record.forcedv == 1 || !string.IsNullOrEmpty(record.timedv)) && SecondsLeft(record) == null;

    // Taking it

    /// <summary>From now on the level counts in the kitchen, and for the items that follow it.</summary>
    public static void SetClaimedItem(int restId, UpgradeData? row)
    {
        if (row == null) return;
        var upgrades = GameUtils.GetDataRest(restId).dataUpgrade;
        var record = upgrades.GetUpgradeData(row.id);
        record.claimdv = 1;
        upgrades.SetData(record);
        UpgradeUtils.TellKitchen(restId, row.configName);
        if (GameConfigManager.Instance.tableUpgrade.GetUpgradeDataById(restId, row.id, record.lvl) is { } reached) UpgradeUtils.RaiseFollowers(restId, reached);
    }

    public static void RaiseOnDeliverClaim(UpgradeData row) => onDeliverClaim?.Invoke(row);

    public static void ForceDeliveryAllItem(int restId)
    {
        if (!IsUnlockUpgrade()) return;
        var upgrades = GameUtils.GetDataRest(restId).dataUpgrade;
        foreach ((ModelUpgradeData record, _) in Deliveries(restId).ToArray())
        {
            if (SecondsLeft(record) is not >= 1) continue;
            record.forcedv = 1;
            upgrades.SetData(record);
        }
    }

    /// <summary>For a pass that was just taken.</summary>
    public static void ForceDeliveryAllRest()
    {
        foreach (var restaurant in APIItemMapSupport.GetListRestUnlocked()) ForceDeliveryAllItem(restaurant);
    }

    /// <summary>Tells when deliveries arrive, should the player be away then.</summary>
    public static void CheckPushNoti()
    {
        if (!IsUnlockUpgrade()) return;
        List<UpgradeTimerPush> due = [];
        foreach (var restaurant in Enumerable.Reverse(APIItemMapSupport.GetListRestUnlocked()))
            foreach (var (record, row) in Deliveries(restaurant))
                if (SecondsLeft(record) is >= 1 and var left)
                    due.Add(new() { itemID = row.id, restID = restaurant, timer = (int)left, name_prefix = row.name_prefix });
        foreach (var push in due.OrderBy(push => push.timer))
        {
            var item = I18nExtension.GetTextI18n(UpgradeUtils.NameKey(push.name_prefix, push.restID, push.itemID));
            DeviceNotification.SendNotification(push.timer,
                I18nExtension.GetTextI18n("Notification/upgrade_item_delivered_content",
                    new Dictionary<string, string> { ["PLAYER_NAME"] = DataLoginUtils.SyncFullNameWithDefaultName }),
                I18nExtension.GetTextI18n("Notification/upgrade_item_delivered", new Dictionary<string, string> { ["ITEM_NAME"] = item }),
                LocalNotificationEnum.Upgrade_Item_Delivered);
        }
    }

    // The offer of a pass comes after some deliveries.

    public static int GetNumCoutDownDelivery() => Common.GetInt("coutdowndelivery");
    public static void AddNumCoutDownDelivery(int n) => Common.SetInt("coutdowndelivery", GetNumCoutDownDelivery() + n);
    public static void ResetNumCoutDownDelivery() => Common.SetInt("coutdowndelivery", 0);

    // The offers of the lose screen go round in two cycles.

    public static int LoopCount { get => Common.GetInt("KeyLoopCount", 1); set => Common.SetInt("KeyLoopCount", value); }
    public static int TriggerCount { get => Common.GetInt("KeyTriggerCount", 1); set => Common.SetInt("KeyTriggerCount", value); }
    public static int IdResCompleteOffer { get => Common.GetInt("KeySaveRestComplete", 1); set => Common.SetInt("KeySaveRestComplete", value); }
    public static bool IsCompleteOffer() => TriggerCount > 3;

    /// <summary>After both rounds, for the restaurant where they ended and those before it.</summary>
    public static bool IsDoneWithHelp(int restId) => IsCompleteOffer() && restId <= IdResCompleteOffer;

    /// <summary>The kitchen of an event restaurant grows with its levels.</summary>
    public static void CheckAutoUpgradeItem(int restId, int level)
    {
        foreach (var row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restId) ?? [])
        {
            if (row.recommend != level) continue;
            UpgradeUtils.TellKitchen(restId, row.configName);
            foreach (var id in row.targetIds ?? []) UpgradeUtils.TellKitchen(restId, id);
        }
    }
}

/// <summary>A notice about one delivery.</summary>
public sealed class UpgradeTimerPush
{
    public int itemID;
    public int restID;
    public int timer; // seconds until it is due
    public string? name_prefix;
    public UpgradeData? data;
}
