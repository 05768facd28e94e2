namespace SkilletStorm;

// Endless runs, in the weekly event and between two of them.
public static partial class APIEventManager
{
    const string Best = "endless_best", UpgradeWarning = "ev_upgrade_";

    /// <summary>When the last run began, in seconds since the start.</summary>
    public static float timeStartPlay;

    /// <summary>The player ended the run in the pause.</summary>
    public static bool isBackMap;

    /// <summary>After a run of the event the map shows the event again.</summary>
    public static void StartRun()
    {
        (isPlayEvent, isBackMap) = (GetTimeRemainingEvent(out _) > 0, false);
        EventSP.SpecialEventManager.ResetCacheSpecialEvent();
    }

    public static void SetUpUIBackMap() => isBackMap = true;

    /// <summary>The player's best score in a restaurant, here or on another device.</summary>
    public static int GetBestScore(int restId) => Math.Max(GameUtils.GetDataRest(restId).GetInt(Best), GetScoreMe(restId).best_score);

    public static void CacheLocalBestScore(int restId, int score) => GameUtils.GetDataRest(restId).SetInt(Best, Math.Max(GetBestScore(restId), score));

    /// <summary>The player knows that better appliances would help.</summary>
    public static int GetKeyRequireUpgrade(int restId) => Settings.GetInt(UpgradeWarning + DataUtils.Key(restId));

    public static void SetKeyRequireUpgrade(int restId) => Settings.Set(UpgradeWarning + DataUtils.Key(restId), 1);

    static void ResetKeyRequireUpgrade() => APIItemMapSupport.ListIdMap.ForEach(restaurant => Settings.Delete(UpgradeWarning + DataUtils.Key(restaurant)));
}
