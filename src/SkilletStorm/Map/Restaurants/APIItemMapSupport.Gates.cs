namespace SkilletStorm;

// The gates on the path through a restaurant's levels: each asks for keys and has a gift behind it.
public static partial class APIItemMapSupport
{
    static List<LevelStage> GatesOf(int idRest) => FindItemMapConfigure(idRest)?.unlock_data ?? [];

    static LevelStage? GateAt(int idRest, int level) => GatesOf(idRest).Find(gate => gate.level == level);

    /// <summary>-1 where no gate stands.</summary>
    public static int GetNumKeyRequireLevel(int level, int idRest) => GateAt(idRest, level)?.num_key ?? -1;

    /// <summary>-1 where no gate stands.</summary>
    public static int GetIndexStageUnlockByLevel(int rest_id, int level) => GatesOf(rest_id).FindIndex(gate => gate.level == level);

    /// <summary>Also where there is no gate at all.</summary>
    public static bool IsLastStageUnlock(int rest_id, int level) =>
        FindItemMapConfigure(rest_id) != null && GetIndexStageUnlockByLevel(rest_id, level) == GatesOf(rest_id).Count - 1;

    public static bool IsPassThisLevel(int rest_id, int level) => level < DataManager.GetInstance().GetRestaurantLevels(rest_id);

    public static bool IsShowGiftBox(int idRest, int level) =>
        !IsPassThisLevel(idRest, level) && !IsLastStageUnlock(idRest, level) && !APILevelSupport.StageIsClaimGift(idRest, level);

    public static GameRewards? GetRewardByLevel(int restId, int level) => GateAt(restId, level)?.reward;

    public static bool HasRewardByLevel(int restId, int level) => GetRewardByLevel(restId, level)?.HasReward() ?? false;

    public static GameRewards? GetRewardLastStage(int restId) => FindItemMapConfigure(restId)?.reward_last_stg;

    public static GameRewards? GetRewardUnlockRest(int restId) => FindItemMapConfigure(restId)?.reward_unlock;

    /// <summary>Not 0 once the gift at the restaurant's end was taken, which opens the next restaurant.</summary>
    public static int GetKeyClaimGiftUnlockRest(int restId) => DataManager.GetDataModel().unlockState.GetInt(KeyOfEnd(restId));

    public static void SetKeyClaimGiftUnlockRest(int restId) => DataManager.GetDataModel().unlockState.SetInt(KeyOfEnd(restId), 1);

    static string KeyOfEnd(int restId) => DataUtils.Key(restId) + "_end";

    // How far the path is shown.

    /// <summary>Up to the next gate, whatever it asks for.</summary>
    public static int GetLevelShowByKey(int idRest)
    {
        int played = DataManager.GetInstance().GetRestaurantLevels(idRest), last = GetMaxLevelRestaurant(idRest);
        return played >= last ? last : GatesOf(idRest).Find(gate => gate.level > played)?.level ?? 0;
    }

    /// <summary>Up to the first gate that the player's keys and gifts do not open.</summary>
    public static int GetLevelShowByKeyNew(int idRest)
    {
        int played = DataManager.GetInstance().GetRestaurantLevels(idRest), last = GetMaxLevelRestaurant(idRest);
        if (played >= last) return last;
        var gates = GatesOf(idRest);
        if (gates.Count == 0) return 0;
        if (IsInPreviousLastState(idRest))
        {
            StageLog.Info("last state");
            return gates[^1].level;
        }
        var keys = GetCurrentKeyRest(idRest);
        if (keys == gates[^1].num_key && GetKeyClaimGiftUnlockRest(idRest) == 0)
        {
            StageLog.Info("last_state_require_key");
            return gates[^1].level;
        }
        for (var index = 0; index < gates.Count; index++)
        {
            var isOpen = keys > gates[index].num_key || (keys == gates[index].num_key && APILevelSupport.CheckIsClaimGiftByStage(idRest, index));
            if (played <= gates[index].level && !isOpen) return gates[Math.Min(index + 1, gates.Count - 1)].level;
        }
        return gates[^1].level;
    }

    /// <summary>Only the last gate is still ahead. Never where there are fewer than two.</summary>
    public static bool IsInPreviousLastState(int rest_id)
    {
        if (GatesOf(rest_id) is not [.., var before, var last] gates || last.level <= last.num_key) return false;
        var keys = GetCurrentKeyRest(rest_id);
        return keys >= before.num_key && keys < last.num_key && APILevelSupport.CheckIsClaimGiftByStage(rest_id, gates.Count - 2)
            && DataManager.GetInstance().GetRestaurantLevels(rest_id) <= last.num_key;
    }

    public static int GetLevelCanPlay(int idRest)
    {
        var played = DataManager.GetInstance().GetRestaurantLevels(idRest);
        return GetLevelShowByKey(idRest) > played ? played + 1 : played;
    }

    public static int Getlevel(int idRest)
    {
        var played = DataManager.GetInstance().GetRestaurantLevels(idRest);
        return GatesOf(idRest).Find(gate => gate.level >= played)?.level ?? 1;
    }

    /// <summary>The level of the next gate. The gate under the player's feet counts until its gift is taken.</summary>
    public static int GetNumStarRequireLevel(int idRest)
    {
        var played = DataManager.GetInstance().GetRestaurantLevels(idRest);
        var isPassed = played < GetMaxLevelRestaurant(idRest) && APILevelSupport.StageIsClaimGift(idRest, played);
        return GatesOf(idRest).Find(gate => gate.level > played || (gate.level == played && !isPassed))?.level ?? 1;
    }
}
