namespace SkilletStorm;

/// <summary>Which upgrades the player could make, and when to say so.</summary>
public static partial class UpgradeUtils
{
    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>The number of upgrades that a level asks for and the player has not made.</summary>
    public static int CanShowRedDotNewLogic(int restId, int level, int tier) => 0;

    /// <summary>The dearest of them, in coins.</summary>
    public static int GetPriceMaxItemRecomend(int restId, int level, int tier) => 0;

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
