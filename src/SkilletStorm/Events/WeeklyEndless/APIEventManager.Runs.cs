namespace SkilletStorm;

// The runs of the weekly event.
public static partial class APIEventManager
{
    const string UpgradeWarning = "ev_upgrade_";

    /// <summary>By restaurant, for the time until the server tells the same.</summary>
    static readonly Dictionary<int, int> dictCacheLocalBestScore = [];

    /// <summary>When the last run began, in seconds since the start.</summary>
    public static float timeStartPlay;

    /// <summary>The player ended the run in the pause.</summary>
    public static bool isBackMap;

    /// <summary>The week has ended since the player chose the restaurant, and the next one may have others.</summary>
    public static bool IsTooLateFor(int restId) => eventModel is { } week && (GetTimeRemainingEvent(out _) == 0 || !week.list_res.Contains(restId));

    /// <summary>After a run of the event the map shows the event again.</summary>
    public static void StartRun()
    {
        (isPlayEvent, isBackMap) = (GetTimeRemainingEvent(out _) > 0, false);
        EventPopupUtils.isPlayAnyEndlessLevel = true;
        EventSP.SpecialEventManager.ResetCacheSpecialEvent();
    }

    public static void SetUpUIBackMap() => isBackMap = true;

    /// <summary>The player's best score of this week in a restaurant.</summary>
    public static int GetBestScore(int restId) => Math.Max(GetLocalCacheBestScore(restId), GetScoreMe(restId).best_score);

    public static int GetLocalCacheBestScore(int restId) => dictCacheLocalBestScore.GetValueOrDefault(restId);

    public static void CacheLocalBestScore(int restId, int newScore) => dictCacheLocalBestScore[restId] = Math.Max(GetLocalCacheBestScore(restId), newScore);

    /// <summary>The player knows that better appliances would help.</summary>
    public static int GetKeyRequireUpgrade(int restId) => Settings.GetInt(UpgradeWarning + DataUtils.Key(restId));

    public static void SetKeyRequireUpgrade(int restId) => Settings.Set(UpgradeWarning + DataUtils.Key(restId), 1);

    static void ResetKeyRequireUpgrade() => APIItemMapSupport.ListIdMap.ForEach(restaurant => Settings.Delete(UpgradeWarning + DataUtils.Key(restaurant)));
}
