namespace SkilletStorm;

// After the last level of the last restaurant the journey goes on without end: its levels come again under new numbers.
public static partial class APILevelSupport
{
    /// <summary>The stage under which replays are recorded.</summary>
    public const int tierLevelReplay = 99;

    /// <summary>The number of the replay being played, -1 outside a replay.</summary>
    public static int levelReplay = -1;

    /// <summary>The replay whose star the map still has to show.</summary>
    public static int levelReplayPlayStarAnim = -1;

    public static int lastLevelPlayedScore;

    public static int levelReplayLoadData { get; private set; } = -1;
    public static int tierReplayLoadData { get; private set; } = -1;

    public static void SetLevelReplay(int level) => levelReplay = levelReplayPlayStarAnim = level;

    public static void ResetLevelReplay() => levelReplay = -1;

    public static bool IsLevelReplay() => levelReplay != -1;

    public static void SetLevelReplayLoadData(int level, int tier) => (levelReplayLoadData, tierReplayLoadData) = (level, tier);

    /// <summary>Only a finished last restaurant goes on: the last that there is a kitchen for.</summary>
    public static bool DisableReplayRest(int restId) => !APIItemMapSupport.CheckCanToUnlockNextRest(restId)
        || !(APIItemMapSupport.IsLastRest(restId) || APIItemMapSupport.IsStillToCome(APIItemMapSupport.GetRestUnlockByIdRest(restId)));

    public static bool IsReplayLevelUnlocked() => !DisableReplayRest(DataManager.GetInstance().GetNewestResId());

    public static void SetRestaurantUnlockEndlessMode(int restaurantId) => DataManager.GetDataModel().common.SetInt("restaurant_endless_mode", restaurantId);

    public static int GetRestaurantUnlockEndlessMode() => DataManager.GetDataModel().common.GetInt("restaurant_endless_mode");

    // Replays are numbered on from the restaurant's last level.

    /// <summary>Among levels made for replays.</summary>
    public static (int level, int tier) GetRealDataLevelReplayNew(ItemMapConfigure itemMap, int levelReplay)
    {
        var place = Wrap(levelReplay - itemMap.num_level - 1, itemMap.total_replay_level_data);
        StageLog.Info($"GetRealDataLevelReplayNew positionInCycle={place + 1}");
        return (place + 1, 1);
    }

    /// <summary>Among the restaurant's own levels.</summary>
    public static (int level, int tier) GetRealDataLevelReplayOld(ItemMapConfigure itemMap, int levelReplay)
    {
        var start = itemMap.start_data_level_replay;
        return (start + Wrap(levelReplay - itemMap.num_level - 1, itemMap.num_level + 1 - start), itemMap.num_stage);
    }

    public static (int level, int tier) GetRealDataLevelReplayNew22(ItemMapConfigure itemMap, int levelReplay)
    {
        int start = itemMap.start_data_level_replay2, total = itemMap.total_replay_level_data;
        var level = start + Wrap(levelReplay - total - 1, total + 1 - start);
        StageLog.Info($"GetRealDataLevelReplayNew levelReplay={levelReplay} realDataLevel={level}");
        return (level, 1);
    }

    static int Wrap(int place, int length) => length == 0 ? place : place % length;

    /// <summary>Counted through all restaurants. The next replay of this one counts, of the others only those that were won.</summary>
    public static int CalculateReplayLevelText(int restaurantId) => APIItemMapSupport.ListItemMap.Sum(row =>
    {
        var next = DataManager.GetInstance().GetRestaurantReplayLevels(row.id_map);
        if (GameUtils.GetDataRest(row.id_map).UnlockState == 0 || next <= row.num_level) return 0;
        return next - row.num_level - (row.id_map == restaurantId ? 0 : 1);
    });
}
