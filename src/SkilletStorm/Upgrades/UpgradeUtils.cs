namespace SkilletStorm;


/// <summary>Which upgrades the player could make, and when to say so. There are none to make yet.</summary>
public static partial class UpgradeUtils
{
    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <param name="tab">An <see cref="UpgradeTab"/>, -1 for any.</param>
    /// <param name="checkCurrency">Whether the player must be able to pay.</param>
    public static bool CanMakeUpgrade(int restId, int tab = -1, bool checkCurrency = true) => false;

    public static bool CanMakeUpgradeOrHasDeliveringItem(int restId, UpgradeTab tab) => false;

    /// <summary>The number of upgrades that a level asks for and the player has not made.</summary>
    public static int CanShowRedDotNewLogic(int restId, int level, int tier) => 0;

    /// <summary>The dearest of them, in coins.</summary>
    public static int GetPriceMaxItemRecomend(int restId, int level, int tier) => 0;

    public static bool IsUpgradedThisItem(int restId, int itemId) => DataManager.GetInstance().GetItemUpgradeData(restId, itemId) > 1;

    public static bool IsMakeAnyUpgrade(int restId, int tab = -1)
    {
        foreach (UpgradeData row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restId) ?? [])
        {
            if (row.hide != 1 && (tab == -1 || (int)row.tab == tab) && IsUpgradedThisItem(restId, row.id)) return true;
        }
        return false;
    }

    /// <summary>The share of the upgrades made, in per cent.</summary>
    public static int CalculateUpgradePercentRest(int restId)
    {
        int made = 0, all = 0;
        foreach (UpgradeData row in GameConfigManager.Instance.tableUpgrade.GetAllUpgradeDataByResId(restId) ?? [])
        {
            if (row.hide == 1 || row.level < 2) continue;
            all++;
            if (DataManager.GetInstance().GetItemUpgradeData(restId, row.id) >= row.level) made++;
        }
        return all == 0 ? 0 : made * 100 / all;
    }

    // Wins and losses in a restaurant decide when the upgrade screen opens by itself.
    public static void OnWinCount(int restId) => Common.SetInt(Wins(restId), GetLevelWinCount(restId) + 1);

    public static int GetLevelWinCount(int restId) => Common.GetInt(Wins(restId));

    public static void ResetWinCount(int restId) => Common.SetInt(Wins(restId), 0);

    /// <summary>The first loss counts apart.</summary>
    public static void OnLoseCount(int restId)
    {
        if (Common.GetInt("sh_first_loss" + DataUtils.Key(restId)) == 1) Common.SetInt(Losses(restId), Common.GetInt(Losses(restId)) + 1);
    }

    public static void ResetLoseCount(int restId) => Common.SetInt(Losses(restId), 0);

    public static bool CanAutoOpenWithWinLogic(int restId) => false;

    public static bool CanAutoOpenWithLoseLogic(int restId) => false;

    /// <summary>Players of older versions get the upgrades of their first restaurant. There were none.</summary>
    public static void CheckAutoUpgradeForOldUser()
    {
    }

    static string Wins(int restId) => "win_count" + DataUtils.Key(restId);

    static string Losses(int restId) => "lose_count" + DataUtils.Key(restId);
}
