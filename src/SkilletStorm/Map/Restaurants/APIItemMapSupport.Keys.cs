/*
 * Answers which levels give a key, and repairs stored key counts and progress from the stages won.
 * RecheckKeyForRest replaces a count once, FixDataKeyAndStage only adds what is missing, and
 * GetMaxMapPlay brings the whole progress into line. The counting rests on CheckLevelHasKey, which
 * says no without the restaurant's gameplay bundle, so check for the bundle before overwriting a
 * count. The last methods look for unwon levels that would give a key.
 */
using Gameplay;

namespace SkilletStorm;

// Keys that levels give, and the repair of their counts.
public static partial class APIItemMapSupport
{
    /// <summary>Levels of a restaurant that is not on the device give none.</summary>
    public static bool CheckLevelHasKey(int idRest, int level, int tier) =>
        AssetBundleGamePlay.CheckHasBundleGamePlay(idRest) && GetGamePlayDataRow(idRest, level, tier) is { IsKey: true };

    /// <summary>
    /// Null for an unknown restaurant, or one with neither a bundle nor local resources. Local
    /// resources suffice here, but not for CheckLevelHasKey.
    /// </summary>
    public static GameplayDataRow? GetGamePlayDataRow(int idRest, int level, int tier) =>
        IsValidRestID(idRest) && (AssetBundleGamePlay.CheckHasBundleGamePlay(idRest) || HasLocalResource(idRest))
            ? GameplayDataManager.Instance.GetGameplayData(idRest, level, tier) : null;

    public static int GetNumKeyToUnlockRest(int idRest) => FindItemMapConfigure(idRest)?.require_key ?? 0;

    public static int GetKeyRequireToUnlockRest(int idRest) => GetNumKeyToUnlockRest(idRest);

    public static int GetCurrentKeyRest(int idRest) => DataManager.GetInstance().GetRestaurantKeys(idRest);

    /// <summary>Counts the keys of each finished restaurant once more while the next one is still closed.</summary>
    public static void RecheckAllRestKey()
    {
        // Starts at 1 because each closed restaurant points to the one before it. With the first
        // two open and the third closed, the first is skipped and the second recounted.
        for (var index = 1; index < ListItemMap.Count; index++)
            if (!GameUtils.IsRestaurantUnLocked(ListItemMap[index].id_map)) RecheckKeyForRest(ListItemMap[index - 1]);
    }

    /// <summary>Once for each restaurant. The count may also fall.</summary>
    public static void RecheckKeyForRest(ItemMapConfigure config)
    {
        var restaurant = GameUtils.GetDataRest(config.id_map);
        if (config.recheck_require_key == 0 || restaurant.GetInt("ck_key") == 1) return;
        // Leaves before ck_key is set, so a restaurant whose bundle is missing gets its recount on
        // a later call.
        if (config.id_map != 1 && !AssetBundleGamePlay.CheckHasBundleGamePlay(config.id_map)) return;
        restaurant.TotalKeys = CountKeysEarned(config.id_map, config.num_stage);
        restaurant.SetInt("ck_key", 1);
        // The level selection is redrawn only if it is alive and the recounted restaurant is the
        // current one.
        if (config.id_map != GameplayManager.CurrentRestaurant || !UISelectLevel.Instance.IsAlive()) return;
        UISelectLevel.Instance.ResetLevel();
        if (PopupManager.IsInstanced && PopupManager.Instance.IsNoActivePopup()) UISelectLevel.Instance.CheckShowAnimGiftBox(false, null, null);
    }

    /// <summary>Gives the keys that were won while the restaurant's levels were not on the device.</summary>
    public static void FixDataKeyAndStage(int idRest)
    {
        // int.MaxValue lifts the cap on tiers. With 10 earned and 7 owned, 3 are added; with 12
        // owned, nothing is taken away.
        int earned = CountKeysEarned(idRest, int.MaxValue), owned = GetCurrentKeyRest(idRest);
        if (owned < earned) DataManager.GetInstance().AddRestaurantKeys(idRest, earned - owned);
    }

    /// <summary>
    /// Counts a key for each tier won that gives one, up to the cap. A level at stage 3 with tiers
    /// 2 is asked for tiers 1 and 2 and can add two.
    /// </summary>
    static int CountKeysEarned(int idRest, int tiers)
    {
        var count = 0;
        for (var level = 1; level <= GetMaxLevelRestaurant(idRest); level++)
        {
            var reached = Math.Min(tiers, DataManager.GetInstance().GetLevelStage(idRest, level));
            for (var tier = 1; tier <= reached; tier++)
                if (CheckLevelHasKey(idRest, level, tier)) count++;
        }
        return count;
    }

    /// <summary>Makes the whole progress fit the levels won: everything before the last restaurant played in is finished.</summary>
    public static void GetMaxMapPlay()
    {
        const int FirstLevels = 9;
        // The last restaurant in list order with a stage won in its first nine levels; -1 if there
        // is none, and then nothing is finished below.
        var top = ListIdMap.FindLastIndex(restaurant => HasStage(restaurant, 1, FirstLevels));
        UpdateKeyUnlockForRest(top < 0 ? 1 : ListIdMap[top]);
        top = Math.Max(top, 0);
        for (var index = 0; index < top; index++) FinishRestaurant(ListIdMap[index]);
        var newest = ListIdMap[top];
        // Earlier restaurants are finished by now; the newest one's keys can't be counted without
        // its bundle.
        if (!AssetBundleGamePlay.CheckHasBundleGamePlay(newest)) return;
        var data = DataManager.GetInstance();
        // A win in levels 2 to 9 implies that level 1 was won, so it gets at least stage 1 even if
        // the level count is still 0.
        if (HasStage(newest, 2, FirstLevels)) RaiseStages(newest, 1);
        RaiseStages(newest, data.GetRestaurantLevels(newest));
        var keys = 0;
        for (var level = 1; level <= data.GetRestaurantLevels(newest); level++)
        {
            for (var tier = data.GetLevelStage(newest, level); tier >= 1; tier--)
            {
                // Unlike CountKeysEarned, this counts at most one key per level: the break ends
                // the search at the highest tier that has one.
                if (!CheckLevelHasKey(newest, level, tier)) continue;
                keys++;
                break;
            }
        }
        // Only raises the count; a higher one is kept.
        if (data.GetRestaurantKeys(newest) < keys) data.SetRestaurantKeys(newest, keys);
    }

    static bool HasStage(int restaurant, int from, int to)
    {
        for (var level = from; level <= to; level++)
            if (DataManager.GetInstance().GetLevelStage(restaurant, level) > 0) return true;
        return false;
    }

    /// <summary>
    /// Marks the end gift as taken and sets the keys to the number required, without counting what
    /// was earned.
    /// </summary>
    static void FinishRestaurant(int restaurant)
    {
        var data = DataManager.GetInstance();
        SetKeyClaimGiftUnlockRest(restaurant);
        data.SetRestaurantKeys(restaurant, GetNumKeyToUnlockRest(restaurant));
        UpdateKeyUnlockForRest(restaurant);
        data.SetRestaurantLevels(restaurant, GetMaxLevelRestaurant(restaurant));
        RaiseStages(restaurant, GetMaxLevelRestaurant(restaurant));
    }

    /// <summary>
    /// Lifts only levels below stage 1, so higher stages survive.
    /// </summary>
    static void RaiseStages(int restaurant, int to)
    {
        for (var level = 1; level <= to; level++)
            if (DataManager.GetInstance().GetLevelStage(restaurant, level) < 1) DataManager.GetInstance().SetLevelStage(restaurant, level, 1);
    }

    // Levels that are not won yet and would give a key.

    public static LevelConfigure? GetMaxLevelHasKey(int idRest, int levelFindTo, bool isLog = false)
    {
        // Searches downwards, so the highest match wins; a levelFindTo below 1 gives null.
        for (var level = levelFindTo; level >= 1; level--)
            if (IsUnwonKeyLevel(idRest, level)) return new(idRest, level, 1);
        return null;
    }

    public static LevelConfigure? GetMinLevelHasKey(int idRest, int levelFindTo, bool isLog = false)
    {
        for (var level = 1; level <= levelFindTo; level++)
            if (IsUnwonKeyLevel(idRest, level)) return new(idRest, level, 1);
        return null;
    }

    public static LevelConfigure? GetMinLevelHasKeyOld(int idRest, int levelFindTo, bool isLog = false) => GetMinLevelHasKey(idRest, levelFindTo, isLog);

    /// <summary>
    /// Looks at tier 1 alone: a level already won is passed over even if a higher tier still has a
    /// key.
    /// </summary>
    static bool IsUnwonKeyLevel(int idRest, int level) => DataManager.GetInstance().GetLevelStage(idRest, level) == 0 && CheckLevelHasKey(idRest, level, 1);
}
