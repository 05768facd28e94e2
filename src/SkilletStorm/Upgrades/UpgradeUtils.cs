using Gameplay;

namespace SkilletStorm;

// What the levels ahead expect of the kitchen, and when to say so.
public static partial class UpgradeUtils
{
    const int Replay = 99;

    /// <summary>The player for whom the check of older saves ran.</summary>
    public static int lastCheckWithUserId = -1;

    static UpgradeUtils() => StageHost.Stopped += () => lastCheckWithUserId = -1;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>The next step of the recommended order in a tab; in the other one when this tab has nothing left.</summary>
    public static UpgradeData? FindRecommededUpgradeData(int restId, int tab, out string name_prefix)
    {
        name_prefix = GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restId)?.previousMulti ?? "";
        var open = Open(tab);
        if (open.Length == 0) open = Open((int)(tab == (int)UpgradeTab.Machine ? UpgradeTab.Ingredient : UpgradeTab.Machine));
        return Array.Find(open, row => row.level == LevelOf(restId, row.id) + 1);

        UpgradeData[] Open(int from) =>
            [.. Rows(restId).Where(row => (int)row.tab == from && IsShown(row) && row.recommend != 0 && LevelOf(restId, row.id) < row.level
                && IsReached(restId, row)).OrderBy(row => row.recommend)];
    }

    /// <summary>The tab with the best upgrade that the player can pay for: machines, ingredients, or neither.</summary>
    public static (bool Machine, bool Ingredient)? CanShowRedDot(int restId)
    {
        var rows = Rows(restId);
        if (rows.Length == 0) return null;
        UpgradeData? machine = null, ingredient = null;
        foreach (var item in rows)
        {
            if (!IsShown(item)) continue;
            var next = Array.Find(rows, row => row.id == item.id && row.level == LevelOf(restId, item.id) + 1 && IsReached(restId, row));
            if (next == null || !CanPay(restId, next)) continue;
            ref UpgradeData? best = ref next.tab == UpgradeTab.Ingredient ? ref ingredient : ref machine;
            if (best == null || next.recommend < best.recommend) best = next;
        }
        var isMachine = machine != null && (ingredient == null || machine.recommend < ingredient.recommend);
        return (isMachine, !isMachine && ingredient != null);
    }

    // The steps that a level expects

    public static int CanShowRedDotNewLogic() =>
        CanShowRedDotNewLogic(GameplayManager.CurrentRestaurant, GameplayManager.CurrentLevel, GameplayManager.CurrentClass);

    public static int CanShowRedDotNewLogicByRecommendLevel(int restId)
    {
        var level = APILevelSupport.GetLevelRecoment(restId);
        return CanShowRedDotNewLogic(restId, level.NumLevel, level.Class);
    }

    /// <summary>The number of upgrades that a level asks for and the player has not made.</summary>
    public static int CanShowRedDotNewLogic(int restId, int level, int tier)
    {
        if (FindExpected(restId, level, tier) is not { } expected) return 0;
        UpgradeManager.totalGemRecomendCurrent = UpgradeManager.totalCoinRecomendCurrent = 0;
        var missing = expected.upgrade;
        foreach (var step in RecommendedOrder(restId).Take(expected.upgrade))
        {
            if (SettleIfMade(restId, step))
            {
                if (!IsLeftAtTheDoor(restId, step)) missing--;
                continue;
            }
            UpgradeManager.totalGemRecomendCurrent += UpgradeManager.gemRecomendLast = step.costGem;
            UpgradeManager.totalCoinRecomendCurrent += UpgradeManager.coinRecomendLast = step.costCoin;
        }
        return missing;
    }

    /// <summary>The dearest of them, in coins. Of each item only the next step counts.</summary>
    public static int GetPriceMaxItemRecomend(int restId, int level, int tier)
    {
        if (FindExpected(restId, level, tier) is not { } expected) return 0;
        UpgradeManager.totalGemRecomendCurrent = UpgradeManager.totalCoinRecomendCurrent = 0;
        return RecommendedOrder(restId).Take(expected.upgrade).Where(step => !SettleIfMade(restId, step)).DistinctBy(step => step.id)
            .Select(step => step.costCoin).DefaultIfEmpty().Max();
    }

    /// <summary>The row that says how many upgrades a level expects. Replays share one.</summary>
    public static ItemLevelUpgradeCheat? FindExpected(int restId, int level, int tier) =>
        restId < MAP_EVENT_ID && Rows(restId).Length > 0
            ? FindExpected(GameConfigManager.Instance.tableUpgrade.GetUpgradeCfg(restId)?.upgradeCheatConfigs, level, tier) : null;

    public static ItemLevelUpgradeCheat? FindExpected(ItemLevelUpgradeCheat[]? rows, int level, int tier) =>
        Array.Find(rows ?? [], row => row.tier == tier && (tier == Replay || row.idlevel == level));

    internal static IEnumerable<UpgradeData> RecommendedOrder(int restId) =>
        Rows(restId).Where(row => row.level >= 2 && row.recommend >= 1 && row.hide == 0).OrderBy(row => row.recommend);

    /// <returns>Whether the player has it.</returns>
    static bool SettleIfMade(int restId, UpgradeData step)
    {
        var record = Record(restId, step.id);
        if (record.lvl < step.level) return false;
        if (record.lvl == step.level && step.waittingTime > 0 && string.IsNullOrEmpty(record.timedv) && record is not { claimdv: 1, forcedv: 1 })
        {
            // The level came without a delivery, so there is none to wait for.
            record.claimdv = record.forcedv = 1;
            DataManager.GetInstance().GetDataRes(restId).dataUpgrade.SetData(record);
        }
        return true;
    }

    /// <summary>Delivered, but not taken yet: the kitchen does not have it.</summary>
    static bool IsLeftAtTheDoor(int restId, UpgradeData step) => step.waittingTime >= 1 && !UpgradeManager.HasNoDelivery(restId)
        && Record(restId, step.id) is { claimdv: 0, forcedv: 0 } record && record.lvl == step.level && !record.IsCountdown();

    // Wins and losses in a restaurant decide when the upgrade screen opens by itself.

    public static void OnWinCount(int restId) => Common.SetInt(Wins(restId), GetLevelWinCount(restId) + 1);
    public static int GetLevelWinCount(int restId) => Common.GetInt(Wins(restId));
    public static void ResetWinCount(int restId) => Common.SetInt(Wins(restId), 0);

    /// <summary>The first loss counts apart.</summary>
    public static void OnLoseCount(int restId)
    {
        if (Common.GetInt(FirstLoss(restId)) == 1) Common.SetInt(Losses(restId), Common.GetInt(Losses(restId)) + 1);
    }

    public static void ResetLoseCount(int restId) => Common.SetInt(Losses(restId), 0);

    public static bool CanAutoOpenWithWinLogic(int restId) => GetLevelWinCount(restId) >= GameConfigManager.Instance.tableGlobal.total_win_show_upgrade;

    /// <summary>The first loss always does.</summary>
    public static bool CanAutoOpenWithLoseLogic(int restId)
    {
        if (Common.GetInt(FirstLoss(restId)) == 1) return Common.GetInt(Losses(restId)) >= GameConfigManager.Instance.tableGlobal.total_lose_show_upgrade;
        Common.SetInt(FirstLoss(restId), 1);
        return true;
    }

    /// <summary>Players of older versions had learned about upgrades with their first item at its top.</summary>
    public static void CheckAutoUpgradeForOldUser()
    {
        var lessons = DataManager.GetDataModel().tutorial;
        if (lastCheckWithUserId == DataLoginUtils.SyncUserId || lessons.GetInt("tut_upgrade") != 1 || lessons.GetInt("tut_upgrade2") != 0
            || GameplayManager.CurrentRestaurant != 1) return;
        lastCheckWithUserId = DataLoginUtils.SyncUserId;
        var top = TopLevel(Rows(1), 1);
        if (LevelOf(1, 1) < top) DataManager.GetInstance().GetDataRes(1).dataUpgrade.SetData(new(1, top, 1) { effgp = 1, claimdv = 1, forcedv = 1 });
    }

    static string Wins(int restId) => "win_count" + DataUtils.Key(restId);
    static string Losses(int restId) => "lose_count" + DataUtils.Key(restId);
    static string FirstLoss(int restId) => "sh_first_loss" + DataUtils.Key(restId);
}
